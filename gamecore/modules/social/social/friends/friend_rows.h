// Rows of players in the friend windows.
#pragma once
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/ui/ui.h"

/// Portrait, name, class and level; the level ends so far from the cell's right edge.
void fillFriendRow(Node& cell, const p_friend_info& player, bool lit, float levelInset);

/// Players who can be added as friends: search results or applications, as the store lists them.
class FriendCandidates : public Node {
 public:
  /// `hint`: what it says while there are none.
  FriendCandidates(SocialModel::Friends SocialModel::*list, Event<>& changed, Size size, Text hint);

  bool empty() const { return players().empty(); }
  void addAll();

 private:
  SocialModel::Friends& players() const { return SocialModel::getInstance().*list_; }
  void fill(Node& cell, const p_friend_info& player);
  static void add(const std::vector<double>& roleIds);
  void refresh();

  SocialModel::Friends SocialModel::*list_;
  Text hint_;
  Ref<ui::TableView> rows_;
};
