#include "gamecore/modules/activities/activity_panel.h"

#include "gamecore/common/formats.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/activities/activity/activity.h"
#include "gamecore/modules/activities/commonTimingActivity/common_timing_activity_events.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/missions/mission/tracker/tracker_place.h"
#include "gamecore/ui/owner.h"
#include "gamecore/ui/value_line.h"

TimedActivityPanel::TimedActivityPanel(Options options)
    : SidePanel({.title = options.title,
                 .size = {270, 254},
                 .exit = [this] { Instances::askToLeave(*this, ActivityController::m_activity_quit_tos); }}),
      activity_(std::move(options)) {
  ui::addChildEx(layer(), ui::newWenHaoButton(activity_.help), {1, 1}, {-24, -20});
  ui::addChildEx(layer(), ui::newSpr("#common/bottom_line.png"), {0.5f, 0}, {0, 86});
  timeLeft_ = ui::addChildEx(layer(), ui::newLabel("剩余时间:00:00", {.size = 18, .color = ui::color::red}),
                             {0.5f, 0}, {0, 70});
  updateTaskTime();
  every(1, [this] { updateTaskTime(); });
  everyFrame([this, known = activity_.endTime()](float) mutable {  // at once when the server tells the end
    if (const std::int64_t end = activity_.endTime(); std::exchange(known, end) != end) updateTaskTime();
  });
}

Ref<ui::MultiLabel> TimedActivityPanel::addLine(const Text& caption, const Text& value) {
  return content()->addNode(ui::newValueLine(caption, value));
}

void TimedActivityPanel::updateTaskTime() {
  const std::int64_t end = activity_.endTime(), left = end - GameGlobal.serverTime;
  if (end == 0) return;
  timeLeft_->setString("剩余时间:" + GameUtil::getFormatTimes2(left));
  if (left <= 0) return notify(activity_.onTimeOver);
  const bool tipShown = std::exchange(inLastSeconds_, left <= activity_.endTipFrom);
  if (inLastSeconds_)
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_TIMING_ACTIVITY_END_TIP_VIEW, {.data = end});
  else if (tipShown)  // the end was put off
    ActivityUi::closeWindow(EventType::OPEN_CLOSE_TIMING_ACTIVITY_END_TIP_VIEW);
}

Ref<> showActivityPanel(Own<Node> panel) {
  replaceTracker(*panel);
  return ui::showSidePanel(std::move(panel));
}

void ActivityFeature::panel(WindowEvent& event, std::function<Ref<>(const OpenClose&)> show,
                            std::string_view sheet) {
  const auto shown = std::make_shared<Ref<>>();
  hold(storesRenewed().listen([shown] { ui::removeSelf(*shown); }));
  listen(event, [shown, show = std::move(show), sheet](const OpenClose& how) {
    if (how.tag == OpenClose::close) return ui::removeSelf(*shown);
    if (*shown) return;
    engine::SheetHold held;
    if (!sheet.empty() && !(held = ui::addPlist(sheet))) return;
    if ((*shown = show(how))) (*shown)->keep(std::move(held));
  });
}

void ActivityFeature::panelOnMap(WindowEvent& event, std::function<bool(int)> isItsMap,
                                 std::function<Ref<>()> show, std::string_view sheet) {
  panel(
      event, [show = std::move(show)](const OpenClose&) { return show(); }, sheet);
  listen(EventType::CHANGED_MAP_A, [&event, isItsMap = std::move(isItsMap)] {
    Dispatcher::dispatchEvent(event,
                              {.tag = isItsMap(GameGlobal.map.mapId) ? OpenClose::open : OpenClose::close});
  });
}
