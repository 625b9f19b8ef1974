// What the server reports of attacks and buffs: the targets' new health, and the numbers that tell of it.
#include <cmath>

#include "gamecore/common/feature.h"
#include "gamecore/common/popups.h"
#include "gamecore/common/screen.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/proto/fight.h"
#include "gamecore/proto/role2.h"
#include "gamecore/scene/combat/attack.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/combat_events.h"
#include "gamecore/scene/combat/combat_skills.h"
#include "gamecore/scene/combat/hurt_queue.h"
#include "gamecore/scene/combat/skill_effects.h"
#include "gamecore/scene/effects/words.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/my_record.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"

using namespace ElementsManager;
using namespace EventType;
using Dispatcher::dispatchEvent;

namespace BattleModule {
namespace {

constexpr int thunderSkill = 9101;  // what any skill turns into when it strikes with thunder
constexpr int rageChange = 1;
// The result types that are told apart in my own fights, and those that are shown of anybody's.
constexpr int knownResults[] = {1, 2, 3, 4, 32, 33, 37, 38, 64, 128, 129, 130, 253, 254, 255};
constexpr int publicResults[] = {1, 2, 4, 32, 33, 37, 38, 254, 255};
/// Of these skills one number stands for the whole blow.
constexpr int oneNumberSkills[] = {SkillModule::LIEHUOJIANFA_AOYI, SkillModule::MEITIANHUO_AOYI,
                                   SkillModule::SHIXUESHU_AOYI};

bool isAmong(const auto& all, int value) { return std::ranges::count(all, value) > 0; }

/// Amounts travel as real numbers.
int amount(double wire) { return wire > 0 ? static_cast<int>(std::min(wire, double{INT32_MAX})) : 0; }
// Negative amounts and NaN become 0. The cap of 1e15 lies below 2^53, so whole numbers stay exact
// in a double; amount caps at 2147483647 instead, as 3e9 would not fit an int.
double bigAmount(double wire) { return wire > 0 ? std::min(wire, 1e15) : 0; }

bool isMe(int type, double id) { return type == TYPE_PLAYER && id == static_cast<double>(DataGlobal.myId); }

bool isMyPet(const Figure* figure) {
  const auto* monster = dynamic_cast<const Monster*>(figure);
  return monster && monster->isMyPet();
}

// --- Health ---

void updateMyRole(int hp, int neigong) {
  // The new value is stored before the event goes out, so listeners already find it in mainRole;
  // an unchanged value tells nobody.
  if (std::exchange(mainRole.neigong, neigong) != neigong) dispatchEvent(ROLE_NEIGONG_CHANGED);
  if (const int before = std::exchange(mainRole.hp, hp); before != hp) SceneModule::tellHealth(hp, before);
}

void updateMyHero(p_hero& hero, int hp, int neigong) {
  const int seq = hero.base.hero_seq;
  if (std::exchange(hero.fight.neigong, neigong) != neigong)
    dispatchEvent(HERO_NEIGONG_CHANGED, {"neigong", seq});
  if (std::exchange(hero.fight.hp, hp) != hp) dispatchEvent(HERO_MP_HP_CHANGED, {"hp", seq});
}

void updateHealth(Figure& target, const p_attack_result& result, const SkillVoRow* skill) {
  // Monsters take the wider amount, together with the skill's delay, or 0 without a skill row. Any
  // other figure must be a Player, since the cast below relies on it.
  if (auto* monster = dynamic_cast<Monster*>(&target))
    return monster->updateCurrentHp(bigAmount(result.dest_hp), skill ? skill->blood_delay_time : 0);
  auto& player = static_cast<Player&>(target);
  const int hp = amount(result.dest_hp), neigong = amount(result.dest_neigong);
  // For me and my heroes the stored role data changes before the figure on the map does; for other
  // players only the figure is updated.
  if (&player == justGetMyPlayer()) {
    updateMyRole(hp, neigong);
    getMyPlayer().playHurtSound(amount(result.result_value));
  } else if (p_hero* hero =
                 player.eletype == TYPE_HERO ? HeroList::getInstance().byId(result.dest_id) : nullptr) {
    updateMyHero(*hero, hp, neigong);
  }
  player.updateCurrentHp(hp);
  player.updateNeigong(neigong);
}

// --- Numbers ---

/// The numbers of one reply.
class Blow {
 public:
  /// The attacker is null when he has not appeared on the map yet.
  Blow(const m_fight_attack_toc& reply, const Figure* attacker)
      : skillId(reply.skillid),
        reply_(reply),
        column_(attacker ? attacker->gridPosition().tx : reply.src_tx),
        byMine_(reply.return_self || isMyPet(attacker) || reply.src_type == TYPE_GOD_OF_WAR) {
    if (!attacker || attacker->eletype != TYPE_HERO) return;
    const auto& hero = static_cast<const Player&>(*attacker);
    // At least 1, since 0 stands for an attacker who is no hero.
    heroCategory_ = std::max<int>(1, hero.mdata.category);
    byMyHero_ = hero.isMine();
  }

  int skillId;

  void queueNumber(const Figure& target, const p_attack_result& result) {
    // Own blows come from my side or land on me or my pet. My heroes' blows pass through the
    // filter for strangers like anybody's and are marked as mine only in the finished number.
    const bool own = byMine_ || &target == justGetMyPlayer() || isMyPet(&target);
    int type = result.result_type;
    // Statuses leave before any filter, so they are queued for everybody's fights and carry no
    // amount.
    if (ResultType::isStatus(type))
      return queueHurt({hurtLook(type, 0), target.ref(), target.getPosition(), 0, own});
    if (!own && !isAmong(publicResults, type)) return;
    // With four targets hit, the first gets the number and the other three none; showHurt has
    // updated the health of each before it comes here.
    if (own && isAmong(oneNumberSkills, skillId) && std::exchange(hasNumber_, true)) return;
    // The display draws a war god's "heal" as a loss.
    if (reply_.src_type == TYPE_GOD_OF_WAR && type != ResultType::dodge) type = ResultType::heal;
    // Strangers' types have passed publicResults, all of which are known, so only own blows can
    // turn plain here.
    if (!isAmong(knownResults, type)) type = ResultType::plain;
    const double value = bigAmount(std::abs(result.result_value));
    // A heal of 0 isn't shown, and neither is a war god's blow of 0, which has just become a heal.
    if (type == ResultType::heal && value == 0) return;

    HurtNumber number{hurtLook(type, value, heroCategory_), target.ref(), target.getPosition(), skillId,
                      own || byMyHero_};
    const int column = target.gridPosition().tx;
    number.look.attack_type = reply_.src_type;
    // An attacker in column 5 and a target in column 8 give -1, the reverse gives 1, the same
    // column 0.
    number.look.dirxxx = column_ == column ? 0 : column_ < column ? -1 : 1;
    number.look.isHeji = SkillModule::isHejiSkill(skillId);
    number.look.is_self = reply_.return_self;
    if (own && skillId == SkillModule::ANYINGTUXI_AOYI) return deferHurt(number);
    if (own) number.look.crit_multiple = result.crit_multiple;
    queueHurt(number);
  }

 private:
  // Only a reference: a Blow must not outlive its reply.
  const m_fight_attack_toc& reply_;
  int column_;
  bool byMine_, byMyHero_ = false, hasNumber_ = false;
  int heroCategory_ = 0;
};

/// Applies the results; returns the skill whose effects are to be seen.
int showHurt(const m_fight_attack_toc& reply, const Figure* attacker) {
  Blow blow(reply, attacker);
  const SkillVoRow* received = gameconfig::skillVO[reply.skillid];
  for (const p_attack_result& result : reply.result) {
    // From this result on, the numbers and the returned skill are the thunder's, even if this
    // target isn't on the map; the health delay still follows the received skill.
    if (result.result_type == ResultType::thunder) blow.skillId = thunderSkill;
    Figure* target = figureOf(result.dest_type, result.dest_id);
    if (!target) continue;
    if (result.result_type == ResultType::pushed) {
      putAt(*target, {result.dest_tx, result.dest_ty});
      continue;
    }
    // A dodge leaves the health alone but is still queued for display.
    if (result.result_type != ResultType::dodge) updateHealth(*target, result, received);
    blow.queueNumber(*target, result);
  }
  return blow.skillId;
}

// --- Replies ---

const SkillVoRow* myOwnAttack(int skillId) {
  if (SkillModule::isHejiSkill(skillId)) GameUtil::shakeScreen();
  const CombatSkill* skill = SkillModule::learned(skillId);
  // A skill that isn't learned starts no cooldown and gives null, which ends attacked() early
  // unless the blow is uncast.
  if (skill) startCoolSkill(*skill);
  dispatchEvent(REMAIN_ROCKET_GUIDE_TIME);
  return skill ? gameconfig::skillVO[skillId] : nullptr;
}

std::int64_t watchedFightEnds = 0;  // server time

/// A fight that my player steers by hand, or in which another player is involved.
void noteWatchedFight(const m_fight_attack_toc& reply) {
  constexpr int pause = 5;  // seconds without a blow
  const auto onMe = [](const p_attack_result& result) { return isMe(result.dest_type, result.dest_id); };
  const auto onOther = [&](const p_attack_result& result) {
    return result.dest_type == TYPE_PLAYER && !onMe(result);
  };
  // My automatic fights count only when they hit another player, and a monster's blow on me
  // doesn't count. A blow at server time 100 makes isFighting true up to 104 and false from 105.
  const bool watched = reply.return_self
                           ? !isAutoFight || std::ranges::any_of(reply.result, onOther)
                           : reply.src_type == TYPE_PLAYER && std::ranges::any_of(reply.result, onMe);
  if (watched) watchedFightEnds = GameGlobal.serverTime + pause;
}

void attacked(const m_fight_attack_toc& reply) {
  noteWatchedFight(reply);
  // Burning ground and the like strike without being cast.
  const bool uncast = reply.skillid == SkillModule::SPECIAL_HUOQIANGSHU || reply.skillid == 0;
  const SkillVoRow* skill =
      reply.return_self ? myOwnAttack(reply.skillid) : gameconfig::skillVO[reply.skillid];
  // An uncast blow may go on with a null skill, since the next return comes before the skill is
  // dereferenced.
  if (!skill && !uncast) return;
  const int seen = showHurt(reply, figureOf(reply.src_type, reply.src_id));
  // Looked up again, so that no pointer from before the results were applied is used.
  Figure* attacker = figureOf(reply.src_type, reply.src_id);
  // Health and numbers have been dealt with even when the attacker isn't on the map; the effects
  // need his figure.
  if (uncast || !attacker) return;
  skillEffectHandler(reply, *skill, seen, *attacker);
  if (isAmong(reply.trigger_skills, SkillModule::JIBENJIANFA_AOYI))
    AnimationManager::showSkillWordEffect(std::to_string(SkillModule::JIBENJIANFA_AOYI),
                                          *SceneView::getInstance().topLayer, attacker->getPosition());
}

void buffStruck(const m_fight_buff_effect_toc& reply) {
  const Figure* actor = figureOf(reply.actor_type, reply.actor_id);
  const bool fromMe = isMe(reply.src_type, reply.src_id), onMe = isMe(reply.actor_type, reply.actor_id);
  if (!actor || (!fromMe && !onMe)) return;
  // Taking the smaller count also keeps first() within the list, as it requires.
  const std::size_t shown = std::min(reply.buff_effect.size(), mostHurtNumbers);
  for (const p_buff_effect& effect : std::span(reply.buff_effect).first(shown)) {
    // A loss from my own buff keeps its type even when it strikes me.
    const bool suffered = !fromMe && effect.effect_type == ResultType::loss;
    showHurtAtOnce(
        hurtLook(suffered ? ResultType::buffLoss : effect.effect_type, amount(effect.effect_value)),
        actor->getPosition());
  }
}

void fightChanged(const m_role2_fight_change_toc& reply) {
  const auto rage = std::ranges::find(reply.changes, rageChange, &p_role_fight_change::change_type);
  // The end has to be ruled out before rage is read, since a reply may hold no such change.
  if (!isMe(TYPE_PLAYER, reply.roleid) || rage == reply.changes.end()) return;
  mainRole.nuqi = amount(rage->new_value);
  dispatchEvent(NUQI_CHANGED, mainRole.nuqi);
}

struct FightResults : Feature {
  void init() override {
    // The time is compared at each call, so the answer turns false by itself once the pause is
    // over.
    popupPorts.isFighting = [] { return GameGlobal.serverTime < watchedFightEnds; };
    on<m_fight_attack_toc>(attacked);
    on<m_fight_buff_effect_toc>(buffStruck);
    on<m_role2_fight_change_toc>(fightChanged);
  }
};
const FeatureOf<FightResults> fightResults{"scene"};

}  // namespace
}  // namespace BattleModule
