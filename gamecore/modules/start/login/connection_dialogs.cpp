/*
 * Provides the windows that the connection, the package loader and the device ask for through
 * their ports, which installConnectionDialogs() fills. The waiting effect, the reconnect panel and
 * the package error each keep their window in a static reference and remove the old one before
 * showing the next, so calls don't pile up. The exit question does the reverse and keeps the one
 * that is open. showWarnView() uses no port and is called directly.
 */
#include "gamecore/modules/start/login/connection_dialogs.h"

#include "engine/canvas.h"
#include "gamecore/common/waiting_view.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/packages/seg_load_module.h"
#include "gamecore/modules/start/login/login_controller.h"
#include "gamecore/modules/start/login/login_road.h"
#include "gamecore/platform/device.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/ui/notices.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/progress.h"
#include "gamecore/ui/sprite.h"
#include "native/message_dispatcher.h"

namespace {

Vec2 middle() { return {engine::canvas::size().width / 2, engine::canvas::size().height / 2}; }

void waitingEffect(bool shown) {
  static Ref<WaitingView> view;
  // Runs for both values: showing again restarts the effect instead of adding a second, and hiding
  // when nothing is shown does nothing.
  ui::removeSelf(view);
  if (!shown) return;
  // Below the dialogs: whoever waits can still read and answer them.
  view = ui::addChild(LayerManager::alertLayer, make<WaitingView>(0.2f), at(middle()).z(-1));
  view->startWaiterEffect();
}

void notice(std::string_view text, bool urgent) {
  // Without urgency no colour is passed, which leaves the choice to the notice itself.
  NotifyOnScreen::add(text, {.color = urgent ? std::optional(ui::color::red) : std::nullopt,
                             .seconds = 1,
                             .bgImg = "other/tishitiaoBJ.png"});
}

void reconnectPanel(const std::string& text) {
  static Ref<ui::AlertView> panel;
  ui::removeSelf(panel);
  // An empty text is the request to close the panel.
  if (text.empty()) return;
  std::vector<ui::AlertButton> buttons;
  // If only the title screen leads on, returning is the sole button. Otherwise a player who was in
  // the world gets only the reconnect button, and one who was not gets both. There is thus a
  // button in each case, which matters because the panel can't be closed in another way.
  if (onlyTitleLeadsOn() || !NetManager::wasInWorld())
    buttons.push_back({"返回登录", LoginController::returnToLogin});
  if (!onlyTitleLeadsOn()) buttons.push_back({"重连", NetManager::reconnectPressed});
  panel = ui::createAlertView({.desc = HtmlUtil::font(text, ui::color::grey, 18),
                               .btns = std::move(buttons),
                               .closeButton = false,
                               .closesOutside = false});
}

void packageError(const std::string& text) {
  static Ref<ui::AlertView> box;
  ui::removeSelf(box);
  box = ui::createAlertView({.desc = text, .btns = {{"确定"}}, .size = {310, 215}});
}

void exitDialog(const std::string& title, const std::string& text, const std::string& yes,
                const std::string& no) {
  static Ref<ui::AlertView> asking;
  // Asking again while the question is open changes nothing, and its first text stays.
  if (!asking)
    asking = ui::createAlertView(
        {.desc = text, .btns = {{no}, {yes, [] { device().exitGameNow(); }}}, .title = title});
}

}  // namespace

void installConnectionDialogs() {
  NetManager::ports.waitingEffect = waitingEffect;
  NetManager::ports.reconnectPanel = reconnectPanel;
  NetManager::ports.notice = notice;
  SegLoadModule::ports.showError = packageError;
  // On Android the device's own exit dialog is left in place.
  if (!GameGlobal.isAndroid) MessageDispatcher::getInstance().device.showExitDialog = exitDialog;
}

void showWarnView(const std::string& text, int seconds, std::function<void()> onEnd) {
  // The button takes a copy of `onEnd` here; this has to come before the countdown below moves it
  // away.
  auto dialog = ui::createAlertView(
      {.desc = text, .btns = {{{}, onEnd}}, .closeButton = false, .closesOutside = false});
  const auto count =
      ui::addChildEx(*dialog, ui::newLabel("", {.size = 18, .color = ui::color::yellow}), {0.5f, 0.36f});
  ui::createCountDown(*count, seconds,
                      {.show = [](int left) { return Text(fmt::format("{}秒", left)); },
                       .done =
                           [dialog, onEnd = std::move(onEnd)] {
                             // The dialog goes first, so that whatever `onEnd` opens does not
                             // appear together with it.
                             ui::removeSelf(dialog);
                             onEnd();
                           }});
}
