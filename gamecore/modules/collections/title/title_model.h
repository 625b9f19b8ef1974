// The titles that the player owns. All of them add attributes; the one that is worn shows over the head.
#pragma once
#include <vector>

#include "gamecore/config/tables/title_vo.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/stores/my_role.h"

struct TitleModel : BaseModel<TitleModel> {
  std::vector<const TitleVoRow*> titles;  // in the server's order
  Signal<> title_info, cur_title_change;

  static bool isPuton(int id) { return id == myRole.cur_title; }
};
