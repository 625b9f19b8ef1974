// Opens and closes the two role windows, and looks other players up.
#include "gamecore/common/feature.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/unanswered.h"
#include "gamecore/modules/characters/otherRoleInfo/other_role_info_events.h"
#include "gamecore/modules/characters/role/other_role_model.h"
#include "gamecore/modules/characters/role/role_controller.h"
#include "gamecore/modules/characters/role/window/role_view0.h"

using namespace EventType;
using Dispatcher::dispatchEvent;

namespace {

// OPEN_CLOSE_ROLE_VIEW leads here unless it names another player.
WindowEventOf<RoleRequest> OWN_ROLE_WINDOW{"OWN_ROLE_WINDOW"};
constexpr std::string_view roleSheet = "allPlist/role.plist", bingJianSheet = "allPlist/bingjian.plist";

// Shared by opening, closing and lookup; while it holds a window, a further open request is
// ignored.
Ref<StackView> otherRoleWindow;

void openCloseRoleView(const OpenClose& how) {
  const RoleRequest* request = how.get<RoleRequest>();
  // Forwards the whole event, so opening and closing the own window both pass through here with
  // tag and data unchanged.
  if (!request || !request->otherAttr) return dispatchEvent(static_cast<WindowEvent&>(OWN_ROLE_WINDOW), how);
  if (how.tag == OpenClose::close) return PanelManager::popView(otherRoleWindow);
  if (otherRoleWindow) return;
  // Both sheets must load before the window is made; if either fails, nothing opens.
  std::array sheets = {engine::loadSheet(roleSheet), engine::loadSheet(bingJianSheet)};
  if (!sheets[0] || !sheets[1]) return;
  auto window = make<RoleView0>(how);
  // The window takes over the sheets, which would otherwise be released when this function
  // returns.
  window->keep(std::move(sheets));
  otherRoleWindow = PanelManager::pushView(std::move(window));
}

void getRoleAttrHandler(const m_role2_getroleattr_toc& reply) {
  // Checked first, so a late reply neither closes an open window nor replaces the player shown.
  if (ProtoManager::unanswered::hasPlayerMovedOn()) return;
  const OtherAttr player = OtherPlayer::from(reply);
  if (!player) return Log::warn("role", "the lookup of {} brought no main role", reply.role_id);
  // Whoever was looked up before makes room.
  PanelManager::popView(otherRoleWindow);
  dispatchEvent(OPEN_CLOSE_OTHER_ROLE_VIEW, {.tag = OpenClose::close});
  // Set before the event below, so that whatever reads the model while the window is built finds
  // the new player.
  OtherRoleModel::getInstance().shown = player;
  // The old window was popped above; otherwise openCloseRoleView would return early and keep
  // showing the former player.
  dispatchEvent(OPEN_CLOSE_ROLE_VIEW, {.data = RoleRequest{player}});
}

struct RoleWindows : Feature {
  void init() override {
    // Registered under its own event, because OPEN_CLOSE_ROLE_VIEW goes to openCloseRoleView,
    // which first decides whose window is meant.
    window<RoleView0>(OWN_ROLE_WINDOW, {.sheets = {roleSheet, bingJianSheet}});
    listen(OPEN_CLOSE_ROLE_VIEW, openCloseRoleView);
    // Only sends the question; the window opens when the reply reaches getRoleAttrHandler.
    listen(REQUEST_LOOKUP_PLAYER,
           [](double roleId) { ProtoManager::send(m_role2_getroleattr_tos{.role_id = roleId}); });
    on<m_role2_getroleattr_toc>(getRoleAttrHandler);
  }
};
const FeatureOf<RoleWindows> roleWindows{"role/RoleController"};

}  // namespace

// Both windows are of class RoleView0, so this name does not tell the own one from another
// player's.
bool RoleController::isRoleViewExist() { return PanelManager::isViewExist("RoleView0"); }
