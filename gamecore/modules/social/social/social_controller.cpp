// Friends, teams and mail: turns the events of social_events.h into requests, and opens the windows.
#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/common/popups.h"
#include "gamecore/common/summons.h"
#include "gamecore/manager/unanswered.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/modules/social/social/friends/friend_apply_view.h"
#include "gamecore/modules/social/social/friends/friend_view.h"
#include "gamecore/modules/social/social/mail/mail_view.h"
#include "gamecore/modules/social/social/menus/my_team_tips.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/modules/social/social/social_replies.h"
#include "gamecore/modules/social/social/team/team_view.h"
#include "gamecore/modules/social/social/team/zhao_huan_coll_view.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/util/clean_text.h"

namespace {

// Ties events, protocol messages and windows together once, in init, and has no fields of its own.
// A view or menu raises a request event, a listener here sends the message, and the answer goes to
// a function of SocialReplies, which changes SocialModel. The model then announces the change to
// whoever shows it.
class SocialController : public Feature {
 public:
  void init() override {
    initFriends();
    initTeams();
    initMail();
    window<MyTeamTips>(EventType::OPEN_CLOSE_MY_TEAM_TIPS, {.mayOpen = isAboutAnother});
    window<ZhaoHuanCollView>(EventType::OPEN_CLOSE_ZHAOHUAN_COLL_VIEW, {.mayOpen = brings<m_role2_call_toc>});
  }

 private:
  // Refuses an opening that brings no subject as well as one about the player himself.
  static bool isAboutAnother(const OpenClose& how) {
    const auto* player = how.get<PlayerMenuSubject>();
    return player && player->role_id != myRole.role_id;
  }

  // Keeps a window shut when the event comes without the data that the window is to show.
  template <class Data>
  static bool brings(const OpenClose& how) {
    return how.get<Data>() != nullptr;
  }

  /// Answers an event with a request that has no fields.
  template <class Request>
  void forward(Event<>& event) {
    listen(event, [] { ProtoManager::send(Request{}); });
  }

  /// Answers an event with a request that names another player.
  template <class Request>
  void forward(Event<double>& event) {
    // The initializer names the field, so this overload fits only messages whose field is called
    // role_id. Which overload is taken follows from the type of the event.
    listen(event, [](double roleId) { ProtoManager::send(Request{.role_id = roleId}); });
  }

  // The refusal shows a tip, so that the player learns why the window stays shut.
  static bool mayOpenFriends(const OpenClose&) {
    if (!CrossExpeditionModel::isInYuanYangDaoRule()) return true;
    ui::showTip("在远洋岛无法使用此功能！");
    return false;
  }

  void initFriends() {
    using namespace EventType;
    // The guard stands on the friend window alone; the window of applications opens without it.
    window<FriendView>(OPEN_CLOSE_FRIEND_VIEW,
                       {.sheets = {"allPlist/friend.plist"}, .mayOpen = mayOpenFriends});
    window<FriendApplyView>(OPEN_CLOSE_APPLY_VIEW, {.sheets = {"allPlist/friend.plist"}});
    onGameEnter([] { Dispatcher::dispatchEvent(REQUEST_FRIEND_LIST); });

    forward<m_friend_list_tos>(REQUEST_FRIEND_LIST);
    // The list number travels as one byte, which the FriendList values 1 to 3 fit.
    listen(REQUEST_ADD_FRIEND, [](const AddFriend& add) {
      ProtoManager::send(m_friend_add_tos{static_cast<std::uint8_t>(add.type), add.add_roles});
    });
    // The message takes the role id first, while DeleteFriend has the type first. Both are
    // numbers, so keep an eye on the order.
    listen(REQUEST_DELETE_FRIEND, [](DeleteFriend del) {
      ProtoManager::send(m_friend_del_tos{del.role_id, static_cast<std::uint8_t>(del.type)});
    });

    on<m_friend_list_toc>(SocialReplies::friendsListed);
    on<m_friend_add_toc>(SocialReplies::friendAdded);
    on<m_friend_del_toc>(SocialReplies::friendDeleted);
    on<m_friend_find_toc>(SocialReplies::friendFound);
    on<m_friend_notify_req_toc>(SocialReplies::friendApplied);
    // Both events can mean a shorter list of applications: a reply about a new friend drops him
    // from it, and a refusal forgets the applicant.
    for (Event<>* event : {&ADD_FRIEND_SUCCESS, &RECEIVE_OTHER_APPLY_FRIEND})
      listen(*event, SocialReplies::applicationsChanged);
  }

  void initTeams() {
    using namespace EventType;
    window<TeamView>(OPEN_CLOSE_TEAM_VIEW);
    onGameEnter([] { Dispatcher::dispatchEvent(REQUEST_TEAM_ROLE_LIST); }, 0);
    onGameEnter([] { Dispatcher::dispatchEvent(REQUEST_TEAM_NOTIFY_LIST); }, 1.2);
    listen(ROLE_TEAM_ID_CHANGED, [](const AttributeChange& change) {
      // Only the step from no team into one counts. From 0 to 57 is joining; from 57 to 0 or from
      // 57 to 58 is not, and opens nothing.
      const bool joined = change.oldValue == 0 && change.newValue != 0;
      if (!joined || ProtoManager::unanswered::hasPlayerMovedOn()) return;
      // Mostly somebody else has accepted, while the player is busy with other things. A leader must not
      // open the window again and again by inviting and throwing out.
      ui::openWhenFree(OPEN_CLOSE_TEAM_VIEW, {.index = TeamTab::mine}, {.applies = [] {
                         // Reads the team afresh instead of relying on the change that raised the
                         // event, so the window stays shut if the player is out of the team again.
                         // It also stays shut while the leader remembered in thrownOutBy is among
                         // the members.
                         const SocialModel& social = SocialModel::getInstance();
                         return myRole.team_id != 0 && !social.isInMyteam(social.thrownOutBy);
                       }});
    });

    forward<m_team_auto_list_tos>(REQUEST_TEAM_ROLE_LIST);
    forward<m_team_request_list_tos>(REQUEST_TEAM_NOTIFY_LIST);
    forward<m_team_query_tos>(REQUEST_TEAM_NEARBY_LIST);
    forward<m_team_create_tos>(REQUEST_TEAM_CREATE);
    forward<m_team_leave_tos>(REQUEST_TEAM_LEAVE);
    forward<m_team_invite_tos>(REQUEST_TEAM_INVITE);
    forward<m_team_change_leader_tos>(REQUEST_TEAM_CHANGE_LEADER);
    forward<m_team_kick_tos>(REQUEST_TEAM_KICK);
    // The team id is read when the event comes, not when the listener is set up.
    listen(REQUEST_TEAM_DISBAND, [] { ProtoManager::send(m_team_disband_tos{myRole.team_id}); });
    // Asking, accepting and refusing share this one message and differ in op_type. The role id
    // comes first here, unlike in TeamApply.
    listen(REQUEST_TEAM_APPLY, [](TeamApply apply) {
      ProtoManager::send(m_team_apply_tos{apply.role_id, apply.op_type});
    });
    // Role and type together say what is to be silenced, the same pair by which the model
    // recognises a repeated request.
    listen(REQUEST_TEAM_SHIELD, [](const p_team_request& request) {
      ProtoManager::send(m_team_shield_request_tos{request.role_id, request.type});
    });

    on<m_team_auto_list_toc>(SocialReplies::teamListed);
    on<m_team_create_toc>(SocialReplies::teamCreated);
    // This reply has no tip and no error to handle, so it goes straight into the model.
    on<m_team_query_toc>(
        [](auto& reply) { SocialModel::getInstance().updateTeamNearbyList(reply.nearby_list); });
    on<m_team_apply_toc>(SocialReplies::teamApplied);
    on<m_team_invite_toc>(SocialReplies::teamInvited);
    on<m_team_refuse_toc>(
        [](auto& reply) { ui::showTip(quotedName(reply.role_name) + "拒绝了你的组队邀请"); });
    on<m_team_accept_toc>([] {});  // the new member arrives as a member update
    on<m_team_leave_toc>(SocialReplies::teamLeft);
    on<m_team_kick_toc>(SocialReplies::teamKicked);
    on<m_team_disband_toc>(SocialReplies::teamDisbanded);
    on<m_team_request_list_toc>(SocialReplies::teamRequestsListed);
    on<m_team_member_update_toc>(SocialReplies::teamMemberChanged);
    on<m_team_can_invite_list_toc>(SocialReplies::invitablesListed);
  }

  void initMail() {
    using namespace EventType;
    window<MailView>(OPEN_CLOSE_MAIL_VIEW);
    // The icon asks the model each time instead of keeping a state of its own, so nothing here has
    // to update it.
    hold(MainIcons::add("mail", {.isNotice = [] { return SocialModel::getInstance().checkMailNotify(); }}));

    forward<m_letter_get_tos>(REQUEST_RECEIVE_MAIL);
    onGameEnter(
        [] {
          // Comes before the new list is asked for. A mark left over from the earlier connection
          // would let the next deletion reply drop a mail that the server still has.
          SocialModel::getInstance().forgetDeletions();
          Dispatcher::dispatchEvent(REQUEST_RECEIVE_MAIL);
        },
        0);
    listen(REQUEST_OPEN_MAIL, [](int mailId) { ProtoManager::send(m_letter_open_tos{mailId}); });
    listen(REQUEST_DELETE_MAIL, [](const auto& mailIds) {
      // Marks the mails only when the request has really gone out. delMail drops marked mails that
      // the reply does not name as kept, so marks without a request would be acted on by the reply
      // to another one.
      if (ProtoManager::send(m_letter_delete_tos{mailIds}))
        SocialModel::getInstance().setTempDelList(mailIds);
    });
    listen(REQUEST_MAIL_GOODS, [](const std::vector<p_k_v>& mails) {
      // Set only after a successful send, because it is a reply that clears it: attachmentsTaken
      // on a refusal, or updateSimpleMailList once the new list is in.
      if (ProtoManager::send(m_letter_accept_goods_tos{mails}))
        SocialModel::getInstance().isUpdateByGetReward = true;
    });
    listen(REQUEST_SEND_MAIL, [](const m_letter_p2p_send_tos& letter) { ProtoManager::send(letter); });

    on<m_letter_get_toc>(SocialReplies::mailsListed);
    on<m_letter_open_toc>(SocialReplies::mailOpened);
    on<m_letter_send_toc>(SocialReplies::mailArrived);
    on<m_letter_delete_toc>(SocialReplies::mailsDeleted);
    on<m_letter_accept_goods_toc>(SocialReplies::attachmentsTaken);
  }
};

// The class is hidden in an unnamed namespace, so this object is what brings it into the program.
const FeatureOf<SocialController> socialFeature{"social"};

}  // namespace
