/*
 * Generates the Wire specializations for the four walking and position messages.
 */
#include "gamecore/proto/move.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_move_walk_path_tos>;
template struct Wire<m_move_walk_path_toc>;
template struct Wire<m_move_walk_tos>;
template struct Wire<m_move_sync_toc>;
