/*
 * Builds an alert in which the player steps a number of cells up and down, and sends the purchase
 * when the second button is pressed. Both step buttons go through choose(), so count, label and
 * price change together. The size of a step up and the price come from BagModel.
 */
#include "gamecore/modules/items/bag/views/bag_extension_dialog.h"

#include "gamecore/common/money.h"
#include "gamecore/modules/items/bag/bag_controller.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/ui/ui.h"

namespace {

/// A number of cells between two buttons, above its price.
class CellCountChoice : public Node {
 public:
  CellCountChoice() : Node({240, 84}) {
    form_.add("count", ui::new9Spr("#common/inputBj.png", {100, 36}));
    countLabel_ = form_.add("count", ui::newLabel(""));
    price_ = form_.add("price", ui::newMoneyLabel(Money::gold, ""));
    form_.add("fewerBtn", ui::newCustomButton({"#common/subtract.png"}))->onClick([this] { fewer(); });
    form_.add("moreBtn", ui::newCustomButton({"#common/add_pressed.png"}))->onClick([this] { more(); });
    // Comes last, because choose() writes to the label and the price made above.
    choose(bag_.getAddNum(0));
  }

  int count() const { return count_; }

 private:
  void more() {
    // The model names the step for the present count; 0 means that the top is reached.
    const int step = bag_.getAddNum(count_);
    if (step == 0) return ui::showTip("已为最大值");
    choose(count_ + step);
  }

  void fewer() {
    if (count_ <= 1) return ui::showTip("已为最小值");
    // Steps down by 5 but stops at 1: 8 becomes 3, and 3 becomes 1.
    choose(std::max(1, count_ - 5));
  }

  void choose(int count) {
    count_ = count;
    countLabel_->setString(count);
    price_->setMoney(bag_.getPriceByAddNum(count));
  }

  ui::Form form_{*this, "BagExtensionDialog"};
  const BagModel& bag_ = BagModel::getInstance();
  Ref<Label> countLabel_;
  Ref<MoneyLabel> price_;
  int count_ = 0;
};

}  // namespace

void showBagExtensionDialog(Node& owner) {
  auto choice = make<CellCountChoice>();
  // Taken before `choice` is moved away below. The count is read at the press, not now.
  const auto buy = [chosen = refTo(*choice)] { BagController::sendOpenBagGridHandler(chosen->count()); };
  ui::createAlertView(owner, {.content = std::move(choice),
                              .btns = {{}, {.work = buy}},
                              .title = "开启背包",
                              .size = {297, 223},
                              .closesOutside = false});
}
