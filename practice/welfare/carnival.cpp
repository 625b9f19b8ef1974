// The carnival, the returning players' rewards, the official groups and the phone verification.
#include "gamecore/config/tables/pay_shop_goods.h"
#include "gamecore/proto/kefu.h"
#include "gamecore/proto/qq_group_info.h"
#include "gamecore/proto/role_return.h"
#include "gamecore/proto/wonderful.h"
#include "practice/commerce/payment.h"
#include "practice/hud/icons.h"
#include "practice/rules.h"

namespace practice {
namespace {

/// What the n-th tier of each of these ladders needs and gives.
constexpr int kTierIngots[] = {600, 3000, 9800, 19800};
// The amounts grow with the tier: tier 3 gives 3, 6 and 30 pieces.
std::vector<p_k_v2> tierItems(int tier) {
  return {{20000702, tier, true}, {21000202, 2 * tier, true}, {1110041, 10 * tier, true}};
}

// 2 is claimed, 1 is ready to claim and 0 is not reached yet; the flag turns into 1 or 0.
std::uint8_t tierState(const Claimed& claimed, int id, bool earned) {
  return claimed.contains(id) ? 2 : earned;
}

// The reward is built for whatever number is passed, so the caller's flag must be false for a tier
// that doesn't exist.
void claimTier(Player& player, Claimed& claimed, int tier, bool earned) {
  Things reward;
  for (const p_k_v2& one : tierItems(tier)) reward.push_back(item(one.key, one.val));
  claim(player, claimed, tier, earned, reward);
}

// Tiers count from 1. The range is tested before the array is read, because the number may come
// straight from a client's request. With 3000 ingots, tiers 1 and 2 are reached and tier 3 is not.
bool reachesTier(std::int64_t ingots, int tier) {
  return tier >= 1 && tier <= std::ssize(kTierIngots) && ingots >= kTierIngots[tier - 1];
}

// Tier is any message type that can be built from id, needed ingots, state and items in this
// order, which lets the recharge and consume pages share the ladder.
template <class Tier>
std::vector<Tier> ingotTiers(const Claimed& claimed, std::int64_t ingots) {
  std::vector<Tier> tiers;
  for (int id = 1; id <= std::ssize(kTierIngots); ++id)
    tiers.push_back(
        {id, kTierIngots[id - 1], tierState(claimed, id, reachesTier(ingots, id)), tierItems(id)});
  return tiers;
}

// Stopping at the first unreached tier is enough because the thresholds rise; after the last tier
// the range test in reachesTier ends the loop. Tiers claimed by hand are skipped.
void deliverTiers(Player& player, Claimed& claimed, std::int64_t ingots) {
  for (int tier = 1; reachesTier(ingots, tier); ++tier)
    if (!claimed.contains(tier)) claimTier(player, claimed, tier, true);
}

// --- The carnival ---

struct CarnivalDay {
  // The offers sit in the player's own record of the day, so the counts that buyAtCarnival writes
  // into them limit each player separately, not the server as a whole.
  Claimed recharge, consume;
  std::vector<p_wonderful_sell> offers = {{20000702, 10, 0, 40, true},
                                          {21000202, 20, 0, 15, true},
                                          {1110041, 99, 0, 2, false},
                                          {20000612, 5, 0, 120, true}};
};

/// The first package of each size is doubled once a week.
struct CarnivalDoubles {
  // A package is known by its ingot amount alone, so shop rows of the same size share one
  // doubling.
  std::set<int> packages;  // ingots
};

// The map merges shop rows with the same amount into one entry and puts the list in ascending
// order.
void listCarnivalDoubles(Player& player, const m_wonderful_double_info_tos&) {
  const auto& bought = player.thisWeek<CarnivalDoubles>().packages;
  std::map<int, p_wonderful_double_info> packages;
  for (const PayShopGoodsRow& row : gameconfig::payShopGoods)
    packages[row.pay_gold] = {row.pay_gold, 1, bought.contains(row.pay_gold)};
  m_wonderful_double_info_toc reply;
  for (const auto& [gold, package] : packages) reply.list.push_back(package);
  player.send(reply);
}

int ingotsToday(Player& player, Deeds::Name deed) { return static_cast<int>(totalToday(player, deed)); }

// Tells the client which ladders hold a tier in state 1. It has to be sent again after anything
// that changes a total or a claim, as the handlers below do.
void sendCarnivalRedPoints(Player& player) {
  const CarnivalDay& day = player.today<CarnivalDay>();
  const auto waits = [&](const Claimed& claimed, Deeds::Name deed) {
    return std::ranges::count(ingotTiers<p_wonderful_consume>(claimed, ingotsToday(player, deed)), 1,
                              &p_wonderful_consume::state) > 0;
  };
  m_wonderful_show_n_toc push;
  // 2 and 3 are the places of the recharge and consume pages in the list that sendCarnival
  // numbers. The push goes out even when the list is empty, so the client also learns that nothing
  // waits any more.
  if (waits(day.recharge, Deeds::recharged)) push.list.push_back(2);
  if (waits(day.consume, Deeds::spentGold)) push.list.push_back(3);
  player.send(push);
}

void sendCarnival(Player& player, const m_wonderful_activity_info_tos&) {
  constexpr int days = 3;  // then the next one begins
  m_wonderful_activity_info_toc reply;
  // Steps back to the first day of the current round. On server day 5, (5 - 1) % 3 is 1, so the
  // round began yesterday, on day 4; it ends one second before the midnight that starts day 7.
  const int start = midnight(player.now()) - (player.server.serverDay() - 1) % days * kDay;
  for (const char* rules :
       {"每档充值首次可获得双倍元宝。", "每日充值达到指定数额即可领取奖励，每天0点重置。",
        "每日消费达到指定数额即可领取奖励，每天0点重置。", "珍稀道具限量出售，售完即止。"})
    reply.list.push_back(
        {static_cast<int>(reply.list.size()) + 1, true, 1, start, start + days * kDay - 1, rules});
  player.send(reply);
}

// The count rises only after trade returns, so a trade that throws uses up none of the day's
// stock. With 38 of 40 bought, a request for 3 is refused and one for 2 passes.
void buyAtCarnival(Player& player, const m_wonderful_sell_buy_tos& ask) {
  auto& offers = player.today<CarnivalDay>().offers;
  const auto offer = std::ranges::find(offers, ask.type_id, &p_wonderful_sell::type_id);
  // A number of zero or less must stop here: a negative one would turn the price around and lower
  // the count.
  require(offer != offers.end() && ask.num > 0, Error::badRequest);
  require(offer->buy_num + ask.num <= offer->total_num, Error::doneToday);
  trade(player, {gold(offer->price * ask.num)}, {item(ask.type_id, ask.num)});
  offer->buy_num += ask.num;
  player.send(m_wonderful_sell_buy_toc{0, ask.type_id, ask.num});
}

const Answers carnival = {
    on(sendCarnival),
    on(listCarnivalDoubles),
    when([](Player& player, PaidGold& paid) {
      // The insertion succeeds only for the first package of this size in the week. The |= keeps a
      // doubling set elsewhere and still runs the insertion, so the week's first purchase is noted
      // in either case.
      paid.doubled |= player.thisWeek<CarnivalDoubles>().packages.insert(paid.gold).second;
    }),
    on([](Player& player, const m_wonderful_recharge_info_tos&) {
      const int ingots = ingotsToday(player, Deeds::recharged);
      player.send(m_wonderful_recharge_info_toc{
          ingots, ingotTiers<p_wonderful_recharge>(player.today<CarnivalDay>().recharge, ingots)});
    }),
    on([](Player& player, const m_wonderful_consume_info_tos&) {
      const int ingots = ingotsToday(player, Deeds::spentGold);
      player.send(m_wonderful_consume_info_toc{
          ingots, ingotTiers<p_wonderful_consume>(player.today<CarnivalDay>().consume, ingots)});
    }),
    on(
        [](Player& player, const m_wonderful_recharge_fetch_tos& ask) {
          // The id is the client's word; reachesTier yields false for one outside the ladder, and
          // claim gets that as the earned flag.
          claimTier(player, player.today<CarnivalDay>().recharge, ask.id,
                    reachesTier(ingotsToday(player, Deeds::recharged), ask.id));
          player.send(m_wonderful_recharge_fetch_toc{0, ask.id});
          sendCarnivalRedPoints(player);
        },
        refusedIn<m_wonderful_recharge_fetch_toc>),
    on(
        [](Player& player, const m_wonderful_consume_fetch_tos& ask) {
          claimTier(player, player.today<CarnivalDay>().consume, ask.id,
                    reachesTier(ingotsToday(player, Deeds::spentGold), ask.id));
          player.send(m_wonderful_consume_fetch_toc{0, ask.id});
          sendCarnivalRedPoints(player);
        },
        refusedIn<m_wonderful_consume_fetch_toc>),
    on([](Player& player, const m_wonderful_sell_info_tos&) {
      player.send(m_wonderful_sell_info_toc{player.today<CarnivalDay>().offers});
    }),
    on(buyAtCarnival, refusedIn<m_wonderful_sell_buy_toc>),
    whenDayEnds([](Player& player) {
      // Reads the claims and totals of the day that is ending, so it must run before they start
      // afresh.
      CarnivalDay& day = player.today<CarnivalDay>();
      deliverTiers(player, day.recharge, ingotsToday(player, Deeds::recharged));
      deliverTiers(player, day.consume, ingotsToday(player, Deeds::spentGold));
    }),
    whenNewDay(sendCarnivalRedPoints),
    whenLoggedIn([](Player& player) {
      switchIcon(player, ActIconConstant::CARNIVAL_ICON, true);
      sendCarnivalRedPoints(player);
    }),
    whenCounted({Deeds::recharged, Deeds::spentGold}, sendCarnivalRedPoints),
};

// --- Returning players: here everybody is one ---

struct ReturnClaims {
  // Kept across days, unlike the claims in CarnivalDay, so a tier claimed here stays claimed the
  // next day.
  Claimed gift, days, recharge;
};

void sendReturnRewards(Player& player, const m_role_return_info_tos&) {
  const ReturnClaims& claims = player.kept<ReturnClaims>();
  // The time left is counted from today's midnight, so it starts over each day: at 10:00 it is 6
  // days and 14 hours.
  m_role_return_info_toc info{midnight(player.now()) + 7 * kDay - player.now(),
                              {{1, "久别重逢，江湖为你备下厚礼。"},
                               {2, "回归期间每日登录即可领取奖励。"},
                               {3, "回归期间累计充值即可领取奖励。"}},
                              {tierState(claims.gift, 1, true), 1001, tierItems(1)}};
  // Day n asks for n login days in total; they need not follow one another.
  for (std::uint8_t day = 1; day <= 7; ++day)
    info.return_sevenday.push_back(
        {day, tierState(claims.days, day, total(player, Deeds::loginDays) >= day), tierItems(day)});
  const int ingots = ingotsToday(player, Deeds::recharged);
  for (const auto& tier : ingotTiers<p_wonderful_recharge>(claims.recharge, ingots))
    info.return_recharge.push_back(
        {static_cast<std::uint8_t>(tier.id), tier.need_gold, ingots, tier.state, tier.items});
  player.send(info);
}

// Tag 1 is the single gift and ignores the key, tag 2 takes a day as its key, and any other tag is
// treated as the recharge ladder.
void claimReturnReward(Player& player, const m_role_return_reward_tos& ask) {
  ReturnClaims& claims = player.kept<ReturnClaims>();
  if (ask.tag_id == 1)
    claimTier(player, claims.gift, 1, true);
  else if (ask.tag_id == 2)
    claimTier(player, claims.days, ask.key,
              ask.key >= 1 && ask.key <= 7 && total(player, Deeds::loginDays) >= ask.key);
  else
    claimTier(player, claims.recharge, ask.key, reachesTier(ingotsToday(player, Deeds::recharged), ask.key));
  player.send(m_role_return_reward_toc{0, ask.tag_id, ask.key});
}

// --- The phone. No message is sent to it: the code is always 123456. ---

struct BoundPhone {
  // "0" means that no phone is bound; verifyPhone relies on it to pay the reward once.
  std::string masked = "0";
};

void sendPhone(Player& player) { player.send(m_kefu_info_toc{.phone = player.kept<BoundPhone>().masked}); }

// The length of 11 makes substr(7) valid and leaves four digits behind seven stars: 12345678901 is
// kept as *******8901. The full number is not stored.
void verifyPhone(Player& player, const m_kefu_award_tos& ask) {
  require(player.kept<BoundPhone>().masked == "0", Error::claimedOrUnearned);
  require(ask.phone.size() == 11 && ask.code == "123456", Error::badRequest);
  player.kept<BoundPhone>().masked = "*******" + ask.phone.substr(7);
  give(player, {boundGold(200)});
  player.send(m_kefu_award_toc{ask.type});
  sendPhone(player);
}

const Answers invitations = {
    on(sendReturnRewards),
    on(claimReturnReward, refusedIn<m_role_return_reward_toc>),
    whenDayEnds([](Player& player) {
      // Only this ladder is delivered, because it is measured by the day's recharge and would slip
      // back at midnight. The gift and the login days stay claimable.
      deliverTiers(player, player.kept<ReturnClaims>().recharge, ingotsToday(player, Deeds::recharged));
    }),
    on([](Player& player, const m_kefu_info_tos&) { sendPhone(player); }),
    on([](Player& player, const m_kefu_get_code_tos&) {
      player.send(m_kefu_get_code_toc{player.now() + kMinute});
    }),
    on(verifyPhone, refusedIn<m_kefu_award_toc>),
    whenLoggedIn([](Player& player) {
      player.send(m_qq_group_info_toc{1, {{1, "10000001"}, {0, "10000002"}, {2, ""}, {0, "10000003"}}});
    }),
};

}  // namespace
}  // namespace practice
