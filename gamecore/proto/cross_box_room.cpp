/*
 * Compiles the codecs of the treasure room messages; the opening request is the one without a
 * reply struct.
 */
#include "gamecore/proto/cross_box_room.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_cross_box_room_start_dig_tos>;
template struct Wire<m_cross_box_room_start_dig_toc>;
template struct Wire<m_cross_box_room_box_info_tos>;
template struct Wire<m_cross_box_room_box_info_toc>;
template struct Wire<m_cross_box_room_open_tos>;
template struct Wire<m_cross_box_room_fetch_tos>;
template struct Wire<m_cross_box_room_fetch_toc>;
