/*
 * Applies the server's answers about friends, teams and mail to SocialModel and tells the player
 * about them. A function looks at the error of a reply that carries one, then changes the model,
 * and then decides on tips and main screen icons from the new state. Icons go when touched or when
 * nothing waits any more. friendAdded and friendDeleted work as a pair through showTips and
 * listMoves, so that a move between two lists looks like one action.
 */
#include "gamecore/modules/social/social/social_replies.h"

#include "gamecore/common/map_kinds.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/social/chat/chat.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/colors.h"
#include "gamecore/ui/notices.h"
#include "gamecore/util/clean_text.h"

namespace SocialReplies {
namespace {

using Dispatcher::dispatchEvent;

SocialModel& social() { return SocialModel::getInstance(); }
MainUIModel& mainScreen() { return MainUIModel::getInstance(); }

/// An icon on the main screen that goes when it is touched.
void showPush(int type, void (*touched)()) {
  // `touched` is a plain function pointer, so the lambdas given to it can capture nothing and look
  // up what they need at the time of the touch.
  mainScreen().addPush({type, [type, touched] {
                          touched();
                          mainScreen().removePush(type);
                        }});
}

void showTeamPush() {
  showPush(PushType::team,
           [] { dispatchEvent(EventType::OPEN_CLOSE_TEAM_VIEW, {.index = TeamTab::requests}); });
}

void showMailPush() {
  showPush(PushType::mail, [] {
    dispatchEvent(EventType::OPEN_CLOSE_MAIL_VIEW);
    // The count is read when the icon is touched, not when it appears, so the warning fits the box
    // as it is then.
    if (social().mail_remain_num > 0) ui::showTip("您的邮件已经达到上限100，请先删除已读邮件");
  });
}

// Only takes the icon away. A read mail with goods still in it counts as not done.
void dropMailPushWhenDone() {
  if (!social().checkMailNotify()) mainScreen().removePush(PushType::mail);
}

/// Whether this reply may show its tip. A refusal uses up the silence as well, or it would hit a later reply.
bool takeTipPermission() { return std::exchange(social().showTips, true); }

void tellListChange(std::string_view verb, int type) {
  constexpr std::string_view names[] = {"好友", "仇人", "黑名单"};
  // Guards the index below: type 2 reads names[1], and a type outside the lists shows no tip.
  if (type >= FriendList::FRIEND && type <= FriendList::BLACK)
    ui::showTip(fmt::format("{}{}成功", verb, names[type - 1]));
}

void addTeamRequest(const p_team_request& request) {
  social().addTeamNotify(request);
  showTeamPush();
}

void memberGone(double roleId, const std::string& notice) {
  social().delTeamMember(roleId);
  ui::showTip(notice);
  // The notice is also entered as a line in the team channel, so it can be read after the tip has
  // gone.
  ChatController::receiveChannelLine({.channel_type = SEND_CHANNEL::TEAM, .msg = notice});
}

void teamLost(const std::string& notice, bool thrownOut) {
  // The leader has to be read before the member list is emptied below. When the player leaves by
  // himself, the leader remembered earlier stays.
  if (const p_team_role* leader = social().getTeamLeaderInfo(); leader && thrownOut)
    social().thrownOutBy = leader->role_id;
  ui::showTip(notice);
  social().updateTeamMemberList({});
}

}  // namespace

// --- Friends ---

void friendsListed(const m_friend_list_toc& reply) {
  if (Helper::errorHandler(reply.err_code)) social().initFriendList(reply);
}

void friendAdded(const m_friend_add_toc& reply) {
  // Taken before the error check, so a failed reply uses it up too.
  const bool tell = takeTipPermission();
  // A failure drops the noted moves, so nobody is taken off his old list without having reached
  // the new one.
  if (!Helper::errorHandler(reply.err_code)) return social().listMoves.clear();
  social().addFriendList(reply);
  if (tell) tellListChange("添加", reply.type);
  // The second half of a move. For a friend who goes onto the blacklist, the move runs from 1 to
  // 3: once the reply shows him on list 3, his removal from list 1 is requested.
  for (const SocialModel::ListMove& move : social().takeArrivals()) {
    // Set before the request, so that it is in place when the reply to the deletion comes.
    social().showTips = false;
    dispatchEvent(EventType::REQUEST_DELETE_FRIEND, {move.from, move.role_id});
  }
}

void friendDeleted(const m_friend_del_toc& reply) {
  const bool tell = takeTipPermission();
  if (!Helper::errorHandler(reply.err_code)) return;
  social().delFriendList(reply);
  if (tell) tellListChange("删除", reply.type);
}

void friendFound(const m_friend_find_toc& reply) {
  if (!Helper::errorHandler(reply.err_code)) return;
  // A search can find the player himself; he is told so and does not enter the results.
  if (reply.friend_info.role_id == myRole.role_id) return ui::showTip("不能添加自己为好友");
  social().addSearchResult(reply.friend_info);
}

void friendApplied(const m_friend_notify_req_toc& notice) {
  // front() below needs at least one entry.
  if (notice.friend_list.empty()) return;
  social().addApplication(notice.friend_list.front());
  TimerManager::addTimeOut(
      [applicantOf = myRole.role_id] {
        // By the time the timer fires, another role may be playing, or the application may have
        // been answered. In either case the icon would lead to nothing.
        if (applicantOf != myRole.role_id || social().applyFriendList.empty()) return;
        showPush(PushType::friendRequest, [] { dispatchEvent(EventType::OPEN_CLOSE_APPLY_VIEW); });
      },
      1);
}

// Only removes the icon; friendApplied is what puts it up.
void applicationsChanged() {
  if (social().applyFriendList.empty()) mainScreen().removePush(PushType::friendRequest);
}

// --- Teams ---

void teamListed(const m_team_auto_list_toc& reply) {
  social().updateTeamMemberList(reply.role_list);
  dispatchEvent(EventType::UPDATE_TEAM_INFO);
}

void teamCreated(const m_team_create_toc& reply) {
  NotifyOnScreen::add("创建队伍成功！", {.color = ui::color::green, .seconds = 1});
  social().updateTeamMemberList(reply.role_list);
}

void teamApplied(const m_team_apply_toc& reply) {
  const std::string& applicant = reply.team_req.role_name;
  // The same message reaches both sides, and return_self tells the one who acted from the other.
  // On accept, the leader reads that he agreed and the applicant that he has joined. Only an
  // application from somebody else becomes a request in the list.
  switch (reply.op_type) {
    case TeamApply::apply:
      if (reply.return_self) return ui::showTip("申请加入队伍操作成功，请等待队长批准");
      return addTeamRequest(reply.team_req);
    case TeamApply::accept:
      if (reply.return_self) return ui::showTip("你同意" + applicant + "申请入队请求");
      return ui::showTip("你已经成功加入队伍", {.color = ui::color::green});
    case TeamApply::refuse:
      return ui::showTip(reply.return_self ? "你拒绝" + applicant + "申请入队请求" : "队长拒绝你的入队请求");
  }
}

void teamInvited(const m_team_invite_toc& reply) {
  // The sender gets a mere confirmation; the one invited gets an entry to answer.
  if (reply.return_self) return ui::showTip("已发送入队邀请");
  addTeamRequest(reply.team_req);
}

void teamLeft(const m_team_leave_toc& reply) {
  // The player's own departure ends the whole team for him, while that of another takes away one
  // member.
  if (reply.role_id == myRole.role_id) return teamLost("你已离开队伍", false);
  memberGone(reply.role_id, quotedName(reply.role_name) + "离开了队伍");
}

void teamKicked(const m_team_kick_toc& reply) {
  if (reply.role_id == myRole.role_id) return teamLost(quotedName(myRole.role_name) + "被踢出队伍", true);
  memberGone(reply.role_id, quotedName(reply.role_name) + "被踢出队伍");
}

void teamDisbanded(const m_team_disband_toc& reply) {
  // Whoever disbanded the team himself was not thrown out, so for him no leader is remembered.
  teamLost(reply.return_self ? "队伍解散成功" : "队伍已解散", !reply.return_self);
}

void teamRequestsListed(const m_team_request_list_toc& reply) {
  social().updateTeamNotifyList(reply.list);
  // The reply replaces the whole list, so an empty one means that nothing waits and the icon can
  // go.
  if (reply.list.empty()) return mainScreen().removePush(PushType::team);
  showTeamPush();
}

void teamMemberChanged(const m_team_member_update_toc& change) {
  constexpr int knownMember = 3;
  // Any type other than knownMember is treated as somebody joining.
  if (change.type != knownMember) ui::showTip(quotedName(change.team_role.role_name) + "加入了队伍");
  // A known member may have become the leader, so the list is put in order again. A newcomer just
  // goes to the end.
  social().addTeamMember(change.team_role, change.type == knownMember);
}

void invitablesListed(const m_team_can_invite_list_toc& reply) {
  const InviteSource source{reply.type};
  // Other values, NearByPlayer among them, are ignored here.
  if (source == InviteSource::NearByFriend || source == InviteSource::NearByFamily)
    dispatchEvent(EventType::UPDATE_TEAM_NEAR_BY, source, reply.on_list);
}

// --- Mail. The instances of the story are not disturbed by it. ---

void mailsListed(const m_letter_get_toc& reply) {
  // Set before the list is announced, so that listeners find the count that belongs to it.
  social().mail_remain_num = reply.remain_num;
  social().updateSimpleMailList(reply.letters);
  dropMailPushWhenDone();
  // The icon waits for mail that needs attention, and none is put up inside such an instance.
  if (social().checkMailNotify() && !GameUtil::isInPlotFBMap()) showMailPush();
}

void mailOpened(const m_letter_open_toc& reply) {
  if (!reply.succ) return ui::showTip(reply.reason);
  social().updateMailInfo(reply.result);
  dropMailPushWhenDone();
}

void mailArrived(const m_letter_send_toc& notice) {
  // The mail is stored in any case; inside an instance only the icon and the tip are left out.
  social().addMail(notice.letter);
  if (GameUtil::isInPlotFBMap()) return;
  showMailPush();
  ui::showTip("收到新邮件", {.color = ui::color::green});
}

void mailsDeleted(const m_letter_delete_toc& reply) {
  const int deleted = social().delMail(reply.no_del);
  dropMailPushWhenDone();
  ui::showTip(deleted > 0 ? "删除成功" : "删除失败");
  // The deletion has made room, so the list is asked for again to bring in mails from beyond it.
  // With 100 listed, 7 more held and 10 deleted, all 7 would fit.
  if (social().mail_remain_num > 0) dispatchEvent(EventType::REQUEST_RECEIVE_MAIL);
}

void attachmentsTaken(const m_letter_accept_goods_toc& reply) {
  if (reply.succ) return social().updateRecvMailGoods(reply);
  // After a refusal no new list is asked for that would clear the flag, so it is cleared here. On
  // success it stays set until that list has been announced.
  social().isUpdateByGetReward = false;
  ui::showTip(reply.reason);
}

}  // namespace SocialReplies
