/*
 * Turns the table's cells for a mission into menu entries that lead to equipment or levels.
 * ofMission reads a cell as a caption and a code, routeOf maps the code to a Route, and only an
 * open route becomes an entry. Whether it is open is settled while the menu is built, from icons,
 * levels and the server's time; the work runs later, when the entry is pressed. general gives a
 * fixed list instead and makes no such check.
 */
#include "gamecore/modules/missions/mission/tracker/equipment_routes.h"

#include "gamecore/common/system_open.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/mission_get_equip.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/activityPlay/activity_play_events.h"
#include "gamecore/modules/activities/expLianZhi/exp_lian_zhi_model.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_events.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_events.h"
#include "gamecore/modules/commerce/recharge/recharge_model.h"
#include "gamecore/modules/commerce/rechargePacks/recharge_packs_events.h"
#include "gamecore/modules/forge/compose/compose_events.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_events.h"
#include "gamecore/modules/missions/mission/mission_model.h"
#include "gamecore/modules/missions/npcOfEnterMap/npc_of_enter_map_events.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_events.h"
#include "gamecore/modules/opening/openServerAthletics/open_server_athletics_events.h"
#include "gamecore/modules/pvp/jingJi/jing_ji_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/notices.h"
#include "gamecore/util/strings.h"

namespace EquipmentRoutes {
namespace {

using Dispatcher::dispatchEvent;
using namespace EventType;
using Work = std::function<void()>;

constexpr int darkHallNpc = 10000223, composeNpc = 10000263;

struct Route {
  Work work = {};
  bool isOpen = true;
};

// The event is held by reference, so it has to outlive the menu. The options are copied, because
// the caller's are gone by the time the entry is pressed.
Work opens(WindowEvent& window, OpenClose how = {}) {
  return [&window, how] { dispatchEvent(window, how); };
}

bool isInDarkHall() { return GameGlobal.map.mapId == 800001 || GameGlobal.map.mapId == 800002; }

/// `missionId` is 0 for a player whom no mission guides.
void goToDarkHall(int missionId) {
  GameUtil::carryToNpc2(darkHallNpc);
  dispatchEvent(OPEN_CLOSE_ENTERMAP_VIEW,
                {.npcId = darkHallNpc, .isGuide = missionId != 0, .data = missionId});
}

// Missions pass true, the general menu false, so that only a guided player is guided on in the
// window.
void goToCompose(bool isGuide) {
  GameUtil::carryToNpc2(composeNpc);
  dispatchEvent(OPEN_CLOSE_COMPOSE_VIEW, {.isGuide = isGuide});
}

Route rechargeRoute() {
  switch (RechargeModel::getNowRechargeType().type) {
    case ActIconConstant::FIRST_RECHARGE:
      // The tip asks for the first recharge before the consecutive one, so a player at this stage
      // is sent to the first window.
      return {[] {
        ui::showTip("请先首充再连充");
        dispatchEvent(OPEN_CLOSE_FIRST_RECHARGE_VIEW);
      }};
    case ActIconConstant::SECOND_RECHARGE:
      return {opens(OPEN_CLOSE_SECOND_RECHARGE_VIEW)};
    // At other stages there is nothing to offer, and ofMission drops the entry.
    default:
      return {.isOpen = false};
  }
}

// A route without a condition leaves isOpen at its default, true. Conditions written beside the
// work are evaluated now, those inside a lambda at the press.
Route routeOf(int code, int missionId) {
  namespace pages = GameConstants::openServerType;
  constexpr int dailyInstances = 64, arena = 58;  // rows of systemOpenLevel
  const MainUIModel& icons = MainUIModel::getInstance();
  switch (code) {
    case 1:
      // The map is asked at the press, since the player may have moved after the menu was built.
      return {[missionId] { isInDarkHall() ? ui::showTip("已在该地图") : goToDarkHall(missionId); }};
    case 2:
      return {opens(OPEN_CLOSE_BOSSFB_VIEW, {.isGuide = true})};
    case 3:
    case 11:
      return {opens(OPEN_CLOSE_OPEN_SERVER_ACT_VIEW, {.type = pages::GIFT}),
              icons.isIconOn(ActIconConstant::SERVER_OPEN_ACTIVITY)};
    case 4:
      return {[] { goToCompose(true); }};
    case 5:
      return {opens(OPEN_CLOSE_ACTIVITY_PLAY_VIEW)};
    case 6:
      // Open strictly before the end: when the server's time equals the end time, the entry is
      // already left out.
      return {opens(OPEN_CLOSE_OPEN_SERVER_ACT_VIEW, {.type = pages::EXP_LIAN_ZHI}),
              ExpLianZhiModel::getInstance().getEndTime() > GameGlobal.serverTime};
    case 7:
      return {opens(OPEN_CLOSE_FIND_TREASURE_VIEW)};
    case 8:
      return rechargeRoute();
    case 9:
      return {opens(OPEN_CLOSE_FIRST_RECHARGE_VIEW), icons.isIconOn(ActIconConstant::FIRST_RECHARGE)};
    case 12:
      return {opens(OPEN_CLOSE_OPEN_COMPETITIVE_VIEW), icons.isIconOn(ActIconConstant::OPEN_COMPETITIVE)};
    case 13:
      return {opens(OPEN_CLOSE_BOSSFB_VIEW, {.index = 3})};
    case 14:
      return {opens(OPEN_CLOSE_DAILY_FB_VIEW, {.index = 1}), GameUtil::hasOpenLevel(dailyInstances)};
    case 15:
      // Codes and indexes do not run in step: 14, 15 and 16 open 1, 3 and 2.
      return {opens(OPEN_CLOSE_DAILY_FB_VIEW, {.index = 3}), GameUtil::hasOpenLevel(dailyInstances)};
    case 16:
      return {opens(OPEN_CLOSE_DAILY_FB_VIEW, {.index = 2}), GameUtil::hasOpenLevel(dailyInstances)};
    case 17:
      return {[] {
        if (MissionModel::isInGuaJiOrPKMap()) return ui::showTip("已在该地图");
        dispatchEvent(GUIDE_ONCLICK_MAINACTIVITY_BTN, {.key = "lixianguaji"});
      }};
    case 18:
      return {opens(OPEN_CLOSE_JING_JI_VIEW), GameUtil::hasOpenLevel(arena)};
    default:
      return {};
  }
}

}  // namespace

std::vector<TrackerMenu::Entry> ofMission(int missionId) {
  std::vector<TrackerMenu::Entry> entries;
  const MissionGetEquipRow* row = gameconfig::missionGetEquip[missionId];
  // A mission without a row fails the condition at once and gets an empty list.
  for (int column = 1; row && column <= 4; ++column) {
    const auto cell = gameconfig::pieces(row->ButtionName[column]);
    // A cell needs both caption and code. An empty or short one is skipped, and the columns after
    // it still count.
    if (cell.size() < 2) continue;
    const Route route = routeOf(wholeNumber(cell[1]), missionId);
    if (route.isOpen) entries.push_back({cell[0], route.work});
  }
  return entries;
}

std::vector<TrackerMenu::Entry> general() {
  const auto darkHall = [] {
    // Inside the hall a touch does nothing, where a mission's entry would show a tip. The 0 marks
    // a visit that no mission guides.
    if (!isInDarkHall()) goToDarkHall(0);
  };
  return {{"暗殿BOSS", darkHall},
          {"挑战BOSS", opens(OPEN_CLOSE_BOSSFB_VIEW)},
          {"装备合成", [] { goToCompose(false); }},
          {"寻宝", opens(OPEN_CLOSE_FIND_TREASURE_VIEW)}};
}

}  // namespace EquipmentRoutes
