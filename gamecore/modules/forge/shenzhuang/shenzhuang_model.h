// Myth equipment: a ladder of pieces for each of ten slots, composed and upgraded for myth fragments. The
// main role's level and rebirth grade count for all three characters.
#pragma once
#include "gamecore/config/tables/equip_shen.h"
#include "gamecore/modules/forge/hero_notices.h"
#include "gamecore/modules/forge/shenzhuang/shenzhuang.h"

class ShenzhuangModel : public BaseModel<ShenzhuangModel> {
 public:
  static constexpr int cost_type_id = 1110042;  // the item that stands for the fragments

  /// Whether a piece is of the step that suits the main role now.
  static bool canLoadEquip(int typeId);
  /// What composing in an empty slot gives now; null: nothing.
  static const EquipShenRow* getComposeType(int category, int sex, int position);

  /// What can be made in a slot of a character: a first piece, or the successor of the worn one.
  struct Step {
    const ItemVoRow* result;
    int cost;
  };
  /// Nothing: the ladder has no such piece.
  static std::optional<Step> nextStep(int hero, int position);
  /// The fragments and the rebirth grade suffice for that step.
  static bool canLevelup(int hero, int position);
  static int getScore();
  static std::int64_t getTotalPower(int hero);

  void followBag(const BagChange& change);
  const BagFamily& getShenzhuang() const { return shenzhuang_equip; }
  bool hasShenzhuang() const { return !shenzhuang_equip.empty(); }

  void checkNotice();
  bool hasNotice() const { return all_notices.any(); }
  const HeroNotices& allNotice() const { return all_notices; }

 private:
  BagFamily shenzhuang_equip;
  HeroNotices all_notices;
};
