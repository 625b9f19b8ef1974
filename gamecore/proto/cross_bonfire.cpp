/*
 * Compiles the codecs of the bonfire messages, some of them requests with replies and some notices
 * with keys of their own.
 */
#include "gamecore/proto/cross_bonfire.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_cross_bonfire_fetch_item_tos>;
template struct Wire<m_cross_bonfire_fetch_item_toc>;
template struct Wire<m_cross_bonfire_fetch_times_toc>;
template struct Wire<m_cross_bonfire_can_fetch_toc>;
template struct Wire<m_cross_bonfire_exp_toc>;
template struct Wire<m_cross_bonfire_use_item_tos>;
template struct Wire<m_cross_bonfire_use_item_toc>;
