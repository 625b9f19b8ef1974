/*
 * Holds a level for each equipment slot of each character and derives attack, power and red points
 * from it. kind_ says which table, which list of other players and which hint a store uses, so one
 * class serves several kinds of fostering; ZhuLingModel adds its own conditions. The red points
 * are a stored result: after levels, material or the role's grade change, checkNotice must run
 * before isNotice can tell the new state.
 */
#include "gamecore/modules/forge/duanzao/slot_foster_model.h"

#include "gamecore/common/main_notice.h"
#include "gamecore/common/system_open.h"
#include "gamecore/config/tables/slot_zhuling_open.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/modules/characters/role/other_role_model.h"
#include "gamecore/modules/characters/role/shown_character.h"
#include "gamecore/stores/my_role.h"

namespace {

bool isWithinReach(const SlotReinforceRow& row) {
  return myRole.level >= row.need_level && myRole.grade >= row.need_grade;
}

}  // namespace

bool SlotFosterModel::knows(const p_slot_foster& record) const {
  return std::ranges::count(slotOrder, record.slot) > 0 && (record.foster_lv == 0 || rowOf(record.foster_lv));
}

void SlotFosterModel::setSlots(int hero, const Slots& records) {
  // Slots missing from the records thereby fall back to level 0.
  for (const int slot : slotOrder) levels_.erase({hero, slot});
  for (const p_slot_foster& record : records) setSlot(hero, record);
}

int SlotFosterModel::getLevelByPos(int slot, int hero) const {
  // Looked up with find, so that asking for an unfostered slot adds no entry.
  const auto found = levels_.find({hero, slot});
  return found == levels_.end() ? 0 : found->second;
}

int SlotFosterModel::getTotalLevel(int hero) const {
  int sum = 0;
  for (const int slot : slotOrder) sum += getLevelByPos(slot, hero);
  return sum;
}

std::int64_t SlotFosterModel::getTotalPower(int hero) const {
  std::int64_t sum = 0;
  for (const int slot : slotOrder)
    if (const SlotReinforceRow* row = rowOf(getLevelByPos(slot, hero))) sum += row->combat_power;
  return sum;
}

// The main role's pieces are read from this store, those of others from the player being looked
// at. Without a matching record the level is 0.
int SlotFosterModel::getLevelByModule(const p_goods& worn, int hero) const {
  if (worn.roleid == myRole.role_id) return getLevelByPos(worn.loadposition, hero);
  if (const p_other_role_info* other = OtherRoleModel::getInstance().character(hero))
    for (const p_slot_foster& record : other->*kind_.ofOthers)
      if (record.slot == worn.loadposition) return record.foster_lv;
  return 0;
}

int SlotFosterModel::getMaxAttack(const p_goods& worn, int hero) const {
  const ShownCharacter wearer(hero,
                              worn.roleid == myRole.role_id ? nullptr : OtherRoleModel::getInstance().shown);
  const auto attacks = getAttByLevel(getLevelByModule(worn, hero));
  // The order of getAttByLevel matters here: attack for class 1, magic for 2, daoshu for the rest.
  return attacks[wearer.category() == 1 ? 0 : wearer.category() == 2 ? 1 : 2].value;
}

std::array<SlotFosterModel::Attribute, 3> SlotFosterModel::getAttByLevel(int level) const {
  // Level 0 has no row; an empty one stands in, so callers still get three attributes.
  const SlotReinforceRow row = rowOf(level) ? *rowOf(level) : SlotReinforceRow{};
  return {{{"最大攻击", row.max_attack}, {"最大魔法", row.max_magic}, {"最大道术", row.max_daoshu}}};
}

int SlotFosterModel::getMaxLevel() const {
  int highest = 0;
  // The whole table is searched, so its order doesn't matter.
  for (const SlotReinforceRow& row : *kind_.ladder)
    if (isWithinReach(row)) highest = std::max(highest, row.level);
  return highest;
}

int SlotFosterModel::material() const { return rowOf(1) ? rowOf(1)->cost_item_id : 0; }

int SlotFosterModel::getDefaultPos(int hero) const {
  int chosen = slotOrder.front();
  // The comparison is strict, so the earlier slot wins a tie: levels 5, 4, 4 choose the second.
  for (const int slot : slotOrder)
    if (getLevelByPos(slot, hero) < getLevelByPos(chosen, hero) && getPosIsOpen(slot)) chosen = slot;
  return chosen;
}

// Only the slot that getDefaultPos picks is tried. At level 4 the row of level 5 sets the
// conditions and the cost; at the top there is no next row and the answer is false.
bool SlotFosterModel::canRise(int hero) const {
  const SlotReinforceRow* next = rowOf(getLevelByPos(getDefaultPos(hero), hero) + 1);
  return next && isWithinReach(*next) &&
         BagModel::getInstance().getAllGoodsBy410(next->cost_item_id) >= next->cost_item_num;
}

void SlotFosterModel::checkNotice() {
  // Without a change no event goes out, which keeps frequent bag changes cheap.
  if (!redPointNotices_.update([this](int hero) { return canRise(hero); })) return;
  Dispatcher::dispatchEvent(EventType::ADD_REMOVE_NOTIFY_DATA, {kind_.hint, redPointNotices_.any()});
  Dispatcher::dispatchEvent(EventType::UPDATE_MAINUI_RED_POINT, "duanzao");
}

bool SlotFosterModel::isNotice() const {
  // Whether the system is open is asked at each call, not stored with the points.
  return redPointNotices_.any() && GameUtil::checkSystemOpen(system());
}

bool SlotFosterModel::isNoticeByIndex(int hero) const {
  return redPointNotices_.of(hero) && GameUtil::checkSystemOpen(system());
}

bool ZhuLingModel::getPosIsOpen(int slot) const {
  const SlotZhulingOpenRow* row = gameconfig::slot_zhuling_open[slot];
  // A slot without a row counts as closed.
  return row && myRole.level >= row->level && myRole.grade >= row->grade;
}

std::string ZhuLingModel::getWarnStr(int slot) {
  const SlotZhulingOpenRow* row = gameconfig::slot_zhuling_open[slot];
  std::string text = "你未满足";
  // Both conditions may be named: lacking level 80 and grade 3 gives "80级3转".
  if (row && myRole.level < row->level) text += fmt::format("{}级", row->level);
  if (row && myRole.grade < row->grade) text += fmt::format("{}转", row->grade);
  return text + "!";
}

bool ZhuLingModel::canRise(int hero) const {
  const SystemOpenLevelRow* gate = gameconfig::systemOpenLevel2[system()];
  // The level gate comes on top of the common conditions; without a row for the system it is left
  // out.
  return (!gate || myRole.level >= gate->openLevel) && SlotFosterModel::canRise(hero);
}
