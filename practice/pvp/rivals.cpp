/*
 * Scales a fixed table of opponents to whoever fights them, and stages single duels against them.
 * rivalFor and powerOf derive their figures from the player, while spawnMirror turns a rival into
 * a monster with a monster row of its own, kept in the map's state. startDuel opens an instance,
 * spawns such a mirror and routes victory, death and the end of the time into one closure, whose
 * first call settles the duel.
 */
#include "practice/pvp/rivals.h"

#include <algorithm>

#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/proto/monster.h"
#include "practice/characters/revival.h"
#include "practice/fight.h"
#include "practice/instances/copies.h"

namespace practice {
namespace {

// The order counts, since callers pick rivals by position: counted from 0, the siege takes entries
// 1 to 4 and the trio match takes its fighters from entries 2 to 6. rivalFor uses the grade of
// entry 1 as its zero point.
constexpr Rival kRivals[] = {{900001, "独孤寒", 1, 1, 132, 7, 2},   {900002, "慕容雪", 2, 2, 128, 6, 1.1},
                             {900003, "燕十三", 3, 1, 125, 6, 1},   {900004, "花满衣", 2, 2, 121, 5, 0.95},
                             {900005, "楚天阔", 1, 1, 116, 4, 0.9}, {900006, "柳如烟", 3, 2, 108, 3, 0.8},
                             {900007, "石惊天", 1, 1, 96, 1, 0.7},  {900008, "白小楼", 2, 1, 78, 0, 0.6}};
constexpr int kVeteransLevel = 120;

constexpr int kMirrorLooks = 710001000;  // and the class: a monster type that looks like a player

// Of a mirror of strength 1.
constexpr double kBlowsToWin = 16, kShareOfLifeABlow = 0.1;

// A list, because adding a row must not move the earlier ones.
struct MirrorRows {
  std::list<MonsterVoRow> rows;  // monsters point into it
};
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
              // Goes through the pointers collected above, so the loop doesn't depend on what a
              // kill does to map.monsters.
              for (Monster* monster : living) map.kill(*monster, player, 0);
              happen(player, WinningFight{});
            }),
    command("end-fight", [](Player& player, const Words&) { found(player.map).endIn(1); }),
};

}  // namespace

std::span<const Rival> rivals() { return kRivals; }

const Rival* rivalOf(double id) {
  const auto* rival = std::ranges::find(kRivals, id, &Rival::id);
  return rival == std::end(kRivals) ? nullptr : rival;
}

Rival rivalFor(Player& player, const Rival& rival) {
  Rival near = rival;
  // A player of level 60 meets the rival of level 125 at 60 * 125 / 120 = 62. The division drops
  // the fraction, and the result is at least 1.
  near.level = static_cast<std::int16_t>(std::max(player.level() * rival.level / kVeteransLevel, 1));
  // A player of grade 0 meets rivals of grade 0. At grade 4 the first rival gets 4 + 7 - 6 = 5,
  // and the last gets 0 instead of -2.
  if (player.grade() == 0)
    near.grade = 0;
  else
    near.grade = static_cast<std::int16_t>(std::max(player.grade() + rival.grade - kRivals[1].grade, 0));
  return near;
}

int powerOf(const Rival& rival, Player& against) {
  return static_cast<int>(static_cast<double>(totalPower(against)) * rival.strength);
}

// Strength scales the life linearly but the blow by its square: at 0.5 the mirror has the life of
// 8 average blows and strikes for 2.5% of staminaOf, against 16 blows and 10% at 1.
Monster& spawnMirror(Map& map, Player& against, const Rival& rival, MapCell cell, double share) {
  const p_role_fight& fight = against.role().fight;
  const double strength = rival.strength * share;
  const double blow = staminaOf(fight) * kShareOfLifeABlow * strength * strength;
  const int armour = (fight.min_phy_defence + fight.max_phy_defence) / 2;

  MonsterVoRow& row =
      map.state<MirrorRows>().rows.emplace_back(found(gameconfig::monsterVO[kMirrorLooks + rival.category]));
  // The added 1 keeps the life above zero even where the product truncates to 0.
  row.hp = static_cast<std::int64_t>(averageBlow(fight) * kBlowsToWin * strength) + 1;
  // The spread of 10% applies to the blow alone, with the player's mean physical defence on top:
  // armour 200 and blow 1000 give attacks from 1100 to 1300.
  row.minAttack = armour + static_cast<int>(blow * 0.9);
  row.maxAttack = armour + static_cast<int>(blow * 1.1);
  row.max_defence = 0;

  const auto life = static_cast<double>(row.hp);
  Monster& mirror = map.monsters.emplace_back(Monster{.info = {.monsterid = map.newId(),
                                                               .monster_type = row.type,
                                                               .typeid_ = row.typeid_,
                                                               .hp = life,
                                                               .max_hp = life,
                                                               .move_speed = 100,
                                                               .monster_name = rival.name,
                                                               .pos = posOf(map.near(cell, 1))},
                                                      .row = &row,
                                                      .home = cell,
                                                      .returns = false,
                                                      .aggressive = true,
                                                      .wait = 1.5});
  map.tell(m_monster_enter_toc{.monsters = {mirror.info}});
  return mirror;
}

void startDuel(Player& player, int mapId, const Rival& rival, double secondsAfter,
               std::function<void(Player&, bool)> decided) {
  Map& map = openInstance(player, mapId, 5 * kMinute);
  map.state<Knockout>().on = true;
  const MapCell arrival = cellOf(arrivalOn(mapId));
  spawnMirror(map, player, rival, {arrival.tx + 4, arrival.ty});
  const auto decide = [&map, secondsAfter, decided = std::move(decided)](Player& fighter, bool won) {
    // Death, victory and time can each call this; the flag in the map's state lets only the first
    // one through.
    if (std::exchange(map.state<Duel>().decided, true)) return;
    endRun(fighter, map.id);
    if (won) refreshAttributes(fighter, {.heal = true});
    decided(fighter, won);
    map.endIn(secondsAfter);
  };
  map.onCleared = [decide](Player& fighter) { decide(fighter, true); };
  map.onDeath = [decide](Player& fighter) { decide(fighter, false); };
  map.onTimeUp = [decide](Map& ended) { ended.visitAll([&](Player& fighter) { decide(fighter, false); }); };
  // Healing and the handlers come before sendTo, so that the fight is fully set up when the player
  // arrives.
  refreshAttributes(player, {.heal = true});
  sendTo(player, map);
}

}  // namespace practice
