/*
 * Builds the market window with a page for buying and one for selling, and draws the listing slot
 * that both can share. Each page is given as a factory, and the caller's index picks the one that
 * opens.
 */
#include "gamecore/modules/commerce/stall/stall_view.h"

#include "gamecore/common/game_names.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/modules/commerce/stall/stall_of_mine_view.h"
#include "gamecore/modules/commerce/stall/stall_of_others_view.h"

StallView::StallView(const OpenClose& how) : BasePanel({.title = "拍卖行"}) {
  const ui::Form form(*this, "StallView");
  // Pages count from 1. The clamp makes an index of 0 open the buying page and anything above 2
  // the selling page.
  form.add("pages", ui::newTabPages({.pages = {{"我要购买", [] { return make<StallOfOthersView>(); }},
                                               {"我要出售", [] { return make<StallOfMineView>(); }}},
                                     .selected = std::clamp(how.index, 1, 2),
                                     .size = pageSize}));
  form.add("money", ui::newMoneyBar({Money::gold}, {.label = {.bg = "#common/normalBj.png"}}));
  form.add("rechargeBtn", ui::newCustomButton({"#common/jiahao3.png"}))->onClick([] {
    OfferWidgets::openRecharge();
  });
}

void addStallListing(Node& slot, const p_stall_goods& listing, bool opensTip) {
  const float middle = slot.getContentSize().height / 2;
  const GoodsPtr goods = goodsFrom(listing.detail);
  // The count comes from the listing, not from the item's detail, so it is set over whatever
  // goodsFrom() filled in.
  goods->num = listing.num;
  ui::addChild(
      slot,
      newGoodsItem(goods, {.clickEnable = opensTip, .isShowNum = true, .bgImgPath = "#common/goodsBj3.png"}),
      at(54, middle));
  // The name and price sit 20 above and below the middle: in a slot 97 high, at 68.5 and 28.5.
  ui::addChild(slot,
               ui::newLabel(GameUtil::getItemName(listing.detail.typeid_), {.color = ui::color::orange}),
               at(106, middle + 20).anchor(0, 0.5f));
  ui::addChild(slot, ui::newMoneyLabel(Money::gold, listing.price, {.color = ui::color::yellow}),
               at(122, middle - 20));
}
