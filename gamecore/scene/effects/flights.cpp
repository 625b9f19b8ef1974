/*
 * Moves an animation in a straight line over its parent, removes it at the end and only then calls
 * `arrived`, which may be empty. Bullets go from one given point to another, while mounts run
 * seven tiles towards or away from the rider and fade in or out on the way. Both mount functions
 * share one helper that differs only by `Ride`.
 */
#include "gamecore/scene/effects/flights.h"

#include "gamecore/common/screen.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/game_global.h"

namespace AnimationManager {
namespace {

constexpr float mountSeconds = 0.7f, mountTiles = 7;

void tell(const std::function<void()>& arrived) {
  if (arrived) arrived();
}

enum class Ride { comes, leaves };
void showFlyMountsEffect(Ride ride, int mounts, int dir, Node& layer, Vec2 rider,
                         std::function<void()> arrived) {
  const ItemVoRow* row = gameconfig::itemVO[mounts];
  // An unknown item, or one whose picture is still pending, runs as the stock mount "1240001".
  const bool known = row && !isPending(TYPE_PLAYER, row->s5picName);
  const auto mount = layer.addChild(getAnimation(TYPE_PLAYER, known ? row->s5picName : "1240001"));
  mount->startPlay(ACTION_RUN, dir);
  mount->updateNowFrame();
  const bool comes = ride == Ride::comes;
  mount->setPosition(comes ? getPosByDirAndDis(rider, dir, -mountTiles) : rider);
  mount->runAction(action::moveTo(mountSeconds, comes ? rider : getPosByDirAndDis(rider, dir, mountTiles)));
  // Runs beside the move above and lasts equally long, so the mount is removed just as it reaches
  // its goal. The callback holds its own copy of `arrived`.
  mount->runAction(action::sequence(comes ? action::fadeIn(mountSeconds) : action::fadeOut(mountSeconds),
                                    action::removeSelf(), action::call([=] { tell(arrived); })));
}

}  // namespace

Ref<AnimationView> showBulletEffect(std::string_view id, std::string_view action, Node& parent,
                                    Flight flight) {
  const auto bullet = showEffect(id, action, parent, flight.from, {.dir = flight.dir, .z = flight.z});
  bullet->runAction(action::sequence(action::moveTo(flight.seconds, flight.to), action::removeSelf(),
                                     action::call([=] { tell(flight.arrived); })));
  return bullet;
}

Ref<AnimationView> showBullet2Effect(std::string_view id, std::string_view action, Node& parent,
                                     Flight flight) {
  // Must be worked out before `flight` is moved from in the next line.
  const float turned = GameUtil::calculateRotateAngle(flight.from, flight.to);
  const auto bullet = showBulletEffect(id, action, parent, std::move(flight));
  bullet->setRotation(turned);
  return bullet;
}

void mountsOnEffect(int mounts, int dir, Node& layer, Vec2 position, std::function<void()> arrived) {
  showFlyMountsEffect(Ride::comes, mounts, dir, layer, position, std::move(arrived));
}

void mountsDownEffect(int mounts, int dir, Node& layer, Vec2 position) {
  showFlyMountsEffect(Ride::leaves, mounts, dir, layer, position, nullptr);
}

Vec2 getPosByDirAndDis(Vec2 from, int dir, float tiles) {
  // Directions count in eighths: 0 is +y, 2 is +x, 4 is -y and 6 is -x. Turning by two eighths
  // gives the y part from the same rule: direction 3 gives x 1 and y side(5) = -1, so 2 tiles make
  // (2 widths, -2 heights).
  const auto side = [](int dir) { return static_cast<float>(dir % 4 == 0 ? 0 : dir < 4 ? 1 : -1); };
  return from +
         Vec2{side(dir) * CurrentMap::TILE_WIDTH, side((dir + 2) % 8) * CurrentMap::TILE_HEIGHT} * tiles;
}

}  // namespace AnimationManager
