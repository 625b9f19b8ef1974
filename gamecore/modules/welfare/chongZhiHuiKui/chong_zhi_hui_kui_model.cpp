/*
 * Keeps the last state that the server told for each rebate or competition and joins it with the
 * rows of the configuration table. Views and red points read it through contest() and
 * getShenQiTipNum() after the signal says which type has changed.
 */
#include "gamecore/modules/welfare/chongZhiHuiKui/chong_zhi_hui_kui_model.h"

#include "gamecore/common/by_class.h"
#include "gamecore/common/calendar.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/log/log.h"
#include "gamecore/stores/role_model.h"

void ChongZhiHuiKuiModel::setRechargeData(int type, int endTime, int reached,
                                          const std::vector<p_k_v>& entries) {
  const bool rebate = type == hammerRebate || type == suitRebate;
  // Other types, suitForAll among them, are dropped without a signal.
  if (!rebate && type != hammerContest && type != suitContest) return;
  // Replaces the whole contest, so that tiers of an earlier answer do not stay beside the new
  // ones.
  Contest& contest = contests_[type] = {endTime, reached};
  for (int place = 1; const CompetitionRow* row : rowsOf(type)) {
    // The place also advances for a row without an entry, or later keys would shift. With serial
    // numbers 10, 20 and 30, key 2 is the row with 20 even if key 1 was not sent.
    const int key = rebate ? row->id : place++;
    const auto entry = std::ranges::find(entries, key, &p_k_v::key);
    if (entry != entries.end()) contest.tiers.push_back({row, key, entry->val});
  }
  // A row yields at most one tier, so a difference means that an entry matched no row or repeats a
  // key.
  if (contest.tiers.size() != entries.size())
    Log::warn("rebate", "competition {} has tiers without a row", type);
  std::ranges::sort(contest.tiers, {}, [](const Tier& tier) { return std::pair(tier.state, tier.key); });
  changed.emit(static_cast<Type>(type));
}

const ChongZhiHuiKuiModel::Contest& ChongZhiHuiKuiModel::contest(Type type) const {
  // A type not told yet reads as end time 0 without tiers, so callers need no check.
  static const Contest unknown;
  const auto at = contests_.find(type);
  return at == contests_.end() ? unknown : at->second;
}

std::vector<const CompetitionRow*> ChongZhiHuiKuiModel::rowsOf(int type) {
  std::vector<const CompetitionRow*> rows;
  for (const CompetitionRow& row : gameconfig::competition)
    if (row.type == type) rows.push_back(&row);
  std::ranges::sort(rows, {}, &CompetitionRow::serialno);
  return rows;
}

std::vector<GoodsPtr> ChongZhiHuiKuiModel::rewardsOf(const CompetitionRow& row) {
  // The reward for the player's class comes before the common one. A group in braces that has not
  // exactly three fields is skipped.
  const std::string_view classCell = ofMyClass(row.categoryreward1, row.categoryreward2, row.categoryreward3);
  std::vector<GoodsPtr> goods;
  for (const std::string_view cell : {classCell, row.reward})
    for (const auto& [number, fields] : gameconfig::braces(cell))
      if (fields.size() == 3)
        goods.push_back(goodsFrom(static_cast<int>(fields[0].number), static_cast<double>(fields[1].number),
                                  fields[2].number != 0));
  return goods;
}

int ChongZhiHuiKuiModel::getShenQiTipNum(Type type) const {
  return type == suitContest
             ? 0
             : static_cast<int>(std::ranges::count(contest(type).tiers, claimable, &Tier::state));
}

std::optional<int> ChongZhiHuiKuiModel::getActivityOfMinDay(Type type) {
  const int today = GameUtil::getFewDaysAfterOpenServer();
  std::optional<int> fewest;
  // On day 5, a row for days 1 to 7 has 7 - 5 + 1 = 3 days left and one for days 1 to 10 has 6, so
  // the result is 3. It stays empty when no row is running.
  for (const CompetitionRow* row : rowsOf(type))
    if (const int left = row->endday - today + 1; row->startday <= today && left > 0)
      fewest = std::min(left, fewest.value_or(left));
  return fewest;
}
