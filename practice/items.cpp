/*
 * Creates item records and moves them into and out of a character's bag. Whatever enters the bag
 * ends in layInto, which joins a matching stack or takes the first free open place. The functions
 * for a Character change only the data, while those for a Player also tell the client. Goods that
 * must not be lost go through deliver, which sets them aside when the bag is full, and a task
 * tries them again every second. Most functions return pointers or references into the kept lists,
 * so a caller must not hold one across a change.
 */
#include "practice/items.h"

#include "gamecore/common/item_kinds.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/proto/equip.h"
#include "gamecore/proto/goods.h"
#include "practice/deeds.h"
#include "practice/wealth.h"

namespace practice {
namespace {

// By the hero's sequence number. The main role's equipment isn't here but in the record that is
// sent to the client.
struct HeroEquipment {
  std::map<int, std::vector<p_goods>> byHero;
};

// Goods that found the bag full. They wait here with the player until deliver succeeds.
struct UndeliveredGoods {
  std::vector<p_goods> list;
};

/// By item type, as the records name it: the map and the cell.
std::map<int, std::vector<int>>& placesOfUse() {
  // Made on the first call, so it exists no matter which file's answers are set up first.
  static std::map<int, std::vector<int>> places;
  return places;
}

// Bound and unbound items of one type never share a stack.
p_goods* stackIn(p_bag_content& bag, int typeId, bool bind) {
  if (!stacks(typeId)) return nullptr;
  const auto stack = std::ranges::find_if(
      bag.goods, [&](const p_goods& one) { return one.typeid_ == typeId && one.bind == bind; });
  return stack == bag.goods.end() ? nullptr : &*stack;
}

/// Null when there is no room.
p_goods* layInto(p_bag_content& bag, p_goods item) {
  // Joining a stack needs no place, so this succeeds even in a full bag. The new record's id is
  // then dropped and the stack's stays.
  if (p_goods* stack = stackIn(bag, item.typeid_, item.bind)) {
    stack->num += item.num;
    return stack;
  }
  item.position = freePlace(bag);
  item.bagid = kBag;
  item.loadposition = 0;
  // Adding a record may move all the others in memory, which ends earlier pointers into the bag.
  return item.position == 0 ? nullptr : &bag.goods.emplace_back(std::move(item));
}

const Answers deliveries = {everySecond([](Player& player) {
  // The list is emptied before the loop, because deliver appends to the same list what still
  // doesn't fit.
  for (p_goods& goods : std::exchange(player.kept<UndeliveredGoods>().list, {}))
    deliver(player, std::move(goods));
})};

}  // namespace

int givenType(int typeId) {
  const ItemVoRow* row = gameconfig::itemVO[typeId];
  // A special stone of sub-type 3 and level 5 becomes 29800305. Any other type, known or not,
  // stays as it is.
  return row && row->kind == itemKind::specialStone ? 29'800'000 + 100 * row->sub_type + row->level : typeId;
}

p_goods newItem(Character& character, int typeId, std::int64_t num, bool bound) {
  // Comes before the lookup, so that the row, the type and the place of use all belong to the type
  // really given. A type without a row still makes a record, with color 1 and zeros.
  typeId = givenType(typeId);
  const ItemVoRow* row = gameconfig::itemVO[typeId];
  const auto endurance = static_cast<std::int16_t>(row ? row->naijiudu : 0);
  return {.id = character.all.newItemId(),
          .type = static_cast<std::int16_t>(row ? row->kind : 0),
          .typeid_ = typeId,
          .roleid = character.role().base.role_id,
          .num = static_cast<double>(num),
          .current_colour = static_cast<std::uint8_t>(row ? row->color : 1),
          .current_endurance = endurance,
          .endurance = endurance,
          .bind = bound || (row && row->bind),
          .level = static_cast<std::int16_t>(row ? row->level : 0),
          .power = row ? row->combatPower : 0,
          .use_pos = placesOfUse()[typeId]};
}

Answer usedAt(int typeId, int mapId, MapCell cell) {
  // Captures by value, since the function runs after usedAt has returned.
  return {[=] { placesOfUse()[typeId] = {mapId, cell.tx, cell.ty}; }};
}

std::vector<p_goods>& worn(Character& character, int heroSeq) {
  return heroSeq == 0 ? character.kept<m_equip_update_toc>().equips
                      : character.kept<HeroEquipment>().byHero[heroSeq];
}

p_goods* inBag(Character& character, int goodsId) {
  auto& goods = bagOf(character).goods;
  const auto one = std::ranges::find(goods, goodsId, &p_goods::id);
  return one == goods.end() ? nullptr : &*one;
}

std::int64_t countInBag(Character& character, int typeId) {
  double count = 0;
  // Adds up all records of the type, bound or not, those beyond the open cells included.
  for (const p_goods& one : bagOf(character).goods) count += one.typeid_ == typeId ? one.num : 0;
  return static_cast<std::int64_t>(count);
}

int cellsOf(const p_bag_content& bag) {
  return bag.grid_number + bag.ring_grid_num + bag.yueka_grid_num + bag.tequan_grid_num;
}

std::int16_t freePlace(const p_bag_content& bag) {
  // With places 1, 2 and 4 taken the result is 3. The 0 for a full bag can't be mistaken for a
  // place, as they start at 1.
  for (std::int16_t place = 1; place <= cellsOf(bag); place++) {
    if (std::ranges::find(bag.goods, place, &p_goods::position) == bag.goods.end()) return place;
  }
  return 0;
}

int freePlaces(Character& character) {
  const p_bag_content& bag = bagOf(character);
  const int cells = cellsOf(bag);
  // Items beyond the open cells take no open place: with 50 cells and 48 items, 3 of them beyond,
  // 5 are free.
  return cells - static_cast<int>(std::ranges::count_if(
                     bag.goods, [cells](const p_goods& one) { return one.position <= cells; }));
}

bool fitInBag(Character& character, const std::vector<p_goods>& goods, const std::vector<p_goods>& leaving) {
  // Everything is tried on a copy, so the real bag stays as it is.
  p_bag_content bag = bagOf(character);
  for (const p_goods& part : leaving)
    std::erase_if(bag.goods, [&](p_goods& one) { return one.id == part.id && (one.num -= part.num) <= 0; });
  // Each item laid in stays for the next, so the goods compete for places and share new stacks.
  return std::ranges::all_of(goods, [&](const p_goods& one) { return layInto(bag, one) != nullptr; });
}

bool stacks(int typeId) {
  const ItemVoRow* row = gameconfig::itemVO[typeId];
  return !row || (row->type != 1 && row->kind != itemKind::julingzhu && row->kind != itemKind::neigongyu);
}

p_goods* stackFor(Character& character, int typeId, bool bind) {
  return stackIn(bagOf(character), typeId, bind);
}

p_goods* putInBag(Character& character, p_goods item) {
  // The record may come from somebody else, so it takes the new owner's id.
  item.roleid = character.role().base.role_id;
  return layInto(bagOf(character), std::move(item));
}

bool giveGoods(Player& player, p_goods goods, bool fromGround) {
  const p_goods* item = putInBag(player, std::move(goods));
  if (!item) return false;
  player.send(m_goods_update_toc{.is_do_notify = true, .type = fromGround, .goods = {*item}});
  return true;
}

void deliver(Player& player, p_goods goods) {
  // Hands giveGoods a copy, so that the goods are still whole when they have to be set aside.
  if (!giveGoods(player, goods)) player.kept<UndeliveredGoods>().list.push_back(std::move(goods));
}

bool giveItem(Player& player, int typeId, int num, bool fromGround, bool bound) {
  if (num <= 0) return true;
  // Five swords make five records of one, five potions one record of five, so num / records leaves
  // no remainder.
  const int records = stacks(typeId) ? 1 : num;
  // Several records are checked beforehand, because a failure halfway would leave some given. A
  // single one can rely on giveGoods.
  if (records > 1 && records > freePlaces(player)) return false;
  for (int i = 0; i < records; i++) {
    if (!giveGoods(player, newItem(player, typeId, num / records, bound), fromGround)) return false;
  }
  did(player, Deeds::gainedItem, num, typeId);
  return true;
}

// The reference is no longer good afterwards if the record was used up.
void takeItem(Player& player, p_goods& item, std::int64_t num) {
  happen(player, Taken{{Thing::Kind::item, item.typeid_, num}});
  item.num = std::max(item.num - static_cast<double>(num), 0.0);
  // Sent before the record goes: a count of 0 tells the client to remove it.
  player.send(m_goods_update_toc{.goods = {item}});
  // Captures the id by value, as erasing shifts the records and the reference would then show
  // another one.
  if (item.num == 0) std::erase_if(bagOf(player).goods, [id = item.id](auto& one) { return one.id == id; });
}

}  // namespace practice
