// Inviting, expelling, handing over and dismissing, played against the practice server.
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/family/family/family_depot_model.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/proto/fmldepot.h"
#include "gamecore/stores/my_role.h"
#include "tests/modules/family/family_test.h"

namespace {

using namespace EventType;
using namespace familyTest;

/// A companion becomes the leader of the server's largest family.
practice::Player& companionAsLeader(practice::Server& server) {
  practice::Player& companion = server.companion();
  practice::Family& family = practice::allFamilies(server).at(0);
  // The companion has to be a member before he can be made its leader. The first family is the one
  // the player's tests join as well, 听雨楼.
  practice::addMember(companion, family);
  practice::makeLeader(server, family, companion.id());
  return companion;
}

TEST_F(Families, TheListGivesWayToThePanelWhenAnApplicationIsAccepted) {
  enter({.veteran = true});
  open(OPEN_CLOSE_FAMILY_VIEW);
  // No companion leads this family, so nobody has to answer by hand: the server accepts the
  // application by itself within the three seconds.
  press("申 请", beside("听雨楼"));
  EXPECT_TRUE(comesToSee("帮会信息", 3));
  EXPECT_FALSE(sees("创建帮会"));
}

TEST_F(Families, ARefusedApplicantMayApplyAgain) {
  enter({.veteran = true});
  // With a companion as leader the application waits for his answer, which lets the test see it
  // pending and then refuse it.
  practice::Player& leader = companionAsLeader(server());
  open(OPEN_CLOSE_FAMILY_VIEW);
  press("申 请", beside("听雨楼"));
  ASSERT_TRUE(sees("申请中"));
  leader.ask(m_family_refuse_f_tos{myRole.role_id});
  pass(0.5);
  EXPECT_TRUE(sees("【听雨楼】拒绝了您的帮会申请！"));
  EXPECT_FALSE(sees("申请中"));
}

TEST_F(Families, WhatHappenedWhileThePlayerWasAwayIsShown) {
  enterAs(FamilyTitle::leader);
  practice::Family& family = practice::allFamilies(server()).at(0);
  practice::Player &deputy = server().companion(0), &stranger = server().companion(1);
  practice::addMember(deputy, family, FamilyTitle::deputy);
  practice::addMember(stranger, practice::allFamilies(server()).at(1));
  // The stranger leads the second family, so that he can ask for a merger in its name.
  practice::makeLeader(server(), practice::allFamilies(server()).at(1), stranger.id());
  const auto announced = [](int type) { return MainUIModel::getInstance().hasPush(type); };

  // Both requests are made while the line is cut, so the client gets no push at that moment and
  // has to learn of them when it returns.
  loseLine([&] {
    deputy.ask(m_family_impeachment_tos{1, 1});
    stranger.ask(m_family_merge_req_tos{family.info.family_id});
  });
  EXPECT_TRUE(announced(PushType::impeachment));
  EXPECT_TRUE(announced(PushType::familyMerge));

  openPage("帮会信息");
  loseLine([&] {
    deputy.ask(m_family_impeachment_tos{2, 1});
    // A whole day passes during the cut, so the vote ends while the player is away.
    server().command("skip 86400");
    server().poll(1);
    // Assigned directly to the server's record, which sends nothing. The client can show this text
    // only if it loads the family anew after reconnecting.
    family.info.private_notice = "今晚八点押镖";
  });
  EXPECT_FALSE(announced(PushType::impeachment));
  EXPECT_TRUE(sees("今晚八点押镖"));
  EXPECT_TRUE(sees("退出帮会")) << "he leads no longer";
}

TEST_F(Families, NobodyLosesHisFamilyToOneThatHasRisenSinceTheQuestion) {
  enterAs(FamilyTitle::leader);
  practice::Family &mine = practice::allFamilies(server()).at(0),
                   &other = practice::allFamilies(server()).at(1);
  practice::Player& stranger = server().companion(1);
  practice::addMember(stranger, other);
  practice::makeLeader(server(), other, stranger.id());
  const int level = mine.info.level;
  // Equal levels at the time of the question. With L as the starting level, the other family then
  // rises to L + 1 behind the open request.
  other.info.level = level;
  stranger.ask(m_family_merge_req_tos{mine.info.family_id});
  pass(0.5);
  other.info.level = level + 1;
  tapPush(*this, PushType::familyMerge);
  ASSERT_TRUE(sees("原帮会职务、帮贡"));
  press("同 意");
  // The agreement given under the old terms must not count: the player still leads his family, and
  // the push is still there to be tapped again, now with the changed warning.
  EXPECT_EQ(model().getMyTitle(), FamilyTitle::leader);
  tapPush(*this, PushType::familyMerge);
  ASSERT_TRUE(sees("原帮会职务将取消"));

  // Now the player's family has risen, and the one who asked would lose his.
  mine.info.level = level + 2;
  press("同 意");
  // With his family at L + 2 against L + 1, the player's agreement must not move the stranger, who
  // has not accepted the new terms.
  EXPECT_EQ(stranger.role().base.family_id, other.info.family_id);
  // Only the stranger's own agreement brings him into the player's family.
  stranger.ask(m_family_merge_agree_tos{mine.info.family_id});
  pass(1);
  EXPECT_EQ(stranger.role().base.family_name, "听雨楼");
  EXPECT_EQ(model().getMyTitle(), FamilyTitle::leader);
}

TEST_F(Families, ALeaderWhomNobodyPlaysGivesNoPlayersAway) {
  enterAs(FamilyTitle::member);
  // The return type is spelled out because a plain auto would return a copy, and the levels set
  // below would never reach the server.
  const auto family = [&](int index) -> practice::Family& {
    return practice::allFamilies(server()).at(index);
  };
  practice::Player& stranger = server().companion(1);
  practice::addMember(stranger, family(1));
  practice::makeLeader(server(), family(1), stranger.id());
  // Kept from before the requests, to compare with the player's family afterwards.
  const double mine = myRole.family_id;
  // One level above the player's family, a difference at which his family would be the one to be
  // absorbed. Since no player leads it, the request must leave him where he is.
  family(1).info.level = family(0).info.level + 1;
  stranger.ask(m_family_merge_req_tos{mine});
  pass(0.5);
  EXPECT_EQ(myRole.family_id, mine);
  // With equal levels the same request goes the other way: the stranger moves into the player's
  // family at once, without waiting for an agreement.
  family(0).info.level = family(1).info.level;
  stranger.ask(m_family_merge_req_tos{mine});
  EXPECT_EQ(stranger.role().base.family_id, mine) << "the others may join it";
}

TEST_F(Families, ARequestToMergeOutlastsAVote) {
  enterAs(FamilyTitle::leader);
  practice::Family &mine = practice::allFamilies(server()).at(0),
                   &other = practice::allFamilies(server()).at(1);
  practice::Player &deputy = server().companion(0), &stranger = server().companion(1);
  practice::addMember(deputy, mine, FamilyTitle::deputy);
  practice::addMember(stranger, other);
  practice::makeLeader(server(), other, stranger.id());
  // The other family is one level higher, so agreeing moves the player into it.
  other.info.level = mine.info.level + 1;
  const double otherId = other.info.family_id;
  stranger.ask(m_family_merge_req_tos{mine.info.family_id});
  deputy.ask(m_family_impeachment_tos{1, 1});
  pass(0.5);
  close(EventType::OPEN_CLOSE_FAMILY_TANKE_VIEW);
  tapPush(*this, PushType::familyMerge);
  // While the vote runs the agreement is refused with a message, but the push must survive it.
  press("同 意");
  EXPECT_TRUE(sees("弹劾进行中"));
  // Lets the vote run out. No {2, 1} follows the deputy's first request here, and the player can
  // still agree to the merger afterwards.
  server().command("skip 86400");
  pass(1);
  tapPush(*this, PushType::familyMerge);
  press("同 意");
  EXPECT_EQ(myRole.family_id, otherId);
}

TEST_F(Families, ALeaderCannotEndHisOwnImpeachment) {
  enterAs(FamilyTitle::leader);
  practice::Family &family = practice::allFamilies(server()).at(0),
                   &larger = practice::allFamilies(server()).at(1);
  practice::Player& deputy = server().companion();
  practice::addMember(deputy, family, FamilyTitle::deputy);
  // Makes the other family the larger one, so that the merger tried below would take the leader
  // out of his own.
  larger.info.level = family.info.level + 1;
  deputy.ask(m_family_impeachment_tos{1, 1});
  // Three ways out are tried while the vote runs: expelling the deputy, dismissing the family and
  // merging it. If one of them worked, the deputy could not become its owner at the end.
  onServer().ask(m_family_fire_tos{deputy.id()});
  onServer().ask(m_family_dismiss_tos{});
  onServer().ask(m_family_merge_req_tos{larger.info.family_id});
  deputy.ask(m_family_impeachment_tos{2, 1});
  server().command("skip 86400");
  pass(1);
  EXPECT_EQ(family.info.owner_role_id, deputy.id());
}

TEST_F(Families, AnInvitedPlayerJoinsAndIsExpelled) {
  enter({.veteran = true});
  practice::Player& leader = companionAsLeader(server());
  leader.ask(m_family_invite_tos{myRole.role_id});
  pass(1);
  tapPush(*this, PushType::familyInvitation);
  EXPECT_TRUE(sees("慕容晴邀请你加入帮会听雨楼"));
  press("确 定");
  EXPECT_TRUE(sees("成功加入帮会"));
  pass(1);
  EXPECT_EQ(model().getMyTitle(), FamilyTitle::member);
  EXPECT_EQ(myRole.family_name, "听雨楼");
  // Joining through an invitation must not open the family's panel by itself.
  EXPECT_FALSE(sees("帮会信息"));

  // Opens a page first, so that the expulsion has a window to close.
  openPage("帮会仓库");
  leader.ask(m_family_fire_tos{myRole.role_id});
  pass(1);
  EXPECT_FALSE(sees("帮会信息"));
  // No family data may be left behind, just as the name on the role is emptied.
  EXPECT_FALSE(model().getFamilyData());
  EXPECT_EQ(myRole.family_name, "");
}

TEST_F(Families, TheLeaderInvitesExpelsAndHandsOver) {
  enterAs(FamilyTitle::leader);
  Dispatcher::dispatchEvent(YAOQING_JOIN_FAMILY, server().companion().id());
  // Leaves time for the invitation to travel and for the companion to accept it.
  pass(3);
  openPage("帮会成员");
  press("慕容晴");
  press("踢出帮会");  // without contribution: no question
  EXPECT_EQ(server().companion().role().base.family_id, 0);
  // Back to seven: the companion made it eight for as long as he belonged.
  EXPECT_EQ(model().getFamilyInfo().cur_members, 7);

  press("沈听澜");
  press("踢出帮会");
  // Unlike the companion, this member has contribution left, so the expulsion asks first and names
  // the amount.
  EXPECT_TRUE(sees("该成员剩余帮贡18000"));
  press("确 定");
  EXPECT_FALSE(sees("沈听澜"));

  press("顾长歌");
  press("调整职位");
  // The title is looked for next to 长老 because the word for leader alone may also match elsewhere
  // on the page.
  press("会长", beside("长老"));
  EXPECT_TRUE(sees("是否移交会长？"));
  press("确 定");
  EXPECT_EQ(model().getFamilyInfo().owner_role_name, "顾长歌");
  // The old leader becomes an ordinary member, so the applications disappear and leaving replaces
  // dismissing.
  EXPECT_EQ(model().getMyTitle(), FamilyTitle::member);
  EXPECT_FALSE(sees("申请信息"));
  EXPECT_TRUE(sees("退出帮会"));
}

TEST_F(Families, TheListOfMembersFollowsThem) {
  enterAs(FamilyTitle::member);
  openPage("帮会成员");
  practice::Player& companion = server().companion();
  practice::addMember(companion, practice::allFamilies(server()).at(0));
  pass(0.5);
  ASSERT_TRUE(sees("慕容晴"));
  const auto online = [] { return count("在线"); };
  // The starting count includes the companion, so the steps below compare with it instead of a
  // fixed number.
  const int all = online();

  // A copy of the server's record; only the message says he is offline, and the server's own state
  // is untouched.
  p_family_member_info member = practice::memberOf(companion);
  member.online = false;
  say(m_family_update_member_toc{member});
  EXPECT_EQ(online(), all - 1);
  // These two messages carry just an id, so the list has to find the member and change his state
  // itself.
  say(m_family_role_online_toc{companion.id()});
  EXPECT_EQ(online(), all);
  say(m_family_role_offline_toc{companion.id()});
  EXPECT_EQ(online(), all - 1);

  press("帮会信息");
  EXPECT_TRUE(sees("8/"));
  companion.ask(m_family_leave_tos{});
  pass(0.5);
  EXPECT_TRUE(sees("7/"));
  press("帮会成员");
  EXPECT_FALSE(sees("慕容晴"));
}

TEST_F(Families, TheDepotFollowsWhatOthersPutInAndTakeOut) {
  constexpr int sword = 1011007;
  enterAs(FamilyTitle::member);
  practice::Player& companion = server().companion();
  practice::addMember(companion, practice::allFamilies(server()).at(0));
  openPage("帮会仓库");
  const auto& depot = FamilyDepotModel::getInstance().getFamilyDepotRightGoods();
  // The item is put into the companion's bag on the server, which gives the id needed to hand it
  // in.
  const int id = practice::putInBag(companion, practice::newItem(companion, sword, 1))->id;
  companion.ask(m_fmldepot_putin_tos{id});
  pass(0.5);
  ASSERT_EQ(depot.size(), 1u);
  // The id is read from the depot's own entry, not reused from the bag.
  companion.ask(m_fmldepot_takeout_tos{depot[0]->id});
  pass(0.5);
  EXPECT_TRUE(depot.empty());

  // The second half watches the other list, which has to follow the player's bag: the sword
  // appears when given and disappears when taken.
  const auto& bag = FamilyDepotModel::getInstance().getFamilyDepotLeftGoods();
  practice::giveItem(onServer(), sword, 1);
  pass(0.5);
  ASSERT_EQ(bag.size(), 1u);
  practice::takeItem(onServer(), *practice::inBag(onServer(), bag[0]->id), 1);
  pass(0.5);
  EXPECT_TRUE(bag.empty());
}

TEST_F(Families, DismissalLeadsToTheListAndTakesTheMergeRequestsAway) {
  enterAs(FamilyTitle::leader);
  // Two requests, so that the final check shows all of them are cleared, not just one.
  for (const double id : {1.0, 2.0}) say(m_family_merge_req_toc{.family_id = id, .family_name = "甲"});
  open(OPEN_CLOSE_FAMILY_VIEW);
  press("解散帮会");
  press("确 定");
  EXPECT_EQ(myRole.family_id, 0);
  // The list has to be fetched from the server first, so it is given up to three seconds. By then
  // the dismissed family must be missing from it.
  EXPECT_TRUE(until([] { return sees("创建帮会") && sees("铁血盟"); }, 3));
  EXPECT_FALSE(sees("听雨楼"));
  EXPECT_EQ(MainUIModel::getInstance().getTuiSongNumByType(PushType::familyMerge), 0);
}

TEST_F(Families, AMemberHearsOfTheDismissalAndSeesTheListWhenHeIsFree) {
  enterAs(FamilyTitle::member);
  // An open window makes the player busy: the news is shown at once, but the list has to wait
  // until the mail is closed.
  open(OPEN_CLOSE_MAIL_VIEW);
  practice::Family& family = practice::allFamilies(server()).at(0);
  practice::Player& leader = server().companion();
  practice::addMember(leader, family);
  // The leader must be a companion, because the player is an ordinary member here and the
  // dismissal has to come from someone else.
  practice::makeLeader(server(), family, leader.id());
  leader.ask(m_family_dismiss_tos{});
  pass(1);
  EXPECT_TRUE(sees("帮会已解散"));
  EXPECT_FALSE(sees("创建帮会"));
  close(OPEN_CLOSE_MAIL_VIEW);
  EXPECT_TRUE(comesToSee("创建帮会", 3));
}

TEST_F(Families, OverlappingRefreshesDoNotOpenThePanel) {
  enterAs(FamilyTitle::leader);
  // A copy of the current data, taken before the refreshes begin, so that it can be said twice as
  // their answer.
  const m_family_self_toc reply = *model().getFamilyData();
  // Holds back the requests for the family's data, so the only answers are the two said below,
  // both arriving after both refreshes have started.
  silence<m_family_self_tos>();
  Dispatcher::dispatchEvent(GAME_ENTER);
  pass(2);
  say(m_family_agree_f_toc{});
  for (int twice = 0; twice < 2; ++twice) say(reply);
  EXPECT_FALSE(sees("帮会信息"));
}

TEST_F(Families, OnACrossServerMapThePanelClosesButDoesNotOpen) {
  enterAs(FamilyTitle::member);
  open(OPEN_CLOSE_FAMILY_VIEW);
  // Takes the first map marked as cross-server; the table must contain one, since the result is
  // used without a check.
  GameGlobal.map.mapId = std::ranges::find(gameconfig::mapServerVO, 1, &MapServerVoRow::is_cross_map)->map_id;
  // The close request has to work on this map. Were it refused as well, the panel opened earlier
  // would still be seen below.
  open(OPEN_CLOSE_FAMILY_VIEW, {.tag = OpenClose::close, .type = FamilyWindow::my});
  open(OPEN_CLOSE_FAMILY_VIEW);
  EXPECT_FALSE(sees("帮会信息"));
  EXPECT_TRUE(sees("在远洋岛无法使用此功能！"));
}

TEST_F(Families, APrivilegedMemberSweepsAGuardian) {
  enter({.veteran = true});
  join(*this, FamilyTitle::member);
  // The privilege is set on the server before the page is opened, so the sweep is already
  // available when the guardian is chosen.
  practice::setAttribute(onServer(), practice::Change::tequan_vip, 1);
  openPage("帮会守护神");
  press("守护神·青龙");
  press("一键扫荡");
  EXPECT_TRUE(sees("我的排名:1"));
  EXPECT_TRUE(sees("今日挑战次数:2"));
}

}  // namespace
