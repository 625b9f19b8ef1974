// The silver instance sleeps. All that works without it is the question of the automatic fight.
#include "gamecore/common/feature.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/bosses/silverFb/silver_fb_events.h"
#include "gamecore/modules/bosses/silverFb/silver_fb_views.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/proto/copy.h"
#include "gamecore/scene/combat/combat_ports.h"

namespace {

// Ties the silver instance's events to its window, its side panel and its model. The panel can be
// opened by its own event or by entering the map, and both ways meet in openCloseMsgView.
class SilverFbController : public Feature {
 public:
  void init() override {
    // Must come before the early return below, or the automatic fight would get no answer while
    // the feature sleeps.
    combatPorts.silverFbMonsterId = [] { return SilverFbModel::getInstance().getMonsterId(); };
    window<SilverFbView>(EventType::OPEN_CLOSE_SILVERFB_VIEW,
                         {.sheets = {"allPlist/dungeon.plist"}, .dormant = true});
    if (!Dormant::awake) return;

    listen(EventType::OPEN_CLOSE_SILVERFB_MSG_VIEW, [this](const OpenClose& how) { openCloseMsgView(how); });
    listen(EventType::COPY_ENTERED, [this](const m_copy_enter_toc& entry) {
      // The seconds left travel in the type field: a remain_time of 600 becomes the panel's
      // countdown of 600.
      if (entry.map_id == SilverFbModel::mapId) openCloseMsgView({.type = entry.remain_time});
    });
    // The next run must not begin with the purity and the reward of this one.
    listen(EventType::CHANGED_MAP_A, [] {
      // A change that ends in the silver map itself keeps the record.
      if (GameGlobal.map.mapId != SilverFbModel::mapId)
        SilverFbModel::getInstance().fbInfo.setModel(std::nullopt);
    });
    on<m_copy_silver_fb_toc>([](auto& record) { SilverFbModel::getInstance().fbInfo.setModel(record); });
  }

 private:
  void openCloseMsgView(const OpenClose& how) {
    // Closing works on any map, so the panel can still be removed after the player has left.
    if (how.tag == OpenClose::close) return ui::removeSelf(panel_);
    // A second opening is ignored while the panel stands, so its countdown does not start again.
    if (!panel_ && GameGlobal.map.mapId == SilverFbModel::mapId)
      panel_ = ui::showSidePanel(make<SilverFbMsgView>(how.type));
  }

  Ref<> panel_;
};
const FeatureOf<SilverFbController> silverFbController{"silverFb"};

}  // namespace
