// The attributes of one character, in two lists behind tabs, under the character's combat power.
#pragma once
#include "gamecore/common/three_role_panel.h"
#include "gamecore/modules/characters/role/shown_character.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/progress.h"

/// The two lists. Those of the own characters follow every change.
class RoleAttrNode : public Node {
 public:
  explicit RoleAttrNode(ShownCharacter who);
  /// 1: the main attributes; otherwise the others.
  void changeView(int index);

 private:
  struct Row {
    Ref<Label> value;
    Ref<ui::ProgressBar> bar;
  };
  void followStores();
  void refresh();

  ShownCharacter who_;
  Ref<> lists_[2];
  std::vector<Row> rows_;  // of both lists
};

/// The right half of a character window: power, tabs and lists.
class RoleAttrView : public BaseSquarePanel {
 public:
  explicit RoleAttrView(const ShownCharacter& who);
};

/// "战力" and the number, placed by its middle.
class RolePowerPlate : public Node {
 public:
  explicit RolePowerPlate(std::int64_t power);
  void setPower(std::int64_t power);
};
