// The ten heirloom slots of a character, and the next step of the chosen one.
#pragma once
#include "gamecore/common/three_role_panel.h"
#include "gamecore/modules/collections/chuanshi/chuanshi_model.h"
#include "gamecore/ui/ui.h"

class ChuanshiView : public ui::BasePanel {
 public:
  ChuanshiView();

 private:
  void changeRole(int roleIndex);
  void select(int position);
  void updateView();
  void addSlot(int position, Vec2 point);
  void addPiece(int typeId, std::string_view key);
  void addAttributes();
  void addCostAndButton();
  void takeStep();

  ui::Form form_{*this, "ChuanshiView"};
  ShownCharacter who_;
  int selected_ = 0;  // load position; 0 until a character is shown
  Ref<ThreeRolePanel> heroes_;
  Ref<> content_, suits_;
};
