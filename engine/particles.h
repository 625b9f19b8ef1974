// Snow, sparks, falling coins: many small pictures that are born, fly and fade by themselves.
#pragma once
#include <string_view>

#include "engine/node.h"
#include "engine/painter.h"

namespace engine {

/// A value and how far chance may take it either way.
struct Spread {
  float value = 0, variance = 0;
};

struct ParticleSpec {
  std::string image;
  int count = 50;      // alive at most
  float seconds = -1;  // how long new ones come; below 0: for ever
  Spread life = {1, 0};
  Spread speed, angle;  // points a second; degrees, counter-clockwise from the right
  Spread startSize = {16, 0}, endSize = {16, 0};
  Vec2 sourceVariance;
  Vec2 gravity;  // points a second, each second
  Color startColor, endColor;
  int startAlphaVariance = 0, endAlphaVariance = 0;
  bool additive = false;
};

/// Reads "particle/gold.json"; nothing when the file is missing or wrong, which is logged.
std::optional<ParticleSpec> readParticles(std::string_view file);

class Particles : public Node {
 public:
  explicit Particles(ParticleSpec spec);

  void setGravity(Vec2 gravity) { spec_.gravity = gravity; }
  void stop() { emitting_ = false; }  // what flies, flies on
  void restart();
  bool isOver() const { return !emitting_ && alive_.empty(); }
  void draw(Painter&) override;

 private:
  struct Grain {
    Vec2 at, speed;
    float age, life, startSize, endSize;
    Color start, end;
  };
  void step(float seconds);
  void emit();

  ParticleSpec spec_;
  PictureRef picture_;
  std::vector<Grain> alive_;
  float owed_ = 0, running_ = 0;
  bool emitting_ = true;
};

}  // namespace engine
