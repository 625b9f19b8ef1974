/*
 * Puts a repair button on the alert layer; a touch opens a question there, and agreeing to it
 * discards the downloads and restarts the app. Button and question are not children of the title
 * screen, so closeWith ties each of them to its end.
 */
#include "gamecore/modules/start/login/repair.h"

#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/update/download_folder.h"
#include "gamecore/platform/device.h"
#include "gamecore/ui/ui.h"

namespace {

Own<ui::Button> plainButton(const Text& caption, std::function<void()> work) {
  constexpr Size size{110, 44};
  auto button = ui::newCustomButton({}, caption, {.color = ui::color::white, .box = size});
  // The coloured layer lies at -1, behind the caption, and stands in for a button picture.
  ui::addChild(*button, ui::newLayer(size, {60, 90, 140}), At().z(-1));
  button->onClick(std::move(work));
  return button;
}

void ask(Node& titleScreen) {
  const Size screen = LayerManager::alertLayer->getContentSize();
  // At 10000 the question lies above the repair button, which has 9999.
  const auto question = ui::addChild(*LayerManager::alertLayer, ui::newNode(screen), At().z(10000));
  ui::closeWith(titleScreen, question);
  ui::addDimming(*question, 230);
  const Vec2 middle{screen.width / 2, screen.height / 2};
  ui::addChild(*question, ui::newLabel("无法进入游戏？\n可删除已下载的资源，重启后再次下载。"),
               at(middle + Vec2{0, 60}).anchor(0.5f, 0.5f));
  ui::addChild(*question, plainButton("取 消", [question] { question->removeFromParent(); }),
               at(middle + Vec2{-90, -40}));
  ui::addChild(*question,
               plainButton("确 定",
                           [] {
                             // Has to come before the reboot, after which nothing here is sure to
                             // run.
                             startWithoutDownloads();
                             device().rebootApp();
                           }),
               at(middle + Vec2{90, -40}));
}

}  // namespace

void offerRepair(Node& titleScreen) {
  // The button lives on another layer, so the title screen is tested before it is used.
  auto button = plainButton("修 复", [title = refTo(titleScreen)] {
    if (title) ask(*title);
  });
  const Size screen = LayerManager::alertLayer->getContentSize();
  ui::closeWith(titleScreen, ui::addChild(*LayerManager::alertLayer, std::move(button),
                                          at(screen.width - 68, 160).z(9999)));
}
