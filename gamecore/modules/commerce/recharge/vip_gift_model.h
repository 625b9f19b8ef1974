// The VIP record as the server last sent it, and the level gifts that can be bought. The player's level
// itself is `myRole.super_vip_level`.
#pragma once
#include <set>

#include "gamecore/config/tables/super_vip_vo.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/super_vip.h"

class VIPModel : public BaseModel<VIPModel> {
 public:
  static constexpr int trialLevel = 99;
  /// The trial counts as 0.
  static int shownLevel(int level) { return level == trialLevel ? 0 : std::max(level, 0); }
  /// The highest level that the recharge window offers.
  static int topLevel() { return static_cast<int>(gameconfig::superVipVO.size()) - 2; }
  static int nextLevel();
  /// That of level 2 for a level without a row.
  static const SuperVipVoRow& getSuperVipByLevel(int level);

  void setVipInfo(const m_super_vip_info_toc& record);
  const m_super_vip_info_toc& getVipInfo() const { return vipInfo_; }

  void initVipGifts(const std::vector<int>& levels);
  bool checkHasNotify() const { return !vipGifts_.empty(); }
  std::optional<int> getMinNotifyVipLevel() const;
  bool getVipGiftByLevel(int level) const { return vipGifts_.contains(level); }
  Signal<> update_vip_gifts;

 private:
  m_super_vip_info_toc vipInfo_;
  std::set<int> vipGifts_;
};
