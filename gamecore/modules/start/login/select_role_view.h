// The account's characters, of which one enters the game.
#pragma once
#include <functional>

#include "gamecore/modules/start/login/login_events.h"
#include "gamecore/ui/base_layer.h"

class SelectRoleView : public ui::BaseLayer {
 public:
  SelectRoleView(const RoleInfos& roles, std::function<void()> create);
  bool onTouchBegan(const Touch& touch) override;

 private:
  struct Entry {
    double role_id;
    Ref<> node, highlight;
  };
  void addEntry(const p_role_info& role);
  void addButtons(std::function<void()> create);
  void arrange();
  void askToDelete();

  std::vector<Entry> role_nodes_;
  double select_role_id_ = 0;  // 0: none
};
