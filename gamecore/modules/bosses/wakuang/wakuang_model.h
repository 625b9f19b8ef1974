// How long the player has mined, and how tired that makes a miner.
#pragma once
#include <array>
#include <optional>

#include "gamecore/config/tables/mining_fb.h"
#include "gamecore/manager/base_model.h"

struct WakuangModel : BaseModel<WakuangModel> {
  static constexpr std::array ores = {5200041, 5200042, 5200043, 5200044};

  Watched<std::optional<int>> totalTime;  // seconds; empty before the server has said

  /// Null while the time is unknown.
  const MiningFbRow* getStamina() const {
    const MiningFbRow* stamina = nullptr;
    if (!totalTime.get()) return stamina;
    for (const MiningFbRow& row : gameconfig::miningFb) {
      stamina = &row;
      if (*totalTime.get() < row.working_time) break;
    }
    return stamina;
  }
};
