// Upgrades the worn sun stone with essence and coins.
#pragma once
#include "gamecore/modules/growth/godStoneSys/god_stone_model.h"
#include "gamecore/ui/ui.h"
#include "gamecore/ui/value_bar.h"

class GodStonePanel : public ui::BasePanel {
 public:
  GodStonePanel();

 private:
  // Being a static constant, it can be used in the button callbacks without capturing the panel.
  static constexpr int position = GodStoneModel::sunPosition;

  void refresh();
  Own<Node> newLevelBlock(const GodStoneLevelRow& level, bool owned, bool beyondTop) const;
  void buy();

  ui::Form form_{*this, "godStone"};
  // Parent of the current and next level blocks, emptied and refilled by each refresh() that finds
  // a level row.
  Ref<> blocks_;
  Ref<ui::MultiLabel> cost_, coins_;
  Ref<Label> essenceTitle_;
  Ref<ui::ValueBar> essence_;
  Ref<ui::Button> upgradeBtn_, buyBtn_;
};
