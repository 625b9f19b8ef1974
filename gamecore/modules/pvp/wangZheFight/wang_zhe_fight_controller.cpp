// The ladder's replies, and the result window that follows a fight.
#include <algorithm>

#include "gamecore/common/feature.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/pvp/jingJi/jing_ji_model.h"
#include "gamecore/modules/pvp/mirror_fight.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/modules/pvp/wangZheFight/wang_zhe_fight_events.h"
#include "gamecore/modules/pvp/wangZheFight/wang_zhe_fight_model.h"
#include "gamecore/modules/services/strong/strong_model.h"
#include "gamecore/proto/mirror_race.h"
#include "gamecore/stores/my_role.h"

namespace {

/// Tier and grade choose pictures and names.
template <class Record>
Record withKnownGrade(Record record) {
  // A level of 0 becomes 1, and one above topTier becomes topTier. The type is spelled out because
  // the field and the limits may differ in type, which would keep clamp from deducing one. The
  // record is a copy, since the handlers receive theirs as const.
  record.level = std::clamp<std::uint8_t>(record.level, 1, WangZheFightModel::topTier);
  record.segment_level = std::clamp<std::uint8_t>(record.segment_level, 1, WangZheFightModel::grades);
  return record;
}

class WangZheFightController : public Feature {
  using Model = WangZheFightModel;

  void init() override {
    on<m_mirror_race_info_toc>(
        [](const auto& state) { Model::getInstance().updateWangZheFightData(withKnownGrade(state)); });
    on<m_mirror_race_buy_times_toc>([](const auto& bought) { Model::getInstance().updateTimes(bought); });
    // A match is passed on to whoever listens at that moment and isn't stored here.
    on<m_mirror_race_match_toc>(
        [](const auto& match) { Model::getInstance().matched.emit(withKnownGrade(match)); });
    on<m_mirror_race_rank_info_toc>([](const auto& list) { Model::getInstance().setRankData(list); });
    on<m_mirror_race_result_toc>([this](const auto& result) { fightEnded(withKnownGrade(result)); });
    listen(EventType::CHANGED_MAP_A, [this] { mapChanged(); });
    listen(EventType::LEAVING_MAP, [](Instances::Loss& loss) {
      // The event hands out its Loss by reference, so a listener answers by writing into it.
      // Leaving from a ladder map is marked as a used try.
      if (Model::isInMap(GameGlobal.map.mapId)) loss.usedTry = true;
    });
    const auto requestState = [] {
      // Below the arena's opening level the state isn't asked for, so the model may stay without
      // any.
      if (myRole.level >= JingJiModel::openLevel()) ProtoManager::send(m_mirror_race_info_tos{});
    };
    onGameEnter(requestState, 1.5);
  }

  // The outcome is told at once, and the window follows three seconds later. The timer captures
  // its own copy of the result, as the reference is no longer good by then.
  void fightEnded(const m_mirror_race_result_toc& result) {
    Instances::endRun();
    Pvp::tellFightResult(result.win_status);
    // The subscription is kept so that mapChanged can call off a window that is still to come.
    resultDue_ = TimerManager::after(3, [result] {
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_WANGZHEFIGHT_RESULT_VIEW, {.data = result});
    });
  }

  void mapChanged() {
    if (Model::isInMap(GameGlobal.map.mapId))
      return Dispatcher::dispatchEvent(EventType::HIDE_SHOW_STRONG_BTN, false);
    // Both steps are needed on leaving: this one stops a result window that hasn't opened yet, the
    // next closes one that has. Without it, the window could open on the next map.
    resultDue_.end();
    Pvp::close(EventType::OPEN_CLOSE_WANGZHEFIGHT_RESULT_VIEW);
    StrongModel::getInstance().checkHasNotify();
  }

  Subscription resultDue_;
};

const FeatureOf<WangZheFightController> ladderController{"wangZheFight"};

}  // namespace
