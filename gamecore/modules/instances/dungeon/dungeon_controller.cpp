/*
 * Connects the server's instance messages with the game: replies become events, and calls from
 * other modules become requests. A handler that changes DungeonModel does so before it sends
 * events, so a listener that reads the model finds the new state. On entering the game the entries
 * and cooldowns are fetched at once, without waiting for a window. The largest decision is in
 * requestQuitFB, which picks one way out by the kind and id of the current map, testing narrow
 * cases before wide ones.
 */
#include "gamecore/modules/instances/dungeon/dungeon.h"

#include "gamecore/common/feature.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/config/tables/world_boss.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/bosses/silverFb/silver_fb_events.h"
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_events.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/proto/common_fb.h"
#include "gamecore/proto/dabao_fb.h"
#include "gamecore/proto/halloffame_fb.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/notices.h"

namespace {

// An idle map is left to the place of its NPC, another map to a fixed spot in the fortress city.
// If the NPC is missing from the table, the city serves as well.
void walkOutOf(int mapId) {
  constexpr int idleMapsNpc = 10000213;
  const auto* npc = BossModel::isInGuaJiMap(mapId) ? gameconfig::npcBaseVo[idleMapsNpc] : nullptr;
  if (npc)
    SceneModule::startChangeMap(npc->mapid, npc->xpos, npc->ypos);
  else
    SceneModule::startChangeMap(MapId::fortressCity, 95, 104);
  // No quit request is sent on this path, so copyLeft, which restores the main screen after an
  // instance, cannot be relied on to do it.
  Dispatcher::dispatchEvent(EventType::CHANGE_MAINUI_STATE, 2);
}

void requestEntries() {
  DungeonController::requestInfoFBEnterNum();
  DungeonController::m_copy_cdfb_tos();
}

// Call it after the model has changed; the events for the hall and the icon carry no counts.
void entriesChanged() {
  Dispatcher::dispatchEvent(EventType::UPDATE_BOSS_HALL_TIP_NUM);
  Dispatcher::dispatchEvent(EventType::UPDATE_COPY_REMAIN_NUM);
  Dispatcher::dispatchEvent(EventType::REFRESH_MAINICON_RED_NOTICES, "dailyFB");
}

void copyEntered(const m_copy_enter_toc& reply) {
  // Counted before the table lookup, so an entry to a map outside the daily table is counted too,
  // though no event follows.
  DungeonModel::getInstance().countEntry(reply.map_id);
  const auto* row = gameconfig::everyDayFBVO[reply.map_id];
  if (!row) return;
  Dispatcher::dispatchEvent(
      row->copyType == CopyType::family ? EventType::FAMILY_COPY_ENTERED : EventType::COPY_ENTERED, reply);
}

void copySwept(const m_copy_sweep_toc& reply) {
  // The guard dungeon gets its own event in addition to the tip and the common event, which follow
  // for every sweep.
  if (reply.map_id == MapId::guardDungeon) Dispatcher::dispatchEvent(EventType::GUARD_DUNGEON_SWEPT);
  NotifyOnScreen::add("扫荡成功！");
  Dispatcher::dispatchEvent(EventType::SUCCESS_SWEEP_REWARD);
}

// Closes what an instance may have left open. The closing events are sent whether or not the
// windows are open, so the handler need not know what the player was looking at.
void copyLeft(const m_copy_quit_toc& reply) {
  Dispatcher::dispatchEvent(EventType::CHANGE_MAINUI_STATE, 2);
  if (reply.map_id == MapId::guardDungeon) {
    // The boss elements are removed before the entry window opens again, which returns the player
    // to the choice he started from.
    BossController::removeBossViewElement();
    Dispatcher::dispatchEvent(EventType::GUARD_DUNGEON_LEFT);
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_TD_BOSS_ENTRY_VIEW, {.npcId = 10000228});
  }
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_DUNGEON_REWARD_VIEW, {.tag = OpenClose::close});
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SILVERFB_MSG_VIEW, {.tag = OpenClose::close});
  Dispatcher::dispatchEvent(EventType::RECV_M_COPY_FINISH_TOC_EXT);
  Dispatcher::dispatchEvent(EventType::ON_COPY_QUIT_TOC, reply.map_id);
  Dispatcher::dispatchEvent(EventType::UPDATE_BOSS_HALL_TIP_NUM);
}

void copyRewarded(const m_copy_reward_toc& reply) {
  // After an error the reward window is not closed from here, and no reward is announced.
  if (!Helper::errorHandler(reply.error_code)) return;
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_DUNGEON_REWARD_VIEW, {.tag = OpenClose::close});
  Dispatcher::dispatchEvent(EventType::REWARD_GET_ONESELF_VIEW, reply.copy_type);
  if (DungeonModel::isPersonalFB() || reply.copy_type == CopyType::monthCardBoss)
    Dispatcher::dispatchEvent(EventType::SHOW_GUIDE_TIP_LEAVE);
}

// The commented messages below need no work, but they are still registered. The two common
// instance events let other modules enter or leave without knowing the protocol; requestQuitFB
// uses the second itself.
struct DungeonFeature : Feature {
  void init() override {
    onGameEnter(requestEntries);
    listen(EventType::ROLE_YUEKA_VIP_LEVEL_CHANGE,
           [] { Dispatcher::dispatchEvent(EventType::UPDATE_BOSS_HALL_TIP_NUM); });
    listen(EventType::REQUEST_COMMON_FB_ENTER,
           [](int mapId) { ProtoManager::send(m_common_fb_enter_tos{.fb_map_id = mapId}); });
    listen(EventType::REQUEST_COMMON_FB_QUIT, [] { ProtoManager::send(m_common_fb_quit_tos{}); });

    // This reply brings the list of entries and the next one a single change, but both end in the
    // same events, as the counts may differ after either.
    on<m_copy_progress_toc>([](auto& reply) {
      DungeonModel::getInstance().saveCopyProgress(reply.enter_list);
      entriesChanged();
    });
    on<m_copy_update_toc>([](auto& reply) {
      DungeonModel::getInstance().updateCopyProgress(reply.progress);
      entriesChanged();
    });
    on<m_copy_cdfb_toc>([](auto& reply) { DungeonModel::getInstance().setCDMapList(reply.cd_list); });
    on<m_copy_enter_toc>(copyEntered);
    on<m_copy_sweep_toc>(copySwept);
    on<m_copy_monster_toc>(
        [](auto& kill) { Dispatcher::dispatchEvent(EventType::COPY_MONSTER_KILLED, kill.typeid_); });
    on<m_copy_quit_toc>(copyLeft);
    on<m_copy_reward_toc>(copyRewarded);
    // What these two change arrives in messages of its own.
    on<m_copy_buy_toc>([](auto&) {});
    on<m_copy_finish_toc>([](auto&) {});
  }
};
const FeatureOf<DungeonFeature> dungeonFeature{"dungeon"};

}  // namespace

namespace DungeonController {

void requestInfoFBEnterNum() { BossController::m_copy_progress_tos(); }
void requestEnterFB(int mapId) { BossController::m_copy_enter_tos(mapId); }

// The tests run in order and the first that fits sends its request. A map without a table row
// sends nothing.
void requestQuitFB() {
  const int id = GameGlobal.map.mapId;
  const auto* map = gameconfig::mapServerVO[id];
  if (!map) return;
  // The comparison relies on the order of MapKind: openGround and all kinds below it are left on
  // foot, as are the farming maps.
  if (map->is_copy <= MapKind::openGround || map->is_copy == MapKind::farming) return walkOutOf(id);

  const auto* instance = gameconfig::everyDayFBVO[id];
  // A family instance is in the daily table too, but it does not leave by this request and goes on
  // to the tests below.
  if (instance && instance->copyType != CopyType::family) return BossController::m_copy_quit_tos();
  if (map->is_copy == MapKind::privateInstance) {
    // Must stand before the next test, which it overlaps: 520100 lies in this range, yet 520100 /
    // 100000 is also 5. In the other order these maps would send the wrong quit request.
    if (id >= 520001 && id <= 520212) return Dispatcher::dispatchEvent(EventType::REQUEST_COMMON_FB_QUIT);
    // The integer division covers 500000 to 599999, less the range above. The cast drops the
    // result of send, since this function returns nothing.
    if (id / 100000 == 5) return void(ProtoManager::send(m_halloffame_fb_quit_tos{}));
    if (id == MapId::demonHunt) return BossController::m_copy_quit_tos();
  }
  // Private maps that matched none of the ids above arrive here as well.
  if (gameconfig::worldBossByMapId[id]) return BossController::m_world_boss_fb_quit_tos();
  // The last resort applies only while a boss style is set; otherwise the call ends without a
  // request.
  if (BossModel::getInstance().getCurBossStyle()) BossController::requestFb();
}

void requestReward(int rewardType) { BossController::m_copy_reward_tos(rewardType); }

// The leading :: names the message type. Inside this namespace the bare name would mean the
// function itself, which is called the same.
void m_copy_cdfb_tos() { ProtoManager::send(::m_copy_cdfb_tos{}); }
void m_dabao_fb_boss_tos() { ProtoManager::send(::m_dabao_fb_boss_tos{}); }

}  // namespace DungeonController
