// Leads through a fight against a rebirth boss. While the feature sleeps, its replies have no listener.
#include "gamecore/common/feature.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/bosses/bossFB/boss_page_window.h"
#include "gamecore/modules/bosses/bossFB/grade/grade_boss_views.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/boss/boss_events.h"

namespace {

class GradeBossController : public Feature {
 public:
  void init() override {
    // The page and the reward window dispatch these two events instead of sending messages
    // themselves.
    listen(EventType::REQUEST_GRADE_BOSS_INFO, [] { ProtoManager::send(m_grade_boss_info_tos{}); });
    listen(EventType::REQUEST_GRADE_BOSS_FETCH,
           [](int type) { ProtoManager::send(m_grade_boss_fetch_tos{static_cast<std::uint8_t>(type)}); });
    window<BossPageWindow<GradeBossView>>(
        EventType::OPEN_CLOSE_GRADE_BOSS_PAGE,
        {.sheets = {"allPlist/gradeBoss.plist", "allPlist/tiaozhanboss.plist"}, .dormant = true});
    window<GradeBossFinishView>(EventType::OPEN_CLOSE_GRADEBOSS_FINISH_VIEW,
                                {.sheets = {"allPlist/gradeBossFinish.plist"}, .dormant = true});
    // The requests and windows above are registered even while the feature sleeps. The listeners
    // below are not, as they would react to map changes that concern other features.
    if (!Dormant::awake) return;

    // Other pages may ask for maps through this event as well; mapEntered() sorts them out.
    listen(EventType::REQUEST_COMMON_FB_ENTER, [this](int mapId) { curMapId_ = mapId; });
    listen(EventType::CHANGED_MAP_A, [this] { mapEntered(); });
    on<m_grade_boss_info_toc>(
        [](auto& info) { Dispatcher::dispatchEvent(EventType::GRADE_BOSS_INFO, info); });
    on<m_grade_boss_result_toc>([this](const m_grade_boss_result_toc& fight) {
      // A defeat shows the popup at once. A victory first offers the reward, and its popup waits
      // for the reply to the fetch.
      if (fight.result != 1) return showResult(false);
      if (panel_) panel_->bossKilled();
    });
    on<m_grade_boss_fetch_toc>([this](auto&) {
      if (panel_) panel_->rewardClaimed();
      showResult(true);
    });
  }

 private:
  /// The maps are those of personal bosses too, so only the one that was asked for here gets the panel.
  void mapEntered() {
    // The exchange uses the id up at the first map change, whether it matches or not. A later
    // visit to the same map by another way therefore gets no panel.
    const auto* boss = gameconfig::zhuansheng_boss[std::exchange(curMapId_, 0)];
    if (!boss || boss->map != GameGlobal.map.mapId) return;
    BossWidgets::closeHall();
    auto panel = make<GradeBossMsgView>(*boss);
    // Taken before the move below, after which the local pointer no longer holds the panel.
    panel_ = refTo(*panel);
    BossController::setBossViewElement(std::move(panel));
  }

  void showResult(bool isWin) const {
    // The panel may be gone by now; map 0 then stands in for its id.
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_GRADEBOSS_FINISH_VIEW,
                              {.data = GradeBossResult{isWin, panel_ ? panel_->mapId() : 0}});
  }

  int curMapId_ = 0;  // asked for, and not yet entered
  Ref<GradeBossMsgView> panel_;
};
const FeatureOf<GradeBossController> gradeBossController{"bossFB"};

}  // namespace
