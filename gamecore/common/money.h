// Amounts of money with the icon of their currency.
//
//   ui::addChild(*this, ui::newMoneyLabel(Money::gold, price), at(40, 30));
//   form_.add("money", ui::newMoneyBar({Money::bgold, Money::gold}));   // what I have
#pragma once
#include <optional>
#include <vector>

#include "gamecore/manager/dispatcher.h"
#include "gamecore/ui/label.h"
#include "gamecore/ui/place.h"

/// As the game data numbers the currencies.
enum class Money { silver = 1, gold, bsilver, bgold };

struct MoneyOptions {
  int size = 20;
  Color color = ui::color::orange4;
  std::string bg = {};  // mostly "#common/normalBj.png"; empty: none
};

/// Stands by its left middle.
class MoneyLabel : public Node {
 public:
  MoneyLabel(Money money, const Text& amount, const MoneyOptions& options);
  void setMoney(const Text& amount) { numLabel_->setString(amount); }

 private:
  Ref<Label> numLabel_;
};

/// What the player has, and follows its changes. Stands by its lower left corner.
class MoneyBar : public Node {
 public:
  struct Options {
    bool oneRow = false;  // else two columns: ingots, coins
    float gap = 110;      // from column to column
    MoneyOptions label = {};
  };
  MoneyBar(const std::vector<Money>& shown, Options options);
};

namespace ui {

Own<MoneyLabel> newMoneyLabel(Money money, const Text& amount, MoneyOptions options = {});
/// Bound money stands above the free.
Own<MoneyBar> newMoneyBar(const std::vector<Money>& shown, MoneyBar::Options options = {});

}  // namespace ui
