// The official-rank window: the rank and the next one on the left, the seals on the right.
#pragma once
#include "gamecore/common/level_star.h"
#include "gamecore/common/star_row.h"
#include "gamecore/modules/growth/growth_widgets.h"
#include "gamecore/ui/value_bar.h"

class GuanWeiView : public ui::BasePanel {
 public:
  explicit GuanWeiView(const OpenClose& how);

 private:
  void showRank();
  void showStep(std::optional<LevelStar> step, const Text& otherwise, std::string_view side);
  void showPrestige();
  void showGuide();
  void rise();

  ui::Form form_{*this, "GuanWeiView"};
  bool isGuide_, hasRisen_ = false, missionPointed_ = false;
  Ref<> steps_;
  Ref<UIStar> stars_;
  Ref<GrowthAttributeColumn> current_, next_;
  Ref<Label> prestigeTitle_;
  Ref<ui::ValueBar> prestige_;
  Ref<ui::Button> riseBtn_;
};
