/*
 * Builds the widgets that choose: a box, a group of boxes, a bar of tabs, and pages behind such a
 * bar. A touch is tested first, then the selection changes, then the handler is told; the setters
 * used from code change the selection silently. Tabs and boxes are counted from 1, with 0 for
 * none. TabPages counts pages and tabs separately, as hidden pages have no tab, and shown_
 * translates between the two.
 */
#include "gamecore/ui/choices.h"

#include "gamecore/manager/asking.h"
#include "gamecore/ui/meaning.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/stack.h"

namespace ui {

// --- CheckBox ---

CheckBox::CheckBox(const Text& caption, Options options)
    : options_(std::move(options)), selected_(options_.selected) {
  setAnchorPoint({0, 0.5f});
  box_ = addChild(make<Sprite>(selected_ ? options_.on : options_.off));
  const Size box = box_->getContentSize();
  float width = box.width, height = box.height;
  if (!caption.empty()) {
    const auto label = addChild(newLabel(caption, {.size = options_.size, .color = options_.color}));
    label->setAnchorPoint({0, 0.5f});
    height = std::max(height, label->getContentSize().height);
    // A box 30 wide and a caption of 80 give 30 + 6 + 80 = 116.
    label->setPosition(width + 6, height / 2);
    width += 6 + label->getContentSize().width;
  }
  setContentSize({width, height});
  // Placed last, because a tall caption may have raised the height.
  box_->setPosition(box.width / 2, height / 2);
  // Without toggles no touch handler is set here, which leaves the touches to the owner, as
  // ChoiceGroup needs.
  if (!options_.toggles) return;
  onTouch({.began = [this](const Touch& touch) { return containsWorldPoint(touch.location); },
           .ended =
               [this](const Touch& touch) {
                 // A finger that slid off before it was lifted changes nothing.
                 if (!containsWorldPoint(touch.location)) return;
                 setSelected(!selected_);
                 notify(click_, selected_);
               },
           .meaning = [this, words = caption.string()](Vec2) { return meaningOf(*this, words); }});
}

void CheckBox::setSelected(bool on) {
  selected_ = on;
  box_->setImage(on ? options_.on : options_.off);
}

Own<CheckBox> newCheckBoxButton(const Text& caption, CheckBox::Options options) {
  return make<CheckBox>(caption, std::move(options));
}

Own<CheckBox> newRadioButton(const Text& caption, CheckBox::Options options) {
  // Replaces whatever pictures the caller set.
  options.off = "#common/page_other.png", options.on = "#common/page_now.png";
  return make<CheckBox>(caption, std::move(options));
}

// --- ChoiceGroup ---

ChoiceGroup::ChoiceGroup(Options options) : selected_(options.selected) {
  // A box that toggled itself could be switched off by a second touch and leave the group without
  // a selection.
  options.box.toggles = false;
  for (const Text& caption : options.captions) {
    const int index = static_cast<int>(boxes_.size()) + 1;
    options.box.selected = index == selected_;
    boxes_.push_back(addChild(newCheckBoxButton(caption, options.box)));
    boxes_.back()->onTouch(
        {.began = [box =
                       boxes_.back()](const Touch& touch) { return box->containsWorldPoint(touch.location); },
         .ended =
             [this, index, box = boxes_.back()](const Touch& touch) {
               // The handlers hold their own copy of the box's Ref, since boxes_ may move its
               // elements while it still grows. Touching the selected box again is no change and
               // is not reported.
               if (index == selected_ || !box->containsWorldPoint(touch.location)) return;
               select(index);
               notify(changed_, index);
             },
         .meaning = [this, words = caption.string()](Vec2) { return meaningOf(*this, words); }});
  }
  setContentSize(lineUp(boxes_, options.dir, options.gap));
  if (options.dir == Dir::HOR) return;
  for (const auto& box : boxes_) box->setPositionX(0);  // however long its caption is
}

void ChoiceGroup::select(int index) {
  selected_ = index;
  for (std::size_t i = 0; i < boxes_.size(); ++i) boxes_[i]->setSelected(static_cast<int>(i) + 1 == index);
}

// --- TabBar ---

TabBar::TabBar(Options options) : options_(std::move(options)), selected_(options_.selected) {
  for (const Text& label : options_.labels) {
    const int index = static_cast<int>(tabs_.size()) + 1;
    tabs_.push_back(
        addChild(newCustomButton({options_.off}, label, {.size = options_.size, .box = options_.button})));
    tabs_.back()->redPoint().setOffset({-8, -6});
    tabs_.back()->onClick([this, index] {
      // The test is asked for touches on another tab only; a refusal leaves selection and handler
      // alone.
      if (index == selected_ || (may_ && !may_(index))) return;
      // Before the handler, so that getSelectedIndex() already gives the new tab there.
      onSetButtonSelected(index);
      notify(changed_, index);
    });
  }
  setContentSize(lineUp(tabs_, options_.dir, options_.gap));
  // The buttons were all made with the "off" picture; this marks the selected one.
  show();
  updateRedPoints();
}

void TabBar::updateRedPoints() {
  if (!options_.redPoint) return;
  for (std::size_t i = 0; i < tabs_.size(); ++i)
    tabs_[i]->redPoint().show(options_.redPoint(static_cast<int>(i) + 1));
}

void TabBar::onSetButtonSelected(int index) {
  selected_ = index;
  show();
}

void TabBar::show() {
  for (std::size_t i = 0; i < tabs_.size(); ++i) {
    const bool on = static_cast<int>(i) + 1 == selected_;
    tabs_[i]->changeBtnImg({on ? options_.on : options_.off});
    if (tabs_[i]->caption()) tabs_[i]->caption()->setColor(on ? color::white2 : color::def2);
  }
}

void TabBar::enable(bool on) {
  for (const auto& tab : tabs_) tab->enable(on);
}

Own<TabBar> newTabBar(TabBar::Options options) { return make<TabBar>(std::move(options)); }

Own<TabBar> newTitleFrame(TabBar::Options options, std::function<void(int)> onSelect) {
  // Read now, because the options are moved away in the next statement.
  const int first = options.selected;
  auto tabs = newTabBar(std::move(options));
  const Size size = tabs->getContentSize();
  addChildEx(*tabs, make<Sprite9>("#common/common_bg1.png", Size{size.width + 40, size.height + 4}),
             {0.5f, 0.5f}, {}, At().z(-1));
  // The bar gets a copy, so onSelect can still be called below; a start value of 0 calls nothing.
  tabs->onButtonSelectChanged(onSelect);
  if (first > 0) onSelect(first);
  return tabs;
}

// --- TabPages ---

TabPages::TabPages(Options options) : Node(options.size), options_(std::move(options)) {
  // Must come before select(), which looks the page up in shown_ and marks it in tabs_.
  updateTabBar();
  select(options_.selected);
  // The wanted page has no tab, so the first one shown opens instead; a wanted page of 0 opens
  // none.
  if (selected_ == 0 && options_.selected != 0 && !shown_.empty()) select(shown_.front());
}

// Makes the bar anew from the pages that are shown now. With page 2 of three hidden, shown_ is {1,
// 3} and tab 2 opens page 3. The current page is not rebuilt as long as its tab remains.
void TabPages::updateTabBar() {
  // A copy, so that options_.tabs stays as given for the next rebuild.
  TabBar::Options look = options_.tabs;
  shown_.clear();
  look.labels.clear();
  look.selected = 0;
  for (std::size_t i = 0; i < options_.pages.size(); ++i) {
    const Page& page = options_.pages[i];
    if (page.isShown && !page.isShown()) continue;
    shown_.push_back(static_cast<int>(i) + 1);
    look.labels.push_back(page.label);
    if (shown_.back() == selected_) look.selected = static_cast<int>(shown_.size());
  }
  // The TabBar constructor already calls this, so shown_ has to be complete before newTabBar().
  look.redPoint = [this](int tab) {
    const auto& news =
        options_.pages[static_cast<std::size_t>(shown_[static_cast<std::size_t>(tab) - 1]) - 1].redPoint;
    return news && news();
  };
  removeSelf(bar_);
  auto tabs = newTabBar(std::move(look));
  // Taken before the bar may be wrapped in a scroll view, after which bar no longer points to the
  // tabs themselves.
  tabs_ = refTo(*tabs);
  Own<Node> bar = std::move(tabs);
  // More tabs than there is room for can be dragged.
  const bool above = options_.tabs.dir == Dir::HOR;
  const Size all = bar->getContentSize(), room = options_.size;
  if (above ? all.width > room.width : all.height > room.height)
    bar = newScrollview(options_.tabs.dir, std::move(bar),
                        above ? Size{room.width, all.height} : Size{all.width, room.height});
  // Both cases hang on the page's upper left corner: a row stands on it with its lower left
  // corner, a column touches it with its upper right one.
  bar_ = ui::addChild(*this, std::move(bar),
                      at(options_.tabsOffset + Vec2{0, room.height}).anchor(above ? 0 : 1, above ? 0 : 1));
  tabs_->onButtonSelectChanged([this](int tab) { select(shown_[static_cast<std::size_t>(tab) - 1]); });
  // The current page has lost its tab, so the first one shown takes over.
  if (selected_ != 0 && tabs_->getSelectedIndex() == 0 && !shown_.empty()) select(shown_.front());
}

// A page without a tab is ignored and the current one stays. Otherwise the old page goes before
// the new one is made, so choosing the same page again makes it afresh.
void TabPages::select(int page) {
  const auto tab = std::find(shown_.begin(), shown_.end(), page);
  if (tab == shown_.end()) return;
  selected_ = page;
  // Does not call the bar's handler, which would lead back into select().
  tabs_->onSetButtonSelected(1 + static_cast<int>(tab - shown_.begin()));
  removeSelf(page_);
  ProtoManager::Asking asking;
  // If the maker gives no node, the tab stays marked and no page is shown.
  if (Own<Node> made = options_.pages[static_cast<std::size_t>(page) - 1].make()) {
    page_ = addChild(std::move(made));
    if (page_) page_->keep(asking.again());
  }
}

Own<TabPages> newTabPages(TabPages::Options options) { return make<TabPages>(std::move(options)); }

}  // namespace ui
