// The fixture itself: every feature's tests believe what it tells them.
#include <gtest/gtest-spi.h>

#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/start/login/login_events.h"
#include "gamecore/proto/role.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"
#include "tests/support/game_test.h"

namespace {

using testing::ElementsAre;

using Fixture = GameTest;

TEST_F(Fixture, EntersWithTheChosenCharacterOnTheChosenDay) {
  enter({.level = 77, .vip = 3, .gold = 12, .date = "2024-02-10 20:00", .serverDay = 9});
  EXPECT_EQ(mainRole.level, 77);
  EXPECT_EQ(mainRole.super_vip_level, 3);
  EXPECT_EQ(mainRole.gold, 12);
  // The date is read as UTC+8: 20:00 there is 12:00 UTC, which is 1707566400. The tolerance leaves
  // room for the time that entering takes.
  EXPECT_NEAR(GameGlobal.serverTime, 1'707'566'400, 5);
  EXPECT_FALSE(sees("正在加载资源"));
}

TEST_F(Fixture, TheServerAnswersUnlessTheTestSpeaksForIt) {
  enter();
  std::vector<std::string> names;
  const auto heard = Dispatcher::addEventListener(EventType::ROLE_NAME_RECEIVED,
                                                  [&](const std::string& name) { names.push_back(name); });
  const auto ask = [&](std::uint8_t sex) {
    ProtoManager::send(m_role_gen_name_tos{.sex = sex});
    pass(0.1);
  };
  // A silenced request is still recorded as sent, it only gets no answer. So the name from say is
  // the only one heard here, while the count of sent requests below includes this one.
  silence<m_role_gen_name_tos>();
  ask(1);
  say(m_role_gen_name_toc{.name = "said"});
  EXPECT_THAT(names, ElementsAre("said"));

  silence<m_role_gen_name_tos>(false);
  ask(2);
  EXPECT_EQ(names.size(), 2);
  ASSERT_EQ(sent<m_role_gen_name_tos>().size(), 2);
  EXPECT_EQ(sent<m_role_gen_name_tos>()[1].sex, 2);

  // Without a type it mutes the answers to every feature's requests, yet the connection must not
  // look dead after the long wait.
  silence();
  ask(1);
  pass(15);
  EXPECT_EQ(names.size(), 2);
  EXPECT_FALSE(sees("N/A")) << "heartbeats go on";
}

TEST_F(Fixture, FindsTheButtonOfARowFarDownAList) {
  enter();
  int pressed = 0;
  const auto fill = [&](Node& cell, int row) {
    ui::addChild(cell, ui::newLabel(fmt::format("row {}", row)), at(40, 8));
    const auto button = ui::addChild(cell, ui::newBlueButton("拿 走"), at(400, 40));
    // row is a parameter of fill and gone by the time of a press, so it is copied; pressed belongs
    // to the test and is captured by reference.
    button->onClick([&pressed, row] { pressed = row; });
    button->setGrey(row == 2);
    button->redPoint().show(row == 3);
  };
  const auto window = PanelManager::pushView(make<ui::BasePanel>(ui::PanelOptions{}));
  // The view is 300 high and a cell 70, so only about four of the 40 rows fit. Row 30 can't be
  // pressed before scrollTo has brought it into view, and row 41 doesn't exist at all.
  ui::addChild(window,
               ui::newSimpleTableview({.count = 40, .view = {500, 300}, .cell = {500, 70}, .fill = fill}));
  const auto box = ui::addChild(window, ui::newEditBox({200, 40}, {.placeholder = "name"}), at(800, 300));

  // Every row has a button with the same label, so beside has to pick the right one. The label is
  // made with a blank and looked up without it.
  EXPECT_TRUE(isGrey("拿走", beside("row 2")));
  EXPECT_FALSE(isGrey("拿走", beside("row 3")));
  EXPECT_TRUE(hasRedPoint("拿走", beside("row 3")));
  EXPECT_FALSE(hasRedPoint("拿走", beside("row 2")));
  EXPECT_THROW(press("row 30"), std::runtime_error);
  scrollTo("row 30");
  press("拿走", beside("row 30"));
  EXPECT_EQ(pressed, 30);
  EXPECT_THROW(scrollTo("row 41"), std::runtime_error);

  type("name", "first");
  // Typing replaces what the box held, it doesn't append. The first call finds the box by its
  // placeholder, this one is given the node.
  type(box, "第二");
  EXPECT_EQ(box->getText(), "第二");
}

TEST(FixtureFails, OnEveryErrorThatTheTestDoesNotExpect) {
  struct Careless : InWorld {
    void TestBody() override {
      expectError("on purpose");
      expectError("never comes");
      // Both timers throw inside pass. The first error must not keep the second from being
      // reported, nor end the test body.
      TimerManager::addTimeOut([] { throw std::runtime_error("on purpose"); }, 0);
      TimerManager::addTimeOut([] { throw std::runtime_error("by accident"); }, 0);
      ui::newSpr("nowhere/nothing.png");
      Layout("NoSuchView")["title"];
      pass(0.1);
    }
  };
  testing::TestPartResultArray results;
  {
    // Failures of this thread go to results while catcher lives. Careless is a temporary that dies
    // at the end of its own statement, so whatever its destructor reports is still caught.
    const testing::ScopedFakeTestPartResultReporter catcher(&results);
    Careless().TestBody();
  }
  std::vector<std::string> failures;
  for (int i = 0; i < results.size(); ++i) failures.push_back(results.GetTestPartResult(i).message());
  using testing::HasSubstr;
  // The expected "on purpose" is absent from the list. The order isn't that of the calls: the
  // picture is asked for before the layout, but its failure comes last.
  EXPECT_THAT(failures, ElementsAre(HasSubstr("never comes"), HasSubstr("by accident"),
                                    HasSubstr("NoSuchView.title"), HasSubstr("nowhere/nothing.png")));
}

}  // namespace
