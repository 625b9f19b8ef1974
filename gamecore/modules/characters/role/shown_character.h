// The character that a page shows: one of the player's own, read from the stores at each question, or one of
// another player's.
#pragma once
#include "gamecore/modules/characters/role/other_role_model.h"
#include "gamecore/stores/goods_model.h"

class ShownCharacter {
 public:
  /// 1 is the main role, 2 and 3 are the heroes. For one that another player lacks, his main role is shown.
  explicit ShownCharacter(int roleIndex = 1, OtherAttr otherAttr = {});

  int roleIndex() const { return roleIndex_; }
  const OtherAttr& otherAttr() const { return otherAttr_; }
  /// Null for the player's own characters.
  const p_other_role_info* other() const { return otherAttr_ ? otherAttr_->character(roleIndex_) : nullptr; }

  const std::string& name() const;
  int level() const;
  int category() const;
  int sex() const;
  const p_skin& skin() const;
  const p_role_fight& fight() const;

  /// What a slot holds; with `id` 0 nothing. Never null, and its `loadposition` is the slot's. For the own
  /// characters it is the store's record, which follows every change.
  GoodsPtr getModel(int loadposition) const;

 private:
  const p_hero_base* ownHero() const;

  int roleIndex_;
  OtherAttr otherAttr_;
};

constexpr bool isFurnaceSlot(int loadposition) { return loadposition >= 601 && loadposition <= 610; }

/// The number in the name of a slot's picture: 101 for every weapon, and the left one of a pair for the
/// right.
constexpr int slotPictureOf(int loadposition) {
  const int slot = loadposition % 1000;
  return slot == 108 || slot == 110 ? slot - 1 : slot;
}
