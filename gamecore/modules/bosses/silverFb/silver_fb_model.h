// The silver instance, in which the player collects five kinds of crystals. Their total purity decides the
// reward.
#pragma once
#include <optional>

#include "gamecore/config/cells.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/provisional/bosses.h"

struct SilverFbModel : BaseModel<SilverFbModel> {
  static constexpr int mapId = MapId::silverInstance;

  Watched<std::optional<m_copy_silver_fb_toc>> fbInfo;

  /// The first of the kinds with the least purity; 0 while nothing is known.
  int getMonsterId() const;
  /// Empty below the first tier.
  static std::vector<gameconfig::Reward> getRewardByPurity(int purity);
};
