// Whole paths, played against the practice server.
#include "gamecore/common/travel_events.h"
#include "gamecore/common/travel_ports.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/family/family/dormant/dormant_events.h"
#include "gamecore/modules/family/family/family_depot_model.h"
#include "gamecore/modules/family/familyMap/family_map_events.h"
#include "gamecore/modules/family/familyTeamFight/family_team_fight_events.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/family_forbidden.h"
#include "gamecore/proto/provisional/family.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/stores/my_role.h"
#include "practice/companions.h"
#include "practice/contests.h"
#include "practice/earned.h"
#include "practice/family/activities.h"
#include "practice/missions/gathering.h"
#include "practice/social/teams.h"
#include "practice/travel.h"
#include "tests/modules/family/family_test.h"
#include "tests/support/partner.h"

namespace {

using namespace EventType;
using namespace familyTest;

// Waits for both sides: the client must name the map and the server must hold a map for the
// player, since later steps use either one. The answer is stored before the extra pass, which
// gives the scene a moment to settle and runs after a failed wait too.
bool reachesMap(WholeClient& game, int mapId) {
  const bool arrived = game.until([&] { return GameGlobal.map.mapId == mapId && game.onServer().map; }, 60);
  game.pass(1);
  return arrived;
}

// Lets the server play a family of two through 40 days in one jump (3456000 / 86400 = 40). Its
// money must stop at exactly 0 rather than go below, and each member of each family must be online
// or have logged in within the last day.
TEST_F(Families, WhomTheServerPlaysKeepsThemOutOfDebtAndComesByEveryDay) {
  enter({.veteran = true});
  onServer().ask(m_family_create_tos{.family_name = "青云门"});
  pass(5);
  onServer().ask(m_family_agree_f_tos{});  // a companion has applied
  ASSERT_EQ(practice::familyOf(onServer()).info.cur_members, 2);
  server().command("skip 3456000");
  pass(3);
  EXPECT_EQ(practice::familyOf(onServer()).info.money, 0);
  for (const practice::Family& family : practice::allFamilies(server()))
    for (const p_family_member_info& member : family.info.members)
      EXPECT_TRUE(member.online || member.last_login_time > server().now() - practice::kDay)
          << member.role_name;
}

// Plays a family's life in one run, so the steps build on each other: the contribution from the
// coins pays for the depot and the totem, the gold left after founding pays for the packet, and
// the companion admitted early is the deputy who later impeaches.
TEST_F(Families, IsFoundedRunAndMerged) {
  constexpr int sword = 1011007;
  enter({.level = 90, .vip = 3, .gold = 5000, .boundGold = 0, .silver = 3000000, .items = {{sword}}});
  open(OPEN_CLOSE_FAMILY_VIEW);
  press("创建帮会");
  // The space splits the name, yet it has to be refused like the unbroken words. The window stays
  // open, so the second name goes into the same box.
  type(byKey("name"), "官 方客服");
  press("确定创建");
  EXPECT_TRUE(sees("新名称不能包含如下文字"));
  type(byKey("name"), "青云门");
  press("确定创建");
  ASSERT_TRUE(comesToSee("解散帮会"));
  // Founding costs 1000 of the 5000 gold. Both kinds are added up so that the check doesn't depend
  // on which of them pays.
  EXPECT_EQ(myRole.gold + myRole.gold_bind, 4000);

  // A companion applies, is admitted and promoted.
  ASSERT_TRUE(until([] { return hasRedPoint("申请信息"); }));
  press("申请信息");
  press("同意");
  EXPECT_FALSE(hasRedPoint("申请信息"));
  press("帮会成员");
  press("慕容晴");
  press("调整职位");
  press("副会长");
  practice::Player& companion = server().companion();
  EXPECT_EQ(practice::memberOf(companion).title, FamilyTitle::deputy);
  EXPECT_TRUE(sees("副会长"));

  press("帮会信息");
  type(byKey("editBtn"), "今晚八点押镖");
  press("提 交");
  press("确 定");
  EXPECT_EQ(model().getFamilyInfo().private_notice, "今晚八点押镖");
  EXPECT_TRUE(sees("编 辑"));

  // Coins raise the family's level, and equipment goes in and out for its worth.
  press("捐 献");
  type(byKey("coins"), "3000000");
  press("捐 献");
  // A contribution point is given for each 1000 coins, so 3000000 coins make 3000.
  EXPECT_EQ(model().getMySelfFamilyContribution(), 3000);
  EXPECT_GE(model().getFamilyInfo().level, 20);
  const auto cell = byPicture(GoodsModel::getImgPathByTypeid(sword));
  press(cell, beside("我的背包"));
  press("捐 献");
  EXPECT_TRUE(sees("您捐献了赤焰剑，获得贡献度100"));
  // The left list holds the player's own goods: empty once the sword is donated, and one entry
  // long when it has been bought back.
  EXPECT_TRUE(FamilyDepotModel::getInstance().getFamilyDepotLeftGoods().empty());
  press(cell, beside(byKey("depotHeading")));
  press("兑换 100");
  EXPECT_TRUE(sees("您消耗了100点贡献度，兑换了赤焰剑"));
  EXPECT_EQ(FamilyDepotModel::getInstance().getFamilyDepotLeftGoods().size(), 1u);
  touch({10, 10});  // the offer to wear the sword takes a touch

  press("帮会图腾");
  press("升 级", beside("最大攻击"));
  // The balance runs 3000 from the coins, + 100 for the sword given, - 100 for the sword taken
  // back, - 1000 for the totem, which leaves 2000.
  EXPECT_TRUE(sees("当前贡献度：2000"));
  EXPECT_TRUE(sees("0-3"));

  press("帮会红包");
  press("发红包");
  EXPECT_TRUE(sees("确定花费1000元宝"));
  press("确 定");
  // The name of the page also occurs elsewhere in the window, so the neighbouring tab picks out
  // the dot on the tab itself. Grabbing a share must put that dot out.
  EXPECT_TRUE(hasRedPoint("帮会红包", beside("帮会图腾")));
  press(byKey("grabBtn"));
  EXPECT_TRUE(sees("成功抢到"));
  EXPECT_FALSE(hasRedPoint("帮会红包", beside("帮会图腾")));
  EXPECT_TRUE(comesToSee("【慕容晴】领取了"));

  press("帮会消息");
  for (const char* line :
       {"慕容晴加入了帮会。", "慕容晴被会长任命为副会长", "捐献了3000000金币", "兑换了【赤焰剑】"})
    EXPECT_TRUE(sees(line)) << line;

  // The deputy impeaches the leader, loses and leaves.
  companion.ask(m_family_impeachment_tos{1, 1});
  pass(3);
  // The vote may not open over the family window. It is opened by hand below, which shows that it
  // was held back and not lost.
  EXPECT_FALSE(sees("反对票")) << "the player is busy with this window";
  open(OPEN_CLOSE_FAMILY_TANKE_VIEW);
  press("反对票");
  press("投票");
  EXPECT_TRUE(sees("你已经投过票了！"));
  // A day ends the vote. One ballot against is enough for the leader to stay, and both the window
  // and its push have to disappear without a touch.
  server().command("skip 86400");
  pass(3);
  EXPECT_FALSE(sees("弹劾帮主"));
  EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::impeachment));
  companion.ask(m_family_leave_tos{});
  EXPECT_TRUE(comesToSee("慕容晴退出了本帮会。"));

  press("帮会列表");
  press("合帮", beside("铁血盟"));
  press("确 定");
  EXPECT_TRUE(sees("合帮成功"));
  press("帮会成员");
  // A member of the other family in the list proves that the merge moved people and didn't merely
  // report success.
  EXPECT_TRUE(sees("铁无双"));
}

// Follows a plain member through joining, impeaching and leaving. Leaving must clear the family
// data, the notice and the push of the running impeachment together, or the player would still be
// asked to vote in a family he has left.
TEST_F(Families, AMemberJoinsImpeachesLeavesAndMustWait) {
  enter({.veteran = true});
  open(OPEN_CLOSE_FAMILY_VIEW);
  press("申 请", beside("听雨楼"));
  open(OPEN_CLOSE_FAMILY_VIEW);
  EXPECT_FALSE(sees("申请信息"));
  press("弹劾会长");
  EXPECT_TRUE(sees("200元宝"));
  press("确 定");
  press("投票");
  // Pressing the vote button without a choice must add no request, so the newest one is still that
  // of type 3.
  EXPECT_EQ(sent<m_family_impeachment_tos>().back().type, 3) << "no vote without a choice";
  close(OPEN_CLOSE_FAMILY_TANKE_VIEW);
  press("退出帮会");
  press("确 定");
  EXPECT_FALSE(model().getFamilyData());
  EXPECT_FALSE(model().isNotice());
  EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::impeachment));
  open(OPEN_CLOSE_FAMILY_VIEW);
  // Whoever has left sees a countdown in place of the button to apply. The wait of 65 has to
  // outlast it.
  EXPECT_TRUE(sees("退会倒计时:"));
  EXPECT_FALSE(sees("申 请"));
  EXPECT_TRUE(comesToSee("申 请", 65));
}

// Entries grow by one an hour up to three: 2 becomes 3 after the first hour and stays 3 after the
// second.
TEST_F(Families, AnEntryToTheForbiddenLandComesBackEachHour) {
  enterAs(FamilyTitle::member);
  openPage("帮会活动");
  EXPECT_TRUE(sees("今日还可参加2次"));
  server().command("skip 3600");
  EXPECT_TRUE(comesToSee("今日还可参加3次"));
  server().command("skip 3600");
  // A fixed pass and not a wait, because the text is there already and a wait would succeed before
  // a wrong fourth entry could appear.
  pass(2);
  EXPECT_TRUE(sees("今日还可参加3次"));

  for (int twice = 0; twice < 2; ++twice) practice::useForbiddenLandEntry(onServer());
  pass(1);
  // Two hours in a single jump must credit two entries, not one: 3 - 2 used + 2 = 3.
  server().command("skip 7200");  // the player was away
  pass(1);
  EXPECT_EQ(practice::forbiddenLandEntries(onServer()), 3);
}

// Asking for a reward is also the way out of a cleared land. A player whose reward has been
// collected beforehand must still be led out by that request, or he would be stuck inside.
TEST_F(Families, WhoeverHasNothingToClaimStillLeavesAClearedForbiddenLand) {
  enterAs(FamilyTitle::member);
  onServer().ask(m_family_forbidden_fb_add_team_tos{});
  pass(2);
  onServer().ask(m_family_forbidden_fb_start_tos{});
  pass(7);
  const int land = GameGlobal.map.mapId;
  // The comma keeps the pass inside the loop, so the second fight is won only after the next boss
  // has had time to appear.
  for (int boss = 0; boss < 2; ++boss) server().command("win-fight"), pass(1.5);
  practice::collect(onServer(), "forbiddenLand");
  pass(0.5);
  // Collecting alone moves nobody, which makes the later change of map the work of the reward
  // request.
  EXPECT_EQ(GameGlobal.map.mapId, land);
  onServer().ask(m_family_forbidden_fb_fast_join_tos{});  // leads nobody back into it
  onServer().ask(m_family_forbidden_fb_reward_tos{});
  EXPECT_TRUE(until([land] { return GameGlobal.map.mapId != land; }, 5));
}

TEST_F(Families, AFriendFollowsIntoTheFamilyAndComesWhenCalled) {
  enter({.level = 90});
  open(OPEN_CLOSE_FAMILY_VIEW);
  press("申 请");
  ASSERT_TRUE(comesToSee("退出帮会"));
  pass(4);
  close(OPEN_CLOSE_FAMILY_VIEW);
  // The run starts at 23:57 and each boss takes a skip of 100 seconds, so the claim falls after
  // midnight (23:57:00 + 200 s = 00:00:20). The new day's two entries must then be untouched.
  server().command("clock 23:57");
  enterActivity(*this, 1);
  press("创建小队");
  ASSERT_TRUE(reachesMap(*this, 500100));
  EXPECT_TRUE(sees("1/4"));
  press(byKey("callBtn"));
  EXPECT_TRUE(comesToSee("2/4"));
  // The count must fall when the companion leaves and rise again on a second call, so one call
  // doesn't use up the button.
  practice::sendBack(server().companion());
  EXPECT_TRUE(comesToSee("1/4"));
  press(byKey("callBtn"));
  EXPECT_TRUE(comesToSee("2/4"));

  press("开 启");
  for (const char* boss : {"禁地魔卫(0/1)", "暗黑教主(0/1)"}) {
    // The line of the next boss is awaited first; a kill before the boss is there would have no
    // target.
    ASSERT_TRUE(comesToSee(boss));
    server().command("skip 100");
    killOne(*this);
  }
  practice::sendBack(server().companion());
  press("领取奖励");
  EXPECT_TRUE(comesToSee("经验10000000")) << "who leaves takes nothing from the others";
  EXPECT_EQ(model().getFamilyActivityData(1)->times, 2) << "the run was yesterday's";
}

// Hands a player a chest on the server without any touch. The gathering comes before the jump, so
// that he arrives at the cell with the chest already his.
void bringChest(practice::Player& player) {
  practice::Gathered chest{.typeId = 500000101};
  practice::happen(player, chest);
  practice::jumpTo(player, {50, 46});
}

// Three chests at 10 points each make the 30 beside the family's name: one from the leader and two
// from the friend. The friend is expelled before the result, so a family that lost his share would
// show 10.
TEST_F(Families, WhatAMemberHasGatheredStaysWithTheFamilyThatExpelsHim) {
  enterAs(FamilyTitle::leader);
  practice::Player& friendly = server().companion(2);
  ASSERT_EQ(practice::runCommand(server(), "family 5", &friendly), "");
  enterActivity(*this, 3, 60);
  friendly.ask(m_activity_join_tos{36});
  pass(1);
  bringChest(onServer());
  for (int chests = 0; chests < 2; ++chests) bringChest(friendly), pass(1.5);
  onServer().ask(m_family_fire_tos{friendly.id()});
  // The activity is started with 60, so waiting 70 reaches past its end to the result.
  ASSERT_TRUE(comesToSee("最佳表现", 70));
  EXPECT_THAT(fmt::to_string(fmt::join(texts(), " ")),
              testing::HasSubstr("30 " + model().getFamilyInfo().family_name));
}

// Delivers chests without a break until the instance closes and remembers the highest score seen.
// The score read afterwards must equal it, so nothing is added or taken away once the result
// stands.
TEST_F(Families, AChestOfTheLastSecondBringsNoSecondResult) {
  enterAs(FamilyTitle::leader);
  server().setClock(server().now() + 0.1);  // its seconds begin between those of the map
  enterActivity(*this, 3, 10);
  const auto score = [this] {
    // The standing is dereferenced unchecked, so it has to exist right after the entry and still
    // after the instance has closed.
    return practice::standingIn(server(), "familyGathering", onServer().id())->score;
  };
  auto most = score();
  while (onServer().instance) {
    bringChest(onServer());
    pass(0.1);
    most = std::max(most, score());
  }
  // More than one chest's worth, so that the comparison below doesn't pass on an activity in which
  // hardly anything was delivered.
  EXPECT_GT(most, 10);
  EXPECT_EQ(score(), most);
}

TEST_F(Families, TheForbiddenLandIsCleared) {
  enterAs(FamilyTitle::member);
  enterActivity(*this, 1);
  press("创建小队");
  ASSERT_TRUE(reachesMap(*this, 500100));
  EXPECT_FALSE(sees("帮会信息"));
  // Starting, cancelling and starting again shows that a cancelled countdown leaves the button
  // usable.
  press("开 启");
  press("单人挑战");
  press("取消开启");
  press("开 启");
  press("单人挑战");
  for (const char* boss : {"禁地魔卫(0/1)", "暗黑教主(0/1)"}) {
    ASSERT_TRUE(comesToSee(boss));
    press("前 往");
    EXPECT_TRUE(until([] { return travelPorts.isAutoFight(); }, 40)) << boss;
    // Walking to the boss ends in auto-fight. It is switched off so that the kill comes from the
    // helper and not from two sides at once.
    Dispatcher::dispatchEvent(TO_AUTO_FIGHT, false);
    killOne(*this);
  }
  press("领取奖励");
  EXPECT_TRUE(until([] { return !FamilyModel::isInFamilyActivityMap() && !sees("完成条件"); }));
  // One of the day's two entries is used up.
  EXPECT_EQ(model().getFamilyActivityData(1)->times, 1);
}

// Each floor holds five monsters: after four the way down is still refused, and the fifth kill
// opens it. The second floor is the last one here, so the loop ends before another descent.
TEST_F(Families, ABossFloorOpensOnlyWhenItIsCleared) {
  enterAs(FamilyTitle::member);
  enterActivity(*this, 2);
  for (const int floor : {890001, 890002}) {
    ASSERT_TRUE(reachesMap(*this, floor));
    for (int monster = 0; monster < 4; ++monster) killOne(*this);
    press("前往下层");
    EXPECT_TRUE(sees("怪物没有击杀完"));
    killOne(*this);
    EXPECT_TRUE(sees("已击杀"));
    if (floor == 890002) break;
    press("前往下层");
    EXPECT_TRUE(comesToSee("进入帮派BOSS二层获得"));
  }
  press("退 出");
  EXPECT_TRUE(until([] { return !sees("前往下层"); }));
  // The flag of the dead boss belongs to the visit; if it outlived the exit, the next visit would
  // start out as cleared.
  EXPECT_FALSE(model().isFamilyBossDead);
}

// The chest has to survive a cancelled exit and a lost connection before it is handed in, so the
// 10 points at the end prove that both sides still knew of it.
TEST_F(Families, AChestIsGatheredAndHandedIn) {
  enterAs(FamilyTitle::member);
  enterActivity(*this, 3);
  ASSERT_TRUE(reachesMap(*this, 500000));
  EXPECT_FALSE(sees("帮会禁地"));
  press("提交宝箱");
  EXPECT_TRUE(sees("请先去采集宝箱"));
  const auto chests = ElementsManager::getAll<Monster>();
  ASSERT_FALSE(chests.empty());
  travelPorts.send_Collect((*chests.begin()).mdata.monsterid);
  ASSERT_TRUE(until([] {
    return !MainUIModel::getInstance().getActorBuffsByType(MainUIModel::carriedChestBuffType).empty();
  }));
  press("退 出");
  press("取 消");
  loseLine();
  press("提交宝箱");
  EXPECT_TRUE(until([] { return texts(byKey("own")).at(2) == "10"; }));
  // Half an hour ends the activity, and the result opens by itself.
  server().command("skip 1800");
  EXPECT_TRUE(comesToSee("最佳表现"));
}

TEST_F(Families, TheCartIsEscortedToItsGoal) {
  enterAs(FamilyTitle::leader);
  enterActivity(*this, 4, 15);  // the time runs out on the way
  ASSERT_TRUE(comesToSee("1000/1000"));
  Dispatcher::dispatchEvent(TO_AUTO_FIGHT, true);  // of the two modes the later one counts
  press("自动押送");
  const p_pos start = onServer().role().pos.pos;
  ASSERT_TRUE(comesToSee("押送成功", 120));
  // The start is taken from the server's position, so the distance shows that the player really
  // moved and not just his picture.
  EXPECT_GT(practice::distance(start, onServer().role().pos.pos), 10) << "the player followed";
  EXPECT_FALSE(model().getYaBiaoState());
  const double coins = myRole.silver_bind;
  press("双倍领取");
  press("确 定");
  EXPECT_EQ(myRole.silver_bind - coins, 2000000);
}

// The escort starts although the server plays the leader. A member who hasn't joined keeps his
// usual panel, and one who joined but is on another map when it ends gets neither the success
// window nor a leftover escort panel.
TEST_F(Families, TheCartWaitsForItsEscortAndPaysNobodyElse) {
  enterAs(FamilyTitle::member);
  server().command("family-start 4 1800");
  pass(60);
  const practice::Family& family = practice::allFamilies(server()).at(0);
  EXPECT_EQ(family.escortStatus, FamilyActivity::underWay) << "the leader is played by the server";
  EXPECT_FALSE(sees("帮会押镖")) << "the missions keep their place";
  openPage("帮会活动");
  press(byKey("enterBtn"), beside(byPicture("#familyActivily/bg_4.png")));
  press("确 定", beside("是否参加活动？"));
  ASSERT_TRUE(comesToSee("1000/1000"));
  pass(2);
  press("传送到镖车");
  EXPECT_TRUE(sees("你已经在镖车旁边")) << "nobody pays for a way of no cells";

  practice::sendTo(onServer(), 100003);
  // The reference follows the server's own record, so the wait sees the status change.
  ASSERT_TRUE(until([&] { return family.escortStatus != FamilyActivity::underWay; }, 120));
  pass(2);
  EXPECT_FALSE(sees("押送成功"));
  EXPECT_FALSE(sees("帮会押镖"));
}

// Contribution earned without a family waits for one: 100 from the item on top of the 50000 that
// joining brings here.
TEST_F(Families, ContributionIsNeverLost) {
  enter({.veteran = true});
  constexpr int contribution = 21000214;
  practice::give(onServer(), {practice::item(contribution, 100)});
  pass(2);
  join(*this);
  pass(1);
  EXPECT_EQ(practice::memberOf(onServer()).family_contribution, 50100) << "it waited for the family";

  // The mission that the donation fulfils is worth 200.
  practice::give(onServer(), {practice::silver(10000)});
  onServer().ask(m_family_donate_tos{.donate_type = 2, .donate_value = 10000});
  practice::Family& larger = practice::allFamilies(server()).at(1);
  // One level more makes the other family the larger of the two before the merge is requested.
  larger.info.level = practice::allFamilies(server()).at(0).info.level + 1;
  onServer().ask(m_family_merge_req_tos{larger.info.family_id});
  // 10000 coins give 10 points and the mission 200, so the merge has to carry over 50310.
  EXPECT_EQ(practice::memberOf(onServer()).family_contribution, 50100 + 10 + 200);
}

TEST_F(Families, TheOtherMembersFightTheGuardiansToo) {
  enterAs(FamilyTitle::member);
  // Two days pass one at a time, each with a pass, so that the server can play the other members'
  // fights. The second guardian is closed to a newcomer until the first is beaten, as the next
  // test shows.
  for (int twice = 0; twice < 2; ++twice) {
    server().command("skip 86400");
    pass(1);
  }
  openPage("帮会守护神");
  press("守护神·白虎");
  press("挑 战");
  EXPECT_TRUE(reachesMap(*this, 230001)) << "the first of them is beaten";
}

// The guardians open in order: the second is refused while the first stands. Beating the first
// gives a rank and a reward that can be claimed once the player is back outside.
TEST_F(Families, AGuardianIsBeatenAndItsRewardClaimed) {
  enterAs(FamilyTitle::member);
  openPage("帮会守护神");
  press("守护神·白虎");
  press("挑 战");
  EXPECT_TRUE(sees("请先通关之前的BOSS"));
  touch({20, 20});
  press("守护神·青龙");
  press("挑 战");
  ASSERT_TRUE(reachesMap(*this, 230001));
  EXPECT_TRUE(sees("怪物0/1"));
  killOne(*this);
  press("退出");
  ASSERT_TRUE(until([] { return !sees("怪物0/1"); }));
  pass(2);
  openPage("帮会守护神");
  EXPECT_TRUE(sees("今日挑战次数:2"));
  press("守护神·青龙");
  EXPECT_TRUE(sees("我的排名:1"));
  press("领取奖励");
  EXPECT_TRUE(sees("已领取"));
}

TEST_F(Families, WhoLeavesTheFamilyIsLedOutOfItsInstanceWithHisReward) {
  enterAs(FamilyTitle::member);
  openPage("帮会守护神");
  press("挑战中");
  press("挑 战");
  ASSERT_TRUE(reachesMap(*this, 230001));
  killOne(*this);
  constexpr int scroll = 20000702;
  // Counted after the kill, so the one scroll more is what leaving the family hands over.
  const std::int64_t before = practice::countInBag(onServer(), scroll);
  ProtoManager::send(m_family_leave_tos{});
  EXPECT_TRUE(until([] { return GameGlobal.map.mapId != 230001; }, 5));
  EXPECT_EQ(practice::countInBag(onServer(), scroll), before + 1);
}

TEST_F(Families, SuppliesAreCarriedToTown) {
  enterAs(FamilyTitle::member, true);
  open(OPEN_CLOSE_FAMILYMAP_VIEW);
  press("立即前往");
  ASSERT_TRUE(reachesMap(*this, 67001));
  // The supplies are taken at 23:58 and 180 seconds are skipped, so they arrive after 00:01. They
  // count for the day they were taken on, and the new day keeps its three runs.
  server().command("clock 23:58");
  open(OPEN_NPC_TALK_VIEW, {.npcId = 10000311});
  press("运 送");
  EXPECT_TRUE(comesToSee("帮会领地  ("));
  server().command("skip 180");
  // The arrows lead to the left, where the exit is, and in town to the right.
  const auto arrowsFrom = [this](int map, MapCell cell) {
    practice::sendTo(onServer(), map, cell);
    EXPECT_TRUE(reachesMap(*this, map));
    pass(2);
    return find(byPicture("#common/arrowGuide.png"))->convertToWorldSpace({}).x;
  };
  EXPECT_LT(arrowsFrom(67001, {15, 88}), 640);
  EXPECT_GT(arrowsFrom(100002, {160, 228}), 640);
  press("_物资输送点");
  ASSERT_TRUE(comesToSee("运送奖励:"));
  press("领取奖励");
  EXPECT_TRUE(comesToSee("今天还能运送3次物资")) << "this one was yesterday's";
  EXPECT_FALSE(sees("请护送物资车"));
}

TEST_F(Families, ADemonIsHunted) {
  enterAs(FamilyTitle::member, true);
  open(OPEN_CLOSE_FAMILY_TEAM_MANAGER_VIEW);
  press("开始诛魔");
  press("创建队伍");
  close(OPEN_CLOSE_TEAM_VIEW);
  press("开始诛魔");
  press("招募队员");
  press("招募队员");
  // The second press on recruiting must send nothing more.
  EXPECT_EQ(sent<m_family_zhumo_zhaomu_tos>().size(), 1u);
  press("点击前往");
  ASSERT_TRUE(comesToSee("进入副本"));
  // Companions are brought to the player first, because the whole team is expected inside the
  // instance below.
  for (practice::Player* hunter : practice::teamOf(onServer()))
    if (hunter->isCompanion()) practice::bringTo(*hunter, onServer());
  press("进入副本");
  ASSERT_TRUE(reachesMap(*this, 640011));
  EXPECT_EQ(onServer().map->players.size(), practice::teamOf(onServer()).size());
  killOne(*this);
  EXPECT_TRUE(sees("（1/1）"));
  EXPECT_TRUE(comesToSee("当前进度：1/2"));
}

// Adds a second client to the family tests. It takes no part until a test lets it enter.
struct Hunts : Families {
  Partner other;
};

TEST_F(Hunts, AFollowerComesAlongTwiceADay) {
  enterAs(FamilyTitle::member, true);
  other.enter(*this, "顾清歌", {.veteran = true, .dormant = true});
  practice::sendTo(other.onServer(), *onServer().map, practice::cellOf(onServer().role().pos.pos));
  practice::joinTeam(onServer(), other.onServer());
  pass(2);
  other.does([](WholeClient& follower, const std::string&) {
    follower.close(OPEN_CLOSE_TEAM_VIEW);
    return std::string();
  });
  ProtoManager::send(m_family_zhumo_mission_tos{});
  // The first round must leave the follower's task open and the second complete it, so the loop
  // value is also the expected answer.
  for (const bool wasLast : {false, true}) {
    ProtoManager::send(m_family_zhumo_enter_tos{});
    ASSERT_TRUE(reachesMap(*this, 640011));
    pass(1);
    other.press("传 送");
    pass(3);
    killOne(*this);
    pass(8);
    EXPECT_EQ(other.sees("今日诛魔任务已完成"), wasLast);
  }
}

// Opens one dialog after another in a single session, so the contribution adds up across them.
TEST_F(Families, TheDormantDialogsReachTheServer) {
  enterAs(FamilyTitle::leader, true);
  open(OPEN_CLOSE_FAMILY_DONATE_VIEW);
  press("捐 献");
  press("确 定");
  EXPECT_EQ(model().getMySelfFamilyContribution(), 50010);

  open(OPEN_CLOSE_FAMILY_MISSION_VIEW);
  press("领 奖");
  EXPECT_TRUE(sees("已领奖"));
  press("职位奖励");
  press("领 取", beside("奖励: 100000贡献度"));
  // 50010 after the donation, + 200 for the mission, + 100000 for the title, makes 150210. The
  // shop below then takes 50.
  EXPECT_EQ(model().getMySelfFamilyContribution(), 150210);
  close(OPEN_CLOSE_FAMILY_MISSION_VIEW);

  open(OPEN_CLOSE_FAMILY_SHOP_VIEW);
  press("兑 换", beside("剩余：20个"));
  press("确 定");
  EXPECT_TRUE(sees("剩余：19个"));
  EXPECT_TRUE(sees("贡献度：150160"));
  close(OPEN_CLOSE_FAMILY_SHOP_VIEW);

  open(OPEN_CLOSE_FAMILY_LEVEL_UP_VIEW);
  server().command("family-funds 9000000");
  pass(1);
  press("升 级");
  EXPECT_TRUE(sees("当前等级：26"));
  close(OPEN_CLOSE_FAMILY_LEVEL_UP_VIEW);

  open(OPEN_CLOSE_FAMILY_RENAME_VIEW);
  // Cancel leaves this window open, since the name is typed into it right afterwards.
  press("取 消");
  type(byKey("name"), "望月楼");
  press("确 定");
  EXPECT_EQ(model().getFamilyInfo().family_name, "望月楼");
  EXPECT_FALSE(sees("帮会改名"));

  server().command("family-applicants");
  open(OPEN_CLOSE_FAMILY_APPLY_VIEW);
  press("设 置");
  type(byKey("power"), "200001");
  press("确 定");
  EXPECT_TRUE(sees("不能超过最大战力值"));
  type(byKey("power"), "3");
  press("确 定");
  press("全选");
  press("同 意");
  pass(1);
  // The box counts in ten thousands, so 3 is stored as 30000. The refused 200001 before it must
  // leave no trace.
  EXPECT_EQ(practice::familyOf(onServer()).joinPower, 30000);
  EXPECT_EQ(practice::familyOf(onServer()).info.cur_members, 11);

  open(OPEN_CLOSE_FAMILY_SACRIFICE_VIEW);
  for (int offering = 0; offering < 3; ++offering) {
    press("献祭", beside("+38万帮会贡献"));
    pass(2);
  }
  // Three offerings of five are made, which is also enough for the reward claimed next.
  EXPECT_TRUE(sees("剩余次数：2"));
  press(byPicture(GoodsModel::getImgPathByTypeid(20500801)), beside("50000"));
  press("领 取");
  EXPECT_TRUE(sees(byPicture("#familySacrifice/yilingqu.png")));
}

}  // namespace
