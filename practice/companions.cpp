/*
 * Describes the companions, tells them from played roles by their account name and moves them next
 * to a player.
 */
#include "practice/companions.h"

#include "practice/server.h"
#include "practice/travel.h"

namespace practice {

std::vector<Profile> companionProfiles() {
  return {{.veteran = true, .name = "慕容晴", .sex = 2, .category = 2, .level = 110, .grade = 6, .vip = 6},
          {.veteran = true, .name = "燕归南", .sex = 1, .category = 1, .level = 130, .grade = 9, .vip = 11},
          {.veteran = true, .name = "洛青衣", .sex = 2, .category = 3, .level = 95, .grade = 3, .vip = 3},
          {.veteran = true, .name = "石敢当", .sex = 1, .category = 3, .level = 82, .grade = 1, .vip = 0}};
}

bool isPerson(Server& server, double roleId) {
  // An id without a character gives false as well.
  const auto character = server.characters.find(roleId);
  return character && character->role().base.account_name != kCompanionAccount;
}

void bringTo(Player& companion, Player& player) {
  // A player in an instance is joined there, since map_id alone would lead to the server's map.
  Map& map = player.instance ? *player.instance : player.server.map(player.role().pos.map_id);
  sendTo(companion, map, map.near(cellOf(player.role().pos.pos), 3));
}

}  // namespace practice
