// What the help texts promise: the practice server keeps it, so that a tester can try each sentence.
#include "gamecore/config/tables/family.h"
#include "gamecore/config/tables/shendian.h"
#include "gamecore/modules/family/family/family_model.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/proto/common_fb.h"
#include "gamecore/proto/mount.h"
#include "practice/family/family.h"
#include "practice/instances/copies.h"
#include "tests/modules/activities/steps.h"
#include "tests/support/game_test.h"

namespace {

using namespace Steps;

// Takes promises from the help texts one by one, brings about the situation each describes, and
// compares what the practice server does with the number or the time it names. Most tests begin
// with play, which enters a veteran on a Wednesday morning, and then move the clock with the skip
// command. The lengths of those skips are chosen from that starting hour and weekday, so changing
// the default date changes what they reach.
struct Helps : GameTest {
  void play(const char* date = "2023-11-15 10:00") { enter({.veteran = true, .date = date}); }
  // Read from the client's own player, so a change shows only once the server's answer has arrived
  // there.
  static int speed() { return ElementsManager::getMyPlayer().mdata.move_speed; }
};

TEST_F(Helps, ARiderIsFasterThanAWalker) {
  play();
  const int walking = speed();
  onServer().ask(m_mount_up_tos{});
  pass(1);
  EXPECT_GT(speed(), walking);
  onServer().ask(m_mount_down_tos{});
  pass(1);
  EXPECT_EQ(speed(), walking);
}

TEST_F(Helps, TheLevelsOfAllStonesTogetherGiveABonus) {
  play();
  EXPECT_EQ(onServer().role().fight.god_damage, 150) << "of the tier of 20 levels; the veteran has 21";
}

TEST_F(Helps, TheFamilysFundsPayItsUpkeepEveryDay) {
  play();
  command(*this, "family");
  // A reference, so the money is read afresh after the skip, while before holds the old sum.
  const p_family_info& family = FamilyModel::getInstance().getFamilyInfo();
  const int before = family.money;
  command(*this, "skip 172800");
  // 172800 seconds are two days, hence twice the daily upkeep of the family's level.
  EXPECT_EQ(family.money, before - 2 * gameconfig::family[family.level]->daily_reduce_money);
}

TEST_F(Helps, GuardiansStandUpAgainEveryWeek) {
  play();
  command(*this, "family");
  // Asks for the list first and then returns a copy of the first guardian, so fresh keeps the
  // health it had before the next step lowers it.
  const auto first = [this] {
    onServer().ask(m_sharefml_boss_list_tos{});
    return practice::familyOf(onServer()).guardians.at(0);
  };
  const auto fresh = first();
  practice::familyOf(onServer()).guardians[0].hp = 1;
  // One day on from Wednesday is Thursday, too early for him to stand up. Four more days, 345600
  // seconds, reach Monday.
  command(*this, "skip 86400");
  EXPECT_LE(first().hp, 1);
  command(*this, "skip 345600");  // to Monday
  EXPECT_EQ(first().hp, fresh.hp);
}

TEST_F(Helps, AShareOfTheNewServersFundPaysTwiceItsWorth) {
  enter({.level = 80, .serverDay = 1});
  command(*this, "version 1");  // the fund is on offer there
  constexpr int share = 3000;
  const auto before = onServer().role().attr.gold;
  practice::recharge(onServer(), share);
  command(*this, "grade 7");
  // The recharge itself brings 3000, which is taken off along with the former gold. What remains
  // must be the fund's 6000.
  EXPECT_EQ(onServer().role().attr.gold - before - share, 2 * share);
}

TEST_F(Helps, TheCirclesOfTheRetreatGiveMore) {
  play();
  joinActivity(*this, 34, 860001);
  const std::pair<MapCell, const char*> places[] = {
      {{26, 24}, "3倍区"}, {{20, 13}, "2倍区"}, {{26, 30}, "1倍区"}};
  for (const auto& [cell, zone] : places) {
    practice::jumpTo(onServer(), cell);
    pass(2);
    EXPECT_TRUE(sees(zone));
  }
}

TEST_F(Helps, TheSealValleyIsEnteredThreeTimesADay) {
  play("2023-11-15 01:00");
  constexpr int valley = 52102;
  const auto left = [this] { return practice::copyProgress(onServer(), valley).remain_times; };
  // Only one entry is on offer at a time. Starting at 1:00 and going on 4 hours after each, the
  // entries fall at 1:00, 5:00 and 9:00. At 13:00 the same day the wait is over again but nothing
  // is left, so the limit is the day's.
  for (int entry = 1; entry <= 3; ++entry) {
    ASSERT_EQ(left(), 1) << entry;
    practice::useEntry(onServer(), valley);
    EXPECT_EQ(left(), 0);
    command(*this, "skip 14400");
  }
  EXPECT_EQ(left(), 0);
}

TEST_F(Helps, TheFastestThroughTheTemplesArePaidAtMidnight) {
  play();
  const auto letters = [this] {
    open(EventType::OPEN_CLOSE_MAIL_VIEW);
    const auto listed = std::ranges::count(SocialModel::getInstance().getSimpleMailList(), "十二神殿排名奖励",
                                           &p_letter_simple_info::title);
    close(EventType::OPEN_CLOSE_MAIL_VIEW);
    return listed;
  };
  practice::give(onServer(), {practice::item(20000702)});  // the ticket
  for (const ShendianRow& section : gameconfig::shendian) {
    // Only the rows of the first difficulty are played, each to the death of its last monster.
    if (section.hard_lv != 1) continue;
    onServer().ask(m_common_fb_enter_tos{.fb_map_id = section.map});
    arriveOn(*this, section.map);
    killAllMonsters(*this);
  }
  // Noted after the temples, so letters that came during the play aren't counted. The day that
  // follows, from 10:00 to 10:00, holds one midnight and so one letter.
  const auto before = letters();
  command(*this, "skip 86400");
  EXPECT_EQ(letters(), before + 1);
}

TEST_F(Helps, InTheFirstTwoHoursOneTempleOfTheBeastsIsOpenToEverybody) {
  play();
  command(*this, "island-energy 1000");
  moveTo(*this, 300007);
  // The travel rules answer a refusal by throwing, so a call that returns means that the way is
  // open.
  const auto goTo = [this](int temple) { practice::consult(onServer(), practice::Travelling{temple}); };
  EXPECT_NO_THROW(goTo(300007));
  EXPECT_THROW(goTo(300008), practice::Refusal);
  // Two hours are 7200 seconds; the other 100 put the time clearly past them.
  command(*this, "skip 7300");
  EXPECT_NO_THROW(goTo(300008));
}

}  // namespace
