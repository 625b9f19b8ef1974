// Effects of monsters' skills. The first row of a skill says for all what stands over the fight.
#pragma once
#include "gamecore/config/lookup.h"

struct MSkillEffectVo2Row {
  int id;  // the key
  int skillid;
  bool needAoyi;  // the skill's word over the attacker
  bool needBall;
  bool needDir;
  std::string_view effect, effect_action;  // the animation and its entry
  bool effOnSelf, effOnTarget;             // where it plays
  std::string_view multiPos;               // further places: pairs of pixels
  bool needAddMode;                        // drawn with additive blending
};

namespace gameconfig {

extern const Table<&MSkillEffectVo2Row::id> mSkillEffectVO2;

inline const ListBy<&MSkillEffectVo2Row::skillid> mobileSkillEffVO{mSkillEffectVO2};

}  // namespace gameconfig
