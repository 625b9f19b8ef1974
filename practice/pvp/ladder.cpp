// The ladder: a star for every win of the week, and tries that come back with time or for gold.
#include <algorithm>

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/mirror_race_etc.h"
#include "gamecore/config/tables/mirror_race_level.h"
#include "gamecore/config/tables/mirror_race_rank_reward.h"
#include "gamecore/config/tables/mirror_race_rank_reward2.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/proto/mirror_race.h"
#include "practice/collections/goals.h"
#include "practice/contests.h"
#include "practice/growth/growth.h"
#include "practice/instances/copies.h"
#include "practice/missions/mission.h"
#include "practice/pvp/rivals.h"
#include "practice/social/mail.h"

namespace practice {
namespace {

// Keeps a weekly contest of wins and turns them into a tier, grade and stars whenever a state is
// sent. A match request passes the checks, picks a rival and waits; then the duel starts and a try
// is used, and its end adds the score and the reward. ladderState is the centre of this: it first
// credits recovered tries, so callers use it before they judge how many are left. Every second
// turnLadderWeek compares the week number, and on a change it mails the gifts and begins the new
// contest.
struct LadderWeek {
  int number = 0;  // 0: none has begun
};
// The wins count only for the week stored beside them; streakOf clears them when the week has
// moved on.
struct LadderStreak {
  int week = 0, wins = 0;
};
// recoverFrom is the start of the recovery now running, and fightAt the moment when a matched
// fight begins. A returned entry can take used below zero, which ladderState shows as zero.
struct MirrorRaceTries {
  int used = 0, bought = 0;
  std::int32_t recoverFrom = 0, fightAt = 0;
};

int ladderRule(std::string_view key) { return gameconfig::settingNumber(gameconfig::mirror_race_etc, key); }

/// Of the clock in this week; the setting's cell begins with weekday, hour and minute.
std::int32_t ladderHour(Server& server, std::string_view key, std::size_t entry = 0) {
  // Each entry is three numbers, so entry 1 starts at index 3. If today is weekday 3, then 7, 22,
  // 0 gives today's midnight plus four days and 22 hours. A weekday already past gives a time
  // behind us, still in this week.
  const auto cell = gameconfig::numbers(found(gameconfig::mirror_race_etc[key]).value);
  const std::int32_t today = midnight(server.now());
  return today + static_cast<std::int32_t>((cell.at(3 * entry) - weekday(server.now())) * kDay +
                                           cell.at(3 * entry + 1) * kHour + cell.at(3 * entry + 2) * kMinute);
}

bool isLadderOpen(Server& server) {
  // Despite the key's name, its two times enclose the hours in which fights are allowed. The first
  // belongs to them, the second does not.
  return ladderHour(server, "no_race_time") <= server.now() &&
         server.now() < ladderHour(server, "no_race_time", 1);
}

int ladderLevel() { return found(gameconfig::systemOpenLevel[58]).openLevel; }

/// Tier, grade and stars after so many wins. Within a tier the grades count up.
p_mirror_race_rank ladderEntry(double id, std::string name, int wins) {
  p_mirror_race_rank entry{.role_id = id, .total_win = wins, .role_name = std::move(name)};
  for (const MirrorRaceLevelRow& tier : gameconfig::mirror_race_level) {
    // Take a tier of 3 grades with 5 stars each. 7 wins give min(7 / 5, 2) = 1, so grade 2 with 2
    // stars. 15 wins fill the tier exactly, leave 0 and move on to the next tier with no stars.
    // The inner max prevents a division by zero.
    const int grade = std::min(wins / std::max(tier.max_star, 1), tier.max_segment - 1);
    entry.level = static_cast<std::uint8_t>(tier.level);
    entry.segment_level = static_cast<std::uint8_t>(grade + 1);
    entry.star_level = static_cast<std::uint8_t>(std::min(wins - grade * tier.max_star, tier.max_star));
    // The wins left over go to the next row, so the table must run from the lowest tier up. After
    // the last row the entry stays at its highest grade with full stars.
    if ((wins -= tier.max_segment * tier.max_star) < 0) break;
  }
  return entry;
}

/// A week ends with its settlement on Sunday evening.
int currentWeek(Server& server) {
  // The comparison adds 1 once the settlement hour has passed, so fights later that evening
  // already count for the next week.
  return weekOfDay(dayNumber(server.now())) + (server.now() >= ladderHour(server, "rank_reward_time"));
}

/// The last week's ranking can still be seen.
std::string ladderContest(int week) { return week % 2 == 0 ? "ladder0" : "ladder1"; }

int winsThisWeek(Player& player) {
  const auto* own = standingIn(player.server, ladderContest(currentWeek(player.server)), player.id());
  return own ? static_cast<int>(own->score) : 0;
}

// Returns a reference into the kept record, so settleLadderFight can assign through it. The week
// is stamped on every call, which makes a streak from an earlier week read as 0.
int& streakOf(Player& player) {
  LadderStreak& streak = player.kept<LadderStreak>();
  const int week = currentWeek(player.server);
  if (std::exchange(streak.week, week) != week) streak.wins = 0;
  return streak.wins;
}

std::vector<p_mirror_race_rank> ladderRanking(Server& server, int week) {
  std::vector<p_mirror_race_rank> list;
  int wins = week % 2 == 0 ? 92 : 104;  // the rivals have good weeks and better ones
  // The subtraction comes first, so the leading rival has 82 wins in an even week and 94 in an odd
  // one, and each following rival ten fewer.
  for (const Rival& rival : rivals()) list.push_back(ladderEntry(rival.id, rival.name, wins -= 10));
  for (const Contestant& one : rankingOf(server, ladderContest(week)))
    if (one.score > 0) list.push_back(ladderEntry(one.role, one.name, static_cast<int>(one.score)));
  // The sort is stable, so on equal wins a rival stays ahead of a player.
  std::ranges::stable_sort(list, std::greater(), &p_mirror_race_rank::total_win);
  for (int rank = 0; auto& entry : list) entry.rank = ++rank;
  return list;
}

m_mirror_race_info_toc ladderState(Player& player) {
  MirrorRaceTries& tries = player.today<MirrorRaceTries>();
  const int interval = ladderRule("recover_interval");
  // Whole intervals are credited and the rest is kept. With an interval of one hour, 2 tries used
  // and recoverFrom at 12:00, a call at 13:30 leaves 1 used and moves recoverFrom to 13:00, so the
  // next try is back at 14:00.
  for (; tries.used > 0 && player.now() >= tries.recoverFrom + interval; --tries.used)
    tries.recoverFrom += interval;
  const int wins = winsThisWeek(player);
  const auto grade = ladderEntry(player.id(), {}, wins);
  m_mirror_race_info_toc state{grade.level,
                               grade.segment_level,
                               grade.star_level,
                               wins,
                               0,
                               streakOf(player) >= 2,
                               static_cast<std::uint8_t>(ladderRule("daily_times") - std::max(tries.used, 0)),
                               static_cast<std::uint8_t>(tries.bought),
                               tries.used > 0 ? tries.recoverFrom : 0};
  // Players without a win are not in the ranking and keep the rank 0 set above.
  for (const auto& entry : ladderRanking(player.server, currentWeek(player.server))) {
    if (entry.role_id == player.id()) state.rank = entry.rank;
  }
  return state;
}

void settleLadderFight(Player& player, bool won) {
  // Score and streak must be updated before ladderState is called below, or the result would show
  // the standing from before the fight.
  addScore(player, ladderContest(currentWeek(player.server)), won);
  streakOf(player) = won ? streakOf(player) + 1 : 0;
  // The setting's cell holds experience, item id, item count and bound silver, in that order.
  const auto reward = gameconfig::numbers(found(gameconfig::mirror_race_etc[won ? "win" : "fail"]).value);
  give(player, {experience(reward.at(0)), item(static_cast<int>(reward.at(1)), reward.at(2)),
                boundSilver(reward.at(3))});
  const auto state = ladderState(player);
  player.send(m_mirror_race_result_toc{state.level, state.segment_level, state.star_level, won, won});
  player.send(state);
}

void matchOnLadder(Player& player, const m_mirror_race_match_tos&) {
  requireLevel(player, ladderLevel());
  require(isLadderOpen(player.server), "休战期间无法挑战");
  // This call also credits recovered tries, so a player whose try has just come back is not turned
  // away.
  require(ladderState(player).times > 0, "挑战次数不足");
  MirrorRaceTries& tries = player.today<MirrorRaceTries>();
  // Stops a second match while the first is still waiting to begin.
  require(tries.fightAt < player.now(), "正在挑战中");
  requireOpenGround(player);
  const int wait = ladderRule("pipei_time") + ladderRule("start_countdown");
  // Written only after all the checks, so a refused request does not block the next one.
  tries.fightAt = player.now() + wait;
  // A winning streak brings stronger opponents, until one of them ends it.
  const int weakest = static_cast<int>(rivals().size()) - 1;
  // Index 0 is the strongest rival. With ten rivals, a streak of 3 and a roll of 1 the index is 9
  // - 3 - 1 = 5; long streaks stop at 0. The delayed call below holds this rival by reference, so
  // the list must stay in place until then.
  const Rival& rival = rivals()[std::max(weakest - streakOf(player) - player.server.roll(0, 2), 0)];
  const auto mine = ladderState(player);
  player.send(mine);
  player.send(m_mirror_race_match_toc{rival.category, rival.sex, mine.level, mine.segment_level,
                                      mine.star_level, rival.name});
  // The try is used when the fight begins: whoever loses the connection before has kept it.
  player.after(wait, [&rival](Player& fighter) {
    startDuel(fighter, ladderRule("map_id"), rival, 15, settleLadderFight);
    payForRun(fighter, ladderRule("map_id"));
    MirrorRaceTries& today = fighter.today<MirrorRaceTries>();
    // Only the first try used starts the recovery clock. Restarting it with later ones would throw
    // away the time already waited.
    if (today.used++ == 0) today.recoverFrom = fighter.now();
    did(fighter, Deeds::challengedLadder);
    fighter.send(ladderState(fighter));
  });
}

void buyLadderTry(Player& player, const m_mirror_race_buy_times_tos&) {
  // On Sunday the ladder closes for the day, and by the next the tries have come back by themselves.
  require(player.now() < ladderHour(player.server, "no_race_time", 1), "休战期间无法购买");
  // With all tries in hand there is nothing to buy back, so used is above zero when it is lowered
  // below.
  require(ladderState(player).times < ladderRule("daily_times"), "挑战次数已满");
  MirrorRaceTries& tries = player.today<MirrorRaceTries>();
  require(tries.bought < ladderRule("max_buy_times"), Error::doneToday);
  pay(player, {anyGold(ladderRule("buy_gold"))});
  // A bought try cancels a used one instead of raising the daily number. recoverFrom is left
  // alone, so a recovery under way goes on.
  --tries.used;
  ++tries.bought;
  const auto state = ladderState(player);
  player.send(m_mirror_race_buy_times_toc{state.times, state.buy_times});
}

/// The client counts down to a recovery, but shows the new count only when it is told.
void tellRecoveredTry(Player& player) {
  // Nothing is changed here: ladderState credits the try, and after that the condition is false
  // until the next interval has passed.
  const MirrorRaceTries& tries = player.today<MirrorRaceTries>();
  if (tries.used > 0 && player.now() >= tries.recoverFrom + ladderRule("recover_interval"))
    player.send(ladderState(player));
}

/// The gift of the tier, and for the best five of the top tier that of their place.
void payLadderPlace(Player& player, const p_mirror_race_rank& place) {
  Things gifts = thingsOf(player, found(gameconfig::mirror_race_rank_reward[place.level]).items);
  // Places without a row in this table give null, and the player gets the tier's gift alone.
  const auto* best = gameconfig::mirror_race_rank_reward2[place.rank];
  // A tier is the top one when the table has no row for the level above it.
  if (best && !gameconfig::mirror_race_level[place.level + 1])
    std::ranges::copy(thingsOf(player, best->items), std::back_inserter(gifts));
  sendLetter(player, "王者阶梯奖励",
             fmt::format("你在王者阶梯一周获胜{}场，排名第{}。", place.total_win, place.rank), gifts);
}

void turnLadderWeek(Server& server, const ServerSecond&) {
  int& week = server.shared().kept<LadderWeek>().number;
  // The new number is stored at once, so a change is settled a single time. A stored 0 means that
  // there is no earlier week to settle.
  const int now = currentWeek(server), before = std::exchange(week, now);
  if (before == now || before == 0) return;
  // Taken before the contest is ended, so the places come from the full standing, rivals included.
  const auto ranking = ladderRanking(server, before);
  endContest(server, ladderContest(before), [&](Player& player, const Contestant&) {
    const auto place = std::ranges::find(ranking, player.id(), &p_mirror_race_rank::role_id);
    // A contestant without wins is not in the ranking and gets no letter.
    if (place != ranking.end()) payLadderPlace(player, *place);
  });
  // The server may have slept through several.
  if (before != now - 1) beginContest(server, ladderContest(now - 1));
  // Weeks share two contests by parity. Going from week 5 to 6, ladder1 keeps the ranking of 5 and
  // ladder0 starts again for 6. Going from 3 to 6, ladder1 would show week 3 as the last one, so
  // it is begun anew as well.
  beginContest(server, ladderContest(now));
  for (Player* player : server.clients())
    if (player->loggedIn && player->level() >= ladderLevel()) player->send(ladderState(*player));
}

const Answers ladder = {
    everySecond(tellRecoveredTry),
    when(turnLadderWeek),
    whenNewDay([](Player& player) {
      if (player.level() >= ladderLevel()) player.send(ladderState(player));
    }),
    on([](Player& player, const m_mirror_race_info_tos&) { player.send(ladderState(player)); }),
    on([](Player& player, const m_mirror_race_rank_info_tos& ask) {
      // Type 1 asks for this week; for any other type the comparison subtracts 1 and gives the
      // week before.
      const int week = currentWeek(player.server) - (ask.type != 1);
      player.send(m_mirror_race_rank_info_toc{ask.type, ladderRanking(player.server, week)});
    }),
    on(matchOnLadder),
    on(buyLadderTry),
    when([](Player& player, const EntryReturned& entry) {
      // Gives back the try that was counted when the fight began.
      if (entry.mapId == ladderRule("map_id")) --player.today<MirrorRaceTries>().used;
    }),
    missionsCountToday(105, Deeds::challengedLadder),
    forOwnVeteran([](Player& player) {
      setScore(player, ladderContest(currentWeek(player.server)), 41);
      streakOf(player) = 3;
    }),
};

}  // namespace
}  // namespace practice
