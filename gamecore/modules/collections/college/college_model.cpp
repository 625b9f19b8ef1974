/*
 * Keeps the latest server record of each furnace slot and works out from the step tables which
 * step comes next, whether it can be paid and what it gives. setCollegeInfoList checks records
 * against the tables before storing them, then emits changed. The static step functions work on
 * any record they are given, while those that take just a slot type look up the stored record
 * first and cope with there being none.
 */
#include "gamecore/modules/collections/college/college_model.h"

#include <algorithm>

#include "gamecore/common/by_class.h"
#include "gamecore/common/calendar.h"
#include "gamecore/common/level_star.h"
#include "gamecore/common/system_open.h"
#include "gamecore/config/attributes.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/school_base.h"
#include "gamecore/log/log.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_model.h"

bool CollegeModel::isCollegeType(int type) { return gameconfig::school_base[type] != nullptr; }

int CollegeModel::getOrder(int type) {
  const auto slot = std::ranges::find_if(collegeSlots, [type](auto& one) { return one.type == type; });
  // The order is the place in collegeSlots, counted from 1. An unknown type gets 1 too, so the
  // result does not tell it from the first slot.
  return slot == collegeSlots.end() ? 1 : static_cast<int>(slot - collegeSlots.begin()) + 1;
}

int CollegeModel::getOpenDay(int type) {
  const SchoolBaseRow* base = gameconfig::school_base[type];
  // A type without a row gets a day that no server reaches, so it stays closed.
  return base ? base->open_days : INT32_MAX;
}

bool CollegeModel::isOpenCollege() {
  constexpr int system = 79;
  // The day of the blood slot opens the furnace as a whole, together with the system's own
  // condition; the other slots can have later days.
  return GameUtil::getFewDaysAfterOpenServer() >= getOpenDay(CollegeSlot::Blood) &&
         GameUtil::isOpenSystem(system, "神炉", true);
}

void CollegeModel::setCollegeInfoList(std::span<const p_school_info> list) {
  // A record that matches no row is logged and skipped, and its slot keeps what it held. Slots
  // absent from the list are kept as well, which is why a single changed record can come through
  // here as a list of one.
  for (const p_school_info& record : list) {
    if (isCollegeType(record.type) && getCurrentRow(record))
      slots_[record.type] = record;
    else
      Log::warn("college", "slot {} has no level {} star {}", record.type, record.level, record.star);
  }
  changed.emit();
}

void CollegeModel::changeCollegeInfoListByType(const p_school_info& record) {
  setCollegeInfoList({&record, 1});
  // Sent after the record is stored, so listeners that ask the model find the new step.
  RoleModel::getInstance().strongerNotice.emit(record.type);
}

const p_school_info* CollegeModel::getCollegeInfoListByType(int type) const {
  const auto slot = slots_.find(type);
  return slot == slots_.end() ? nullptr : &slot->second;
}

const SchoolRow* CollegeModel::getCurrentRow(const p_school_info& record) {
  // Level and star are raised to at least 1, so a record with level 0 and star 0 reads the row of
  // level 1, star 1.
  return gameconfig::schoolSteps[record.type][std::max(record.level, 1)][std::max(record.star, 1)];
}

const SchoolRow* CollegeModel::getNextRow(const p_school_info& record) {
  const SchoolRow* now = getCurrentRow(record);
  // With status 0 the row on which the record stands is itself the step still to be paid for.
  if (!now || record.status == 0) return now;
  const auto& ladder = gameconfig::schoolSteps[record.type];
  const auto [level, star] = nextStep(ladder, {now->level, now->star});
  // If the ladder leads back to the same row, there is no step above it, and null says so.
  return ladder[level][star] == now ? nullptr : ladder[level][star];
}

bool CollegeModel::canPay(const p_school_info& record) {
  const SchoolRow* next = getNextRow(record);
  // Without a next step the answer is false, however much exp the record holds.
  return next && record.exp >= next->need_exp;
}

CollegeModel::Step CollegeModel::getCurrentData(int type) const {
  const p_school_info* record = getCollegeInfoListByType(type);
  return record ? getCurrentData2(*record) : Step{};
}

CollegeModel::Step CollegeModel::getCurrentData2(const p_school_info& record) {
  const SchoolRow* row = getCurrentRow(record);
  return row ? Step{row->id, record.status != 0} : Step{};
}

std::vector<AttributeLine> CollegeModel::getAtrConfig(const SchoolRow& step) {
  const ItemVoRow* item = gameconfig::itemVO[step.id];
  if (!item) return {};
  std::vector<AttributeLine> lines;
  const auto range = [&](std::string_view name, int lowest, int highest) {
    // A range is kept if either end is above 0, so 0 to 5 still gets a line; a range of zeros is
    // left out.
    if (lowest > 0 || highest > 0) lines.push_back(AttributeLine::range(name, lowest, highest));
  };
  const auto number = [&](std::string_view name, int value) {
    if (value > 0) lines.push_back({name, std::to_string(value)});
  };
  const auto share = [&](std::string_view name, int value) {
    if (value > 0) lines.push_back({name, shareText(value)});
  };

  using enum CollegeSlot::Type;
  const int type = step.type, category = myRole.category;
  const auto [lowest, highest] = gameconfig::attackOf(*item, category);
  // The type decides which values are listed, even if the item has others. Jade can give four
  // lines: attack, both defences and the PK share. The soul bead can give two, and the category
  // chooses the name of the attack.
  if (type == Blood) number("生   命", item->hp[category]);
  if (type == Gem || type == Jade)
    range(ofClass(category, "物理攻击", "法术攻击", "道术攻击"), lowest, highest);
  if (type == Shield || type == Jade) range("物理防御", item->min_defence, item->max_defence);
  if (type == MagicShield || type == Jade) range("魔法防御", item->min_mofang, item->max_mofang);
  if (type == SoulBead) share("暴击几率", item->crit);
  if (type == SoulBead) number("暴击伤害", item->crit_damage);
  if (type == Jade) share("PK伤害", item->pk_amplify);
  if (type == Pendant) number("PK减免", item->pk_immune);
  return lines;
}

bool CollegeModel::getOneRedPoint(int type) const {
  const p_school_info* record = getCollegeInfoListByType(type);
  // Enough exp alone does not light the point: the slot's own day must have come, and the furnace
  // as a whole must be open.
  return record && canPay(*record) && GameUtil::getFewDaysAfterOpenServer() >= getOpenDay(type) &&
         isOpenCollege();
}

bool CollegeModel::getRedPoint() const {
  return std::ranges::any_of(collegeSlots, [this](auto& slot) { return getOneRedPoint(slot.type); });
}
