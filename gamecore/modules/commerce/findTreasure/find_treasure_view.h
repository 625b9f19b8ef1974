// The page on which the player hunts: the pool, the buttons, the special offer and who found what.
#pragma once
#include "gamecore/modules/commerce/findTreasure/find_treasure_model.h"
#include "gamecore/ui/ui.h"

class FindTreasureView : public ui::BaseLayer {
 public:
  FindTreasureView();

 private:
  void addPurse();
  void addRecords(FindTreasureModel::RecordStyle style, std::string_view key);
  void markFreeHunts();
  void showPool();
  void showSpecialOffer();

  ui::Form form_{*this, "FindTreasureView"};
  std::map<int, Ref<ui::Button>> buttons_;  // by their draws
  bool poolShown_ = false;
  Ref<> offer_, huntEffect_;
};
