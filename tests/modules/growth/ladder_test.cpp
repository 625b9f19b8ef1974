/*
 * Tests the ladders of mounts, wings and strange fire, which climb by stars and levels, together
 * with the talents that hang on the wings. The Ladders tests silence the practice server and give
 * its answers by hand, so they control when an attempt is answered and with what. The LadderDays
 * tests leave the server running, apart from the midnight test, and vary the day, the level and
 * the bag. Both mostly judge automatic advancing by the number of upgrade requests sent.
 */
#include "gamecore/common/common_events.h"
#include "gamecore/common/system_open.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/collections/xfire/xfire_events.h"
#include "gamecore/modules/collections/xfire/xfire_model.h"
#include "gamecore/modules/growth/guangyi/guangyi_events.h"
#include "gamecore/modules/growth/guangyi/guangyi_model.h"
#include "gamecore/modules/growth/guangyi/talent_skill_model.h"
#include "gamecore/modules/growth/mount/mount_events.h"
#include "gamecore/modules/growth/mount/mount_model.h"
#include "gamecore/proto/common.h"
#include "gamecore/proto/mount.h"
#include "gamecore/proto/wing.h"
#include "gamecore/proto/xfire.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/combat_events.h"
#include "practice/rules.h"
#include "tests/modules/growth/other_player.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

using namespace EventType;
constexpr int feather = 1110027;

/// The test speaks for the server of a veteran.
struct Ladders : InWorld {
  Ladders() : InWorld({.veteran = true, .serverDay = 60}) { silence(); }

  // The record arrives before the window opens, so the window starts from exactly this level and
  // star.
  void openMount(int level, int star) {
    say(m_mount_info_toc{{{0, level, star, 0}}});
    open(OPEN_CLOSE_MOUNT_VIEW);
  }
  void answer(LadderResult result, int level, int star) {
    say(m_mount_upgrade_toc{
        .upgrade_result = static_cast<std::uint8_t>(result), .level = level, .star = star});
  }
  // Counts the requests since the last forgetSent, not since the window was opened.
  std::size_t attempts() { return sent<m_mount_upgrade_tos>().size(); }
};

TEST_F(Ladders, AutomaticAdvancingWaitsForEachAnswer) {
  openMount(2, 3);
  press("材料不足时自动从商场购买");
  press("自动进阶");
  // Three seconds without an answer must not bring a second request.
  pass(3);
  ASSERT_EQ(attempts(), 1u);
  EXPECT_TRUE(sent<m_mount_upgrade_tos>()[0].is_auto_buy);
  answer(LadderResult::bless, 2, 3);
  EXPECT_EQ(attempts(), 1u);
  pass(1);
  EXPECT_EQ(attempts(), 2u);
  answer(LadderResult::star, 2, 4);
  // The answer has just come and the next request is already due, so pressing stop has to cancel
  // it.
  press("停止进阶");
  pass(2);
  EXPECT_EQ(attempts(), 2u);
}

TEST_F(Ladders, AFingerThatHasStoppedAutomaticAdvancingStartsItOnlyAfterARest) {
  openMount(2, 3);
  const Vec2 button = player::boundsOf(*find("自动进阶")).center();
  player::tap(button);
  player::tapAgain(button);
  // The second tap of a double tap must not stop what the first has started.
  EXPECT_TRUE(sees("停止进阶")) << "a double tap starts it";
  answer(LadderResult::bless, 2, 3);
  pass(2);
  answer(LadderResult::bless, 2, 3);
  const std::size_t before = attempts();
  // The first tap stops the advancing and the other three, half a second apart, must not restart
  // it. The loop's pause also follows the last tap, so with the second below the finger has rested
  // 1.5 seconds.
  for (int taps = 0; taps < 4; ++taps, pass(0.5)) {
    player::tapAgain(button);
    EXPECT_TRUE(sees("自动进阶"));
  }
  EXPECT_EQ(attempts(), before);
  pass(1);
  player::tapAgain(button);
  EXPECT_EQ(attempts(), before + 1);
  EXPECT_TRUE(sees("停止进阶"));
}

TEST_F(Ladders, AutomaticAdvancingStops) {
  // Each reason is a function and not a finished message, because it may speak only once the first
  // attempt of its round is on its way.
  const std::pair<const char*, std::function<void()>> reasons[] = {
      {"at the top", [&] { answer(LadderResult::star, 14, 10); }},
      {"at a refusal", [&] { say(m_common_error_toc{.error_code = 23}); }},
      {"at a step that the table lacks", [&] { answer(LadderResult::star, 99, 1); }},
      {"when the material runs out", [&] { answer(LadderResult::refused, 0, 0); }}};
  for (const auto& [why, happen] : reasons) {
    SCOPED_TRACE(why);
    openMount(14, 9);
    // Without this the attempts of earlier rounds would be counted too, and the expected single
    // one would hold only for the first reason.
    forgetSent();
    press("自动进阶");
    happen();
    pass(2);
    EXPECT_EQ(attempts(), 1u);
    EXPECT_FALSE(sees("停止进阶"));
  }
  // The last round's refusal carries level 0 and star 0. These must not overwrite the record,
  // which still stands at 14 and 9.
  EXPECT_EQ(MountModel::getInstance().getLevelAndStar(), (LevelStar{14, 9}));
}

TEST_F(Ladders, TheTopTakesNoAttemptAndHasNoRedPoint) {
  openMount(14, 9);
  EXPECT_TRUE(MountModel::getInstance().hasNotice());
  openMount(14, 10);
  EXPECT_FALSE(MountModel::getInstance().hasNotice());
  press("开始进阶");
  press("自动进阶");
  EXPECT_TRUE(sees("已满阶"));
  EXPECT_EQ(attempts(), 0u);
}

TEST_F(Ladders, AnAnswerForAHeroWithoutARecordIsKept) {
  say(m_wing_info_toc{});
  say(m_talent_skill_info_toc{});
  // The empty lists above leave no hero with a record. Messages count heroes from 0 and the models
  // from 1, so hero_seq 1 is read back as hero 2.
  say(m_wing_upgrade_toc{.upgrade_result = 2, .level = 1, .star = 2, .hero_seq = 1});
  say(m_talent_skill_promote_toc{1, {1001, 1, 0}});
  EXPECT_EQ(GuangYiModel::getInstance().getLevelAndStar(2), (LevelStar{1, 2}));
  EXPECT_EQ(TalentSkillModel::getInstance().getSkillLevel(2, 1001), 1);
}

TEST_F(Ladders, TheRecordOfANewHeroIsAskedFor) {
  forgetSent();
  Dispatcher::dispatchEvent(ON_ADD_HERO);
  pass(0.1);
  EXPECT_EQ(sent<m_mount_info_tos>().size(), 1u);
}

TEST_F(Ladders, ATalentNeedsItsWingLevelAndTheTalentBefore) {
  say(m_wing_info_toc{{{0, 9, 1, 0}}});
  // Level 9 with progress 180 is still short of the level 10 that the second talent asks of the
  // first, so activating must send nothing.
  say(m_talent_skill_info_toc{{{0, {{1001, 9, 180}}}}});
  open(OPEN_CLOSE_GUANGYI_VIEW);
  EXPECT_TRUE(sees("11阶可激活"));
  EXPECT_FALSE(sees("9阶可激活"));
  press(byPicture("icon/skill/11.png"));
  EXPECT_TRUE(sees("[射石饮羽] 达到10级(未达成)"));
  press("激活");
  EXPECT_TRUE(sees("未达成激活条件"));
  EXPECT_TRUE(sent<m_talent_skill_promote_tos>().empty());

  // The window stays open and has to take up the new level by itself, after which the same button
  // sends the request.
  say(m_talent_skill_info_toc{{{0, {{1001, 10, 0}}}}});
  press("激活");
  EXPECT_EQ(sent<m_talent_skill_promote_tos>().at(0).skill_id, 1002);
  say(m_talent_skill_promote_toc{0, {1002, 10, 0}});
  EXPECT_EQ(texts(byKey("bar")), std::vector<std::string>{"已满级"});
}

TEST_F(Ladders, AnotherPlayersWingsHaveNoControlsAndNoTalents) {
  // Clears what was sent earlier, so the empty list at the end speaks for this window alone.
  forgetSent();
  open(OPEN_CLOSE_GUANGYI_VIEW, {.data = playerWithWings(7)});
  EXPECT_TRUE(sees(byPicture("#guangyi/name_7.png")));
  EXPECT_FALSE(sees("开始进阶"));
  EXPECT_FALSE(sees(byPicture("icon/skill/10.png")));
  EXPECT_TRUE(sent<m_wing_info_tos>().empty());
}

TEST_F(Ladders, NobodyMountsDuringAnAutomaticFightOrWithoutAMount) {
  BattleModule::isAutoFight = true;
  Dispatcher::dispatchEvent(REQUEST_MOUNT_UP);
  EXPECT_TRUE(sees("自动战斗中不能上坐骑"));
  // The flag is shared by the whole client. It is reset so that only the lack of a mount can hold
  // back the requests that follow.
  BattleModule::isAutoFight = false;
  say(m_mount_info_toc{});
  Dispatcher::dispatchEvent(REQUEST_MOUNT_UP);
  Dispatcher::dispatchEvent(REQUEST_MOUNT_DOWN);
  pass(0.1);
  EXPECT_TRUE(sent<m_mount_up_tos>().empty());
  EXPECT_TRUE(sent<m_mount_down_tos>().empty());
}

struct LadderDays : GameTest {};

TEST_F(LadderDays, TheRedPointFollowsTheMaterial) {
  enter({.level = 70, .items = {{feather, 1}}});
  EXPECT_FALSE(GuangYiModel::getInstance().hasNotice());
  // One feather is too few and the second lights the red point, but only for the first hero.
  practice::give(onServer(), {practice::item(feather, 1)});
  pass(0.2);
  EXPECT_TRUE(GuangYiModel::getInstance().hasNotice(1));
  EXPECT_FALSE(GuangYiModel::getInstance().hasNotice(2));
}

TEST_F(LadderDays, AStepWaitsForItsDay) {
  enter({.level = 90, .serverDay = 3});
  server().command("xfire 1 1");
  open(OPEN_CLOSE_XFIRE_VIEW);
  press("自动进阶");
  EXPECT_TRUE(sees("当前异火等级已达上限！开服第12天开启新的等级！"));
  EXPECT_TRUE(sent<m_xfire_upgrade_tos>().empty());
}

TEST_F(LadderDays, AHerosWingOpensAtMidnight) {
  enter({.veteran = true, .serverDay = 7});
  systemOpenPorts.getRound = [] { return 999; };
  open(OPEN_CLOSE_GUANGYI_VIEW, {.index = 2});
  silence();
  EXPECT_TRUE(sees("8天"));
  EXPECT_FALSE(GuangYiModel::getInstance().hasNotice(2));
  // Moving the opening back by a day turns day 7 into day 8 without touching the clock. The event
  // then announces midnight, since the silenced server will not.
  GameGlobal.openedTime -= 24 * 3600;
  GameGlobal.openedTime2 -= 24 * 3600;
  Dispatcher::dispatchEvent(SYSTEM_ZERO_TIME);
  pass(1.1);
  EXPECT_FALSE(sees("8天"));
  EXPECT_TRUE(GuangYiModel::getInstance().hasNotice(2));
}

TEST_F(LadderDays, AutomaticAdvancingEndsUnderThePageOfAMissingHero) {
  enter({.level = 90, .items = {{1110039, 500}}, .serverDay = 30});
  server().command("xfire 1 1");
  open(OPEN_CLOSE_XFIRE_VIEW);
  press("自动进阶");
  press("幻\n术\n师");
  // Three seconds are enough for further attempts, and with 500 pieces of material only the change
  // of page can have ended them.
  pass(3);
  EXPECT_EQ(sent<m_xfire_upgrade_tos>().size(), 1u);
}

TEST_F(LadderDays, AfterTheFirstWeekNoGiftIsOffered) {
  enter({.level = 70, .gold = 1000, .serverDay = 8});
  server().command("wing 1 1");
  open(OPEN_CLOSE_GUANGYI_VIEW);
  press("开始进阶");
  EXPECT_FALSE(sees("超值神羽礼包"));
}

TEST_F(LadderDays, ANewServerOffersItsGiftOnceAWindow) {
  enter({.level = 70, .gold = 1000, .serverDay = 5});
  server().command("wing 1 1");
  open(OPEN_CLOSE_GUANGYI_VIEW);
  press("开始进阶");
  EXPECT_TRUE(sees("超值神羽礼包(光翼升3阶)"));
  press("果断购买");
  EXPECT_FALSE(sees("开始进阶"));
  // The purchase takes the place of the attempt, so the press that brought up the offer must not
  // send an upgrade as well.
  EXPECT_TRUE(sent<m_wing_upgrade_tos>().empty());
}

TEST_F(LadderDays, AutoBuyPaysForWhatIsMissing) {
  enter({.level = 90, .gold = 1000, .items = {{1110039, 1}}, .serverDay = 30});
  open(OPEN_CLOSE_XFIRE_VIEW);
  EXPECT_FALSE(sees("本次购买所需元宝："));
  press("材料不足时自动从商场购买");
  // The price appears only once automatic buying is ticked. Activation then takes 100 of the 1000
  // gold, which leaves the 900 checked on the server's side.
  EXPECT_TRUE(sees("本次购买所需元宝：") && sees("100"));
  press("激活");
  EXPECT_EQ(XFireModel::getInstance().getLevelAndStar(), (LevelStar{1, 1}));
  EXPECT_EQ(onServer().role().attr.gold, 900);
}

}  // namespace
