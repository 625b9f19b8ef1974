/*
 * Turns the attributes of two fighters into the outcome of a blow and applies damage to monsters.
 * Chance comes from the map's roll: misses and rollAttack draw first, weigh turns force that has
 * passed the defence into damage, and wound takes it from the monster's health. averageBlow and
 * staminaOf estimate strength from the same formulas without rolling. Separately, players recover
 * every second, and experience is raised by a percentage that listeners to Learning may add to.
 */
#include "practice/fight.h"

#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "practice/answers.h"
#include "practice/role.h"

namespace practice {
namespace {

constexpr double kWhole = 10'000;  // shares are counted in ten-thousandths

// 5000 gives 1.5 and -2000 gives 0.8. The floor of 0.1 keeps the result positive, and staminaOf
// divides by it.
double share(int tenThousandths) { return std::max(1 + tenThousandths / kWhole, 0.1); }

// Without any hit or dodge, 150 of 2500 blows miss, which is 6 percent; 100 dodge makes it 250 of
// 2600.
double shareOfMisses(const p_role_fight& by, const p_role_fight& at) {
  const double dodge = 150 + at.dodge, hit = 2350 + by.hit;
  return dodge / (dodge + hit);
}

/// A fiftieth or so of the whole, and more by a rate.
int recovered(int now, int most, int part, int rate) {
  // With 5000 at most, a part of 50 and a rate of 2000, 100 times 1.2 gives 120. The result never
  // passes the maximum.
  return std::min(now + static_cast<int>(std::max(most / part, 1) * share(rate)), most);
}

void recover(Player& player) {
  const p_role_fight& fight = player.role().fight;
  // The dead do not recover.
  if (fight.hp <= 0) return;
  if (fight.hp < fight.max_hp)
    setHealth(player, recovered(fight.hp, fight.max_hp, 50, fight.hp_recover_rate));
  if (fight.mp < fight.max_mp)
    setAttribute(player, Change::mp, recovered(fight.mp, fight.max_mp, 25, fight.mp_recover_rate));
  if (fight.neigong < fight.max_neigong)
    setAttribute(player, Change::neigong,
                 recovered(fight.neigong, fight.max_neigong, 50, fight.ng_recover_rate));
}

const Answers fights = {everySecond(recover)};

}  // namespace

Learning::Where placeOf(const Map& map) {
  const MapServerVoRow* rules = gameconfig::mapServerVO[map.id];
  return rules && rules->is_copy == MapKind::idleStage ? Learning::Where::idleFarm : Learning::Where::outside;
}

Learning learningAt(Player& player, Learning::Where where) {
  // Absent players start from zero instead of their exp_rate. Listeners change this object during
  // happen, so it is read only afterwards.
  Learning learning{where, where == Learning::Where::absent ? 0.0 : player.role().fight.exp_rate};
  happen(player, learning);
  return learning;
}

double withBonuses(Player& player, double experience, Learning::Where where) {
  return experience * (1 + learningAt(player, where).percent / 100);
}

int rollAttack(Map& map, const p_role_fight& by) {
  constexpr int luckOfTheBest = 10;
  // Luck of 3 gives the highest attack in 3 of 10 blows, and from 10 on in every one.
  return map.roll(1, luckOfTheBest) <= by.luck ? by.max_attack : map.roll(by.min_attack, by.max_attack);
}

bool misses(Map& map, const p_role_fight& by, const p_role_fight& at) {
  return map.roll(1, static_cast<int>(kWhole)) <= kWhole * shareOfMisses(by, at);
}

Blow weigh(Map& map, const p_role_fight& by, const p_role_fight& at, int force, bool betweenPlayers) {
  const bool hard = map.roll(1, static_cast<int>(kWhole)) <= by.crit;
  // Flat damage is added before the shares multiply it. A hard hit of force 1000 with 200
  // crit_damage and 100 god_damage weighs 1800, and an amplify of 1000 makes it 1980.
  double damage = std::max(force, 1) * (hard ? 1.5 : 1) + (hard ? by.crit_damage : 0) + by.god_damage;
  damage *= share(by.amplify) * share(by.overawe_damage) * share(-at.immune);
  if (betweenPlayers) damage *= share(by.pk_amplify) * share(-at.pk_immune);
  return {static_cast<int>(std::clamp(damage, 1.0, 2e9)), hard ? kHardHit : kPlainHit};
}

double averageBlow(const p_role_fight& by) {
  // A hard hit is worth half as much again, so a chance of 20 percent raises the average attack by
  // 10 percent.
  const double attack = (by.min_attack + by.max_attack) / 2.0, crit = std::min(by.crit / kWhole, 1.0);
  return (attack * (1 + crit / 2) + crit * by.crit_damage + by.god_damage) * share(by.amplify) *
         share(by.overawe_damage);
}

double staminaOf(const p_role_fight& fight) {
  // With 9000 health and 3000 inner power the smaller value is 12000; from 4500 inner power on it
  // is 13500.
  return std::min(fight.max_hp * 1.5, 1.0 * fight.max_hp + fight.max_neigong) / share(-fight.immune) /
         (1 - shareOfMisses({}, fight));
}

bool isGathered(const Monster& monster) { return monster.info.monster_type == 2; }
bool isOfCampOf(const Monster& monster, Player& player) {
  return monster.info.battle_team != 0 && monster.info.battle_team == onMap(player).battle_team;
}
bool isFoe(const Monster& monster, Player& of) {
  return !isGathered(monster) && monster.info.roleid <= 0 && monster.info.family_id == 0 &&
         !isOfCampOf(monster, of);
}

p_attack_result wound(Monster& monster, Player& by, int damage, std::uint8_t resultType) {
  monster.info.hp = std::max(monster.info.hp - damage, 0.0);
  // Only the first blow against a monster without a foe shortens its wait. Later blows just turn
  // it towards the latest striker.
  if (std::exchange(monster.foe, by.id()) == 0) monster.wait = std::min(monster.wait, 0.5);
  monster.fighters.insert(by.id());
  happen(by, Wounded{monster, damage});
  return {.dest_id = static_cast<double>(monster.info.monsterid),
          .dest_type = kMonster,
          .dest_tx = monster.info.pos.tx,
          .dest_ty = monster.info.pos.ty,
          .dest_hp = monster.info.hp,
          .result_type = resultType,
          .result_value = static_cast<double>(damage)};
}

double experienceOf(const Monster& monster) { return static_cast<double>(monster.row->exp) * 20; }

}  // namespace practice
