// The account's characters on the chosen server: choosing one, or creating the next.
#pragma once
#include "gamecore/modules/start/login/login_events.h"
#include "gamecore/ui/base_layer.h"

class CreateRoleView : public ui::BaseLayer {
 public:
  explicit CreateRoleView(RoleInfos roles);
  void onEnter() override;
  /// The server names the account's characters again.
  void setRoles(RoleInfos roles);

  enum class Type { none, select, create };
  void changeType(Type type);

 private:
  void roleDeleted(const m_role_del_toc& reply);

  RoleInfos role_infos_;
  Type type_ = Type::none;
  Ref<> contentView_;
};
