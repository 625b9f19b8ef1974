// Trade between two players: invitations, and the beginning and end of a trade. The server runs it.
#include "gamecore/common/feature.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/items/deal/deal_model.h"
#include "gamecore/modules/items/deal/deal_tip_view.h"
#include "gamecore/modules/items/deal/deal_view.h"
#include "gamecore/proto/exchange.h"
#include "gamecore/ui/notices.h"
#include "gamecore/util/clean_text.h"

namespace {

// Keeps the state of a trade in DealModel. invite() notes whom the player asked, agreed() makes
// the expected player the partner and opens the window, and end() and abandon() clear the partner
// again. So `partner` is set while a trade is running.
class DealController : public Feature {
 public:
  void init() override {
    window<DealView>(EventType::OPEN_CLOSE_DEAL_VIEW, {.onClosed = [](auto&) { abandon(); }});
    window<DealTipView>(EventType::OPEN_CLOSE_DEAL_TIP_VIEW);
    listen(EventType::EXCHANGE_REQUEST_TOS, invite);
    // No reply can arrive after a disconnect, so a running trade is ended here; without a partner
    // there is nothing to report.
    listen(EventType::GAME_NET_DISCONNECT, [] {
      if (deal().partner) end("交易取消");
    });

    on<m_exchange_request_toc>(invited);
    on<m_exchange_refuse_toc>(refused);
    on<m_exchange_agree_toc>(agreed);
    on<m_exchange_cancel_toc>([](auto& reply) { end(reply.succ ? Text("交易取消") : Text(reply.reason)); });
    on<m_exchange_finish_toc>([] { end("交易成功"); });
    relay(EventType::EXCHANGE_SET_MONEY_TOC);
    relay(EventType::EXCHANGE_PUT_TOC);
    relay(EventType::EXCHANGE_TAKE_TOC);
    relay(EventType::EXCHANGE_LOCK_TOC);
    relay(EventType::EXCHANGE_CONFIRM_TOC);
  }

 private:
  static DealModel& deal() { return DealModel::getInstance(); }

  // Passes a reply on unchanged as an event. The lambda may hold a reference, because the events
  // are global objects.
  template <class Reply>
  void relay(Event<const Reply&>& event) {
    on<Reply>([&event](const Reply& reply) { Dispatcher::dispatchEvent(event, reply); });
  }

  static void invite(double roleId) {
    // The player is expected only if the request went out.
    if (ProtoManager::send(m_exchange_request_tos{.target_roleid = roleId})) deal().expect(roleId);
  }

  static void invited(const m_exchange_request_toc& reply) {
    // `return_self` marks the answer to the player's own request; the rest of the method handles
    // an invitation from someone else.
    if (reply.return_self) return ui::showTip(reply.succ ? "交易请求发送成功" : reply.reason);
    if (!reply.succ) return;
    // There is room for one invitation: a newer one replaces one that was not opened yet.
    deal().deal_request = {reply.src_role_id, reply.src_role_name};
    MainUIModel::getInstance().addPush({PushType::trade, showInvitation});
  }

  static void showInvitation() {
    MainUIModel::getInstance().removePush(PushType::trade);
    // Taken out of the model, so one invitation cannot be shown twice.
    const std::optional<DealPartner> inviter = std::exchange(deal().deal_request, std::nullopt);
    if (!inviter) return ui::showTip("交易已过期");
    // An earlier question that is still open is refused by closing.
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_DEAL_TIP_VIEW, {.tag = OpenClose::close});
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_DEAL_TIP_VIEW, {.data = *inviter});
  }

  // Of the player's own refusal only a failure is reported. When the other one refuses, he is also
  // struck from those expected, so that a late agreement from him starts no trade.
  static void refused(const m_exchange_refuse_toc& reply) {
    if (reply.return_self && !reply.succ) ui::showTip(reply.reason);
    if (reply.return_self || !reply.succ) return;
    deal().takeExpected(reply.role_id);
    ui::showTip(quotedName(reply.role_name) + "拒绝了你的交易请求");
  }

  static void agreed(const m_exchange_agree_toc& reply) {
    if (!reply.succ) {
      if (reply.return_self) ui::showTip(reply.reason);
      return;
    }
    // A repeated agreement with the present partner changes nothing.
    if (deal().partner == reply.target_role_id) return;
    // During a trade with someone else the second test is skipped, so takeExpected() leaves the
    // model as it is.
    if (deal().partner || !deal().takeExpected(reply.target_role_id)) {
      Log::warn("deal", "a trade with {} that the player did not ask for", reply.target_role_id);
      return void(ProtoManager::send(m_exchange_cancel_tos{.src_roleid = reply.target_role_id}));
    }
    // Comes before `partner` is set: if this closes a trade window, abandon() finds no partner and
    // does not cancel the new trade.
    PanelManager::clearView();
    deal().partner = reply.target_role_id;
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_DEAL_VIEW,
                              {.data = DealPartner{reply.target_role_id, reply.target_role_name}});
  }

  static void end(const Text& how) {
    // Reset before the window closes, because closing calls abandon(), which would otherwise send
    // a cancel for a trade that is over.
    deal().partner.reset();
    ui::showTip(how);
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_DEAL_VIEW, {.tag = OpenClose::close});
  }

  /// Something else has closed the window: no trade goes on out of the player's sight.
  static void abandon() {
    if (const auto partner = std::exchange(deal().partner, std::nullopt))
      ProtoManager::send(m_exchange_cancel_tos{.src_roleid = *partner});
  }
};

const FeatureOf<DealController> registered{"deal"};

}  // namespace
