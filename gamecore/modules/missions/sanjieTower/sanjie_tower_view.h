// The tower's window: its layers on the left; on the right the chosen layer's boss and rewards, and the
// buttons to challenge, reset and sweep.
#pragma once
#include "gamecore/modules/missions/sanjieTower/sanjie_tower_events.h"
#include "gamecore/modules/missions/sanjieTower/sanjie_tower_model.h"
#include "gamecore/ui/base_panel.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/table_view.h"

class SanjieTowerView : public ui::BasePanel {
 public:
  SanjieTowerView();
  void onCloseClickedHandler() override;
  void onExit() override;

 private:
  void updateView();
  void fillPiece(Node& cell, int layer) const;
  void onSelect(int layer);
  void updateRightView();
  void addBoss(const FbSanjieRow& row);
  void addButtons();

  void onChallengeBtn();
  void onResetBtn();
  void onSweepBtn();
  void notifySweep(TowerSweepNotice notice);
  void interruptSweep();

  SanjieTowerModel& tower_ = SanjieTowerModel::getInstance();
  ui::Form form_{*this, "SanjieTowerView"};
  Ref<Label> header_;
  Ref<ui::TableView> list_;
  Ref<> right_;
  int selectLayer_ = 1;
  std::optional<int> sweepKey_;  // while a sweep runs
  Subscription nextSweep_;
};
