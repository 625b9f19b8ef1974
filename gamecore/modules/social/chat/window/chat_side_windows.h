// Small panels over the chat window. A touch beside one closes it and reaches nothing else.
#pragma once
#include "gamecore/modules/social/chat/chat_model.h"
#include "gamecore/ui/ui.h"

class ChatSidePanel : public ui::BaseLayer {
 protected:
  explicit ChatSidePanel(Size size);
};

class ChatMoreMenu : public ChatSidePanel {
 public:
  struct Choices {
    std::function<void()> expression, bag, position, setting;
  };
  explicit ChatMoreMenu(const Choices& choices);
};

/// The recent private partners.
class ChatPrivateListView : public ChatSidePanel {
 public:
  explicit ChatPrivateListView(std::function<void(const ChatPartner&)> picked);
};

/// Which channels show on the main screen, and on which voice messages play by themselves.
class ChatSettingView : public ChatSidePanel {
 public:
  ChatSettingView();

 private:
  using Getter = bool (ChatModel::*)(int) const;
  using Setter = void (ChatModel::*)(int, bool);
  void addSection(const std::string& keyPrefix, std::string_view title, Getter isOn, Setter turn);

  ui::Form form_{*this, "ChatSettingView"};
};
