#include "gamecore/modules/collections/college/college_model.h"

#include <algorithm>

#include "gamecore/config/tables/school.h"
#include "gamecore/config/tables/school_base.h"
#include "gamecore/stores/role_model.h"

bool CollegeModel::isCollegeType(int type) { return gameconfig::school_base[type] != nullptr; }

void CollegeModel::setCollegeInfoList(std::span<const p_school_info> list) {
  for (const p_school_info& record : list)
    if (isCollegeType(record.type)) slots_[record.type] = record;
  changed.emit();
}

void CollegeModel::changeCollegeInfoListByType(const p_school_info& record) {
  setCollegeInfoList({&record, 1});
  RoleModel::getInstance().strongerNotice.emit(record.type);
}

const p_school_info* CollegeModel::getCollegeInfoListByType(int type) const {
  const auto slot = slots_.find(type);
  return slot == slots_.end() ? nullptr : &slot->second;
}

CollegeModel::Step CollegeModel::getCurrentData(int type) const {
  const p_school_info* record = getCollegeInfoListByType(type);
  return record ? getCurrentData2(*record) : Step{};
}

CollegeModel::Step CollegeModel::getCurrentData2(const p_school_info& record) {
  const SchoolRow* row =
      gameconfig::schoolSteps[record.type][std::max(record.level, 1)][std::max(record.star, 1)];
  return row ? Step{row->id, record.status != 0} : Step{};
}
