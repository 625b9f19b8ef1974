/*
 * Runs one map: its players, monsters, ground drops and timers. Time enters through move, which
 * runs due timers, ends the map when its time is up, refreshes once a second what players see, and
 * then lets each monster whose wait is over act, return or vanish. Monsters and drops draw their
 * ids from one counter. Foes and fighters are kept as role ids and looked up when needed, so a
 * player who has left leaves no dangling pointer in a monster.
 */
#include "practice/world.h"

#include <cmath>
#include <numbers>

#include "gamecore/config/map_size.h"
#include "gamecore/config/tables/elementpos.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/proto/monster.h"
#include "gamecore/util/paths.h"
#include "practice/buffs.h"
#include "practice/deeds.h"
#include "practice/earned.h"
#include "practice/fight.h"
#include "practice/server.h"
#include "practice/skills/targets.h"
#include "practice/social/teams.h"
#include "practice/travel.h"

namespace practice {
namespace {

constexpr int kEliteColor = 3;   // of its name
constexpr int kPack = 5;         // monsters around each of their places
constexpr int kSight = 9;        // how far a monster follows whoever hurt it
constexpr int kDropSight = 12;   // how far away a player sees what lies on the ground
constexpr double kStride = 0.6;  // seconds that a monster needs for a cell

/// The hook is copied, since it may replace itself.
template <class Hook, class... Args>
void runHook(Hook hook, Args&... args) {
  // An unset hook is skipped, since calling an empty std::function would throw.
  if (hook) guarded(nullptr, "a map's hook", [&] { hook(args...); });
}

}  // namespace

int distance(const p_pos& a, const p_pos& b) {
  return std::max(std::abs(a.tx - b.tx), std::abs(a.ty - b.ty));
}

std::uint8_t direction(const p_pos& from, const p_pos& to) {
  // North is 0 because ty grows southward, hence from.ty - to.ty. Adding 8 keeps western
  // directions positive: due west is -0.25 turns, so -2 + 8 = 6, while due east gives 2 + 8 = 10,
  // which % 8 makes 2. Equal cells give 0.
  const double turns = std::atan2(to.tx - from.tx, from.ty - to.ty) / (2 * std::numbers::pi);
  return static_cast<std::uint8_t>(std::lround(turns * 8 + 8) % 8);
}

Map::Map(Server& server, int id, bool isPrivate) : server(server), id(id), isPrivate(isPrivate) {
  cells.setFolder((dataFolder() / "maps").string());
  cells.placesOf = [](int map) {
    const auto [columns, rows] = gameconfig::sizeOfUndrawnMap(map);
    return MapPlaces{.columns = columns, .rows = rows};
  };
  // Must come before the spawning below, since near asks ways for walkable cells and ways is
  // filled through cells.
  cells.setCurrentMapData(id);
  if (isPrivate) return;
  for (const ElementposRow* place : gameconfig::elementmapmonster[id]) {
    const MonsterVoRow* row = gameconfig::monsterVO[place->id];
    // A type without a row counts as a pack, but spawn returns null for it each time, so nothing
    // appears.
    const bool standsAlone = row && (row->bossType || row->displayColor >= kEliteColor);
    for (int i = 0; i < (standsAlone ? 1 : kPack); i++) spawn(place->id, {place->tx, place->ty});
  }
}

// Doesn't take the player off his former map and doesn't run onEnter. He must not be listed here
// already, or he would get each message twice.
void Map::enter(Player& player) {
  player.map = this;
  players.push_back(&player);
}

// He is taken from the list first, so the quit message goes only to those who stay and the hook
// sees the map without him. He remains among the monsters' fighters, and player.map is not changed
// here.
void Map::leave(Player& player) {
  std::erase(players, &player);
  seenDrops_.erase(player.id());
  for (Monster& monster : monsters) {
    if (monster.foe == player.id()) monster.foe = 0;
  }
  tell(m_map_quit_toc{.roleid = player.id()});
  runHook(onLeave, player);
}

Player* Map::find(double roleId) const {
  const auto found =
      std::find_if(players.begin(), players.end(), [&](Player* player) { return player->id() == roleId; });
  return found == players.end() ? nullptr : *found;
}

void Map::visitAll(const std::function<void(Player&)>& work) {
  for (Player* player : server.online())
    if (player->map == this || player->instance == this) work(*player);
  // Goes through a copy, so work may change awaited without upsetting the loop.
  for (const double role : std::set(awaited)) server.visit(role, work);
}

void Map::visitFighters(const Monster& monster, const std::function<void(Player&)>& work) {
  for (const double role : monster.fighters)
    server.visit(role, [&](Player& fighter) {
      if (!fighter.isCompanion()) work(fighter);
    });
}

// The pointer stays good until moveMonsters erases the monster, as a list doesn't move its
// elements. home is kept as given while the monster appears on a random cell around it, so
// repeated returns don't drift away.
Monster* Map::spawn(int typeId, MapCell home, bool returns) {
  const MonsterVoRow* row = gameconfig::monsterVO[typeId];
  if (!row) return nullptr;
  Monster& monster = monsters.emplace_back();
  monster.row = row;
  monster.home = home;
  monster.returns = returns;
  monster.wait = roll(10, 60) / 10.0;
  const auto hp = static_cast<double>(row->hp);
  const MapCell cell = near(home, 3);
  monster.info = {.monsterid = nextId_++,
                  .monster_type = row->type,
                  .typeid_ = typeId,
                  .hp = hp,
                  .max_hp = hp,
                  .move_speed = 100,
                  .monster_name = std::string(row->displayName),
                  .pos = posOf(cell)};
  tell(m_monster_enter_toc{.monsters = {monster.info}});
  return &monster;
}

Monster* Map::monster(double id) {
  const auto found = std::find_if(monsters.begin(), monsters.end(),
                                  [&](const Monster& one) { return one.alive && one.info.monsterid == id; });
  return found == monsters.end() ? nullptr : &*found;
}

int Map::monstersAlive() const {
  return static_cast<int>(std::ranges::count(monsters, true, &Monster::alive));
}

// Expects a living monster, as each call counts a death. It is marked dead before any event or
// hook, so that these see the right number alive, and it stays in the list for moveMonsters to
// erase later.
void Map::kill(Monster& monster, Player& killer, int skillId) {
  monster.alive = false;
  monster.foe = 0;
  // Now counts toward removal or return: a rebirthTime of 0 still leaves 3 seconds, one of 30
  // leaves 30.
  monster.wait = std::max(monster.row->rebirthTime, 3);
  tell(m_monster_dead_toc{
      .killer_type = 1, .killer_id = killer.id(), .skillid = skillId, .monsterid = monster.info.monsterid});
  const std::vector<double> sharers = sharersWith(killer, monster);
  monster.fighters.insert(sharers.begin(), sharers.end());
  happen(server, MonsterDied{*this, monster, killer});
  runHook(onMonsterDied, monster, killer);

  // The killer is served first and directly, even if sharers lacks him, and skipped in the loop so
  // that he isn't served twice.
  const auto share = [&](const std::function<void(Player&)>& work) {
    work(killer);
    for (const double role : sharers)
      if (role != killer.id()) server.visit(role, work);
  };
  share([&](Player& fighter) {
    did(fighter, Deeds::killed, 1, monster.info.typeid_);
    did(fighter, Deeds::killedOnMap, 1, id);
    if (monster.row->bossType) did(fighter, Deeds::killedBoss, 1, monster.info.typeid_);
    happen(fighter, Killed{*this, monster});
  });
  share([&](Player& fighter) { runHook(onKill, fighter, monster); });
  // Asked after the hooks: if one of them has spawned the next monsters, the map isn't cleared.
  if (monstersAlive() > 0) return;
  // A hook may send somebody elsewhere.
  share([&](Player& fighter) {
    if (fighter.map == this || &fighter == &killer) runHook(onCleared, fighter);
  });
}

// Only marks the monster; moveMonsters erases it once its wait is over, so callers may remove
// while looping over the list. A dead one causes no message, but clearing returns keeps it from
// coming back.
void Map::remove(Monster& monster) {
  if (monster.alive) tell(m_map_slice_enter_toc{.del_monsters = {monster.info.monsterid}});
  monster.alive = monster.returns = false;
}

void Map::removeMonsters() {
  for (Monster& monster : monsters) remove(monster);
}

void Map::playerDied(Player& player) {
  did(player, Deeds::died);
  happen(player, Died{*this});
  runHook(onDeath, player);
}

void Map::drop(p_map_dropthing thing, MapCell where) {
  const MapCell cell = near(where, 2);
  thing.id = nextId_++;
  thing.pos = {static_cast<std::uint8_t>(cell.tx), static_cast<std::uint8_t>(cell.ty), 0};
  drops[thing.id] = thing;
  for (Player* player : players) tellDrops(*player);
  // The timer holds only the id, since the thing may have been picked up by then; removeDrop then
  // finds nothing and tells nobody.
  if (!isPrivate) after(3 * kMinute, [id = thing.id](Map& map) { map.removeDrop(id); });
}

void Map::removeDrop(std::int32_t id, const Player* picker) {
  drops.erase(id);
  for (Player* player : players) {
    if (seenDrops_[player->id()].erase(id) > 0 && player != picker)
      player->send(m_map_dropthing_quit_toc{.dropthingid = id});
  }
}

bool isFor(const p_map_dropthing& thing, Player& player) {
  return !thing.owner_visible || std::ranges::count(thing.roles, player.id()) > 0;
}

// Also replaces the player's seen set with what is in sight now. The caller must pass the result
// on to him, since tellDrops won't announce these drops again while they stay in sight.
std::vector<p_map_dropthing> Map::dropsInSight(Player& player) {
  std::vector<p_map_dropthing> near;
  std::set<std::int32_t>& seen = seenDrops_[player.id()] = {};
  for (const auto& [id, thing] : drops) {
    if (distance(thing.pos, player.role().pos.pos) > kDropSight || !isFor(thing, player)) continue;
    seen.insert(id);
    near.push_back(thing);
  }
  return near;
}

void Map::tellDrops(Player& player) {
  // Copied before dropsInSight overwrites the set. With 4 and 7 seen before and 7 and 9 in sight
  // now, 9 is sent as coming and 4 as gone.
  const std::set<std::int32_t> before = seenDrops_[player.id()];
  m_map_dropthing_enter_toc coming;
  for (const p_map_dropthing& thing : dropsInSight(player))
    if (!before.contains(thing.id)) coming.dropthing.push_back(thing);
  if (!coming.dropthing.empty()) player.send(coming);
  for (const std::int32_t id : before)
    if (!seenDrops_[player.id()].contains(id)) player.send(m_map_dropthing_quit_toc{.dropthingid = id});
}

void Map::after(double seconds, std::function<void(Map&)> work) {
  timers_.at(server.now() + seconds, [this, work = std::move(work)] { work(*this); });
}

void Map::endIn(double seconds) {
  // Rounded up, so the map never ends early: 30 seconds from 100.2 is 130.2, which becomes 131.
  endTime = static_cast<std::int32_t>(std::ceil(server.now() + seconds));
  tell(m_map_option_toc{.countdown = endTime});
}

void Map::move(double seconds) {
  timers_.run(server.now());
  if (endTime != 0 && endTime <= server.now()) timeUp();
  // Also true when players is empty. Timers and the map's end have had their turn by now, but
  // monsters stand still and the dead ones don't return.
  if (std::ranges::all_of(players, &Player::isCompanion)) return;
  // The fraction is carried over: ticks of 0.4 reach 1.2 at the third, which runs the body once
  // and leaves 0.2.
  for (second_ += seconds; second_ >= 1; second_--) {
    for (Player* player : players) {
      tellDrops(*player);
      endBuffsThatAreOver(*player);
    }
    runHook(onSecond, *this);
  }
  moveMonsters(seconds);
}

void Map::timeUp() {
  // Cleared first, so that a new end set by the hook can be recognised below. The hook is taken
  // out before it runs, so a prolonged map needs a new one for its next end.
  endTime = 0;
  runHook(std::exchange(onTimeUp, nullptr), *this);
  if (endTime != 0) return;
  settle(*this);
  keptUntil = 0;
  for (Player* player : server.online()) {
    if (player->map == this || player->instance == this) sendBack(*player);
  }
}

void Map::moveMonsters(double seconds) {
  for (auto monster = monsters.begin(); monster != monsters.end();) {
    monster->wait -= seconds;
    if (monster->wait > 0) {
      ++monster;
    } else if (monster->alive) {
      act(*monster++);
    } else {
      // spawn reads the dead monster's type and home, so it comes before erase; adding to a list
      // leaves the iterator good. Its result can't be null, since this type had a row when the
      // dead one was spawned.
      if (monster->returns) spawn(monster->info.typeid_, monster->home)->aggressive = monster->aggressive;
      monster = monsters.erase(monster);
    }
  }
}

void Map::act(Monster& monster) {
  p_pos& pos = monster.info.pos;
  Player* foe = monster.foe ? find(monster.foe) : nullptr;
  const auto mayFight = [&](Player& player) {
    return distance(pos, player.role().pos.pos) <= kSight && player.role().fight.hp > 0 &&
           !isOfCampOf(monster, player);
  };
  if (foe && !mayFight(*foe)) foe = nullptr;
  // Takes the first fit player in list order, not the nearest, and only if the old foe is lost.
  for (Player* player : players)
    if (!foe && monster.aggressive && mayFight(*player)) foe = player;
  monster.foe = foe ? foe->id() : 0;
  if (!foe) {
    monster.wait = roll(15, 60) / 10.0;
    return step(monster, near(monster.home, 3));
  }
  const MapCell place = placeAround(foe->role().pos.pos, monster);
  // A good cell beside the foe will do even if it isn't the chosen one. When the cells around him
  // are all taken, a monster already beside him finds its own at distance 0, the best of the bad
  // ones, and still strikes.
  if (place == cellOf(pos) ||
      (distance(pos, foe->role().pos.pos) <= 1 && isGoodPlace(monster, cellOf(pos), foe->role().pos.pos))) {
    monster.wait = 2.5;
    return hurtPlayer(*this, monster, *foe);
  }
  monster.wait = kStride;
  step(monster, place);
}

/// Nobody else stands there, and a boss doesn't stand in front of its foe, whom it would hide.
bool Map::isGoodPlace(const Monster& monster, MapCell cell, const p_pos& foe) const {
  if (monster.row->bossType && cell.ty > foe.ty) return false;
  // The monster itself is left out, or its own cell would never be good; the dead, still in the
  // list, take no room.
  return std::ranges::none_of(monsters, [&](const Monster& other) {
    return other.alive && &other != &monster && cellOf(other.info.pos) == cell;
  });
}

/// The nearest cell beside the foe, and a good one if there is any, so that a pack surrounds him.
MapCell Map::placeAround(const p_pos& foe, const Monster& monster) {
  MapCell best = cellOf(foe);
  std::pair<bool, int> bestRank{true, INT32_MAX};
  for (int dx = -1; dx <= 1; dx++)
    for (int dy = -1; dy <= 1; dy++) {
      const MapCell cell{foe.tx + dx, foe.ty + dy};
      if ((dx == 0 && dy == 0) || !ways.isWalkable(cell.tx, cell.ty)) continue;
      // false sorts before true, so a good cell beats a nearer bad one. With the foe at (10, 10)
      // and the monster at (13, 10), (11, 10) wins at distance 2. If that is taken, (11, 9) and
      // (11, 11) tie at 3 and the one tried first, (11, 9), stays. Without a walkable neighbour
      // the foe's own cell is returned.
      const std::pair rank{!isGoodPlace(monster, cell, foe),
                           std::abs(cell.tx - monster.info.pos.tx) + std::abs(cell.ty - monster.info.pos.ty)};
      if (rank < bestRank) std::tie(best, bestRank) = std::pair{cell, rank};
    }
  return best;
}

void Map::step(Monster& monster, MapCell toward) {
  p_pos& pos = monster.info.pos;
  const auto way = ways.findPath(pos.tx, pos.ty, toward.tx, toward.ty, false);
  if (way.empty()) return;
  const p_pos next{static_cast<std::uint8_t>(way.back().tx), static_cast<std::uint8_t>(way.back().ty), 0};
  // Worked out before pos is overwritten, which also resets its dir.
  const std::uint8_t dir = direction(pos, next);
  pos = next;
  pos.dir = dir;
  tell(m_monster_walk_toc{.monsterid = monster.info.monsterid, .point = {pos.tx, pos.ty}});
}

int Map::roll(int least, int most) { return server.roll(least, most); }

MapCell Map::freeCell(MapCell wanted) const {
  const auto isFree = [&](MapCell cell) {
    return ways.isWalkable(cell.tx, cell.ty) &&
           std::ranges::none_of(gameconfig::elementmapnpc[id],
                                [&](const ElementposRow* npc) {
                                  return MapCell{npc->tx, npc->ty} == cell;
                                }) &&
           std::ranges::none_of(players, [&](Player* player) {
             return !player->isCompanion() && cellOf(player->role().pos.pos) == cell;
           });
  };
  // Each ring is the edge of a square, its inner cells having been tried already. Ring 1 starts at
  // (+1, +1) and ends at (-1, -1). If nothing is free, the wanted cell comes back, walkable or
  // not.
  constexpr int farthest = 10;
  // Those in front of him first.
  for (int ring = 0; ring <= farthest; ++ring)
    for (int dy = ring; dy >= -ring; --dy)
      for (int dx = ring; dx >= -ring; --dx)
        if (const MapCell cell{wanted.tx + dx, wanted.ty + dy};
            std::max(std::abs(dx), std::abs(dy)) == ring && isFree(cell))
          return cell;
  return wanted;
}

// With a reach of 3 it draws up to 20 times from 49 cells, the given one included. The fallback
// searches with 10 instead of reach, so the result may lie farther off, or be the cell itself even
// if it isn't walkable.
MapCell Map::near(MapCell cell, int reach) {
  for (int i = 0; i < 20; i++) {
    const MapCell tried{cell.tx + roll(-reach, reach), cell.ty + roll(-reach, reach)};
    if (ways.isWalkable(tried.tx, tried.ty)) return tried;
  }
  return ways.getValidNodeByPos(cell.tx, cell.ty, 10).value_or(cell);
}

}  // namespace practice
