// What the client keeps dormant: the offline hang and the challenge ladder.
#include "gamecore/config/tables/hall_of_fame_vo.h"
#include "gamecore/config/tables/offline_hang.h"
#include "gamecore/proto/halloffame_fb.h"
#include "gamecore/proto/offline_hang.h"
#include "practice/characters/revival.h"
#include "practice/growth/growth.h"
#include "practice/instances/copies.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Map 0 means that no hang is going on. Nothing is added up while it runs: the yield follows from
// the map and the starting time alone.
struct OfflineHang {
  int map = 0;
  std::int32_t since = 0;
};

m_offline_hang_info_toc hangOf(Player& player) {
  const OfflineHang& hang = player.kept<OfflineHang>();
  const OfflineHangRow* map = gameconfig::offline_hang[hang.map];
  // Without a row for the map the answer is an empty message. Stopping relies on this, as its list
  // of items is then empty too.
  if (!map) return {};
  // The lower bound covers a clock that was set back, the upper one ends the yield after eight
  // hours.
  const std::int64_t seconds = std::clamp(player.now() - hang.since, 0, 8 * kHour);
  // Status 2 says that the eight hours are full, 1 that more can come. Two and a half hours at
  // 1,000 an hour give 2,500 experience, but the item counts whole hours, so 2 of it.
  return {.status = static_cast<std::uint8_t>(seconds == 8 * kHour ? 2 : 1),
          .exp = static_cast<int>(map->reward_exp * seconds / kHour),
          .neigong = static_cast<int>(map->reward_neili * seconds / kHour),
          .item_list = {{1110041, static_cast<int>(seconds / kHour)}}};
}

void startHang(Player& player, const m_offline_hang_start_tos& ask) {
  requireLevel(player, found(gameconfig::offline_hang[ask.map_id]).min_level);
  player.kept<OfflineHang>() = {ask.map_id, player.now()};
  player.send(m_offline_hang_start_toc{ask.map_id});
  player.send(hangOf(player));
}

void stopHang(Player& player, const m_offline_hang_stop_tos&) {
  // The yield must be taken before the hang is cleared below, since it is worked out from the
  // stored map and time.
  const auto gathered = hangOf(player);
  Things things = {experience(gathered.exp)};
  for (const offline_reward& reward : gathered.item_list)
    if (reward.item_num > 0) things.push_back(item(reward.item_id, reward.item_num));
  give(player, things);
  gainInnerPower(player, gathered.neigong);
  player.kept<OfflineHang>() = {};
  // The hang is cleared by now, so this tells the client that nothing is running.
  player.send(hangOf(player));
  player.send(m_offline_hang_stop_toc{});
}

// --- The ladder ---

constexpr int kLadderMap = 550001, kLadderTries = 10;

// The count is compared with a mission's place in the order, while the claimed rewards go by the
// mission's id.
struct LadderClimb {
  int passed = 0;  // places
  Claimed rewards;
};
struct LadderTries {
  int used = 0;
};
// Kept in the server's shared character rather than in a player, so that all players see the same
// best times.
struct LadderRecords {
  std::map<int, m_halloffame_fb_info_toc> byMission;
};

void sendLadderInfo(Player& player, const m_halloffame_fb_info_tos& ask) {
  const int passed = player.kept<LadderClimb>().passed;
  // Mission id 0 in the request stands for the next one to climb. The cap keeps a player who has
  // passed all of them on the last row.
  const int next = std::min(passed + 1, static_cast<int>(gameconfig::hallOfFameVO.size()));
  const HallOfFameVoRow& row =
      found(ask.mission_id == 0 ? gameconfig::hallOfFameVO2[next] : gameconfig::hallOfFameVO[ask.mission_id]);
  // This is a copy on purpose: the fields filled in below are about the asking player and must not
  // get into the shared record.
  m_halloffame_fb_info_toc info = player.server.shared().kept<LadderRecords>().byMission[row.id];
  // The name comes from the holder himself where he can be visited, not from the day the record
  // was set.
  player.server.visit(info.fame_role_id, [&info](Player& holder) { info.fame_role_name = holder.name(); });
  info.mission_id = row.id;
  info.status = row.arrayOrder <= passed;
  info.remain_times = static_cast<std::uint8_t>(kLadderTries - player.today<LadderTries>().used);
  // With 4 places passed, missions up to the 5th can be challenged, as long as tries remain today.
  info.has_challenge = row.arrayOrder <= next && info.remain_times > 0;
  player.send(info);
}

void winLadderMission(Player& player, const HallOfFameVoRow& row, int seconds) {
  auto& record = player.server.shared().kept<LadderRecords>().byMission[row.id];
  // A holder id of 0 means that nobody has won yet. An equal time leaves the record with its
  // earlier holder.
  if (record.fame_role_id == 0 || seconds < record.fame_use_time)
    record = {.fame_role_id = player.id(), .fame_use_time = seconds, .fame_role_name = player.name()};
  int& passed = player.kept<LadderClimb>().passed;
  // Status 1 marks a first victory and 2 a repeated one. It has to be worked out before the line
  // below raises the number of places passed.
  player.send(m_halloffame_fb_status_toc{static_cast<std::uint8_t>(row.arrayOrder > passed ? 1 : 2), seconds,
                                         row.id});
  passed = std::max(passed, row.arrayOrder);
}

void enterLadderMission(Player& player, const m_halloffame_fb_enter_tos& ask) {
  const HallOfFameVoRow& row = found(gameconfig::hallOfFameVO[ask.mission_id]);
  // Missions already passed may be repeated, but none beyond the next may be entered.
  require(row.arrayOrder <= player.kept<LadderClimb>().passed + 1, Error::notOpen);
  require(player.today<LadderTries>().used < kLadderTries, Error::doneToday);
  requireLevel(player, row.level);
  // After a victory the player may go straight from the emptied ladder map into another mission.
  // From anywhere else the usual rule of entering from open ground holds.
  const bool goesOn = player.map && player.map->id == kLadderMap && player.map->monstersAlive() == 0;
  Map& map = openInstance(player, kLadderMap, 3 * kMinute, goesOn ? From::anywhere : From::openGround);
  // The try is counted on opening the map, not on winning. The handler of a returned entry,
  // further down, takes it off again.
  ++player.today<LadderTries>().used;
  payForRun(player, kLadderMap);
  map.state<Knockout>().on = true;
  map.spawn(row.mid[player.category()], map.near(cellOf(arrivalOn(kLadderMap)), 6), false);
  // The handlers hold a reference to the row, which belongs to the configuration and not to this
  // function, so it is still there when they run.
  map.onEnter = [&row](Player& player) {
    player.send(m_halloffame_fb_enter_toc{row.id});
    player.send(m_map_option_toc{.countdown = player.map->endTime});
  };
  // The starting time is copied when the map is opened, so the recorded seconds include the way
  // in.
  map.onCleared = [&row, began = player.now()](Player& killer) {
    endRun(killer, kLadderMap);
    winLadderMission(killer, row, killer.now() - began);
  };
  map.onDeath = [&row](Player& player) {
    endRun(player, kLadderMap);
    player.send(m_halloffame_fb_status_toc{3, 0, row.id});
  };
  map.onTimeUp = [&row](Map& map) {
    // Time may also run out on a map that is already cleared; then no defeat is reported.
    if (map.monstersAlive() > 0) map.tell(m_halloffame_fb_status_toc{4, 0, row.id});
  };
  sendTo(player, map);
}

void claimLadderReward(Player& player, const m_halloffame_fb_reward_tos& ask) {
  const HallOfFameVoRow& row = found(gameconfig::hallOfFameVO[ask.mission_id]);
  LadderClimb& climb = player.kept<LadderClimb>();
  // A reward that was claimed before skips the claim and still gets the reply below, so asking
  // twice gives it once.
  if (!climb.rewards.contains(row.id))
    claim(player, climb.rewards, row.id, row.arrayOrder <= climb.passed, {item(row.reward[1])});
  player.send(m_halloffame_fb_reward_toc{row.id});
}

const Answers dormantChallenges = {
    on(startHang),
    on(stopHang),
    on([](Player& player, const m_offline_hang_go_home_tos&) {
      sendBack(player);
      player.send(m_offline_hang_go_home_toc{});
    }),
    everySecond([](Player& player) {
      // While a hang runs, the client gets fresh figures every ten seconds.
      if (player.kept<OfflineHang>().map != 0 && player.now() % 10 == 0) player.send(hangOf(player));
    }),
    on(sendLadderInfo),
    on(enterLadderMission),
    when([](Player& player, const EntryReturned& entry) {
      if (entry.mapId == kLadderMap) --player.today<LadderTries>().used;
    }),
    on(claimLadderReward),
    on([](Player& player, const m_halloffame_fb_check_tos& ask) {
      player.send(m_halloffame_fb_check_toc{ask.mission_id,
                                            {{1, !worn(player).empty()},
                                             {8, total(player, Deeds::mount, 0) >= 3},
                                             {9, total(player, Deeds::wing, 0) >= 3}}});
    }),
    on([](Player& player, const m_halloffame_fb_quit_tos&) {
      // A quit request from any other map is ignored, so it can't be used for a free healing or a
      // way home.
      if (!player.map || player.map->id != kLadderMap) return;
      setHealth(player, player.role().fight.max_hp);
      sendBack(player);
    }),
    forVeteran([](Player& player) { player.kept<LadderClimb>().passed = 3; }),
};

}  // namespace
}  // namespace practice
