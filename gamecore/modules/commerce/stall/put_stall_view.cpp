/*
 * Runs the popup for one listing, whose state decides which fields can be edited and what the two
 * buttons send. The edit boxes hold raw text, while price_ and count_ hold the accepted values,
 * empty after bad input; only these are sent. Every accepted count passes through showCount() to
 * followCount(), which may reset the price to fit the new count. Requests go out through
 * StallController, and the popup closes without waiting for a reply.
 */
#include "gamecore/modules/commerce/stall/put_stall_view.h"

#include "gamecore/common/item_looks.h"
#include "gamecore/common/rewards.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/modules/commerce/stall/stall_controller.h"
#include "gamecore/modules/commerce/stall/stall_model.h"

namespace {

constexpr const char* kCorrected = "已调整到允许的范围，请确认";

// Turns the protocol's doubles into a whole number from 0 to INT32_MAX: 2.7 becomes 2, 3e9 becomes
// 2147483647, and negative values and NaN become 0.
int wholeAmount(double amount) {
  return amount >= 0 ? static_cast<int>(std::min<double>(amount, INT32_MAX)) : 0;
}

}  // namespace

void PutStallView::show(Node& owner, State state, const p_stall_goods& listing) {
  ui::closeWith(owner, PanelManager::pushView(make<PutStallView>(state, listing)));
}

PutStallView::PutStallView(State state, const p_stall_goods& listing)
    : BasePanel({.style = ui::PanelStyle::small, .size = {440, 420}}),
      state_(state),
      listing_(listing),
      owned_(wholeAmount(listing.num)) {
  const GoodsPtr goods = goodsFrom(listing.detail);
  recommended_ = goods->itemConfig->recommendStallPrice;
  ui::addDimming(*this, 100);
  ui::closeOnTouchOutside(*this);
  setTitleLabel2("道具上架", 20);

  const char* status = state == unlisted ? "未上架" : state == expired ? "已过期" : "出售中";
  form_.add("goods", newGoodsItem(goods, {.clickEnable = true, .bgImgPath = "#common/goodsBj3.png"}));
  form_.left("name", newItemLabel(goods->typeid_, {}, 22));
  form_.left("status", ui::newLabel(fmt::format("{}......", status)));
  addFields();
  addActions();

  // The price goes in before the count, because showCount() may replace it: an unlisted or expired
  // item with a recommended price starts at that price, whatever the listing says. The fields must
  // exist by now.
  const int price = wholeAmount(listing.price);
  showPrice(price > 0 ? std::optional(price) : std::nullopt);
  showCount(owned_);
}

void PutStallView::addFields() {
  form_.left("priceTitle", ui::newLabel("道具总价：", {.color = ui::color::white}));
  priceBox_ = form_.add("price", ui::newEditBox({206, 44}, {.placeholder = "请输入价格", .maxLength = 20}));
  priceBox_->setEnabled(state_ != onSale);
  // While the player types, only the fee follows; price_ changes when the input ends. The clamp
  // keeps an unfinished or oversized number from giving an odd fee.
  priceBox_->onChanged(
      [this] { showFee(std::clamp<std::int64_t>(priceBox_->number().value_or(0), 0, INT32_MAX)); });
  priceBox_->onEnded([this] { enterPrice(); });
  form_.add("currency", ui::newSpr("#common/gold.png"));

  form_.left("countTitle", ui::newLabel("道具数量：", {.color = ui::color::white}));
  countBox_ = form_.add("count", ui::newEditBox({120, 44}, {.placeholder = "请输入数量", .maxLength = 18}));
  countBox_->setEnabled(state_ == unlisted);
  countBox_->onChanged([this] { followCount(); });
  countBox_->onEnded([this] { enterCount(); });
  for (const int step : {-1, 1}) {
    const auto button =
        form_.add(step < 0 ? "minusBtn" : "plusBtn",
                  ui::newCustomButton({step < 0 ? "#common/subtract.png" : "#common/add.png"}));
    button->setVisibleEnable(state_ == unlisted);
    button->onClick([this, step] {
      // The steps stop at 1 and at the owned count, and do nothing while the count is empty after
      // bad input.
      if (count_ && *count_ + step >= 1 && *count_ + step <= owned_) showCount(*count_ + step);
    });
  }
  fee_ = form_.add("fee", ui::newLabel("", {.color = ui::color::green}));
}

void PutStallView::addActions() {
  using namespace StallController;
  const int id = listing_.id;
  const auto takeDown = [id] {
    requestDelStallGoods(id);
    return true;
  };
  switch (state_) {
    case unlisted:
      addAction("leftBtn", "取消", [] { return true; });
      return addAction("rightBtn", "上架", [this, id] {
        // The price is checked first, so a player who lacks both is told of the price only.
        // Returning false keeps the popup open.
        if (!hasPrice() || !hasCount()) return false;
        requestPutGoodsToStall(*price_, id, static_cast<double>(*count_));
        return true;
      });
    case onSale:
      addAction("leftBtn", "吆喝", [id] {
        requestStallBroadcast(id);
        return true;
      });
      return addAction("rightBtn", "下架", takeDown);
    // Both states offer the same choices; only the caption and the request of the right button
    // differ.
    case expired:
    case repricing:
      addAction("leftBtn", "下架", takeDown);
      return addAction("rightBtn", state_ == expired ? "重新上架" : "改价", [this, id] {
        if (!hasPrice()) return false;
        state_ == expired ? requestAgainStallGoods(id, *price_) : requestModifyPrice(id, *price_);
        return true;
      });
  }
}

/// The popup closes when the work says that it is done.
void PutStallView::addAction(std::string_view key, const Text& caption, std::function<bool()> work) {
  form_.add(key, key == "leftBtn" ? ui::newBlueButton(caption) : ui::newYellowButton(caption))
      ->onClick([this, work] {
        if (work()) onCloseClickedHandler();
      });
}

void PutStallView::enterPrice() {
  const std::optional<std::int64_t> typed = priceBox_->number();
  if (!typed && !GameUtil::isStrNum(priceBox_->getText())) {
    ui::showTip("请输入整数");
    return showPrice({});
  }
  // Digits too long for number() count as INT64_MAX. With a recommended price they are cut to the
  // highest allowed one; without, they fail the range check below. For a recommended 500, typing
  // 100 gives 150 and 9999 gives 1000.
  const std::int64_t price = StallModel::allowedPrice(typed.value_or(INT64_MAX), recommendedPrice());
  if (price < 1 || price > INT32_MAX) {
    ui::showTip(fmt::format("价格须在1到{}之间", INT32_MAX));
    return showPrice({});
  }
  // The corrected price is remembered, not the raw input. A refused input leaves the earlier
  // typedPrice_ in place, so a later change of count can bring it back.
  typedPrice_ = static_cast<int>(price);
  showPrice(typedPrice_);
  if (price != typed) ui::showTip(kCorrected);
}

/// For the whole count; 0 recommends none.
std::int64_t PutStallView::recommendedPrice() const {
  // 1073741823 doubled is 2147483646, so the highest allowed price still fits the int that
  // followCount() casts to.
  constexpr std::int64_t most = INT32_MAX / 2;  // twice as much is allowed
  // Reads the box and not count_, so the price follows during typing. An empty box counts as
  // everything owned: with 20 owned at 50 each, both an empty box and "30" give 1000.
  const std::int64_t count =
      std::max<std::int64_t>(1, std::min(countBox_->number().value_or(owned_), owned_));
  return std::min(recommended_ * count, most);
}

/// The price is the recommended one until the player types his own, which then stays within what is allowed.
void PutStallView::followCount() {
  const std::int64_t recommended = recommendedPrice();
  // A listing on sale or being repriced keeps its own price, and without a recommendation there is
  // nothing to follow.
  if (recommended <= 0 || state_ == onSale || state_ == repricing) return;
  // Starts from typedPrice_ and not from the price shown, so a cut is undone when the count grows
  // again. With 50 recommended per piece, 900 typed for 10 pieces becomes 200 at 2 pieces and 900
  // again at 10.
  showPrice(
      static_cast<int>(typedPrice_ ? StallModel::allowedPrice(*typedPrice_, recommended) : recommended));
}

void PutStallView::showPrice(std::optional<int> price) {
  price_ = price;
  priceBox_->setText(price ? Text(*price) : Text());
  showFee(price.value_or(0));
}

void PutStallView::showFee(std::int64_t price) {
  fee_->setString(fmt::format("手续费：{}绑金", StallModel::feeFor(price)));
}

void PutStallView::enterCount() {
  const std::optional<std::int64_t> typed = countBox_->number();
  if (!typed) ui::showTip("请输入整数");
  // A count of 0 becomes 1 and one above the stock becomes the stock; text that is no number
  // empties the count.
  showCount(typed ? std::optional(std::max<std::int64_t>(1, std::min(*typed, owned_))) : std::nullopt);
  if (typed && count_ != typed) ui::showTip(kCorrected);
}

void PutStallView::showCount(std::optional<std::int64_t> count) {
  count_ = count;
  // The text must be set before followCount(), which reads the count back from the box.
  countBox_->setText(count ? Text(*count) : Text());
  followCount();
}

bool PutStallView::hasPrice() const {
  if (!price_) ui::showTip("输入价格不正确，请重新输入");
  return price_.has_value();
}

bool PutStallView::hasCount() const {
  if (!count_) ui::showTip("输入数量不正确，请重新输入");
  return count_.has_value();
}
