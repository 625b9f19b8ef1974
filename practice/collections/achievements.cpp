// Achievements and the medal. Only the group that the medal's next step asks for counts.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/achieve_medal.h"
#include "gamecore/config/tables/achievement.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/proto/achievement.h"
#include "gamecore/proto/provisional/collections.h"
#include "practice/collections/goals.h"
#include "practice/missions/mission.h"
#include "practice/rules.h"

namespace practice {
namespace {

// A medal step with no successor refuses with the first code, an incomplete group of achievements
// with the second.
constexpr int kMedalMax = 446007, kMedalUnearned = 446009;

/// The medal's step is kept as Deeds::medal.
struct AchievementBook {
  // While this is false, a goal turns from running straight to done, so the medal can be raised
  // without a single claim.
  bool wantsClaims = false;  // a goal that is met waits for the claim of the dormant card list
  Claimed claimed;
  // Holds one classifyID, whose goals then show full progress whatever the deeds say. A later
  // grant replaces it.
  int grantedGroup = 0;  // completed by a command
};

// The recorded medal is used as the row index, so `ahead` 0 is the present step and 1 the next:
// with medal 13, `ahead` 1 reads row 14. The result is null where the table has no such row, and
// callers have to allow for that.
const AchieveMedalRow* medalStep(Player& player, int ahead) {
  return gameconfig::achieveMedalRows[static_cast<int>(total(player, Deeds::medal)) + ahead];
}

// Takes the group that the next step asks for. At the last step there is none, so the group of the
// present step stays on display.
gameconfig::RowList<AchievementRow> currentAchievements(Player& player) {
  const AchieveMedalRow* next = medalStep(player, 1);
  return gameconfig::achievementConfig[found(next ? next : medalStep(player, 0)).need_classify];
}

// Derives the state anew from the deeds at each call; only claims and the granted group are
// stored. The first number of `condition` is the target. With target 5 and a total of 8 the
// progress is 5, which reads as done, or as met while claims are wanted and the row is unclaimed.
p_achievement describeAchievement(Player& player, const AchievementRow& row) {
  const AchievementBook& book = player.kept<AchievementBook>();
  const int target = static_cast<int>(gameconfig::numbers(row.condition).at(0));
  const int progress =
      book.grantedGroup == row.classifyID ? target : goalProgress(player, row.eventType, target);
  const bool waits = book.wantsClaims && !book.claimed.contains(row.id);
  return {row.classifyID, row.eventID,
          progress < target ? kGoalRunning
          : waits           ? kGoalMet
                            : kGoalDone,
          progress, target};
}

// Counts done goals only, so with claims switched on, a goal that is met but unclaimed still holds
// back the medal.
std::int64_t completedAchievements(Player& player) {
  return std::ranges::count_if(currentAchievements(player), [&](const AchievementRow* row) {
    return describeAchievement(player, *row).reward_status == kGoalDone;
  });
}

template <class Reply>
Reply withMedal(Player& player) {
  Reply reply;
  // Without a row for the present step, level and star keep the defaults of the reply.
  if (const AchieveMedalRow* step = medalStep(player, 0)) {
    reply.medal_level = static_cast<std::int16_t>(step->level);
    reply.medal_star = static_cast<std::int16_t>(step->star);
  }
  return reply;
}

void sendAchievements(Player& player) {
  auto reply = withMedal<m_achievement_info_toc>(player);
  for (const AchievementRow* row : currentAchievements(player))
    reply.achievements.push_back(describeAchievement(player, *row));
  player.send(reply);
}

void sendAchievement(Player& player, const AchievementRow& row) {
  const p_achievement state = describeAchievement(player, row);
  player.send(m_achievement_update_toc{row.classifyID, row.eventID, state.reward_status, state.cur_progress});
}

void tellAchievementProgress(Player& player, const Deed& deed) {
  // A deed of amount 0 would make the total before equal to the total now, and each unmet goal
  // would be sent again with nothing new.
  if (!player.loggedIn || deed.amount == 0) return;
  for (const AchievementRow* row : currentAchievements(player)) {
    if (deedOfGoal(row->eventType) != deed.what) continue;
    // The total already includes the deed, so subtracting its amount gives the state before it.
    // With target 10, a deed of 3 that leads to 12 started from 9 and is sent; a further deed of 1
    // started from 12 and is not.
    const bool metBefore =
        total(player, deed.what) - deed.amount >= describeAchievement(player, *row).max_progress;
    if (!metBefore) sendAchievement(player, *row);
  }
}

// The group is checked before the new medal is recorded, because currentAchievements depends on
// the medal and would then return the following group. The list sent at the end is already that
// following group.
void raiseMedal(Player& player, const m_achievement_medal_upgrade_tos&) {
  const AchieveMedalRow& next = found(medalStep(player, 1), kMedalMax);
  require(completedAchievements(player) == std::ssize(currentAchievements(player)), kMedalUnearned);
  reached(player, Deeds::medal, next.id);
  refreshAttributes(player);
  player.send(withMedal<m_achievement_medal_upgrade_toc>(player));
  sendAchievements(player);
}

void claimAchievement(Player& player, const m_achievement_fetch_tos& ask) {
  for (const AchievementRow* row : currentAchievements(player)) {
    if (row->classifyID != ask.classify_id || row->eventID != ask.achieve_id) continue;
    // True only for a goal that is met and unclaimed. A claimed goal is done, so a second claim is
    // passed on as unearned, and the same holds for each goal while claims are switched off.
    const bool earned = describeAchievement(player, *row).reward_status == kGoalMet;
    claim(player, player.kept<AchievementBook>().claimed, row->id, earned, {});
    return sendAchievement(player, *row);
  }
  refuse(Error::noSuchRow);
}

const Answers achievements = {
    on([](Player& player, const m_achievement_info_tos&) { sendAchievements(player); }),
    on(raiseMedal),
    on(claimAchievement),
    when(tellAchievementProgress),
    when([](Player& player, Attributes& sum) {
      // The medal counts for the main role alone, through the attributes of the item that its step
      // names.
      const AchieveMedalRow* step = medalStep(player, 0);
      if (step && sum.heroSeq == 0) sum.addRow(found(gameconfig::itemVO[step->medal_id]));
    }),
    forVeteran([](Player& player) { reached(player, Deeds::medal, 13); }),
    missionsMeasure(75,
                    [](Player& player, const MissionRow&) {
                      // Joins medal and goals into one rising number: medal 2 with 3 of 5 goals
                      // done gives 2 * 5 + 3 = 13. With groups of equal size, raising the medal
                      // does not lower it: 2 * 5 + 5 and 3 * 5 + 0 are both 15.
                      return total(player, Deeds::medal) * std::ssize(currentAchievements(player)) +
                             completedAchievements(player);
                    }),
    command("achievements",
            [](Player& player, const Words&) {
              // Only the present group is completed; once the medal is raised, the goals of the
              // next group depend on the deeds again.
              player.kept<AchievementBook>().grantedGroup = currentAchievements(player).front()->classifyID;
              sendAchievements(player);
            }),
    command("achievement-claims [ON]",
            [](Player& player, const Words& words) {
              player.kept<AchievementBook>().wantsClaims = words.number(0, 1) != 0;
              sendAchievements(player);
            }),
};

}  // namespace
}  // namespace practice
