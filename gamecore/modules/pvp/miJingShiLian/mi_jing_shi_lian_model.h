// Races: timed battles in which the server ranks the players of a map by score or by survival. Among them are
// the secret-realm trial, the last-survivor battle and the honour battle.
#pragma once
#include <algorithm>
#include <optional>

#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/race.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/activity_terminator.h"
#include "gamecore/proto/race.h"

struct MiJingShiLianModel : BaseModel<MiJingShiLianModel> {
  static constexpr int trialMap = MapId::secretTrial, survivorMap = MapId::survivorArena,
                       survivorActivity = 37;

  /// The NPC's first activity in the calendar; null: it has none.
  static const ActivityRow* getMiJingShiLianConfig(int npcId) {
    for (const ActivityRow* row : gameconfig::activitytable3) {
      if (row->npcId == npcId) return row;
    }
    return nullptr;
  }
  /// The rewards of the honour battle; null: the game data has none.
  static const RaceRow* getBattleOfHonorVo() {
    for (const RaceRow& row : gameconfig::race) {
      if (row.activity_id == 8) return &row;
    }
    return nullptr;
  }

  std::optional<m_race_score_toc> myScore;
  std::vector<p_race_score> raceRank;  // in the server's order
  std::vector<p_race_score2> rank2;    // by rank

  // Times are 0 where the server's message has none.
  int pk_start_time = 0;
  std::optional<m_activity_terminator_pk_toc> terminatorInfo;
  bool isStart = true;  // the fighting has yet to begin
  bool isPaid = false;  // the player has won or fallen

  void forgetBattle() { *this = {}; }
};
