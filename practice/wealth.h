// Costs and rewards: money, experience, scores and items, in one kind of list.
//
//   pay(player, {anySilver(row.price), item(row.material, 3)});
//   claim(player, player.today<Gifts>().claimed, ask.id, earned, thingsOf(player, row.reward));
#pragma once
#include <set>

#include "practice/role.h"

namespace practice {

struct Thing {
  enum class Kind { item, attribute, boundFirst, score };
  Kind kind = Kind::item;
  int id = 0;  // the item type, the Change or the score type
  std::int64_t num = 0;
  bool bound = false;  // an item that is given bound though its type isn't
};
using Things = std::vector<Thing>;

/// The items that stand for money, experience or points become that.
Thing item(int typeId, std::int64_t num = 1);
Thing boundItem(int typeId, std::int64_t num = 1);
/// Any number of the role that has a Change: cultivation, merit, souls.
inline Thing points(int change, std::int64_t num) { return {Thing::Kind::attribute, change, num}; }
inline Thing gold(std::int64_t num) { return points(Change::gold, num); }
inline Thing boundGold(std::int64_t num) { return points(Change::gold_bind, num); }
inline Thing silver(std::int64_t num) { return points(Change::silver, num); }
inline Thing boundSilver(std::int64_t num) { return points(Change::silver_bind, num); }
inline Thing experience(std::int64_t num) { return points(Change::exp, num); }
/// Paid from the bound money first and the unbound for the rest; given as bound money.
inline Thing anyGold(std::int64_t num) { return {Thing::Kind::boundFirst, Change::gold_bind, num}; }
inline Thing anySilver(std::int64_t num) { return {Thing::Kind::boundFirst, Change::silver_bind, num}; }
/// A row of scoreName.
inline Thing score(int type, std::int64_t num) { return {Thing::Kind::score, type, num}; }
inline Thing prestige(std::int64_t num) { return score(5, num); }

/// What a table cell (see gameconfig::rewards) holds for this character's class and sex.
Things thingsOf(Character&, std::string_view cell);
Things times(Things, std::int64_t factor);

/// How much of that sort of thing the character has.
std::int64_t owned(Character&, const Thing&);
bool canPay(Character&, const Things& cost);
/// Takes all of it, or nothing and refuses with the code for what is lacking, or with `code` if one is given.
void pay(Player&, const Things& cost, int code = 0);
/// The player has lost this for good: it was paid, used up, given away or destroyed. The tests of windows
/// hear by it what a touch has cost.
struct Taken {
  Thing thing;
};

bool hasRoom(Character&, const Things&);
/// Never refuses: items that don't fit raise BagOverflowed, and come by mail.
void give(Player&, const Things&);
/// The same for what monsters have left, which the player's client may recycle when the bag is full.
void giveLoot(Player&, Things);
struct BagOverflowed {
  Things items;
};

/// Pays and gives, or refuses for a full bag or a lacking cost and changes nothing.
void trade(Player&, const Things& cost, const Things& reward);

/// The ids of rewards that were claimed; a field of a feature's record.
using Claimed = std::set<int>;
/// Gives a reward once. Refuses one that is claimed or not earned, and a lacking cost. What the bag has no
/// room for comes by mail.
void claim(Player&, Claimed&, int id, bool earned, const Things& reward, const Things& cost = {});

/// A purchase with real money: gives the ingots, counts Deeds::recharged and raises the VIP level.
void recharge(Player&, int ingots);

}  // namespace practice
