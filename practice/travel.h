// Moving players between maps, and into and out of private maps.
//
//   Map& map = openInstance(player, row.mapId, 5 * kMinute);   // before anything is charged: it may refuse
//   useEntry(player, row.mapId);
//   map.spawn(row.boss, {20, 20}, false);
//   map.onCleared = [](Player& killer) { give(killer, ...); killer.map->endIn(10); };
//   sendTo(player, map);
#pragma once
#include "practice/world.h"

namespace practice {

/// Where a player arrives on a map; a cell of zeroes asks for the usual place.
p_pos arrivalOn(int mapId, MapCell = {});

/// Refuses the dead, and whoever would lose the private map that he is on.
void requireOpenGround(Player&);

/// An empty private map for a player who goes there now. Refuses whoever may not leave where he is. When its
/// seconds are over (0: never) its players are sent back. It is destroyed when no client is on it or on the
/// way, so send one there at once and keep no pointer to it. For a client that loses its connection there it
/// is kept until it ends, and for at least five minutes.
Map& openInstance(Player&, int mapId, double seconds = 0, From = From::openGround);

/// A private map that is one place for all who go there under that name. It stays until it ends, even with
/// nobody on it, and is furnished once.
Map& openForAll(Player&, int mapId, const std::string& name, const std::function<void(Map&)>& furnish,
                From = From::openGround);

/// A client leaves its map now and arrives once it has loaded the new one; a companion arrives at once.
/// Refuses as `openInstance` does.
void sendTo(Player&, Map&, MapCell = {});
/// To the public map of that id. Refuses an id that the tables lack.
void sendTo(Player&, int mapId, MapCell = {});
/// Out of a private map to where the player came from; from any other map to the home town. Whoever is on his
/// way there already goes on: his exit may have been pressed in the moment in which the time ran out.
void sendBack(Player&);
/// `sendBack` does so by itself: who leaves a fight dead arrives in full health.
void reviveOnLeaving(Player&);
struct Place {
  int mapId = 0;
  p_pos pos;
};
/// Where the player stands, or stood before he went into a private map.
Place openGroundOf(Player&);
/// Whether the player has entered his private map from his idle farm.
bool wasFarming(Player&);
/// To another cell of the same map.
void jumpTo(Player&, MapCell, int changeType = 0);

/// Consulted when a client asks to go to a map. A listener may refuse, charge, or take over by sending the
/// player somewhere itself.
struct Travelling {
  int mapId = 0;
  bool teleport = false;
  int changeType = 0;  // of a teleport
};
/// Lets features add what else a player sees on arrival: heroes, traps, things to gather.
struct Arriving {
  Map& map;
  m_map_enter_toc& reply;
};

/// Event of a player who leaves a private map that he has entered from his idle farm: it opens for him again.
struct BackToFarm {};
/// Event of a player who was on a private map as the server stopped or crashed, when it starts again: the map
/// is gone before its time. What was spent on it comes back.
struct RunLost {
  int mapId = 0;
};

/// Puts a player on the map that its record names.
void arrive(Player&);
/// Notes that a client whose connection ends may come back to its private map.
void keepPlace(Player&);
/// The map has had its time: those who have lost their connection there will continue where they came from.
void sendBackAbsent(Map&);
/// A character that logged out on a private map continues there while that is open.
void returnToPlace(Player&);
/// Continues where it came from.
void forgetInstance(Character&);

}  // namespace practice
