// What flies over the map: bullets from one figure to another, and mounts that come running and leave.
#pragma once
#include <functional>

#include "gamecore/animation/animation_manager.h"
#include "gamecore/ui/names.h"

namespace AnimationManager {

struct Flight {
  float seconds = 0.1f;
  Vec2 from, to;
  int dir = 4;
  int z = 0;
  std::function<void()> arrived = {};  // the bullet is gone by then
};
/// An effect that keeps its own bearing.
Ref<AnimationView> showBulletEffect(std::string_view id, std::string_view action, Node& parent,
                                    Flight flight);
/// One that points where it flies, like an arrow; drawn upright.
Ref<AnimationView> showBullet2Effect(std::string_view id, std::string_view action, Node& parent,
                                     Flight flight);

/// A mount that comes to its rider, or leaves him. `mounts` is its item type, `position` the rider's feet.
/// `arrived` is where the rider is let go (unlockFlyMount).
void mountsOnEffect(int mounts, int dir, Node& layer, Vec2 position, std::function<void()> arrived);
void mountsDownEffect(int mounts, int dir, Node& layer, Vec2 position);

/// The point this many tiles ahead in a direction; behind for less than 0.
Vec2 getPosByDirAndDis(Vec2 from, int dir, float tiles);

}  // namespace AnimationManager
