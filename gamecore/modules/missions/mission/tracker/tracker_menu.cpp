/*
 * Builds a column of buttons whose height follows from its entries, and takes itself away before
 * it reports anything. A pressed button runs its entry's work, while a touch outside or a window
 * runs the dismissal callback instead, so a caller hears of one or the other.
 */
#include "gamecore/modules/missions/mission/tracker/tracker_menu.h"

#include "engine/stage.h"
#include "gamecore/common/guide.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/ui.h"

namespace {

// A layer may hold visible nodes that ignore touches; those do not count as windows.
bool hasWindow(const Node& layer) {
  for (std::size_t i = 0; i < layer.getChildrenCount(); ++i)
    if (layer.childAt(i).isVisible() && engine::Stage::hearsTouches(layer.childAt(i))) return true;
  return false;
}

}  // namespace

TrackerMenu::TrackerMenu(std::vector<Entry> entries, Options options)
    : BaseLayer(ui::Touches::swallowed), onDismissed_(std::move(options.onDismissed)) {
  constexpr float step = 50;
  setContentSize({options.width, step * static_cast<float>(entries.size()) + options.padding});
  setAnchorUsed(true);
  setAnchorPoint({0, 1});
  ui::addBackground(*this, options.background);
  ui::closeOnEscape(*this);
  // Two entries with a padding of 20 give a height of 120: the first button is centred at 120 - 10
  // - 25 = 85 and the second at 35.
  float y = getContentSize().height - options.padding / 2 - step / 2;
  for (Entry& entry : entries) {
    const auto button =
        ui::addChild(*this, ui::newCustomButton({"#common/btn_blue_2.png"}, entry.name, {.size = 18}),
                     at(options.width / 2, y));
    button->onClick([this, work = std::move(entry.work)] {
      removeFromParent();
      notify(work);
    });
    if (!first_) first_ = button;
    y -= step;
  }
  // Under a window nobody would see it press its first button.
  every(0.2f, [this] {
    if (hasWindow(*LayerManager::windowLayer) || hasWindow(*LayerManager::alertLayer))
      onCloseClickedHandler();
  });
}

void TrackerMenu::guideToFirst(float seconds) {
  // Goes through the button's ordinary click, so the menu closes as it does for a finger.
  if (first_) ui::newGuideTip(*first_, {.time = seconds, .callBack2 = [this] { first_->click(); }});
}

bool TrackerMenu::onTouchBegan(const Touch& touch) {
  if (containsWorldPoint(touch.location)) return true;
  onCloseClickedHandler();
  return false;
}

void TrackerMenu::onCloseClickedHandler() {
  removeFromParent();
  notify(onDismissed_);
}
