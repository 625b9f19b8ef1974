/*
 * Turns payments into ingots or month cards. An order is only noted in the player's OpenPayOrder
 * until the command "paid" completes it, while a test purchase is completed right away. Completing
 * hands a card to the listeners of PaidCard; ingots must match a package, are credited, and are
 * then announced with PaidGold so that other features can reward them.
 */
#include "practice/commerce/payment.h"

#include "gamecore/config/tables/pay_shop_goods.h"
#include "gamecore/proto/payment.h"
#include "gamecore/proto/payshop.h"
#include "practice/rules.h"

namespace practice {
namespace {

constexpr int kOtherDevices = 2;  // the packages of every device but iOS

// There is one slot per player: a new order replaces one that is still unpaid.
struct OpenPayOrder {
  int issued = 0;  // how many there have been
  int gold = 0, cardType = 0;
};

void completePayment(Player& player, int ingots, int cardType) {
  // The price of a card isn't checked here but by whoever handles PaidCard.
  if (cardType != 0) return consult(player, PaidCard{cardType, ingots});
  require(std::ranges::count(gameconfig::payShopGoods, ingots, &PayShopGoodsRow::pay_gold) > 0,
          Error::noSuchRow);
  // Credited before the event, so listeners already find this payment counted. They answer through
  // paid.doubled, and the second helping goes through give rather than recharge.
  recharge(player, ingots);
  PaidGold paid{ingots};
  happen(player, paid);
  if (paid.doubled) give(player, {gold(ingots)});
}

void issueOrder(Player& player, int ingots, int cardType) {
  OpenPayOrder& order = player.kept<OpenPayOrder>();
  // The right side is built before it is assigned, so the count goes on. The first order of player
  // 7 becomes "7-1".
  order = {order.issued + 1, ingots, cardType};
  player.send(m_payment_request_toc{.pay_gold = ingots,
                                    .pay_type = cardType,
                                    .order_id = fmt::format("{}-{}", player.id(), order.issued),
                                    .product_id = fmt::format("practice.{}", ingots)});
}

const Answers paymentAnswers = {
    on([](Player& player, const m_payshop_list_tos&) {
      m_payshop_list_toc reply;
      for (const PayShopGoodsRow& row : gameconfig::payShopGoods)
        if (row.type == kOtherDevices) reply.all_goods.push_back({row.money_fen, row.pay_gold});
      player.send(reply);
    }),
    on([](Player& player, const m_payshop_testbuy_tos& ask) {
      completePayment(player, ask.pay_gold, ask.vip_type);
      player.send(m_payshop_testbuy_toc{});
    }),
    on([](Player& player, const m_payment_request_tos& ask) { issueOrder(player, ask.pay_gold, 0); }),
    on([](Player& player, const m_payment_vipcard_tos& ask) {
      issueOrder(player, ask.pay_gold, ask.vip_type);
    }),
    command("paid",
            [](Player& player, const Words&) {
              OpenPayOrder& order = player.kept<OpenPayOrder>();
              require(order.gold > 0, "没有待支付的订单");
              // The amount is cleared before the payment is completed, so a second "paid" finds no
              // order, even if this one is refused.
              completePayment(player, std::exchange(order.gold, 0), order.cardType);
            }),
};

}  // namespace
}  // namespace practice
