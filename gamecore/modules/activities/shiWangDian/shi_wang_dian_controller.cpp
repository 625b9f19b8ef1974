// The ghoul hall: a boss comes out at a set time, and two players at once can hold its skill books.
#include "gamecore/common/formats.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/modules/activities/activity_panel.h"
#include "gamecore/modules/activities/shiWangDian/shi_wang_dian_events.h"
#include "gamecore/proto/activity_ghoul_hall.h"

namespace {

// The hall's state as last told by the server. It outlives the panel, so a panel opened later can
// start from it.
struct ShiWangDianModel : BaseModel<ShiWangDianModel> {
  /// A time of 0 says nothing new.
  void update(const m_activity_ghoul_hall_info_toc& info) {
    if (info.end_time != 0) activityEndTime = info.end_time;
    if (info.refresh_time != 0) refreshTime = info.refresh_time;
    // Unlike the times, the names are replaced by each message, so an empty name clears its
    // holder.
    holders = {info.role1_name, info.role2_name};
    changed.emit();
  }

  std::array<std::string, 2> holders;
  std::int64_t activityEndTime = 0, refreshTime = 0;
  Signal<> changed;
};

ShiWangDianModel& ghoulHall() { return ShiWangDianModel::getInstance(); }

// A panel with one line for the boss's timer and two for the holders. It reads everything from the
// model and is redrawn whenever the model reports a change.
class ShiWangDianTaskView : public TimedActivityPanel {
 public:
  ShiWangDianTaskView()
      : TimedActivityPanel(
            {.title = "暗主突袭", .help = 159, .endTime = [] { return ghoulHall().activityEndTime; }}) {
    keep(ghoulHall().changed.listen([this] { updateView(); }));
    updateView();
  }

 private:
  void updateView() {
    for (std::size_t i = 0; i < holders_.size(); ++i) holders_[i]->setString(ghoulHall().holders[i]);
    // No time is known yet, so the line keeps its initial "未刷新". The holders above are updated all
    // the same.
    if (ghoulHall().refreshTime == 0) return;
    // Shows the remaining time while it is above 0 and "已刷新" from 0 on, so a time already past
    // also reads as refreshed.
    ui::countDownTo(*boss_, ghoulHall().refreshTime, {.show = [](int left) -> Text {
      return left > 0 ? GameUtil::getFormatTimes2(left) : "已刷新";
    }});
  }

  // These initialisers run before the constructor's body, so the lines exist when updateView first
  // writes to them. They are added in the order of declaration, the timer before the holders.
  Ref<ui::MultiLabel> boss_ = addLine("暗主刷新计时:", "未刷新");
  std::array<Ref<ui::MultiLabel>, 2> holders_ = {addLine("技能书持有者:", ""), addLine("技能书持有者:", "")};
};

// If the configuration lacks activity 32, no map counts as the hall and the panel does not open by
// map.
bool isGhoulHallMap(int mapId) {
  return gameconfig::activity[32] && gameconfig::activity[32]->actMapId == mapId;
}

// Type 1 is a plain gain of one item, and any other type is worded as an item gained by unsealing.
// An item missing from the table gives no tip.
void tellGain(const m_activity_ghoul_hall_gain_toc& gain) {
  if (const ItemVoRow* item = gameconfig::itemVO[gain.item_id])
    ui::showTip(gain.type == 1 ? fmt::format("获得{}*1", item->name) : fmt::format("解封获得{}", item->name));
}

// Ties the panel to the hall's map and passes the info to the model, which in turn notifies an
// open panel. Gains go straight to a tip and leave no trace in the model.
struct ShiWangDianController : ActivityFeature {
  void init() override {
    panelOnMap(EventType::OPEN_CLOSE_SHIWANGDIAN_TASK_VIEW, isGhoulHallMap,
               [] { return showActivityPanel(make<ShiWangDianTaskView>()); });
    on<m_activity_ghoul_hall_info_toc>([](const auto& info) { ghoulHall().update(info); });
    on<m_activity_ghoul_hall_gain_toc>(tellGain);
  }
};
const FeatureOf<ShiWangDianController> registered{"shiWangDian"};

}  // namespace
