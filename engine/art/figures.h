// What people and beasts have in common: the moment of a movement, read off the frame's name.
#pragma once
#include "engine/art/skin.h"

namespace engine::art {

struct Moment {
  std::string_view action = "stand";
  int direction = 4;  // clockwise from north; 4 looks at the viewer
  int frame = 0;
};

/// "11021005/walk_d2_3.png" is the fourth frame of a walk to the right.
Moment momentOf(std::string_view name);

/// What tells one picture from another of its kind: the animation's id, else the file.
std::string_view idOf(std::string_view name);

struct Pose {
  float step = 0, lift = 0;          // legs: one forward, one raised
  float rightArm = 0, leftArm = 0;   // -1 behind, 0 hanging, 1 in front, 2 overhead
  float blade = 0;                   // degrees of a weapon that strikes: behind below 0, then forward
  float bob = 0, nod = 0, beat = 0;  // up and down; of the head; of wings
  float fallen = 0;                  // 1 lies on the ground
};
Pose poseOf(const Moment&);

Vec2 footOf(const Description&);

/// A monster or mount with its feet on the given point.
void drawBeast(Job&, const Moment&, Vec2 foot);

/// A large weapon, mount or pair of wings by itself.
void drawShowpiece(Job&, const Moment&);

/// Wings as on a back whose feet stand on the origin.
void drawWings(Brush&, const Moment&, const Tone&);

}  // namespace engine::art
