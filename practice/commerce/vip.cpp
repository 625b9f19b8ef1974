// VIP level gifts, the daily discounts, the privilege card and the channel's contacts.
#include "gamecore/config/tables/super_vip_shop.h"
#include "gamecore/config/tables/super_vip_vo.h"
#include "gamecore/config/tables/yueka_vip.h"
#include "gamecore/proto/get_frechangeinfo.h"
#include "gamecore/proto/super_vip.h"
#include "gamecore/proto/vip_shop.h"
#include "gamecore/proto/yueka_vip.h"
#include "practice/commerce/money.h"
#include "practice/commerce/payment.h"
#include "practice/items/item_use.h"
#include "practice/rules.h"
#include "practice/social/mail.h"

namespace practice {
namespace {

constexpr int kVipTrial = 99, kDiscountDays = 14, kPrivilegeCard = 285;

// Holds the levels whose gift was taken. It is kept for good, not by day.
struct VipLevelGifts {
  Claimed bought;
};

struct DiscountPurchases {
  std::map<int, int> byGoods;
};

// A trial counts as level 0 for gifts and discounts, although player.vip() then reads 99.
int paidVipLevel(Player& player) { return player.vip() == kVipTrial ? 0 : player.vip(); }

// The levels ascend, and buyVipGift relies on that when it takes the front as the lowest gift.
std::vector<int> vipGiftsOnSale(Player& player) {
  std::vector<int> levels;
  for (int level = 1; level <= paidVipLevel(player); ++level)
    if (!player.kept<VipLevelGifts>().bought.contains(level)) levels.push_back(level);
  return levels;
}

void sendVipRecord(Player& player) {
  // The member count below covers only players who are online, trials included, since 99 is above
  // 0.
  const auto online = player.server.online();
  player.send(m_super_vip_info_toc{.super_vip_level = player.vip(),
                                   .total_charge = static_cast<std::int32_t>(total(player, Deeds::recharged)),
                                   .total_vip_member = static_cast<std::int32_t>(std::ranges::count_if(
                                       online, [](Player* one) { return one->vip() > 0; })),
                                   .level_gift = vipGiftsOnSale(player)});
}

/// A request without a level is for the lowest gift. The older window that sends it shows no price, so it
/// costs nothing.
void buyVipGift(Player& player, const m_super_vip_request_tos& ask) {
  const std::vector<int> onSale = vipGiftsOnSale(player);
  // Must come before front() is called, which is undefined on an empty list.
  require(!onSale.empty(), Error::claimedOrUnearned);
  const SuperVipVoRow& row =
      found(gameconfig::superVipVO[ask.level_gift != 0 ? ask.level_gift : onSale.front()]);
  // The level asked for comes from the client, so claim gets the condition that the paid level
  // reaches it: at VIP 3 the gift of level 5 is not earned.
  claim(player, player.kept<VipLevelGifts>().bought, row.vipLevel, row.vipLevel <= paidVipLevel(player),
        thingsOf(player, row.reward), {gold(ask.level_gift != 0 ? row.giftPrice : 0)});
  player.send(m_super_vip_request_toc{vipGiftsOnSale(player)});
}

// The offers repeat every 14 days: server days 1 and 15 both show open_day 1, and day 14 shows
// open_day 14.
bool isDiscountedToday(Player& player, const SuperVipShopRow& row) {
  return row.open_day == (player.server.serverDay() - 1) % kDiscountDays + 1;
}

// The allowance of the paid level applies to each goods separately. With buy_times 3 and 2 pieces
// bought today, 1 is left; a level without a row allows none.
int discountsLeft(Player& player, const SuperVipShopRow& row) {
  const SuperVipVoRow* level = gameconfig::superVipVO[paidVipLevel(player)];
  return std::max(0,
                  (level ? level->buy_times : 0) - player.today<DiscountPurchases>().byGoods[row.goods_id]);
}

void sendDiscounts(Player& player) {
  m_vip_shop_info_toc reply;
  for (const SuperVipShopRow& row : gameconfig::super_vip_shop)
    if (isDiscountedToday(player, row))
      reply.sale_list.push_back(
          {.goods_id = row.goods_id, .num = 1, .buy_times = discountsLeft(player, row)});
  player.send(reply);
}

void buyDiscount(Player& player, const m_vip_shop_buy_tos& ask) {
  const SuperVipShopRow& row = found(gameconfig::super_vip_shop[ask.goods_id]);
  require(ask.num > 0 && isDiscountedToday(player, row), Error::badRequest);
  require(ask.num <= discountsLeft(player, row), Error::doneToday);
  // Price and goods are multiplied by the same number, which was checked above to be positive and
  // within today's allowance.
  trade(player, times({shopMoney(row.currency, row.new_price)}, ask.num),
        times(thingsOf(player, row.item_id), ask.num));
  // Counted before sendDiscounts, which reads this record to show what is left.
  player.today<DiscountPurchases>().byGoods[row.goods_id] += ask.num;
  sendDiscounts(player);
}

/// A day of the card brings experience and bound ingots. A higher tier that begins later adds the difference.
struct PrivilegePaid {
  int experience = 0, items = 0;
};

// May run several times a day, because it pays only what today's record lacks. After 100
// experience from one tier, a tier worth 300 brings 200 more, and a further call sends nothing.
void payPrivilege(Player& player) {
  const auto cards = gameconfig::cardsOfTier[privilegeTierOf(player)];
  if (cards.empty()) return;
  const YuekaVipRow& row = *cards.front();
  PrivilegePaid& paid = player.today<PrivilegePaid>();
  const int exp = std::max(row.daily_free_tetch - paid.experience, 0),
            items = std::max(row.item_fetch_num - paid.items, 0);
  if (exp == 0 && items == 0) return;
  // Stores the sum, not the difference, since the next call compares it with the full daily amount
  // of a tier.
  paid = {paid.experience + exp, paid.items + items};
  sendLetter(player, "特权每日奖励", fmt::format("{}特权的今日奖励已发放。", row.cardName),
             {experience(exp), item(row.item_typeId, items)});
}

void startPrivilege(Player& player, const YuekaVipRow& row, int cards) {
  auto& card = player.kept<m_yueka_vip_info_toc>();
  card.vip_level = static_cast<std::uint8_t>(row.level);
  // A running card is extended from its end, an expired one from now: 30 more days on a card with
  // 10 days left make 40.
  card.expiration_time =
      std::max(card.expiration_time, player.now()) + static_cast<std::int32_t>(row.time * kDay * cards);
  card.open_times++;
  // A card of a lower tier leaves a higher attribute as it is, for example the one set by a trial.
  setAttribute(player, Change::yueka_vip, std::max<int>(player.role().attr.yueka_vip, row.level));
  // Comes after the new end and level are stored, because payPrivilege works out the tier from
  // them.
  payPrivilege(player);
}

/// A trial runs beside the card that the player has, which is there again afterwards.
void startPrivilegeTrial(Player& player, const YuekaVipRow& row, int cards) {
  // The trial has an end of its own. The level and end of the regular card are not touched, so
  // privilegeTierOf can fall back on them.
  std::int32_t& end = player.kept<m_yueka_vip_info_toc>().temporary_time;
  end = std::max(end, player.now()) + static_cast<std::int32_t>(row.time * kDay * cards);
  setAttribute(player, Change::yueka_vip, row.level);
  payPrivilege(player);
}

void buyPrivilegeCard(Player& player, const m_yueka_vip_buy_tos& ask) {
  const auto cards = gameconfig::cardsOfTier[ask.type];
  require(!cards.empty(), Error::noSuchRow);
  // The last row of the tier is the one sold, while payPrivilege takes the daily amounts from the
  // first.
  const YuekaVipRow& row = *cards.back();
  pay(player, {gold(row.price)});
  startPrivilege(player, row, 1);
  player.send(m_yueka_vip_buy_toc{.succ = true});
}

/// A card from the bag never lowers the tier that runs.
void usePrivilegeCard(Player& player, const m_item_use_tos& ask) {
  // A reference to the kept record, so the send at the end shows the card as changed by the start
  // functions.
  const auto& running = player.kept<m_yueka_vip_info_toc>();
  const YuekaVipRow& row = found(gameconfig::yueka_vip[heldItem(player, ask.itemid).typeid_]);
  const bool isTrial = row.level == kPrivilegeTrial;
  const int highestBelow = isTrial ? kPrivilegeTrial - 2 : row.level;  // the third tier gains nothing from it
  require(running.expiration_time <= player.now() || running.vip_level <= highestBelow, "已拥有更高级的特权");
  // The card is used up only after the check above, so a refused card stays in the bag.
  useUp(player, ask);
  (isTrial ? startPrivilegeTrial : startPrivilege)(player, row, ask.usenum);
  player.send(running);
}

// A recharge sends both the record and the discounts, as both depend on the VIP level.
// payPrivilege is tied to the start and the end of a day, and its daily record keeps the second
// call from paying twice.
const Answers vipAnswers = {
    on([](Player& player, const m_super_vip_info_tos&) { sendVipRecord(player); }),
    on(buyVipGift),
    on([](Player& player, const m_vip_shop_info_tos&) { sendDiscounts(player); }),
    on(buyDiscount),
    whenNewDay(sendDiscounts),
    whenDid(Deeds::recharged,
            [](Player& player, const Deed&) {
              sendVipRecord(player);
              sendDiscounts(player);
            }),
    on([](Player& player, const m_yueka_vip_info_tos&) { player.send(player.kept<m_yueka_vip_info_toc>()); }),
    on(buyPrivilegeCard, refusedIn<m_yueka_vip_buy_toc>),
    onIf(usesKind(kPrivilegeCard), usePrivilegeCard, refusedIn<m_item_use_toc>),
    whenNewDay(payPrivilege),
    whenDayEnds(payPrivilege),  // also for those who were away
    on([](Player& player, const m_get_frechangeinfo_tos&) {
      player.send(m_get_frechangeinfo_toc{.issupport = 2,
                                          .platform = "practice",
                                          .qq = "10001",
                                          .group_qq = "10002",
                                          .vip_qq = "10003|practice"});
    }),
    forVeteran([](Player& player) {
      constexpr int left = 3;  // to be bought one after the other
      // Marks all but the three highest gifts as bought: at VIP 11 levels 1 to 8 are marked and 9
      // to 11 stay on sale. At VIP 3 or below nothing is marked.
      for (int level = 1; level <= paidVipLevel(player) - left; ++level)
        player.kept<VipLevelGifts>().bought.insert(level);
    }),
    command("trial-end", [](Player& player, const Words&) { player.send(m_super_vip_tiyan_end_toc{}); }),
};

}  // namespace

// A running trial goes before the card, even if both run. Each ends at the very second of its end
// time, and 0 means no privilege.
int privilegeTierOf(Player& player) {
  const auto& card = player.kept<m_yueka_vip_info_toc>();
  return card.temporary_time > player.now()    ? kPrivilegeTrial
         : card.expiration_time > player.now() ? card.vip_level
                                               : 0;
}

}  // namespace practice
