/*
 * Moves a figure along its route and keeps its body, plate and selection in step with what it
 * does. startRoute() stores the cells, startMove() takes the next one and picks direction and
 * animation, and walk() covers the way frame by frame and calls startMove() again on arrival.
 * Subclasses follow through hooks such as cellChanged(), stepEnds() and routeEnds(). A hook may
 * drop or replace the route, which is why walking_ is read again after them.
 */
#include "gamecore/scene/elements/figure.h"

#include <cmath>

#include "gamecore/animation/figure_sheets.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/ui/place.h"
#include "native/map_cell_service.h"

using namespace AnimationManager;

namespace {

bool isMonsterSkin(const p_skin& skin) { return skin.skinid >= firstMonsterSkin; }

/// Pixels a second in a direction, of a figure whose speed is 1.
float paceOf(int dir, float upright) { return dir % 4 == 0 ? upright : dir % 2 == 0 ? 1.265f : 1.4142f; }

/// Of the standing figure, which may not have been drawn yet.
float heightOf(const Animations& body) {
  const auto& layer = body.fashionAnimate();
  const AnimationTable* table = layer ? animationTable(layer->fileName()) : nullptr;
  const AnimationEntry* entry =
      table ? facingEntry(*table, AnimationManager::ACTION_STAND, 4).entry : nullptr;
  // Frame offsets count upwards as negative, so a y of -90 gives a height of 90. Without a table
  // or frames, 100 stands in.
  return entry && !entry->frames.empty() ? -entry->frames[0].y : 100;
}

}  // namespace

void Figure::init() {
  mc = ui::addChild(*this, make<Animations>(TYPE_PLAYER), At().z(5));
  headCharacterNode = ui::addChild(*this, make<ElementHeadCharacterNode>(), At().z(10));
  onTouch({.began = [this](const Touch& touch) {
    if (isDead || !isTouchable() || !mc->getMCContentSize().contains(convertToNodeSpace(touch.location)))
      return false;
    touched();
    return true;
  }});
}

void Figure::onExit() {
  Element::onExit();
  leaveSelection();
}

// --- What it does ---

void Figure::startPlay(std::string_view action, int newDir, bool loop) {
  // Keeps the fallen pose: stand(), attack() and magic() all pass here. die() therefore calls
  // forcePlay() itself.
  if (isDead) return;
  dir = newDir;
  // Whoever strikes twice is seen to strike twice.
  if (loop)
    mc->startPlay(action, dir);
  else
    mc->forcePlay(action, dir, {.loop = false, .startFrame = 0});
}

bool Figure::isFight() const {
  return mc->currentAction() == ACTION_ATTACK || mc->currentAction() == ACTION_MAGIC;
}

void Figure::die() {
  if (isDead && mc->currentAction() == ACTION_DEAD) return;  // those who are doomed have yet to fall
  dropRoute();
  isDead = true;
  mc->forcePlay(ACTION_DEAD, dir, {.loop = false});
  // Must come before leaveSelection(), which clears the listener. Otherwise the listener would
  // never hear of the drop to zero.
  healthChanged(0, 0);
  leaveSelection();
}

void Figure::resumeNormal() {
  dropRoute();
  stand(dir);
}

// --- Where it is ---

void Figure::setPlayerPosition(int tx, int ty) {
  dropRoute();
  enterCell({tx, ty});
  setPosition(gridToPixel(tx, ty));
  moved();
}

void Figure::changePosition(int tx, int ty) {
  if (!isDead) resumeNormal();
  setPlayerPosition(tx, ty);
}

void Figure::enterCell(MapCell cell) {
  // lastCell already holds the new cell when cellChanged() receives the old one.
  cellChanged(std::exchange(lastCell, cell));
  const bool shadow = MapCellService::getInstance().isSomeArea(cell.tx, cell.ty, MapArea::shadow);
  if (std::exchange(inShadow_, shadow) != shadow) mc->alpha(shadow ? 100 : 255);
}

void Figure::startRoute(std::vector<MapCell> route) {
  if (route.empty() || isDead) return;
  // A step under way has its goal in stepTo_, so it isn't bent by the new route. walk() takes up
  // the new cells on arrival.
  route_ = std::move(route);
  nextStep_ = 0;
  if (!walking_) startMove();
}

void Figure::startMove() {
  // Remembers whether a step has just been finished. A first call whose cells all lie underfoot
  // takes no step and so reports no routeEnds().
  const bool walked = std::exchange(walking_, false);
  while (stepsLeft() && !buffs.frozen() && !walking_) {
    const MapCell next = route_[nextStep_++];
    stepTo_ = gridToPixel(next);
    const Vec2 way = stepTo_ - getPosition();
    // A cell whose point it already stands on gives no direction and needs no step.
    if (way == Vec2{}) continue;
    walking_ = true;
    dir = getDirectionByPixel({}, {way.x, -way.y});
    enterCell(next);
    stepBegins();
  }
  if (!walking_) {
    // Read before dropRoute() empties the route, after which no steps would seem to be left.
    const bool heldUp = stepsLeft();
    dropRoute();
    if (heldUp)
      routeBreaks();
    else if (walked)
      routeEnds();
  }
  // Asked anew instead of with an else, because routeEnds() may have set out again. The figure
  // must then run on, not stand.
  if (walking_) {
    // Beasts don't run.
    startPlay(isMonsterSkin(*mc->skin()) ? ACTION_WALK : ACTION_RUN, dir);
    if (!walkTimer_) walkTimer_ = everyFrame([this](float seconds) { walk(seconds); });
  } else if (!isFight()) {
    stand(dir);
  }
}

void Figure::walk(float seconds) {
  // Time left over from one step goes into the next, so speed doesn't depend on the frame rate. At
  // speed 100 and an upright pace of 0.6324 it climbs 63.24 pixels a second: 6.324 pixels take 0.1
  // s, and a frame of 0.15 s leaves 0.05 s for the following cell.
  while (walking_ && seconds > 0) {
    const Vec2 way = stepTo_ - getPosition();
    const float needed = std::hypot(way.x, way.y) / (paceOf(dir, upright()) * static_cast<float>(moveSpeed_));
    if (needed > seconds) {
      setPosition(getPosition() + way * (seconds / needed));
      return moved();
    }
    seconds -= needed;
    setPosition(stepTo_);
    moved();
    stepEnds();
    // walking_ is still true here unless stepEnds() dropped the route, in which case nothing more
    // may start.
    if (walking_) startMove();
  }
}

void Figure::dropRoute() {
  route_.clear();
  nextStep_ = 0;
  walking_ = false;
  if (walkTimer_) stopTimer(std::exchange(walkTimer_, 0));
}

// --- How it looks ---

float Figure::plateHeight() const { return heightOf(*mc) + 12; }

void Figure::refreshSkin() {
  Look worn = look();
  // Buffs change the skin first, so the choice between monster and player body below follows the
  // shape that is finally worn.
  buffs.dress(worn.skin);
  mc->changeToOtherType(isMonsterSkin(worn.skin) ? TYPE_MONSTER : TYPE_PLAYER);
  mc->setBaseInfo(worn.sex, worn.category);
  mc->updateSkin(worn.skin);
  headCharacterNode->setPositionY(plateHeight());
}

void Figure::hide(bool on) {
  hidden_ = on;
  setVisible(shown_ && !hidden_);
}
void Figure::showOrHide(bool shown) {
  shown_ = shown;
  setVisible(shown_ && !hidden_);
}

// --- As the chosen target ---

void Figure::elementSelect(bool on, HealthListener healthChanged) {
  selected_ = on;
  healthListener_ = std::move(healthChanged);
  if (on)
    mc->selectEffect();
  else
    mc->removeSelectEffect();
}

void Figure::healthChanged(double hp, double maxHp) {
  if (healthListener_) healthListener_(*this, hp, maxHp);
}

void Figure::leaveSelection() {
  // Both die() and onExit() come here. The flag, cleared by elementSelect(), keeps the second call
  // from sending the event again.
  if (!selected_) return;
  elementSelect(false);
  Dispatcher::dispatchEvent(EventType::NOTIFY_ELEMENT_EXIT, *this);
}
