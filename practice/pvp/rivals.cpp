#include "practice/pvp/rivals.h"

#include <algorithm>

#include "gamecore/proto/map.h"
#include "practice/instances/copies.h"

namespace practice {
namespace {

constexpr Rival kRivals[] = {{900001, "独孤寒", 1, 1, 132, 7}, {900002, "慕容雪", 2, 2, 128, 6},
                             {900003, "燕十三", 3, 1, 125, 6}, {900004, "花满衣", 2, 2, 121, 5},
                             {900005, "楚天阔", 1, 1, 116, 4}, {900006, "柳如烟", 3, 2, 108, 3},
                             {900007, "石惊天", 1, 1, 96, 1},  {900008, "白小楼", 2, 1, 78, 0}};

constexpr int kMirrorLooks = 710001000;  // and the class: a monster type that looks like a player

struct Duel {
  bool decided = false;
};

const Answers duelCommands = {
    command("win-fight",
            [](Player& player, const Words&) {
              Map& map = found(player.map);
              std::vector<Monster*> living;
              for (Monster& monster : map.monsters) {
                if (monster.alive) living.push_back(&monster);
              }
              for (Monster* monster : living) map.kill(*monster, player, 0);
            }),
    command("end-fight", [](Player& player, const Words&) { found(player.map).endIn(1); }),
};

}  // namespace

std::span<const Rival> rivals() { return kRivals; }

const Rival* rivalOf(double id) {
  const auto* rival = std::ranges::find(kRivals, id, &Rival::id);
  return rival == std::end(kRivals) ? nullptr : rival;
}

Monster& spawnMirror(Map& map, Player& against, std::string name, MapCell cell) {
  Monster& mirror = found(map.spawn(monsterOfLevel(against.level()), cell, false));
  const auto* rival = std::ranges::find(kRivals, name, &Rival::name);
  mirror.info.typeid_ = kMirrorLooks + (rival == std::end(kRivals) ? 1 : rival->category);
  mirror.info.monster_name = std::move(name);
  mirror.aggressive = true;
  map.tell(m_map_update_actor_mapinfo_monster_toc{mirror.info.monsterid, mirror.info});
  return mirror;
}

Map& startDuel(Player& player, int mapId, const std::vector<std::string>& names, double secondsAfter,
               std::function<void(Player&, bool)> decided) {
  Map& map = openInstance(player.server, mapId, 5 * kMinute);
  const MapCell arrival = cellOf(arrivalOn(mapId));
  for (const std::string& name : names) spawnMirror(map, player, name, {arrival.tx + 4, arrival.ty});
  const auto decide = [&map, secondsAfter, decided = std::move(decided)](Player& fighter, bool won) {
    if (std::exchange(map.state<Duel>().decided, true)) return;
    decided(fighter, won);
    map.endIn(secondsAfter);
  };
  map.onCleared = [decide](Player& fighter) { decide(fighter, true); };
  map.onDeath = [decide](Player& fighter) { decide(fighter, false); };
  map.onTimeUp = [decide](Map& ended) {
    for (Player* fighter : ended.players) decide(*fighter, false);
  };
  sendTo(player, map);
  return map;
}

}  // namespace practice
