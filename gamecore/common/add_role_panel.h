// How a hero is opened: the conditions, the choice of a sex, and the class to look at.
#pragma once
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/form.h"

class AddRolePanel : public ui::BaseLayer {
 public:
  /// 2 or 3.
  explicit AddRolePanel(int index);

  /// Follows the conditions: the button glows, or the text says what is missing.
  void updateState();

 private:
  void open();
  void choose(int sex);
  void showClass();

  ui::Form form_{*this, "AddRolePanel"};
  int index_, sex_;
  Ref<ui::Button> openBtn_, sexes_[2];
  Ref<> requirement_, show_;
};
