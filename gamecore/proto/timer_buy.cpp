/*
 * Emits the Wire code and catalogue entries for both timer_buy messages.
 */
#include "gamecore/proto/timer_buy.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_timer_buy_info_toc>;
template struct Wire<m_timer_buy_fetch_tos>;
