// The events of instance requests and their side panels.
#pragma once
#include "gamecore/manager/dispatcher.h"

struct m_activity_deliver_toc;
struct m_map_option_toc;
struct m_world_boss_fb_info_toc;

/// The mission that leads into the trial instance.
struct TrialMission {
  enum Status { unaccepted, accepted, complete };
  int id = 0;
  int accept_level = 0;
  Status current_status = unaccepted;
};

namespace EventType {
/// The server has said when the current instance ends (`countdown`). BossModel holds it already.
inline Event<const m_map_option_toc&> UPDATE_SPARE_TIME{"UPDATE_SPARE_TIME"};
inline Event<const m_world_boss_fb_info_toc&> UPDATE_GUAI_INFO{"UPDATE_GUAI_INFO"};  // the world bosses
inline Event<> M_EXAM_FINISH_TOC_BOSS_VIEW{"M_EXAM_FINISH_TOC_BOSS_VIEW"};           // the trial is passed

// The temple and other instances of the common protocol.
inline Event<int> REQUEST_COMMON_FB_ENTER{"REQUEST_COMMON_FB_ENTER"};  // the map
inline Event<> REQUEST_COMMON_FB_QUIT{"REQUEST_COMMON_FB_QUIT"};       // the player leaves the instance

// Timed activities.
inline Event<int> MAINUI_CREATE_ACTNOTICE{"MAINUI_CREATE_ACTNOTICE"};  // offer to take the player to this one
inline Event<> MAINUI_ACTNOTICE_CHANGE{"MAINUI_ACTNOTICE_CHANGE"};
inline Event<const m_activity_deliver_toc&> ACTIVITY_DELIVERED{"ACTIVITY_DELIVERED"};  // the player is there

// For the features that own these maps. The first two answer with BossController::setBossViewElement.
inline Event<> SECRET_TRIAL_ENTERED{"SECRET_TRIAL_ENTERED"};
inline Event<> GUARD_DUNGEON_ENTERED{"GUARD_DUNGEON_ENTERED"};
inline Event<> GUARD_DUNGEON_LEFT{"GUARD_DUNGEON_LEFT"};  // also raised when the player was not there
inline Event<> REQUEST_QUIT_CROSS_SERVER_BOSS_COPY{"REQUEST_QUIT_CROSS_SERVER_BOSS_COPY"};

inline WindowEvent OPEN_CLOSE_BOSS_VIEW{"OPEN_CLOSE_BOSS_VIEW"};  // type: a BossStyle
inline WindowEvent OPEN_CLOSE_CROSS_SERVER_ONE_VS_ONE_VIEW{"OPEN_CLOSE_CROSS_SERVER_ONE_VS_ONE_VIEW"};
inline WindowEvent OPEN_CLOSE_CS_FAMILYBOSS_VIEW{"OPEN_CLOSE_CS_FAMILYBOSS_VIEW"};
inline WindowEvent OPEN_CLOSE_HE_FU_HUO_DONG_VIEW{"OPEN_CLOSE_HE_FU_HUO_DONG_VIEW"};
/// type: 1 the world boss, 2 the family boss, 3 the celebration boss
inline WindowEvent OPEN_CLOSE_WORLD_BOSS_FB_VIEW{"OPEN_CLOSE_WORLD_BOSS_FB_VIEW"};
inline WindowEventOf<TrialMission> ENTER_HEROFB_ENTRY_VIEW{"ENTER_HEROFB_ENTRY_VIEW"};
}  // namespace EventType
