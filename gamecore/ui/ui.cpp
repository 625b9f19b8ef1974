/*
 * Connects the widget kit to the client at its start: tips, rules, the escape key and the windows
 * opened by name, and in debug runs with a window the reloading of layouts.
 */
#include "gamecore/ui/ui.h"

#include "engine/canvas.h"
#include "gamecore/manager/core_ports.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/example_view.h"
#include "gamecore/ui/gallery.h"

namespace ui {

void start() {
  corePorts.showTip = [](std::string_view text) { showTip(text); };
  // Static, so the subscription outlives this call.
  static const Subscription rules = listenForRules();
  listenForEscape();
  if (GameGlobal.isDebug && engine::canvas::window()) {
    static const Subscription layouts = TimerManager::every(0.5, [] { Layout::reloadChanged(); });
  }
  PanelManager::addNamedView("gallery", [](const std::any&) { return make<GalleryView>(); });
  PanelManager::addNamedView("example", [](const std::any&) { return make<ExampleView>(); });
}

}  // namespace ui
