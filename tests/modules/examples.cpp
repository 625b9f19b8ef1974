// The windows of the widget kit.
#include "tests/support/examples.h"

#include "gamecore/manager/panel_manager.h"

namespace {

void showGallery(WholeClient&) { PanelManager::showView("gallery"); }

void showOverlays(WholeClient& game) {
  showGallery(game);
  game.press("浮 层");
}

// The overlay examples open the gallery and its overlay page in their preparation, so showing the
// tip takes a single press. The gallery has no window event here and therefore closes itself
// through the panel manager.
const Examples examples = {
    {.name = "gallery",
     .show = showGallery,
     .hide = [](WholeClient&) { PanelManager::closeView("gallery"); }},
    {.name = "itemTip", .before = showOverlays, .show = [](WholeClient& game) { game.press("更多按钮"); }},
    {.name = "skillTip", .before = showOverlays, .show = [](WholeClient& game) { game.press("技能说明"); }},
};

}  // namespace
