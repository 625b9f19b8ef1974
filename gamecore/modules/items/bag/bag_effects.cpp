// What flies over the screen when items are gained and used.
#include <cmath>
#include <numbers>
#include <random>

#include "engine/canvas.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/config/tables/level_vo.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/items/bag/bag_handlers.h"
#include "gamecore/modules/items/depot/depot.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/sprite.h"

namespace BagController {
namespace {

// Draws what flies over the screen: gained goods on their way to the bag, swarms of light towards
// a button, and the numbers of gained experience. The first two hang under one shared node that
// addEffect limits, so each caller must cope with getting no place. A flight of light is a burst
// at the start followed by a drift into the target, both made of lights that remove themselves.
// Nothing here changes the bag.
constexpr float radiansPerDegree = std::numbers::pi_v<float> / 180;
constexpr float emission = 0.4f;  // seconds in which the lights of a swarm appear

Vec2 screenCentre() {
  const Size screen = engine::canvas::size();
  return {screen.width / 2, screen.height / 2};
}

/// A place on the alert layer; empty while a burst of messages has filled the screen with effects already.
Ref<> addEffect(Vec2 position) {
  constexpr std::size_t most = 40;
  // Shared by all calls. If the node has been destroyed the reference is empty and the next call
  // makes a new one.
  static Ref<> effects;
  if (!effects) effects = ui::addChild(LayerManager::alertLayer, ui::newNode(), At().z(100));
  // An effect counts from its creation until it removes itself, even while it is still waiting to
  // appear.
  if (effects->getChildrenCount() >= most) return {};
  return ui::addChild(effects, ui::newNode(), at(position));
}

// An even spread from value - variance to value + variance: around(1, 0.2) lies between 0.8 and
// 1.2. The variance must not be negative. The generator has a fixed default seed, so each run
// draws the same series.
float around(float value, float variance) {
  static std::minstd_rand dice;
  return value + std::uniform_real_distribution(-variance, variance)(dice);
}

Vec2 heading(float degrees) {
  return {std::cos(degrees * radiansPerDegree), std::sin(degrees * radiansPerDegree)};
}

/// A light that appears after `delay`, lives through `life` and is gone.
Ref<Sprite> addLight(Node& swarm, float delay, engine::ActionRef life) {
  const auto light = swarm.addChild(ui::newSpr("particle/goods.png"));
  light->setAdditive(true);
  // Makes the light 5 to 45 units wide whatever the picture's size. The lower bound of 1 avoids a
  // division by zero for a sprite without a width.
  light->setScale(around(25, 20) / std::max(1.0f, light->getContentSize().width));
  light->setVisible(false);
  // Hidden until the delay is over. The light destroys itself after life, so the returned
  // reference becomes empty then.
  light->runAction(
      action::sequence(action::delay(delay), action::show(), std::move(life), action::removeSelf()));
  return light;
}

/// Lights that fly apart, are held back, and after a moment are pulled along `pull`.
void addBurst(Node& swarm, Vec2 pull) {
  constexpr int count = 21;
  constexpr float braking = 380, pullsFrom = 0.4f;
  for (int i = 0; i < count; ++i) {
    const float born = emission * static_cast<float>(i) / count, life = around(1, 0.2f),
                speed = around(250, 60);
    const Vec2 way = heading(around(0, 180));
    const Ref<Sprite> light = addLight(swarm, born, action::fadeTo(life, 204));
    light->runAction(action::sequence(action::delay(born), action::progress(life, 0, life, [=](float age) {
                                        // The pull follows the swarm's clock, not the light's age,
                                        // so all lights turn together 0.4 seconds after the start.
                                        // The last light, born at 0.38 and living 1 second, is
                                        // pulled for 0.98 seconds and covers about 48% of the way.
                                        // The drift at the target suggests the rest.
                                        const float pulled = std::max(0.0f, born + age - pullsFrom);
                                        // This action runs beside the one in addLight, which may
                                        // have removed the light already.
                                        if (light)
                                          light->setPosition(way * (speed * age - braking * age * age / 2) +
                                                             pull * (pulled * pulled / 2));
                                      })));
  }
}

/// Lights that come in from one side and fade at the swarm's place.
void addDrift(Node& swarm, float degrees, float distance) {
  constexpr int count = 15;
  constexpr float turn = -15;  // degrees a second
  for (int i = 0; i < count; ++i) {
    // The spread reaches from -0.5 to 1.5 seconds, so the lower bound of 0.1 is needed to keep
    // durations positive.
    const float life = std::max(0.1f, around(0.5f, 1)), angle = around(degrees, 15);
    // The end is turned a little from the start, by 15 degrees for a life of 1 second, which bends
    // the swarm. A negative distance puts the end on the far side of the centre.
    const Vec2 end = heading(angle + turn * life) * around(0, 45);
    addLight(swarm, emission * static_cast<float>(i) / count,
             action::parallel(action::moveTo(life, end), action::fadeOut(life)))
        ->setPosition(heading(angle) * around(distance - 50, 50));
  }
}

}  // namespace

void showGoodsAnimation(const p_goods& record, int order) {
  if (DepotController::isDepotViewOpen() || !gameconfig::itemVO[record.typeid_]) return;
  const Vec2 centre = screenCentre(), bend = centre + Vec2{50, -50};
  const Ref<> flight = addEffect({centre.x - 50, 185});
  // No place was free; the goods are in the bag all the same and only the flight is left out.
  if (!flight) return;
  flight->addChild(newGoodsItem(record.typeid_, 0, {.isShowNum = true, .scale = 0.7f}));
  flight->setOpacity(0);
  // order counts from 1: the first item starts at once and the third after 0.8 seconds, so that
  // several gains follow each other. The item is transparent while it waits.
  flight->runAction(action::sequence(
      action::delay(static_cast<float>(order - 1) * 0.4f), action::fadeIn(0.5f),
      action::easeIn(action::bezierTo(1, bend, bend, {centre.x * 2 - 560, 50})), action::removeSelf()));
}

void playLightPointEffect(Vec2 to, std::optional<Vec2> from, bool mirror) {
  const Vec2 start = from.value_or(screenCentre()), back = start - to;
  const float distance = std::hypot(back.x, back.y);
  // acos gives 0 to 180 degrees and can't tell above from below. From (400, 300) to (400, 10) it
  // gives 90, and the drift comes from above. For a target above the start, mirror turns this into
  // -90. Equal points would divide by zero, hence the check.
  const float degrees = distance > 0 ? std::acos(back.x / distance) / radiansPerDegree : 0;
  // Placed at the origin, so that the two swarms below can use screen positions.
  const Ref<> effect = addEffect({});
  if (!effect) return;
  addBurst(*ui::addChild(effect, ui::newNode(), at(start)), to - start);
  // Begins while the burst is still under way, so the two swarms overlap and look like one
  // movement.
  effect->after(0.7f, [=] {
    addDrift(*ui::addChild(effect, ui::newNode(), at(to)), mirror ? -degrees : degrees, distance);
  });
  // Ends the whole effect after 1.7 seconds, along with any drifting lights that are still alive.
  // The burst is over by then: its last light is gone after 1.58 seconds at most.
  effect->runAction(action::sequence(action::delay(1.7f), action::removeSelf()));
}

void playUseGoodsViewEffect(int typeId) {
  constexpr int bottomMiddle = 100;
  const ItemVoRow* row = gameconfig::itemVO[typeId];
  // An unknown item and a row without a target both end as 0, which means no flight.
  const int code = row ? row->b1flyTarget : 0;
  if (code == 0) return;
  if (code == bottomMiddle) return playLightPointEffect({screenCentre().x, 10});
  // Above 200 the last two digits are the row and the weight of an upper icon.
  const bool upper = code > 200;
  // For example 235 leaves 35, which is row 3 and weight 5. Codes up to 200, other than 0 and 100,
  // are passed on whole as a button index.
  const auto target = upper ? MainScreen::getActivityViewBtnByFloorWeight(code % 100 / 10, code % 10)
                            : MainScreen::getFuncViewBtnByIndex(code);
  // A button that is not found gives no effect. Upper icons lie above the screen's centre, so they
  // need the mirrored drift.
  if (target) playLightPointEffect(target->position, screenCentre(), upper);
}

void showExpGain(double amount, bool fromBag) {
  const LevelVoRow* top = gameconfig::levelVO[DataGlobal.maxLevel];
  // Nothing is shown once the total reaches three times the top level's experience: with 100
  // there, 299 is still shown and 300 is not. A missing row lifts this limit.
  if (top && myRole.exp + amount >= 3 * static_cast<double>(top->exp)) return;
  Dispatcher::dispatchEvent(EventType::EXP_ADD_ANI_EFF, {.type = 1, .num = amount, .isbag = fromBag});
}

}  // namespace BagController
