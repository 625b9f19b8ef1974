/*
 * Turns the code of a link into an event and raises it. follow() searches the table first, and a
 * code found there never reaches followSpecial(), whose switch holds the codes that need a
 * condition, a second window or a different request. Both routes use raise(), which finds the
 * event by its name at run time, so a name that nothing has registered costs a debug line and no
 * dependency on the feature. The page travels as the index, where 0 leaves the choice to the
 * window.
 */
#include "gamecore/modules/services/configEvent/link_targets.h"

#include <algorithm>

#include "gamecore/common/travel.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/services/configEvent/config_event_constants.h"
#include "gamecore/modules/services/configEvent/recharge_offer.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/notices.h"

namespace LinkTargets {
namespace {

using namespace ConfigEventConstants;

/// Raises the event of this name with what it takes: `how`, the index alone, or nothing.
void raise(std::string_view name, const OpenClose& how = {}) {
  // The lookups go from the richest payload to the poorest. A window event gets all of `how`, a
  // numbered one just the index and a plain one nothing, so type, isGuide and data reach window
  // events only.
  if (auto* window = WindowEvent::named(name))
    Dispatcher::dispatchEvent(*window, how);
  else if (auto* numbered = Event<int>::named(name))
    Dispatcher::dispatchEvent(*numbered, how.index);
  else if (auto* plain = Event<>::named(name))
    Dispatcher::dispatchEvent(*plain);
  else
    Log::debug("link", "no feature answers {}", name);
}

// --- Codes that raise one event ---

struct Target {
  // The search takes the first match, so a second row with the same code would have no effect.
  int code;
  // Looked up only when a link is followed, so a misspelt name builds without complaint and shows
  // up as the debug line in raise().
  std::string_view event;
  /// The page, from the link's argument; absent: the argument doesn't count.
  int (*page)(int argument) = nullptr;
  int firstPage = 0;    // without an argument; 0: the window's own choice
  bool guides = false;  // the window is told when the newcomer guide has opened it
};

// This and the next two turn an argument into a page; here the link already counts as the window
// does.
int same(int argument) { return argument; }
// For links that count from 0: argument 0 gives page 1, and 2 gives page 3.
int fromZero(int argument) { return argument + 1; }
// For links that count in the opposite direction: 1 gives page 4 and 4 gives page 1. An argument
// of 5 gives 0, the window's own choice.
int backwards(int argument) { return 5 - argument; }

// Several codes may share an event and differ in the page: without an argument PAY_SITE opens the
// recharge view on page 1 and VIP on page 2. A row with nullptr and a number, such as WELFARE with
// 6, keeps that page whatever the argument says.
constexpr Target targets[] = {
    {SKILL, "OPEN_CLOSE_SKILL_VIEW", fromZero},
    {FAMILY, "OPEN_CLOSE_FAMILY_VIEW", same},
    {PAY_SITE, "OPEN_CLOSE_RECHARGE_VIEW", same, 1},
    {VIP, "OPEN_CLOSE_RECHARGE_VIEW", same, 2},
    {ACTIVITY, "OPEN_CLOSE_ACTIVITY_PLAY_VIEW", same},
    {WELFARE, "OPEN_CLOSE_ONLINEREWARD_VIEW", nullptr, 6},
    {SEVENDAY, "OPEN_CLOSE_ONLINEREWARD_VIEW", same},
    {OPEN_SERVER_PACKAGE_PANEL, "OPEN_CLOSE_XINFUTEHUI_VIEW", backwards},
    {OPEN_BOSS_FB_PANEL, "OPEN_CLOSE_BOSSFB_VIEW", fromZero},
    {OPEN_HUNQI_PANEL, "OPEN_CLOSE_HORCRUX_VIEW", same},
    {ARENA_MODULE, "OPEN_CLOSE_JING_JI_VIEW", same},
    {OPEN_JING_JI_VIEW, "OPEN_CLOSE_JING_JI_VIEW", same, 1},
    {OPEN_CELEBRATION_ACTIVITY_PANEL, "OPEN_CLOSE_CELEBRATION_VIEW", same},
    {OPEN_ZHONGFU_PANEL, "OPEN_CLOSE_ZHONGFU_VIEW", fromZero},
    {OPEN_QUAN_MING_KUAFU_VIEW, "OPEN_CLOSE_QUANMINGKUAFU_VIEW", same, 1},
    {WAROFCITY_SHOW, "OPEN_CLOSE_DOMINATE_VIEW", nullptr, 1},
    {ADD_FRIEND, "ADD_FRIEND", same},
    {JIE_RI_LIBAO, "OPEN_JIE_RI", same},
    {OPEN_XUE_JING, "ROLE_OPEN_MY_DETAIL", nullptr, 5},
    {OPEN_MO_YIN, "ROLE_OPEN_MY_DETAIL", nullptr, 6},
    {OPEN_COLLECTMISSION_PANEL, "OPEN_COLLECTMISSION_PANEL", same},
    {OPEN_HUNT_SCORE_EXCHANGE, "OPEN_TREAHUNT_EXCHANGE", same},

    {.code = JINGJIE, .event = "OPEN_CLOSE_REALM_VIEW", .guides = true},
    {.code = PERIOD, .event = "OPEN_CLOSE_REALM_VIEW", .guides = true},
    {.code = ACHIEVEMENT, .event = "OPEN_CLOSE_ACHIEVEMENT_VIEW", .page = same, .guides = true},
    {.code = OPEN_HE_JI_VIEW, .event = "OPEN_CLOSE_FUWEN_VIEW", .guides = true},
    {.code = OPEN_GUAN_WEI_VIEW, .event = "OPEN_CLOSE_GUANWEI_VIEW", .guides = true},
    {.code = OPEN_TE_JI_VIEW, .event = "OPEN_CLOSE_TEJI_VIEW", .guides = true},
    {.code = OPEN_NEI_GONG_VIEW,
     .event = "OPEN_CLOSE_NEIGONG_VIEW",
     .page = same,
     .firstPage = 1,
     .guides = true},

    {OPEN_EVERY_DAY_RECHARGE, "OPEN_CLOSE_DAILY_RECHARGE_VIEW"},
    {DAILY_CHARGE, "OPEN_CLOSE_DAILY_RECHARGE_VIEW"},
    {OPEN_YAO_QIAN_SHU_PANEL, "OPEN_CLOSE_CAISHEN_VIEW"},
    {EXCHANGE, "OPEN_CLOSE_EXCHANGE_VIEW"},
    {PACK, "OPEN_CLOSE_BAG_VIEW"},
    {FIX_ALL, "OPEN_CLOSE_BAG_VIEW"},
    {FRIEND, "OPEN_CLOSE_FRIEND_VIEW"},
    {TEAM, "OPEN_CLOSE_TEAM_VIEW"},
    {FIGURE, "OPEN_CLOSE_WARDROBE_VIEW"},
    {HUO_YUE_DU, "OPEN_CLOSE_ACTIVITY_PLAY_VIEW"},
    {OPEN_ACTIVITY_VIEW, "OPEN_CLOSE_ACTIVITY_VIEW"},
    {SMALL_MAP, "OPEN_CLOSE_MAP_PANEL"},
    {RANKLIST, "OPEN_CLOSE_RANKING_VIEW"},
    {MAIL, "OPEN_CLOSE_MAIL_VIEW"},
    {MARKET, "OPEN_CLOSE_SHOP_VIEW"},
    {NPC_SHOP, "OPEN_CLOSE_ROLE_SHOP_VIEW"},
    {WAREHOUSE, "OPEN_CLOSE_DEPOT_VIEW"},
    {MOUNT, "OPEN_CLOSE_MOUNT_VIEW"},
    {XFIRE, "OPEN_CLOSE_XFIRE_VIEW"},
    {FIRST_CHARGE, "OPEN_CLOSE_FIRST_RECHARGE_VIEW"},
    {OPEN_GODSTONE_PANEL, "OPEN_CLOSE_GOD_STONE_VIEW"},
    {OPEN_RINGS_PANEL, "OPEN_CLOSE_SPECIAL_RING_VIEW"},
    {TH_PANEL, "OPEN_CLOSE_FIND_TREASURE_VIEW"},
    {OPEN_TH_PANEL, "OPEN_CLOSE_FIND_TREASURE_VIEW"},
    {DAILY__SHOU_CHARGE, "OPEN_CLOSE_EVERYDAY_RECHARGE"},
    {OPEN_SUIT_PANEL, "OPEN_CLOSE_SUIT_VIEW"},
    {OPEN_SHENQI_SYS_VIEW, "OPEN_CLOSE_SHENQISYSTEM_VIEW"},
    {OPEN_CLOSET_SACRIFICE, "OPEN_CLOSE_FAMILY_SACRIFICE_VIEW"},
    {OPEN_24H_GUAJI, "OPEN_GUAJI_24_VIEW"},
    {GUA_JI, "GO_TO_GUA_JI"},
    {OPEN_SELL_COMPARE, "OPEN_CONTAST_SALE"},
    {OPEN_SERVER_GIFT_PANEL, "OPEN_SERVER_GIFT"},
    {LANDER_PANEL, "OPEN_LANDER_PANEL"},
    {GUIDE_PANEL, "OPEN_GUIDE_PANEL"},
    {OPEN_PAY_RETURN, "OPEN_PAYRETURN_VIEW"},
    {OPEN_ACTIVE_TASK, "OPEN_ACTIVE_TASK_PANEL"},
    {MZONE_SCORE_EXCHANGE, "OPEN_MZONE_EXCHANGE_VIEW"},
    {DAY_SPECIAL_SELL, "OPEN_DAY_SPECIAL_SELL"},
    {OPEN_SERVER_ACT_PANEL, "OPEN_SERVER_ACTIVITIES_PANEL"},
    {QQ_ADDPANEL, "OPEN_QQ_ADDPANEL"},
    {SELECT_ATTACK, "OPEN_ROLE_NEARBY_VIEW"},
    {OPEN_FAMILY_REK_PACKET_PANEL, "OPEN_FAMILY_REDPACKET_PANEL"},
    {SHEN_QI, "OPEN_SHEN_QI_PANEL"},
    {SHEN_QI_STRENGTH, "OPEN_SHEN_QI_STRENGTH_PANEL"},
    {EMBLEM_PANEL, "OPEN_EMBLEM_PANEL"},
    {CROSSRANKLIST, "OPEN_FVFRANKLIST_PANEL"},
    {TGP_TEQUAN, "OPEN_TGP_TEQUAN_PANEL"},
    {BOOKMARK_GAME, "OPEN_BOOKMARK_GAME_PANEL"},
    {QQ_LANDER, "OPEN_QQ_LANDER_PANEL"},
    {OPEN_UPGRADE_DAY, "OPEN_UPGRADE_DAY_PANEL"},
    {OPEN_SAFELOCK, "OPEN_SAFE_LOCK"},
    {QQ_COM_TEQUAN, "OPEN_QQ_COM_TEQUAN_PANEL"},
    {ALL_PLAYER_DISCOUNT, "OPEN_ALL_PLAYER_DISCOUNT_PANEL"},
    {SPECIAL_RING, "OPEN_RINGS_PANEL"},
    {ACTIVITY_HERALD, "OPEN_ACTIVITY_HEARLD"},
    {OPEN_WING_SALES_PANEL, "OPEN_WING_SALES_PANEL"},
    {OPEN_INVESTMENT_PLAN_WINDOW, "OPEN_INVESTMENT_PLAN_WINDOW"},
    {OPEN_TRANSFER_PANEL, "OPEN_TRANSFER_PANEL"},
    {OPEN_SUPER_USER, "OPEN_SUPER_USER"},
    {OPEN_WECHAT_SCAN, "OPEN_WECHAT_SCAN"},
    {OPEN_MOBILE_CHECK, "OPEN_MOBILE_CHECK"},
    {OPEN_PUSH_SYSTEM_PANEL, "OPEN_PUSH_SYSTEM_PANEL"},
    {OPEN_RENAME_PANEL, "OPEN_RENAME_PANEL"},
    {OPEN_HORNINPUT_PANEL, "OPEN_HORNINPUT_PANEL"},
    {OPEN_HALLOFFAME_PANEL, "OPEN_HALLOFFAME_PANEL"},
    {PLATFORM_SPECIAL, "PLATFORM_SPECIAL"},
    {TGP_TITLE_SPECIAL, "TGP_TITLE_SPECIAL"},
    {OPEN_ZHIYAO_PANEL, "OPEN_ZHIYAO_PANEL"},
    {OPEN_ONLINE_HONGBAO_PANEL, "OPEN_ONLINE_HONGBAO_PANEL"},
    {OPEN_MERGE_SERVER_ACTIVITY_PANEL, "OPEN_MERGE_SERVER_ACTIVITY_PANEL"},
    {STALL_PANEL, "OPEN_CLOSE_STALL_VIEW"},
    {QUICK_RECHARGE, "OPEN_CLOSE_RECHARGE_VIEW"},
};

// --- Codes with rules of their own ---

/// The argument names an advancement system, whose page is there only once the system is open.
void openRolePage(std::optional<int> argument) {
  constexpr std::string_view roleView = "OPEN_CLOSE_ROLE_VIEW";
  if (!argument) return raise(roleView);
  // Handled before the arithmetic below: 9 goes straight to page 1 and isn't subject to the check
  // for an open system.
  if (argument == 9) return raise(roleView, {.index = 1});
  const RoleModel& role = RoleModel::getInstance();
  // Arguments above 4 move down by one, so 4 and 5 both give 4, and 6 gives 5.
  const int system = *argument > 4 ? *argument - 1 : *argument;
  // The check counts tabs down from a fixed 8, so system 3 is asked for as tab 5.
  if (!role.isPanelTabOpened(8 - system)) return ui::showTip("系统尚未开放");
  // The page counts down from getPanelTabNum() instead of the fixed 8: if that returns 7, system 3
  // opens page 4.
  raise(roleView, {.index = role.getPanelTabNum() - system});
}

void followSpecial(const ConfigLink& link) {
  // From here on a missing argument looks like 0; the cases that must tell the two apart ask
  // link.argument itself.
  const int argument = link.argument.value_or(0);
  switch (link.code) {
    case ROLE:
      // Only an argument of 1 sets isShowBingJian; a link without one gives 0 and so false.
      return Dispatcher::dispatchEvent(
          EventType::OPEN_CLOSE_ROLE_VIEW,
          {.isGuide = link.isGuide, .data = RoleRequest{.isShowBingJian = argument == 1}});
    case OPEN_ROLE_PANEL:
      return openRolePage(link.argument);
    case OPEN_REWARD_HALL_PANEL:  // a page is one of the month cards, which the recharge window has
      if (link.argument) return raise("OPEN_CLOSE_RECHARGE_VIEW", {.index = argument});
      return raise("OPEN_CLOSE_ONLINEREWARD_VIEW");
    case FORGE:
      // Both names are raised with the same page. If one of them isn't registered, raise() just
      // logs it and the other still goes out.
      raise("OPEN_CLOSE_FORGE_VIEW", {.index = argument});
      return raise("OPEN_CLOSE_DUANZAO_VIEW", {.index = argument});
    case OPEN_WING_PANEL:
      // The guide flag goes only with the second event; the first is raised with the defaults.
      raise("OPEN_WING_PANEL");
      return raise("OPEN_CLOSE_GUANGYI_VIEW", {.isGuide = link.isGuide});
    case OPEN_CLOSE_COLLEGE_VIEW:
      // Without an argument this opens page 1 and drops the guide flag, even if the link carries
      // it.
      return raise("OPEN_CLOSE_COLLEGE_VIEW",
                   {.index = link.argument.value_or(1), .isGuide = link.argument && link.isGuide});
    case OPEN_OPENSERVERACT_PANEL:
      // The argument goes out as the type and the index stays 0, so it arrives only if the name
      // belongs to a window event.
      return raise("OPEN_CLOSE_OPEN_SERVER_ACT_VIEW", {.type = argument});
    case ATTACK_CASTLE:
      return raise("OPEN_CLOSE_BAIFU_VIEW", {.type = argument});
    case OPEN_OPENCOMPETITION_PANEL:
      // This code and the next share a window and are told apart by the type alone; an argument is
      // ignored.
      return raise("OPEN_CLOSE_CHONGZHIHUIKUI_VIEW", {.type = 1});
    case OPEN_OPENSHENHUATAOZHUANG_PANEL:
      return raise("OPEN_CLOSE_CHONGZHIHUIKUI_VIEW", {.type = 2});
    case ER_CHONG:
      return openCurrentRechargeOffer();
    case DA_BAO_FB:
      // The payload is the link itself, a kind of event that raise() doesn't look for, hence the
      // separate lookup. If the name isn't registered, nothing happens and nothing is logged.
      if (auto* tips = Event<const ConfigLink&>::named("GOTO_DABAO_TIPS"))
        Dispatcher::dispatchEvent(*tips, link);
      return;
    case GUILD_MARKET_BUY:
      // Stored before the market is raised, so whatever reads it while the market opens finds the
      // new id. Without an argument it becomes 0.
      PlayerGuideModule::getInstance().currGuideBuyGoodsID = argument;
      return raise("OPEN_MARKET", {.index = argument});
    case GO_TO_NPC:
      GameUtil::findNpcAndOpen(argument);
      return;
    case GO_TO_NPC_TIPS:
      return GameUtil::findNPC(argument);
    case TRANSFER_TO_POINT:
      // Asks for the argument itself, because the default of 0 would otherwise start a transfer
      // for a link that names no target.
      if (link.argument) SceneModule::startTransfer(argument, 0, 0, 0);
      return;
  }
}

void follow(const ConfigLink& link) {
  const Target* target = std::ranges::find(targets, link.code, &Target::code);
  if (target == std::end(targets)) return followSpecial(link);
  // The converter runs only if the row has one and the link brings an argument. SKILL with
  // argument 2 opens page 3, and without one index 0. The guide flag needs both the row and the
  // link to set it.
  raise(target->event,
        {.index = target->page && link.argument ? target->page(*link.argument) : target->firstPage,
         .isGuide = target->guides && link.isGuide});
}

}  // namespace
}  // namespace LinkTargets

void followConfigLink(const ConfigLink& link) { LinkTargets::follow(link); }
