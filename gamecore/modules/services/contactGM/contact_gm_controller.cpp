// Messages to the game's designers. Nothing in the live game opens the form.
#include "gamecore/common/feature.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/services/contactGM/contact_gm_events.h"
#include "gamecore/modules/services/contactGM/contact_gm_model.h"
#include "gamecore/modules/services/contactGM/contact_gm_view.h"
#include "gamecore/proto/collect_bug.h"

namespace {

class ContactGMController : public Feature {
  void init() override {
    window<ContactGMView>(EventType::OPEN_CLOSE_CONTACTGM_VIEW, {.dormant = true});
    on<m_collect_bug_content_toc>(
        [](auto& reply) { NotifyOnScreen::add(reply.succ ? "发送成功!" : "发送失败，请稍后再试"); });
    on<m_collect_bug_cd_toc>([this](auto& reply) { startCooldown(reply.cd); });
  }

  void startCooldown(int seconds) {
    // Any running countdown ends first; otherwise two timers would lower the same number and it
    // would fall twice as fast.
    countdown_.end();
    // The timer below keeps this reference after the call returns, so it must refer to the model's
    // field and not to a local copy.
    int& cd = ContactGMModel::getInstance().cd;
    cd = std::max(seconds, 0);
    if (cd == 0) return;
    countdown_ = TimerManager::every(1, [this, &cd] {
      cd = std::max(cd - 1, 0);
      // The tick that reaches 0 ends its own timer, so a cooldown of 5 takes five ticks.
      if (cd == 0) countdown_.end();
    });
  }

  Subscription countdown_;
};
const FeatureOf<ContactGMController> contactGMFeature{"contactGM"};

}  // namespace
