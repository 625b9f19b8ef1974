// Heirloom equipment, which players know as "轩辕": ten more slots for each character, whose pieces are
// activated and raised with materials. The pieces themselves are worn like any other; for their suits see
// heirloom_suits.h.
#pragma once
#include <array>
#include <optional>

#include "gamecore/config/tables/equip_heirloom.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/modules/characters/role/shown_character.h"

class ChuanshiModel : public BaseModel<ChuanshiModel> {
 public:
  /// Tells the player what is missing, unless silent.
  static bool checkOpen(bool silent = false);
  static bool isMaterial(int typeId);

  /// 0 for an empty slot.
  static int getEquipLevel(const ShownCharacter& who, int position);
  struct Step {
    int pieceTypeId;
    int material, count;
  };
  /// What the slot becomes next, and for what. Nothing at the highest level.
  static std::optional<Step> getNextStep(const ShownCharacter& who, int position);
  static bool canLevelup(const ShownCharacter& who, int position);

  /// Works the red points out anew; materials or pieces may have changed.
  void checkNotice();
  Signal<> checked;
  /// By character, whether the system is open or not.
  const std::array<bool, 3>& allNotice() const { return notices_; }
  bool hasNotice() const;

 private:
  std::array<bool, 3> notices_ = {};
};
