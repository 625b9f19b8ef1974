// For openers that keep low levels out of the rebirth window; the window itself opens at any level.
#pragma once
#include "gamecore/modules/growth/realm/realm_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/notices.h"

namespace RealmGate {

/// Tells the player when it is not.
inline bool checkOpen() {
  if (myRole.level >= RealmModel::openLevel) return true;
  ui::showTip("角色等级未达80级，不能开启");
  return false;
}

}  // namespace RealmGate
