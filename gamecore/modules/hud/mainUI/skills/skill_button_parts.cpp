/*
 * Turns a cooldown into a running animation. The clock is read in follow alone; from there, or
 * from SKILL_CD_START, start hands the remaining time to an action of this node, which feeds show_
 * until setCooling reports the end. The round icon and the cast by hand stand apart from this.
 */
#include "gamecore/modules/hud/mainUI/skills/skill_button_parts.h"

#include "gamecore/manager/core_events.h"
#include "gamecore/scene/combat/casting.h"
#include "gamecore/util/clock.h"

namespace {

class RoundIcon : public Sprite {
 public:
  explicit RoundIcon(std::string_view image) : Sprite(image) {}

  /// The diameter of what lies inside the icon's own square rim.
  int inside() const { return static_cast<int>(std::min(part_.width, part_.height) * 0.88f); }

  void draw(engine::Painter& painter) override {
    const auto side = static_cast<float>(inside());
    look_.color = getColor();
    // A picture of 100 by 100 gives a disc of 88, drawn 6 away from each edge.
    painter.picture(engine::disc(picture_, inside()), {0, 0, side, side},
                    {(part_.width - side) / 2, (part_.height - side) / 2, side, side}, look_);
  }
};

}  // namespace

SkillCooldown::SkillCooldown(std::function<void(float)> show, std::function<void(bool)> changed)
    : show_(std::move(show)), changed_(std::move(changed)) {
  keep(Dispatcher::addEventListener(EventType::SKILL_CD_START, [this](const SkillCdStart& cooling) {
    if (skillId_ != 0 && cooling.sid == skillId_) start(cooling.hasGoTime, cooling.totalTime);
  }));
  // It went on while nothing moved here.
  keep(Dispatcher::addEventListener(EventType::ANDROID_ON_RESUME, [this] { follow(skillId_); }));
}

void SkillCooldown::follow(int skillId) {
  skillId_ = skillId;
  // Turns an end time into time gone: a total of 10000 that ends in 4000 gives 6000.
  if (const Cooling* cooling = CoolingManager::getCoolingInfo(skillId))
    start(cooling->totalTime - (cooling->endTime - getTimer()), cooling->totalTime);
  else
    start(0, 0);
}

void SkillCooldown::start(std::int64_t gone, std::int64_t total) {
  // An earlier run would go on writing its own share and would end the new cooldown too soon.
  stopAllActions();
  // The test of the total also keeps a zero out of the division below.
  setCooling(total > 0 && gone < total);
  if (!cooling_) return;
  const float over = static_cast<float>(gone) / static_cast<float>(total);
  show_(over);
  runAction(action::sequence(action::progress(static_cast<float>(total - gone) / 1000, over, 1, show_),
                             action::call([this] { setCooling(false); })));
}

void SkillCooldown::setCooling(bool on) {
  // Set before the call, so that changed_ may ask isCooling. It is told even if the value stays
  // the same.
  cooling_ = on;
  changed_(on);
}

void castByHand(int skillId) {
  if (!SkillModule2::manualSkill(skillId)) SkillModule2::lastFailedSkillid = skillId;
}

Own<Sprite> newRoundIcon(std::string_view image, float diameter) {
  auto icon = make<RoundIcon>(image);
  // Scaled by the disc, not by the whole picture: a disc of 88 shown at 44 gets 0.5. The 1 keeps
  // an empty picture from dividing by zero.
  icon->setScale(diameter / static_cast<float>(std::max(icon->inside(), 1)));
  return icon;
}
