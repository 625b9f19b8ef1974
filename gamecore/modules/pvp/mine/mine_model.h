// Mining: the player hires a miner who digs for a while, and may rob the miners of others.
#pragma once
#include <map>
#include <optional>

#include "gamecore/common/main_notice.h"
#include "gamecore/config/tables/mirror_mining.h"
#include "gamecore/config/tables/mirror_mining_upgrade.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/mirror_mining.h"

class MineModel : public BaseModel<MineModel> {
 public:
  enum MinerStatus { digging = 1, finished };
  struct Tries {
    int left = 0, most = 0;  // of a day
    std::string text() const;
  };
  struct Yield {
    int item = 0, dug = 0, robbable = 0;
  };

  /// The row of that quality; the first for one that the table lacks.
  static const MirrorMiningRow& miner(int quality);
  static const MirrorMiningRow& settings() { return miner(1); }
  static std::vector<Yield> yieldOf(const MirrorMiningRow& miner);

  // --- The player's run ---
  void updateMineInfo(const m_mirror_mining_info_toc& record);
  const std::optional<m_mirror_mining_info_toc>& getMineInfo() const { return mining_info_; }
  Signal<> mineInfoChanged;
  const MirrorMiningRow& myMiner() const { return miner(mining_info_ ? mining_info_->miner_type : 1); }
  bool is(MinerStatus status) const { return mining_info_ && mining_info_->miner_status == status; }
  bool isBestMiner() const;
  /// What the next attempt at a better miner costs; null while the state is unknown.
  const MirrorMiningUpgradeRow* nextUpgrade() const;
  Tries getMineNum() const;
  Tries getGrobNum() const;
  bool isNotice() const { return static_cast<bool>(has_notice_); }
  bool needGuide() const { return guide_tag && mining_info_ && mining_info_->is_guide; }

  bool guide_tag = true;                                         // until the hire window has been closed once
  std::optional<m_mirror_mining_finish_toc> mining_reward_info;  // waits to be collected
  Watched<m_mirror_mining_logs_toc> mining_logs;
  std::map<int, int> grob_data;  // by the monster id of a miner on this map; 0: may be robbed

 private:
  std::optional<m_mirror_mining_info_toc> mining_info_;
  MainNotice has_notice_{{.icon = "jingji"}};
};
