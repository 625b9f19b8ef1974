/*
 * Keeps named rankings for the whole server and pays rewards when a contest ends. Scores come in
 * through addScore or setScore, and changeScore sorts and numbers the ranking again after each
 * one. An ended contest stays readable until beginContest or the next score clears it.
 */
#include "practice/contests.h"

#include "practice/answers.h"
#include "practice/role.h"
#include "practice/server.h"

namespace practice {
namespace {

struct Contest {
  bool isOver = false;
  std::vector<Contestant> ranking;
};
struct Contests {
  std::map<std::string, Contest> byName;
};

Contest& contestOf(Server& server, std::string_view name) {
  return server.shared().kept<Contests>().byName[std::string(name)];
}

void changeScore(Player& player, std::string_view name, const std::function<void(std::int64_t&)>& change) {
  Contest& contest = contestOf(player.server, name);
  if (contest.isOver) contest = {};
  auto& ranking = contest.ranking;
  auto own = std::ranges::find(ranking, player.id(), &Contestant::role);
  if (own == ranking.end()) own = ranking.insert(own, {.role = player.id()});
  own->name = player.name();
  change(own->score);
  // The stable sort keeps equal scores in their order: with 30 and 20, a gain of 10 for the second
  // leaves it second.
  std::ranges::stable_sort(ranking, std::greater(), &Contestant::score);
  for (int rank = 0; Contestant & one : ranking) one.rank = ++rank;
}

// Rankings hold copies of the names, so a new name has to be written into each.
const Answers contestants = {when([](Player& player, const Renamed&) {
  for (auto& [name, contest] : player.server.shared().kept<Contests>().byName)
    for (Contestant& one : contest.ranking)
      if (one.role == player.id()) one.name = player.name();
})};

}  // namespace

void addScore(Player& player, std::string_view contest, std::int64_t points) {
  changeScore(player, contest, [=](std::int64_t& sum) { sum += points; });
}

void setScore(Player& player, std::string_view contest, std::int64_t score) {
  changeScore(player, contest, [=](std::int64_t& best) { best = score; });
}

const std::vector<Contestant>& rankingOf(Server& server, std::string_view contest) {
  return contestOf(server, contest).ranking;
}

// Null without an entry. The pointer leads into the live ranking, so do not hold it across a score
// change.
const Contestant* standingIn(Server& server, std::string_view contest, double role) {
  const auto& ranking = rankingOf(server, contest);
  const auto own = std::ranges::find(ranking, role, &Contestant::role);
  return own == ranking.end() ? nullptr : &*own;
}

void beginContest(Server& server, std::string_view contest) { contestOf(server, contest) = {}; }

void endContest(Server& server, std::string_view contest,
                const std::function<void(Player&, const Contestant&)>& pay) {
  // Marks the contest as over and stops if it already was, so rewards are paid once.
  if (std::exchange(contestOf(server, contest).isOver, true)) return;
  // Loops over a copy, because a score added during a reward would clear the ended ranking.
  for (const Contestant& one : std::vector(rankingOf(server, contest)))
    server.visit(one.role, [&](Player& player) {
      if (!player.isCompanion()) guarded(&player, "a contest's reward", [&] { pay(player, one); });
    });
}

}  // namespace practice
