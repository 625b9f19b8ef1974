// The two dialogs in which the player chooses a quantity and sees the total before paying.
#pragma once
#include "gamecore/common/money.h"
#include "gamecore/modules/commerce/shop/shop_events.h"
#include "gamecore/ui/ui.h"

// Lets subclasses describe an offer as Terms while the base does the choosing and paying. The
// public constructors dereference the offer in `how` unchecked, so each window may be opened only
// with its own kind of offer; ShopFeature ensures this through mayOpen.
class QuantityBuyDialog : public ui::BasePanel {
 protected:
  // Number and limit may be passed unchecked, as the constructor brings both into range.
  struct Terms {
    Money money;
    int price, discount;
    int num, limitNum;
    std::function<void(int num)> buy;
  };
  QuantityBuyDialog(const Text& title, Terms terms);
  void showGoods(Own<Node> picture, Own<Label> name);

  ui::Form form_{*this, "GoodsBuyView"};

 private:
  std::int64_t total() const;
  void addLine(std::string_view key, const Text& caption);
  void confirm();

  Terms terms_;
  Ref<MoneyLabel> total_;
};

class GoodsBuyView : public QuantityBuyDialog {
 public:
  explicit GoodsBuyView(const OpenClose& how) : GoodsBuyView(*how.get<GoodsOffer>()) {}

 private:
  explicit GoodsBuyView(const GoodsOffer& offer);
};

class GoodsBuyView2 : public QuantityBuyDialog {
 public:
  explicit GoodsBuyView2(const OpenClose& how) : GoodsBuyView2(*how.get<CountedOffer>()) {}

 private:
  explicit GoodsBuyView2(const CountedOffer& offer);
};
