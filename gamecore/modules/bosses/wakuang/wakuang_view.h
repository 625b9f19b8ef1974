// The panel at the right edge while the player mines: the ore in the bag, its value and the miner's stamina.
#pragma once
#include <map>

#include "gamecore/ui/ui.h"

/// Its size is that of its header, under which the rest hangs.
class WakuangView : public ui::BaseLayer {
 public:
  WakuangView();
  bool onTouchBegan(const Touch& touch) override;

 private:
  void addOreRow(int ore, Vec2 place);
  void showInfoLayer();
  void oreChanged(int ore, bool gained);
  void updateValue();
  void updateTili();
  void sell() const;

  Ref<> arrow_, info_;
  Ref<ui::MultiLabel> stamina_, value_;
  std::map<int, Ref<Label>> counts_;  // by ore
  bool open_ = true;
  std::int64_t lastToggle_ = 0;  // server time
};
