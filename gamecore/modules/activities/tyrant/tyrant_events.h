// The events of the timed world boss, whose scores are kept like those of a race.
#pragma once
#include "gamecore/manager/dispatcher.h"

struct m_race_rank_toc;
struct m_race_score_toc;

namespace EventType {
inline WindowEvent OPEN_CLOSE_TYRANT_VIEW{"OPEN_CLOSE_TYRANT_VIEW"};  // the panel on its map
// Raised by the feature that owns the replies of races.
inline Event<const m_race_rank_toc&> RACE_RANK_TYRANT{"RACE_RANK_TYRANT"};
inline Event<const m_race_score_toc&> RACE_SCORE_TYRANT{"RACE_SCORE_TYRANT"};
}  // namespace EventType
