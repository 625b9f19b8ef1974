// The siege of the royal city.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/proto/activity_siege.h"

struct KingcityModel : BaseModel<KingcityModel> {
  bool isInActivity() const { return siegeInfo.activity_finish_time > GameGlobal.serverTime; }

  m_activity_siege_info_toc siegeInfo;
};
