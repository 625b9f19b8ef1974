/*
 * Drives the client through the main missions by looking at the screen and tapping. playUntil is
 * the loop: it lets game time pass in small steps, watches the mission's progress, and about once
 * a second tries the private actions in a fixed order until one reports that it did something.
 * These go through touch and press, which pass over whatever lies behind the front window. The
 * less specific actions, closing a window or touching the tracker, wait until nothing has happened
 * for some seconds.
 */
#include "tests/support/mission_follower.h"

#include <fmt/ranges.h>

#include "gamecore/common/guide.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/missions/mission/mission.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/stores/my_role.h"
#include "tests/support/player.h"

using namespace MissionConstant;

namespace {

MissionPtr mainMission() { return MissionModel::getInstance().getMainMission(); }

/// Null while the main screen lies open.
Node* frontWindow() {
  // The highest local order wins, and among equals the later child, because of the >=.
  Node* front = nullptr;
  for (std::size_t i = 0; i < LayerManager::windowLayer->getChildrenCount(); ++i) {
    Node& child = LayerManager::windowLayer->childAt(i);
    if (dynamic_cast<StackView*>(&child) && (!front || child.getLocalZOrder() >= front->getLocalZOrder()))
      front = &child;
  }
  return front;
}

bool isCovered(const Node& node) {
  const Node* window = frontWindow();
  // Walks up from the node itself. Whatever belongs to the front window, the top layer or the
  // alert layer can be touched; the rest is covered as soon as a window is open.
  for (const Node* at = &node; at; at = at->getParent())
    if (at == window || at == LayerManager::topLayer.get() || at == LayerManager::alertLayer.get())
      return false;
  return window != nullptr;
}

/// False when it is not there, or behind a window.
bool touch(const Target& target) {
  for (const Ref<>& node : player::seesAll(target))
    if (!isCovered(*node)) return player::tap(node), true;
  return false;
}

/// Only a label that says just this.
bool press(std::string caption) {
  // Spaces are dropped on both sides, so "确定" also matches a label that reads "确 定".
  std::erase(caption, ' ');
  for (const Ref<>& label : player::seesAll(caption)) {
    std::string text = player::textOf(*label);
    std::erase(text, ' ');
    if (text == caption && touch(label)) return true;
  }
  return false;
}

struct Progress {
  int mission = 0, status = 0, count = 0;
  bool operator==(const Progress&) const = default;
};

Progress progress() {
  const MissionPtr mission = mainMission();
  return mission ? Progress{mission->id, mission->current_status, mission->counter().current_num}
                 : Progress{};
}

bool isBusy() { return BattleModule::isAutoFight || ElementsManager::getMyPlayer().isWalkOrRun(); }

}  // namespace

bool MissionFollower::playUntil(const std::function<bool()>& reached) {
  constexpr double step = 0.25, stuckAfter = 300, patience = 4;
  constexpr int stepsToReact = 4;
  Progress last = progress();
  double waited = 0, idle = 0;
  for (int steps = 1; !reached(); ++steps, waited += step, idle += step) {
    if (waited > stuckAfter) return false;
    const Progress before = std::exchange(last, progress());
    // Any change, even one more on the counter, restarts the time limit. The idle time below
    // restarts only with a new mission or status, so counting alone does not hold back the next
    // action.
    if (before != last) waited = 0;
    if (before.mission != last.mission || before.status != last.status) idle = 0;
    if (ElementsManager::getMyPlayer().isWalkOrRun() && !BattleModule::isAutoFight && !frontWindow())
      idle = 0;
    // Acts on every fourth step, once per second of game time. Counted from zero at the first
    // step, idle is 3.75 at step 16 and 4.75 at step 20, so that is when patience first runs out.
    if (steps % stepsToReact == 0) {
      if (answerQuestion() || followArrow() || doAsTheMissionSays()) {
        idle = 0;
      } else if (idle > patience) {
        // closeWindow returns true whenever a window is open, so the instance and the tracker get
        // their turn only on a free screen.
        if (!closeWindow() && !actInInstance()) touchTracker();
        idle = 0;
      }
    }
    game_.pass(step);
  }
  return true;
}

bool MissionFollower::playTo(int missionId) {
  return playUntil([missionId] { return mainMission() && mainMission()->id == missionId; });
}

bool MissionFollower::clearTheScreen() {
  // At most ten rounds of half a second, so a window that cannot be closed ends in false instead
  // of an endless loop.
  for (int tries = 0; tries < 10 && (answerQuestion() || closeWindow()); ++tries) game_.pass(0.5);
  return !frontWindow();
}

std::string MissionFollower::whereItStands() {
  const MissionPtr mission = mainMission();
  return fmt::format("mission {} in status {} at level {} on map {}: {}", mission ? mission->id : 0,
                     mission ? mission->current_status : 0, myRole.level, GameGlobal.map.mapId,
                     fmt::join(player::reads(), " | "));
}

bool MissionFollower::answerQuestion() {
  if (press("原地复活")) return ++deaths, true;
  // These two questions come before the general buttons and return either way: while one is on the
  // screen, "确定" is not tried.
  if (player::sees("是否前往闯天关")) return press("前往");
  if (player::sees("最大攻击不足")) return press("挑战");
  return touch(byPicture("#shenqi/heroDes.png")) || touch(byKey("reawrdBtn")) || press("确定") ||
         press("装备") || press("使用");
}

bool MissionFollower::followArrow() {
  Node* window = frontWindow();
  // Outside the same button leads in again.
  if (!window && MissionController::guaJiGuideState && GameUtil::isHangFbMap())
    return touch(MainScreen::getGuaJiBtn());
  // With a window open only that window is searched, so an arrow behind it is not followed.
  for (const player::Seen& seen : player::look(window ? *window : engine::Stage::root()))
    if (dynamic_cast<GuideTip*>(seen.node)) return player::tap(Ref<>(seen.node)), true;
  return false;
}

/// In a window without an arrow he presses the button that says what the mission asks for.
bool MissionFollower::doAsTheMissionSays() {
  const MissionPtr mission = mainMission();
  // False lets playUntil go on to its idle actions, which may close the window.
  if (!mission || mission->current_status != STATUS_INDO || !frontWindow()) return false;
  switch (mission->row->model) {
    case MODEL_COMPOSE:
      return touch(byKey("cardBtn"));
    case MODEL_GRADE:
      return touch(byKey("rebirthBtn"));
    case MODEL_MAP_BOSS:
      return press("进入");
    case MODEL_IDLE_STAGE:  // the arrows lead to the artifact that the next stage asks for
      return press("领取") || press("激活神器");
    default:
      return false;
  }
}

bool MissionFollower::closeWindow() {
  if (!frontWindow()) return false;
  for (const char* cross : {"#common/close1.png", "#common/close3.png", "#common/tipsClose.png"})
    if (touch(byPicture(cross))) return true;
  player::tap(Vec2{20, 20});  // the others close at a touch beside them
  return true;
}

/// Where the tracker is hidden: he chooses a boss from the list, and leaves when the mission is done.
bool MissionFollower::actInInstance() {
  const MissionPtr mission = mainMission();
  if (!mission) return false;
  if (mission->current_status == STATUS_FINISH) return press("离开副本") || press("退出");
  if (isBusy()) return false;
  // The map's lord is the last of the list.
  if (const auto rows = player::seesAll("可击杀"); !rows.empty()) {
    // Drags the list by 200 units, beginning on its last such label. press then looks the labels
    // up afresh, since their places may have changed.
    const Vec2 finger = player::boundsOf(*rows.back()).center();
    player::drags(finger, finger + Vec2{0, 200});
  }
  return press("可击杀");
}

// Leaves the tracker alone while he walks or fights for a mission that counts monsters. touches
// grows only when the row was really tapped, as touch returns false for a hidden or covered one.
void MissionFollower::touchTracker() {
  const MissionPtr mission = mainMission();
  if (mission && mission->current_status == STATUS_INDO && isBusy() &&
      mission->counter().type == LISTENER_TYPE_MONSTER)
    return;
  touches += touch("主线·");
}
