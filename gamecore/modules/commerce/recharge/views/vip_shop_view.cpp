/*
 * Lists the goods on sale and lets the player buy them or points to the recharge page. The
 * constructor draws what VipShopModel already holds and then asks the server for the list; the
 * reply reaches the model, whose signal refills the table. For each row fill draws the goods and
 * the price, and addPurchase picks the note and the button from the player's level and the
 * purchases left. The view keeps a reference to its RechargeView, which must outlive it.
 */
#include "gamecore/modules/commerce/recharge/views/vip_shop_view.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/rewards.h"
#include "gamecore/modules/commerce/recharge/recharge_controller.h"
#include "gamecore/modules/commerce/recharge/views/recharge_view.h"
#include "gamecore/modules/commerce/recharge/vip_gift_model.h"
#include "gamecore/modules/commerce/recharge/vip_shop_model.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"

namespace {

/// The first level above this one that may buy more a day; null: none.
const SuperVipVoRow* levelWithMorePurchases(int level) {
  // If levels 3, 4 and 5 allow 2, 2 and 4 purchases, level 3 gets the row of level 5, as an equal
  // number is passed over. Without a row of its own a level has nothing to compare with, and the
  // loop never runs.
  const SuperVipVoRow* own = gameconfig::superVipVO[level];
  for (int higher = level + 1; own && higher <= VIPModel::topLevel(); ++higher)
    if (const SuperVipVoRow* row = gameconfig::superVipVO[higher]; row && row->buy_times > own->buy_times)
      return row;
  return nullptr;
}

Markup purchasesLeft(int times) {
  return markup("今日可买{}次", HtmlUtil::font(times, ui::color::green, 20));
}

}  // namespace

VipShopView::VipShopView(RechargeView& parent)
    : BaseLayer(ui::Touches::ignored, {1120, 560}), window_(parent) {
  const VipShopModel& model = VipShopModel::getInstance();
  ui::addBackground(*this, "#common/panel0_2.png");
  list_ = form_.add("list", ui::newSimpleTableview({.count = model.getSaleList().size(),
                                                    .view = {1110, 542},
                                                    .cell = {1110, 132},
                                                    .fill = [this, &model](Node& cell, int i) {
                                                      // The table counts its cells from 1, the list from
                                                      // 0.
                                                      fill(cell, model.getSaleList()[i - 1]);
                                                    }}));
  const auto soldOut = form_.add("soldOut", ui::newLabel("售罄", {.size = 158, .color = ui::color::red}));
  // Hidden at first, because an empty list may just mean that no reply has come yet; the signal
  // decides afterwards.
  soldOut->setVisible(false);

  keep(model.saleListChanged.listen([this, &model, soldOut] {
    list_->flushView(model.getSaleList().size());
    soldOut->setVisible(model.getSaleList().empty());
  }));
  // The goods stay the same, but the notes and buttons depend on the level, so the cells are
  // filled again with the count unchanged.
  listen(EventType::ROLE_SUPER_VIP_LEVEL_CHANGE, [this] { list_->flushView(); });
  // Sent after the listener is in place, so that the reply finds it.
  VipShopController::m_vip_shop_info_tos();
}

void VipShopView::fill(Node& cell, const p_shop& sale) {
  // Dereferenced without a check because setSaleList drops goods that have no row.
  const SuperVipShopRow& row = *VipShopModel::getGoodConfigByGoodsId(sale.goods_id);
  const auto rewards = GameUtil::parseReward(row.item_id);
  ui::addBackground(cell, "#common/long_item_bg.png", 3);
  // The price and the button are left out too, so goods whose reward can't be read can't be bought
  // from here.
  if (rewards.empty()) return;

  // Any currency number outside 1 to 4 is shown as gold.
  const bool known = row.currency >= 1 && row.currency <= 4;
  ui::addChild(cell, OfferWidgets::newCell(rewards[0].item, static_cast<double>(rewards[0].num)),
               at(120, 66));
  ui::addChild(cell, newItemLabel(rewards[0].item, row.goods_name, 22), at(180, 88).anchor(0, 0.5f));
  ui::addChild(cell,
               ui::newMoneyLabel(known ? Money{row.currency} : Money::gold, row.new_price,
                                 {.color = ui::color::orange}),
               at(196, 44));
  ui::addChild(cell, ui::new9Spr("#common/chat_name_bg.png", {380, 48}), at(620, 66));
  ui::addChild(cell, ui::newLabel(row.remark), at(620, 66));
  if (!row.itemDescPic.empty())
    ui::addChild(cell, ui::newSpr(fmt::format("#common/zhe_kou_{}.png", row.itemDescPic)), at(42, 104));
  addPurchase(cell, sale);
}

void VipShopView::addPurchase(Node& cell, const p_shop& sale) {
  const int level = myRole.super_vip_level;
  const auto button = ui::addChild(cell, ui::newYellowButton("购买", {.box = {150, 45}}), at(990, 46));
  // Remains the only handler in the branches that don't sell.
  button->onClick([this] { window_.goGoldBuyView(); });

  Markup note = "明日再买";
  if (level <= 0) {
    note = HtmlUtil::font("办理VIP后可购买", ui::color::red, 20);
  } else if (sale.buy_times > 0) {
    note = purchasesLeft(sale.buy_times);
    // Copies the id, as the list that holds sale is replaced with each reply.
    button->onClick([id = sale.goods_id] { VipShopController::m_vip_shop_buy_tos(id); });
    GameUtil::addRedEffToBtn(*button);
  } else if (const SuperVipVoRow* higher = levelWithMorePurchases(level)) {
    // Reached once today's purchases are used up, so only the difference is still to be had: 5 at
    // the higher level against 3 at this one leaves 2. The row of the own level exists here, or no
    // higher one would have been found.
    note = purchasesLeft(higher->buy_times - gameconfig::superVipVO.at(level).buy_times);
    button->setString(fmt::format("VIP{}可购买", higher->vipLevel));
  } else {
    button->setGrey(true);
  }
  ui::addChild(cell, ui::newHtmlLabel(note), at(990, 98).anchor(0.5f, 0.5f));
}
