// The carnival: up to four activities that the server opens for a time.
#pragma once
#include <map>
#include <set>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/wonderful.h"

struct CarnivalModel : BaseModel<CarnivalModel> {
  enum Type { doubleRecharge = 1, totalRecharge, dailyConsume, limitBuy };

  struct Tier {
    int id, needed;
    int state;  // 0 not reached, 1 claimable, 2 claimed
    std::vector<p_k_v2> items;
  };
  /// Rewards by the ingots recharged or spent today.
  struct Ladder {
    int today = 0;
    std::vector<Tier> tiers;
  };

  /// The server has switched the carnival on.
  static bool isInState();
  void setOpenActList(const std::vector<p_wonderful_activity_info>& list);
  const p_wonderful_activity_info* getOpenActInfoByType(int type) const;

  void setDoubleRechargeInfo(const std::vector<p_wonderful_double_info>& list);
  void setLadder(Type, Ladder);
  void markClaimed(Type, int id);
  void setLimitBuyInfo(std::vector<p_wonderful_sell> offers);
  void updateLimitBuyInfo(int typeId, int bought);
  static int remaining(const p_wonderful_sell& offer);

  void updateNInfo(const std::vector<std::int32_t>& types);
  bool getNInfoByType(int type) const { return N_info.contains(type); }
  bool isNotice() const { return !N_info.empty(); }

  std::map<int, p_wonderful_activity_info> act_list;
  std::map<int, bool> double_recharge_info;  // by amount: it is still doubled
  std::map<Type, Ladder> ladders;
  std::vector<p_wonderful_sell> limit_buy_info;
  std::set<int> N_info;  // the activities with a red point

  Signal<> tabsChanged;  // which activities are open, or their red points
  Signal<Type> changed;  // the content of one
};
