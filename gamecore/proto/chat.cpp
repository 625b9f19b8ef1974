/*
 * Compiles the chat messages' codecs, one Wire instantiation a struct; the records from other
 * headers that they hold get none here.
 */
#include "gamecore/proto/chat.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_chat_auth_toc>;
template struct Wire<m_chat_get_goods_tos>;
template struct Wire<m_chat_get_goods_toc>;
template struct Wire<m_chat_channel_tos>;
template struct Wire<m_chat_channel_toc>;
template struct Wire<m_chat_private_tos>;
template struct Wire<m_chat_private_toc>;
template struct Wire<m_chat_show_goods_tos>;
template struct Wire<m_chat_show_goods_toc>;
