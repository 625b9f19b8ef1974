/*
 * Feeds the carnival's server messages into CarnivalModel, whose signals redraw the window. Info
 * replies replace the data of one activity, while successful claims and purchases are applied to
 * the stored data without asking for the whole list again.
 */
#include "gamecore/common/feature.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/welfare/carnival/carnival_events.h"
#include "gamecore/modules/welfare/carnival/carnival_view.h"

namespace {

CarnivalModel& carnival() { return CarnivalModel::getInstance(); }

// The recharge and consume records name their threshold differently, so the caller passes a
// pointer to that member: need_gold for one, consume for the other. The tiers stay in the server's
// order here; setLadder() sorts them.
template <class Record>
CarnivalModel::Ladder ladderOf(int today, const std::vector<Record>& list, std::int32_t Record::*needed) {
  CarnivalModel::Ladder ladder{today};
  for (const Record& tier : list) ladder.tiers.push_back({tier.id, tier.*needed, tier.state, tier.items});
  return ladder;
}

struct CarnivalFeature : Feature {
  void init() override {
    window<CarnivalView>(EventType::OPEN_CLOSE_CARNIVAL_VIEW, {.sheets = {"allPlist/carnival.plist"}});
    listen(EventType::CLEAR_DOUBLE_RECHARGE_INFO, [] { carnival().setDoubleRechargeInfo({}); });

    on<m_wonderful_activity_info_toc>([](const auto& reply) { carnival().setOpenActList(reply.list); });
    on<m_wonderful_double_info_toc>([](const auto& reply) {
      // The carnival may have ended between the request and this reply, so the state is checked
      // again; outside it the list is emptied, as in checkDoubleInfo().
      CarnivalModel::isInState() ? carnival().setDoubleRechargeInfo(reply.list)
                                 : carnival().setDoubleRechargeInfo({});
    });
    on<m_wonderful_recharge_info_toc>([](const auto& reply) {
      carnival().setLadder(CarnivalModel::totalRecharge,
                           ladderOf(reply.recharge_gold, reply.list, &p_wonderful_recharge::need_gold));
    });
    on<m_wonderful_consume_info_toc>([](const auto& reply) {
      carnival().setLadder(CarnivalModel::dailyConsume,
                           ladderOf(reply.consume_gold, reply.list, &p_wonderful_consume::consume));
    });
    on<m_wonderful_recharge_fetch_toc>([](const auto& reply) {
      // The tier is marked as claimed only on success; after an error the ladder stays untouched
      // and the tier can still be claimed.
      if (Helper::errorHandler(reply.error_code))
        carnival().markClaimed(CarnivalModel::totalRecharge, reply.id);
    });
    on<m_wonderful_consume_fetch_toc>([](const auto& reply) {
      if (Helper::errorHandler(reply.error_code))
        carnival().markClaimed(CarnivalModel::dailyConsume, reply.id);
    });
    on<m_wonderful_sell_info_toc>([](const auto& reply) { carnival().setLimitBuyInfo(reply.list); });
    on<m_wonderful_sell_buy_toc>([](const auto& reply) {
      if (Helper::errorHandler(reply.err_code)) carnival().updateLimitBuyInfo(reply.type_id, reply.num);
    });
    on<m_wonderful_show_n_toc>([](const auto& push) {
      // The red points are stored before the event goes out, so a listener that asks isNotice()
      // gets the new answer.
      carnival().updateNInfo(push.list);
      Dispatcher::dispatchEvent(EventType::REQUEST_MODIFY_MAINUI_ICON, {.floor = 3});
    });
  }
};
const FeatureOf<CarnivalFeature> registered{"carnival"};

}  // namespace

void CarnivalController::checkDoubleInfo() {
  if (CarnivalModel::isInState())
    ProtoManager::send(m_wonderful_double_info_tos{});
  else
    carnival().setDoubleRechargeInfo({});
}
