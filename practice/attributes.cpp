/*
 * Sums the fighting values of the main role and of each hero anew on every refresh, so nothing has
 * to be subtracted when a contribution ends. The sum starts from the player's level, for heroes
 * too, then takes in worn items, held buffs and what the handlers of the raised Attributes add.
 * Identity, buffs and current points are carried over from the old state, and the client hears of
 * it only if the encoded result differs.
 */
#include "practice/attributes.h"

#include "gamecore/config/tables/buff_vo.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/proto/role2.h"
#include "practice/deeds.h"
#include "practice/items.h"
#include "practice/role.h"
#include "practice/world.h"

namespace practice {
namespace {

constexpr std::uint8_t kMainRoleFight = 1, kHeroFight = 2;

int estimatePower(const p_role_fight& fight) {
  const int defences =
      fight.min_phy_defence + fight.max_phy_defence + fight.min_magic_defence + fight.max_magic_defence;
  // 500 max_hp, 10 to 20 attack and defences of 10 in all give 100 + 150 + 30 = 280.
  return fight.max_hp / 5 + 5 * (fight.min_attack + fight.max_attack) + 3 * defences;
}

// Enough to win against the monsters of one's own level.
p_role_fight ofLevel(int level) {
  // Level 10 gives 1300 max_hp, 90 to 135 attack and, as the division drops the remainder, a dodge
  // of 5 + 2 = 7.
  return {.max_hp = 400 + 90 * level,
          .max_mp = 200 + 30 * level,
          .min_attack = 30 + 6 * level,
          .max_attack = 45 + 9 * level,
          .min_phy_defence = 2 * level,
          .max_phy_defence = 3 * level,
          .min_magic_defence = 2 * level,
          .max_magic_defence = 3 * level,
          .move_speed = 180,
          .hit = 10 + level / 2,
          .dodge = 5 + level / 4,
          .crit = 1000,
          .combat_power = 10 * level * level + 300,
          .crit_damage = 4 * level};
}

void refreshFighter(Player& player, int heroSeq, int category, p_role_fight& fight, bool heal) {
  Attributes sum{heroSeq, category, ofLevel(player.level())};
  for (const p_goods& piece : worn(player, heroSeq)) {
    if (const ItemVoRow* row = gameconfig::itemVO[piece.typeid_]) sum.addRow(*row);
    // Luck belongs to the single piece and not to its table row, so it counts even without a row.
    sum.fight.luck += piece.luck;
  }
  for (const p_actor_buf& held : fight.buffs)
    if (const BuffVoRow* buff = gameconfig::buffVO[held.buff_id]) {
      sum.addRow(*buff);
      // addRow doesn't know this column.
      sum.fight.exp_rate += buff->exp_rate;
    }
  // Must come before the current points are capped below, so that a maximum raised by a handler
  // counts.
  happen(player, sum);

  p_role_fight& fresh = sum.fight;
  heal |= fight.max_hp == 0;  // never summed before
  fresh.role_id = fight.role_id;
  fresh.buffs = fight.buffs;
  // Current points never exceed the new maximum: 900 hp become 800 when max_hp falls to 800.
  fresh.hp = heal ? fresh.max_hp : std::min(fight.hp, fresh.max_hp);
  fresh.mp = heal ? fresh.max_mp : std::min(fight.mp, fresh.max_mp);
  fresh.neigong = heal ? fresh.max_neigong : std::min(fight.neigong, fresh.max_neigong);
  if (encode(fresh) == encode(fight)) return;
  fight = fresh;
  player.send(
      m_role2_fight_reload_toc{.type = heroSeq == 0 ? kMainRoleFight : kHeroFight, .role_fight = fight});
  if (heroSeq == 0) showToOthers(player);
}

}  // namespace

void Attributes::add(const p_role_fight& more) {
  p_role_fight added = more;
  if (added.combat_power == 0) added.combat_power = estimatePower(more);
  const auto addField = []<class Field>(Field& to, const Field& from) {
    // Fields that are no whole numbers, such as the list of buffs, are skipped.
    if constexpr (std::is_integral_v<Field>) to += from;
  };
  [&]<std::size_t... I>(std::index_sequence<I...>) {
    using boost::pfr::detail::sequence_tuple::get;
    const auto to = detail::tieFields(fight), from = detail::tieFields(added);
    (addField(get<I>(to), get<I>(from)), ...);
  }
  (std::make_index_sequence<fields::count<p_role_fight>()>());
}

void refreshAttributes(Player& player, Refresh how) {
  refreshFighter(player, 0, player.category(), player.role().fight, how.heal);
  for (p_hero& hero : player.kept<Heroes>().list) {
    // Set before the refresh, which copies the role_id of the old state into the new one.
    hero.fight.role_id = hero.base.hero_id;
    refreshFighter(player, hero.base.hero_seq, hero.base.category, hero.fight, how.heal);
  }
  // Comes last, since totalPower reads the stored results of the main role and all heroes.
  reached(player, Deeds::power, totalPower(player));
}

std::int64_t totalPower(Character& character) {
  std::int64_t power = character.role().fight.combat_power;
  for (const p_hero& hero : character.kept<Heroes>().list) power += hero.fight.combat_power;
  return power;
}

}  // namespace practice
