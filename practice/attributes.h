// Fighting attributes and combat power: the sum of the level, worn equipment and what features contribute.
//
//   when([](Player& player, Attributes& sum) {
//     if (auto* row = gameconfig::wingVO[wingLevel(player, sum.heroSeq)]) sum.addRow(*row);
//   }),
//
// A feature calls `refreshAttributes` after it has changed what it contributes.
#pragma once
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

  /// Adds all that a table row gives, whatever its columns are called.
  template <class Row>
  void addRow(const Row& row) {
    // Numbered columns are by class.
    const auto own = [this](const auto& column) {
      if constexpr (requires { column[1]; })
        return column[category];
      else
        return column;
    };
    // clang-format off
    p_role_fight more;
    if constexpr (requires { row.hp; }) more.max_hp = own(row.hp);
    if constexpr (requires { row.max_hp; }) more.max_hp = own(row.max_hp);
    if constexpr (requires { row.mp; }) more.max_mp = own(row.mp);
    if constexpr (requires { row.neigong; }) more.max_neigong = own(row.neigong);
    if constexpr (requires { row.min_attack; }) more.min_attack = row.min_attack;
    if constexpr (requires { row.max_attack; }) more.max_attack = row.max_attack;
    if constexpr (requires { row.attack; }) more.max_attack = own(row.attack);
    if constexpr (requires { row.min_magic; }) more.min_attack = ofClass(row.min_attack, row.min_magic, row.min_daoshu);
    if constexpr (requires { row.max_magic; }) more.max_attack = ofClass(row.max_attack, row.max_magic, row.max_daoshu);
    if constexpr (requires { row.magic; }) more.max_attack = ofClass(row.attack, row.magic, row.daoshu);
    if constexpr (requires { row.min_defence; }) more.min_phy_defence = row.min_defence;
    if constexpr (requires { row.max_defence; }) more.max_phy_defence = row.max_defence;
    if constexpr (requires { row.defence; }) more.max_phy_defence = row.defence;
    if constexpr (requires { row.max_phy_defence; }) more.max_phy_defence = row.max_phy_defence;
    if constexpr (requires { row.min_mofang; }) more.min_magic_defence = row.min_mofang;
    if constexpr (requires { row.max_mofang; }) more.max_magic_defence = row.max_mofang;
    if constexpr (requires { row.mofang; }) more.max_magic_defence = row.mofang;
    if constexpr (requires { row.min_magic_defence; }) more.min_magic_defence = row.min_magic_defence;
    if constexpr (requires { row.max_magic_defence; }) more.max_magic_defence = row.max_magic_defence;
    if constexpr (requires { row.magic_defence; }) more.max_magic_defence = row.magic_defence;
    if constexpr (requires { row.hit; }) more.hit = row.hit;
    if constexpr (requires { row.accuracy; }) more.hit = row.accuracy;
    if constexpr (requires { row.dodge; }) more.dodge = row.dodge;
    if constexpr (requires { row.crit; }) more.crit = own(row.crit);
    if constexpr (requires { row.crit_damage; }) more.crit_damage = own(row.crit_damage);
    if constexpr (requires { row.amplify; }) more.amplify = own(row.amplify);
    if constexpr (requires { row.immune; }) more.immune = own(row.immune);
    if constexpr (requires { row.pk_amplify; }) more.pk_amplify = row.pk_amplify;
    if constexpr (requires { row.pk_amplifyt; }) more.pk_amplify = row.pk_amplifyt;
    if constexpr (requires { row.pk_immune; }) more.pk_immune = row.pk_immune;
    if constexpr (requires { row.god_damage; }) more.god_damage = row.god_damage;
    if constexpr (requires { row.overawe_damage; }) more.overawe_damage = row.overawe_damage;
    if constexpr (requires { row.ng_recover_rate; }) more.ng_recover_rate = row.ng_recover_rate;
    if constexpr (requires { row.combatPower; }) more.combat_power = row.combatPower;
    if constexpr (requires { row.combat_power; }) more.combat_power = row.combat_power;
    if constexpr (requires { row.power; }) more.combat_power = row.power;
    // clang-format on
    add(more);
  }

 private:
  int ofClass(int physical, int magic, int taoist) const {
    return category == 1 ? physical : category == 2 ? magic : taoist;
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
