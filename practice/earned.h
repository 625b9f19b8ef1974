// What a character has earned and not claimed yet. It is his from the deed on, connected or not. All of it
// waits in one record, is announced when it is earned and after each return, and arrives by itself when its
// time, its map or its day ends. What the bag has no room for comes by mail.
//
//   earn(winner, {kEscort, rewardOf(winner), grade});
//   ...
//   on([](Player& player, const m_escort_fetch_tos& ask) { collect(player, kEscort, {}, ask.type, price); }),
//   whenEarned(kEscort, [](Player& player, const Earned&) { player.send(m_escort_result_toc{1}); }),
//   whenCollected(kEscort, [](Player& player, const Collected&) { player.send(m_escort_fetch_toc{}); }),
//
// Tiers that are reached by counting need no record of their own. Those that can't be claimed tomorrow are
// claimed for the player in `whenDayEnds`, with `claimReached`.
#pragma once
#include "practice/answers.h"
#include "practice/wealth.h"

namespace practice {

struct Earned {
  std::string by;  // the feature's name for it
  Things reward;
  int id = 0;              // for the feature: a grade, a map. One reward waits for each name and id
  std::int32_t until = 0;  // when it arrives by itself; 0: when the day ends
  int mapId = 0;           // of a private map that it belongs to: it arrives when that is left
};

/// An event, for what the player claims as well as for what arrives by itself: the feature's reply to a
/// claim.
struct Collected {
  const Earned& earned;
  int times = 1;
};

void earn(Player&, Earned);
/// Null when nothing waits. Without an id, the first of that name.
const Earned* waiting(Player&, std::string_view by, std::optional<int> id = {});
/// Claims it, `times` over for a cost. Refuses with `code` when nothing waits.
void collect(Player&, std::string_view by, std::optional<int> id = {}, int times = 1, const Things& cost = {},
             int code = Error::claimedOrUnearned);

/// Claims each of the tiers. The claim itself refuses those that aren't reached or are claimed already.
template <class Tiers, class Claim>
void claimReached(const Tiers& tiers, Claim claimTier) {
  for (const auto& tier : tiers) try {
      claimTier(tier);
    } catch (const Refusal&) {
    }
}

/// Before each save, so that a server that is killed takes nothing of it.
void noteWhatLies(Server&);
/// Everybody who is on the private map, or has lost his line there, gets what he has earned there and what
/// lies there for him. Maps do this when they end.
void settle(Map&);
/// The same for one who leaves.
void settle(Map&, Player& leaver);

/// Shows the player that it waits, when it is earned and again after each login.
Answer whenEarned(std::string_view by, std::function<void(Player&, const Earned&)>);
Answer whenCollected(std::string_view by, std::function<void(Player&, const Collected&)>);

}  // namespace practice
