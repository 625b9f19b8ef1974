// The steps of the official rank, each a level and a star. Level 0 is no rank.
#pragma once
#include <vector>

#include "gamecore/common/attribute_line.h"
#include "gamecore/common/level_star.h"
#include "gamecore/config/tables/guanwei.h"

namespace GuanWeiSteps {

/// Null: there is no such step.
inline const GuanweiRow* getConfigById(LevelStar step) { return gameconfig::guanwei[step.level][step.star]; }

/// The top step, or above it.
inline bool isMax(LevelStar step) {
  return step.level > gameconfig::guanwei.highest() || isTopStep(gameconfig::guanwei, step);
}

/// After the top comes a level that has no row.
inline LevelStar getNextLevel(LevelStar step) {
  return isMax(step) ? LevelStar{step.level + 1, 1} : nextStep(gameconfig::guanwei, step);
}

/// Six lines; without a rank all their values are 0.
inline std::vector<AttributeLine> getAtrConfig(LevelStar step) {
  const GuanweiRow row = getConfigById(step) ? *getConfigById(step) : GuanweiRow{};
  return {AttributeLine::range("物攻", row.min_attack, row.max_attack),
          AttributeLine::range("魔攻", row.min_magic, row.max_magic),
          AttributeLine::range("道攻", row.min_daoshu, row.max_daoshu),
          AttributeLine::range("物防", row.min_defence, row.max_defence),
          AttributeLine::range("魔防", row.min_mofang, row.max_mofang),
          {"PK伤害", shareText(row.pk_amplify)}};
}

}  // namespace GuanWeiSteps
