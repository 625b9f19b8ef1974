// The main screen as other features meet it: where its buttons are, and what they bring to it. The rules of
// icons and red points are given through common/main_icons.h.
#pragma once
#include <functional>
#include <optional>
#include <string>

#include "gamecore/ui/names.h"

namespace MainScreen {

/// False before the player has come into the world.
bool exists();

/// Something for an item or an icon to fly to.
struct Target {
  Ref<> button;
  Vec2 position;  // its middle, on the screen
};
/// Button 1 to 6 of the function bar; its arrow while the bar is closed.
std::optional<Target> getFuncViewBtnByIndex(int index);
/// Nothing while the icon rows are folded.
std::optional<Target> getActivityViewBtnByFloorWeight(int floor, int weight);
Ref<> getActivityBtnByKey(std::string_view key);
Ref<> getGuaJiBtn();
Ref<> getShenqiIconBg();  // the frame of the artifact icon

bool isFuncViewOpen();
/// On a checkpoint map of the idle stages it is the stage.
std::string getMapName();

/// The server also sends the world level unasked.
void requestWorldlevel();

struct ArtifactIcon {
  Own<Node> button = {}, caption = {};
};

/// What features bring to the main screen; each sets its own in init(). Their views are placed by the main
/// screen, which is laid out for 1280 x 720 and scaled as a whole.
struct Guests {
  /// Hangs by its upper left corner under the player's head; there is room for 240 x 290.
  std::function<Own<Node>()> missionTracker = [] { return Own<Node>(); };
  /// The badge of the next system to open, 175 x 72; null: there is none. Asked again when that may change.
  std::function<Own<Node>()> systemOpenTip = [] { return Own<Node>(); };
  /// A button of about 76 x 76 and its caption. Asked again on SHOW_HIDE_REWARD_ICON.
  std::function<ArtifactIcon()> artifactIcon = [] { return ArtifactIcon(); };

  /// The id of the activity that runs now, if the player has its level; else 0.
  std::function<int()> runningActivity = [] { return 0; };
  std::function<int()> mainMissionId = [] { return 0; };
  /// The first recharge has tiers that the player has not reached.
  std::function<bool()> firstRechargeUnfinished = [] { return false; };
  /// Monsters that are selected without their head being shown, whatever their table row says.
  std::function<bool(int monsterTypeId)> hidesTargetHead = [](int) { return false; };
};
inline Guests guests;

}  // namespace MainScreen
