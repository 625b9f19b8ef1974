/*
 * Plays two money effects. fly sends a coin from the middle of the screen to a fixed purse point
 * on the top layer and removes it; showDropSilverEffect starts a particle rain on a node chosen by
 * the caller.
 */
#include "gamecore/common/game_effects.h"

#include <random>

#include "engine/canvas.h"
#include "engine/particles.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"
#include "gamecore/util/chance.h"

namespace GameEffects {
namespace {

// Whole numbers from 0 to most, both included; most must not be negative. The source is seeded
// once and shared by later calls.
float upTo(float most) {
  static std::minstd_rand source{freshSeed()};
  return static_cast<float>(std::uniform_int_distribution<int>(0, static_cast<int>(most))(source));
}

void fly(const char* image, bool spins) {
  LayerManager::createLayers();
  const Size screen = engine::canvas::size();
  const Vec2 purse = {120, 45};
  // Called twice for the two control points, so each coin takes its own curve.
  const auto around = [&purse] { return Vec2{upTo(purse.x + 50), upTo(purse.y + 50)}; };
  const auto coin =
      ui::addChild(*LayerManager::topLayer, ui::newSpr(image), at(screen.width / 2, screen.height / 2));
  std::vector<engine::ActionRef> flight;
  flight.push_back(action::bezierTo(0.8f, around(), around(), purse));
  flight.push_back(action::scaleTo(0.8f, 0.2f));
  // Seen from the side while it turns about its own height.
  if (spins)
    flight.push_back(action::progress(0.8f, 0, 1080, [&coin = *coin](float degrees) {
      // The height is read at each step, so the turning width follows the shrinking coin. 1080
      // degrees are three turns.
      coin.setScaleX(coin.getScaleY() * std::cos(degrees * 3.14159265f / 180));
    }));
  coin->runAction(
      action::sequence(action::fadeIn(0.5f), action::parallel(std::move(flight)), action::removeSelf()));
}

}  // namespace

void showGoldEffect() { fly("#common/bigGold.png", false); }
void showSilverEffect() { fly("#common/bigSliver.png", true); }

Ref<> showDropSilverEffect(Node& parent, float seconds, float gravity) {
  auto spec = engine::readParticles("particle/gold.json");
  // An unreadable file gives an empty Ref, which callers must expect.
  if (!spec) return {};
  spec->seconds = seconds;
  spec->gravity = {0, -gravity};
  return ui::addChildEx(parent, make<engine::Particles>(std::move(*spec)), {0.5f, 1});
}

}  // namespace GameEffects
