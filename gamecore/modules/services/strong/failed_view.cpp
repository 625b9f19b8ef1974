/*
 * Shows the window after a defeat: a quit button that counts down and a list of ways to grow
 * stronger. The constructor selects the rows that suit the player's recharge stage and keeps
 * pointers to them in rows_, from which the table view fills its cells on demand. With no matching
 * row the list is left out and just the button remains.
 */
#include "gamecore/modules/services/strong/failed_view.h"

#include "gamecore/common/travel.h"
#include "gamecore/modules/services/configEvent/recharge_offer.h"
#include "gamecore/modules/services/strong/strong_events.h"

namespace {

// Values of StrongRow::type: a row with 0 is listed at any stage, another only when it equals
// currentRechargeStage().
constexpr int everyStage = 0, firstRechargeStage = 1;
constexpr int secondsToQuit = 10;

// A first-recharge row opens the current offer, and its `operate` is not used.
void followWay(const StrongRow& row) {
  row.type == firstRechargeStage ? openCurrentRechargeOffer() : GameUtil::onHandleOperate(row.operate);
}

}  // namespace

FailedView::FailedView(const OpenClose& how)
    : BasePanel({.style = ui::PanelStyle::plain,
                 .size = {400, 668},
                 .bgImg = "#common/xfirhighlight.png",
                 .closeButton = false}) {
  form_.add("picture", ui::newSpr("ui/failed_bg.png"));
  const auto* screen = how.get<FailedScreen>();
  // Opened without a FailedScreen, the window takes the default caption from a fresh one.
  addQuitButton(screen ? screen->customBtnText : FailedScreen().customBtnText);
  // rows_ stores addresses inside the table, as do the buttons made in fill(), so the table must
  // not be reloaded while the window is open.
  for (const StrongRow& row : gameconfig::strong)
    if (row.type == everyStage || row.type == currentRechargeStage()) rows_.push_back(&row);
  if (!rows_.empty()) addWays();
}

void FailedView::addQuitButton(const std::string& caption) {
  const auto button = form_.add("quitBtn", ui::newRed2Button());
  button->onClick([this] { onCloseClickedHandler(); });
  const auto label =
      ui::addChildEx(button, ui::newHtmlLabel({}), {0.5f, 0.5f}, {}, anchored(0.5f, 0.5f).z(1));
  const auto show = [label, caption](int seconds) {
    label->setString(HtmlUtil::font(caption, ui::color::white, 18) +
                     HtmlUtil::font(fmt::format("({}s)", seconds), ui::color::yellow, 18));
  };
  show(secondsToQuit);
  // The timer keeps its own count. 10 is shown at once, the first tick shows 9, and the tenth
  // shows 0 and closes the window just as a click would.
  every(1, [this, show, seconds = secondsToQuit]() mutable {
    show(--seconds);
    if (seconds == 0) onCloseClickedHandler();
  });
}

void FailedView::addWays() {
  form_.add("tableView",
            ui::newSimpleTableview({.count = rows_.size(),
                                    .view = {360, 334},
                                    .cell = {360, 85},
                                    .fill = [this](Node& cell, int index) { fill(cell, index); }}));
  ui::addChildEx(*this, ui::new9Spr("ui/filter0.png", {360, 4}), {0.5f, 0}, {0, 164});
}

void FailedView::fill(Node& cell, int index) {
  // The table view counts cells from 1, so cell 1 takes rows_[0].
  const StrongRow& row = *rows_[index - 1];
  ui::addChildEx(cell, ui::newSpr(fmt::format("#{}", row.icon)), {0, 0.5f}, {}, anchored(0, 0.5f));
  ui::addChildEx(cell, ui::newLabel(row.desc, {.size = 18}), {0, 0.5f}, {86, 0}, anchored(0, 0.5f));
  ui::addChildEx(cell,
                 make<ui::LblBtnLineView>(
                     " 前往 ", [&row] { followWay(row); },
                     ui::LineButtonOptions{.fontSize = 18, .color = {0x18, 0xd7, 0x57}}),
                 {1, 0.5f}, {}, anchored(1, 0.5f));
  // Draws a divider under each cell but the last: with 3 rows, under cells 1 and 2.
  if (index < std::ssize(rows_)) ui::addChildEx(cell, ui::new9Spr("ui/filter0.png", {360, 4}), {0.5f, 0});
}
