// What happens to a character: its beginning, growth, money and health. Each change is kept and told to the
// client.
#pragma once
#include "gamecore/proto/map.h"
#include "practice/player.h"

namespace practice {

/// Sets up a fresh character with its start items and skills.
void beginRole(Character&, double id, const std::string& account, const std::string& name, int sex,
               int category, std::int32_t now);

/// The client's numbers for what may change.
namespace Change {
constexpr int hp = 1, mp = 2, exp = 5, silver = 6, silver_bind = 7, gold = 8, gold_bind = 9;
}
/// Tells the client of a new value that is already in its record.
void tellChange(Player&, int type, double value);

void gainExp(Player&, double amount);
void gainSilver(Player&, double amount);
/// Also tells whoever else sees the role.
void setHealth(Player&, int hp);

/// The role as others see it.
p_map_role onMap(Player&);

}  // namespace practice
