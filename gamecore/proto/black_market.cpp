/*
 * Instantiates Wire for the record of one offer and for the info and buy pairs.
 */
#include "gamecore/proto/black_market.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_black_market>;
template struct Wire<m_black_market_info_tos>;
template struct Wire<m_black_market_info_toc>;
template struct Wire<m_black_market_buy_tos>;
template struct Wire<m_black_market_buy_toc>;
