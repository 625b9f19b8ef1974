// The player's own character, as the server last described it: `myRole.level`, `myRole.gold`. Before the
// login everything reads 0.
#pragma once
#include "gamecore/proto/records/role.h"

/// The currencies of the god stones. No record carries them; they arrive as attribute changes.
struct Essences {
  std::int32_t red_elite = 0, blue_elite = 0, yellow_elite = 0, agate_elite = 0, mystery_elite = 0,
               sun_elite = 0, moon_elite = 0, star_elite = 0, jade_elite = 0;

  /// By the number that tables give the currency, 11 (red) to 19 (jade); 0 for any other.
  std::int32_t essence(int currency) const {
    const std::int32_t all[] = {red_elite, blue_elite, yellow_elite, agate_elite, mystery_elite,
                                sun_elite, moon_elite, star_elite,   jade_elite};
    return currency >= 11 && currency <= 19 ? all[currency - 11] : 0;
  }
};

/// All attribute groups as one; a name that several groups have is that of the first.
struct RoleAttributes : p_role_base, p_role_attr, p_role_fight, p_role_pos, p_role_ext, Essences {
  using p_role_base::role_id;
  using p_role_base::role_name;

  // What only the map and the fight tell.
  int battle_team = 0;  // 0: none
  int nuqi = 0;         // rage
};

/// Written by the messages about the role, which also tell whoever needs to know.
inline RoleAttributes mainRole;

inline const RoleAttributes& myRole = mainRole;
