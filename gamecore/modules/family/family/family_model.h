// The player's family.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/game_global.h"

class FamilyModel : public BaseModel<FamilyModel> {
 public:
  /// The map on which families gather chests.
  static bool isInFamilyColectMap() { return GameGlobal.map.mapId == 500000; }

  /// The family's prisoner escort is running.
  bool getYaBiaoSatate() const { return isYaBiaoIng_; }
  void setYaBiaoSatate(bool running) { isYaBiaoIng_ = running; }

 private:
  bool isYaBiaoIng_ = false;
};
