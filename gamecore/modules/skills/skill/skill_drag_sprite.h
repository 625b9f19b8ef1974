// An icon of a skill or an item of which a finger drags a copy about.
#pragma once
#include <functional>

#include "gamecore/ui/drag_node.h"

class SkillDragSprite : public Sprite {
 public:
  /// The copy is shown in `targetLayer`; `dropped` hears where in that node it was let go.
  SkillDragSprite(std::string_view image, Node& targetLayer, std::function<void(Vec2 at)> dropped);

  void setDrag(bool on) { canDrag_ = on; }
  /// The icon itself is not seen while its copy is dragged.
  void hideWhileDragged() { hides_ = true; }
  /// A drag begins only where this list shows the icon, and the list stands still meanwhile.
  void setScrollView(ui::DragNode& list) { scrollView_ = refTo(list); }
  void onExit() override { endDrag(); }

 private:
  bool beginDrag(const Touch& touch);
  void endDrag();

  Ref<> targetLayer_, copy_;
  Ref<ui::DragNode> scrollView_;
  Vec2 grip_;  // from the finger to the middle of the copy
  bool canDrag_ = true, hides_ = false;
};
