// Plays the main chain as a newcomer would who only follows the tracker: he presses the buttons of dialogues,
// touches what a guide arrow points at, and touches the main mission's row when nothing has happened for a
// while.
#pragma once
#include <cmath>

#include "gamecore/common/guide.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/missions/mission/mission_actions.h"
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
      if (mission && needsAnotherFeature(*mission) && !followsArrows) {
        practice::finishMission(game_.onServer(), mission->id);
        PanelManager::clearView();
      } else if (answerDialogue()) {
        idle = 0;
      } else if (followsArrows && std::fmod(waited, 2) == 1 && followArrow()) {
        idle = 0;
      } else if (idle > touchAfter) {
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

  /// Otherwise the practice server takes as done what a mission asks of another feature's window.
  bool followsArrows = false;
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

  static bool followArrow() {
    // These questions on the way have no arrow.
    if (player::sees("闯天关接待员处")) return player::taps("前往");
    if (player::sees("最大攻击不足")) return player::taps("挑战");
    if (player::taps("确 定")) return true;
    if (MissionController::guaJiGuideState) return player::tap(MainScreen::getGuaJiBtn()), true;
    for (const player::Seen& seen : player::look()) {
      if (!dynamic_cast<GuideTip*>(seen.node)) continue;
      player::tap(engine::Ref<>(seen.node));
      return true;
    }
    return false;
  }

  WholeClient& game_;
  MissionPtr last_;
};
