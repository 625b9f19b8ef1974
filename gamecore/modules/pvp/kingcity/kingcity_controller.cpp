// Follows the siege, and shows its state over the map in the place of the mission tracker.
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/grid.h"
#include "gamecore/modules/activities/activity/activity_events.h"
#include "gamecore/modules/missions/mission/tracker/tracker_place.h"
#include "gamecore/modules/pvp/kingcity/kingcity_events.h"
#include "gamecore/modules/pvp/kingcity/kingcity_model.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/proto/activity_siege.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/ui/side_panel.h"

namespace {

// The siege's state as a side panel. Its value labels start empty and are filled by refresh(),
// which reads the model whenever UPDATE_VIEW_KINGCITY is sent.
class KingcityView : public ui::SidePanel {
 public:
  KingcityView() : SidePanel({.title = "皇城争霸", .size = {255, 200}, .rule = 169}) {
    const ui::Form form(*layer(), "KingcityView");
    // Touches go on to the map beneath, so that the panel doesn't block play.
    setSwallowTouches(false);
    const ui::LabelOptions caption{.size = 16, .color = ui::color::grey},
        value{.size = 16, .color = ui::color::green};
    form.line("occupierCaption", "当前占领", caption);
    form.line("rateCaption", "泡点倍率", caption);
    form.line("expCaption", "累计经验", caption);
    occupier_ = form.line("occupier", "", {.size = 16, .color = ui::color::white});
    rate_ = form.line("rate", "", value);
    exp_ = form.line("exp", "", value);
    time_ = form.label("time", "", {.size = 18, .color = ui::color::red});
    listen(EventType::UPDATE_VIEW_KINGCITY, [this] { refresh(); });
    replaceTracker(*this);
  }

 private:
  void refresh() {
    const m_activity_siege_info_toc& siege = KingcityModel::getInstance().siegeInfo;
    exp_->setString(fmt::format("{:.0f}", siege.reward_exp));
    rate_->setString(fmt::format("{}%", siege.reward_rate));
    // An id of 0 or less means that no family holds the city, which shows as "--".
    const std::string holder = siege.king_family_id > 0 ? siege.king_family_name : "--";
    // While the occupation is not yet effective the label shows the time left, and at 0 it changes
    // to the holder. The name is captured by value because the countdown outlives this call.
    ui::countDownTo(*occupier_, siege.occupy_effect_time, {.show = [holder](int left) {
      return left > 0 ? GameUtil::getFormatTimes6(left) + "后占领有效" : holder;
    }});
    // Without a finish time there is nothing to count, and the time label stays as it was.
    if (siege.activity_finish_time <= 0) return;
    ui::countDownTo(*time_, siege.activity_finish_time, {.show = [](int left) {
      return left > 0 ? "剩余时间：" + GameUtil::getFormatTimes6(left) : "活动已结束";
    }});
  }

  Ref<Label> occupier_, rate_, exp_, time_;
};

// Stores the server's siege messages in the model, then tells the views. It also owns the overlay,
// which the first siege message creates and which goes when the player leaves the city, the
// activity stops, or a reconnection finds it over.
class KingcityController : public Feature {
  using Model = KingcityModel;

  void init() override {
    on<m_activity_siege_info_toc>([this](const auto& siege) {
      // The order counts: the panel must exist to hear the event below, and the model must be
      // filled before that event, because refresh() takes its values from there. The test keeps
      // repeated messages from stacking panels.
      if (!overlay_) overlay_ = ui::showSidePanel(make<KingcityView>());
      Model::getInstance().siegeInfo = siege;
      Dispatcher::dispatchEvent(EventType::UPDATE_VIEW_KINGCITY);
    });
    on<m_activity_siege_family_toc>([](const auto& family) {
      Model::getInstance().family = family;
      Dispatcher::dispatchEvent(EventType::UPDATE_SHOW_VIEW_KINGCITY);
    });
    // Closes the NPC's window once the server confirms the paid way in. Entries through a gate
    // leave it alone.
    on<m_activity_siege_enter_toc>([](const auto& entry) {
      if (entry.type == Model::paidEntry) Pvp::close(EventType::OPEN_KINGCITY_NPC_VIEW);
    });
    listen(EventType::CHANGED_MAP_A, [this] {
      if (GameGlobal.map.mapId != Model::cityMap) ui::removeSelf(overlay_);
    });
    listen(EventType::ACTIVITY_STOPPED, [this](int id) {
      if (id == Model::activityId) ui::removeSelf(overlay_);
    });
    // A stop during the lost connection may have gone unheard, so the stored finish time is
    // compared with the server's clock instead.
    listen(EventType::GAME_RECONNECTED, [this] {
      if (!Model::getInstance().isInActivity()) ui::removeSelf(overlay_);  // its time is over
    });
    // Lets the scene request an entry without knowing this feature. The message has one byte for
    // each number, so gate and cell must lie within 0 to 255; the cast would turn 300 into 44.
    scenePorts.enterSiege = [](int gate, MapCell target) {
      const auto byte = [](int number) { return static_cast<std::uint8_t>(number); };
      ProtoManager::send(m_activity_siege_enter_tos{byte(gate), byte(target.tx), byte(target.ty)});
    };
  }

  Ref<> overlay_;
};

const FeatureOf<KingcityController> kingcityController{"kingcity"};

}  // namespace
