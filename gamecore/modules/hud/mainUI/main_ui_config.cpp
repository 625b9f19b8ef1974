/*
 * Joins a fixed list of icons, with their pictures and tap actions, to table rows that give level,
 * floor and weight, and answers which icons stand where. The join happens in the constructor,
 * which also links icons to the children in their floating windows and sorts them. Lookups then
 * hand out pointers into the joined map. Whether an icon is shown or glows is not stored there: it
 * is worked out at each call from the player's level, the switches in MainUIModel and the
 * features' rules in MainIcons.
 */
#include "gamecore/modules/hud/mainUI/main_ui_config.h"

#include <algorithm>

#include "gamecore/common/main_icons.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/activity/activity_events.h"
#include "gamecore/modules/activities/jueSeMuBiao/jue_se_mu_biao_events.h"
#include "gamecore/modules/activities/promotionActivities/promotion_activities_events.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_events.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/collections/college/college_events.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_events.h"
#include "gamecore/modules/commerce/rechargePacks/recharge_packs_events.h"
#include "gamecore/modules/forge/heJiTimingAct/he_ji_timing_act_events.h"
#include "gamecore/modules/growth/guanWei/guan_wei_events.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_events.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_events.h"
#include "gamecore/modules/opening/openServerAthletics/open_server_athletics_events.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_events.h"
#include "gamecore/modules/pvp/jingJi/jing_ji_events.h"
#include "gamecore/modules/services/setting/setting_events.h"
#include "gamecore/modules/services/test/test_events.h"
#include "gamecore/modules/skills/skill/skill_events.h"
#include "gamecore/modules/welfare/onlineReward/online_reward_events.h"
#include "gamecore/modules/welfare/redLuckyMoney/red_lucky_money_events.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/util/strings.h"

namespace {

// Each event yields a plain function of its own, so its address fits the function pointer
// clickEventFunc, which could not hold a lambda with captures.
template <auto& event>
void opens() {
  Dispatcher::dispatchEvent(event);
}

void openRewardHall() {
  Dispatcher::dispatchEvent(EventType::REQUEST_ONLINEREWARD);
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_ONLINEREWARD_VIEW);
}

// An id of 0 or less withdraws the boss bubble, so that news ends when the player goes to the
// bosses.
void openBossHall() {
  Dispatcher::dispatchEvent(EventType::QIPAO_TIPS_ACTIVITY, BossBubble{.qiPaoId = -1});
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_BOSSFB_VIEW);
}

void openIsland() { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CROSS_EXPEDITION_VIEW, {.index = 1}); }

// Fields go by position: key, picture, tap, rule, switch id, glow. An icon that merely glows must
// still spell out always and 0, as shop does. The row is null here, and openFuncWithLv()
// dereferences it, so an entry is usable only after the constructor has set its row.
std::vector<RightTopIcon> rightTopIcons() {
  using namespace ActIconConstant;
  using namespace EventType;
  using enum RightTopIcon::Shown;
  constexpr bool glows = true;
  return {
      {"jianglidating", "#mainui/mainui_jianglidating.png", openRewardHall},
      {"shop", "#mainui/mainui_shop.png", opens<OPEN_CLOSE_SHOP_VIEW>, always, 0, glows},
      {"baozang", "#mainui/mainui_baozang.png", opens<OPEN_CLOSE_FIND_TREASURE_VIEW>},
      {"quanminhongbao", "#mainui/mainui_quanminhongbao.png", opens<OPEN_CLOSE_REDLUCKYMONEY_VIEW>},
      {"update", "#mainui/mainui_update.png", opens<OPEN_CLOSE_SETTING_UPDATE_PANEL>, byFeature},
      {"gm", "#common/gm.png", opens<OPEN_CLOSE_CMD_VIEW>, toDevelopers},
      {"activity", "#mainui/huodongdating.png", opens<OPEN_CLOSE_ACTIVITY_VIEW>},
      {"jingji", "#mainui/maninui_jingji.png", opens<OPEN_CLOSE_JING_JI_VIEW>},
      {"tiaozhanboss", "#mainui/main_tiaozhanboss.png", openBossHall},
      {"dailyFB", "#mainui/dailyFB.png", opens<OPEN_CLOSE_DAILY_FB_VIEW>},
      {"bafubibei", "#mainui/bafubibei.png", opens<OPEN_CLOSE_BAFUBIBEI_VIEW>, bySwitch, BATUBIBEI, glows},
      {"xianshifuwen", "#mainui/xianshifuwen.png", opens<OPEN_CLOSE_HE_JI_TIMING_ACT_VIEW>, byFeature, 0,
       glows},
      {"kaifujingji", "#mainui/jingji1.png", opens<OPEN_CLOSE_OPEN_COMPETITIVE_VIEW>, bySwitch,
       OPEN_COMPETITIVE, glows},
      {"yuanyangdao", "#mainui/yuanyangdao.png", openIsland, never},
      {"consumegift", "#mainui/consumegift.png", opens<OPEN_CLOSE_OPEN_CONSUME_GIFT_VIEW>, bySwitch,
       CONSUME_GIFT},
      {"xinfutehui", "#mainui/xinfutehui.png", opens<OPEN_CLOSE_PROMOTION_ACTIVITY_VIEW>, bySwitch,
       NEW_SERVER_TEHUI, glows},
      {"heromission", "#mainui/heromission.png", opens<OPEN_CLOSE_JUESE_MUBIAO_VIEW>, bySwitch, HEROMUBIAO},
  };
}

int weightOfIcon(const RightTopIcon* icon) { return icon->row->weight; }

}  // namespace

// Level and agent come first, and no later rule can lift them. An empty proxy suits every agent.
bool RightTopIcon::openFuncWithLv() const {
  if (myRole.level < row->openlv || (!row->proxy.empty() && row->proxy != DataGlobal.agent_name))
    return false;
  // A switch that the server never named counts as off.
  const bool allowed = shown == Shown::bySwitch       ? MainUIModel::getInstance().isIconOn(switchId)
                       : shown == Shown::toDevelopers ? GameGlobal.isDebug
                                                      : shown != Shown::never;
  // The feature's own answer can hide an allowed icon but cannot bring back a forbidden one.
  // Without an answer, a byFeature icon such as update stays hidden, while shop appears.
  return allowed && MainIcons::isOpen(key).value_or(shown != Shown::byFeature);
}

// The clicked flag beats both reasons to glow, so it darkens even an icon with alwaysGlows.
bool RightTopIcon::glows() const {
  return (alwaysGlows || MainIcons::lighton(key)) && !MainUIModel::getInstance().getLightonClicked(key);
}

std::string RightTopIcon::getIconPath() const {
  std::string own = MainIcons::getIconPath(key);
  return own.empty() ? std::string(picture) : own;
}

const MainUIConfig& MainUIConfig::getInstance() {
  // Built at the first call and kept until the program ends, so the icon pointers it hands out can
  // be held.
  static const MainUIConfig shipped([] {
    std::vector<const ActivityIcons2Row*> rows;
    for (const auto& [key, row] : gameconfig::activityIcons2) rows.push_back(row);
    return rows;
  }());
  return shipped;
}

MainUIConfig::MainUIConfig(const std::vector<const ActivityIcons2Row*>& rows) {
  const std::vector<RightTopIcon> known = rightTopIcons();
  for (const ActivityIcons2Row* row : rows) {
    const auto icon = std::ranges::find(known, row->key, &RightTopIcon::key);
    // The entry is copied, so the local list may go; its key views a string literal and stays
    // valid. Of two rows with the same key the later one wins.
    if (icon != known.end()) (merged_[icon->key] = *icon).row = row;
  }
  // Needs merged_ complete, as a child's row may follow its parent's. A std::map keeps its
  // elements in place, so the pointers gathered here hold. In a copy they would lead into the old
  // map, so copying must stay deleted.
  for (auto& [key, icon] : merged_) {
    // Such an icon gets no floor and no children of its own, but stays in merged_ where a parent
    // can find it.
    if (icon.row->up_icon != 1) continue;
    for (const auto childKey : split(icon.row->down_icon, "|"))
      if (const auto child = merged_.find(childKey); child != merged_.end())
        icon.childrenConfig.push_back(&child->second);
    // Children stand highest weight first, floors lowest first: weights 10, 30, 20 become 30, 20,
    // 10 here and 10, 20, 30 below. Ties keep the order of down_icon here and key order on a
    // floor.
    std::ranges::stable_sort(icon.childrenConfig, std::greater(), weightOfIcon);
    floors_[icon.row->floor].push_back(&icon);
  }
  for (auto& [floor, icons] : floors_) std::ranges::stable_sort(icons, {}, weightOfIcon);
}

std::span<const BottomIcon> MainUIConfig::getBottomSystemOpenConfig() {
  using namespace EventType;
  // Static, because the returned span only views the array.
  static const BottomIcon bottom[] = {
      {"role", "角色", "#mainui/mainui_roleicon.png", &OPEN_CLOSE_ROLE_VIEW},
      {"skill", "技能", "#mainui/mainui_jineng.png", &OPEN_CLOSE_SKILL_VIEW},
      {"duanzao", "锻造", "#mainui/mainui_duanzao.png", &OPEN_CLOSE_DUANZAO_VIEW},
      {"shenlu", "神炉", "#mainui/mainui_shenluo.png", &OPEN_CLOSE_COLLEGE_VIEW},
      {"zhanli", "战力", "#mainui/mainui_power.png", &OPEN_CLOSE_GUANWEI_VIEW},
      {"bag", "背包", "#mainui/mainui_bagicon.png", &OPEN_CLOSE_BAG_VIEW},
  };
  return bottom;
}

// On a cross server an icon also needs kuafu 1 in its row, whatever its level and switch say. The
// order comes from the sorted floor.
MainUIConfig::Icons MainUIConfig::getTopSystemOpenConfig(int floor) const {
  Icons open;
  for (const RightTopIcon* icon : getRightTopConfigByFloor(floor))
    if ((icon->row->kuafu == 1 || !DataGlobal.is_cross_server) && icon->openFuncWithLv())
      open.push_back(icon);
  return open;
}

std::span<const RightTopIcon* const> MainUIConfig::getRightTopConfigByFloor(int floor) const {
  const auto found = floors_.find(floor);
  if (found == floors_.end()) return {};
  return found->second;
}

// Hidden icons are found too. If two on a floor share a weight, the first in key order is
// returned.
const RightTopIcon* MainUIConfig::getRightTopConfigByFloorWeight(int floor, int weight) const {
  const auto icons = getRightTopConfigByFloor(floor);
  const auto found = std::ranges::find(icons, weight, weightOfIcon);
  return found == icons.end() ? nullptr : *found;
}

const RightTopIcon* MainUIConfig::getSystemRightTopConfigByKey(std::string_view key) const {
  const auto found = merged_.find(key);
  return found != merged_.end() && found->second.row->up_icon == 1 ? &found->second : nullptr;
}
