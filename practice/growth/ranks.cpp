// Official ranks and their seals, bought with prestige.
#include "gamecore/config/misc_settings.h"
#include "gamecore/config/tables/guanwei.h"
#include "gamecore/config/tables/guanyin.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/proto/guanwei.h"
#include "practice/growth/growth.h"
#include "practice/items/item_use.h"
#include "practice/missions/mission.h"

namespace practice {
namespace {

constexpr int kPrestige = 5, kPrestigePerLevel = 20'000;
// Both ends belong to the range, so five item types are prestige tokens.
constexpr int kFirstPrestigeToken = 25115002, kLastPrestigeToken = 25115006;

struct PrestigeExchanges {
  int made = 0;
};

// With 3 exchanges allowed and 1 made today, 2 are left.
std::uint8_t prestigeExchangesLeft(Player& player) {
  return static_cast<std::uint8_t>(GameUtil::miscNumber("shengwang_exchange_times") -
                                   player.today<PrestigeExchanges>().made);
}

// Charges nothing: raiseRank() takes the prestige itself, while the command and the veteran's
// start give the rank for free.
void setRank(Player& player, const GuanweiRow& rank) {
  setAttribute(player, Change::guanwei_level, rank.level);
  setAttribute(player, Change::guanwei_star, rank.star);
  reached(player, Deeds::guanwei, rank.level);
  refreshAttributes(player);
  showLooks(player);
}

/// Refuses at the top, where prestige serves nothing.
const GuanweiRow& nextRank(Player& player) {
  const p_role_attr& attr = player.role().attr;
  // The last star of a level has no successor in its own level, so the step goes on to star 1 of
  // the next one.
  const GuanweiRow* nextStar = gameconfig::guanwei[attr.guanwei_level][attr.guanwei_star + 1];
  return found(nextStar ? nextStar : gameconfig::guanwei[attr.guanwei_level + 1][1], Error::highestLevel);
}

void raiseRank(Player& player, const m_guanwei_level_up_tos&) {
  const GuanweiRow& next = nextRank(player);
  pay(player, {score(kPrestige, next.need_exp)});
  setRank(player, next);
  player.send(
      m_guanwei_level_up_toc{static_cast<std::uint8_t>(next.level), static_cast<std::uint8_t>(next.star)});
}

void exchangeForPrestige(Player& player, const m_guanwei_exchange_tos&) {
  requireLevel(player, 100);
  // Called only for its refusal: at the highest rank a level would be given up for nothing.
  nextRank(player);
  require(prestigeExchangesLeft(player) > 0, Error::doneToday);
  // Counted before the reply is built, so that the reply names the exchanges still left after this
  // one.
  ++player.today<PrestigeExchanges>().made;
  giveUpLevel(player);
  give(player, {score(kPrestige, kPrestigePerLevel)});
  player.send(m_guanwei_exchange_toc{prestigeExchangesLeft(player)});
}

// The seal is kept twice, as an attribute for its bonus and as a stamp in the skin for the looks.
// An id of 0 takes it off.
void setSeal(Player& player, int sealId) {
  setAttribute(player, Change::guanyin_id, sealId);
  player.role().attr.skin.stamp = sealId;
  refreshAttributes(player);
  showLooks(player);
}

/// The money is only held, not spent.
void wearSeal(Player& player, const m_guanwei_load_tos& ask) {
  const GuanyinRow& seal = found(gameconfig::guanyin[ask.guanyin_id]);
  const p_role_attr& attr = player.role().attr;
  // Pairs compare the level first and the star only on a tie: rank 3 star 1 satisfies a need of
  // rank 2 star 5.
  require(std::pair<int, int>(attr.guanwei_level, attr.guanwei_star) >= std::pair(seal.need, seal.star),
          Error::notOpen);
  // The column names differ from the currencies: `gold` of the seal is measured in silver, and
  // `money` in gold.
  require(attr.silver >= seal.gold, Error::silver);
  require(attr.gold >= seal.money, Error::gold);
  setSeal(player, seal.id);
  player.send(m_guanwei_load_toc{seal.id});
}

// An item that is not in the bag gives false, so the request is not taken for a prestige token.
bool usesPrestigeToken(Player& player, const m_item_use_tos& ask) {
  const p_goods* goods = inBag(player, ask.itemid);
  return goods && goods->typeid_ >= kFirstPrestigeToken && goods->typeid_ <= kLastPrestigeToken;
}

const Answers ranks = {
    on([](Player& player, const m_guanwei_info_tos&) {
      player.send(m_guanwei_info_toc{prestigeExchangesLeft(player)});
    }),
    on(raiseRank),
    on(exchangeForPrestige),
    on(wearSeal),
    on([](Player& player, const m_guanwei_unload_tos&) {
      setSeal(player, 0);
      player.send(m_guanwei_unload_toc{});
    }),
    onIf(
        usesPrestigeToken,
        [](Player& player, const m_item_use_tos& ask) {
          // Stands before useUp(), so that no token is consumed at the highest rank.
          nextRank(player);
          // A token worth 500, used 3 times, gives 1500. The first factor is widened to 64 bits so
          // that the product is not cut short.
          give(player, {score(kPrestige, std::int64_t{useUp(player, ask).reserveField} * ask.usenum)});
        },
        refusedIn<m_item_use_toc>),
    when([](Player& player, Attributes& sum) {
      if (sum.heroSeq != 0) return;
      const p_role_attr& attr = player.role().attr;
      // Without a matching rank or seal row nothing is added, which is how a player without either
      // passes.
      if (const GuanweiRow* rank = gameconfig::guanwei[attr.guanwei_level][attr.guanwei_star])
        sum.addRow(*rank);
      if (const GuanyinRow* seal = gameconfig::guanyin[attr.guanyin_id]) sum.addRow(*seal);
    }),
    missionsReach(54, Deeds::guanwei),
    forOwnVeteran([](Player& player) {
      setRank(player, found(gameconfig::guanwei[3][4]));
      give(player, {score(kPrestige, 30'000)});
    }),
    command("rank LEVEL [STAR]",
            [](Player& player, const Words& words) {
              setRank(player, found(gameconfig::guanwei[words.number(0)][words.number(1, 1)]));
            }),
};

}  // namespace
}  // namespace practice
