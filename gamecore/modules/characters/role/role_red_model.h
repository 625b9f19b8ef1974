// The red point of the role window: a special ring could be put on, or a hero could be opened.
#pragma once
#include "gamecore/common/main_notice.h"
#include "gamecore/manager/base_model.h"

struct RoleRed : BaseModel<RoleRed> {
  MainNotice has_notice{{.button = "role"}};       // an empty ring slot has a ring in the bag
  MainNotice has_hero_notice{{.button = "role"}};  // an empty hero slot can be activated

  void onRingNotice();
  void onHeroNotice();
};
