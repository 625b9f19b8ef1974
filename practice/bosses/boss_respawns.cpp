/*
 * Keeps, for each type of boss, the map it died on and the second it is due back, apart from the
 * map's own monsters. A death enters it, the check of every second takes it out once it is due,
 * and a map that opens in between gets the boss marked as dead for the time that remains.
 */
#include "practice/bosses/boss_respawns.h"

#include "gamecore/config/tables/monster_vo.h"
#include "practice/rules.h"

namespace practice {
namespace {

struct DeadBoss {
  int mapId = 0, backAt = 0;
};
struct DeadBosses {
  std::map<int, DeadBoss> byType;
};

std::map<int, DeadBoss>& deadBosses(Server& server) { return server.shared().kept<DeadBosses>().byType; }

void noteBossDeath(Server& server, const MonsterDied& death) {
  const MonsterVoRow& row = *death.monster.row;
  if (death.map.isPrivate || !row.bossType || !death.monster.returns) return;
  // One entry for each type, so a later death replaces it. Fractions are dropped: 1000.7 plus a
  // wait of 60 gives 1060.
  deadBosses(server)[row.typeid_] = {death.map.id, static_cast<int>(server.now() + death.monster.wait)};
  happen(server, BossChanged{row.typeid_, false});
}

/// A map brings a monster back when its wait is over, which stands still while nobody is there.
void reviveBosses(Server& server, double dueBy) {
  // Walks a copy, because the loop erases from the original.
  for (const auto& [type, boss] : std::map(deadBosses(server))) {
    // The command bosses-back passes INT32_MAX, which no stored time exceeds, so every boss
    // returns.
    if (boss.backAt > dueBy) continue;
    // Erased before the event, so that its handlers already get 0 from bossBackAt.
    deadBosses(server).erase(type);
    for (Monster& monster : server.map(boss.mapId).monsters)
      if (!monster.alive && monster.info.typeid_ == type) monster.wait = 0;
    happen(server, BossChanged{type, true});
  }
}

/// After a restart.
void keepBossesDead(Server& server, const MapOpened& opened) {
  for (Monster& monster : opened.map.monsters) {
    const int backAt = bossBackAt(server, monster.info.typeid_);
    if (backAt == 0) continue;
    monster.alive = false;
    monster.wait = backAt - server.now();
  }
}

const Answers bossRespawns = {
    when(noteBossDeath),
    when(keepBossesDead),
    when([](Server& server, const ServerSecond&) { reviveBosses(server, server.now()); }),
    serverCommand("bosses-back", [](Server& server, const Words&) { reviveBosses(server, INT32_MAX); }),
};

}  // namespace

int bossBackAt(Server& server, int typeId) {
  const auto dead = deadBosses(server).find(typeId);
  return dead == deadBosses(server).end() ? 0 : dead->second.backAt;
}

}  // namespace practice
