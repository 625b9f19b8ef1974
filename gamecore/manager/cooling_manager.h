// Remembers what is cooling down: skills and anything else that may be used again only after a while.
// Times are milliseconds of getTimer().
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "gamecore/manager/dispatcher.h"

struct Cooling {
  std::int64_t startTime, endTime;
  std::int64_t totalTime;  // of the whole cooldown
  std::int64_t hasGoTime;  // what had gone by when it was started
};

struct SkillCdStart {
  int sid;
  std::int64_t hasGoTime, totalTime;
  bool addexp;  // false for one that is only taken up again after the login
};

namespace EventType {
inline Event<const SkillCdStart&> SKILL_CD_START{"SKILL_CD_START"};
}

namespace CoolingManager {

/// Skills cool under "skill" and their id, anything else under its id alone. Every start raises
/// SKILL_CD_START.
void startCooling(int id, std::int64_t total, std::int64_t gone = 0, bool isSkill = true, bool noExp = false);

/// The newest cooldown of the skill, which may be over; null when there is none.
const Cooling* getCoolingInfo(int skillId);

/// With an allowance it counts as cooling for so much longer.
bool isCoolingByName(std::string_view name, std::int64_t allowance = 0);
std::string skillName(int skillId);

}  // namespace CoolingManager
