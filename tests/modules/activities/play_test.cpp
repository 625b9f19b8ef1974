// The activities played against the practice server.
#include "gamecore/common/common_events.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/config/open_server_config.h"
#include "gamecore/config/tables/sharesrv_boss.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/activities/activity/activity_events.h"
#include "gamecore/modules/activities/activityPlay/activity_play_events.h"
#include "gamecore/modules/activities/activityPlay/activity_play_model.h"
#include "gamecore/modules/activities/activityShow/activity_show_events.h"
#include "gamecore/modules/activities/dailyConsume/daily_consume_events.h"
#include "gamecore/modules/activities/expLianZhi/exp_lian_zhi_events.h"
#include "gamecore/modules/activities/jieRiActivity/jie_ri_activity_events.h"
#include "gamecore/modules/activities/jueSeMuBiao/jue_se_mu_biao_events.h"
#include "gamecore/modules/activities/promotionActivities/promotion_activities_events.h"
#include "gamecore/modules/activities/shiMuMiShi/shi_mu_mi_shi_model.h"
#include "gamecore/modules/activities/yasong/yasong_model.h"
#include "gamecore/modules/activities/yuanYangFire/yuan_yang_fire_events.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_model.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/proto/activity_boss.h"
#include "gamecore/proto/activity_worship.h"
#include "gamecore/proto/cross_bonfire.h"
#include "gamecore/proto/family.h"
#include "gamecore/proto/hunt.h"
#include "gamecore/proto/mirror_mining.h"
#include "gamecore/proto/mirror_race.h"
#include "gamecore/proto/pk_mirror.h"
#include "gamecore/proto/sanjie_tower.h"
#include "gamecore/proto/sharesrv_boss.h"
#include "gamecore/proto/skill.h"
#include "gamecore/proto/world_boss_fb.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/util/strings.h"
#include "practice/rules.h"
#include "tests/modules/activities/steps.h"
#include "tests/support/game_test.h"

namespace {

using namespace EventType;
using namespace Steps;

// Plays activities from the player's side, mostly by pressing what is on the screen, and checks
// the outcome in the texts shown, in the client's models and in the practice server's records.
// Each test begins with `enter`, which fixes the player, the date or the server's day it depends
// on. The helpers below cover the moves that several steps share.
struct PlayedActivities : GameTest {
  // Takes the player's own way in, through the dialog of the NPC, where `joinActivity` is used by
  // tests that don't care how he enters. The activity has to be started first, for the dialog to
  // offer the entry, and the helper returns once the map is reached.
  void joinAtNpc(int activity, int npcId, int mapId) {
    command(*this, fmt::format("start {}", activity));
    talkTo(*this, npcId);
    press("进入活动");
    arriveOn(*this, mapId);
  }

  /// The panels that offer to use what was just gained take the next touches.
  void dismissQuickUse() {
    // The number of rounds is fixed, so up to four panels are dealt with and 2 seconds pass in
    // all, even when fewer appear. The pause before each touch gives the next panel time to come
    // up.
    for (int i = 0; i < 4; ++i) pass(0.5), touch({400, 650});
  }

  // Counts in the server's bag, so a check with it does not depend on what the client displays.
  std::int64_t owned(int typeId) { return practice::countInBag(onServer(), typeId); }

  // `direction` runs from 1 to 4 and picks a corner of the floor: 3 gives {63, 54}. Other values
  // would read outside the array.
  void walkIntoExit(int direction) {
    constexpr MapCell corners[] = {{12, 15}, {62, 16}, {63, 54}, {14, 53}};
    // Remembered before the run, because arrival is recognised by the map's id becoming a
    // different one.
    const int floor = GameGlobal.map.mapId;
    ElementsManager::getMyPlayer().runToPoint(corners[direction - 1].tx, corners[direction - 1].ty);
    // A failed ASSERT returns from this helper alone, and the calling test goes on with its next
    // line.
    ASSERT_TRUE(until([floor] { return GameGlobal.map.mapId != floor; }, 40));
    pass(2);
  }

  // Returns null when no such monster is among the loaded elements, so move near it before
  // calling. The pointer refers to an element that belongs to the scene; use it at once and don't
  // keep it across a wait.
  static Monster* firstOfType(int typeId) {
    for (Monster& monster : ElementsManager::getAll<Monster>())
      if (monster.getTypeId() == typeId) return &monster;
    return nullptr;
  }
};

TEST_F(PlayedActivities, TheScheduleLeadsFromTheHallThroughTheGoldCelebration) {
  enter({.veteran = true, .date = "2023-11-15 11:29"});
  command(*this, "schedule 1");
  pass(2);
  press("取 消");  // the world boss of that hour invites too
  // Before the opening the icon counts down to the start of the celebration, so its end time is
  // 11:30 and not the 12:00 at which the activity closes.
  EXPECT_EQ(MainIcons::getEndTime("activity"), practice::timeOf(2023, 11, 15, 11, 30));
  EXPECT_EQ(MainIcons::getIconPath("activity"), "#mainui/yuanbaoqingdian.png");
  // The clock started at 11:29, so less than a minute is left and 70 seconds reach past the
  // opening with some slack.
  ASSERT_TRUE(comesToSee("已开启", 70));

  open(OPEN_CLOSE_ACTIVITY_VIEW);
  // Several rows of the hall can carry the same button; the hours pick out the right one.
  press("前 往", beside("11:30 - 12:00"));
  ASSERT_TRUE(comesToSee("进入活动"));
  press("进入活动");
  arriveOn(*this, 105311);
  // The fight is left to the client's automatic mode, hence the long limit on the next line.
  Dispatcher::dispatchEvent(TO_AUTO_FIGHT, true);
  EXPECT_TRUE(comesToSee("已击杀", 180));
  EXPECT_TRUE(sees("350000"));

  press("退 出");
  arriveOn(*this, kCity);
  // The panel of the activity must go away together with its map.
  EXPECT_FALSE(sees("剩余小怪:"));
}

TEST_F(PlayedActivities, TheGhoulHallCountsToItsBossAndSendsThePlayerBackAtItsEnd) {
  enter({.veteran = true});
  joinAtNpc(32, 10000241, 830002);
  ASSERT_TRUE(comesToSee("已刷新", 25));
  pass(2);
  killAllMonsters(*this);
  // The panel already lists the item as earned while the bag is still empty. It is handed over
  // when the activity ends, which the checks before and after the stop command tell apart.
  EXPECT_TRUE(sees("*1"));
  EXPECT_EQ(owned(2110107), 0) << "it has to be held to the end";
  // Ends the activity at once instead of waiting for its hour, and the player is expected to be
  // sent to the city without pressing anything.
  command(*this, "stop 32");
  arriveOn(*this, kCity);
  EXPECT_EQ(owned(2110107), 1);
  EXPECT_FALSE(sees("暗主刷新计时"));
}

TEST_F(PlayedActivities, InspirationIsBoughtAtTheWorldBoss) {
  enter({.veteran = true});
  joinAtNpc(66, 10000242, 830001);
  EXPECT_TRUE(sees(server().companion().name()));
  // Both balances are noted before the first purchase, so that each price can be checked as an
  // exact difference: 100 from one, 50 from the other.
  const auto gold = myRole.gold, boundGold = myRole.gold_bind;
  press(byPicture("#mainui/guwu2.png"));
  EXPECT_TRUE(sees("100元宝"));
  press("确 定");
  EXPECT_TRUE(sees("鼓舞效果：攻击力+2.5%"));
  EXPECT_EQ(myRole.gold, gold - 100);
  pass(1);  // else it is a double touch
  press(byPicture("#mainui/guwu3.png"));
  EXPECT_TRUE(sees("50绑元"));
  press("确 定");
  press("确 定");  // to spending bound ingots at all
  // The two purchases add up although they are paid in different currencies: 2.5% and another 2.5%
  // make 5%.
  EXPECT_TRUE(sees("鼓舞效果：攻击力+5%"));
  EXPECT_EQ(myRole.gold_bind, boundGold - 50);
  killAllMonsters(*this);
  EXPECT_TRUE(sees("世界BOSS已被击杀"));
}

TEST_F(PlayedActivities, TheMazeIsWalkedToItsRewardAndTheSecretRoom) {
  enter({.veteran = true});
  joinAtNpc(33, 10000243, 880001);
  EXPECT_TRUE(sees("未找到正确方向"));
  command(*this, "maze");
  // Reads the model anew on each call, because the right exit has to be looked up again on every
  // floor. `taskData` must have been filled, so call it only inside the maze.
  const auto rightWay = [] { return ShiMuMiShiModel::getInstance().taskData->direction; };
  walkIntoExit(rightWay());
  // Takes a wrong exit on purpose: the remainder plus one gives the next direction and stays
  // within 1 to 4, so 2 becomes 3 and 4 becomes 1. The right exit was taken once before, so that
  // there is progress to lose.
  walkIntoExit(rightWay() % 4 + 1);
  EXPECT_TRUE(sees("迷宫一层"));
  // Back on the first floor, six right exits in a row lead to the seventh.
  for (int floor = 1; floor < 7; ++floor) walkIntoExit(rightWay());
  ASSERT_TRUE(sees("迷宫七层"));

  GameUtil::findNpcAndOpen(10000244);
  ASSERT_TRUE(comesToSee("领取奖励"));
  press("领取奖励");
  EXPECT_TRUE(sees("您是第1名到达的玩家"));
  press("进入密室");
  arriveOn(*this, 880008);
  EXPECT_TRUE(sees("存活"));
  EXPECT_FALSE(sees("活动奖励:"));
}

TEST_F(PlayedActivities, APrisonerIsRefreshedEscortedAndClaimedDouble) {
  enter({.veteran = true});
  command(*this, "start 25");
  talkTo(*this, kEscortNpc);
  press("刷新囚犯");
  pass(0.5);
  press("刷新囚犯");
  // Two refreshes use up the free ones, after which the line that counts them is gone.
  EXPECT_FALSE(sees("免费刷新次数："));
  press("开始押送");
  ASSERT_TRUE(comesToSee("自动押送"));
  press("自动押送");
  // The escort walks by itself from here, so the limit has to cover the whole way.
  ASSERT_TRUE(comesToSee("押送成功", 120));
  EXPECT_FALSE(sees("自动押送"));

  // Noted after the escort and before the claim, so the difference below is the doubled reward
  // alone.
  const auto feathers = owned(1110028);
  press("双倍领取");
  EXPECT_TRUE(sees("绑定元宝？"));
  press("确 定");
  EXPECT_EQ(owned(1110028), feathers + 6);
  EXPECT_TRUE(sees("声望：300"));
  press("再来一次");
  EXPECT_TRUE(comesToSee("开始押送"));
}

TEST_F(PlayedActivities, AnInstanceTakesTheEscortsPanelAwayForAWhile) {
  enter({.veteran = true});
  command(*this, "start 25");
  talkTo(*this, kEscortNpc);
  press("开始押送");
  ASSERT_TRUE(comesToSee("自动押送"));
  press("自动押送");
  pass(2);
  // Enters another activity in the middle of the automatic escort. The panel has to vanish, and
  // the walk must not go on trying to find a path from a map that has none to the goal.
  joinActivity(*this, 32, 830002);
  pass(5);
  EXPECT_FALSE(sees("自动押送"));
  EXPECT_FALSE(sees("该点不能通过寻路直接到达"));
  joinActivity(*this, 33, 880001);
  // The cell is noted on arrival and compared after the wait, which shows that the interrupted
  // walk does not move him here either.
  const MapCell start = ElementsManager::getMyPlayer().lastCell;
  pass(5);
  EXPECT_FALSE(sees("自动押送")) << "the maze has a panel in its place";
  EXPECT_EQ(ElementsManager::getMyPlayer().lastCell, start) << "nobody is led out of the maze";
  // On an ordinary map the panel is back, and the escort can be resumed from far away: first the
  // way to the city, then the rest of the route.
  moveTo(*this, 100003);
  press("自动押送");
  EXPECT_TRUE(until([] { return GameGlobal.map.mapId == kCity; }, 60));
  EXPECT_TRUE(comesToSee("押送成功", 120));
}

TEST_F(PlayedActivities, FinishedTasksOpenADailyBox) {
  enter({.level = 80});
  for (const char* task : {"task 1", "task 16"}) command(*this, task);
  open(OPEN_CLOSE_ACTIVITY_PLAY_VIEW);
  // The closed and the opened box have different pictures, so finding `box_one_2` is the proof
  // that it was opened.
  const auto firstBox = byPicture("#meirimubiao/box_one_1.png");
  EXPECT_TRUE(hasRedPoint(firstBox));
  press(firstBox);
  EXPECT_EQ(owned(20300106), 1);
  EXPECT_TRUE(sees(byPicture("#meirimubiao/box_one_2.png")));

  // 86400 seconds are one day, after which the box must be closed again.
  command(*this, "skip 86400");
  pass(2);
  EXPECT_FALSE(sees(byPicture("#meirimubiao/box_one_2.png")));
}

TEST_F(PlayedActivities, ADailyGoalCanBeTakenUpWhenItsHourComes) {
  enter({.veteran = true, .date = "2023-11-15 11:59"});
  command(*this, "schedule 1");
  open(OPEN_CLOSE_ACTIVITY_PLAY_VIEW);
  // Goes from 11:59 past noon with the window already open, so the entry has to become available
  // without the window being opened again.
  pass(70);
  scrollTo("参加膜拜城主");
  press("参 加", beside("参加膜拜城主"));
  EXPECT_TRUE(until([] { return GameGlobal.map.mapId == kCity; }));
}

TEST_F(PlayedActivities, WhatIsPlayedCountsForItsDailyGoal) {
  enter({.veteran = true});
  command(*this, "family");
  for (const char* activity : {"start 1", "start 29"}) command(*this, activity);
  practice::Player& player = onServer();
  // Gives -1 for a goal that is not in the list, so a missing goal fails the check for 0 below and
  // is not taken for one without progress.
  const auto progressOf = [](int goal) {
    for (const auto& task : ActivityPlayModel::getInstance().getAllTaskList())
      if (task.row->id == goal) return task.progress;
    return -1;
  };
  // Pairs the id of a goal with the shortest deed that should count for it. Most are requests sent
  // in the player's name; two cleared instances are reported directly, without being played.
  const std::pair<int, std::function<void()>> goals[] = {
      {9, [&] { player.ask(m_skill_upgrade_tos{.skill_id = 105}); }},
      {11, [&] { player.ask(m_activity_worship_vote_tos{1}); }},
      {15, [&] { player.ask(m_mirror_mining_employ_tos{}); }},
      {25,
       [&] {
         player.ask(m_family_donate_tos{2, 10000});
       }},
      {27, [&] { player.ask(m_world_boss_fb_enter_tos{.map_id = 61001}); }},
      {31, [&] { player.ask(m_sharesrv_boss_enter_tos{gameconfig::sharesrv_boss.begin()->fb_id}); }},
      {13, [&] { player.ask(m_pk_mirror_challenge_tos{900008}); }},
      {22, [&] { practice::did(player, practice::Deeds::clearedInstance, 1, 630005); }},
      {23, [&] { practice::did(player, practice::Deeds::clearedInstance, 1, 520101); }},
      {24,
       [&] {  // a layer that he has beaten before
         player.ask(m_sanjie_tower_reset_tos{});
         player.ask(m_sanjie_tower_sweeping_tos{});
       }},
      {14, [&] { player.ask(m_mirror_race_match_tos{}); }}};
  for (const auto& [goal, play] : goals) {
    // The goal must stand at 0 beforehand, or an earlier deed in the list could have met it and
    // the check after `play` would prove nothing.
    EXPECT_EQ(progressOf(goal), 0) << goal;
    play();
    EXPECT_TRUE(until([&] { return progressOf(goal) == 1; }, 15)) << goal;
    pass(1);
    // Some deeds put the player into an instance. He is taken out before the next one, so that no
    // goal is tried from inside the instance of another.
    if (player.instance) practice::sendBack(player), pass(2);
  }
}

TEST_F(PlayedActivities, AFestivalDoublesTheHuntAndPaysItsWealthRanking) {
  enter({.veteran = true});
  // Measures by how much the depot grows through one request for ten draws, so finds from earlier
  // calls don't matter: 10 normally, 20 during the festival.
  const auto findsOfTenDraws = [this] {
    const auto depot = [] { return FindTreasureModel::getInstance().getHuntDepotBagData().size(); };
    const auto before = depot();
    ProtoManager::send(m_hunt_fetch_tos{.num = 10});
    pass(0.5);
    return depot() - before;
  };
  pass(3);
  EXPECT_EQ(findsOfTenDraws(), 10u);
  command(*this, "festival 1");
  EXPECT_EQ(findsOfTenDraws(), 20u);

  practice::did(onServer(), practice::Deeds::spentGold, 350000);
  // 259200 seconds are three days, enough for the festival to end and the ranking's reward to
  // arrive by mail.
  command(*this, "skip 259200");
  open(OPEN_CLOSE_MAIL_VIEW);
  EXPECT_TRUE(sees("财富排行奖励"));
}

TEST_F(PlayedActivities, AFestivalSellsDrawsAndRewards) {
  enter({.veteran = true});
  command(*this, "festival 1");
  command(*this, "recharge 100");
  EXPECT_TRUE(MainIcons::isNotice("qingdianhuodong"));
  open(OPEN_CLOSE_JIE_RI_ACTIVITY_VIEW, {.type = 1});
  press("限时抢购");
  for (const char* pack : {"高级修为礼包", "高级寻宝钥匙礼包"}) {
    pass(0.5);
    press("购买", beside(pack));
    press("确定");
    dismissQuickUse();
    // Each pack can be bought once, and its own button must be the one that turns grey.
    EXPECT_TRUE(isGrey("购买", beside(pack)));
  }

  // Scrolls to one tab and presses another: this position is meant to bring both into reach, so
  // that the later press needs no scrolling.
  scrollTo("百万金币");
  press("消费狂欢");
  press("领取奖励");
  dismissQuickUse();
  EXPECT_TRUE(sees("未达成"));

  press("百万金币");
  for (int draw = 0; draw < 4; ++draw) press("摇奖"), pass(5);
  // The icon's notice goes out only after the reward is claimed and all four draws are used, when
  // nothing is left to collect.
  EXPECT_FALSE(MainIcons::isNotice("qingdianhuodong"));
  press("前往充值");
  close(OPEN_CLOSE_RECHARGE_VIEW);
  const auto coins = myRole.silver_bind;
  // The coins are paid when the day changes, so the balance is noted before the skip. Four draws
  // fill four digits, hence a gain of more than 1000.
  command(*this, "skip 86400");
  EXPECT_GT(myRole.silver_bind, coins + 1000) << "each draw fills a digit";
}

TEST_F(PlayedActivities, ANewServersOffersRewardARechargeAndAFirstKill) {
  enter({.level = 80, .serverDay = 2});
  command(*this, "recharge 100");
  // `at` checks the range, so a shorter list of bosses ends in an exception and not in a wrong id.
  practice::did(onServer(), practice::Deeds::killed, 1,
                gameconfig::openServerConfig().new_server_first_kill_boss2.at(9)->bossID);
  pass(5);
  EXPECT_TRUE(MainIcons::isNotice("xinfutehui"));

  open(OPEN_CLOSE_PROMOTION_ACTIVITY_VIEW);
  press("领取奖励");
  dismissQuickUse();
  EXPECT_TRUE(isGrey("今日已完成"));
  press("boss首杀");
  press("领取奖励");
  EXPECT_TRUE(sees(byPicture("#common/yilingqu2.png")));
  // Both the recharge reward and the first kill held the notice up, so it may disappear only now.
  EXPECT_FALSE(MainIcons::isNotice("xinfutehui"));
}

TEST_F(PlayedActivities, ARoleGoalIsClaimed) {
  enter({.level = 80});
  command(*this, "rolegoals");
  // Having role goals is not enough for a notice; it appears once one has been met, as the wing
  // below does.
  EXPECT_FALSE(MainIcons::isNotice("heromission"));
  practice::reached(onServer(), practice::Deeds::wing, 1, 1);
  open(OPEN_CLOSE_JUESE_MUBIAO_VIEW);
  EXPECT_TRUE(MainIcons::isNotice("heromission"));
  press("领取奖励");
  EXPECT_EQ(owned(1110027), 50);
  EXPECT_FALSE(MainIcons::isNotice("heromission"));
}

TEST_F(PlayedActivities, RoleGoalsRunForADayFromWhenTheyCanBeMet) {
  constexpr int prizeOfThirdStage = 550039, stageOfWings = 250;
  enter({.veteran = true, .serverDay = 23});
  // Starts at 248, where the icon stays hidden. Going on to 249, one short of `stageOfWings`, must
  // bring it up.
  practice::setTotal(onServer(), practice::Deeds::idleStage, stageOfWings - 2);
  command(*this, "schedule 1");
  const auto icon = byPicture("#mainui/heromission.png");
  pass(2);
  EXPECT_FALSE(sees(icon)) << "his heroes have no wings yet";
  practice::reached(onServer(), practice::Deeds::idleStage, stageOfWings - 1);
  pass(2);
  EXPECT_TRUE(sees(icon));
  open(OPEN_CLOSE_JUESE_MUBIAO_VIEW);
  EXPECT_TRUE(sees("第一英雄光翼目标"));
  // Just the first hero's wing goal may be open: neither his next goal nor the same goal of the
  // second hero.
  for (const char* closed : {"第一英雄坐骑目标", "第二英雄光翼目标"}) EXPECT_FALSE(sees(closed)) << closed;

  practice::reached(onServer(), practice::Deeds::wing, 3, 1);
  // The goal is met but deliberately not claimed, and then its day runs out. The prize must reach
  // the bag all the same, while the window's mark of congratulation stays away.
  command(*this, "skip 86400");
  pass(3);
  EXPECT_FALSE(sees(icon));
  // The prize's id is not the type that lands in the bag, so it is translated before counting.
  EXPECT_EQ(owned(practice::givenType(prizeOfThirdStage)), 1) << "unclaimed";
  EXPECT_FALSE(sees(byPicture("#openServerAct/congratulation.png"))) << "he has claimed nothing";
}

TEST_F(PlayedActivities, AGradePackCountsForTheDaysSpending) {
  enter({.veteran = true, .dormant = true});
  open(OPEN_CLOSE_RECHARGE_VIEW, {.index = 6});
  for (const char* pack : {"转生1级可购买", "转生2级可购买"}) {
    pass(0.5);
    press(pack);
    press("确 定");
    dismissQuickUse();
  }
  EXPECT_TRUE(isGrey("转生2级可购买"));
  close(OPEN_CLOSE_RECHARGE_VIEW);

  open(OPEN_CLOSE_DAILYCONSUME_VIEW);
  // The two packs together make 3886, which passes the 3000 mark and leaves that one reward to
  // claim.
  EXPECT_TRUE(sees("3886/12800"));
  press("领取奖励", beside("3000元宝"));
  EXPECT_FALSE(sees("3000元宝"));
  // Counts what was gained today and not what the bag holds, so the check stands even if the item
  // is used at once.
  EXPECT_EQ(practice::totalToday(onServer(), practice::Deeds::gainedItem, 23500113), 1);
}

TEST_F(PlayedActivities, AShowcaseItemSellsOut) {
  enter({.level = 80, .gold = 1000});
  open(OPEN_CLOSE_ACTIVITYSHOW_VIEW, {});
  // The price identifies the item: 1000 less 400 leaves the 600 checked below.
  press("购 买", beside("400"));
  press("确 定");
  EXPECT_EQ(myRole.gold, 600);
  EXPECT_TRUE(isGrey("已购买"));
}

TEST_F(PlayedActivities, RefiningTurnsIngotsIntoExperience) {
  enter({.level = 80, .gold = 100, .dormant = true});
  pass(2);
  // Noted beforehand because refining also counts as a daily activity and must raise the score by
  // 5. The price of 88 leaves 12 of the 100 ingots.
  const int activeness = ActivityPlayModel::getInstance().getActivenessScore();
  open(OPEN_CLOSE_EXPLIANZHI_VIEW);
  press("点击炼制");
  EXPECT_TRUE(sees("88元宝"));
  press("确 定");
  EXPECT_TRUE(sees("炼制成功"));
  EXPECT_TRUE(sees("今日剩余炼制次数:4次"));
  EXPECT_EQ(myRole.gold, 12);
  EXPECT_EQ(ActivityPlayModel::getInstance().getActivenessScore(), activeness + 5);
}

TEST_F(PlayedActivities, AFishIsCaughtAndExchanged) {
  enter({.level = 90});
  moveTo(*this, kIsland, {42, 154});
  // The result is dereferenced without a check, so the move above must end where a fish is loaded.
  scenePorts.setSelectFish(*firstOfType(GameConstants::fishMonster));
  ASSERT_TRUE(comesToSee("有鱼上钩了", 30));
  press(byPicture("#yuanyangfish/fishBtn.png"));
  EXPECT_FALSE(sees("有鱼上钩了"));
  // Fishing holds this lock; if it stayed set after the catch, the player could not go on to the
  // exchange.
  EXPECT_FALSE(DataGlobal.collect_lock);

  talkTo(*this, 300002003);
  press("一键兑换");
  EXPECT_EQ(owned(25113001), 1);
}

TEST_F(PlayedActivities, AJadeIsFilledAtTheBonfireAndUsed) {
  enter({.level = 90});
  moveTo(*this, kIsland, {40, 58});
  talkTo(*this, 300002002);
  press("领取");
  EXPECT_TRUE(isGrey("已领取"));
  close(OPEN_CLOSE_YUAN_YANG_FIRE_NPC_VIEW);

  // Selects the bonfire through the event, as a touch on it would, and the jade then fills by
  // itself while the test waits.
  Dispatcher::dispatchEvent(NOTIFY_ELEMENT_SELECT, firstOfType(GameConstants::bonfireMonster));
  const auto jadeIcon = byPicture("#common/push_merge_neigongyu.png");
  ASSERT_TRUE(comesToSee(jadeIcon, 40));
  EXPECT_EQ(BagModel::getInstance().getJulingzhuFullNumByTypeId(29700005), 1) << "the window shows how many";
  pass(1);  // it slides in
  press(jadeIcon);
  press("领取");
  EXPECT_EQ(owned(29700005), 0);
  // Using the jade must remove its prompt along with the item.
  EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::innerPowerJade1));

  constexpr int finerJade = 29700006;
  practice::giveItem(onServer(), finerJade, 1);
  // Hands the client the server's message directly, so the second jade needs no time at the fire.
  // The item is given first, because the prompt is tied to owning it: once it is taken away below,
  // the prompt has to go too.
  say(m_cross_bonfire_can_fetch_toc{2});
  EXPECT_TRUE(MainUIModel::getInstance().hasPush(PushType::innerPowerJade2));
  practice::pay(onServer(), {practice::item(finerJade)});
  pass(0.2);
  EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::innerPowerJade2)) << "it was thrown away";
}

}  // namespace
