/*
 * Lays out reward tiers as table rows with a title, the rewards and a claim button. setTiers takes
 * in the data, puts it in display order and then refreshes the table, whose fill callback leads to
 * fillRow for a row. A click on the button only reports the tier's id; the state shown changes
 * when the owner calls setTiers again.
 */
#include "gamecore/common/tier_list.h"

#include "gamecore/ui/html_label.h"

// Row numbers start at 1, hence the shift into tiers_. The base class is built before look_, so it
// can still read options before they are moved.
RewardTierList::RewardTierList(Options options)
    : TableView({.view = options.view,
                 .cell = {options.view.width, options.rowHeight},
                 .fill = [this](Node& row, int index) { fillRow(row, tiers_[index - 1]); }}),
      look_(std::move(options)) {}

void RewardTierList::setTiers(std::vector<RewardTier> tiers) {
  tiers_ = std::move(tiers);
  if (look_.claimableFirst) sortClaimableFirst(tiers_, &RewardTier::state);
  flushView(tiers_.size());
}

void RewardTierList::fillRow(Node& row, const RewardTier& tier) {
  constexpr float margin = 18, buttonColumn = 170, titleColumn = 196;
  const auto [width, height] = row.getContentSize();
  const bool titleAbove = height >= 120;
  ui::addBackground(row, look_.rowBg, 2);

  ui::addChild(
      row,
      ui::newHtmlLabel(tier.title,
                       {.width = titleAbove ? 0 : titleColumn - 10, .size = 20, .color = ui::color::orange4}),
      at(margin, titleAbove ? height - 23 : height / 2).anchor(0, 0.5f));
  const float left = margin + (titleAbove ? 0 : titleColumn), room = width - left - buttonColumn;
  const RewardRowOptions cells;
  // The strip gets a fixed width only when the rewards need more than the room. In a row 720 wide
  // with the title above, that room is 720 - 18 - 170 = 532.
  const bool scrolls = cells.step * static_cast<float>(tier.rewards.size()) > room;
  ui::addChild(row, newRewardRow(tier.rewards, {.width = scrolls ? room : 0}),
               at(left, titleAbove ? (height - 28) / 2 : height / 2).anchor(0, 0.5f));

  const Vec2 button = {width - buttonColumn / 2, height / 2 - (tier.note.empty() ? 0 : 14)};
  const auto claim = ui::addChild(row, ui::newClaimButton(tier.state, look_.button), at(button));
  // The id is copied, because setTiers replaces the tiers that this reference points into.
  claim->onClick([this, id = tier.id] { notify(look_.onClaim, id); });
  if (!tier.caption.empty()) claim->setString(tier.caption);
  if (!tier.note.empty())
    ui::addChild(row, ui::newHtmlLabel(tier.note, {.size = 18}), at(button + Vec2{0, 40}).anchor(0.5f, 0.5f));
  if (look_.decorate) look_.decorate(row, tier);
}

Own<RewardTierList> newTierList(RewardTierList::Options options) {
  return make<RewardTierList>(std::move(options));
}
