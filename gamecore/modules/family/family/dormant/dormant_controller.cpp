// Connects the family's dormant windows with the server.
#include "gamecore/common/feature.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/family/family/dormant/dormant_events.h"
#include "gamecore/modules/family/family/dormant/family_extras_model.h"
#include "gamecore/modules/family/family/family_widgets.h"
#include "gamecore/stores/my_role.h"

namespace {

// Carries requests from the dormant family windows to the server and brings the replies back.
// Windows dispatch events, which go out here through FamilyController or ProtoManager. Replies
// land in the watched values of FamilyExtrasModel or in FamilyModel, and the windows redraw from
// there. After a purchase, a sacrifice or a claimed title reward the data is requested again
// instead of being adjusted locally, so the server's figures are the ones shown.
class FamilyExtras : public Feature {
 public:
  void init() override {
    // Without this switch none of the listeners below is registered, and the windows' requests
    // find no handler here.
    if (!Dormant::awake) return;
    connectApplications();
    connectDialogs();
    connectRewards();
  }

 private:
  static FamilyExtrasModel& extras() { return FamilyExtrasModel::getInstance(); }

  void connectApplications() {
    using namespace EventType;
    listen(REQUEST_FAMILY_APPLY_AGREE, FamilyController::requestFamilyApplyAgreeHandler);
    listen(REQUEST_FAMILY_APPLY_REFUSE, FamilyController::requestFamilyApplyRefuseHandler);
    listen(REQUEST_FAMILY_AUTOAGREE, [](bool on) {
      // The server takes a minimum level, where 0 stands for off. Switching on therefore sends at
      // least 1: a stored level of 30 goes out as 30, a stored 0 as 1.
      FamilyController::m_family_auto_agree_tos(on ? std::max(extras().joinConditions->level, 1) : 0);
    });
    listen(REQUEST_FAMILY_JOIN_SETTING, [](int level, int power) {
      ProtoManager::send(m_family_join_setting_tos{level, power});
    });
    on<m_family_join_setting_toc>([](auto& reply) { extras().joinConditions.setModel(reply); });
  }

  void connectDialogs() {
    using namespace EventType;
    using ProtoManager::send;
    listen(REQUEST_FAMILY_CREATE, FamilyController::requestFamilyCreateHandler);
    listen(REQUEST_FAMILY_PRI_NOTICE_SET, FamilyController::requestFamilyPriNoticeSetHandler);
    listen(REQUEST_FAMILY_PUB_NOTICE_SET,
           [](const std::string& text) { send(m_family_update_pub_notice_tos{text}); });
    on<m_family_update_pub_notice_toc>([](auto& reply) {
      // The notice shown changes only once the server agrees, and to the text in its reply.
      if (FamilyUi::succeeded(reply)) FamilyModel::getInstance().updateFamilyPublicNotice(reply.content);
    });
    listen(REQUEST_FAMILY_RENAME,
           [this](const std::string& name) { send(m_family_rename_tos{newName_ = name}); });
    on<m_family_rename_toc>([this](auto& reply) {
      // An empty newName_ means that no rename is waiting, so such a reply changes nothing.
      if (!FamilyUi::succeeded(reply) || newName_.empty()) return;
      FamilyModel::getInstance().renameFamily(newName_);
      // exchange hands the name over and empties newName_, so a second reply is ignored.
      // renameFamily has to run before this, while the name is still there.
      mainRole.family_name = std::exchange(newName_, {});
      Dispatcher::dispatchEvent(OPEN_CLOSE_FAMILY_RENAME_VIEW, {.tag = OpenClose::close});
    });
    listen(REQUEST_FAMILY_LABA_SEND, [](const std::string& text) { send(m_family_callmember_tos{text}); });
    on<m_family_callmember_toc>([](auto& push) {
      if (FamilyUi::succeeded(push))
        NotifyOnScreen::showBroadcast(HtmlUtil::createHtmlExpression(push.message));
    });
    listen(REQUEST_FAMILY_UPLEVEL, [] { send(m_family_raise_level_tos{}); });
    // Donations are counted in units of 10000 coins: 5 units are sent as 50000.
    listen(REQUEST_FAMILY_DONATE, [](int units) { FamilyController::m_family_donate_tos(units * 10000); });
    listen(REQUEST_FAMILY_EXCHANGE, [](int contribution) { send(m_family_exchange_tos{contribution}); });
    on<m_family_exchange_toc>([](auto&) { ui::showTip("兑换成功"); });
  }

  void connectRewards() {
    using ProtoManager::send;
    listen(EventType::REQUEST_FAMILY_SHOP_ITEM, [] { send(m_fmlshop_list_tos{}); });
    listen(EventType::REQUEST_BUY_FAMILY_SHOP_ITEM, [](int item) { send(m_fmlshop_buy_tos{item}); });
    // The reply is taken by value because it is trimmed and then moved into the model.
    on<m_fmlshop_list_toc>([](m_fmlshop_list_toc reply) {
      // Offers whose id is not in the client's item table are dropped before any window sees them,
      // since the shop looks up a name and an icon by that id.
      std::erase_if(reply.items, [](const p_fmlshop_item& offer) { return !gameconfig::itemVO[offer.id]; });
      extras().shop.setModel(std::move(reply));
    });
    on<m_fmlshop_buy_toc>([](auto&) { send(m_fmlshop_list_tos{}); });

    on<m_family_consume_info_toc>([](auto& reply) { extras().sacrifice.setModel(reply); });
    on<m_family_consume_pay_toc>([](auto& reply) {
      // A refused payment ends here, with no log update and no new request.
      if (!Helper::errorHandler(reply.err_code)) return;
      Dispatcher::dispatchEvent(EventType::UPDATE_SACRIFICE_LOG, reply.id);
      send(m_family_consume_info_tos{});
    });
    on<m_family_consume_reward_toc>([](auto& reply) {
      if (Helper::errorHandler(reply.err_code)) send(m_family_consume_info_tos{});
    });

    on<m_family_mission_info_toc>([](auto& reply) { extras().missions.setModel(reply); });
    on<m_family_job_reward_info_toc>([](auto& reply) { extras().jobRewards.setModel(reply); });
    on<m_family_job_reward_fetch_toc>([](auto& reply) {
      // The fresh list reaches the open windows through jobRewards, which updates both the
      // remaining numbers and the red point.
      if (Helper::errorHandler(reply.err_code)) send(m_family_job_reward_info_tos{});
    });
  }

  std::string newName_;  // waits for the server's consent
};
const FeatureOf<FamilyExtras> familyExtras{"family"};

}  // namespace
