/*
 * Keeps the latest timed offer in the model and lets it drive both the window and the icon in the
 * main interface. A show_id of 0 closes the window and removes the icon; another id adds the icon
 * and, if the server asks for it, queues the window.
 */
#include "gamecore/common/feature.h"
#include "gamecore/common/popups.h"
#include "gamecore/modules/commerce/timerBuy/timer_buy_events.h"
#include "gamecore/modules/commerce/timerBuy/timer_buy_model.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"

namespace {

void updateTimerBuyIcon() {
  if (TimerBuyModel::getInstance().data.show_id == 0)
    return MainUIModel::getInstance().removePush(PushType::timedOffer);
  MainUIModel::getInstance().addPush(
      {PushType::timedOffer, [] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_TIMERBUY_VIEW); }});
}

struct TimerBuyController : Feature {
  void init() override {
    listen(EventType::UPDATE_TIMERBUY_ICON, updateTimerBuyIcon);
    on<m_timer_buy_info_toc>([](auto& offer) {
      // The offer is stored first, because updateTimerBuyIcon() reads the model and not the
      // message.
      TimerBuyModel::getInstance().data = offer;
      if (offer.show_id == 0)
        Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_TIMERBUY_VIEW, {.tag = OpenClose::close});
      else if (offer.is_direct_show)
        ui::openWhenFree(EventType::OPEN_CLOSE_TIMERBUY_VIEW, {}, {.urgency = ui::Urgency::offer});
      updateTimerBuyIcon();
    });
  }
};
const FeatureOf<TimerBuyController> registered{"timerBuy"};

}  // namespace
