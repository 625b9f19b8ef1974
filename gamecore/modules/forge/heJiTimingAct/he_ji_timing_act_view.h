// The windows of the timed rune missions.
#pragma once
#include "gamecore/proto/rune_mission.h"
#include "gamecore/ui/ui.h"
#include "gamecore/ui/value_bar.h"

/// The runes that are still to be won on the left, their missions on the right.
class HeJiTimingActView : public ui::BasePanel {
 public:
  HeJiTimingActView();

 private:
  void addLeftPanel();
  void showMissions();
  void fill(Node& cell, const p_rune_mission& mission);
  void flyAway(const p_rune_mission& mission);

  ui::Form form_{*this, "HeJiTimingActView"};
  Ref<> runes_;
  Ref<Label> time_;
  Ref<ui::ValueBar> progress_;
  Ref<ui::TableView> list_;
};

/// Announces the missions, and how many hours they last.
class XianShiActTipView : public ui::BasePanel {
 public:
  XianShiActTipView();
};
