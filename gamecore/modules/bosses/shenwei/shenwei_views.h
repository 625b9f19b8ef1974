// The windows of the layered instance and its side panel.
#pragma once
#include "gamecore/config/tables/activity.h"
#include "gamecore/modules/bosses/boss_widgets.h"
#include "gamecore/modules/bosses/shenwei/shenwei_model.h"
#include "gamecore/ui/side_panel.h"

/// At the NPC who lets players in.
class ShenWeiEntryView : public ui::BasePanel {
 public:
  explicit ShenWeiEntryView(const OpenClose& how);

 private:
  void addJoinButton(const ui::Form& form, const ActivityRow& activity);
};

/// At the NPC of a layer, who sells the way to the next.
class ShenWeiNpcView : public ui::BasePanel {
 public:
  ShenWeiNpcView();

 private:
  void addWayOn(const ui::Form& form, const ActivityShenweiRow& next);
};

/// Stays while the player moves from layer to layer.
class ShenWeiFBView : public ui::SidePanel {
 public:
  ShenWeiFBView();

 private:
  void showLayer();
  void showPasses();
  void countDown();
  bool isDoorOpen() const;
  Markup questionOnLeaving() const;

  ShenWeiModel& model_ = ShenWeiModel::getInstance();
  ui::Form form_{*layer(), "ShenWeiFBView"};
  Ref<> lines_;
  Ref<ui::MultiLabel> passes_;
  Ref<Label> time_;
  bool warned_ = false;  // of the end
};
