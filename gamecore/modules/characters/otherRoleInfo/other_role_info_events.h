// The events of the panels of other players.
#pragma once
#include "gamecore/modules/characters/role/role_events.h"

/// The pages of another player, in the order of their menu. ROLE opens with OPEN_CLOSE_ROLE_VIEW.
enum class OtherRoleInfoConstant { ROLE = 1, SHEN_ZHUANG, CHUAN_SHI, THUNDER, GUANG_YI, MOUNT, XFIRE };

struct OtherRoleRequest {
  OtherRoleInfoConstant panel = OtherRoleInfoConstant::ROLE;
  OtherAttr otherAttr = {};
};

namespace EventType {
/// One page is open at a time; a request that names none closes it.
inline WindowEventOf<OtherRoleRequest> OPEN_CLOSE_OTHER_ROLE_VIEW{"OPEN_CLOSE_OTHER_ROLE_VIEW"};
}  // namespace EventType
