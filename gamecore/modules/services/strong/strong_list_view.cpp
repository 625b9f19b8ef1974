/*
 * Builds the small panel of raised hints and opens the system behind a pressed row. The
 * constructor takes the hints from StrongModel and lets fill make the cells; a signal from the
 * model fetches them anew. A press sends the event of the system's window and then closes the list
 * through the same event that others use.
 */
#include "gamecore/modules/services/strong/strong_list_view.h"

StrongListView::StrongListView()
    : BaseLayer(ui::Touches::swallowed, {150, 212}), hints_(StrongModel::getInstance().getHasNotifyList()) {
  setAnchorUsed(true);
  ui::closeOnTouchOutside(*this);
  ui::addBackground(*this, "#common/bg5.png");
  const auto bar =
      ui::addChildEx(*this, ui::new9Spr("#common/light_bg_4.png", {141, 34}), {0.5f, 1}, {0, -23});
  ui::addChildEx(bar, ui::newLabel("提 示", {.color = ui::color::yellow}), {0.5f, 0.5f});
  // The table counts its cells from 1, so cell 1 shows hints_[0].
  const auto list = ui::addChild(
      *this,
      ui::newSimpleTableview({.count = hints_.size(),
                              .view = {140, 161},
                              .cell = {140, 46},
                              .fill = [this](Node& cell, int index) { fill(cell, *hints_[index - 1]); }}),
      at(5, 9));
  keep(StrongModel::getInstance().update_strong_list_view.listen([this, list] {
    // The new list must be in place before flushView, because fill reads hints_ by index and a
    // larger count would run past the end of the old one.
    hints_ = StrongModel::getInstance().getHasNotifyList();
    list->flushView(hints_.size());
  }));
}

void StrongListView::onCloseClickedHandler() {
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_STRONG_LIST_VIEW, {.tag = OpenClose::close});
}

void StrongListView::fill(Node& cell, const StrongHint& hint) {
  const auto button = ui::addChildEx(
      cell, ui::newCustomButton({"#common/btn_blank_1.png"}, hint.name, {.size = 18}), {0.5f, 0.5f});
  button->redPoint().setOffset({-10, -10});
  button->redPoint().show(true);
  // The reference outlives a change of hints_, since the hint itself lives in the static table of
  // StrongModel.
  button->onClick([this, &hint] {
    if (WindowEvent* window = WindowEvent::named(hint.view))
      Dispatcher::dispatchEvent(*window, {.index = hint.index, .type = hint.type});
    onCloseClickedHandler();
  });
}
