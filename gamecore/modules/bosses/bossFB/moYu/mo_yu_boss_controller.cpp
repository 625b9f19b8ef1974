// Hears of the bosses that the server shares, and shows the panel of a fight against one.
#include "gamecore/common/feature.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/system_open.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_model.h"
#include "gamecore/modules/bosses/bossFB/moYu/mo_yu_model.h"
#include "gamecore/modules/bosses/boss_widgets.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/boss/boss_base_view.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/dungeon/fb_count_down_model.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/value_line.h"

namespace {

// The panel beside the map during a fight: the goal, the rewards for taking part and a countdown.
// It removes itself on the next CHANGED_MAP_A, so the controller does not have to take it down.
class MoYuBossFbInforView : public BossBaseView {
 public:
  // The base gets an end of at least 1, while countDownTo below gets the end as it came, so an end
  // of 0 starts no countdown.
  MoYuBossFbInforView(const SharesrvBossRow& boss, int endTime)
      : BossBaseView({.title = GameUtil::getMonsterName(boss.boss_id),
                      .size = {250, 296},
                      .endTime = std::max(endTime, 1),
                      .exit = [this] { Instances::askToLeave(*this, BossController::m_copy_quit_tos); },
                      .exitText = "退出"}) {
    // The layout is that of a panel without the line for the time.
    const ui::Form form{*ui::addChild(layer(), ui::newNode(), at(0, 26)), "MoYuBossFbInforView"};
    form.left("goalCaption", ui::newLabel("完成条件：", {.size = 18, .color = ui::color::orange2}));
    form.left("goal", ui::newValueLine("击杀", "怪物0/1", ui::color::red));
    form.left("rewardCaption", ui::newLabel("奖励预览：", {.size = 18, .color = ui::color::orange2}));
    form.left("drops", newSmallRewardRow(goodsOf(GameUtil::parseReward(boss.enter_reward))));
    countDownTo(endTime);
    // The map closes soon after the boss's death.
    listen(EventType::UPDATE_SPARE_TIME, [this](const m_map_option_toc& push) {
      // The push carries an end time on the server's clock and not a duration, so the base's end
      // and the visible countdown are both set from the same value.
      setEndTime(push.countdown);
      countDownTo(push.countdown);
    });
    // Also when the same map is entered for another fight.
    listen(EventType::CHANGED_MAP_A, [this] { removeFromParent(); });
  }

 private:
  // Turns an end time into what is left of it: an end of 1000 at server time 940 counts down from
  // 60. An end that is now or past shows nothing.
  void countDownTo(std::int64_t endTime) {
    if (const auto left = endTime - GameGlobal.serverTime; left > 0)
      FBCountDownModel::showCountDown(*this, {.totalNum = static_cast<int>(left), .offsetY = 140});
  }
};

// Passes the server's messages on to MoYuModel. Each handler that changes the store calls
// updateTipNum afterwards, because the hall's hint is worked out from the stored state.
class MoYuBossController : public Feature {
 public:
  void init() override {
    // A player below the opening level sends nothing here; the level listener below asks for the
    // list once that level is reached.
    const auto requestIfOpen = [] {
      if (myRole.level >= openLevel()) requestList();
    };
    onGameEnter(requestIfOpen, 1.5);
    // Asks only when the opening level is crossed. If it were 80, a rise from 79 to 80 or from 78
    // to 85 would ask, and one from 80 to 81 would not.
    listen(EventType::ROLE_LEVEL_CHANGED, [](const LevelChange& level) {
      if (level.oldValue < openLevel() && level.newValue >= openLevel()) requestList();
    });

    // The list is taken by value so that bosses without a row can be dropped before they are
    // stored. Kept, such a boss could light the hint through isNotice while the tab, which is
    // built from the rows, has no card for it.
    on<m_sharesrv_boss_list_toc>([this](m_sharesrv_boss_list_toc list) {
      std::erase_if(list.info_list, isUnknown);
      model_.initList(list);
      BossFBModel::getInstance().updateTipNum();
    });
    on<m_sharesrv_boss_update_toc>([this](m_sharesrv_boss_update_toc update) {
      std::erase_if(update.update_list, isUnknown);
      model_.updateInfor(update);
      BossFBModel::getInstance().updateTipNum();
    });
    // This needs no filter, since the model changes only a boss that it already holds.
    on<m_sharesrv_boss_reward_toc>([this](const m_sharesrv_boss_reward_toc& reply) {
      ui::showTip("领取成功");
      model_.updateInforGetRewards(reply);
      BossFBModel::getInstance().updateTipNum();
    });
    // The hall closes even if the boss has no row; only the panel needs one. A panel that is still
    // up is kept, so a second reply does not put another over it.
    on<m_sharesrv_boss_enter_toc>([this](const m_sharesrv_boss_enter_toc& reply) {
      BossWidgets::closeHall();
      const SharesrvBossRow* boss = rowOf(reply.fb_id);
      if (boss && !panel_) panel_ = ui::showSidePanel(make<MoYuBossFbInforView>(*boss, reply.end_time));
    });
    // What these two change arrives as an update.
    on<m_sharesrv_boss_sweep_toc>([](auto&) {});
    on<m_sharesrv_boss_report_toc>([](auto&) {});
  }

 private:
  static int openLevel() { return GameUtil::getOpenLevel(MoYuModel::system); }
  static void requestList() { ProtoManager::send(m_sharesrv_boss_list_tos{}); }
  // Gives null for an unknown id and logs it, so callers must test the result.
  static const SharesrvBossRow* rowOf(int fbId) {
    const SharesrvBossRow* row = gameconfig::sharesrv_boss[fbId];
    if (!row) Log::warn("bossFB", "shared boss {} has no row and is skipped", fbId);
    return row;
  }
  static bool isUnknown(const p_share_boss_info& boss) { return !rowOf(boss.fb_id); }

  MoYuModel& model_ = MoYuModel::getInstance();
  Ref<> panel_;
};
const FeatureOf<MoYuBossController> moYuBossController{"bossFB"};

}  // namespace
