// Mounts: the ladder, and the main role's riding.
#include "gamecore/manager/core_events.h"
#include "gamecore/modules/growth/ladder/ladder.h"
#include "gamecore/modules/growth/ladder/ladder_view.h"
#include "gamecore/modules/growth/mount/mount_model.h"
#include "gamecore/proto/mount.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/combat_events.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/scene/scene_events.h"

namespace {

// Level 0 stands for having no mount.
bool hasMount() { return MountModel::getInstance().getLevelAndStar().level > 0; }
bool isRiding() { return ElementsManager::getMyPlayer().isMountOn(); }

// Without a mount the request is dropped silently; during automatic fighting the player is told
// why. Only a request goes out here, and riding is not switched on locally.
void requestMountUp() {
  if (!hasMount()) return;
  if (BattleModule::isAutoFight) return ui::showTip("自动战斗中不能上坐骑");
  ProtoManager::send(m_mount_up_tos{});
}

void requestMountDown() {
  if (isRiding()) ProtoManager::send(m_mount_down_tos{});
}

// Adds a riding button to the ladder window. The click only dispatches an event, so the conditions
// stay in the request functions above and hold for whoever dispatches it.
class MountView : public LadderView {
 public:
  explicit MountView(const OpenClose& how) : LadderView(LadderLevelUp::mount, how) {
    if (isReadOnly()) return;
    rideBtn_ = form_.add("rideBtn", ui::newBlueButton());
    rideBtn_->onClick([] {
      // The direction is read at the moment of the click, so the button follows the player's
      // present state.
      Dispatcher::dispatchEvent(isRiding() ? EventType::REQUEST_MOUNT_DOWN : EventType::REQUEST_MOUNT_UP);
    });
    listen(EventType::NOTIFY_MOUNT_UP_DOWN, [this] { onRefreshed(); });
  }

 private:
  void onRefreshed() override {
    // Riding is offered on the first character's page only, and only once there is a mount.
    rideBtn_->setVisibleEnable(hero() == 1 && hasMount());
    rideBtn_->setString(isRiding() ? "下坐骑" : "上坐骑");
  }

  Ref<ui::Button> rideBtn_;
};

struct MountController : LadderController {
  void init() override {
    initLadder<MountView, m_mount_upgrade_toc>(LadderLevelUp::mount, &m_mount_info_toc::mounts);
    listen(EventType::SYSTEM_ZERO_TIME, [] { ProtoManager::send(m_mount_info_tos{}); });
    // These listeners belong to the controller and not to the window, so a request is handled
    // while the window is closed as well.
    listen(EventType::REQUEST_MOUNT_UP, requestMountUp);
    listen(EventType::REQUEST_MOUNT_DOWN, requestMountDown);
  }
};
const FeatureOf<MountController> registered{"mount/MountController"};

}  // namespace
