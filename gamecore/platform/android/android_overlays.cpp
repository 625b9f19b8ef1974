/*
 * Puts two things on the alert layer: one waiting view that is switched on and off, and banners,
 * each a node of its own that stays until its button is pressed.
 */
#include "gamecore/platform/android/android_overlays.h"

#include "engine/canvas.h"
#include "gamecore/common/waiting_view.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace {

constexpr int kAboveAll = 2000;

}  // namespace

void setWaiterEffect(bool shown) {
  static Ref<WaitingView> waiting;
  if (!shown) return ui::removeSelf(waiting);
  // Requests are not counted: a second one while the view is up changes nothing.
  if (waiting) return;
  const Size screen = engine::canvas::size();
  waiting =
      ui::addChild(LayerManager::alertLayer, make<WaitingView>(), at(screen.width / 2, screen.height / 2));
  waiting->startWaiterEffect();
}

void showBanner(const std::string& text) {
  SheetHold sheet = ui::addPlist("allPlist/common.plist");
  if (!sheet) return;
  constexpr Size size{800, 80};
  const Size screen = engine::canvas::size();
  // On a screen of 1280 by 720, x is (1280 - 800) / 2 = 240 and y is 720 - 80 - 20 = 620.
  const Ref<Layer> banner =
      ui::addChild(LayerManager::alertLayer, ui::newLayer(size, ui::color::white),
                   at((screen.width - size.width) / 2, screen.height - size.height - 20).z(kAboveAll));
  // The banner takes over the hold on the sheet, which would otherwise end with this function.
  banner->keep(std::move(sheet));
  ui::addChildEx(*banner, ui::newLabel(text, {.size = 22, .color = ui::color::red, .width = size.width - 60}),
                 {0, 0.5f}, {10, 0}, anchored(0, 0.5f));
  ui::addChildEx(*banner, ui::newCustomButton({"#common/2.png"}), {1, 1}, {-20, -20})->onClick([banner] {
    ui::removeSelf(banner);
  });
}
