/*
 * Plays the red packet window as a player would, and checks what is seen, which requests go out
 * and what the model holds. Some tests let the practice server answer. Others enter silently or
 * call silence(), and then say the server's messages by hand, so that an answer has known content
 * and requests can be counted.
 */
#include "gamecore/common/main_icons.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/modules/welfare/redLuckyMoney/red_lucky_money_events.h"
#include "gamecore/modules/welfare/redLuckyMoney/red_lucky_money_model.h"
#include "gamecore/stores/role_model.h"
#include "practice/rules.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

// Both ways in let 0.3 seconds pass before a test looks at the window. The board is reached
// through the window, so showBoard() needs no show() before it.
struct RedPacketWindow : GameTest {
  static Target packet() { return byKey("packet"); }
  void show() { open(EventType::OPEN_CLOSE_REDLUCKYMONEY_VIEW), pass(0.3); }
  void showBoard() { show(), press("荣誉榜"), pass(0.3); }
};

// Nothing has been sent at first, hence the message that all is gone. Of 600 gold, 500 go into the
// packet and 100 stay. The second press finds the box emptied.
TEST_F(RedPacketWindow, ASenderTopsTheBoardAndACompanionGrabs) {
  enter({.vip = 1, .gold = 600});
  showBoard();
  press(packet());
  EXPECT_TRUE(sees("红包已经被抢光啦！"));
  type(byKey("amountBox"), "500");
  press("发红包");
  pass(2);
  EXPECT_EQ(myRole.gold, 100);
  EXPECT_TRUE(sees("您已发红包: 500元宝") && sees("您的排行: 1") && sees("发了500元宝"));
  EXPECT_TRUE(sees(server().companion().name() + "领取了"));
  press("发红包");
  EXPECT_TRUE(sees("请输入元宝数量!")) << "one amount is sent once";
}

// The notice on the icon goes out with the grab and comes back when the wait is over.
TEST_F(RedPacketWindow, AGrabIsFollowedByAWaitInWhichTheSenderCanBeBefriended) {
  enter({.vip = 1});
  server().command("packet 500");
  pass(2);
  EXPECT_TRUE(MainIcons::isNotice("quanminhongbao"));
  show();
  press(packet());
  pass(0.3);
  EXPECT_TRUE(sees("谢谢土豪,加为好友!") && sees("秒后可再抢"));
  EXPECT_FALSE(MainIcons::isNotice("quanminhongbao"));

  std::vector<double> befriended;
  const auto heard = Dispatcher::addEventListener(EventType::REQUEST_ADD_FRIEND,
                                                  [&](const AddFriend& ask) { befriended = ask.add_roles; });
  press(packet());
  press("加为好友", beside("查看信息"));
  EXPECT_THAT(befriended, testing::ElementsAre(server().companion(1).id()));

  // With the server silent, the end of the wait is known: 3 seconds ahead, of which 5 pass. The
  // notice must then return by the client's own clock.
  silence();
  say(m_world_redbag_grab_toc{.next_time = static_cast<int>(GameGlobal.serverTime) + 3});
  pass(5);
  EXPECT_TRUE(MainIcons::isNotice("quanminhongbao")) << "without a message";
  EXPECT_FALSE(sees("秒后可再抢"));
}

TEST_F(RedPacketWindow, OnlyPlayersWithoutVipAreOfferedIt) {
  enter();
  server().command("packet 500");
  show();
  press(packet());
  EXPECT_TRUE(sees("成为VIP尊享王者待遇"));
}

// Skipping 1801 seconds ends the wait between two grabs, so that it is the day's count that stops
// the last presses.
TEST_F(RedPacketWindow, ADaysTriesAreLimited) {
  enter({.vip = 1});
  server().command("packet 500");
  show();
  for (int i = 0; i < 11; ++i) {
    server().command("skip 1801");
    pass(1);
    press(packet());
    pass(1);
  }
  EXPECT_TRUE(sees("今日次数已用完") && !sees("成为VIP尊享王者待遇"));
}

// The four bad amounts must send nothing, so the request found at index 0 is the one for 20000,
// cut down to 10000.
TEST_F(RedPacketWindow, AnAmountIsAPositiveWholeNumber) {
  enter({.silent = true});
  showBoard();
  for (const char* typed : {"12.5", "abc", "-5", "0"}) type(byKey("amountBox"), typed), press("发红包");
  EXPECT_TRUE(sent<m_world_redbag_send_tos>().empty());
  type(byKey("amountBox"), "20000");
  press("发红包");
  EXPECT_EQ(sent<m_world_redbag_send_tos>().at(0).gold, 10000);
}

// Here the text is typed into the focused box, and the press on the button is also what ends the
// typing. If that changes the amount, the player has to see it before sending. 500 needs no change
// and goes out with the same touch.
TEST_F(RedPacketWindow, TheTouchThatCorrectsAnAmountDoesNotSendIt) {
  enter({.silent = true});
  showBoard();
  for (const char* typed : {"50000", "1.5"}) {
    press(byKey("amountBox"));
    player::types(typed);
    press("发红包");
  }
  EXPECT_TRUE(sent<m_world_redbag_send_tos>().empty());
  press(byKey("amountBox"));
  player::types("500");
  press("发红包");
  EXPECT_EQ(sent<m_world_redbag_send_tos>().at(0).gold, 500);
}

// 777 was said by hand, so a 0 shows that the number from before the cut is gone.
TEST_F(RedPacketWindow, ThePoolIsAskedForAfterAReconnection) {
  enter();
  say(m_world_redbag_change_toc{777});
  server().command("cut");
  pass(0.1);
  ProtoManager::send(m_world_redbag_send_tos{});  // a request without a connection makes a new one
  EXPECT_TRUE(until([] { return RedLuckyMoneyModel::getInstance().luckyMoneyNum == 0; }));
}

// The same list arrives twice and must replace itself, not add up. The tags in the name have to
// appear as plain text.
TEST_F(RedPacketWindow, TheLogIsBoundedAndShownOnce) {
  enter({.silent = true});
  show();
  const p_world_redbag_log line{.type = 1, .gold = 7, .role_name = "<b>甲</b>"};
  for (int i = 0; i < 2; ++i) say(m_world_redbag_info_toc{.logs = {line}});
  EXPECT_EQ(count("<b>甲</b>发了7元宝"), 1);
  for (int i = 0; i < 80; ++i) say(m_world_redbag_log_toc{.log = line});
  EXPECT_EQ(RedLuckyMoneyModel::getInstance().logs.size(), RedLuckyMoneyModel::kLogLines);
}

}  // namespace
