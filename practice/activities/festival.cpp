// The festivals. Every event of the table runs for three days from today; "festival 1" or "festival 2" shows
// the button. Progress counts by the day.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/boss_come.h"
#include "gamecore/config/tables/jieri_client.h"
#include "gamecore/config/tables/jieri_daily_pay.h"
#include "gamecore/config/tables/jieri_mulit_daily_pay.h"
#include "gamecore/config/tables/jieri_siege.h"
#include "gamecore/config/tables/jieri_wing.h"
#include "gamecore/config/tables/jieri_xiaofei_kuanghuan.h"
#include "gamecore/config/tables/jieri_xiaofei_rank.h"
#include "gamecore/proto/festival_activity.h"
#include "gamecore/proto/icon_ids.h"
#include "practice/activities/schedule.h"
#include "practice/commerce/treasure_hunt.h"
#include "practice/fight.h"
#include "practice/hud/icons.h"
#include "practice/rules.h"
#include "practice/social/mail.h"

namespace practice {
namespace {

enum FestivalEvent : std::int16_t {
  wealthRank = 5,
  bossComing,
  siegeRewards,
  wingGifts,
  dailyGift,
  spendingTiers,
  lottery,
  twoDailyGifts
};

struct FestivalToday {
  std::map<int, Claimed> claimed;  // by class * 100 + event
  int draws = 0, lotterySilver = 0;
};

/// Outlasts midnight, when it is paid for.
struct WealthRankPlace {
  int row = 0;  // of jieri_xiaofei_rank
};

struct FestivalTier {
  int id;
  bool earned;
  std::string_view reward;
};

Claimed& festivalClaims(Player& player, int actClass, int event) {
  return player.today<FestivalToday>().claimed[actClass * 100 + event];
}
int spentToday(Player& player) { return static_cast<int>(totalToday(player, Deeds::spentGold)); }

std::vector<FestivalTier> festivalTiers(Player& player, int actClass, int event) {
  const std::int64_t recharged = totalToday(player, Deeds::recharged);
  std::vector<FestivalTier> tiers;
  if (const JieriDailyPayRow* row = gameconfig::jieri_daily_pay[actClass]; row && event == dailyGift)
    tiers.push_back({1, recharged >= row->gold, row->common_reward});
  if (event == twoDailyGifts)
    for (const auto& [id, row] : gameconfig::jieri_mulit_daily_pay2[actClass])
      tiers.push_back({id, recharged >= row->gold, row->common_reward});
  if (event == wingGifts)
    for (const JieriWingRow& row : gameconfig::jieri_wing)
      if (row.class_num == actClass)
        tiers.push_back({row.numberid, total(player, Deeds::wing, 0) >= row.wing_level, row.item_reward});
  if (event == spendingTiers)
    for (const JieriXiaofeiKuanghuanRow& row : gameconfig::jieri_xiaofei_kuanghuan)
      if (spentToday(player) >= row.gold) tiers.push_back({row.id, true, row.reward});
  return tiers;
}

/// Two companions have spent a little too.
std::vector<p_festival_consume_rank> spendingRanks(Player& player) {
  std::vector<p_festival_consume_rank> ranks;
  for (Player* rival : {&player.server.companion(0), &player.server.companion(1)})
    ranks.push_back(
        {.role_id = rival->id(), .gold = ranks.empty() ? 460000 : 320000, .role_name = rival->name()});
  if (spentToday(player) >= 300000)
    ranks.push_back({.role_id = player.id(), .gold = spentToday(player), .role_name = player.name()});
  std::ranges::stable_sort(ranks, std::greater(), &p_festival_consume_rank::gold);
  for (std::size_t i = 0; i < ranks.size(); ++i) ranks[i].rank = static_cast<int>(i) + 1;
  return ranks;
}

bool isFestivalBossDead(Player& player) {
  return totalToday(player, Deeds::killed, found(gameconfig::boss_come[1]).bossId) > 0;
}

m_festival_activity_info_toc festivalInfo(Player& player, std::uint8_t actClass, std::int16_t event) {
  m_festival_activity_info_toc info{actClass, event};
  for (const FestivalTier& tier : festivalTiers(player, actClass, event)) {
    info.ids.push_back(tier.id);
    info.status.push_back(festivalClaims(player, actClass, event).contains(tier.id) ? 2 : tier.earned);
  }
  if (event == spendingTiers) info.list = {{.gold = spentToday(player)}};
  if (event == wealthRank) info.ids = {spentToday(player)}, info.list = spendingRanks(player);
  if (event == bossComing)
    info.ids = {1}, info.status = {static_cast<std::uint8_t>(isFestivalBossDead(player) ? 2 : 1)};
  return info;
}

/// One a day, and one more for every thousand ingots recharged.
int drawsLeft(Player& player) {
  return static_cast<int>(std::min<std::int64_t>(8, 1 + totalToday(player, Deeds::recharged) / 1000)) -
         player.today<FestivalToday>().draws;
}

void sendLottery(Player& player) {
  const FestivalToday& mine = player.today<FestivalToday>();
  player.send(m_festival_activity_silver_lottery_info_toc{mine.lotterySilver,
                                                          static_cast<std::int16_t>(drawsLeft(player)),
                                                          static_cast<std::int16_t>(mine.draws)});
}

void drawLottery(Player& player, const m_festival_activity_silver_lottery_lotto_tos&) {
  require(drawsLeft(player) > 0, Error::doneToday);
  FestivalToday& mine = player.today<FestivalToday>();
  const int won = player.server.roll(100000, 1999999);
  ++mine.draws;
  mine.lotterySilver += won;
  give(player, {boundSilver(won)});
  player.send(m_festival_activity_silver_lottery_lotto_toc{});
  sendLottery(player);
}

/// The player's family has won the first siege, a rival the second.
void sendSiegeRewards(Player& player) {
  const std::uint8_t status = festivalClaims(player, 2, siegeRewards).contains(1) ? 2 : 1;
  player.send(m_festival_activity_kingcity_toc{{{1, status, "凌云阁"}, {2, 0, "傲世盟"}, {3, 0, ""}}});
}

int shownFestival(Player& player) {
  return isIconOn(player, ActIconConstant::HE_FU) ? 2 : isIconOn(player, ActIconConstant::QING_DIAN) ? 1 : 0;
}

void listFestival(Player& player, std::uint8_t actClass) {
  m_festival_activity_list_toc reply{actClass, actClass == 2 ? "合服庆典" : "金秋庆典",
                                     actClass == 2 ? "hefuhuodong" : "qingdianhuodong"};
  const std::int32_t today = midnight(player.now());
  for (const JieriClientRow& row : gameconfig::jieri_client)
    if (row.big_type == actClass)
      reply.festival_list.push_back({static_cast<std::int16_t>(row.sub_type), today, today + 3 * kDay});
  player.send(reply);
}

void hintFestival(Player& player) {
  m_festival_activity_hints_toc hints{static_cast<std::uint8_t>(shownFestival(player))};
  if (hints.big_type == 0) return;
  for (const JieriClientRow& row : gameconfig::jieri_client) {
    if (row.big_type != hints.big_type || row.sub_type == bossComing) continue;
    const auto event = static_cast<std::int16_t>(row.sub_type);
    if (event == lottery ? drawsLeft(player) > 0
                         : std::ranges::count(festivalInfo(player, hints.big_type, event).status, 1) > 0)
      hints.sub_type_list.push_back(event);
  }
  player.send(hints);
}

void showFestival(Player& player, int actClass) {
  switchIcon(player, ActIconConstant::QING_DIAN, actClass == 1);
  switchIcon(player, ActIconConstant::HE_FU, actClass == 2);
  if (shownFestival(player) != 0) listFestival(player, static_cast<std::uint8_t>(actClass));
  hintFestival(player);
}

void claimFestival(Player& player, const m_festival_activity_fetch_tos& ask) {
  const auto tiers = festivalTiers(player, ask.big_type, ask.sub_type);
  const auto tier = std::ranges::find(tiers, ask.id, &FestivalTier::id);
  require(tier != tiers.end(), Error::claimedOrUnearned);
  claim(player, festivalClaims(player, ask.big_type, ask.sub_type), ask.id, tier->earned,
        thingsOf(player, tier->reward));
  player.send(festivalInfo(player, ask.big_type, ask.sub_type));
}

void noteWealthRank(Player& player) {
  const std::chrono::year_month_day date{std::chrono::sys_days{std::chrono::days{dayNumber(player.now())}}};
  const gameconfig::Date today{int{date.year()}, static_cast<int>(unsigned{date.month()}),
                               static_cast<int>(unsigned{date.day()})};
  for (const p_festival_consume_rank& place : spendingRanks(player)) {
    if (place.role_id != player.id()) continue;
    for (const JieriXiaofeiRankRow* row : gameconfig::wealthRanking(shownFestival(player), today))
      if (row->rank == place.rank) player.kept<WealthRankPlace>().row = row->id;
  }
}

void payWealthRank(Player& player) {
  const JieriXiaofeiRankRow* row =
      gameconfig::jieri_xiaofei_rank[std::exchange(player.kept<WealthRankPlace>().row, 0)];
  if (!row) return;
  const std::array ofClass = {row->categoryReward1, row->categoryReward2, row->categoryReward3};
  Things reward = thingsOf(player, row->reward_list);
  std::ranges::copy(thingsOf(player, ofClass.at(player.category() - 1)), std::back_inserter(reward));
  sendLetter(player, "财富排行奖励", fmt::format("你在财富排行中名列第{}。", row->rank), reward);
}

const Answers festivals = {
    on([](Player& player, const m_festival_activity_list_tos& ask) { listFestival(player, ask.big_type); }),
    on([](Player& player, const m_festival_activity_info_tos& ask) {
      player.send(festivalInfo(player, ask.big_type, ask.sub_type));
    }),
    on(claimFestival),
    // Both festivals double the finds of the treasure hunt and what monsters give.
    when([](Player& player, HuntLuck& luck) {
      if (shownFestival(player) != 0) luck.findsADraw *= 2;
    }),
    when([](Player& player, const Killed& kill) {
      if (shownFestival(player) != 0) gainExp(player, experienceOf(kill.monster));
    }),
    on([](Player& player, const m_festival_activity_silver_lottery_info_tos&) { sendLottery(player); }),
    on(drawLottery),
    on([](Player& player, const m_festival_activity_kingcity_tos&) { sendSiegeRewards(player); }),
    on([](Player& player, const m_festival_activity_kingcity_fetch_tos& ask) {
      claim(player, festivalClaims(player, 2, siegeRewards), ask.sort, ask.sort == 1,
            thingsOf(player, found(gameconfig::jieri_siege[ask.sort]).common_reward));
      sendSiegeRewards(player);
    }),
    whenEntered([](Player& player) {
      const BossComeRow& boss = found(gameconfig::boss_come[1]);
      if (player.map->id != boss.mapID || shownFestival(player) == 0 || isFestivalBossDead(player)) return;
      const auto isOut = [&boss](const Monster& monster) {
        return monster.alive && monster.info.typeid_ == boss.bossId;
      };
      if (std::ranges::none_of(player.map->monsters, isOut))
        player.map->spawn(boss.bossId, cellOf(player.role().pos.pos), false);
    }),
    whenLoggedIn([](Player& player) {
      const int shown = shownFestival(player);
      if (shown != 0 || followsSchedule(player.server)) showFestival(player, shown != 0 ? shown : 1);
    }),
    whenDid(Deeds::recharged, [](Player& player, const Deed&) { hintFestival(player); }),
    whenDid(Deeds::spentGold,
            [](Player& player, const Deed&) {
              hintFestival(player);
              noteWealthRank(player);
            }),
    whenNewDay(payWealthRank),
    command("festival 0|1|2",
            [](Player& player, const Words& words) { showFestival(player, words.number(0)); }),
};

}  // namespace
}  // namespace practice
