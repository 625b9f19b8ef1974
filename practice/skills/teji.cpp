// Secret skills: five missions each, which count what the character has done so far, and the activation.
#include "gamecore/config/tables/teji.h"

#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/proto/teji.h"
#include "practice/collections/class_transfer.h"
#include "practice/collections/goals.h"
#include "practice/rules.h"
#include "practice/skills/skill.h"

namespace practice {
namespace {

using SecretMission = m_teji_skill_mission_info_toc;
constexpr int kTejiGradeLimit = 427003, kTejiCondition = 427009, kNoSuchTeji = 427011;
constexpr std::uint8_t kUnderWay = 1, kActivated = 2;             // of a skill
constexpr std::uint8_t kRunning = 0, kReached = 1, kAllDone = 2;  // of its mission

// Each entry is kept as the very message that shows it to the client, so it can be sent as it
// stands. It goes away in `sendSecretSkills` once its skill is learned.
struct SecretSkills {
  std::vector<SecretMission> missions;  // at most one a character
};

/// Whoever has the skill's class has learned it, here or from a book.
bool isActive(Player& player, int skillId) {
  // The hundreds of the id are the class, so 215 belongs to class 2. The first character of that
  // class decides; with none of that class the skill isn't active.
  for (const int heroSeq : {0, 1, 2})
    if (categoryOfHero(player, heroSeq) == skillId / 100) return skillLevel(player, skillId, heroSeq) > 0;
  return false;
}

/// How often the character has done what a mission asks for.
std::int64_t countFor(Player& player, const TejiRow& row) {
  constexpr int kEnteredMine = 103;
  static const std::map<int, std::string_view> deeds = {
      {84, Deeds::killedBoss}, {85, Deeds::clearedInstance}, {94, Deeds::challengedNearby},
      {99, Deeds::reinforce},  {101, Deeds::joinedActivity}, {102, Deeds::challengedLadder}};
  // Event types that aren't in the map count kills.
  if (row.event_type != kEnteredMine)
    return total(player, deeds.contains(row.event_type) ? deeds.at(row.event_type) : Deeds::killed);
  // Visits are kept by map, so all mine maps are added up: three visits to one and two to another
  // make 5.
  std::int64_t visits = 0;
  for (const MapClientVoRow& map : gameconfig::mapClientVO)
    if (map.index == MapStyle::mine) visits += total(player, Deeds::enteredMap, map.mapId);
  return visits;
}

const TejiRow& rowOf(const SecretMission& mission) {
  return found(gameconfig::tejiMissions[mission.skill_id][mission.mission_id], kNoSuchTeji);
}

// The pointer leads into the vector, so it is void as soon as a mission is added or removed. That
// includes any call of `sendSecretSkills`.
SecretMission* secretMissionOf(Player& player, int heroSeq) {
  auto& missions = player.kept<SecretSkills>().missions;
  const auto mission = std::ranges::find(missions, heroSeq, &SecretMission::hero_seq);
  return mission == missions.end() ? nullptr : &*mission;
}

// Not only sends: it first drops the missions whose skill has been learned meanwhile. References
// to missions must not be used after it.
void sendSecretSkills(Player& player) {
  auto& missions = player.kept<SecretSkills>().missions;
  // By the hero, since two may be of one class in the middle of a class transfer.
  std::erase_if(missions,
                [&](const SecretMission& one) { return skillLevel(player, one.skill_id, one.hero_seq) > 0; });
  m_teji_skill_list_toc list;
  for (const TejiRow& row : gameconfig::teji) {
    // The table has one row for each mission, and the first stands for the skill, which would
    // otherwise be listed several times.
    if (row.mission_id != 1) continue;
    p_teji_skill& skill = list.skill_status_list.emplace_back();
    skill = {.skill_id = row.skill_id, .category = static_cast<std::uint8_t>(row.category)};
    if (std::ranges::count(missions, row.skill_id, &SecretMission::skill_id)) skill.skill_status = kUnderWay;
    // Comes after the check for a mission, so a learned skill shows as activated even if a mission
    // for it is still there.
    if (isActive(player, row.skill_id)) skill.skill_status = kActivated;
  }
  player.send(list);
}

// Works out limit, progress and status afresh and sends the mission. A count of 70 for a condition
// of 50 gives a progress of 50 and `kReached`.
void setProgress(Player& player, SecretMission& mission, std::int64_t count) {
  mission.max_progress = rowOf(mission).condition;
  // The limit is applied to the 64-bit count before it is narrowed, so a huge total can't
  // overflow.
  mission.progress = static_cast<int>(std::min<std::int64_t>(count, mission.max_progress));
  mission.mission_status = mission.progress < mission.max_progress ? kRunning : kReached;
  player.send(mission);
}

// Counts up first, so a new entry, whose id is still 0, starts with mission 1. The next row must
// exist, or `rowOf` refuses.
void beginNextMission(Player& player, SecretMission& mission) {
  mission.mission_id++;
  setProgress(player, mission, countFor(player, rowOf(mission)));
}

void acceptSecretSkill(Player& player, const m_teji_accept_skill_mission_tos& ask) {
  auto& missions = player.kept<SecretSkills>().missions;
  const TejiRow& first = found(gameconfig::tejiMissions[ask.skill_id][1], kNoSuchTeji);
  require(first.category == categoryOfHero(player, ask.hero_seq), kNoSuchTeji);
  require(player.grade() >= first.openGrade, kTejiGradeLimit, first.openGrade);
  // A `pre_skill` of 0 means that no other skill is needed first.
  require(first.pre_skill == 0 || isActive(player, first.pre_skill), kTejiCondition);
  // One mission at a time for each character, whichever skill it is for. `secretMissionOf` relies
  // on this, as it returns the first match.
  require(!isActive(player, ask.skill_id) && !secretMissionOf(player, ask.hero_seq), kTejiCondition);
  missions.push_back({.hero_seq = ask.hero_seq, .skill_id = ask.skill_id});
  // Must precede `sendSecretSkills`, which sends the list of skills and may move the entries.
  beginNextMission(player, missions.back());
  sendSecretSkills(player);
}

void finishSecretMission(Player& player, const m_teji_finish_mission_tos& ask) {
  SecretMission& mission = found(secretMissionOf(player, ask.hero_seq), kNoSuchTeji);
  // The id has to match, so a request repeated after the next mission has begun doesn't finish
  // that one too.
  require(mission.mission_id == ask.mission_id && mission.mission_status == kReached, kTejiCondition);
  // The table decides how many there are: with five rows, finishing the fifth finds no sixth, and
  // the skill is ready to be activated.
  if (gameconfig::tejiMissions[mission.skill_id][mission.mission_id + 1])
    return beginNextMission(player, mission);
  mission.mission_status = kAllDone;
  player.send(mission);
}

void activateSecretSkill(Player& player, const m_teji_skill_activate_tos& ask) {
  const SecretMission& mission = found(secretMissionOf(player, ask.hero_seq), kNoSuchTeji);
  require(mission.skill_id == ask.skill_id && mission.mission_status == kAllDone, kTejiCondition);
  // From here on only `ask` is read. Learning the skill lets `sendSecretSkills` remove the entry
  // that `mission` refers to.
  setSkill(player, ask.skill_id, 1, ask.hero_seq);
  refreshAttributes(player);
  sendSecretSkills(player);
  player.send(m_teji_skill_activate_toc{ask.hero_seq, ask.skill_id});
}

/// A running mission goes on for the skill at the same place of the new class.
void transferSecretMission(Player& player, const ClassChanged& change) {
  SecretMission* mission = secretMissionOf(player, change.heroSeq);
  if (!mission) return;
  // From class 1 to 2 the skill 115 becomes 215. The mission keeps its number, and its progress is
  // measured anew against the row of the new skill.
  mission->skill_id += (change.category - change.before) * 100;
  setProgress(player, *mission, countFor(player, rowOf(*mission)));
}

const Answers secretSkills = {
    on(acceptSecretSkill),
    when(transferSecretMission),
    whenDid(Deeds::skill,
            [](Player& player, const Deed& deed) {
              // Also reached when the skill was learned in another way, such as from a book.
              // Skills without secret missions are passed over.
              if (player.loggedIn && gameconfig::tejiMissions[deed.id][1]) sendSecretSkills(player);
            }),
    on(finishSecretMission),
    on(activateSecretSkill),
    whenLoggedIn([](Player& player) {
      // The list goes first because it drops the finished entries, so the loop sends only what is
      // left.
      sendSecretSkills(player);
      for (const SecretMission& mission : player.kept<SecretSkills>().missions) player.send(mission);
    }),
    when([](Player& player, const Deed&) {
      // Runs on every deed of the player, whatever it was, since the missions count many kinds.
      for (SecretMission& mission : player.kept<SecretSkills>().missions) {
        if (mission.mission_status != kRunning) continue;
        // While a mission runs, its progress is the count itself, below the limit. Equal numbers
        // therefore mean that nothing has changed and nothing needs to be sent.
        if (const auto count = countFor(player, rowOf(mission)); count != mission.progress)
          setProgress(player, mission, count);
      }
    }),
    // Fulfils the missions that are running.
    command("teji|t4_teji|t4_teji2",
            [](Player& player, const Words&) {
              for (SecretMission& mission : player.kept<SecretSkills>().missions)
                if (mission.mission_status == kRunning) setProgress(player, mission, mission.max_progress);
            }),
};

}  // namespace
}  // namespace practice
