/*
 * Turns reward data into goods and builds tier lists that guide the player to the first claimable
 * reward. Goods come either from table cells, as pairs of numbers, or from the server's records.
 * The list's look is added through its decorate hook, which runs for a row and its tier and finds
 * the button among the row's children. A caller's own hook still runs, after the arrow and the
 * stamp are in place.
 */
#include "gamecore/modules/welfare/welfare_rewards.h"

#include "gamecore/common/wire_goods.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/modules/services/systemGuide/system_guide_module.h"
#include "gamecore/ui/sprite.h"

namespace Welfare {

std::vector<GoodsPtr> goodsOfPairs(std::string_view cell) {
  std::vector<GoodsPtr> goods;
  const auto numbers = gameconfig::numbers(cell);
  // A last number without a partner is dropped: 101, 2, 102 gives two of item 101 and nothing
  // else.
  for (std::size_t i = 0; i + 1 < numbers.size(); i += 2) {
    const int typeId = static_cast<int>(numbers[i]);
    // An id without a table entry still gives goods, as not bound.
    const auto* type = gameconfig::itemVO[typeId];
    goods.push_back(goodsFrom(typeId, static_cast<double>(numbers[i + 1]), type && type->bind));
  }
  return goods;
}

// Here, unlike in goodsOfPairs(), records of unknown items are skipped.
std::vector<GoodsPtr> goodsOfRecords(const std::vector<p_k_v2>& items) {
  std::vector<GoodsPtr> goods;
  for (const p_k_v2& item : items)
    if (gameconfig::itemVO[item.key]) goods.push_back(goodsFrom(item.key, item.val, item.val2));
  return goods;
}

ui::ClaimButton& claimButtonOf(Node& row) {
  for (std::size_t i = 0; i < row.getChildrenCount(); ++i)
    if (auto* button = dynamic_cast<ui::ClaimButton*>(&row.childAt(i))) return *button;
  throw std::logic_error("a tier row without a claim button");
}

Own<RewardTierList> newGuidedTierList(RewardTierList::Options options, std::string claimedStamp) {
  // The hook needs the list, which doesn't exist yet. It shares this box, which is filled below
  // before the list is returned, and no row may be decorated earlier.
  const auto self = std::make_shared<RewardTierList*>();
  options.button.ready = "领取奖励";
  options.button.images = {"#common/btn_red_2.png", "#common/btn_red_2_pressed.png"};
  options.decorate = [self, claimedStamp, more = std::move(options.decorate)](Node& row,
                                                                              const RewardTier& tier) {
    ui::ClaimButton& button = claimButtonOf(row);
    const auto& tiers = (*self)->tiers();
    const auto first = std::ranges::find(tiers, ui::ClaimButton::ready, &RewardTier::state);
    // Addresses are compared, so the tier must be the list's own element and not a copy. With
    // states taken, ready, ready only the second row gets the arrow.
    if (first != tiers.end() && &*first == &tier)
      SystemGuideModule::addGuideOnViewChild(
          button, {.text = "点击领取", .dir = 4, .offset = {-66, 0}, .levelCheck = false});
    if (tier.state == ui::ClaimButton::taken && !claimedStamp.empty()) {
      button.setVisible(false);
      ui::addChild(row, ui::newSpr(claimedStamp), at(button.getPosition()));
    }
    notify(more, row, tier);
  };
  auto list = newTierList(std::move(options));
  *self = list.get();
  return list;
}

}  // namespace Welfare
