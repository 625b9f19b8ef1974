// Single attributes that the server changes: of the main role, which raise an event each, and of other
// players on the map.
#include <algorithm>
#include <cmath>
#include <limits>

#include "gamecore/common/feature.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/modules/characters/role/messages/announcements.h"
#include "gamecore/proto/role2.h"
#include "gamecore/scene/combat/hurt_queue.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/my_record.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/store_events.h"

using namespace EventType;
using Dispatcher::dispatchEvent;

namespace {

/// The change types that do more than write a field.
enum ChangeType {
  HP = 1,
  MAX_HP = 48,
  PK_POINTS = 49,
  CATEGORY = 63,
  BATTLE_TEAM = 64,
  BUFFS = 66,
  NEIGONG = 71,
  MAX_NEIGONG = 72
};

/// Every value travels as a double; one that does not fit becomes the nearest that does.
template <class Field>
void store(Field& field, double value) {
  using Limits = std::numeric_limits<Field>;
  // NaN is caught first, because clamp would let it through and casting it to an integer is
  // undefined. For an 8-bit unsigned field, 300 becomes 255 and -5 becomes 0; a fraction is cut
  // off in an integer field. The lower bound is lowest() because min() of a floating type is its
  // smallest positive value.
  field =
      std::isnan(value) ? 0 : static_cast<Field>(std::clamp<double>(value, Limits::lowest(), Limits::max()));
}

/// Writes a field of the main role, and says what it holds now and held before.
template <auto field>
AttributeChange write(double value) {
  // The new value is read back from the field after storing, so it is what the field really holds
  // and not what was sent. An integer field of 10 that is sent 10.7 reports 10 and 10, which
  // counts as no change.
  const double before = mainRole.*field;
  store(mainRole.*field, value);
  return {.newValue = static_cast<double>(mainRole.*field), .oldValue = before};
}

// Gives events with and without an argument the same signature, so that both fit into the rule
// table. The choice is made at compile time, and an event without an argument simply drops the
// change.
template <auto& event>
void raise(const AttributeChange& change) {
  if constexpr (std::is_same_v<decltype(event), Event<>&>)
    dispatchEvent(event);
  else
    dispatchEvent(event, change);
}

// This event carries the gain as well: from 300 to 500 it passes 500, 300 and 200.
void expChanged(const AttributeChange& change) {
  dispatchEvent(ROLE_EXP_CHANGED,
                {change.newValue, change.oldValue, change.newValue - change.oldValue, change.changeWay});
}

/// Health bars show the share of the maximum.
void maxHpChanged(const AttributeChange& change) {
  // Health itself has not changed, so it is given as both old and new value. The event still has
  // to go out, because roleHpmpChanged() copies the new maximum to the figure when it hears it.
  const double hp = myRole.hp;
  dispatchEvent(ROLE_MP_HP_CHANGED, {"hp", hp, hp, change.changeWay});
}

void pkPointsChanged(const AttributeChange& change) {
  // The figure may not exist yet, hence the test. The store already holds the new points here, so
  // the old ones can only come from the change.
  if (MyPlayer* me = ElementsManager::justGetMyPlayer()) me->mdata.pk_point = myRole.pk_points;
  dispatchEvent(ROLE_PKPOINT_CHANGED);
  SceneModule::updatePkColor(static_cast<int>(change.oldValue), myRole.pk_points);
}

void battleTeamChanged(const AttributeChange& change) {
  // The figure's record has a field of its own for the team, so the value is fitted to that type
  // again.
  if (MyPlayer* me = ElementsManager::justGetMyPlayer()) store(me->mdata.battle_team, change.newValue);
  SceneModule::updatePlayerNameColor();
}

/// How an attribute is read from a record of the main role, and written into his present one.
struct Access {
  double (*read)(const RoleAttributes&) = nullptr;
  AttributeChange (*write)(double) = nullptr;
};
// Makes both functions from one pointer to a member, so a row of the table names its field once.
// The lambda captures nothing and therefore converts to a plain function pointer.
template <auto field>
constexpr Access of = {[](const RoleAttributes& role) { return static_cast<double>(role.*field); },
                       write<field>};

// The number finds the rule, and the name goes into the event and the log. A rule without a
// handler writes its field silently. A rule with a handler must have an access too, because
// announceAttributes() reads through it without testing.
struct AttributeRule {
  int type;
  std::string_view field;
  Access access = {};  // empty: the client keeps no such field
  void (*changed)(const AttributeChange&) = nullptr;
};

using Role = RoleAttributes;
// Buffs, type 66, have no row because they are a list and not a number; changeMyAttribute() deals
// with them before it searches here. Rows 15, 16 and 20 have no access, so they are known by
// number but nothing is stored. The order of the rows is also the order in which
// announceAttributes() raises its events.
constexpr AttributeRule attributeRules[] = {
    {1, "hp", of<&Role::hp>, raise<ROLE_MP_HP_CHANGED>},
    {2, "mp", of<&Role::mp>, raise<ROLE_MP_HP_CHANGED>},
    {5, "exp", of<&Role::exp>, expChanged},
    {6, "silver", of<&Role::silver>, raise<ROLE_SILVER_CHANGED>},
    {7, "silver_bind", of<&Role::silver_bind>, raise<ROLE_BSILVER_CHANGED>},
    {8, "gold", of<&Role::gold>, raise<ROLE_GOLD_CHANGED>},
    {9, "gold_bind", of<&Role::gold_bind>, raise<ROLE_BGOLD_CHANGED>},
    {11, "gongxun", of<&Role::gongxun>},
    {12, "family_contribute", of<&Role::family_contribute>},
    {13, "family_id", of<&Role::family_id>, raise<ROLE_FAMILY_ID_CHANGED>},
    {14, "charm", of<&Role::charm>},
    {15, "active_points"},
    {16, "energy_remain"},
    {18, "cur_prestige", of<&Role::cur_prestige>, raise<ROLE_WEIWANG_CHANGED>},
    {19, "is_payed", of<&Role::is_payed>},
    {20, "jingjie"},
    {22, "recruitment_type_id", of<&Role::recruitment_type_id>},
    {37, "reincarnation", of<&Role::reincarnation>},
    {39, "yueka_vip", of<&Role::yueka_vip>, raise<ROLE_YUEKA_VIP_LEVEL_CHANGE>},
    {43, "war_soul", of<&Role::war_soul>, raise<ROLE_SOUL_CHANGED>},
    {44, "wild_soul", of<&Role::wild_soul>, raise<ROLE_SOUL_CHANGED>},
    {45, "wing_soul", of<&Role::wing_soul>, raise<ROLE_SOUL_CHANGED>},
    {46, "grade", of<&Role::grade>, raise<ROLE_GRADE_CHANGED>},
    {47, "star", of<&Role::star>},
    {48, "max_hp", of<&Role::max_hp>, maxHpChanged},
    {49, "pk_points", of<&Role::pk_points>, pkPointsChanged},
    {50, "cur_cultivation", of<&Role::cur_cultivation>, raise<ROLE_NEXT_LEVEL_CULTIVATION_CHANGE>},
    {51, "douqi", of<&Role::douqi>},
    {52, "red_elite", of<&Role::red_elite>, raise<ROLE_ESSENCE_CHANGED>},
    {53, "blue_elite", of<&Role::blue_elite>, raise<ROLE_ESSENCE_CHANGED>},
    {54, "yellow_elite", of<&Role::yellow_elite>, raise<ROLE_ESSENCE_CHANGED>},
    {55, "agate_elite", of<&Role::agate_elite>, raise<ROLE_ESSENCE_CHANGED>},
    {56, "mystery_elite", of<&Role::mystery_elite>, raise<ROLE_ESSENCE_CHANGED>},
    {57, "sun_elite", of<&Role::sun_elite>, raise<ROLE_ESSENCE_CHANGED>},
    {58, "moon_elite", of<&Role::moon_elite>, raise<ROLE_ESSENCE_CHANGED>},
    {59, "star_elite", of<&Role::star_elite>, raise<ROLE_ESSENCE_CHANGED>},
    {60, "jade_elite", of<&Role::jade_elite>, raise<ROLE_ESSENCE_CHANGED>},
    {61, "zhuling", of<&Role::zhuling>, raise<ROLE_ZHU_LING_CHANGE>},
    {63, "category", of<&Role::category>},
    {64, "battle_team", of<&Role::battle_team>, battleTeamChanged},
    {65, "super_vip_level", of<&Role::super_vip_level>, raise<ROLE_SUPER_VIP_LEVEL_CHANGE>},
    {67, "ling_soul", of<&Role::ling_soul>, raise<ROLE_SOUL_CHANGED>},
    {68, "xing_soul", of<&Role::xing_soul>, raise<ROLE_SOUL_CHANGED>},
    {69, "blood_soul", of<&Role::blood_soul>, raise<ROLE_SOUL_CHANGED>},
    {71, "neigong", of<&Role::neigong>, raise<ROLE_NEIGONG_CHANGED>},
    {72, "max_neigong", of<&Role::max_neigong>, raise<ROLE_NEIGONG_CHANGED>},
    {73, "guanwei_level", of<&Role::guanwei_level>, raise<UPDATE_ROLE_GUANWEI_LEVEL>},
    {74, "guanyin_id", of<&Role::guanyin_id>, raise<UPDATE_ROLE_GUANYIN_ID>},
    {75, "guanwei_star", of<&Role::guanwei_star>, raise<UPDATE_ROLE_GUANWEI_STAR>},
    {76, "tequan_vip", of<&Role::tequan_vip>, raise<ROLE_YUEKA_VIP_LEVEL_CHANGE>},  // a month card too
    {80, "history_max_level", of<&Role::history_max_level>},
};

// The rule is found by number, the value is written to the store, and the handler runs last, so
// that it and its listeners see the new value there. An unusable change is logged and leaves the
// store as it was.
void changeMyAttribute(const p_role_attr_change& change, int changeWay) {
  if (change.change_type == BUFFS) {
    mainRole.buffs = change.new_buffs;
    return dispatchEvent(ROLE_ACTOR_BUFFS_CHANGE, myRole.buffs);
  }
  const auto* rule = std::ranges::find(attributeRules, change.change_type, &AttributeRule::type);
  if (rule == std::end(attributeRules))
    return Log::info("role", "msg.change_type == {}没有映射", change.change_type);
  if (!rule->access.write) return Log::info("role", "设置人物属性出错，属性{}不存在", rule->field);
  // Written as a negated range so that NaN is refused too, since comparisons with it are false. 1
  // and 3 pass, 0 and 4 do not. It has to come before the write, or the old class would already be
  // lost.
  if (rule->type == CATEGORY && !(change.new_value >= 1 && change.new_value <= 3))
    return Log::warn("role", "unknown class {}", change.new_value);

  AttributeChange written = rule->access.write(change.new_value);
  // The write knows only the field and its values, so the name and the way of the change are added
  // here before the handler gets them.
  written.fieldName = rule->field;
  written.changeWay = changeWay;
  // A value equal to the one before raises nothing, even if the server has sent it again.
  if (rule->changed && written.newValue != written.oldValue) rule->changed(written);
}

void changeOtherPlayer(Player& player, const std::vector<p_role_attr_change>& changes) {
  p_map_role& record = player.mdata;
  // The bars are redrawn once after the loop, however many changes concern them. If health and its
  // maximum come in one message, the bar is drawn from the two new values, in whichever order they
  // arrived.
  bool health = false, innerPower = false;
  for (const auto& [type, value, buffs] : changes) {
    health |= type == HP || type == MAX_HP;
    innerPower |= type == NEIGONG || type == MAX_NEIGONG;
    switch (type) {
      case HP: {
        // Read before the store, because the healing number is the difference. From 300 to 450 it
        // shows 150; a loss of health shows nothing here.
        const double before = record.hp;
        store(record.hp, value);
        if (record.hp > before) BattleModule::jiaxueHurt(player, record.hp - before);
        break;
      }
      case MAX_HP:
        store(record.max_hp, value);
        break;
      case NEIGONG:
        store(record.neigong, value);
        break;
      case MAX_NEIGONG:
        store(record.max_neigong, value);
        break;
      case PK_POINTS:
        store(record.pk_point, value);
        // The colour is worked out after the record has its new points, and the same holds for the
        // team below.
        player.updatePlayerNameColor();
        break;
      case BATTLE_TEAM:
        store(record.battle_team, value);
        player.updatePlayerNameColor();
        break;
      case BUFFS:
        // The list is kept in the record and also given to the figure's buffs, so that the two
        // agree.
        record.state_buffs = buffs;
        player.buffs.updateBuff(buffs);
        break;
    }
  }
  if (health) player.updateCurrentHp(record.hp);
  if (innerPower) player.updateNeigong(record.neigong);
}

// Changes of the main role go to the store, and those of others go to their figures on the map. A
// message about a player who is not on the map is dropped.
void roleAttrChangedHandler(const m_role2_attr_change_toc& message) {
  const auto id = static_cast<ElementId>(message.roleid);
  if (id == DataGlobal.myId)
    for (const p_role_attr_change& change : message.changes) changeMyAttribute(change, message.change_way);
  else if (Player* player = ElementsManager::alreadyHave<Player>(id))
    changeOtherPlayer(*player, message.changes);
}

// The bars over my player's head follow the store, whoever has written it.

void roleHpmpChanged() {
  // Before the figure exists there is nothing to draw, and the values remain in the store.
  MyPlayer* me = ElementsManager::justGetMyPlayer();
  if (!me) return;
  // The maximum is set before the health, so that the update finds the new one.
  me->mdata.max_hp = myRole.max_hp;
  me->updateCurrentHp(myRole.hp);
}

void roleNeigongChanged() {
  MyPlayer* me = ElementsManager::justGetMyPlayer();
  if (!me) return;
  // As with health, the maximum comes first.
  me->mdata.max_neigong = myRole.max_neigong;
  me->updateNeigong(myRole.neigong);
}

struct AttributeChanges : Feature {
  void init() override {
    // It comes many times a second, so it is decoded into the same record each time, which keeps its memory.
    hold(ProtoManager::addListenServer(m_role2_attr_change_toc::messageKey, ProtoManager::WhileLoading::drop,
                                       [message = m_role2_attr_change_toc{}](std::string_view body) mutable {
                                         readBody(body, Wire<m_role2_attr_change_toc>::info(), &message);
                                         // The next message is decoded into the same record, so
                                         // the handler must copy whatever it wants to keep.
                                         roleAttrChangedHandler(message);
                                       }));
    // This closes the circle for the main role: a rule writes the store and raises the event, and
    // the function here carries the values to the figure.
    listen(ROLE_MP_HP_CHANGED, roleHpmpChanged);
    listen(ROLE_NEIGONG_CHANGED, roleNeigongChanged);
  }
};
const FeatureOf<AttributeChanges> attributeChanges{"role/RoleController"};

}  // namespace

// For when the whole record has been replaced: the store must already hold the new one, and the
// caller passes the old. Nothing is written here. If only gold went from 50 to 80, only the gold
// event is raised, with 80 and 50.
void announceAttributes(const RoleAttributes& before) {
  for (const AttributeRule& rule : attributeRules) {
    // Skips the silent fields, and with them the rows that have no function to read with.
    if (!rule.changed) continue;
    const AttributeChange change{rule.field, rule.access.read(myRole), rule.access.read(before)};
    if (change.newValue != change.oldValue) rule.changed(change);
  }
}
