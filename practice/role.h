// A character's level, health and other numbers. Each change is kept and told to the client.
#pragma once
#include "gamecore/proto/map.h"
#include "gamecore/proto/role.h"
#include "practice/player.h"

namespace practice {

/// The client's numbers for what may change, named after the fields of p_role.
namespace Change {
constexpr int hp = 1, mp = 2, exp = 5, silver = 6, silver_bind = 7, gold = 8, gold_bind = 9, gongxun = 11,
              family_contribute = 12, family_id = 13, charm = 14, cur_prestige = 18, is_payed = 19,
              reincarnation = 37, yueka_vip = 39, war_soul = 43, wild_soul = 44, wing_soul = 45, grade = 46,
              pk_points = 49, cur_cultivation = 50, douqi = 51, zhuling = 61, category = 63,
              super_vip_level = 65, ling_soul = 67, xing_soul = 68, blood_soul = 69, neigong = 71,
              guanwei_level = 73, guanyin_id = 74, guanwei_star = 75, tequan_vip = 76, history_max_level = 80;
}
double attribute(Character&, int change);
/// Writes the field, within the limits of its type, and tells the client.
void setAttribute(Player&, int change, double value);
/// Tells the client of a new value that is already in its record.
void tellChange(Player&, int change, double value);

struct Renamed {};
struct LevelChanged {
  int before = 0, level = 0;
};
void gainExp(Player&, double amount);
/// Up or down, within the table's levels. The experience of the running level stays, and counts for the new
/// one.
void setLevel(Player&, int level);
/// Refuses a character below this level or rebirth grade.
void requireLevel(Player&, int level, int grade = 0);
/// Refuses the dead, who must be revived before they go anywhere.
void requireAlive(Player&);
/// Refuses what can't be a character's name, and names that are taken: players are found by them.
void requireNewName(Server&, const std::string& name);

/// Also tells whoever else sees the role.
void setHealth(Player&, int hp);

/// Lets features add to how a role is seen on the map.
struct Looks {
  p_map_role& role;
};
p_map_role onMap(Player&);
/// Shows everybody on the map, the player included, how the role looks now.
void showLooks(Player&);
/// The player's own client has heard of the change otherwise.
void showToOthers(Player&);

/// Lets features add to the reply that hands the client its character.
struct RoleChosen {
  m_role_chose_toc& reply;
};

}  // namespace practice
