#include "gamecore/modules/opening/growth_progress.h"

#include "gamecore/config/tables/item_vo.h"
#include "gamecore/modules/collections/college/college_model.h"
#include "gamecore/modules/collections/xfire/xfire_events.h"
#include "gamecore/modules/growth/guangyi/guangyi_events.h"
#include "gamecore/modules/growth/mount/mount_events.h"

namespace GrowthProgress {

std::optional<Step> stepOf(Ladder) { return {}; }
std::string lookOf(Ladder, int) { return {}; }
std::vector<Talent> talents() { return {}; }
bool hasWarGod(int) { return false; }

void openWindowOf(Ladder ladder) {
  using namespace EventType;
  Dispatcher::dispatchEvent(ladder == wings ? OPEN_CLOSE_GUANGYI_VIEW : ladder == mount ? OPEN_CLOSE_MOUNT_VIEW : OPEN_CLOSE_XFIRE_VIEW);
}

std::optional<int> furnaceLevel(int slotType) {
  const CollegeModel& furnace = CollegeModel::getInstance();
  if (!furnace.getCurrentData(slotType).activated) return {};
  return furnace.getCollegeInfoListByType(slotType)->level;
}

std::optional<std::string> furnaceStepName(int slotType) {
  const CollegeModel::Step step = CollegeModel::getInstance().getCurrentData(slotType);
  const auto* item = step.activated ? gameconfig::itemVO[step.typeId] : nullptr;
  if (!item) return {};
  return std::string(item->name);
}

}  // namespace GrowthProgress
