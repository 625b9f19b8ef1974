/*
 * Shows amounts beside their currency's icon. currencyOf ties each currency to its icon, its
 * amount in myRole and its change event. A MoneyLabel shows the text it is given; a MoneyBar fills
 * such labels from myRole and has them follow the events.
 */
#include "gamecore/common/money.h"

#include "gamecore/common/common_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/sprite.h"
#include "gamecore/util/strings.h"

namespace {

struct Currency {
  const char* icon;
  double (*amount)();
  Event<const AttributeChange&>& changed;
};

Currency currencyOf(Money money) {
  switch (money) {
    case Money::gold:
      return {"#common/gold.png", [] { return double(myRole.gold); }, EventType::ROLE_GOLD_CHANGED};
    case Money::bsilver:
      return {"#common/bsilver.png", [] { return myRole.silver_bind; }, EventType::ROLE_BSILVER_CHANGED};
    case Money::bgold:
      return {"#common/bgold.png", [] { return double(myRole.gold_bind); }, EventType::ROLE_BGOLD_CHANGED};
    // Covers silver and also any number outside the enum.
    default:
      return {"#common/silver.png", [] { return myRole.silver; }, EventType::ROLE_SILVER_CHANGED};
  }
}

// The cast cuts off fractions before the number is shortened.
std::string shortened(double amount) { return changeNumToFloat(static_cast<std::int64_t>(amount)); }

}  // namespace

MoneyLabel::MoneyLabel(Money money, const Text& amount, const MoneyOptions& options) : Node({225, 36}) {
  auto icon = ui::newSpr(currencyOf(money).icon);
  // Read before the icon is moved into the tree below. An icon 36 wide puts the text at x 26.
  const float half = icon->getContentSize().width / 2;
  if (!options.bg.empty()) ui::addChild(*this, ui::new9Spr(options.bg, {150, 32}), at(0, 0).anchor(0, 0.5f));
  ui::addChild(*this, std::move(icon), at(0, 0));
  numLabel_ = ui::addChild(
      *this,
      ui::newLabel(amount, {.size = options.size, .color = options.color, .stroke = !options.bg.empty()}),
      at(half + 8, 0).anchor(0, 0.5f));
}

MoneyBar::MoneyBar(const std::vector<Money>& shown, Options options) {
  constexpr float rowHeight = 43;
  float x = 0, rows = 0;
  // This order decides the places, not that of `shown`, and a currency listed twice there still
  // gets one label.
  for (const Money money : {Money::bgold, Money::gold, Money::bsilver, Money::silver}) {
    const bool newColumn = options.oneRow || money == Money::bsilver;
    // Comes before the test for `shown`, so that a missing bsilver still starts the second column.
    // With gold and silver, gold stands at x 0 and silver at 110. An empty column takes no room:
    // silver alone stands at 0.
    if (newColumn && rows > 0) x += options.gap, rows = 0;
    if (std::find(shown.begin(), shown.end(), money) == shown.end()) continue;
    const Currency currency = currencyOf(money);
    // The first row is at y 43 and the second at 0, so the bar grows up from its lower corner.
    const auto label =
        ui::addChild(*this, make<MoneyLabel>(money, shortened(currency.amount()), options.label),
                     at(x, rowHeight * (1 - rows)));
    // The label itself keeps the subscription, since the listener refers to that label.
    label->keep(currency.changed.listen(
        [&label = *label](const AttributeChange& change) { label.setMoney(shortened(change.newValue)); }));
    ++rows;
  }
}

namespace ui {

Own<MoneyLabel> newMoneyLabel(Money money, const Text& amount, MoneyOptions options) {
  return make<MoneyLabel>(money, amount, options);
}

Own<MoneyBar> newMoneyBar(const std::vector<Money>& shown, MoneyBar::Options options) {
  return make<MoneyBar>(shown, std::move(options));
}

}  // namespace ui
