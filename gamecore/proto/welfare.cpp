/*
 * Emits the Wire code for the welfare messages, so that codes, platforms and share counts can be
 * read, written and found in the catalogue.
 */
#include "gamecore/proto/welfare.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_welfare_activate_code_tos>;
template struct Wire<m_welfare_activate_code_toc>;
template struct Wire<m_welfare_sdk_share_tos>;
template struct Wire<m_welfare_sdk_share_toc>;
template struct Wire<m_welfare_sdk_share_info_tos>;
template struct Wire<m_welfare_sdk_share_info_toc>;
