// Another player, as the server described him when he was looked up. Nothing in it changes afterwards.
#pragma once
#include <array>
#include <optional>

#include "gamecore/manager/base_model.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/proto/role2.h"

struct OtherPlayer {
  /// Leaves out what no table knows. Null without a main role.
  static OtherAttr from(const m_role2_getroleattr_toc& reply);

  double role_id = 0;
  std::array<std::optional<p_other_role_info>, 3> info_list;  // by hero_seq

  const p_other_role_info& mainCharacter() const { return *info_list[0]; }
  /// 1 is the main role, 2 and 3 are the heroes. Null: the player has no such character.
  const p_other_role_info* character(int roleIndex) const;
};

/// The player who was looked up last. Item cells and tips take the levels of his slots from here.
struct OtherRoleModel : BaseModel<OtherRoleModel> {
  OtherAttr shown;

  const p_other_role_info* character(int roleIndex) const {
    return shown ? shown->character(roleIndex) : nullptr;
  }
};
