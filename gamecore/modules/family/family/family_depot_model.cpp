/*
 * Keeps the two sides of the depot window: left_ holds copies of the bag's goods that may be put
 * in, and stored_ all goods of the depot. right_ is the part of stored_ that passes the filters,
 * sorted and cut to the size of the grid, and shares its objects. The functions that change
 * stored_ or switch a filter end in or pass through refreshDataBySelectLim, which rebuilds right_
 * and emits rightChanged. The left side is rebuilt separately by updateDepotLeftGoods.
 */
#include "gamecore/modules/family/family/family_depot_model.h"

#include <fmt/format.h>

#include <algorithm>

#include "gamecore/common/calendar.h"
#include "gamecore/config/tables/family_depot_clean.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/family/family/family_model.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"

namespace {

// Serves two rules: the lowest level of goods that may be put in, and the exact level of materials
// for composing.
constexpr int lowestDepotLevel = 60;

/// Unknown types first, then by rebirth grade, level and class; as many as a grid holds.
void arrangeForDepot(std::vector<GoodsPtr>& goods) {
  std::stable_sort(goods.begin(), goods.end(), [](const GoodsPtr& first, const GoodsPtr& second) {
    const GoodsModel &a = *first, &b = *second;
    const ItemVoRow &typeA = *a.itemConfig, &typeB = *b.itemConfig;
    if ((typeA.typeid_ == 0) != (typeB.typeid_ == 0)) return typeA.typeid_ == 0;
    // Higher grades and levels come first, and the grade outweighs the level: grade 2 at level 60
    // precedes grade 1 at level 80. Goods equal in all four keys keep their order, as the sort is
    // stable.
    if (typeA.gradeNeed != typeB.gradeNeed) return typeA.gradeNeed > typeB.gradeNeed;
    if (a.level != b.level) return a.level > b.level;
    return typeA.category_limit < typeB.category_limit;
  });
  // Cut only after sorting, so that what doesn't fit is the end of the order.
  if (goods.size() > FamilyDepotModel::cells) goods.resize(FamilyDepotModel::cells);
}

}  // namespace

void FamilyDepotModel::updateDepotLeftGoods(int leftOutId) {
  left_.clear();
  for (const GoodsPtr& goods : BagModel::getInstance().getAllBagGoodsByBagPosition()) {
    // Only equipment that is worth contribution and has reached the lowest level; the test below
    // also drops bound goods and the item named by leftOutId.
    const bool wanted =
        goods->itemConfig->family_cont > 0 && goods->level >= lowestDepotLevel && goods->isEquipGoods();
    // A copy, since the bag uses its cells again.
    if (wanted && goods->id > 0 && goods->id != leftOutId && !goods->bind)
      left_.push_back(std::make_shared<GoodsModel>(*goods));
  }
  arrangeForDepot(left_);
  leftChanged.emit();
}

void FamilyDepotModel::initDepotRightData(const std::vector<p_goods>& items) {
  stored_.clear();
  for (const p_goods& item : items) stored_.push_back(std::make_shared<GoodsModel>(item));
  refreshDataBySelectLim();
  // Emitted after the refresh, so that listeners find right_ already filled.
  init_depotright_goods.emit();
}

void FamilyDepotModel::addFamilyDepotRightGood(const p_goods& item) {
  stored_.push_back(std::make_shared<GoodsModel>(item));
  refreshDataBySelectLim();
  // The item just put in is left out on the left, even if the bag still lists it.
  updateDepotLeftGoods(putInItemId);
}

GoodsPtr FamilyDepotModel::removeDepotRightGood(int itemId) {
  const auto isIt = [&](const GoodsPtr& goods) { return goods->id == itemId; };
  // Must be looked up before the refresh rebuilds right_. The result is null for goods hidden by a
  // filter or cut from the grid, although they are removed from stored_ all the same.
  const auto shown = std::ranges::find_if(right_, isIt);
  GoodsPtr removed = shown == right_.end() ? nullptr : *shown;
  std::erase_if(stored_, isIt);
  refreshDataBySelectLim();
  return removed;
}

void FamilyDepotModel::updateDepotRightByCompose(const m_fmldepot_compose_toc& reply) {
  std::erase_if(stored_,
                [&](const GoodsPtr& goods) { return std::ranges::count(reply.del_list, goods->id) > 0; });
  for (const p_goods& item : reply.add_list) stored_.push_back(std::make_shared<GoodsModel>(item));
  refreshDataBySelectLim();
}

void FamilyDepotModel::showOnlyAffordable(bool on) {
  onlyAffordable_ = on;
  refreshDataBySelectLim();
}

void FamilyDepotModel::showOnlyMyClass(bool on) {
  onlyMyClass_ = on;
  refreshDataBySelectLim();
}

void FamilyDepotModel::followContribution() {
  // Spares a rebuild unless the contribution matters to the filter and differs from the one last
  // used.
  if (onlyAffordable_ && filteredFor_ != FamilyModel::getInstance().getMySelfFamilyContribution())
    refreshDataBySelectLim();
}

// Resets the flags alone; right_ keeps its content until the next refresh.
void FamilyDepotModel::clearSelect() { onlyAffordable_ = onlyMyClass_ = isSelectDestroy = false; }

std::optional<std::string> FamilyDepotModel::whyNotCompose() const {
  // Counts stored_ and not right_, so the filters have no influence. An empty result means that
  // composing is allowed.
  if (stored_.size() >= cells) return "帮会仓库已满，请先预留至少一个格子";
  const auto isMaterial = [](const GoodsPtr& goods) { return goods->level == lowestDepotLevel; };
  if (std::ranges::count_if(stored_, isMaterial) < 3) return "合成材料不足";
  return {};
}

std::optional<std::string> FamilyDepotModel::whyNotDestroy(const GoodsModel& goods) {
  const int grade = goods.itemConfig->gradeNeed;
  const FamilyDepotCleanRow* row = gameconfig::family_depot_clean[grade];
  // Free to destroy if the grade has no row, the server is merged or the days have passed. The
  // comparison is strict: with open_day 7, day 7 is still refused and day 8 is not.
  if (!row || GameGlobal.isMerge.value_or(false) || GameUtil::getFewDaysAfterOpenServer() > row->open_day)
    return {};
  return fmt::format("开服{}天后才可以摧毁{}转装备", row->open_day, grade);
}

bool FamilyDepotModel::isMyJobAndCanDuiHuan(const GoodsModel& goods, int contribution) const {
  // A filter that is off lets everything pass; with both on, goods must satisfy both.
  return (!onlyMyClass_ || goods.itemConfig->category_limit == myRole.category) &&
         (!onlyAffordable_ || goods.itemConfig->family_cont <= contribution);
}

void FamilyDepotModel::refreshDataBySelectLim() {
  // Noted for followContribution, which compares it with the current contribution.
  filteredFor_ = FamilyModel::getInstance().getMySelfFamilyContribution();
  right_.clear();
  for (const GoodsPtr& goods : stored_)
    if (isMyJobAndCanDuiHuan(*goods, filteredFor_)) right_.push_back(goods);
  arrangeForDepot(right_);
  rightChanged.emit();
}
