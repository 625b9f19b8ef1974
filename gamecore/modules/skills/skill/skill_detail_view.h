// The list page of the skill window: a character's skills with their levels, and the buttons that upgrade
// them.
#pragma once
#include "gamecore/common/three_role_panel.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/table_view.h"

class SkillSettingView2;

class SkillDetailView2 : public BaseSquarePanel {
 public:
  /// Icons are dragged onto `hotkeys`; the guide ends at the window's `closeButton`.
  SkillDetailView2(SkillSettingView2& hotkeys, Node& closeButton);

  void changeHero(int hero);

 private:
  void refresh();
  /// 0: all skills of the character.
  void upgrade(int skillId);
  void showNotice();
  /// Of one step for every skill that can rise.
  void showPrice();
  void guide();

  SkillSettingView2& hotkeys_;
  Node& closeButton_;
  ui::Form form_{*this, "SkillDetailView2"};
  Ref<ui::TableView> list_;
  Ref<ui::Button> upgradeAll_;
  Ref<> price_;
  std::vector<int> allSkillList_;
  int hero_ = 1;
  bool isGuide_ = false;  // the guide has led through this window
};
