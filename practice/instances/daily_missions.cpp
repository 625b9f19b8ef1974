// The three daily missions: monsters of one map, a mutant boss, and ore.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/daily_mission.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/star_mission.h"
#include "gamecore/config/tables/vary_boss_vo.h"
#include "gamecore/proto/daily_mission.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Keeps one mission a group for each player and moves it from waiting to running to reached.
// `doDaily` starts it, finishes it at once or pays it out, depending on its state; kills and
// gathering reach `advanceDaily`, which counts towards the goal. Paying offers the next mission in
// the same slot, so the slot's remaining tries and recovery clock outlive the single mission.
// `keepDailiesUpToDate` fills the slots as the level allows and brings tries back, within the
// day's limit.
enum DailyGroup { kStarGroup = 11, kBountyGroup, kMiningGroup };
enum DailyState : std::uint8_t { kDailyWaiting = 1, kDailyRunning, kDailyReached };
// `kFinishAtOnce` is the option in the client's request that skips the running state.
constexpr int kMostStars = 10, kFinishAtOnce = 6;

struct DailyMissions {
  std::map<int, p_daily_mission> byGroup;
};

// Starts anew each day, while the tries left are kept with the mission. The two together are held
// against the day's limit.
struct DailyTries {
  std::map<int, int> used;  // by group
};

// The first row whose level range fits is taken. Null means that the group has nothing for this
// level.
const DailyMissionRow* dailyRowFor(Player& player, int group) {
  for (const DailyMissionRow& row : gameconfig::daily_mission)
    if (row.group_id == group && row.min_level <= player.level() && player.level() <= row.max_level)
      return &row;
  return nullptr;
}

// Replaces the mission but leaves the tries and the recovery time alone, because they belong to
// the group.
void offerDaily(Player& player, p_daily_mission& mission, const DailyMissionRow& row) {
  mission.id = row.id;
  mission.status = kDailyWaiting;
  // 0 stars marks the groups without stars, and `rerollStars` refuses them by it.
  mission.star_num = static_cast<std::int16_t>(row.group_id == kStarGroup ? player.server.roll(1, 5) : 0);
  mission.listener_args = {0, row.require_num};
}

/// Gives the missions that the player's level has opened, and the times that have come back.
void keepDailiesUpToDate(Player& player) {
  for (const int group : {kStarGroup, kBountyGroup, kMiningGroup}) {
    const DailyMissionRow* row = dailyRowFor(player, group);
    if (!row) continue;
    p_daily_mission& mission = player.kept<DailyMissions>().byGroup[group];
    // A slot that was just created has no id yet. Only then are the full default tries given.
    if (mission.id == 0) {
      offerDaily(player, mission, *row);
      mission.remain_times = static_cast<std::int16_t>(row->default_times);
    } else if (mission.next_recover_time != 0 && mission.next_recover_time <= player.now() &&
               player.today<DailyTries>().used[group] + mission.remain_times < row->max_times) {
      // One try a call, timed from the last due time so that no time is lost. With 3 by default
      // and 1 left, the first return makes 2 and sets the next time; the second makes 3 and stops
      // the clock. If the day's limit holds a try back, the due time stays and the try comes once
      // the limit allows it.
      const bool full = ++mission.remain_times >= row->default_times;
      mission.next_recover_time = full ? 0 : mission.next_recover_time + row->recover_interval;
    } else {
      continue;
    }
    // Reached only after a change; a slot with nothing new is skipped above.
    player.send(m_daily_mission_update_toc{mission});
  }
}

p_daily_mission& dailyOf(Player& player, int id) {
  auto& missions = player.kept<DailyMissions>().byGroup;
  const auto mission = missions.find(found(gameconfig::daily_mission[id]).group_id);
  // The id must be that of the mission now in the slot, so a repeated request for one already
  // replaced is refused.
  require(mission != missions.end() && mission->second.id == id, Error::badRequest);
  return mission->second;
}

// The stars must be read before `offerDaily` overwrites them.
void payDaily(Player& player, p_daily_mission& mission, const DailyMissionRow& row, bool doubled) {
  Things reward;
  if (const StarMissionRow* stars = gameconfig::starRewards[row.id][mission.star_num])
    reward.push_back(experience(stars->exp));
  for (const auto& entry : gameconfig::braces(row.rewards))
    if (entry.items.size() >= 2)
      reward.push_back(boundItem(static_cast<int>(entry.items[0].number), entry.items[1].number));
  // The price's second number is what doubling costs. A plain payout pays 0.
  const auto price = gameconfig::numbers(found(gameconfig::starMission[1]).double_cost_gold);
  // Paying comes before giving, so a refused price leaves the mission reached and its reward
  // unclaimed.
  pay(player, {anyGold(doubled ? price.at(1) : 0)});
  give(player, times(reward, doubled ? 2 : 1));
  did(player, Deeds::finishedMission, 1, row.id);
  // Looked up after the reward, whose experience may have raised the level. If no row fits any
  // more, the same mission is offered again.
  const DailyMissionRow* next = dailyRowFor(player, row.group_id);
  offerDaily(player, mission, next ? *next : row);
}

// One request serves three steps, told apart by the state. For a reached mission any option but 0
// doubles the reward; for a waiting one, 0 starts it and 6 finishes it at once with the double
// reward.
void doDaily(Player& player, const m_daily_mission_do_tos& ask) {
  p_daily_mission& mission = dailyOf(player, ask.id);
  const DailyMissionRow& row = found(gameconfig::daily_mission[ask.id]);
  require(ask.option == 0 || row.group_id == kStarGroup, Error::badRequest);
  if (mission.status == kDailyReached) {
    require(ask.option == 0 || player.vip() >= found(gameconfig::starMission[1]).double_vip, Error::notOpen);
    payDaily(player, mission, row, ask.option != 0);
  } else {
    require(mission.status == kDailyWaiting && (ask.option == 0 || ask.option == kFinishAtOnce),
            Error::claimedOrUnearned);
    require(mission.remain_times > 0, Error::doneToday);
    require(ask.option == 0 || player.role().attr.tequan_vip > 0, Error::notOpen);
    if (ask.option == kFinishAtOnce)
      payDaily(player, mission, row, true);
    else
      mission.status = kDailyRunning;
    // A try is spent on starting, not on collecting. When finished at once, the slot already holds
    // the next mission, but the tries are still the group's.
    --mission.remain_times;
    ++player.today<DailyTries>().used[row.group_id];
    // A clock that is already running is left alone, so a second start doesn't push the first
    // return back.
    if (mission.next_recover_time == 0) mission.next_recover_time = player.now() + row.recover_interval;
  }
  player.send(m_daily_mission_update_toc{mission});
  player.send(m_daily_mission_do_toc{.id = ask.id, .star_num = mission.star_num, .option = ask.option});
}

void rerollStars(Player& player, const m_daily_mission_star_tos& ask) {
  p_daily_mission& mission = dailyOf(player, ask.id);
  // Below the most stars, the roll has at least one value to choose from.
  require(mission.status == kDailyWaiting && mission.star_num > 0 && mission.star_num < kMostStars,
          Error::badRequest);
  pay(player, {boundGold(found(gameconfig::starMission[1]).star_cost_gold)});
  // The result is always higher than before: from 4 stars it gives 5 to 10.
  mission.star_num = static_cast<std::int16_t>(player.server.roll(mission.star_num + 1, kMostStars));
  player.send(m_daily_mission_star_toc{.id = ask.id, .star = mission.star_num});
}

/// Counts one for the running mission of the group, if it is about the map that the player is on, or has lost
/// his line on.
void advanceDaily(Player& player, int group) {
  auto& missions = player.kept<DailyMissions>().byGroup;
  // Asks `contains` first because the index would create an empty slot, which would then be sent
  // in the mission list.
  if (!missions.contains(group) || missions[group].status != kDailyRunning) return;
  p_daily_mission& mission = missions[group];
  const DailyMissionRow& row = found(gameconfig::daily_mission[mission.id]);
  // The target map goes before the row's own. If both are 0, it counts anywhere.
  const int map = row.task_target ? row.task_target : row.map_id;
  if (map != 0 && map != player.role().pos.map_id) return;
  // Once the goal is reached the state is no longer running, so further kills stop at the check
  // above and the count stays put.
  if (++mission.listener_args.at(0) >= row.require_num) {
    mission.status = kDailyReached;
    player.send(m_daily_mission_update_toc{mission});
  }
  player.send(m_daily_mission_listener_toc{mission.id, mission.listener_args[0], row.require_num});
}

const Answers dailyMissions = {
    on([](Player& player, const m_daily_mission_list_tos&) {
      // Brings the slots up to date first, so a list asked for right after a level-up already has
      // the new mission.
      keepDailiesUpToDate(player);
      m_daily_mission_list_toc reply;
      for (const auto& [group, mission] : player.kept<DailyMissions>().byGroup) reply.list.push_back(mission);
      player.send(reply);
    }),
    on(doDaily, refusedIn<m_daily_mission_do_toc>),
    on(rerollStars),
    everySecond(keepDailiesUpToDate),
    when([](Player& player, const Killed& kill) {
      // One kill may count twice, for the stars and for the bounty. The bounty wants a monster
      // listed in the mutant boss table.
      advanceDaily(player, kStarGroup);
      if (gameconfig::varyBossVO[kill.monster.row->typeid_]) advanceDaily(player, kBountyGroup);
    }),
    whenDid(Deeds::gathered, [](Player& player, const Deed&) { advanceDaily(player, kMiningGroup); }),
};

}  // namespace
}  // namespace practice
