// The ladder: weekly ranked fights against mirrors, in four tiers of five grades with a few stars each.
#pragma once
#include <optional>

#include "gamecore/config/cells.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/mirror_race.h"

class WangZheFightModel : public BaseModel<WangZheFightModel> {
 public:
  using Ranking = std::vector<p_mirror_race_rank>;
  static constexpr int topTier = 4, grades = 5;
  enum List : std::uint8_t { thisWeek = 1, lastWeek };

  /// A number of mirror_race_etc.
  static int setting(std::string_view key);
  static bool isInMap(int mapId) { return mapId == setting("map_id"); }
  // Weekly rewards: of a tier, and of a place in the top tier.
  static std::vector<gameconfig::Reward> getDuanWeiRewards(int tier);
  static std::vector<gameconfig::Reward> getZhiZunDuanWeiRewards(int place);

  void updateWangZheFightData(const m_mirror_race_info_toc& state);
  void updateTimes(const m_mirror_race_buy_times_toc& bought);
  /// Empty until the server has sent it.
  const std::optional<m_mirror_race_info_toc>& getWangZheFightData() const { return infor_; }
  Signal<> stateChanged;
  bool isNotice() const { return infor_ && infor_->times > 0; }

  Signal<const m_mirror_race_match_toc&> matched;

  void setRankData(m_mirror_race_rank_info_toc reply);
  Watched<m_mirror_race_rank_info_toc> nowRankData;  // both by rank
  Ranking pastRankData;
  /// The best five of the top tier.
  Ranking getZhiZunList() const;

 private:
  void announce();

  std::optional<m_mirror_race_info_toc> infor_;
};
