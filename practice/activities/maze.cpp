// The stone maze. The right corner of each floor is drawn for every player and run; a wrong one leads down.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/activity_stone_maze_reward.h"
#include "gamecore/proto/activity_stone_maze.h"
#include "practice/activities/schedule.h"
#include "practice/rules.h"

namespace practice {
namespace {

constexpr int kMaze = 33, kFirstFloor = 880001, kRewardFloor = 880007, kSecretRoom = 880008,
              kMazeBoss = 510001103;
constexpr const char* kMazeReward = "stoneMaze";
constexpr int kMazeClaimed = 492008, kMazeNotEarned = 492009;

// Holds good for one run only: mazeRun replaces the whole record once the activity's end differs
// from `end`, which clears the ways found and the rank as well.
struct MazeRun {
  std::int32_t end = 0;
  std::map<int, int> rightWay;  // by floor
  std::set<int> known;          // floors whose way was found
  int rank = 0;                 // by the arrival on the seventh floor
};

// Keyed by the end of the run, so that two runs on one day each count arrivals from 1.
struct MazeArrivals {
  std::map<int, int> countByEnd;
};

MazeRun& mazeRun(Player& player) {
  require(activityOf(player) == kMaze, Error::badRequest);
  MazeRun& run = player.kept<MazeRun>();
  if (const std::int32_t end = activityEnd(player.server, kMaze); run.end != end) {
    run = {end};
    // The way is drawn for 880001 to 880006 only. The reward floor and the secret room have none,
    // so code that reads rightWay must keep them out.
    for (int floor = kFirstFloor; floor < kRewardFloor; ++floor)
      run.rightWay[floor] = player.server.roll(1, 4);
  }
  return run;
}

Things mazeRewardOf(int rank) {
  Things reward;
  for (const ActivityStoneMazeRewardRow& row : gameconfig::activity_stone_maze_reward) {
    const auto ranks = gameconfig::numbers(row.rank);
    // The first and last number of the cell bound the ranks: a cell of 4 and 10 pays ranks 4 to
    // 10, a single 1 pays rank 1 alone. Every matching row adds its items.
    if (rank < ranks.front() || rank > ranks.back()) continue;
    for (const std::string_view cell : row.item)
      if (const auto pair = gameconfig::numbers(cell); pair.size() == 2)
        reward.push_back(item(static_cast<int>(pair[0]), pair[1]));
  }
  return reward;
}

void tellMaze(Player& player) {
  MazeRun& run = mazeRun(player);
  const int floor = player.map->id;
  // Rank 0 means not arrived yet, so only the first arrival raises the count and earns the reward:
  // after two others the count goes from 2 to 3 and the rank is 3. Coming back changes neither.
  if (floor == kRewardFloor && run.rank == 0) {
    run.rank = ++player.server.shared().today<MazeArrivals>().countByEnd[run.end];
    earn(player, {kMazeReward, mazeRewardOf(run.rank), run.rank, 0, floor});
  } else if (floor == kRewardFloor && !waiting(player, kMazeReward)) {
    player.send(m_activity_stone_maze_fetch_toc{run.rank});  // opens the way into the secret room
  }
  // The direction stays 0 until this player has found it.
  player.send(m_activity_stone_maze_info_toc{
      static_cast<std::uint8_t>(run.known.contains(floor) ? run.rightWay[floor] : 0), run.end,
      player.map->monstersAlive() > 0});
}

void takeMazeExit(Player& player, const m_activity_stone_maze_change_tos& ask) {
  MazeRun& run = mazeRun(player);
  const int floor = player.map->id;
  if (floor >= kRewardFloor) return sendBack(player);
  const bool right = ask.direction == run.rightWay[floor];
  if (right) run.known.insert(floor);
  // From 880003 the right corner leads to 880004 and a wrong one to 880002. On 880001 a wrong one
  // leads to 880001 again, as std::max holds the floor there.
  sendToActivityMap(player, kMaze, right ? floor + 1 : std::max(kFirstFloor, floor - 1), {38, 34});
}

void claimMazeReward(Player& player, const m_activity_stone_maze_fetch_tos&) {
  require(mazeRun(player).rank != 0, kMazeNotEarned);
  collect(player, kMazeReward, {}, 1, {}, kMazeClaimed);
}

const Answers stoneMaze = {
    when([](Player&, const ActivityMapOpened& opened) {
      if (opened.id != kMaze) return;
      if (opened.map.id == kSecretRoom) opened.map.spawn(kMazeBoss, {26, 24}, false);
      opened.map.onEnter = tellMaze;
      opened.map.onMonsterDied = [](Monster&, Player& killer) {
        for (Player* player : killer.map->players) tellMaze(*player);
      };
    }),
    on(takeMazeExit),
    on(claimMazeReward),
    whenCollected(kMazeReward,
                  [](Player& player, const Collected& reward) {
                    // Answers the claim once the reward is collected, with the same message that
                    // tellMaze sends on later visits to the reward floor.
                    player.send(m_activity_stone_maze_fetch_toc{reward.earned.id});
                  }),
    on([](Player& player, const m_activity_stone_maze_enter_room_tos&) {
      require(mazeRun(player).rank != 0 && !waiting(player, kMazeReward) && player.map->id == kRewardFloor,
              kMazeNotEarned);
      sendToActivityMap(player, kMaze, kSecretRoom);
    }),
    command("maze",  // shows the right way of every floor
            [](Player& player, const Words&) {
              MazeRun& run = mazeRun(player);
              for (const auto& [floor, way] : run.rightWay) run.known.insert(floor);
              tellMaze(player);
            }),
};

}  // namespace
}  // namespace practice
