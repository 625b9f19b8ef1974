#include "gamecore/modules/hud/mainUI/skills/skill_button_parts.h"

#include <numbers>

#include "gamecore/scene/combat/casting.h"
#include "gamecore/util/clock.h"

SkillCooldown::SkillCooldown(std::function<void(float)> show, std::function<void(bool)> changed)
    : show_(std::move(show)), changed_(std::move(changed)) {
  keep(Dispatcher::addEventListener(EventType::SKILL_CD_START, [this](const SkillCdStart& cooling) {
    if (skillId_ != 0 && cooling.sid == skillId_) start(cooling.hasGoTime, cooling.totalTime);
  }));
}

void SkillCooldown::follow(int skillId) {
  skillId_ = skillId;
  if (const Cooling* cooling = CoolingManager::getCoolingInfo(skillId))
    start(cooling->totalTime - (cooling->endTime - getTimer()), cooling->totalTime);
  else
    start(0, 0);
}

void SkillCooldown::start(std::int64_t gone, std::int64_t total) {
  stopAllActions();
  setCooling(total > 0 && gone < total);
  if (!cooling_) return;
  const float over = static_cast<float>(gone) / static_cast<float>(total);
  show_(over);
  runAction(action::sequence(action::progress(static_cast<float>(total - gone) / 1000, over, 1, show_),
                             action::call([this] { setCooling(false); })));
}

void SkillCooldown::setCooling(bool on) {
  cooling_ = on;
  changed_(on);
}

void castByHand(int skillId) {
  if (!SkillModule2::manualSkill(skillId)) SkillModule2::lastFailedSkillid = skillId;
}

Own<Sprite> newRoundIcon(std::string_view image, float diameter) {
  constexpr int corners = 16;
  auto icon = make<engine::OutlineSprite>(image, std::vector<Vec2>());
  const auto [width, height] = icon->getContentSize();
  const float radius = std::max(std::min(width, height), 1.0f) * 0.44f;  // inside the icon's own square rim
  std::vector<Vec2> outline;
  for (int i = 0; i < corners; ++i) {
    const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / corners;
    outline.push_back(Vec2{width / 2, height / 2} + Vec2{std::cos(angle), std::sin(angle)} * radius);
  }
  icon->setOutline(std::move(outline));
  icon->setScale(diameter / (2 * radius));
  return icon;
}
