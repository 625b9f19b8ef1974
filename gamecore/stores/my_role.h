// The player's own character, as the server last described it: `myRole.level`, `myRole.gold`. Before the
// login everything reads 0.
#pragma once
#include "gamecore/proto/records/role.h"

/// All attribute groups as one; a name that several groups have is that of the first.
struct RoleAttributes : p_role_base, p_role_attr, p_role_fight, p_role_pos, p_role_ext {
  using p_role_base::role_id;
  using p_role_base::role_name;

  // What only the map and the fight tell.
  int battle_team = 0;  // 0: none
  int nuqi = 0;         // rage
};

/// Written by the messages about the role, which also tell whoever needs to know.
inline RoleAttributes mainRole;

inline const RoleAttributes& myRole = mainRole;
