// The account's characters, of which one enters the game.
#pragma once
#include <functional>

#include "gamecore/modules/start/login/login_events.h"
#include "gamecore/ui/base_layer.h"

// Keeps the selection as a role id, not an index, so it still names the same character after
// entries move up.
class SelectRoleView : public ui::BaseLayer {
 public:
  SelectRoleView(const RoleInfos& roles, std::function<void()> create);
  bool onTouchBegan(const Touch& touch) override;

 private:
  struct Entry {
    p_role_info role;
    Ref<> node, highlight;
  };
  void addEntry(const p_role_info& role);
  void addButtons(std::function<void()> create);
  void arrange();
  void askToDelete(const p_role_info& role);

  std::vector<Entry>::const_iterator find(double role_id) const;

  // In display order: the index of an entry decides its height on the screen.
  std::vector<Entry> role_nodes_;
  double select_role_id_ = 0;  // 0: none
};
