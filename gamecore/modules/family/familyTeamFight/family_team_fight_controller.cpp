/*
 * Runs the client's side of the family hunt: its windows, its messages and two map panels. A
 * mission message is stored in FamilyTeamFightModel and decides whether the mission panel stands.
 * An entry message puts up the instance panel, which stays until the player changes to a map other
 * than the hunt's. Refusals are shown to the player through one helper, and alerts wait until the
 * screen is free for them.
 */
#include "gamecore/common/feature.h"
#include "gamecore/common/popups.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/family/familyTeamFight/family_team_fight_events.h"
#include "gamecore/modules/family/familyTeamFight/family_team_fight_model.h"
#include "gamecore/modules/family/familyTeamFight/hunt_views.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/proto/monster.h"
#include "gamecore/scene/scene_module.h"

namespace {

struct FamilyTeamFightView : ui::BasePanel {
  // It closes through the black market's event, not its own; the listener in init passes that on.
  FamilyTeamFightView()
      : BasePanel(
            {.titleImg = "#blackmarket/title.png", .closeEvent = &EventType::OPEN_CLOSE_BLACKMARKET_VIEW}) {}
};

class FamilyTeamFightController : public Feature {
 public:
  void init() override {
    using namespace EventType;
    constexpr std::string_view sheet = "allPlist/familyTeamFight.plist";
    window<FamilyTeamManagerView>(OPEN_CLOSE_FAMILY_TEAM_MANAGER_VIEW, {.sheets = {sheet}});
    window<FamilyTeamEntryView>(OPEN_CLOSE_FAMILY_TEAM_ENTRY_VIEW, {.sheets = {sheet}, .dormant = true});
    window<FamilyTeamFightView>(OPEN_CLOSE_FAMILY_TEAM_FIGHT_VIEW, {.dormant = true});
    // The windows above are registered either way. The listeners and message handlers below exist
    // only when Dormant::awake is set.
    if (!Dormant::awake) return;

    listen(OPEN_CLOSE_BLACKMARKET_VIEW, [](const OpenClose& how) {
      // Only closing is passed on, so opening the black market does not open this view.
      if (how.tag == OpenClose::close) Dispatcher::dispatchEvent(OPEN_CLOSE_FAMILY_TEAM_FIGHT_VIEW, how);
    });
    listen(SEND_TOUCH_FAMILY_RANDOM_MONSTER,
           [](int id) { ProtoManager::send(m_monster_touch_tos{.monster_id = id, .status = 13}); });
    listen(CHANGED_MAP_A, [this] {
      // Arriving on the hunt map must not remove the panel that the entry message put up. Every
      // other map change removes it and reports the instance state as false.
      if (GameGlobal.map.mapId == MapId::demonHunt) return;
      ui::removeSelf(instancePanel_);
      Dispatcher::dispatchEvent(UPDATE_FUBEN_STATE, false);
    });
    on<m_family_zhumo_mission_toc>([this](auto& reply) { missionChanged(reply); });
    on<m_family_zhumo_panel_toc>([](const m_family_zhumo_panel_toc& reply) {
      if (!showRefusal(reply)) Dispatcher::dispatchEvent(OPEN_CLOSE_FAMILY_TEAM_ENTRY_VIEW, {.data = reply});
    });
    on<m_family_zhumo_enter_toc>([this](auto& entry) {
      Dispatcher::dispatchEvent(OPEN_CLOSE_FAMILY_TEAM_ENTRY_VIEW, {.tag = OpenClose::close});
      Dispatcher::dispatchEvent(UPDATE_FUBEN_STATE, true);
      // A repeated entry message reuses the panel and only gives it the new data.
      if (!instancePanel_) instancePanel_ = FamilyUi::showMapPanel<FamilyTeamFBInfoView>();
      instancePanel_->updateData(entry);
    });
    on<m_family_zhumo_challenge_result_toc>([this](auto& result) {
      // The result is dropped if the player has already left and the panel is gone.
      if (instancePanel_) instancePanel_->updateResult(result);
    });
    on<m_family_zhumo_gather_toc>(alertToFight);
    on<m_family_zhumo_leave_toc>([](auto&) {
      ui::showWhenFree("hunt over", [] {
        return ui::createAlertView({.desc = "今日诛魔任务已完成，自动退出诛魔队伍", .btns = {{"确 定"}}});
      });
    });
  }

 private:
  /// False when the reply holds none.
  static bool showRefusal(const auto& reply) {
    // A reply can refuse in two ways: errorHandler returns false for its code, or it carries a
    // reason text. With neither, the result is false and the caller carries on.
    if (!Helper::errorHandler(reply.error_code)) return true;
    if (!reply.reason.empty()) NotifyOnScreen::add(reply.reason);
    return !reply.reason.empty();
  }

  void missionChanged(const m_family_zhumo_mission_toc& mission) {
    // Stored first, so that the panel built below and the listeners of the closing event can read
    // the new mission.
    FamilyTeamFightModel::getInstance().family_zhumo_mission = mission;
    if (mission.succ)
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_FAMILY_TEAM_MANAGER_VIEW, {.tag = OpenClose::close});
    else
      showRefusal(mission);
    // Compares the panel that should stand with the one that does. Success without a panel builds
    // one and failure with a panel removes it; when both agree, the panel and the main screen's
    // state are left alone.
    if (mission.succ != static_cast<bool>(missionPanel_)) {
      ui::removeSelf(missionPanel_);
      if (mission.succ) missionPanel_ = FamilyUi::showMapPanel<FamilyTeamInfoView>();
      Dispatcher::dispatchEvent(EventType::CHANGE_MAINUI_STATE, 2);
    }
    // Sent in every case, so a panel that was kept also learns of the new record.
    Dispatcher::dispatchEvent(EventType::UPDATE_FAMILY_TEAM_INFO_VIEW);
  }

  static void alertToFight(const m_family_zhumo_gather_toc& place) {
    // Copies the place, because the player may answer long after the message itself is gone.
    const auto go = [place] { SceneModule::startTransfer(place.map_id, place.tx, place.ty, 0); };
    const auto ask = [go] {
      return ui::createAlertView(
          {.desc = "队长正在集合队伍前往诛魔，是否立即传送？", .btns = {{"取 消"}, {"传 送", go}}});
    };
    // The condition makes the question pointless on the hunt map, where the player is already with
    // the hunt.
    ui::showWhenFree("hunt", ask,
                     {.applies = [] { return GameGlobal.map.mapId != MapId::demonHunt; },
                      .urgency = ui::Urgency::question});
  }

  Ref<FamilyTeamInfoView> missionPanel_;
  Ref<FamilyTeamFBInfoView> instancePanel_;
};
const FeatureOf<FamilyTeamFightController> familyTeamFightController{"familyTeamFight"};

}  // namespace
