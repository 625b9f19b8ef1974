// The left half of the equipment page: the character's name, his figure and the slots around it.
#pragma once
#include <map>
#include <set>

#include "gamecore/common/three_role_panel.h"
#include "gamecore/modules/characters/role/role_equip_item.h"
#include "gamecore/ui/form.h"

class RoleFigurePanel : public BaseSquarePanel {
 public:
  explicit RoleFigurePanel(ShownCharacter who);

 private:
  void followStores();
  void initEquipItem();
  void updateRoleAnimation();
  void updateSuitMark();
  void handlerEquipGuanYin();
  void createHeroCD();

  void slotChanged();
  void updateAllLoadBtnState();
  void wearAll();

  ui::Form form_{*this, "RoleView"};
  ShownCharacter who_;
  std::map<int, Ref<RoleEquipItem2>> equipItemList_;  // by load position
  std::set<int> leftHand_;                            // slots that are still to be filled by 一键穿戴
  Ref<Label> name_, herocd_;
  Ref<ui::Button> allLoadBtn_;
  Ref<> figure_, suitMark_, guanYinItem_;
};
