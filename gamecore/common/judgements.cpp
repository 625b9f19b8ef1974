/*
 * Rates equipment by its row in the item table: who may wear it, whether it beats the worn piece,
 * and which piece of the bag is best. A Wearer stands for the character; fits checks class and
 * sex, isReached the main role's level and grade, and isStronger compares two rows. The public
 * functions apply these to worn slots, the bag and the heroes. Wearer counts characters from 1,
 * wearerFor and weakerSlot from 0. The war god's pieces are compared by level alone.
 */
#include "gamecore/common/judgements.h"

#include <algorithm>

#include "gamecore/common/heroes.h"
#include "gamecore/common/item_kinds.h"
#include "gamecore/common/item_ports.h"
#include "gamecore/config/attributes.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/role_model.h"

namespace GameUtil {
namespace {

using itemKind::isOneOf;

/// Rings and bracelets are worn in this slot and in the next one.
bool isPaired(int kind) { return isOneOf(kind, {107, 109, 161, 163, 2107, 2109, 3107, 3109}); }

/// Items for the second of two such slots are of the first one's kind.
int kindForSlot(int slot) {
  // Slot 108 gives 107, while 103 stays 103.
  return isOneOf(slot, {108, 110, 162, 164, 1108, 1110, 2108, 2110, 3108, 3110}) ? slot - 1 : slot;
}

struct Wearer {
  int roleIndex, category, sex;
};
Wearer mainWearer() { return {1, myRole.category, myRole.sex}; }

/// The main role and the opened heroes. Special rings and runes are for the main role alone.
std::vector<Wearer> wearersOf(int kind) {
  // The main role stands first, which gives him precedence in wearerFor.
  std::vector<Wearer> wearers = {mainWearer()};
  if (RoleModel::isRing(kind) || itemKind::isFuwenEquip(kind)) return wearers;
  for (const auto& [place, hero] : HeroList::getInstance().hero_list)
    if (!hero.base.is_faker) wearers.push_back({hero.base.hero_seq + 1, hero.base.category, hero.base.sex});
  return wearers;
}

/// As a man and as a woman, since the player has yet to choose. Empty once all are open.
std::vector<Wearer> nextHero() {
  if (isOpenHero(3)) return {};
  const int index = isOpenHero(2) ? 3 : 2;
  const int category = HeroModel::getCategoryByThreeRoleTabBarIndex(index);
  return {{index, category, 1}, {index, category, 2}};
}

// A limit of 0 lets everyone wear it.
bool fits(const ItemVoRow& type, const Wearer& wearer) {
  return (type.category_limit == 0 || type.category_limit == wearer.category) &&
         (type.sex == 0 || type.sex == wearer.sex);
}
bool isReached(const ItemVoRow& type) {
  return myRole.level >= type.levelNeed && myRole.grade >= type.gradeNeed;
}

/// By combat power, and between equals by colour.
bool isStronger(const ItemVoRow& one, const ItemVoRow& other) {
  // Strict, so equal rows don't beat each other: power 500 with colour 3 beats 500 with colour 2,
  // but not another 500 with 3.
  return std::pair(one.combatPower, one.colorlndex) > std::pair(other.combatPower, other.colorlndex);
}

// Null for an empty slot, which includes a record whose id is 0.
const ItemVoRow* wornAt(const Wearer& wearer, int slot) {
  const GoodsPtr worn = RoleModel::getInstance(wearer.roleIndex).getEquipsByLoadPosition(slot);
  return worn && worn->id != 0 ? worn->itemConfig : nullptr;
}

// An empty slot counts as beaten. For a pair it is enough to beat one of the two pieces.
bool improves(const ItemVoRow& type, const Wearer& wearer) {
  const auto beats = [&](int slot) {
    const ItemVoRow* worn = wornAt(wearer, slot);
    return !worn || isStronger(type, *worn);
  };
  return fits(type, wearer) && (beats(type.kind) || (isPaired(type.kind) && beats(type.kind + 1)));
}

/// The best items of the bag for slots whose piece they beat.
BetterEquip betterInBag(const Wearer& wearer, std::initializer_list<int> slots,
                        bool (*isBetter)(const ItemVoRow&, const ItemVoRow&)) {
  BetterEquip best;
  for (const GoodsPtr& goods : BagModel::getInstance().getAllBagGoods()) {
    const ItemVoRow& type = *goods->itemConfig;
    if (type.type != 1 || !isOneOf(type.kind, slots) || !fits(type, wearer) || !isReached(type)) continue;
    const auto chosen = best.find(type.kind);
    // The first candidate of a kind has to beat the worn piece, in a pair the weaker one; later
    // ones have to beat the candidate chosen so far. The key is the item's kind, so a pair gets
    // one entry, under its first slot.
    const ItemVoRow* rival = chosen != best.end()
                                 ? chosen->second->itemConfig
                                 : wornAt(wearer, weakerSlot(wearer.roleIndex - 1, type.kind));
    if (!rival || isBetter(type, *rival)) best[type.kind] = goods;
  }
  return best;
}

}  // namespace

bool isHaveBestEquip(const p_goods& record, bool ignoreLevel) {
  // Made from the type id alone, so forging on this particular piece plays no part.
  const GoodsModel goods(record.typeid_);
  const ItemVoRow& type = *goods.itemConfig;
  if (!goods.isShowUpImgEquip() || (!ignoreLevel && !isReached(type))) return false;
  return std::ranges::any_of(wearersOf(type.kind),
                             [&](const Wearer& wearer) { return improves(type, wearer); });
}

bool isForNextHero(const GoodsModel& piece) {
  const ItemVoRow& type = *piece.itemConfig;
  // What is stronger but out of reach leaves him the piece until then.
  const auto isPreferred = [&](const GoodsModel& other) {
    const ItemVoRow& rival = *other.itemConfig;
    if (isStronger(rival, type)) return isReached(rival);
    // Of equal pieces the one with the lower id goes first. So two identical pieces are not both
    // kept for one slot, and a piece never displaces itself.
    return !isStronger(type, rival) && other.id < piece.id;
  };
  return std::ranges::any_of(nextHero(), [&](const Wearer& hero) {
    const auto displaces = [&](const GoodsPtr& other) {
      return other->itemConfig->kind == type.kind && fits(*other->itemConfig, hero) && isPreferred(*other);
    };
    // The piece is wanted while fewer preferred ones exist than slots: a ring with one better ring
    // in the bag still gets the second slot, with two better ones it doesn't.
    return fits(type, hero) && std::ranges::count_if(BagModel::getInstance().getAllBagEquip(), displaces) <
                                   (isPaired(type.kind) ? 2 : 1);
  });
}

bool isImproved(const GoodsModel& piece) {
  return piece.reinforce_result != 0 || piece.zhuling != 0 || piece.luck != 0 || itemPorts.isDeified(piece);
}

int wearerFor(const GoodsModel& goods) {
  const ItemVoRow& type = *goods.itemConfig;
  const std::vector<Wearer> wearers = wearersOf(type.kind);
  // All wearers are asked about a gain before any is asked about a mere fit, so a hero who gains
  // comes before a main role whom it only fits. If it fits nobody, the answer is 0 as well.
  for (const auto suits : {improves, fits})
    for (const Wearer& wearer : wearers)
      if (suits(type, wearer)) return wearer.roleIndex - 1;
  return 0;
}

// Expects the first slot of a pair; any other number comes back as it is. For 107 the answer is
// 108 only if 107 is filled and 108 is empty or strictly weaker.
int weakerSlot(int heroIndex, int slot) {
  if (!isPaired(slot)) return slot;
  const Wearer wearer = {.roleIndex = heroIndex + 1};
  const ItemVoRow *first = wornAt(wearer, slot), *second = wornAt(wearer, slot + 1);
  return first && (!second || isStronger(*first, *second)) ? slot + 1 : slot;
}

GoodsPtr getBestEquip(int kind, int category, int sex) {
  kind = kindForSlot(kind);
  const Wearer wearer = {1, category ? category : myRole.category, sex ? sex : myRole.sex};
  GoodsPtr best;
  for (const GoodsPtr& goods : BagModel::getInstance().getAllBagEquip()) {
    const ItemVoRow& type = *goods->itemConfig;
    if (type.kind != kind || !isReached(type) || !fits(type, wearer)) continue;
    // Two pieces share a row when they are of the same type, and only then does forging decide.
    // Between different types of equal strength the one found first stays.
    const bool isSame = best && best->itemConfig == &type;
    if (!best || isStronger(type, *best->itemConfig) ||
        (isSame && goods->reinforce_result > best->reinforce_result))
      best = goods;
  }
  return best;
}

BetterEquip getBestEquip2() {
  return betterInBag(mainWearer(), {101, 102, 103, 104, 105, 106, 107, 108, 109, 110, 198, 199},
                     [](const ItemVoRow& one, const ItemVoRow& other) {
                       // Only candidates and worn piece are compared by attack; which slot of a
                       // pair counts as the weaker is still decided by isStronger.
                       return gameconfig::attackOf(one, myRole.category).max >
                              gameconfig::attackOf(other, myRole.category).max;
                     });
}

BetterEquip getBestEquipKindNum(int characterIndex) {
  if (!isOpenHero(characterIndex)) return {};
  Wearer wearer = mainWearer();
  if (characterIndex > 1) {
    // at() can't fail here, since isOpenHero has found this entry.
    const p_hero_base& hero = HeroList::getInstance().hero_list.at(characterIndex - 1).base;
    wearer = {characterIndex, hero.category, hero.sex};
  }
  return betterInBag(wearer, {101, 102, 103, 104, 105, 106, 107, 108, 109, 110,
                              198, 199, 141, 142, 143, 144, 145, 146, 147, 148},
                     isStronger);
}

bool isEquipByTypeId(int typeId) {
  const ItemVoRow* type = gameconfig::itemVO[typeId];
  return type && ((type->kind >= 100 && type->kind <= 199) || GoodsModel::isOtherEquipKind(type->kind));
}

// --- The war god's ---

namespace {

constexpr int warGod = 10;

template <class Wanted>
GoodsPtr bestOfWarGod(Wanted wanted) {
  GoodsPtr best;
  for (const GoodsPtr& goods : BagModel::getInstance().getAllBagEquip()) {
    const ItemVoRow& type = *goods->itemConfig;
    // The class limit marks the war god's pieces, and the main role's level caps theirs.
    if (type.category_limit != warGod || type.level > myRole.level || !wanted(type.kind)) continue;
    if (!best || type.level > best->itemConfig->level) best = goods;
  }
  return best;
}

}  // namespace

bool isHaveBestZhanshenEquip(const p_goods& record) {
  const int level = GoodsModel(record.typeid_).itemConfig->level;
  const auto beatsWorn = [level](int position) {
    const p_goods* worn = itemPorts.getZhanshenEquip(position);
    // An empty position counts as level 0, so a piece must be above level 0 to beat it.
    return (worn ? GoodsModel(worn->typeid_).itemConfig->level : 0) < level;
  };
  const bool paired = record.type == 1107 || record.type == 1109;
  return beatsWorn(record.type) || (paired && beatsWorn(record.type + 1));
}

GoodsPtr getBestZhanshenEquip(int kind) {
  // The number is turned into the pair's first slot before the search: 1108 looks for pieces of
  // kind 1107.
  return bestOfWarGod([wanted = kindForSlot(kind)](int kind) { return kind == wanted; });
}

bool getAnyZhanshenEquip(std::span<const int> kinds) {
  // Kinds are compared as given here, without that conversion.
  return bestOfWarGod([kinds](int kind) { return std::ranges::find(kinds, kind) != kinds.end(); }) != nullptr;
}

}  // namespace GameUtil
