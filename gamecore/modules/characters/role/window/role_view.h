// The equipment page of the role window: one character with what he wears, his attributes, and the ways to
// what else belongs to him. Another player's page only shows.
#pragma once
#include "gamecore/modules/characters/role/shown_character.h"
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/form.h"

class RoleView : public ui::BaseLayer {
 public:
  RoleView(const RoleRequest& param, Size size);

 private:
  void changeRoleCallback(int index);
  void build();
  void addButtons();

  void ondecoratorBtn();
  void onClothesBtn();
  void showBuffLayer(int number);
  void showBingJianView();

  ui::Form form_{*this, "RoleView"};
  ShownCharacter who_;
  bool isShowBingJian_, built_ = false;
  Ref<> hideOptions_, buffTip_, bingJianView_;
};
