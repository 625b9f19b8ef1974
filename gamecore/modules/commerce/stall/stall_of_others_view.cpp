/*
 * Runs a search page in which the tabs, filters, price order and page selector all edit one
 * request, wanted_, and search() sends it. The answer comes back through StallModel, whose signal
 * makes showResults() redraw the grid, the empty notice and the page count from the model's list.
 * The selection is kept as seller and number instead of a position, so it can be looked up again
 * in each new list. A confirmed purchase sets buys_, and the next completion or refusal clears it
 * and searches again.
 */
#include "gamecore/modules/commerce/stall/stall_of_others_view.h"

#include "gamecore/common/game_names.h"
#include "gamecore/manager/asking.h"
#include "gamecore/modules/commerce/stall/stall_model.h"
#include "gamecore/modules/commerce/stall/stall_view.h"
#include "gamecore/modules/services/systemGlobal/common_error.h"

namespace {

// These texts are both the captions of the tabs and the keys given to StallModel::categoryOf, so a
// changed caption also changes the lookup.
constexpr const char* marketTabs[] = {"全部", "装备", "药品", "其他"};
// Counted from 1, as the tab bar reports it: tab 2 is marketTabs[1].
constexpr int equipmentTab = 2;

const std::vector<p_stall_goods>& foundListings() { return StallModel::getInstance().getOthersGoodsList(); }

/// Two sellers may have listings of the same number.
std::pair<double, int> keyOf(const p_stall_goods& listing) { return {listing.owner_id, listing.id}; }

}  // namespace

StallOfOthersView::StallOfOthersView() : BaseLayer(ui::Touches::ignored, StallView::pageSize) {
  // The buttons and highlights are still empty here, and addFilter() fills them in. The click
  // handlers keep references to these elements, so the array must stay in place as long as the
  // view does.
  filters_ = {{{"职业", &StallSearch::job, {{"全部", -1}, {"侠客", 1}, {"幻术师", 2}, {"魔剑士", 3}}},
               {"等级",
                &StallSearch::grade,
                {{"全部", -1},
                 {"80级以下", 0},
                 {"1转-2转", 1},
                 {"3转-4转", 3},
                 {"5转-6转", 5},
                 {"7转-8转", 7},
                 {"9转-10转", 9},
                 {"11转-12转", 11}}}}};

  ui::addBackground(*this, "#common/panel0_2.png");
  form_
      .add("categories",
           ui::newTabBar({.labels = {std::begin(marketTabs), std::end(marketTabs)},
                          .dir = ui::Dir::VER,
                          .button = {170, 60},
                          .size = 22,
                          .off = "#common/longBtn2.png",
                          .on = "#common/longBtn1.png",
                          .gap = 6}),
           anchored(0, 1))
      ->onButtonSelectChanged([this](int tab) {
        // Only the equipment tab shows the job and grade filters.
        showCategory(StallModel::categoryOf(marketTabs[tab - 1]), tab == equipmentTab);
      });
  form_.corner("resultsBg", ui::new9Spr("#common/middleBj.png", {910, 396}));
  addFilter(filters_[0], "jobBtn");
  addFilter(filters_[1], "gradeBtn");
  const auto price = form_.add("priceBtn", ui::newBlueButton("价格", {.size = 18, .box = {130, 38}}));
  priceArrow_ = ui::addChildEx(price, ui::newSpr("#common/dpsup.png"), {1, 0.5f}, {-20, 0});
  price->onClick([this] {
    hideHighlights();
    wanted_.isReverse = !wanted_.isReverse;
    search();
  });

  results_ =
      form_.add("results", ui::newGridview({.perLine = 2,
                                            .view = {900, 388},
                                            .item = {450, 97},
                                            .fill = [this](Node& slot, int index) { fill(slot, index); }}));
  results_->setSelectItemHandler([this](int index) {
    selected_ = keyOf(foundListings()[index - 1]);
    after(0, [this] { results_->flushView(); });  // the touched item may still open its tip
  });
  addEmptyNotice();
  const auto turnTo = [this](int page) {
    wanted_.page = page;
    search();
  };
  pages_ = form_.add("pages", ui::newPageSelect(turnTo));
  // There is nothing to turn until the first results arrive; showResults() enables it.
  pages_->setEnabled(false);
  form_.add("buyBtn", ui::newYellowButton("购 买"))->onClick([this] { buy(); });

  // The listeners are in place before the first search at the end of the constructor, so its
  // answer finds them.
  keep(StallModel::getInstance().update_stall_goods_list.listen([this] { showResults(); }));
  // A refusal mostly means that somebody else was quicker.
  for (Event<>* answer : {&EventType::STALL_BUY_GOODS_DONE, &EventType::SERVER_REFUSED})
    listen(*answer, [this] {
      // These events carry no details, so buys_ tells whether this page is waiting for one.
      // Reading and clearing it in one step gives at most one new search for each purchase.
      if (std::exchange(buys_, false)) search();
    });
  // This must come last, because it uses the filter buttons, the highlights and the price arrow
  // made above.
  showCategory(0, false);
}

void StallOfOthersView::addFilter(Filter& filter, std::string_view key) {
  // The frame shares the button's place in the form and is added first, so the button covers its
  // middle. At 158x46 against 150x38 it leaves a rim of 4 on each side.
  filter.highlight = form_.add(key, ui::new9Spr("#common/bxz.png", {158, 46}));
  filter.button = form_.add(
      key, ui::newBlueButton(filter.title, {.size = 18, .box = {150, 38}, .captionOffset = {-8, 0}}));
  ui::addChildEx(filter.button, ui::newSpr("#common/jiantou3.png"), {1, 0.5f}, {-18, 0});
  filter.button->onClick([this, &filter] { openMenu(filter); });
}

void StallOfOthersView::addEmptyNotice() {
  // One parent node holds the figure and the bubble, so showResults() can switch both at once.
  empty_ = addChild(ui::newNode());
  form_.in(empty_).add("emptyFigure", ui::newSpr("#stall/people.png"));
  const auto bubble = form_.in(empty_).add("emptyBubble", ui::newSpr("#stall/tipsBG.png"));
  ui::addChildEx(bubble, ui::newLabel("实在对不起，没有找到你\n需要的物品", {.color = ui::color::orange}),
                 {0.5f, 0.5f});
  empty_->setVisible(false);
}

void StallOfOthersView::showCategory(int itemType, bool hasFilters) {
  // Assigning a whole new request also puts the job, grade, page and order back to their defaults,
  // and the captions below are reset to match.
  wanted_ = {.itemType = itemType};
  selected_.reset();
  ui::removeSelf(menu_);
  hideHighlights();
  for (Filter& filter : filters_) {
    filter.button->setString(filter.title);
    filter.button->setVisibleEnable(hasFilters);
  }
  search();
}

void StallOfOthersView::openMenu(Filter& filter) {
  std::vector<Text> names;
  for (const Choice& choice : filter.choices) names.emplace_back(choice.label);
  const auto choose = [this, &filter](int entry) {
    const Choice& choice = filter.choices[entry - 1];
    filter.button->setString(choice.label);
    // The member pointer lets one handler serve both filters. Entries count from 1: the third
    // grade entry, "1转-2转", is choices[2] and sets wanted_.grade to 1.
    wanted_.*filter.field = choice.value;
    // A narrower search may have fewer pages than the one being shown, so it starts from the
    // first.
    wanted_.page = 1;
    search();
  };

  // The old menu has to go before the highlight is shown. Its removal hides its own highlight,
  // which is the same one when a filter is opened twice in a row.
  ui::removeSelf(menu_);
  filter.highlight->setVisible(true);
  const Rect button = filter.button->getBoundingBox();
  menu_ = ui::addChild(
      *this,
      make<ui::DropDownMenu>(ui::MenuOptions{.names = names, .listener = choose, .itemsize = {150, 40}}),
      at(button.x - 3, button.y).anchor(0, 1).z(99));
  // The highlight may be gone before the menu, as when the whole page is torn down, hence the
  // check.
  ui::whenRemoved(*menu_, [highlight = filter.highlight] {
    if (highlight) highlight->setVisible(false);
  });
}

void StallOfOthersView::hideHighlights() {
  for (Filter& filter : filters_) filter.highlight->setVisible(false);
}

void StallOfOthersView::search() {
  priceArrow_->setRotation(wanted_.isReverse ? 180 : 0);
  // It has to exist before the request is dispatched. What it hands back replaces the
  // subscriptions of the previous search, so only the latest one is repeated.
  ProtoManager::Asking asking;
  Dispatcher::dispatchEvent(EventType::REQUEST_SEARCH_STALL_INFO, wanted_);
  search_ = asking.again();
}

void StallOfOthersView::showResults() {
  const StallModel& model = StallModel::getInstance();
  // A listing missing from the new list loses its selection for good: turning the page and coming
  // back does not restore it.
  if (!selected()) selected_.reset();
  results_->flushView(foundListings().size());
  empty_->setVisible(foundListings().empty());
  pages_->setEnabled(true);
  // The page count is capped at 255, so 300 pages appear as 255. An empty result shows page 0.
  pages_->setPages(std::min(model.totalPage(), UINT8_MAX), foundListings().empty() ? 0 : model.currentPage());
}

void StallOfOthersView::fill(Node& slot, int index) {
  const p_stall_goods& listing = foundListings()[index - 1];
  ui::addBackground(slot, "#common/long_item_bg.png", 2);
  addStallListing(slot, listing, true);
  // Without a selection selected_ is empty and equals no key, so no slot is highlighted.
  if (keyOf(listing) == selected_) ui::addBackground(slot, "ui/selectHighlight.png", 2);
}

// Gives null when nothing is selected or the listing has left the list. The pointer leads into the
// model's list, so it must not be kept across an update.
const p_stall_goods* StallOfOthersView::selected() const {
  const auto found = std::ranges::find(foundListings(), selected_, keyOf);
  return found == foundListings().end() ? nullptr : &*found;
}

void StallOfOthersView::buy() {
  const p_stall_goods* listing = selected();
  if (!listing) return ui::showTip("请选择物品再购买");
  const auto red = [](const Markup& text) { return HtmlUtil::font(text, ui::color::red, 20); };
  const std::string_view name =
      listing->detail.name.empty() ? GameUtil::getItemName(listing->detail.typeid_) : listing->detail.name;
  const Markup question = fillMarkup("是否花费%s<br/>购买%s", red(Markup(listing->price) + "元宝"),
                                     red(Markup(name) + "×" + Markup(listing->num)));
  // The dialog keeps its own copy of the listing, since the list may be replaced while the
  // question is open. The purchase then concerns what the player was asked about.
  ui::confirm(*this, HtmlUtil::font(question, ui::color::grey, 20), [this, asked = *listing] {
    // Its seller may have put it up again under the same id, for another price.
    buys_ = !StallModel::isExpired(asked);
    if (buys_) return Dispatcher::dispatchEvent(EventType::REQUEST_SALE_BUY, asked.owner_id, asked.id);
    ui::showTip("该物品已售出或下架");
    search();
  });
}
