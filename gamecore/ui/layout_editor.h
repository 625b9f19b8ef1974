// Moves the widgets of one view about while the client runs, and saves where they stand: drag a widget, then
// nudge it with the arrows on the screen or on the keyboard. On desktop builds only.
#pragma once
#include "gamecore/ui/layout.h"

namespace ui {

class LayoutEditor : public Node {
 public:
  /// Empty on phones. The editor closes by itself when the last widget of the view is gone.
  static Ref<LayoutEditor> open(const Layout& layout);

  explicit LayoutEditor(const Layout& layout);
  void draw(engine::Painter& painter) override;

 private:
  void addControls();
  void addArrow(Vec2 way);
  bool take(const Touch& touch);
  void move(Vec2 by);
  void showPlace(std::optional<Vec2> beside = {});
  void save();

  Layout layout_;
  Layout::Placed current_;  // what was touched last
  Ref<> controls_;
  Ref<engine::Label> place_;
  std::optional<Vec2> touched_;
  bool started_ = false;
};

}  // namespace ui
