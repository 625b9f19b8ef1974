/*
 * Maps the function key in an NPC's row to what happens when the player talks to that NPC. The
 * small factories at the top each return a Function, and they nest: fromLevel and onlyIf wrap
 * another Function with a condition, and opens stands innermost and dispatches the window's event.
 * functions() builds the table from them once, and perform() looks a key up and calls the entry
 * with the current talk. Because the table outlives a single talk, whatever depends on the player
 * or the config is passed as a callable and read when the NPC is addressed.
 */
#include "gamecore/modules/missions/npcTalk/npc_functions.h"

#include <map>

#include "gamecore/common/common_events.h"
#include "gamecore/config/tables/daily_mission.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/config/tables/shendian.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/activities/commonTimingActivity/common_timing_activity_events.h"
#include "gamecore/modules/activities/commonTimingActivity/timing_activity_model.h"
#include "gamecore/modules/activities/shiMuMiShi/shi_mu_mi_shi_events.h"
#include "gamecore/modules/activities/yasong/yasong_events.h"
#include "gamecore/modules/activities/yasong/yasong_model.h"
#include "gamecore/modules/activities/yuanYangFire/yuan_yang_fire_events.h"
#include "gamecore/modules/activities/yuanYangFish/yuan_yang_fish_events.h"
#include "gamecore/modules/bosses/shenwei/shenwei_events.h"
#include "gamecore/modules/bosses/silverFb/silver_fb_events.h"
#include "gamecore/modules/commerce/shop/shop_events.h"
#include "gamecore/modules/commerce/stall/stall_events.h"
#include "gamecore/modules/family/familyMap/family_map_events.h"
#include "gamecore/modules/family/familyMap/family_map_model.h"
#include "gamecore/modules/family/familyTeamFight/family_team_fight_events.h"
#include "gamecore/modules/forge/compose/compose_events.h"
#include "gamecore/modules/hud/healNpc/heal_npc_events.h"
#include "gamecore/modules/hud/transferStone/transfer_stone_events.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_events.h"
#include "gamecore/modules/idle/jialan/jialan_events.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_events.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_model.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/modules/items/bag/bag_events.h"
#include "gamecore/modules/missions/mission/mission_model.h"
#include "gamecore/modules/missions/npcOfEnterMap/npc_of_enter_map_events.h"
#include "gamecore/modules/missions/npcTalk/npc_talk_events.h"
#include "gamecore/modules/missions/sanjieTower/sanjie_tower_events.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_events.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/modules/pvp/kingcity/kingcity_events.h"
#include "gamecore/modules/pvp/miJingShiLian/mi_jing_shi_lian_events.h"
#include "gamecore/modules/pvp/mine/mine_events.h"
#include "gamecore/modules/pvp/warOfCity/war_of_city_events.h"
#include "gamecore/proto/race.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/notices.h"

namespace NpcFunctions {
namespace {

using Dispatcher::dispatchEvent;
using namespace EventType;
using Function = std::function<void(const OpenClose& talk)>;

/// The window is told the NPC. `type` is its style, where it has several.
Function opens(WindowEvent& window, OpenClose how = {}) {
  // The lambda owns its copy of `how` and is mutable because it writes the NPC into it at each
  // talk. Of the talk itself just npcId is taken over, so a tab chosen there is lost;
  // offerComposing shows the way to keep it. The event is captured by reference and must live as
  // long as the table, which the global events do.
  return [&window, how](const OpenClose& talk) mutable {
    how.npcId = talk.npcId;
    dispatchEvent(window, how);
  };
}

/// Otherwise the talk ends silently.
Function onlyIf(std::function<bool()> holds, Function function) {
  // The condition is tested at each talk, not when the table is built, so it follows the player's
  // present state. Both callables are captured by value, since the parameters are gone by then.
  return [=](const OpenClose& talk) {
    if (holds()) function(talk);
  };
}

// Reaching the level exactly is enough: with 20 needed, level 20 passes and level 19 gets the tip.
// The level is a callable so that config rows are looked up during the talk. A callable that
// returns 0 for a missing row leaves the function open to players of level 0 and up.
Function fromLevel(std::function<int()> needed, Function function) {
  return [=](const OpenClose& talk) {
    myRole.level >= needed() ? function(talk) : ui::showTip(fmt::format("{}级开启", needed()));
  };
}

/// The server gives a mission of the group as soon as the player's level has one.
Function dailyMission(p_daily_mission DailyFBModel::*mission, int group, int tab) {
  // The mission is named by a pointer to member and read from the model at each talk, so one
  // function serves several kinds of mission. Id 0 means that the player has none of this kind.
  return [=, open = opens(OPEN_CLOSE_DAILY_FB_VIEW, {.index = tab})](const OpenClose& talk) {
    if ((DailyFBModel::getInstance().*mission).id != 0) return open(talk);
    int level = std::numeric_limits<int>::max();
    // Finds the lowest level at which the group has a mission, to tell two cases apart. With rows
    // from levels 30 and 45 the result is 30: a player of level 25 is told to come back at 30, and
    // one of level 50 is told that there is no mission now.
    for (const DailyMissionRow& row : gameconfig::daily_mission)
      if (row.group_id == group) level = std::min(level, row.min_level);
    ui::showTip(myRole.level < level ? fmt::format("{}级开启", level) : "暂无任务");
  };
}

// Several keys share this, because the activity is found through the NPC and not through the key.
// Without a matching row the talk ends without a tip. `enter` is not called here but handed to the
// dialogue together with the activity's id, and is empty for NPCs that need no action of their
// own.
Function timedActivity(std::function<void()> enter = {}) {
  return [enter](const OpenClose& talk) {
    if (const ActivityRow* row = TimingActivityModel::getInstance().getActivityInfoByNpcId(talk.npcId))
      dispatchEvent(OPEN_CLOSE_TIMING_ACTIVITY_NPC_DIALOG_VIEW,
                    {.npcId = talk.npcId, .data = TimingActivityDialog{row->id, enter}});
  };
}

// The level comes from the row for (1, 1). If that is missing, the result is 0 and fromLevel holds
// nobody of level 0 or more back.
int templeLevel() {
  const ShendianRow* first = DungeonModel::getShenDianData(1, 1);
  return first ? first->enter_lv : 0;
}

// Goes from the NPC's row to its map and from there to the map's least level, so the limit follows
// the map table. A gap at either step gives 0, which sets no limit in fromLevel.
int crystalRealmLevel() {
  const NpcBaseVoRow* keeper = gameconfig::npcBaseVo[10000233];
  const MapServerVoRow* map = keeper ? gameconfig::mapServerVO[keeper->mapid] : nullptr;
  return map ? map->enter_min_level : 0;
}

bool isEscorting() { return YasongModel::getInstance().hasTask(); }

// An end time above 0 marks a run as taken. It is not compared with the clock, so a run counts
// until the model's value goes back to 0.
bool hasSupplyRun() { return FamilyMapModel::getInstance().getYunSongData().end_time > 0; }

// The range relies on the numeric order of the status constants: a status whose number lies
// between the two counts as well. Renumbering them would change who can open the window.
bool hasIslandHunt() {
  const int status = CrossExpeditionModel::getInstance().getFuMoMissionData().current_status;
  return status >= MissionConstant::STATUS_ACCEPT && status <= MissionConstant::STATUS_FINISH;
}

// A family id of 0 means that the player belongs to no family.
void offerFamilyMap(const OpenClose& talk) {
  myRole.family_id != 0 ? opens(OPEN_CLOSE_FAMILYMAP_VIEW)(talk) : ui::showTip("未加入帮会");
}

// The escort is tested first, so a player with both tasks is told about the escort. The window
// opens when he has neither.
void offerSupplyRun(const OpenClose& talk) {
  if (isEscorting()) return ui::showTip("请先完成押送囚犯");
  hasSupplyRun() ? ui::showTip("已接物资运送任务") : opens(OPEN_CLOSE_FAMILYMAP_TASK_VIEW)(talk);
}

// The close goes out before the open, so that a dialogue still standing from an earlier talk is
// dismissed before the one for this NPC is asked for. Swapping the two would close the new one.
void offerIdleStages(const OpenClose& talk) {
  dispatchEvent(OPEN_CLOSE_GUAJI_NPC_DIALOG_VIEW, {.tag = OpenClose::close});
  dispatchEvent(OPEN_CLOSE_GUAJI_NPC_DIALOG_VIEW, {.type = 1, .npcId = talk.npcId});
}

// Passes the talk on whole, unlike opens(), so the tab it may name reaches the window. The cast
// picks the base event, so that a plain OpenClose fits.
void offerComposing(const OpenClose& talk) {
  dispatchEvent(static_cast<WindowEvent&>(OPEN_CLOSE_COMPOSE_VIEW), talk);
}

// Given to the dialogue as its `enter` action; talking to the NPC alone sends nothing.
void joinNightBattle() { ProtoManager::send(m_race_join_tos{.activity_id = 9}); }

const std::map<std::string_view, Function>& functions() {
  // Built on the first call and kept. The keys are views of string literals, which last as long as
  // the program; a key made at run time would dangle. If a key is listed twice, std::map keeps the
  // first entry and drops the other without a word, so look for a key before adding it.
  static const std::map<std::string_view, Function> byKey = {
      // The town's services.
      {"31", fromLevel([] { return 20; }, opens(OPEN_CLOSE_BAG_VIEW, {.type = openDepot}))},  // 仓库大师
      {"36", opens(OPEN_CLOSE_EQUIP_MAINTAIN_VIEW)},                                          // 修理大师
      {"220", opens(BAG_RONGLIAN)},               // 武器装备回收
      {"105", opens(OPEN_CLOSE_ROLE_SHOP_VIEW)},  // 药剂师
      {"120", opens(OPEN_CLOSE_STALL_VIEW)},      // 拍卖行
      {"247", opens(OPEN_CLOSE_JEWELER_VIEW)},    // 宝石
      {"hecheng456", offerComposing},
      {"Doctor105", opens(OPEN_CLOSE_HEALNPC_VIEW)},
      {"TransferStone_192", opens(OPEN_CLOSE_TRANSFER_STONE_VIEW)},
      {"TransferStone_193", opens(OPEN_CLOSE_TRANSFER_STONE_VIEW)},
      {"zanweikaifang", [](const OpenClose&) { ui::showTip("暂未开放!"); }},

      // Daily missions and escorts.
      {"richang_1", dailyMission(&DailyFBModel::starMission, 11, 1)},       // 斩妖伏魔
      {"richang_2", opens(OPEN_CLOSE_DAILY_FB_VIEW, {.index = 2})},         // 封神谷
      {"richang_3", opens(OPEN_CLOSE_DAILY_FB_VIEW, {.index = 3})},         // 材料副本
      {"richang_4", dailyMission(&DailyFBModel::xuanShangMission, 12, 4)},  // 悬赏布贴
      {"richang_5", dailyMission(&DailyFBModel::wakuangMission, 13, 5)},    // 挖矿工
      {"168", opens(OPEN_YASONG_ACCEPT_VIEW)},
      {"169", onlyIf(isEscorting, opens(OPEN_CLOSE_ESCORT_COMPLETE_VIEW))},

      // Instances and loot maps.
      {"Enter_map_1", opens(OPEN_CLOSE_ENTERMAP_VIEW)},
      {"sanjieta_1", opens(OPEN_CLOSE_SANJIE_TOWER_VIEW)},
      {"guaji_1", offerIdleStages},
      {"177", opens(OPEN_CLOSE_EVERYDAY_FB_VIEW)},                             // 进阶副本
      {"245", fromLevel(templeLevel, opens(OPEN_CLOSE_SHENDIAN_FB_VIEW))},     // 十二神殿
      {"246", fromLevel(crystalRealmLevel, opens(OPEN_CLOSE_SILVERFB_VIEW))},  // 水晶秘境
      {"281", opens(OPEN_CLOSE_SILVERFB_VIEW, {.type = 2})},                   // 雷神之锤副本
      {"282", opens(OPEN_CLOSE_SILVERFB_VIEW, {.type = 3})},                   // 神化套装副本
      {"287", opens(OPEN_CLOSE_JIPINGZUOJIFB_VIEW)},                           // 迅捷龙战骑
      {"DaBaoFB_182", opens(OPEN_CLOSE_VIP_DABAO_FB_VIEW)},
      {"DaBaoFB_223", opens(OPEN_CLOSE_XUKONGHAIYU_FB_VIEW)},
      {"DaBaoFB_226", opens(OPEN_CLOSE_ANQUANGUAJI_FB_VIEW)},
      {"DaBaoFB_227", opens(OPEN_CLOSE_ZHUAN_SHENG_FB_VIEW)},
      {"DaBaoFB_244", opens(OPEN_CLOSE_NEWPLAYER_DABAO_FB_VIEW)},
      {"DaBaoFB_248", opens(OPEN_CLOSE_YUEKADABAO_VIEW)},

      // Bosses.
      {"WorldBossFB_219", opens(OPEN_CLOSE_WORLD_BOSS_FB_VIEW, {.type = 1})},  // 世界BOSS
      {"WorldBossFB_178", opens(OPEN_CLOSE_WORLD_BOSS_FB_VIEW, {.type = 2})},  // 帮会BOSS
      {"WorldBossFB_189", opens(OPEN_CLOSE_WORLD_BOSS_FB_VIEW, {.type = 3})},  // 庆典BOSS
      {"240", opens(OPEN_CLOSE_JIA_LAN_ENTER_VIEW)},                           // 珈蓝神殿
      {"jialan", opens(OPEN_CLOSE_JIA_LAN_NPC_VIEW)},
      {"241", opens(OPEN_CLOSE_SHEN_WEI_ENTER_VIEW)},  // 神威狱
      {"shenwei", opens(OPEN_CLOSE_SHEN_WEI_NPC_VIEW)},

      // Timed activities.
      {"242", timedActivity()},  // 尸王大殿
      {"280", timedActivity()},  // 城主之刃
      {"286", timedActivity()},  // 元宝嘉年华
      {"baojunjianglin307", timedActivity()},
      {"shimumishi", timedActivity()},
      {"jiqingyezhan227", timedActivity(joinNightBattle)},
      {"Tombguard_1", opens(OPEN_CLOSE_SHIMU7_NPC_VIEW, {.type = 33})},  // the type is the activity

      // Sieges, arenas and their champions' statues.
      {"Gongchengzhan_1", opens(OPEN_KINGCITY_NPC_VIEW)},
      {"175_点击进入皇宫_10532_38_50", opens(OPEN_CLOSE_SIGN_UP_VIEW, {.type = 2})},
      {"175_进入竞技场_66002_35_56", opens(OPEN_CLOSE_SIGN_UP_VIEW, {.type = 3})},
      {"234_37", opens(OPEN_CLOSE_DOMINATE_WORLD_ENTER_VIEW)},  // 荣誉之战
      {"kuangdong_222", opens(OPEN_CLOSE_MINE_VIEW)},
      {"239", opens(OPEN_CLOSE_CASTELLAN_VIEW, {.type = 1})},  // 城主雕像
      {"283", opens(OPEN_CLOSE_CASTELLAN_VIEW, {.type = 2})},  // 第一狂侠客
      {"284", opens(OPEN_CLOSE_CASTELLAN_VIEW, {.type = 3})},  // 第一雷幻术师
      {"285", opens(OPEN_CLOSE_CASTELLAN_VIEW, {.type = 4})},  // 第一魔剑士

      // Families.
      {"310", offerFamilyMap},
      {"311", offerSupplyRun},
      {"312", onlyIf(hasSupplyRun, opens(OPEN_CLOSE_FAMILYMAP_TASK_FINISH_VIEW))},
      {"288", opens(OPEN_CLOSE_FAMILY_TEAM_MANAGER_VIEW)},  // 诛魔总管

      // The cross-server island.
      {"backmaincity_1", opens(OPEN_CLOSE_CHUANFU_VIEW)},
      {"Yuanyangmission_1", onlyIf(hasIslandHunt, opens(OPEN_CLOSE_YUANYANGDAO_FUMO_VIEW))},
      {"Yuanyangtuzhu_1", opens(OPEN_CLOSE_YUANYANG_TUZHU_VIEW)},
      {"YuanyangFire", opens(OPEN_CLOSE_YUAN_YANG_FIRE_NPC_VIEW)},
      {"YuanyangFish", opens(OPEN_CLOSE_YUAN_YANG_FISH_NPC_VIEW)},
      {"Lingshoushengdian_1", opens(OPEN_CLOSE_LINGSHOUSHENGDIAN_VIEW)},
  };
  return byKey;
}

}  // namespace

// True says that the key is known, not that a window opened: "169" without an escort does nothing
// and still returns true, and so does an entry that answers with a tip about the level.
bool perform(std::string_view key, const OpenClose& talk) {
  const auto found = functions().find(key);
  if (found == functions().end()) return false;
  found->second(talk);
  return true;
}

}  // namespace NpcFunctions
