/*
 * Builds the dialogs that ask how many of an offer to buy. The base class keeps the offer in
 * terms_ and sets up the number picker, the total and the buttons; each subclass turns its own
 * kind of offer into Terms and then adds picture and name through showGoods. A new number is
 * written to terms_.num and the total recomputed from it, and confirming hands that number to
 * terms_.buy.
 */
#include "gamecore/modules/commerce/shop/buy_dialogs.h"

#include "gamecore/common/item_looks.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/modules/commerce/shop/shop.h"
#include "gamecore/ui/bound_gold_tip.h"

namespace {

std::function<void(int)> shopBuyOf(const GoodsOffer& offer) {
  // Row and flag are copied into the closure, so it can still run when the offer it was made from
  // is gone.
  return [row = offer.data, isDiscount = offer.isDiscount](int num) {
    ShopController::buyGoodsHandler(row.shopId, row.goodsId, num, isDiscount);
  };
}

}  // namespace

QuantityBuyDialog::QuantityBuyDialog(const Text& title, Terms terms)
    : BasePanel({.style = ui::PanelStyle::small, .size = {440, 440}, .closeButton = false, .title = title}),
      terms_(std::move(terms)) {
  // A limit of 0 or less means that none was given and becomes the usual one. The upper bound is
  // there because a shop purchase carries its number in 16 bits: 40000 becomes 32767.
  terms_.limitNum = terms_.limitNum > 0 ? std::min<int>(terms_.limitNum, INT16_MAX) : GoodsOffer::usualLimit;
  // Needs the settled limit: with a limit of 20, a number of 0 becomes 1 and one of 50 becomes 20.
  // The total below is computed from the result.
  terms_.num = std::clamp(terms_.num, 1, terms_.limitNum);
  ui::addDimming(*this, 100);
  ui::closeOnTouchOutside(*this);

  addLine("price", "单价:");
  form_.add("price", ui::newMoneyLabel(terms_.money, terms_.price));
  addLine("total", "所需总价:");
  total_ = form_.add("total", ui::newMoneyLabel(terms_.money, total()));
  addLine("num", "购买数量:");
  const auto choose = [this](int num) {
    terms_.num = num;
    total_->setMoney(total());
  };
  form_.add("num", ui::newNumberSelect(terms_.limitNum, terms_.num, choose));
  addLine("limit", "最大叠加:");
  form_.left("limit", ui::newLabel(terms_.limitNum));

  form_.add("cancelBtn", ui::newBlueButton("取 消"))->onClick([this] { onCloseClickedHandler(); });
  form_.add("buyBtn", ui::newYellowButton("购 买"))->onClick([this] { confirm(); });
}

void QuantityBuyDialog::showGoods(Own<Node> picture, Own<Label> name) {
  form_.add("goods", std::move(picture));
  form_.left("name", std::move(name));
}

std::int64_t QuantityBuyDialog::total() const {
  return gameconfig::priceOf({.price = terms_.price, .discount = terms_.discount}, terms_.num);
}

void QuantityBuyDialog::addLine(std::string_view key, const Text& caption) {
  // The caption ends at the x of "captions" and takes its height from the value of the same key,
  // so both stand on one line.
  ui::addChild(*this, ui::newLabel(caption, {.color = ui::color::orange2}),
               at(form_["captions"].x, form_[key].y).anchor(1, 0.5f));
}

void QuantityBuyDialog::confirm() {
  const auto buy = [this, num = terms_.num] {
    // Copied out before closing, as terms_ belongs to the dialog and mustn't be needed once that
    // has closed.
    const auto work = terms_.buy;
    onCloseClickedHandler();  // first, so that the work may open the dialog again
    notify(work, num);
  };
  // With bound gold the purchase is handed to a tip together with the total; other money buys at
  // once.
  if (terms_.money != Money::bgold) return buy();
  ui::createBoundGoldTip(*this, total(), buy);
}

// What the offer states goes before what its goods row says: a non-zero type replaces the row's
// currency, and a buyHandler replaces the usual shop purchase.
GoodsBuyView::GoodsBuyView(const GoodsOffer& offer)
    : QuantityBuyDialog("购买道具",
                        {.money = OfferWidgets::moneyOf(offer.type ? offer.type : offer.data.currency),
                         .price = offer.data.price,
                         .discount = offer.data.discount,
                         .num = offer.num,
                         .limitNum = offer.limitNum,
                         .buy = offer.buyHandler ? offer.buyHandler : shopBuyOf(offer)}) {
  showGoods(OfferWidgets::newCell(offer.data.typeId, 0, offer.data.isBind || offer.isBind),
            newItemLabel(offer.data.typeId, offer.data.goodName, 22));
  if (!offer.tips.empty())
    form_.add("tips", ui::newLabel(offer.tips, {.size = 18, .color = ui::color::green}));
  // The debug button calls the shop purchase directly with 500, past the chosen number, the limit
  // and the offer's own buyHandler.
  if (GameGlobal.isDebug)
    form_.add("manyBtn", ui::newGrayButtonSmall("买500个"))->onClick([buy = shopBuyOf(offer)] { buy(500); });
}

GoodsBuyView2::GoodsBuyView2(const CountedOffer& offer)
    : QuantityBuyDialog({}, {.money = OfferWidgets::moneyOf(offer.moneyType),
                             .price = offer.price,
                             .discount = 100,
                             .num = 1,
                             .limitNum = offer.limitNum,
                             .buy = offer.buyhandler}) {
  auto picture = ui::newSpr("#common/goodsBj3.png");
  ui::addChildEx(*picture, ui::newSpr(offer.iconPath), {0.5f, 0.5f});
  showGoods(std::move(picture), ui::newLabel(offer.title, {.size = 22, .color = ui::color::purple}));
}
