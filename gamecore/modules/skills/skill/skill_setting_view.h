// The hotkey page of the skill window: the eight slots on a circle, and the items that may be laid on them.
#pragma once
#include <array>

#include "gamecore/common/three_role_panel.h"
#include "gamecore/modules/skills/skill/hotkeys.h"
#include "gamecore/modules/skills/skill/skill_drag_sprite.h"
#include "gamecore/ui/form.h"

class SkillSettingView2 : public BaseSquarePanel {
 public:
  SkillSettingView2();

  /// An icon of this skill or item that can be dragged onto a slot.
  Own<SkillDragSprite> newDragIcon(int hotkeyId);
  /// Heroes have no hotkeys: the page is covered while one is chosen.
  void setBlockLayer(bool on);

 private:
  struct Slot {
    Ref<Sprite> frame;
    Ref<SkillDragSprite> icon;
  };
  void addSlot(int slot);
  void addItems();
  void showSlot(int slot);
  void moveFrom(int slot, Vec2 to);
  int slotAt(Vec2 point) const;  // 0: none

  ui::Form form_{*this, "SkillSettingView2"};
  std::array<Slot, Hotkeys::slots> slots_;
  Ref<> blockLayer_;
};
