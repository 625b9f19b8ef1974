/*
 * Holds the player's progress with the first generation of artifacts, which are activated fragment
 * by fragment. The server's list replaces everything at once; active artifacts are kept by their
 * sort, fragments by their own id with a status. Counts, notices and power are worked out from
 * these two on demand, so nothing else has to be kept in step. The skill books of a reward are
 * held apart and outlive a new list.
 */
#include "gamecore/modules/collections/shenqi/shenqi_model.h"

#include <algorithm>

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/shenqi_debris.h"
#include "gamecore/log/log.h"
#include "gamecore/stores/my_role.h"

std::vector<int> ShenQiModel::getSuiPianByShenQiIndex(int sort) {
  const ShenqiVoRow* row = getShenQiByIndex(sort);
  // An unknown artifact has no fragments, so counts over it come to 0.
  if (!row) return {};
  const std::vector<std::int64_t> ids = gameconfig::numbers(row->activate_debris);
  return {ids.begin(), ids.end()};
}

void ShenQiModel::handleShenQiInfo(std::span<const p_shenqi_info> list) {
  active_.clear();
  debris_.clear();
  for (const p_shenqi_info& info : list) {
    const ShenqiVoRow* row = gameconfig::shenqiVO[info.shenqi_id];
    if (!row) {
      Log::warn("shenqi", "unknown artifact {}", info.shenqi_id);
      continue;
    }
    if (info.shenqi_status == 1) active_.insert(row->sort);
    for (const auto& [id, status] : info.debris_info) {
      // Only fragments with a row and a known status get in; getPowerTotalCount() relies on the
      // row.
      if (gameconfig::shenqi_debris[id] && status <= activated)
        debris_[id] = static_cast<DebrisStatus>(status);
      else
        Log::warn("shenqi", "unknown fragment {} or status {}", id, status);
    }
  }
  updateInfo.emit();
}

ShenQiModel::DebrisStatus ShenQiModel::getDebrisStatus(int debrisId) const {
  const auto found = debris_.find(debrisId);
  // A fragment that the server did not list counts as not gained.
  return found == debris_.end() ? notGained : found->second;
}

int ShenQiModel::countDebris(int sort, DebrisStatus status) const {
  return static_cast<int>(std::ranges::count_if(getSuiPianByShenQiIndex(sort),
                                                [&](int id) { return getDebrisStatus(id) == status; }));
}

int ShenQiModel::getShowShenQiIndex() const {
  return std::min(static_cast<int>(active_.size()) + 1, getShenQiTotalNumber());
}

bool ShenQiModel::isCanJiHuoShenQi(int sort) const {
  const int done = countDebris(sort, activated);
  // Without the test for more than 0, an artifact with no fragments would pass, as 0 equals 0.
  return !isActive(sort) && done > 0 && done == std::ssize(getSuiPianByShenQiIndex(sort));
}

bool ShenQiModel::isNotices() const {
  // Looks at every artifact that is not active, not just the one to work on; a single gained
  // fragment is enough.
  return std::ranges::any_of(gameconfig::shenqiVO, [this](const ShenqiVoRow& row) {
    return !isActive(row.sort) && (countDebris(row.sort, gained) > 0 || isCanJiHuoShenQi(row.sort));
  });
}

int ShenQiModel::getPowerTotalCount() const {
  int power = 0;
  for (const int sort : active_) power += getShenQiByIndex(sort)->combat_power;
  // Activated fragments count in addition to their artifact, even once it is active itself.
  for (const auto& [id, status] : debris_)
    if (status == activated) power += gameconfig::shenqi_debris.at(id).combat_power;
  return power;
}

void ShenQiModel::parseSkillBook(std::string_view reward) {
  skillBooks_.clear();
  const std::vector<std::int64_t> cells = gameconfig::numbers(reward);  // class, item and count in turn
  // Cells 1, 500, 1, 2, 501, 1 give book 500 to class 1 and 501 to class 2; the count is not used.
  // An incomplete group at the end is skipped.
  for (std::size_t i = 0; i + 2 < cells.size(); i += 3)
    skillBooks_[static_cast<int>(cells[i])] = static_cast<int>(cells[i + 1]);
}

int ShenQiModel::getRewardSkillBookID() const {
  const auto book = skillBooks_.find(myRole.category);
  // 0 means that the last reward read has no book for the player's class.
  return book == skillBooks_.end() ? 0 : book->second;
}

bool ShenQiModel::isNotShenQiRewardGood(int typeId) const {
  // Compares with the books of all classes, and is true for every item while no reward has been
  // read.
  return std::ranges::none_of(skillBooks_, [typeId](const auto& book) { return book.second == typeId; });
}
