/*
 * Checks what is laid over the game: timed questions, VIP alerts, the waiting view, floating
 * windows, guide arrows and bubbles. Tests open an overlay, let time run with pass, touch the
 * screen and look at what is left; a reference to an overlay turns false once it has closed.
 * Features outside the overlays are reached through the global guidePorts and through events, so a
 * test that sets ports empties them again at its end.
 */
#include "gamecore/common/common_events.h"
#include "gamecore/common/device_memory.h"
#include "gamecore/common/floating_window.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/time_dialog.h"
#include "gamecore/common/vip_alerts.h"
#include "gamecore/common/waiting_view.h"
#include "gamecore/config/tables/misc_config.h"
#include "tests/common/common_scene.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Overlays = CommonScene;

TEST_F(Overlays, ATimedQuestionAnswersItself) {
  std::vector<std::string> answers;
  // No captions are given, so the default ones appear: the first button is 取消 and answers no, the
  // second is 确定 and answers yes.
  const auto ask = [&](int time) {
    return ui::showTimeDialog(ui::noWindow(), {.time = time,
                                               .msg = "是否同意？",
                                               .btns = {{.work = [&] { answers.push_back("no"); }},
                                                        {.work = [&] { answers.push_back("yes"); }}}});
  };
  auto dialog = ask(3);
  EXPECT_THAT(seen(*dialog), testing::IsSupersetOf({"是否同意？", "3", "取消", "确定"}));
  // After 2.1 of 3 seconds the countdown shows 1. One more second takes it past the end, which
  // closes the dialog and gives the second button's answer.
  pass(2.1f);
  EXPECT_THAT(seen(*dialog), testing::Contains("1"));
  EXPECT_THAT(answers, IsEmpty());
  pass(1);
  EXPECT_FALSE(dialog);
  EXPECT_THAT(answers, ElementsAre("yes"));

  tap(refTo(*button(*ask(3), "取消")));
  // With no time to wait no dialog is handed back, and the third answer is its yes. The four
  // seconds that follow show that the dialog dismissed with no doesn't answer a second time.
  EXPECT_FALSE(ask(0));
  pass(4);
  EXPECT_THAT(answers, ElementsAre("yes", "no", "yes"));
}

TEST_F(Overlays, WhoeverLacksVipIsLedToWhereItIsSold) {
  std::vector<int> pages;
  auto opened =
      EventType::OPEN_CLOSE_RECHARGE_VIEW.listen([&](const OpenClose& how) { pages.push_back(how.index); });
  tap(refTo(*button(*ui::createVipAlertView(), "前往充值")));
  tap(refTo(*button(*ui::createVipFuncAlertView(ui::VipFunction::map, 510001), "提升VIP")));
  tap(refTo(*button(*ui::createVipFuncAlertView(ui::VipFunction::upgrade, 4), "立即前往")));
  // Each of the three views leads to its own page of the recharge window. A map without a VIP
  // rule, such as 1, gets no view.
  EXPECT_THAT(pages, ElementsAre(1, 2, 3));
  EXPECT_FALSE(ui::createVipFuncAlertView(ui::VipFunction::map, 1));
  ui::createVipFuncAlertView(ui::VipFunction::doubleReward, 6);
  save("vip");
}

TEST_F(Overlays, NothingCanBeTouchedWhileTheClientWaits) {
  int clicks = 0;
  ui::addChild(root, ui::newBlueButton("确定"), at(100, 100))->onClick([&] { ++clicks; });
  const auto waiting = ui::addChild(root, make<WaitingView>(), at(640, 360));
  tap(Vec2{100, 100});
  EXPECT_EQ(clicks, 0);
  ui::removeSelf(waiting);
  tap(Vec2{100, 100});
  EXPECT_EQ(clicks, 1);
}

TEST_F(Overlays, AFloatingWindowClosesWithEveryTouch) {
  int clicked = 0;
  const auto open = [&] {
    // Built anew for each window, because the options are moved into it.
    FloatingWindowOptions options;
    // The icon number is captured by value; a reference would dangle once the loop is over.
    for (int icon = 1; icon <= 3; ++icon)
      options.config.push_back(
          {.icon = {"#common/push_chat.png"}, .clickEventFunc = [&clicked, icon] { clicked = icon; }});
    const auto window = ui::createFloatingWindow(ui::noWindow(), {1270, 300}, std::move(options));
    // Gives the window time to open before it is touched.
    pass(0.3f);
    return window;
  };
  auto window = open();
  tap(Vec2{1145, 365});  // the third icon, moved into the screen
  EXPECT_EQ(clicked, 3);
  EXPECT_FALSE(window);
  window = open();
  tap(Vec2{200, 200});
  EXPECT_FALSE(window);
}

TEST_F(Overlays, AGuideArrowGoesWithItsTouch) {
  int clicks = 0, guided = 0;
  const auto target = ui::addChild(root, ui::newBlueButton("领取"), at(300, 300));
  target->onClick([&] { ++clicks; });
  // The two leaves flags tell whether the arrow is gone after a touch at 800,300 or on the button
  // at 300,300. guidedBeside counts the handler's calls for the first of these.
  struct Case {
    GuideTouch type;
    bool leavesBeside, leavesOnTarget;
    int guidedBeside;
  };
  for (const Case& one : {Case{GuideTouch::anywhere, true, true, 1},
                          {GuideTouch::onTarget, false, true, 0},
                          {GuideTouch::never, false, false, 0}}) {
    const auto point = [&] {
      ui::newGuideTip(*target, {.touchType = one.type, .clickHandler = [&] { ++guided; }});
    };
    point();
    clicks = guided = 0;
    tap(Vec2{800, 300});
    EXPECT_EQ(ui::hasGuideTip(*target), !one.leavesBeside);
    EXPECT_EQ(guided, one.guidedBeside);
    // With onTarget and never the first arrow is still there. Pointing again must not add a second
    // handler, so guided is 1 after the touch and not 2.
    point();
    guided = 0;
    tap(Vec2{300, 300});
    EXPECT_EQ(ui::hasGuideTip(*target), !one.leavesOnTarget);
    EXPECT_EQ(guided, 1);
    // clicks was not reset between the two touches, so 1 also shows that the touch beside the
    // button never reached it.
    EXPECT_EQ(clicks, 1) << "the target hears of the touch";
    ui::removeGuideTip(*target);
  }
}

TEST_F(Overlays, AGuideArrowStaysInTheLayerOfItsTarget) {
  using namespace LayerManager;
  for (const auto& layer : {uiLayer, windowLayer, topLayer, alertLayer}) {
    const auto panel = ui::addChild(*layer, make<Node>(Size{400, 300}), at(300, 300));
    // The button sits in a panel and not directly in the layer, so the layer has to be found
    // through the target's parents.
    ui::newGuideTip(*ui::addChild(*panel, ui::newBlueButton("领取"), at(200, 150)));
    pass(0.5f);
    // The arrow may show one of four pictures; whichever it is counts.
    EXPECT_THAT(
        seen(*layer, {"#common/ydjt.png", "#common/ydjt2.png", "#common/ydjt3.png", "#common/ydjt4.png"}),
        testing::Contains(testing::StartsWith("#common/ydjt")));
  }
}

TEST_F(Overlays, AGuideArrowTouchesWhileTheMissionRunsByItself) {
  int clicks = 0;
  const auto target = ui::addChild(root, ui::newBlueButton("领取"), at(300, 300));
  target->onClick([&] { ++clicks; });
  guidePorts.isAutoRunMainMission = [] { return true; };
  // At level 80 the arrow presses its target by itself within 3.1 seconds and goes. At 81 it stays
  // and waits for the player.
  for (const auto& [level, expected] : {std::pair{80, 1}, {81, 0}}) {
    clicks = 0;
    mainRole.level = static_cast<std::int16_t>(level);
    ui::newGuideTip(*target);
    pass(3.1f);
    EXPECT_EQ(clicks, expected) << level;
    EXPECT_EQ(ui::hasGuideTip(*target), expected == 0);
  }
  guidePorts = {};
}

TEST_F(Overlays, AClosedBubbleStaysAwayForTheDay) {
  // A closed bubble is remembered for a role, so one must be logged in.
  mainRole.role_id = 77001;
  int nextInBag = 0, nextOnScreen = 0, seenHint = 0;
  auto bag = EventType::QIPAO_TIPS_BAG.listen([&] { ++nextInBag; });
  auto screen = EventType::QIPAO_TIPS_MAIN_FUNC.listen([&] { ++nextOnScreen; });
  guidePorts.setForbidShowSetting = [&] { ++seenHint; };
  const auto host = ui::addChild(root, make<Node>(Size{80, 80}), at(300, 300));
  const auto close = [&](int id) {
    const auto bubble = ui::showQiPaoTips(*host, id);
    // The cross is the first button among the children. The helper leaves right after the click,
    // because the click closes the bubble it is walking through.
    for (std::size_t i = 0; i < bubble->getChildrenCount(); ++i)
      if (auto* cross = dynamic_cast<ui::Button*>(&bubble->childAt(i))) return cross->click();
  };
  const auto first = ui::showQiPaoTips(*host, 1021);
  close(20);
  EXPECT_FALSE(first) << "one bubble a host";
  EXPECT_TRUE(GameUtil::getQiPaoByKeys(20));
  // The event for the next bubble comes a moment after the closing, not during it.
  EXPECT_EQ(nextInBag, 0);
  pass(0.3f);
  EXPECT_EQ(nextInBag, 1);

  close(32);
  pass(0.3f);
  // Bubble 32 is not remembered as 20 is; closing it calls setForbidShowSetting instead, and its
  // event is the one for the main screen.
  EXPECT_FALSE(GameUtil::getQiPaoByKeys(32));
  EXPECT_EQ(seenHint, 1);
  EXPECT_EQ(nextOnScreen, 1);
  mainRole.role_id = 0;
  EXPECT_FALSE(GameUtil::getQiPaoByKeys(20));
  guidePorts = {};
}

}  // namespace
