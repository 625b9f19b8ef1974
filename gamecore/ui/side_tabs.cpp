/*
 * Keeps a column of tab buttons and the page of the selected id in step with a list that may
 * change. setTabs() rebuilds the column if the ids or their order differ, refreshes the buttons,
 * and then keeps the selection or picks a new one through show(). The bar counts places from 1,
 * while the rest of the class works with ids; placeOf() and the bar's callbacks translate between
 * them.
 */
#include "gamecore/ui/side_tabs.h"

#include "gamecore/manager/asking.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace ui {
namespace {

// The tab panel starts at 22 and is 224 wide, so the page begins 12 to the right of it.
constexpr Vec2 kPagePlace = {258, 20};

}  // namespace

SideTabs::SideTabs(std::function<Own<Node>(int)> makePage, std::function<bool(int)> maySelect)
    : makePage_(std::move(makePage)), maySelect_(std::move(maySelect)) {
  if (!maySelect_) maySelect_ = [](int) { return true; };
  ui::addChild(*this, new9Spr("#common/panel0_2.png", {224, pageSize.height}), at(22, 20).anchor(0, 0));
  ui::addChild(*this, new9Spr("#common/panel0_2.png", pageSize), at(kPagePlace).anchor(0, 0));
}

void SideTabs::setTabs(std::vector<Tab> tabs, int wanted) {
  // Only ids count here. New labels, images or red points are put on the existing buttons, which
  // leaves the column and its scroll position alone.
  const bool same = bar_ && std::ranges::equal(tabs, tabs_, {}, &Tab::id, &Tab::id);
  // Must precede buildBar(), which reads the labels from tabs_; the bar's callbacks also look up
  // ids in it by place.
  tabs_ = std::move(tabs);
  if (!same) buildBar();
  for (int place = 1; const Tab& tab : tabs_) {
    Button& button = *bar_->getButtonAtIndex(place++);
    tab.image.empty() ? button.setString(tab.label) : button.setBtnNameImg(tab.image);
    button.redPoint().show(tab.redPoint, redPointText_);
  }
  // The page is not built again while its tab remains; a new bar just needs its button marked.
  if (placeOf(selected_) != 0) return bar_->onSetButtonSelected(placeOf(selected_));
  if (placeOf(wanted) != 0 && maySelect_(wanted)) return show(wanted);
  // The wanted tab is skipped because it was asked about above, and maySelect_ may tell the player
  // its reason for refusing. If no tab may be selected, show(0) clears the page.
  const auto first =
      std::ranges::find_if(tabs_, [&](const Tab& tab) { return tab.id != wanted && maySelect_(tab.id); });
  show(first == tabs_.end() ? 0 : first->id);
}

void SideTabs::buildBar() {
  TabBar::Options look{.selected = 0,
                       .dir = Dir::VER,
                       .button = {200, 62},
                       .size = 22,
                       .off = "#common/longBtn4.png",
                       .on = "#common/longBtn3.png",
                       .gap = 6};
  for (const Tab& tab : tabs_) look.labels.push_back(tab.label);
  auto bar = newTabBar(std::move(look));
  // With a margin for the red points, which reach over the buttons' edge.
  auto content = newNode({220, bar->getContentSize().height + 16});
  bar_ = ui::addChild(*content, std::move(bar), at(10, 6).anchor(0, 0));
  bar_->setMaySelect([this](int place) { return maySelect_(tabs_[place - 1].id); });
  bar_->onButtonSelectChanged([this](int place) { show(tabs_[place - 1].id); });
  removeSelf(column_);
  column_ = ui::addChild(*this, newScrollview(Dir::VER, std::move(content), {220, pageSize.height - 6}),
                         at(24, 23));
}

void SideTabs::show(int id) {
  selected_ = id;
  removeSelf(page_);
  if (id == 0) return;
  bar_->onSetButtonSelected(placeOf(id));
  ProtoManager::Asking asking;
  // Null leaves the tab selected with no page beside the column.
  if (Own<Node> page = makePage_(id)) {
    page_ = ui::addChild(*this, std::move(page), at(kPagePlace));
    if (page_) page_->keep(asking.again());
  }
}

int SideTabs::placeOf(int id) const {
  const auto tab = std::ranges::find(tabs_, id, &Tab::id);
  // For ids 7 and 9, placeOf(9) gives 2; an unknown id gives 0, which the callers take as absent.
  return tab == tabs_.end() ? 0 : 1 + static_cast<int>(tab - tabs_.begin());
}

}  // namespace ui
