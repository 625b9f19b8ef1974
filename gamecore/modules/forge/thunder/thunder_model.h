// Purgatory equipment: ten slots of every character, whose pieces have stars. A whole set with enough stars
// may activate a skill. The main role's rebirth grade counts for all three characters.
#pragma once
#include "gamecore/config/tables/equip_thunder_skill.h"
#include "gamecore/modules/forge/hero_notices.h"
#include "gamecore/modules/forge/thunder/thunder.h"

class ThunderModel : public BaseModel<ThunderModel> {
 public:
  /// The lowest rebirth grade that opens a slot.
  static int loadposition_to_grade(int position);
  static std::int64_t getTotalPower(int hero);
  /// The set is complete, and the character hasn't the skill yet.
  static bool canActiveSkill(int hero, const EquipThunderSkillRow& skill);

  void followBag(const BagChange& change);
  /// The slot is open, and the bag has a piece for it.
  bool hasGoodsByTypeid(int position) const;
  /// The same for any empty slot of a character.
  bool canLoadEquip(int hero) const;

  void checkNotice();
  bool hasNotice() const { return notices_.any(); }
  const HeroNotices& allNotice() const { return notices_; }

 private:
  BagFamily inBag_;
  HeroNotices notices_;
};
