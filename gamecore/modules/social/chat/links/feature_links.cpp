// The link codes of broadcasts. Windows are named by the text of their event, since several of them belong to
// features that this client doesn't have; their links then do nothing.
#include "gamecore/common/travel.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/commerce/rechargePacks/recharge_packs_model.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/modules/social/chat/links/chat_links.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/notices.h"
#include "gamecore/util/strings.h"

namespace ChatLinks {
namespace {

/// Which tab a window opens on, by the link's first argument.
using TabRule = int (*)(std::optional<int> x);
// The index is a template parameter because TabRule is a plain function pointer and can't carry a
// value of its own.
template <int index>
int always(std::optional<int>) {
  return index;
}
// The number passes unchanged, and a link without one opens tab 0.
int argument(std::optional<int> x) { return x.value_or(0); }
// For windows that count tabs from 1: 2 gives 3, and no argument or a negative one gives 1.
// Clamping before the addition keeps a huge number from overflowing.
int afterArgument(std::optional<int> x) { return std::clamp(x.value_or(0), 0, 1000) + 1; }

struct WindowLink {
  int code;
  std::string_view event;
  TabRule tab = always<0>;
  // The default 0 holds nobody back; a row that sets a level also needs tooLow, the tip shown
  // below that level.
  int level = 0;
  std::string_view tooLow = {};
};

// Codes must not recur here or in ruleLinks: the search takes the first match, and ruleLinks is
// searched first. Two rows have rules of their own: code 4 caps the argument, so 7 gives tab 5,
// and code 222 asks only whether there is an argument, so even "0" gives tab 2.
constexpr WindowLink windowLinks[] = {
    {4, "OPEN_CLOSE_FORGE_VIEW", [](std::optional<int> x) { return std::min(x.value_or(0), 4) + 1; }},
    {11, "OPEN_CLOSE_SHOP_VIEW"},
    {19, "OPEN_CLOSE_RECHARGE_VIEW", always<2>},  // the gifts of the VIP levels
    {22, "OPEN_CLOSE_ACTIVITY_PLAY_VIEW", always<2>},
    {23, "OPEN_CLOSE_RANKING_VIEW"},
    {29, "OPEN_CLOSE_ACHIEVEMENT_VIEW", always<2>},
    {42, "OPEN_CLOSE_ONLINEREWARD_VIEW", always<7>},
    {56, "OPEN_CLOSE_XINFUTEHUI_VIEW"},
    {57, "OPEN_CLOSE_VIP_VIEW"},
    {65, "OPEN_CLOSE_FIND_TREASURE_VIEW"},
    {67, "OPEN_CLOSE_DAILY_RECHARGE_VIEW"},
    {70, "OPEN_CLOSE_REALM_VIEW"},
    {76, "OPEN_CLOSE_STALL_VIEW", always<0>, 60, "60级才可以进行摆摊！"},
    {96, "OPEN_CLOSE_XINFUTEHUI_VIEW"},
    {97, "OPEN_CLOSE_DOMINATE_VIEW", always<3>, 80, "人物等级达到80级时开放！"},
    {209, "OPEN_CLOSE_JIERI_VIEW", argument},
    {211, "OPEN_CLOSE_STALL_VIEW", always<0>, 60, "60级才可以进行摆摊！"},
    {213, "OPEN_CLOSE_DAYSPECIAL_VIEW"},
    {216, "OPEN_CLOSE_DOMINATE_VIEW"},
    {218, "OPEN_CLOSE_ROLE_VIEW", always<1>},
    {219, "OPEN_CLOSE_ROLE_VIEW", always<1>},
    {222, "OPEN_CLOSE_QUANMINGKUAFU_VIEW", [](std::optional<int> x) { return x ? 2 : 1; }},
    {246, "OPEN_CLOSE_GOD_STONE_VIEW"},
    {247, "OPEN_CLOSE_LOTTERY_VIEW"},
    {252, "OPEN_CLOSE_CELEBRATION_VIEW", afterArgument},
    {253, "OPEN_CLOSE_HE_FU_HUO_DONG_VIEW", argument},
    {261, "OPEN_CLOSE_REBATE_ACT_VIEW", afterArgument},
    {furnaceCode, "OPEN_CLOSE_COLLEGE_VIEW", argument},
    {273, "OPEN_CLOSE_GOD_OF_WAR_VIEW"},
    {274, "OPEN_CLOSE_RECHARGE_VIEW", argument},
    {276, "OPEN_CLOSE_TIMERBUY_VIEW"},
    {278, "OPEN_CLOSE_ZHONGFU_VIEW", afterArgument},
    {999, "OPEN_CLOSE_BAIFU_VIEW", argument},
    {1000, "OPEN_CLOSE_CROSS_SERVER_ONE_VS_ONE_VIEW", always<0>, 120, "跨服英雄会活动120级才可以参加！"},
    {1001, "OPEN_CLOSE_CROSS_SERVER_THREE_VS_THREE_VIEW", always<0>, 120, "跨服3V3活动120级才可以参加！"},
};

void openWindow(std::string_view event, const OpenClose& how = {}) {
  if (WindowEvent* window = WindowEvent::named(event)) Dispatcher::dispatchEvent(*window, how);
}

// For links whose window replaces the chat; the rows of windowLinks go through openWindow alone
// and send no close.
void openInPlaceOfChat(std::string_view event, int tab) {
  openWindow(event, {.index = tab});
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CHAT_VIEW, {.tag = OpenClose::close});
}

void openSystem(int systemId, std::string_view event, int tab) {
  const SystemOpenLevelRow* system = gameconfig::systemOpenLevel[systemId];
  // The level itself is enough: with openLevel 50, a role of level 49 gets the tip and one of
  // level 50 gets in. A system without a row has no level limit.
  if (system && myRole.level < system->openLevel)
    return ui::showTip(fmt::format("{}级开启{}", system->openLevel, system->systemName));
  openInPlaceOfChat(event, tab);
}

void openRechargeReward(int payType, std::string_view taken) {
  // Having no data for the type counts as the reward being taken.
  if (!RechargePacksModel::getInstance().getRechargeData(payType)) return ui::showTip(taken);
  openWindow("OPEN_SOME_FIRST_RECHARGE_VIEW");
}

/// Links with one argument number the systems 1 to 8 without a 4, those with two 1 to 7.
void openGrowthPage(int number, bool gapless) {
  // The order is that of the link numbers, and the tab is worked out from the position, so a row
  // can't be moved on its own.
  constexpr std::pair<int, std::string_view> systems[] = {
      {RoleModel::ZUOQILOADPOSITION, "坐骑"},   {RoleModel::CHIBANGLOADPOSITION, "翅膀"},
      {RoleModel::JUEWEILOADPOSITION, "爵位"},  {RoleModel::ZHENFALOADPOSITION, "阵法"},
      {RoleModel::LINGHUOLOADPOSITION, "灵火"}, {RoleModel::XINHUNLOADPOSITION, "心魂"},
      {RoleModel::YIJINGLOADPOSITION, "意境"}};
  constexpr int count = std::size(systems), gap = 4;
  if (!gapless && number == gap) return;
  // Closes the gap: 5 to 8 become 5 to 7 after 4 has been turned away, so 5 becomes 4 and 8
  // becomes 7. The range test has to follow, or 8 would be refused.
  if (!gapless && number > gap) --number;
  if (number < 1 || number > count) return;
  const auto [slot, name] = systems[number - 1];
  const RoleModel& role = RoleModel::getInstance();
  const EquipUpgradeInfo* progress = role.getEquipUpgradeInfos(slot);
  // Covers both a system without progress data and one whose order has not reached 1.
  if (!progress || progress->order <= 0) return ui::showTip(fmt::format("当前暂未开启人物{}！", name));
  // Tabs run opposite to the numbers: number 1 asks for 7 and number 7 for 1. A link with the
  // single argument 6 becomes number 5 and asks for 3.
  openWindow("OPEN_CLOSE_ROLE_VIEW", {.index = role.getPanelTabRealIndex(count + 1 - number)});
}

void visitNpc(int npcId, bool mayFly) {
  const std::optional<MapPlace> place = SkillModule::get_npc_pos(npcId);
  // An NPC without a known place ends the visit silently.
  if (!place) return;
  // Captures the number by value, since the talk opens on arrival, when this function may long
  // have returned.
  const auto talk = [npcId] { Dispatcher::dispatchEvent(EventType::OPEN_NPC_TALK_VIEW, {.npcId = npcId}); };
  // Both ways end in the same talk; on foot the role stops one short of the NPC's cell.
  if (!mayFly)
    SkillModule::mapMove({.mapId = place->mapId, .to = place->cell, .onArrive = talk, .distance = 1});
  else
    SceneModule::startTransfer(place->mapId, place->cell.tx, place->cell.ty, 0, talk);
}

/// What follows the code in a link.
struct Arguments {
  // Views into the caller's text, so a rule that needs them later must copy them.
  std::string_view x, y;
  int number() const { return wholeNumber(x); }
};

// For codes that need more than a window and a tab. The function is a plain pointer, so its lambda
// can't capture and gets everything through Arguments.
struct RuleLink {
  int code;
  void (*follow)(Arguments);
};

// These rows have no level column; a rule that depends on the level must test it itself, as
// openSystem does.
constexpr RuleLink ruleLinks[] = {
    {8, [](Arguments given) { Dispatcher::dispatchEvent(EventType::REQUEST_FAMILY_APPLY, given.x); }},
    {46, [](Arguments) { openRechargeReward(ReChargePacksConstant::TYPE_SHOUCHONG, "已领取过首充奖励！"); }},
    {growthPageCode, [](Arguments given) { openGrowthPage(given.number(), !given.y.empty()); }},
    {69, [](Arguments given) { visitNpc(given.number(), Helper::isMyRoleCanFly()); }},
    {77,
     [](Arguments given) {
       // True means that the NPC can't be reached, hence the tip.
       if (GameUtil::findNpcAndOpen(given.number(), {}, true)) ui::showTip(noWayThere);
     }},
    {86, [](Arguments given) { visitNpc(given.number(), false); }},
    {208, [](Arguments) { openRechargeReward(ReChargePacksConstant::TYPE_ER_CHONG, "已领取过连充奖励！"); }},
    {230,
     [](Arguments given) {
       Dispatcher::dispatchEvent(EventType::OPEN_BOSS_SUBVIEW_FROM_CHAT,
                                 {given.number(), wholeNumber(given.y)});
     }},
    {250, [](Arguments given) { openWindow("OPEN_CLOSE_OPEN_SERVER_ACT_VIEW", {.type = given.number()}); }},
    {415, [](Arguments) { openInPlaceOfChat("OPEN_CLOSE_FAMILY_VIEW", 3); }},
    {1415, [](Arguments) { openSystem(50, "OPEN_CLOSE_REDLUCKYMONEY_VIEW", 0); }},
    {11002, [](Arguments) { openSystem(54, "OPEN_CLOSE_BOSSFB_VIEW", 8); }},
};

}  // namespace

void openFeature(int code, std::string_view x, std::string_view y) {
  // Rules go first and return, so neither the level test nor the tab rule below applies to them.
  if (const auto rule = std::ranges::find(ruleLinks, code, &RuleLink::code); rule != std::end(ruleLinks))
    return rule->follow({x, y});
  const auto link = std::ranges::find(windowLinks, code, &WindowLink::code);
  if (link == std::end(windowLinks)) return Log::debug("chat", "缺少对应类型{}的配置！", code);
  // Tested before the tab is worked out, so a role below the level gets the tip and no window
  // event.
  if (myRole.level < link->level) return ui::showTip(link->tooLow);
  // An empty argument becomes nullopt instead of 0 so that a rule can tell them apart: code 222
  // opens tab 1 without an argument and tab 2 with "0". Code 252 with "3" opens tab 4.
  openWindow(link->event, {.index = link->tab(x.empty() ? std::nullopt : std::optional(wholeNumber(x)))});
}

// Lists the codes in table order, windows before rules, not sorted by number. Codes whose window
// event is unknown to the client are included, as nothing is looked up here.
std::vector<int> featureCodes() {
  std::vector<int> codes;
  for (const WindowLink& link : windowLinks) codes.push_back(link.code);
  for (const RuleLink& link : ruleLinks) codes.push_back(link.code);
  return codes;
}

}  // namespace ChatLinks
