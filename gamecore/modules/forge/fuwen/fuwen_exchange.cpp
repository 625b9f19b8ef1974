/*
 * Sells runes for fragments, with one tab for each group of FuwenModel::getExchangeData().
 * Choosing a tab builds a new list in showTab(), and fill() dresses its cells. A button only sends
 * the request; the page changes when the fragment score changes or a rune is put on, which renews
 * maxLevel_, the red points and the visible list.
 */
#include "gamecore/common/button_effects.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/item_kinds.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/modules/forge/forge_widgets.h"
#include "gamecore/modules/forge/fuwen/fuwen_views.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/stores/store_events.h"

using namespace ForgeWidgets;

namespace {
// With eight runes of level 3 the target would be 4, which has no offers, so it is held at 3.
int collectedSetLevel() { return std::min(FuwenModel::getTaoInfo().target(), FuwenModel::highestLevel); }
}  // namespace

FuwenExchange::FuwenExchange()
    : FuwenPopup({.style = ui::PanelStyle::medium, .size = {700, 560}, .title = "符文兑换"}),
      maxLevel_(collectedSetLevel()) {
  std::vector<Text> labels;
  // The map is sorted, so player levels come before rebirth grades: key 60 becomes "60级" and key
  // 10003 becomes "3转".
  for (const auto& [key, offers] : FuwenModel::getExchangeData())
    labels.push_back(key <= FuwenModel::gradeKeys ? fmt::format("{}级", key)
                                                  : fmt::format("{}转", key - FuwenModel::gradeKeys));
  // Without offers the window stays bare. Leaving before the listeners are set matters, as refresh
  // uses tabs_ and list_.
  if (labels.empty()) return;
  form_.corner("offersBg", ui::new9Spr("#common/middleBj.png", {520, 480}));
  // Compares a tab's number with a set level, which relies on the groups' order: the first tab
  // must hold the runes of level 1, the second those of level 2, and so on.
  const auto hasNotice = [this](int tab) {
    return tab == maxLevel_ && FuwenModel::getInstance().hasExchangeNotice();
  };
  tabs_ = form_.add("offerTabs",
                    ui::newTabBar({.labels = labels,
                                   .dir = ui::Dir::VER,
                                   .button = {126, 52},
                                   .off = "#common/n4.png",
                                   .on = "#common/n3.png",
                                   .gap = 8,
                                   .redPoint = hasNotice}),
                    byTopLeft);
  tabs_->onButtonSelectChanged([this](int tab) { showTab(tab); });
  // Reads list_ through this at each call, so it reaches the current list even after showTab() has
  // replaced it.
  const auto refresh = [this] {
    maxLevel_ = collectedSetLevel();
    tabs_->updateRedPoints();
    list_->flushView();
  };
  keep(ExchangeShopModel::getInstance().update_score.listen([refresh](ScoreTotal score) {
    if (score.type == ExchangeShopModel::FUWENSUIPIAN) refresh();
  }));
  listen(EventType::ROLE_EQUIP_LOADED, [refresh](const p_goods& worn) {
    if (itemKind::isFuwenEquip(worn.loadposition)) refresh();
  });
  // Builds the first list directly, so list_ exists before any listener asks for a refresh.
  showTab(1);
}

// Tabs count from 1, so tab 2 is one step from the map's beginning. The groups are static, which
// lets fillCell keep a reference to one after this method returns.
void FuwenExchange::showTab(int tab) {
  const auto& offers = std::next(FuwenModel::getExchangeData().begin(), tab - 1)->second;
  // Cells count from 1 as well: index 1 shows offers[0].
  const auto fillCell = [this, &offers](Node& cell, int index) {
    fill(cell, *offers[static_cast<std::size_t>(index) - 1]);
  };
  ui::removeSelf(list_);
  list_ = form_.add("offers",
                    ui::newSimpleTableview(
                        {.count = offers.size(), .view = {508, 468}, .cell = {508, 100}, .fill = fillCell}));
}

void FuwenExchange::fill(Node& cell, const NpcExchangeRow& offer) {
  // Shown as owned/needed, so 12 fragments against a cost of 30 read "12/30", with the colour
  // chosen from the same two numbers.
  const int score = FuwenModel::getScore(), cost = FuwenModel::costOf(offer);
  ui::addBackground(cell, "#common/itemBG.png", 3);
  form_.in(cell).add("offerIcon", OfferWidgets::newCell(offer.exchangeId), byMiddle);
  form_.in(cell).add("offerName", newItemLabel(offer.exchangeId), byLeft);
  form_.in(cell).add(
      "offerCost",
      ui::newHtmlLabel("消耗："_markup + HtmlUtil::image("#common/fuwensuipian2.png") +
                           HtmlUtil::font(score, GameUtil::enoughColor(score, cost), 18) + "/" + cost,
                       {.size = 18}),
      byLeft);
  const auto button = form_.in(cell).add("offerBtn", ui::newBlueButton("兑 换"));
  button->onClick([&offer] { ExchangeShopController::m_exchange_npc_deal_tos(offer.exchangeId); });
  // Lit under the same conditions as the red point of the tab, so a red point leads to at least
  // one lit button.
  GameUtil::setLightEffOnBtn(*button,
                             tabs_->getSelectedIndex() == maxLevel_ && FuwenModel::isWorthBuying(offer));
}
