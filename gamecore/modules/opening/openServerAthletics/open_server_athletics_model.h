// The contests and offers that share the competition window, a store for each.
#pragma once
#include <map>

#include "gamecore/config/tables/acc_recharge.h"
#include "gamecore/config/tables/open_act_shop.h"
#include "gamecore/config/tables/open_ceremony.h"
#include "gamecore/config/tables/open_skill_act.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/open_shop.h"
#include "gamecore/proto/records/reward.h"

template <class Row>
struct OpeningTier {
  const Row* row;
  int status;  // 0 not reached, 1 claimable, 2 claimed
};

/// Four tiers for the ingots recharged today.
struct AccRechargeModel : BaseModel<AccRechargeModel> {
  void setRewardList(const std::vector<p_reward>& list);
  bool hasNotice() const;
  /// Each tier is a quarter of the way.
  float percent() const;

  std::int64_t end_time = 0;
  int acc_gold = 0;
  std::vector<OpeningTier<AccRechargeRow>> tiers;  // by id
  bool viewed = false;
  Signal<> changed;
};

/// Discounted goods of which a few can be bought each day.
struct OpenShopModel : BaseModel<OpenShopModel> {
  struct Offer {
    const OpenActShopRow* row;
    int remain_num;
  };
  void setSaleList(const std::vector<p_sale_item>& list);
  bool hasNotice() const { return !offers.empty() && offers.front().remain_num > 0; }

  std::vector<Offer> offers;  // those sold out last
  Signal<> changed;
};

/// Rewards for bringing the five wing talents to their top, and one for all five.
struct OpenSkillActModel : BaseModel<OpenSkillActModel> {
  static constexpr int kNodes = 6;
  /// Null for a node without a row.
  static const OpenSkillActRow* getConfigByIndex(int node);
  bool isClaimed(int node) const;
  bool hasNotice() const;

  std::int64_t end_time = 0;
  std::map<int, int> statusById;
  Signal<> changed;
};

/// A ceremony: days for wings, mounts or strange fire, each with one level to reach.
struct SystemAthleticsModel : BaseModel<SystemAthleticsModel> {
  void setRewardList(const std::vector<p_reward>& list);
  /// The place of today's tier, from 0; the first when the list lacks it.
  int today() const;
  std::string_view getActName() const {
    return actType == 1 ? "光翼盛典" : actType == 2 ? "坐骑盛典" : "异火盛典";
  }
  bool hasNotice() const;

  int actType = 1, today_id = 0;
  std::int64_t end_time = 0;
  std::vector<OpeningTier<OpenCeremonyRow>> tiers;  // by id
  Signal<> renewed, changed;                        // by a whole state; by that or a claim
};

namespace OpenServerAthleticsModel {
enum SystemType { GUANGYI = 1, MOUNT, XFIRE };
/// Today's ceremony for that system; null when it has none today.
const OpenCeremonyRow* getNowConfig(int systemType);
}  // namespace OpenServerAthleticsModel
