// The tower: a timed boss on each layer, a daily reward, and sweeping what was cleared before a reset.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/fb_sanjie.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/proto/sanjie_tower.h"
#include "practice/commerce/payment.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Runs a climb through boss layers, with one instance for each entry. The count of layers cleared
// since the last reset is kept apart from the day's counters, and the best layer lives in the
// player's deeds. Entering builds the map with its boss and callbacks, then sends the player in; a
// kill records the layer, pays for it and lets him go on without a challenge. The daily reward,
// resets and sweeps work on the same cleared count.
constexpr int kTowerChallenges = 3;  // a day
constexpr int kSecondsAfterWin = 15, kVeteransLayer = 12;

struct TowerProgress {
  int cleared = 0;      // since the last reset; the best is Deeds::towerLayer
  bool goesOn = false;  // the next layer takes no challenge: after a victory, or when a fight was cut off
};
struct TowerDay {
  int challenges = 0, resets = 0;
  bool rewarded = false;
};

const FbSanjieRow& towerRules() { return found(gameconfig::fb_sanjie[1]); }
int bestLayer(Player& player) { return static_cast<int>(total(player, Deeds::towerLayer)); }
bool isInTower(Player& player) { return player.map && player.map->id == towerRules().map_id; }

// The card's resets come on top of the default ones. If they were used and tequan_vip then returns
// to 0, the result can fall below zero, so test it with > 0 and not with != 0.
int resetsLeft(Player& player) {
  const bool holdsCard = player.role().attr.tequan_vip > 0;
  return towerRules().default_reset_times + (holdsCard ? towerRules().tequan_reset_times : 0) -
         player.today<TowerDay>().resets;
}

void sendTowerInfo(Player& player) {
  const TowerDay& day = player.today<TowerDay>();
  // enter_times counts goesOn as one more entry: with the 3 challenges used and a layer just won
  // it is 3 - 3 + 1 = 1.
  player.send(m_sanjie_tower_info_toc{
      .old_layer = bestLayer(player),
      .current_layer = player.kept<TowerProgress>().cleared,
      .is_reward = day.rewarded,
      .enter_times = kTowerChallenges - day.challenges + player.kept<TowerProgress>().goesOn,
      .reset_times = resetsLeft(player)});
}

void clearLayer(Player& player, const FbSanjieRow& row) {
  player.kept<TowerProgress>().cleared = row.layer;
  did(player, "clearedTowerLayer");
  // After a reset the climb passes lower layers again. The maximum keeps the best: layer 3 with a
  // best of 8 still reports 8.
  reached(player, Deeds::towerLayer, std::max(row.layer, bestLayer(player)));
  for (const gameconfig::Braces& reward : gameconfig::braces(row.show_reward))
    give(player, {item(static_cast<int>(reward.items.at(0).number), reward.items.at(1).number)});
}

void enterTower(Player& player, const m_sanjie_tower_enter_tos& ask) {
  const MapServerVoRow& rules = found(gameconfig::mapServerVO[towerRules().map_id]);
  const FbSanjieRow& row = found(gameconfig::fb_sanjie[ask.layer]);
  requireLevel(player, rules.enter_min_level, rules.enter_min_grade);
  TowerProgress& progress = player.kept<TowerProgress>();
  require(row.layer == progress.cleared + 1, "本层未解锁，无法挑战");
  // From inside the tower a winner may go straight on; from elsewhere he has to start on open
  // ground.
  Map& map = openInstance(player, rules.map_id, 0, isInTower(player) ? From::anywhere : From::openGround);
  // Reads the free pass and uses it up in one step. With it, the daily count is neither checked
  // nor raised.
  if (!std::exchange(progress.goesOn, false)) {
    require(player.today<TowerDay>().challenges < kTowerChallenges, Error::doneToday);
    player.today<TowerDay>().challenges++;
  }
  // boss_bron holds the boss id and then the two coordinates of its cell.
  const auto boss = gameconfig::numbers(row.boss_bron);
  const int bossId = static_cast<int>(boss.at(0));
  const MapCell lair = {static_cast<int>(boss.at(1)), static_cast<int>(boss.at(2))};
  found(map.spawn(bossId, lair, false)).aggressive = true;
  const auto offerWayUp = [&map](Player& winner) {
    map.endIn(kSecondsAfterWin);
    winner.send(m_sanjie_tower_finish_toc{.countdown = map.endTime});
  };
  // Whoever comes back from a lost line has all his time again.
  map.onEnter = [&map, &row, bossId, offerWayUp](Player& player) {
    map.endIn(towerRules().time);
    player.send(m_sanjie_tower_enter_toc{.layer = row.layer, .boss_id = bossId, .end_time = map.endTime});
    // While the boss lives this takes back the pass that a logout or a lost run gave, as he is in
    // the fight again. If it is already dead, the pass stays and the short countdown replaces the
    // full time set above.
    player.kept<TowerProgress>().goesOn = map.monstersAlive() == 0;
    if (map.monstersAlive() == 0) offerWayUp(player);
  };
  map.onCleared = [&row, offerWayUp](Player& killer) {
    clearLayer(killer, row);
    killer.kept<TowerProgress>().goesOn = true;
    offerWayUp(killer);
    sendTowerInfo(killer);
  };
  map.onTimeUp = [](Map& map) { map.tell(m_sanjie_tower_quit_toc{}); };
  sendTowerInfo(player);
  // Comes last, so that the map's callbacks are in place when he arrives.
  sendTo(player, map);
}

void quitTower(Player& player, const m_sanjie_tower_quit_tos&) {
  player.send(m_sanjie_tower_quit_toc{});
  if (isInTower(player)) sendBack(player);
}

void takeTowerReward(Player& player, const m_sanjie_tower_daily_reward_tos&) {
  // Pays by the layers cleared since the last reset, not by the best. The lookup comes first, so a
  // count without a row is refused before the day is marked as rewarded.
  const FbSanjieRow& row =
      found(gameconfig::fb_sanjie[player.kept<TowerProgress>().cleared], Error::claimedOrUnearned);
  require(!std::exchange(player.today<TowerDay>().rewarded, true), Error::claimedOrUnearned);
  give(player, {boundSilver(row.reward_money)});
  player.send(m_sanjie_tower_daily_reward_toc{});
  sendTowerInfo(player);
}

void resetTower(Player& player, const m_sanjie_tower_reset_tos&) {
  require(resetsLeft(player) > 0, Error::doneToday);
  player.today<TowerDay>().resets++;
  // The best layer stays in the deeds, and that is what allows sweepTower to win these layers
  // back.
  player.kept<TowerProgress>().cleared = 0;
  player.send(m_sanjie_tower_reset_toc{});
  sendTowerInfo(player);
}

/// One layer a request. The reply names how many were cleared before it.
void sweepTower(Player& player, const m_sanjie_tower_sweeping_tos&) {
  const int before = player.kept<TowerProgress>().cleared;
  // Sweeping ends at the best layer: with a best of 8, a count of 7 still sweeps layer 8, while a
  // count of 8 gets a reply with is_succ false.
  const bool succeeds = player.vip() >= towerRules().quick_vip && before < bestLayer(player);
  if (succeeds) clearLayer(player, found(gameconfig::fb_sanjie[before + 1]));
  player.send(m_sanjie_tower_sweeping_toc{.layer = before, .is_succ = succeeds});
}

void setTowerLayer(Player& player, int layer) {
  // The next layer that enterTower accepts is one higher: after 12 it is 13.
  player.kept<TowerProgress>().cleared = layer;
  reached(player, Deeds::towerLayer, layer);
  sendTowerInfo(player);
}

const Answers tower = {
    on(enterTower),
    when([](Player& player, const RunLost& run) {
      if (run.mapId == towerRules().map_id) player.kept<TowerProgress>().goesOn = true;
    }),
    on(quitTower),
    on(takeTowerReward),
    on(resetTower),
    on(sweepTower),
    whenLoggedIn(sendTowerInfo),
    whenLoggingOut([](Player& player) {
      // Leaving the game in mid-fight restores the entry that was already paid for, as a lost run
      // does above.
      if (player.instance && player.instance->id == towerRules().map_id)
        player.kept<TowerProgress>().goesOn = true;
    }),
    whenNewDay(sendTowerInfo),
    // The card brings another reset.
    when([](Player& player, const CardBegun&) { sendTowerInfo(player); }),
    forVeteran([](Player& player) { setTowerLayer(player, kVeteransLayer); }),
    command("tower LAYER",
            [](Player& player, const Words& words) { setTowerLayer(player, words.number(0)); }),
};

}  // namespace
}  // namespace practice
