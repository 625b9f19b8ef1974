/*
 * Instantiates Wire for the p_guide_strong record and its message pair.
 */
#include "gamecore/proto/guide_strong_info.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_guide_strong>;
template struct Wire<m_guide_strong_info_tos>;
template struct Wire<m_guide_strong_info_toc>;
