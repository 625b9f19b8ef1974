// Joining and leaving timed activities. An activity's map is one place for all until the activity ends. A
// feature furnishes it when the first player comes:
//
//   when([](Player&, const ActivityMapOpened& opened) { if (opened.id == 32) opened.map.spawn(...); }),
//
// A feature whose activity is entered in another way answers m_activity_join_tos with `onIf`.
#pragma once
#include "practice/player.h"
#include "practice/world.h"

namespace practice {

/// An event of the player, before the arrival.
struct ActivityMapOpened {
  int id = 0;
  Map& map;
};

/// Consulted before a player joins an activity. A listener may refuse.
struct JoiningActivity {
  int id = 0;
};

/// Whether activities and festivals start by themselves, as in the program; tests start them by command.
bool followsSchedule(Server&);
/// Refuses unless the activity runs and the player has its level.
void requireActivity(Player&, int id);
/// To a map of the activity, from which all are sent back when that ends. The client has asked whoever loses
/// an instance by it.
void sendToActivityMap(Player&, int id, int mapId, MapCell = {});
/// The activity on whose map the player is; 0: none.
int activityOf(Player&);

}  // namespace practice
