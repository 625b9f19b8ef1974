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
  ui::addChildAuto(layout_, *this, ui::new9Spr("#common/middleBj.png", {430, 155}), "bg");
  if (const ItemVoRow* item = ExchangeShopModel::getItemInfo(offer_.exchangeId))
    ui::addChildAuto(layout_, *this, OfferWidgets::newCell(item->typeid_), "goods");
  ui::addChildAuto(layout_, *this, ui::newNumberSelect(99, 1, [this](int count) { choose(count); }), "count");
  ui::addChildAuto(layout_, *this, ui::newLabel("消耗：", {.size = 24}), "costTitle", anchored(0, 0.5f));
  if (offer_.moduleId == ExchangeShopModel::TYPES::GEMSTONE)
    score_ = ui::addChildAuto(layout_, *this, ui::newLabel("", {.size = 22}), "score", anchored(0, 0.5f));
  else
    coins_ = ui::addChildAuto(layout_, *this, ui::newMoneyLabel(Money::bsilver, 0), "coins");
  ui::addChildAuto(layout_, *this, ui::newYellowButton("兑 换"), "exchangeBtn")->onClick([this] {
    ExchangeShopController::m_exchange_npc_deal_tos(offer_.exchangeId, count_);
    onCloseClickedHandler();
  });
  choose(1);
}

void GoodsExchangeView::choose(int count) {
  count_ = count;
  const std::int64_t price = ExchangeShopModel::costOf(offer_) * count;
  if (coins_) return coins_->setMoney(price);
  const int owned = ExchangeShopModel::getInstance().getScoreByType(ExchangeShopModel::GEM_SCORE);
  score_->setString(fmt::format("{}积分", price));
  score_->setColor(price <= owned ? ui::color::yellow : ui::color::red);
}
