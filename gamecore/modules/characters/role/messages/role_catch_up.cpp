// After a lost line the login brings the main role's whole record. What has changed in it is announced as if
// the server told it now.
#include "gamecore/common/feature.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/modules/characters/role/messages/announcements.h"
#include "gamecore/stores/role_model.h"

namespace {

class RoleCatchUp : public Feature {
  void init() override {
    listen(EventType::GAME_NET_DISCONNECT, [this] {
      if (!before_) before_ = myRole;  // the line may break again on the way back
    });
    listen(EventType::GAME_RECONNECTED, [this] { catchUp(); });
    hold(storesRenewed().listen([this] { before_.reset(); }));
  }

  void catchUp() {
    const auto before = std::exchange(before_, std::nullopt);
    if (!before) return;
    announceAttributes(*before);
    if (myRole.level != before->level) announceLevel({myRole.level, before->level, before->exp});
    RoleModel::getInstance().baseChanged.emit(mainRole, *before);
    RoleModel::getInstance().fightChanged.emit(mainRole, *before);
  }

  std::optional<RoleAttributes> before_;  // while the line is down
};
const FeatureOf<RoleCatchUp> roleCatchUp{"role/RoleController"};

}  // namespace
