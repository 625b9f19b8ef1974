// What the five windows of recharge rewards share: their frame, a row of rewards and one button.
#pragma once
#include "gamecore/common/by_class.h"
#include "gamecore/stores/goods_model.h"
#include "gamecore/ui/ui.h"

class RechargePackFrame : public ui::BasePanel {
 protected:
  /// Pictures are named as in the sheet firstRecharge, without ".png".
  RechargePackFrame(std::string_view layout, std::string_view title, std::string buttonImage);
  Ref<Sprite> addPicture(std::string_view name, std::string_view key);
  void setCaption(std::string_view name);
  /// Replaces the row. `badges` and `effects` hold a value for each item, joined by "|".
  void showRewards(const std::vector<GoodsPtr>& goods, std::string_view badges, std::string_view effects);

  /// The reward cell of a row for the player's class.
  template <class Row>
  static std::string_view classCellOf(const Row& row, int category) {
    return ofClass(category, row.warriorReward, row.magicianReward, row.taoismReward);
  }

  ui::Form form_;
  Ref<ui::Button> funBtn_;

 private:
  Ref<ui::AutoCenterPanel> rewards_;
};
