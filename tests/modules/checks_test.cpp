// The checks that every feature gets: each must notice the fault that it is there for, and nothing else.
#include "tests/support/checks/checks.h"

#include <gtest/gtest-spi.h>

#include "gamecore/common/feature.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/inspection.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/port_wiring.h"
#include "gamecore/proto/achievement.h"
#include "gamecore/proto/super_vip.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/ui/ui.h"
#include "tests/support/checks/odd_bodies.h"

namespace {

using testing::AllOf;
using testing::Contains;
using testing::HasSubstr;
using testing::UnorderedElementsAre;

/// Adds a feature for this test alone, under a name that the start list does not have.
void addFeature(std::unique_ptr<Feature> (*make)()) {
  // The path ties the feature to the name "made/up", by which the tests below ask for its checks.
  allFeatures().push_back({"unlisted", make, "gamecore/modules/made/up/controller.cpp"});
}
template <class Controller>
void addFeature() {
  addFeature([]() -> std::unique_ptr<Feature> { return std::make_unique<Controller>(); });
}

// Takes ownership of the check and runs its body directly, so its failures become data instead of
// failing the calling test. The inner block ends the catching before the results are read. The
// check is destroyed while catching is still on, so a failure during its destruction is collected
// too.
std::vector<std::string> failuresOf(FeatureCheck* check) {
  testing::TestPartResultArray results;
  {
    const testing::ScopedFakeTestPartResultReporter catcher(&results);
    std::unique_ptr<FeatureCheck>(check)->TestBody();
  }
  std::vector<std::string> failures;
  for (int i = 0; i < results.size(); ++i) failures.push_back(results.GetTestPartResult(i).message());
  return failures;
}

WindowEvent OPEN_CLOSE_SLOPPY_VIEW{"OPEN_CLOSE_SLOPPY_VIEW"};

// Keeps a sound page on the first tab and the faulty one on the second, so the check has to change
// tabs to find anything there. The sheet and the timer are faults of the window itself.
struct SloppyView : ui::BasePanel {
  static Own<Node> soundPage() {
    auto page = make<Node>(Size{600, 300});
    // The first label's box reaches under the second, but its letters do not.
    ui::addChild(*page, ui::newLabel("name"), at(20, 200).anchor(0, 0))->setDimensions(400, 30);
    ui::addChild(*page, ui::newLabel("value"), at(200, 200).anchor(0, 0));
    const auto row = [](Node& cell, int) { ui::addChild(cell, ui::newLabel("row"), at(50, 20)); };
    // Nine rows of 40 need 360 in a view of 100. Rows cut by the edge can be scrolled into sight,
    // so the check must stay silent about them.
    ui::addChild(*page,
                 ui::newSimpleTableview({.count = 9, .view = {200, 100}, .cell = {200, 40}, .fill = row}));
    return page;
  }
  // Each node carries one fault: two labels 10 apart that overlap, a placeholder never filled in,
  // and a label at x = -150. The list's single row is placed at 190 in a cell 200 wide, so its
  // text runs over the edge and no scrolling helps.
  static Own<Node> sloppyPage() {
    auto page = make<Node>(Size{600, 300});
    ui::addChild(*page, ui::newLabel("under"), at(300, 200));
    ui::addChild(*page, ui::newLabel("over"), at(310, 203));
    ui::addChild(*page, ui::newLabel("%s left"), at(300, 100));
    ui::addChild(*page, ui::newLabel("far out"), at(-150, 100));
    const auto row = [](Node& cell, int) { ui::addChild(cell, ui::newLabel("a long row"), at(190, 20)); };
    ui::addChild(*page,
                 ui::newSimpleTableview({.count = 1, .view = {200, 100}, .cell = {200, 40}, .fill = row}));
    return page;
  }

  SloppyView() : BasePanel({.style = ui::PanelStyle::medium, .size = {640, 440}, .title = "title"}) {
    ui::addChild(*this,
                 ui::newTabPages({.pages = {{"one", soundPage}, {"two", sloppyPage}}, .size = {600, 300}}));
    // The static list outlives the window and keeps the sheet loaded after closing. The timer
    // below is global, so it does not end with the window either.
    static std::vector<engine::SheetHold> forgotten;
    forgotten.push_back(engine::loadSheet("allPlist/forgotten.plist"));
    TimerManager::scheduleGlobal([] {}, 1);
  }
};

TEST(Checks, FindWhatIsWrongWithAWindowOnItsSecondTab) {
  struct Controller : Feature {
    void init() override { window<SloppyView>(OPEN_CLOSE_SLOPPY_VIEW); }
  };
  addFeature<Controller>();
  // The match is exact: six faults and nothing more, which also proves that the sound page raises
  // no false alarm.
  EXPECT_THAT(failuresOf(newWindowCheck("made/up", true, "")),
              UnorderedElementsAre(HasSubstr("lies over \"under\""), HasSubstr("is not filled in"),
                                   HasSubstr("is outside its window"), HasSubstr("is cut off"),
                                   HasSubstr("forgotten.plist"), HasSubstr("leaves a timer behind")));
}

WindowEvent OPEN_CLOSE_RESTLESS_VIEW{"OPEN_CLOSE_RESTLESS_VIEW"};

struct RestlessView : ui::BasePanel {
  static Own<Node> restlessPage() {
    auto page = make<Node>(Size{600, 300});
    const auto row = [](Node& cell, int) { ui::addChild(cell, ui::newLabel("row"), at(50, 20)); };
    const auto list = ui::addChild(
        *page, ui::newSimpleTableview({.count = 9, .view = {200, 100}, .cell = {200, 40}, .fill = row}));
    // Moves the list whenever the game reconnects. The page keeps the listener, so it lasts no
    // longer than the list it points to.
    page->keep(Dispatcher::addEventListener(EventType::GAME_RECONNECTED, [list] { list->scrollToIndex(1); }));
    return page;
  }

  RestlessView() : BasePanel({.style = ui::PanelStyle::medium, .size = {640, 440}, .title = "title"}) {
    ui::addChild(
        *this, ui::newTabPages(
                   {.pages = {{"one", restlessPage}, {"two", SloppyView::soundPage}, {"three", restlessPage}},
                    .selected = 2,
                    .size = {600, 300}}));
  }
};

TEST(Checks, FindAListThatMovesOnAnyTabButTheOneThatAWindowOpensWith) {
  struct Controller : Feature {
    void init() override { window<RestlessView>(OPEN_CLOSE_RESTLESS_VIEW); }
  };
  addFeature<Controller>();
  // Each of the two restless pages must be reported once, while the sound page between them, which
  // has a list as well, must not be.
  EXPECT_THAT(failuresOf(newRebuildingCheck("made/up")),
              UnorderedElementsAre(HasSubstr("has moved"), HasSubstr("has moved")));
}

WindowEvent OPEN_CLOSE_GREEDY_VIEW{"OPEN_CLOSE_GREEDY_VIEW"};

/// Sells the gifts of the VIP levels, each dearer than the one before.
struct GreedyView : ui::BasePanel {
  GreedyView() : BasePanel({.style = ui::PanelStyle::medium, .size = {640, 440}, .title = "title"}) {
    // What is asked later belongs to no press, so nobody holds it back.
    ui::addChild(*this, ui::newBlueButton("next"), at(200, 200))->onClick([this] {
      after(0.01f, [this] { ProtoManager::send(m_super_vip_request_tos{next_++}); });
    });
    ui::addChild(*this, ui::newBlueButton("busy"), at(440, 200))->onClick([this] {
      // std::exchange sets the flag and returns its old value, so a press within the 0.2 s ends
      // here without a request. The level has already moved on by then, and the next press that
      // counts pays for another one.
      if (std::exchange(busy_, true)) return;
      ProtoManager::send(m_super_vip_request_tos{level_});
      ++level_;
      after(0.2f, [this] { busy_ = false; });
    });
    ui::addChild(*this, ui::newBlueButton("lazy"), at(200, 100))->onClick([this] {
      // For a second after a request, presses are dropped without any sign. With taps 0.7 s apart,
      // the second is lost, the third at 1.4 s counts and the fourth is lost again: 2 of 4.
      if (lazy_) return;
      ProtoManager::send(m_achievement_medal_upgrade_tos{});
      lazy_ = true;
      after(1, [this] { lazy_ = false; });
    });
  }

 private:
  int next_ = 8, level_ = 8;
  bool busy_ = false, lazy_ = false;
};

TEST(Checks, FindATapThatPaysForSomethingElseOneThatLeavesADeadButtonAndOneThatIsLost) {
  struct Controller : Feature {
    void init() override { window<GreedyView>(OPEN_CLOSE_GREEDY_VIEW); }
  };
  addFeature<Controller>();
  // The button's name is matched together with its fault, so a fault blamed on the wrong button
  // fails the test. The lost taps are reported once for each of the three intervals.
  EXPECT_THAT(failuresOf(newWindowCheck("made/up", true, "")),
              UnorderedElementsAre(AllOf(HasSubstr("next"), HasSubstr("for 48000 ingots")),
                                   AllOf(HasSubstr("busy"), HasSubstr("after a tap in vain")),
                                   HasSubstr("0.3 s apart: 2 taps of 4 count"),
                                   HasSubstr("0.5 s apart: 2 taps of 4 count"),
                                   HasSubstr("0.7 s apart: 2 taps of 4 count")));
}

TEST(Checks, FindAReplyThatIsTrusted) {
  struct Controller : Feature {
    void init() override {
      const auto owned = ProtoManager::ownedMessages();
      // Looks for a server message that has a list and that no feature listens to yet, so the
      // listener below does not compete with a real one. The double dereference goes from the
      // iterator to the stored pointer and on to the type.
      const StructInfo& reply = **std::ranges::find_if(allStructs(), [&](const StructInfo* type) {
        return type->name.ends_with("_toc") && std::ranges::count(owned, type->key) == 0 &&
               std::ranges::any_of(type->fields, &FieldInfo::isList);
      });
      hold(ProtoManager::addListenServer(reply.key, ProtoManager::WhileLoading::drop, [](auto body) {
        // Only bodies above 300 bytes make the listener throw, so short replies pass and the long
        // lists have to bring the fault to light.
        if (body.size() > 300) throw std::length_error("too much");
      }));
    }
  };
  addFeature<Controller>();
  // Other odd bodies may also exceed the limit, so the test asks for this failure among others and
  // not for an exact set.
  EXPECT_THAT(failuresOf(newReplyCheck("made/up")), Contains(HasSubstr("long lists, windows closed")));
}

TEST(Checks, WriteOddBodiesThatEveryMessageCanRead) {
  // Left at its default seed, the generator gives the same bodies on every run, so a failure can
  // be repeated.
  std::mt19937 dice;
  for (const StructInfo* type : allStructs())
    for (const Oddity& oddity : allOddities()) {
      // Once read, the value may not take more room than the body it came from. The assertion
      // leaves only the lambda, so the remaining types and oddities are still tried.
      const std::string body = oddBody(*type, oddity, dice);
      // A name with hidden characters becomes shorter.
      type->lend(body, [&](const void* value) { ASSERT_LE(type->size(value), body.size()) << type->name; });
    }
}

using Ports = GameTest;

TEST_F(Ports, AreFilledOnce) {
  struct Controller : Feature {
    void init() override {
      // The port is also filled by a regular feature, so this makes a second filling. Both happen
      // during enter(), so the feature and the expected error must be in place before it.
      scenePorts.talkToNpc = [](int) {};
    }
  };
  addFeature<Controller>();
  expectError("scenePorts.talkToNpc is filled twice");
  enter();
}

TEST_F(Ports, AreAllFilled) {
  // The features fill their ports while the game starts, so the list of unfilled ones means
  // something only afterwards.
  enter();
  EXPECT_THAT(PortWiring::unfilled(), testing::IsEmpty());
}

TEST_F(Ports, ThatNobodyFillsAreErrorsAndStillAnswer) {
  expectError("scenePorts.mayLeaveMap was called");
  // Without enter() no feature has filled this port. Finishing puts in an answer that logs an
  // error when called and returns true, so the log stays empty until the call below. The port is
  // still listed as unfilled.
  PortWiring::finish();
  EXPECT_THAT(PortWiring::unfilled(), Contains("scenePorts.mayLeaveMap"));
  EXPECT_FALSE(logged("mayLeaveMap"));
  EXPECT_TRUE(scenePorts.mayLeaveMap());
  EXPECT_TRUE(logged("scenePorts.mayLeaveMap was called"));
}

}  // namespace
