/*
 * Turns the server's tiers into pairs of table row and status, sorts them, and answers name, icon
 * and notice from that list. `changed` goes out once the list is sorted, so a listener can read it
 * at once.
 */
#include "gamecore/modules/opening/openCompetitive/open_competitive_model.h"

#include "gamecore/log/log.h"

void OpenCompetitiveModel::setInfo(const m_open_competition_info_toc& info) {
  endTime_ = info.end_time;
  tiers_.clear();
  for (const p_open_competition& tier : info.list)
    if (const auto* row = gameconfig::openCompetition[tier.id]) tiers_.push_back({row, tier.status});
  if (tiers_.size() != info.list.size()) Log::warn("opening", "competition tiers without a row are left out");
  std::ranges::sort(tiers_, {}, [](const Tier& tier) {
    // Status 1 ranks 0, status 0 ranks 1, the rest 2: statuses 0, 2, 1 come out as 1, 0, 2.
    return std::pair(tier.status == 1 ? 0 : tier.status == 0 ? 1 : 2, tier.row->id);
  });
  changed.emit();
}

std::string_view OpenCompetitiveModel::getActName() const {
  return tiers_.empty() ? "开服竞技" : tiers_.front().row->activityName;
}

std::string OpenCompetitiveModel::getActIcon() const {
  return fmt::format("#mainui/jingji{}.png", tiers_.empty() ? 1 : tiers_.front().row->icon);
}

bool OpenCompetitiveModel::hasNotice() const {
  return std::ranges::any_of(tiers_, [](const Tier& tier) { return tier.status <= 1; });
}
