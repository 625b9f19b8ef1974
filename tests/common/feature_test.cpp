/*
 * Opens windows through events and checks that they close, report to their feature and take their
 * popups along, whichever way they go. A feature registers its window in init, so init must run
 * before the first event is dispatched. The last test leaves windows aside and checks how several
 * features share one icon.
 */
#include "gamecore/common/feature.h"

#include "gamecore/common/goods_tip.h"
#include "gamecore/common/main_icons.h"
#include "tests/common/common_scene.h"

namespace {

using Features = CommonScene;

WindowEvent opening{"OPEN_CLOSE_TESTED_VIEW"};

struct TestedView : ui::BasePanel {
  TestedView() : BasePanel({.title = "仓 库"}) {}
  // Puts the index into the title, where a test can read which event reached the window last.
  void reopen(const OpenClose& how) { setTitleLabel2(how.index); }
};

struct TestedController : Feature {
  int closed = 0;
  void init() override {
    // Index 9 is the one that is refused. The closing callback holds this, so the feature has to
    // outlive its window.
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
  // The window is already open, so this event goes to reopen: there is still one window, and its
  // title is now 2.
  Dispatcher::dispatchEvent(opening, {.index = 2});
  ASSERT_EQ(windows.getChildrenCount(), 1u);
  EXPECT_THAT(seen(windows), testing::ElementsAre("2"));
  tap(dynamic_cast<const ui::BasePanel&>(windows.childAt(0)).getCloseBtn());
  EXPECT_EQ(windows.getChildrenCount(), 0u);
  EXPECT_EQ(feature.closed, 1) << "the feature hears of it";
}

TEST_F(Features, AWindowThatGoesInAnotherWayIsReportedAndTakesItsPopupsAlong) {
  TestedController feature;
  feature.init();
  Dispatcher::dispatchEvent(opening);
  Node& window = LayerManager::windowLayer->childAt(0);
  const int item = gameconfig::itemVO.begin()->typeid_;
  const Ref<> popups[] = {ui::showGoodsTip(window, item), ui::showGoodsTip(ui::noWindow(), item),
                          ui::confirm(window, "?", [] {}), ui::createIntroduceView(window, 1)};
  // All four must be there first; otherwise their absence after clearView would prove nothing.
  for (const Ref<>& popup : popups) ASSERT_TRUE(popup);
  PanelManager::clearView();
  EXPECT_EQ(feature.closed, 1);
  for (const Ref<>& popup : popups) EXPECT_FALSE(popup);
}

TEST_F(Features, AHostTakesAPageByItsEventAndLetsItGoWithTheTab) {
  TestedController feature;
  feature.init();
  const auto tabs = root.addChild(
      ui::newTabPages({.pages = {{"客", ui::pageOf(opening)}, {"主", [] { return make<Node>(); }}}}));
  EXPECT_THAT(seen(*tabs->page()), testing::ElementsAre("仓 库"));
  // Tabs are counted from 1, and the first is shown without being selected. Leaving it closes the
  // hosted window, and coming back opens it anew.
  tabs->select(2);
  EXPECT_EQ(feature.closed, 1);
  tabs->select(1);
  EXPECT_THAT(seen(*tabs->page()), testing::ElementsAre("仓 库"));
}

TEST_F(Features, ADormantWindowOpensOnlyWithTheSetting) {
  struct Sleeper : Feature {
    void init() override { window<TestedView>(opening, {.dormant = true}); }
  } feature;
  feature.init();
  Dispatcher::dispatchEvent(opening);
  EXPECT_EQ(LayerManager::windowLayer->getChildrenCount(), 0u);
  EXPECT_THAT(seen(*LayerManager::alertLayer), testing::Contains("该功能暂未开放"));
  Dormant::awake = true;
  Dispatcher::dispatchEvent(opening);
  // The setting is global, so it is put back before anything is checked.
  Dormant::awake = false;
  EXPECT_EQ(LayerManager::windowLayer->getChildrenCount(), 1u);
}

TEST_F(Features, SeveralFeaturesShareAnIconOfTheMainScreen) {
  const auto yes = [] { return true; };
  const auto no = [] { return false; };
  EXPECT_EQ(MainIcons::isOpen("hall"), std::nullopt);
  const auto first = MainIcons::add("hall", {.openFunc = yes, .isNotice = no});
  auto second = MainIcons::add("hall", {.openFunc = no, .isNotice = yes, .getEndTime = [] { return 9; }});
  // An icon is open only if both features agree, while one notice is enough to mark it. Once the
  // second is taken out with end, the first alone decides. An icon without features gives nullopt,
  // not false.
  EXPECT_EQ(MainIcons::isOpen("hall"), false);
  EXPECT_TRUE(MainIcons::isNotice("hall"));
  EXPECT_EQ(MainIcons::getEndTime("hall"), 9);
  EXPECT_FALSE(MainIcons::isNotice("shop"));
  second.end();
  EXPECT_EQ(MainIcons::isOpen("hall"), true);
  EXPECT_FALSE(MainIcons::isNotice("hall"));
}

}  // namespace
