// Fighting attributes and combat power: the sum of the level, worn equipment and what features contribute.
//
//   when([](Player& player, Attributes& sum) {
//     if (auto* row = gameconfig::wingVO[wingLevel(player, sum.heroSeq)]) sum.addRow(*row);
//   }),
//
// A feature calls `refreshAttributes` after it has changed what it contributes.
#pragma once
#include "gamecore/config/attributes.h"
#include "practice/player.h"

namespace practice {

/// The heroes that follow a character; the client gets them with the character.
struct Heroes {
  std::vector<p_hero> list;
};

/// Raised for the main role and for each hero.
struct Attributes {
  int heroSeq = 0;  // 0 the main role
  int category = 0;
  p_role_fight fight;

  /// Adds every number. Without a combat power, one is estimated from the rest.
  void add(const p_role_fight& more);

  /// Adds the life, attack, defences and combat power of a table row, under their usual column names.
  template <class Row>
  void addRow(const Row& row) {
    p_role_fight more;
    if constexpr (requires { row.hp[1]; })
      more.max_hp = row.hp[category];
    else if constexpr (requires { row.hp; })
      more.max_hp = row.hp;
    else if constexpr (requires { row.hp1; })
      more.max_hp = category == 1 ? row.hp1 : category == 2 ? row.hp2 : row.hp3;
    if constexpr (requires { row.min_attack + row.min_magic + row.min_daoshu; }) {
      const gameconfig::Attack attack = gameconfig::attackOf(row, category);
      more.min_attack = attack.min;
      more.max_attack = attack.max;
    }
    if constexpr (requires { row.min_defence; }) more.min_phy_defence = row.min_defence;
    if constexpr (requires { row.max_defence; }) more.max_phy_defence = row.max_defence;
    if constexpr (requires { row.min_mofang; }) more.min_magic_defence = row.min_mofang;
    if constexpr (requires { row.max_mofang; }) more.max_magic_defence = row.max_mofang;
    if constexpr (requires { row.min_magic_defence; }) more.min_magic_defence = row.min_magic_defence;
    if constexpr (requires { row.max_magic_defence; }) more.max_magic_defence = row.max_magic_defence;
    if constexpr (requires { row.combatPower; }) more.combat_power = row.combatPower;
    if constexpr (requires { row.combat_power; }) more.combat_power = row.combat_power;
    add(more);
  }
};

struct Refresh {
  bool heal = false;
};
/// Sums everything anew and sends the client what changed.
void refreshAttributes(Player&, Refresh = {});

/// Of the main role and its heroes together.
std::int64_t totalPower(Character&);

}  // namespace practice
