/*
 * Answers how far the role has come by asking the models of the growth systems at each call; it
 * stores nothing itself. The three ladders share one interface, so modelOf picks the instance and
 * stepOf and lookOf need no cases of their own.
 */
#include "gamecore/modules/opening/growth_progress.h"

#include "gamecore/config/tables/item_vo.h"
#include "gamecore/modules/collections/college/college_model.h"
#include "gamecore/modules/collections/xfire/xfire_events.h"
#include "gamecore/modules/collections/xfire/xfire_model.h"
#include "gamecore/modules/growth/guangyi/guangyi_events.h"
#include "gamecore/modules/growth/guangyi/guangyi_model.h"
#include "gamecore/modules/growth/guangyi/talent_skill_model.h"
#include "gamecore/modules/growth/mount/mount_events.h"
#include "gamecore/modules/growth/mount/mount_model.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_model.h"

namespace GrowthProgress {
namespace {

// Whatever is neither wings nor mount counts as the third ladder, here and in openWindowOf, so a
// new ladder needs a case in both.
const LadderModel& modelOf(Ladder ladder) {
  if (ladder == wings) return GuangYiModel::getInstance();
  if (ladder == mount) return MountModel::getInstance();
  return XFireModel::getInstance();
}

}  // namespace

std::optional<Step> stepOf(Ladder ladder) {
  // Without this check a ladder that has no data yet would be asked for its level and star.
  if (!modelOf(ladder).getInfor()) return {};
  const LevelStar step = modelOf(ladder).getLevelAndStar();
  return Step{step.level, step.star};
}

std::string lookOf(Ladder ladder, int level) { return modelOf(ladder).getFigure({level, 1}); }

std::vector<Talent> talents() {
  std::vector<Talent> all;
  for (const auto& [id, levels] : TalentSkillModel::getSkillList()) {
    // A skill not yet learnt keeps its place in the result, with an empty level. The top is one
    // less than the number of entries: 11 entries give 10.
    const p_talent_skill* learnt = TalentSkillModel::getInstance().getSkillInfor(1, id);
    all.push_back(
        {learnt ? std::optional<int>(learnt->level) : std::nullopt, static_cast<int>(levels.size()) - 1});
  }
  return all;
}

bool hasWarGod(int id) { return ZhanshenModel::getInstance().zhanshenInfo(id) != nullptr; }

void openWindowOf(Ladder ladder) {
  using namespace EventType;
  Dispatcher::dispatchEvent(ladder == wings   ? OPEN_CLOSE_GUANGYI_VIEW
                            : ladder == mount ? OPEN_CLOSE_MOUNT_VIEW
                                              : OPEN_CLOSE_XFIRE_VIEW);
}

std::optional<int> furnaceLevel(int slotType) {
  const CollegeModel& furnace = CollegeModel::getInstance();
  // Must come first: the pointer fetched below is dereferenced without a test of its own.
  if (!furnace.getCurrentData(slotType).activated) return {};
  return furnace.getCollegeInfoListByType(slotType)->level;
}

std::optional<std::string> furnaceStepName(int slotType) {
  const CollegeModel::Step step = CollegeModel::getInstance().getCurrentData(slotType);
  // An inactive slot and an item missing from the table both end as null, and so as no name.
  const auto* item = step.activated ? gameconfig::itemVO[step.typeId] : nullptr;
  if (!item) return {};
  return std::string(item->name);
}

}  // namespace GrowthProgress
