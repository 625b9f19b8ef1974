// Dormant: a boss a day for the reborn, on a map for every two grades. Its page, the panel on its map and the
// popup after the fight.
#pragma once
#include "gamecore/config/tables/zhuansheng_boss.h"
#include "gamecore/modules/bosses/boss_widgets.h"
#include "gamecore/modules/instances/boss/boss_base_view.h"
#include "gamecore/proto/grade_boss.h"

struct GradeBossResult {
  bool isWin = false;
  int mapId = 0;  // 0: the first boss's
};

namespace EventType {
inline Event<> REQUEST_GRADE_BOSS_INFO{"REQUEST_GRADE_BOSS_INFO"};
inline Event<int> REQUEST_GRADE_BOSS_FETCH{
    "REQUEST_GRADE_BOSS_FETCH"};  // 1 the plain reward, 2 the multiplied
inline Event<const m_grade_boss_info_toc&> GRADE_BOSS_INFO{"GRADE_BOSS_INFO"};
inline WindowEventOf<GradeBossResult> OPEN_CLOSE_GRADEBOSS_FINISH_VIEW{"OPEN_CLOSE_GRADEBOSS_FINISH_VIEW"};
}  // namespace EventType

class GradeBossView : public BossHallPage {
 public:
  static constexpr const char* title = "转生BOSS";
  GradeBossView();

 private:
  void show(const ZhuanshengBossRow& boss, int timesLeft);
  Ref<> boss_;
};

class GradeBossMsgView : public BossBaseView {
 public:
  explicit GradeBossMsgView(const ZhuanshengBossRow& boss);
  /// Offers the reward.
  void bossKilled();
  void rewardClaimed() { ui::removeSelf(fetchView_); }

 private:
  static void quit();
  void showKills(bool killed);

  const ZhuanshengBossRow& boss_;
  Ref<> kills_, fetchView_;
};

class GradeBossFinishView : public ui::BasePanel {
 public:
  explicit GradeBossFinishView(const OpenClose& how);

 private:
  static void addAdvice(const ui::Form& form, int mapId);
};
