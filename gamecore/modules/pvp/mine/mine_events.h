// The events of mining and robbing.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/mirror_mining.h"

namespace EventType {
inline WindowEvent OPEN_CLOSE_MINE_VIEW{"OPEN_CLOSE_MINE_VIEW"};              // hiring a miner
inline WindowEvent OPEN_CLOSE_MINE_ENTER_PAGE{"OPEN_CLOSE_MINE_ENTER_PAGE"};  // of the arena hub
/// The yield of a finished run; it opens only in the mine.
inline WindowEvent OPEN_CLOSE_MINE_REWARD_VIEW{"OPEN_CLOSE_MINE_REWARD_VIEW"};
inline WindowEvent OPEN_CLOSE_MINE_REWARD_TIP{"OPEN_CLOSE_MINE_REWARD_TIP"};  // behind the push icon
inline WindowEventOf<m_mirror_mining_watch_toc> OPEN_CLOSE_MINE_INFO_VIEW{"OPEN_CLOSE_MINE_INFO_VIEW"};
}  // namespace EventType
