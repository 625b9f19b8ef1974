// Passes the rankings of races on to the timed world boss, which keeps its scores as one.
#include "gamecore/common/feature.h"
#include "gamecore/modules/activities/tyrant/tyrant_events.h"
#include "gamecore/proto/race.h"

namespace {

struct RaceRelay : Feature {
  void init() override {
    on<m_race_rank_toc>(
        [](const auto& rank) { Dispatcher::dispatchEvent(EventType::RACE_RANK_TYRANT, rank); });
    on<m_race_score_toc>(
        [](const auto& score) { Dispatcher::dispatchEvent(EventType::RACE_SCORE_TYRANT, score); });
  }
};
const FeatureOf<RaceRelay> raceRelay{"miJingShiLian"};

}  // namespace
