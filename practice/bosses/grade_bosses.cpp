// The rebirth boss: one fight a day, for experience that ingots can multiply.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/zhuansheng_boss.h"
#include "gamecore/proto/common_fb.h"
#include "gamecore/proto/grade_boss.h"
#include "gamecore/util/strings.h"
#include "practice/hud/icons.h"
#include "practice/instances/copies.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Runs a private fight against a boss chosen by the player's grade and class. Entering uses up the
// day's fight; a death reports a loss, while a victory stores a reward that the player collects
// later, plain or multiplied. The reward carries the map's id, by which the claim finds its price
// again. An entry that is returned gives the day's fight back.
constexpr const char* kGradeBossReward = "gradeBoss";

struct GradeBossDay {
  int fights = 0;
};

bool mayFightGradeBoss(Player& player) { return player.today<GradeBossDay>().fights <= 0; }
// Two grades share a map: 1 and 2 give 620007, 3 and 4 give 620008, and from 13 on it stays at
// 620013.
int gradeBossMapOf(Player& player) { return 620007 + std::clamp((player.grade() - 1) / 2, 0, 6); }

void enterGradeBoss(Player& player, const m_common_fb_enter_tos& ask) {
  requireLevel(player, 0, 1);
  // The client names the map, but it has to be the one for the player's own grade.
  require(ask.fb_map_id == gradeBossMapOf(player), Error::badRequest);
  Map& map = openTimedInstance(player, ask.fb_map_id, [](Player&) {});
  require(mayFightGradeBoss(player), Error::doneToday);
  ++player.today<GradeBossDay>().fights;
  payForRun(player, map.id);
  did(player, "challengedGradeBoss");
  // The cell holds a boss for each class, as text, so the chosen piece still has to be turned into
  // a number.
  const auto boss = gameconfig::forClass(gameconfig::zhuansheng_boss.at(map.id).boss_id, player.category());
  map.spawn(wholeNumber(boss), {17, 30}, false);
  map.onDeath = [](Player& loser) {
    endRun(loser, loser.map->id);
    loser.send(m_grade_boss_result_toc{0});
  };
  map.onCleared = [](Player& killer) {
    endRun(killer, killer.map->id);
    const ZhuanshengBossRow& row = gameconfig::zhuansheng_boss.at(killer.map->id);
    // Nothing is given here: the experience waits under kGradeBossReward, and whenEarned below
    // reports the victory.
    earn(killer, {kGradeBossReward, {experience(row.reward_exp)}, row.map, 0, row.map});
  };
  sendTo(player, map);
}

void claimGradeBoss(Player& player, const m_grade_boss_fetch_tos& ask) {
  const Earned& reward = found(waiting(player, kGradeBossReward), Error::claimedOrUnearned);
  const int price = gameconfig::zhuansheng_boss.at(reward.id).jieri_mult;
  const bool multiplied = ask.type == 2;
  // The icon raises the factor, not the price: 1000 experience become 3000 without it and 5000
  // with it, for the same gold. A plain claim has factor 1 and costs nothing.
  const int most = isIconOn(player, ActIconConstant::QING_DIAN) ? 5 : 3;
  collect(player, kGradeBossReward, {}, multiplied ? most : 1, {gold(multiplied ? price : 0)});
}

const Answers gradeBosses = {
    on([](Player& player, const m_grade_boss_info_tos&) {
      player.send(m_grade_boss_info_toc{mayFightGradeBoss(player), gradeBossMapOf(player)});
    }),
    onIf(
        [](Player&, const m_common_fb_enter_tos& ask) {
          return gameconfig::zhuansheng_boss[ask.fb_map_id] != nullptr;
        },
        enterGradeBoss),
    on(claimGradeBoss),
    when([](Player& player, const EntryReturned& entry) {
      // The event also comes for other instances, hence the look into the table. It undoes the
      // increment made in enterGradeBoss.
      if (!entry.isCounted && gameconfig::zhuansheng_boss[entry.mapId]) --player.today<GradeBossDay>().fights;
    }),
    whenEarned(kGradeBossReward,
               [](Player& player, const Earned&) { player.send(m_grade_boss_result_toc{1}); }),
    whenCollected(kGradeBossReward,
                  [](Player& player, const Collected&) { player.send(m_grade_boss_fetch_toc{}); }),
};

}  // namespace
}  // namespace practice
