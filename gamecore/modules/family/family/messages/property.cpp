// The replies about what a family owns and decides together: depot, skills, red packets, impeachment, merge.
#include "gamecore/common/feature.h"
#include "gamecore/common/popups.h"
#include "gamecore/config/tables/error_code.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/characters/role/role.h"
#include "gamecore/modules/family/family/family_depot_model.h"
#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/family/family/family_widgets.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/social/voiceCenter/voice_manager_model.h"
#include "gamecore/stores/my_role.h"

namespace {

/// The requests to merge that stand on the main screen, by push, and the one that the player reads.
struct MergeRequests : BaseModel<MergeRequests> {
  // The key is the push type whose icon stands for the request. An entry can outlive its icon;
  // mergeRequested sweeps such entries out when the next request comes.
  std::map<int, m_family_merge_req_toc> byPush;
  // A copy of the request last opened, kept so that a repeat from the same family can be compared
  // with what the question says.
  m_family_merge_req_toc read;
  Ref<ui::AlertView> question;
};

// Takes in the replies about the family's shared property and its joint decisions, and passes them
// to the family, depot and voice models. Most are a single update with a tip. Impeachments and
// merge requests also keep an icon on the main screen, through which the player returns to the
// matter. A merge request goes from mergeRequested into MergeRequests under a push type, and from
// there to askToMerge when the icon is pressed.
class FamilyProperty : public Feature {
 public:
  void init() override {
    on<m_family_skill_list_toc>([](auto& reply) { model().updateFamilyNewSkills(reply.role_list); });
    on<m_family_skill_upgrade_toc>(skillUpgraded);
    hearDepot();
    on<m_family_red_packets_info_toc>([](auto& reply) { model().setRedPacketsData(reply); });
    on<m_family_red_packets_grab_toc>([](auto&) {});  // the log entry that follows carries the grab
    on<m_family_red_packets_log_toc>([](auto& push) { packetLogged(push.log); });
    on<m_family_impeachment_toc>(impeachment);
    // Its result may have been announced while the connection was lost.
    onGameEnter([] {
      // A vote whose end still lies ahead keeps its icon.
      if (model().getTanHeData().end_time <= GameGlobal.serverTime)
        MainUIModel::getInstance().removePush(PushType::impeachment);
    });
    on<m_family_impeachment_result_toc>(
        [](auto&) { MainUIModel::getInstance().removePush(PushType::impeachment); });
    on<m_family_merge_req_toc>(mergeRequested);
    on<m_family_set_realtime_talk_toc>([](auto& reply) {
      model().updateMemberTalkState(reply.target_role_id, reply.status);
      // The member's state is stored for anybody; the voice module is told just when the change
      // concerns the player himself.
      if (reply.target_role_id == myRole.role_id)
        VoiceManagerModel::getInstance().is_realtime_talk = reply.status;
    });
    on<m_family_realtime_talk_status_toc>(
        [](auto& push) { VoiceManagerModel::getInstance().is_realtime_talk = push.status; });
  }

 private:
  static FamilyModel& model() { return FamilyModel::getInstance(); }
  static FamilyDepotModel& depot() { return FamilyDepotModel::getInstance(); }

  void hearDepot() {
    on<m_fmldepot_info_toc>([](auto& reply) { depot().initDepotRightData(reply.items); });
    on<m_fmldepot_putin_toc>([](auto& reply) {
      depot().addFamilyDepotRightGood(reply.item);
      // The depot takes the item first. One that the table does not know is still added, but
      // without a tip.
      if (const ItemVoRow* item = gameconfig::itemVO[reply.item.typeid_])
        ui::showTip(fmt::format("您捐献了{}，获得贡献度{}", item->name, item->family_cont));
    });
    on<m_fmldepot_takeout_toc>([](auto& reply) {
      // The removed goods are handed back so that the tip can name them. If the depot has no item
      // with this id, the result is null and no tip appears.
      if (const GoodsPtr goods = depot().removeDepotRightGood(reply.item_id))
        ui::showTip(fmt::format("您消耗了{}点贡献度，兑换了{}", goods->itemConfig->family_cont,
                                goods->itemConfig->name));
    });
    on<m_fmldepot_destroy_toc>([](auto& reply) {
      if (const GoodsPtr goods = depot().removeDepotRightGood(reply.item_id))
        ui::showTip(fmt::format("您销毁了物品【{}】", goods->itemConfig->name));
    });
    on<m_fmldepot_setting_toc>([](auto& reply) { model().setDuiHuanGradeLim(reply.grade); });
    on<m_fmldepot_compose_toc>([](auto& reply) { depot().updateDepotRightByCompose(reply); });
    on<m_family_donate_toc>([](auto& reply) {
      ui::showTip(fmt::format("您成功捐献{}金币,获得{}帮会贡献", reply.donate_value, reply.add_contribute));
    });
  }

  static void skillUpgraded(const m_family_skill_upgrade_toc& reply) {
    if (!reply.succ) {
      // This refusal carries a code and not a text, so the reason comes from the error table. A
      // code without a row or with an empty reason is passed over in silence.
      const ErrorCodeRow* error = gameconfig::errorCode[reply.err_code];
      if (error && !error->codeReason.empty()) ui::showTip(error->codeReason);
      return;
    }
    RoleController::playRoleLevelUpEffect();
    ui::showTip("升级成功");
    model().raiseSkill(reply.id);
  }

  static void packetLogged(const p_family_red_packets_log& log) {
    // The log reports other members' packets as well, and those get no tip. For the player's own
    // entry the type separates sending from grabbing; a grab with gold 5 reads "成功抢到5个元宝".
    if (log.role_id == myRole.role_id)
      ui::showTip(log.type == FamilyModel::packetLogSent ? "成功发放红包"
                                                         : fmt::format("成功抢到{}个元宝", log.gold));
    model().updateRedPacketsLogsData(log);
  }

  static void impeachment(const m_family_impeachment_toc& reply) {
    const auto openVote = [] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_FAMILY_TANKE_VIEW); };
    switch (reply.type) {
      case FamilyController::impeachmentStart:
        model().setTanheData(reply);
        // Whoever starts the impeachment sees the vote at once; for the others the window waits
        // until the screen is free. Both get the icon, to come back to it.
        reply.return_self ? openVote()
                          : ui::openWhenFree(EventType::OPEN_CLOSE_FAMILY_TANKE_VIEW, {},
                                             {.urgency = ui::Urgency::question});
        return MainUIModel::getInstance().addPush({PushType::impeachment, openVote});
      case FamilyController::impeachmentVote:
        if (reply.return_self) ui::showTip("投票成功");
        return model().setTanheDataSuccessTouPiao(reply);
      case FamilyController::impeachmentState:
        model().setTanheData(reply);
        // With the window already open the player needs no icon to find it.
        if (!PanelManager::isViewExist("FamilyTanHeView"))
          MainUIModel::getInstance().addPush({PushType::impeachment, openVote});
    }
  }

  static void mergeRequested(const m_family_merge_req_toc& request) {
    if (request.return_self) return ui::showTip("申请已发送");
    // The server tells again of those that still wait, after each login and when the terms have changed.
    MergeRequests& known = MergeRequests::getInstance();
    if (known.question && known.read.family_id == request.family_id) {
      // The same terms leave the open question alone. With changed terms the question is
      // withdrawn, and the request goes on below to get an icon again.
      if (known.read.keep_status == request.keep_status) return;
      ui::removeSelf(known.question);
    }
    // Icons are also removed elsewhere, as by forgetFamily when the player leaves, and this map is
    // not told. Entries without an icon go before the search, so that they are not taken for
    // waiting requests.
    std::erase_if(known.byPush,
                  [](const auto& one) { return !MainUIModel::getInstance().hasPush(one.first); });
    const auto waiting = std::ranges::find_if(
        known.byPush, [&](const auto& one) { return one.second.family_id == request.family_id; });
    // A family that already waits keeps its push type, so new terms overwrite the old and no
    // second icon appears. Another family needs a free type, and when there is none its request is
    // dropped with a warning.
    const std::optional<int> type = waiting != known.byPush.end()
                                        ? std::optional(waiting->first)
                                        : MainUIModel::getInstance().freeMergePushType();
    if (!type) return Log::warn("family", "too many merge requests wait; one is dropped");
    // Stored before the push is added, because its action fetches the request with at, which
    // throws for a missing key. Looking it up at the press also means that the player reads the
    // latest terms.
    known.byPush[*type] = request;
    MainUIModel::getInstance().addPush({*type, [type] {
                                          askToMerge(MergeRequests::getInstance().byPush.at(*type));
                                          MainUIModel::getInstance().removePush(*type);
                                        }});
  }

  static void askToMerge(const m_family_merge_req_toc& request) {
    const double id = request.family_id;
    // Used for the button and for the closing cross alike, so closing the question counts as a
    // refusal. A press outside does not close it, which keeps a stray touch from refusing.
    const auto refuse = [id] { ProtoManager::send(m_family_merge_refuse_tos{id}); };
    MergeRequests& known = MergeRequests::getInstance();
    // Must be set together with the question, since mergeRequested judges the open question by
    // this copy.
    known.read = request;
    known.question = ui::createAlertView(
        {.desc = FamilyUi::green(request.family_name) +
                 (request.keep_status
                      ? "向你发起合帮请求，合帮后原帮会职务、帮贡、图腾、仓库装备都将被保留"
                      : "向你发起合帮请求，合帮后图腾、仓库装备、帮贡都将被保留，原帮会职务将取消"),
         .btns = {{"拒 绝", refuse}, {"同 意", [id] { ProtoManager::send(m_family_merge_agree_tos{id}); }}},
         .size = {400, 250},
         .closesOutside = false,
         .onCloseButton = refuse});
  }
};
const FeatureOf<FamilyProperty> familyProperty{"family"};

}  // namespace
