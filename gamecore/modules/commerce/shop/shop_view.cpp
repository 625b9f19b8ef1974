/*
 * Shows the goods of one shop at a time in a two-column grid and hands a chosen offer to the buy
 * dialog through an event. A tab picks its rows from the configuration table, the developers'
 * search makes up rows from the item table, and both end in show(), which replaces the offers and
 * builds a new grid. The grid calls fill() for its places, which reads offers_, so the two must
 * change together. The window itself sends no purchase.
 */
#include "gamecore/modules/commerce/shop/shop_view.h"

#include "gamecore/common/calendar.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/modules/commerce/shop/shop.h"
#include "gamecore/modules/commerce/shop/shop_events.h"
#include "gamecore/modules/commerce/shop/shop_model.h"
#include "gamecore/util/strings.h"

namespace {

struct MainShopTab {
  int shopId, moneyType;
};
// The order is that of the tab labels in the constructor, so a new tab needs an entry in both
// places. The third tab, for example, shows shop 1005 with money type 4.
constexpr MainShopTab mainShopTabs[] = {{1002, 2}, {1003, 2}, {1005, 4}};
constexpr int developersShop = 99901;

}  // namespace

ShopView::ShopView(const OpenClose& how) : BasePanel({.title = "商 城"}) {
  openClassName = "shop";
  form_.corner("page", ui::new9Spr("#common/panel0_2.png", {1120, 456}));
  // Tabs count from 1: an index of 0 opens the first and one of 7 the third, which keeps the
  // lookup in showTab() in range.
  const int first = std::clamp(how.index, 1, static_cast<int>(std::size(mainShopTabs)));
  form_.add("tabs", ui::newTabBar({.labels = {"常 用", "变 强", "绑 元"}, .selected = first}))
      ->onButtonSelectChanged([this](int index) { showTab(index); });
  form_.add("money", ui::newMoneyBar({Money::gold, Money::bgold}, {.oneRow = true, .gap = 170}));
  form_.add("rate", ui::newLabel("1RMB=100元宝", {.color = ui::color::orange2}));
  form_.add("rechargeBtn", ui::newYellowButton("立即充值"))->onClick([] { OfferWidgets::openRecharge(); });
  if (GameGlobal.isDebug) addSearch();
  showTab(first);
}

// Asks for the discount shop, which is none of the tabs; they are filled from the table and wait
// for no reply.
void ShopView::onEnter() {
  BasePanel::onEnter();
  ShopController::requestShopItems(ShopModel::discountShop);
}

void ShopView::showTab(int index) {
  const MainShopTab& tab = mainShopTabs[index - 1];
  moneyType_ = tab.moneyType;
  // The rows are copied, since offers_ must also be able to own the made-up rows of a search.
  std::vector<Shop2Row> offers;
  for (const Shop2Row* row : gameconfig::shopIds[tab.shopId])
    if (gameconfig::isListed(*row, GameUtil::getFewDaysAfterOpenServer(), GameGlobal.isMerge.value_or(false)))
      offers.push_back(*row);
  show(std::move(offers));
}

void ShopView::show(std::vector<Shop2Row> offers) {
  // The old grid goes first, because its fill callback reads offers_ and the new grid takes the
  // same key in the form.
  ui::removeSelf(grid_);
  offers_ = std::move(offers);
  // At least six places and always an even number, so that both columns end level: 3 offers give 6
  // places, 7 give 8.
  const std::size_t places = std::max<std::size_t>(6, offers_.size() + offers_.size() % 2);
  grid_ = form_.add("grid", ui::newGridview({.count = places,
                                             .perLine = 2,
                                             .view = {1104, 440},
                                             .item = {552, 126},
                                             .fill = [this](Node& place, int index) { fill(place, index); },
                                             .scrollBar = true}));
}

void ShopView::fill(Node& place, int index) {
  ui::addBackground(place, "#common/long_item_bg.png", 3);
  // Places count from 1, and those past the last offer keep only their background.
  if (index > std::ssize(offers_)) return;
  const Shop2Row& offer = offers_[index - 1];

  ui::addChild(place, OfferWidgets::newCell(offer.typeId, 0, offer.isBind), at(62, 63));
  ui::addChild(place, newItemLabel(offer.typeId, offer.goodName, 22), at(118, 94).anchor(0, 0.5f));
  // The table writes "0" for an offer without a description.
  if (offer.desc != "0")
    ui::addChild(place, ui::newHtmlLabel(Markup::of(std::string(offer.desc)), {.width = 275, .size = 17}),
                 at(118, 72).anchor(0, 1));
  ui::addChild(place, ui::newMoneyLabel(OfferWidgets::moneyOf(moneyType_), offer.price), at(432, 94));
  // The offer is captured by value, as offers_ may have been replaced by the time of the click.
  ui::addChild(place, ui::newBlueButton("购 买"), at(470, 43))->onClick([this, offer] {
    // The limit comes from the table's own row; a made-up offer whose id has no row there gets the
    // usual 1000.
    const Shop2Row* row = gameconfig::shop2[offer.goodsId];
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_GOODS_BUY_VIEW,
                              {.data = GoodsOffer{.data = offer,
                                                  .limitNum = row ? row->totalNum : GoodsOffer::usualLimit,
                                                  .type = moneyType_,
                                                  .isBind = offer.isBind}});
  });
}

void ShopView::addSearch() {
  const auto box = form_.add("searchBox", ui::newEditBox({240, 40}));
  box->setText(ShopModel::getInstance().lastSearchName);
  form_.add("searchBtn", ui::newBlueButton("免费区搜索", {.box = {130, 40}}))->onClick([this, box] {
    search(box->getText());
  });
}

void ShopView::search(const std::string& text) {
  if (text.empty()) return ui::showTip("请输入搜索内容");
  std::vector<Shop2Row> found;
  for (const ItemVoRow& item : gameconfig::itemVO)
    if (item.name.find(trim(text)) != std::string_view::npos)
      found.push_back({.goodsId = item.typeid_,
                       .typeId = item.typeid_,
                       .shopId = developersShop,
                       .currency = 1,
                       .discount = 100,
                       .goodName = item.name,
                       .desc = "0"});
  // A search without a hit leaves the present grid and the remembered text as they were.
  if (found.empty()) return ui::showTip("没有搜索到物品");
  show(std::move(found));
  ShopModel::getInstance().lastSearchName = text;
}
