/*
 * Builds a shop row once and refills it for each item. updateData sets name, price, currency icon
 * and cell from one table row and remembers that row, which the button then buys from.
 */
#include "gamecore/common/quick_buy_item.h"

#include "gamecore/common/game_names.h"
#include "gamecore/common/item_ports.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/sprite.h"

QuickBuyItem::QuickBuyItem(Options options) : Node(options.size), autoUse_(options.autoUse) {
  const auto [w, h] = options.size;
  ui::addChild(*this, ui::new9Spr("#common/bg4.png", options.size), at(0, 0).anchor(0, 0));
  cell_ =
      ui::addChild(*this, newGoodsItem(nullptr, {.clickEnable = true, .isShowNum = true, .size = {70, 70}}),
                   at(10, h / 2).anchor(0, 0.5f));
  name_ = ui::addChild(*this, ui::newLabel("", {.color = ui::color::white}), at(90, 50).anchor(0, 0));
  currency_ = ui::addChild(*this, ui::newSpr("#common/gold.png"), at(90, 26).anchor(0, 0.5f));
  price_ = ui::addChild(*this, ui::newLabel(0, {.size = 18, .color = ui::color::orange3}),
                        at(126, 26).anchor(0, 0.5f));

  auto button = ui::newCustomButton({"#common/btn_blue_2.png"}, options.btnName, {.size = 18});
  button->onClick([this] {
    // Before the first updateData there is nothing to buy, and a click does nothing. autoUse_ is
    // read at the click, so a later setAutoUse still counts.
    if (shopData_) itemPorts.buyGoods(shopData_->shopId, shopData_->goodsId, 1, autoUse_);
  });
  ui::addChild(*this, std::move(button), at(w - 15, 10).anchor(1, 0));
  frame_ = ui::addChild(*this, ui::new9Spr("ui/selectHighlight.png", {w - 2, h - 2}), at(1, 1).anchor(0, 0));
  frame_->setVisible(false);
}

void QuickBuyItem::updateData(const Shop2Row& shopRow) {
  // Only the address is kept, so the row must outlive this node or the next updateData.
  shopData_ = &shopRow;
  name_->setString(shopRow.goodName);
  price_->setString(shopRow.price);
  updateGoldBG(shopRow.currency);
  auto goods = std::make_shared<GoodsModel>(shopRow.typeId);
  const int color = goods->itemConfig->color;
  // Colour 0 means no quality colour, and the name is drawn white.
  name_->setColor(color ? ui::goodsColor(GameUtil::getIndexByItemColor(color)) : ui::color::white);
  cell_->setModel(std::move(goods));
}

void QuickBuyItem::updateGoldBG(int currency) {
  // A number outside 1 to 4 leaves the previous icon in place.
  if (currency >= 1 && currency <= 4) currency_->setImage(GameUtil::getPriceImage(currency));
}
