/*
 * Answers questions about the boards from the rank table and holds the latest replies of the
 * server. A new board replaces the old one whole, and its signal then tells the listeners.
 */
#include "gamecore/modules/characters/ranking/ranking_model.h"

#include "gamecore/util/strings.h"

const std::vector<RankingModel::Group>& RankingModel::getRankLeftTypeConfig() {
  // Built at the first call and kept; the groups hold pointers into the table.
  static const std::vector<Group> groups = [] {
    std::vector<Group> made;
    for (const RankRow& row : gameconfig::rank) {
      // A row that is its own parent heads a group; the others come in through it.
      if (row.rank_key != row.parent_rank_key) continue;
      const auto boards = gameconfig::rankGroups[row.rank_key];
      made.emplace_back(boards.begin(), boards.end());
    }
    return made;
  }();
  return groups;
}

const RankRow* RankingModel::getBoard(int rankKey) {
  for (const RankRow& row : gameconfig::rank)
    if (row.rank_key == rankKey) return &row;
  return nullptr;
}

std::string RankingModel::getRankingNameById(int rankKey) {
  const RankRow* board = getBoard(rankKey);
  if (!board) return "排行榜";
  const RankRow* group = getBoard(board->parent_rank_key);
  // The head of a group is its own parent, so its name is not written twice.
  return std::string(group && group != board ? group->name : "").append(board->name);
}

void RankingModel::updateRankingData(m_ranking_list_toc record) {
  rankData_ = std::move(record);
  rankDataChanged.emit();
}

void RankingModel::setFirstCateData(const std::vector<p_no1_cate_info>& list) {
  // Clearing drops classes that the new list lacks.
  firstCate_.clear();
  for (const p_no1_cate_info& first : list) firstCate_[first.category] = first;
}

std::string_view rankColumn(const p_rank_row& row, int column) {
  // Column 2 is index 0. Column 1 wraps to a huge index and so gives "".
  const auto index = static_cast<std::size_t>(column - 2);
  return index < row.other_vals.size() ? row.other_vals[index] : std::string_view();
}

int rankNumber(const p_rank_row& row, int column) { return wholeNumber(rankColumn(row, column)); }
