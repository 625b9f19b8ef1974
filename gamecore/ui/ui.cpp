#include "gamecore/ui/ui.h"

#include "gamecore/manager/core_ports.h"
#include "gamecore/ui/gallery.h"

namespace ui {

void start() {
  corePorts.showTip = [](std::string_view text) { showTip(text); };
  window<RuleDescView>(EventType::OPEN_CLOSE_RULE_DESC_VIEW).forever();
  PanelManager::addNamedView("gallery", [](const std::any&) { return make<GalleryView>(); });
}

}  // namespace ui
