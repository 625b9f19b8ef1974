/*
 * Instantiates Wire for the item record and the list and buy pairs.
 */
#include "gamecore/proto/fmlshop.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_fmlshop_item>;
template struct Wire<m_fmlshop_list_tos>;
template struct Wire<m_fmlshop_list_toc>;
template struct Wire<m_fmlshop_buy_tos>;
template struct Wire<m_fmlshop_buy_toc>;
