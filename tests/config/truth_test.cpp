// What a player reads and pays agrees with the rows that decide it.
#include <fmt/format.h>
#include <gmock/gmock.h>

#include "gamecore/config/cells.h"
#include "gamecore/config/mission_rewards.h"
#include "gamecore/config/tables/acc_recharge.h"
#include "gamecore/config/tables/active_task_info.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/guanwei.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/jieri_xiaofei_rank.h"
#include "gamecore/config/tables/mount.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/config/tables/open_competition.h"
#include "gamecore/config/tables/open_server_activity.h"
#include "gamecore/config/tables/total_recharge.h"
#include "gamecore/config/tables/wing_vo.h"
#include "gamecore/config/tables/xfire_vo.h"

using testing::HasSubstr;

namespace {

// Cuts the times down to hours and minutes, as the texts show them: "19:30:00" to "20:00:00"
// becomes "19:30-20:00".
std::string hoursOf(const ActivityRow& row) {
  return fmt::format("{}-{}", row.startTime.substr(0, 5), row.endTime.substr(0, 5));
}

TEST(Truth, AnActivitysTextsNameItsHoursItsLevelAndItsNpc) {
  for (const ActivityRow& row : gameconfig::activity) {
    // May be null: an activity without an npc must say 无 in its text instead of a name.
    const NpcBaseVoRow* npc = gameconfig::npcBaseVo[row.npcId];
    for (const std::string& fact : {hoursOf(row), fmt::format("{}级", row.level),
                                    fmt::format("活动NPC：</font>{}\n", npc ? npc->name : "无")})
      EXPECT_THAT(std::string(row.desc), HasSubstr(fact)) << row.id;
    EXPECT_THAT(std::string(row.refreshNotice), HasSubstr(std::string(row.actName)));
  }
  constexpr int timed = 70;
  for (const ActiveTaskInfoRow& goal : gameconfig::activeTaskInfo) {
    // Only goals of this type are tied to activities; huodong may list several, and the goal's
    // text has to name the hours and the level of each.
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
  // Finds the first step that costs more than the next one. Equal neighbours pass: 5, 5, 8 is
  // fine, while 5, 8, 7 stops at the 8.
  const auto falls =
      std::ranges::adjacent_find(ladder, std::greater(), [](const auto& row) { return row.*price; });
  // The message is built only when the check fails, and then falls points at a row; at the end of
  // the ladder it must not be read.
  EXPECT_EQ(falls, ladder.end()) << "after the level " << falls->level << " with " << falls->star << " stars";
}

TEST(Truth, HigherStepsCostNoLess) {
  expectRising<&WingVoRow::cost_item_num>(gameconfig::wingRows);
  expectRising<&MountRow::cost_item_num>(gameconfig::mountRows);
  expectRising<&XfireVoRow::cost_item_num>(gameconfig::xfireRows);
  expectRising<&GuanweiRow::need_exp>(gameconfig::guanweiRows);
}

/// What a man or a woman of the class can't use; nothing for the class's heroes.
std::vector<std::string> uselessFor(int category, int sex, const std::vector<gameconfig::Reward>& rewards) {
  std::vector<std::string> names;
  for (const gameconfig::Reward& reward : rewards) {
    // A category of 0 stands for any class. Rewards for heroes or for another class don't reach
    // this player, so they can't be useless to him.
    if (reward.hero != 0 || (reward.category != 0 && reward.category != category)) continue;
    // The second item counts only for a sex other than 1 and only if it is there; otherwise both
    // sexes get the first.
    const bool other = sex != 1 && reward.itemOfOtherSex != 0;
    // at throws for an item without a row, so a wrong id fails the test instead of being skipped.
    const ItemVoRow& type = gameconfig::itemVO.at(other ? reward.itemOfOtherSex : reward.item);
    // An item limited to class 2 is useless to class 1, and one limited to sex 2 to sex 1; 0 sets
    // no limit.
    if ((type.category_limit != 0 && type.category_limit != category) || (type.sex != 0 && type.sex != sex))
      names.emplace_back(type.name);
  }
  return names;
}

TEST(Truth, EveryClassAndBothSexesGetWhatTheyCanUse) {
  for (const int category : {1, 2, 3})
    for (const int sex : {1, 2}) {
      // Adds the class and the sex to each failure below, since the same rows are checked six
      // times.
      SCOPED_TRACE(fmt::format("class {}, sex {}", category, sex));
      const auto expectUseful = [=](const char* table, int id, const std::vector<gameconfig::Reward>& all) {
        EXPECT_THAT(uselessFor(category, sex, all), testing::IsEmpty()) << table << " " << id;
      };
      // Serves the tables that spread their rewards over three columns. They are put into an array
      // that counts from 0, so class 3 reads index 2.
      const auto expectUsefulRows = [&](const char* name, const auto& table) {
        for (const auto& row : table)
          expectUseful(name, row.id,
                       gameconfig::rewards(std::array{row.categoryReward1, row.categoryReward2,
                                                      row.categoryReward3}[category - 1]));
      };
      // Missions go through missionRewards, the only reader here that is itself told the sex.
      for (const MissionRow& row : gameconfig::mission)
        expectUseful("mission", row.id, gameconfig::missionRewards(row, category, sex));
      // Here the reward columns are numbered from 1, so the class is the index as it stands.
      for (const TotalRechargeRow& row : gameconfig::totalRecharge)
        expectUseful("totalRecharge", row.payId, gameconfig::rewards(row.reward[category]));
      expectUsefulRows("acc_recharge", gameconfig::acc_recharge);
      expectUsefulRows("openCompetition", gameconfig::openCompetition);
      expectUsefulRows("openServerActivity", gameconfig::openServerActivity);
      expectUsefulRows("jieri_xiaofei_rank", gameconfig::jieri_xiaofei_rank);
    }
}

}  // namespace
