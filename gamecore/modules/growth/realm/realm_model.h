// Rebirth: the main role rises in grade by cultivation, which it gets for character levels and from potions.
// Grade and cultivation are attributes of myRole; the attributes of a grade stand in realm.h.
#pragma once
#include <array>

#include "gamecore/common/main_notice.h"
#include "gamecore/manager/base_model.h"

class RealmModel : public BaseModel<RealmModel> {
 public:
  static constexpr int openLevel = 80;

  struct Potion {
    int typeId;
    int goodsId;  // its offer in the quick-buy shop
  };
  static constexpr std::array<Potion, 2> potions = {{{22700101, 20010007}, {22700102, 20010008}}};

  /// The cultivation that the grade after this one costs; 0 after the last.
  static int getNeedExp(int grade);
  static bool canLevelUp();
  static bool hasRealmGoods();

  /// The exchanges of a level that are left today.
  int getRealmConversionTime() const { return conversionTime_; }
  void setRealmConversionTime(int count);
  Signal<> conversionsChanged;
  Signal<> reborn;  // the server has confirmed a rise

  bool hasNotice() const { return static_cast<bool>(notice_); }
  void setNotice();

 private:
  int conversionTime_ = 0;
  MainNotice notice_{{.button = "role", .hint = 3}};
};
