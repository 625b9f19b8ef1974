/*
 * Generates the Wire code for the notice and for the fetch pair.
 */
#include "gamecore/proto/julingzhu.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_julingzhu_notice_toc>;
template struct Wire<m_julingzhu_fetch_tos>;
template struct Wire<m_julingzhu_fetch_toc>;
