/*
 * Lets snow fall from two particle clouds side by side at the top of the scene layer. Events of
 * the snow area reach fall, at once or after a delay, and fall makes, restarts, stops or removes
 * the clouds; wind events reach blow, which changes their gravity.
 */
#include "gamecore/scene/map/snow.h"

#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/place.h"

namespace {

constexpr double calm = 1.5;  // seconds by which the snow follows the player's way
constexpr float weight = -12;

engine::ParticleSpec flakes(Size screen) {
  return {.image = "#common/snow.png",
          .count = 60,
          .life = {screen.height / 60 * 2 / 3, screen.height / 60 / 2},
          .speed = {60, 10},
          .angle = {-90, 20},
          .startSize = {8, 4},
          .endSize = {8, 4},
          .sourceVariance = {screen.width / 4, 20},
          .gravity = {0, weight},
          .startColor = {255, 255, 255, 255},
          .endColor = {255, 255, 255, 51},
          .endAlphaVariance = 51,
          .additive = true};
}

}  // namespace

Snow::Snow(Node& listener) {
  listener.keep(Dispatcher::addEventListener(EventType::NOTIFY_SNOW_AREA, [this](const SnowArea& area) {
    // Drops a change that still waits, so that only the latest area counts when the player crosses
    // a border back and forth.
    change_.end();
    if (area.isRemove) return fall(area);
    change_ = TimerManager::after(calm, [this, area] { fall(area); });
  }));
  listener.keep(Dispatcher::addEventListener(EventType::UPDATE_SNOW_SPEED,
                                             [this](const SnowWind& wind) { blow(wind); }));
}

void Snow::fall(const SnowArea& area) {
  // News that repeats the present state ends here and leaves the clouds alone.
  if (std::exchange(falling_, area.isSnow) == area.isSnow) return;
  const Size screen = LayerManager::sceneLayer->getContentSize();
  // On a screen 1280 wide the clouds sit at 320 and 960, and each spreads 320 to both sides, which
  // covers the whole width.
  float x = screen.width / 4;
  for (auto& cloud : clouds_) {
    if (!area.isSnow) {
      if (cloud) area.isRemove ? cloud->removeFromParent() : cloud->stop();
    } else if (cloud) {
      cloud->restart();
    } else {
      cloud = ui::addChild(LayerManager::sceneLayer, make<engine::Particles>(flakes(screen)),
                           at(x, screen.height).z(1));
    }
    x += screen.width / 2;
  }
}

void Snow::blow(const SnowWind& wind) {
  constexpr Vec2 factors[] = {{0, -40}, {-20, -40}, {-20, 0}, {-20, 4}, {0, 8}, {20, 4}, {20, 0}, {20, -40}};
  // An unknown direction leaves only the weight. Direction 4 at speed 2 gives 16 - 12 = 4.
  const Vec2 factor = wind.dir >= 0 && wind.dir < 8 ? factors[wind.dir] : Vec2{};
  for (const auto& cloud : clouds_)
    if (cloud) cloud->setGravity(factor * wind.speed + Vec2{0, weight});
}
