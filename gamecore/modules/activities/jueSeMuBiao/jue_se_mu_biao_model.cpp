/*
 * Joins the server's records with the table of goals and keeps one activity for each pair of hero
 * and system. A full list replaces everything, while a single record renews the goals of an
 * activity already listed. Both end in announce, which tells the open views and the main icon, so
 * the list must be complete before it is called.
 */
#include "gamecore/modules/activities/jueSeMuBiao/jue_se_mu_biao_model.h"

#include "gamecore/common/main_notice.h"
#include "gamecore/log/log.h"

namespace {

using Goal = JueSeMuBiaoModel::Goal;
using GoalState = JueSeMuBiaoModel::State;

std::vector<Goal> dealState(const p_hero_upgrade_activity& record) {
  std::vector<Goal> goals;
  // The table decides which goals exist and the record only their state: a step that the record
  // does not name has status 0 and is unmet.
  for (const auto& [step, row] : gameconfig::heroGoals[record.hero_seq][record.type]) {
    const auto named = std::ranges::find(record.fetch_status_list, step, &p_k_v::key);
    const int status = named == record.fetch_status_list.end() ? 0 : named->val;
    goals.push_back({row, status == 1   ? GoalState::ready
                          : status == 2 ? GoalState::taken
                                        : GoalState::unmet});
  }
  // The sort follows the order of State and is stable: steps 1 taken, 2 unmet, 3 ready and 4 unmet
  // become 3, 2, 4, 1.
  std::ranges::stable_sort(goals, {}, &Goal::state);
  return goals;
}

}  // namespace

bool JueSeMuBiaoModel::Activity::isRewards() const {
  return std::ranges::count(goals, State::ready, &Goal::state) > 0;
}

void JueSeMuBiaoModel::updateTabList(const std::vector<p_hero_upgrade_activity>& list) {
  list_.clear();
  for (const p_hero_upgrade_activity& record : list) {
    // The row of step 1 stands for the whole activity, so without it the record is logged and
    // dropped. Of two records with the same key the first stays.
    const Activity activity{gameconfig::heroGoals[record.hero_seq][record.type][1], record.end_time,
                            dealState(record)};
    if (!activity.first)
      Log::warn("jueSeMuBiao", "no goals of type {} for hero {}", record.type, record.hero_seq);
    else if (!find(activity.key()))
      list_.push_back(activity);
  }
  announce();
}

void JueSeMuBiaoModel::updateData(const p_hero_upgrade_activity& record) {
  // Only the goals change; the end time stays as the full list gave it.
  for (Activity& activity : list_)
    if (activity.first->hero == record.hero_seq && activity.first->type == record.type)
      activity.goals = dealState(record);
  announce();
}

void JueSeMuBiaoModel::announce() {
  update_act_list.emit();
  Dispatcher::dispatchEvent(EventType::REFRESH_MAINICON_RED_NOTICES, "heromission");
}

const JueSeMuBiaoModel::Activity* JueSeMuBiaoModel::find(int key) const {
  // The pointer is good until updateTabList next rebuilds the list.
  const auto found = std::ranges::find(list_, key, &Activity::key);
  return found == list_.end() ? nullptr : &*found;
}

std::int64_t JueSeMuBiaoModel::getOverTime() const {
  return list_.empty() ? 0 : std::ranges::min_element(list_, {}, &Activity::end_time)->end_time;
}

bool JueSeMuBiaoModel::hasNotice() const { return std::ranges::any_of(list_, &Activity::isRewards); }
