/*
 * Defines the item tables and unpacks gift packs into reward lists. giftItems looks a pack up in
 * the gift table, turns its cells into numbers and appends the contents for everybody first, then
 * those of the requested class.
 */
#include "gamecore/config/row_type.h"
#include "gamecore/config/tables/baoshi.h"
#include "gamecore/config/tables/box2.h"
#include "gamecore/config/tables/cd_type.h"
#include "gamecore/config/tables/gift.h"
#include "gamecore/config/tables/huoqutujing.h"
#include "gamecore/config/tables/item_goodscolor.h"
#include "gamecore/config/tables/item_use_limit_vo.h"
#include "gamecore/config/tables/item_use_map_limit.h"
#include "gamecore/config/tables/item_vo.h"

namespace gameconfig {

const Table<&BaoshiRow::type_id> baoshi{"baoshi", rowType<BaoshiRow>()};
const Table<&Box2Row::boxId> box2{"box2", rowType<Box2Row>()};
const Table<&CdTypeRow::type> cdType{"cdType", rowType<CdTypeRow>()};
const Table<&GiftRow::giftId> gift{"gift", rowType<GiftRow>()};
const Table<&HuoqutujingRow::id> huoqutujing{"huoqutujing", rowType<HuoqutujingRow>()};
const Table<&ItemGoodscolorRow::kind> item_goodscolor{"item_goodscolor", rowType<ItemGoodscolorRow>()};
const Table<&ItemUseLimitVoRow::typeId> item_use_limitVO{"item_use_limitVO", rowType<ItemUseLimitVoRow>()};
const Table<&ItemUseMapLimitRow::map_id> item_use_map_limit{"item_use_map_limit",
                                                            rowType<ItemUseMapLimitRow>()};
const Table<&ItemVoRow::typeid_> itemVO{"itemVO", rowType<ItemVoRow>()};

// An unknown gift id gives an empty list, the same result as a pack without contents, so callers
// can't tell the two apart.
std::vector<Reward> giftItems(int giftId, int category) {
  std::vector<Reward> items;
  const GiftRow* pack = gift[giftId];
  if (!pack) return items;
  // Reads an item id at `from` and its count right after it; a missing count becomes 0. The id is
  // read without a check, so `from` must lie inside the cell.
  const auto add = [&](const std::vector<std::int64_t>& cell, std::size_t from) {
    const std::int64_t count = from + 1 < cell.size() ? cell[from + 1] : 0;
    items.push_back({.item = static_cast<int>(cell[from]), .num = count});
  };
  for (const std::string_view cell : pack->goods) {
    // Empty cells are skipped because add would read past their end. Only the first two numbers of
    // a cell count.
    if (const auto content = numbers(cell); !content.empty()) add(content, 0);
  }
  const auto ofClass = numbers(pack->categoryReward[category]);
  // One cell holds all the pairs of the class: 7, 2, 9, 1 gives two of item 7 and one of item 9.
  for (std::size_t at = 0; at < ofClass.size(); at += 2) add(ofClass, at);
  return items;
}

}  // namespace gameconfig
