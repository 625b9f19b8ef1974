/*
 * Instantiates Wire for the gift and buff pairs, none of which has fields.
 */
#include "gamecore/proto/family_welfare.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_family_welfare_gift_tos>;
template struct Wire<m_family_welfare_gift_toc>;
template struct Wire<m_family_welfare_buff_tos>;
template struct Wire<m_family_welfare_buff_toc>;
