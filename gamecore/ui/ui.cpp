#include "gamecore/ui/ui.h"

#include "gamecore/manager/core_ports.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/ui/example_view.h"
#include "gamecore/ui/gallery.h"

namespace ui {

void start() {
  corePorts.showTip = [](std::string_view text) { showTip(text); };
  if (GameGlobal.isDebug)
    TimerManager::addTimer(
        "layout files", [] { Layout::reloadChanged(); }, 0.5);
  listenForRules();
  PanelManager::addNamedView("gallery", [](const std::any&) { return make<GalleryView>(); });
  PanelManager::addNamedView("example", [](const std::any&) { return make<ExampleView>(); });
}

}  // namespace ui
