// The divine furnace. Used fragment items fill a slot, which pays for its steps with them.
#include "gamecore/config/tables/school.h"
#include "gamecore/config/tables/school_base.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/config/tables/weishe.h"
#include "gamecore/proto/role2.h"
#include "gamecore/proto/school.h"
#include "practice/characters/lookup.h"
#include "practice/items/item_use.h"
#include "practice/rules.h"

namespace practice {
namespace {

constexpr int kTooFewFragments = 276001, kFragmentKind = 611;

std::vector<p_school_info>& furnaceSlots(Player& player) {
  std::vector<p_school_info>& slots = player.kept<m_school_list_toc>().info_list;
  // Filled at the first access with one slot for each row of school_base. Code that needs the
  // slots has to come through here, or it may meet an empty list.
  if (slots.empty())
    for (const SchoolBaseRow& row : gameconfig::school_base) slots.push_back({.type = row.type});
  return slots;
}

// Returns a reference into the kept list, so writing to it changes the player's slot.
p_school_info& furnaceSlot(Player& player, int type) {
  const auto slot = std::ranges::find(furnaceSlots(player), type, &p_school_info::type);
  require(slot != furnaceSlots(player).end(), Error::noSuchRow);
  return *slot;
}

/// As the competition of a new server counts it: 21 is the first star of level 2.
void reportFurnaceStep(Player& player, const p_school_info& slot) {
  // The ten stars of a level fit below the next level: level 1 with star 10 gives 20, level 2 with
  // star 1 gives 21.
  reached(player, "furnace", slot.level * 10 + slot.star, slot.type);
}

/// Null at the top.
const SchoolRow* nextStepOf(const p_school_info& slot) {
  // Tries the next star of the same level, then the first star of the next level. If level 1 has
  // no star 11, star 10 leads to level 2, star 1.
  const auto& steps = gameconfig::schoolSteps[slot.type];
  const SchoolRow* nextStar = steps[slot.level][slot.star + 1];
  return nextStar ? nextStar : steps[slot.level + 1][1];
}

void raiseFurnaceSlot(Player& player, const m_school_upgrade_tos& ask) {
  p_school_info& slot = furnaceSlot(player, ask.item_type);
  require(player.server.serverDay() >= gameconfig::school_base.at(slot.type).open_days, Error::notOpen);
  const SchoolRow& next = found(nextStepOf(slot), Error::highestLevel);
  require(slot.exp >= next.need_exp, kTooFewFragments);
  // The new value is built completely before it replaces the slot, so `slot.exp` still means the
  // old amount. What is left over stays: 120 less a price of 100 leaves 20.
  slot = {slot.type, next.level, next.star, slot.exp - next.need_exp, 1};
  refreshAttributes(player);
  player.send(m_school_upgrade_toc{.item_type = slot.type, .info = slot});
  reportFurnaceStep(player, slot);
}

void addFragments(Player& player, int type, std::int64_t count) {
  p_school_info& slot = furnaceSlot(player, type);
  // The sum is formed in 64 bits and then limited, so a large count stops at INT32_MAX and a
  // negative one at 0.
  slot.exp = static_cast<std::int32_t>(std::clamp<std::int64_t>(slot.exp + count, 0, INT32_MAX));
  player.send(m_school_info_toc{slot});
}

/// The last digit of the item's type is its size; the shop's offer of the smallest names the slot.
void useFragments(Player& player, const m_item_use_tos& ask) {
  // Indexed by the size digit; sizes above 5 use the last entry.
  constexpr int bySize[] = {10, 10, 100, 1000, 2000, 5000};
  const int typeId = heldItem(player, ask.itemid).typeid_, size = typeId % 10;
  // Replaces the last digit by 1 to find the offer of the smallest size: type 1234 has size 4 and
  // is looked up as 1231.
  const int type = found(gameconfig::quickbuyshop2[typeId - size + 1]).labelType;
  // Comes before useUp, so that no items are spent on a slot that is already at the top.
  require(nextStepOf(furnaceSlot(player, type)), Error::highestLevel);
  useUp(player, ask);
  // With at most 100,000 items of 5000 each the product is 500,000,000, which fits an int. Four
  // items of size 3 give 4000.
  const int count = bySize[std::min(size, 5)] * std::min(ask.usenum, 100'000);
  addFragments(player, type, count);
  player.send(
      m_item_effect_toc{.type = kFragmentKind, .sub_type = type, .typeid_ = typeId, .effects = {count}});
}

/// The items stand for what the steps give; the jade also deters.
void addFurnace(Player& player, Attributes& sum) {
  constexpr int jade = 610;
  if (sum.heroSeq != 0) return;
  for (const p_school_info& slot : furnaceSlots(player)) {
    // A slot without a matching step adds nothing.
    if (const SchoolRow* step = gameconfig::schoolSteps[slot.type][slot.level][slot.star])
      sum.addRow(found(gameconfig::itemVO[step->id]));
    // Only the jade slot looks up its level here; the others ask for row 0.
    if (const WeisheRow* deterrence = gameconfig::weishe[slot.type == jade ? slot.level : 0])
      sum.addRow(*deterrence);
  }
}

const Answers furnace = {
    on([](Player& player, const m_school_list_tos&) {
      player.send(m_school_list_toc{furnaceSlots(player)});
    }),
    on(raiseFurnaceSlot,
       [](Player& player, const m_school_upgrade_tos& ask, const Refusal& refusal) {
         // A refusal travels in the same message as a success, with the slot's type, so the client
         // can tell which slot it concerns.
         player.send(m_school_upgrade_toc{.err_code = refusal.code, .item_type = ask.item_type});
       }),
    onIf(usesKind(kFragmentKind), useFragments, refusedIn<m_item_use_toc>),
    when(addFurnace),
    when([](Player& player, LookedUp& lookup) {
      if (lookup.info.hero_seq == 0) lookup.info.school_infos = furnaceSlots(player);
    }),
    forVeteran([](Player& player) {
      // The slot is overwritten first and then reported, so the recorded step matches it: level 3
      // with star 4 counts as 34.
      for (const p_school_info& slot :
           {p_school_info{601, 3, 4, 5000, 1}, {604, 2, 7, 120, 1}, {602, 1, 10, 80, 1}, {610, 2, 2, 30, 1}})
        reportFurnaceStep(player, furnaceSlot(player, slot.type) = slot);
    }),
    command(
        "fragments SLOT COUNT",
        [](Player& player, const Words& words) { addFragments(player, words.number(0), words.number(1)); }),
};

}  // namespace
}  // namespace practice
