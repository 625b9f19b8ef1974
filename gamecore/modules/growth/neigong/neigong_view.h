// The inner-power window: a character's tier and stars on the left, its attributes and the training button on
// the right.
#pragma once
#include "gamecore/common/three_role_panel.h"
#include "gamecore/modules/characters/role/role_attr_node.h"
#include "gamecore/modules/growth/growth_widgets.h"
#include "gamecore/modules/growth/neigong/neigong_model.h"
#include "gamecore/ui/value_bar.h"

class NeigongView2 : public ui::BasePanel {
 public:
  explicit NeigongView2(const OpenClose& how);

 private:
  const NeigongInfo& info() const { return NeigongModel::getInstance().getInfo(hero_); }
  int cost() const;
  Vec2 onArc(int star, float radius) const;
  void addAutoButton();

  void refresh();
  void showStars();
  void showAttributes();
  void showCost();
  void showGuide();
  void flyStar(int star);

  void press();
  void setAutomatic(bool on);
  void onUpdated(const NeigongInfo& before);

  ui::Form form_{*this, "NeigongView2"};
  int hero_ = 1, presses_ = 0;
  bool isGuide_, missionPointed_ = false, automatic_ = false, pressPending_ = false;
  Ref<ThreeRolePanel> heroes_;
  std::array<Ref<>, NeigongInfo::tierLevels> stars_;
  Ref<> attributes_, cost_, flyer_;
  int flyingTo_ = 0;  // the star that lights up when the flyer lands
  Ref<engine::AtlasLabel> tier_;
  Ref<RolePowerPlate> power_;
  Ref<ui::ValueBar> exp_;
  Ref<ui::Button> button_, autoBtn_;
};
