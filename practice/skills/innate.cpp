/*
 * Applies skills that nobody casts, at three points: while attributes are summed, when a chance is
 * rolled, and in `suffer`, where a blow is reduced and then taken from inner power and health.
 * Their strength comes from `skillLevel`, which `settleRings` has to bring in line with the worn
 * rings first. Frenzy and the refusal to die are kept as times of the server and compared with the
 * present when needed.
 */
#include "practice/skills/innate.h"

#include "gamecore/config/tables/item_vo.h"
#include "gamecore/proto/goods.h"
#include "practice/buffs.h"
#include "practice/characters/outfit.h"
#include "practice/fight.h"
#include "practice/rules.h"
#include "practice/skills/skill.h"

namespace practice {
namespace {

constexpr int kFirstRing = 141, kLastRing = 148, kBagRing = 146;
constexpr int kFrenzySeconds = 5, kDemonSeconds = 5, kDemonRests = 2 * kMinute;

struct Frenzy {
  double until = 0;
};
/// When a character last refused to die, by hero_seq.
struct DemonForms {
  std::map<int, double> since;
};

/// 1 for the first level of a ring's skill, 1.5 and 2 for the next.
double strengthOf(int ringLevel) { return (1 + ringLevel) / 2.0; }

// Asked only at zero health, as a yes may start a new form. After the first refusal, blows within
// five seconds are survived too, one a minute later is deadly, and from two minutes on the form
// can begin again.
bool refusesToDie(Player& player, int heroSeq) {
  if (skillLevel(player, InnateSkill::demonForm, heroSeq) == 0) return false;
  const double now = player.server.now();
  double& since = player.kept<DemonForms>().since[heroSeq];
  if (std::abs(now - since) < kDemonRests) return std::abs(now - since) < kDemonSeconds;
  since = now;
  if (heroSeq == 0) giveBuff(player, 306109, kDemonSeconds);
  return true;
}

void addInnateSkills(Player& player, Attributes& sum) {
  constexpr int ironSkin = 108, swordsMind = 109, affinity = 208, stillWater = 209, way = 308, vigour = 310,
                healingRing = 14201, twiceAsFast = 10'000, halfOfCooldown = 490;
  const auto level = [&](int skill) { return skillLevel(player, skill, sum.heroSeq); };
  // The first level counts like ten, so that a skill is worth its missions from the beginning.
  const auto worth = [&](int skill) { return level(skill) > 0 ? level(skill) + 9 : 0; };
  // Level 1 counts as 10 and adds 5000 health here; level 2 adds 5500.
  if (const int skin = worth(ironSkin))
    sum.add({.max_hp = 500 * skin, .min_phy_defence = 5 * skin, .max_phy_defence = 10 * skin});
  if (const int mind = worth(swordsMind)) sum.add({.max_attack = 20 * mind, .crit = 25 * mind});
  if (const int magic = worth(affinity)) sum.add({.max_mp = 200 * magic, .max_attack = 25 * magic});
  if (const int water = worth(stillWater))
    sum.add(
        {.min_magic_defence = 5 * water, .max_magic_defence = 10 * water, .mp_recover_rate = 500 * water});
  if (const int arts = worth(way)) sum.add({.max_attack = 20 * arts, .hit = 2 * arts});
  sum.fight.hp_recover_rate += 500 * worth(vigour);
  // Heroes go no further: the ring and the frenzy below count for the player alone.
  if (sum.heroSeq != 0) return;
  if (const int ring = level(healingRing))
    sum.fight.hp_recover_rate += static_cast<int>(twiceAsFast * strengthOf(ring));
  if (player.kept<Frenzy>().until > player.server.now()) sum.fight.attack_speed += halfOfCooldown;
}

const Answers innateSkills = {
    when(addInnateSkills),
    whenLoggedIn(settleRings),
};

}  // namespace

bool strikesNow(Player& player, int skillId, int percent) {
  const int level = skillLevel(player, skillId);
  if (level == 0) return false;
  // Only skills numbered above 10000 grow with their level: 20 per cent becomes 30 at level 2 and
  // 40 at level 3.
  const double strength = skillId > 10'000 ? strengthOf(level) : 1;
  return player.server.roll(1, 100) <= percent * strength;
}

void goIntoFrenzy(Player& player) {
  player.kept<Frenzy>().until = player.server.now() + kFrenzySeconds;
  refreshAttributes(player);
  // The speed is part of the summed attributes, so they are summed again just after `until`. If
  // the frenzy was renewed meanwhile, this sum still includes it.
  player.after(kFrenzySeconds + 0.1, [](Player& calm) { refreshAttributes(calm); });
}

int suffer(Player& player, int heroSeq, int damage) {
  p_role_fight& fight = heroSeq == 0 ? player.role().fight : found(heroOf(player, heroSeq)).fight;
  // A blow of 900 at someone shielded, cornered and undaunted becomes 300, then 200. Inner power
  // bears up to 66 of it, health loses the other 134, and 200 is returned.
  if (std::ranges::count(fight.buffs, kShieldBuff, &p_actor_buf::buff_id)) damage /= 3;
  const bool cornered = fight.hp < fight.max_hp * 3 / 10.0;
  if (cornered && skillLevel(player, InnateSkill::undaunted, heroSeq) > 0) damage = damage * 2 / 3;
  damage = std::max(damage, 1);
  // Inner power bears a third for as long as it lasts.
  const int borne = std::min(damage / 3, fight.neigong);
  fight.neigong -= borne;
  fight.hp = std::max(fight.hp - (damage - borne), 0);
  if (fight.hp == 0 && refusesToDie(player, heroSeq)) fight.hp = 1;
  return damage;
}

void settleRings(Player& player) {
  const std::vector<p_goods>& pieces = worn(player);
  const auto ringAt = [&](int slot) {
    const auto ring = std::ranges::find(pieces, slot, &p_goods::loadposition);
    return ring == pieces.end() ? nullptr : gameconfig::itemVO[ring->typeid_];
  };
  for (int slot = kFirstRing; slot <= kLastRing; ++slot) {
    const ItemVoRow* ring = ringAt(slot);
    // Slot 143 gives skill 14301. An empty slot gives level 0, which takes the skill away.
    const int skill = slot * 100 + 1, level = ring ? ring->level : 0;
    if (skillLevel(player, skill) != level) setSkill(player, skill, level);
  }
  const ItemVoRow* widening = ringAt(kBagRing);
  p_bag_content& bag = bagOf(player);
  const auto cells = static_cast<std::int16_t>(widening ? widening->reserveField : 0);
  // Stores the new number and compares the old one with it, so an unchanged bag sends nothing.
  if (std::exchange(bag.ring_grid_num, cells) == cells) return;
  m_goods_bag_content_toc size{bag};
  size.bag.goods.clear();
  player.send(size);
}

}  // namespace practice
