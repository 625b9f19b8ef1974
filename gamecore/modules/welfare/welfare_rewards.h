// How the windows of this district read and show rewards.
#pragma once
#include "gamecore/common/tier_list.h"
#include "gamecore/proto/records/reward.h"

namespace Welfare {

/// The items of a cell that lists ids and counts in turn, whatever separates them. They are bound if their
/// type is.
std::vector<GoodsPtr> goodsOfPairs(std::string_view cell);
std::vector<GoodsPtr> goodsOfRecords(const std::vector<p_k_v2>& items);

/// A list with red "领取奖励" buttons and an arrow on the first that can be claimed. `claimedStamp` takes the
/// place of the button of a claimed tier, if one is given.
Own<RewardTierList> newGuidedTierList(RewardTierList::Options options, std::string claimedStamp = {});
/// The button of a row of such a list.
ui::ClaimButton& claimButtonOf(Node& row);

}  // namespace Welfare
