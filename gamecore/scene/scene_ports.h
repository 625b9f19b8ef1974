// What the map asks of those above it: of fighting, of the joystick, and of features with rules of their own
// for a map. Each fills in its part when it starts; until then the answers do no harm.
#pragma once
#include <functional>
#include <optional>
#include <string>

#include "engine/types.h"
#include "native/mc_astar.h"

class Monster;

struct ScenePorts {
  // Fighting.
  std::function<bool()> isAutoFight = [] { return false; };
  std::function<bool()> continuesAttack = [] { return false; };
  std::function<void()> clearContinueTimer = [] {};
  /// A skill waits for the cell at which it is cast: true when it went out.
  std::function<bool(MapCell)> castAtCell = [](MapCell) { return false; };
  std::function<void()> clear_guaji_point = [] {};
  /// A journey to another map ends.
  std::function<void()> clear_mapMove = [] {};

  // The joystick.
  std::function<std::optional<engine::Vec2>()> joystickPosition = [] { return std::nullopt; };
  /// The point of the map toward which it is held.
  std::function<std::optional<engine::Vec2>()> joystickTarget = [] { return std::nullopt; };

  // Features.
  /// My player stands before an NPC that was touched.
  std::function<void(int npcId)> talkToNpc = [](int) {};
  enum class NpcSign { none, offers, waits, done };
  std::function<NpcSign(int npcId)> npcSign = [](int) { return NpcSign::none; };
  /// Gathers a touched collectable.
  std::function<void(Monster&)> manulCollect = [](Monster&) {};
  std::function<void(Monster&)> setSelectFish = [](Monster&) {};
  /// What is written over a miner; "" nothing.
  std::function<std::string(const Monster&)> minerTag = [](const Monster&) { return ""; };
  /// Stepping onto a jump point of the stone maze leads on by the maze's own rules.
  std::function<void(MapCell)> stoneMazeStep = [](MapCell) {};
  /// False keeps the player on this map: a family boss still lives.
  std::function<bool()> mayLeaveMap = [] { return true; };
  std::function<void(int gate, MapCell target)> enterSiege = [](int, MapCell) {};
};

inline ScenePorts scenePorts;
