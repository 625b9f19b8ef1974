// The newest records of those who are on the map, and single values of theirs. Who still waits to appear is
// kept up to date as well.
#include "gamecore/common/feature.h"
#include "gamecore/config/tables/error_code.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/proto/hero.h"
#include "gamecore/proto/map_actor.h"
#include "gamecore/scene/combat/hurt_queue.h"
#include "gamecore/scene/elements/flags.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/messages/appearing.h"
#include "gamecore/scene/messages/element_queue.h"
#include "gamecore/scene/my_record.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/stores/store_events.h"
#include "gamecore/ui/notices.h"

using namespace ElementsManager;
using namespace EventType;
using Dispatcher::dispatchEvent;

namespace {

// --- Whole records ---

template <class Record>
void renewWaiting(ElementQueue::Pending<Record>& pending, double id, const Record& record) {
  // Overwrites the record in its place in the queue, so whoever waits appears with the newest
  // values. Nothing happens when nobody with this id waits.
  if (Record* waiting = pending.waiting(static_cast<ElementId>(id))) *waiting = record;
}

/// Whether the others' names have to be written in other colours now.
bool changesColors(const p_map_role& before, const p_map_role& now) {
  // A new team matters only in PK_TEAM and a new family only in PK_FAMILY. In PK_BATTLE the answer
  // is yes for every record, even an unchanged one.
  return before.pk_mode != now.pk_mode || (before.pk_mode == PK_TEAM && before.team_id != now.team_id) ||
         (before.pk_mode == PK_FAMILY && before.family_id != now.family_id) || before.pk_mode == PK_BATTLE;
}

void takeMyRecord(MyPlayer& me, const p_map_role& record) {
  // Both comparisons need the old record, so they come before updateData replaces it. The names
  // are coloured last, when the new record has been handed on.
  const bool colors = changesColors(me.mdata, record);
  if (me.mdata.battle_team != record.battle_team) clearLockedTarget();
  me.updateData(record);
  SceneModule::updateMyInfo(record);
  if (colors) SceneModule::updatePlayerNameColor();
}

void updateRole(const m_map_update_actor_mapinfo_role_toc& message) {
  const p_map_role& record = message.role_info;
  const auto id = static_cast<ElementId>(message.actor_id);
  // A record without a name says that the player has left the map.
  const bool gone = record.role_name.empty() || record.role_name == "undefined";
  if (gone)
    elementQueue.players.forget(id);
  else
    renewWaiting(elementQueue.players, message.actor_id, record);
  auto* player = dynamic_cast<Player*>(getElement(message.actor_type, id));
  if (!player) return;
  // This is asked before `gone`, so a nameless record never removes my own player.
  if (player == justGetMyPlayer())
    takeMyRecord(getMyPlayer(), record);
  else if (gone)
    remove<Player>(player->id);
  else
    player->updateData(record);
}

void updateMonster(const m_map_update_actor_mapinfo_monster_toc& message) {
  renewWaiting(elementQueue.monsters, message.actor_id, message.monster_info);
  Monster* monster = alreadyHave<Monster>(message.actor_id);
  if (!monster) return;
  // A foe who changes sides may be an ally now, whom nobody goes on striking.
  if (monster->mdata.battle_team != message.monster_info.battle_team && monster == getLockTarget())
    clearLockedTarget();
  monster->updateData(message.monster_info);
}

void updateFlag(const m_map_update_actor_mapinfo_flag_toc& message) {
  // A flag is either still waiting or already standing, and each place is looked up on its own.
  renewWaiting(elementQueue.flags, message.actor_id, message.flag_info);
  if (Flags* flag = alreadyHave<Flags>(message.actor_id)) flag->updateData(message.flag_info);
}

// --- Single values ---

enum Field {
  // The order matters: the first six serve as indexes into `bars` and are recognised by `<=
  // max_neigong`. Each value is also a bit position in the masks below, so there is room for 32
  // fields at most.
  hp,
  max_hp,
  mp,
  max_mp,
  neigong,
  max_neigong,
  move_speed,
  pk_point,
  state,
  team_id,
  pk_mode,
  battle_team
};
// Turns a field into its place in a mask: hp gives 1 and max_hp gives 2, so `health` is 3 and
// matches when either of them has changed.
constexpr unsigned bit(Field field) { return 1u << field; }
constexpr unsigned health = bit(hp) | bit(max_hp), mana = bit(mp) | bit(max_mp),
                   innerPower = bit(neigong) | bit(max_neigong);
// What decides friend or foe. pk_point is left out, because it has its own handling for me and is
// added by hand for others.
constexpr unsigned sides = bit(team_id) | bit(pk_mode) | bit(battle_team);

// Ties a change of the server to the field it sets. Several types may set the same field and
// differ only in the number that they let rise.
struct ChangeType {
  int type;  // as the server numbers it
  Field field;
  enum { silent, heal, loss } number = silent;  // that rises from the figure
};
// Types 1, 8, 9, 10 and 11 all set hp: the first in silence, the next three as healing, the last
// as a loss. A type that is missing here is logged and skipped.
constexpr ChangeType changeTypes[] = {{1, hp},
                                      {2, max_hp},
                                      {3, mp},
                                      {4, max_mp},
                                      {5, neigong},
                                      {6, max_neigong},
                                      {7, move_speed},
                                      {8, hp, ChangeType::heal},
                                      {9, hp, ChangeType::heal},
                                      {10, hp, ChangeType::heal},
                                      {11, hp, ChangeType::loss},
                                      {12, pk_point},
                                      {13, state},
                                      {14, team_id},
                                      {15, pk_mode},
                                      {16, battle_team}};

/// The fields from `hp` to `max_neigong`, which attributes and records of the map have in common.
template <class Record>
constexpr std::int32_t Record::*bars[] = {&Record::hp,     &Record::max_hp,  &Record::mp,
                                          &Record::max_mp, &Record::neigong, &Record::max_neigong};

void set(p_role_fight& fight, Field field, int value) {
  // Fields that this record does not have, such as team_id or state, are dropped without a word,
  // so callers may pass on whatever arrives.
  if (field <= max_neigong)
    fight.*bars<p_role_fight>[field] = value;
  else if (field == move_speed)
    fight.move_speed = static_cast<std::int16_t>(value);
}

void set(p_map_role& record, Field field, int value) {
  // This record has a place for every Field; a new one needs a line here, or its changes are lost.
  if (field <= max_neigong) record.*bars<p_map_role>[field] = value;
  if (field == move_speed) record.move_speed = static_cast<std::int16_t>(value);
  if (field == pk_point) record.pk_point = static_cast<std::int16_t>(value);
  if (field == state) record.state = static_cast<std::uint8_t>(value);
  if (field == team_id) record.team_id = value;
  if (field == pk_mode) record.pk_mode = static_cast<std::uint8_t>(value);
  if (field == battle_team) record.battle_team = static_cast<std::uint8_t>(value);
}

void set(p_map_monster& record, Field field, int value) {
  // Monsters keep no mana, inner power, team or pk values here, so changes of these have no effect
  // on them.
  if (field == hp) record.hp = value;
  if (field == max_hp) record.max_hp = value;
  if (field == move_speed) record.move_speed = static_cast<std::int16_t>(value);
  if (field == state) record.state = static_cast<std::uint8_t>(value);
  if (field == battle_team) record.battle_team = static_cast<std::uint8_t>(value);
}

const ChangeType* typeOf(const p_actor_map_change& change) {
  // The result points into the constant table and stays valid; null stands for a type that is not
  // in it.
  const auto* type = std::ranges::find(changeTypes, change.change_type, &ChangeType::type);
  if (type != std::end(changeTypes)) return type;
  Log::info("scene", "未映射的字段{}", change.change_type);
  return nullptr;
}

/// Hands every change that the client knows to `apply`; returns which fields there were.
template <class Apply>
unsigned eachChange(const m_map_actor_change_toc& message, const Figure& figure, double hpBefore,
                    Apply apply) {
  // Collects one bit for each field that came, so that callers refresh each display once after the
  // whole message and not after every change.
  unsigned touched = 0;
  for (const p_actor_map_change& change : message.changes) {
    const ChangeType* type = typeOf(change);
    if (!type) continue;
    // Measured from the hp before the message, not from the change before. With 500 before, a type
    // 8 change to 560 shows 60 healed and a type 11 change to 450 shows 50 lost. A change in the
    // other direction, or none, shows no number.
    const double gain = change.new_value - hpBefore;
    if (type->number == ChangeType::heal && gain > 0) BattleModule::jiaxueHurt(figure, gain);
    if (type->number == ChangeType::loss && gain < 0) BattleModule::jianxueHurt(figure, -gain);
    touched |= bit(type->field);
    apply(type->field, change.new_value);
  }
  return touched;
}

/// Takes only what has changed: the rest of the figure's record, such as mana, family, buffs or whether it
/// lives, may be out of date.
void takeMySides(MyPlayer& me, unsigned touched) {
  // me.mdata already holds the new values here, since eachChange has run before.
  if (touched & bit(battle_team)) mainRole.battle_team = me.mdata.battle_team;
  if (touched & bit(pk_mode)) SceneModule::updateMyPkMode(me.mdata.pk_mode);
  if (touched & bit(team_id)) SceneModule::updateMyTeam(me.mdata.team_id);
  // Done for a change of any of the three, as the head and the colours of the names depend on them
  // together.
  me.headCharacterNode->updatePlayerHeadCharacter(me.mdata);
  SceneModule::updatePlayerNameColor();
}

void changeMe(MyPlayer& me, const m_map_actor_change_toc& message) {
  // Kept before the changes overwrite them: the numbers over the figure and the listeners below
  // need the old values.
  const int hpBefore = mainRole.hp, mpBefore = mainRole.mp;
  const unsigned touched = eachChange(message, me, hpBefore, [&](Field field, int value) {
    // The state goes through the figure's own method and is not written by `set`.
    if (field == state) return me.updateRoleState(value);
    set(me.mdata, field, value);
    set(mainRole, field, value);
    // The exchange stores the new points and hands over the old ones in one go, so the call gets
    // both.
    if (field == pk_point) SceneModule::updatePkColor(std::exchange(mainRole.pk_points, value), value);
  });
  // Runs for every message, whether or not the speed was among the changes.
  me.updateMoveSpeed(me.mdata.move_speed);
  if (touched & sides) takeMySides(me, touched);
  // Also true when only the maximum has changed; the current hp is then told again with the same
  // value.
  if (touched & health) {
    SceneModule::tellHealth(me.mdata.hp, hpBefore);
    me.updateCurrentHp(me.mdata.hp);
  }
  if (touched & mana)
    dispatchEvent(ROLE_MP_HP_CHANGED,
                  {"mp", static_cast<double>(me.mdata.mp), static_cast<double>(mpBefore)});
  if (touched & innerPower) {
    dispatchEvent(ROLE_NEIGONG_CHANGED);
    me.updateNeigong(me.mdata.neigong);
  }
}

void changeOther(Player& player, const m_map_actor_change_toc& message) {
  p_hero* hero = HeroList::getInstance().byId(message.actor_id);  // null unless it is one of mine
  // The hp is passed by value before the first change is applied, so writing to player.mdata does
  // not shift the numbers shown.
  const unsigned touched = eachChange(message, player, player.mdata.hp, [&](Field field, int value) {
    if (field == state) return player.updateRoleState(value);
    set(player.mdata, field, value);
    // One of my heroes has a second record in the hero list, which has to follow the figure on the
    // map.
    if (hero) set(hero->fight, field, value);
  });
  player.updateMoveSpeed(player.mdata.move_speed);
  // Here pk_point joins the sides, because it colours the name of this player alone and not those
  // of all.
  if (touched & (sides | bit(pk_point))) player.updatePlayerNameColor();
  if (touched & health) player.updateCurrentHp(player.mdata.hp);
  if (touched & innerPower) player.updateNeigong(player.mdata.neigong);
  if (!hero) return;
  // What follows is for my own heroes only: listeners are told by hero_seq which one has changed,
  // after its record in the list is up to date.
  const int seq = hero->base.hero_seq;
  if (touched & health) dispatchEvent(HERO_MP_HP_CHANGED, {"hp", seq});
  if (touched & mana) dispatchEvent(HERO_MP_HP_CHANGED, {"mp", seq});
  if (touched & innerPower) dispatchEvent(HERO_NEIGONG_CHANGED, {"neigong", seq});
}

void changeMonster(Monster& monster, const m_map_actor_change_toc& message) {
  // The state is only written to the record here; unlike with players, no method of the figure is
  // called for it.
  const unsigned touched = eachChange(message, monster, monster.mdata.hp,
                                      [&](Field field, int value) { set(monster.mdata, field, value); });
  monster.updateMoveSpeed(monster.mdata.move_speed);
  if (touched & health) monster.updateCurrentHp(monster.mdata.hp);
}

void eraseBuffs(std::vector<p_actor_buf>& buffs, const std::vector<std::int32_t>& ids) {
  // Looks up by id, so every entry of a buff that has ended goes, and ids that are repeated or not
  // present do no harm.
  const std::set<int> ended(ids.begin(), ids.end());
  std::erase_if(buffs, [&](const p_actor_buf& buff) { return ended.contains(buff.buff_id); });
}

/// Also from the record, from which the figure may be drawn anew.
void delBuffs(Figure& figure, std::vector<p_actor_buf>& ofRecord, const std::vector<std::int32_t>& ids) {
  // The record and the buffs of the figure are separate lists, and both must lose the same ids.
  eraseBuffs(ofRecord, ids);
  figure.buffs.delBuff(ids);
}

template <class Record>
void changeWaiting(ElementQueue::Pending<Record>& pending, const m_map_actor_change_toc& message) {
  // Whoever has not appeared yet gets the new values without rising numbers, events or other
  // effects.
  Record* record = pending.waiting(static_cast<ElementId>(message.actor_id));
  if (!record) return;
  for (const p_actor_map_change& change : message.changes)
    if (const ChangeType* type = typeOf(change)) set(*record, type->field, change.new_value);
  eraseBuffs(record->state_buffs, message.del_buffs);
}

void actorChange(const m_map_actor_change_toc& message) {
  // Heroes wait in the same queue as players. Every other type is looked up among the monsters,
  // where an id that does not wait changes nothing.
  if (message.actor_type == TYPE_PLAYER || message.actor_type == TYPE_HERO)
    changeWaiting(elementQueue.players, message);
  else
    changeWaiting(elementQueue.monsters, message);
  // The figure may be missing, in which case only the waiting record has been changed.
  Element* element = getElement(message.actor_type, static_cast<ElementId>(message.actor_id));
  if (auto* monster = dynamic_cast<Monster*>(element)) {
    changeMonster(*monster, message);
    delBuffs(*monster, monster->mdata.state_buffs, message.del_buffs);
  } else if (auto* player = dynamic_cast<Player*>(element)) {
    const bool me = player == justGetMyPlayer();
    // Values first, then the buffs that have ended.
    me ? changeMe(getMyPlayer(), message) : changeOther(*player, message);
    // Spares the listeners of MY_BUFFS_REMOVED an empty list.
    if (message.del_buffs.empty()) return;
    delBuffs(*player, player->mdata.state_buffs, message.del_buffs);
    if (!me) return;
    eraseBuffs(mainRole.buffs, message.del_buffs);  // it has those too that the map does not show
    dispatchEvent(MY_BUFFS_REMOVED, message.del_buffs);
  }
}

// --- The rest ---

void heroRevival(const m_hero_reborn_cd_toc& message) {
  // Each entry pairs a hero's id with its value, and ids that are not among my heroes are skipped.
  // The RoleModel is found by hero_seq + 1, so the hero with 0 has instance 1.
  for (const p_k_v3& one : message.cd)
    if (const p_hero* hero = HeroList::getInstance().byId(one.key))
      RoleModel::getInstance(hero->base.hero_seq + 1).updateHeroCD(static_cast<int>(one.val));
}

void flagTouched(const m_map_flag_touch_toc& reply) {
  // A code of 0 is never looked up, and a code without a row in the table shows nothing.
  const ErrorCodeRow* row = reply.error_code ? gameconfig::errorCode[reply.error_code] : nullptr;
  if (row) NotifyOnScreen::add(row->codeReason);
}

Player* playerOf(double id) {
  // Null when nobody with this id stands on the map under TYPE_PLAYER, so callers must check.
  return dynamic_cast<Player*>(getElement(TYPE_PLAYER, static_cast<ElementId>(id)));
}

// Binds each message to its handler and has no state of its own; the handlers work on the queue,
// the figures and the stores.
struct ActorUpdates : Feature {
  void init() override {
    on<m_map_update_actor_mapinfo_role_toc>(updateRole);
    on<m_map_update_actor_mapinfo_monster_toc>(updateMonster);
    on<m_map_update_actor_mapinfo_flag_toc>(updateFlag);
    // A portal has no separate update: its record takes the same way as one that appears.
    on<m_map_update_actor_mapinfo_portal_toc>([](auto& message) { appear(message.portal_info); });
    on<m_map_actor_change_toc>(actorChange);
    on<m_map_actor_update_role_state_toc>([](auto& message) {
      if (Player* player = playerOf(message.role_id)) player->updateRoleState(message.state);
    });
    on<m_map_actor_update_role_dir_toc>([](auto& message) {
      // There are eight directions, 0 to 7; a higher number is ignored and the player keeps facing
      // as before.
      if (Player* player = playerOf(message.role_id); player && message.dir < 8)
        player->updateRoleDir(message.dir);
    });
    on<m_hero_reborn_cd_toc>(heroRevival);
    on<m_map_flag_touch_toc>(flagTouched);
  }
};
// Nothing else here refers to ActorUpdates, so without this object the handlers would not be
// bound.
const FeatureOf<ActorUpdates> registered{"scene"};

}  // namespace
