// The entries that a player has left in each instance, and what instances of every kind do alike.
#pragma once
#include "gamecore/proto/copy.h"
#include "practice/rules.h"

namespace practice {

p_copy_progress copyProgress(Player&, int mapId);
/// Refuses below the map's level, grade or VIP level.
void requireMapRules(Player&, int mapId);
/// Refuses whoever is in another instance. The farm of the idle stages may be left for one at any time.
void requireNoInstance(Player&);
/// Checks the map's rules, day, cooldown and entries, pays its ticket and `cost`, and tells the new count.
void useEntry(Player&, int mapId, Things cost = {});

/// A private map that lasts as long as the tables say and tells its end to whoever enters.
Map& openTimedInstance(Player&, int mapId, std::function<void(Player&)> onEnter);
/// The ordinary monster whose level is closest.
int monsterOfLevel(int level);
/// A line for each kind of monster on the map: how many there were, and how many live.
std::vector<p_map_monster_statistic> monsterStatistics(const Map&);

}  // namespace practice
