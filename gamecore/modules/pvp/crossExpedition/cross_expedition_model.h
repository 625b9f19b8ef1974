// The cross-server island, and the gate that keeps many features closed on cross-server maps.
#pragma once
#include <functional>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/cross_expmission.h"

class CrossExpeditionModel : public BaseModel<CrossExpeditionModel> {
 public:
  /// The player is on a cross-server map, the island's or any other.
  static bool isInYuanYangDaoRule();
  /// False on such a map, where the player is offered the way back to the ferryman. `onLeave` runs when the
  /// player takes it; the caller's window may be gone by then.
  static bool canOpenFunction(std::function<void()> onLeave = {});

  /// The island's demon hunt; empty before the server has sent it.
  const m_cross_expmission_info_toc& getFuMoMissionData() const { return fuMoMission; }
  m_cross_expmission_info_toc fuMoMission;
};
