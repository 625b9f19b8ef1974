// The night camp battle: a race in which the server keeps moving the players from camp to camp.
#pragma once
#include <map>
#include <optional>

#include "gamecore/config/map_ids.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/race.h"

struct NightFightModel : BaseModel<NightFightModel> {
  static constexpr int raceId = 9, battleMap = MapId::nightBattle;

  /// The place of each ranked player, from 1.
  std::map<std::int64_t, int> getRankListByRoleId() const {
    std::map<std::int64_t, int> places;
    int place = 0;
    for (const p_race_score& entry : raceRank)
      places.emplace(static_cast<std::int64_t>(entry.role_id), ++place);
    return places;
  }

  std::vector<p_race_score> raceRank;  // in the order of the ranks
  std::optional<m_race_score_toc> raceScore;
  Watched<std::int64_t> lastTime;  // when the battle ends
  bool finalRankDue = false;       // it has ended; the ranking is asked for once the map is left
};
