// The item picker: the bag and the worn equipment on pages. A touch on an item links it into the input, and
// the picker stays open for more.
#pragma once
#include "gamecore/modules/social/chat/window/chat_side_windows.h"
#include "gamecore/stores/goods_model.h"

class ChatBagView : public ChatSidePanel {
 public:
  ChatBagView();

 private:
  void changeTab(ChatModel::GoodsSource source);
  void fillPage(Node& page, int number) const;
  void markPage(int page);

  ui::Form form_{*this, "ChatBagView"};
  ChatModel::GoodsSource source_ = ChatModel::bag;
  std::vector<GoodsPtr> entries_;
  Ref<ui::PageView> pages_;
  Ref<ui::AutoCenterPanel> points_;
};
