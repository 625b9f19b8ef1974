/*
 * Instantiates the Wire template for each stone maze message, so that its members are generated in
 * this source.
 */
#include "gamecore/proto/activity_stone_maze.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_activity_stone_maze_change_tos>;
template struct Wire<m_activity_stone_maze_info_toc>;
template struct Wire<m_activity_stone_maze_fetch_tos>;
template struct Wire<m_activity_stone_maze_fetch_toc>;
template struct Wire<m_activity_stone_maze_enter_room_tos>;
