// The strip at the lower edge with the newest chat lines. A tap opens the chat window.
#pragma once
#include <deque>

#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/stack.h"

class MainUIChatView : public ui::BaseLayer {
 public:
  MainUIChatView();

  /// Slides up over the function bar, or back down.
  void makeRoom(bool raised);

 private:
  void queue(const ChatStripLine& line);
  void showOldest();
  Own<Node> createChatItem(const ChatStripLine& line) const;
  void addVoiceButton(std::string_view picture, std::string_view key, int channel);

  ui::Form form_{*this, "MainUIChatView"};
  Ref<ui::LabelContentUtil> lines_;
  std::deque<ChatStripLine> waiting_;
  bool pacing_ = false;  // a line was shown less than half a second ago
  bool chatWindowOpen_ = false;
  std::optional<float> restingY_;
};
