// The pages of another player beside his role window. They show what the lookup brought and ask for nothing.
#pragma once
#include <span>

#include "gamecore/modules/characters/otherRoleInfo/other_role_info_events.h"
#include "gamecore/modules/characters/role/role_equip_item.h"
#include "gamecore/ui/ui.h"

/// What the pages share: the frame, the menu, and a tab for each of his characters.
class OtherRolePage : public ui::BasePanel {
 protected:
  OtherRolePage(const OtherRoleRequest& request, const Text& title, std::string_view layout);

  /// Fills the empty content with a character, at first and at every change of the tab.
  virtual void updateShow(Node& content, const ShownCharacter& who) = 0;

  /// The background of the left half, with the name of the player's main role.
  void addNamedBackground(Node& content) const;
  /// The slots stand in two columns, at the layout keys "slot1" to "slot10".
  Ref<RoleEquipItem2> addSlot(Node& content, const ShownCharacter& who, std::span<const int> positions,
                              int position, RoleEquipItem2::Options options = {}) const;

  ui::Form form_;

 private:
  OtherAttr otherAttr_;
  Ref<> content_;
};

Own<OtherRolePage> newOtherGuangYiView(const OtherRoleRequest& request);
Own<OtherRolePage> newOtherMountView(const OtherRoleRequest& request);
Own<OtherRolePage> newOtherXFireView(const OtherRoleRequest& request);
Own<OtherRolePage> newOtherShenZhuangView(const OtherRoleRequest& request);
Own<OtherRolePage> newOtherChuanShiView(const OtherRoleRequest& request);
Own<OtherRolePage> newOtherThunderView(const OtherRoleRequest& request);
