/*
 * Answers which events run today, what their tiers are and where something can be claimed.
 * setConfigVersion indexes the table rows of one version by type, while setData and setRedNotice
 * store what the server reports and then signal it. The queries join the two sides with the number
 * of days since the server opened, so their answers can change at midnight without any message.
 * Rows are held as plain pointers, so setConfigVersion has to run again whenever the tables are
 * reloaded.
 */
#include "gamecore/modules/opening/openServerAct/open_server_act_model.h"

#include "gamecore/common/calendar.h"
#include "gamecore/config/cells.h"
#include "gamecore/manager/game_global.h"

using GameConstants::openServerType::CONSUME;

int OpenServerActModel::getServerOpenDays() { return GameUtil::getFewDaysAfterOpenServer(); }

bool OpenServerActModel::isInState() {
  return GameGlobal.isMerge == false && getServerOpenDays() >= 1 && getServerOpenDays() <= 7;
}

// Both ends count: a row from 3 to 5 runs on days 3, 4 and 5. A startDay of 0 or less switches the
// type off whatever its endDay says.
bool OpenServerActModel::getInProcess(int type) const {
  const auto* row = getConfigByBigType(type);
  const int today = getServerOpenDays();
  return row && row->startDay > 0 && row->startDay <= today && today <= row->endDay;
}

int OpenServerActModel::getMaxDay() const {
  return getConfigByBigType(CONSUME) ? getConfigByBigType(CONSUME)->endDay : 0;
}

std::int64_t OpenServerActModel::getConsumeDownTime() const {
  return getServerOpenDays() <= getMaxDay() ? GameUtil::daysConvertToEndSec() : 0;
}

void OpenServerActModel::setConfigVersion(int version) {
  version_ = version;
  tiers_.clear();
  types_.clear();
  for (const OpenServerActivityRow& row : gameconfig::openServerActivity)
    if (row.version == version) tiers_[row.type].push_back(&row);
  // Sorting by id gives getConfig its promised order, whatever the order of the table.
  for (auto& [type, tiers] : tiers_) std::ranges::sort(tiers, {}, &OpenServerActivityRow::id);
  for (const OpenServerActivityTypeRow& row : gameconfig::openServerActivityType)
    if (row.version == version) types_.emplace(row.type, &row);
}

const OpenServerActModel::Tiers& OpenServerActModel::getConfig(int type) const {
  // The shared empty list lets an unknown type return a reference too.
  static const Tiers none;
  const auto at = tiers_.find(type);
  return at == tiers_.end() ? none : at->second;
}

const OpenServerActivityRow* OpenServerActModel::getConfigByType(int type, int id) const {
  const Tiers& tiers = getConfig(type);
  const auto at = std::ranges::find(tiers, id, &OpenServerActivityRow::id);
  return at == tiers.end() ? nullptr : *at;
}

const OpenServerActivityTypeRow* OpenServerActModel::getConfigByBigType(int type) const {
  const auto at = types_.find(type);
  return at == types_.end() ? nullptr : at->second;
}

int OpenServerActModel::getMaxFetchNum(int type) const {
  // Limits of 10, 50 and -1 give 50; -1 remains only if no tier has a higher limit, or there are
  // no tiers.
  int most = -1;
  for (const auto* tier : getConfig(type)) most = std::max(most, tier->maxFetchNum);
  return most;
}

OpenServerActModel::Tiers OpenServerActModel::getCurrentDayConsumeConfig() const {
  // Works on a copy, so the filter leaves the indexed tiers untouched.
  Tiers tiers = getConfig(CONSUME);
  std::erase_if(tiers, [today = getServerOpenDays()](const auto* tier) { return tier->startDay != today; });
  return tiers;
}

// Takes the first number of each group: {1001, 2} and {1002, 1} give 1001 and 1002. Empty groups
// are skipped.
std::vector<int> OpenServerActModel::getBossList(const OpenServerActivityRow& tier) {
  std::vector<int> bosses;
  for (const std::string_view group : gameconfig::pieces(tier.condition))
    if (const auto ids = gameconfig::numbers(group); !ids.empty())
      bosses.push_back(static_cast<int>(ids.front()));
  return bosses;
}

std::vector<const OpenServerActivityTypeRow*> OpenServerActModel::runningTypes() const {
  std::vector<const OpenServerActivityTypeRow*> rows;
  for (const auto& [type, row] : types_)
    if (type != CONSUME && getInProcess(type)) rows.push_back(row);
  std::ranges::sort(rows, {}, &OpenServerActivityTypeRow::index);
  return rows;
}

void OpenServerActModel::setData(const Record& record) {
  // A record whose type has no tiers is not stored, yet listeners still receive it.
  if (tiers_.contains(record.type)) records_[record.type] = record;
  updateData.emit(record);
}

const OpenServerActModel::Record* OpenServerActModel::getTypeData(int type) const {
  const auto at = records_.find(type);
  return at == records_.end() ? nullptr : &at->second;
}

// Positions count from 1 in the order of the server's list. Without a record, or past its end, the
// answer is no.
bool OpenServerActModel::getIsHasBuyGift(int position) const {
  const Record* gifts = getTypeData(GameConstants::openServerType::GIFT);
  return gifts && position >= 1 && position <= std::ssize(gifts->list) &&
         gifts->list[position - 1].status == 2;
}

void OpenServerActModel::setRedNotice(const std::vector<std::int32_t>& types) {
  // Replaces the former set, and a type named twice counts once.
  claimable_ = {types.begin(), types.end()};
  updateNotice.emit();
}

int OpenServerActModel::getRedNotice() const {
  return static_cast<int>(
      std::ranges::count_if(claimable_, [this](int type) { return type != CONSUME && getInProcess(type); }));
}

// Until defaultShowConsume is cleared this is true on any day, even with nothing to claim.
bool OpenServerActModel::getConsumeRedNotice() const {
  return defaultShowConsume || getRedNoticeType(CONSUME);
}
