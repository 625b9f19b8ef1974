/*
 * Spreads a monster's blow over the heroes near it, and lets them mend, fall and return. Wounding
 * and falling are separate steps: `woundHero` only lowers health and puts off mending, and
 * `dropSpentHeroes` then turns zero health into an entry in `fallenUntil`. Once the time in that
 * entry has come, the handler that runs every second erases it and restores full health.
 */
#include "practice/skills/hero_health.h"

#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/proto/hero.h"
#include "gamecore/proto/map_actor.h"
#include "practice/fight.h"
#include "practice/rules.h"
#include "practice/skills/followers.h"
#include "practice/skills/innate.h"

namespace practice {
namespace {

constexpr int kSecondsFallen = 30, kSecondsBeforeMending = 5;
constexpr int kSweepOfABoss = 4;  // cells
// Caps a boss's blow before it is weighed: with 1700 health the cap is 1700 / 17 + 1 = 101.
constexpr int kBlowsAHeroBears = 17;

constexpr std::uint8_t kHeroLoss = 2;  // the one plain result whose number is shown over a hero

/// Times of the server, by hero_seq.
struct HeroWounds {
  std::map<int, std::int32_t> fallenUntil, mendsFrom;
};

void tellRevivalTimes(Player& master) {
  m_hero_reborn_cd_toc times;
  for (const p_hero& hero : master.kept<Heroes>().list) {
    if (!hasFallen(master, hero)) continue;
    // The check above must come first, because `[]` would add a missing entry, and an entry alone
    // makes a hero fallen. An overdue one is told as 0.
    const int left = master.kept<HeroWounds>().fallenUntil[hero.base.hero_seq] - master.now();
    times.cd.push_back({hero.base.hero_id, static_cast<double>(std::max(left, 0))});
  }
  if (!times.cd.empty()) master.send(times);
}

void mendHero(Player& master, p_hero& hero) {
  constexpr std::uint8_t health = 1;
  p_role_fight& fight = hero.fight;
  fight.hp = std::min(fight.hp + std::max(fight.max_hp / 10, 1), fight.max_hp);
  master.map->tell(m_map_actor_change_toc{
      .actor_type = kHero, .actor_id = hero.base.hero_id, .changes = {{health, fight.hp}}});
}

void tendHeroes(Player& master) {
  HeroWounds& wounds = master.kept<HeroWounds>();
  for (p_hero& hero : master.kept<Heroes>().list) {
    const int seq = hero.base.hero_seq;
    if (!hasFallen(master, hero)) {
      // A hero who was never wounded has no entry yet and gets 0, so nothing puts off his mending.
      if (hero.fight.hp < hero.fight.max_hp && master.now() >= wounds.mendsFrom[seq]) mendHero(master, hero);
    } else if (master.now() >= wounds.fallenUntil[seq]) {
      wounds.fallenUntil.erase(seq);
      // With neither health nor an entry he would count as newly fallen in `dropSpentHeroes`.
      hero.fight.hp = hero.fight.max_hp;
      gatherFollowers(master);
    }
  }
}

const Answers heroHealth = {
    everySecond(tendHeroes),
    whenLoggedIn(tellRevivalTimes),
    command("heroes-die",
            [](Player& master, const Words&) {
              for (p_hero& hero : master.kept<Heroes>().list) hero.fight.hp = 0;
              dropSpentHeroes(master);
            }),
};

}  // namespace

std::vector<p_attack_result> woundHeroes(Player& master, const Monster& monster, int force) {
  const bool boss = monster.row->bossType != 0;
  std::vector<p_attack_result> results;
  for (p_hero& hero : master.kept<Heroes>().list) {
    const std::optional<p_pos> pos = placeOfFollower(master, hero.base.hero_id);
    if (!pos || distance(*pos, monster.info.pos) > (boss ? kSweepOfABoss : 1)) continue;
    const p_role_fight& fight = hero.fight;
    int damage = force - (fight.min_phy_defence + fight.max_phy_defence) / 2;
    if (boss) damage = std::min(damage, fight.max_hp / kBlowsAHeroBears + 1);
    // A blow that the armour stops altogether yields no result and doesn't put off mending.
    if (damage > 0)
      results.push_back(woundHero(master, hero, *pos, weigh(*master.map, {}, fight, damage).damage));
  }
  return results;
}

// Needs the stored hero, not a copy: `suffer` looks him up by his number, and the health in the
// result is read through `hero` afterwards.
p_attack_result woundHero(Player& master, const p_hero& hero, const p_pos& pos, int damage) {
  const p_role_fight& fight = hero.fight;
  damage = suffer(master, hero.base.hero_seq, damage);
  master.kept<HeroWounds>().mendsFrom[hero.base.hero_seq] = master.now() + kSecondsBeforeMending;
  return {hero.base.hero_id,
          kHero,
          pos.tx,
          pos.ty,
          static_cast<double>(fight.hp),
          static_cast<double>(fight.neigong),
          kHeroLoss,
          static_cast<double>(damage)};
}

void dropSpentHeroes(Player& master) {
  bool anyFell = false;
  for (const p_hero& hero : master.kept<Heroes>().list) {
    // Skipping the fallen keeps a repeated call from lengthening their time.
    if (hero.fight.hp > 0 || hasFallen(master, hero)) continue;
    master.kept<HeroWounds>().fallenUntil[hero.base.hero_seq] = master.now() + kSecondsFallen;
    anyFell = true;
  }
  if (!anyFell) return;
  gatherFollowers(master);
  tellRevivalTimes(master);
}

bool hasFallen(Player& master, const p_hero& hero) {
  return master.kept<HeroWounds>().fallenUntil.contains(hero.base.hero_seq);
}

}  // namespace practice
