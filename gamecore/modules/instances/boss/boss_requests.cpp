/*
 * Turns calls into protocol messages for instances, world bosses, the trial and timed activities,
 * and sends them without waiting for an answer. Leaving is the one request that has to choose:
 * requestFb looks at the map id first, then at the style in BossModel, and without a style hands
 * over to DungeonController. Depending on the style, it sends a quit message, raises an event for
 * another feature or starts a plain map change.
 */
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/modules/instances/dungeon/dungeon.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/copy.h"
#include "gamecore/proto/cross_server.h"
#include "gamecore/proto/exam.h"
#include "gamecore/proto/race.h"
#include "gamecore/scene/scene_module.h"

namespace BossController {
namespace {

// Makes the narrowing explicit, which brace initialisation demands for a byte field. Values from 0
// to 255 pass unchanged; 256 would become 0.
std::uint8_t wireByte(int value) { return static_cast<std::uint8_t>(value); }

/// Idle maps end at their NPC, other farming maps where players arrive.
void leaveFarmingMap() {
  constexpr int valleyMap = 51003, idleNpc = 5100354;
  // An idle map whose NPC has no row falls through to the arrival point. If the valley has no row
  // either, no map change is started.
  const auto* npc = BossModel::isInGuaJiMap(GameGlobal.map.mapId) ? gameconfig::npcBaseVo[idleNpc] : nullptr;
  if (npc)
    SceneModule::startChangeMap(valleyMap, npc->xpos, npc->ypos);
  else if (const auto* map = gameconfig::mapClientVO[valleyMap])
    SceneModule::startChangeMap(valleyMap, map->liveMapX, map->liveMapY);
}

}  // namespace

// Inside this namespace the bare name means the function, so the leading :: is needed to reach the
// message struct of the same name.
void m_copy_enter_tos(int mapId) { ProtoManager::send(::m_copy_enter_tos{.map_id = mapId}); }
void m_copy_quit_tos() { ProtoManager::send(::m_copy_quit_tos{}); }
void m_copy_progress_tos() { ProtoManager::send(::m_copy_progress_tos{}); }

void m_copy_sweep_tos(int actionType, int mapId, int rewardType, int sweepType) {
  ProtoManager::send(::m_copy_sweep_tos{.action_type = wireByte(actionType),
                                        .map_id = mapId,
                                        .reward_type = wireByte(rewardType),
                                        .sweep_type = wireByte(sweepType)});
}

void m_copy_reward_tos(int rewardType) {
  ProtoManager::send(::m_copy_reward_tos{.reward_type = wireByte(rewardType)});
}

void m_copy_buy_tos(int mapId) { ProtoManager::send(::m_copy_buy_tos{.map_id = mapId}); }

void m_world_boss_fb_enter_tos(int mapId) {
  ProtoManager::send(::m_world_boss_fb_enter_tos{.map_id = mapId});
}
void m_world_boss_fb_quit_tos() { ProtoManager::send(::m_world_boss_fb_quit_tos{}); }

void m_exam_enter_tos() { ProtoManager::send(::m_exam_enter_tos{}); }
void m_exam_finish_tos() { ProtoManager::send(::m_exam_finish_tos{}); }
void m_exam_quit_tos() { ProtoManager::send(::m_exam_quit_tos{}); }

// The two fixed maps are tested before the style, so they are left correctly whether or not a
// panel has set one. The styles that return from the switch skip the close event at the end; those
// that break raise it.
void requestFb() {
  constexpr int crossServerDemonMap = 12006, secondGuardMap = 52103;
  const int map = GameGlobal.map.mapId;
  if (map == crossServerDemonMap) return void(ProtoManager::send(m_cross_server_quit_tos{.map_id = map}));
  if (map == secondGuardMap) return m_copy_quit_tos();

  const auto style = BossModel::getInstance().getCurBossStyle();
  if (!style) return DungeonController::requestQuitFB();
  switch (*style) {
    case BossStyle::WORLD_BOSS:
    case BossStyle::FAMILY_BOSS:
      // The server may refuse, so the panel stays until its reply.
      return m_world_boss_fb_quit_tos();
    case BossStyle::dailyBoss:
    case BossStyle::personalBoss:
    case BossStyle::TD_BOSS_FB:
      m_copy_quit_tos();
      break;
    case BossStyle::heroBoss:
      m_exam_quit_tos();
      break;
    case BossStyle::daBaoBoss:
      leaveFarmingMap();
      break;
    // This style sends nothing itself: whoever listens for the event has to make the request.
    case BossStyle::crossServerBossCopy:
      Dispatcher::dispatchEvent(EventType::REQUEST_QUIT_CROSS_SERVER_BOSS_COPY);
      break;
    case BossStyle::crossServer:
      ProtoManager::send(m_cross_server_quit_tos{.map_id = map});
      break;
    case BossStyle::MI_JING_SHI_LIAN_BOSS:
      ProtoManager::send(m_race_quit_tos{});
      break;
    // Among the named styles only mrt gets here. It sends the same message as WORLD_BOSS but
    // closes the panel without waiting for the reply.
    default:
      m_world_boss_fb_quit_tos();
  }
  // BossView removes itself on this event, before the server has answered.
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_BOSS_VIEW, {.tag = OpenClose::close});
}

void m_activity_check_tos(int activityId) {
  // The id travels as 16 bits with a sign, so values up to 32767 arrive intact.
  ProtoManager::send(::m_activity_check_tos{.id = static_cast<std::int16_t>(activityId)});
}

void m_activity_deliver_tos(int activityId) {
  ProtoManager::send(::m_activity_deliver_tos{.id = static_cast<std::int16_t>(activityId)});
}

}  // namespace BossController
