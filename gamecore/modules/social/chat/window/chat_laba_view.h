// The loudspeaker: a short text that every player of the server sees. Using the item opens it.
#pragma once
#include "gamecore/ui/ui.h"

class ChatLaBaView : public ui::BasePanel {
 public:
  explicit ChatLaBaView(const OpenClose& how);

 private:
  void addEarlierTexts();
  void setText(std::string text);
  void endEditing();
  void openExpressions();
  void send();

  ui::Form form_{*this, "ChatLaBaView"};
  int labaId_ = 0;    // of the item that pays for it
  std::string text_;  // the last one that was short enough
  Ref<ui::InputBox> input_;
  Ref<Label> remaining_;
  Ref<> expressions_;
};
