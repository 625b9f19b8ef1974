// The entries that a player has left in each instance, and what instances of every kind do alike.
#pragma once
#include "gamecore/proto/copy.h"
#include "practice/rules.h"

namespace practice {

p_copy_progress copyProgress(Player&, int mapId);
/// Refuses below the map's level, grade or VIP level.
void requireMapRules(Player&, int mapId);
/// Pays for a run on a private map. It comes back if the server loses the run before `endRun`. A try that a
/// feature counts itself it gives back when it hears `EntryReturned`.
void payForRun(Player&, int mapId, const Things& cost = {});
void endRun(Player&, int mapId);
/// Checks the map's rules, day, cooldown and entries, pays its ticket and `cost`, and tells the new count.
/// The entry comes back like the cost. `clearedInstance` ends the run.
void useEntry(Player&, int mapId, Things cost = {});
/// An event, after a run's cost has come back.
struct EntryReturned {
  int mapId = 0;
  bool isCounted = false;  // it was taken by `useEntry`
};

/// A private map that lasts as long as the tables say and tells its end to whoever enters.
Map& openTimedInstance(Player&, int mapId, std::function<void(Player&)> onEnter, From = From::openGround);
/// The ordinary monster whose level is closest.
int monsterOfLevel(int level);
/// A line for each kind of monster on the map: how many there were, and how many live.
std::vector<p_map_monster_statistic> monsterStatistics(const Map&);

}  // namespace practice
