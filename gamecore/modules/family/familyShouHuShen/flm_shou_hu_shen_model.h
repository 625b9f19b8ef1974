// The guardian gods: a chain of bosses that a family wears down together.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/sharefml_boss.h"

struct SharefmlBossRow;

class FlmShouHuShenModel : public BaseModel<FlmShouHuShenModel> {
 public:
  enum Status { locked = 0, open, cleared };

  void initModel();
  void initList(const m_sharefml_boss_list_toc& reply);
  void updateInfor(const m_sharefml_boss_update_toc& reply);
  void updateInforGetRewards(const m_sharefml_boss_reward_toc& reply);
  void leaveFamily();

  /// The table's rows by id; a row's place, from 1, is its page.
  const std::vector<const SharefmlBossRow*>& getConfig() const { return config_; }
  /// The first boss that is open or has a reward waiting, else the last.
  int getDefaultPageIndex() const;
  const p_share_boss_info* getListInforByFbId(int fbId) const;
  /// Whether the player has the level and grade for the pass reward.
  static bool isOpenByFbId(int fbId);
  bool isNoticeByFbId(int fbId) const;
  bool isNotice() const;

  int remainTime = 0, allTime = 0;  // challenges left, and the allowance
  int recoverTime = 0;              // when the next one comes back; 0 or less: none is pending
  Signal<> listed, updated;

 private:
  void merge(const std::vector<p_share_boss_info>& bosses);

  std::vector<const SharefmlBossRow*> config_;
  std::vector<p_share_boss_info> fbList_;
};
