/*
 * Answers which worn pieces can be deified, how far the suit has come and whether the system is
 * open. The shared state is the set `deified`, which is_suit consults. getDeifyEnableEquips
 * supplies the filtered and sorted pieces from which lowestPiece picks; the suit level and the red
 * point both rest on that pick.
 */
#include "gamecore/modules/forge/suit/suit_model.h"

#include <fmt/format.h>

#include <algorithm>

#include "gamecore/common/calendar.h"
#include "gamecore/config/tables/functionopenday.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_model.h"

std::vector<GoodsPtr> SuitModel::getDeifyEnableEquips() const {
  auto pieces = RoleModel::getInstance().getLoadedEquips();
  std::erase_if(pieces, [](const GoodsPtr& piece) { return !getEquipDeifyConfigById(piece->typeid_); });
  // false sorts before true: an undeified piece at 2103 comes before a deified one at 2101.
  std::ranges::sort(
      pieces, {}, [this](const GoodsPtr& piece) { return std::pair(is_suit(*piece), piece->loadposition); });
  return pieces;
}

int SuitModel::getDeifyEquipNum() const {
  return static_cast<int>(std::ranges::count_if(RoleModel::getInstance().getLoadedEquips(),
                                                [this](const GoodsPtr& piece) { return is_suit(*piece); }));
}

GoodsPtr SuitModel::lowestPiece(bool isDeified) const {
  GoodsPtr lowest;
  for (const GoodsPtr& piece : getDeifyEnableEquips())
    if (is_suit(*piece) == isDeified &&
        (!lowest || piece->itemConfig->gradeNeed < lowest->itemConfig->gradeNeed))
      lowest = piece;
  return lowest;
}

int SuitModel::getSuitLevel() const {
  const GoodsPtr piece = lowestPiece(true);
  // lowestPiece sees only pieces with a deify row, so the lookup finds one.
  return piece ? getEquipDeifyConfigById(piece->typeid_)->level : 0;
}

SuitModel::Conditions SuitModel::getOpenSysConditions() {
  for (const FunctionopendayRow& row : gameconfig::functionopenday)
    if (row.xitong == 1) return {row.zhuansheng, row.days};
  // Without a row for system 1 the defaults hold: grade 3 and day 11.
  return {};
}

std::string SuitModel::whyClosed() {
  const auto [grade, day] = getOpenSysConditions();
  if (myRole.grade < grade) return fmt::format("转生等级达到{}级开启", grade);
  // The day counts only on a server that isn't merged; an unset isMerge is taken as not merged.
  if (GameUtil::getFewDaysAfterOpenServer() < day && !GameGlobal.isMerge.value_or(false))
    return fmt::format("开服第{}天开启", day);
  return "";
}

bool SuitModel::isNotice() const {
  // Only the lowest undeified piece is weighed, even if the material would suffice for a higher
  // one.
  const GoodsPtr piece = whyClosed().empty() ? lowestPiece(false) : nullptr;
  const ShenzhuangVoRow* row = piece ? getEquipDeifyConfigById(piece->typeid_) : nullptr;
  return row && BagModel::getInstance().getAllGoodsBy410(row->item1) >= row->num1;
}
