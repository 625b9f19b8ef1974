// Trade between two players. Nothing changes hands until both have confirmed; then everything does at once.
#include "gamecore/proto/exchange.h"
#include "practice/items/item_use.h"
#include "practice/rules.h"
#include "practice/social/friends.h"

namespace practice {
namespace {

constexpr std::size_t kMostTradedItems = 4;
// Any other type in a lock request opens both offers again.
constexpr std::uint8_t kLockOffer = 1;

/// One player's side; it ends with the login.
struct TradeSide {
  // Role ids, with 0 for nobody. There is room for one invitation: inviting somebody else replaces
  // the earlier one, which can then no longer be accepted.
  double invited = 0, partner = 0;
  // Copies made at the time of the offer. The goods themselves stay in the bag until the swap, so
  // they are compared with what is held on each confirmation.
  std::vector<p_goods> goods;
  std::int32_t silver = 0;
  bool locked = false, confirmed = false;
};

TradeSide& sideOf(Player& player) { return player.kept<TradeSide>(); }

// Refuses when there is no trade or the partner is no longer online, so callers may use the result
// without a check.
Player& tradePartner(Player& player) {
  Player* partner = player.server.online(sideOf(player).partner);
  require(partner, "当前没有交易");
  return *partner;
}

// `reply` is a copy of its own, so that the partner can get it with `return_self` unset and the
// player the same message with it set.
template <class Reply>
void tellBothSides(Player& player, Player& partner, Reply reply) {
  partner.send(reply);
  reply.return_self = true;
  player.send(reply);
}

template <class Reply>
constexpr auto refusedToSelf = [](Player& player, const auto&, const Refusal& refusal) {
  player.send(Reply{.return_self = true, .reason = refusal.reason()});
};

void inviteToTrade(Player& player, const m_exchange_request_tos& ask) {
  Player* other = player.server.online(ask.target_roleid);
  require(other && other != &player, "对方不在线");
  require(!hasBlocked(*other, player.id()), "对方已将你加入黑名单");
  require(sideOf(player).partner == 0 && sideOf(*other).partner == 0, "正在交易中");
  sideOf(player).invited = other->id();
  tellBothSides(
      player, *other,
      m_exchange_request_toc{.succ = true, .src_role_id = player.id(), .src_role_name = player.name()});
}

// Accepting and refusing both go through here. The inviter must still be waiting for exactly this
// player, and the invitation is used up at once, even when the agreement is refused right
// afterwards.
Player& takeInvitation(Player& player, double inviterId) {
  Player* inviter = player.server.online(inviterId);
  require(inviter && sideOf(*inviter).invited == player.id(), "交易已过期");
  sideOf(*inviter).invited = 0;
  return *inviter;
}

void agreeToTrade(Player& player, const m_exchange_agree_tos& ask) {
  Player& inviter = takeInvitation(player, ask.src_roleid);
  // Checked again, since either of them may have begun another trade after the invitation went
  // out.
  require(sideOf(player).partner == 0 && sideOf(inviter).partner == 0, "正在交易中");
  // Assigning a whole new side also drops old goods, silver, locks and any pending invitation. If
  // A invited B, A's partner becomes B and B's becomes A, and only B, who agreed, gets
  // `return_self`.
  for (const auto& [one, other] : {std::pair(&player, &inviter), {&inviter, &player}}) {
    sideOf(*one) = {.partner = other->id()};
    one->send(m_exchange_agree_toc{.succ = true,
                                   .return_self = one == &player,
                                   .target_role_id = other->id(),
                                   .target_role_name = other->name()});
  }
}

void refuseToTrade(Player& player, const m_exchange_refuse_tos& ask) {
  tellBothSides(player, takeInvitation(player, ask.src_roleid),
                m_exchange_refuse_toc{.succ = true, .role_id = player.id(), .role_name = player.name()});
}

// The gate for each change to an offer: there must be a partner online, and the player's own side
// must not be locked. The partner's lock doesn't matter here.
TradeSide& openOffer(Player& player) {
  tradePartner(player);
  require(!sideOf(player).locked, "交易已锁定");
  return sideOf(player);
}

void offerGoods(Player& player, const m_exchange_put_tos& ask) {
  std::vector<p_goods>& offered = openOffer(player).goods;
  const p_goods& goods = heldItem(player, ask.goods_id);
  require(!goods.bind, "绑定物品不能交易");
  // One item may be offered only once. Twice the same id would promise the partner more than the
  // giver has.
  require(offered.size() < kMostTradedItems && !std::ranges::count(offered, goods.id, &p_goods::id),
          Error::badRequest);
  offered.push_back(goods);
  tellBothSides(player, tradePartner(player), m_exchange_put_toc{.goods = goods});
}

void withdrawGoods(Player& player, const m_exchange_take_tos& ask) {
  // `erase_if` returns how many it removed, so an id that was not on offer gives 0 and is refused.
  require(std::erase_if(openOffer(player).goods, [&](auto& one) { return one.id == ask.goods_id; }),
          Error::badRequest);
  tellBothSides(player, tradePartner(player), m_exchange_take_toc{.goods_id = ask.goods_id});
}

void offerSilver(Player& player, const m_exchange_set_money_tos& ask) {
  // The silver is only promised here and stays with the player, who may spend it;
  // `requireDeliverable` therefore asks again. A new amount replaces the old one.
  require(ask.silver >= 0 && canPay(player, {silver(ask.silver)}), Error::silver);
  openOffer(player).silver = ask.silver;
  tellBothSides(player, tradePartner(player), m_exchange_set_money_toc{.silver = ask.silver});
}

void lockTrade(Player& player, const m_exchange_lock_tos& ask) {
  Player& partner = tradePartner(player);
  // After one confirmation the locks may not move any more, or the other could reopen and change
  // an offer that has already been agreed to.
  require(!sideOf(player).confirmed && !sideOf(partner).confirmed, "交易已确认");
  if (ask.type == kLockOffer) {
    sideOf(player).locked = true;
    return tellBothSides(player, partner, m_exchange_lock_toc{.succ = true, .type = ask.type});
  }
  // Both offers open, so that nobody confirms what has changed meanwhile. Each hears of his own first.
  for (const bool own : {true, false})
    for (Player* one : {&player, &partner})
      one->send(m_exchange_lock_toc{.succ = true, .return_self = own, .type = ask.type});
  // Opening takes back the partner's lock too, so both have to lock again before `confirmTrade`
  // lets anybody through.
  sideOf(player).locked = sideOf(partner).locked = false;
}

void cancelTrade(Player& player) {
  // Looked up before the side is wiped, since the id is lost with it. The partner may be offline;
  // then only this side is cleared.
  Player* partner = player.server.online(sideOf(player).partner);
  sideOf(player) = {};
  player.send(m_exchange_cancel_toc{.succ = true, .return_self = true});
  if (!partner) return;
  sideOf(*partner) = {};
  partner->send(m_exchange_cancel_toc{.succ = true});
}

/// It ends a trade, and an invitation: nobody begins to trade in the middle of something else.
void walkAway(Player& player) {
  // Otherwise the invited player could still accept and pull this one into a trade later.
  sideOf(player).invited = 0;
  // Without this condition everybody who leaves a map would be told of a cancelled trade he never
  // had.
  if (sideOf(player).partner != 0) cancelTrade(player);
}

/// Forged or blessed meanwhile, a piece is no longer what both have agreed on. A stack may have grown.
bool isAsOffered(p_goods held, const p_goods& offered) {
  // With 5 offered, a stack that has grown to 8 passes and one that has shrunk to 3 doesn't.
  if (held.num < offered.num) return false;
  // Amount and place are levelled first, so the encoded forms differ only if something else about
  // the item has changed.
  held.num = offered.num;
  held.position = offered.position;
  return encode(held) == encode(offered);
}

/// The giver still has what is offered, and the taker has room for it.
void requireDeliverable(Player& giver, Player& taker, const char* whenFull) {
  const TradeSide& offer = sideOf(giver);
  for (const p_goods& one : offer.goods) require(isAsOffered(heldItem(giver, one.id), one), "交易物品已改变");
  require(canPay(giver, {silver(offer.silver)}), Error::silver);
  // The taker's own offer goes into the reckoning because `swapOffers` takes it out of the bag
  // before anything comes in. A companion needs no room, as nothing is delivered to one.
  require(taker.isCompanion() || fitInBag(taker, offer.goods, sideOf(taker).goods), whenFull);
}

void swapOffers(Player& first, Player& second) {
  // Both sides are emptied before anything moves, so the trade is already over for whatever the
  // changes below set off.
  const TradeSide sides[] = {std::exchange(sideOf(first), {}), std::exchange(sideOf(second), {})};
  Player* const players[] = {&first, &second};
  // Goods leave both bags before the second loop delivers any. Two full bags can thus still
  // exchange one piece for another.
  for (const int i : {0, 1}) {
    for (const p_goods& one : sides[i].goods)
      takeItem(*players[i], heldItem(*players[i], one.id), static_cast<std::int64_t>(one.num));
    // The giver's own silver goes out and the other's comes in: 1000 held, 300 offered and 50
    // received make 750.
    setAttribute(*players[i], Change::silver,
                 attribute(*players[i], Change::silver) - sides[i].silver + sides[1 - i].silver);
  }
  for (const int i : {0, 1}) {
    for (p_goods one : sides[1 - i].goods) {
      // A new id, because part of a stack may be traded while the rest stays with the giver: of 8
      // held and 5 offered, two stacks exist afterwards.
      one.id = first.server.characters.newItemId();
      // What a companion gets leaves the game, or his bag would be full one day.
      if (!players[i]->isCompanion()) deliver(*players[i], one);
    }
    players[i]->send(m_exchange_finish_toc{});
  }
}

void confirmTrade(Player& player, const m_exchange_confirm_tos&) {
  Player& partner = tradePartner(player);
  require(sideOf(player).locked && sideOf(partner).locked, "双方锁定后才能交易");
  // Both directions are checked on each confirmation. The second one thus tests everything again
  // right before the swap, whatever happened since the first.
  requireDeliverable(player, partner, "对方背包已满");
  requireDeliverable(partner, player, "背包已满");
  sideOf(player).confirmed = true;
  tellBothSides(player, partner, m_exchange_confirm_toc{.succ = true});
  // The first confirmation only sets the flag; the second finds the partner's flag set and carries
  // out the exchange.
  if (sideOf(partner).confirmed) swapOffers(player, partner);
}

/// A companion offers some ore and silver, and follows the player's lock and confirmation.
void makeCompanionsOffer(Player& companion, const m_exchange_agree_toc& agreed) {
  constexpr int goldOre = 5200044;
  // Both sides of a new trade hear this message, so it works whether the companion was invited or
  // did the inviting. A refused agreement comes with `succ` unset.
  if (!agreed.succ) return;
  const p_goods* ore = stackFor(companion, goldOre, false);
  // The ore must be in the companion's bag before it can be offered, as the offer names an item by
  // its id.
  if (!ore) ore = &found(putInBag(companion, newItem(companion, goldOre, 5)), Error::bagFull);
  companion.ask(m_exchange_put_tos{ore->id});
  companion.ask(m_exchange_set_money_tos{8888});
}

const Answers playerTrade = {
    on(inviteToTrade, refusedToSelf<m_exchange_request_toc>),
    on(agreeToTrade, refusedToSelf<m_exchange_agree_toc>),
    on(refuseToTrade, refusedToSelf<m_exchange_refuse_toc>),
    on(offerGoods),
    on(withdrawGoods),
    on(offerSilver),
    on(lockTrade, refusedToSelf<m_exchange_lock_toc>),
    on(confirmTrade, refusedToSelf<m_exchange_confirm_toc>),
    on([](Player& player, const m_exchange_cancel_tos&) { cancelTrade(player); }),
    whenLeaving(walkAway),
    whenLoggingOut(walkAway),
    when([](Server& server, const ServerStarted&) {
      // Sides hang on the character, and one left with a partner from before would make
      // `inviteToTrade` refuse him as already trading.
      for (const auto& character : server.characters.all()) character->kept<TradeSide>() = {};
    }),

    whenCompanionHears([](Player& companion, const m_exchange_request_toc& invitation) {
      // The companion's own invitations come back with `return_self` set and must not be answered.
      if (!invitation.return_self) companion.ask(m_exchange_agree_tos{invitation.src_role_id});
    }),
    whenCompanionHears(makeCompanionsOffer),
    whenCompanionHears([](Player& companion, const m_exchange_lock_toc& lock) {
      // Opening is not followed: it has already unlocked both sides, and the companion locks again
      // when the player does.
      if (!lock.return_self && lock.type == kLockOffer)
        companion.ask(m_exchange_lock_tos{.type = kLockOffer});
    }),
    whenCompanionHears([](Player& companion, const m_exchange_confirm_toc& confirmation) {
      // Without this check the companion would answer the echo of its own confirmation with
      // another one.
      if (!confirmation.return_self) companion.ask(m_exchange_confirm_tos{});
    }),
    command("trade",
            [](Player& player, const Words&) {
              // The companion does the inviting here, so that the player can try out accepting and
              // refusing.
              player.server.companion().ask(m_exchange_request_tos{player.id()});
            }),
};

}  // namespace
}  // namespace practice
