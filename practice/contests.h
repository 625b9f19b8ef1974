// Contests: all who take part in one are ranked by their scores. The list is saved with the server, and when
// the contest ends, everybody on it is paid once, whether he is connected or still on its map or not.
//
//   addScore(fighter, kArena, damage);                                     // begins a contest that was over
//   for (const Contestant& one : rankingOf(server, kArena)) ...            // also after the end
//   endContest(server, kArena, [](Player& fighter, const Contestant& result) { give(fighter, ...); });
#pragma once
#include <functional>

#include "practice/player.h"

namespace practice {

struct Contestant {
  double role = 0;
  std::string name;
  std::int64_t score = 0;
  int rank = 0;  // from 1; of equals, who was there first leads
};

/// Adds the player to the list if need be, which 0 points do, too.
void addScore(Player&, std::string_view contest, std::int64_t points);
/// For contests that count a best result instead of a sum.
void setScore(Player&, std::string_view contest, std::int64_t score);

/// Best first.
const std::vector<Contestant>& rankingOf(Server&, std::string_view contest);
/// Null for whoever takes no part.
const Contestant* standingIn(Server&, std::string_view contest, double role);

/// An empty list. The first score after the end begins one, too; until then the last ranking can be read.
void beginContest(Server&, std::string_view contest);
/// Runs `pay` for everybody but the companions. Nothing happens when the contest is over already.
void endContest(Server&, std::string_view contest,
                const std::function<void(Player&, const Contestant&)>& pay);

}  // namespace practice
