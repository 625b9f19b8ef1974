// The deify suit: each piece that the main role wears can be deified once, and ten such pieces make a suit.
#pragma once
#include <set>

#include "gamecore/config/tables/shenzhuang_vo.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/stores/goods_model.h"

struct SuitModel : BaseModel<SuitModel> {
  static constexpr int wholeSuit = 10;

  /// Null: this type has no deified form.
  static const ShenzhuangVoRow* getEquipDeifyConfigById(int typeId) {
    return gameconfig::shenzhuangVO[typeId];
  }
  bool is_suit(const GoodsModel& piece) const { return deified.contains(piece.id); }

  /// The worn pieces that have such a form, those that are deified last.
  std::vector<GoodsPtr> getDeifyEnableEquips() const;
  int getDeifyEquipNum() const;
  /// That of the lowest deified piece; 0 without any.
  int getSuitLevel() const;
  static const ShenzhuangTaozhuangVoRow* getSuitConfig(int level) {
    return gameconfig::shenzhuang_taozhuangVO[level];
  }

  struct Conditions {
    int zhuansheng = 3, days = 11;  // rebirth grade, and day of a server that isn't merged
  };
  static Conditions getOpenSysConditions();
  /// What the player is told while the system is closed; "" when it is open.
  static std::string whyClosed();
  /// The material suffices for the lowest piece that isn't deified.
  bool isNotice() const;

  std::set<int> deified;  // ids of items; the item record has no field for it
  Signal<> suit_upgrade;  // a piece was deified just now

 private:
  GoodsPtr lowestPiece(bool isDeified) const;
};
