// The rewards for recharging, the recommended pack, the cumulative ladder and the timed offer.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/pay_rebate.h"
#include "gamecore/config/tables/pay_recommend.h"
#include "gamecore/config/tables/pay_shop_goods.h"
#include "gamecore/config/tables/timer_buy.h"
#include "gamecore/config/tables/total_recharge.h"
#include "gamecore/proto/icon_ids.h"
#include "gamecore/proto/pay_rebate.h"
#include "gamecore/proto/pay_recommend.h"
#include "gamecore/proto/provisional/commerce.h"
#include "gamecore/proto/timer_buy.h"
#include "practice/commerce/payment.h"
#include "practice/hud/icons.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Rewards recharging through rebates, a recommended pack, a cumulative ladder and a timed offer.
// The rebates for the first and second recharge depend on the number of payments, the daily ones
// on the ingots recharged today. A paid package arrives in rewardPayment, which decides on
// doubling, refreshes the icons and marks the recommended pack as earned. Pack and ladder keep
// their state in the very messages the client gets. Daily rebates that are still unclaimed are
// handed out when the day ends.
enum PayType : std::uint8_t { kFirstPay = 1, kDailyPay, kSecondPay, kDailyFirstPay };
constexpr int kLastDayOfDailyFirst = 15;

/// Kept for the first and second recharge, and for today for the daily ones.
struct RebatesClaimed {
  Claimed serials;
};

// The first and second recharge share one set, and the two daily types share another, so serials
// must differ within each pair.
Claimed& rebatesClaimed(Player& player, int type) {
  return (type == kFirstPay || type == kSecondPay ? player.kept<RebatesClaimed>()
                                                  : player.today<RebatesClaimed>())
      .serials;
}

// The flag is_payed counts as one payment when the counter is still 0.
int payTimes(Player& player) {
  return std::max<int>(player.role().attr.rmb_pay_times, player.role().attr.is_payed);
}

/// Ingots; 0 when the reward is earned.
std::int64_t missingForRebate(Player& player, const PayRebateRow& row) {
  // The amount of a payment doesn't matter here, only how many there were. Until then the full
  // price is reported as missing: a needPay of 6 gives 600.
  if (row.payType == kFirstPay || row.payType == kSecondPay)
    return payTimes(player) >= (row.payType == kFirstPay ? 1 : 2) ? 0 : row.needPay * 100;
  // A needPay of 30 asks for 3000 ingots; with 1000 recharged today, 2000 are missing. More than
  // enough still gives 0.
  return std::max<std::int64_t>(0, row.needPay * 100 - totalToday(player, Deeds::recharged));
}

/// The rewards for the first recharge of a day take turns.
bool isOfferedToday(Player& player, const PayRebateRow& row) {
  // If the highest id is 7, day 1 offers reward 1, day 7 offers reward 7 and day 8 starts again
  // with 1.
  return row.payType != kDailyFirstPay ||
         row.payId == (player.server.serverDay() - 1) % gameconfig::payRebate2[kDailyFirstPay].highest() + 1;
}

m_pay_rebate_info_toc rebateRecord(Player& player, std::uint8_t type) {
  m_pay_rebate_info_toc record{.pay_type = type};
  for (const auto& [id, row] : gameconfig::payRebate2[type]) {
    if (!isOfferedToday(player, *row) || rebatesClaimed(player, type).contains(row->serial)) continue;
    const std::int64_t missing = missingForRebate(player, *row);
    // Keeps the first amount that isn't 0, in the order of the table: with 0, 500 and 1500
    // missing, the client is told 500.
    if (record.need_rest_gold == 0) record.need_rest_gold = static_cast<std::int32_t>(missing);
    (missing > 0 ? record.not_finish_list : record.can_fetch_list).push_back(id);
  }
  return record;
}

bool isRebateOpen(Player& player, PayType type) {
  const m_pay_rebate_info_toc record = rebateRecord(player, type);
  // The daily first recharge ends after day 15 of the server. Otherwise a type stays open as long
  // as a reward offered today is unclaimed, whether earned or not.
  if (type == kDailyFirstPay && player.server.serverDay() > kLastDayOfDailyFirst) return false;
  return !record.not_finish_list.empty() || !record.can_fetch_list.empty();
}

/// Switches the icons, and returns the offer that the main screen shows: the first that is open.
std::optional<PayType> switchRebateIcons(Player& player) {
  using namespace ActIconConstant;
  std::optional<PayType> shown;
  // The order is the priority: a later type shows only when all before it are closed.
  for (const auto& [type, icon] : {std::pair{kFirstPay, FIRST_RECHARGE},
                                   {kSecondPay, SECOND_RECHARGE},
                                   {kDailyFirstPay, DAILY_FIRST_RECHARGE},
                                   {kDailyPay, DAILY_RECHARGE}}) {
    if (!shown && isRebateOpen(player, type)) shown = type;
    // True for the chosen type alone, so at most one of the four icons is on and the others are
    // switched off.
    switchIcon(player, icon, shown == type);
  }
  return shown;
}

void takeRebate(Player& player, const PayRebateRow& row) {
  // Categories count from 1, in the order warrior, magician, taoist.
  const std::string_view byClass[] = {row.warriorReward, row.magicianReward, row.taoismReward};
  Things reward = thingsOf(player, byClass[player.category() - 1]);
  std::ranges::copy(thingsOf(player, row.reward), std::back_inserter(reward));
  // A reward whose turn is another day counts as unearned, even if enough was recharged.
  claim(player, rebatesClaimed(player, row.payType), row.serial,
        isOfferedToday(player, row) && missingForRebate(player, row) == 0, reward);
}

void claimRebate(Player& player, const m_pay_rebate_fetch_tos& ask) {
  takeRebate(player, found(gameconfig::payRebate2[ask.pay_type][ask.pay_id]));
  // Claiming the last reward closes a type, so the icon may have to pass to the next one.
  switchRebateIcons(player);
  player.send(m_pay_rebate_fetch_toc{ask.pay_type, ask.pay_id});
  player.send(rebateRecord(player, ask.pay_type));
}

/// What a day's recharge has earned can't be claimed tomorrow.
void deliverDailyRebates(Player& player) {
  for (const PayType type : {kDailyPay, kDailyFirstPay}) {
    if (!isRebateOpen(player, type)) continue;
    // The list is taken once before the loop, so the claims inside don't change what is being
    // walked through.
    for (const auto id : rebateRecord(player, type).can_fetch_list)
      takeRebate(player, gameconfig::payRebate2.at(type, id));
  }
}

// --- The recommended pack ---

void sendRecommendedPack(Player& player) {
  const auto& pack = player.kept<m_pay_recommend_info_toc>();
  // An earned pack stays on offer after its time is over, until it is claimed.
  const bool runs = pack.over_time > player.now() || pack.reward_status == 1;
  if (runs) player.send(pack);
  switchIcon(player, ActIconConstant::BATUBIBEI, runs);
}

void recommendPack(Player& player, int id) {
  // Replaces the current pack along with its status, so one that was earned but not claimed is
  // lost. An unknown id is refused before anything is overwritten.
  player.kept<m_pay_recommend_info_toc>() = {
      static_cast<std::int16_t>(id), player.now() + found(gameconfig::payRecommend[id]).activity_duration};
}

void claimRecommendedPack(Player& player, const m_pay_recommend_fetch_tos& ask) {
  auto& pack = player.kept<m_pay_recommend_info_toc>();
  // The id must be that of the current pack, so a late request for an earlier one isn't answered
  // with this one.
  require(pack.pay_id == ask.pay_id && pack.reward_status == 1, Error::claimedOrUnearned);
  const PayRecommendRow& row = found(gameconfig::payRecommend[pack.pay_id]);
  const std::string_view byClass[] = {row.warriorReward, row.magicianReward, row.taoismReward};
  Things reward;
  // Each pair of braces holds an item id and a count. The items for the player's class come first,
  // then those for everybody.
  for (const std::string_view cell : {byClass[player.category() - 1], row.reward})
    for (const auto& entry : gameconfig::braces(cell))
      reward.push_back(item(static_cast<int>(entry.items.at(0).number), entry.items.at(1).number));
  give(player, reward);
  // Emptying the pack is what prevents a second claim. From here on its id is known only from the
  // request.
  pack = {};
  player.send(m_pay_recommend_fetch_toc{ask.pay_id, true});
  sendRecommendedPack(player);
}

void rewardPayment(Player& player, PaidGold& paid) {
  // Added with |= so that a doubling granted by another listener stays. The number of payments
  // must include this one: 1 means that it is the first.
  paid.doubled |= std::ranges::any_of(gameconfig::payShopGoods, [&](const PayShopGoodsRow& row) {
    return row.pay_gold == paid.gold && ((payTimes(player) == 1 && row.first_double == 1) ||
                                         (payTimes(player) == 2 && row.sec_double == 1));
  });
  if (const auto shown = switchRebateIcons(player)) player.send(rebateRecord(player, *shown));

  auto& pack = player.kept<m_pay_recommend_info_toc>();
  // The time is checked first because without a pack there may be no row to find. One payment has
  // to reach the price alone: a needPay of 30 takes 3000 ingots at once, and smaller ones don't
  // add up.
  if (pack.over_time <= player.now() ||
      paid.gold < found(gameconfig::payRecommend[pack.pay_id]).needPay * 100)
    return;
  pack.reward_status = 1;
  sendRecommendedPack(player);
}

// --- The cumulative ladder ---

void sendRechargeLadder(Player& player) {
  auto& record = player.kept<m_total_recharge_info_toc>();
  // The sum is read anew from the deeds each time; only the list of claimed tiers has to be kept.
  record.pay_money = static_cast<std::int32_t>(total(player, Deeds::recharged));
  player.send(record);
}

void claimRechargeTier(Player& player, const m_total_recharge_fetch_tos& ask) {
  const TotalRechargeRow& tier = found(gameconfig::totalRecharge[ask.pay_id]);
  auto& claimed = player.kept<m_total_recharge_info_toc>().fetch_lst;
  // Unlike the other tables, needPay is compared with the ingots as it stands, without a factor of
  // 100.
  require(total(player, Deeds::recharged) >= tier.needPay && std::ranges::count(claimed, tier.payId) == 0,
          Error::claimedOrUnearned);
  claimed.push_back(tier.payId);
  // Looked up by the category itself, not by category - 1 as in the arrays above.
  give(player, thingsOf(player, tier.reward[player.category()]));
  sendRechargeLadder(player);
}

const Answers rebateAnswers = {
    on([](Player& player, const m_pay_rebate_info_tos& ask) {
      player.send(rebateRecord(player, ask.pay_type));
    }),
    on(claimRebate),
    on(claimRecommendedPack),
    on([](Player& player, const m_total_recharge_info_tos&) { sendRechargeLadder(player); }),
    on(claimRechargeTier),
    when(rewardPayment),
    whenDid(Deeds::recharged, [](Player& player, const Deed&) { sendRechargeLadder(player); }),
    whenDayEnds(deliverDailyRebates),
    whenLoggedIn(switchRebateIcons),
    whenLoggedIn(sendRecommendedPack),
    whenNewDay([](Player& player) {
      // Yesterday's claims and recharges no longer count, so the daily types may be open again and
      // their records are sent anew.
      switchRebateIcons(player);
      for (const PayType type : {kDailyPay, kDailyFirstPay}) player.send(rebateRecord(player, type));
    }),
    // Who begins as a VIP has had the first reward.
    whenCreated([](Player& player) {
      if (payTimes(player) > 0)
        rebatesClaimed(player, kFirstPay).insert(found(gameconfig::payRebate2[kFirstPay][1]).serial);
    }),
    forVeteran([](Player& player) {
      // A veteran has had the rewards for both of the first recharges.
      for (const int type : {kFirstPay, kSecondPay})
        rebatesClaimed(player, type).insert(found(gameconfig::payRebate2[type][1]).serial);
      // Beyond 2, so neither of the doublings for a first or second payment applies.
      player.role().attr.rmb_pay_times = 9;
      recommendPack(player, 1);
    }),
    command("recommend PACK",
            [](Player& player, const Words& words) {
              // Without a number it is pack 1.
              recommendPack(player, words.number(0, 1));
              sendRecommendedPack(player);
            }),
    command("timed-offer ROW",
            [](Player& player, const Words& words) {
              // Only the message is sent and nothing is kept, so the offer isn't repeated at the
              // next login.
              player.send(
                  m_timer_buy_info_toc{.show_id = words.number(0), .over_time = player.now() + 2 * kHour});
            }),
};

}  // namespace
}  // namespace practice
