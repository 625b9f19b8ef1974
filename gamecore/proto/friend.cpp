/*
 * Instantiates Wire for the friend record and the messages around it. Listing, adding, finding and
 * notifying share that one record, and a type goes along with adding, deleting and notifying.
 */
#include "gamecore/proto/friend.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_friend_info>;
template struct Wire<m_friend_list_tos>;
template struct Wire<m_friend_list_toc>;
template struct Wire<m_friend_add_tos>;
template struct Wire<m_friend_add_toc>;
template struct Wire<m_friend_del_tos>;
template struct Wire<m_friend_del_toc>;
template struct Wire<m_friend_notify_req_toc>;
template struct Wire<m_friend_find_tos>;
template struct Wire<m_friend_find_toc>;
template struct Wire<m_friend_info_tos>;
template struct Wire<m_friend_info_toc>;
