// The pages of the reward hall: time online, sign-in, gift codes and prayers.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/caishen.h"
#include "gamecore/config/tables/checkin_vo.h"
#include "gamecore/config/tables/online_reward.h"
#include "gamecore/config/tables/super_vip_vo.h"
#include "gamecore/proto/caishen.h"
#include "gamecore/proto/checkin.h"
#include "gamecore/proto/online_reward.h"
#include "gamecore/proto/welfare.h"
#include "practice/rules.h"

namespace practice {
namespace {

// --- Time online ---

struct OnlineGifts {
  Claimed claimed;
};
/// A bound ingot for every five minutes, paid in the week after.
struct OnlineWeeks {
  // earned grows during the current week; only earnedLastWeek can be claimed.
  int week = 0, earned = 0, earnedLastWeek = 0;
  bool claimed = false;
};

int secondsToday(Player& player) { return static_cast<int>(totalToday(player, Deeds::secondsOnline)); }

// Brings the record up to date before handing it out, so the weeks should be read through here and
// not from the kept record.
OnlineWeeks& onlineWeeks(Player& player) {
  OnlineWeeks& weeks = player.kept<OnlineWeeks>();
  // On a new week, what was earned moves to last week only if the record is from the week directly
  // before; after a longer gap it is 0. The claimed flag starts afresh as well.
  if (const int week = weekOfDay(dayNumber(player.now())); week != weeks.week)
    weeks = {.week = week, .earnedLastWeek = week == weeks.week + 1 ? weeks.earned : 0};
  // Derived from the week's total each time, not added up: two hours are 7200 seconds, and 7200 /
  // 300 gives 24 ingots.
  weeks.earned = static_cast<int>(totalThisWeek(player, Deeds::secondsOnline) / (5 * kMinute));
  return weeks;
}

m_online_reward_info_toc onlineGiftsOf(Player& player) {
  const OnlineWeeks& weeks = onlineWeeks(player);
  // For the weekly reward and the daily gifts alike, 2 is claimed, 1 is ready and 0 is not earned.
  m_online_reward_info_toc info{secondsToday(player), weeks.earnedLastWeek, weeks.earned,
                                weeks.claimed ? 2 : weeks.earnedLastWeek > 0};
  for (const OnlineRewardRow& gift : gameconfig::onlineReward) {
    const bool claimed = player.today<OnlineGifts>().claimed.contains(gift.rewardID);
    info.daily_list.push_back(
        {gift.rewardID,
         static_cast<std::uint8_t>(claimed ? 2 : info.daily_time >= gift.onlineMinute * kMinute)});
  }
  return info;
}

void sendOnlineGifts(Player& player) { player.send(onlineGiftsOf(player)); }

// Type 2 is the weekly reward and ignores the id; any other type is a daily gift looked up by its
// id.
void fetchOnlineGift(Player& player, const m_online_reward_fetch_tos& ask) {
  if (ask.type == 2) {
    OnlineWeeks& weeks = onlineWeeks(player);
    require(weeks.earnedLastWeek > 0 && !weeks.claimed, Error::claimedOrUnearned);
    weeks.claimed = true;
    give(player, {boundGold(weeks.earnedLastWeek)});
  } else {
    const OnlineRewardRow& gift = found(gameconfig::onlineReward[ask.reward_id]);
    Things items;
    // A cell holds an item and its amount. Cells that don't yield exactly two numbers, such as
    // empty ones, add nothing.
    for (const auto cell :
         {gift.rewardItem1, gift.rewardItem2, gift.rewardItem3, gift.rewardItem4, gift.rewardItem5})
      if (const auto pair = gameconfig::numbers(cell); pair.size() == 2)
        items.push_back(item(static_cast<int>(pair[0]), pair[1]));
    claim(player, player.today<OnlineGifts>().claimed, gift.rewardID,
          secondsToday(player) >= gift.onlineMinute * kMinute, items);
  }
  player.send(m_online_reward_fetch_toc{ask.type, ask.reward_id});
}

// Goes through fetchOnlineGift, so gifts left at the day's end meet the same checks and send the
// same replies as those claimed by hand.
void deliverOnlineGifts(Player& player) {
  constexpr int daily = 1, weekly = 2;
  claimReached(gameconfig::onlineReward, [&](const OnlineRewardRow& gift) {
    fetchOnlineGift(player, {daily, gift.rewardID});
  });
  const OnlineWeeks& weeks = onlineWeeks(player);
  // Sunday is the last chance for last week's ingots, as the next week replaces them.
  if (weekday(player.now()) == kSunday && weeks.earnedLastWeek > 0 && !weeks.claimed)
    fetchOnlineGift(player, {weekly});
}

void countTimeOnline(Player& player, const Deed& deed) {
  // Called for its effect: it refreshes earned while the week lasts, so the right number moves
  // over when the week turns.
  onlineWeeks(player);
  const int now = secondsToday(player);
  // Sends the page only when this deed crosses a gift's threshold. The total already includes the
  // deed: going from 580 to 640 seconds passes a ten-minute gift at 600, while going from 640 to
  // 700 does not.
  if (std::ranges::any_of(gameconfig::onlineReward, [&](const OnlineRewardRow& gift) {
        return now - deed.amount < gift.onlineMinute * kMinute && gift.onlineMinute * kMinute <= now;
      }))
    sendOnlineGifts(player);
}

// --- Sign-in ---

struct SignIns {
  // count is the number of sign-ins this month, not the date.
  int month = 0, count = 0, lastDay = 0;
};

SignIns& signIns(Player& player) {
  const std::chrono::year_month_day date{std::chrono::sys_days{std::chrono::days{dayNumber(player.now())}}};
  // Counting months through the years keeps the same month of two years apart: December 2024 is
  // 24300 and January 2025 is 24301.
  const int month = int{date.year()} * 12 + static_cast<int>(unsigned{date.month()});
  SignIns& kept = player.kept<SignIns>();
  if (kept.month != month) kept = {month};
  return kept;
}

template <class Reply>
void sendSignIns(Player& player) {
  player.send(Reply{signIns(player).count, signIns(player).lastDay == dayNumber(player.now())});
}

void signIn(Player& player, const m_checkin_reward_tos&) {
  SignIns& kept = signIns(player);
  require(kept.lastDay != dayNumber(player.now()), Error::doneToday);
  // The gift follows the number of sign-ins, so a missed day delays gifts but skips none: after
  // five sign-ins the sixth gift is next, whatever the date.
  const CheckinVORow& gift = found(gameconfig::checkinVO[kept.count + 1]);
  give(player, {item(gift.item_id, gift.item_num * (player.vip() >= gift.multi_vip ? gift.multiple : 1))});
  ++kept.count;
  kept.lastDay = dayNumber(player.now());
  sendSignIns<m_checkin_reward_toc>(player);
}

// --- Gift codes ---

struct UsedGiftCodes {
  Claimed used;
};

void redeemCode(Player& player, const m_welfare_activate_code_tos& ask) {
  constexpr std::string_view codes[] = {"WELCOME", "JIANGHU888"};
  const auto code = std::ranges::find(codes, ask.code);
  require(code != std::end(codes), "激活码无效");
  // The code's place in the list is what is stored as used. New codes belong at the end, since
  // moving one would change the meaning of claims already kept.
  const int id = static_cast<int>(code - codes);
  require(!player.kept<UsedGiftCodes>().used.contains(id), "该激活码已使用");
  claim(player, player.kept<UsedGiftCodes>().used, id, true, {boundGold(100), boundSilver(50'000)});
  player.send(m_welfare_activate_code_toc{});
}

// --- Prayers ---

struct Prayers {
  // Prayers made today; the two kinds are counted apart, each against the same daily limit.
  int forSilver = 0, forGold = 0;
};
struct PrayerGains {
  // Totals over all days, shown on the page only.
  int silver = 0, gold = 0;
};

// Falls back to the row of level 1 when the table has none for the player's level.
const SuperVipVoRow& prayerRights(Player& player) {
  const SuperVipVoRow* row = gameconfig::superVipVO[player.vip()];
  return row ? *row : found(gameconfig::superVipVO[1]);
}

/// The next prayer after so many.
CaishenRow prayerAfter(Player& player, int used) {
  // A copy, so clearing the costs below leaves the table untouched. Beyond the last row the last
  // one is used again.
  CaishenRow next =
      found(gameconfig::caishen[std::min<int>(used + 1, static_cast<int>(gameconfig::caishen.size()))]);
  // With two free prayers, those after 0 and 1 uses cost nothing and the one after 2 is paid.
  if (used < prayerRights(player).caishen_free_times) next.silver_cost = next.gold_cost = 0;
  return next;
}

void sendPrayers(Player& player) {
  const auto [forSilver, forGold] = player.today<Prayers>();
  const int most = prayerRights(player).caishen_max_times;
  const CaishenRow left = prayerAfter(player, forSilver), right = prayerAfter(player, forGold);
  player.send(m_caishen_info_toc{forSilver, most, forGold, most, left.silver, left.silver_cost, right.gold,
                                 right.gold_cost, player.kept<PrayerGains>().silver,
                                 player.kept<PrayerGains>().gold});
}

void pray(Player& player, const m_caishen_fetch_tos& ask) {
  const bool coins = ask.type == 1;
  // A reference into today's record, so ++used below raises the right counter. The price must be
  // looked up before that, or the next prayer's would be charged.
  int& used = coins ? player.today<Prayers>().forSilver : player.today<Prayers>().forGold;
  require(used < prayerRights(player).caishen_max_times, Error::doneToday);
  const CaishenRow prayer = prayerAfter(player, used);
  // The rate is a percentage: at 15, rolls from 1 to 15 double the gain.
  const bool crit = player.server.roll(1, 100) <= prayer.baoji_rate;
  const int cost = coins ? prayer.silver_cost : prayer.gold_cost,
            gain = (coins ? prayer.silver : prayer.gold) * (crit ? 2 : 1);
  // Both kinds are paid in gold; only the gain differs. The counters rise after the trade, so one
  // that throws uses up no prayer.
  trade(player, {gold(cost)}, {coins ? boundSilver(gain) : boundGold(gain)});
  ++used;
  (coins ? player.kept<PrayerGains>().silver : player.kept<PrayerGains>().gold) += gain;
  did(player, Deeds::prayed);
  player.send(m_caishen_fetch_toc{0, ask.type, gain, cost, crit});
  sendPrayers(player);
}

const Answers rewardHall = {
    on([](Player& player, const m_online_reward_info_tos&) { sendOnlineGifts(player); }),
    on(fetchOnlineGift),
    whenDayEnds(deliverOnlineGifts),
    whenDid(Deeds::secondsOnline, countTimeOnline),
    command("online MINUTES",
            [](Player& player, const Words& words) {
              // Recorded as an ordinary deed, so countTimeOnline reacts as it does to real time
              // online.
              did(player, Deeds::secondsOnline, words.number(0) * kMinute);
            }),
    on([](Player& player, const m_checkin_query_tos&) { sendSignIns<m_checkin_query_toc>(player); }),
    on(signIn),
    on(redeemCode),
    on([](Player& player, const m_caishen_info_tos&) { sendPrayers(player); }),
    on(pray, refusedIn<m_caishen_fetch_toc>),
    whenNewDay([](Player& player) {
      sendOnlineGifts(player);
      sendSignIns<m_checkin_query_toc>(player);
    }),
    forVeteran([](Player& player) {
      // Written through onlineWeeks, which first sets the current week; otherwise the next call
      // would take the record for an old one and replace the value. signIns does the same for the
      // month.
      onlineWeeks(player).earnedLastWeek = 168;
      signIns(player).count = 5;
      player.kept<PrayerGains>() = {1'284'000, 2'300};
    }),
};

}  // namespace
}  // namespace practice
