// What the map tells the features, and what they tell it.
#pragma once
#include <optional>

#include "engine/types.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/manager/dispatcher.h"

class Element;
class Monster;
struct JumpPoint;
struct m_monster_dead_toc;

struct SnowArea {
  bool isSnow;
  bool isRemove = false;  // at once, with the flakes in the air
};
struct SnowWind {
  float speed;
  int dir;  // 0 to 7; any other: straight down
};

/// For the head of the chosen target.
struct ElementChoice {
  int elementType;
  std::int64_t elementId;
  bool noElementView = false;  // an ordinary monster is chosen without a head
};

struct MonsterDeath {
  const m_monster_dead_toc& data;
  std::optional<int> typeid_ = {};         // unknown when nobody saw it
  std::optional<engine::Vec2> place = {};  // on the screen, while the idle stages run
};

namespace EventType {

// The player's hand on the map.
inline Event<> SCENE_TOUCH{"SCENE_TOUCH"};                // any touch of the ground
inline Event<> FIND_WAY{"FIND_WAY"};                      // one that starts a walk
inline Event<> YASONG_CANCEL_AUTO{"YASONG_CANCEL_AUTO"};  // the player steers: whatever walks by itself ends
inline Event<> SCENE_CONTROL_TOUCH{"SCENE_CONTROL_TOUCH"};  // the same, by the joystick
inline Event<bool> SHOW_HIDE_MAINUI_CONTROLVIEW_VISIBLE{"SHOW_HIDE_MAINUI_CONTROLVIEW_VISIBLE"};  // joystick

inline Event<> MAP_TRANSFER_SUCC{"MAP_TRANSFER_SUCC"};  // a teleport was granted

// Who comes and goes.
inline Event<const MonsterDeath&> MONSTER_DEAD{"MONSTER_DEAD"};
inline Event<> NOTIFY_MAP_SLICE_ENTER{"NOTIFY_MAP_SLICE_ENTER"};  // on the map of the escorts
inline Event<std::int64_t> M_MAP_QUIT_TOC{"M_MAP_QUIT_TOC"};      // a role has left the arena
inline Event<> SHOW_GUIDE_TIP_LEAVE{"SHOW_GUIDE_TIP_LEAVE"};      // the boss is dead: one may leave

// Windows that the map opens or closes.
inline WindowEvent OPEN_CLOSE_LOGIN_LOADING_VIEW{"OPEN_CLOSE_LOGIN_LOADING_VIEW"};
inline WindowEvent OPEN_CLOSE_SHOP_VIEW{"OPEN_CLOSE_SHOP_VIEW"};
inline WindowEvent OPEN_CLOSE_CASTELLANEXP_VIEW{"OPEN_CLOSE_CASTELLANEXP_VIEW"};
inline WindowEvent OPEN_CLOSE_ACTIVITY_REWARD_VIEW{"OPEN_CLOSE_ACTIVITY_REWARD_VIEW"};

// My player.
inline Event<> MYPLAYER_POINT_UPDATE{"MYPLAYER_POINT_UPDATE"};       // stands in another cell
inline Event<> RESUME_NORMAL{"RESUME_NORMAL"};                       // stands, a walk or an action is over
inline Event<bool> NOTIFY_SAFE_AREA{"NOTIFY_SAFE_AREA"};             // came into a safe area, or left it
inline Event<int> ROLE_MAP_STATE_CHANGED{"ROLE_MAP_STATE_CHANGED"};  // 1 dead, 7 gathering
inline Event<bool> NOTIFY_MOUNT_UP_DOWN{"NOTIFY_MOUNT_UP_DOWN"};     // rides, or no more
inline Event<const JumpPoint&> CHANGED_MAP_B{"CHANGED_MAP_B"};       // onto a jump point within this map

// Choosing a target.
inline Event<Element*> NOTIFY_ELEMENT_SELECT{"NOTIFY_ELEMENT_SELECT"};  // touched; null: nobody any more
inline Event<Element&> NOTIFY_ELEMENT_EXIT{"NOTIFY_ELEMENT_EXIT"};      // the selected one died or left
inline Event<const ElementChoice&> SELECT_ELEMENT_CHANGED{"SELECT_ELEMENT_CHANGED"};
inline Event<> SELECT_ELEMENT_EFF_REMOVE{"SELECT_ELEMENT_EFF_REMOVE"};
inline Event<Element*> UNSELECT_ELEMENT_CHANGED{"UNSELECT_ELEMENT_CHANGED"};  // null: it left the map before
inline Event<Monster&> SELECT_MONSTER_INFOR_UPDATE{"SELECT_MONSTER_INFOR_UPDATE"};  // whose drops it will be

// Monsters that are no foes.
inline Event<> CLEAR_COLLECT{"CLEAR_COLLECT"};                 // what is being gathered has left
inline Event<int> CLICK_MINER_MONSTER{"CLICK_MINER_MONSTER"};  // the monster's id
inline Event<int> ON_TOUCH_CROSS_TREASURE_BOX{"ON_TOUCH_CROSS_TREASURE_BOX"};  // the monster's id

inline Event<const SnowArea&> NOTIFY_SNOW_AREA{"NOTIFY_SNOW_AREA"};
inline Event<const SnowWind&> UPDATE_SNOW_SPEED{"UPDATE_SNOW_SPEED"};

// The settings: what is shown of a crowded map. True shows it.
inline Event<> SCENE_ISSHOW_INIT{"SCENE_ISSHOW_INIT"};  // the server's settings have arrived
inline Event<bool> SCENE_ISSHOW_PLAYER{"SCENE_ISSHOW_PLAYER"};
inline Event<bool> SCENE_ISSHOW_MONSTER{"SCENE_ISSHOW_MONSTER"};
inline Event<bool> SCENE_ISSHOW_SKILL_EFFECT{"SCENE_ISSHOW_SKILL_EFFECT"};
inline Event<bool> SCENE_ISSHOW_SWING{"SCENE_ISSHOW_SWING"};
inline Event<bool> SCENE_ISSHOW_ZHANSHEN{"SCENE_ISSHOW_ZHANSHEN"};

}  // namespace EventType
