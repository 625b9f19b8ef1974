// The escort's three screens: where a prisoner is taken, the panel on the way, and the outcome.
#pragma once
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/activities/activity_panel.h"
#include "gamecore/modules/activities/yasong/yasong_model.h"
#include "gamecore/ui/value_bar.h"

struct YasongOutcome {
  bool issucc = false;
  int monsterid = 0;
};

namespace EventType {
inline WindowEventOf<YasongOutcome> OPEN_CLOSE_YASONG_REWARD_VIEW{"OPEN_CLOSE_YASONG_REWARD_VIEW"};
}

class YasongView : public ui::BasePanel {
 public:
  YasongView();

 private:
  void initTarget();
  void updateView();
  void refresh();

  YasongModel& model_ = YasongModel::getInstance();
  ui::Form form_{*this, "YasongView"};
  std::map<int, Ref<Sprite>> targetNodes_;  // by monster
  Ref<ui::MultiLabel> name_, freeRefreshes_, escorts_;
  Ref<> frame_, price_, rewards_;
  Ref<ui::Button> start_;
};

class YasongTaskView : public ui::SidePanel {
 public:
  YasongTaskView();

  /// One step of the automatic escort.
  void handleAuto();

 private:
  void updateHp();
  void tick();
  void askToTransfer();
  void setAuto(bool on);

  YasongModel& model_ = YasongModel::getInstance();
  ui::Form form_{*layer(), "YasongTaskView"};
  Ref<ui::ValueBar> hp_;
  Ref<ui::MultiLabel> timeLeft_;
  Ref<ui::Button> autoBtn_;
  Ref<> autoEffect_;
  std::int64_t shownSeconds_ = 0;
  bool auto_ = false, locating_ = false;
};

class YasongRewardView : public ui::BasePanel, public LastingView {
 public:
  explicit YasongRewardView(const OpenClose& how);

  /// The outcome of the next escort takes the place of this one.
  void reopen(const OpenClose& how);
  void onCloseClickedHandler() override;

 private:
  void removeBtns();
  void showRewards(int factor);
  void createClaimBtns();
  void createOkBtn();
  void claimDouble();

  YasongOutcome outcome_;
  ui::Form form_{*this, "YasongRewardView"};
  Ref<ui::HtmlLabel> rewards_;
  std::vector<Ref<>> claimWidgets_;  // empty: nothing is left to claim
  Ref<> okBtn_;
  bool closing_ = false;  // once the claim is answered
};

/// The rewards of a successful escort on tiles, with or without their counts.
Own<Node> newYasongRewards(const YasongRow& row, std::string_view tile, bool counts);
