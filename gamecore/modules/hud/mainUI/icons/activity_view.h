// The upper right corner of the main screen: three rows of icons that grow to the left, the arrow that folds
// them away, and the artifact icon. Its origin is the corner of the screen.
#pragma once
#include <array>

#include "gamecore/modules/hud/mainUI/icons/activity_icon.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/hud/mainUI/round_buttons.h"
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/form.h"

class MainUIActivityView : public ui::BaseLayer {
 public:
  explicit MainUIActivityView(float screenWidth, const MainUIConfig& config = MainUIConfig::getInstance());

  /// Empty while the rows are folded.
  Ref<ActivityIcon> getActivityBtnByKey(std::string_view key) const;
  Ref<ActivityIcon> getBtnByFloorWeight(int floor, int weight) const;
  const Ref<>& shenqiIconBg() const { return shenqiIconBg_; }

 private:
  using Row = std::vector<Ref<ActivityIcon>>;

  Ref<ActivityIcon> find(std::string_view key) const;
  void rebuildRow(int floor);
  void placeIcons(float seconds);
  float slotStep(const Row& row) const;
  void setFolded(bool folded);
  void foldByMap();

  void initShenQiNoticeIcon();
  void showBossBubble(const BossBubble& boss);
  void showArrowBubble();
  void showOnArrow(int id, const Markup& text, std::string_view icon);

  const MainUIConfig& config_;
  ui::Form form_{*this, "MainUIActivityView"};
  float screenWidth_;
  std::array<Row, MainUIConfig::floors> rows_;
  bool isHide_ = false;
  Ref<FoldArrow> arrowBtn_;
  Ref<> shenqiIconBg_;
};
