// What the rules of a new server's events share.
#pragma once
#include "practice/rules.h"

namespace practice {

/// Version 1 of the tables is the older hub's, in which several types mean something else.
struct OpeningVersion {
  int version = 2;
};

/// The midnight at which that day of the server ends.
inline std::int32_t endOfServerDay(Server& server, int day) {
  return midnight(server.openedTime()) + day * kDay;
}

/// 0 not reached, 1 claimable, 2 claimed.
inline std::uint8_t tierStatus(const Claimed& claimed, int id, bool earned) {
  return claimed.contains(id) ? 2 : earned;
}

/// What a row has for the player's class, and then `common`.
template <class Row>
Things classAndCommon(Player& player, const Row& row, std::string_view common) {
  Things things = thingsOf(player, std::array{row.categoryReward1, row.categoryReward2,
                                              row.categoryReward3}[player.category() - 1]);
  std::ranges::copy(thingsOf(player, common), std::back_inserter(things));
  return things;
}

}  // namespace practice
