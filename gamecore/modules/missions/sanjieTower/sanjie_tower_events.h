// The events of the tower.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/sanjie_tower.h"

/// The server has answered a sweep request.
struct TowerSweepNotice {
  int key;
  bool succ;
};

namespace EventType {
inline WindowEvent OPEN_CLOSE_SANJIE_TOWER_VIEW{"OPEN_CLOSE_SANJIE_TOWER_VIEW"};
/// The panel of a layer that is being fought.
inline WindowEventOf<m_sanjie_tower_enter_toc> OPEN_CLOSE_SANJIE_TOWER_FB_VIEW{
    "OPEN_CLOSE_SANJIE_TOWER_FB_VIEW"};
inline Event<> SANJIE_TOWER_GET_REWARD{"SANJIE_TOWER_GET_REWARD"};  // today's reward has been taken
inline Event<TowerSweepNotice> SANJIE_TOWER_NOTIFY_SWEEP{"SANJIE_TOWER_NOTIFY_SWEEP"};
}  // namespace EventType
