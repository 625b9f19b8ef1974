/*
 * Turns the server's lists into the stores behind the window's tabs, and answers questions about
 * them. Entries are joined to their config rows by id, and those without a row are dropped with a
 * warning, so the rows kept are not null. The setters for recharges and the shop emit changed when
 * done; the one for ceremonies leaves that to its caller. Red points, progress and today's place
 * are worked out from the stored lists on request.
 */
#include "gamecore/modules/opening/openServerAthletics/open_server_athletics_model.h"

#include "gamecore/common/calendar.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/data_global.h"

namespace {

/// Each row once, by id.
template <class Row, class Table>
std::vector<OpeningTier<Row>> tiersOf(const Table& table, const std::vector<p_reward>& list) {
  // The map sorts the tiers by id, and an id sent twice keeps its last status.
  std::map<int, OpeningTier<Row>> byId;
  for (const p_reward& tier : list)
    if (const Row* row = table[tier.reward_id]) byId[tier.reward_id] = {row, tier.reward_status};
  if (byId.size() != list.size()) Log::warn("opening", "tiers without a row are left out");
  std::vector<OpeningTier<Row>> tiers;
  for (const auto& [id, tier] : byId) tiers.push_back(tier);
  return tiers;
}

}  // namespace

void AccRechargeModel::setRewardList(const std::vector<p_reward>& list) {
  tiers = tiersOf<AccRechargeRow>(gameconfig::acc_recharge, list);
  // percent gives each tier 25, so more than four would carry it past 100.
  tiers.resize(std::min<std::size_t>(tiers.size(), 4));
  changed.emit();
}

bool AccRechargeModel::hasNotice() const {
  return !viewed || std::ranges::count(tiers, 1, &OpeningTier<AccRechargeRow>::status) > 0;
}

// With tiers at 100, 200, 500 and 1000 and 350 recharged, two quarters are full and the third is
// half full, (350 - 200) / (500 - 200), which makes 62.5. The division is reached only with from <
// acc_gold < to, so its divisor is positive.
float AccRechargeModel::percent() const {
  float quarters = 0;
  for (int from = 0; const auto& tier : tiers) {
    const int to = tier.row->acc_gold;
    quarters += acc_gold >= to    ? 1
                : acc_gold > from ? static_cast<float>(acc_gold - from) / static_cast<float>(to - from)
                                  : 0;
    from = to;
  }
  return 25 * quarters;
}

void OpenShopModel::setSaleList(const std::vector<p_sale_item>& list) {
  offers.clear();
  for (const p_sale_item& offer : list)
    if (const auto* row = gameconfig::open_act_shop[offer.goods_id])
      offers.push_back({row, std::max(0, offer.remain_num)});
  if (offers.size() != list.size()) Log::warn("opening", "offers without a row are left out");
  // false sorts before true, so offers still to be had come first, by goods id. hasNotice relies
  // on this when it looks at the first offer alone.
  std::ranges::sort(offers, {},
                    [](const Offer& offer) { return std::pair(offer.remain_num == 0, offer.row->goods_id); });
  changed.emit();
}

const OpenSkillActRow* OpenSkillActModel::getConfigByIndex(int node) {
  const OpenSkillActRow* own = gameconfig::skillStages[node][DataGlobal.agent_name];
  return own ? own : gameconfig::skillStages[node]["default"];
}

// A node without a row or without a stored status counts as unclaimed.
bool OpenSkillActModel::isClaimed(int node) const {
  const OpenSkillActRow* row = getConfigByIndex(node);
  const auto status = row ? statusById.find(row->id) : statusById.end();
  return status != statusById.end() && status->second == 2;
}

bool OpenSkillActModel::hasNotice() const {
  for (int node = 1; node <= kNodes; ++node)
    if (!isClaimed(node)) return true;
  return false;
}

void SystemAthleticsModel::setRewardList(const std::vector<p_reward>& list) {
  tiers = tiersOf<OpenCeremonyRow>(gameconfig::open_ceremony, list);
}

int SystemAthleticsModel::today() const {
  const auto at = std::ranges::find(tiers, today_id, [](const auto& tier) { return tier.row->id; });
  return at == tiers.end() ? 0 : static_cast<int>(at - tiers.begin());
}

bool SystemAthleticsModel::hasNotice() const {
  return std::ranges::any_of(tiers, [this](const auto& tier) {
    return tier.status == 1 || (tier.status == 0 && tier.row->id == today_id);
  });
}

// An agent with any ceremony row uses its own table throughout: a day missing there gives null,
// not the default row.
const OpenCeremonyRow* OpenServerAthleticsModel::getNowConfig(int systemType) {
  const bool own =
      std::ranges::count(gameconfig::open_ceremony, DataGlobal.agent_name, &OpenCeremonyRow::agent) > 0;
  return gameconfig::ceremonies[own ? std::string_view(DataGlobal.agent_name) : "default"][systemType]
                               [GameUtil::getFewDaysAfterOpenServer()];
}
