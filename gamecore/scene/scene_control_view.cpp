/*
 * Draws a joystick and turns the dragging of its knob into walks of my player. A touch that moves
 * stores its offset from the middle in dragged_; steer() derives a target from it through
 * getCurrentTouchPosition() and sends the player there. A timer calls steer() again while the
 * finger rests, and rest() puts everything back when it is lifted. The map learns the joystick's
 * place and target through two ports filled in here.
 */
#include "gamecore/scene/scene_control_view.h"

#include <algorithm>
#include <cmath>

#include "gamecore/scene/combat/casting.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/map/near_on_foot.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/ui/place.h"

namespace {
constexpr float reach = 56;               // of the knob
constexpr int resting = 100, held = 255;  // opacity
constexpr int ahead = 2;                  // cells
constexpr float rested = 0.2f;            // seconds after which a finger that rests leads on again
}  // namespace

SceneControlView::SceneControlView() {
  bg_ = ui::addChild(*this, make<Sprite>("#common/dirbj.png"));
  center_ = ui::addChild(*this, make<Sprite>("#common/dir.png"));
  rest();
  onTouch({.began = [this](const Touch& touch) { return onTouchBegan(touch); },
           .moved = [this](const Touch& touch) { onTouchMoved(touch); },
           .ended = [this](const Touch& touch) { onTouchEnded(touch.id); },
           .cancelled = [this](const Touch& touch) { onTouchEnded(touch.id); }});
  keep(Dispatcher::addEventListener(EventType::SHOW_HIDE_MAINUI_CONTROLVIEW_VISIBLE,
                                    [this](bool show) { setControlViewVisible(show); }));
  // A finger that rests raises no more moves, so without this timer the player would stop after
  // the first stretch.
  every(rested, [this] {
    const MyPlayer* player = ElementsManager::justGetMyPlayer();
    if (dragged_ && player && !player->isWalkOrRun() && !player->isFight()) steer();
  });
  // The port is global and can outlast this view, so the reference is tested at each call.
  scenePorts.joystickPosition = [stick = refTo(*this)] {
    return stick ? std::optional(stick->convertToWorldSpace({})) : std::nullopt;
  };
  scenePorts.joystickTarget = [stick = refTo(*this)] {
    return stick ? stick->getCurrentTouchPosition() : std::nullopt;
  };
}

void SceneControlView::setControlViewVisible(bool show) { setPositionX(show ? 150 : -200); }

std::optional<Vec2> SceneControlView::getCurrentTouchPosition() const {
  const MyPlayer* player = ElementsManager::justGetMyPlayer();
  if (!dragged_ || !player) return {};
  // The y is negated because the node's axis and that of the direction run opposite ways.
  const MapCell step = directionOffset(getDirectionByPixel({}, {dragged_->x, -dragged_->y}));
  // From cell (10, 20) with a step of (1, 0), the wanted cell is (12, 20).
  const MapCell cell = player->lastCell, wanted{cell.tx + ahead * step.tx, cell.ty + ahead * step.ty};
  return gridToPixel(ElementsManager::nearOnFoot(cell, wanted));
}

bool SceneControlView::onTouchBegan(const Touch& touch) {
  MyPlayer& player = ElementsManager::getMyPlayer();
  if (player.getPlayerMode() == PlayerMode::ON_HOOK_MODE) return false;
  const Vec2 at = convertToNodeSpace(touch.location);
  const Size size = bg_->getContentSize();
  // The offset is measured from the middle, so half the picture's size counts on either side.
  if (std::abs(at.x) > size.width / 2 || std::abs(at.y) > size.height / 2) return false;
  SkillModule::clear_mapMove();  // or it would go on by itself on the next map
  player.forceWay();
  bg_->setOpacity(held);
  center_->setOpacity(held);
  // dragged_ is still empty here: a touch alone does not steer, only its first move does.
  return true;
}

void SceneControlView::onTouchMoved(const Touch& touch) {
  const Vec2 at = convertToNodeSpace(touch.location);
  const float distance = std::hypot(at.x, at.y);
  // The full offset is kept for the direction; only the drawn knob is held within its reach.
  dragged_ = at;
  leading_ = touch.id;
  // An offset of (84, 112) is 140 long, so it is scaled by 0.4 and the knob stands at (33.6,
  // 44.8), which is 56 from the middle.
  center_->setPosition(distance > reach ? at * (reach / distance) : at);
  if (ElementsManager::justGetMyPlayer()) steer();
}

/// A second finger may touch the joystick in passing.
void SceneControlView::onTouchEnded(int finger) {
  // Until something is dragged, whichever finger is lifted resets the joystick; afterwards only
  // the one that moved last does.
  if (!dragged_ || finger == leading_) rest();
}

void SceneControlView::rest() {
  dragged_.reset();
  center_->setPosition(0, 0);
  bg_->setOpacity(resting);
  center_->setOpacity(resting);
}

void SceneControlView::steer() {
  MyPlayer& player = ElementsManager::getMyPlayer();
  if (player.getPlayerMode() == PlayerMode::ON_HOOK_MODE) return;
  // Both events go out before the walk begins, so that listeners ending an automatic walk do not
  // end this one.
  Dispatcher::dispatchEvent(EventType::SCENE_CONTROL_TOUCH);
  Dispatcher::dispatchEvent(EventType::YASONG_CANCEL_AUTO);
  SkillModule2::clearContinueTimer();
  player.clear_arrivedAction();
  // On its way, it takes the new direction with its next step.
  if (player.isWalkOrRun()) return player.clearRoute();
  // Reached only by a player that stands; one on its way has had its route cleared above.
  if (const auto target = getCurrentTouchPosition()) player.walkOrRun(*target);
}
