// The instances in which five kinds of crystals are gathered. The silver instance pays by their purity when
// the player claims; the other two pay as soon as every kind is there.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/every_day_fb_vo.h"
#include "gamecore/config/tables/silver_fb.h"
#include "gamecore/proto/copy.h"
#include "gamecore/proto/provisional/bosses.h"
#include "practice/instances/copies.h"
#include "practice/missions/gathering.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Opens a timed instance with one gatherable of each kind and records the best purity of each in
// the map's state, which is also the message the client gets. Gathering goes through weighCrystal,
// which updates that record. On the silver map the record is turned into a reward by claimCrystals
// or when time runs out, while on the other maps weighCrystal itself fills in the yield and ends
// the map.
constexpr int kSilverMap = 530001, kFirstCrystal = 53000101, kCrystalKinds = 5;

/// Nothing for too little purity.
Things silverRewardFor(int purity) {
  // A later row replaces an earlier one, so the table must be sorted by rising interval_1. With
  // rows from 10, 20 and 30, a purity of 25 gets the row of 20.
  std::vector<std::int64_t> tier;
  for (const SilverFbRow& one : gameconfig::silver_fb)
    if (one.interval_1 <= purity) tier = gameconfig::numbers(one.reward);
  Things reward;
  // The cell is a flat list of item id and number in turn; an odd number at the end is ignored.
  for (std::size_t i = 0; i + 1 < tier.size(); i += 2)
    reward.push_back(item(static_cast<int>(tier[i]), tier[i + 1]));
  return reward;
}

void enterCrystalMap(Player& player, const m_copy_enter_tos& ask) {
  Map& map = openTimedInstance(player, ask.map_id, [](Player& entrant) {
    // The client claims by itself when its time is over, and needs a moment for that.
    entrant.send(
        m_copy_enter_toc{.map_id = entrant.map->id, .remain_time = entrant.map->endTime - entrant.now() - 3});
    entrant.send(entrant.map->state<m_copy_silver_fb_toc>());
  });
  useEntry(player, ask.map_id);
  // The kinds are pushed in the order of their ids, because weighCrystal finds a kind's entry by
  // its distance from kFirstCrystal. This has to be done before sendTo, as the entry handler sends
  // the list.
  for (int kind = kFirstCrystal; kind < kFirstCrystal + kCrystalKinds; ++kind) {
    map.state<m_copy_silver_fb_toc>().info.push_back({.monster_id = kind});
    placeGatherable(map, kind, map.near(cellOf(arrivalOn(map.id)), 5));
  }
  if (map.id == kSilverMap)
    map.onTimeUp = [](Map& ended) {
      // Whoever has not claimed by then gets the single reward; doubling exists only in
      // claimCrystals.
      const Things reward = silverRewardFor(ended.state<m_copy_silver_fb_toc>().total_purity);
      ended.visitAll([&](Player& gatherer) { give(gatherer, reward); });
    };
  sendTo(player, map);
}

void leaveCrystalMap(Player& player) {
  // Both uses of the map's id come before sendBack, which takes the player off this map.
  did(player, Deeds::clearedInstance, 1, player.map->id);
  player.send(m_copy_quit_toc{player.map->id});
  sendBack(player);
}

void weighCrystal(Player& player, Gathered& end) {
  if (end.typeId < kFirstCrystal || end.typeId >= kFirstCrystal + kCrystalKinds) return;
  Map& map = *player.map;
  m_copy_silver_fb_toc& record = map.state<m_copy_silver_fb_toc>();
  int& purity = record.info.at(end.typeId - kFirstCrystal).intergal;
  // A kind gathered again keeps its better roll, and the total grows by the gain alone: from 5, a
  // roll of 8 adds 3, and a roll of 4 adds nothing.
  const int before = std::exchange(purity, std::max(purity, map.roll(3, 10)));
  record.total_purity += purity - before;
  player.send(record);

  // A roll is at least 3, so 0 marks a kind not gathered yet. The reward below therefore comes
  // once, when the last missing kind is weighed for the first time.
  if (map.id == kSilverMap || before > 0 || std::ranges::count(record.info, 0, &p_silver_fb::intergal))
    return;
  const EveryDayFbVoRow& row = found(gameconfig::everyDayFBVO[map.id]);
  // Five purities of 3 to 10 make a total of 15 to 50, so whole division gives 1 to 5 items; a
  // total of 37 gives 3.
  end.yield = {experience(row.award_exp),
               item(static_cast<int>(gameconfig::numbers(row.award_item).at(0)), record.total_purity / 10)};
  did(player, Deeds::clearedInstance, 1, map.id);
  map.endIn(5);
}

void claimCrystals(Player& player, const m_copy_reward_tos& ask) {
  const EveryDayFbVoRow& row = found(gameconfig::everyDayFBVO[kSilverMap]);
  const Things reward = silverRewardFor(player.map->state<m_copy_silver_fb_toc>().total_purity);
  // Too little purity for the lowest tier is refused before anything is paid.
  require(!reward.empty(), Error::claimedOrUnearned);
  const bool doubled = ask.reward_type > 1;
  require(!doubled || player.vip() >= row.muti_vip, "VIP等级不足");
  const auto price = gameconfig::numbers(row.muti_gold);
  // An empty price cell matters only for a doubled claim; a single one pays 0 and never reads it.
  require(!doubled || !price.empty(), Error::noSuchRow);
  pay(player, {anyGold(doubled ? price.back() : 0)});
  give(player, times(reward, doubled ? 2 : 1));
  player.send(m_copy_reward_toc{.copy_type = static_cast<std::uint8_t>(row.copyType)});
  leaveCrystalMap(player);
}

const Answers crystalInstances = {
    onIf(
        [](Player&, const m_copy_enter_tos& ask) {
          return ask.map_id == kSilverMap || ask.map_id == 640007 || ask.map_id == 640008;
        },
        enterCrystalMap),
    onIf([](Player& player, const m_copy_reward_tos&) { return player.map && player.map->id == kSilverMap; },
         claimCrystals, refusedIn<m_copy_reward_toc>),
    when(weighCrystal),
};

}  // namespace
}  // namespace practice
