// The events of the family's demon hunt.
#pragma once
#include "gamecore/manager/dispatcher.h"

struct m_family_zhumo_panel_toc;

namespace EventType {
inline WindowEvent OPEN_CLOSE_FAMILY_TEAM_MANAGER_VIEW{"OPEN_CLOSE_FAMILY_TEAM_MANAGER_VIEW"};
inline WindowEventOf<m_family_zhumo_panel_toc> OPEN_CLOSE_FAMILY_TEAM_ENTRY_VIEW{
    "OPEN_CLOSE_FAMILY_TEAM_ENTRY_VIEW"};
// An empty window, which closes with the second event.
inline WindowEvent OPEN_CLOSE_FAMILY_TEAM_FIGHT_VIEW{"OPEN_CLOSE_FAMILY_TEAM_FIGHT_VIEW"};
inline WindowEvent OPEN_CLOSE_BLACKMARKET_VIEW{"OPEN_CLOSE_BLACKMARKET_VIEW"};

inline Event<int> SEND_TOUCH_FAMILY_RANDOM_MONSTER{
    "SEND_TOUCH_FAMILY_RANDOM_MONSTER"};  // the player has reached it
inline Event<bool> UPDATE_FUBEN_STATE{
    "UPDATE_FUBEN_STATE"};  // true: in the instance, where the mission's panel hides
inline Event<> UPDATE_FAMILY_TEAM_INFO_VIEW{"UPDATE_FAMILY_TEAM_INFO_VIEW"};  // after each mission reply
}  // namespace EventType
