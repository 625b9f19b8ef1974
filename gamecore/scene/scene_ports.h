// What the map asks of those above it: of the joystick, and of features with rules of their own for a map.
// Each fills in its part when it starts; until then the answers do no harm.
#pragma once
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/types.h"
#include "native/mc_astar.h"

class Monster;

struct ScenePorts {
  // The joystick.
  std::function<std::optional<engine::Vec2>()> joystickPosition = [] { return std::nullopt; };
  /// The point of the map toward which it is held.
  std::function<std::optional<engine::Vec2>()> joystickTarget = [] { return std::nullopt; };

  // Features.
  /// My player stands before an NPC that was touched.
  std::function<void(int npcId)> talkToNpc = [](int) {};
  enum class NpcSign { none, offers, waits, done };
  std::function<NpcSign(int npcId)> npcSign = [](int) { return NpcSign::none; };
  std::function<void(Monster&)> setSelectFish = [](Monster&) {};
  /// Ends the bar of a gathering that a lost connection has cut short.
  std::function<void()> removeGatheringProgress = [] {};
  /// A miner has come into view.
  std::function<void(const Monster&)> minerCame = [](const Monster&) {};
  /// What is written over a miner; "" nothing.
  std::function<std::string(const Monster&)> minerTag = [](const Monster&) { return ""; };
  /// Stepping onto a jump point of the stone maze leads on by the maze's own rules.
  std::function<void(MapCell)> stoneMazeStep = [](MapCell) {};
  /// False keeps the player on this map: a family boss still lives.
  std::function<bool()> mayLeaveMap = [] { return true; };
  /// Calls `leave` at once, or after asking where leaving this map loses something.
  std::function<void(std::function<void()> leave)> askToLeave = [](const auto& leave) { leave(); };
  std::function<void(int gate, MapCell target)> enterSiege = [](int, MapCell) {};
  /// The marks of bosses on the map window belong to the map before.
  std::function<void()> clear_boss_sign_list = [] {};
  /// Whether the server keeps a setting of this name for the player.
  std::function<bool(std::string_view key)> isSettingStored = [](std::string_view) { return false; };

  // The login and the device.
  std::function<bool()> isNeedConsiderStatus = [] { return false; };  // a developer's client
  std::function<void()> worldEntered = [] {};                         // for the first time
  std::function<void()> rebootApp = [] {};
  /// Sends the receipt of this digest for verification.
  std::function<void(const std::string& digest)> validReceiptInfoBymd5 = [](auto&) {};
  /// Forgets receipts that the server knows.
  std::function<void(const std::vector<std::string>& digests)> deleteInvalidKey = [](auto&) {};
};

inline ScenePorts scenePorts;
