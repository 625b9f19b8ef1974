// Announces the systems that open with a level, a day or a rebirth grade.
#include "gamecore/common/feature.h"
#include "gamecore/common/popups.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/services/systemOpen/system_open_detail_view.h"
#include "gamecore/modules/services/systemOpen/system_open_screens.h"
#include "gamecore/modules/services/systemOpen/system_open_tip_view.h"
#include "gamecore/proto/level_notice_info.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"

namespace {

constexpr std::string_view noticeSheet = "allPlist/systemOpen.plist";

// Turns changes of level, grade and day into alerts. An alert does not open directly: announce()
// queues it until the screen is free, and it comes back as ALERT_SYSTEM_OPEN, which
// openCloseAlert() answers. alert_ and show_ tell whether one already stands.
class SystemOpenController : public Feature {
  void init() override {
    window<SystemOpenDetailView>(EventType::OPEN_CLOSE_SYSTEM_OPEN_DETAIL_VIEW, {.sheets = {noticeSheet}});
    on<m_level_notice_info_toc>([](const m_level_notice_info_toc& notice) {
      // The id is copied because the callback may run after the message is gone. Passing it makes
      // the window show this row instead of the next locked system.
      ui::showWhenFree(fmt::format("system notice {}", notice.id), [id = notice.id] {
        Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SYSTEM_OPEN_DETAIL_VIEW,
                                  {.data = SystemOpenDetail{.id = id}});
      });
    });
    listen(EventType::ALERT_SYSTEM_OPEN, [this](const OpenClose& how) { openCloseAlert(how); });
    listen(EventType::OPEN_CLOSE_SYSTEM_OPEN_SHOW_VIEW, [this](const OpenClose& how) { openCloseShow(how); });

    listen(EventType::ROLE_LEVEL_CHANGED, [](const LevelChange& level) {
      announce(model().getAlertDataByRoleLevel(level.newValue, level.oldValue));
    });
    // The grade is read from myRole and not from the event, so it must be up to date when the
    // event is sent.
    listen(EventType::ROLE_GRADE_CHANGED, [] { announce(model().getAlertDataByRoleGrade(myRole.grade)); });
    listen(EventType::SYSTEM_OPEN_DAY_CHANGED_CHECK, [] { announce(model().getAlertDataBySystemDay()); });
    MainScreen::guests.systemOpenTip = []() -> Own<Node> {
      // With no locked system left to name, the main screen gets a null node instead of a tip.
      return model().getDataByAll() ? make<SystemOpenTipView>() : nullptr;
    };
  }

  static const SystemOpenModel& model() { return SystemOpenModel::getInstance(); }

  static void announce(const std::optional<SystemOpenAlert>& alert) {
    if (!alert) return;
    // The detail window is closed before the alert is queued, so it does not stay open beneath it.
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SYSTEM_OPEN_DETAIL_VIEW, {.tag = OpenClose::close});
    // The alert is copied, since the optional may be gone when the callback runs. Its row pointer
    // stays valid because the model is static and does not change its rows.
    ui::showWhenFree(fmt::format("system open {}", alert->row->id), [alert = *alert] {
      Dispatcher::dispatchEvent(EventType::ALERT_SYSTEM_OPEN, {.data = alert});
    });
  }

  void openCloseAlert(const OpenClose& how) {
    if (how.tag == OpenClose::close) return ui::removeSelf(alert_);
    const auto* alert = how.get<SystemOpenAlert>();
    // An alert that arrives while another stands is dropped, as is one without a row.
    if (alert_ || !alert || !alert->row) return;
    SheetHold sheet = ui::addPlist(noticeSheet);
    // On failure alert_ stays empty, so a later event can try again.
    if (!sheet) return;
    alert_ = LayerManager::topLayer->addChild(newSystemOpenAlert(*alert));
    alert_->keep(std::move(sheet));
  }

  void openCloseShow(const OpenClose& how) {
    if (how.tag == OpenClose::close) return ui::removeSelf(show_);
    if (show_ || !Dormant::mayUse()) return;
    SheetHold sheet = ui::addPlist("allPlist/runeTower.plist");
    // The sheet must be loaded before the view is built. A failed sheet and a view that was not
    // made both end as null, and show_ stays free for the next event.
    Own<Node> show = sheet ? newSystemOpenShowView(how) : nullptr;
    if (!show) return;
    show->keep(std::move(sheet));
    show_ = LayerManager::alertLayer->addChild(std::move(show), 101);
  }

  Ref<> alert_, show_;
};
const FeatureOf<SystemOpenController> systemOpenFeature{"systemOpen"};

}  // namespace
