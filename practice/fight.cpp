#include "practice/fight.h"

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/proto/fight.h"
#include "gamecore/proto/role2.h"
#include "gamecore/proto/skill.h"
#include "practice/answers.h"
#include "practice/characters/revival.h"
#include "practice/role.h"

namespace practice {
namespace {

constexpr std::uint8_t kPlayer = 1, kMonster = 2;  // kinds of fighters
constexpr std::uint8_t kPlainHit = 0, kHardHit = 32;
constexpr int kReach = 2;  // a monster may have walked on since the client looked

bool knows(Player& player, int skillId) {
  const auto& skills = player.kept<p_hero_skill>().skills;
  return std::any_of(skills.begin(), skills.end(), [&](auto& one) { return one.skill_id == skillId; });
}

void dropThings(Map& map, const Monster& monster) {
  const MapCell where{monster.info.pos.tx, monster.info.pos.ty};
  if (map.roll(1, 100) <= 60)
    map.drop({.ismoney = 1, .num = 1, .money = map.roll(20, 80) * std::max(monster.row->level, 1)}, where);
  const auto things = gameconfig::itemsBySex(monster.row->DropShowId);
  const int item = things.empty() ? 24000101 : things[map.roll(0, static_cast<int>(things.size()) - 1)].item;
  if (map.roll(1, 100) <= 25 && gameconfig::itemVO[item]) map.drop({.num = 1, .goodstypeid = item}, where);
}

void attack(Player& player, const m_fight_attack_tos& ask) {
  if (!player.map || player.role().fight.hp <= 0) return;
  Map& map = *player.map;
  const SkillVoRow* skill = gameconfig::skillVO[ask.skillid];
  const p_pos& here = player.role().pos.pos;
  Monster* target = ask.dest_type == kMonster ? map.monster(ask.dest_id) : nullptr;
  const int reach = (skill ? skill->distance : 1) + kReach;
  const bool missed =
      target ? distance(here, target->info.pos) > reach : ask.dest_type == kMonster && ask.dest_id != 0;
  if (missed || !knows(player, ask.skillid)) {
    // Without a reason: the client looks where its target stands and tries again.
    const p_pos there = target ? target->info.pos : p_pos{ask.tx, ask.ty, 0};
    return player.send(m_fight_error_toc{.skillid = ask.skillid,
                                         .target_type = ask.dest_type,
                                         .target_id = ask.dest_id,
                                         .target_tx = there.tx,
                                         .target_ty = there.ty});
  }

  const p_pos there = target ? target->info.pos : p_pos{ask.tx, ask.ty, 0};
  m_fight_attack_toc blow{.skillid = ask.skillid,
                          .src_id = player.id(),
                          .src_type = kPlayer,
                          .src_tx = here.tx,
                          .src_ty = here.ty,
                          .dest_id = ask.dest_id,
                          .dest_type = ask.dest_type,
                          .dest_tx = there.tx,
                          .dest_ty = there.ty,
                          .dir = direction(here, there)};
  if (target) {
    const bool hard = map.roll(1, 100) <= 10;
    const p_role_fight& fight = player.role().fight;
    const int damage =
        std::max(map.roll(fight.min_attack, fight.max_attack) - target->row->max_defence / 2, 1) *
        (hard ? 2 : 1);
    target->info.hp = std::max(target->info.hp - damage, 0.0);
    target->foe = player.id();
    target->wait = std::min(target->wait, 0.5);
    blow.result = {{.dest_id = ask.dest_id,
                    .dest_type = kMonster,
                    .dest_tx = there.tx,
                    .dest_ty = there.ty,
                    .dest_hp = target->info.hp,
                    .result_type = hard ? kHardHit : kPlainHit,
                    .result_value = static_cast<double>(damage)}};
  }
  map.tell(blow, &player);
  blow.return_self = true;
  player.send(blow);

  if (!target || target->info.hp > 0) return;
  map.kill(*target, player, ask.skillid);
  dropThings(map, *target);
  gainExp(player, static_cast<double>(target->row->exp) * 20);
}

const Answers fights = {
    on(attack),
    whenCreated([](Player& player) {
      for (int i = 1; i <= 3; i++)
        player.kept<p_hero_skill>().skills.push_back(
            {.skill_id = player.category() * 100 + i, .cur_level = 1});
    }),
    // Without its skills the client shows none of its own attacks.
    whenEntered(
        [](Player& player) { player.send(m_skill_all_list_toc{.all_list = {player.kept<p_hero_skill>()}}); }),
    everySecond([](Player& player) {
      const p_role_fight& fight = player.role().fight;
      if (fight.hp > 0 && fight.hp < fight.max_hp)
        setHealth(player, fight.hp + std::max(fight.max_hp / 50, 1));
    }),
};

}  // namespace

void hurtPlayer(Map& map, Monster& monster, Player& player) {
  const MonsterVoRow& row = *monster.row;
  p_role_fight& fight = player.role().fight;
  const int damage = std::max(map.roll(row.minAttack, std::max(row.minAttack, row.maxAttack)) -
                                  map.roll(fight.min_phy_defence, fight.max_phy_defence),
                              1);
  fight.hp = std::max(fight.hp - damage, 0);
  const p_pos &from = monster.info.pos, &to = player.role().pos.pos;
  const auto skills = gameconfig::numbers(row.skills);
  map.tell(m_fight_attack_toc{.skillid = static_cast<std::int16_t>(skills.empty() ? 0 : skills[0]),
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
                                          .result_value = static_cast<double>(damage)}}});
  if (fight.hp <= 0) killPlayer(player, Killer::monster, monster.info.monster_name);
}

}  // namespace practice
