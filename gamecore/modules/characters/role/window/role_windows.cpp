// Opens and closes the two role windows, and looks other players up.
#include "gamecore/common/feature.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/characters/otherRoleInfo/other_role_info_events.h"
#include "gamecore/modules/characters/role/other_role_model.h"
#include "gamecore/modules/characters/role/role_controller.h"
#include "gamecore/modules/characters/role/window/role_view0.h"

using namespace EventType;
using Dispatcher::dispatchEvent;

namespace {

// OPEN_CLOSE_ROLE_VIEW leads to one of these.
WindowEventOf<RoleRequest> OWN_ROLE_WINDOW{"OWN_ROLE_WINDOW"};
WindowEventOf<RoleRequest> OTHER_ROLE_WINDOW{"OTHER_ROLE_WINDOW"};

void openCloseRoleView(const OpenClose& how) {
  const RoleRequest* request = how.get<RoleRequest>();
  WindowEvent& window = request && request->otherAttr ? OTHER_ROLE_WINDOW : OWN_ROLE_WINDOW;
  dispatchEvent(window, how);
}

void getRoleAttrHandler(const m_role2_getroleattr_toc& reply) {
  const OtherAttr player = OtherPlayer::from(reply);
  if (!player) return Log::warn("role", "the lookup of {} brought no main role", reply.role_id);
  // Whoever was looked up before makes room.
  dispatchEvent(OTHER_ROLE_WINDOW, {.tag = OpenClose::close});
  dispatchEvent(OPEN_CLOSE_OTHER_ROLE_VIEW, {.tag = OpenClose::close});
  OtherRoleModel::getInstance().shown = player;
  dispatchEvent(OPEN_CLOSE_ROLE_VIEW, {.data = RoleRequest{player}});
}

struct RoleWindows : Feature {
  void init() override {
    for (WindowEvent* slot : {&OWN_ROLE_WINDOW, &OTHER_ROLE_WINDOW})
      window<RoleView0>(*slot, {.sheets = {"allPlist/role.plist", "allPlist/bingjian.plist"}});
    listen(OPEN_CLOSE_ROLE_VIEW, openCloseRoleView);
    listen(REQUEST_LOOKUP_PLAYER, [](double roleId) { ProtoManager::send(m_role2_getroleattr_tos{.role_id = roleId}); });
    on<m_role2_getroleattr_toc>(getRoleAttrHandler);
  }
};
const FeatureOf<RoleWindows> roleWindows{"role/RoleController"};

}  // namespace

bool RoleController::isRoleViewExist() { return PanelManager::isViewExist("RoleView0"); }
