#include "practice/role.h"

#include "gamecore/config/tables/birth.h"
#include "gamecore/config/tables/level_vo.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/proto/equip.h"
#include "gamecore/proto/role2.h"
#include "gamecore/proto/skill.h"
#include "practice/items.h"
#include "practice/missions.h"
#include "practice/world.h"

namespace practice {
namespace {

// The row of birth whose characters begin on the home map, high enough to see most of the game.
constexpr int kBirth = 2;

double expBehind(int level) {
  const LevelVoRow* row = gameconfig::levelVO[level];
  return row ? static_cast<double>(row->exp) : 0;
}

// Enough to win against the monsters of one's own level.
void grow(p_role& role) {
  const int level = role.attr.level;
  p_role_fight& fight = role.fight;
  fight.max_hp = 400 + 90 * level;
  fight.max_mp = 200 + 30 * level;
  fight.hp = fight.max_hp;
  fight.mp = fight.max_mp;
  fight.min_attack = 30 + 6 * level;
  fight.max_attack = 45 + 9 * level;
  fight.min_phy_defence = fight.min_magic_defence = 2 * level;
  fight.max_phy_defence = fight.max_magic_defence = 3 * level;
  fight.move_speed = 180;
  fight.combat_power = 10 * level * level + 300;
  role.attr.next_level_exp = expBehind(level);
}

}  // namespace

void beginRole(Character& character, double id, const std::string& account, const std::string& name, int sex,
               int category, std::int32_t now) {
  const BirthRow& birth = *gameconfig::birth[kBirth];
  const MapClientVoRow& home = *gameconfig::mapClientVO[birth.home_map_id];
  const auto byte = [](int value) { return static_cast<std::uint8_t>(value); };

  p_role& role = character.role();
  role.base = {.role_id = id,
               .sex = byte(sex),
               .create_time = now,
               .head = 1,
               .server_id = 1,
               .role_name = name,
               .account_name = account};
  role.pos = {.role_id = id,
              .map_id = birth.home_map_id,
              .back_home_map_id = birth.home_map_id,
              .pos = {byte(home.liveMapX), byte(home.liveMapY), 4}};
  role.attr = {.role_id = id,
               .level = static_cast<std::int16_t>(birth.level),
               .history_max_level = static_cast<std::int16_t>(birth.level),
               .category = byte(category),
               .gold = 2000,
               .gold_bind = 2000,
               .silver = 100000,
               .silver_bind = 100000,
               .role_name = name};
  role.ext = {.role_id = id, .last_login_time = now, .last_offline_time = now};
  role.fight.role_id = id;
  grow(role);

  character.kept<p_bag_content>() = {.bag_id = 1, .grid_number = 60};
  const int weapon = 1010001 + category * 1000, clothes = 1020001 + category * 1000;
  auto& worn = character.kept<m_equip_update_toc>().equips;
  worn.push_back(newItem(character, weapon, 1));
  worn.push_back(newItem(character, sex == 1 ? clothes : clothes * 10 + 2, 1));
  worn[0].loadposition = 101;
  worn[1].loadposition = 102;
  role.attr.skin = {.skinid = 1, .weapon = worn[0].typeid_, .clothes = worn[1].typeid_};
  putInBag(character, newItem(character, 24000101, 20));

  for (int i = 1; i <= 3; i++)
    character.kept<p_hero_skill>().skills.push_back({.skill_id = category * 100 + i, .cur_level = 1});
  beginMissions(character, birth.mission_id);
}

void tellChange(Player& player, int type, double value) {
  player.send(m_role2_attr_change_toc{
      .roleid = player.id(),
      .changes = {{.change_type = static_cast<std::uint8_t>(type), .new_value = value}}});
}

void gainExp(Player& player, double amount) {
  p_role& role = player.role();
  const std::int16_t before = role.attr.level;
  role.attr.exp += amount;
  while (role.attr.next_level_exp > 0 && role.attr.exp >= role.attr.next_level_exp) {
    role.attr.exp -= role.attr.next_level_exp;
    role.attr.level++;
    grow(role);
  }
  role.attr.history_max_level = std::max(role.attr.history_max_level, role.attr.level);
  if (role.attr.level == before) return tellChange(player, Change::exp, role.attr.exp);
  player.send(m_role2_levelup_toc{.level = role.attr.level,
                                  .maxhp = role.fight.max_hp,
                                  .maxmp = role.fight.max_mp,
                                  .exp = role.attr.exp,
                                  .next_level_exp = role.attr.next_level_exp,
                                  .total_add_exp = amount,
                                  .old_level = before});
  player.send(m_role2_fight_reload_toc{.type = 1, .role_fight = role.fight});
  if (player.map) player.map->tell(m_role2_levelup_other_toc{.roleid = player.id()}, &player);
  openMissions(player);
}

void gainSilver(Player& player, double amount) {
  tellChange(player, Change::silver_bind, player.role().attr.silver_bind += amount);
}

void setHealth(Player& player, int hp) {
  p_role_fight& fight = player.role().fight;
  fight.hp = std::clamp(hp, 0, fight.max_hp);
  const m_role2_attr_change_toc change{
      .roleid = player.id(),
      .changes = {{.change_type = Change::hp, .new_value = static_cast<double>(fight.hp)}}};
  player.map ? player.map->tell(change) : player.send(change);
}

p_map_role onMap(Player& player) {
  const p_role& role = player.role();
  const p_role_fight& fight = role.fight;
  return {.role_id = role.base.role_id,
          .actor_type = 1,
          .sex = role.base.sex,
          .level = role.attr.level,
          .category = role.attr.category,
          .pk_mode = role.base.pk_mode,
          .state = static_cast<std::uint8_t>(fight.hp > 0 ? 0 : 1),
          .hp = fight.hp,
          .mp = fight.mp,
          .max_hp = fight.max_hp,
          .max_mp = fight.max_mp,
          .move_speed = fight.move_speed,
          .super_vip_level = role.attr.super_vip_level,
          .role_name = role.base.role_name,
          .skin = role.attr.skin,
          .pos = role.pos.pos};
}

}  // namespace practice
