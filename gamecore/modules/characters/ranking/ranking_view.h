// The leaderboard window: groups of boards at the left, a tab for each class, and the rows of the chosen
// board.
#pragma once
#include "gamecore/modules/characters/ranking/ranking_model.h"
#include "gamecore/ui/ui.h"

class RankingView : public ui::BasePanel {
 public:
  RankingView();

 private:
  void showGroup(std::size_t index);
  void requestRankingList(const RankRow& board);
  void showReply();
  void fillRow(Node& cell, int index) const;
  Own<Node> newColumn(const p_rank_row& row, int column, Color color) const;
  void openPlayerMenu(const p_rank_row& row);

  ui::Form form_{*this, "RankingView"};
  const std::vector<RankingModel::Group>& groups_ = RankingModel::getRankLeftTypeConfig();
  std::size_t curSelectedLeftIndex_ = 0;
  const RankRow* board_ = nullptr;
  std::vector<p_rank_row> rows_;  // the store's may become another window's board

  std::vector<Ref<ui::Button>> leftButtons_;
  Ref<ui::TabBar> classTabs_;
  std::array<Ref<Label>, 5> headings_;
  Ref<Label> myRank_;
  Ref<ui::TableView> list_;  // not before the board has come
  Ref<> menu_, cover_;
};
