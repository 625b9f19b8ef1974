// The two month cards, each with a reward a day, bag cells and a membership that other features ask for.
#include "gamecore/config/first_row.h"
#include "gamecore/config/tables/tequan_vip.h"
#include "gamecore/config/tables/yuanbaoyueka.h"
#include "gamecore/proto/goods.h"
#include "gamecore/proto/tequan_vip.h"
#include "gamecore/proto/yuanbao_yueka.h"
#include "practice/collections/titles.h"
#include "practice/commerce/payment.h"
#include "practice/fight.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Sells two month cards, grants what they bring and pays their daily rewards. A card is in essence
// an end time, kept in the same struct that informs the client, and it runs while that time lies
// ahead. A PaidCard event extends the time, applies the benefits and then raises CardBegun. A
// check every second gives or withdraws bag cells and attributes as cards begin and end. Rewards
// are marked per card and day, and what is unclaimed when the day ends is handed out.
constexpr int kSupremeCard = 1, kIngotCard = 2, kCardNotOpen = 468001;

// The card types whose reward was taken, read through today so that each day has its own record.
struct MonthCardRewards {
  Claimed types;
};

// Info names the card: its kept copy holds the end time, and a fresh one is the message. The
// status is worked out on sending: 0 when the card doesn't run, 1 when the reward waits, 2 when it
// was taken.
template <class Info>
void sendMonthCard(Player& player, int type) {
  const std::int32_t end = player.kept<Info>().end_time;
  const bool taken = player.today<MonthCardRewards>().types.contains(type);
  player.send(Info{.end_time = end,
                   .reward_status = static_cast<std::uint8_t>(end <= player.now() ? 0
                                                              : taken             ? 2
                                                                                  : 1)});
}

// A card that ends right now no longer runs, which agrees with the status sent above.
template <class Info>
bool runs(Player& player) {
  return player.kept<Info>().end_time > player.now();
}

/// Gives or takes what the cards bring while they run. False when nothing has changed.
bool updateCardBenefits(Player& player) {
  const bool supreme = runs<m_tequan_vip_info_toc>(player), ingot = runs<m_yuanbao_yueka_info_toc>(player);
  // The ingot card counts as the first tier of the privilege card.
  const int tier = std::max<int>(privilegeTierOf(player), ingot);
  // Compared first because this runs every second. The tier can also change through the privilege
  // card alone; that is set here but isn't part of the result, which follows the bag cells.
  if (player.role().attr.yueka_vip != tier) setAttribute(player, Change::yueka_vip, tier);

  p_bag_content& bag = bagOf(player);
  // The extra cells in the bag serve as the memory of what was granted last. Both tables must
  // therefore give more than 0 cells, or a running card would look new every second.
  const bool hadSupreme = bag.tequan_grid_num > 0, hadIngot = bag.yueka_grid_num > 0;
  if (supreme == hadSupreme && ingot == hadIngot) return false;

  bag.tequan_grid_num = supreme ? gameconfig::firstRow(gameconfig::tequan_vip).bag_num : 0;
  bag.yueka_grid_num = ingot ? gameconfig::firstRow(gameconfig::yuanbaoyueka).add_bag_num : 0;
  // Only the sizes are of interest to the client, so the goods are left out of the message.
  m_goods_bag_content_toc size{bag};
  size.bag.goods.clear();
  player.send(size);

  if (supreme != hadSupreme) setAttribute(player, Change::tequan_vip, supreme);
  // Also reached when only the ingot card changes while the supreme card runs, so the same title
  // can be granted repeatedly.
  if (supreme) grantTitle(player, gameconfig::firstRow(gameconfig::tequan_vip).title);
  return true;
}

void sendMonthCards(Player& player) {
  updateCardBenefits(player);
  sendMonthCard<m_tequan_vip_info_toc>(player, kSupremeCard);
  sendMonthCard<m_yuanbao_yueka_info_toc>(player, kIngotCard);
}

// A running card is prolonged and an expired one starts from now: 2 days left plus 30 make 32,
// while a card that ended last week gets 30 from today.
template <class Info>
void extendMonthCard(Player& player, int seconds) {
  std::int32_t& end = player.kept<Info>().end_time;
  end = std::max(end, player.now()) + seconds;
}

void sellMonthCard(Player& player, const PaidCard& paid) {
  const TequanVipRow& supreme = gameconfig::firstRow(gameconfig::tequan_vip);
  const YuanbaoyuekaRow& ingot = gameconfig::firstRow(gameconfig::yuanbaoyueka);
  // The amount paid must match the price in the table times 100, so a price of 30 needs 3000. The
  // supreme card's length is given in days, the ingot card's already in seconds.
  if (paid.type == kSupremeCard && paid.gold == supreme.rmb * 100)
    extendMonthCard<m_tequan_vip_info_toc>(player, supreme.day * kDay);
  else if (paid.type == kIngotCard && paid.gold == ingot.yueka_price * 100)
    extendMonthCard<m_yuanbao_yueka_info_toc>(player, ingot.time);
  else
    refuse(Error::badRequest);
  // Before the event, because listeners to CardBegun count on the benefits being there.
  sendMonthCards(player);
  happen(player, CardBegun{});
}

// Whether the card runs is checked first to answer with its own error. After that only an earlier
// claim on the same day stands in the way.
template <class Info>
void claimMonthCard(Player& player, int type, const Things& reward) {
  require(runs<Info>(player), kCardNotOpen);
  claim(player, player.today<MonthCardRewards>().types, type, true, reward);
}

void claimSupremeCard(Player& player, const m_tequan_vip_reward_tos&) {
  claimMonthCard<m_tequan_vip_info_toc>(
      player, kSupremeCard, thingsOf(player, gameconfig::firstRow(gameconfig::tequan_vip).daily_reward));
  player.send(m_tequan_vip_reward_toc{});
}

void claimIngotCard(Player& player, const m_yuanbao_yueka_reward_tos&) {
  claimMonthCard<m_yuanbao_yueka_info_toc>(
      player, kIngotCard, {boundGold(gameconfig::firstRow(gameconfig::yuanbaoyueka).daily_gold)});
  player.send(m_yuanbao_yueka_reward_toc{});
}

/// Every day of a card is paid for.
void deliverCardRewards(Player& player) {
  const Claimed& taken = player.today<MonthCardRewards>().types;
  // A reward already taken is skipped, so that claiming it again can't get in the way of the other
  // card. The empty request stands for the client's, and the client gets the usual reply.
  if (runs<m_tequan_vip_info_toc>(player) && !taken.contains(kSupremeCard)) claimSupremeCard(player, {});
  if (runs<m_yuanbao_yueka_info_toc>(player) && !taken.contains(kIngotCard)) claimIngotCard(player, {});
}

const Answers monthCardAnswers = {
    on([](Player& player, const m_tequan_vip_info_tos&) {
      sendMonthCard<m_tequan_vip_info_toc>(player, kSupremeCard);
    }),
    on([](Player& player, const m_yuanbao_yueka_info_tos&) {
      sendMonthCard<m_yuanbao_yueka_info_toc>(player, kIngotCard);
    }),
    on(claimSupremeCard),
    on(claimIngotCard),
    whenDayEnds(deliverCardRewards),
    when(sellMonthCard),
    // An absence pays holders twice when they claim it.
    when([](Player& player, Learning& learning) {
      // Only the idle farm profits, and only from the ingot card. The bonus is added to what is
      // there, so it combines with those of other listeners.
      if (learning.where != Learning::Where::idleFarm || !runs<m_yuanbao_yueka_info_toc>(player)) return;
      const YuanbaoyuekaRow& card = gameconfig::firstRow(gameconfig::yuanbaoyueka);
      learning.percent += card.guaji_exp_add;
      learning.coins += card.guaji_silver_add;
    }),
    whenLoggedIn(sendMonthCards),
    whenNewDay(sendMonthCards),
    everySecond([](Player& player) {
      // The client hears of it only when a card has begun or ended, not every second.
      if (updateCardBenefits(player)) sendMonthCards(player);
    }),
};

}  // namespace
}  // namespace practice
