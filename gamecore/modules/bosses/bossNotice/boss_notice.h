// Tells the player with a bubble on the boss hall's icon that a boss is back.
#pragma once

/// The secret realms go by their own types, 4 to 6.
namespace BossNoticeType {
inline constexpr int field = 0, ancient = 1;
}

namespace BossNoticeController {

/// A boss of this group has appeared (state 1) or is gone.
void updateBossNotice(int type, int groupId, int state);

}  // namespace BossNoticeController
