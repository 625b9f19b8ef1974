/*
 * Holds one of two pages, the list of characters or the form for a new one, and swaps them in
 * changeType(). An account without characters starts with the form, others with the list.
 * role_infos_ is the shared state: replies to deletions and fresh lists from the server change it,
 * and the page follows where needed.
 */
#include "gamecore/modules/start/login/create_role_view.h"

#include "gamecore/manager/game_music_manager.h"
#include "gamecore/modules/start/login/login_controller.h"
#include "gamecore/modules/start/login/login_road.h"
#include "gamecore/modules/start/login/role_form.h"
#include "gamecore/modules/start/login/select_role_view.h"
#include "gamecore/ui/place.h"

CreateRoleView::CreateRoleView(RoleInfos roles)
    : BaseLayer(ui::Touches::swallowed, {1280, 720}), role_infos_(std::move(roles)) {
  leaveOnBackKey(*this);
  listen(EventType::SYSTEM_DEL_ROLE, [this](const m_role_del_toc& reply) { roleDeleted(reply); });
  changeType(role_infos_.empty() ? Type::create : Type::select);
}

void CreateRoleView::onEnter() {
  BaseLayer::onEnter();
  GameMusicManager::playCreateRoleMusic();
}

void CreateRoleView::setRoles(RoleInfos roles) {
  // Only the ids and their order are compared. The same list sent again therefore doesn't throw
  // away a form that the player is filling in.
  if (std::ranges::equal(role_infos_, roles, {}, &p_role_info::role_id, &p_role_info::role_id)) return;
  role_infos_ = std::move(roles);
  // Without this, changeType() would take an unchanged type for nothing to do and keep the page
  // with the old characters.
  type_ = Type::none;
  changeType(role_infos_.empty() ? Type::create : Type::select);
}

void CreateRoleView::changeType(Type type) {
  if (std::exchange(type_, type) == type) return;
  ui::removeSelf(contentView_);
  if (type == Type::select) {
    contentView_ =
        ui::addChild(*this, make<SelectRoleView>(role_infos_, [this] { changeType(Type::create); }));
    return;
  }
  LoginController::sendRoleNameRequest(1);
  // With no characters there is no list to return to, and the form gets an empty function.
  const auto back = role_infos_.empty() ? std::function<void()>() : [this] { changeType(Type::select); };
  contentView_ = ui::addChild(*this, make<RoleForm>(back));
}

void CreateRoleView::roleDeleted(const m_role_del_toc& reply) {
  // A refused deletion leaves the list untouched and shows the server's reason.
  if (!reply.succ) return loginNotice(reply.reason);
  std::erase_if(role_infos_, [&](const p_role_info& role) { return role.role_id == reply.role_id; });
  // While characters remain, the page is not rebuilt here.
  if (role_infos_.empty()) changeType(Type::create);
}
