// Reinforcement and spirit infusion of the equipment slots.
#include "gamecore/config/tables/slot_zhuling.h"
#include "gamecore/config/tables/slot_zhuling_open.h"
#include "gamecore/proto/role2.h"
#include "gamecore/proto/slot_foster.h"
#include "practice/characters/lookup.h"
#include "practice/characters/outfit.h"
#include "practice/missions/mission.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Raises the slots 101 to 110 of each character, one level per request, at the price of an item.
// Reinforcement and infusion share raiseSlot and differ by their SlotLadder: the table of levels,
// the member that holds the slots' levels, and the deed to count. The levels live in the kept list
// behind slotLevels, which addSlotBonuses turns into attributes, so both handlers refresh the
// attributes after a raise.
struct SlotLadder {
  const gameconfig::Table<&SlotReinforceRow::level>& rows;
  std::vector<p_slot_foster> p_hero_slot_foster::*levels;
  Deeds::Name deed;
};
const SlotLadder kReinforcement{gameconfig::slot_reinforce, &p_hero_slot_foster::slot_reinforce,
                                Deeds::reinforce};
const SlotLadder kInfusion{gameconfig::slot_zhuling, &p_hero_slot_foster::slot_zhuling, Deeds::zhuling};

/// Of all three characters, whether they are there or not.
m_slot_foster_list_toc& slotLevels(Player& player) {
  auto& all = player.kept<m_slot_foster_list_toc>();
  // The size serves as the next hero_seq, so index and hero_seq agree, as the lookups with
  // at(heroSeq) need.
  while (all.all_list.size() < 3)
    all.all_list.push_back({.hero_seq = static_cast<std::uint8_t>(all.all_list.size())});
  return all;
}

p_slot_foster raiseSlot(Player& player, const SlotLadder& ladder, int heroSeq, std::int16_t slot) {
  // Character 0 is accepted without a lookup; the others must be there.
  require((heroSeq == 0 || heroOf(player, heroSeq)) && slot >= 101 && slot <= 110, Error::badRequest);
  auto& levels = slotLevels(player).all_list.at(heroSeq).*ladder.levels;
  const auto kept = std::ranges::find(levels, slot, &p_slot_foster::slot);
  // A slot that was never raised has no entry and starts at row 1; one kept at level 7 asks for
  // row 8.
  const SlotReinforceRow& next =
      found(ladder.rows[kept == levels.end() ? 1 : kept->foster_lv + 1], Error::highestLevel);
  // Requirements and payment come before the level is written, so a refusal leaves the slot as it
  // was.
  requireLevel(player, next.need_level, next.need_grade);
  pay(player, {item(next.cost_item_id, next.cost_item_num)});
  // The result is a copy, so it stays valid however the vector grows later.
  const p_slot_foster raised = (kept == levels.end() ? levels.emplace_back() : *kept) = {slot, next.level};
  did(player, ladder.deed);
  return raised;
}

void reinforceSlot(Player& player, const m_slot_foster_reinforce_tos& ask) {
  player.send(
      m_slot_foster_reinforce_toc{ask.hero_seq, raiseSlot(player, kReinforcement, ask.hero_seq, ask.slot)});
  refreshAttributes(player);
}

void infuseSlot(Player& player, const m_slot_foster_zhuling_tos& ask) {
  // Infusion has a gate of its own for each slot, on top of what the row of the next level
  // requires.
  const SlotZhulingOpenRow& gate = found(gameconfig::slot_zhuling_open[ask.slot]);
  requireLevel(player, gate.level, gate.grade);
  player.send(m_slot_foster_zhuling_toc{ask.hero_seq, raiseSlot(player, kInfusion, ask.hero_seq, ask.slot)});
  refreshAttributes(player);
}

void addSlotBonuses(Player& player, Attributes& sum) {
  for (const SlotLadder* ladder : {&kReinforcement, &kInfusion})
    for (const p_slot_foster& slot : slotLevels(player).all_list.at(sum.heroSeq).*ladder->levels)
      if (const SlotReinforceRow* row = ladder->rows[slot.foster_lv]) sum.addRow(*row);
}

void furnishSlots(Player& player) {
  for (const auto& [ladder, level] : {std::pair(&kReinforcement, 24), {&kInfusion, 12}}) {
    // Entries are appended without looking for old ones, so the lists must not hold these slots
    // yet.
    for (p_hero_slot_foster& hero : slotLevels(player).all_list)
      for (std::int16_t slot = 101; slot <= 110; ++slot) (hero.*ladder->levels).push_back({slot, level});
    // Three characters with ten slots each make 30, so the totals become 720 for reinforcement and
    // 360 for infusion, the sum of all levels given.
    setTotal(player, ladder->deed, 30 * level);
    giveItem(player, found(ladder->rows[1]).cost_item_id, 60);
  }
}

const Answers slotForging = {
    on(reinforceSlot),
    on(infuseSlot),
    whenLoggedIn([](Player& player) { player.send(slotLevels(player)); }),
    when(addSlotBonuses),
    when([](Player& player, LookedUp& look) {
      const p_hero_slot_foster& hero = slotLevels(player).all_list.at(look.info.hero_seq);
      look.info.slot_reinforce = hero.slot_reinforce;
      look.info.slot_zhuling = hero.slot_zhuling;
    }),
    missionsMeasure(89, Deeds::reinforce),
    missionsMeasure(90, Deeds::zhuling),
    forVeteran(furnishSlots),
};

}  // namespace
}  // namespace practice
