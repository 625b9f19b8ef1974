// The events of families.
#pragma once
#include <vector>

#include "gamecore/manager/dispatcher.h"

struct m_family_escort_prisoner_pos_toc;
struct m_race_kill_notify_toc;
struct p_family_log;
struct p_family_recommend;
struct p_family_red_packets_log;

/// The `type` of OPEN_CLOSE_FAMILY_VIEW. Closing needs one; opening without one shows the panel to members
/// and the list to everybody else.
namespace FamilyWindow {
enum : int { list = 1, my };
}

/// The `index` of OPEN_CLOSE_FAMILY_VIEW: an entry of the panel's menu. Only managers have the applications.
namespace FamilyEntry {
enum : int { info = 1, members, activities, guardians, depot, redPackets, totem, applications };
}

/// What an entry of the family's log tells.
namespace FamilyNews {
enum : int {
  joined = 1,
  left,
  expelled,
  appointed,
  donated,
  gave = 7,  // equipment to the depot
  exchanged,
  destroyed,
  cleaned = 13,
  impeached
};
}

namespace EventType {
inline WindowEvent OPEN_CLOSE_FAMILY_VIEW{"OPEN_CLOSE_FAMILY_VIEW"};
// The two windows that it leads to.
inline WindowEvent OPEN_CLOSE_FAMILY_LIST_VIEW{"OPEN_CLOSE_FAMILY_LIST_VIEW"};
inline WindowEvent OPEN_CLOSE_FAMILY_PANEL{"OPEN_CLOSE_FAMILY_PANEL"};

inline WindowEvent OPEN_CLOSE_FAMILY_TANKE_VIEW{"OPEN_CLOSE_FAMILY_TANKE_VIEW"};  // the impeachment vote
inline WindowEventOf<std::vector<p_family_recommend>> OPEN_CLOSE_FAMILY_TUIJIAN_VIEW{
    "OPEN_CLOSE_FAMILY_TUIJIAN_VIEW"};
inline WindowEvent OPEN_JINDI_TEAM_VIEW{"OPEN_JINDI_TEAM_VIEW"};  // the teams of the forbidden land

inline Event<double> YAOQING_JOIN_FAMILY{"YAOQING_JOIN_FAMILY"};  // invites the player with this role id
/// With `true` the whole log, else one new entry.
inline Event<bool, const std::vector<p_family_log>&> UPDATE_FAMILY_LOGS{"UPDATE_FAMILY_LOGS"};
inline Event<const p_family_red_packets_log&> UPDATE_REDPACKETS_LOG{"UPDATE_REDPACKETS_LOG"};
inline Event<const m_family_escort_prisoner_pos_toc&> YASONG_MONSTER_POS{"YASONG_MONSTER_POS"};
/// Every kill broadcast, from its owner. The gathering map and the night battle show it as a banner.
inline Event<const m_race_kill_notify_toc&> RACE_KILL_NOTIFIED{"RACE_KILL_NOTIFIED"};

// Dormant windows; the others are in dormant/dormant_events.h.
inline WindowEvent OPEN_CLOSE_FAMILY_MAP_ENTER_VIEW{"OPEN_CLOSE_FAMILY_MAP_ENTER_VIEW"};
inline WindowEvent OPEN_CLOSE_FAMILY_SACRIFICE_VIEW{"OPEN_CLOSE_FAMILY_SACRIFICE_VIEW"};
inline WindowEvent OPEN_CLOSE_FAMILY_SHOP_VIEW{"OPEN_CLOSE_FAMILY_SHOP_VIEW"};
}  // namespace EventType
