// Two people with a client each fight side by side, or against each other.
#include "gamecore/config/first_row.h"
#include "gamecore/config/tables/activity_jialan_reward.h"
#include "gamecore/proto/activity.h"
#include "gamecore/scene/elements/my_player.h"
#include "practice/buffs.h"
#include "practice/fight.h"
#include "practice/rules.h"
#include "practice/skills/lasting.h"
#include "practice/social/teams.h"
#include "practice/travel.h"
#include "tests/support/game_test.h"
#include "tests/support/partner.h"

namespace {

struct Fighters : GameTest {
  static constexpr int camp = 120001;
  static constexpr MapCell field{28, 28};  // outside its safe area

  Fighters() {
    enter({.veteran = true});
    other.enter(*this, "顾清歌", {.veteran = true, .category = 2});
    for (practice::Player* one : {&onServer(), &other.onServer()}) practice::sendTo(*one, camp, field);
    pass(2);
  }

  Partner other;
};

TEST_F(Fighters, WhoeverWasHeldWalksAgainOnBothScreens) {
  const auto figure = [&] {
    return ElementsManager::alreadyHave<Player>(static_cast<ElementId>(other.onServer().id()));
  };
  const auto isFrozen = [](WholeClient&, const std::string&) -> std::string {
    return ElementsManager::getMyPlayer().buffs.frozen() ? "yes" : "no";
  };
  for (const int buff : {practice::kTerror, practice::kParalysis}) {
    practice::giveBuff(other.onServer(), buff);
    pass(0.5);
    ASSERT_TRUE(figure());
    EXPECT_TRUE(figure()->buffs.frozen());
    EXPECT_EQ(other.does(isFrozen), "yes");
    pass(4);
    EXPECT_FALSE(figure()->buffs.frozen());
    EXPECT_EQ(other.does(isFrozen), "no");
  }
}

/// Of the one who doesn't strike, in an activity that pays for each boss and for a mission's target.
TEST_F(Fighters, WhoSharesTheExperienceSharesTheKill) {
  constexpr int temple = 39;
  ASSERT_TRUE(server().command(fmt::format("start {} 300", temple)));
  for (practice::Player* one : {&onServer(), &other.onServer()}) one->ask(m_activity_join_tos{temple});
  pass(3);
  practice::Player& friendly = other.onServer();
  ASSERT_EQ(friendly.map, onServer().map);
  const auto killOne = [&] {
    practice::Monster& boss = *std::ranges::find(onServer().map->monsters, true, &practice::Monster::alive);
    boss.info.hp = 0;
    practice::killIfSpent(*onServer().map, boss, onServer(), 0);
    pass(1);
    return boss.info.typeid_;
  };
  EXPECT_EQ(practice::total(friendly, practice::Deeds::killedBoss, killOne()), 0);
  practice::joinTeam(onServer(), friendly);
  const auto before = practice::total(friendly, practice::Deeds::killedBoss);
  killOne();
  EXPECT_EQ(practice::total(friendly, practice::Deeds::killedBoss), before + 1);
  EXPECT_EQ(practice::countInBag(friendly, gameconfig::firstRow(gameconfig::activity_jialan_reward).token_id),
            5);
}

TEST_F(Fighters, AContestPaysEverybodyOnceWhereverHeIs) {
  constexpr int tyrant = 66;
  const auto boundGold = [](practice::Player& player) { return player.role().attr.gold_bind; };
  ASSERT_TRUE(server().command(fmt::format("start {} 300", tyrant)));
  int damage = 200'000;
  for (practice::Player* one : {&onServer(), &other.onServer()}) {
    one->ask(m_activity_join_tos{tyrant});
    pass(3);
    practice::wound(one->map->monsters.front(), *one, damage += 100'000, 0);
  }
  const auto mine = boundGold(onServer()), his = boundGold(other.onServer());
  other.onServer().ask(m_activity_quit_tos{});
  pass(3);
  ASSERT_FALSE(other.onServer().instance);
  for (int end = 0; end < 2; ++end) {
    server().command(fmt::format("stop {}", tyrant));
    pass(2);
    EXPECT_EQ(boundGold(other.onServer()), his + 400) << "first in damage";
    EXPECT_EQ(boundGold(onServer()), mine + 300);
  }
}

}  // namespace
