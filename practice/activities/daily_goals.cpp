// The daily goals. Each counts today's deeds of its kind; the command "task" adds to that.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/active_task_info.h"
#include "gamecore/config/tables/active_task_rewards.h"
#include "gamecore/config/tables/daily_mission.h"
#include "gamecore/proto/completion.h"
#include "gamecore/proto/icon_ids.h"
#include "gamecore/util/strings.h"
#include "practice/collections/goals.h"
#include "practice/hud/icons.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Turns the day's deed counters into progress on the daily goals and hands out boxes for the score
// they bring. Progress is not stored: dailyGoalsOf works it out anew from the totals whenever it
// is needed, for the client's list, for noticing a change and for judging a claim. DailyBoxes
// keeps what cannot be derived, namely the boxes claimed and the progress last compared. Boxes
// left unclaimed are delivered when the day ends, by the same function that answers a client's
// request.
constexpr Deeds::Name kDailyTask = "dailyTask";
/// Clients have these features only when they are started with the dormant ones. Their goals are listed once
/// something was done for them.
constexpr int kGoalsOfDormantFeatures[] = {19, 32, 33};
constexpr int kRefining = 29;  // one of the offers of a new server

// Reached through player.today, so both fields belong to the current day.
struct DailyBoxes {
  Claimed claimed;
  std::int64_t toldProgress = 0;
};

// Adds up today's counts for the ids listed in a table cell; a cell that yields none gives 0.
std::int64_t todayOfAll(Player& player, Deeds::Name deed, std::string_view ids) {
  std::int64_t sum = 0;
  for (const std::int64_t id : gameconfig::numbers(ids))
    sum += totalToday(player, deed, static_cast<int>(id));
  return sum;
}

// Missions of one group are interchangeable for a goal: two finishes of one and one of another
// make 3.
std::int64_t dailyMissionsToday(Player& player, int group) {
  std::int64_t sum = 0;
  for (const DailyMissionRow& row : gameconfig::daily_mission)
    if (row.group_id == group) sum += totalToday(player, Deeds::finishedMission, row.id);
  return sum;
}

// An event type is resolved in one of three ways: through a group of daily missions, through ids
// in the task's own row, or as a single deed. A type that fits none counts 0 and raises no error,
// so such a goal moves by the command alone.
std::int64_t countedFor(Player& player, const ActiveTaskInfoRow& task) {
  static const std::map<int, int> missionGroupOfType = {{100, 11}, {65, 12}, {69, 13}};
  static const std::map<int, Deeds::Name> deedOfType = {{77, "beatStageBoss"},
                                                        {80, Deeds::reinforce},
                                                        {81, Deeds::zhuling},
                                                        {84, Deeds::killedBoss},
                                                        {87, "minerHired"},
                                                        {92, "raisedSkill"},
                                                        {101, Deeds::challengedNearby},
                                                        {102, Deeds::challengedLadder},
                                                        {200, "clearedTowerLayer"},
                                                        {201, "familyDonated"},
                                                        {202, "familyForbiddenLand"},
                                                        {203, "refinedExp"},
                                                        {204, Deeds::hunted},
                                                        {205, "challengedSharedBoss"},
                                                        {206, "summonedAdvancedBoss"},
                                                        {207, "challengedGradeBoss"}};
  // Type 65, for instance, counts the finished missions of group 12.
  if (missionGroupOfType.contains(task.event_type))
    return dailyMissionsToday(player, missionGroupOfType.at(task.event_type));
  // Activities are named in another column than the instances and maps of the next two types.
  if (task.event_type == 70) return todayOfAll(player, Deeds::joinedActivity, task.huodong);
  if (task.event_type == 3) return todayOfAll(player, Deeds::clearedInstance, task.event_id);
  if (task.event_type == 71) return todayOfAll(player, Deeds::killedOnMap, task.event_id);
  return deedOfType.contains(task.event_type) ? totalToday(player, deedOfType.at(task.event_type)) : 0;
}

// Builds the complete answer: the claimed boxes, the goals with their progress and the score that
// the finished ones bring.
m_completion_info_toc dailyGoalsOf(Player& player) {
  const Claimed& claimed = player.today<DailyBoxes>().claimed;
  m_completion_info_toc state{.fetch_history = {claimed.begin(), claimed.end()}};
  for (const ActiveTaskInfoRow& task : gameconfig::activeTaskInfo) {
    // Deeds and the command's additions are summed, then held between 0 and the goal. With a goal
    // of 3, two deeds and 5 from the command show 3. The test for completion below relies on this
    // cap, as it asks for equality.
    const auto progress = std::clamp<std::int64_t>(
        countedFor(player, task) + totalToday(player, kDailyTask, task.id), 0, task.total_num);
    // The refining goal depends on its icon, the dormant ones are not offered, and the rest are.
    const bool offered = task.id == kRefining ? isIconOn(player, ActIconConstant::NEW_SERVER_TEHUI)
                                              : std::ranges::count(kGoalsOfDormantFeatures, task.id) == 0;
    // Progress outweighs the lack of an offer, so a goal appears as soon as something was done for
    // it.
    if (progress == 0 && !offered) continue;
    state.completions.push_back({task.id, static_cast<int>(progress)});
    // A goal pays its points when complete; partial progress adds nothing to the score.
    if (progress == task.total_num) state.cmpl_score += task.proceeds;
  }
  return state;
}

void sendDailyGoals(Player& player) { player.send(dailyGoalsOf(player)); }

void tellDailyProgress(Player& player, const Deed& deed) {
  // Time online feeds no goal here, so the whole list need not be worked out for it.
  if (!player.loggedIn || deed.what == Deeds::secondsOnline) return;
  const m_completion_info_toc state = dailyGoalsOf(player);
  std::int64_t progress = 0;
  for (const p_completion& task : state.completions) progress += task.progress;
  // The sum stands for all goals. A deed that moves none of them, such as one more for a goal
  // already full, leaves it unchanged and sends nothing.
  if (std::exchange(player.today<DailyBoxes>().toldProgress, progress) != progress) player.send(state);
}

void fetchDailyBox(Player& player, const m_completion_reward_tos& ask) {
  const ActiveTaskRewardsRow& box = found(gameconfig::activeTaskRewards[ask.reward_id]);
  Things reward;
  // The columns are counted from 1, and a reward shares its index with its number. A type of 0
  // marks an unused column.
  for (std::size_t i = 1; i <= box.reward.size(); ++i)
    if (const int type = wholeNumber(box.reward[i])) reward.push_back(item(type, box.num[i]));
  // The score is worked out at the moment of the claim, so the client's own view of it does not
  // matter.
  claim(player, player.today<DailyBoxes>().claimed, box.reward_id,
        dailyGoalsOf(player).cmpl_score >= box.proceeds, reward);
  player.send(m_completion_reward_toc{box.reward_id});
  // Sent after the claim so that the history includes this box.
  sendDailyGoals(player);
}

// Each box goes through fetchDailyBox, under the same conditions as a claim by hand.
void deliverDailyBoxes(Player& player) {
  claimReached(gameconfig::activeTaskRewards,
               [&](const ActiveTaskRewardsRow& box) { fetchDailyBox(player, {box.reward_id}); });
}

const Answers dailyGoals = {
    on([](Player& player, const m_completion_info_tos&) { sendDailyGoals(player); }),
    on(fetchDailyBox),
    whenDayEnds(deliverDailyBoxes),
    when(tellDailyProgress),
    whenNewDay(sendDailyGoals),
    command("task ID [COUNT]",
            [](Player& player, const Words& words) {
              const ActiveTaskInfoRow& task = found(gameconfig::activeTaskInfo[words.number(0)]);
              // Without COUNT the full goal is added, which completes it at once. The amount is
              // kept under its own deed with the task's id, where dailyGoalsOf picks it up.
              did(player, kDailyTask, words.number(1, task.total_num), task.id);
            }),
};

}  // namespace
}  // namespace practice
