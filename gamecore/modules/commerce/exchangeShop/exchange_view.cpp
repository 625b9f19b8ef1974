/*
 * Fills the exchange window and keeps it in step with the scores and claims in ExchangeShopModel.
 * A tab change runs through showTab, which switches the footers and passes the result of
 * offersOfTab to show; that builds a grid whose cells are drawn from offers_. A search takes the
 * same road with a shorter list. Coin and gem offers open a further window, while a merit reward
 * is claimed straight from its cell. Model signals refresh the scores and, on the merit tab, the
 * existing grid.
 */
#include "gamecore/modules/commerce/exchangeShop/exchange_view.h"

#include "gamecore/common/common_events.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/modules/pvp/crossServer/cross_server_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/util/strings.h"

// Clamping turns an index out of range into a valid tab: 0 opens coins, 9 opens merit. addFooters
// has to run before showScores and showTab, since both write to the nodes it creates.
ExchangeView::ExchangeView(const OpenClose& how)
    : BasePanel({.style = ui::PanelStyle::medium, .size = {930, 505}, .titleImg = "#exchange/title.png"}),
      tab_(std::clamp<int>(how.index, coins, merit)) {
  ExchangeShopModel& model = ExchangeShopModel::getInstance();
  form_.corner("listBg", ui::new9Spr("#common/middleBj.png", {900, 330}));
  tabs_ = form_.add("tabs", ui::newTabBar({.labels = {"金币", "宝石", "战功"},
                                           .selected = tab_,
                                           .size = 24,
                                           .off = "#common/blank.png",
                                           .on = "#common/tab_light.png"}));
  tabs_->onButtonSelectChanged([this](int tab) { showTab(tab); });
  addFooters();
  showScores();
  showTab(tab_);

  // A claim or a new merit score can change the order and the buttons of the merit tab, so its
  // offers are fetched again. On another tab offers_ holds that tab's offers and must stay. The
  // grid is refilled, not rebuilt, as its fill reads offers_ when called.
  const auto showMerit = [this] {
    showScores();
    if (tab_ != merit) return;
    offers_ = offersOfTab();
    grid_->flushView(offers_.size());
  };
  keep(model.update_zhangong_exchange_log.listen(showMerit));
  keep(model.update_score.listen([this, showMerit](ScoreTotal total) {
    total.type == ExchangeShopModel::ZHANGONG ? showMerit() : showScores();
  }));
}

void ExchangeView::addFooters() {
  using Part = ui::MultiLabel::Part;
  silverLine_ =
      form_.add("silver", ui::newMoneyBar({Money::bsilver, Money::silver}, {.oneRow = true, .gap = 170}));
  const ui::MultiLabel::Options look{.size = 22, .color = ui::color::white};
  gems_ = form_.left("score", ui::newMultiLabel(look, Part{"宝石积分："}, Part{"0"}));

  searchLine_ = addChild(ui::newNode());
  const auto box = form_.in(searchLine_).add("searchBox", ui::newEditBox({300, 45}));
  form_.in(searchLine_).add("actionBtn", ui::newBlueButton("搜 索", {.size = 24}))->onClick([this, box] {
    search(box->getText());
  });

  meritLine_ = addChild(ui::newNode());
  merit_ = form_.in(meritLine_)
               .left("score", ui::newMultiLabel(look, Part{"我的战功："}, Part{"0", ui::color::green}));
  form_.in(meritLine_).add("tip", ui::newLabel("注：领取奖励不消耗战功", {.color = ui::color::red}));
  form_.in(meritLine_).add("actionBtn", ui::newYellowButton("获得战功"))->onClick([this] {
    bool hasBattlefield = false;
    // The battlefield counts as open when visit finds something on the event. Otherwise the tip
    // appears and this window stays open.
    EventType::OPEN_CLOSE_QUANMINGKUAFU_VIEW.visit([&](const auto&) { hasBattlefield = true; });
    if (!hasBattlefield) return ui::showTip("跨服战场暂未开放");
    onCloseClickedHandler();
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_QUANMINGKUAFU_VIEW, {.index = 2});
  });
}

// The gem score is asked for on each switch to its tab; until an answer comes the label keeps the
// stored value.
void ExchangeView::showTab(int tab) {
  tab_ = tab;
  if (tab == gems) ExchangeShopController::m_role_score_query_tos(ExchangeShopModel::GEM_SCORE);
  silverLine_->setVisible(tab == coins);
  gems_->setVisible(tab == gems);
  meritLine_->setVisible(tab == merit);
  searchLine_->setVisible(tab != merit);
  show(offersOfTab());
}

void ExchangeView::showScores() {
  const ExchangeShopModel& model = ExchangeShopModel::getInstance();
  gems_->setString(model.getScoreByType(ExchangeShopModel::GEM_SCORE));
  merit_->setString(model.getScoreByType(ExchangeShopModel::ZHANGONG));
  tabs_->getButtonAtIndex(merit)->redPoint().show(model.hasZhangongReward(), "N");
}

ExchangeView::Offers ExchangeView::offersOfTab() const {
  using TYPES = ExchangeShopModel::TYPES;
  const auto rows = ExchangeShopModel::getItemListByType(tab_ == coins  ? TYPES::JIBI
                                                         : tab_ == gems ? TYPES::GEMSTONE
                                                                        : TYPES::ZHANGONG);
  Offers offers(rows.begin(), rows.end());
  const auto& claimed = ExchangeShopModel::getInstance().getZhangongHasGotExchangeId();
  // Pairs compare their first part first and false sorts before true, so claimed rewards go last
  // and each group rises by cost. Equal ones keep the order they came in. Costs 300 (claimed), 500
  // and 100 come out as 100, 500, 300.
  if (tab_ == merit)
    std::ranges::stable_sort(offers, {}, [&](const NpcExchangeRow* offer) {
      return std::pair(claimed.contains(offer->exchangeId), ExchangeShopModel::costOf(*offer));
    });
  return offers;
}

// The old grid goes before offers_ is replaced, because its fill reads offers_ by index. Cells
// count from 1, hence i - 1.
void ExchangeView::show(Offers offers) {
  ui::removeSelf(grid_);
  offers_ = std::move(offers);
  grid_ = form_.add("grid",
                    ui::newGridview({.count = offers_.size(),
                                     .perLine = 3,
                                     .view = {888, 318},
                                     .item = {296, 158},
                                     .fill = [this](Node& place, int i) { fill(place, *offers_[i - 1]); }}));
}

// The buttons refer to the row itself, not to its place in offers_, so sorting offers_ anew does
// not change what an existing button takes. The rows must outlive the grid. An offer without item
// data loses just its picture.
void ExchangeView::fill(Node& place, const NpcExchangeRow& offer) {
  const ExchangeShopModel& model = ExchangeShopModel::getInstance();
  const ItemVoRow* item = model.getItemInfo(offer.exchangeId);
  const std::int64_t cost = model.costOf(offer);

  ui::addBackground(place, "#common/smallbj2.png", 3);
  if (item) ui::addChild(place, OfferWidgets::newCell(item->typeid_), at(58, 100));
  ui::addChild(place, ui::newLabel(offer.name, {.color = ui::color::white}), at(112, 122).anchor(0, 0.5f));
  if (tab_ == coins)
    ui::addChild(place, ui::newMoneyLabel(Money::bsilver, cost), at(126, 84));
  else
    ui::addChild(place,
                 ui::newLabel(fmt::format("{}：{}", tab_ == gems ? "积分" : "战功", cost),
                              {.color = ui::color::yellow}),
                 at(112, 84).anchor(0, 0.5f));

  const auto button = ui::addChild(place, ui::newBlueButton("兑 换", {.box = {112, 42}}), at(220, 36));
  if (tab_ != merit)
    return button->onClick(
        [&offer] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_GOODS_EXCHANGE_VIEW, {.data = offer}); });
  const bool claimed = model.getZhangongHasGotExchangeId().contains(offer.exchangeId);
  button->setString(claimed ? "已领取" : "领 取");
  // At a cost of 500 a score of 499 greys the button, 500 does not.
  button->setGrey(claimed || model.getScoreByType(ExchangeShopModel::ZHANGONG) < cost);
  button->onClick([&offer] { ExchangeShopController::m_exchange_npc_deal_tos(offer.exchangeId); });
}

// Starts from the full tab, so a search is not confined to the hits of the last one. An empty text
// is found in every name, so after the tip the whole tab returns. Without a hit the present grid
// stays.
void ExchangeView::search(const std::string& text) {
  Offers found = offersOfTab();
  if (found.empty()) return;
  if (text.empty()) ui::showTip("请输入搜索内容");
  std::erase_if(found, [&](const NpcExchangeRow* offer) {
    return offer->name.find(trim(text)) == std::string_view::npos;
  });
  if (found.empty()) return ui::showTip("搜索不到该物品");
  show(std::move(found));
}
