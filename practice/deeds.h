// What characters do, counted once for all missions, achievements and events that ask for it.
#pragma once
#include "practice/answers.h"

namespace practice {

/// The names that several features agree on. Any other text is a deed too.
namespace Deeds {
using Name = std::string_view;
// Counted by the shared helpers. In brackets: what the id is.
constexpr Name killed = "killed";          // (monster type)
constexpr Name killedBoss = "killedBoss";  // (monster type), counted as `killed` too
constexpr Name killedOnMap = "killedOnMap", enteredMap = "enteredMap";  // (map)
constexpr Name died = "died", loginDays = "loginDays", secondsOnline = "secondsOnline";
constexpr Name spentGold = "spentGold", spentBoundGold = "spentBoundGold", spentSilver = "spentSilver";
constexpr Name spentItem = "spentItem", gainedItem = "gainedItem";  // (item type)
constexpr Name recharged = "recharged";                             // ingots
constexpr Name level = "level", grade = "grade", vip = "vip", power = "power";
// Counted by features with `did`.
constexpr Name killedPlayer = "killedPlayer", recycled = "recycled", hunted = "hunted", prayed = "prayed";
constexpr Name usedItem = "usedItem", bought = "bought", wore = "wore", composed = "composed";  // (item type)
constexpr Name gathered = "gathered";                                                           // (its type)
constexpr Name finishedMission = "finishedMission", joinedActivity = "joinedActivity";          // (its id)
constexpr Name clearedInstance = "clearedInstance";                                             // (map)
// Levels, reported by features with `reached`.
constexpr Name wing = "wing", mount = "mount", xfire = "xfire", neigong = "neigong";  // (hero_seq)
constexpr Name reinforce = "reinforce", zhuling = "zhuling", stones = "stones";       // summed over all slots
constexpr Name skill = "skill", artifact = "artifact";                                // (its id)
constexpr Name guanwei = "guanwei", soul = "soul", medal = "medal", heroes = "heroes";
constexpr Name towerLayer = "towerLayer", idleStage = "idleStage";
}  // namespace Deeds

/// The event that `did` and `reached` raise, after counting.
struct Deed {
  std::string_view what;
  int id = 0;
  std::int64_t amount = 0;  // by how much the count of this id changed
};

/// Adds to a count.
void did(Player&, std::string_view what, std::int64_t amount = 1, int id = 0);
/// Sets a count that is a level.
void reached(Player&, std::string_view what, std::int64_t level, int id = 0);

/// The count of one id, or the sum over all ids.
std::int64_t total(Character&, std::string_view what, std::optional<int> id = {});
std::int64_t totalToday(Character&, std::string_view what, std::optional<int> id = {});
std::int64_t totalThisWeek(Character&, std::string_view what, std::optional<int> id = {});
/// Sets a count as if it were from earlier days, without an event: for furnishing a veteran.
void setTotal(Character&, std::string_view what, std::int64_t count, int id = 0);

/// Listens to one deed; `when([](Player&, const Deed&) {...})` hears them all.
Answer whenDid(std::string_view what, std::function<void(Player&, const Deed&)>);
/// Sends a feature's state again when one of these counts has changed, to clients that have had it.
Answer whenCounted(std::vector<Deeds::Name> counts, PlayerWork send);

}  // namespace practice
