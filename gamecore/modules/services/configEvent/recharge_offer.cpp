/*
 * Asks RechargeModel at each call which offer is current and turns the answer into a window event
 * or a stage number; nothing is kept in between, so a changed offer counts from the next call.
 */
#include "gamecore/modules/services/configEvent/recharge_offer.h"

#include "gamecore/modules/commerce/recharge/recharge_model.h"
#include "gamecore/modules/commerce/rechargePacks/recharge_packs_events.h"

void openCurrentRechargeOffer() {
  switch (RechargeModel::getNowRechargeType().type) {
    case ActIconConstant::FIRST_RECHARGE:
      return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_FIRST_RECHARGE_VIEW);
    case ActIconConstant::SECOND_RECHARGE:
      return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SECOND_RECHARGE_VIEW);
    case ActIconConstant::DAILY_FIRST_RECHARGE:
      return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_DAILY_FIRST_RECHARGE_VIEW);
    default:
      return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_DAILY_RECHARGE_VIEW);
  }
}

int currentRechargeStage() {
  const int offer = RechargeModel::getNowRechargeType().type;
  // The daily first recharge has a window of its own above, but here it counts as stage 3 like the
  // rest.
  return offer == ActIconConstant::FIRST_RECHARGE ? 1 : offer == ActIconConstant::SECOND_RECHARGE ? 2 : 3;
}
