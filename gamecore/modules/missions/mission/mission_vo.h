// One mission as the client sees it: the server's status and counters, the row of the mission table, a line
// that says what to do, and a link that says how to get there.
#pragma once
#include <memory>
#include <optional>

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/mission.h"
#include "gamecore/manager/grid.h"
#include "gamecore/proto/mission.h"
#include "gamecore/ui/text.h"

namespace MissionConstant {
/// Daily missions use the same numbers.
enum Status : int {
  STATUS_CANNOT_ACCEPT = 0,  // the player's level is too low
  STATUS_ACCEPT = 1,         // can be accepted
  STATUS_INDO = 2,
  STATUS_FINISH = 3,  // can be handed in
  STATUS_CANBUY = 4,  // more runs can be bought
};
enum Type : int { MISSION_TYPE_MAIN = 1, MISSION_TYPE_BRANCH = 2, MISSION_TYPE_DAILY = 3 };
inline constexpr int LISTENER_TYPE_MONSTER = 1;  // a counter of killed monsters

/// What a mission asks for: the column `model` of its row.
enum Model : int {
  MODEL_TALK = 1,
  MODEL_KILL = 2,
  MODEL_KILL_ON_MAP = 6,
  MODEL_LEVEL = 7,
  MODEL_GRADE = 9,
  MODEL_COMPOSE = 12,
  MODEL_CLEAR_MAP = 42,
  MODEL_WEAR_LEVEL = 44,
  MODEL_WEAR_GRADE = 45,
  MODEL_IDLE_KILLS = 51,
  MODEL_ARTIFACT_FRAGMENT = 52,
  MODEL_ARTIFACT = 53,
  MODEL_OFFICIAL_RANK = 54,
  MODEL_RECYCLE = 60,
  MODEL_MAP_BOSS = 71,
  MODEL_ACHIEVEMENTS = 75,
  MODEL_IDLE_STAGE = 77,
  MODEL_STRENGTHEN = 89,
  MODEL_INFUSE = 90,
  MODEL_INNER_POWER = 91,
  MODEL_SKILLS = 92,
  MODEL_RING = 95,
  MODEL_NEARBY_PLAYERS = 104,
  MODEL_LADDER = 105,
  MODEL_FIELD_BOSS = 106,
  MODEL_HERO_ARTIFACT = 107,
  MODEL_MATERIAL_INSTANCE = 114,
  MODEL_GUARD_DUNGEON = 115,
};
}  // namespace MissionConstant

/// What a touch on a mission does.
struct MissionLink {
  enum Kind {
    none,
    // Walks.
    NPC,
    MONSTER,
    RANDOM_MONSTER,
    // Maps.
    MAP,
    ENTER_GUAJI,
    FIGHT_BOSS,
    // Windows, and arrows at the main screen's icons.
    EQUIP_LOAD,
    OPEN_SHENQI,
    OPEN_GUANWEI,
    OPEN_EQUIP_STRONG,
    OPEN_EQUIP_ZHULING,
    OPEN_NEIGONG,
    OPEN_SKILL,
    OPEN_CHENGJIU,
    OPEN_RING,
    OPEN_PERSON_BOSS,
    OPEN_ROLE_HERO,
    OPEN_REALM,
    SELL_EQUIP,
    JINGJI,
    // Others.
    FINISH_MISSION,  // accepts or hands in without an NPC
    DAILY_MISSION,
  };
  Kind kind = none;
  int mapId = 0;
  int target = 0;      // the NPC or the monster type
  MapCell point = {};  // among the map's monsters
};

struct MissionVO {
  /// Never null. Daily entries have an empty row.
  const MissionRow* row;
  int id = 0, type = 0, current_status = 0;
  std::vector<p_mission_listener> listenerList = {};
  Markup missDes = {};
  MissionLink follow_link_param = {};
  int id2 = 0, npcId = 0;  // daily entries only: the row of daily_mission, and who gives and takes it

  bool isMain() const { return type == MissionConstant::MISSION_TYPE_MAIN; }
  bool isHangTask() const { return row->isHangTask == 1; }
  /// The first counter; before the server has sent one, what the row asks for.
  p_mission_listener counter() const;

  // What the NPCs say, with the player's name filled in.
  Markup targetNpcWorlds() const;
  Markup completeNpcWorlds() const;
  /// The items among the rewards, for the player's class and sex.
  std::vector<gameconfig::Reward> rewardArray() const;
};

/// A record never changes: a change of its mission makes a new one.
using MissionPtr = std::shared_ptr<const MissionVO>;
