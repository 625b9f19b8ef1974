// The joystick in the lower left corner. While its knob is dragged, my player runs that way.
#pragma once
#include <optional>

#include "gamecore/ui/names.h"

class SceneControlView : public Node {
 public:
  /// Where the main screen puts it, from the lower left corner.
  static constexpr Vec2 place{139, 158};

  SceneControlView();

  /// Off the screen while the player leaves everything to the client.
  void setControlViewVisible(bool show);
  /// The point of the map two cells ahead, the way in which the knob is dragged; along the edge of the ground
  /// where it leads against that, or where my player stands.
  std::optional<Vec2> getCurrentTouchPosition() const;

 private:
  bool onTouchBegan(const Touch&);
  void onTouchMoved(const Touch&);
  void onTouchEnded(int finger);
  void rest();
  void steer();

  Ref<Sprite> bg_, center_;
  std::optional<Vec2> dragged_;  // from the middle
  int leading_ = 0;              // the finger that drags it
};
