// Builds the main screen when the player comes into the world, and feeds its store from the server.
#include "gamecore/common/feature.h"
#include "gamecore/common/guide.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/hud/mainUI/head/buff_list_view.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/hud/mainUI/pk_value_clear_view.h"
#include "gamecore/modules/hud/mainUI/root/main_ui_view.h"
#include "gamecore/modules/services/systemOpen/system_open_events.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/my_record.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/store_events.h"
#include "gamecore/stores/store_ports.h"
#include "gamecore/ui/notices.h"

namespace {

// Null until enter() builds the screen. The MainScreen functions below test it before they reach
// into the view.
Ref<MainUIView> mainUIView;

// Turns a missing button into an empty target, so callers need no test of their own. The position
// is taken at the time of the call and does not follow a button that moves later.
std::optional<MainScreen::Target> flightTarget(const Ref<>& button) {
  if (!button) return std::nullopt;
  return MainScreen::Target{button, button->convertToWorldSpace(ui::pointIn(*button, {0.5f, 0.5f}))};
}

class MainUIController : public Feature {
 public:
  void init() override {
    // The model is filled before the event goes out, so listeners that ask it already read the new
    // switches. The two smaller switch messages are announced by the model alone, without
    // UPDATE_ICON_LIST.
    on<m_icon_list_toc>([](auto& reply) {
      model().onSaveIconList(reply.icon_list);
      Dispatcher::dispatchEvent(EventType::UPDATE_ICON_LIST, reply.icon_list);
    });
    on<m_icon_switch_toc>([](auto& reply) { model().onIconSwitch(reply); });
    on<m_icon_switch_list_toc>([](auto& reply) { model().onIconListSwitch(reply); });
    on<m_role2_world_lv_info_toc>([](auto& reply) {
      model().setWorldLevel(reply);
      Dispatcher::dispatchEvent(EventType::WORLDLEVEL_INFO);
    });

    using namespace EventType;
    listen(GAME_ENTER, [this] { enter(); });
    listen(NOTIFY_SAFE_AREA, [this](bool safe) { safeAreaChanged(safe); });
    listen(ROLE_ACTOR_BUFFS_CHANGE, [](auto& buffs) { model().updateActorBuffs(buffs); });
    listen(MY_BUFFS_REMOVED, [](auto& ids) { model().delActorBuffs(ids); });
    listen(CHANGE_MAINUI_STATE, [](int state) { model().mainUIState = state; });
    // Only asks the server; nothing is changed locally here.
    listen(REQUEST_PKMODE_CHANGE, [](int mode) {
      ProtoManager::send(m_role2_pkmodemodify_tos{.pk_mode = static_cast<std::uint8_t>(mode)});
    });
    hold(storesRenewed().listen([this] {  // another role gets a screen of its own
      ui::removeSelf(mainUIView);
      // The next screen is built with this flag, so the old role's value must not carry over.
      isInSafeArea_ = false;
    }));
    window<BuffListView>(OPEN_CLOSE_BUFF_LIST_VIEW);
    window<PkValueClearView>(OPEN_CLOSE_PK_VALUE_CLEAR_VIEW, {.dormant = true});

    storePorts.addPush = [](int type, auto tapped) { model().addPush({type, std::move(tapped)}); };
    storePorts.removePush = [](int type) { model().removePush(type); };
    // Hands out a bare pointer that owns nothing; it is null while there is no screen.
    guidePorts.getActivityBtnByKey = [](std::string_view key) {
      return MainScreen::getActivityBtnByKey(key).get();
    };
  }

 private:
  static MainUIModel& model() { return MainUIModel::getInstance(); }

  // A repeated GAME_ENTER keeps the existing screen but sends both events again. MAINUI_ENTERED
  // has to follow the building, because its listeners apply the player's mode to the view.
  void enter() const {
    if (!mainUIView)
      mainUIView = ui::addChild(LayerManager::uiLayer, make<MainUIView>(isInSafeArea_), At().z(10));
    Dispatcher::dispatchEvent(EventType::SYSTEM_OPEN_DAY_CHANGED_CHECK);
    Dispatcher::dispatchEvent(EventType::MAINUI_ENTERED);
    // In any mode but the normal one the function bar starts open.
    if (ElementsManager::getMyPlayer().getPlayerMode() != PlayerMode::NORMAL_MODE)
      mainUIView->funcView->openPanel();
  }

  void safeAreaChanged(bool safe) {
    // Stored before the test for the view: a notice that comes ahead of GAME_ENTER shows no tip,
    // but still reaches the screen through its constructor.
    isInSafeArea_ = safe;
    if (!mainUIView) return;
    mainUIView->smallMapBtn->updateForNotifySafeArea(safe);
    if (safe)
      ui::showTip("你已进入安全区", {.color = ui::color::green});
    else
      ui::showTip("你已离开安全区");
  }

  bool isInSafeArea_ = false;
};
const FeatureOf<MainUIController> registered{"mainUI"};

}  // namespace

namespace MainScreen {

bool exists() { return static_cast<bool>(mainUIView); }

// The test must come first, since the view is dereferenced after it. An index without a button
// also ends as an empty result, through flightTarget().
std::optional<Target> getFuncViewBtnByIndex(int index) {
  return exists() ? flightTarget(mainUIView->funcView->getFuncBtnByIndex(index)) : std::nullopt;
}

std::optional<Target> getActivityViewBtnByFloorWeight(int floor, int weight) {
  return exists() ? flightTarget(mainUIView->activityView->getBtnByFloorWeight(floor, weight)) : std::nullopt;
}

// Gives the button itself, without a position, and null when there is no screen.
Ref<> getActivityBtnByKey(std::string_view key) {
  return exists() ? mainUIView->activityView->getActivityBtnByKey(key) : nullptr;
}

Ref<> getGuaJiBtn() { return exists() ? mainUIView->smallMapBtn->getGuaJiBtn() : nullptr; }
Ref<> getShenqiIconBg() { return exists() ? mainUIView->activityView->shenqiIconBg() : nullptr; }
bool isFuncViewOpen() { return exists() && mainUIView->funcView->isOpenPanel(); }
// Asks a static function, so it needs no screen, unlike its neighbours.
std::string getMapName() { return SmallMapButton::getMapName(); }

// Returns at once. The reply goes to the handler in init(), which stores it and then sends
// WORLDLEVEL_INFO.
void requestWorldlevel() { ProtoManager::send(m_role2_world_lv_info_tos{}); }

}  // namespace MainScreen
