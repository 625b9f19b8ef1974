// The festivals. One lasts three days, with every event of the table, and the next follows at once; "festival
// 1" or "festival 2" joins it. Spending counts for the whole festival, the daily gifts by the day.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/boss_come.h"
#include "gamecore/config/tables/jieri_client.h"
#include "gamecore/config/tables/jieri_daily_pay.h"
#include "gamecore/config/tables/jieri_mulit_daily_pay.h"
#include "gamecore/config/tables/jieri_siege.h"
#include "gamecore/config/tables/jieri_wing.h"
#include "gamecore/config/tables/jieri_xiaofei_kuanghuan.h"
#include "gamecore/config/tables/jieri_xiaofei_rank.h"
#include "gamecore/config/tables/pay_rebate.h"
#include "gamecore/config/tables/pay_spring.h"
#include "gamecore/proto/festival_activity.h"
#include "gamecore/proto/icon_ids.h"
#include "practice/activities/schedule.h"
#include "practice/commerce/payment.h"
#include "practice/commerce/treasure_hunt.h"
#include "practice/fight.h"
#include "practice/hud/icons.h"
#include "practice/rules.h"
#include "practice/social/mail.h"

namespace practice {
namespace {

// Offers the events of a three-day festival, ranks what players spend, runs a daily lottery and
// delivers at the end what was earned but not fetched. shownFestival reads from the icons which
// festival a player is in; FestivalRun holds its start and claims, and the start is shared through
// FestivalCalendar. festivalTiers derives what is earned from the deed counters, and display,
// claims and delivery all build on it. showFestival must switch the icons before it sends
// anything, since the lists depend on them.
enum FestivalEvent : std::int16_t {
  wealthRank = 5,
  // Counts on from 5, so this is 6 and twoDailyGifts is 12. The numbers are compared with sub_type
  // in the table and in requests, so the order must stay.
  bossComing,
  siegeRewards,
  wingGifts,
  dailyGift,
  spendingTiers,
  lottery,
  twoDailyGifts
};

constexpr int kFestivalLength = 3 * kDay;
constexpr int kSiegeWon = 1;  // by the player's family; a rival has won the second

/// The same days for everybody.
struct FestivalCalendar {
  std::map<int, std::int32_t> startOf;  // by class: the midnight at which the last one began
};
// joinFestival replaces it as a whole when the start differs, which drops the old claims and sets
// a new base for the spending.
struct FestivalRun {
  std::int32_t start = 0;          // of the festival that he has last seen; 0: none
  std::int64_t spentBefore = 0;    // ingots, until it began
  // Class 2 with wingGifts, for example, is 2 * 100 + 8 = 208.
  std::map<int, Claimed> claimed;  // by class * 100 + event
};
struct FestivalToday {
  std::map<int, Claimed> claimed;  // the daily gifts, by the same number
  // Also the position of the next digit in the lottery's sum; see addDigit.
  int draws = 0;
};
/// Paid out at midnight.
struct LotteryWinnings {
  int silver = 0;
};

struct FestivalTier {
  int id;
  bool earned;
  std::string_view reward, ofClass = "0";
};

// Picks the set that fits the event: the two daily gifts can be claimed again the next day, the
// others once in a festival. A set that does not exist yet is created empty.
Claimed& festivalClaims(Player& player, int actClass, int event) {
  const bool daily = event == dailyGift || event == twoDailyGifts;
  return (daily ? player.today<FestivalToday>().claimed
                : player.kept<FestivalRun>().claimed)[actClass * 100 + event];
}
// The lifetime total less what had been spent before the festival.
int spentInFestival(Player& player) {
  return static_cast<int>(total(player, Deeds::spentGold) - player.kept<FestivalRun>().spentBefore);
}

// Lists what an event has to offer and whether it is earned; an event without tiers gives an empty
// list. Most kinds also list what is still out of reach, so that the client can show it.
std::vector<FestivalTier> festivalTiers(Player& player, int actClass, int event) {
  const std::int64_t recharged = totalToday(player, Deeds::recharged);
  const auto ofClass = [&player](const auto& row) {
    // Categories 1 to 3 become the indexes 0 to 2; at() throws for any other.
    return std::array{row.reward1, row.reward2, row.reward3}.at(player.category() - 1);
  };
  std::vector<FestivalTier> tiers;
  if (const JieriDailyPayRow* row = gameconfig::jieri_daily_pay[actClass]; row && event == dailyGift)
    tiers.push_back({1, recharged >= row->gold, row->common_reward, ofClass(*row)});
  if (event == twoDailyGifts)
    for (const auto& [id, row] : gameconfig::jieri_mulit_daily_pay2[actClass])
      tiers.push_back({id, recharged >= row->gold, row->common_reward, ofClass(*row)});
  if (event == wingGifts)
    for (const JieriWingRow& row : gameconfig::jieri_wing)
      if (row.class_num == actClass)
        tiers.push_back({row.numberid, total(player, Deeds::wing, 0) >= row.wing_level, row.item_reward});
  // The siege belongs to festival 2 alone, and its first place counts as won by everyone.
  if (event == siegeRewards && actClass == 2) {
    const JieriSiegeRow& won = found(gameconfig::jieri_siege[kSiegeWon]);
    tiers.push_back({kSiegeWon, true, won.common_reward});
  }
  if (event == spendingTiers)
    for (const JieriXiaofeiKuanghuanRow& row : gameconfig::jieri_xiaofei_kuanghuan)
      if (spentInFestival(player) >= row.gold) tiers.push_back({row.id, true, row.reward});
  return tiers;
}

// The icons are the record of which festival a player has joined; 0 means none. Should both be on,
// the second festival prevails.
int shownFestival(Player& player) {
  return isIconOn(player, ActIconConstant::HE_FU) ? 2 : isIconOn(player, ActIconConstant::QING_DIAN) ? 1 : 0;
}

/// The places of the wealth ranking on the festival's last day, which decides.
std::vector<const JieriXiaofeiRankRow*> wealthPlaces(Player& player) {
  // The end is the midnight after the third day, so one second less is needed to stay within that
  // day.
  const int lastDay = dayNumber(player.kept<FestivalRun>().start + kFestivalLength - 1);
  const std::chrono::year_month_day date{std::chrono::sys_days{std::chrono::days{lastDay}}};
  return gameconfig::wealthRanking(
      shownFestival(player),
      {int{date.year()}, static_cast<int>(unsigned{date.month()}), static_cast<int>(unsigned{date.day()})});
}

/// Of all in the same festival. Two companions have spent a little too.
std::vector<p_festival_consume_rank> spendingRanks(Player& player) {
  std::vector<p_festival_consume_rank> ranks;
  // The sums are fixed: the first companion finds the list empty and gets 460000, the second
  // 320000.
  for (Player* rival : {&player.server.companion(0), &player.server.companion(1)})
    ranks.push_back(
        {.role_id = rival->id(), .gold = ranks.empty() ? 460000 : 320000, .role_name = rival->name()});
  const auto places = wealthPlaces(player);
  // The start must match too, because a player who has not returned may still carry an older
  // festival.
  const auto takesPart = [&](Player& other) {
    return !other.isCompanion() && shownFestival(other) == shownFestival(player) &&
           other.kept<FestivalRun>().start == player.kept<FestivalRun>().start;
  };
  player.server.visitAll([&](Player& other) {
    // The test for an empty list guards front(). A player enters the ranking once he has spent the
    // minimum of the first row.
    if (!places.empty() && takesPart(other) && spentInFestival(other) >= places.front()->rank_min)
      ranks.push_back({.role_id = other.id(), .gold = spentInFestival(other), .role_name = other.name()});
  });
  // The highest comes first, and equal sums keep their order, so a companion stays ahead of a
  // player who has spent the same. With 400000 a player takes place 2.
  std::ranges::stable_sort(ranks, std::greater(), &p_festival_consume_rank::gold);
  for (std::size_t i = 0; i < ranks.size(); ++i) ranks[i].rank = static_cast<int>(i) + 1;
  return ranks;
}

// Judged by the player's own kills today, so the boss may be dead for one player and not for
// another.
bool isFestivalBossDead(Player& player) {
  return totalToday(player, Deeds::killed, found(gameconfig::boss_come[1]).bossId) > 0;
}

m_festival_activity_info_toc festivalInfo(Player& player, std::uint8_t actClass, std::int16_t event) {
  m_festival_activity_info_toc info{actClass, event};
  for (const FestivalTier& tier : festivalTiers(player, actClass, event)) {
    info.ids.push_back(tier.id);
    // 0 is not earned, 1 ready to be claimed, 2 claimed. hintFestival looks for the 1.
    info.status.push_back(festivalClaims(player, actClass, event).contains(tier.id) ? 2 : tier.earned);
  }
  if (event == spendingTiers) info.list = {{.gold = spentInFestival(player)}};
  // Here `ids` carries the player's own spending and no tier numbers.
  if (event == wealthRank) info.ids = {spentInFestival(player)}, info.list = spendingRanks(player);
  if (event == bossComing)
    info.ids = {1}, info.status = {static_cast<std::uint8_t>(isFestivalBossDead(player) ? 2 : 1)};
  return info;
}

/// The day's first recharge brings four, and each step of the daily recharge one more.
int drawsLeft(Player& player) {
  constexpr int dailyRecharge = 2;
  const std::int64_t recharged = totalToday(player, Deeds::recharged);
  int draws = recharged > 0 ? 4 : 0;
  for (const auto& [step, row] : gameconfig::payRebate2[dailyRecharge])
    draws += recharged >= row->needPay * 100;
  return draws - player.today<FestivalToday>().draws;
}

void sendLottery(Player& player) {
  player.send(m_festival_activity_silver_lottery_info_toc{
      player.kept<LotteryWinnings>().silver, static_cast<std::int16_t>(drawsLeft(player)),
      static_cast<std::int16_t>(player.today<FestivalToday>().draws)});
}

/// The next digit of the day's sum, from the right.
void addDigit(Player& player, int value) {
  // The count before this draw is the number of zeros. A 7 in the third draw becomes 700, and
  // winnings of 45 grow to 745.
  for (int digit = player.today<FestivalToday>().draws++; digit > 0; --digit) value *= 10;
  player.kept<LotteryWinnings>().silver += value;
}

void drawLottery(Player& player, const m_festival_activity_silver_lottery_lotto_tos&) {
  require(drawsLeft(player) > 0, Error::doneToday);
  // From 1 to 9, so no digit of the sum is 0.
  addDigit(player, player.server.roll(1, 9));
  player.send(m_festival_activity_silver_lottery_lotto_toc{});
  sendLottery(player);
}

void payLottery(Player& player) {
  // Emptied as it is read, so a second call pays nothing.
  const int won = std::exchange(player.kept<LotteryWinnings>().silver, 0);
  if (won > 0)
    sendLetter(player, "百万金币奖励", fmt::format("你在百万金币中赢得{}绑定金币。", won),
               {boundSilver(won)});
}

void sendSiegeRewards(Player& player) {
  const std::uint8_t status = festivalClaims(player, 2, siegeRewards).contains(kSiegeWon) ? 2 : 1;
  player.send(m_festival_activity_kingcity_toc{{{1, status, "凌云阁"}, {2, 0, "傲世盟"}, {3, 0, ""}}});
}

// A player who never joined has start 0 and counts as over, which makes listFestival join him.
bool isFestivalOver(Player& player) {
  return player.now() >= player.kept<FestivalRun>().start + kFestivalLength;
}

/// The one that runs, or else the next. Who comes later has the rest of it.
void joinFestival(Player& player, int actClass) {
  std::int32_t& start = player.server.shared().kept<FestivalCalendar>().startOf[actClass];
  const double past = player.now() - start;  // less than none after the clock was moved back
  // A class that has not run yet has start 0, lies far in the past and so begins today.
  if (past < 0 || past >= kFestivalLength) start = midnight(player.now());
  // Joining the same festival again keeps claims and base. Today's spending counts from midnight:
  // with 900 spent in all and 200 of it today, the base is 700.
  if (player.kept<FestivalRun>().start != start)
    player.kept<FestivalRun>() = {start,
                                  total(player, Deeds::spentGold) - totalToday(player, Deeds::spentGold)};
}

void listFestival(Player& player, std::uint8_t actClass) {
  m_festival_activity_list_toc reply{actClass, actClass == 2 ? "合服庆典" : "金秋庆典",
                                     actClass == 2 ? "hefuhuodong" : "qingdianhuodong"};
  // This is where the next festival follows the last, when the list is sent at login, on a new day
  // or on request.
  if (isFestivalOver(player)) joinFestival(player, actClass);
  const std::int32_t start = player.kept<FestivalRun>().start;
  for (const JieriClientRow& row : gameconfig::jieri_client)
    if (row.big_type == actClass)
      reply.festival_list.push_back(
          {static_cast<std::int16_t>(row.sub_type), start, start + kFestivalLength});
  player.send(reply);
}

void hintFestival(Player& player) {
  m_festival_activity_hints_toc hints{static_cast<std::uint8_t>(shownFestival(player))};
  if (hints.big_type == 0) return;
  for (const JieriClientRow& row : gameconfig::jieri_client) {
    // The boss is left out because his status 1 means that he is alive, not that something waits
    // to be claimed.
    if (row.big_type != hints.big_type || row.sub_type == bossComing) continue;
    const auto event = static_cast<std::int16_t>(row.sub_type);
    // The lottery has no tiers, so the draws left decide. The wealth ranking fills no status and
    // is never hinted.
    if (event == lottery ? drawsLeft(player) > 0
                         : std::ranges::count(festivalInfo(player, hints.big_type, event).status, 1) > 0)
      hints.sub_type_list.push_back(event);
  }
  player.send(hints);
}

void showFestival(Player& player, int actClass) {
  // Switching to another festival joins it here; for the one already shown, listFestival renews it
  // if it is over. This has to precede the icons, which change the answer of shownFestival.
  if (actClass != 0 && actClass != shownFestival(player)) joinFestival(player, actClass);
  switchIcon(player, ActIconConstant::QING_DIAN, actClass == 1);
  switchIcon(player, ActIconConstant::HE_FU, actClass == 2);
  if (shownFestival(player) != 0) listFestival(player, static_cast<std::uint8_t>(actClass));
  hintFestival(player);
}

void claimFestival(Player& player, const m_festival_activity_fetch_tos& ask) {
  const auto tiers = festivalTiers(player, ask.big_type, ask.sub_type);
  // The tiers are worked out afresh, so an id that the event does not offer now is refused. One
  // that is listed but not earned is left to claim.
  const auto tier = std::ranges::find(tiers, ask.id, &FestivalTier::id);
  require(tier != tiers.end(), Error::claimedOrUnearned);
  Things reward = thingsOf(player, tier->ofClass);
  std::ranges::copy(thingsOf(player, tier->reward), std::back_inserter(reward));
  claim(player, festivalClaims(player, ask.big_type, ask.sub_type), ask.id, tier->earned, reward);
  player.send(festivalInfo(player, ask.big_type, ask.sub_type));
}

// The companions hold places like anyone else, so a player behind both is paid for the third. A
// place without a row in the table brings no letter.
void payWealthRank(Player& player) {
  const auto ranks = spendingRanks(player);
  const auto mine = std::ranges::find(ranks, player.id(), &p_festival_consume_rank::role_id);
  if (mine == ranks.end()) return;
  for (const JieriXiaofeiRankRow* row : wealthPlaces(player)) {
    if (row->rank != mine->rank) continue;
    const std::array ofClass = {row->categoryReward1, row->categoryReward2, row->categoryReward3};
    Things reward = thingsOf(player, row->reward_list);
    std::ranges::copy(thingsOf(player, ofClass.at(player.category() - 1)), std::back_inserter(reward));
    sendLetter(player, "财富排行奖励", fmt::format("你在财富排行中名列第{}。", row->rank), reward);
  }
}

// Delivers through claimFestival, so the claim is recorded as if made by hand.
void deliverTiers(Player& player, std::initializer_list<FestivalEvent> events) {
  const auto festival = static_cast<std::uint8_t>(shownFestival(player));
  for (const FestivalEvent event : events)
    claimReached(festivalTiers(player, festival, event), [&](const FestivalTier& tier) {
      claimFestival(player, {festival, event, tier.id});
    });
}

void endFestivalDay(Player& player) {
  constexpr int middle = 5;  // for each draw that he has not made
  while (shownFestival(player) != 0 && drawsLeft(player) > 0) addDigit(player, middle);
  // Stands before the return below, so winnings are paid even if the festival has been switched
  // off since the draw.
  payLottery(player);
  if (shownFestival(player) == 0 || isFestivalOver(player)) return;
  deliverTiers(player, {dailyGift, twoDailyGifts});
  // Days end in their last second: one more second must give the end of the festival, or this is
  // not its last day. The gifts that last the whole festival wait until then.
  if (player.now() + 1 != player.kept<FestivalRun>().start + kFestivalLength) return;
  deliverTiers(player, {wingGifts, spendingTiers, siegeRewards});
  payWealthRank(player);
}

/// In its days the Spring Festival's pack of ingots is doubled each time.
void doublePack(Player& player, PaidGold& paid) {
  const PaySpringRow* pack = gameconfig::paySpring[paid.gold];
  // A pack that is not in the table, or has no readable date, yields no day and is not doubled.
  const auto first = pack ? gameconfig::date(pack->start_time) : std::nullopt,
             last = pack ? gameconfig::date(pack->end_time) : std::nullopt;
  const auto dayOf = [](const gameconfig::Date& date) {
    return dayNumber(timeOf(date.year, static_cast<unsigned>(date.month), static_cast<unsigned>(date.day)));
  };
  const int today = dayNumber(player.now());
  // Both days are included. A doubling already decided elsewhere is kept, as this can only add
  // one.
  paid.doubled |= first && last && dayOf(*first) <= today && today <= dayOf(*last);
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
      // Adds the monster's experience once more, on top of what the kill itself gives.
      if (shownFestival(player) != 0) gainExp(player, experienceOf(kill.monster));
    }),
    on([](Player& player, const m_festival_activity_silver_lottery_info_tos&) { sendLottery(player); }),
    on(drawLottery),
    on([](Player& player, const m_festival_activity_kingcity_tos&) { sendSiegeRewards(player); }),
    on([](Player& player, const m_festival_activity_kingcity_fetch_tos& ask) {
      claimFestival(player, {2, siegeRewards, ask.sort});
      sendSiegeRewards(player);
    }),
    whenEntered([](Player& player) {
      const BossComeRow& boss = found(gameconfig::boss_come[1]);
      if (player.map->id != boss.mapID || shownFestival(player) == 0 || isFestivalBossDead(player)) return;
      const auto isOut = [&boss](const Monster& monster) {
        return monster.alive && monster.info.typeid_ == boss.bossId;
      };
      // One living boss on the map is enough, so a later arrival does not bring another. He
      // appears where the entering player stands.
      if (std::ranges::none_of(player.map->monsters, isOut))
        player.map->spawn(boss.bossId, cellOf(player.role().pos.pos), false);
    }),
    whenLoggedIn([](Player& player) {
      const int shown = shownFestival(player);
      // A festival already shown is renewed. Without one, the first is opened only if the server
      // follows the schedule.
      if (shown != 0 || followsSchedule(player.server)) showFestival(player, shown != 0 ? shown : 1);
    }),
    whenCounted({Deeds::recharged, Deeds::spentGold}, hintFestival),
    whenDayEnds(endFestivalDay),
    whenNewDay([](Player& player) {
      if (const int shown = shownFestival(player)) showFestival(player, shown);
    }),
    when(doublePack),
    command("festival 0|1|2",
            [](Player& player, const Words& words) { showFestival(player, words.number(0)); }),
};

}  // namespace
}  // namespace practice
