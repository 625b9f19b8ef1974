/*
 * Keeps one castellan record and folds later vote and star replies into it, so readers get a
 * single merged state. The setters store first and emit last, because listeners read the model
 * back. The worship half joins the counts from the server with the table row of a kind to tell
 * what is left.
 */
#include "gamecore/modules/pvp/warOfCity/war_of_city_model.h"

#include <algorithm>

#include "gamecore/config/tables/mobai.h"
#include "gamecore/modules/characters/ranking/ranking_model.h"
#include "gamecore/proto/records/unsent.h"

void WarOfCityModel::setCastellanData(const m_activity_worship_get_toc& record) {
  // Compared in encoded form and before the record is overwritten; new vote totals alone don't
  // raise castellanChanged.
  const bool looksElse = encode(record.siege_info) != encode(castellanData_.siege_info);
  castellanData_ = record;
  // Votes for and against share one allowance: 3 and 4 used leave 10 - 7 = 3. The clamp keeps the
  // result within 0 to 10.
  remainingVotes_ = static_cast<int>(std::clamp<std::int64_t>(
      std::int64_t{votesPerDay} - record.role_support - record.role_oppose, 0, votesPerDay));
  updateInfoData.emit();
  if (looksElse) castellanChanged.emit();
}

void WarOfCityModel::setUpdateVoteData(const m_activity_worship_vote_toc& vote) {
  remainingVotes_ = vote.remain_vote;
  castellanData_.siege_support = vote.siege_support;
  castellanData_.siege_oppose = vote.siege_oppose;
  castellanData_.siege_money = vote.siege_money;
  castellanData_.star = vote.star;
  updateInfoData.emit();
}

void WarOfCityModel::setStarData(const m_activity_worship_star_toc& record) {
  castellanData_.star = record.star;
  castellanData_.exp = record.exp;
  updateStarData.emit();
}

WarOfCityModel::Rates WarOfCityModel::rates() const {
  const std::int64_t support = std::max(castellanData_.siege_support, 0);
  const std::int64_t all = support + std::max(castellanData_.siege_oppose, 0);
  if (all == 0) return {};
  // Support is rounded down and opposition gets the rest, so the two add up to 100: 1 for and 2
  // against give 33 and 67.
  const int percent = static_cast<int>(support * 100 / all);
  return {percent, 100 - percent};
}

void WarOfCityModel::setWorshipData(const m_worship_info_toc& record) {
  worship_.clear();
  for (const p_worship_info& entry : record.info) worship_[entry.type] = entry.fetch_num;
}

std::vector<int> WarOfCityModel::getCanWorshipType() const {
  std::vector<int> kinds;
  for (const auto& [category, first] : RankingModel::getInstance().getFirstCateData())
    kinds.push_back(category + 1);
  if (siegeInfo && siegeInfo->king_id != 0) kinds.push_back(1);
  return kinds;
}

int WarOfCityModel::getLeftWorshipByType(int kind, bool evenIfAbsent) const {
  const MobaiRow* row = gameconfig::mobai[kind];
  if (!row || (!evenIfAbsent && std::ranges::count(getCanWorshipType(), kind) == 0)) return 0;
  return row->num - (worship_.contains(kind) ? worship_.at(kind) : 0);
}

int WarOfCityModel::getLeftWorshipType() const {
  // The kinds already come from getCanWorshipType(), so passing true spares building that list
  // again for each of them.
  return static_cast<int>(std::ranges::count_if(
      getCanWorshipType(), [this](int kind) { return getLeftWorshipByType(kind, true) > 0; }));
}
