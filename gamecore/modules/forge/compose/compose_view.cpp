/*
 * Builds the synthesis window and keeps it in step with the bag and the day. Control runs from tab
 * to title to recipes: showTab fetches the titles and picks one, chooseTitle settles the entry and
 * the folding, and showMenu and showRecipes draw from the fields these have set. So titles_,
 * selected_ and child_ must be right before either of them is called. A change of material only
 * redraws, while a change of titles starts the tab over.
 */
#include "gamecore/modules/forge/compose/compose_view.h"

#include "gamecore/manager/core_events.h"
#include "gamecore/modules/forge/compose/compose_events.h"
#include "gamecore/modules/forge/compose/compose_item.h"
#include "gamecore/modules/forge/forge_widgets.h"
#include "gamecore/modules/items/bag/bag_events.h"
#include "gamecore/modules/missions/mission/mission_events.h"

using namespace ForgeWidgets;

namespace {
constexpr Size recipesSize = {880, 550};
// fillPage lays these out as two rows of three, so another number needs other positions there.
constexpr int cardsPerPage = 6;
}  // namespace

ComposeView::ComposeView(const OpenClose& how) : BasePanel({.title = "合 成"}) {
  // Tabs count from 1; an index of 0 or 5 falls back to the first.
  const int first = how.index >= 1 && how.index <= 4 ? how.index : 1;
  form_.add("helpBtn", ui::newWenHaoButton(72), At().z(3));
  form_.corner("menuBg", ui::new9Spr("#common/panel0_2.png", {230, 560}));
  form_.corner("rightBg", ui::new9Spr("#common/panel0_2.png", {886, 560}));
  tabs_ = form_.corner("tabs", ui::newTabBar({.labels = {"套 装", "圣 装", "兵 鉴", "物 品"},
                                              .selected = first,
                                              .button = {96, 41},
                                              .redPoint = ComposeModel::getTopTypeIsNotice}));
  menu_ = form_.add("menu", make<ui::ScrollView>(ui::Dir::VER, Size{216, 540}));
  right_ = form_.add("recipes", ui::newNode(recipesSize));

  tabs_->onButtonSelectChanged([this](int tab) { showTab(tab); });
  // The bag may hear of the used material after the success.
  for (Event<>* changed : {&EventType::SUCCESS_COMPOSE_HANDLER, &EventType::UPDATE_COMPOSE_EFF})
    listen(*changed, [this] { refreshRightView(); });
  // Titles are compared by sortid, in order and number. If they are the same, nothing is rebuilt
  // and the player's choice stays.
  listen(EventType::SYSTEM_ZERO_TIME, [this] {  // some recipes are there on certain days
    const auto today = ComposeModel::getNameConfigByType(tab_);
    if (!std::ranges::equal(today, titles_, {}, &ComposeModel::Title::sortid, &ComposeModel::Title::sortid))
      showTab(tab_);
  });
  if (how.isGuide) ui::whenRemoved(*this, [] { Dispatcher::dispatchEvent(EventType::BREAK_AUTO_FIND_WALK); });
  showTab(first);
}

void ComposeView::showTab(int tab) {
  tab_ = tab;
  titles_ = ComposeModel::getNameConfigByType(tab);
  // No title has this index, so chooseTitle can take the call neither for a repeated tap nor for a
  // folding. Otherwise a new tab that lands on the old index could keep the old recipes.
  selected_ = -1;
  tabs_->updateRedPoints();
  // The first page on which something can be made now, or else the first.
  const auto ready = std::ranges::find_if(
      titles_, [tab](const auto& title) { return ComposeModel::getNowIsNotice(tab, title.sortid); });
  // Without titles this passes 0, which chooseTitle and showRecipes both allow for.
  chooseTitle(ready == titles_.end() ? 0 : static_cast<int>(ready - titles_.begin()));
}

void ComposeView::showMenu() {
  auto column = make<ui::FoldingMenuItem>(4.f);
  for (int index = 0; const ComposeModel::Title& title : titles_) {
    const bool isSelected = index == selected_;
    auto button = ui::newCustomButton({isSelected ? "#common/longBtn3.png" : "#common/longBtn4.png"},
                                      title.titleName, {.box = {208, 62}});
    button->redPoint().setOffset({-12, -12});
    button->redPoint().show(ComposeModel::getNowIsNotice(tab_, title.sortid));
    // The counter advances inside the capture, so each button keeps its own index. This must stay
    // after isSelected is read and before the continue below.
    button->onClick([this, chosen = index++] { chooseTitle(chosen); });
    column->addNode(std::move(button));
    if (!isSelected || !isUnfolded_) continue;

    for (const ComposeRow* entry : ComposeModel::getChildConfig(tab_, title.sortid)) {
      const int child = entry->spread_Type;
      auto line = ui::newCustomButton({child == child_ ? "#compose/16.png" : "#compose/15.png"},
                                      entry->spread_Name, {.size = 18, .box = {180, 50}});
      line->onClick([this, child] {
        // The new entry is stored and the old one compared in one step; a tap on the entry already
        // shown redraws nothing.
        if (std::exchange(child_, child) == child) return;
        showMenu();
        showRecipes();
      });
      column->addNode(std::move(line));
    }
  }
  // Read before the content is replaced, so that the rebuilt menu stands where the old one did.
  const float offset = menu_->offset();
  menu_->setContentLayer(std::move(column));
  menu_->scrollTo(offset);
}

// Taps on a title with entries alternate: the first unfolds it and shows entry 1, the second folds
// it and leaves the recipes alone, the third unfolds it and returns to entry 1. A second tap on a
// title without entries does nothing.
void ComposeView::chooseTitle(int index) {
  // The bounds are tested because index 0 also arrives when there are no titles.
  const bool haveChild = index < std::ssize(titles_) && titles_[static_cast<std::size_t>(index)].haveChild;
  if (index == selected_ && !haveChild) return;
  const bool folds = index == selected_ && isUnfolded_;
  selected_ = index;
  isUnfolded_ = haveChild && !folds;
  if (!folds) {
    child_ = haveChild ? 1 : 0;
    showRecipes();
  }
  showMenu();
  // Comes after showMenu, which restores the former offset. The last title scrolls to the bottom,
  // where its entries unfold; a title that is the only one goes to the top.
  if (haveChild)
    index > 0 && index + 1 == std::ssize(titles_) ? menu_->scrollToBottom() : menu_->scrollToTop();
}

void ComposeView::showRecipes() {
  right_->removeAllChildren();
  if (titles_.empty()) {
    ui::addChildEx(right_, ui::newLabel("暂无可合成的物品", {.color = ui::color::grey3}), {0.5f, 0.55f}, {},
                   byMiddle);
    return;
  }
  const int sortid = titles_[static_cast<std::size_t>(selected_)].sortid;
  recipes_ = child_ > 0 ? ComposeModel::getNowShowChildData(tab_, sortid, child_)
                        : ComposeModel::getNowShowData(tab_, sortid);
  // Also guards the uses of front() below, for the single recipe and for the lock.
  if (recipes_.empty()) return;

  if (tab_ == ComposeModel::itemsTab) {
    ui::addChildEx(right_, ComposeItem::newSingleRecipe(*recipes_.front()), {0.5f, 0.5f}, {}, byMiddle);
  } else {
    // Rounded up: 6 recipes give 11 / 6 = 1 page, 7 give 12 / 6 = 2.
    const int count = (static_cast<int>(recipes_.size()) + cardsPerPage - 1) / cardsPerPage;
    pages_ = form_.in(right_).add(
        "pages",
        ui::newPageTableview({.count = count, .page = {852, 510}, .fill = [this](Node& page, int index) {
                                fillPage(page, index);
                              }}));
    if (count > 1) {
      const auto dots = form_.in(right_).add("dots", ui::createPagePoint(count), byMiddle);
      pages_->pageChangedHandler([dots](int page) { dots->select(page); });
    }
  }

  // A list out of reach is still drawn, but under a dark layer that swallows touches, so its
  // buttons can't be used. The grade shown is that of the first recipe.
  if (ComposeModel::getNowSelectIsOpen(recipes_)) return;
  const auto lock = right_->addChild(make<ui::BaseLayer>(ui::Touches::swallowed, recipesSize), 5);
  lock->addChild(ui::newLayer(recipesSize, {0, 0, 0, 150}));
  form_.in(lock).add("lockTitle", ui::newSpr("#compose/opentips.png"));
  form_.in(lock).add("lockGrade",
                     ui::newLabel(fmt::format("{}转", recipes_.front()->needJingjie),
                                  {.size = 28, .color = ui::color::red, .stroke = true}),
                     byMiddle);
}

// Pages count from 1, so page 2 starts at recipe 6, and a last page that isn't full leaves places
// empty. Place 4 is the middle of the lower row: x = 1 * 284 + 2 = 286, y = 2.
void ComposeView::fillPage(Node& page, int index) {
  for (int place = 0; place < cardsPerPage; ++place)
    if (const auto which = static_cast<std::size_t>((index - 1) * cardsPerPage + place);
        which < recipes_.size())
      ui::addChild(page, ComposeItem::newCard(*this, *recipes_[which]),
                   at(static_cast<float>(place % 3) * 284 + 2, place < 3 ? 256 : 2));
}

// Paged cards are refilled in place, which keeps the page; without pages the right half is built
// again.
void ComposeView::refreshRightView() {
  pages_ ? pages_->flushView() : showRecipes();
  tabs_->updateRedPoints();
  showMenu();
}
