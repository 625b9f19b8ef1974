// What stands on the main screen while a layer of the tower is fought: goal, rewards and time at the left
// edge, the damage a second above the map, and after a win the ways on and out.
#pragma once
#include "gamecore/config/tables/fb_sanjie.h"
#include "gamecore/proto/sanjie_tower.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/html_label.h"
#include "gamecore/ui/side_panel.h"

/// As large as the screen.
class SanjieTowerFbView : public Node {
 public:
  explicit SanjieTowerFbView(const m_sanjie_tower_enter_toc& layer);
  /// The layer is won; at this time of the server's the player is sent out.
  void afterFinish(std::int64_t leaveTime);

 private:
  void addSidePanel();
  void addDamagePanel();
  void showGoal(bool reached);
  void tick();
  void addLeaveCountdown(std::int64_t leaveTime);

  ui::Form form_{*this, "SanjieTowerFbview"};
  const FbSanjieRow& row_;
  int bossId_;
  std::int64_t endTime_;
  TimerId ticker_;
  Ref<ui::SidePanel> side_;
  Ref<ui::HtmlLabel> goal_, time_, damage_;
  Ref<> giveUpBtn_;
};
