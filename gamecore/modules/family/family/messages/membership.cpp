// Logging in, opening the family's windows, and the replies about joining, members and leaving.
#include <deque>

#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/common/popups.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/family/family/family_depot_model.h"
#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/family/family/family_widgets.h"
#include "gamecore/modules/family/familyShouHuShen/flm_shou_hu_shen_model.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"

namespace {

using namespace EventType;
using Dispatcher::dispatchEvent;
using FamilyUi::succeeded;

/// The families that have invited the player, and wait for his answer.
struct FamilyInvitations : BaseModel<FamilyInvitations> {
  // Ordered by arrival, the newest at the back, with at most 20 entries and one for each family.
  // The push on the main screen stands for the whole queue.
  std::deque<m_family_invite_toc> waiting;
};

// Follows the player's membership from login to leaving, and decides which family window he sees.
// Requests go out through FamilyController or ProtoManager, and the replies update FamilyModel,
// show tips or change the icons on the main screen. The own family's record is asked for in two
// ways: openOrClose wants the panel with it, while refreshOwnFamily wants the data alone, and
// quietReplies_ tells their replies apart. A changed family id, a departure or a dismissal passes
// through forgetFamily, which must clear the old family before anything of a new one is loaded.
class FamilyMembership : public Feature {
 public:
  void init() override {
    onGameEnter([this] { enter(); });
    listen(ROLE_FAMILY_ID_CHANGED, [this] { familyChanged(); });
    listen(GAME_NET_DISCONNECT, [this] { quietReplies_ = 0; });  // those replies are lost
    // With fresh stores no reply is owed any more, and the next list of applications counts as the
    // first again, so it may raise the icon.
    hold(storesRenewed().listen([this] {
      quietReplies_ = 0;
      firstApplications_ = true;
    }));
    listen(OPEN_CLOSE_FAMILY_VIEW, openOrClose);
    listen(YAOQING_JOIN_FAMILY, [](double roleId) { ProtoManager::send(m_family_invite_tos{roleId}); });
    hold(MainIcons::add("family", {.isNotice = [] { return model().isNotice(); }}));
    hold(model().titlesChanged.listen([] {
      if (!model().isManager()) hud().removePush(PushType::familyApplication);
      model().checkNotice();
    }));
    hold(model().updateNotice.listen([] { dispatchEvent(REFRESH_MAINICON_RED_NOTICES, "family"); }));
    hearJoining();
    hearOwnFamily();
    hearMembers();
  }

 private:
  static FamilyModel& model() { return FamilyModel::getInstance(); }
  static MainUIModel& hud() { return MainUIModel::getInstance(); }

  void hearJoining() {
    on<m_family_list_toc>([](auto& reply) { model().updateFamilyList(reply); });
    on<m_family_create_toc>(created);
    on<m_family_request_toc>(applied);
    on<m_family_apply_list_toc>([this](auto& reply) {
      model().updateFamilyApplyData(reply.apply_list);
      // An icon with nothing behind it is removed. Just the first list may raise one, because
      // later lists are also fetched after the player has dealt with an applicant, and applied
      // raises the icon for a new one by itself.
      if (!model().isApplistRed())
        hud().removePush(PushType::familyApplication);
      else if (firstApplications_)
        pushApplications();
      firstApplications_ = false;
    });
    on<m_family_refuse_f_toc>([](auto& reply) {
      // With return_self the player has refused somebody, so the list is fetched anew. Otherwise
      // another family has refused the player.
      if (reply.return_self) return FamilyController::m_family_apply_list_tos();
      model().applicationRefused(reply.family_id);
      ui::showTip("【" + reply.family_name + "】拒绝了您的帮会申请！");
    });
    on<m_family_agree_f_toc>([this](auto&) {
      FamilyController::m_family_apply_list_tos();
      refreshOwnFamily();  // neither this reply nor that of a merge holds the new members
    });
    on<m_family_auto_agree_toc>([](auto& reply) {
      if (Helper::errorHandler(reply.error_code)) model().setAutoLevel();
    });
    on<m_family_recommend_toc>([](const m_family_recommend_toc& push) {
      // With no family to recommend, the player gets the whole list instead of an empty window.
      if (push.list.empty()) return ui::openWhenFree(OPEN_CLOSE_FAMILY_VIEW, {.type = FamilyWindow::list});
      ui::openWhenFree(OPEN_CLOSE_FAMILY_TUIJIAN_VIEW, {.data = push.list});
    });
    on<m_family_invite_toc>(invited);
    on<m_family_agree_toc>([](auto& reply) {
      // The tip is enough here: familyChanged loads the new family when the role's family id
      // changes.
      if (reply.succ && reply.return_self) ui::showTip("成功加入帮会");
    });
    on<m_family_merge_agree_toc>([this](auto&) {
      ui::showTip("合帮成功");
      refreshOwnFamily();
    });
  }

  void hearOwnFamily() {
    on<m_family_self_toc>([this](auto& reply) { ownFamily(reply); });
    on<m_family_uplevel_toc>([](auto& reply) {
      if (succeeded(reply)) model().updateFamilyLevel(reply.new_level, reply.money);
    });
    on<m_family_info_change_toc>([](auto& push) {
      constexpr int funds = 1;
      // One push can carry several changes; those of another type than funds are passed over.
      for (const p_family_info_change& change : push.changes)
        if (change.change_type == funds) model().updateFamilyZiJin(change.new_value);
    });
    on<m_family_update_pri_notice_toc>([](auto& reply) {
      if (!succeeded(reply)) return;
      model().updateFamilyPrivateNotice(reply.content);
      ui::showTip("编辑公告成功");
    });
    // Both log messages use the same event. The flag is true for the full log and false for a
    // single new entry, which is sent as a list of one.
    on<m_family_note_toc>([](auto& reply) { dispatchEvent(UPDATE_FAMILY_LOGS, true, reply.logs); });
    on<m_family_update_note_toc>(
        [](const m_family_update_note_toc& push) { dispatchEvent(UPDATE_FAMILY_LOGS, false, {push.log}); });
    on<m_family_leave_toc>([](auto& reply) {
      if (!succeeded(reply)) return;
      // The same reply tells of another member's departure, and then just his entry goes. The
      // player's own departure clears everything.
      if (!reply.return_self) return model().deleteMemberByRoleId(reply.role_id);
      ui::showTip("你已成功退出帮会");
      forgetFamily();
    });
    on<m_family_dismiss_toc>([](auto&) {
      // The old windows are closed before the list is asked for. The list type is named outright,
      // so openOrClose shows it even if the role still carries the old family id.
      forgetFamily();
      ui::showTip("帮会已解散");
      ui::openWhenFree(OPEN_CLOSE_FAMILY_VIEW, {.type = FamilyWindow::list});
    });
  }

  void hearMembers() {
    on<m_family_update_member_toc>([](auto& push) { model().updateFamilyMemberInfo(push.member); });
    on<m_family_member_join_toc>([](auto& push) { model().memberJoined(push.member); });
    on<m_family_role_online_toc>([](auto& push) { model().memberCameOrLeft(push.role_id, true); });
    on<m_family_role_offline_toc>([](auto& push) { model().memberCameOrLeft(push.role_id, false); });
    on<m_family_fire_toc>([](auto& reply) {
      if (!succeeded(reply)) return;
      if (reply.role_id == myRole.role_id) return ui::showTip("你被踢出了帮会");  // his new record follows
      model().deleteMemberByRoleId(reply.role_id);
    });
    on<m_family_set_title_toc>([](auto& reply) {
      if (succeeded(reply)) model().updateFamilyMemberTitle(reply.role_id, reply.title);
    });
    on<m_family_set_owner_toc>([](auto& reply) {
      if (succeeded(reply)) model().updateFamilyOwner(reply.role_id);
    });
  }

  // --- The own family's state ---

  /// Asks for the own family without opening the panel.
  void refreshOwnFamily() {
    if (myRole.family_id == 0) return;
    // A counter and not a flag, since several requests can be under way at once. After two
    // refreshes and then a request for the panel, the first two replies stay quiet and the third
    // opens it. This relies on replies coming in the order of the requests.
    ++quietReplies_;
    FamilyController::requestFamilySelfHandler();
  }

  void requestState() {
    // Without a family there is nothing to ask for, and a request counted here might never be
    // matched by a reply.
    if (myRole.family_id == 0) return;
    refreshOwnFamily();
    FamilyController::m_family_red_packets_info_tos();
    FamilyController::m_family_apply_list_tos();
    FamilyController::m_family_activity_info_tos();
    ProtoManager::send(m_sharefml_boss_list_tos{});
  }

  /// Joined, was expelled or was merged into another family.
  void familyChanged() {
    // When the model already holds this family, its data is kept. After an expulsion the id is 0:
    // the old family is forgotten and requestState returns at once.
    if (model().getFamilyInfo().family_id == myRole.family_id) return;
    forgetFamily();
    requestState();
  }

  /// The player may have been promoted, or even expelled, while the connection was lost.
  void enter() {
    // Without family data there is nothing to forget, as at a first login. The state is requested
    // in either case, because titles and members may have changed under the same family id.
    if (model().getFamilyData() && model().getFamilyInfo().family_id != myRole.family_id) forgetFamily();
    requestState();
  }

  // Closes the windows, takes down the icons and empties the models that belong to the old family.
  // A new window, icon or store that depends on the family needs its line here, or it would
  // outlive the membership.
  static void forgetFamily() {
    FamilyController::closeFamilyPanel();
    dispatchEvent(OPEN_CLOSE_FAMILY_TANKE_VIEW, {.tag = OpenClose::close});
    dispatchEvent(OPEN_JINDI_TEAM_VIEW, {.tag = OpenClose::close});
    for (const int type : {PushType::familyApplication, PushType::familyInvitation, PushType::impeachment,
                           PushType::familyMerge})
      hud().removePush(type);
    // Merge requests can hold a whole range of push types, and both ends belong to it.
    for (int type = PushType::furtherMergeFirst; type <= PushType::furtherMergeLast; ++type)
      hud().removePush(type);
    // The invitations go together with their icon, since answerInvitation is reached through it.
    // The assignment resets the shared object in place, so references to it still hold.
    FamilyInvitations::getInstance() = {};
    FamilyDepotModel::getInstance() = {};
    FlmShouHuShenModel::getInstance().leaveFamily();
    model().leaveFamily();
  }

  void ownFamily(const m_family_self_toc& reply) {
    const bool quiet = quietReplies_ > 0;
    // The reply is counted before its success is looked at, because a refusal answers a request
    // too. If it were left out, the next reply meant for the panel would stay quiet.
    if (quiet) --quietReplies_;
    if (succeeded(reply)) {
      model().initFamilyInfor(reply);
      if (!quiet) showPanel();
    }
    dispatchEvent(OPEN_CLOSE_FAMILY_TUIJIAN_VIEW, {.tag = OpenClose::close});
  }

  // --- Windows ---

  static void openOrClose(const OpenClose& how) {
    // Closing touches just the window that the type names.
    if (how.tag == OpenClose::close) {
      if (how.type == FamilyWindow::list)
        dispatchEvent(OPEN_CLOSE_FAMILY_LIST_VIEW, {.tag = OpenClose::close});
      if (how.type == FamilyWindow::my) dispatchEvent(OPEN_CLOSE_FAMILY_PANEL, {.tag = OpenClose::close});
      return;
    }
    if (CrossExpeditionModel::isInYuanYangDaoRule()) return ui::showTip("在远洋岛无法使用此功能！");
    if (myRole.family_id == 0 || how.type == FamilyWindow::list) {
      dispatchEvent(OPEN_CLOSE_FAMILY_PANEL, {.tag = OpenClose::close});
      return dispatchEvent(OPEN_CLOSE_FAMILY_LIST_VIEW);
    }
    dispatchEvent(OPEN_CLOSE_FAMILY_LIST_VIEW, {.tag = OpenClose::close});
    // An open panel merely turns to the wanted page; no new record is requested.
    if (PanelManager::isViewExist("FamilyView"))
      return dispatchEvent(OPEN_CLOSE_FAMILY_PANEL, {.index = how.index});
    // The panel opens later, when the reply has come through ownFamily to showPanel, so the wanted
    // page is left in the model until then. An index of 0 leaves the model's choice alone.
    if (how.index > 0) model().setOpenFamilyIndex(how.index);
    FamilyController::requestFamilySelfHandler();
  }

  static void showPanel() {
    dispatchEvent(OPEN_CLOSE_FAMILY_LIST_VIEW, {.tag = OpenClose::close});
    // Asked again, although openOrClose has asked already: the player may have changed maps
    // between request and reply.
    if (CrossExpeditionModel::isInYuanYangDaoRule()) return ui::showTip("在远洋岛无法使用打开帮会！");
    dispatchEvent(OPEN_CLOSE_FAMILY_PANEL);
    hud().removePush(PushType::familyApplication);
  }

  // --- Joining ---

  static void created(const m_family_create_toc& reply) {
    if (!succeeded(reply)) return;
    // The id must be set before the event, because openOrClose shows the list of families to a
    // role whose family id is 0.
    mainRole.family_id = reply.family_info.family_id;
    mainRole.family_name = reply.family_info.family_name;
    dispatchEvent(OPEN_CLOSE_FAMILY_VIEW);
  }

  static void applied(const m_family_request_toc& reply) {
    // With return_self the player's own application has gone out, and the model remembers the
    // family. Otherwise somebody has applied to the player's family.
    if (reply.return_self) {
      model().addDataToHaveReq(reply.family_id);
      return ui::showTip("申请成功发送");
    }
    FamilyController::m_family_apply_list_tos();
    // The icon is raised here, as the list just requested raises one only if it is the first.
    pushApplications();
  }

  static void pushApplications() {
    hud().addPush({PushType::familyApplication,
                   [] { dispatchEvent(OPEN_CLOSE_FAMILY_VIEW, {.index = FamilyEntry::applications}); }});
  }

  static void invited(const m_family_invite_toc& invitation) {
    constexpr std::size_t most = 20;
    if (invitation.return_self) return;
    auto& waiting = FamilyInvitations::getInstance().waiting;
    // A repeated invitation replaces the older one and moves to the back. This comes before the
    // size check, so a repeat in a full queue of 20 leaves 19, and no other family's invitation is
    // lost.
    std::erase_if(waiting, [&](const auto& one) { return one.family_id == invitation.family_id; });
    if (waiting.size() == most) waiting.pop_front();
    waiting.push_back(invitation);
    hud().addPush({PushType::familyInvitation, answerInvitation});
  }

  /// The newest comes first; the icon stays for the others.
  static void answerInvitation() {
    auto& waiting = FamilyInvitations::getInstance().waiting;
    // A copy, because pop_back destroys the entry. The queue is not empty here: the icon is
    // removed together with the last invitation.
    const m_family_invite_toc invitation = waiting.back();
    waiting.pop_back();
    if (waiting.empty()) hud().removePush(PushType::familyInvitation);
    // Agreeing sends a message. The invitation has left the queue by now, whatever the answer.
    ui::confirm(ui::noWindow(),
                Markup(invitation.role_name) + "邀请你加入帮会" + FamilyUi::green(invitation.family_name) +
                    "是否同意？",
                [id = invitation.family_id] { ProtoManager::send(m_family_agree_tos{id}); });
  }

  int quietReplies_ = 0;  // so many of the next replies about the own family do not open the panel
  // True until the first list of applications since the stores were renewed has arrived.
  bool firstApplications_ = true;
};
const FeatureOf<FamilyMembership> familyMembership{"family"};

}  // namespace
