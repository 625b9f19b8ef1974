// The events of the night camp battle.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/race.h"

namespace EventType {
/// The final ranking.
inline WindowEventOf<std::vector<p_race_score2>> OPEN_CLOSE_NIGHT_FIGHT_RANK_VIEW{
    "OPEN_CLOSE_NIGHT_FIGHT_RANK_VIEW"};

// Raised by the owner of the race messages, whichever race they are about.
inline Event<const m_race_rank_toc&> RACE_RANK_NIGHT_FIGHT{"RACE_RANK_NIGHT_FIGHT"};
inline Event<const m_race_score_toc&> RACE_SCORE_NIGHT_FIGHT{"RACE_SCORE_NIGHT_FIGHT"};
inline Event<const m_race_notify_toc&> RACE_NOTIFY_NIGHT_FIGHT{"RACE_NOTIFY_NIGHT_FIGHT"};
inline Event<const m_race_rank2_toc&> LAST_RANK_VIEW_NIGHT_FIGHT{"LAST_RANK_VIEW_NIGHT_FIGHT"};

inline Event<> UPDATE_VIEW_NIGHT_FIGHT{"UPDATE_VIEW_NIGHT_FIGHT"};            // ranks or the own score
inline Event<> CAMP_UPDATE_VIEW_NIGHT_FIGHT{"CAMP_UPDATE_VIEW_NIGHT_FIGHT"};  // the camps change soon
}  // namespace EventType
