// What the client does with the server's word about friends, teams and mail; the controller registers these.
#pragma once
#include "gamecore/modules/social/social/social_events.h"

namespace SocialReplies {

void friendsListed(const m_friend_list_toc&);
void friendAdded(const m_friend_add_toc&);
void friendDeleted(const m_friend_del_toc&);
void friendFound(const m_friend_find_toc&);
void friendApplied(const m_friend_notify_req_toc&);
void applicationsChanged();  // their icon goes with the last one

void teamListed(const m_team_auto_list_toc&);
void teamCreated(const m_team_create_toc&);
void teamApplied(const m_team_apply_toc&);
void teamInvited(const m_team_invite_toc&);
void teamLeft(const m_team_leave_toc&);
void teamKicked(const m_team_kick_toc&);
void teamDisbanded(const m_team_disband_toc&);
void teamRequestsListed(const m_team_request_list_toc&);
void teamMemberChanged(const m_team_member_update_toc&);
void invitablesListed(const m_team_can_invite_list_toc&);

void mailsListed(const m_letter_get_toc&);
void mailOpened(const m_letter_open_toc&);
void mailArrived(const m_letter_send_toc&);
void mailsDeleted(const m_letter_delete_toc&);
void attachmentsTaken(const m_letter_accept_goods_toc&);

}  // namespace SocialReplies
