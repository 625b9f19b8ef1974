// Creating a character: one of four looks, and a name.
#pragma once
#include <functional>

#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/inputs.h"

class RoleForm : public ui::BaseLayer {
 public:
  /// Without `back` there is no way back.
  explicit RoleForm(std::function<void()> back);

 private:
  void addChoices();
  void addName();
  void showChoice();
  void checkName();
  void setName(const std::string& name);
  void create();

  const bool isTestShenhe_;  // the server shows a build under the store's review another form
  int category_ = 0, sex_ = 0;
  std::string newRoleName_;
  bool isNameTyped_ = false;  // a suggestion that arrives late leaves it alone
  std::vector<Ref<ui::Button>> looks_, sexes_;
  Ref<> show_;  // the chosen look
  Ref<ui::InputBox> box_;
};
