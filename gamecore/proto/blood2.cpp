/*
 * Instantiates Wire for two pairs, info and up.
 */
#include "gamecore/proto/blood2.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_blood2_info_tos>;
template struct Wire<m_blood2_info_toc>;
template struct Wire<m_blood2_up_tos>;
template struct Wire<m_blood2_up_toc>;
