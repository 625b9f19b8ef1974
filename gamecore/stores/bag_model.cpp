/*
 * Files the server's item records under their id, their type and their cell, and keeps the totals,
 * the free space and the full flag in step with them. Adding, updating and removing first bring
 * these indexes up to date and only then emit `changed` and dispatch events, so a listener of
 * `changed` may query the bag. Cells hold copies of the records, not the item objects themselves,
 * so each change has to be written to both. An item object outlives its item: it waits under its
 * type and is reused by the next arrival.
 */
#include "gamecore/stores/bag_model.h"

#include <algorithm>
#include <unordered_set>

#include "gamecore/config/tables/pack_lattice.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/store_events.h"
#include "gamecore/stores/store_ports.h"

using Dispatcher::dispatchEvent;

namespace {

constexpr int cellsPerPrice = 5;  // a row of the price table

// Keeps the position, so that an emptied cell still knows its place; the id stays 0, which marks a
// cell as empty.
p_goods emptyAt(int position) { return {.position = static_cast<std::int16_t>(position)}; }

/// These can lie on the hotkeys for skills.
bool isSkillItem(int typeId) {
  // Must stay in ascending order, because it is searched by bisection.
  static constexpr int types[] = {20200101, 20400101, 23900002, 24000102, 24000103};
  return std::ranges::binary_search(types, typeId);
}

bool isShenzhuang(int kind) { return kind >= 2101 && kind <= 2110; }

bool isWorthWearing(const GoodsModel& piece) {
  return storePorts.isHaveBestEquip(piece) &&
         (!isShenzhuang(piece.itemConfig->kind) || storePorts.canLoadEquip(piece.typeid_));
}

/// By a player of this class, sex, level and grade.
bool mayBeUsed(const GoodsModel& goods) {
  // A limit of 0 in the row admits everybody.
  const ItemVoRow& row = *goods.itemConfig;
  return (row.category_limit == 0 || row.category_limit == DataGlobal.myCategory) &&
         (row.sex == 0 || row.sex == DataGlobal.mySex) && myRole.level >= row.levelNeed &&
         myRole.grade >= row.gradeNeed && storePorts.isNotShenQiRewardGood(goods.typeid_);
}

// A count of 1200 becomes 1000 and one of -3 becomes 0, each with a warning.
int withinLimits(int openCount) {
  const int possible = std::clamp(openCount, 0, BagModel::MOST_CELLS);
  if (possible != openCount) Log::warn("bag", "a bag can't have {} cells", openCount);
  return possible;
}

}  // namespace

void BagModel::clearModel() {
  for (const auto& [id, goods] : goodsById_) goods->setModel({});
  goodsById_.clear();
  std::vector<GoodsPtr> emptied;
  for (auto& [typeId, type] : types_) {
    type.goods.clear();
    // Totals are zeroed silently and keep their records; only those that were not 0 already are
    // announced later.
    if (type.total && std::exchange(type.total->num, 0) != 0) emptied.push_back(type.total);
  }
  // Whoever watches a total may read any store, so he waits until all are fresh.
  static Subscription renewed;
  // The subscription ends itself on its first call, so the notice is given once. It is static
  // because it has to outlive this function.
  renewed = storesRenewed().listen([emptied = std::move(emptied)] {
    renewed.end();
    for (const GoodsPtr& total : emptied) total->changed.emit();
  });
  views_ = {};
  shown_ = ALL_CELLS;
  ringAddNum_ = yuekaAddNum_ = tequanAddNum_ = remain_vip_fetch_num = 0;
  clicked_ = nullptr;
  orbs_.reset();
  bagOpenNum.setModel(0);
  isCurBagFull.setModel(false);
}

// --- Filing what the server reports ---

GoodsPtr BagModel::addGoods(const p_goods& record, BagFiling how) {
  // An id that is already filed counts as an update, so a repeated report does not add to the
  // total twice.
  if (updateGoods(record, how)) return getBagGoodsById(record.id);
  // Takes over the object left by a former item of the type, so views that kept it show the new
  // one. The exchange empties the slot, or two items would share one object.
  GoodsPtr goods = std::exchange(types_[record.typeid_].waiting, nullptr);
  if (!goods) goods = std::make_shared<GoodsModel>();
  goods->setModel(record);
  goodsById_[record.id] = goods;
  joinType(record.typeid_, goods);
  setCell(record.position, record);
  // Notifies watchers of the total, so id, type and cell are filed before it.
  changeTotal(record.typeid_, record.num);
  updateFull();
  changed.emit({nullptr, goods.get()});

  // A fill silences the offer and the event, but not `changed`, which has already gone out.
  if (!how.isFill) {
    if (goods->itemConfig->isAutoUse)
      storePorts.useWholeStack(*goods);
    else if (!how.isSwapOrTidy)
      offer(*goods, how);
    dispatchEvent(EventType::BAG_GOODS_ADD, *goods);
  }
  if (how.isSwapOrTidy) data_model_change.emit(record.typeid_);
  updatePush_grid();
  return goods;
}

bool BagModel::updateGoods(const p_goods& record, BagFiling how) {
  const GoodsPtr goods = getBagGoodsById(record.id);
  if (!goods) return false;
  // The shared object is overwritten next, so the old type, count and cell survive only in this
  // copy.
  const GoodsModel before = *goods;
  goods->setModel(record);
  if (before.typeid_ != record.typeid_) {
    std::erase(types_[before.typeid_].goods, goods);
    joinType(record.typeid_, goods);
    changeTotal(before.typeid_, -before.num);
    changeTotal(record.typeid_, record.num);
  } else {
    // Only the difference is added: a stack that goes from 3 to 8 adds 5.
    changeTotal(record.typeid_, record.num - before.num);
  }
  // The old cell is looked up by the old position, before the record is written to its new cell.
  if (before.position != record.position) clearCell(before.position, record.id);
  setCell(record.position, record);
  updateFull();
  data_num_change.emit();
  changed.emit({&before, goods.get()});

  if (!how.isSwapOrTidy && goods->itemConfig->isAutoUse)
    storePorts.useWholeStack(*goods);
  else
    dispatchEvent(EventType::BAG_GOODS_UPDATE, goods->typeid_);
  return true;
}

void BagModel::removeGoods(int id) {
  const GoodsPtr goods = getBagGoodsById(id);
  if (!goods) return;
  const GoodsModel before = *goods;
  goodsById_.erase(id);
  OfType& type = types_[before.typeid_];
  std::erase(type.goods, goods);
  // Kept for the next arrival of this type; see addGoods.
  type.waiting = goods;
  clearCell(before.position, id);
  changeTotal(before.typeid_, -before.num);
  // From here on the object is blank and has lost its type, so the events below read `before`.
  goods->setModel(emptyAt(before.position));
  updateFull();
  // `before` is a local copy: listeners may use the pointers during the call but must not keep
  // them.
  changed.emit({&before, nullptr});

  if (before.itemConfig->family_cont > 0 && !before.bind)
    dispatchEvent(EventType::GOODS_FOR_FAMILY_REMOVE, before);
  updatePush_grid();
  dispatchEvent(EventType::BAG_GOODS_REMOVE, before.typeid_);
  if (isSkillItem(before.typeid_)) dispatchEvent(EventType::SKILL_ITEM_CHANGE, before.typeid_);
}

void BagModel::removeInvalidGoodsByComp(std::span<const p_goods> complete) {
  std::unordered_set<int> named;
  for (const p_goods& record : complete) named.insert(record.id);
  // The loop runs over a separate list, so removeGoods may erase from goodsById_ meanwhile.
  for (const GoodsPtr& goods : getAllBagGoods([&](auto& one) { return !named.contains(one.id); })) {
    Log::info("bag", "移除无效物品 id = {}", goods->id);
    removeGoods(goods->id);
  }
}

// The given cell is included: 21 clears everything behind the first page of 20.
void BagModel::resetBagGoodsFromIndex(int position) {
  for (const GoodsPtr& goods : getAllBagGoods([&](auto& one) { return one.position >= position; }))
    removeGoods(goods->id);
}

void BagModel::removeAllGoods() { resetBagGoodsFromIndex(0); }

void BagModel::joinType(int typeId, const GoodsPtr& goods) {
  OfType& type = types_[typeId];
  // Only the first arrival of a type finds `known` false.
  if (!std::exchange(type.known, true)) type.goods.clear();  // of the one that stood for those to come
  type.goods.push_back(goods);
}

/// A total that is asked for stays the same record for good, so that views may keep it.
void BagModel::changeTotal(int typeId, double by) {
  // A mere change of place neither creates a total nor wakes its watchers.
  if (by == 0) return;
  const GoodsPtr total = getKindOfGoodsModelByTypeid(typeId);
  total->num += by;
  total->changed.emit();
}

/// Proposes an item that has just arrived for quick use.
void BagModel::offer(const GoodsModel& goods, BagFiling how) const {
  if (!goods.itemConfig->isOpenFrame) return;
  // Skill books have a notice of their own and skip the checks for wearing and use.
  if (goods.isSkillBook()) return dispatchEvent(EventType::NOTIFY_GET_SKILL_BOOK, goods);
  if (goods.isEquipGoods() ? !how.noEquipOffer && isWorthWearing(goods) : mayBeUsed(goods))
    dispatchEvent(EventType::OPEN_CLOSE_QUICK_USE_PANEL, {.data = goods});
}

// --- Cells ---

void BagModel::setBagGrid(std::span<const p_bag_content> bags) {
  // Only the bag with id 1 is taken; a list without it changes nothing.
  const auto own = std::ranges::find(bags, 1, &p_bag_content::bag_id);
  if (own == bags.end()) return;
  setExtraCells(*own);
  // The extra cells come on top of grid_number, so they have to be stored first: 40 cells with 5
  // each from ring and one card give 50.
  const int open = withinLimits(own->grid_number + getSpecialBagGridNum());
  // Cells are made before the count is announced, since getEmptyItemPosition indexes them up to
  // bagOpenNum.
  makeCells(open);
  bagOpenNum.setModel(open);
  updatePush_grid();
}

void BagModel::bagGridChangedBySpecial(const p_bag_content& bag) {
  setExtraCells(bag);
  bagGridChanged(bag.grid_number + getSpecialBagGridNum());
}

void BagModel::setExtraCells(const p_bag_content& bag) {
  ringAddNum_ = bag.ring_grid_num;
  yuekaAddNum_ = bag.yueka_grid_num;
  tequanAddNum_ = bag.tequan_grid_num;
}

// Expects the whole count, extra cells included.
void BagModel::bagGridChanged(int openCount) {
  const int before = bagOpenNum;
  openCount = withinLimits(openCount);
  makeCells(openCount);
  bagOpenNum.setModel(openCount, true);
  updateFull();
  // Cells that were opened or locked are drawn anew.
  const int last = std::min<int>(std::max(before, openCount), cells().size());
  // Covers growth and shrinkage alike: from 40 to 45, or back, cells 41 to 45 are told.
  for (int position = std::min(before, openCount) + 1; position <= last; ++position)
    for (const auto& view : views_) view[position - 1]->changed.emit();
  updatePush_grid();
  dispatchEvent(EventType::BAG_SIZE_CHANGE);
}

void BagModel::makeCells(int openCount) {
  int needed = openCount;
  for (const auto& [id, goods] : goodsById_) needed = std::max<int>(needed, goods->position);
  // With 45 open cells and an item in cell 61, 61 are needed and 80 are made. Existing records are
  // kept for their watchers, and only new ones are created; when the bag shrinks, the last ones
  // are dropped.
  const int wanted = pageEnd(needed), before = getBagGridNum();
  for (auto& view : views_) {
    view.resize(wanted);
    for (int i = before; i < wanted; ++i) {
      view[i] = std::make_shared<GoodsModel>();
      view[i]->position = static_cast<std::int16_t>(i + 1);
    }
  }
}

void BagModel::setCell(int position, const p_goods& record) {
  if (position < 1 || position > MOST_CELLS)
    return Log::warn("bag", "item {} lies in cell {}, which no bag has", record.id, position);
  // An item beyond the last page adds pages: with 20 cells, one in cell 33 makes 40. This works
  // because callers file the item in goodsById_ first, where makeCells looks for the farthest
  // position.
  if (position > getBagGridNum()) makeCells(bagOpenNum);
  cells()[position - 1]->setModel(record);
}

// Items in locked cells take no space: 40 open cells, 38 items in them and 3 behind leave 2. The
// result may drop below 0 while items share a cell.
int BagModel::getRemainingSpace() const {
  // Not by the cells: while a tidy is worked in, two items may stand in one.
  return bagOpenNum - static_cast<int>(std::ranges::count_if(goodsById_, [this](const auto& one) {
           return isBagItemOpen(one.second->position);
         }));
}

// A bag without open cells, as before the login, does not count as full.
void BagModel::updateFull() { isCurBagFull.setModel(bagOpenNum > 0 && getRemainingSpace() <= 0); }

// Clears only while the cell still holds this item. When A in cell 3 and B in cell 7 swap, A's
// update has already written A to cell 7, and B's update must not wipe it.
void BagModel::clearCell(int position, int ifHolding) {
  if (position < 1 || position > static_cast<int>(cells().size())) return;
  if (cells()[position - 1]->id == ifHolding) cells()[position - 1]->setModel(emptyAt(position));
}

void BagModel::setBagShowGoods(View view) {
  // Set first, because getBagShowGoods below picks the view by it.
  shown_ = view;
  if (view == ALL_CELLS) return;
  // For PROP_VIEW the comparison is false, so it collects what is not equipment.
  const auto packed = goodsInCells([&](auto& goods) { return goods.isEquipGoods() == (view == EQUIP_VIEW); });
  const std::vector<GoodsPtr>& shown = getBagShowGoods();
  for (std::size_t i = 0; i < shown.size(); ++i) {
    if (i < packed.size())
      shown[i]->setModel(*packed[i]);
    else if (shown[i]->id != 0)
      shown[i]->setModel(emptyAt(static_cast<int>(i) + 1));
  }
}

std::optional<int> BagModel::getEmptyItemPosition() const {
  for (int position = 1; position <= bagOpenNum; ++position)
    if (cells()[position - 1]->id == 0) return position;
  return {};
}

// --- Buying cells ---

BagModel::GridCost BagModel::getOpenGridCost(int count) const {
  // Prices go by bought cells, so the extra ones are taken off.
  const int base = bagOpenNum - getSpecialBagGridNum();
  GridCost cost;
  for (int cell = base + 1; cell <= base + count; ++cell) {
    // Rounds up to the row: cells 41 to 45 use row 9, cell 46 uses row 10. Each cell adds the
    // price of its row, and a cell without a row adds nothing.
    const PackLatticeRow* row = gameconfig::packLattice[(cell + cellsPerPrice - 1) / cellsPerPrice];
    if (!row) continue;
    cost.gold += row->need_gold;
    cost.items += row->needItem;
  }
  return cost;
}

int BagModel::getMaxOpenNum() const {
  int columns = 0;
  for (const PackLatticeRow& row : gameconfig::packLattice) columns = std::max(columns, row.column);
  return columns * cellsPerPrice + getSpecialBagGridNum();
}

int BagModel::getAddNum(int chosen) const {
  // With a maximum of 200 and 190 open, 5 chosen allow 5 more, 8 chosen allow 2, and 10 or more
  // allow none.
  return std::clamp(getMaxOpenNum() - bagOpenNum - chosen, 0, cellsPerPrice);
}

// --- What the bag window remembers, pushes of the main screen ---

void BagModel::setBagItemClick(GoodsPtr cell) {
  // Stored before the signal, so a listener that calls getCurrentItemModel gets the same cell.
  clicked_ = std::move(cell);
  bag_Item_Click.emit(clicked_);
}

void BagModel::updatePush_grid() const { dispatchEvent(EventType::BAG_IS_FULL_WARN, getRemainingSpace()); }

void BagModel::updateJulingzhus(int itemTypeId, int itemNum, int vipFetchesLeft) {
  orbs_ = {itemTypeId, itemNum};
  remain_vip_fetch_num = vipFetchesLeft;
  updatePush_julingzhu();
}

void BagModel::updatePush_julingzhu() const {
  constexpr int orbPush = 15;
  if (!orbs_) return storePorts.removePush(orbPush);
  // The type is captured by value, so the callback does not depend on orbs_, which clearModel
  // resets.
  storePorts.addPush(orbPush, [typeId = orbs_->itemTypeId] {
    dispatchEvent(EventType::OPEN_CLOSE_JULINGZHUVIEW, {.data = OrbWindow{true, GoodsModel(typeId)}});
  });
}
