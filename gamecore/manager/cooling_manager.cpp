/*
 * Keeps the newest cooldown under each name in a store, so that another login begins without any.
 * Starting one replaces the entry of that name and then raises the event; entries that are over
 * stay until isCoolingByName comes upon them.
 */
#include "gamecore/manager/cooling_manager.h"

#include <unordered_map>

#include "gamecore/manager/base_model.h"
#include "gamecore/util/clock.h"
#include "gamecore/util/strings.h"

namespace CoolingManager {
namespace {

struct Coolings : BaseModel<Coolings> {
  std::unordered_map<std::string, Cooling, TextHash, std::equal_to<>> byName;
};
auto& coolings() { return Coolings::getInstance().byName; }

}  // namespace

void startCooling(int id, std::int64_t total, std::int64_t gone, bool isSkill, bool noExp) {
  const std::int64_t now = getTimer();
  // With a total of 10000 of which 4000 are gone, a start at 50000 ends at 56000. startTime stays
  // 50000, so the way from start to end is what remained, not the whole.
  coolings()[isSkill ? skillName(id) : std::to_string(id)] = {now, now + total - gone, total, gone};
  Dispatcher::dispatchEvent(EventType::SKILL_CD_START, {id, gone, total, !noExp});
}

const Cooling* getCoolingInfo(int skillId) {
  const auto found = coolings().find(skillName(skillId));
  // The pointer leads into the store: do not keep it, as isCoolingByName may erase the entry.
  return found == coolings().end() ? nullptr : &found->second;
}

bool isCoolingByName(std::string_view name, std::int64_t allowance) {
  const auto found = coolings().find(name);
  if (found == coolings().end()) return false;
  if (getTimer() < found->second.endTime + allowance) return true;
  coolings().erase(found);
  return false;
}

std::string skillName(int skillId) { return "skill" + std::to_string(skillId); }

}  // namespace CoolingManager
