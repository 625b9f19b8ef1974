// The world bosses, the trial, and the way to a timed activity.
#include "gamecore/config/tables/world_boss.h"

#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/elementpos.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/exam.h"
#include "gamecore/proto/world_boss_fb.h"
#include "practice/activities/schedule.h"
#include "practice/instances/copies.h"

namespace practice {
namespace {

/// The one that runs now, or else any. Each kind of boss has several maps, and its activities name one of
/// them.
const ActivityRow& activityOfBosses(Server& server, const WorldBossRow& bosses) {
  // Goes through the activities whose map has bosses of the same kind and stops at one that runs.
  // If none does, the last match remains, and found refuses when there was no match at all.
  const ActivityRow* any = nullptr;
  for (const ActivityRow& row : gameconfig::activity) {
    const WorldBossRow* named = gameconfig::worldBossByMapId[row.actMapId];
    // The kinds are compared, not the maps, because an activity may name another map than the one
    // that was asked for.
    if (!named || named->npcActionType != bosses.npcActionType) continue;
    any = &row;
    if (activityEnd(server, row.id) != 0) break;
  }
  return found(any);
}

// The player must be on a map already, as the statistics are read from there.
void sendWorldBosses(Player& player) {
  player.send(m_world_boss_fb_info_toc{.fb_end_time = activityEnd(player.server, activityOf(player)),
                                       .monster_statistic = monsterStatistics(*player.map)});
}

// Called when the map of an activity opens, before which it has no bosses. The two callbacks keep
// the clients' lists up to date, on entry and after each death.
void furnishBosses(Map& map) {
  // The places come from the element table by map id, so a map without entries gets no monsters.
  for (const ElementposRow* place : gameconfig::elementmapmonster[map.id])
    map.spawn(place->id, {place->tx, place->ty}, false);
  map.onEnter = [](Player& entrant) {
    entrant.send(m_map_option_toc{.countdown = activityEnd(entrant.server, activityOf(entrant))});
    sendWorldBosses(entrant);
  };
  map.onMonsterDied = [](Monster&, Player& killer) {
    // Everybody on the map hears of a death, not just the killer.
    for (Player* player : killer.map->players) sendWorldBosses(*player);
  };
}

// All checks come before the first effect: a refusal neither counts as taking part nor moves the
// player.
void enterWorldBoss(Player& player, const m_world_boss_fb_enter_tos& ask) {
  constexpr int familyBoss = 178;
  const WorldBossRow& row = found(gameconfig::worldBossByMapId[ask.map_id], Error::noSuchMap);
  requireOpenGround(player);
  requireMapRules(player, row.map_id);
  // Bosses of this kind belong to families, and a family_id of 0 means the player has none.
  require(row.npcActionType != familyBoss || player.role().base.family_id != 0, "请先加入帮会");

  // The activity is looked up by kind, but the player is sent to the map he asked for.
  const ActivityRow& activity = activityOfBosses(player.server, row);
  requireActivity(player, activity.id);
  did(player, Deeds::joinedActivity, 1, activity.id);
  // The answer goes out before the change of map.
  player.send(m_world_boss_fb_enter_toc{});
  sendToActivityMap(player, activity.id, row.map_id);
}

// A fight against one monster of the player's own level. The callbacks are set before he is sent
// in, so that either end, the monster's death or his own, is reported.
void enterTrial(Player& player, const m_exam_enter_tos&) {
  constexpr int trialMap = 100006;
  Map& map = openTimedInstance(player, trialMap, [](Player& entrant) { entrant.send(m_exam_enter_toc{}); });
  map.spawn(monsterOfLevel(player.level()), {24, 26}, false);
  map.onCleared = [](Player& killer) { killer.send(m_exam_finish_toc{.passed = true}); };
  map.onDeath = [](Player& loser) { loser.send(m_exam_finish_toc{.passed = false}); };
  sendTo(player, map);
}

void deliverToActivity(Player& player, const m_activity_deliver_tos& ask) {
  const ActivityRow& row = found(gameconfig::activity[ask.id]);
  requireLevel(player, row.level);
  // Refused from inside an instance, and for an activity without an NPC, whose npcMapId is 0.
  require(player.map && !player.instance && row.npcMapId != 0, Error::badRequest);
  requireAlive(player);
  // One cell further in y, so that the player doesn't land on the NPC: with the NPC at 40, 52 he
  // arrives at 40, 53.
  const MapCell besideNpc = {row.npcX, row.npcY + 1};
  // On the same map a jump is enough, and only otherwise does he change maps.
  player.map->id == row.npcMapId ? jumpTo(player, besideNpc) : sendTo(player, row.npcMapId, besideNpc);
  // Once the client has the map.
  player.after(1, [id = ask.id](Player& arrived) { arrived.send(m_activity_deliver_toc{.id = id}); });
}

const Answers worldBosses = {
    on(enterWorldBoss, refusedIn<m_world_boss_fb_enter_toc>),
    when([](Player&, const ActivityMapOpened& opened) {
      // Other activities open maps too. Only those in the boss table are furnished here.
      if (gameconfig::worldBossByMapId[opened.map.id]) furnishBosses(opened.map);
    }),
    on([](Player& player, const m_world_boss_fb_quit_tos&) {
      player.send(m_world_boss_fb_quit_toc{});
      sendBack(player);
    }),
    on(enterTrial),
    on([](Player& player, const m_exam_quit_tos&) {
      player.send(m_exam_quit_toc{});
      sendBack(player);
    }),
    on(deliverToActivity, refusedIn<m_activity_deliver_toc>),
    on([](Player& player, const m_activity_check_tos& ask) {
      // The code is 0 while the activity has an end time, and notOpen when that is 0.
      player.send(m_activity_check_toc{activityEnd(player.server, ask.id) ? 0 : Error::notOpen, ask.id});
    }),
    when([](Server& server, const ActivityStarted& started) {
      const ActivityRow* row = gameconfig::activity[started.id];
      // Tells the whole server, but only of activities that lead to a boss map. The row is checked
      // first, as a started id may have none.
      if (row && gameconfig::worldBossByMapId[row->actMapId])
        server.tell(m_activity_check_toc{.id = static_cast<std::int16_t>(started.id)});
    }),
};

}  // namespace
}  // namespace practice
