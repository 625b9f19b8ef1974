// The timed rune missions: their messages, windows and icon.
#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/common/popups.h"
#include "gamecore/config/tables/rune_mission.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/forge/heJiTimingAct/he_ji_timing_act_events.h"
#include "gamecore/modules/forge/heJiTimingAct/he_ji_timing_act_model.h"
#include "gamecore/modules/forge/heJiTimingAct/he_ji_timing_act_view.h"

namespace {

// Messages from the server are checked here and put into the store, whose signals redraw the open
// window. The main screen doesn't listen to the store, so its icon is told separately through
// events.
class HeJiTimingActController : public Feature {
 public:
  void init() override {
    using namespace EventType;
    constexpr std::string_view sheet = "allPlist/hejiTimingAct.plist";
    window<HeJiTimingActView>(OPEN_CLOSE_HE_JI_TIMING_ACT_VIEW, {.sheets = {sheet}, .mayOpen = isRunning});
    window<XianShiActTipView>(OPEN_CLOSE_XIAN_SHI_ACT_TIP_VIEW, {.sheets = {sheet}});
    hold(MainIcons::add(icon, {.openFunc = [] { return store().getIsOpen(); },
                               .isNotice = [] { return store().isNotify(); },
                               .lightonFunc = [] { return true; },
                               .getEndTime = [] { return store().end_time; }}));

    on<m_rune_mission_icon_toc>([this](const m_rune_mission_icon_toc& message) {
      setActEndTime(message.end_time);
      notifyMainUI();
      // The announcement may have to wait its turn, so whether the missions still run is asked
      // again through applies. This reads the end time, which is therefore stored first.
      if (message.is_show_view)
        ui::openWhenFree(OPEN_CLOSE_XIAN_SHI_ACT_TIP_VIEW, {},
                         {.applies = [] { return store().getIsOpen(); }, .urgency = ui::Urgency::offer});
    });
    on<m_rune_mission_info_toc>([this](const m_rune_mission_info_toc& reply) {
      auto missions = reply.mission_list;
      // Unknown missions must go before the list is stored: the window looks up each row with at()
      // and counts on finding it.
      std::erase_if(missions, [](const p_rune_mission& mission) { return !isKnown(mission); });
      // Set before the list, because initMissionList emits updateMissionList and the window then
      // starts its countdown from this time.
      setActEndTime(reply.end_time);
      store().initMissionList(std::move(missions));
      notifyMainUI();
    });
    on<m_rune_mission_update_toc>([](auto& message) { update(message.mission); });
    on<m_rune_mission_reward_toc>([](auto& reply) {
      // By now the update has redrawn the disc without this rune, so the flying picture takes over
      // from the one just removed. A rejected mission doesn't fly.
      if (update(reply.mission)) store().reward_mission.emit(reply.mission);
    });
  }

 private:
  static constexpr std::string_view icon = "xianshifuwen";
  static HeJiTimingActModel& store() { return HeJiTimingActModel::getInstance(); }

  // Decides and explains at once: a refusal also shows the tip, so don't call it merely to ask;
  // getIsOpen() does that.
  static bool isRunning(const OpenClose&) {
    if (!store().getIsOpen()) ui::showTip("活动已结束!");
    return store().getIsOpen();
  }

  // The mission needs a row, the row must belong to the same run, and the state may not lie beyond
  // fetched, which is 2.
  static bool isKnown(const p_rune_mission& mission) {
    const RuneMissionRow* row = gameconfig::rune_mission[mission.id];
    if (row && row->activityId == mission.activity_id && mission.reward_status <= HeJiTimingActModel::fetched)
      return true;
    Log::warn("heJiTimingAct", "unknown mission {} of run {} in state {}", mission.id, mission.activity_id,
              mission.reward_status);
    return false;
  }

  static bool update(const p_rune_mission& mission) {
    if (!isKnown(mission)) return false;
    store().updateMission(mission);
    Dispatcher::dispatchEvent(EventType::REFRESH_MAINICON_RED_NOTICES, icon);
    return true;
  }

  // The icon has to be refreshed once more after the end, though no message arrives then. The 2
  // extra make sure that getIsOpen() has turned false: with an end of 1000 at time 940 the wait is
  // 62, and for an end long past it is 0.
  void setActEndTime(std::int64_t end) {
    store().end_time = end;
    ending_ = TimerManager::after(
        static_cast<double>(std::max<std::int64_t>(end - GameGlobal.serverTime + 2, 0)), notifyMainUI);
  }

  static void notifyMainUI() {
    Dispatcher::dispatchEvent(EventType::REQUEST_MODIFY_MAINUI_ICON, {.floor = 2});
    Dispatcher::dispatchEvent(EventType::REFRESH_MAINICON_RED_NOTICES, icon);
  }

  // Holds the one pending refresh; each new end time puts another in its place.
  Subscription ending_;
};
const FeatureOf<HeJiTimingActController> heJiTimingActFeature{"heJiTimingAct"};

}  // namespace
