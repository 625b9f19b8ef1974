/*
 * Explicitly instantiates Wire for the six messages of the silver instance, placing the generated
 * code in this translation unit.
 */
#include "gamecore/proto/money_fb.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_money_fb_start_tos>;
template struct Wire<m_money_fb_start_toc>;
template struct Wire<m_money_fb_end_toc>;
template struct Wire<m_money_fb_info_toc>;
template struct Wire<m_money_fb_get_tos>;
template struct Wire<m_money_fb_get_toc>;
