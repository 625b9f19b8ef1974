// What a player reads and pays agrees with the rows that decide it.
#include <fmt/format.h>
#include <gmock/gmock.h>

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/active_task_info.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/guanwei.h"
#include "gamecore/config/tables/mount.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/config/tables/wing_vo.h"
#include "gamecore/config/tables/xfire_vo.h"

using testing::HasSubstr;

namespace {

std::string hoursOf(const ActivityRow& row) {
  return fmt::format("{}-{}", row.startTime.substr(0, 5), row.endTime.substr(0, 5));
}

TEST(Truth, AnActivitysTextsNameItsHoursItsLevelAndItsNpc) {
  for (const ActivityRow& row : gameconfig::activity) {
    const NpcBaseVoRow* npc = gameconfig::npcBaseVo[row.npcId];
    for (const std::string& fact : {hoursOf(row), fmt::format("{}级", row.level),
                                    fmt::format("活动NPC：</font>{}\n", npc ? npc->name : "无")})
      EXPECT_THAT(std::string(row.desc), HasSubstr(fact)) << row.id;
    EXPECT_THAT(std::string(row.refreshNotice), HasSubstr(std::string(row.actName)));
  }
  constexpr int timed = 70;
  for (const ActiveTaskInfoRow& goal : gameconfig::activeTaskInfo) {
    if (goal.event_type != timed) continue;
    for (const auto id : gameconfig::numbers(goal.huodong)) {
      const ActivityRow& row = *gameconfig::activity[static_cast<int>(id)];
      EXPECT_THAT(std::string(goal.desc), HasSubstr(hoursOf(row))) << goal.id;
      EXPECT_THAT(std::string(goal.desc), HasSubstr(fmt::format("{}级", row.level))) << goal.id;
    }
  }
}

/// The rows lie in the order of their steps.
template <auto price>
void expectRising(const auto& ladder) {
  const auto falls =
      std::ranges::adjacent_find(ladder, std::greater(), [](const auto& row) { return row.*price; });
  EXPECT_EQ(falls, ladder.end()) << "after the level " << falls->level << " with " << falls->star << " stars";
}

TEST(Truth, HigherStepsCostNoLess) {
  expectRising<&WingVoRow::cost_item_num>(gameconfig::wingRows);
  expectRising<&MountRow::cost_item_num>(gameconfig::mountRows);
  expectRising<&XfireVoRow::cost_item_num>(gameconfig::xfireRows);
  expectRising<&GuanweiRow::need_exp>(gameconfig::guanweiRows);
}

}  // namespace
