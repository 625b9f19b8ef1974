// The timed rune missions. A run begins at the level and rebirth grade of its rows, once the one before is
// over.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/rune_mission.h"
#include "gamecore/proto/rune_mission.h"
#include "practice/bosses/boss_kills.h"
#include "practice/characters/outfit.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Runs one timed set of missions per player, held in the kept RuneRun. Every second
// beginDueRuneRun starts the next set if the last has ended and the player qualifies, and
// followRuneMissions then measures the progress of the missions still running. A mission that
// reaches its target is handed to earn, and its collection returns through noteFetchedRune, which
// marks it fetched. The end time in the kept list decides whether progress is followed, whether
// the icon is shown and when the next run may start.
constexpr const char* kRuneReward = "runeMission";
enum RuneStatus : std::uint8_t { runeRunning, runeReady, runeFetched };

// An activityId of 0 means no run has begun yet, and beginDueRuneRun counts on from it.
struct RuneRun {
  int activityId = 0;
  m_rune_mission_info_toc info;
};

// Measures from the player's totals and present outfit each time and stores nothing, so it can be
// called as often as needed. An activityType that is neither in the map nor one of the three
// constants gives 0.
std::int64_t runeProgress(Player& player, const RuneMissionRow& row) {
  static const std::map<int, Deeds::Name> deeds = {
      {80, Deeds::reinforce}, {81, Deeds::zhuling},  {92, Deeds::skill},        {83, Deeds::neigong},
      {73, Deeds::recharged}, {76, Deeds::vip},      {101, "challengedNearby"}, {102, "challengedLadder"},
      {87, "mineHarvested"},  {103, "minePlundered"}};
  constexpr int killListed = 71, killBossOfLevel = 84, wearOfGrade = 45;
  std::int64_t count = deeds.contains(row.activityType) ? total(player, deeds.at(row.activityType)) : 0;
  // What the numbers mean depends on activityType: monsters or maps, boss levels, or tiers of
  // outfit. The counts for all listed numbers are added together.
  for (const std::int64_t wanted : gameconfig::numbers(row.condition)) {
    // Monsters, or whole maps of them.
    if (row.activityType == killListed)
      count +=
          total(player, gameconfig::monsterVO[static_cast<int>(wanted)] ? Deeds::killed : Deeds::killedOnMap,
                static_cast<int>(wanted));
    if (row.activityType == killBossOfLevel) count += bossesKilled(player, wanted);
    if (row.activityType == wearOfGrade)
      count += std::ranges::count_if(worn(player), [&](const p_goods& piece) {
        // A piece of a higher tier than the wanted one counts as well, since only a lower bound is
        // set.
        return found(gameconfig::itemVO[piece.typeid_]).gradeNeed >=
               lowestRebirthOfTier(static_cast<int>(wanted));
      });
  }
  return count;
}

void followRuneMissions(Player& player) {
  m_rune_mission_info_toc& info = player.kept<RuneRun>().info;
  if (player.now() >= info.end_time) return;
  for (p_rune_mission& mission : info.mission_list) {
    if (mission.reward_status != runeRunning) continue;
    // The 64-bit count is capped before the cast, so it fits an int, and the test for equality
    // with max_progress below can't be overshot: a count of 73 against a target of 50 becomes 50.
    const auto progress = static_cast<int>(std::min<std::int64_t>(
        runeProgress(player, found(gameconfig::rune_mission[mission.id])), mission.max_progress));
    // The exchange stores the new value and yields the old one, so an unchanged mission sends
    // nothing. Progress may also fall, for instance when a piece is taken off, and that is sent
    // too. Once a mission is ready it is no longer measured.
    if (std::exchange(mission.cur_progress, progress) == progress) continue;
    if (progress == mission.max_progress) {
      mission.reward_status = runeReady;
      earn(player, {kRuneReward, thingsOf(player, gameconfig::rune_mission.at(mission.id).reward), mission.id,
                    info.end_time});
    }
    player.send(m_rune_mission_update_toc{mission});
  }
}

/// The list goes with the icon, whose red point depends on it.
void showRuneIcon(Player& player, bool announce = false) {
  const m_rune_mission_info_toc& info = player.kept<RuneRun>().info;
  if (player.now() >= info.end_time) return;
  player.send(info);
  player.send(m_rune_mission_icon_toc{true, info.end_time, announce});
}

void beginRuneRun(Player& player, int activityId, bool announce) {
  // The whole former run is replaced, with its mission list, so the rows below fill an empty one.
  RuneRun& run = player.kept<RuneRun>() = {activityId, {}};
  for (const RuneMissionRow& row : gameconfig::rune_mission) {
    if (row.activityId != activityId) continue;
    // Hours become seconds: a time of 24 adds 86400. Each row of the run writes the same field, so
    // the last one read decides.
    run.info.end_time = player.now() + row.time * 3600;
    run.info.mission_list.push_back({.id = row.id, .activity_id = activityId, .max_progress = row.targetNum});
  }
  showRuneIcon(player, announce);
}

void beginDueRuneRun(Player& player, bool announce) {
  const RuneRun& run = player.kept<RuneRun>();
  // Runs are expected to own eight consecutive row ids each: after run 0 comes row 1, after run 1
  // row 9, after run 2 row 17. No such row means there is no further run. Level and grade are
  // tested on this first row alone.
  const RuneMissionRow* next = gameconfig::rune_mission[run.activityId * 8 + 1];
  if (next && player.now() >= run.info.end_time && player.level() >= next->level &&
      player.grade() >= next->grade)
    beginRuneRun(player, next->activityId, announce);
}

void noteFetchedRune(Player& player, const Collected& rune) {
  for (p_rune_mission& mission : player.kept<RuneRun>().info.mission_list) {
    // The id is that of the config row, so a reward from a different run matches nothing here and
    // changes nothing.
    if (mission.id != rune.earned.id) continue;
    mission.reward_status = runeFetched;
    player.send(m_rune_mission_reward_toc{mission});
  }
}

const Answers runeMissions = {
    on([](Player& player, const m_rune_mission_info_tos&) { player.send(player.kept<RuneRun>().info); }),
    on([](Player& player, const m_rune_mission_reward_tos& ask) { collect(player, kRuneReward, ask.id); }),
    whenCollected(kRuneReward, noteFetchedRune),
    whenLoggedIn([](Player& player) {
      beginDueRuneRun(player, false);
      showRuneIcon(player);
    }),
    everySecond([](Player& player) {
      // Starting comes first so that the missions of a new run are measured within the same
      // second.
      beginDueRuneRun(player, true);
      followRuneMissions(player);
    }),
    forVeteran([](Player& player) {
      // The last digit picks the position: 15100201 goes to 151 and 15100105 to 155, so the five
      // last digits must differ.
      for (const int rune : {15100201, 15100202, 15100203, 15100104, 15100105})
        worn(player).emplace_back(newItem(player, rune, 1)).loadposition =
            static_cast<std::int16_t>(150 + rune % 10);
    }),
    command("rune-missions [RUN]",
            [](Player& player, const Words& words) { beginRuneRun(player, words.number(0, 1), true); }),
};

}  // namespace
}  // namespace practice
