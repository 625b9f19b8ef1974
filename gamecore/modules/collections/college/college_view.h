// The windows of the divine furnace.
#pragma once
#include "gamecore/modules/collections/college/college_model.h"
#include "gamecore/ui/ui.h"

/// One slot at a time: where it stands, its next step, and beside it its levels or the ways to its fragments.
class CollegeView : public ui::BasePanel {
 public:
  explicit CollegeView(const OpenClose& how);

 private:
  void addAutoButton();
  void tabChange(int tab);
  void update();
  void showSlot();
  void showGain(bool on);
  void updateGainBtnEffect();
  void requestUpgrade() const;
  void upgraded();
  p_school_info record() const;

  ui::Form form_{*this, "CollegeView"};
  const CollegeSlot* slot_ = nullptr;
  bool isGuide_, autoUpgrade_ = false, gainShown_ = false;
  int previewedLevel_ = 0;
  Ref<ui::TabBar> tabs_;
  Ref<ui::Button> upgradeBtn_, gainBtn_;
  Ref<> content_, side_, block_, effect_;
};

// The two pages at its right, 440 x 560 each.
Own<Node> newCollegePreview(int type, int level);
Own<Node> newCollegeGainView(int type);
/// The bag holds none of the fragments that the quick-buy shop sells for the slot, and it sells some.
bool isWorthBuyingFragments(int type);

/// Dormant: the deterrence by level of the jade.
class CollegeWeiSheTip : public ui::BasePanel {
 public:
  CollegeWeiSheTip();
};
