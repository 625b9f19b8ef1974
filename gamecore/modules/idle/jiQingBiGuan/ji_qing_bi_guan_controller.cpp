// The retreat: experience for staying on its map. The server runs it; the client shows a side panel.
#include "gamecore/common/feature.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/modules/activities/activity/activity.h"
#include "gamecore/modules/activities/activity/activity_model.h"
#include "gamecore/modules/idle/end_warning.h"
#include "gamecore/modules/idle/jiQingBiGuan/ji_qing_bi_guan_events.h"
#include "gamecore/proto/activity_retreat.h"
#include "gamecore/ui/side_panel.h"

namespace {

// Server pushes fill a model that lives apart from the panel, and its two signals tell the panel
// what to redraw. The controller opens or closes the panel on an event or a map change, so data
// may arrive before the panel or outlast it.
constexpr int kRetreatActivity = 34;

struct JiQingBiGuanModel : BaseModel<JiQingBiGuanModel> {
  m_activity_retreat_info_toc taskData;
  std::int64_t activityEndTime = 0;
  Signal<> update_task_data, update_task_end_time;
};

JiQingBiGuanModel& retreat() { return JiQingBiGuanModel::getInstance(); }

class JiQingBiGuanTaskView : public ui::SidePanel {
 public:
  JiQingBiGuanTaskView()
      : SidePanel({.title = "城主之刃", .rule = 156, .exit = ActivityController::m_activity_quit_tos}) {
    // The captions run in the order in which updateView() fills values_, so a new caption needs
    // its place in both and a larger array.
    for (Ref<Label>* value = values_.data();
         const char* caption : {"所在地区:", "经验速率:", "已得经验:", "击杀玩家:", "获得声望:"}) {
      const auto label = content()->addNode(ui::newLabel(caption, {.size = 18, .color = ui::color::grey}));
      *value++ = ui::addChildEx(label, ui::newLabel("", {.size = 18, .color = ui::color::green}), {1, 0.5f},
                                {6, 0}, anchored(0, 0.5f));
    }
    keep(retreat().update_task_data.listen([this] { updateView(); }));
    keep(retreat().update_task_end_time.listen([this] { setEndTime(retreat().activityEndTime); }));
    // The signals report later changes only. What the model already holds is drawn once here.
    updateView();
    setEndTime(retreat().activityEndTime);
    // Passed as a function, so that an end time pushed later is seen as well.
    warnOfEnd(*this, [] { return retreat().activityEndTime; });
  }

 private:
  void updateView() {
    const m_activity_retreat_info_toc& data = retreat().taskData;
    values_[0]->setString(fmt::format("{}倍区", data.multiple));
    values_[1]->setString(fmt::format("{}/分钟", data.exp_rate));
    values_[2]->setString(data.total_exp);
    values_[3]->setString(data.total_kill_role);
    values_[4]->setString(data.total_prestige);
  }

  std::array<Ref<Label>, 5> values_;
};

class JiQingBiGuanController : public Feature {
 public:
  void init() override {
    listen(EventType::OPEN_CLOSE_JIQINGBIGUAN_TASK_VIEW,
           [this](const OpenClose& how) { showPanel(how.tag != OpenClose::close); });
    listen(EventType::CHANGED_MAP_A, [this] {
      const ActivityRow* activity = ActivityModel::getActivityConfig(kRetreatActivity);
      // Without a table row the panel is closed, as on any other map.
      showPanel(activity && activity->actMapId == GameGlobal.map.mapId);
    });
    on<m_activity_retreat_enter_toc>([](const auto& push) {
      retreat().activityEndTime = push.end_time;
      retreat().update_task_end_time.emit();
    });
    on<m_activity_retreat_info_toc>([](const auto& push) {
      retreat().taskData = push;
      // A rate of 40000 arrives as -25536, and adding 65536 restores it. The correction goes into
      // the model's copy and must precede the signal, whose listener reads the model.
      if (push.exp_rate < 0) retreat().taskData.exp_rate += 65536;  // the server counts it in 16 bits
      retreat().update_task_data.emit();
    });
  }

 private:
  // Map changes may ask for the same state repeatedly. A set panel_ prevents a second panel, so it
  // has to test false once the panel is gone.
  void showPanel(bool shown) {
    if (!shown) return ui::removeSelf(panel_);
    if (!panel_) panel_ = ui::showSidePanel(make<JiQingBiGuanTaskView>());
  }

  Ref<> panel_;
};
const FeatureOf<JiQingBiGuanController> retreatActivity{"jiQingBiGuan"};

}  // namespace
