/*
 * Works out what the next level of a heirloom slot costs, whether the bag can pay for it, and
 * which characters have such a step waiting. The static queries read the tables, the shown
 * character and the bag at each call. The red-point flags are kept instead: checkNotice refreshes
 * all three and then emits checked, so its listeners read finished flags.
 */
#include "gamecore/modules/collections/chuanshi/chuanshi_model.h"

#include <algorithm>
#include <set>

#include "gamecore/common/heroes.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/system_open_level.h"
#include "gamecore/modules/collections/chuanshi/heirloom_suits.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/notices.h"

namespace {

// Level 1 is paid from consume_items, later levels from upgrade_consume_items. Cutting or padding
// the cost to two numbers keeps the reads below in range; a missing cost becomes material 0, count
// 0.
ChuanshiModel::Step heirloomStepTo(const EquipHeirloomRow& row) {
  std::vector<std::int64_t> cost =
      gameconfig::numbers(row.level == 1 ? row.consume_items : row.upgrade_consume_items);
  cost.resize(2);
  return {row.equip_type_id, static_cast<int>(cost[0]), static_cast<int>(cost[1])};
}

}  // namespace

bool ChuanshiModel::checkOpen(bool silent) {
  constexpr int system = 81;
  const SystemOpenLevelRow* row = gameconfig::systemOpenLevel[system];
  // A system without a row counts as open. Otherwise level and grade must both reach their bounds,
  // and the tip names the level first if both fall short.
  if (!row || (myRole.level >= row->openLevel && myRole.grade >= row->openGrade)) return true;
  if (silent) return false;
  ui::showTip(myRole.level < row->openLevel
                  ? fmt::format("角色等级未达{}级, 轩辕系统未开启", row->openLevel)
                  : fmt::format("转生等级未达{}转, 轩辕系统未开启", row->openGrade));
  return false;
}

bool ChuanshiModel::isMaterial(int typeId) {
  static const std::set<int> materials = [] {
    std::set<int> all;
    for (const EquipHeirloomRow& row : gameconfig::equip_heirloom) all.insert(heirloomStepTo(row).material);
    return all;
  }();
  return materials.contains(typeId);
}

int ChuanshiModel::getEquipLevel(const ShownCharacter& who, int position) {
  const GoodsPtr piece = who.getModel(position);
  return piece->id == 0 ? 0 : piece->itemConfig->level;
}

std::optional<ChuanshiModel::Step> ChuanshiModel::getNextStep(const ShownCharacter& who, int position) {
  // An empty slot has level 0 and so looks up level 1, its activation; a piece of level 4 looks up
  // level 5. No row there means that nothing follows.
  const EquipHeirloomRow* row =
      gameconfig::heirlooms[who.category()][position][getEquipLevel(who, position) + 1];
  return row ? std::optional(heirloomStepTo(*row)) : std::nullopt;
}

bool ChuanshiModel::canLevelup(const ShownCharacter& who, int position) {
  const std::optional<Step> step = getNextStep(who, position);
  return step && BagModel::getInstance().getBagGoodsNumByTypeid(step->material) >= step->count;
}

void ChuanshiModel::checkNotice() {
  const std::array<bool, 3> before = notices_;
  for (int index = 1; index <= 3; ++index) {
    const auto canRise = [index](int position) { return canLevelup(ShownCharacter(index), position); };
    // Characters count from 1 and flags from 0, so character 3 is kept in notices_[2].
    notices_[index - 1] =
        GameUtil::isOpenHero(index) && std::ranges::any_of(Heirlooms::loadpositionList, canRise);
  }
  // The main interface hears of changed flags only, but checked goes out each time, since amounts
  // and pieces can change while the flags stay the same.
  if (notices_ != before) Dispatcher::dispatchEvent(EventType::UPDATE_MAINUI_RED_POINT, "role");
  checked.emit();
}

bool ChuanshiModel::hasNotice() const { return std::ranges::count(notices_, true) > 0 && checkOpen(true); }
