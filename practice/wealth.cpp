/*
 * Turns lists of things into changes to a character's bag, attributes and scores. A cost passes
 * through itemized, which divides bound-first money between the purses; pay then checks the whole
 * list before it takes anything, and counts the spending last. On the other side, give merges the
 * list and gathers what doesn't fit into one BagOverflowed event. Both trade and claim make their
 * own checks before they call these two.
 */
#include "practice/wealth.h"

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/super_vip_vo.h"
#include "gamecore/proto/role_score.h"
#include "practice/attributes.h"
#include "practice/deeds.h"
#include "practice/items.h"

namespace practice {
namespace {

using Kind = Thing::Kind;

struct Scores {
  std::map<int, std::int32_t> byType;
};

// Meant for the two bound kinds of money only: any id but gold_bind yields silver.
int unboundOf(int boundChange) { return boundChange == Change::gold_bind ? Change::gold : Change::silver; }

/// The list with one entry for each sort of thing, and none of zero.
Things merged(const Things& things) {
  Things sums;
  for (const Thing& thing : things) {
    // Only zero is dropped here. A negative amount stays in, so that pay can refuse it.
    if (thing.num == 0) continue;
    const auto same = std::ranges::find_if(sums, [&](const Thing& sum) {
      return sum.kind == thing.kind && sum.id == thing.id && sum.bound == thing.bound;
    });
    if (same == sums.end())
      sums.push_back(thing);
    else
      same->num += thing.num;
  }
  return sums;
}

/// A cost with bound-first money divided between the two purses.
Things itemized(Character& character, const Things& cost) {
  Things exact;
  for (const Thing& thing : merged(cost)) {
    if (thing.kind != Kind::boundFirst) {
      exact.push_back(thing);
      continue;
    }
    // With 30 bound silver, a price of 100 becomes 30 bound and 70 unbound. With none, the bound
    // part is 0 and the merge below drops it.
    const std::int64_t bound = std::min(thing.num, owned(character, points(thing.id, 0)));
    exact.push_back(points(thing.id, bound));
    exact.push_back(points(unboundOf(thing.id), thing.num - bound));
  }
  // Merged again, because the unbound rest may meet unbound money that the cost names itself. The
  // two must be compared with the purse as one sum.
  return merged(exact);
}

Refusal lacking(const Thing& thing) {
  static const std::map<int, int> byChange = {
      {Change::gold, Error::gold},     {Change::gold_bind, Error::boundGold},
      {Change::silver, Error::silver}, {Change::silver_bind, Error::silver},
      {Change::cur_prestige, 9},       {Change::family_contribute, 11},
      {Change::gongxun, 12},           {Change::wild_soul, 13},
      {Change::wing_soul, 14},         {Change::war_soul, 15},
      {Change::ling_soul, 18},         {Change::xing_soul, 19},
      {Change::blood_soul, 20}};
  static const std::map<int, int> byScore = {{4, 17}, {5, 9}, {6, 10}};
  if (thing.kind == Kind::item) return {.code = Error::material, .params = {std::to_string(thing.id)}};
  // Scores and attributes number their ids separately, 5 and 6 for instance, so each kind has its
  // own table. An id without a code gets a plain text.
  const auto& codes = thing.kind == Kind::score ? byScore : byChange;
  if (codes.contains(thing.id)) return {.code = codes.at(thing.id)};
  return {.text = thing.kind == Kind::score ? "积分不足" : "所需数值不足"};
}

void changeScore(Player& player, int type, std::int64_t by) {
  std::int32_t& value = player.kept<Scores>().byType[type];
  // A gain stops at INT32_MAX: at 2147483640, a gain of 10 adds only 7. The client is told the
  // change that was really made.
  const auto change = static_cast<std::int32_t>(std::min<std::int64_t>(by, INT32_MAX - value));
  value += change;
  player.send(m_role_score_change_toc{.type = static_cast<std::uint8_t>(type), .score = change});
}

void takeThing(Player& player, const Thing& thing) {
  if (thing.kind != Kind::item) happen(player, Taken{thing});
  if (thing.kind == Kind::score) return changeScore(player, thing.id, -thing.num);
  if (thing.kind == Kind::attribute)
    return setAttribute(player, thing.id, attribute(player, thing.id) - static_cast<double>(thing.num));
  // A cost may span several stacks: 120 from stacks of 99 and 30 takes 99 from the one and 21 from
  // the other. The bag must hold enough, as pay has checked, since the search below counts on
  // finding a stack.
  for (std::int64_t left = thing.num; left > 0;) {
    // Looked up anew in each round, as the last stack may be gone from the bag. Bound items are
    // asked for first.
    p_goods* stack = stackFor(player, thing.id, true);
    if (!stack) stack = &*std::ranges::find(bagOf(player).goods, thing.id, &p_goods::typeid_);
    const std::int64_t taken = std::min(left, static_cast<std::int64_t>(stack->num));
    takeItem(player, *stack, taken);
    left -= taken;
  }
}

void countSpending(Player& player, const Thing& thing) {
  if (thing.kind == Kind::item) did(player, Deeds::spentItem, thing.num, thing.id);
  if (thing.kind != Kind::attribute) return;
  if (thing.id == Change::gold) did(player, Deeds::spentGold, thing.num);
  if (thing.id == Change::gold_bind) did(player, Deeds::spentBoundGold, thing.num);
  // Both kinds of silver count towards one deed, while gold and bound gold are kept apart.
  if (thing.id == Change::silver || thing.id == Change::silver_bind)
    did(player, Deeds::spentSilver, thing.num);
}

/// False for items that don't fit.
bool giveThing(Player& player, const Thing& thing, bool fromGround = false) {
  const auto amount = static_cast<double>(thing.num);
  if (thing.kind == Kind::item)
    return giveItem(player, thing.id, static_cast<int>(thing.num), fromGround, thing.bound);
  // Bound-first money carries the id of the bound purse and falls through to the last branch,
  // which is why it is given as bound money.
  if (thing.kind == Kind::score)
    changeScore(player, thing.id, thing.num);
  else if (thing.id == Change::exp)
    gainExp(player, amount);
  else
    setAttribute(player, thing.id, attribute(player, thing.id) + amount);
  return true;
}

std::int64_t placesFor(Character& character, const Things& things) {
  std::int64_t places = 0;
  for (const Thing& thing : merged(things)) {
    if (thing.kind != Kind::item) continue;
    const ItemVoRow* row = gameconfig::itemVO[thing.id];
    // Without a stack to join, a type that stacks needs one place for the whole amount and any
    // other type one for each piece: 3 pieces, 3 places.
    if (!stackFor(character, thing.id, thing.bound || (row && row->bind)))
      places += stacks(thing.id) ? 1 : thing.num;
  }
  return places;
}

/// The places that are empty once the cost is paid.
std::int64_t placesFreed(Character& character, const Things& cost) {
  std::int64_t places = 0;
  for (const Thing& thing : merged(cost)) {
    // A type that stacks frees its places only when all of it goes: paying 5 of 8 frees none,
    // paying 8 frees the place of each stack.
    if (thing.kind != Kind::item || (stacks(thing.id) && thing.num < countInBag(character, thing.id)))
      continue;
    places += stacks(thing.id) ? std::ranges::count(bagOf(character).goods, thing.id, &p_goods::typeid_)
                               : thing.num;
  }
  return places;
}

const Answers wealthAnswers = {
    whenLoggedIn([](Player& player) {
      m_role_score_list_toc list;
      for (const auto& [type, value] : player.kept<Scores>().byType) list.score_list.push_back({type, value});
      player.send(list);
    }),
    on([](Player& player, const m_role_score_query_tos& ask) {
      player.send(m_role_score_query_toc{.type = ask.type, .score = player.kept<Scores>().byType[ask.type]});
    }),
};

}  // namespace

Thing item(int typeId, std::int64_t num) {
  constexpr int mythFragments = 31;
  // Only the kind and id of these entries are used; the amount of 1 gives way to the caller's. An
  // entry of gold(1) asked for with 50 becomes 50 gold.
  static const std::map<int, Thing> standsFor = {{21000100, boundSilver(1)},
                                                 {21000199, boundSilver(1)},
                                                 {21000200, silver(1)},
                                                 {21000101, gold(1)},
                                                 {21000110, boundGold(1)},
                                                 {21000111, boundGold(1)},
                                                 {21000114, boundGold(1)},
                                                 {22800100, experience(1)},
                                                 {21000214, points(Change::family_contribute, 1)},
                                                 {800002, prestige(1)},
                                                 {1110042, score(mythFragments, 1)}};
  typeId = givenType(typeId);
  const auto value = standsFor.find(typeId);
  return value == standsFor.end() ? Thing{Kind::item, typeId, num}
                                  : Thing{value->second.kind, value->second.id, num};
}

Thing boundItem(int typeId, std::int64_t num) {
  Thing thing = item(typeId, num);
  // Money and points stay unmarked, or merged would keep them apart from the same money given
  // elsewhere.
  thing.bound = thing.kind == Kind::item;
  return thing;
}

Things thingsOf(Character& character, std::string_view cell) {
  const p_role& role = character.role();
  Things things;
  for (const gameconfig::Reward& reward : gameconfig::rewards(cell)) {
    // The player's own class and sex count, unless the reward names a hero on the character's
    // list; then that hero's do.
    int category = role.attr.category, sex = role.base.sex;
    for (const p_hero& hero : character.kept<Heroes>().list) {
      if (hero.base.hero_seq == reward.hero)
        std::tie(category, sex) = std::pair(hero.base.category, hero.base.sex);
    }
    // Category 0 fits every class.
    if (reward.category != 0 && reward.category != category) continue;
    const int typeId = sex != 1 && reward.itemOfOtherSex ? reward.itemOfOtherSex : reward.item;
    // An amount below one counts as one.
    things.push_back(item(typeId, std::max<std::int64_t>(reward.num, 1)));
  }
  return things;
}

Things times(Things things, std::int64_t factor) {
  for (Thing& thing : things) thing.num *= factor;
  return things;
}

std::int64_t owned(Character& character, const Thing& thing) {
  // Bound and unbound items count together, whatever thing.bound says.
  if (thing.kind == Kind::item) return countInBag(character, thing.id);
  if (thing.kind == Kind::score) return character.kept<Scores>().byType[thing.id];
  const double unbound = thing.kind == Kind::boundFirst ? attribute(character, unboundOf(thing.id)) : 0;
  // The cast cuts off fractions, so part of a unit can't pay for a whole one.
  return static_cast<std::int64_t>(attribute(character, thing.id) + unbound);
}

bool canPay(Character& character, const Things& cost) {
  return std::ranges::all_of(itemized(character, cost),
                             [&](const Thing& thing) { return owned(character, thing) >= thing.num; });
}

void pay(Player& player, const Things& cost, int code) {
  // Divided once, before anything is taken: the split depends on what the purses hold now.
  const Things exact = itemized(player, cost);
  for (const Thing& thing : exact) {
    // Zero amounts are already dropped, so a free thing passes and a negative one, which would add
    // to the purse, is refused.
    require(thing.num > 0, Error::badRequest);
    if (owned(player, thing) < thing.num) throw code ? Refusal{.code = code} : lacking(thing);
  }
  for (const Thing& thing : exact) takeThing(player, thing);
  // Counted only when the whole cost is gone, so whatever reacts to a deed finds nothing left to
  // pay.
  for (const Thing& thing : exact) countSpending(player, thing);
}

bool hasRoom(Character& character, const Things& things) {
  return placesFor(character, things) <= freePlaces(character);
}

void give(Player& player, const Things& things) {
  BagOverflowed overflow;
  for (const Thing& thing : merged(things)) {
    if (thing.num > 0 && !giveThing(player, thing)) overflow.items.push_back(thing);
  }
  if (!overflow.items.empty()) happen(player, overflow);
}

void giveLoot(Player& player, Things things) {
  constexpr bool pickedUp = true;
  // Items that fit are given as picked up and leave the list. The rest, money included, goes
  // through give, which reports the items that still find no room.
  std::erase_if(things, [&](const Thing& thing) {
    return thing.kind == Kind::item && giveThing(player, thing, pickedUp);
  });
  give(player, things);
}

void trade(Player& player, const Things& cost, const Things& reward) {
  // Room comes first and pay checks before it takes, so either refusal leaves all as it was. The
  // places that the cost frees count: in a full bag, the last of a stack can be traded for one new
  // item.
  require(placesFor(player, reward) <= freePlaces(player) + placesFreed(player, cost), Error::bagFull);
  pay(player, cost);
  give(player, reward);
}

void claim(Player& player, Claimed& claimed, int id, bool earned, const Things& reward, const Things& cost) {
  require(earned && !claimed.contains(id), Error::claimedOrUnearned);
  // Paid before the id is noted, so a refused cost leaves the reward open to claim.
  pay(player, cost);
  claimed.insert(id);  // before giving, whose listeners may send the feature's state
  give(player, reward);
}

void recharge(Player& player, int ingots) {
  require(ingots > 0, Error::badRequest);
  give(player, {gold(ingots)});
  setAttribute(player, Change::is_payed, 1);
  player.role().attr.rmb_pay_times++;
  // Starts from the present level, so a purchase can raise it but not lower it.
  int vip = player.vip();
  for (const SuperVipVoRow& row : gameconfig::superVipVO) {
    // The total doesn't hold this purchase until the last line counts it, hence the sum: 90 before
    // and 20 now reach a row that needs 110.
    if (row.needCharge <= total(player, Deeds::recharged) + ingots) vip = std::max(vip, row.vipLevel);
  }
  if (vip != player.vip()) setAttribute(player, Change::super_vip_level, vip);
  did(player, Deeds::recharged, ingots);
}

}  // namespace practice
