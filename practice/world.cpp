#include "practice/world.h"

#include <cmath>
#include <numbers>

#include "gamecore/config/tables/elementpos.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/proto/monster.h"
#include "practice/fight.h"

namespace practice {
namespace {

constexpr int kPack = 5;         // monsters around each of their places
constexpr int kSight = 9;        // how far a monster follows whoever hurt it
constexpr double kStride = 0.6;  // seconds that a monster needs for a cell

MapCell cellOf(const p_pos& pos) { return {pos.tx, pos.ty}; }

}  // namespace

int distance(const p_pos& a, const p_pos& b) {
  return std::max(std::abs(a.tx - b.tx), std::abs(a.ty - b.ty));
}

std::uint8_t direction(const p_pos& from, const p_pos& to) {
  const double turns = std::atan2(to.tx - from.tx, from.ty - to.ty) / (2 * std::numbers::pi);
  return static_cast<std::uint8_t>(std::lround(turns * 8 + 8) % 8);
}

Map::Map(int id, const std::string& mapFolder, std::mt19937& dice) : id(id), dice_(dice) {
  cells.setFolder(mapFolder);
  cells.setCurrentMapData(id);
  for (const ElementposRow* place : gameconfig::elementmapmonster[id]) {
    const MonsterVoRow* row = gameconfig::monsterVO[place->id];
    for (int i = 0; i < (row && row->bossType ? 1 : kPack); i++) spawn(place->id, {place->tx, place->ty});
  }
}

void Map::enter(Player& player) {
  player.map = this;
  players.push_back(&player);
}

void Map::leave(Player& player) {
  std::erase(players, &player);
  for (Monster& monster : monsters) {
    if (monster.foe == player.id()) monster.foe = 0;
  }
  tell(m_map_quit_toc{.roleid = player.id()});
}

Player* Map::find(double roleId) const {
  const auto found =
      std::find_if(players.begin(), players.end(), [&](Player* player) { return player->id() == roleId; });
  return found == players.end() ? nullptr : *found;
}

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
                  .pos = {static_cast<std::uint8_t>(cell.tx), static_cast<std::uint8_t>(cell.ty), 4}};
  tell(m_monster_enter_toc{.monsters = {monster.info}});
  return &monster;
}

Monster* Map::monster(double id) {
  const auto found = std::find_if(monsters.begin(), monsters.end(),
                                  [&](const Monster& one) { return one.alive && one.info.monsterid == id; });
  return found == monsters.end() ? nullptr : &*found;
}

void Map::kill(Monster& monster, Player& killer, int skillId) {
  monster.alive = false;
  monster.foe = 0;
  monster.wait = std::max(monster.row->rebirthTime, 3);
  tell(m_monster_dead_toc{
      .killer_type = 1, .killer_id = killer.id(), .skillid = skillId, .monsterid = monster.info.monsterid});
}

void Map::drop(p_map_dropthing thing, MapCell where) {
  const MapCell cell = near(where, 2);
  thing.id = nextId_++;
  thing.pos = {static_cast<std::uint8_t>(cell.tx), static_cast<std::uint8_t>(cell.ty), 0};
  drops[thing.id] = thing;
  tell(m_map_dropthing_enter_toc{.dropthing = {thing}});
}

void Map::move(double seconds) {
  for (auto monster = monsters.begin(); monster != monsters.end();) {
    monster->wait -= seconds;
    if (monster->wait > 0) {
      ++monster;
    } else if (monster->alive) {
      act(*monster++);
    } else {
      const bool returns = monster->returns;
      if (returns) spawn(monster->info.typeid_, monster->home);
      monster = monsters.erase(monster);
    }
  }
}

void Map::act(Monster& monster) {
  p_pos& pos = monster.info.pos;
  Player* foe = monster.foe ? find(monster.foe) : nullptr;
  if (foe && (distance(pos, foe->role().pos.pos) > kSight || foe->role().fight.hp <= 0)) foe = nullptr;
  monster.foe = foe ? monster.foe : 0;
  if (!foe) {
    monster.wait = roll(15, 60) / 10.0;
    return step(monster, near(monster.home, 3));
  }
  if (distance(pos, foe->role().pos.pos) <= 1) {
    monster.wait = 2.5;
    return hurtPlayer(*this, monster, *foe);
  }
  monster.wait = kStride;
  step(monster, cellOf(foe->role().pos.pos));
}

void Map::step(Monster& monster, MapCell toward) {
  p_pos& pos = monster.info.pos;
  const auto way = ways.findPath(pos.tx, pos.ty, toward.tx, toward.ty, false);
  if (way.empty()) return;
  const p_pos next{static_cast<std::uint8_t>(way.back().tx), static_cast<std::uint8_t>(way.back().ty), 0};
  const std::uint8_t dir = direction(pos, next);
  pos = next;
  pos.dir = dir;
  tell(m_monster_walk_toc{.monsterid = monster.info.monsterid, .point = {pos.tx, pos.ty}});
}

MapCell Map::near(MapCell cell, int reach) {
  for (int i = 0; i < 20; i++) {
    const MapCell tried{cell.tx + roll(-reach, reach), cell.ty + roll(-reach, reach)};
    if (ways.isWalkable(tried.tx, tried.ty)) return tried;
  }
  return ways.getValidNodeByPos(cell.tx, cell.ty, 10).value_or(cell);
}

}  // namespace practice
