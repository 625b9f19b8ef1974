/*
 * Shows the carried shop in three tabs: two list offers from the config, the third what the player
 * sold, from ShopModel. showTab makes a new grid for the chosen tab, and the grid has its places
 * filled by fillOffer or fillSold, which share one layout and differ in what the button does.
 * Buying opens the quantity dialog, while buying back sends its request at once.
 */
#include "gamecore/modules/commerce/shop/role_shop_view.h"

#include "gamecore/common/item_looks.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/modules/commerce/shop/shop.h"
#include "gamecore/modules/commerce/shop/shop_events.h"
#include "gamecore/modules/commerce/shop/shop_model.h"
#include "gamecore/ui/empty_hint.h"

namespace {

constexpr int buyBackTab = 3;

// The tab number is part of the shop's id: tab 1 lists shop 3001, tab 2 shop 3002.
gameconfig::RowList<Shop2Row> carriedOffers(int tab) { return gameconfig::shopIds[3000 + tab]; }

struct CarriedGoods {
  int typeId;
  double num;
  bool bind;
  std::string_view name;
  Money money;
  std::int64_t price;
};

Ref<ui::Button> addCarriedGoods(Node& place, const CarriedGoods& goods, const Text& action) {
  ui::addBackground(place, "#common/long_item_bg.png", 3);
  ui::addChild(place, OfferWidgets::newCell(goods.typeId, goods.num, goods.bind), at(58, 72));
  ui::addChild(place, newItemLabel(goods.typeId, goods.name), at(112, 108).anchor(0, 0.5f));
  ui::addChild(place, ui::newMoneyLabel(goods.money, goods.price), at(126, 58));
  return ui::addChild(place, ui::newBlueButtonSmall(action), at(304, 42));
}

}  // namespace

// An index outside the tabs is moved to the nearest one, so 0 opens the first tab and 7 the
// buy-back tab.
RoleShopView::RoleShopView(const OpenClose& how)
    : BasePanel({.titleImg = "#shop/title_suishen.png"}), curIdx_(std::clamp(how.index, 1, buyBackTab)) {
  form_.corner("page", ui::new9Spr("#common/panel0_2.png", {1120, 456}));
  form_.add("tabs", ui::newTabBar({.labels = {"药品", "杂货", "回购"}, .selected = curIdx_}))
      ->onButtonSelectChanged([this](int index) { showTab(index); });
  form_.add("money", ui::newMoneyBar({Money::silver, Money::bsilver}, {.oneRow = true, .gap = 170}));
  tip_ = form_.add("tip", ui::newLabel("提示：可回购最近出售的8个物品", {.color = ui::color::red}),
                   anchored(1, 0.5f));

  // Creates grid_, which the listener below uses, so it comes before the subscription.
  showTab(curIdx_);
  keep(ShopModel::getInstance().sellGoodsChanged.listen([this] {
    grid_->flushView(count());
    ui::hintIfEmpty(*grid_, "暂无物品");
  }));
}

void RoleShopView::showTab(int index) {
  // Set before the grid is built, because count() and the fill callback read the tab from curIdx_.
  curIdx_ = index;
  tip_->setVisible(index == buyBackTab);
  ui::removeSelf(grid_);
  const auto fill = [this](Node& place, int i) {
    curIdx_ == buyBackTab ? fillSold(place, i) : fillOffer(place, i);
  };
  grid_ = form_.add(
      "grid", ui::newGridview(
                  {.count = count(), .perLine = 3, .view = {1104, 440}, .item = {368, 144}, .fill = fill}));
  ui::hintIfEmpty(*grid_, "暂无物品");
}

int RoleShopView::count() const {
  return ui::Count(curIdx_ == buyBackTab ? ShopModel::getInstance().getAllSoldGoods().size()
                                         : carriedOffers(curIdx_).size());
}

void RoleShopView::fillOffer(Node& place, int index) {
  // The grid numbers its places from 1, the list its rows from 0.
  const Shop2Row& row = *carriedOffers(curIdx_)[index - 1];
  addCarriedGoods(place,
                  {row.typeId, 1, row.isBind, row.goodName, OfferWidgets::moneyOf(row.currency), row.price},
                  "购买")
      ->onClick([&row] {
        // The dialog gets the row that shop4 has for this item type, not the row shown here, so
        // the price, shop and goods id of the purchase come from there.
        const Shop2Row& offer = gameconfig::shop4.at(row.typeId);
        Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_GOODS_BUY_VIEW,
                                  {.data = GoodsOffer{.data = offer, .isBind = offer.isBind}});
      });
}

void RoleShopView::fillSold(Node& place, int index) {
  const p_goods& sold = ShopModel::getInstance().getAllSoldGoods()[index - 1];
  const ItemVoRow* item = gameconfig::itemVO[sold.typeid_];
  // Buying back is shown at twice the selling price: 3 pieces at 10 each make 60. An item missing
  // from the table shows 0. The request carries only the id, so this figure isn't sent.
  const std::int64_t price = item ? std::llround(item->sellPrice * sold.num * 2) : 0;
  // The id is copied, as `sold` refers into the model's list, which may change before the button
  // is pressed.
  addCarriedGoods(place, {sold.typeid_, sold.num, sold.bind, sold.name, Money::silver, price}, "回购")
      ->onClick([id = sold.id] { ShopController::requestBuyBackGoods(id); });
}
