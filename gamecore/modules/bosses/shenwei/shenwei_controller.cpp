// Hears of the layered instance, opens its windows, and shows its panel on its maps.
#include "gamecore/common/feature.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/activity/activity_model.h"
#include "gamecore/modules/bosses/shenwei/shenwei_events.h"
#include "gamecore/modules/bosses/shenwei/shenwei_views.h"

namespace {

// Passes the instance's messages to the model and keeps the side panel in step with the map, so
// that the panel stands on the instance's maps and nowhere else.
class ShenWeiController : public Feature {
 public:
  void init() override {
    window<ShenWeiEntryView>(EventType::OPEN_CLOSE_SHEN_WEI_ENTER_VIEW);
    window<ShenWeiNpcView>(EventType::OPEN_CLOSE_SHEN_WEI_NPC_VIEW);
    listen(EventType::CHANGED_MAP_A, [this] { mapChangeHandler(); });

    on<m_activity_shenwei_enter_toc>([this](const m_activity_shenwei_enter_toc& entry) {
      // A layer without a row is turned away before the model stores it, because the panel draws
      // from the current layer's row.
      if (!gameconfig::activity_shenwei[entry.layer])
        return Log::warn("shenwei", "layer {} has no row", entry.layer);
      model_.setLayerData(entry);
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SHEN_WEI_NPC_VIEW, {.tag = OpenClose::close});
    });
    on<m_activity_shenwei_close_door_toc>([this](auto& times) { model_.setCloseDoorTime(times); });
    on<m_activity_shenwei_info_toc>([this](auto& bosses) { model_.setData(bosses); });
  }

 private:
  void mapChangeHandler() {
    if (!ShenWeiModel::getIsShenWeiMap(GameGlobal.map.mapId)) {
      // The panel tells a real exit from a change between two maps outside: only with a panel is
      // there a run to forget.
      if (panel_) model_.forgetRun();
      return ui::removeSelf(panel_);
    }
    ActivityModel::getInstance().setLastJoinTime(ShenWeiModel::activityId);
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SHEN_WEI_ENTER_VIEW, {.tag = OpenClose::close});
    // Going to another layer is a map change too. The panel then stays and redraws itself on the
    // model's signals.
    if (!panel_) panel_ = ui::showSidePanel(make<ShenWeiFBView>());
  }

  ShenWeiModel& model_ = ShenWeiModel::getInstance();
  Ref<> panel_;
};
const FeatureOf<ShenWeiController> shenWeiController{"shenwei"};

}  // namespace
