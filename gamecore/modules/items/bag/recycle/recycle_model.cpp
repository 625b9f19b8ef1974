/*
 * Decides which pieces of the bag can be recycled by matching them against the groups of the
 * equipRecycleShow table. For the useless equipment a group first has to be open today; takes then
 * tests a piece against it, and getRecycleDataByType runs that test over the bag. Nothing is
 * stored here: the functions read the tables, the bag and the day anew on each call.
 */
#include "gamecore/modules/items/bag/recycle/recycle_model.h"

#include <unordered_set>

#include "gamecore/common/calendar.h"
#include "gamecore/common/item_kinds.h"
#include "gamecore/common/judgements.h"
#include "gamecore/config/cells.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/stores/bag_model.h"

namespace {

constexpr int warGods = 10;  // as a class

bool isOreGroup(const EquipRecycleShowRow& group) { return group.kuangshi != "0"; }

// A group with hefu 1 is open on a merged server whatever its days. Otherwise the numbers 3 and 7
// open it on days 3 to 7, 3 and 0 from day 3 without end, and fewer than two numbers leave it
// always open.
bool isOpenToday(const EquipRecycleShowRow& group) {
  if (group.hefu == 1 && GameGlobal.isMerge.value_or(false)) return true;
  const std::vector<std::int64_t> days = gameconfig::numbers(group.openday);
  if (days.size() < 2) return true;
  const int today = GameUtil::getFewDaysAfterOpenServer2();
  return days[0] <= today && (days[1] == 0 || today <= days[1]);
}

/// By rebirth grade or by level; `withoutLevels` is the answer of a group that names neither.
bool fits(const EquipRecycleShowRow& group, const ItemVoRow& item, bool withoutLevels) {
  // A rebirth grade above 0 settles the matter alone; the level range is then not looked at.
  if (group.zhuansheng > 0) return item.gradeNeed == group.zhuansheng;
  const auto levels = gameconfig::range(group.lev);
  return levels ? levels->holds(item.levelNeed) : withoutLevels;
}

bool takes(const EquipRecycleShowRow& group, const GoodsModel& goods) {
  const ItemVoRow& item = *goods.itemConfig;
  // The order matters: an ore group goes by type id alone, and a war god group returns before the
  // tests for ordinary equipment, which would refuse its pieces.
  if (isOreGroup(group)) return std::ranges::count(gameconfig::numbers(group.kuangshi), goods.typeid_) > 0;
  if (group.career == warGods)
    return item.category_limit == warGods && !GameUtil::isHaveBestZhanshenEquip(goods);
  if (itemKind::isFuwenEquip(goods.type) || itemKind::isShenzhuang(goods.type)) return false;
  return !GameUtil::isImproved(goods) && item.category_limit != warGods && fits(group, item, true) &&
         !GameUtil::isHaveBestEquip(goods, true) && !GameUtil::isForNextHero(goods);
}

}  // namespace

std::vector<const EquipRecycleShowRow*> RecycleModel::getEquipRecycleConfig() {
  std::vector<const EquipRecycleShowRow*> open;
  for (const EquipRecycleShowRow& group : gameconfig::equipRecycleShow)
    if (isOpenToday(group)) open.push_back(&group);
  std::ranges::sort(open, {}, &EquipRecycleShowRow::id);
  return open;
}

std::vector<GoodsPtr> RecycleModel::getRecycleDataByType(const EquipRecycleShowRow& group, int limit) {
  std::vector<GoodsPtr> taken;
  for (const GoodsPtr& goods : BagModel::getInstance().getAllBagRecycle()) {
    if (takes(group, *goods)) taken.push_back(goods);
    if (limit > 0 && std::ssize(taken) >= limit) break;
  }
  return taken;
}

bool RecycleModel::getItemOpenRecycle(const GoodsModel& item) {
  for (const EquipRecycleShowRow& group : gameconfig::equipRecycleShow)
    if (fits(group, *item.itemConfig, false)) return isOpenToday(group);
  return false;
}

std::vector<GoodsPtr> RecycleModel::uselessEquipment() {
  std::vector<GoodsPtr> useless;
  // Two groups may take the same piece; it keeps the place that the group with the lower id gave
  // it.
  std::unordered_set<int> seen;
  for (const EquipRecycleShowRow* group : getEquipRecycleConfig()) {
    if (isOreGroup(*group)) continue;
    for (const GoodsPtr& goods : getRecycleDataByType(*group))
      if (seen.insert(goods->id).second) useless.push_back(goods);
  }
  return useless;
}
