// The prayer page of the reward hall.
#pragma once
#include "gamecore/modules/welfare/hall_page.h"

class CaishenView : public HallPage {
 public:
  explicit CaishenView(const OpenClose& how);
};
