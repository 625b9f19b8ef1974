// The leaderboards: the board that the server sent last, whoever asked for it, and the first player of each
// class.
#pragma once
#include <map>
#include <string>
#include <vector>

#include "gamecore/config/tables/rank.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/ranking.h"

class RankingModel : public BaseModel<RankingModel> {
 public:
  static constexpr int guanweiBoard = 305;  // its values are name, class, star and official rank

  /// A board for all classes, and after it those for each class where there are any.
  using Group = std::vector<const RankRow*>;
  static const std::vector<Group>& getRankLeftTypeConfig();
  /// Null for a board that the leaderboard window does not have.
  static const RankRow* getBoard(int rankKey);
  /// As broadcasts name it: "战力", "战力侠客榜"; for a key without a row "排行榜".
  static std::string getRankingNameById(int rankKey);

  void updateRankingData(m_ranking_list_toc record);
  const m_ranking_list_toc& getRankingData() const { return rankData_; }
  Signal<> rankDataChanged;

  void setFirstCateData(const std::vector<p_no1_cate_info>& list);
  const std::map<int, p_no1_cate_info>& getFirstCateData() const { return firstCate_; }  // by class

 private:
  m_ranking_list_toc rankData_;
  std::map<int, p_no1_cate_info> firstCate_;
};

/// The text of a row in column 2 to 5; "" when the server sent none.
std::string_view rankColumn(const p_rank_row& row, int column);
/// The same as a number; 0 when it is none.
int rankNumber(const p_rank_row& row, int column);

namespace RankingController {
/// Asks for a board; it arrives with `rankDataChanged`.
void requestRankingListHandler(int nowSelectedKey);
}  // namespace RankingController
