// Opening the two heroes, one of each class that the main role does not have.
#include "gamecore/config/tables/hero.h"
#include "gamecore/proto/hero.h"
#include "practice/characters/outfit.h"
#include "practice/collections/class_transfer.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Heroes are opened in order: a player with one hero gets row 2. Error::highestLevel is for a
// player whose next row does not exist.
const HeroRow& nextHero(Player& player) {
  return found(gameconfig::hero[static_cast<int>(player.kept<Heroes>().list.size()) + 1],
               Error::highestLevel);
}

// The title follows the player's own name, and class 2 takes the second one. The category must be
// 1 to 3, as it indexes the array.
std::string heroName(Player& player, int category) {
  constexpr const char* titles[] = {"侠", "幻", "魔"};
  return player.name() + "·" + titles[category - 1];
}

void addHero(Player& player, int sex) {
  const int seq = nextHero(player).seq;
  // Skips the player's own class. For a player of class 2, hero 1 gets class 1 and hero 2 gets
  // class 3; for class 1 they get 2 and 3.
  const int category = seq < player.category() ? seq : seq + 1;
  const auto byte = [](int value) { return static_cast<std::uint8_t>(value); };
  player.kept<Heroes>().list.push_back({.base = {.hero_seq = byte(seq),
                                                 .hero_id = player.server.characters.newId(),
                                                 .category = byte(category),
                                                 .sex = byte(sex == 2 ? 2 : 1),
                                                 .hero_name = heroName(player, category),
                                                 .skin = {.skinid = 1}}});
  // The hero arrives without strength, so that the client sees its power grow.
  p_hero& hero = player.kept<Heroes>().list.back();
  hero.fight.role_id = hero.base.hero_id;
  player.send(m_hero_add_toc{.result = hero});
  refreshAttributes(player);
  reached(player, Deeds::heroes, seq);
}

void openHero(Player& player, const m_hero_add_tos& ask) {
  const HeroRow& row = nextHero(player);
  const bool byVip = row.open_vip > 0 && player.vip() >= row.open_vip && player.grade() >= row.min_grade;
  // The conditional binds last: where a row names an artifact, only that counts, and neither grade
  // nor VIP level opens the hero.
  require(row.need_shenqi ? total(player, Deeds::artifact, row.need_shenqi) > 0
                          : player.grade() >= row.open_grade || byVip,
          Error::notOpen);
  addHero(player, ask.sex);
}

/// Companions of a low grade have fewer.
void giveVeteranHeroes(Player& player, const BecomingVeteran& veteran) {
  // A companion of grade 2 gets none, of grade 3 one, and from grade 6 on both.
  const int count = veteran.companion ? std::min(player.grade() / 3, 2) : 2;
  for (int seq = 1; seq <= count; ++seq) {
    addHero(player, 3 - seq);
    // Must follow addHero, because furnish looks the hero up to learn its class and sex.
    furnish(player, seq, 101, 110);
  }
}

const Answers heroRules = {
    on(openHero),
    command("hero [SEX]", [](Player& player, const Words& words) { addHero(player, words.number(0, 1)); }),
    when(giveVeteranHeroes),
    when([](Player& player, const Renamed&) {
      // Hero names contain the player's name, so they are rebuilt with it.
      for (p_hero& hero : player.kept<Heroes>().list)
        hero.base.hero_name = heroName(player, hero.base.category);
    }),
    when([](Player& player, const ClassChanged& change) {
      // No hero is found when the main role changes class, and the names stay.
      if (p_hero* hero = heroOf(player, change.heroSeq))
        hero->base.hero_name = heroName(player, change.category);
    }),
};

}  // namespace
}  // namespace practice
