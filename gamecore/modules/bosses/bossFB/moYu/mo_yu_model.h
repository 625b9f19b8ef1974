// The ladder of bosses that the whole server fights together, one after another, and the player's challenges.
#pragma once
#include <map>
#include <vector>

#include "gamecore/config/tables/sharesrv_boss.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/sharesrv_boss.h"

class MoYuModel : public BaseModel<MoYuModel> {
 public:
  static constexpr int system = 76;  // opens at its level
  enum Status { locked, challenged, cleared };

  void initList(const m_sharesrv_boss_list_toc& list);
  void updateInfor(const m_sharesrv_boss_update_toc& update);
  void updateInforGetRewards(const m_sharesrv_boss_reward_toc& reply);
  Signal<> listed;   // the full list has come
  Signal<> updated;  // some bosses or the counts have changed

  /// Every boss, by its id.
  static const std::vector<const SharesrvBossRow*>& getConfig();
  /// A boss that the server has not named is locked.
  const p_share_boss_info& getListInforByFbId(int fbId) const;
  /// The place in getConfig(), from 1, of the first boss with something to do; else the last.
  int getDefaultPageIndex() const;

  int remainTime = 0;   // challenges left
  int recoverTime = 0;  // the server time at which the next one is back; 0: none is missing

  /// The player has the level and the grade to claim the reward for clearing it.
  static bool isOpenByFbId(int fbId);
  bool isNoticeByFbId(int fbId) const;
  bool isNotice() const;

 private:
  std::map<int, p_share_boss_info> fbList_;
};
