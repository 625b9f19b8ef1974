// A row that sells one item and uses it at once, for lists of what a player lacks.
//
//   auto row = ui::addChild(cell, make<QuickBuyItem>(QuickBuyItem::Options{.size = {424, 91}}));
//   row->updateData(gameconfig::quickbuyshop2.at(typeId));
#pragma once
#include "gamecore/common/goods_item.h"
#include "gamecore/config/tables/shop2.h"

class QuickBuyItem : public Node {
 public:
  struct Options {
    Size size = {310, 91};
    Text btnName = "购买并使用";
    bool autoUse = true;
  };
  explicit QuickBuyItem(Options options);

  void updateData(const Shop2Row& shopRow);
  /// Another icon before the price, by the currency's number in shops.
  void updateGoldBG(int currency);
  void setSelect(bool on) { frame_->setVisible(on); }
  void setAutoUse(bool on) { autoUse_ = on; }

 private:
  const Shop2Row* shopData_ = nullptr;
  bool autoUse_;
  Ref<GoodsItem> cell_;
  Ref<Label> name_, price_;
  Ref<Sprite> currency_;
  Ref<> frame_;
};
