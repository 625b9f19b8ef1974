/*
 * Holds 256 cell records that are created once and refilled in place, so a pointer to a cell stays
 * valid while its content changes. Content and open count arrive separately, and it is the count
 * that marks the depot as known.
 */
#include "gamecore/modules/items/depot/depot_model.h"

#include <algorithm>

#include "gamecore/config/tables/depot_extend.h"
#include "gamecore/log/log.h"

DepotModel::DepotModel() {
  for (std::int16_t position = 1; position <= CELLS; ++position) {
    cells_.push_back(std::make_shared<GoodsModel>());
    cells_.back()->position = position;
  }
}

void DepotModel::clearModel() {
  setGoods({});
  setDepotOpenedCount(0);
  // Has to come last, because setDepotOpenedCount() has just marked the depot as known.
  needRequest_ = true;
}

GoodsPtr DepotModel::getGoodsById(int id) const {
  const auto found = std::ranges::find(cells_, id, &GoodsModel::id);
  // Empty cells have id 0, so a search for 0 could find one of them; null is returned instead.
  return id == 0 || found == cells_.end() ? nullptr : *found;
}

void DepotModel::setDepotOpenedCount(int count) {
  const int before = std::exchange(openedCount_, std::clamp(count, 0, CELLS));
  if (openedCount_ != count) Log::warn("depot", "a depot can't have {} cells", count);
  needRequest_ = false;
  // Only cells that open or close are notified. From 10 to 15 these are indices 10 to 14, and the
  // same ones when the count falls back.
  for (int i = std::min(before, openedCount_); i < std::max(before, openedCount_); ++i)
    cells_[i]->changed.emit();
  updateOpen.emit();
}

void DepotModel::setGoods(std::span<const p_goods> records) {
  for (const GoodsPtr& cell : cells_)
    if (cell->id != 0) removeDepotModel(cell->position);
  for (const p_goods& record : records) updateDepotModel(record);
}

void DepotModel::updateDepotModel(const p_goods& record) {
  if (record.position < 1 || record.position > CELLS)
    return Log::warn("depot", "item {} skipped: there is no cell {}", record.id, record.position);
  if (record.num > 0)
    cells_[record.position - 1]->setModel(record);
  else
    removeDepotModel(record.position);
}

void DepotModel::removeDepotModel(int position) {
  // The position survives the reset, since a click on an empty cell works out its row from it.
  cells_[position - 1]->setModel({.position = static_cast<std::int16_t>(position)});
}

int DepotModel::getDepotMaxCount() {
  int rows = 0;
  for (const DepotExtendRow& row : gameconfig::depotExtend) rows = std::max(rows, row.rows);
  return std::min(rows * PER_LINE_NUM, CELLS);
}

DepotModel::RowCost DepotModel::getOpenGridCost(int row) {
  const DepotExtendRow* price = gameconfig::depotExtend[row];
  return price ? RowCost{price->needGold, price->needItem} : RowCost{200, 1};
}

DepotModel::RowCost DepotModel::costUpTo(int row) const {
  RowCost total;
  // With 10 cells open and row 4 asked for, this starts at row 3 and adds rows 3 and 4. A row that
  // is already open gives a total of zero.
  for (int closed = rowOf(openedCount_) + 1; closed <= row; ++closed) {
    const RowCost cost = getOpenGridCost(closed);
    total = {total.gold + cost.gold, total.items + cost.items};
  }
  return total;
}
