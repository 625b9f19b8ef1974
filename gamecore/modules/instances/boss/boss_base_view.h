// The base of the panels at the left edge of an instance: a title, a "?" with the rule, arrows that fold it.
// It goes when its map is left.
//
//   struct TowerPanel : BossBaseView {
//     TowerPanel() : BossBaseView({.title = "通天塔", .exit = BossController::requestFb}) {
//       setRule(Markup::of(row->desc));
//       content()->addNode(ui::newLabel("当前层数：3"));   // or anything on layer()
//       followSpareTime();
//     }
//   };
//   ui::showSidePanel(make<TowerPanel>());
#pragma once
#include "gamecore/ui/side_panel.h"

class BossBaseView : public ui::SidePanel {
 public:
  explicit BossBaseView(ui::SidePanelOptions options = {});

  /// The "?" shows while there is a rule.
  void setRule(Markup text);
  const Markup& getRule() const { return ruleStr_; }
  void showHideRuleBtn(bool visible) { rulebtn_->setVisible(visible); }
  void openRule() const;

  /// Shows the time that the server gives the instance, now and after every push.
  void followSpareTime();
  /// For a panel that is made just before its map is entered.
  void setMapId(int mapId) { mapId_ = mapId; }
  int mapId() const { return mapId_; }

 private:
  Ref<ui::Button> rulebtn_;
  Markup ruleStr_;
  int mapId_;
};
