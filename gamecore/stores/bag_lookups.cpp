// Finding items in the bag.
#include <algorithm>
#include <numeric>

#include "gamecore/config/tables/equip_recycle.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/role_model.h"

// Null when the bag holds no such id.
GoodsPtr BagModel::getBagGoodsById(int id) const {
  const auto found = goodsById_.find(id);
  return found == goodsById_.end() ? nullptr : found->second;
}

// The bag goes first; the role's equipment is asked only when the id is not found there.
GoodsPtr BagModel::getGoodsFromBagAndRoleById(int id) const {
  if (GoodsPtr goods = getBagGoodsById(id)) return goods;
  return RoleModel::getInstance().getEquipsById(id);
}

// Asking can change the bag: for a type not yet known, an empty list receives one placeholder,
// which is also kept in waiting. A second call finds the list filled and adds no other. A known
// type without goods yields an empty list, so callers must not count on a first element.
const std::vector<GoodsPtr>& BagModel::getBagGoodsByTypeid(int typeId) {
  OfType& type = types_[typeId];
  if (!type.known && type.goods.empty()) {
    type.waiting = std::make_shared<GoodsModel>(typeId);
    type.goods.push_back(type.waiting);
  }
  return type.goods;
}

// The total is made once for each type and then shared, so a change to it shows for all who hold
// it, and in getBagGoodsNumByTypeid.
GoodsPtr BagModel::getKindOfGoodsModelByTypeid(int typeId) {
  GoodsPtr& total = types_[typeId].total;
  if (!total) total = std::make_shared<GoodsModel>(typeId);
  return total;
}

// Uses find, so that a mere question creates no entry. The span only views the stored list and
// must not be kept across changes to it.
std::span<const GoodsPtr> BagModel::ofType(int typeId) const {
  const auto found = types_.find(typeId);
  return found == types_.end() ? std::span<const GoodsPtr>() : found->second.goods;
}

double BagModel::getBagGoodsNumByTypeid(int typeId) const {
  const auto found = types_.find(typeId);
  return found == types_.end() || !found->second.total ? 0 : found->second.total->num;
}

// Adds up whole stacks: a full one of 3 and an unfilled one of 2 give 3.
double BagModel::getJulingzhuFullNumByTypeId(int typeId) const {
  double count = 0;
  for (const GoodsPtr& orb : ofType(typeId))
    if (orb->id > 0 && orb->exp >= orb->itemConfig->max_attack) count += orb->num;
  return count;
}

// Sums what is left on each entry: 5 and 3 give 8.
int BagModel::getGoodsRemainTimesByTypeid(int typeId) const {
  int times = 0;
  for (const GoodsPtr& goods : ofType(typeId)) times += goods->current_endurance;
  return times;
}

// Without a filter everything is returned, in the order of goodsById_.
std::vector<GoodsPtr> BagModel::getAllBagGoods(const Filter& filter) const {
  std::vector<GoodsPtr> found;
  for (const auto& [id, goods] : goodsById_)
    if (!filter || filter(*goods)) found.push_back(goods);
  return found;
}

// Goes through the cells in their order and leaves out those with id 0. Unlike getAllBagGoods it
// calls the filter without checking, so one must be given.
std::vector<GoodsPtr> BagModel::goodsInCells(const Filter& filter) const {
  std::vector<GoodsPtr> found;
  for (const GoodsPtr& cell : cells())
    if (cell->id != 0 && filter(*cell)) found.push_back(cell);
  return found;
}

std::vector<GoodsPtr> BagModel::getBagGoodsByKind(int kind) const {
  return goodsInCells([=](auto& goods) { return goods.itemConfig->kind == kind; });
}

// The first in cell order, or null.
GoodsPtr BagModel::hasBagGoodsByKind(int kind) const {
  const auto found = getBagGoodsByKind(kind);
  return found.empty() ? nullptr : found.front();
}

GoodsPtr BagModel::getOneBagGoodsBySubType(int subType) const {
  const auto found = getAllBagGoods([=](auto& goods) { return goods.itemConfig->sub_type == subType; });
  return found.empty() ? nullptr : found.front();
}

std::vector<GoodsPtr> BagModel::getGoodsByClassify(int type) const {
  return getAllBagGoods([=](auto& goods) { return goods.itemConfig->type == type; });
}

// An empty filter adds no condition beyond being equipment of a kind that is not excluded.
std::vector<GoodsPtr> BagModel::getAllEquipGoods(Kinds excluded, const Filter& filter) const {
  return getAllBagGoods([&](auto& goods) {
    return goods.isEquipGoods() && std::ranges::find(excluded, goods.itemConfig->kind) == excluded.end() &&
           (!filter || filter(goods));
  });
}

// Only worn-down pieces: 7 of 10 is listed, 10 of 10 is not.
std::vector<GoodsPtr> BagModel::getAllEquipGoodsByEndurance(Kinds excluded) const {
  return getAllEquipGoods(excluded,
                          [](auto& goods) { return goods.current_endurance < goods.itemConfig->naijiudu; });
}

std::vector<GoodsPtr> BagModel::getAllEquipGoodsByZhuling(Kinds excluded) const {
  return getAllEquipGoods(excluded, [](auto& goods) { return goods.itemConfig->maxZhuLingLevel > 0; });
}

std::vector<GoodsPtr> BagModel::getEquipInBag() const { return goodsInCells(&GoodsModel::isEquipGoods); }

// 0 on either side matches everything: for category 2, pieces limited to 0 or 2 pass and those
// limited to 3 do not.
std::vector<GoodsPtr> BagModel::getEquip(int category) const {
  return goodsInCells([=](auto& goods) {
    const int wearer = goods.itemConfig->category_limit;
    return goods.isEquipGoods() && (category == 0 || wearer == 0 || wearer == category);
  });
}

// Fills up with blank goods but never cuts: 3 stones with atLeast 5 gain 2 blanks, and 7 stones
// stay 7.
std::vector<GoodsPtr> BagModel::getGemstoneListInBag(int atLeast) const {
  std::vector<GoodsPtr> stones = goodsInCells(&GoodsModel::isGemstone);
  while (static_cast<int>(stones.size()) < atLeast) stones.push_back(std::make_shared<GoodsModel>());
  return stones;
}

std::vector<GoodsPtr> BagModel::getAllBagRecycle() const {
  return getAllBagGoods(&GoodsModel::isInEquipRecycle);
}

std::vector<GoodsPtr> BagModel::getCanRecycleGoodsBySize(int size) const {
  std::vector<GoodsPtr> found = getAllBagRecycle();
  // Without the minimum, resize would lengthen a short list with null pointers.
  found.resize(std::min<std::size_t>(found.size(), size));
  return found;
}

bool BagModel::isHaveHpItem() const {
  return std::ranges::any_of(std::array{20300104, 20300105, 20300109, 20500102, 20500103, 20500104, 20500105,
                                        20500106, 24000102, 24000103},
                             [this](int typeId) { return hasBagGoodsNumByTypeid(typeId); });
}

// True as soon as one piece for my category has strictly more combat power than the one worn in
// its position. Equal power does not count, nor does a piece with nothing worn to compare it to.
bool BagModel::isNotice() const {
  const RoleModel& role = RoleModel::getInstance();
  return std::ranges::any_of(getEquip(DataGlobal.myCategory), [&](const GoodsPtr& goods) {
    const GoodsPtr worn = role.getEquipModelOnSameLoadposition(*goods);
    return worn && worn->itemConfig->combatPower < goods->itemConfig->combatPower;
  });
}
