/*
 * Asks for a number of exchanges and sends the request for it. The constructor copies the offer it
 * was opened with and makes one price label, for gem score or for coins; choose then stores the
 * count and rewrites that label on each selection. The button sends the last stored count and
 * closes the window.
 */
#include "gamecore/modules/commerce/exchangeShop/goods_exchange_view.h"

#include "gamecore/common/game_names.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"

GoodsExchangeView::GoodsExchangeView(const OpenClose& how)
    : BasePanel(
          {.style = ui::PanelStyle::small, .size = {470, 300}, .title = how.get<NpcExchangeRow>()->name}),
      offer_(*how.get<NpcExchangeRow>()) {
  ui::addDimming(*this, 100);
  form_.add("bg", ui::new9Spr("#common/middleBj.png", {430, 155}));
  if (const ItemVoRow* item = ExchangeShopModel::getItemInfo(offer_.exchangeId))
    form_.add("goods", OfferWidgets::newCell(item->typeid_));
  form_.add("count", ui::newNumberSelect(99, 1, [this](int count) { choose(count); }));
  form_.left("costTitle", ui::newLabel("消耗：", {.size = 24}));
  if (offer_.moduleId == ExchangeShopModel::TYPES::GEMSTONE)
    score_ = form_.left("score", ui::newLabel("", {.size = 22}));
  else
    coins_ = form_.add("coins", ui::newMoneyLabel(Money::bsilver, 0));
  form_.add("exchangeBtn", ui::newYellowButton("兑 换"))->onClick([this] {
    ExchangeShopController::m_exchange_npc_deal_tos(offer_.exchangeId, count_);
    onCloseClickedHandler();
  });
  // Comes last, since choose writes to the label made just above.
  choose(1);
}

// A cost of 50 taken 3 times gives 150; in gem score that is yellow with 150 points owned and red
// with 149.
void GoodsExchangeView::choose(int count) {
  count_ = count;
  const std::int64_t price = ExchangeShopModel::costOf(offer_) * count;
  if (coins_) return coins_->setMoney(price);
  const int owned = ExchangeShopModel::getInstance().getScoreByType(ExchangeShopModel::GEM_SCORE);
  score_->setString(fmt::format("{}积分", price));
  score_->setColor(price <= owned ? ui::color::yellow : ui::color::red);
}
