// A finger that taps on one spot, and what the server is asked for.
#include "gamecore/manager/spending.h"

#include "engine/canvas.h"
#include "engine/quick_touches.h"
#include "engine/stage.h"
#include "gamecore/proto/common.h"
#include "gamecore/proto/seven.h"
#include "gamecore/proto/shop.h"
#include "gamecore/proto/slot_foster.h"
#include "tests/manager/connection.h"

namespace {

using namespace ProtoManager;

struct Spending : Connection {
  static void SetUpTestSuite() { engine::canvas::open({.size = {1280, 720}, .onScreen = false}); }

  Spending() {
    connect();
    GameGlobal.alreadyEnterGame = true;
    button = engine::Stage::root().addChild(engine::make<engine::Node>(engine::Size{100, 100}));
    button->onTouch({.began = [](const engine::Touch&) { return true; },
                     .ended =
                         [this](const engine::Touch&) {
                           press();
                           ++finished;
                         },
                     .meaning = [this](engine::Vec2) { return look; }});
    engine::quickTouches::forget();
    sent();
  }
  ~Spending() override { engine::Stage::clear(); }

  template <class Request>
  std::function<void()> sends(Request request) {
    return [request] { ProtoManager::send(request); };
  }
  std::function<void()> buys(int id) { return sends(m_shop_buy_tos{.shop_id = 1, .buy_itemid = id}); }

  /// Whether the tap has asked for anything. The server answers at once.
  bool tap(engine::Vec2 at = {50, 50}) {
    engine::Stage::touchBegan(at);
    engine::Stage::touchEnded(at);
    const bool asked = !sent().empty();
    say(m_common_error_toc{});
    return asked;
  }
  void wait(float seconds) {
    engine::Stage::update(seconds);
    now += static_cast<std::int64_t>(seconds * 1000);
  }

  engine::Ref<> button;
  engine::Meaning look{.caption = "购买", .words = {"强化石"}, .prices = {50}};
  std::function<void()> press;
  int finished = 0;
};

TEST_F(Spending, TheSameMayBeHadAgain) {
  press = buys(7);
  for (int i = 0; i < 4; ++i) {
    EXPECT_TRUE(tap());
    wait(0.5f);
  }
  EXPECT_TRUE(tap());
  wait(0.2f);
  EXPECT_FALSE(tap()) << "a double tap buys once";
  EXPECT_FALSE(spending::place()) << "and nothing is wrong";
}

TEST_F(Spending, StepsAllCount) {
  for (std::int16_t slot = 1; slot <= 4; ++slot) {
    press = sends(m_slot_foster_reinforce_tos{.slot = slot});
    EXPECT_TRUE(tap());
    look.words = {fmt::format("{}品强化石", char('A' + slot))};
    wait(0.25f);
  }
}

TEST_F(Spending, AnotherThingWaitsUntilTheSpotWasLeftAlone) {
  const std::pair<const char*, std::function<void()>> changes[] = {
      {"the next offer has moved up", [&] { press = buys(8); }},
      {"the price has risen", [&] { look.prices = {100}; }},
      {"the last free one is gone",
       [&] {
         look.prices = {50, 20};
       }},
      {"the last potion is drunk", [&] { press = buys(9), look.caption = "购买并使用"; }},
  };
  for (const auto& [name, change] : changes) {
    SCOPED_TRACE(name);
    press = buys(7);
    look = {.caption = "购买", .words = {"强化石"}, .prices = {50}};
    engine::quickTouches::forget();
    EXPECT_TRUE(tap());
    change();
    finished = 0;
    for (int i = 0; i < 3; ++i) {
      wait(1);
      EXPECT_FALSE(tap()) << "a tap in vain starts the time anew";
      EXPECT_TRUE(spending::place());
    }
    EXPECT_EQ(finished, 0) << "what its handler would do next doesn't happen";
    wait(1.6f);
    EXPECT_FALSE(spending::place());
    EXPECT_TRUE(tap());
  }
}

TEST_F(Spending, WhatATapHasOpenedSpendsNothingYet) {
  press = [] {};
  EXPECT_FALSE(tap());
  look.caption = "确定";
  press = buys(7);
  wait(0.6f);
  EXPECT_FALSE(tap());
  tap({300, 50});
  EXPECT_TRUE(tap()) << "the player has done something else in between";
}

TEST_F(Spending, APriceThatRisesUnderTheFingerIsNotPaid) {
  press = buys(7);
  engine::Stage::touchBegan({50, 50});
  look.prices = {100};
  engine::Stage::touchEnded({50, 50});
  EXPECT_TRUE(sent().empty());
}

TEST_F(Spending, WhatCostsNothingNeverWaits) {
  press = buys(7);
  EXPECT_TRUE(tap());
  for (int day = 1; day <= 3; ++day) {
    wait(0.1f);
    press = sends(m_seven_fetch_tos{.reward_id = day});
    EXPECT_TRUE(tap());
  }
}

TEST_F(Spending, ALateAnswerStartsTheTimeAnew) {
  const Subscription reply = ProtoManager::on<m_shop_buy_toc>([] {});
  press = buys(7);
  engine::Stage::touchBegan({50, 50});
  engine::Stage::touchEnded({50, 50});
  EXPECT_FALSE(sent().empty());
  wait(3);
  press = buys(8);
  say(m_shop_buy_toc{});
  wait(0.5f);
  EXPECT_FALSE(tap());
}

}  // namespace
