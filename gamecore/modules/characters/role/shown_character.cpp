/*
 * Answers what a page asks about one character, from three sources in a fixed order: another
 * player's record if there is one, else the own hero's, else the main role's. Nothing is cached,
 * so an own character's answers follow the stores.
 */
#include "gamecore/modules/characters/role/shown_character.h"

#include <algorithm>

#include "gamecore/common/heroes.h"
#include "gamecore/modules/collections/college/college_model.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/role_model.h"

// An index outside 1 to 3 is pulled to the nearest end, so 5 becomes 3. If the other player lacks
// that character, the index falls back to 1; otherwise other() would give null and the page would
// show the player's own data.
ShownCharacter::ShownCharacter(int roleIndex, OtherAttr otherAttr)
    : roleIndex_(std::clamp(roleIndex, 1, 3)), otherAttr_(std::move(otherAttr)) {
  if (otherAttr_ && !other()) roleIndex_ = 1;
}

const p_hero_base* ShownCharacter::ownHero() const {
  const auto& heroes = HeroList::getInstance().hero_list;
  // The list's keys are one less than the role index: hero 2 stands under key 1.
  const auto hero = heroes.find(roleIndex_ - 1);
  return hero == heroes.end() ? nullptr : &hero->second.base;
}

const std::string& ShownCharacter::name() const {
  return other() ? other()->role_attr.role_name : ownHero() ? ownHero()->hero_name : myRole.role_name;
}

// An own hero has no level of his own here and shows the main role's.
int ShownCharacter::level() const { return other() ? other()->role_attr.level : myRole.level; }

int ShownCharacter::category() const {
  return other() ? other()->role_attr.category : ownHero() ? ownHero()->category : myRole.category;
}

int ShownCharacter::sex() const {
  return other() ? other()->role_attr.sex : ownHero() ? ownHero()->sex : myRole.sex;
}

const p_skin& ShownCharacter::skin() const {
  return other() ? other()->role_attr.skin : ownHero() ? ownHero()->skin : myRole.skin;
}

const p_role_fight& ShownCharacter::fight() const {
  return other() ? other()->role_fight : GameUtil::fightOf(roleIndex_);
}

namespace {

/// The step of the furnace as an item; its id makes the slot count as filled.
p_goods furnacePiece(const p_other_role_info* other, int position) {
  // Another player's step starts out not activated and stays so if none of his school_infos has
  // this position as its type, which leaves the slot empty.
  CollegeModel::Step step =
      other ? CollegeModel::Step{} : CollegeModel::getInstance().getCurrentData(position);
  if (other)
    for (const p_school_info& info : other->school_infos)
      if (info.type == position) step = CollegeModel::getCurrentData2(info);
  return step.activated ? p_goods{.id = position, .typeid_ = step.typeId} : p_goods{};
}

}  // namespace

// Only an own slot outside the furnace yields the store's own record. For the rest, own furnace
// slots included, each call builds a new model, which does not follow later changes.
GoodsPtr ShownCharacter::getModel(int loadposition) const {
  p_goods record;
  if (isFurnaceSlot(loadposition)) {
    record = furnacePiece(other(), loadposition);
  } else if (other()) {
    const auto worn = std::ranges::find(other()->equips, loadposition, &p_goods::loadposition);
    if (worn != other()->equips.end()) record = *worn;
  } else if (GoodsPtr slot = RoleModel::getInstance(roleIndex_).getEquipsByLoadPosition(loadposition)) {
    return slot;
  }
  // Set for an empty record too, so that the caller can still tell which slot it asked about.
  record.loadposition = static_cast<std::int16_t>(loadposition);
  auto model = std::make_shared<GoodsModel>(record);
  model->is_other_equip = other() != nullptr;
  return model;
}
