// The heroes that fight beside the main role.
#pragma once
#include <map>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/records/role.h"

struct HeroList : BaseModel<HeroList> {
  std::map<int, p_hero> hero_list;  // by hero_seq, 1 and 2; a faker stands for a hero not yet activated

  p_hero* byId(double heroId) {
    for (auto& [seq, hero] : hero_list)
      if (hero.base.hero_id == heroId) return &hero;
    return nullptr;
  }
};
