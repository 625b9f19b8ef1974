/*
 * Supplies the network manager and the package loader with functions that show a waiting effect, a
 * reconnect dialog and an error dialog. Each function removes its earlier view before making
 * another, so at most one of each kind is up.
 */
#include "gamecore/common/connection_views.h"

#include "engine/canvas.h"
#include "gamecore/common/waiting_view.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/packages/seg_load_module.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/ui/place.h"

namespace {

Ref<WaitingView> waiting;
// Kept at file scope because the port functions have no object to hold them.
Ref<ui::AlertView> reconnectPanel, packageError;

void showWaiting(bool shown) {
  // The same removal serves hiding and showing: a second call with true starts the effect afresh.
  ui::removeSelf(waiting);
  if (!shown) return;
  const Size screen = engine::canvas::size();
  waiting = ui::addChild(*LayerManager::alertLayer, make<WaitingView>(0.2f),
                         at(screen.width / 2, screen.height / 2));
  waiting->startWaiterEffect();
}

// Only its button closes it: without a connection there is nothing else to do.
void showReconnectPanel(const std::string& text) {
  ui::removeSelf(reconnectPanel);
  // An empty text only closes the dialog.
  if (text.empty()) return;
  ui::AlertSpec spec{
      .desc = HtmlUtil::font(text, ui::color::grey, 18), .closeButton = false, .closesOutside = false};
  spec.customButtons.push_back(ui::newBlueButton("重连"));
  // The button must be complete here, since the spec is moved into the dialog next.
  spec.customButtons.back()->onClick(NetManager::reconnectPressed);
  reconnectPanel = ui::createAlertView(std::move(spec));
}

void showPackageError(const std::string& text) {
  ui::removeSelf(packageError);
  packageError = ui::createAlertView({.desc = text, .btns = {{"确定"}}, .size = {310, 215}});
}

}  // namespace

void showConnectionOnScreen() {
  NetManager::ports.waitingEffect = showWaiting;
  NetManager::ports.reconnectPanel = showReconnectPanel;
  SegLoadModule::ports.showError = showPackageError;
}
