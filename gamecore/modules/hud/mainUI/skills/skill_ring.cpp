/*
 * Turns one node that carries all slots, between 0 and 90 degrees. Drags reach it as events from
 * the slots, new skills through bringIntoView, and both end in turnTo, which holds the limits and
 * keeps the slots upright. Drags and the delayed turn back share the node's actions, so whichever
 * comes later first stops what is running.
 */
#include "gamecore/modules/hud/mainUI/skills/skill_ring.h"

#include <numbers>

#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/skills/skill/skill_events.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/ui/place.h"

namespace {
constexpr float firstSlotAngle = 100.5f, slotAngle = 22.5f, quarterTurn = 90;
constexpr float radiansADegree = std::numbers::pi_v<float> / 180;

// 30 degrees rest at 22.5, 35 at 45.
float nearestRest(float degrees) { return std::round(degrees / slotAngle) * slotAngle; }

}  // namespace

SkillRing::SkillRing() {
  for (int i = 0; i < slots; ++i) {
    const float angle = (firstSlotAngle + slotAngle * static_cast<float>(i)) * radiansADegree;
    skillBtnList_[i] =
        ui::addChild(*this, make<MainUISkillBtn>(i + 1), at(Vec2{std::cos(angle), std::sin(angle)} * radius));
  }
  keep(Dispatcher::addEventListener(EventType::MAINUI_SKILL_BTN_MOVE,
                                    [this](RingDrag drag) { dragged(drag); }));
  // A slot needs both the skills and the settings, which may arrive in either order.
  for (auto* arrived : {&EventType::MAINUI_SKILL_REFRESH, &EventType::SCENE_ISSHOW_INIT})
    keep(Dispatcher::addEventListener(*arrived, [this] {
      for (const auto& button : skillBtnList_) button->updateBtn();
    }));
  keep(Dispatcher::addEventListener(EventType::HOTKEY_CHANGED, [this](int index) {
    if (index >= 1 && index <= slots) slot(index).updateBtn();
  }));
}

void SkillRing::bringIntoView(int index) {
  // A second skill within the pause keeps the first value, or the ring would stay where the first
  // one turned it. Rounded, as the ring may be caught between two rests.
  if (!restBefore_) restBefore_ = nearestRest(getRotation());
  turnTo(index > slots / 2 ? quarterTurn : 0);
  turnBackLater();
}

void SkillRing::turnBackLater() {
  constexpr float moment = 2.5f;  // a new skill has flown there, and its burst is over
  stopAllActions();
  runAction(action::sequence(action::delay(moment),
                             action::call([this] { turnTo(*std::exchange(restBefore_, std::nullopt)); })));
}

void SkillRing::dragged(RingDrag drag) {
  // Has to precede the reset below: the waiting turn back reads restBefore_ and must not find it
  // empty.
  stopAllActions();
  const float now = getRotation();
  if (drag.type == RingDrag::step) {
    restBefore_.reset();
    // A step of 53 gives asin(53 / 305), about 10 degrees. The clamp keeps a longer step within
    // what asin accepts.
    return turnTo(now + std::asin(std::clamp(drag.dis / radius, -1.0f, 1.0f)) / radiansADegree);
  }
  // A touch that never became a drag starts the wait afresh.
  if (drag.type == RingDrag::dropped && restBefore_) return turnBackLater();
  const float rest = nearestRest(now);
  if (rest != now) runAction(action::progress(0.05f, now, rest, [this](float degrees) { turnTo(degrees); }));
}

void SkillRing::turnTo(float degrees) {
  setRotation(std::clamp(degrees, 0.0f, quarterTurn));
  for (const auto& button : skillBtnList_) button->setRotation(-getRotation());
}
