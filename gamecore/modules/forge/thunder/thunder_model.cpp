/*
 * Works out what purgatory equipment leaves to do for each character: an empty slot that a piece
 * in the bag fits, or a set skill that can be activated. followBag() keeps the matching pieces of
 * the bag in inBag_, and checkNotice() joins them with the worn pieces, the skills and the grade
 * into notices_. The windows use the static methods directly for power, grades and skills.
 */
#include "gamecore/modules/forge/thunder/thunder_model.h"

#include "gamecore/common/item_kinds.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/modules/characters/role/shown_character.h"
#include "gamecore/modules/skills/skill/skill_model.h"

// The search starts from 12, so a position that no row lists also gives 12. If the rows of grades
// 4 and 5 both list it, the result is 4.
int ThunderModel::loadposition_to_grade(int position) {
  int lowest = 12;
  for (const EquipThunderRow& row : gameconfig::equip_thunder)
    if (std::ranges::count(gameconfig::numbers(row.load_pos), position) > 0)
      lowest = std::min(lowest, row.grade);
  return lowest;
}

std::int64_t ThunderModel::getTotalPower(int hero) {
  std::int64_t power = 0;
  for (const int position : ThunderSlots::loadpositionList)
    power += ShownCharacter(hero).getModel(position)->itemConfig->combatPower;
  return power;
}

// One weak slot is enough to fail: with 3 needed, nine pieces at 5 and one at 2 give false.
bool ThunderModel::canActiveSkill(int hero, const EquipThunderSkillRow& skill) {
  return !SkillModel::getInstance().getSkillInfo(skill.skill_id, hero) &&
         std::ranges::all_of(ThunderSlots::loadpositionList, [&](int position) {
           return ShownCharacter(hero).getModel(position)->itemConfig->level >= skill.need_suit_lv;
         });
}

void ThunderModel::followBag(const BagChange& change) {
  if (inBag_.follow(change, itemKind::isThunderEquip)) checkNotice();
}

bool ThunderModel::hasGoodsByTypeid(int position) const {
  // Rings and bracelets have two slots but one kind of piece, named after the first: 3108 looks
  // for 3107 and 3110 for 3109.
  const int kind = position == 3108 || position == 3110 ? position - 1 : position;
  const auto fits = [=](const auto& piece) {
    return piece.second->kind == kind && piece.second->gradeNeed <= myRole.grade;
  };
  return std::ranges::any_of(inBag_, fits) && ThunderSlots::isOpen(position);
}

bool ThunderModel::canLoadEquip(int hero) const {
  return std::ranges::any_of(ThunderSlots::loadpositionList, [&](int position) {
    return ShownCharacter(hero).getModel(position)->id == 0 && hasGoodsByTypeid(position);
  });
}

void ThunderModel::checkNotice() {
  const auto hasWork = [this](int hero) {
    return canLoadEquip(hero) || std::ranges::any_of(gameconfig::equip_thunder_skill, [=](const auto& skill) {
             return canActiveSkill(hero, skill);
           });
  };
  // The main window is told only when update() reports true, not after every check.
  if (notices_.update(hasWork)) Dispatcher::dispatchEvent(EventType::UPDATE_MAINUI_RED_POINT, "role");
}
