// For developers: another channel and token for the login, and every account of this device at one touch.
#pragma once
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/inputs.h"

class LoginView;

class LoginToolView : public ui::BaseLayer {
 public:
  explicit LoginToolView(LoginView& titleScreen);

 private:
  Ref<ui::InputBox> addBox(const Text& caption, std::string_view key, const std::string& text);
};
