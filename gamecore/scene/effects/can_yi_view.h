// The trail of a body that dashes over the map: its own picture again and again, fading.
#pragma once
#include <functional>
#include <vector>

#include "gamecore/animation/animations.h"
#include "gamecore/ui/names.h"

class CanYiView : public Node {
 public:
  /// From where the trail stands to `way` further.
  CanYiView(AnimationView::Still ghost, Vec2 way, std::function<void()> done);

 private:
  void update();
  void lay();

  AnimationView::Still ghost_;
  std::function<void()> done_;
  std::vector<Ref<Sprite>> mclist_;  // oldest first
  float allnum_;
  Vec2 step_;
  int count_ = 0;  // laid so far
};

namespace AnimationManager {
/// The body dashes from one point of the layer to another, facing there. A body without clothes leaves no
/// trail.
void showCanYiEffect(const Animations& body, int dir, Node& layer, Vec2 from, Vec2 to,
                     std::function<void()> done = {});
}  // namespace AnimationManager
