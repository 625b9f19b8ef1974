// The player and a companion, against the practice server.
#include "gamecore/common/common_events.h"
#include "gamecore/common/game_names.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/system.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "practice/characters/revival.h"
#include "practice/social/friends.h"
#include "practice/social/mail.h"
#include "practice/travel.h"
#include "tests/modules/social/chat_helpers.h"
#include "tests/support/game_test.h"

namespace {

// A level 90 player with two loudspeakers in the world of the practice server, with the first
// companion, 慕容晴, brought to his side. Requests get real answers here, so tests check both what
// the client shows and what the server holds. Other companions are reached by number through
// server().
struct Company : InWorld {
  static constexpr int loudspeaker = 2450004;

  Company() : InWorld({.level = 90, .vip = 5, .items = {{loudspeaker, 2}}}) {
    practice::bringTo(companion(), onServer());
    pass(1);
  }

  practice::Player& companion() { return server().companion(); }
  // Calls what a touch on the first push of this type would call. The list is copied first, so the
  // callback may change the model's own list while it runs. A missing push fails the test and
  // leaves this helper before the callback, but the test body goes on.
  void touchPush(int type) {
    const std::vector<PushEntry> pushes = MainUIModel::getInstance().getPushList();
    const auto push = std::ranges::find(pushes, type, &PushEntry::type);
    ASSERT_NE(push, pushes.end());
    push->callback();
    pass(0.5);
  }
  // Cuts the line, accepts the offer to reconnect if it shows up within 8 seconds, then leaves 4
  // seconds for the return. No offer is no failure here, so tests must check the state afterwards
  // themselves.
  void cutAndReconnect() {
    server().command("cut");
    if (comesToSee("重连", 8)) press("重连");
    pass(4);
  }
  // Without this the player joins teams by himself. Call it before an invitation or application
  // that the test wants to answer by pressing a button.
  void agreeToTeamsByHand() {
    constexpr int autoTeam = 10, manual = 0;
    onServer().ask(m_system_config_change_tos{{{autoTeam, manual}}});
  }
  // Opens the player menu from the companion's name in the chat, so the channel on show must
  // already contain a line spoken by the companion.
  void chooseForCompanion(const char* action) {
    pressLink(*this, "somebody_慕容晴");
    press(action);
  }

  SocialModel& social = SocialModel::getInstance();
};

TEST_F(Company, TheyTalkWithExpressionsItemsPositionsAndALoudspeaker) {
  openChat(*this, CHAT_CHANNEL::WORLD);
  type(byKey("input"), "慕容晴 你好");
  chooseFromMore(*this, "expressionBtn");
  press(byPicture("#expression/1005.png"));
  press("发送");
  // The typed space is dropped and the picture 1005 travels as &05, so "慕容晴 你好" is sent as
  // "慕容晴你好&05".
  EXPECT_EQ(sent<m_chat_channel_tos>().at(0).msg, "慕容晴你好&05");
  EXPECT_TRUE(comesToSee("一起去打宝吧"));

  press("附 近");
  chooseFromMore(*this, "posBtn");
  // Only the start of the link is compared, because the cell that follows depends on where the
  // player stands.
  EXPECT_TRUE(sees("我在[" + GameGlobal.map.name));
  chooseFromMore(*this, "bagBtn");
  press(byPicture(GoodsModel::getImgPathByTypeid(loudspeaker)), beside("身上"));
  touch({400, 650});
  press("发送");
  // The chat line holds only a link to the item. Pressing it asks the server for the item once,
  // and the answer opens the tip.
  pressLink(*this, "chat_item");
  EXPECT_EQ(sent<m_chat_get_goods_tos>().size(), 1u);
  EXPECT_GT(count("大喇叭"), 0) << "the item's tip";
  touch({1200, 30});

  // Back to the world channel, where the companion's answer is, since the menu opens from a name
  // in the chat.
  press("世 界");
  chooseForCompanion("私聊");
  writeInChat(*this, "组队吗");
  EXPECT_TRUE(sees("你对慕容晴说：组队吗"));
  EXPECT_TRUE(comesToSee("慕容晴对你说：在的"));
  EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::privateChat)) << "the tab is open";
  closeChat(*this);

  const auto& cells = BagModel::getInstance().getAllBagGoodsByBagPosition();
  const auto isLoudspeaker = [](const GoodsPtr& goods) { return goods->typeid_ == loudspeaker; };
  // Uses the loudspeaker as the bag would, which opens its own input window. This relies on the
  // fixture having put some in the bag.
  Dispatcher::dispatchEvent(EventType::REQUEST_USE_GOODS, *std::ranges::find_if(cells, isLoudspeaker));
  type(byKey("input"), "今晚攻城");
  press("发 送");
  EXPECT_TRUE(comesToSee("今晚攻城"));
  // The fixture gave two and one shout uses one, so one is left on the server.
  EXPECT_EQ(practice::countInBag(onServer(), loudspeaker), 1);
}

TEST_F(Company, TheyBecomeFriendsTeamUpAndPart) {
  // Gives the companion a line in the world chat, which the menu choices below need.
  server().command("say 有人吗");
  openChat(*this, CHAT_CHANNEL::WORLD);
  chooseForCompanion("添加好友");
  EXPECT_TRUE(social.checkFriend(companion().id()));
  chooseForCompanion("邀请入队");
  ASSERT_TRUE(comesToSee("当前队员：2/15")) << "a new team opens its window";
  // The team window would otherwise cover the chat that is used next.
  close(EventType::OPEN_CLOSE_TEAM_VIEW);
  press("组 队", beside("附 近"));
  writeInChat(*this, "出发");
  EXPECT_TRUE(comesToSee("【队】慕容晴"));
  closeChat(*this);

  // The companion moves away first, so that ending within 2 cells of it shows that accepting the
  // summons really moved the player.
  practice::jumpTo(companion(), companion().map->near({20, 20}, 10));
  server().command("summon");
  pass(0.5);
  press("是");
  // Waits for the question to disappear, up to 4 seconds, before positions are compared on the
  // server.
  EXPECT_TRUE(until([] { return !sees("是否立即前往"); }, 4));
  EXPECT_LE(practice::distance(onServer().role().pos.pos, companion().role().pos.pos), 2);
  EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::teamSummons));

  open(EventType::OPEN_CLOSE_TEAM_VIEW);
  press("慕容晴", beside("职业：幻术师"));
  press("转让队长");
  EXPECT_EQ(social.getTeamMemberList().front().role_name, "慕容晴");
  EXPECT_FALSE(sees("解散队伍"));
  // The player is no longer leader, so the companion has to hand the lead back before it can be
  // thrown out.
  companion().ask(m_team_change_leader_tos{myRole.role_id});
  pass(0.5);
  press("慕容晴", beside("职业：幻术师"));
  press("踢出队伍");
  EXPECT_TRUE(sees("当前队员：1/15"));

  // Makes the application wait for an answer, so that there is a request to open and accept.
  agreeToTeamsByHand();
  server().command("team-apply 1");
  pass(0.5);
  press("组队请求");
  press("接受");
  EXPECT_TRUE(sees("你同意燕归南申请入队请求"));
  press("我的队伍");
  press("解散队伍");
  EXPECT_TRUE(sees("队伍解散成功"));
  EXPECT_EQ(myRole.team_id, 0);
  close(EventType::OPEN_CLOSE_TEAM_VIEW);

  open(EventType::OPEN_CLOSE_FRIEND_VIEW);
  press("我的好友");
  pass(0.3);
  press("慕容晴(幻术师)");
  press("拉入黑名单");
  EXPECT_TRUE(sees("添加黑名单成功"));
  // Blocking a friend also takes him off the friend list, but only the blocking is announced.
  EXPECT_FALSE(sees("删除好友成功"));
  EXPECT_FALSE(sees("慕容晴(幻术师)"));
  server().command("say 还在吗");
  // Leaves the line time to arrive, so that its absence means it was hidden and not merely late.
  pass(2);
  EXPECT_FALSE(sees("还在吗"));
}

// Compares three absences: a short one that keeps the team and the lead, a long one that ends the
// team, and a longer one that the team survives because its instance is still open.
TEST_F(Company, ALostLineCostsNobodyTheTeamUnlessItLasts) {
  open(EventType::OPEN_CLOSE_TEAM_VIEW);
  Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_INVITE, companion().id());
  ASSERT_TRUE(comesToSee("当前队员：2/15"));
  cutAndReconnect();
  EXPECT_TRUE(comesToSee("当前队员：2/15"));
  EXPECT_TRUE(social.isTeamLeader());

  server().command("cut");
  // A short poll lets the server take in the cut before time is skipped, so that the skipped time
  // counts as absence.
  server().poll(0.1);
  server().command("skip 400");
  cutAndReconnect();
  EXPECT_TRUE(comesToSee("还没有加入队伍"));

  constexpr int instance = 52102;
  practice::sendTo(onServer(), practice::openInstance(onServer(), instance, 1200));
  pass(2);
  Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_INVITE, companion().id());
  pass(1);
  server().command("cut");
  server().poll(0.1);
  // 600 is longer than the 400 that ended the team above, yet less than the 1200 the instance is
  // opened with, so the instance is what keeps the team.
  server().command("skip 600");
  cutAndReconnect();
  EXPECT_EQ(social.getTeamMemberList().size(), 2u) << "as long as the instance waits, the team does";
}

// Covers the two ways a team can end for one side without that side acting: the other player
// leaves, or the leader disbands it during an absence.
TEST_F(Company, ATeamEndsWithItsLastPlayerAndForWhoeverIsAway) {
  server().command("team-invite 0");
  ASSERT_TRUE(comesToSee("当前队员：2/15"));
  press("退出队伍");
  pass(2);
  // The companion can only be invited if its old team ended when the player left it.
  Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_INVITE, companion().id());
  ASSERT_TRUE(comesToSee("当前队员：2/15")) << "the companion is free again";

  // The companion must lead the team to disband it. The client is cut off at that moment and
  // learns of the end only on its return.
  onServer().ask(m_team_change_leader_tos{companion().id()});
  server().command("cut");
  server().poll(0.1);
  companion().ask(m_team_disband_tos{});
  cutAndReconnect();
  EXPECT_TRUE(comesToSee("还没有加入队伍"));
}

TEST_F(Company, WhoeverAddsThePlayerWhileHeIsAwayIsAnnouncedOnce) {
  // Read while the line is up, for use by the companion after the cut.
  const double me = onServer().id();
  server().command("cut");
  server().poll(0.1);
  companion().ask(m_friend_add_tos{practice::kFriends, {me}});
  cutAndReconnect();
  touchPush(PushType::friendRequest);
  EXPECT_TRUE(sees("慕容晴"));
  close(EventType::OPEN_CLOSE_APPLY_VIEW);
  // The second return checks that a request already looked at is not announced again.
  cutAndReconnect();
  EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::friendRequest));
}

TEST_F(Company, WhoeverIsAddedBackIsNoLongerAnnounced) {
  for (const int companion : {1, 2}) {
    server().command(fmt::format("befriend {}", companion));
    // The two waits cover both orders. The refusal test finds the push within 1.5 seconds, so
    // after 2 the announcement is already there, while 0.2 lets the answer go out early.
    pass(companion == 1 ? 0.2 : 2);
    const double id = server().companion(companion).id();
    onServer().ask(m_friend_add_tos{practice::kFriends, {id}});
    pass(2);
    EXPECT_TRUE(social.checkFriend(id));
    EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::friendRequest)) << companion;
  }
}

TEST_F(Company, WhoeverIsRefusedIsNoLongerAnnounced) {
  open(EventType::OPEN_CLOSE_APPLY_VIEW);
  server().command("befriend 1");
  pass(1.5);
  // Makes sure the push was there, since its absence after the refusal would otherwise prove
  // nothing.
  ASSERT_TRUE(MainUIModel::getInstance().hasPush(PushType::friendRequest));
  press("一键拒绝");
  EXPECT_TRUE(sees("暂无好友申请"));
  EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::friendRequest));
}

TEST_F(Company, AnApplicantIsAddedBackAndAnInvitationAccepted) {
  agreeToTeamsByHand();
  server().command("befriend 1");
  server().command("team-invite 1");
  pass(1.5);
  touchPush(PushType::friendRequest);
  press("添 加");
  EXPECT_TRUE(social.checkFriend(server().companion(1).id()));
  // Adding the applicant back must also empty the list of applications, or the window would go on
  // offering him.
  EXPECT_TRUE(social.applyFriendList.empty());
  EXPECT_TRUE(sees("暂无好友申请"));
  close(EventType::OPEN_CLOSE_APPLY_VIEW);

  touchPush(PushType::team);
  press("接受");
  EXPECT_TRUE(sees("当前队员：2/15")) << "the window turns to the team";
  press("退出队伍");
  EXPECT_TRUE(sees("你已离开队伍"));

  // Two invitations wait at once. Accepting one settles the other too, so no push may remain.
  server().command("team-invite 1");
  server().command("team-invite 2");
  press("组队请求");
  press("接受");
  EXPECT_FALSE(MainUIModel::getInstance().hasPush(PushType::team)) << "nobody waits for an answer any more";
}

// Shows the default, without agreeToTeamsByHand: invitations are accepted at once, except from
// blocked players.
TEST_F(Company, WhoHasNotChosenOtherwiseJoinsATeamByHimself) {
  onServer().ask(m_friend_add_tos{FriendList::BLACK, {server().companion(2).id()}});
  server().command("team-invite 2");
  pass(0.5);
  EXPECT_EQ(myRole.team_id, 0) << "but not with those whom he has blocked";
  server().command("team-invite 1");
  EXPECT_TRUE(comesToSee("当前队员：2/15"));

  // Being thrown out and invited again and again must not keep him from playing.
  close(EventType::OPEN_CLOSE_TEAM_VIEW);
  server().companion(1).ask(m_team_kick_tos{onServer().id()});
  server().command("team-invite 1");
  // Long enough for the window to open if it were going to. The player is back in the team, but
  // its window stays closed because he was in this team before.
  pass(5);
  EXPECT_NE(myRole.team_id, 0);
  EXPECT_FALSE(sees("当前队员"));
  server().companion(1).ask(m_team_disband_tos{});
  server().command("team-invite 3");
  EXPECT_TRUE(comesToSee("当前队员：2/15")) << "another team is news";
}

TEST_F(Company, WhatLooksLikeAnAdvertisementIsHiddenFromStrangersOnly) {
  openChat(*this, CHAT_CHANNEL::SYNTHESIS);
  Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_INVITE, companion().id());
  pass(1);
  // Lets the companion speak and tells whether the line was seen. Both lines are sent with shield
  // set and by the same team mate, so the flag and the speaker do not explain the different
  // results.
  const auto says = [this](std::uint8_t channel, const char* text) {
    companion().ask(m_chat_channel_tos{.channel_type = channel, .shield = true, .msg = text});
    pass(0.5);
    return sees(text);
  };
  EXPECT_TRUE(says(SEND_CHANNEL::TEAM, "BOSS还剩100万血"));
  EXPECT_FALSE(says(SEND_CHANNEL::WORLD, "代练加100200"));
}

TEST_F(Company, ALoudspeakerIsNotHeardByWhoeverHasBlockedItsOwner) {
  openChat(*this, CHAT_CHANNEL::SYNTHESIS);
  const auto shouts = [this](const char* text) {
    // Each shout needs a fresh loudspeaker in the companion's bag, because the request names the
    // item by its id.
    const int id = practice::putInBag(companion(), practice::newItem(companion(), loudspeaker, 1))->id;
    companion().ask(m_broadcast_laba_tos{.laba_id = id, .content = text});
    pass(0.5);
    return sees(text);
  };
  // The first shout proves that the companion can be heard at all. The second uses another text,
  // so that the line still on show is not mistaken for it.
  EXPECT_TRUE(shouts("今晚攻城"));
  onServer().ask(m_friend_add_tos{FriendList::BLACK, {companion().id()}});
  EXPECT_FALSE(shouts("明晚攻城"));
}

TEST_F(Company, AKillerBecomesAnEnemy) {
  practice::killPlayer(onServer(), practice::Killer::player, companion().name());
  open(EventType::OPEN_CLOSE_FRIEND_VIEW);
  EXPECT_TRUE(social.checkEnemy(companion().id()));
}

TEST_F(Company, ADeletionThatNeverLeftHidesNoMailLater) {
  for (const char* title : {"第一封", "第二封", "第三封"}) practice::sendLetter(onServer(), title, "正文");
  open(EventType::OPEN_CLOSE_MAIL_VIEW);
  server().command("cut");
  // Waits until the client itself knows that the line is down, so the deletion is pressed while it
  // cannot be sent. That is why cutAndReconnect is not used here.
  until([] { return GameGlobal.netState != 0; }, 5);
  press("一键删除");
  if (comesToSee("重连", 8)) press("重连");
  pass(4);
  open(EventType::OPEN_CLOSE_MAIL_VIEW);
  press("删除邮件");
  EXPECT_TRUE(sees("删除成功"));
  // One of the three letters was deleted after the return and two remain, so nothing of the lost
  // deletion was remembered.
  EXPECT_EQ(social.getSimpleMailList().size(), 2u);
}

TEST_F(Company, OneTouchTakesAsManyAttachmentsAsTheBagHolds) {
  constexpr int sword = 1011001;
  for (int letter = 0; letter < 3; ++letter)
    practice::sendLetter(onServer(), "奖励", "", {practice::item(sword, 1)});
  // Fills the bag up to two free places. With one sword in each of three letters, two fit and the
  // third stays in its letter.
  practice::giveItem(onServer(), sword, practice::freePlaces(onServer()) - 2);
  const double before = practice::countInBag(onServer(), sword);
  open(EventType::OPEN_CLOSE_MAIL_VIEW);
  press("一键领取");
  EXPECT_EQ(practice::countInBag(onServer(), sword), before + 2);
  EXPECT_TRUE(sees("背包空间不足，请前往回收"));
  EXPECT_EQ(std::ranges::count_if(social.getSimpleMailList(), &p_letter_simple_info::is_have_goods), 1);
}

TEST_F(Company, RewardsAreTakenFromBehindAHundredLetters) {
  // Sends the letters with swords first and the plain ones after them, so that the plain ones,
  // being newer, bury the rewards.
  const auto arrive = [this](int letters, int swords) {
    for (int i = 0; i < swords; ++i)
      practice::sendLetter(onServer(), "奖励", "", {practice::item(1011001, 1)});
    for (int i = 0; i < letters; ++i) practice::sendLetter(onServer(), "公告", "正文");
  };
  const auto swords = [this] { return practice::countInBag(onServer(), 1011001); };
  arrive(120, 3);
  cutAndReconnect();
  open(EventType::OPEN_CLOSE_MAIL_VIEW);
  press("一键领取");
  EXPECT_EQ(swords(), 3);
  arrive(0, 2);
  pass(1);
  press("一键领取");
  // Three swords from before and the two that came later make 5.
  EXPECT_EQ(swords(), 5) << "though the list was full when they came";
  press("一键领取");
  EXPECT_TRUE(sees("已经没有可提取附件"));

  press("一键删除");
  // 120 plain letters and 5 with swords make 125. One round deletes the hundred that the client
  // lists, and the other 25 move up.
  EXPECT_EQ(social.getSimpleMailList().size(), 25u);
  press("一键删除");
  EXPECT_TRUE(sees("邮件数量：0/0"));
}

TEST_F(Company, AMailIsReadEmptiedAndDeleted) {
  server().command("mail");
  pass(0.5);
  touchPush(PushType::mail);
  EXPECT_TRUE(sees("服务器已维护完毕"));
  EXPECT_TRUE(sees("邮件数量：0/1"));
  press("删除邮件");
  EXPECT_TRUE(sees("还有附件未提取！"));
  press("提取附件");
  // The fixture gave 2 loudspeakers, so the letter must have brought 3.
  EXPECT_EQ(practice::countInBag(onServer(), loudspeaker), 5);
  EXPECT_TRUE(comesToSee(byKey("takenStamp"), 2));
  press("删除邮件");
  EXPECT_TRUE(sees("删除成功"));
  EXPECT_TRUE(sees("邮件数量：0/0"));
  EXPECT_FALSE(sees("正文"));

  open(EventType::OPEN_CLOSE_MAIL_VIEW);
  // Forgets the earlier requests, so that only those sent after the reconnection are checked
  // below.
  forgetSent();
  server().command("cut");
  if (comesToSee("重连", 8)) press("重连");
  pass(4);
  EXPECT_TRUE(sent<m_letter_open_tos>().empty()) << "of a mail that is gone";
}

}  // namespace
