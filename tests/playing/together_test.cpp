// Two people with a client each meet on one server.
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/items/bag/bag_events.h"
#include "gamecore/modules/items/deal/deal_events.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/proto/system.h"
#include "practice/rules.h"
#include "practice/travel.h"
#include "tests/support/game_test.h"
#include "tests/support/partner.h"

namespace {

// Puts two players with a whole client each into one practice server and checks how trades, team
// invitations, map sizes and a second login look from both sides. The test body drives the first
// client directly, while the second is reached through other: does runs a function with that
// client, and onServer gives his player on the server. The constructor brings both into the world,
// so a test can start with an invitation at once. An invitation shows up as an icon, which
// touchNews presses before the answer is given.
struct Together : GameTest {
  Together() {
    enter({.veteran = true});
    other.enter(*this, "顾清歌", {.veteran = true, .category = 2});
  }

  /// The icon that tells him of an invitation.
  static std::string touchNews(WholeClient& his, const std::string& type) {
    for (const auto& push : MainUIModel::getInstance().getPushList())
      if (push.type == std::stoi(type)) {
        // Calls a copy of the callback, so that it stays alive even if the call changes the list
        // being walked. The return right after it keeps the loop from touching that list again.
        std::function(push.callback)();
        his.pass(0.5);
        return "";
      }
    throw std::runtime_error("he knows nothing of it");
  }
  void agreeToTrade() {
    Dispatcher::dispatchEvent(EventType::EXCHANGE_REQUEST_TOS, other.onServer().id());
    pass(0.2);
    other.does(touchNews, std::to_string(PushType::trade));
    other.press("确 定");
    pass(0.5);
  }
  static double silverOf(practice::Player& player) { return player.role().attr.silver; }

  Partner other;
};

TEST_F(Together, ATradeEndsForBothAtOnceWhetherItSucceedsOrALineIsCut) {
  const double mine = silverOf(onServer()), his = silverOf(other.onServer()), partner = other.onServer().id();
  // The cut comes first because it must leave the silver as it was: only then do mine - 700 and
  // his + 700 hold in the second round, which also shows that a new trade can follow a cancelled
  // one.
  for (const bool cut : {true, false}) {
    agreeToTrade();
    type(byKey("silverInput"), "700");
    press("锁 定");
    other.press("锁 定");
    press(byKey("dealBtn"));
    press("确 定");
    // At this point one side has given his final consent and the other hasn't.
    if (cut) {
      other.onServer().hangUp();
      pass(0.5);
      EXPECT_TRUE(sees("交易取消"));
      EXPECT_EQ(silverOf(onServer()), mine);
      pass(6);
      if (other.sees("重连")) other.press("重连");
      ASSERT_TRUE(until([&] { return server().online(partner); }));
      pass(3);
    } else {
      other.does([](WholeClient& game, const std::string&) {
        game.press(byKey("dealBtn"));
        return game.press("确 定"), std::string();
      });
      EXPECT_TRUE(other.sees("交易成功"));
      EXPECT_EQ(silverOf(onServer()), mine - 700);
      EXPECT_EQ(silverOf(other.onServer()), his + 700);
    }
    EXPECT_FALSE(sees(byKey("lockBtn")));
  }
}

TEST_F(Together, ATradeEndsWhenOneIsTakenToAnotherMap) {
  agreeToTrade();
  // Without this, the later checks that the button is gone would also pass for a trade that never
  // opened.
  ASSERT_TRUE(other.sees("锁 定"));
  practice::sendTo(onServer(), 100003, {32, 62});
  pass(0.5);
  EXPECT_TRUE(other.sees("交易取消"));
  EXPECT_FALSE(other.sees("锁 定"));
  EXPECT_FALSE(sees("锁 定"));
}

/// Where they differ, the server leads the player to cells on which his client can't walk.
TEST_F(Together, ServerAndClientKnowEachMapInTheSameSize) {
  for (const MapClientVoRow& row : gameconfig::mapClientVO) {
    const MapBasicInfo there = practice::Map(server(), row.mapId, true).cells.getMapBasicInfo();
    // The client side has one shared service, so it is switched to each map in turn and read
    // before the next.
    MapCellService& cells = MapCellService::getInstance();
    cells.setCurrentMapData(row.mapId);
    const MapBasicInfo here = cells.getMapBasicInfo();
    EXPECT_EQ(std::pair(there.titleCol, there.titleRow), std::pair(here.titleCol, here.titleRow))
        << row.mapId;
  }
}

TEST_F(Together, TheTeamWindowWaitsWhenSomebodyAcceptsAnInvitation) {
  constexpr int autoTeam = 10, manual = 0;
  // He has to be asked, or there would be no icon to touch.
  other.onServer().ask(m_system_config_change_tos{{{autoTeam, manual}}});
  Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_INVITE, other.onServer().id());
  open(EventType::OPEN_CLOSE_BAG_VIEW);
  other.does(touchNews, std::to_string(PushType::team));
  other.press("接受");
  EXPECT_TRUE(other.sees("退出队伍"));
  // The team exists by now, but the open bag holds its window back until the bag is closed.
  EXPECT_FALSE(sees("解散队伍"));
  close(EventType::OPEN_CLOSE_BAG_VIEW);
  EXPECT_TRUE(comesToSee("解散队伍", 3));
}

TEST_F(Together, TheFirstClientOfAnAccountLeavesItToTheSecond) {
  const auto takeOver = [](WholeClient& his, const std::string& role) -> std::string {
    NetManager::currentAccount = "tester";
    DataGlobal.myId = std::stoll(role);
    his.until([&] { return his.sees("重连"); });
    if (his.sees("重连")) his.press("重连");
    his.pass(3);
    return his.sees("云长风 [VIP]") ? "" : throw std::runtime_error("he is not in the world");
  };
  // The id is a double; without fraction or exponent, stoll reads all its digits.
  const std::string role = fmt::format("{:.0f}", onServer().id());
  other.onServer().hangUp();
  other.does(takeOver, role);
  EXPECT_TRUE(sees("该帐号已在其它地方登录"));
  // A first client that logged in again by itself would throw out the second within this minute.
  pass(60);
  EXPECT_TRUE(sees("该帐号已在其它地方登录"));
  EXPECT_EQ(server().clients().size(), 1u);
  EXPECT_FALSE(other.sees("该帐号已在其它地方登录"));
}

}  // namespace
