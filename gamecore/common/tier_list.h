// A list of reward tiers: each row has its condition, its rewards and a claim button. What can be claimed
// stands first, what has been claimed last.
//
//   list_ = form.add("list", newTierList({.view = {720, 400}, .onClaim = requestReward}));
//   list_->setTiers(tiers());   // and again whenever the store has changed
#pragma once
#include <algorithm>

#include "gamecore/common/reward_strip.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/table_view.h"

struct RewardTier {
  int id = 0;  // what onClaim is told
  Markup title = {};
  std::vector<GoodsPtr> rewards = {};
  ui::ClaimButton::State state = ui::ClaimButton::notYet;
  Markup note = {};   // above the button: "1200/3000", "剩余5份"
  Text caption = {};  // of the button, in place of its state's: "已领完"
};

/// As the server numbers a tier's status: 1 claimable, 2 claimed, otherwise not reached.
constexpr ui::ClaimButton::State claimStateOf(int status) {
  return status == 1   ? ui::ClaimButton::ready
         : status == 2 ? ui::ClaimButton::taken
                       : ui::ClaimButton::notYet;
}

/// Claimable, not reached, claimed; otherwise the order stays. For lists with rows of their own.
template <class Entry, class StateOf>
void sortClaimableFirst(std::vector<Entry>& entries, StateOf stateOf) {
  std::ranges::stable_sort(entries, {}, [&stateOf](const Entry& entry) {
    const ui::ClaimButton::State state = std::invoke(stateOf, entry);
    return state == ui::ClaimButton::ready ? 0 : state == ui::ClaimButton::notYet ? 1 : 2;
  });
}

class RewardTierList : public ui::TableView {
 public:
  struct Options {
    Size view;
    std::function<void(int id)> onClaim = {};  // the row changes when the server has answered
    ui::ClaimButton::Options button = {};
    float rowHeight = 132;  // below 120 the title stands left of the rewards instead of above them
    std::string rowBg = "#common/itemBG.png";
    bool claimableFirst = true;
    std::function<void(Node& row, const RewardTier&)> decorate = {};  // adds what only this window has
  };
  explicit RewardTierList(Options options);

  /// The list keeps its place.
  void setTiers(std::vector<RewardTier> tiers);
  const std::vector<RewardTier>& tiers() const { return tiers_; }  // as shown

 private:
  void fillRow(Node& row, const RewardTier& tier);

  Options look_;
  std::vector<RewardTier> tiers_;
};

Own<RewardTierList> newTierList(RewardTierList::Options options);
