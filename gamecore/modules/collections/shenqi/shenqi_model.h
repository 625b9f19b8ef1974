// The artifacts, whose activation opens other systems.
#pragma once
#include "gamecore/manager/base_model.h"

class ShenQiModel : public BaseModel<ShenQiModel> {
 public:
  /// The artifact of either generation that was activated last since the login; 0: none.
  int getCurrJiHuoShenQiID() const { return currJiHuoShenQiID_; }
  void setCurrJiHuoShenQiID(int id) { currJiHuoShenQiID_ = id; }

 private:
  int currJiHuoShenQiID_ = 0;
};
