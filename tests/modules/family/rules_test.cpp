// The client's own rules, with the test speaking for the server.
#include "gamecore/common/main_icons.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/family/family/dormant/dormant_events.h"
#include "gamecore/modules/family/family/family_depot_model.h"
#include "gamecore/modules/family/familyMap/supply_views.h"
#include "gamecore/proto/family_escort_prisoner.h"
#include "gamecore/proto/race.h"
#include "gamecore/stores/my_role.h"
#include "tests/modules/family/family_test.h"
#include "tests/support/player.h"

namespace {

using namespace EventType;
using namespace familyTest;

// Builds the server's answer about the player's family. The player belongs to it only if a test
// lists his role id among the members.
m_family_self_toc familyWith(std::vector<p_family_member_info> members) {
  return {.succ = true, .family_info = {.family_id = 7, .level = 1, .members = std::move(members)}};
}

// The silent server leaves the model with nothing but what the test says. Online members come
// first, here 60 before 50 by level; the offline ones follow by latest login, so 102 with login 20
// precedes 101 with 10 in spite of its title. The player isn't listed and so has no title.
TEST_F(Families, MembersAreOrderedAndOnlyAStatedTitleCounts) {
  enter({.silent = true});
  model().initFamilyInfor(familyWith({{.role_id = 101, .title = 1, .last_login_time = 10},
                                      {.role_id = 102, .title = 5, .last_login_time = 20},
                                      {.role_id = 103, .title = 2, .online = true, .role_level = 50},
                                      {.role_id = 104, .title = 2, .online = true, .role_level = 60}}));
  std::vector<double> order;
  for (const auto& member : model().getFamilyInfo().members) order.push_back(member.role_id);
  EXPECT_EQ(order, (std::vector<double>{104, 103, 102, 101}));
  EXPECT_EQ(model().getMyTitle(), FamilyTitle::none);

  // A lower number is a higher title, and 0 means none.
  struct Case {
    int mine, his, wanted;
    bool may;
  };
  // The leader may give away his own title, but others may only hand out titles below their own,
  // and only to members below them. So 2 makes a 5 into a 3 but not into a 2, and 3 can't touch
  // another 3. Giving someone the title he has already is refused as well.
  for (const Case& one : {Case{1, 2, 1, true},
                          {1, 2, 2, false},
                          {2, 5, 3, true},
                          {2, 5, 2, false},
                          {3, 5, 4, true},
                          {3, 3, 4, false},
                          {4, 5, 5, false},
                          {0, 5, 4, false}}) {
    model().initFamilyInfor(familyWith({{.role_id = myRole.role_id, .title = one.mine}}));
    EXPECT_EQ(model().mayAppoint(one.his, one.wanted), one.may) << one.mine << one.his << one.wanted;
  }
}

// Skills are kept in the order of their ids, 2, 3, 7, whatever order they arrive in. The second
// list raises skill 2 from 5 to 9 and must leave the 4 and the 6 alone. A refused level-up shows
// its reason and keeps level 25.
TEST_F(Families, APartialSkillListChangesOnlyItsSkillsAndAFailedLevelUpNothing) {
  enterAs(FamilyTitle::leader);
  say(m_family_skill_list_toc{{{3, 4}, {2, 5}, {7, 6}}});
  say(m_family_skill_list_toc{{{2, 9}}});
  std::vector<int> levels;
  for (const auto& skill : model().getFamilyNewSkills()) levels.push_back(skill.level);
  EXPECT_EQ(levels, (std::vector{9, 4, 6}));
  say(m_family_uplevel_toc{.reason = "资金不足"});
  EXPECT_EQ(model().getFamilyInfo().level, 25);
  EXPECT_TRUE(sees("资金不足"));
}

// The page is open when the answer comes, so the new level has to reach it without being reopened.
TEST_F(Families, ARaisedLevelShowsAtOnce) {
  enterAs(FamilyTitle::leader);
  openPage("帮会信息");
  say(m_family_uplevel_toc{.succ = true, .new_level = 26, .money = 1234567});
  EXPECT_EQ(texts(byKey("level")), std::vector<std::string>{"26"});
}

// The login asks for the family by the same message as opening the window does, so the client must
// tell the two apart. The login's answer may light the icon but open no window.
TEST_F(Families, TheLoginRequestOpensNothingAndItsFailureSwallowsNothing) {
  enterAs(FamilyTitle::leader);
  EXPECT_FALSE(sees("帮会信息"));
  EXPECT_TRUE(MainIcons::isNotice("family"));
  silence<m_family_self_tos>();
  // Repeats the login while its request gets no reply, then delivers a failure. The window opened
  // next must still come up on the page asked for, and not be dropped with that failure.
  Dispatcher::dispatchEvent(GAME_ENTER);
  pass(2);
  say(m_family_self_toc{});
  silence<m_family_self_tos>(false);
  open(OPEN_CLOSE_FAMILY_VIEW, {.index = FamilyEntry::depot});
  EXPECT_TRUE(sees("我的背包"));
}

// Losing the right to manage closes just the applications and falls back to the page of an
// ordinary member. Losing the family closes the window and the running escort and clears the title
// and the icon's notice.
TEST_F(Families, ADemotedManagerLosesTheApplicationsAndAnExpelledOneEverything) {
  enterAs(FamilyTitle::elder);
  openPage("申请信息");
  say(m_family_set_title_toc{.succ = true, .role_id = myRole.role_id, .title = FamilyTitle::elite});
  EXPECT_FALSE(sees("申请信息"));
  EXPECT_TRUE(sees("我的职务:"));
  say(m_family_escort_prisoner_info2_toc{500, static_cast<int>(GameGlobal.serverTime) + 60});
  practice::showFamily(onServer(), nullptr);
  pass(1);
  EXPECT_FALSE(sees("帮会信息"));
  EXPECT_FALSE(sees("帮会押镖"));
  EXPECT_EQ(model().getMyTitle(), FamilyTitle::none);
  EXPECT_FALSE(MainIcons::isNotice("family"));
}

// This window stays open after the expulsion, but its rows must go, or the player could still ask
// to raise skills he no longer has.
TEST_F(Families, AnExpelledPlayersOpenListsAreEmptied) {
  enterAs(FamilyTitle::leader, true);
  open(OPEN_CLOSE_FAMILY_SKILLS_VIEW);
  ASSERT_TRUE(sees("升级技能"));
  practice::showFamily(onServer(), nullptr);
  pass(1);
  EXPECT_TRUE(sees("帮会技能"));
  EXPECT_FALSE(sees("升级技能"));
}

// Each asking family gets a push of its own, so a second request doesn't overwrite the first.
// Closing the window counts as an answer and sends the refusal to family 1, which leaves 2 and 3
// waiting.
TEST_F(Families, NoMergeRequestIsLostAndClosingOneRefusesIt) {
  enter({.silent = true});
  say(m_family_merge_req_toc{.family_id = 1, .family_name = "甲"});
  say(m_family_merge_req_toc{.family_id = 2, .family_name = "<b>乙"});
  tapPush(*this, PushType::familyMerge);
  press(byPicture("#common/tipsClose.png"));
  EXPECT_EQ(sent<m_family_merge_refuse_tos>().at(0).family_id, 1);
  say(m_family_merge_req_toc{.family_id = 3, .family_name = "丙"});
  EXPECT_EQ(MainUIModel::getInstance().getTuiSongNumByType(PushType::familyMerge), 2);
  tapPush(*this, PushType::furtherMergeFirst);
  // The name holds markup on purpose: it must appear as typed and not be read as a tag.
  EXPECT_TRUE(sees("<b>乙向你发起"));
  press("同 意");
  EXPECT_EQ(sent<m_family_merge_agree_tos>().at(0).family_id, 2);
}

// A repeated request from one family replaces the earlier one instead of joining it. Unchanged
// terms don't disturb a player who is reading them; changed terms close the window and push anew,
// so that he can't agree to terms that no longer hold.
TEST_F(Families, AMergeIsAgreedToOnItsNewestTerms) {
  enter({.silent = true});
  const auto ask = [this](bool keepsTitles) {
    say(m_family_merge_req_toc{.family_id = 1, .keep_status = keepsTitles, .family_name = "甲"});
  };
  ask(true);
  ask(false);
  EXPECT_EQ(MainUIModel::getInstance().getTuiSongNumByType(PushType::familyMerge), 1);
  tapPush(*this, PushType::familyMerge);
  EXPECT_TRUE(sees("原帮会职务将取消"));
  ask(false);
  EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::familyMerge)) << "the player reads it already";
  ask(true);
  EXPECT_FALSE(sees("原帮会职务将取消"));
  tapPush(*this, PushType::familyMerge);
  EXPECT_TRUE(sees("原帮会职务、帮贡"));
}

TEST_F(Families, EveryInvitationIsAnswered) {
  enter({.silent = true});
  // The first element fixes the type that the plain braces after it take on. Family 1 invites
  // twice and must be asked about once: after its refusal the next push is family 2, and then none
  // is left.
  for (const auto& [id, name] : {std::pair(1.0, "甲盟"), {2.0, "乙盟"}, {1.0, "甲盟"}})
    say(m_family_invite_toc{.family_id = id, .role_name = "洛青衣", .family_name = name});
  tapPush(*this, PushType::familyInvitation);
  EXPECT_TRUE(sees("邀请你加入帮会甲盟"));
  press("取 消");
  tapPush(*this, PushType::familyInvitation);
  press("确 定", beside("邀请你加入帮会乙盟"));
  EXPECT_EQ(sent<m_family_agree_tos>().at(0).family_id, 2);
  EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::familyInvitation));
}

TEST_F(Families, WhatThePlayerTypesIsCheckedBeforeItIsSent) {
  // The purse holds more than the largest amount typed below, so a lack of coins can't be what
  // stops a donation.
  enter({.veteran = true, .silver = 9e9});
  join(*this);
  // A row without a button expects its tip as soon as the typing ends.
  struct Case {
    const char *page, *box;
    std::string text;
    const char *button, *tip;
  };
  std::string longNotice;
  for (int letter = 0; letter < 31; ++letter) longNotice += "好";
  // Most values lie one step past a limit: 31 characters for 30, 9999 for 10000, 101 for 100, 999
  // for 1000. 4294977296 is 2^32 + 10000, which would pass for a valid 10000 if it were cut to 32
  // bits.
  for (const Case& one : {Case{"帮会信息", "editBtn", longNotice, nullptr, "公告内容不能超过30个字"},
                          {"帮会信息", "editBtn", "加我abc", nullptr, "含敏感字符"},
                          {"帮会仓库", "coins", "10000.5", nullptr, "请输入整数"},
                          {"帮会仓库", "coins", "9999", "donateBtn", "每次捐献不能少于10000"},
                          {"帮会仓库", "coins", "4294977296", "donateBtn", "每次捐献不能多于"},
                          {"帮会红包", "count", "101", "sendBtn", "红包数量不能多于100个"},
                          {"帮会红包", "gold", "999", "sendBtn", "每次发放不低于1000元宝"}}) {
    openPage(one.page);
    type(byKey(one.box), one.text);
    if (one.button) press(byKey(one.button));
    EXPECT_TRUE(sees(one.tip)) << one.tip;
  }
  EXPECT_TRUE(sent<m_family_donate_tos>().empty());
  EXPECT_TRUE(sent<m_family_red_packets_send_tos>().empty());
}

// Both buttons get a second tap at once in the same place. A donation must swallow it, since it
// would cost coins twice, while the totem takes each tap as a further level.
TEST_F(Families, ADoubleTouchDonatesOnceAndRaisesATotemTwice) {
  enterAs(FamilyTitle::leader);
  for (const auto& [page, button, row] :
       {std::tuple("帮会仓库", "捐 献", "捐献金币"), {"帮会图腾", "升 级", "最大攻击:"}}) {
    openPage(page);
    press(button, beside(row));
    player::tapAgain(player::boundsOf(*find(button, beside(row))).center());
  }
  EXPECT_EQ(sent<m_family_donate_tos>().size(), 1u);
  EXPECT_EQ(sent<m_family_skill_upgrade_tos>().size(), 2u);
}

TEST_F(Families, TheTouchThatEndsARefusedInputAsksWithWhatIsLeftOfIt) {
  enterAs(FamilyTitle::member);
  openPage("帮会红包");
  press(byKey("count"));
  // Typed without ending the input, so the next press does two things: it ends the input, which is
  // refused, and asks about sending. The question must stand on the 10 left in the box and not on
  // a 5 cut from the refused text.
  player::types("5个");
  press("发红包");
  EXPECT_TRUE(sees("请输入整数"));
  EXPECT_TRUE(sent<m_family_red_packets_send_tos>().empty());
  press("确 定");
  EXPECT_EQ(sent<m_family_red_packets_send_tos>().at(0).num, 10);
}

// The server knows the player as an elder, while the client is set back to a member and has a
// refresh pending without a reply. Reconnecting must fetch the title again and drop the escort,
// which the server knows nothing of, but open no window by itself.
TEST_F(Families, WhatALostConnectionSwallowedIsMadeUpFor) {
  enterAs(FamilyTitle::elder);
  say(m_family_escort_prisoner_info2_toc{500, static_cast<int>(GameGlobal.serverTime) + 600});
  model().updateFamilyMemberTitle(myRole.role_id, FamilyTitle::member);  // as before a promotion
  silence<m_family_self_tos>();
  say(m_family_agree_f_toc{});  // starts a refresh that gets no reply
  silence<m_family_self_tos>(false);

  loseLine();
  EXPECT_EQ(model().getMyTitle(), FamilyTitle::elder);
  EXPECT_FALSE(sees("帮会押镖"));
  EXPECT_FALSE(sees("帮会信息"));
  // The unanswered refresh may not block this request.
  open(OPEN_CLOSE_FAMILY_VIEW);
  EXPECT_TRUE(sees("帮会信息"));
}

TEST_F(Families, TheDepotFiltersComposesAndProtectsYoungServers) {
  enter({.veteran = true, .serverDay = 7});
  join(*this);
  openPage("帮会仓库");
  // From here the depot holds just what the test sends.
  silence();
  const auto& depot = FamilyDepotModel::getInstance();
  say(m_fmldepot_info_toc{{{.id = 1, .typeid_ = 1011007, .level = 60},
                           {.id = 2, .typeid_ = 1011010, .level = 80},
                           {.id = 3, .typeid_ = 1011007, .level = 60}}});
  // The highest level stands first, so the piece of level 80 leads although it was sent second.
  EXPECT_EQ(depot.getFamilyDepotRightGoods().at(0)->id, 2);
  press("合成装备");
  press("确 定");
  EXPECT_TRUE(sees("合成材料不足"));
  press("摧毁装备");
  press(byPicture(GoodsModel::getImgPathByTypeid(1011010)), beside(byKey("depotHeading")));
  press("确 定");
  // Day 7 itself still counts as protected.
  EXPECT_TRUE(sees("开服7天后才可以摧毁1转装备"));

  // A copy, so the model learns of each change through the message alone. The filter must follow
  // the contribution without another press: two pieces can be had for 100 and none for 0.
  p_family_member_info me = *model().getSelfFamilyMemberData();
  me.family_contribution = 100;
  say(m_family_update_member_toc{me});
  press("显示可兑换");
  EXPECT_EQ(depot.getFamilyDepotRightGoods().size(), 2u);
  me.family_contribution = 0;
  say(m_family_update_member_toc{me});
  EXPECT_TRUE(depot.getFamilyDepotRightGoods().empty());
  press("帮会信息");
  // Leaving the page ends the destroying mode; otherwise a touch on the next visit could destroy a
  // piece.
  EXPECT_FALSE(depot.isSelectDestroy);
}

// Packet 2 is dated so that it expires in 3 seconds and stands first until then. The pass of 5
// outlasts it, packet 1 moves up, and its button must send no request.
TEST_F(Families, AnExpiredPacketGivesWayAndBrokenLogLinesShowTheirDate) {
  enterAs(FamilyTitle::member);
  silence<m_family_red_packets_info_tos>();
  openPage("帮会红包");
  const int now = static_cast<int>(GameGlobal.serverTime);
  say(m_family_red_packets_info_toc{
      {{.id = 1, .remain_num = 37, .status = 2, .mtime = now},
       {.id = 2, .remain_num = 58, .status = 1, .mtime = now - FamilyModel::packetLifetime + 3}}});
  EXPECT_EQ(texts(byKey("shares")).at(0), "58");
  pass(5);
  EXPECT_EQ(texts(byKey("shares")).at(0), "37");
  press(byKey("grabBtn"));
  EXPECT_TRUE(sent<m_family_red_packets_grab_tos>().empty());

  press("帮会消息");
  // The second entry lacks the arguments its type needs, so nothing of its text may appear, not
  // even the name, while the entry before it is still shown in full.
  say(m_family_note_toc{{{.type = 4, .time = now, .role_name = "甲", .args = {3, 5, 2}},
                         {.type = 5, .time = now, .role_name = "乙", .args = {0}}}});
  EXPECT_TRUE(sees("2023年11月15日   甲被副会长解除了职务！"));
  EXPECT_FALSE(sees("乙"));
}

// The text for an empty list must follow the list both ways: it goes when something arrives and
// returns when the last entry is ignored, filtered out or replaced by an empty answer.
TEST_F(Families, WhatIsEmptySaysSoUntilSomethingComes) {
  enterAs(FamilyTitle::leader);
  openPage("申请信息");
  EXPECT_TRUE(sees("暂无入帮申请"));
  server().command("family-applicants");
  pass(1);
  EXPECT_FALSE(sees("暂无入帮申请"));
  press("一键忽略");
  EXPECT_TRUE(sees("暂无入帮申请"));

  press("帮会列表");
  press("仅显示会长在线的帮会");
  EXPECT_FALSE(sees("暂无会长在线的帮会"));
  // This family has no leader online, so the filter hides the one entry there is, and lifting the
  // filter brings it back.
  say(m_family_list_toc{.family_list = {{.name = "听雨楼"}}});
  EXPECT_TRUE(sees("暂无会长在线的帮会"));
  press("仅显示会长在线的帮会");
  EXPECT_TRUE(sees("听雨楼"));

  press("帮会红包");
  EXPECT_TRUE(sees("暂无红包"));
  EXPECT_FALSE(sees("剩余个数:"));
  press("发红包");
  press("确 定");
  EXPECT_FALSE(sees("暂无红包"));
  EXPECT_TRUE(sees("剩余个数:"));
  say(m_family_red_packets_info_toc{});
  EXPECT_TRUE(sees("暂无红包"));
}

TEST_F(Families, TheWayLeadsToTheBossOfTheStage) {
  enterAs(FamilyTitle::member);
  onServer().ask(m_family_forbidden_fb_add_team_tos{});
  pass(3);
  // The test names the stage itself, so the way has to be chosen from the message and not from a
  // fight. The server's position must come within 2 of that stage's cell.
  for (const auto& [stage, guard, cell] : {std::tuple(4, 5, MapCell{70, 25}), {6, 0, {84, 12}}}) {
    say(m_family_forbidden_fb_process_toc{.status = static_cast<std::uint8_t>(stage),
                                          .guard_status = static_cast<std::uint8_t>(guard)});
    press("前 往");
    EXPECT_TRUE(
        until([&] { return practice::distance(onServer().role().pos.pos, practice::posOf(cell)) <= 2; }, 60))
        << stage;
  }
}

// In an instance the escort hides its panel and stops looking for a way, since a route to the cart
// from there would end in an error tip. Back outside, the panel returns and the walk resumes
// without another press.
TEST_F(Families, TheEscortRestsInAnInstanceAndGoesOnOutside) {
  enterAs(FamilyTitle::leader);
  enterActivity(*this, 4);
  ASSERT_TRUE(comesToSee("自动押送"));
  press("自动押送");
  for (const int instance : {500100, 230001, 710001}) {
    practice::sendTo(onServer(), instance);
    // Long enough for a wrongly continued walk to show its tip.
    pass(6);
    EXPECT_FALSE(sees("帮会押镖")) << instance;
    EXPECT_FALSE(sees("该点不能通过寻路直接到达")) << instance;
  }
  EXPECT_TRUE(sees("任\n务")) << "the missions have their place back";
  practice::sendTo(onServer(), 100003);
  pass(1);
  EXPECT_TRUE(sees("帮会押镖"));
  EXPECT_TRUE(until([] { return GameGlobal.map.mapId == 100002; }, 60)) << "it walks back to the cart";
}

// Admits the applicants first, so that there are members to call. The countdown is already running
// when the call goes out, and the team must fill to 4/4 within 4.
TEST_F(Families, MembersAreCalledWhileTheStartIsCountedDown) {
  enterAs(FamilyTitle::leader);
  openPage("申请信息");
  server().command("family-applicants");
  pass(1);
  ASSERT_TRUE(MainUIModel::getInstance().hasPush(PushType::familyApplication));
  press("一键同意");
  EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::familyApplication));
  enterActivity(*this, 1);
  press("创建小队");
  ASSERT_TRUE(comesToSee("副本人数：1/4"));
  press("开 启");
  press("单人挑战");
  press(byKey("callBtn"));
  EXPECT_TRUE(comesToSee("副本人数：4/4", 4));
}

TEST_F(Families, AnUntouchedEscortRewardIsClaimedOnce) {
  enterAs(FamilyTitle::member);
  silence();
  say(m_family_escort_prisoner_notify_toc{3, true});
  // This asks for confirmation only, and clearing the view takes the question away unanswered. The
  // reward is therefore still unclaimed, and the automatic claim must be the single one.
  press("双倍领取");
  PanelManager::clearView();
  GameGlobal.alreadyEnterGame = false;  // the line is lost: a claim would be, too
  pass(20);
  // The window has to outlast its time while a claim can't get through, then claim once after the
  // line is back.
  EXPECT_TRUE(sees("押送成功"));
  GameGlobal.alreadyEnterGame = true;
  pass(2);
  ASSERT_EQ(sent<m_family_escort_prisoner_reward_tos>().size(), 1u);
  EXPECT_FALSE(sent<m_family_escort_prisoner_reward_tos>()[0].is_double);
  EXPECT_FALSE(sees("领取双倍奖励"));
}

// The same kill is announced before and after the entry. Outside the map it shows nothing; inside,
// two in a row still leave one banner, with the picture for the own side because the killer's side
// is the player's family.
TEST_F(Families, KillsShowAsABannerOnlyOnTheGatheringMap) {
  enterAs(FamilyTitle::member);
  const m_race_kill_notify_toc kill{.killer_side = myRole.family_id, .killer_name = "无名剑客"};
  Dispatcher::dispatchEvent(RACE_KILL_NOTIFIED, kill);
  EXPECT_FALSE(sees("无名剑客"));
  enterActivity(*this, 3);
  for (int twice = 0; twice < 2; ++twice) Dispatcher::dispatchEvent(RACE_KILL_NOTIFIED, kill);
  EXPECT_EQ(count("无名剑客"), 1);
  EXPECT_TRUE(sees(byPicture("#familyActivily/killOwn.png")));
  pass(6);
  EXPECT_FALSE(sees("无名剑客"));
}

// The text is 1 + 31 * 3 = 94 bytes in UTF-8. The opening bracket and 29 characters take 88; the 2
// left are too few for another character of three bytes, so the cut falls before it and not inside
// it. The bracket is sent as an asterisk.
TEST_F(Families, TheHornCutsItsTextBetweenCharacters) {
  enterAs(FamilyTitle::member, true);
  open(OPEN_CLOSE_FAMILY_LABA_VIEW);
  std::string text = "<";
  for (int letter = 0; letter < 31; ++letter) text += "好";
  type(byKey("input"), text);
  EXPECT_TRUE(sees("还可以输入2个字符"));
  press("发 送");
  press("确 定");
  EXPECT_EQ(sent<m_family_callmember_tos>().at(0).message, "*" + text.substr(1, 87));
}

// Rotation runs clockwise in whole degrees. (30, 10) points 18.43 degrees above the x axis and
// expects 360 - 19 = 341; (30, -10) mirrors it and expects 19. Straight right is 360 and not 0.
TEST(SupplyArrows, PointAlongTheWay) {
  for (const auto& [to, rotation] : {std::pair(Vec2{30, 10}, 341.f),
                                     {{30, -10}, 19.f},
                                     {{-10, 30}, 251.f},
                                     {{-10, -30}, 109.f},
                                     {{10, 0}, 360.f}})
    EXPECT_EQ(supplyArrowRotation({}, to), rotation);
}

// The page stays open throughout, so its cards must follow the clock without a touch. A pass of 62
// carries 19:29 just beyond 19:30, where one of the three activities opens; at 20:00 it is closed
// again.
TEST_F(Families, TheEveningsActivityOpensAndClosesByItself) {
  enterAs(FamilyTitle::leader);
  for (const char* command : {"clock 19:29", "schedule 1"}) server().command(command);
  openPage("帮会活动");
  EXPECT_EQ(count("未开启"), 3);
  pass(62);
  EXPECT_FALSE(isGrey(byKey("enterBtn"), beside("每周三、六")));
  EXPECT_EQ(count("未开启"), 2);
  server().command("clock 20:00");
  pass(2);
  EXPECT_EQ(count("未开启"), 3);
}

}  // namespace
