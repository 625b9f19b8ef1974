/*
 * Explicitly instantiates Wire for the seven super VIP messages, which use no records, only
 * numbers, texts and lists of int32.
 */
#include "gamecore/proto/super_vip.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_super_vip_info_tos>;
template struct Wire<m_super_vip_info_toc>;
template struct Wire<m_super_vip_request_tos>;
template struct Wire<m_super_vip_request_toc>;
template struct Wire<m_super_vip_gift_buy_tos>;
template struct Wire<m_super_vip_gift_buy_toc>;
template struct Wire<m_super_vip_tiyan_end_toc>;
