/*
 * Emits Wire code for four messages that have no data fields.
 */
#include "gamecore/proto/newbie.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_newbie_pick_all_tos>;
template struct Wire<m_newbie_pick_all_toc>;
template struct Wire<m_newbie_king_appear_tos>;
template struct Wire<m_newbie_king_appear_toc>;
