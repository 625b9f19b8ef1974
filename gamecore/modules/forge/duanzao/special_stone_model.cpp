/*
 * Keeps, for each character and position, the open holes with their stones, and compares them with
 * the stones in the bag. The two setters write holes_ from server records; almost everything else
 * reads it through getStoneDataByPos(). A number present in Holes means an open hole, and null
 * under it an empty one. Neither setter emits changed or calls updateNotices(), so that is left to
 * the code that calls them.
 */
#include "gamecore/modules/forge/duanzao/special_stone_model.h"

#include "gamecore/common/by_class.h"
#include "gamecore/common/item_kinds.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/config/attributes.h"
#include "gamecore/config/tables/special_stone.h"
#include "gamecore/modules/characters/role/shown_character.h"
#include "gamecore/modules/missions/sanjieTower/sanjie_tower_model.h"
#include "gamecore/stores/my_role.h"

namespace {

using StoneHoles = SpecialStoneModel::Holes;

/// 0: there is no such hole.
int holeOfSort(const StoneHoles& holes, int subType) {
  // The first match is enough, since a position holds at most one stone of a sort.
  for (const auto& [hole, stone] : holes)
    if (stone && stone->sub_type == subType) return hole;
  return 0;
}

// The map is ordered by number, so this is the lowest empty hole: with 1 filled and 2 and 4 empty
// it gives 2. The result 0 covers both a position without open holes and a full one.
int firstEmptyHole(const StoneHoles& holes) {
  for (const auto& [hole, stone] : holes)
    if (!stone) return hole;
  return 0;
}

std::vector<GoodsPtr> bagStones() {
  return BagModel::getInstance().goodsInCells([](const GoodsModel& goods) {
    return goods.id > 0 && goods.itemConfig->kind == itemKind::specialStone;
  });
}

/// What a position has opened with stays open when the tower is reset.
int clearedLayers() {
  // The current layer is not yet cleared, hence the 1 taken off. With a history of 10 and a
  // current layer of 13 the result is 12; after a reset to layer 1 it is still 10.
  const SanjieTowerModel& tower = SanjieTowerModel::getInstance();
  return std::max(tower.getHistoryLayer(), tower.getCurrentLayer() - 1);
}

}  // namespace

void SpecialStoneModel::setSpecialStoneDataByHeroIndex(int hero,
                                                       const std::vector<p_special_stone>& records) {
  // Clearing all ten positions first makes a position that the records leave out end up without
  // holes, instead of keeping its old stones.
  for (const int position : positions) holes_.erase({hero, position});
  for (const p_special_stone& record : records) setPosition(hero, record);
}

void SpecialStoneModel::setPosition(int hero, const p_special_stone& record) {
  // The record replaces the position as a whole. Empty holes are entered too, as null, because a
  // number that is not in the map counts as closed.
  Holes& holes = holes_[{hero, record.type}] = {};
  for (const p_stone_hole& hole : record.stones)
    holes[hole.hole_id] = hole.stone_id > 0 ? gameconfig::itemVO[hole.stone_id] : nullptr;
}

// The reverse of the setters: an empty hole goes out with stone id 0, which setPosition() reads
// back as null. Records come in the order of position numbers, not in that of the window.
std::vector<p_special_stone> SpecialStoneModel::getSpecialStoneDataByHeroIndex(int hero) const {
  std::vector<p_special_stone> records;
  for (const auto& [where, holes] : holes_) {
    if (where.first != hero) continue;
    records.push_back({.type = where.second});
    for (const auto& [hole, stone] : holes)
      records.back().stones.push_back({static_cast<std::int16_t>(hole), stone ? stone->typeid_ : 0});
  }
  return records;
}

const StoneHoles& SpecialStoneModel::getStoneDataByPos(int position, int hero) const {
  // The function returns a reference, so a position without an entry needs an empty map that
  // outlives the call. References into holes_ end when the character's data is set anew.
  static const Holes none;
  const auto found = holes_.find({hero, position});
  return found == holes_.end() ? none : found->second;
}

std::vector<const ItemVoRow*> SpecialStoneModel::stonesOf(int hero) const {
  std::vector<const ItemVoRow*> stones;
  for (const int position : positions)
    for (const auto& [hole, stone] : getStoneDataByPos(position, hero))
      if (stone) stones.push_back(stone);
  return stones;
}

int SpecialStoneModel::getAllStoneLevel(int hero) const {
  int sum = 0;
  for (const ItemVoRow* stone : stonesOf(hero)) sum += stone->level;
  return sum;
}

// The class of the character selects both the kind of attack and the column of hp. Sums of zero
// stay in the list; leaving them out is up to the display.
std::vector<SpecialStoneModel::Attribute> SpecialStoneModel::getShuXingList(int hero) const {
  const auto stones = stonesOf(hero);
  if (stones.empty()) return {};
  const int category = ShownCharacter(hero).category();
  // std::invoke lets the same helper take a plain column, such as &ItemVoRow::mp, or a lambda for
  // values that depend on the class.
  const auto sum = [&](auto value) {
    int all = 0;
    for (const ItemVoRow* stone : stones) all += std::invoke(value, *stone);
    return all;
  };
  return {{ofClass(category, "物理攻击", "魔法攻击", "道术攻击"),
           sum([&](const ItemVoRow& stone) { return gameconfig::attackOf(stone, category).min; }),
           sum([&](const ItemVoRow& stone) { return gameconfig::attackOf(stone, category).max; })},
          {"物理防御", sum(&ItemVoRow::min_defence), sum(&ItemVoRow::max_defence)},
          {"魔法防御", sum(&ItemVoRow::min_mofang), sum(&ItemVoRow::max_mofang)},
          {"生命", sum([&](const ItemVoRow& stone) { return stone.hp[category]; })},
          {"魔法", sum(&ItemVoRow::mp)},
          {"神圣攻击", sum(&ItemVoRow::god_damage)},
          {.label = "暴击", .value = sum(&ItemVoRow::crit), .isPercent = true},
          {"命中", sum(&ItemVoRow::hit)},
          {"暴伤", sum(&ItemVoRow::crit_damage)}};
}

// All three conditions must hold, and a position without a row stays closed. If a row asks for
// layer 5 and 4 are cleared, no level makes up for it.
bool SpecialStoneModel::isOpenByPos(int position) {
  const SpecialStoneRow* row = gameconfig::specialStone[position];
  return row && myRole.history_max_level >= row->level && myRole.grade >= row->gradeNeed &&
         clearedLayers() >= row->layer;
}

// Names only the conditions still unmet. With the level reached but a rebirth grade of 2 missing,
// the text is " 转生2开启该部位".
std::string SpecialStoneModel::getWarnStr(int position, bool ofSystem) {
  std::string text;
  if (const SpecialStoneRow* row = gameconfig::specialStone[position]) {
    if (myRole.history_max_level < row->level) text += fmt::format("等级{}", row->level);
    if (myRole.grade < row->gradeNeed) text += fmt::format(" 转生{}", row->gradeNeed);
    if (clearedLayers() < row->layer) text += fmt::format(" 通关三界塔{}层", row->layer);
  }
  return text + (ofSystem ? "开启符石系统" : "开启该部位");
}

std::vector<GoodsPtr> SpecialStoneModel::getStoneTableGoods() {
  auto stones = bagStones();
  // Stones beyond the 75 cells of the grid are not shown, though inBag may still count them for
  // the red points.
  if (std::ssize(stones) > gridSize) stones.resize(gridSize);
  return stones;
}

bool SpecialStoneModel::isExistCanLoadStone(int hero, int position) const {
  const Holes& holes = getStoneDataByPos(position, hero);
  return firstEmptyHole(holes) != 0 && std::ranges::any_of(inBag, [&](auto& spare) {
           return holeOfSort(holes, spare.second->sub_type) == 0;
         });
}

GoodsPtr SpecialStoneModel::getBestStoneBySubtype(int hero, int position) const {
  const Holes& holes = getStoneDataByPos(position, hero);
  // Pairs compare by level first, then by the negated sort, so the lower sort wins a tie: (5, -3)
  // beats (5, -7), and (6, -9) beats both. Of equal stones the first in the bag stays, as the
  // comparison is strict.
  const auto worth = [](const GoodsPtr& stone) {
    return std::pair(stone->itemConfig->level, -stone->itemConfig->sub_type);
  };
  GoodsPtr best;
  for (const GoodsPtr& stone : bagStones())
    if (holeOfSort(holes, stone->itemConfig->sub_type) == 0 && (!best || worth(stone) > worth(best)))
      best = stone;
  return best;
}

bool SpecialStoneModel::isExistBetterThanNowStone(const ItemVoRow& stone) const {
  for (const auto& [id, spare] : inBag)
    if (spare->sub_type == stone.sub_type && spare->level > stone.level) return true;
  return false;
}

// Two ways to improve: replace a stone by a higher one of its sort, or put a missing sort into an
// empty hole. A closed position has neither, whatever its record says.
bool SpecialStoneModel::canImprove(int hero, int position) const {
  if (!isOpenByPos(position)) return false;
  for (const auto& [hole, stone] : getStoneDataByPos(position, hero))
    if (stone && isExistBetterThanNowStone(*stone)) return true;
  return isExistCanLoadStone(hero, position);
}

bool SpecialStoneModel::compareLoadStoneBetBag(const ItemVoRow& stone, int hero, int position) const {
  const int hole = isOpenByPos(position) ? getCanEquipKongWeiIndex(hero, position, stone) : 0;
  if (hole == 0) return false;
  // at() cannot fail here, because the hole number was taken from the same map. A stone of equal
  // level is no gain.
  const ItemVoRow* there = getStoneDataByPos(position, hero).at(hole);
  return !there || there->level < stone.level;
}

bool SpecialStoneModel::compareAllLoadStoneWithBag(const ItemVoRow& stone) const {
  return std::ranges::any_of(holes_, [&](const auto& entry) {
    return compareLoadStoneBetBag(stone, entry.first.first, entry.first.second);
  });
}

// The same sort goes first to keep each sort single. With sort 3 in hole 1 and hole 2 empty,
// another stone of sort 3 gets hole 1, while one of sort 4 gets hole 2.
int SpecialStoneModel::getCanEquipKongWeiIndex(int hero, int position, const ItemVoRow& stone) const {
  const Holes& holes = getStoneDataByPos(position, hero);
  const int sameSort = holeOfSort(holes, stone.sub_type);
  return sameSort != 0 ? sameSort : firstEmptyHole(holes);
}

// The limit applies to the stones used up: with a limit of 5, three stones of level 6 do not
// count.
bool SpecialStoneModel::isStoneComposeEnough(int levelLimit) const {
  return std::ranges::any_of(inBag, [&](const auto& spare) {
    return spare.second->level <= levelLimit &&
           BagModel::getInstance().getAllGoodsBy410(spare.second->typeid_) >= 3;
  });
}

void SpecialStoneModel::updateNotices() {
  notices_.update([this](int hero) {
    return std::ranges::any_of(positions, [&](int position) { return canImprove(hero, position); });
  });
  // Sent after the flags are renewed, so that a listener that asks isNotice() gets the new state.
  Dispatcher::dispatchEvent(EventType::UPDATE_MAINUI_RED_POINT, "duanzao");
}
