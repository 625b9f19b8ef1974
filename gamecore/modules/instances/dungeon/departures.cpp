// The requests that take the player off his map, whoever sends them: none goes out before he has been asked
// what leaving costs. Into a private map nobody is asked, since he comes back from there to this one.
#include "gamecore/common/feature.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/manager/core_ports.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/activity_jialan.h"
#include "gamecore/proto/activity_siege.h"
#include "gamecore/proto/auto_hang.h"
#include "gamecore/proto/common_fb.h"
#include "gamecore/proto/copy.h"
#include "gamecore/proto/cross_server.h"
#include "gamecore/proto/escort_prisoner.h"
#include "gamecore/proto/exam.h"
#include "gamecore/proto/family_escort_prisoner.h"
#include "gamecore/proto/family_forbidden.h"
#include "gamecore/proto/halloffame_fb.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/offline_hang.h"
#include "gamecore/proto/race.h"
#include "gamecore/proto/sanjie_tower.h"
#include "gamecore/proto/world_boss_fb.h"
#include "gamecore/ui/owner.h"

namespace {

// Compares the key with each listed request and stops at the first match. A new request joins a
// list simply as one more type.
template <class... Requests>
bool isOneOf(MessageKey key) {
  return ((key == Requests::messageKey) || ...);
}

// These requests leave the current map whatever they contain, so the key is enough and the body is
// not decoded.
bool isOut(MessageKey key) {
  return isOneOf<m_activity_quit_tos, m_auto_hang_checkpoint_quit_tos, m_auto_hang_fb_quit_tos,
                 m_common_fb_quit_tos, m_copy_quit_tos, m_cross_server_quit_tos, m_exam_quit_tos,
                 m_family_forbidden_fb_quit_tos, m_halloffame_fb_quit_tos, m_race_quit_tos,
                 m_sanjie_tower_quit_tos, m_world_boss_fb_quit_tos>(key);
}

// The two map requests count only if they name another map: a jump within map 100 while standing
// on map 100 asks nothing.
bool isElsewhere(MessageKey key, std::string_view body) {
  const int here = GameGlobal.map.mapId;
  if (key == m_map_change_map_tos::messageKey) return decode<m_map_change_map_tos>(body).mapid != here;
  if (key == m_map_transfer_tos::messageKey) return decode<m_map_transfer_tos>(body).mapid != here;
  if (key == m_copy_enter_tos::messageKey) {
    // A map missing from the table counts as elsewhere, so in doubt the player is asked.
    const MapServerVoRow* map = gameconfig::mapServerVO[decode<m_copy_enter_tos>(body).map_id];
    return !map || map->is_copy != MapKind::privateInstance;
  }
  // The destination of these is not compared with the current map; sending one counts as a
  // departure.
  return isOneOf<m_activity_deliver_tos, m_activity_jialan_transfer_tos, m_activity_join_tos,
                 m_activity_siege_enter_tos, m_auto_hang_fb_enter_tos, m_cross_server_enter_tos,
                 m_escort_prisoner_transfer_tos, m_family_escort_prisoner_transfer_tos,
                 m_offline_hang_go_home_tos, m_race_join_tos>(key);
}

struct Departures : Feature {
  void init() override {
    corePorts.mayGoOut = [](MessageKey key, const std::string& body) {
      // The key is tested first, so a body is decoded only for a request that is not already known
      // to lead out. Everything else passes at once.
      if (!isOut(key) && !isElsewhere(key, body)) return true;
      // The callback keeps its own copies of key and body, because the player may answer long
      // after this call has returned and the caller's string is gone. The request then goes out
      // with the same bytes.
      return Instances::mayLeave(ui::noWindow(), [key, body] { ProtoManager::sendBody(key, body); });
    };
  }
};
const FeatureOf<Departures> registered{"dungeon"};

}  // namespace
