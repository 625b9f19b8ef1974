/*
 * Builds the frame that event windows share and keeps its tabs in step with what is on offer. A
 * derived window hands over its tabs once through addTabs() and calls updateTabs() whenever their
 * visibility or red points may have changed. The bar above the page is filled separately, through
 * the countdown, the rules and the recharge line.
 */
#include "gamecore/modules/welfare/event_window.h"

#include "gamecore/common/common_events.h"
#include "gamecore/common/formats.h"

WelfareEventWindow::WelfareEventWindow(std::string_view view, std::string title, std::string_view barImage)
    : BasePanel({.titleImg = std::move(title)}), form_(*this, view) {
  using Part = ui::MultiLabel::Part;
  form_.corner("tabsBg", ui::new9Spr("#common/panel0_2.png", {220, 560}));
  // Raised by one in the drawing order, so that the pages added later do not cover it.
  bar_ = form_.add("bar", ui::newNode({kWhole.width, 134}), anchored(0, 0).z(1));
  ui::addBackground(*bar_, barImage);
  const auto add = [this](auto node, const char* key) {
    return form_.in(bar_).add(key, std::move(node), anchored(0, 1));
  };
  add(ui::newLabel("剩余时间：", {.color = ui::color::orange4}), "timeCaption");
  add(ui::newLabel("活动规则：", {.color = ui::color::orange4}), "rulesCaption");
  time_ = add(ui::newLabel("", {.color = ui::color::red}), "time");
  rules_ = add(ui::newHtmlLabel("", {.width = 520, .size = 18}), "rules");
  amount_ = form_.in(bar_).centred(
      "amount", ui::newMultiLabel({.value = 2}, Part{"今日已充值："}, Part{0, ui::color::yellow},
                                  Part{.node = ui::newSpr("#common/gold.png")}));
  recharge_ = form_.in(bar_).add("rechargeBtn", ui::newBlueButton("前往充值"));
  recharge_->onClick([] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW); });
}

void WelfareEventWindow::addTabs(std::vector<Tab> tabs) {
  // Stored first, because updateTabs() below goes through tabs_. The options get copies of the
  // pages.
  tabs_ = std::move(tabs);
  // Nothing is selected at first; updateTabs() then picks the first tab that is shown, which need
  // not be page 1.
  ui::TabPages::Options options{.selected = 0,
                                .size = kWhole,
                                .tabs = {.dir = ui::Dir::VER,
                                         .button = {200, 68},
                                         .off = "#common/menuBtn1.png",
                                         .on = "#common/menuBtn2.png",
                                         .gap = 4},
                                .tabsOffset = {-20, -10}};
  for (const Tab& tab : tabs_) options.pages.push_back(tab.page);
  pages_ = form_.corner("pages", ui::newTabPages(std::move(options)));
  updateTabs();
}

void WelfareEventWindow::updateTabs() {
  pages_->updateTabBar();
  std::vector<int> shown;
  for (int page = 1; const Tab& tab : tabs_) {
    // A tab without an isShown function is there at all times.
    if (!tab.page.isShown || tab.page.isShown()) {
      shown.push_back(page);
      // Buttons are counted among the shown tabs, pages among all of them. With the second of
      // three tabs hidden, page 3 has button 2.
      const auto& button = pages_->tabBar()->getButtonAtIndex(static_cast<int>(shown.size()));
      button->setBtnNameImg(tab.image);
      // Called without a check, unlike isShown, so a shown tab must bring a redPoint function.
      button->redPoint().show(tab.page.redPoint(), "N");
    }
    ++page;
  }
  // With no tab left the open page is removed. Otherwise the selection moves only if its page is
  // not among those shown: page 2 gives way to 1 when 1 and 3 remain.
  if (shown.empty())
    ui::removeSelf(pages_->page());
  else if (std::ranges::count(shown, selectedPage()) == 0)
    pages_->select(shown.front());
}

void WelfareEventWindow::countDownTo(std::int64_t endTime) {
  ui::countDownTo(*time_, endTime,
                  {.show = [](int left) { return left > 0 ? GameUtil::getFormatTimes5(left) : "已结束"; }});
}

// The parts are counted from 1: the caption is part 1 and the number part 2, before the gold
// picture.
void WelfareEventWindow::showRecharge(const Text& caption, int amount) {
  amount_->setVisible(!caption.empty());
  recharge_->setVisibleEnable(!caption.empty());
  amount_->setString(caption, 1);
  amount_->setString(amount, 2);
}
