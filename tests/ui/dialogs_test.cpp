/*
 * Opens dialogs, rule windows and side panels on fresh layers and answers them by taps, clicks or
 * keys. The calls they make are gathered in heard, in their order, while a Ref that has turned
 * false shows that its dialog is gone. The tests cover ways to close a dialog, what happens when
 * the same question comes twice, its size and memory, and the tick that keeps it silent for a day.
 * That tick lives in the device store under the role's id, so those tests set the id first.
 */
#include <SDL2/SDL.h>
#include "engine/quick_touches.h"
#include "engine/store.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/side_panel.h"
#include "gamecore/ui/ui.h"
#include "tests/manager/test_folder.h"
#include "tests/ui/scene.h"

namespace {

using namespace ui;

// The node window stands for the window that owns a dialog; removing it must end the dialog too.
class Dialogs : public SceneTest {
 protected:
  void SetUp() override {
    testFolder();  // what is ticked is remembered there, and not on this device
    LayerManager::createLayers();
    window = addChild(root, newNode());
  }
  // Counts the buttons in the order of the children and leaves out the close button, which is a
  // Button as well. With two answers, 0 is the no and 1 the yes; a missing index throws.
  static Ref<Button> button(const Ref<AlertView>& dialog, std::size_t index) {
    std::vector<Ref<Button>> found;
    for (std::size_t i = 0; i < dialog->getChildrenCount(); ++i)
      if (auto* one = dynamic_cast<Button*>(&dialog->childAt(i)); one && one != dialog->close().get())
        found.push_back(refTo(*one));
    return found.at(index);
  }
  /// With 今日不再提示.
  static void answerTicked(const Ref<AlertView>& dialog, std::size_t choice) {
    // Also fails when the dialog was not shown at all, so a call to this checks that the question
    // was asked.
    ASSERT_TRUE(dialog);
    for (std::size_t i = 0; i < dialog->getChildrenCount(); ++i)
      if (auto* box = dynamic_cast<CheckBox*>(&dialog->childAt(i))) tap(refTo(*box));
    button(dialog, choice)->click();
  }
  Ref<> window;
  std::vector<std::string> heard;
  std::function<void()> hear(const char* what) {
    return [this, what] { heard.emplace_back(what); };
  }
};

TEST_F(Dialogs, EveryWayOutClosesThemWithItsOwnCall) {
  // Clears heard first, so each way out is compared with its own calls alone.
  const auto open = [this] {
    heard.clear();
    return createAlertView(*window, {.desc = "买吗？",
                                     .btns = {{"", hear("no")}, {"", hear("yes")}},
                                     .onCloseButton = hear("close button"),
                                     .onClosed = hear("closed")});
  };
  auto dialog = open();
  tap(button(dialog, 1));
  EXPECT_EQ(heard, (std::vector<std::string>{"yes", "closed"}));
  EXPECT_FALSE(dialog);

  dialog = open();
  tap(dialog->close());
  EXPECT_EQ(heard, (std::vector<std::string>{"close button", "closed"}));
  dialog = open();
  tap(Vec2{640, 360});
  EXPECT_TRUE(dialog) << "a touch inside";
  // A touch outside counts as the close button, with the same two calls; the middle of the screen
  // lies inside and does nothing.
  tap(Vec2{20, 20});
  EXPECT_EQ(heard, (std::vector<std::string>{"close button", "closed"}));
  EXPECT_FALSE(dialog);
}

TEST_F(Dialogs, AButtonThatOnlyAgreesClosesThem) {
  std::vector<Own<Button>> buttons;
  // The button has no handler of its own, and still has to close the dialog.
  buttons.push_back(newBlueButton("知道了"));
  const auto dialog = createAlertView({.desc = "恭喜", .customButtons = std::move(buttons)});
  tap(button(dialog, 0));
  EXPECT_FALSE(dialog);
}

TEST_F(Dialogs, EndWithTheWindowTheyBelongTo) {
  const auto dialog = confirm(*window, "买吗？", hear("yes"));
  const auto yes = button(dialog, 1);
  window->removeFromParent();
  // The dialog goes only as time passes, so its button can still be clicked here; that late yes
  // must not be heard.
  yes->click();
  EXPECT_TRUE(heard.empty());
  // Belongs to root, which stays, so the pass that ends the other dialog must leave this one.
  const auto late = confirm(root, "?", {});
  pass(0.1f);
  EXPECT_FALSE(dialog);
  EXPECT_TRUE(late);
}

TEST_F(Dialogs, ABurstTakesLittleMemory) {
  const Node& alerts = *LayerManager::alertLayer;
  const std::size_t before = engine::textureMemory();
  // Equal warnings share one dialog, while of 50 different ones no more than 8 are left open. The
  // limit on texture memory covers both bursts together.
  for (int i = 0; i < 50; ++i) showWarnView("连接已断开", [] {});
  EXPECT_EQ(alerts.getChildrenCount(), 1u);
  for (int i = 0; i < 50; ++i) showWarnView(i, [] {});
  EXPECT_EQ(alerts.getChildrenCount(), 8u);
  EXPECT_LT(engine::textureMemory() - before, 16'000'000u);
}

TEST_F(Dialogs, TheSameQuestionAgainReplacesTheOlderOne) {
  const auto invite = [this](const char* team) {
    return createAlertView({.desc = "加入队伍？", .btns = {{"拒绝"}, {"接受", hear(team)}}});
  };
  invite("first");
  const auto dialog = invite("second");
  EXPECT_EQ(LayerManager::alertLayer->getChildrenCount(), 1u);
  // The yes must reach the handler of the second invitation, not that of the one it replaced.
  button(dialog, 1)->click();
  EXPECT_EQ(heard, std::vector<std::string>{"second"});
}

TEST_F(Dialogs, GrowWithTheirQuestion) {
  // The height for a single line is the least that a dialog may have.
  const float usual = createAlertView({.desc = "?", .btns = {{}, {}}})->getContentSize().height;
  for (const int lines : {3, 5, 12, 200}) {
    std::string question;
    for (int i = 0; i < lines; ++i) question += "很长的问题\n";
    const auto dialog =
        createAlertView({.desc = question, .btns = {{}, {}}, .dontShowAgain = fmt::format("{}", lines)});
    const float height = dialog->getContentSize().height;
    EXPECT_GE(height, usual);
    // Even 200 lines must fit on the screen, which is 720 high.
    EXPECT_LE(height, 720) << lines;
    EXPECT_GE(dialog->getDesLabel()->getBoundingBox().y, 100) << "above the check box and the buttons";
  }
}

TEST_F(Dialogs, TheKeyCOfAComputerClosesWhatCanBeClosed) {
  // The flag is global and is put back at the end, so that other tests find it as it was.
  const bool was = std::exchange(GameGlobal.isWindows, true);
  const auto question = createAlertView({.desc = "买吗？"});
  const auto warning = showWarnView("连接已断开", hear("confirmed"));
  engine::Stage::key('c', true);
  EXPECT_FALSE(question);
  // A warning has to be confirmed, so the key leaves it open.
  EXPECT_TRUE(warning);
  GameGlobal.isWindows = was;
}

TEST_F(Dialogs, AnAnswerMayAskTheSameAgain) {
  Ref<AlertView> again;
  const auto first = createAlertView(
      {.desc = "重试？", .onCloseButton = [&] { again = createAlertView({.desc = "重试？"}); }});
  first->onCloseClickedHandler();
  EXPECT_TRUE(again);
}

TEST_F(Dialogs, APressThatMustWaitLeavesThemAsTheyWere) {
  bool waits = true;
  const auto refuse = [&] {
    // Leaves the handler the way a press does that has to wait: nothing is heard yet, and the
    // dialog must not close.
    if (waits) throw engine::quickTouches::Press::Ended();
    heard.emplace_back("refused");
  };
  const auto ask = [&] { return createAlertView({.desc = "合帮？", .onCloseButton = refuse}); };
  const auto dialog = ask();
  tap(dialog->close());
  // Asking once more gives back the dialog that stands, not a second one.
  EXPECT_EQ(ask(), dialog) << "still the same question";
  waits = false;
  tap(dialog->close());
  EXPECT_FALSE(dialog);
  EXPECT_EQ(heard, std::vector<std::string>{"refused"});
}

TEST_F(Dialogs, TheirBackdropCoversTheScreen) {
  const SDL_Rect corner = {1270, 700, 1, 1};
  // The world is drawn once, so that there is something to copy, and removed before the second
  // drawing. What is white after that can only come from the backdrop.
  const auto world = root.addChild(newLayer({1280, 720}, {255, 255, 255}));
  engine::Stage::draw();
  createAlertView({.desc = "?"});
  world->removeFromParent();
  engine::Stage::draw();
  Uint32 pixel = 0;
  SDL_RenderReadPixels(engine::canvas::renderer(), &corner, SDL_PIXELFORMAT_ARGB8888, &pixel, 4);
  // The lowest byte of ARGB8888 is blue. The limit lies well under 255, so the copy may be darker
  // than the world was.
  EXPECT_GT(pixel & 255, 100u) << "the copy of the white world reaches the edge";
}

TEST_F(Dialogs, ATickCountsForThePriceThatWasAgreedTo) {
  DataGlobal.myId = 4711;
  const auto ask = [this](int price) {
    return confirm(*window, fmt::format("花费{}绑金？", price), hear("paid"), "refine", price);
  };
  answerTicked(ask(88), 1);
  // No dialog comes, but the handler is called at once: this is the second "paid" counted below.
  // The higher price of 8888 has to be asked again and pays nothing yet.
  EXPECT_FALSE(ask(88));
  EXPECT_TRUE(ask(8888));
  EXPECT_EQ(heard.size(), 2u);

  const auto notice = [] { return createAlertView({.desc = "小心", .btns = {{}}, .dontShowAgain = "care"}); };
  // With a single button the tick silences the dialog, whichever price there might be.
  answerTicked(notice(), 0);
  EXPECT_FALSE(notice()) << "there is nothing to agree to";
}

TEST_F(Dialogs, StaySilentForTheDayTheyWereToldTo) {
  DataGlobal.myId = 4711;
  // Removes a tick that may be left under this key from before.
  setDontShowAgain("buy", false);
  const auto ask = [this] {
    heard.clear();
    return confirm(*window, "买吗？", hear("yes"), "buy");
  };
  answerTicked(ask(), 0);
  // That this dialog opens at all shows that the ticked no was not remembered.
  answerTicked(ask(), 1);
  EXPECT_EQ(heard, std::vector<std::string>{"yes"}) << "a no with a tick was no yes";

  // Silence means yes: ask clears heard, and the handler runs without a dialog.
  EXPECT_FALSE(ask());
  EXPECT_EQ(heard, std::vector<std::string>{"yes"});
  EXPECT_TRUE(confirm(*window, "?", {}, "sell"));
  DataGlobal.myId = 4712;
  EXPECT_TRUE(ask()) << "another role";
  DataGlobal.myId = 4711;
  // The key is the role's id, a fixed word and the question's own key. The stored day begins with
  // the year, so 2024 becomes 2023 with the rest unchanged, and the tick must no longer count.
  const std::string key = "4711dontShowAgainbuy", today = engine::deviceStore().text(key);
  engine::deviceStore().setText(key, fmt::format("{}{}", std::stoi(today.substr(0, 4)) - 1, today.substr(4)));
  EXPECT_TRUE(ask()) << "the same day of last year";
  // Setting and then clearing it must leave no tick behind.
  setDontShowAgain("buy", true);
  setDontShowAgain("buy", false);
  EXPECT_TRUE(ask());
}

TEST_F(Dialogs, RulesAreAsHighAsTheirTextAndCloseBeside) {
  showRuleDesc({.desc = "一行"});
  Node& windows = *LayerManager::windowLayer;
  ASSERT_EQ(windows.getChildrenCount(), 1u);
  EXPECT_LT(windows.childAt(0).getContentSize().height, 150);
  showRuleDesc({.desc = "又一行"});
  EXPECT_EQ(windows.getChildrenCount(), 1u) << "one at a time";
  tap(Vec2{640, 360});
  EXPECT_EQ(windows.getChildrenCount(), 1u);
  tap(Vec2{20, 20});
  EXPECT_EQ(windows.getChildrenCount(), 0u);

  std::string text;
  for (int i = 0; i < 40; ++i) text += "很长的规则\n";
  showRuleDesc({.desc = text});
  // Forty lines do not make the window grow past this height.
  EXPECT_EQ(windows.childAt(0).getContentSize().height, 376);
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RULE_DESC_VIEW, {.tag = OpenClose::close});
  EXPECT_EQ(windows.getChildrenCount(), 0u);
}

TEST_F(Dialogs, SidePanelsComeBackWhenAnotherLeaves) {
  const auto first = showSidePanel(make<SidePanel>(SidePanelOptions{}));
  const auto second = showSidePanel(make<SidePanel>(SidePanelOptions{}));
  // Slides the first panel away while the second is open; when the second is removed, the first
  // must be visible again at its old place, x 0.
  first->moveAction(false);
  pass(0.5f);
  EXPECT_FALSE(first->layer()->isVisible());
  second->removeFromParent();
  pass(0.5f);
  EXPECT_TRUE(first->layer()->isVisible());
  EXPECT_EQ(first->layer()->getPositionX(), 0);
}

}  // namespace
