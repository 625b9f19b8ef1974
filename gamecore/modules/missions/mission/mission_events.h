// The events of missions and of their tracker on the main screen.
#pragma once
#include "gamecore/manager/dispatcher.h"

/// What has changed for the tracker's rows.
enum class MissionListChange { missions = 1, daily = 3, level = 4 };

/// The arrow for a player who has been idle.
enum class IdleArrow { show = 1, hide = 2 };

namespace EventType {
/// An NPC's dialogue about the mission whose id is the data.
inline WindowEventOf<int> OPEN_CLOSE_MISSION_VIEW{"OPEN_CLOSE_MISSION_VIEW"};
inline Event<MissionListChange> MISSION_LIST_UPDATE{"MISSION_LIST_UPDATE"};

// The tracker.
inline Event<bool> SHOW_MISSION_VISIBLE{"SHOW_MISSION_VISIBLE"};  // false: another panel takes its place
inline Event<int> SHOW_GET_EQUIP_WAYS{"SHOW_GET_EQUIP_WAYS"};     // the route menu of this mission
inline Event<> BREAK_AUTO_FIND_WALK{"BREAK_AUTO_FIND_WALK"};      // a window opened from that menu was closed

// Its guide arrows.
inline Event<IdleArrow> MAINUI_MISSION_ROCKET_GUIDE{"MAINUI_MISSION_ROCKET_GUIDE"};
inline Event<> REMOVE_MISSION_GUIDE{"REMOVE_MISSION_GUIDE"};
/// The device's switch for running the main mission automatically has changed.
inline Event<> STOP_AUTO_AUTO_RUN_MAIN_MISSION{"STOP_AUTO_AUTO_RUN_MAIN_MISSION"};

// Its card for the task of the idle stages.
inline Event<> GUIDE_CLICK_HANGTASK_LINK{"GUIDE_CLICK_HANGTASK_LINK"};  // point at the card again
inline Event<> REMOVE_GUAJI_MISSBG_GUIDE{"REMOVE_GUAJI_MISSBG_GUIDE"};
/// PlayerGuideModule::isAutoChuangGuanGuiding has changed.
inline Event<> UPDATE_AUTO_FIGHT_CHUANG_GUAN_GUIDE{"UPDATE_AUTO_FIGHT_CHUANG_GUAN_GUIDE"};

/// Something was gathered in the main city; its monster type.
inline Event<int> M_MONSTER_TOUCH_TOC{"M_MONSTER_TOUCH_TOC"};
}  // namespace EventType
