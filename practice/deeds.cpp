/*
 * Keeps counts by name and id in three records of one type: lasting, today's and this week's. A
 * change through did or reached enters all three and then raises a Deed; setTotal writes only the
 * lasting one and raises nothing.
 */
#include "practice/deeds.h"

namespace practice {
namespace {

struct DeedCounts {
  std::map<std::string, std::map<int, std::int64_t>> counts;

  // Creates a missing count as 0, whereas sum only looks.
  std::int64_t& of(std::string_view what, int id) { return counts[std::string(what)][id]; }
  std::int64_t sum(std::string_view what, std::optional<int> id) const {
    const auto byId = counts.find(std::string(what));
    if (byId == counts.end()) return 0;
    std::int64_t sum = 0;
    for (const auto& [key, count] : byId->second) sum += !id || key == *id ? count : 0;
    return sum;
  }
};

}  // namespace

void did(Player& player, std::string_view what, std::int64_t amount, int id) {
  if (amount == 0) return;
  player.kept<DeedCounts>().of(what, id) += amount;
  player.today<DeedCounts>().of(what, id) += amount;
  player.thisWeek<DeedCounts>().of(what, id) += amount;
  happen(player, Deed{what, id, amount});
}

void reached(Player& player, std::string_view what, std::int64_t level, int id) {
  // Passes on the difference: with 3 counted, level 5 adds 2, and level 5 again adds 0, which did
  // drops without an event. A lower level gives a negative amount.
  did(player, what, level - total(player, what, id), id);
}

std::int64_t total(Character& character, std::string_view what, std::optional<int> id) {
  return character.kept<DeedCounts>().sum(what, id);
}

std::int64_t totalToday(Character& character, std::string_view what, std::optional<int> id) {
  return character.today<DeedCounts>().sum(what, id);
}

std::int64_t totalThisWeek(Character& character, std::string_view what, std::optional<int> id) {
  return character.thisWeek<DeedCounts>().sum(what, id);
}

void setTotal(Character& character, std::string_view what, std::int64_t count, int id) {
  character.kept<DeedCounts>().of(what, id) = count;
}

Answer whenDid(std::string_view what, std::function<void(Player&, const Deed&)> work) {
  // Copied, since the listener outlives the view.
  return when([what = std::string(what), work = std::move(work)](Player& player, const Deed& deed) {
    if (deed.what == what) work(player, deed);
  });
}

// The names stay views here, so they must point to text that lives on, like the Deeds constants.
Answer whenCounted(std::vector<Deeds::Name> counts, PlayerWork send) {
  return when([counts = std::move(counts), send = std::move(send)](Player& player, const Deed& deed) {
    if (player.loggedIn && !player.isCompanion() && std::ranges::count(counts, deed.what) > 0) send(player);
  });
}

}  // namespace practice
