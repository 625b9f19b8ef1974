// Shows the mining panel for as long as the player gathers.
#include "gamecore/common/feature.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/bosses/wakuang/wakuang_events.h"
#include "gamecore/modules/bosses/wakuang/wakuang_model.h"
#include "gamecore/modules/bosses/wakuang/wakuang_view.h"
#include "gamecore/proto/mining_fb.h"
#include "gamecore/scene/scene_events.h"

namespace {

class WakuangController : public Feature {
 public:
  void init() override {
    constexpr int gathering = 7;
    listen(EventType::OPEN_CLOSE_WAKUANG_VIEW,
           [this](const OpenClose& how) { how.tag == OpenClose::open ? open() : ui::removeSelf(panel_); });
    listen(EventType::ROLE_MAP_STATE_CHANGED, [this](int state) {
      pendingClose_.end();
      if (state == gathering && GameGlobal.map.mapId != MapId::gatheringValley) return open();
      pendingClose_ = TimerManager::after(1.5, [this] { ui::removeSelf(panel_); });
    });
    listen(EventType::CHANGED_MAP, [this] {
      if (GameGlobal.map.mapId != MapId::oreCave) ui::removeSelf(panel_);
    });
    on<m_mining_fb_info_toc>(
        [](auto& info) { WakuangModel::getInstance().totalTime.setModel(info.working_time); });
    on<m_mining_fb_sale_toc>([](auto&) {});  // the bag tells what was sold
  }

 private:
  void open() {
    if (panel_) return;
    // Under two rows of icons and their bubbles, beside the only icon of the third row, and above the bar
    // that shows how far the digging is.
    panel_ = ui::addChildEx(*LayerManager::uiLayer, make<WakuangView>(), {1, 1}, {-590, -256}, At().z(10));
  }

  Ref<> panel_;
  Subscription pendingClose_;
};
const FeatureOf<WakuangController> wakuangController{"wakuang/WakuangController"};

}  // namespace
