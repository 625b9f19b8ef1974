/*
 * Adds to the common ladder what wings have of their own: a line for the idle-experience bonus,
 * left out when the rate is 0, and a notice when a talent can be activated or raised at the
 * character's present wing level.
 */
#include "gamecore/modules/growth/guangyi/guangyi_model.h"

#include "gamecore/modules/growth/guangyi/talent_skill_model.h"

std::optional<AttributeLine> GuangYiModel::ownLine(const WingVoRow& row) const {
  if (row.exp_rate == 0) return {};
  return AttributeLine{"挂机经验加成", fmt::format("{:g}%", row.exp_rate)};
}

bool GuangYiModel::hasOtherNotice(int hero) const {
  return TalentSkillModel::getInstance().isNotice(hero, getLevelAndStar(hero).level);
}
