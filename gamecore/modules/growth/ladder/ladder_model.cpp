/*
 * Keeps the last record of each character and derives step, cost and red points from it and the
 * ladder's table. New records are stored first, then announced, then the red points are
 * recomputed, so listeners already read the new step. Callers count characters from 1, while
 * records_ and hero_seq count from 0.
 */
#include "gamecore/modules/growth/ladder/ladder_model.h"

#include <algorithm>

#include "gamecore/common/heroes.h"
#include "gamecore/common/system_open.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/modules/characters/role/shown_character.h"
#include "gamecore/stores/bag_model.h"

// The pointer leads into records_, so do not keep it across setInfor, which empties the slots.
const p_wing_property* LadderModel::getInfor(int hero) const {
  return hero >= 1 && hero <= 3 && records_[hero - 1] ? &*records_[hero - 1] : nullptr;
}

LevelStar LadderModel::getLevelAndStar(int hero) const {
  const p_wing_property* record = getInfor(hero);
  return record ? LevelStar{record->level, record->star} : LevelStar{};
}

bool LadderModel::isMaxLevelAndStar(int hero) const {
  const LevelStar now = getLevelAndStar(hero);
  // The top is the step that is its own successor. Level 0 is excluded, so a missing record does
  // not pass for the top.
  return now.level > 0 && stepAfter(now) == now;
}

bool LadderModel::canPayNextStep(int hero) const {
  // At the top this compares the cost of the top step itself, so callers also check
  // isMaxLevelAndStar.
  const auto next = getStep(getNextLevelAndStar(hero));
  return next && next->cost_item_num <= BagModel::getInstance().getAllGoodsBy410(getUpgradeCost());
}

bool LadderModel::isValid(const p_wing_property& record) const {
  // Level 0 needs no row in the table: it is a ladder not yet activated.
  return record.hero_seq < records_.size() && record.bless >= 0 &&
         (record.level == 0 || getStep({record.level, record.star}));
}

void LadderModel::setInfor(std::span<const p_wing_property> records) {
  records_ = {};
  // A character missing from the list is left without a record; of two records for one character
  // the later wins. at() throws on a hero_seq above 2, so filter with isValid first.
  for (const p_wing_property& record : records) records_.at(record.hero_seq) = record;
  inforReplaced.emit();
  changeNotice();
}

void LadderModel::updateInforBySuccessUpgrade(const p_wing_property& record, LadderResult result) {
  records_.at(record.hero_seq) = record;
  answered.emit(record.hero_seq + 1, result);
  changeNotice();
}

bool LadderModel::isNotices(int hero) const {
  if (!getInfor(hero) || !GameUtil::checkSystemOpen(gateOf(hero))) return false;
  return hasOtherNotice(hero) || (!isMaxLevelAndStar(hero) && canPayNextStep(hero));
}

void LadderModel::changeNotice() {
  for (int hero = 1; hero <= 3; ++hero) allNotice_[hero - 1] = GameUtil::isOpenHero(hero) && isNotices(hero);
  notice_.set(std::ranges::count(allNotice_, true) > 0);
  // Emitted even when no flag has changed.
  noticesChanged.emit();
}

int LadderModel::categoryOf(int hero) { return ShownCharacter(hero).category(); }

std::string LadderModel::pictureOfItem(int typeId, std::string_view suffix) {
  const ItemVoRow* item = gameconfig::itemVO[typeId];
  return item ? fmt::format("{}{}", item->s5picName, suffix) : "";
}
