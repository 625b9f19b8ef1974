/*
 * Links an offer's page to the server through PromotionActivitiesModel. The constructor subscribes
 * to the model and then asks for the offer's state, and each matching announcement reaches
 * updateView of the derived page. Claims go out with the same offer type, and the factory at the
 * end picks the page for a type.
 */
#include "gamecore/modules/activities/promotionActivities/views/offer_page.h"

#include "gamecore/common/formats.h"
#include "gamecore/manager/proto_manager.h"

BaseActivityView::BaseActivityView(int actType, std::string_view layout)
    : TimedEventPage(layout), actType_(actType) {
  PromotionActivitiesModel& model = PromotionActivitiesModel::getInstance();
  // The signal serves all offers, so other types are filtered out here. Subscribing comes before
  // the request so that no answer can be missed.
  keep(model.update_view.listen([this, &model](int type) {
    if (type == actType_) updateView(*model.getActInfo(type));
  }));
  ProtoManager::send(m_new_server_info_tos{static_cast<std::uint8_t>(actType)});
}

void BaseActivityView::createEndTimeLabel(Vec2 anchor) {
  form.add("endTime", newEndTimeLabel("剩余时间: ", GameUtil::getFormatTimes), anchored(anchor.x, anchor.y));
}

void BaseActivityView::claim(int id) const {
  ProtoManager::send(m_new_server_tehui_fetch_tos{static_cast<std::uint8_t>(actType_), id});
}

// ids and status run in parallel: the id at position 2 has its status at position 2. An id that is
// not listed, or an unknown status value, counts as notEarned.
BaseActivityView::Status BaseActivityView::statusOf(const Info& info, int id) {
  const auto found = std::ranges::find(info.ids, id);
  const int status = found == info.ids.end() ? 0 : info.status[found - info.ids.begin()];
  return status == claimable ? claimable : status == claimed ? claimed : notEarned;
}

void BaseActivityView::removeRedPointUnlessClaimable(const Info& info) const {
  if (std::ranges::count(info.status, claimable) == 0)
    PromotionActivitiesModel::getInstance().removeRedPoint(actType_);
}

std::int64_t BaseActivityView::endTime() const {
  return PromotionActivitiesModel::getInstance().getActConfigByActType(actType_).end_time;
}

void BaseActivityView::onTimeOver() {
  PromotionActivitiesModel::getInstance().removeRedPoint(actType_, true);
}

Own<TimedEventPage> PromotionActNodeFactory::newInstance(int type) {
  switch (type) {
    case PromotionActConstants::RECHARGE_KUANG_HUAN:
      return newRechargeKuangHuanView();
    case PromotionActConstants::OPEN_SERVER_FUNDS:
      return newOpenServerFundView();
    case PromotionActConstants::FIRST_KILL_BOSS:
      return newFirstKillBossView();
  }
  return {};
}
