// What the server says of the characters as a whole: a new level, new groups of attributes, a hero's look,
// the PK mode and the change of day.
#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/heroes.h"
#include "gamecore/common/login_memory.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/common/popups.h"
#include "gamecore/config/tables/level_vo.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/modules/characters/role/messages/announcements.h"
#include "gamecore/modules/characters/role/role_controller.h"
#include "gamecore/modules/growth/realm/realm_events.h"
#include "gamecore/modules/start/login/login.h"
#include "gamecore/proto/hero.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/role.h"
#include "gamecore/proto/role2.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/stores/store_events.h"
#include "gamecore/ui/notices.h"

using namespace EventType;
using Dispatcher::dispatchEvent;

namespace {

// --- Levels ---

/// The experience that it takes from the start of one level to the start of a higher one.
double expBetween(int lower, int higher) {
  // Each row's exp is what leaving that level costs, so the start level counts and the target does
  // not: from 10 to 12 adds rows 10 and 11. A level without a row adds nothing, and the sum is 0
  // when lower is not below higher.
  double sum = 0;
  for (int level = lower; level < higher; ++level)
    if (const LevelVoRow* row = gameconfig::levelVO[level]) sum += static_cast<double>(row->exp);
  return sum;
}

// Signed change in experience, worked out from the stored level and exp. With 100 needed at level
// 10, going from level 10 with 80 to level 11 with 30 gives 30 - 80 + 100 = 50. The way back gives
// 80 - 30 - 100 = -50. The server's own total_add_exp is taken only when it is positive and the
// level has not fallen.
double expGained(const m_role2_levelup_toc& message) {
  const double withinLevel = message.exp - myRole.exp;
  if (message.level < myRole.level) return withinLevel - expBetween(message.level, myRole.level);
  if (message.total_add_exp > 0) return message.total_add_exp;
  return withinLevel + expBetween(myRole.level, message.level);
}

// A level the table does not know is dropped whole, before anything is stored or announced.
void roleLevelupChangedHandler(const m_role2_levelup_toc& message) {
  if (!gameconfig::levelVO[message.level]) return Log::warn("role", "unknown level {}", message.level);
  // Has to run before the record is overwritten, because expGained compares the message with the
  // stored level and experience.
  const double gained = expGained(message);
  const double oldExp = std::exchange(mainRole.exp, message.exp);
  const int oldLevel = std::exchange(mainRole.level, message.level);
  mainRole.next_level_exp = message.next_level_exp;

  // By now the record already holds the new values, so a listener that reads it sees the same
  // state as the event. The old experience travels in the event, since the record no longer has
  // it.
  if (gained != 0)
    dispatchEvent(ROLE_EXP_CHANGED,
                  {message.exp, oldExp, gained, message.change_way, message.level - oldLevel});
  if (message.level != oldLevel) announceLevel({message.level, oldLevel, oldExp});
  GameUtil::saveCurrHeroInfoToRecord(LoginController::currentSelectServerName, myRole.category, myRole.level);
}

// --- Groups of attributes ---

AttributeChange changeOf(std::string_view field, double now, double before) { return {field, now, before}; }

// The store must already hold `now` when this runs: the old total is the present one with this
// character's difference undone. With a total of 5000 and a rise from 1000 to 1200, the event
// carries 5000 and 5000 - 1200 + 1000 = 4800.
void announcePower(const p_role_fight& now, const p_role_fight& before) {
  if (now.combat_power == before.combat_power) return;
  const std::int64_t total = GameUtil::getTotalCombatPower();
  dispatchEvent(ROLE_COMBAT_POWER_CHANGED, {total, total - now.combat_power + before.combat_power});
}

// Serves the main role through the fightChanged signal, including the one that RoleCatchUp emits
// after a reconnect. Heroes do not come this way; their reload calls announcePower directly.
void roleModelFightChangedHandler(const p_role_fight& now, const p_role_fight& before) {
  announcePower(now, before);
  if (now.max_attack != before.max_attack)
    dispatchEvent(ROLE_MAX_ATTACK_CHANGED, changeOf("max_attack", now.max_attack, before.max_attack));
}

// Type 1 is the main role. For any other type the hero is looked up by role_id, and a hero missing
// from the list is ignored without a message.
void rolefightChangedHandler(const m_role2_fight_reload_toc& message) {
  constexpr int ofMainRole = 1;
  const p_role_fight& fight = message.role_fight;
  if (message.type == ofMainRole) {
    // Copied before setFight puts the new values in place, or the comparison below would have no
    // old values to look at.
    const int neigong = myRole.neigong, maxNeigong = myRole.max_neigong;
    RoleModel::getInstance().setFight(fight);
    // A reload is no healing, so it tells of no difference.
    dispatchEvent(ROLE_MP_HP_CHANGED, changeOf("hp", fight.hp, fight.hp));
    dispatchEvent(ROLE_MP_HP_CHANGED, changeOf("mp", fight.mp, fight.mp));
    if (fight.neigong != neigong || fight.max_neigong != maxNeigong) dispatchEvent(ROLE_NEIGONG_CHANGED);
    dispatchEvent(ROLE_ACTOR_BUFFS_CHANGE, myRole.buffs);
  } else if (p_hero* hero = HeroList::getInstance().byId(fight.role_id)) {
    // The list gets the new values first, so that listeners of HERO_FIGHT_CHANGED and the total in
    // announcePower already count them. The old record is kept only for the difference in power.
    const p_role_fight before = std::exchange(hero->fight, fight);
    dispatchEvent(HERO_FIGHT_CHANGED, {fight, hero->base.hero_seq});
    announcePower(fight, before);
  }
}

// Only hp carries a real difference here, for which the old value is taken out as the new one goes
// in. The event names no field, and it goes out even when hp has stayed the same.
void roleHpMpChangedHandler(const m_map_update_role_toc& message) {
  const int hp = std::exchange(mainRole.hp, message.hp);
  mainRole.mp = message.mp;
  mainRole.pk_points = static_cast<std::int16_t>(message.pk_point);
  dispatchEvent(ROLE_MP_HP_CHANGED, changeOf({}, message.hp, hp));
}

// --- The rest ---

void heroSkinChanged(const m_hero_update_skin_toc& message) {
  p_hero* hero = HeroList::getInstance().byId(message.hero_id);
  if (!hero) return;
  hero->base.skin = message.new_skin;
  // hero_seq counts from 0 with the main role, while the event wants the role index from 1:
  // hero_seq 1 is sent as 2.
  dispatchEvent(ROLE_SKIN_CHANGED, hero->base.hero_seq + 1);
}

// On refusal the stored mode stays as it was and no event goes out; the player only sees the
// server's reason.
void pkModeAnswered(const m_role2_pkmodemodify_toc& reply) {
  if (!reply.succ) return ui::showTip(reply.reason);
  mainRole.pk_mode = reply.pk_mode;
  dispatchEvent(MAINUI_PKMODE_CHANGE, reply.pk_mode);
}

/// The server pushes the count after every login and at midnight; only another count is another day.
void loginDaysArrived(const m_role2_acclogin_toc& message) {
  // The count is empty until the first message, which is therefore stored in silence. After that 5
  // followed by 5 says nothing, and 5 followed by 6 announces the new day.
  const std::optional<int> before = std::exchange(DataGlobal.acclogin_days, message.login_days);
  if (before && *before != message.login_days) dispatchEvent(SYSTEM_ZERO_TIME);
}

class RoleReloads : public Feature {
  void init() override {
    on<m_role2_levelup_toc>(roleLevelupChangedHandler);
    on<m_role2_base_reload_toc>([](auto& message) { RoleModel::getInstance().setBase(message.role_base); });
    on<m_role2_fight_reload_toc>(rolefightChangedHandler);
    on<m_map_update_role_toc>(roleHpMpChangedHandler);
    on<m_hero_update_skin_toc>(heroSkinChanged);
    on<m_role2_pkmodemodify_toc>(pkModeAnswered);
    on<m_role2_pkpoint_clean_toc>([](auto&) { dispatchEvent(ROLE_PKPOINT_CHANGED); });
    on<m_role2_acclogin_toc>(loginDaysArrived);
    listen(GAME_ENTER, [this] {
      // Subscribed only on GAME_ENTER, so changes of the fight record before that raise neither a
      // power nor a max attack event.
      fightChanges_ = RoleModel::getInstance().fightChanged.listen(roleModelFightChangedHandler);
    });
    onGameEnter([] { ProtoManager::send(m_role_push_tos{}); }, 0);
    // Renewed stores are filled again from the start, so listening stops here and begins anew with
    // the next GAME_ENTER.
    hold(storesRenewed().listen([this] { fightChanges_.end(); }));
  }

  Subscription fightChanges_;  // what is reloaded on the way into the world is no news
};
const FeatureOf<RoleReloads> roleReloads{"role/RoleController"};

}  // namespace

// Shared by the level message and RoleCatchUp, so a level won while the line was down has the same
// effects as one won live. Callers store the new level first; nothing here writes it.
void announceLevel(const LevelChange& change) {
  constexpr int familyLevel = 45;
  RoleController::playRoleLevelUpEffect();
  dispatchEvent(ROLE_LEVEL_CHANGED, change);
  dispatchEvent(REFRESH_SYSTEM_NOTICE);
  RoleModel::getInstance().strongerNotice.emit(0);
  const SystemOpenLevelRow* rebirth = gameconfig::systemOpenLevel2["zhuansheng"];
  // Opens when the new level equals the opening level of the row; without that row nothing opens.
  if (rebirth && rebirth->openLevel == change.newValue) ui::openWhenFree(OPEN_CLOSE_REALM_VIEW);
  // Fires on crossing the threshold, not on being above it: 44 to 45 and 43 to 47 do, 45 to 46 and
  // a fall from 46 to 44 do not.
  if (change.oldValue < familyLevel && change.newValue >= familyLevel)
    dispatchEvent(UPDATE_MAINUI_RED_POINT, "family");
}
