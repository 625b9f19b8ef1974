// The friend window: friends, enemies and the blacklist under three headers, of which one at a time unfolds.
#pragma once
#include "gamecore/proto/friend.h"
#include "gamecore/ui/ui.h"

class FriendView : public ui::BasePanel {
 public:
  FriendView();

 private:
  struct Header {
    Ref<ui::Button> button;
    Ref<> arrow;
    Ref<Label> count, rank;
  };

  void addOwnCard();
  void createMenu();
  void addHeader(int list, std::string_view title);
  void toggle(int list);
  void unfold();
  void refresh();
  void createFunView(const p_friend_info& player);

  ui::Form form_{*this, "FriendView"};
  Ref<> menu_, funView_;
  std::vector<Header> headers_;
  Ref<ui::TableView> rows_;
  int openList_ = 0;              // a FriendList; 0: all are folded
  std::int64_t lastToggled_ = 0;  // server time
};
