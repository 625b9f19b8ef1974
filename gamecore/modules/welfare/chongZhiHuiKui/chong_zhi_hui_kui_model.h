// Two activities of a new server, one about the thunder hammer and one about suits. Each has a rebate on what
// is recharged and a competition.
#pragma once
#include <map>
#include <optional>

#include "gamecore/config/tables/competition.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/competition.h"
#include "gamecore/stores/goods_model.h"

class ChongZhiHuiKuiModel : public BaseModel<ChongZhiHuiKuiModel> {
 public:
  enum Type { hammerRebate = 1, hammerContest = 3, suitRebate = 4, suitForAll = 6, suitContest = 7 };
  enum State { claimable = 1, notReached, claimed };

  struct Tier {
    const CompetitionRow* row;
    int key, state;
  };
  struct Contest {
    int endTime = 0;
    int reached = 0;          // a rebate's ingots of today, a competition's grade
    std::vector<Tier> tiers;  // by state, then by key
  };

  /// A key is the `id` of a rebate's row, or the place of a competition's row among those of its type.
  void setRechargeData(int type, int endTime, int reached, const std::vector<p_k_v>& entries);
  const Contest& contest(Type) const;
  Signal<Type> changed;

  /// In the order of their serial numbers.
  static std::vector<const CompetitionRow*> rowsOf(int type);
  static std::vector<GoodsPtr> rewardsOf(const CompetitionRow&);

  /// How many tiers wait behind a tab. The suit competition is not claimed by hand.
  int getShenQiTipNum(Type) const;
  bool baoJiLaiXiHasReward() const {
    return getShenQiTipNum(hammerRebate) + getShenQiTipNum(hammerContest) > 0;
  }
  bool taoZhuangBiPingHasReward() const { return getShenQiTipNum(suitRebate) > 0; }
  /// The days left, today included, of the running tier that ends first.
  static std::optional<int> getActivityOfMinDay(Type);

  Watched<int> quanMingState;  // of the suit reward for the whole server

 private:
  std::map<int, Contest> contests_;
};
