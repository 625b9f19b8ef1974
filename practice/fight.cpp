#include "practice/fight.h"

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/monster_vo.h"
#include "practice/answers.h"
#include "practice/characters/revival.h"
#include "practice/items/loot.h"
#include "practice/role.h"
#include "practice/skills/hero_health.h"
#include "practice/social/teams.h"

namespace practice {
namespace {

constexpr int kBlowsOfABoss = 17, kLevelsOutOfReach = 30;

const Answers fights = {
    everySecond([](Player& player) {
      const p_role_fight& fight = player.role().fight;
      if (fight.hp > 0 && fight.hp < fight.max_hp)
        setHealth(player, fight.hp + std::max(fight.max_hp / 50, 1));
      if (fight.hp > 0 && fight.mp < fight.max_mp)
        setAttribute(player, Change::mp, std::min(fight.mp + std::max(fight.max_mp / 25, 6), fight.max_mp));
    }),
};

}  // namespace

bool isGathered(const Monster& monster) { return monster.info.monster_type == 2; }
bool isFoe(const Monster& monster) {
  return !isGathered(monster) && monster.info.roleid <= 0 && monster.info.family_id == 0 &&
         monster.info.battle_team != kPlayersCamp;
}

p_attack_result wound(Monster& monster, Player& by, int damage, std::uint8_t resultType) {
  monster.info.hp = std::max(monster.info.hp - damage, 0.0);
  if (std::exchange(monster.foe, by.id()) == 0) monster.wait = std::min(monster.wait, 0.5);
  happen(by, Wounded{monster, damage});
  return {.dest_id = static_cast<double>(monster.info.monsterid),
          .dest_type = kMonster,
          .dest_tx = monster.info.pos.tx,
          .dest_ty = monster.info.pos.ty,
          .dest_hp = monster.info.hp,
          .result_type = resultType,
          .result_value = static_cast<double>(damage)};
}

void killIfSpent(Map& map, Monster& monster, Player& killer, int skillId) {
  if (!monster.alive || monster.info.hp > 0) return;
  map.kill(monster, killer, skillId);
  dropLoot(map, monster, killer);
  for (Player* member : companyOf(killer))
    if (!member->isCompanion()) gainExp(*member, experienceOf(monster));
}

double experienceOf(const Monster& monster) { return static_cast<double>(monster.row->exp) * 20; }

void hurtPlayer(Map& map, Monster& monster, Player& player) {
  const MonsterVoRow& row = *monster.row;
  p_role_fight& fight = player.role().fight;
  const int force = map.roll(row.minAttack, std::max(row.minAttack, row.maxAttack));
  int damage = force - map.roll(fight.min_phy_defence, fight.max_phy_defence);
  // Bosses are made for whole teams, and a practice player mostly comes alone.
  if (row.bossType && row.level <= player.level() + kLevelsOutOfReach)
    damage = std::min(damage, fight.max_hp / kBlowsOfABoss);
  if (std::ranges::count(fight.buffs, kShieldBuff, &p_actor_buf::buff_type)) damage /= 3;
  damage = std::max(damage, 1);
  fight.hp = std::max(fight.hp - damage, 0);
  const p_pos &from = monster.info.pos, &to = player.role().pos.pos;
  const auto skills = gameconfig::numbers(row.skills);
  m_fight_attack_toc blow{.skillid = static_cast<std::int16_t>(skills.empty() ? 0 : skills[0]),
                          .src_id = static_cast<double>(monster.info.monsterid),
                          .src_type = kMonster,
                          .src_tx = from.tx,
                          .src_ty = from.ty,
                          .dest_id = player.id(),
                          .dest_type = kPlayer,
                          .dest_tx = to.tx,
                          .dest_ty = to.ty,
                          .dir = direction(from, to),
                          .result = {{.dest_id = player.id(),
                                      .dest_type = kPlayer,
                                      .dest_tx = to.tx,
                                      .dest_ty = to.ty,
                                      .dest_hp = static_cast<double>(fight.hp),
                                      .dest_neigong = static_cast<double>(fight.neigong),
                                      .result_value = static_cast<double>(damage)}}};
  std::ranges::copy(woundHeroes(player, monster, force), std::back_inserter(blow.result));
  map.tell(blow);
  dropSpentHeroes(player);
  if (fight.hp <= 0) killPlayer(player, Killer::monster, monster.info.monster_name);
}

}  // namespace practice
