/*
 * Decides from myRole, the bag and the exchange count whether a rebirth is possible and whether
 * the notice shows.
 */
#include "gamecore/modules/growth/realm/realm_model.h"

#include <algorithm>

#include "gamecore/config/tables/grade_vo.h"
#include "gamecore/modules/growth/realm/realm.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"

int RealmModel::getNeedExp(int grade) {
  const GradeVoRow* next = gameconfig::gradeVO[grade + 1];
  return next ? next->need_xiuwei : 0;
}

bool RealmModel::canLevelUp() {
  // The last-grade test is needed because getNeedExp gives 0 there, which any cultivation would
  // meet.
  return !RealmGrades::isLastGrade(myRole.grade) && myRole.cur_cultivation >= getNeedExp(myRole.grade);
}

bool RealmModel::hasRealmGoods() {
  return std::ranges::any_of(
      potions, [](Potion potion) { return BagModel::getInstance().hasBagGoodsNumByTypeid(potion.typeId); });
}

void RealmModel::setRealmConversionTime(int count) {
  conversionTime_ = std::max(count, 0);
  conversionsChanged.emit();
  setNotice();
}

void RealmModel::setNotice() {
  const bool open = myRole.level >= openLevel && !RealmGrades::isLastGrade(myRole.grade);
  // One reason suffices, but none counts below openLevel or at the last grade.
  notice_.set(open && (conversionTime_ > 0 || canLevelUp() || hasRealmGoods()));
}
