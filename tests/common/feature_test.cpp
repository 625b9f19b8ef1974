#include "gamecore/common/feature.h"

#include "tests/common/common_scene.h"

namespace {

using Features = CommonScene;

WindowEvent opening{"OPEN_CLOSE_TESTED_VIEW"};

struct TestedView : ui::BasePanel {
  TestedView() : BasePanel({.title = "仓 库"}) {}
  void reopen(const OpenClose& how) { setTitleLabel2(how.index); }
};

struct TestedController : Feature {
  int closed = 0;
  void init() override {
    window<TestedView>(opening, {.mayOpen = [](const OpenClose& how) { return how.index != 9; },
                                 .onClosed = [this](const OpenClose&) { ++closed; }});
  }
};

TEST_F(Features, OneEventOpensAWindowAndItsButtonClosesIt) {
  TestedController feature;
  feature.init();
  const Node& windows = *LayerManager::windowLayer;
  Dispatcher::dispatchEvent(opening, {.index = 9});
  EXPECT_EQ(windows.getChildrenCount(), 0u) << "it may not open";
  Dispatcher::dispatchEvent(opening);
  Dispatcher::dispatchEvent(opening, {.index = 2});
  ASSERT_EQ(windows.getChildrenCount(), 1u);
  EXPECT_THAT(seen(windows), testing::ElementsAre("2"));
  tap(dynamic_cast<const ui::BasePanel&>(windows.childAt(0)).getCloseBtn());
  EXPECT_EQ(windows.getChildrenCount(), 0u);
  EXPECT_EQ(feature.closed, 1) << "the feature hears of it";
}

}  // namespace
