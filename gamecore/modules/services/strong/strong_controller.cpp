// Collects the hints of the growth systems, and shows their list and the screen after a lost fight.
#include "gamecore/common/feature.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/services/strong/failed_view.h"
#include "gamecore/modules/services/strong/strong_list_view.h"

namespace {

class StrongController : public Feature {
  void init() override {
    listen(EventType::ADD_REMOVE_NOTIFY_DATA,
           [](GrowthHint hint) { StrongModel::getInstance().setNotifyDataById(hint.id, hint.hasNotice); });
    listen(EventType::OPEN_CLOSE_STRONG_LIST_VIEW, [this](const OpenClose& how) { openCloseList(how); });

    const auto opening = [this](const OpenClose& how) {
      const auto* screen = how.get<FailedScreen>();
      // An opener that sends no data gets the defaults, so nothing of an earlier screen carries
      // over into this one.
      failed_ = screen ? *screen : FailedScreen();
      return true;
    };
    window<FailedView>(EventType::OPEN_CLOSE_FAILED_VIEW, {.mayOpen = opening, .onClosed = [this](auto&) {
                                                             // The exchange resets failed_ before the callback is
                                                             // called. A callback that opens the screen again
                                                             // keeps its new data, and the old callback can't run
                                                             // a second time.
                                                             notify(std::exchange(failed_, {}).quitCallback);
                                                           }});
    // Once a screen has closed, failed_ is back to its defaults, so the close event goes out on a
    // change of map even when no screen is open.
    listen(EventType::CHANGED_MAP_A, [this] {
      if (!failed_.notClear)
        Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_FAILED_VIEW, {.tag = OpenClose::close});
    });
  }

  void openCloseList(const OpenClose& how) {
    if (how.tag == OpenClose::close) return ui::removeSelf(list_);
    // A second request to open leaves the shown list as it is, so there is one list at most.
    if (list_) return;
    list_ = ui::addChildEx(LayerManager::uiLayer, make<StrongListView>(), {1, 0.5f}, {-260, 50},
                           anchored(0.5f, 1).z(100));
  }

  Ref<> list_;
  FailedScreen failed_;  // of the screen that is open
};
const FeatureOf<StrongController> strongFeature{"strong"};

}  // namespace
