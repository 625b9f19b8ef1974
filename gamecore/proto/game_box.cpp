/*
 * Explicitly instantiates Wire for the three message types of the game box.
 */
#include "gamecore/proto/game_box.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_game_box_info_toc>;
template struct Wire<m_game_box_fetch_tos>;
template struct Wire<m_game_box_fetch_toc>;
