/*
 * Queues error texts as plain strings and turns them into labels once the panel is open.
 * onErrorMsg fills the queue, showPending empties it into the scrolling list, and updateState
 * switches between the faint arrow and the open panel. The arrow opens the panel, but pressed
 * again it closes the whole view, while a touch outside just folds the panel up.
 */
#include "gamecore/modules/start/login/error_view.h"

#include "gamecore/modules/start/login/login_events.h"
#include "gamecore/ui/label.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/scroll_view.h"
#include "gamecore/ui/sprite.h"

namespace {

constexpr Size kPanel = {600, 520};
constexpr float kTextWidth = 590;
constexpr std::size_t kMostPending = 200;  // more lines than the panel keeps

}  // namespace

ErrorView::ErrorView() : BaseLayer(ui::Touches::swallowed, {30, 30}) {
  auto panel = ui::new9Spr("#common/dropdownitem2.png", kPanel);
  panel->setOpacity(150);
  panel_ = ui::addChild(*this, ui::newNode(kPanel), at(0, -kPanel.height));
  ui::addChild(*panel_, std::move(panel), anchored(0, 0));
  auto lines = make<ui::LabelContentUtil>(ui::LabelContentUtil::Options{.size = kPanel, .maxHeight = 2000});
  lines_ = refTo(*lines);
  ui::addChild(*panel_, ui::newScrollview(ui::Dir::VER, std::move(lines), {kTextWidth, kPanel.height}),
               at(5, 0));

  arrow_ = ui::addChildEx(*this, ui::newCustomButton({"#common/arrowBtn11.png"}), {0.5f, 0.5f});
  arrow_->onClick([this] {
    if (open_) return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_ERROR_VIEW, {.tag = OpenClose::close});
    updateState(true);
  });
  updateState(false);
}

void ErrorView::updateState(bool open) {
  open_ = open;
  if (open) showPending();
  panel_->setVisible(open);
  arrow_->setOpacity(open ? 255 : 160);
}

void ErrorView::onErrorMsg(const std::string& text) {
  // Each error takes two entries, a ruler and its text, so the oldest two go together: 200 pending
  // become 198, and the new pair makes 200 again.
  if (pending_.size() >= kMostPending) pending_.erase(pending_.begin(), pending_.begin() + 2);
  pending_.push_back(std::string(33, '='));
  pending_.push_back(text);
  if (open_) showPending();
}

void ErrorView::showPending() {
  // The queue is emptied as it is read, so that opening the panel again adds no line twice.
  for (const std::string& line : std::exchange(pending_, {}))
    lines_->addNode(ui::newLabel(line, {.size = 14, .color = ui::color::yellow, .width = kTextWidth}));
}

bool ErrorView::onTouchBegan(const Touch& touch) {
  if (!open_) return false;
  const bool inside = panel_->containsWorldPoint(touch.location);
  if (!inside) updateState(false);
  return inside;
}
