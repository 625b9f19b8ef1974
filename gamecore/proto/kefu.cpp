/*
 * Generates the Wire code for the three request and reply pairs: info, code and award.
 */
#include "gamecore/proto/kefu.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_kefu_info_tos>;
template struct Wire<m_kefu_info_toc>;
template struct Wire<m_kefu_get_code_tos>;
template struct Wire<m_kefu_get_code_toc>;
template struct Wire<m_kefu_award_tos>;
template struct Wire<m_kefu_award_toc>;
