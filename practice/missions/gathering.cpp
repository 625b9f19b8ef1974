// Gathering, and the ore veins of the mine, where it goes on until the miner walks away. What they yield is
// in bosses/mining.cpp.
#include "practice/missions/gathering.h"

#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/proto/collect.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/monster.h"
#include "practice/missions/mission.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Both distances are inclusive: a thing exactly 3 away can still be gathered, one exactly 12 away
// is still shown.
constexpr int kGatherableKind = 2, kGatherReach = 3, kGatherSight = 12;
constexpr int kMineMap = 900001, kOreVein = 900001001;
// The last value works in both directions: the client asks with it for another round, and the
// server answers with it when that round begins.
enum GatherStatus : std::uint8_t { gatherFailed = 1, gatherDone = 2, gatherGoesOn = 3 };

// Kept per map. A player has at most one piece of work here, from startGathering until he stops,
// gets out of reach or leaves the map.
struct Gatherables {
  struct Work {
    int monsterId = 0, typeId = 0;
    double readyAt = 0;
  };
  std::map<int, p_map_monster> things;   // by monster id
  // What each player's client has been told of, so that showGatherables need send only the
  // differences.
  std::map<double, std::set<int>> seen;  // by role id
  std::map<double, Work> work;           // by role id
};

Gatherables& gatherablesAt(Player& player) {
  return found(player.map, Error::badRequest).state<Gatherables>();
}

// Also false for a dead player and for a thing that has been removed, so the same test guards the
// start, the end and every second between.
bool isInReach(Player& player, int monsterId) {
  const auto& things = gatherablesAt(player).things;
  const auto thing = things.find(monsterId);
  return player.role().fight.hp > 0 && thing != things.end() &&
         distance(thing->second.pos, player.role().pos.pos) <= kGatherReach;
}

/// In the mine automatic fighting prefers ore to monsters, so whoever is sent there to kill sees no veins.
bool huntsInMine(Player& player) { return player.map->id == kMineMap && isSentToKill(player); }

void showGatherables(Player& player) {
  Gatherables& here = gatherablesAt(player);
  std::set<int> near;
  for (const auto& [id, thing] : here.things)
    if (distance(thing.pos, player.role().pos.pos) <= kGatherSight && !huntsInMine(player)) near.insert(id);
  // Stores the new set and takes out the old one. With {1, 2} before and {2, 3} now, 3 is shown, 1
  // is taken away and nothing is sent about 2. A removed thing drops out of the new set and so
  // vanishes here too.
  const std::set<int> before = std::exchange(here.seen[player.id()], near);
  for (const int id : near)
    if (!before.contains(id)) player.send(m_monster_enter_toc{.monsters = {here.things[id]}});
  for (const int id : before)
    if (!near.contains(id)) player.send(m_map_slice_enter_toc{.del_monsters = {id}});
}

void startGathering(Player& player, int monsterId) {
  require(isInReach(player, monsterId), "距离太远，无法采集");
  Gatherables& here = gatherablesAt(player);
  // Listeners get this record before any work is noted: they may change the duration, and if one
  // refuses, this round isn't recorded.
  Gathering start{monsterId, here.things[monsterId].typeid_};
  consult(player, start);
  // Seconds on the server's clock: 3000 milliseconds begun at 100.0 are ready at 103.0. An earlier
  // work of the same player is overwritten.
  here.work[player.id()] = {monsterId, start.typeId, player.server.now() + start.milliseconds / 1000.0};
  player.send(m_collect_start_toc{.countdown = start.milliseconds, .type = start.typeId});
}

void stopGathering(Player& player, const m_collect_stop_tos& ask) {
  // Seconds of tolerance for a client whose bar fills a little early: work ready at 103.0 may be
  // stopped from 102.5 on.
  constexpr double clocksDiffer = 0.5;
  // Taken out before any check, so one start can yield at most once. A second stop finds nothing
  // and is refused, and a stop that names another monster uses up the work as well.
  const auto taken = gatherablesAt(player).work.extract(player.id());
  require(!taken.empty() && taken.mapped().monsterId == ask.monster_id, Error::badRequest);
  const Gatherables::Work& work = taken.mapped();
  Gathered end{work.monsterId, work.typeId};
  end.failed = player.server.now() + clocksDiffer < work.readyAt || !isInReach(player, work.monsterId);
  // Listeners fill in the yield here and may still set failed, which is why it is tested again
  // below.
  if (!end.failed) happen(player, end);
  if (end.failed)
    return player.send(m_collect_stop_toc{.monster_type_id = work.typeId, .status = gatherFailed});

  // Given before freePlaces is asked, so that the decision to go on sees the bag with the yield in
  // it.
  give(player, end.yield);
  did(player, Deeds::gathered, 1, work.typeId);
  m_collect_reward_toc reward{.monster_type_id = work.typeId};
  for (const Thing& thing : end.yield)
    if (thing.kind == Thing::Kind::item) reward.items.push_back({thing.id, static_cast<int>(thing.num)});
  player.send(reward);
  const bool goesOn =
      ask.status == gatherGoesOn && freePlaces(player) > 0 && isInReach(player, work.monsterId);
  player.send(
      m_collect_stop_toc{.monster_type_id = work.typeId, .status = goesOn ? gatherGoesOn : gatherDone});
  // Runs through the whole start again, so listeners are consulted, and may refuse, for every
  // round.
  if (goesOn) startGathering(player, work.monsterId);
}

// Looks at reach and not at time, so work may lie past readyAt until the client stops it. Removing
// a thing also ends the work of whoever was at it.
void interruptWhoLeft(Player& player) {
  auto& work = gatherablesAt(player).work;
  const auto mine = work.find(player.id());
  if (mine == work.end() || isInReach(player, mine->second.monsterId)) return;
  player.send(m_collect_stop_toc{.monster_type_id = mine->second.typeId, .status = gatherFailed});
  work.erase(mine);
}

const Answers gathering = {
    on([](Player& player, const m_collect_start_tos& ask) { startGathering(player, ask.monster_id); }),
    on(stopGathering),
    whenEntered(showGatherables),
    everySecond([](Player& player) {
      // In this order the client hears that its work failed before the thing itself disappears.
      interruptWhoLeft(player);
      showGatherables(player);
    }),
    whenLeaving([](Player& player) {
      // Forgetting what was seen makes everything near be shown afresh when the player comes back.
      gatherablesAt(player).seen.erase(player.id());
      gatherablesAt(player).work.erase(player.id());
    }),
    when([](Server&, const MapOpened& opened) {
      if (opened.map.id != kMineMap) return;
      const MonsterVoRow& vein = found(gameconfig::monsterVO[kOreVein]);
      for (int i = 0; i < 3; i++)
        placeGatherable(opened.map, kOreVein, opened.map.near({vein.findXPos, vein.findYPos}, 2));
    }),
};

}  // namespace

// The reference stays valid while other things come and go, until this one is removed. Nothing is
// sent here: players learn of it the next time showGatherables runs for them.
p_map_monster& placeGatherable(Map& map, int typeId, MapCell cell) {
  const MonsterVoRow& row = found(gameconfig::monsterVO[typeId]);
  const int id = map.newId();
  return map.state<Gatherables>().things[id] = {.monsterid = id,
                                                .monster_type = kGatherableKind,
                                                .typeid_ = typeId,
                                                .hp = 1,
                                                .max_hp = 1,
                                                .monster_name = std::string(row.displayName),
                                                .pos = posOf(cell)};
}

// Sends nothing itself; the next second's pass hides the thing and interrupts those working at it.
// An unknown id changes nothing.
void removeGatherable(Map& map, int monsterId) { map.state<Gatherables>().things.erase(monsterId); }

}  // namespace practice
