/*
 * Draws the state of the update and passes the player's input back to it. The widgets hold no
 * state of the update: refresh copies update_.screen into them on each frame, while touches and
 * the answer to the question go back through touch() and agree(). When the update is over, its
 * callback enters the game and then removes this layer.
 */
#include "gamecore/modules/start/update/update_view2.h"

#include "engine/stage.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/start/backdrop.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/place.h"
#include "native/message_dispatcher.h"

namespace {

constexpr Color kText{252, 250, 175};

Own<Label> line(int size) { return ui::newLabel("", {.size = size, .color = kText, .stroke = true}); }

void turnForever(Node& node) {
  // Two half turns of 0.8 seconds each, 1.6 for the whole.
  node.runAction(action::forever(action::sequence(action::rotateTo(0.8f, 180), action::rotateTo(0.8f, 360))));
}

}  // namespace

UpdateView2::UpdateView2(UpdateDevice device, std::function<void(const std::optional<HeadTab>&)> enterGame)
    : Layer({1280, 720}), update_(std::move(device), [this, enterGame](const auto& headTab) {
        // Removal comes last, as it may destroy this layer and the callback with it.
        enterGame(headTab);
        removeFromParent();
      }) {
  coverDisplay(form_.add("background", make<Sprite>("platform/loading.jpg")));
  progress_ = form_.centred("progress", line(20));
  prompt_ = form_.centred("prompt", line(20));
  version_ = form_.add("version", line(21), anchored(1, 1));

  bar_ = form_.add("bar", make<Sprite>("other/loginProBj.png"));
  filling_ = ui::addChildEx(*bar_, ui::newProgress("other/loginProImg.png"), {0.5f, 0.5f});
  // Added after the filling, so it lies over it.
  ui::addChildEx(*bar_, make<Sprite>("other/loginProBj2.png"), {0.5f, 0.5f});
  waiter_ = form_.add("waiter", make<Sprite>("other/waiterqq.png"));
  turnForever(*waiter_);

  onTouch({.began = [this](const Touch&) {
    update_.screen.touch();
    return true;
  }});
  // Acts when the key is let go, and on Android alone.
  onKey([](int key, bool pressed) {
    if (key == engine::backKey && !pressed && GameGlobal.isAndroid)
      MessageDispatcher::getInstance().device.showExitDialog("提示", "你确定要退出游戏吗？", "确定", "取消");
  });
  // Starts after the constructor has returned, so the update can't finish and remove a layer that
  // is still being built.
  after(0, [this] { update_.start(); });
  everyFrame([this](float) { refresh(); });
  // Fills the widgets at once instead of leaving them empty until the first frame.
  refresh();
}

void UpdateView2::refresh() {
  const UpdateScreen& now = update_.screen;
  progress_->setString(now.progress);
  prompt_->setString(now.prompt);
  version_->setString("当前版本:" + clientSettings().currentVersion);
  // Without a percentage the bar is hidden and its filling set back to 0.
  bar_->setVisible(now.percent.has_value());
  filling_->setPercentage(static_cast<float>(now.percent.value_or(0)));
  waiter_->setVisible(now.waiting);
  // refresh runs on each frame; question_ keeps it from opening another window while one stands.
  if (now.question && !question_) showQuestion();
}

// Needs update_.screen.question to be set, which refresh has checked: its size is read without a
// test.
void UpdateView2::showQuestion() {
  question_ = form_.add("question", make<Sprite9>("other/bg5.png", Size{400, 240}));
  const auto write = [&](const std::string& text, const char* key) {
    form_.in(question_).centred(key, ui::newLabel(text, {.size = 22, .color = {230, 231, 235}}));
  };
  write("检测到资源更新(" + update_.screen.question->size + ")", "questionSize");
  write("立即更新继续畅玩游戏！", "questionNow");
  write("建议在wifi环境下下载", "questionWifi");
  // Of its own size, whatever picture a patch has brought.
  auto button = ui::newCustomButton({"other/btn_blue_1.png"}, "更 新", {.box = {130, 45}});
  button->onClick([this] {
    question_->removeFromParent();
    update_.screen.agree();
  });
  form_.in(question_).centred("questionButton", std::move(button));
}
