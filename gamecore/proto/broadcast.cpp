/*
 * Instantiates Wire for the broadcast messages: general, countdown and laba go both ways, while
 * show-off and marquee are replies only.
 */
#include "gamecore/proto/broadcast.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_broadcast_general_tos>;
template struct Wire<m_broadcast_general_toc>;
template struct Wire<m_broadcast_countdown_tos>;
template struct Wire<m_broadcast_countdown_toc>;
template struct Wire<m_broadcast_laba_tos>;
template struct Wire<m_broadcast_laba_toc>;
template struct Wire<m_broadcast_show_off_toc>;
template struct Wire<m_broadcast_marquee_toc>;
