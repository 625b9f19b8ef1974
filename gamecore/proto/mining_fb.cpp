/*
 * Generates the Wire code for the info and sale pairs.
 */
#include "gamecore/proto/mining_fb.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_mining_fb_info_tos>;
template struct Wire<m_mining_fb_info_toc>;
template struct Wire<m_mining_fb_sale_tos>;
template struct Wire<m_mining_fb_sale_toc>;
