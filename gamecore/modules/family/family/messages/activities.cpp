// The replies of the family's activities, and the panels that stand on their maps.
#include "gamecore/common/feature.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/popups.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/family_boss_fb.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/family/family/activities/activity_views.h"
#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/family_boss_fb.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/util/clean_text.h"

namespace {

// Takes the server's messages about family activities into FamilyModel and keeps the panels on the
// activity maps in step with the player's place. Each map change runs keepPanel for the forbidden
// land, the boss floors and the gathering, which opens or removes their panels; messages in
// between reach a panel if it is there. The escort goes another way: its panel opens with the
// first news of the cart and leaves with the end notice, or when the model no longer has the run
// under way. The rewards and kill notices are shown as separate views.
class FamilyActivities : public Feature {
 public:
  void init() override {
    on<m_family_activity_info_toc>([](auto& reply) { model().setFamilyActivityData(reply.activity_list); });
    listen(EventType::CHANGED_MAP_A, [this] { changedMap(); });
    hearForbiddenLand();
    hearBossFloors();
    hearEscort();
    hearGathering();
  }

 private:
  static FamilyModel& model() { return FamilyModel::getInstance(); }

  // The forbidden land data is emptied first, because that test asks whether its panel is still
  // held, and the next line removes the panel.
  void changedMap() {
    if (forbiddenLand_ && !FamilyModel::isInFamilyActivityMap()) model().setJinDiInfor({});
    keepPanel(forbiddenLand_, FamilyModel::isInFamilyActivityMap());
    keepPanel(bossFloor_, FamilyModel::isInFamilyBossMap());
    keepPanel(gathering_, FamilyModel::isInFamilyCollectMap());
  }

  // A panel that is already up stays as it is, so going from one map of an activity to another
  // does not rebuild it. The family panel and the team window are closed just when a new map panel
  // appears.
  template <class Panel>
  static void keepPanel(Ref<Panel>& panel, bool wanted) {
    if (!wanted) return ui::removeSelf(panel);
    if (panel) return;
    panel = FamilyUi::showMapPanel<Panel>();
    FamilyController::closeFamilyPanel();
    Dispatcher::dispatchEvent(EventType::OPEN_JINDI_TEAM_VIEW, {.tag = OpenClose::close});
  }

  void hearForbiddenLand() {
    on<m_family_forbidden_fb_team_list_toc>([](auto& reply) { model().setjinDiTeamList(reply.team_infos); });
    on<m_family_forbidden_team_update_toc>([](auto& push) { model().updateJinDiTeamList(push); });
    on<m_family_forbidden_fb_process_toc>([](auto& push) { model().setJinDiInfor(push); });
    on<m_family_forbidden_fb_start_toc>([this](auto& push) {
      // A start without a role name gives no tip, but the countdown still runs on the panel.
      if (!push.role_name.empty())
        ui::showTip(FamilyUi::green(quotedName(push.role_name) + "开始了禁地挑战"));
      if (forbiddenLand_) forbiddenLand_->showOpenTimeEff(push.countdown);
    });
    on<m_family_forbidden_fb_stop_toc>([this](auto& push) {
      ui::showTip(FamilyUi::green(quotedName(push.role_name) + "取消了帮会禁地开启，请耐心等待。"));
      if (forbiddenLand_) forbiddenLand_->removeOpenTimeEff();
    });
    on<m_family_forbidden_fb_reward_toc>([](auto&) {});
  }

  void hearBossFloors() {
    // Away from the boss floors the answer is yes; on one of them it is yes once the model has the
    // boss as dead.
    scenePorts.mayLeaveMap = [] { return !FamilyModel::isInFamilyBossMap() || model().isFamilyBossDead; };
    listen(EventType::FAMILY_COPY_ENTERED, [this](const m_copy_enter_toc& floor) {
      // The floor goes into the model before the panel is told, since initMonsterInfor gets no
      // argument. When no panel is up yet, the data waits there.
      model().familyBossMonsterData = floor;
      if (bossFloor_) bossFloor_->initMonsterInfor();
    });
    on<m_family_boss_fb_enter_reward_toc>([](auto& push) { announceFloorReward(push.map_id); });
  }

  /// Entering a floor earns the reward of the one above.
  static void announceFloorReward(int mapId) {
    // Rows are looked up by map id, so entering map 5 pays out row 4. An id of 0 or less has no
    // floor above it, and a missing row of either table means no tip.
    const FamilyBossFbRow* above = mapId > 0 ? gameconfig::family_boss_fb[mapId - 1] : nullptr;
    const MapServerVoRow* map = gameconfig::mapServerVO[mapId];
    if (!above || !map) return;
    Markup text = HtmlUtil::font("进入", "#bcb3a2", 16) + HtmlUtil::font(map->map_name, "#04d7ff", 16) +
                  HtmlUtil::font("获得", "#bcb3a2", 16);
    for (const GoodsPtr& goods : FamilyBossFBInforView::rewardsOf(*above))
      text += FamilyUi::itemName(goods->typeid_, 16, "", fmt::format("*{}", goods->num));
    ui::showTip(text);
  }

  void hearEscort() {
    listen(EventType::ACTIVITY_DELIVERED, [](const m_activity_deliver_toc& reply) {
      if (reply.id != FamilyActivity::escortActivityId) return;
      // This finishes what the leader or deputy began on the activities page: that page asks for
      // the teleport, and the run is started here after the delivery, while it still waits to
      // begin.
      if (model().getEscortStatus() == FamilyActivity::waiting && model().isLeaderOrDeputy())
        ProtoManager::send(m_family_escort_prisoner_start_tos{});
      FamilyController::closeFamilyPanel();
    });
    on<m_family_escort_prisoner_info2_toc>([this](auto& cart) {
      // News of the cart may come many times; the first builds the panel, and each one updates it.
      if (!escort_) escort_ = FamilyUi::showMapPanel<FamilyYaSongView>();
      model().setYaBiaoState(true);
      escort_->updateBiaoCheHp(cart);
    });
    on<m_family_escort_prisoner_pos_toc>(
        [](auto& place) { Dispatcher::dispatchEvent(EventType::YASONG_MONSTER_POS, place); });
    on<m_family_escort_prisoner_notify_toc>([this](auto& end) {
      // While a reward view is held, a further notice does not put a second one on top.
      if (end.can_reward && !escortReward_)
        escortReward_ = PanelManager::pushView(newFamilyYaBiaoRewardView(end));
      model().setYaBiaoState(false);
      ui::removeSelf(escort_);
    });
    // The end of the run may have been announced while the line was down. Leaving the family ends it, too.
    hold(model().activitiesChanged.listen([this] {
      if (model().getEscortStatus() == FamilyActivity::underWay) return;
      model().setYaBiaoState(false);
      ui::removeSelf(escort_);
    }));
  }

  void hearGathering() {
    on<m_family_collect_score_toc>([this](auto& push) {
      if (gathering_) gathering_->updateMyInfor(push.score_info);
    });
    on<m_family_collect_rank_toc>([this](auto& push) {
      if (gathering_) gathering_->updateRankListInfor(push.top_ranks);
    });
    on<m_family_collect_end_toc>([](auto& end) {
      // The message is copied into the closure, because the view may be opened long after this
      // handler has returned.
      ui::showWhenFree("gathering",
                       [end] { return PanelManager::pushView(newFamilyCollectRewardView(end)); });
    });
    listen(EventType::RACE_KILL_NOTIFIED, [this](const m_race_kill_notify_toc& kill) {
      if (!FamilyModel::isInFamilyCollectMap() && GameGlobal.map.mapId != MapId::nightBattle) return;
      // The banner before is taken down first, so that quick kills do not pile up.
      PanelManager::popView(killBanner_);
      killBanner_ = showPkNoticePanel(kill);
    });
  }

  // Messages can arrive while a panel is not up, so handlers test these references before they use
  // them.
  Ref<JinDiFBInforView> forbiddenLand_;
  Ref<FamilyBossFBInforView> bossFloor_;
  Ref<FamilyColectView> gathering_;
  Ref<FamilyYaSongView> escort_;
  Ref<StackView> escortReward_, killBanner_;
};
const FeatureOf<FamilyActivities> familyActivities{"family"};

}  // namespace
