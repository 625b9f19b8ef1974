/*
 * Plays the events of a new server's first weeks through their windows: claims, purchases, races
 * for limited places, daily resets and closing dates. Each test enters on a chosen server day,
 * brings about a state with commands or recorded deeds, and lets time pass where the client has to
 * hear of it. Results are read from the purse, the server's tally of items, the red points and the
 * messages sent. Where the exact reply matters, the server is silenced and the test speaks in its
 * place.
 */
#include "gamecore/common/window_list.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/promotionActivities/promotion_activities_events.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/items/selectgit/selectgit_events.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_events.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_model.h"
#include "gamecore/modules/opening/openServerAthletics/open_server_athletics_events.h"
#include "gamecore/modules/opening/openServerAthletics/open_server_athletics_model.h"
#include "gamecore/modules/opening/openServerGift/open_server_gift_events.h"
#include "gamecore/modules/welfare/onlineReward/online_reward_events.h"
#include "gamecore/proto/open_ceremony.h"
#include "gamecore/proto/open_skill_act.h"
#include "gamecore/proto/school.h"
#include "gamecore/proto/seven.h"
#include "gamecore/proto/talent_skill.h"
#include "gamecore/stores/role_model.h"
#include "practice/rules.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

using namespace EventType;
namespace HubTab = GameConstants::openServerType;

struct NewServer : GameTest {
  // Level 80 meets the tier for that level and VIP 1 opens the login days, so tests about missing
  // either of them call enter() themselves.
  void enterOnDayThree(std::string date = "2023-11-15 10:00", bool dormant = false) {
    enter(
        {.level = 80, .vip = 1, .gold = 100000, .date = std::move(date), .serverDay = 3, .dormant = dormant});
  }
  void openHub(int type) { open(OPEN_CLOSE_OPEN_SERVER_ACT_VIEW, {.type = type}); }
  void openContest(int type) { open(OPEN_CLOSE_OPEN_COMPETITIVE_VIEW, {.type = type}); }
  // The tally runs from the start of the test, so a second claim that went through would show as 2
  // where 1 is expected.
  std::int64_t gained(int item) { return practice::total(onServer(), practice::Deeds::gainedItem, item); }

  // A failed ASSERT leaves only this method, not the test that called it, and it needs the method
  // to return void.
  void logInAgain() {
    server().command("cut");
    ASSERT_TRUE(comesToSee("重连"));
    press("重连");
    pass(5);
  }
};

// The steps build on each other: the kills recorded first are claimed on a later page, and the
// gold spent on the gift counts towards the spending page. The new login comes last, to show that
// the claims were kept by the server and not just by the open windows.
TEST_F(NewServer, TheHubsRewardsAreClaimedAndKept) {
  enterOnDayThree();
  // Two of them are namesakes of those on the cards.
  for (const int boss : {510001101, 902002003, 790001003, 904003002})
    practice::did(onServer(), practice::Deeds::killedBoss, 1, boss);
  server().command("recharge 9800");
  pass(1);
  press(byPicture("#mainui/mainui_kaifuqingdian.png"));
  const auto purse = myRole.gold;
  press(byKey("buyBtn")), press("确 定");
  EXPECT_EQ(myRole.gold, purse - 100);
  EXPECT_EQ(gained(1110038), 20);
  pass(0.5), touch({400, 650});  // the gift's weapon is offered to be worn
  EXPECT_TRUE(sees("300元宝")) << "the next gift is chosen";

  EXPECT_TRUE(hasRedPoint("角色等级"));
  press("角色等级");
  press("领取奖励", beside("角色达到80级"));
  EXPECT_TRUE(sees(byPicture("#openServerAct/congratulation.png")));
  pass(7);
  EXPECT_FALSE(hasRedPoint("角色等级"));

  press("全民boss");
  // One mark for each of the four kills recorded at the start. A namesake that failed to match its
  // card would lower the count.
  EXPECT_EQ(count(byPicture("#common/statu_kill.png")), 4);
  press("领取奖励");
  EXPECT_EQ(gained(20000401), 1);
  EXPECT_TRUE(sees("前往击杀")) << "the next page";

  server().command("won-siege");
  pass(1);
  EXPECT_TRUE(hasRedPoint("皇城争霸"));
  press("皇城争霸");
  press("领取奖励");
  pass(0.5), touch({400, 650});
  close(OPEN_CLOSE_SELECTGIT_VIEW);  // the winner may choose a piece of jewellery
  EXPECT_TRUE(sees("已领取"));

  press("开服成就");
  // These are reached while the page is already open, so it has to offer the claims without being
  // opened again.
  practice::reached(onServer(), practice::Deeds::reinforce, 500);
  practice::reached(onServer(), practice::Deeds::zhuling, 300);
  practice::reached(onServer(), practice::Deeds::heroes, 1);
  pass(0.5);
  scrollTo("可领取");
  press("可领取");
  EXPECT_TRUE(sees("已领取"));
  close(OPEN_CLOSE_OPEN_SERVER_ACT_VIEW);

  // The gift above cost 100, so 900 more makes the 1000 that the page must show for today.
  practice::pay(onServer(), {practice::gold(900)});
  pass(1);
  press(MainScreen::getActivityBtnByKey("consumegift"));
  EXPECT_TRUE(sees("今日累计消费元宝数：1000"));
  press("领取奖励");
  EXPECT_FALSE(hasRedPoint("第一档"));
  close(OPEN_CLOSE_OPEN_CONSUME_GIFT_VIEW);

  logInAgain();
  openHub(HubTab::ROLE);
  // Status 2 means claimed. After the new login the list comes from the server again.
  EXPECT_EQ(OpenServerActModel::getInstance().getTypeData(HubTab::ROLE)->list.at(0).status, 2);
  EXPECT_FALSE(hasRedPoint("角色等级") || hasRedPoint("全民boss"));
}

TEST_F(NewServer, TheOpenContestIsThereAfterMidnightToo) {
  enterOnDayThree("2023-11-15 23:59");
  openContest(ActConstant::ACC_RECHARGE);
  EXPECT_TRUE(sees("今日已充值："));
  // It is 60 seconds to midnight, so 70 carries the open window into the next day.
  pass(70);
  EXPECT_TRUE(sees("今日已充值："));
}

TEST_F(NewServer, WindowsStayUntilTheMidnightAfterTheirLastDay) {
  enter({.level = 80, .serverDay = 1});
  // Each window is paired with the last server day on which it may stay open.
  for (const auto& [event, lastDay] : {std::pair<WindowEvent*, int>{&OPEN_CLOSE_OPEN_CONSUME_GIFT_VIEW, 7},
                                       {&OPEN_CLOSE_PROMOTION_ACTIVITY_VIEW, 10},
                                       {&OPEN_CLOSE_OPEN_SERVER_ACT_VIEW, 14},
                                       {&OPEN_CLOSE_OPEN_COMPETITIVE_VIEW, 22}}) {
    // The result is used without a check, so each event in the table must belong to a listed
    // window.
    const ListedWindow& window = *std::ranges::find(allWindows, event, &ListedWindow::event);
    server().command(fmt::format("day {}", lastDay - 1));
    pass(3);
    open(*event);
    // Two midnights are crossed, starting on the day before the last. For a last day of 7 the
    // first leads from 6 to 7 and the window stays; the second leads from 7 to 8 and it must be
    // gone. The clock is set in each round, because the round before ended just after midnight.
    for (const bool stays : {true, false}) {
      server().command("clock 23:59");
      pass(70);
      EXPECT_EQ(bool(window.view()), stays) << event->name();
    }
  }
}

TEST_F(NewServer, ALevelReachedWhileItsRaceIsOpenCanBeClaimedAtOnce) {
  enter({.level = 79, .serverDay = 3});
  openHub(HubTab::ROLE);
  EXPECT_TRUE(sees("剩余名额"));
  EXPECT_TRUE(isGrey("领取奖励", beside("角色达到80级")));
  // The page stays open during the change, so the button has to lose its grey by itself.
  server().command("level 80");
  pass(1);
  EXPECT_FALSE(isGrey("领取奖励", beside("角色达到80级")));
}

TEST_F(NewServer, TheRaceOfRanksNamesThePlayersStar) {
  enterOnDayThree();
  server().command("version 3");
  server().command("rank 3 5");
  pass(1);
  openHub(HubTab::GUANWEI);
  // The 5 in the command comes back as the five stars behind the name of the rank.
  EXPECT_TRUE(sees("你的官位等级：都伯·五星"));
}

TEST_F(NewServer, TheContestsAreClaimedAndAnOfferSellsOut) {
  enterOnDayThree();
  practice::reached(onServer(), practice::Deeds::wing, 10);
  server().command("fragments 602 1000000");
  // The requests are all alike and the variable merely counts them. The fragments are granted
  // first, since the upgrades are paid from them.
  for (int star = 1; star <= 11; ++star) onServer().ask(m_school_upgrade_tos{.item_type = 602});
  server().command("recharge 1000");
  pass(1);
  press(MainScreen::getActivityBtnByKey("kaifujingji"));
  // The first claim is free and leaves this value as it was. Catching up on a missed one costs
  // 50000, after which a single such button is left.
  auto purse = myRole.gold;
  press("领取奖励");
  EXPECT_EQ(myRole.gold, purse);
  pass(5);
  press("补领");
  press("确定");
  EXPECT_EQ(myRole.gold, purse - 50000);
  EXPECT_EQ(count("补领"), 1);
  pass(5);

  press("技能比拼");
  press(byPicture("#newServerTeHui/1001.png"));
  EXPECT_TRUE(sent<m_open_skill_act_fetch_tos>().empty())
      << "a talent that is not mastered only shows its reward";
  touch({30, 360});

  press("护盾竞技");
  press("领取奖励");
  EXPECT_FALSE(sees("领取奖励"));
  touch({30, 360});  // beside the tip that shows the reward

  press("累充大礼");
  EXPECT_TRUE(sees("1000 元宝"));
  press("领取奖励");
  EXPECT_FALSE(hasRedPoint("累充大礼"));

  press("限购礼包");
  // Read again, because the earlier value doesn't include the 50000 paid since.
  purse = myRole.gold;
  press("购买", beside("羽毛 x50"));
  EXPECT_EQ(myRole.gold, purse - 2500);
  EXPECT_TRUE(sees("今日可买0次"));
}

TEST_F(NewServer, ADoubleTouchDoesNotBuyWhatMovesUnderTheFinger) {
  enterOnDayThree();
  openHub(HubTab::GIFT);
  silence();
  // The spot is kept, not the button: later touches land on whatever has moved there in the
  // meantime.
  const Vec2 gift = player::boundsOf(*find(byKey("buyBtn"))).center();
  player::tap(gift);
  player::tapAgain(gift);
  // The first touch only raises the question, and the second must not answer it.
  EXPECT_TRUE(sent<m_open_server_act_reward_tos>().empty());
  press("确 定", beside("确定花费 100 元宝？"));
  // Marks the first gift as bought and brings up the second in its place, under the same finger.
  say(m_open_server_act_info_toc{.type = HubTab::GIFT, .list = {{.id = 1, .status = 2}, {.id = 2}}});
  player::tapAgain(gift);
  EXPECT_EQ(sent<m_open_server_act_reward_tos>().size(), 1u) << "the next gift has only just come up";
  silence(false);
  close(OPEN_CLOSE_OPEN_SERVER_ACT_VIEW);

  openContest(ActConstant::TYPE_OPEN_SERVER_SHOP);
  const Vec2 pack = player::boundsOf(*find("购买", beside("羽毛 x50"))).center();
  player::tap(pack);
  // Even after this pause a repeated touch must not buy a second pack.
  pass(0.7);
  player::tapAgain(pack);
  EXPECT_EQ(sent<m_open_shop_buy_tos>().size(), 1u);
}

TEST_F(NewServer, AMasteredTalentIsRewardedOnce) {
  enterOnDayThree();
  // The talent is entered twice: in the list that the server keeps, which reaches the client
  // through the request below, and as a deed. Both name talent 1001 at level 10.
  onServer().kept<m_talent_skill_info_toc>().skill_list = {{.skill_list = {{.id = 1001, .level = 10}}}};
  onServer().ask(m_talent_skill_info_tos{});
  practice::reached(onServer(), "talent", 10, 1001);
  pass(1);
  openContest(ActConstant::OPEN_SKILL_ACT);
  EXPECT_TRUE(sees("已满级"));
  press(byPicture("#newServerTeHui/1001.png"));
  EXPECT_EQ(gained(1110027), 100);
  touch({30, 360});
  pass(5);
  EXPECT_TRUE(sees(byPicture("#common/statu_get.png")));
}

TEST_F(NewServer, AVipClaimsALoginDayAndIsToldWhenOneIsRefused) {
  enterOnDayThree();
  open(OPEN_CLOSE_ONLINEREWARD_VIEW, {.type = GameConstants::onlineRewardType::sevenDay});
  press("领取奖励");
  EXPECT_EQ(gained(1110030), 1);
  pass(6);
  // Pressing a day that is already claimed must bring the refusal's text and leave the tally at 1.
  press("已领取");
  EXPECT_EQ(gained(1110030), 1);
  EXPECT_TRUE(sees("奖励已领取或条件未达成"));
}

TEST_F(NewServer, WhoComesTooLateForTheLastPlaceOfARaceIsToldAndSeesIt) {
  enter({.level = 110, .vip = 1, .serverDay = 3});
  openHub(HubTab::ROLE);
  ASSERT_FALSE(isGrey("领取奖励", beside("角色达到100级")));
  // A reward's id is the activity's type times 10000 plus the number of the tier, here the third.
  constexpr int lastTier = HubTab::ROLE * 10000 + 3, places = 100;
  // Fills all the places from the server's side. The page was opened before and no time passes for
  // it here, so its button is still live and the refusal comes only when it is pressed.
  for (int i = 0; i < places; ++i) {
    practice::Character& faster =
        server().createCharacter("faster", {.name = fmt::format("先到{}", i), .level = 110});
    server().visit(faster.role().base.role_id,
                   [](practice::Player& player) { player.ask(m_open_server_act_reward_tos{lastTier}); });
  }
  press("领取奖励", beside("角色达到100级"));
  EXPECT_TRUE(sees("无剩余名额"));
  scrollTo("角色达到100级");  // it has moved to the end
  EXPECT_TRUE(isGrey("领取奖励", beside("角色达到100级")));
}

TEST_F(NewServer, LoginDaysAreForVips) {
  enter({.level = 80, .vip = 0, .serverDay = 3});
  open(OPEN_CLOSE_ONLINEREWARD_VIEW, {.type = GameConstants::onlineRewardType::sevenDay});
  press("领取奖励");
  EXPECT_TRUE(sees("充值任意金额成为VIP"));
  EXPECT_TRUE(sent<m_seven_fetch_tos>().empty());
  press("充点小钱");
  close(OPEN_CLOSE_ONLINEREWARD_VIEW);

  // Asks the server directly, past the window that holds the request back, so the server's own
  // refusal is tested too. After the recharge the same request is granted.
  onServer().ask(m_seven_fetch_tos{1});
  pass(1);
  EXPECT_EQ(gained(1110030), 0);
  server().command("recharge 1000");
  onServer().ask(m_seven_fetch_tos{1});
  pass(1);
  EXPECT_EQ(gained(1110030), 1);
}

TEST_F(NewServer, APageHearsOnlyItsOwnActivityAndOnlySuccessIsAnnounced) {
  enterOnDayThree();
  server().command("version 3");
  pass(1);
  openHub(HubTab::WING);
  silence();
  // The number 77 serves as a marker: it must stay unseen when another activity's list arrives,
  // and appear once the list is for the open page.
  say(m_open_server_act_info_toc{.type = HubTab::GEM, .list = {{.id = 1, .remain_num = 77}}});
  EXPECT_FALSE(sees("77"));
  say(m_open_server_act_info_toc{.type = HubTab::WING, .list = {{.id = 2, .remain_num = 77}}});
  EXPECT_TRUE(sees("77"));

  // Both are refusals, each with its own text, and neither may be followed by the announcement of
  // success.
  for (const auto& [status, text] : {std::pair{0, "条件未满足"}, {3, "无剩余名额"}}) {
    say(m_open_server_act_reward_toc{10001, static_cast<std::uint8_t>(status)});
    EXPECT_TRUE(sees(text));
    EXPECT_FALSE(sees("成功领取奖励"));
  }
}

TEST_F(NewServer, TheSpendingGiftsFollowMidnight) {
  enterOnDayThree("2023-11-15 23:59");
  practice::pay(onServer(), {practice::gold(1000)});
  open(OPEN_CLOSE_OPEN_CONSUME_GIFT_VIEW);
  EXPECT_TRUE(hasRedPoint("第一档"));
  pass(70);
  EXPECT_TRUE(sees("今日累计消费元宝数：0"));
  // What was spent before midnight no longer counts and the total reads 0, so the same sum has to
  // be paid again for the first tier.
  practice::pay(onServer(), {practice::gold(1000)});
  // Asked for by hand, so that the page learns of the new payment before the claim is pressed.
  OpenServerActController::requestInfo(HubTab::CONSUME);
  pass(1);
  press("领取奖励");
  EXPECT_EQ(sent<m_open_server_act_reward_tos>().back().id, 320013) << "the first tier of the fourth day";
}

TEST_F(NewServer, AnotherVersionOfTheEventsClosesWhatShowsTheOldOne) {
  enterOnDayThree();
  for (const auto& [window, title] : {std::pair{&OPEN_CLOSE_OPEN_SERVER_ACT_VIEW, "开服活动"},
                                      {&OPEN_CLOSE_OPEN_CONSUME_GIFT_VIEW, "消费有礼"},
                                      {&OPEN_CLOSE_PROMOTION_ACTIVITY_VIEW, "新服特惠"}}) {
    // The round before ended on version 1. Without going back to 2, the change below would be no
    // change at all.
    server().command("version 2");
    pass(1);
    open(*window);
    EXPECT_TRUE(sees(title));
    server().command("version 1");
    pass(1);
    EXPECT_FALSE(sees(title));
  }
}

TEST_F(NewServer, AContestKeepsItsPageWhenAnotherEndsAndItsBoxesFollowTheTiers) {
  enterOnDayThree();
  openContest(ActConstant::TYPE_OPEN_SERVER_SHOP);
  silence();
  // An empty message ends the ceremony. Its tab goes, while the shop page that is open must stay.
  say(m_open_ceremony_info_toc{});
  EXPECT_FALSE(sees("光翼盛典"));
  EXPECT_TRUE(sees("羽毛 x50"));

  const auto tomorrow = static_cast<std::int32_t>(GameGlobal.serverTime + 86400);
  // Three tiers give three boxes. The shorter list that follows must take the surplus two away,
  // not just update the first.
  say(m_open_ceremony_info_toc{1, tomorrow, 1, {{1, 0}, {2, 0}, {3, 0}}});
  press("光翼盛典");
  EXPECT_EQ(count(byPicture("#openServerAthletics/box.png")), 3);
  say(m_open_ceremony_info_toc{1, tomorrow, 1, {{1, 0}}});
  EXPECT_EQ(count(byPicture("#openServerAthletics/box.png")), 1);
}

TEST_F(NewServer, APrizeOfTheDayIsFreeUntilMidnightAndThenHasItsPrice) {
  enterOnDayThree();
  silence();
  // The deadline is 10 seconds off and the wait below is 11, so the claim comes just too late to
  // be free.
  say(m_open_ceremony_info_toc{1, static_cast<std::int32_t>(GameGlobal.serverTime + 10), 1, {{1, 1}}});
  openContest(ActConstant::SYSTEM_ATHLETICS);
  pass(11);
  press("领取奖励");
  // The price is asked first and nothing is sent until it is accepted.
  EXPECT_TRUE(sees("元宝补领?") && sent<m_open_ceremony_fetch_tos>().empty());
  press("取消");

  // The same prize with its deadline a day away: the claim now goes out at once, and it is the
  // only one sent in this test.
  say(m_open_ceremony_info_toc{1, static_cast<std::int32_t>(GameGlobal.serverTime + 86400), 1, {{1, 1}}});
  press("领取奖励");
  EXPECT_EQ(sent<m_open_ceremony_fetch_tos>().size(), 1u);
}

TEST_F(NewServer, ASkillClaimMarksTheNodeThatItNames) {
  enterOnDayThree();
  silence();
  // The only node listed has the id 4, so its place in the list and its id differ. The claim must
  // be matched by the id.
  say(m_open_skill_act_info_toc{1, static_cast<std::int32_t>(GameGlobal.serverTime + 86400), {{4, 1}}});
  say(m_open_skill_act_fetch_toc{4, {4, 2}});
  EXPECT_TRUE(OpenSkillActModel::getInstance().isClaimed(4));
  EXPECT_FALSE(OpenSkillActModel::getInstance().isClaimed(1) ||
               OpenSkillActModel::getInstance().isClaimed(2));
}

// Each of these pages has to turn its claim button into the claimed mark. The last one is opened
// after a switch to version 1.
TEST_F(NewServer, DormantPagesClaimWhatTheyShow) {
  enterOnDayThree("2023-11-15 10:00", true);
  practice::pay(onServer(), {practice::gold(1000)});
  open(OPEN_CLOSE_OPEN_SERVER_CONSUME_PAGE);
  press("领取奖励");
  EXPECT_TRUE(sees("已领取"));
  close(OPEN_CLOSE_OPEN_SERVER_CONSUME_PAGE);

  open(OPEN_CLOSE_CHONG_JI_DA_REN_VIEW, {.index = 5});
  scrollTo("可领取");
  press("可领取");
  EXPECT_TRUE(sees("已领取"));
  close(OPEN_CLOSE_CHONG_JI_DA_REN_VIEW);

  server().command("version 1");
  pass(1);
  constexpr int privileges = 9;
  open(OPEN_CLOSE_OLDER_SERVER_ACT_VIEW, {.index = privileges});
  // The button is a picture without text, so the row is found by what stands beside it.
  press(byPicture("#openServerAct/btn_lingqu.png"), beside("300份"));
  EXPECT_TRUE(sees(byPicture("#openServerAct/btn_yilingqu.png")));
}

TEST_F(NewServer, ADormantPackIsBoughtOnce) {
  enterOnDayThree("2023-11-15 10:00", true);
  open(OPEN_CLOSE_SERVER_Gift_VIEW);
  const auto purse = myRole.gold;
  press(byPicture("#openServerGift/kelingqu.png"), beside("超值装备礼包"));
  press("确 定");
  EXPECT_EQ(myRole.gold, purse - 188);
  // A single mark, so buying one pack leaves the others unclaimed.
  EXPECT_EQ(count(byPicture("#openServerGift/yilingqu.png")), 1);
}

}  // namespace
