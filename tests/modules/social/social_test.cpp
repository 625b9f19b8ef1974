/*
 * Tests the client's friend, team, mail and summons logic with messages written by hand. A test
 * feeds them in with say, acts through buttons and links, then checks the texts on show, the state
 * of the models and the requests collected by sent. Order matters, because a message often answers
 * the request that a press has just sent, and forgetSent separates old requests from new ones. No
 * companion or practice server command takes part, so refusals, repeats and lost answers can be
 * produced exactly.
 */
#include "gamecore/common/summons.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/family/family/family_model.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/modules/social/chat/chat_model.h"
#include "gamecore/modules/social/social/mail/mail_text.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/proto/map.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/scene/my_record.h"
#include "gamecore/stores/my_role.h"
#include "tests/support/game_test.h"

namespace {

using namespace EventType;
using testing::ElementsAre;

// Silences the client's usual partner, so the answers are those that a test says itself. The
// player is level 80, which the level ranking below depends on.
struct Social : InWorld {
  Social() : InWorld({.level = 80}) { silence(); }

  // The fixed values give each player the same profession, so the lists show the name followed by
  // (侠客), and that is the text the tests press.
  static p_friend_info someone(double id, const char* name, int level = 50, bool online = true) {
    return {id, 1, 1, level, online, 1, name};
  }
  // A lower id means a later sending time: mail 1 has 999 and mail 5 has 995, so mail 1 is the
  // newer one. The default is a mail already read and without goods.
  static p_letter_simple_info mail(int id, int state = MailState::read, bool goods = false) {
    return {.id = id,
            .send_time = 1000 - id,
            .type = MailKind::SYSTEM,
            .state = state,
            .is_have_goods = goods,
            .title = fmt::format("第{}封", id)};
  }
  // Needs at least one earlier request to open a mail, since it takes the last from the list.
  // answerOpening uses it to reply to whichever mail the client has just asked for.
  int lastOpened() { return sent<m_letter_open_tos>().back().letter_id; }
  void answerOpening() { say(m_letter_open_toc{.succ = true, .result = {.id = lastOpened()}}); }

  SocialModel& social = SocialModel::getInstance();
};

TEST_F(Social, FriendsAreSortedCountedAndSurviveRefusalsAndOtherListsReplies) {
  open(OPEN_CLOSE_FRIEND_VIEW);
  say(m_friend_list_toc{.friend_list = {someone(1, "甲", 99, false), someone(2, "乙"), someone(3, "丙", 90)},
                        .enemy_list = {someone(2, "乙")}});
  // A refused request brings a reply without lists, which must not wipe out the friends already
  // known.
  say(m_friend_list_toc{.err_code = 457001});
  press("我的好友");
  pass(0.3);
  // Removes 乙 from the enemies only, so he has to stay among the friends.
  say(m_friend_del_toc{.role_id = 2, .type = FriendList::ENEMY});

  std::vector<std::string> names = texts(byKey("menu"));
  std::erase_if(names, [](const std::string& text) { return !text.ends_with("(侠客)"); });
  // Players online come first, sorted by level: 丙 with 90, then 乙 with 50. 甲 follows despite his
  // 99, because he is offline.
  EXPECT_THAT(names, ElementsAre("丙(侠客)", "乙(侠客)", "甲(侠客)"));
  // Two of three friends are online. 甲 with 99 and 丙 with 90 stand above the player's 80, which
  // makes him third.
  EXPECT_TRUE(sees("[2/3]") && sees("(等级排行:3)") && sees("删除仇人成功"));
}

TEST_F(Social, SearchResultsAreAddedOneByOneOrAllAtOnce) {
  open(OPEN_CLOSE_FRIEND_VIEW);
  press("添加好友");
  type(byKey("nameInput"), "一二三四五六七八");
  press("查 找");
  EXPECT_TRUE(sees("输入内容过长") && sees("玩家名字不能为空"));
  // 甲 is found twice and the last one found is the player himself, so the result list has to drop
  // repeats and refuse him.
  for (const auto& found : {someone(1, "甲"), someone(2, "乙"), someone(1, "甲"), someone(3, "丙"),
                            someone(myRole.role_id, "自己")})
    say(m_friend_find_toc{.friend_info = found});
  EXPECT_TRUE(sees("不能添加自己为好友"));
  press("添 加", beside("乙(侠客)"));
  say(m_friend_add_toc{.err_code = 457007});
  EXPECT_TRUE(sees("乙(侠客)")) << "the list of friends is full";
  say(m_friend_add_toc{.type = FriendList::FRIEND, .update_list = {someone(2, "乙")}});
  press("一键添加");
  EXPECT_THAT(sent<m_friend_add_tos>().at(0).add_roles, ElementsAre(2));
  // 乙 left the results once his adding succeeded. The rest goes out in one request, each id once
  // and the last one found first.
  EXPECT_THAT(sent<m_friend_add_tos>().at(1).add_roles, ElementsAre(3, 1));
}

// Moving a friend to the blacklist takes two requests, and the second depends on the first. He is
// deleted as a friend only after the blacklist has accepted him, so a full blacklist loses nobody.
TEST_F(Social, WhoFindsNoRoomOnTheNewListStaysOnTheOldOne) {
  const auto block = [this] {
    press("甲(侠客)");
    press("拉入黑名单");
  };
  open(OPEN_CLOSE_FRIEND_VIEW);
  say(m_friend_list_toc{.friend_list = {someone(1, "甲")}});
  press("我的好友");
  pass(0.3);
  block();
  say(m_friend_add_toc{.err_code = 457007});
  EXPECT_TRUE(sees("名单人数已达到上限") && sees("甲(侠客)"));
  EXPECT_TRUE(sent<m_friend_del_tos>().empty());

  block();
  say(m_friend_add_toc{.type = FriendList::BLACK, .update_list = {someone(1, "甲")}});
  ASSERT_EQ(sent<m_friend_del_tos>().size(), 1u);
  EXPECT_EQ(sent<m_friend_del_tos>()[0].type, FriendList::FRIEND);
  say(m_friend_del_toc{.role_id = 1, .type = FriendList::FRIEND});
  EXPECT_TRUE(sees("添加黑名单成功") && !sees("删除好友成功") && !sees("甲(侠客)"));
}

TEST_F(Social, ThePopUpOffersWhatFitsTheRelation) {
  // Opens the menu for a player and returns the labels of its buttons. They are read from the
  // parent of the name label, so the subject must be called 某人, and the first text, the name
  // itself, is dropped. The touch outside closes the menu for the next call.
  const auto actionsFor = [this](const PlayerMenuSubject& other) {
    open(OPEN_CLOSE_MY_TEAM_TIPS, {.data = other});
    std::vector<std::string> labels = texts(Ref<>(find("某人")->getParent()));
    touch({20, 400});
    return std::vector(labels.begin() + 1, labels.end());
  };
  // Inviting into the family is offered here because the player leads one.
  FamilyModel::getInstance().initFamilyInfor(
      {.family_info = {.members = {{.role_id = myRole.role_id, .title = FamilyTitle::leader}}}});
  EXPECT_THAT(actionsFor({"某人", 5, 0, 0}),
              ElementsAre("查看信息", "私聊", "交易", "添加好友", "邀请入队", "邀请入会", "拉入黑名单"));

  mainRole.team_id = 3;
  say(m_team_auto_list_toc{{{.role_id = 5}, {.role_id = myRole.role_id, .is_leader = true}}});
  const std::vector<p_friend_info> him = {someone(5, "某人")};
  // Puts him on all three lists at once, so the menu must offer the way off each of them. Being
  // leader of the shared team adds throwing him out and handing over the lead.
  say(m_friend_list_toc{0, him, him, him});
  EXPECT_THAT(actionsFor({"某人", 5, 3}), ElementsAre("查看信息", "私聊", "交易", "删除好友", "踢出队伍",
                                                      "转让队长", "取消黑名单", "删除仇人"));

  open(OPEN_CLOSE_MY_TEAM_TIPS, {.data = PlayerMenuSubject{myRole.role_name, myRole.role_id}});
  EXPECT_FALSE(sees("邀请入队")) << "the menu is for other players";
}

TEST_F(Social, AMemberWhoLeavesIsNamedInTheTeamChannel) {
  say(m_team_auto_list_toc{{{.role_id = 5}, {.role_id = myRole.role_id}}});
  say(m_team_leave_toc{.role_id = 5, .role_name = "甲"});
  EXPECT_FALSE(social.isInMyteam(5));
  say(m_team_kick_toc{.role_id = myRole.role_id});
  EXPECT_TRUE(social.getTeamMemberList().empty());
  const auto& lines = ChatModel::getInstance().getRecord(CHAT_CHANNEL::TEAM);
  // Only the departure of the other player is recorded. The player's own removal empties the team
  // without adding a line.
  ASSERT_EQ(lines.size(), 1u);
  EXPECT_EQ(lines[0]->titlemsg, Markup()) << "nobody says it";
}

TEST_F(Social, RepeatedInvitationsDoNotPushOthersOut) {
  say(m_team_invite_toc{.team_req = {.role_id = 5, .type = teamInvitation}});
  // Sixty invitations from one player count as one entry, so with the one from player 5 there are
  // two.
  for (int i = 0; i < 60; ++i) say(m_team_invite_toc{.team_req = {.role_id = 6, .type = teamInvitation}});
  EXPECT_EQ(social.getTeamNotifyList().size(), 2u);
}

TEST_F(Social, NearbyPlayersAreThoseWithinSixteenCellsNearestFirst) {
  const MapCell here = ElementsManager::getMyPlayer().gridPosition();
  // Places a player at an offset from the own one. Coordinates are cut to 8 bits, so the sums must
  // stay within 0 to 255.
  const auto place = [&](double id, const char* name, int dx, int dy, int teamId = 0) {
    p_map_role role{
        .role_id = id, .actor_type = 1, .team_id = teamId, .sex = 1, .category = 1, .role_name = name};
    role.pos = {static_cast<std::uint8_t>(here.tx + dx), static_cast<std::uint8_t>(here.ty + dy)};
    ElementsManager::add(make<Player>(role));
  };
  // The larger of the two offsets counts, not the straight line: 16 and 16 is still inside, though
  // about 22.6 cells away, while 17 and 0 is outside.
  place(901, "边上", 16, 16, 4);
  place(902, "太远", 17, 0);
  place(903, "身旁", 1, 1);
  open(OPEN_CLOSE_TEAM_VIEW, {.index = TeamTab::nearbyPlayers});
  // A list for another tab arrives while this one is open, and its 帮众 must not show up among the
  // nearby players.
  say(m_team_can_invite_list_toc{2, {{.role_name = "帮众"}}});
  std::vector<std::string> rows = texts(byKey("pages"));
  std::erase_if(rows, [](const std::string& text) {
    return text != "边上" && text != "太远" && text != "身旁" && text != "帮众" && !text.ends_with("入队");
  });
  // Who has no team can be invited, and who has one, like 边上 in team 4, can be asked for
  // admission.
  EXPECT_THAT(rows, ElementsAre("身旁", "邀请入队", "边上", "申请入队"));
  SceneModule::updateMyTeam(4);
  say(m_team_auto_list_toc{{{.role_id = 901, .is_leader = true}, {.role_id = myRole.role_id}}});
  EXPECT_EQ(count("邀请入队"), 1) << "the one on the edge leads the own team now";
  EXPECT_FALSE(sees("申请入队"));
  press("附近队伍");
  SceneModule::updateMyTeam(0);
  // The first query comes from opening the tab, the second from leaving the team while the tab is
  // open.
  EXPECT_EQ(sent<m_team_query_tos>().size(), 2u) << "other teams can be joined now";

  press("拒绝组队");
  EXPECT_EQ(SettingModel::getInstance().getSetting("auto_team"), 2);
}

TEST_F(Social, TheMailSelectionFollowsArrivalsDeletionsAndTakes) {
  say(m_letter_get_toc{.letters = {mail(1), mail(2), mail(3), mail(4, MailState::read, true), mail(5)}});
  open(OPEN_CLOSE_MAIL_VIEW);
  press("第3封");
  answerOpening();
  say(m_letter_send_toc{mail(0)});
  EXPECT_EQ(lastOpened(), 3) << "a new mail leaves the open one open";

  press("删除邮件");
  // The server names mail 3 as not deleted, so it has to stay and no success may be shown. The
  // empty reply further down means that all went through.
  say(m_letter_delete_toc{.no_del = {3}});
  EXPECT_TRUE(sees("第3封") && !sees("删除成功"));
  press("第3封");
  answerOpening();
  press("删除邮件");
  say(m_letter_delete_toc{});
  EXPECT_FALSE(sees("第3封"));
  EXPECT_EQ(lastOpened(), 2);

  press("一键领取");
  // Mail 4 is the only one with goods, so it alone is asked for.
  EXPECT_EQ(sent<m_letter_accept_goods_tos>().at(0).letters.size(), 1u);
  say(m_letter_get_toc{.letters = {mail(1), mail(2), mail(4, MailState::read, true)}});
  EXPECT_EQ(lastOpened(), 4) << "the first that still needs attention";
  press("一键删除");
  // Mail 4 still holds its goods, so it is left out of the request and the player is told why.
  EXPECT_THAT(sent<m_letter_delete_tos>().back().letters, ElementsAre(1, 2));
  EXPECT_TRUE(sees("还有附件未提取！"));
}

TEST_F(Social, AMailWhoseAnswerIsLostWithTheLineIsOpenedAfterwards) {
  const m_letter_get_toc list{.letters = {mail(1), mail(2)}};
  say(list);
  open(OPEN_CLOSE_MAIL_VIEW);
  press("第2封");
  // The request for mail 2 is forgotten and never answered, as if the line had dropped in between.
  // The next list must make the client ask again, but once the answer has come a further list must
  // not.
  forgetSent();
  say(list);  // the list is asked for again after the return
  EXPECT_EQ(lastOpened(), 2);
  answerOpening();
  forgetSent();
  say(list);
  EXPECT_TRUE(sent<m_letter_open_tos>().empty());
}

TEST_F(Social, AFullMailBoxAsksForTheRestAfterADeletion) {
  m_letter_get_toc full;
  for (int id = 1; id <= 100; ++id) full.letters.push_back(mail(id));
  say(full);
  EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::mail));
  say(m_letter_send_toc{mail(101, MailState::unread)});
  EXPECT_TRUE(MainUIModel::getInstance().hasPush(PushType::mail));
  // The list stays at its hundred entries, and the newcomer only raises the push. After a deletion
  // there is room, so the client asks for the list again.
  EXPECT_EQ(social.getSimpleMailList().size(), 100u);
  forgetSent();
  say(m_letter_delete_toc{});
  EXPECT_EQ(sent<m_letter_get_tos>().size(), 1u);
}

TEST_F(Social, OnlyOfficialMailBringsMarkup) {
  // The gold mark becomes a picture and the none mark disappears, leaving 送 and 礼 around the
  // picture.
  EXPECT_EQ(mailTitle("送|img=gold|img=none|礼", MailKind::SYSTEM).string(),
            "送<img path='#common/gold.png' scale = '1'></img>礼");
  EXPECT_EQ(mailContent({.type = MailKind::PRIVATE, .letter_content = "<a href='http://x'>"}),
            Markup("<a href='http://x'>"));

  say(m_letter_get_toc{.letters = {mail(1), mail(2)}});
  open(OPEN_CLOSE_MAIL_VIEW);
  // A player may call himself 系 统 too. His mail shows the name in quotes after 玩家, so it cannot
  // pass for an official one.
  for (const auto& [kind, sender] :
       {std::pair(MailKind::PRIVATE, "玩家“系 统”"), {MailKind::SYSTEM, "系 统"}}) {
    say(m_letter_open_toc{.succ = true, .result = {.id = lastOpened(), .type = kind, .sender = "系 统"}});
    EXPECT_TRUE(sees(sender)) << kind;
  }
}

TEST_F(Social, ASummonStaysOnOfferUntilItIsRefusedOrExpires) {
  m_role2_call_toc call{.type = 2,
                        .src_role_id = 1,
                        .map_id = GameGlobal.map.mapId,
                        .timeout = static_cast<std::int32_t>(GameGlobal.serverTime + 5),
                        .src_role_name = "甲"};
  const auto offered = [] { return MainUIModel::getInstance().hasPush(PushType::familySummons); };
  say(call);
  // An arrival on a map that has nothing to do with the call must not close the question.
  say(m_map_transfer_toc{.succ = true});  // the way home from the island
  EXPECT_TRUE(sees("甲在"));
  // Closing the window is no answer, so the push keeps the call on offer. Only refusing it or
  // running out of time takes it away.
  close(OPEN_CLOSE_ZHAOHUAN_COLL_VIEW);
  EXPECT_TRUE(offered());
  call.src_role_id = 2;
  say(call);
  press("否");
  // Refusing the second call leaves nothing on offer, so the first one does not come back either.
  EXPECT_FALSE(offered());
  call.src_role_id = 3;
  say(call);
  call.src_role_id = 4;
  call.src_role_name = "乙";
  say(call);
  EXPECT_TRUE(sees("甲在")) << "an open question keeps its call";
  press("否");
  EXPECT_TRUE(offered()) << "the newer call is still open";
  open(OPEN_CLOSE_ZHAOHUAN_COLL_VIEW, {.data = call});
  // The call runs out 5 seconds after the start of the test, so after another 6 both the window
  // and the push must be gone.
  pass(6);
  EXPECT_FALSE(sees("发起帮派支援") || offered());
}

}  // namespace
