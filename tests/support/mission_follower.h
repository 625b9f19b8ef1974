// Plays the main chain as a newcomer would who only follows the tracker: he presses the buttons of dialogues,
// and touches the main mission's row when nothing has happened for a while. What a mission asks of another
// feature's window, the practice server takes as done.
#pragma once
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/missions/mission/mission_model.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "practice/missions/mission.h"
#include "tests/support/player.h"
#include "tests/support/whole_client.h"

class MissionFollower {
 public:
  explicit MissionFollower(WholeClient& game) : game_(game) {}

  /// False when the main mission has made no progress for three minutes.
  bool playUntil(const std::function<bool()>& reached) {
    constexpr double step = 0.25, stuckAfter = 180, touchAfter = 4;
    for (double waited = 0, idle = 0; !reached(); waited += step, idle += step) {
      if (waited > stuckAfter) return false;
      const MissionPtr mission = MissionModel::getInstance().getMainMission();
      if (std::exchange(last_, mission) != mission) waited = idle = 0;
      if (BattleModule::isAutoFight || ElementsManager::getMyPlayer().isWalkOrRun()) idle = 0;
      if (mission && needsAnotherFeature(*mission)) {
        practice::finishMission(game_.onServer(), mission->id);
        PanelManager::clearView();
      } else if (!answerDialogue() && idle > touchAfter) {
        PanelManager::clearView();
        touches += player::taps("主线·");
        idle = 0;
      }
      game_.pass(step);
    }
    return true;
  }

  /// Until this mission is the main one.
  bool playTo(int missionId) {
    return playUntil([missionId] {
      const MissionPtr mission = MissionModel::getInstance().getMainMission();
      return mission && mission->id == missionId;
    });
  }

  int touches = 0;  // on the tracker

 private:
  static bool needsAnotherFeature(const MissionVO& mission) {
    using namespace MissionConstant;
    const int model = mission.row->model;
    return mission.current_status == STATUS_INDO && model != MODEL_KILL && model != MODEL_KILL_ON_MAP;
  }

  static bool answerDialogue() {
    const auto button = player::sees(byKey("reawrdBtn"));
    if (button) player::tap(button);
    return static_cast<bool>(button);
  }

  WholeClient& game_;
  MissionPtr last_;
};
