// A finger that taps on one spot, and what the server is asked for.
#include "gamecore/manager/spending.h"

#include "engine/canvas.h"
#include "engine/stage.h"
#include "gamecore/manager/asking.h"
#include "gamecore/proto/common.h"
#include "gamecore/proto/goods.h"
#include "gamecore/proto/shop.h"
#include "gamecore/proto/slot_foster.h"
#include "tests/manager/connection.h"

namespace {

using namespace ProtoManager;

// A button whose press handler and meaning can be changed between taps, on a connection the test
// can read and answer. Stage time and message time move together in wait().
struct Spending : Connection {
  // The stage needs a canvas; one that isn't shown is enough for the whole suite.
  static void SetUpTestSuite() { engine::canvas::open({.size = {1280, 720}, .onScreen = false}); }

  Spending() {
    connect();
    GameGlobal.alreadyEnterGame = true;
    button = engine::Stage::root().addChild(engine::make<engine::Node>(engine::Size{100, 100}));
    button->onTouch({.began = [](const engine::Touch&) { return true; },
                     .ended =
                         [this](const engine::Touch&) {
                           press();
                           // Counted only if press() comes back, which tells a handler that ran to
                           // its end from one that was stopped at its request.
                           ++finished;
                         },
                     .meaning = [this](engine::Vec2) { return look; }});
    // Earlier taps are remembered beyond a single test, and connecting has already written to the
    // link. Both have to go, or the first tap would be judged by them.
    engine::quickTouches::forget();
    sent();
  }
  ~Spending() override { engine::Stage::clear(); }

  template <class Request>
  std::function<void()> sends(Request request) {
    return [this, request] {
      // The result of send() has to agree with what really went out on the link.
      const bool told = ProtoManager::send(request);
      EXPECT_EQ(told, !link->sent.empty());
    };
  }
  std::function<void()> buy = sends(m_shop_buy_tos{.shop_id = 1}),
                        upgrade = sends(m_slot_foster_reinforce_tos{}), tidy = sends(m_goods_tidy_tos{});

  /// Whether the tap has asked for anything.
  bool tap(engine::Vec2 at = {50, 50}) {
    engine::Stage::touchBegan(at);
    engine::Stage::touchEnded(at);
    return !sent().empty();
  }
  // A refusal answers whatever was asked, so it serves for all the requests here.
  void answer() { say(m_common_error_toc{}); }
  void wait(float seconds) {
    engine::Stage::update(seconds);
    now += static_cast<std::int64_t>(seconds * 1000);
  }
  /// How many of five taps ask for something. The server answers at once.
  int fiveTaps(float seconds) {
    // Two seconds of rest, so that the taps before don't count against the first of these five.
    wait(2);
    int asked = 0;
    for (int i = 0; i < 5; ++i) {
      asked += tap();
      answer();
      wait(seconds);
    }
    return asked;
  }

  engine::Ref<> button;
  engine::Meaning look{.caption = "购买", .words = {"强化石"}};
  std::function<void()> press;
  int finished = 0;
};

TEST_F(Spending, WhatIsAskedOnceWaitsUntilTheSpotWasLeftAlone) {
  press = buy;
  for (const float rhythm : {0.1f, 0.5f, 1.0f}) {
    // A tap in vain starts the wait again. At a rhythm of one second the fifth tap comes four
    // seconds after the first and still asks for nothing, while 1.2 seconds between taps let all
    // five through.
    EXPECT_EQ(fiveTaps(rhythm), 1);
    EXPECT_EQ(engine::quickTouches::inVain(), (engine::Vec2{50, 50}));
  }
  EXPECT_EQ(finished, 3) << "what its handler would do next doesn't happen";
  EXPECT_EQ(fiveTaps(1.2f), 5);
  EXPECT_FALSE(engine::quickTouches::inVain());
}

TEST_F(Spending, WhatMayBeRepeatedCountsAtEveryRhythmOnTheSameButton) {
  press = upgrade;
  for (const float rhythm : {0.1f, 0.5f, 1.0f}) EXPECT_EQ(fiveTaps(rhythm), 5);
  // New words under the same caption are the same action on another item, so the tap counts. A new
  // caption is another action and has to wait, even when the old one returns.
  look.words = {"另一件"};
  EXPECT_TRUE(tap()) << "the next slot, which the page turns to by itself";
  answer();
  look.caption = "进阶";
  EXPECT_FALSE(tap());
  look.caption = "购买";
  EXPECT_FALSE(tap()) << "and back again";

  press = buy;
  button->setQuickTouches(true);
  EXPECT_EQ(fiveTaps(0.1f), 5) << "its button says that it may";
}

TEST_F(Spending, WhatIsFreeNeverWaits) {
  press = buy;
  EXPECT_TRUE(tap());
  press = tidy;
  look.caption = "整理";
  // The purchase is neither answered nor long ago, yet tidying goes out twice in a row.
  wait(0.5f);
  EXPECT_TRUE(tap() && tap());
}

TEST_F(Spending, WhatATapHasOpenedSpendsNothingYet) {
  press = [] {};
  EXPECT_FALSE(tap());
  look.caption = "确定";
  press = buy;
  wait(0.6f);
  EXPECT_FALSE(tap());
  // A tap outside the button, which is 100 wide, ends the wait on the first spot at once.
  tap({300, 50});
  EXPECT_TRUE(tap()) << "the player has done something else in between";
}

TEST_F(Spending, TheNextPressOnASpotWaitsForTheAnswerToTheLast) {
  std::vector<std::string> notices;
  NetManager::ports.notice = [&](std::string_view text, bool) { notices.emplace_back(text); };
  press = upgrade;
  EXPECT_TRUE(tap());
  EXPECT_FALSE(tap());
  EXPECT_TRUE(notices.empty()) << "a double tap";
  // A quick second tap is dropped silently. After three seconds without an answer the player is
  // told why nothing happens.
  wait(3);
  EXPECT_FALSE(tap());
  EXPECT_EQ(notices.size(), 1u);
  answer();
  EXPECT_TRUE(tap());

  answer();
  wait(2);
  press = buy;
  EXPECT_TRUE(tap());
  wait(3);
  answer();
  // The tap itself was 3.5 seconds ago, but the answer only 0.5. The rest is counted from the
  // later of the two.
  wait(0.5f);
  EXPECT_FALSE(tap()) << "a late answer may have changed what stands there only now";
}

TEST_F(Spending, OnePressMayAskForSeveralThingsAndWhatNoPressAsksNeverWaits) {
  // Clearing the link between the two lets the tap's result speak for the second request alone.
  press = [this] { buy(), link->sent.clear(), buy(); };
  EXPECT_TRUE(tap());
  buy();
  EXPECT_FALSE(sent().empty());
  // The press before is still unanswered and the spot was just used. Asking lifts both limits for
  // as long as the object lives.
  press = [this] {
    const Asking opening;  // it only fills a window
    buy();
  };
  EXPECT_TRUE(tap());
}

}  // namespace
