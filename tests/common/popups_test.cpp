/*
 * Checks the queue that holds popups back until the player is free. Tests hand showWhenFree a key
 * and a function that opens the popup, then let time pass and compare the names in came, which
 * grows as popups really open. The fixture keeps the last one in open, and closeAll closes one
 * after the other so that the next can follow. Windows, dialogs, fights, touches and guide arrows
 * are the hindrances, each with its own waiting time.
 */
#include "gamecore/common/popups.h"

#include "gamecore/common/guide.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/ui/alert_view.h"
#include "tests/common/common_scene.h"

using testing::ElementsAre;
using testing::IsEmpty;
using ui::Urgency;

namespace {

WindowEvent openLetter{"OPEN_TEST_LETTER"};

// A window that is also a Celebration, which is how the queue can tell it from an ordinary layer.
struct Party : ui::BaseLayer, ui::Celebration {
  Party() : BaseLayer(ui::Touches::swallowed, {100, 100}) {}
};

class Popups : public CommonScene {
 protected:
  void SetUp() override {
    CommonScene::SetUp();
    popupPorts.isFighting = [this] { return fighting; };
  }
  void TearDown() override {
    // The ports are global and hold a lambda with this fixture's address, so they are emptied
    // before it goes.
    popupPorts = {};
    CommonScene::TearDown();
  }

  /// A popup that stays until the test closes it.
  auto popup(const std::string& name) {
    // Returns the opener without running it. The name is recorded at the moment of opening, so
    // came shows the real order and not that of the requests.
    return [this, name] {
      came.push_back(name);
      return open = PanelManager::pushView(make<ui::BaseLayer>(ui::Touches::swallowed, Size{100, 100}));
    };
  }
  std::vector<std::string> closeAll() {
    // popView empties open, and within 1.5 seconds the next popup may fill it again. The loop ends
    // when nothing has followed; the names are handed over and came starts afresh.
    while (open) {
      PanelManager::popView(open);
      pass(1.5f);
    }
    return std::exchange(came, {});
  }

  bool fighting = false;
  std::vector<std::string> came;
  Ref<StackView> open;
};

TEST_F(Popups, ComeOneAfterTheOtherTheMostUrgentFirst) {
  ui::showWhenFree("offer", popup("offer"), {.urgency = Urgency::offer});
  ui::showWhenFree("news", popup("old news"));
  // The same key replaces the request that still waits, so the old news never opens.
  ui::showWhenFree("news", popup("news"));
  ui::showWhenFree("question", popup("question"), {.urgency = Urgency::question});
  ui::showWhenFree("over", popup("over"), {.applies = [] { return false; }});
  // Half a second is too short: the queue waits for a quiet moment even when nothing is in the
  // way.
  pass(0.5f);
  EXPECT_THAT(came, IsEmpty());
  pass(5);
  EXPECT_THAT(came, ElementsAre("question"));
  EXPECT_THAT(closeAll(), ElementsAre("question", "news", "offer"));
}

TEST_F(Popups, WaitForWindowsDialogsFightsAndDuels) {
  constexpr int arena = 11001, town = 100002;
  const auto window = popup("window")();
  const auto dialog = ui::createAlertView({.desc = "?"});
  came.clear();
  fighting = true;
  GameGlobal.map.mapId = arena;
  ui::showWhenFree("news", popup("news"));
  // Takes the four hindrances away one by one. Nothing may come in the three seconds before each
  // step, so the last round proves that the arena map alone is enough to hold the news back.
  for (const auto& end : std::vector<std::function<void()>>{
           [&] { PanelManager::popView(window); }, [&] { ui::removeSelf(dialog); }, [&] { fighting = false; },
           [] { GameGlobal.map.mapId = town; }}) {
    pass(3);
    EXPECT_THAT(came, IsEmpty());
    end();
  }
  pass(1.5f);
  EXPECT_THAT(closeAll(), ElementsAre("news"));
}

TEST_F(Popups, DoNotComeUnderAFingerThatTapsOn) {
  ui::showWhenFree("news", popup("news"));
  // Each touch starts the wait again: five rounds of 1.7 seconds bring nothing. A finger held down
  // for four seconds blocks too, and the wait then counts from its release: 1.7 seconds are too
  // few, 2.7 are enough.
  for (int i = 0; i < 5; ++i) {
    tap({600, 300});
    pass(1.7f);
  }
  engine::Stage::touchBegan({600, 300});
  pass(4);
  engine::Stage::touchEnded({600, 300});
  pass(1.7f);
  EXPECT_THAT(came, IsEmpty());
  pass(1);
  EXPECT_THAT(closeAll(), ElementsAre("news"));
}

TEST_F(Popups, DoNotWaitForAWindowAtTheSide) {
  const auto chat = popup("chat")();
  came.clear();
  chat->setPosition(50, 360);
  ui::showWhenFree("question", popup("question"), {.urgency = Urgency::question});
  pass(1.5f);
  EXPECT_THAT(came, ElementsAre("question"));
}

TEST_F(Popups, ATaskWaitsForAnArrowButNotForItsWindow) {
  const Ref<> window = popup("window")();
  came.clear();
  // The window stays open throughout, so only the arrow can be what holds the task back.
  ui::newGuideTip(*window);
  ui::showWhenFree("task", popup("task"), {.urgency = Urgency::task});
  pass(3);
  EXPECT_THAT(came, IsEmpty());
  ui::removeGuideTip(*window);
  pass(0.5f);
  EXPECT_THAT(closeAll(), ElementsAre("task"));
}

TEST_F(Popups, ACelebrationHoldsTheNextOneBackAndATaskForAWhile) {
  const auto party = PanelManager::pushView(make<Party>());
  ui::showWhenFree("party", popup("party"), {.urgency = Urgency::celebration});
  ui::showWhenFree("task", popup("task"), {.urgency = Urgency::task});
  // After 9 seconds the celebration still stands; by 11 it has been closed for the waiting task.
  // The queued celebration comes after the task, although it was asked for first.
  pass(9);
  EXPECT_THAT(came, IsEmpty());
  pass(2);
  EXPECT_FALSE(party) << "nobody is looking, and the missions must go on";
  EXPECT_THAT(closeAll(), ElementsAre("task", "party"));
}

TEST_F(Popups, AWindowThatThePlayerOpensMeanwhileDoesNotComeAgain) {
  int opened = 0;
  const Subscription window = openLetter.listen([&] { ++opened; });
  ui::openWhenFree(openLetter);
  // Opening the window by hand uses up the waiting request, so the count stays at 1. A request
  // made later is a new one and brings it to 2.
  Dispatcher::dispatchEvent(openLetter);
  pass(3);
  EXPECT_EQ(opened, 1);
  ui::openWhenFree(openLetter);
  pass(3);
  EXPECT_EQ(opened, 2);
}

TEST_F(Popups, AnotherRoleHearsNothingOfThem) {
  ui::showWhenFree("shown", popup("shown"));
  pass(2);
  ui::showWhenFree("waiting", popup("waiting"));
  // Closes the popup on show and drops the one that waits.
  renewStores();
  EXPECT_FALSE(open);
  pass(3);
  EXPECT_THAT(came, ElementsAre("shown"));
}

TEST_F(Popups, ABurstIsBounded) {
  for (int i = 0; i < 100; ++i) ui::showWhenFree(std::to_string(i), popup(std::to_string(i)));
  pass(1.5f);
  // Of a hundred requests under different keys twenty are kept.
  EXPECT_EQ(closeAll().size(), 20);
}

}  // namespace
