// The cells of the bag and of everything that is laid out like it. A cell follows its record, shows a lock
// while its position is not open, and answers taps unless it is open and empty.
//
//   const auto cell = ui::addChild(place, make<BagItem>(record), at(40, 40));
//   cell->setClickHandler([this](const GoodsPtr& goods) { ... });
#pragma once
#include "gamecore/common/goods_item.h"

class BagItem : public GoodsItem {
 public:
  using IsOpen = std::function<bool(int position)>;
  /// For items that lie in no store with locked cells.
  static bool alwaysOpen(int) { return true; }

  /// The bag's own cell: with the arrow for better equipment and the red dot.
  explicit BagItem(GoodsPtr model, IsOpen isOpen = {});
  /// Without `isOpen` the bag says which positions are open.
  BagItem(GoodsPtr model, Options options, IsOpen isOpen = {});

  /// Takes every tap, on a lock too. Without it an item shows its tip, and a lock offers to buy bag cells.
  void setClickHandler(std::function<void(const GoodsPtr&)> work) { handler_ = std::move(work); }
  /// A copy of what the cell holds now. A tip or a question keeps it, for the cell may hold another item by
  /// the time the player answers.
  static GoodsPtr snapshot(const GoodsModel& goods) { return std::make_shared<GoodsModel>(goods); }

 protected:
  virtual std::string lockImage() const { return "#common/lock4.png"; }
  virtual void showTip();
  virtual void offerToOpen();
  bool isOpen() const override;

 private:
  void isTouchEnable() override;
  std::string getImgPath() const override;
  void clickedHandler() override;
  void goodsModelHandler(const Seen&) override { createAndRemove(); }

  IsOpen isOpen_;
  std::function<void(const GoodsPtr&)> handler_;
};

/// A cell of a list that the caller has chosen from the bag. Its arrow compares with the main role alone, its
/// tip has no buttons, and its lock sells nothing.
class BagClassifyItem : public BagItem {
 public:
  explicit BagClassifyItem(GoodsPtr model, Options options = {})
      : BagItem(std::move(model), std::move(options)) {}

 private:
  std::string lockImage() const override { return "#common/lockItem.png"; }
  void showTip() override;
  void offerToOpen() override {}
  bool isBetter() const override;
};

/// The question before cells of the bag or the depot are bought; `item` names what can pay instead of gold.
Markup cellExtensionQuestion(int cells, int items, int gold, std::string_view item,
                             std::string_view freeItem);
