/*
 * Runs a window whose list of tabs picks the page beside it, and the countdown label that such
 * pages can show. setTabs() stores the list, showPage() swaps the page, and fillTab() draws each
 * row from tabs_ and chosen_, so both must be up to date before the list is flushed. The pages
 * themselves come from the subclass through newPage().
 */
#include "gamecore/modules/activities/event_window.h"

#include "gamecore/common/formats.h"
#include "gamecore/manager/asking.h"
#include "gamecore/manager/game_global.h"

TimedEventPage::TimedEventPage(std::string_view layout)
    : BaseLayer(ui::Touches::ignored, kSize), form(*this, layout) {}

Own<Node> TimedEventPage::newEndTimeLabel(const Text& caption, std::string (*longForm)(std::int64_t)) {
  auto label = ui::newMultiLabel({.size = 18, .color = ui::color::green, .stroke = true},
                                 ui::MultiLabel::Part{caption}, ui::MultiLabel::Part{""});
  const auto tick = [this, longForm, &line = *label] {
    const std::int64_t left = endTime() - GameGlobal.serverTime;
    // With 61 seconds left longForm writes the text, from 60 down to 1 getFormatTimes2 does, and
    // from 0 on the closing word stands in red.
    line.setString(left > 60 ? longForm(left) : left > 0 ? GameUtil::getFormatTimes2(left) : "已结束");
    line.setPartColor(left > 0 ? ui::color::green : ui::color::red, 2);
    if (left <= 0) onTimeOver();
  };
  // Runs once right away, so whatever endTime() and onTimeOver() read must be ready before the
  // label is made.
  tick();
  label->every(1, tick);
  return label;
}

TimedEventWindow::TimedEventWindow(const Text& title) : BasePanel({.title = title}) {
  form_.corner("tabsBg", ui::new9Spr("#common/panel0_2.png", {432, 560}));
  form_.corner("page", ui::new9Spr("#common/panel0_2.png", TimedEventPage::kSize));
  list_ = form_.corner(
      "tabs",
      ui::newSimpleTableview({.view = {410, 535}, .cell = {410, 64}, .fill = [this](Node& cell, int index) {
                                fillTab(cell, index);
                              }}));
}

void TimedEventWindow::setTabs(std::vector<Tab> tabs) {
  // An empty list closes the window only when tabs were there before; a first empty list leaves it
  // open with no page.
  if (tabs.empty() && !tabs_.empty()) return onCloseClickedHandler();
  tabs_ = std::move(tabs);
  if (!chosen_ || std::ranges::count(tabs_, *chosen_, &Tab::key) == 0)
    showPage(tabs_.empty() ? std::nullopt : std::optional(tabs_.front().key));
  list_->flushView(tabs_.size());
}

void TimedEventWindow::fillTab(Node& cell, int index) {
  // The table counts its rows from 1, the vector from 0.
  const Tab& tab = tabs_[index - 1];
  const bool chosen = tab.key == chosen_;
  const auto button = ui::addChildEx(
      cell,
      ui::newCustomButton({chosen ? "#common/longBtn3.png" : "#common/longBtn4.png"},
                          tab.name.empty() ? fmt::format("按钮{}", index) : tab.name,
                          {.color = chosen ? ui::color::orange2 : ui::color::def2, .box = {404, 60}}),
      {0.5f, 0.5f});
  button->redPoint().setOffset({-12, -12});
  button->redPoint().show(tab.redPoint);
  button->onClick([this, key = tab.key] { changeTab(key); });
}

void TimedEventWindow::showPage(std::optional<int> key) {
  chosen_ = key;
  ui::removeSelf(subLayer_);
  ProtoManager::Asking asking;
  // Without a key newPage() is not called, and an empty page is simply not attached.
  if (auto page = key ? newPage(*key) : Own<TimedEventPage>()) {
    subLayer_ = form_.corner("page", std::move(page));
    subLayer_->keep(asking.again());
  }
}

void TimedEventWindow::changeTab(int key) {
  if (key == chosen_) return;
  showPage(key);
  // Redraws the rows so that the old and the new tab swap their pictures. showPage() leaves this
  // to its callers, as setTabs() flushes after it anyway.
  list_->flushView();
  if (subLayer_) subLayer_->onHandledRedPoint();
}
