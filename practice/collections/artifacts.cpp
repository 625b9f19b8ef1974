// Both generations of artifacts: the first is put together of fragments, the second is earned by missions.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/mission.h"
#include "gamecore/config/tables/shenqi_debris.h"
#include "gamecore/config/tables/shenqi_mission.h"
#include "gamecore/config/tables/shenqi_vo.h"
#include "gamecore/config/tables/shenqi_vo2.h"
#include "gamecore/proto/shenqi.h"
#include "gamecore/proto/shenqi_mission.h"
#include "practice/collections/goals.h"
#include "practice/missions/mission.h"
#include "practice/rules.h"

namespace practice {
namespace {

constexpr int kArtifactUnearned = 444009;
// The fragment's debris_id goes with this name, so each fragment has a total of its own.
constexpr Deeds::Name kActivatedFragment = "artifactFragment";

/// Which artifacts and fragments are activated is kept among the deeds.
struct ArtifactRoad {
  Claimed fetched;          // missions by row id
  // Grants progress only: the missions become met, and their rewards still have to be fetched one
  // by one.
  int grantedMissions = 0;  // the group that a command has completed
};

// Both generations are looked up under the same deed, told apart by shenqi_id alone, so an id must
// not occur in both tables.
bool hasArtifact(Player& player, int id) { return total(player, Deeds::artifact, id) > 0; }
bool hasFragment(Player& player, int id) { return total(player, kActivatedFragment, id) > 0; }

// The deed comes first, because addArtifactAttributes reads it when the attributes are summed.
// Sending the changed list is left to the caller.
void gainArtifact(Player& player, int id) {
  reached(player, Deeds::artifact, 1, id);
  refreshAttributes(player);
}

// --- The first generation ---

p_shenqi_info describeArtifact(Player& player, const ShenqiVoRow& row) {
  p_shenqi_info info{row.shenqi_id, hasArtifact(player, row.shenqi_id)};
  for (const std::int64_t id : gameconfig::numbers(row.activate_debris)) {
    const ShenqiDebrisRow& fragment = found(gameconfig::shenqi_debris[static_cast<int>(id)]);
    // Reaching the stage only makes a fragment available. With gains_round 25 and stage 30 it is
    // met, and it becomes done once activateFragment has recorded it.
    const bool gained = total(player, Deeds::idleStage) >= fragment.gains_round;
    info.debris_info.push_back({fragment.debris_id, hasFragment(player, fragment.debris_id) ? kGoalDone
                                                    : gained                                ? kGoalMet
                                                                                            : kGoalRunning});
  }
  return info;
}

/// Being listed is enough for an artifact to open its system, so the list ends with the one in the making.
m_shenqi_info_toc firstGeneration(Player& player) {
  m_shenqi_info_toc push;
  // Goes by `sort` and stops after the first artifact that is not assembled, so later ones stay
  // hidden even if their fragments are available.
  for (const auto& [sort, row] : gameconfig::shenqiBySort) {
    const p_shenqi_info info = describeArtifact(player, *row);
    // The first fragment decides whether an artifact is shown. With two assembled and the third's
    // first fragment still running, the list holds two; once that fragment is met, it holds three.
    // Each row needs at least one fragment for front().
    if (info.debris_info.front().debris_status != kGoalRunning) push.info_list.push_back(info);
    if (!info.shenqi_status) break;
  }
  return push;
}

void sendFirstGeneration(Player& player) { player.send(firstGeneration(player)); }

void activateFragment(Player& player, const m_shenqi_debris_activate_tos& ask) {
  const ShenqiDebrisRow& row = found(gameconfig::shenqi_debris[ask.debris_id]);
  // The same condition that makes describeArtifact report the fragment as met. Nothing is paid for
  // the activation.
  require(total(player, Deeds::idleStage) >= row.gains_round, kArtifactUnearned);
  reached(player, kActivatedFragment, 1, row.debris_id);
  refreshAttributes(player);
  sendFirstGeneration(player);
}

// All conditions are checked before anything is sent or given, so a refusal leaves the player
// unchanged.
void assembleArtifact(Player& player, const m_shenqi_activate_tos& ask) {
  const ShenqiVoRow& row = found(gameconfig::shenqiVO[ask.shenqi_id]);
  const p_shenqi_info info = describeArtifact(player, row);
  // Keeps the reward from being given a second time for the same artifact.
  require(!info.shenqi_status, Error::claimedOrUnearned);
  for (const p_debris_info& fragment : info.debris_info)
    require(fragment.debris_status == kGoalDone, kArtifactUnearned);
  player.send(m_shenqi_activate_toc{row.shenqi_id});  // first, so that no prompt offers the reward
  give(player, thingsOf(player, row.reward));
  gainArtifact(player, row.shenqi_id);
  // Sent last, when the artifact counts as assembled and the list can go on to the next one.
  sendFirstGeneration(player);
}

// --- The second generation ---

/// Null when all are activated.
const ShenqiVo2Row* artifactInProgress(Player& player) {
  // The order of `sort` decides, not the id: if an earlier artifact is missing, it comes up before
  // any later one.
  for (const auto& [sort, row] : gameconfig::shenqi2BySort)
    if (!hasArtifact(player, row->shenqi_id)) return row;
  return nullptr;
}

// Only the missions of the artifact in progress can be seen or fetched. When all are activated,
// group 0 is looked up, so callers need no test for null.
gameconfig::RowList<ShenqiMissionRow> artifactMissions(Player& player) {
  const ShenqiVo2Row* artifact = artifactInProgress(player);
  return gameconfig::shenqi_mission2[artifact ? artifact->need_classify : 0];
}

// A fetched mission stays done whatever its progress, which is why that is tested first. With
// max_progress 3 and a total of 5, the progress is 3 and the mission is met until its reward is
// fetched.
p_achievement describeArtifactMission(Player& player, const ShenqiMissionRow& row) {
  const ArtifactRoad& road = player.kept<ArtifactRoad>();
  const int progress = road.grantedMissions == row.classifyID
                           ? row.max_progress
                           : goalProgress(player, row.eventType, row.max_progress);
  const GoalStatus status = road.fetched.contains(row.id)  ? kGoalDone
                            : progress >= row.max_progress ? kGoalMet
                                                           : kGoalRunning;
  return {row.classifyID, row.eventID, status, progress, row.max_progress};
}

// Sends the ids of all activated artifacts together with the missions of the one in progress, so
// it has to follow each change of either.
void sendSecondGeneration(Player& player) {
  m_shenqi_mission_info_toc push;
  for (const ShenqiVo2Row& row : gameconfig::shenqiVO2)
    if (hasArtifact(player, row.shenqi_id)) push.shenqi_list.push_back(row.shenqi_id);
  for (const ShenqiMissionRow* row : artifactMissions(player))
    push.mission_list.push_back(describeArtifactMission(player, *row));
  player.send(push);
}

void fetchArtifactReward(Player& player, const m_shenqi_mission_fetch_tos& ask) {
  for (const ShenqiMissionRow* row : artifactMissions(player)) {
    if (row->classifyID != ask.classify_id || row->eventID != ask.event_id) continue;
    Things reward = thingsOf(player, row->reward);
    // Experience and silver have columns of their own and join the reward only when they are not
    // zero.
    if (row->exp) reward.push_back(experience(row->exp));
    if (row->money) reward.push_back(boundSilver(row->money));
    // False for a mission already fetched, since that one is done and no longer met.
    const bool earned = describeArtifactMission(player, *row).reward_status == kGoalMet;
    claim(player, player.kept<ArtifactRoad>().fetched, row->id, earned, reward);
    // Described again after the claim, so that the reply carries the new status.
    return player.send(m_shenqi_mission_fetch_toc{describeArtifactMission(player, *row)});
  }
  refuse(Error::noSuchRow);
}

void earnArtifact(Player& player, const m_shenqi_mission_activate_tos& ask) {
  const ShenqiVo2Row* row = artifactInProgress(player);
  // Tests for null before the row is used, and accepts only the first missing artifact, so none
  // can be skipped.
  require(row && row->shenqi_id == ask.shenqi_id, kArtifactUnearned);
  requireLevel(player, row->open_level);
  // Each mission must be fetched, not just met. Gaining the artifact moves artifactMissions on to
  // the next group, and a reward left behind could no longer be found by fetchArtifactReward.
  for (const ShenqiMissionRow* mission : artifactMissions(player))
    require(player.kept<ArtifactRoad>().fetched.contains(mission->id), kArtifactUnearned);
  // Sent ahead of the reward, in the same order as in assembleArtifact.
  player.send(m_shenqi_mission_activate_toc{row->shenqi_id});
  give(player, thingsOf(player, row->reward));
  gainArtifact(player, row->shenqi_id);
  sendSecondGeneration(player);
}

// Goes through the whole table with 1 for a `sort` up to `count` and 0 beyond it: a count of 3
// passes 1 for sorts 1 to 3. Attributes are not refreshed here, and no reward is given.
void grantSecondGeneration(Player& player, int count) {
  for (const ShenqiVo2Row& row : gameconfig::shenqiVO2)
    reached(player, Deeds::artifact, row.sort <= count, row.shenqi_id);
}

// --- Both ---

void tellArtifactProgress(Player& player, const Deed& deed) {
  // No goal in deedOfGoal counts the seconds online, so that deed can be dropped before the
  // missions are searched.
  if (!player.loggedIn || deed.what == Deeds::secondsOnline) return;
  // A new stage can make fragments available and lengthen the list, so all of it is sent again.
  if (deed.what == Deeds::idleStage) sendFirstGeneration(player);
  // A mission that is met is still reported on further deeds; only fetching its reward ends the
  // updates.
  for (const ShenqiMissionRow* row : artifactMissions(player))
    if (deedOfGoal(row->eventType) == deed.what && !player.kept<ArtifactRoad>().fetched.contains(row->id))
      player.send(m_shenqi_mission_update_toc{describeArtifactMission(player, *row)});
}

// Here taskTarget is the id of an artifact and not an amount, so the measure is just 0 or 1.
bool hasWantedArtifact(Player& player, const MissionRow& row) { return hasArtifact(player, row.taskTarget); }

// Fragments go on counting after their artifact is assembled: its own row is added on top of
// theirs. Heroes get nothing from either.
void addArtifactAttributes(Player& player, Attributes& sum) {
  if (sum.heroSeq != 0) return;
  for (const ShenqiDebrisRow& row : gameconfig::shenqi_debris)
    if (hasFragment(player, row.debris_id)) sum.addRow(row);
  for (const ShenqiVoRow& row : gameconfig::shenqiVO)
    if (hasArtifact(player, row.shenqi_id)) sum.addRow(row);
  for (const ShenqiVo2Row& row : gameconfig::shenqiVO2)
    if (hasArtifact(player, row.shenqi_id)) sum.addRow(row);
}

void furnishArtifacts(Player& player) {
  // The first two are the highest ids included, the third is the highest `sort`. The deeds are
  // recorded directly, without rewards or messages.
  constexpr int lastAssembled = 40000, lastFragment = 50001, withBothHeroes = 8;
  for (const ShenqiDebrisRow& row : gameconfig::shenqi_debris)
    if (row.debris_id <= lastFragment) reached(player, kActivatedFragment, 1, row.debris_id);
  for (const ShenqiVoRow& row : gameconfig::shenqiVO)
    if (row.shenqi_id <= lastAssembled) reached(player, Deeds::artifact, 1, row.shenqi_id);
  grantSecondGeneration(player, withBothHeroes);
}

const Answers artifacts = {
    on([](Player& player, const m_shenqi_info_tos&) { sendFirstGeneration(player); }),
    on([](Player& player, const m_shenqi_mission_info_tos&) { sendSecondGeneration(player); }),
    on(activateFragment),
    on(assembleArtifact),
    on(fetchArtifactReward),
    on(earnArtifact),
    whenLoggedIn(sendFirstGeneration),
    whenLoggedIn(sendSecondGeneration),
    when(tellArtifactProgress),
    when(addArtifactAttributes),
    forVeteran(furnishArtifacts),
    missionsMeasure(53, hasWantedArtifact),
    missionsMeasure(107, hasWantedArtifact),
    missionsMeasure(
        52, [](Player& player, const MissionRow& row) { return hasFragment(player, row.taskTarget); }),
    command("artifacts|t4_activate_shenqi_list COUNT",
            [](Player& player, const Words& words) {
              grantSecondGeneration(player, words.number(0));
              refreshAttributes(player);
              sendSecondGeneration(player);
            }),
    command("artifact-missions|t4_start_shenqi_mission",
            [](Player& player, const Words&) {
              // Refused when no artifact is left in progress. The number must equal the classifyID
              // of the missions, as describeArtifactMission compares the two.
              player.kept<ArtifactRoad>().grantedMissions = found(artifactInProgress(player)).need_classify;
              sendSecondGeneration(player);
            }),
};

}  // namespace
}  // namespace practice
