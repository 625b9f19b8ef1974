/*
 * Generates the Wire code for the mail records and messages. Lists and new mail use a short
 * record, and opening a letter returns the full one with its text and goods.
 */
#include "gamecore/proto/letter.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_letter_goods>;
template struct Wire<p_letter_info>;
template struct Wire<p_letter_simple_info>;
template struct Wire<m_letter_get_tos>;
template struct Wire<m_letter_get_toc>;
template struct Wire<m_letter_open_tos>;
template struct Wire<m_letter_open_toc>;
template struct Wire<m_letter_send_toc>;
template struct Wire<m_letter_delete_tos>;
template struct Wire<m_letter_delete_toc>;
template struct Wire<m_letter_accept_goods_tos>;
template struct Wire<m_letter_accept_goods_toc>;
template struct Wire<m_letter_p2p_send_tos>;
