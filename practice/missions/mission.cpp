// The missions of a character: a main chain and branches, each link opened by the one before it.
#include "practice/missions/mission.h"

#include "gamecore/config/mission_rewards.h"
#include "gamecore/config/tables/birth.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/util/strings.h"
#include "practice/characters/outfit.h"
#include "practice/rules.h"

namespace practice {
namespace {

// As the client reads them.
enum MissionStatus { cannotAccept = 0, canAccept = 1, doing = 2, finished = 3 };
constexpr int kMainMission = 1;
constexpr int kKillOneKind = 2, kKillOnMap = 6, kReachLevel = 7, kClearMap = 42, kWearLevel = 44,
              kWearGrade = 45, kKillMapBoss = 71;
constexpr int kCountsMonsters = 1;  // type of a counter
constexpr int kLevelTooLow = 471002, kNotDone = 471009, kNoSuchMission = 471011;
constexpr int kVeteransBranch = 200747;
// A deed made in this file: a killed boss is reported under the id of its map, so missions can
// count it with the map as their target.
constexpr Deeds::Name kKilledBossOnMap = "killedBossOnMap";

/// One of the two: a deed that is counted, or a progress that is measured.
struct MissionGoal {
  // When progress is set, countDeed looks at neither the deed nor ofTarget.
  std::string deed;
  OfTarget ofTarget = OfTarget::no;
  std::function<std::int64_t(Player&, const MissionRow&)> progress;
};

// Keyed by the mission model; naming a model again replaces its goal. As a local static the map
// exists from the first call on, whichever file makes it.
std::map<int, MissionGoal>& missionGoals() {
  static std::map<int, MissionGoal> byModel;
  return byModel;
}

// The pointer leads into the kept vector: offering or erasing a mission may invalidate it.
p_mission_info* findMission(Character& character, int id) {
  auto& list = missionsOf(character);
  const auto found = std::ranges::find(list, id, &p_mission_info::id);
  return found == list.end() ? nullptr : &*found;
}

p_mission_info& offerMission(Player& player, const MissionRow& row) {
  return missionsOf(player).emplace_back(
      p_mission_info{.id = row.id,
                     .model = row.model,
                     .type = row.type,
                     .current_status = player.level() >= row.level ? canAccept : cannotAccept,
                     .accept_level = row.level});
}

/// False when nothing has changed.
bool setProgress(p_mission_info& mission, std::int64_t count) {
  // The mission must have been accepted: acceptMission creates the counter, and without one at()
  // throws.
  p_mission_listener& counter = mission.listener_list.at(0);
  // Clamped while still 64 bits wide, so a total of 5000000000 against a need of 10 becomes 10 and
  // doesn't overflow.
  const int now = static_cast<int>(std::clamp<std::int64_t>(count, 0, counter.need_num));
  // The status moves just one way: a lower count later on doesn't make a finished mission run
  // again.
  if (now == counter.need_num) mission.current_status = finished;
  return std::exchange(counter.current_num, now) != now;
}

void tellProgress(Player& player, const p_mission_info& mission) {
  if (mission.current_status == finished)
    player.send(m_mission_update_toc{.update_mission_list = {mission}});
  else
    player.send(m_mission_listener_toc{.mission_id = mission.id, .listener = mission.listener_list[0]});
}

void countDeed(Player& player, const Deed& deed) {
  for (p_mission_info& mission : missionsOf(player)) {
    const auto goal = missionGoals().find(mission.model);
    const MissionRow* row = gameconfig::mission[mission.id];
    // Passing this test also means that there is a counter to read, as acceptMission sets doing
    // and the counter together.
    if (mission.current_status != doing || goal == missionGoals().end() || !row) continue;
    const auto& [counted, ofTarget, progress] = goal->second;
    std::int64_t count = mission.listener_list.at(0).current_num;
    // A measured progress replaces the count after any deed, whatever it was. A counted one adds
    // the amount: 4 done and a deed of 2 against a need of 5 is cut to 5 and finishes the mission.
    if (progress)
      count = progress(player, *row);
    else if (deed.what == counted && (ofTarget == OfTarget::no || deed.id == row->taskTarget))
      count += deed.amount;
    if (setProgress(mission, count)) tellProgress(player, mission);
  }
}

void acceptMission(Player& player, p_mission_info& mission, const MissionRow& row) {
  const bool kills = row.model == kKillOneKind || row.model == kKillOnMap;
  const int need = std::max(row.num, 1);
  // Set before the progress, because setProgress may turn it into finished straight away.
  mission.current_status = doing;
  // A row without a target shows the needed number in its place: target 0 and num 5 give value 5.
  // A num of 0 counts as 1.
  mission.listener_list = {{.type = kills ? kCountsMonsters : row.model,
                            .value = row.taskTarget ? row.taskTarget : need,
                            .need_num = need}};
  const auto goal = missionGoals().find(row.model);
  if (goal == missionGoals().end())
    setProgress(mission, need);
  else if (goal->second.progress)
    setProgress(mission, goal->second.progress(player, row));
}

/// Branches begin when the main chain has come to their level.
void offerBranches(Player& player, int level, m_mission_update_toc& update) {
  for (const MissionRow& row : gameconfig::mission) {
    // The level is that of the main mission just handed in, not the player's; offerMission then
    // decides by the player's own level whether the branch can be accepted.
    if (row.type == kMainMission || row.currenttaskid != 0 || row.level > level) continue;
    // Neither a branch in the list nor one finished earlier is offered again, so this may run
    // after every main mission.
    if (!findMission(player, row.id) && total(player, Deeds::finishedMission, row.id) == 0)
      update.update_mission_list.push_back(offerMission(player, row));
  }
}

/// The chains of other birthplaces end early, and the village's goes on from there.
const MissionRow* missionAfter(const MissionRow& row) {
  const MissionRow* next = gameconfig::missionAfter[row.id];
  if (next || row.type != kMainMission) return next;
  // Skips the village's missions up to the level already reached: after a last mission of level
  // 50, links of level 48 and 50 are passed over and one of 51 is taken. Null when none is higher.
  next = gameconfig::mission[found(gameconfig::birth[kVillageBirth]).mission_id];
  while (next && next->level <= row.level) next = gameconfig::missionAfter[next->id];
  return next;
}

void handIn(Player& player, const MissionRow& row, m_mission_do_toc reply) {
  Things reward;
  for (const gameconfig::Reward& one : gameconfig::missionRewards(row, player.category(), player.sex()))
    reward.push_back(boundItem(one.item, one.num));
  // Checked before anything changes, so with a full bag the mission stays finished and can be
  // handed in again.
  require(hasRoom(player, reward), Error::bagFull);

  const MissionRow* next = missionAfter(row);
  // Ends the life of the caller's reference to the mission. The row is part of the config table
  // and stays usable.
  std::erase_if(missionsOf(player), [&](const p_mission_info& one) { return one.id == row.id; });
  reply.next_id = next ? next->id : 0;
  player.send(reply);
  give(player, reward);
  // Given before the next mission is offered, so that a level gained through this experience
  // already counts in offerMission.
  give(player,
       {boundSilver(row.moneyReward), experience(row.expReward), points(Change::cur_cultivation, row.grade)});
  did(player, Deeds::finishedMission, 1, row.id);

  // The removal, the next link and new branches go out in a single message, which is why
  // offerBranches adds to it and sends nothing.
  m_mission_update_toc update{.del_mission_list = {row.id}};
  if (next) update.update_mission_list.push_back(offerMission(player, *next));
  if (row.type == kMainMission) offerBranches(player, row.level, update);
  player.send(update);
}

void doMission(Player& player, const m_mission_do_tos& ask) {
  // A refusal here or further down is answered by refuseMission, which puts its code into the same
  // kind of reply.
  p_mission_info& mission = found(findMission(player, ask.id), kNoSuchMission);
  const MissionRow& row = found(gameconfig::mission[ask.id]);
  const auto before = static_cast<std::uint8_t>(mission.current_status);
  // After these two checks just canAccept and finished are left: the one is accepted below, the
  // other handed in. The row's level goes along as a parameter of the refusal.
  require(before != cannotAccept, kLevelTooLow, row.level);
  require(before != doing, kNotDone);
  m_mission_do_toc reply{.id = ask.id, .current_status = before, .pre_status = before, .option = ask.option};
  // Must return, since handIn erases the mission referred to here.
  if (before == finished) return handIn(player, row, reply);
  acceptMission(player, mission, row);
  reply.current_status = static_cast<std::uint8_t>(mission.current_status);
  player.send(reply);
  // Sent even when acceptance has already finished the mission, since the reply holds its status
  // but not its counter.
  player.send(m_mission_update_toc{.update_mission_list = {mission}});
}

void refuseMission(Player& player, const m_mission_do_tos& ask, const Refusal& refusal) {
  m_mission_do_toc reply{.id = ask.id, .code = refusal.code};
  // The parameters are kept as text while the reply carries numbers.
  for (const std::string& param : refusal.params) reply.code_data.push_back(wholeNumber(param));
  player.send(reply);
}

// Goes by the accept_level stored at the offer, so it needs no look into the mission table.
void openMissions(Player& player) {
  m_mission_update_toc update;
  for (p_mission_info& mission : missionsOf(player)) {
    if (mission.current_status != cannotAccept || player.level() < mission.accept_level) continue;
    mission.current_status = canAccept;
    update.update_mission_list.push_back(mission);
  }
  if (!update.update_mission_list.empty()) player.send(update);
}

/// The chain of the map on which the character was born.
void beginChain(Player& player) {
  // The fallback when no birthplace has the character's map as its home; otherwise the first that
  // matches wins.
  int first = found(gameconfig::birth[kBirth]).mission_id;
  for (const BirthRow& birth : gameconfig::birth) {
    if (birth.home_map_id != player.role().pos.map_id) continue;
    first = birth.mission_id;
    break;
  }
  if (const MissionRow* row = gameconfig::mission[first]) offerMission(player, *row);
}

std::int64_t piecesWorn(Player& player, const MissionRow& row) {
  return std::ranges::count_if(worn(player), [&row](const p_goods& piece) {
    const ItemVoRow* item = gameconfig::itemVO[piece.typeid_];
    if (!item) return false;
    // For kWearLevel a piece that needs any grade counts whatever its level. With target 60, a
    // piece of level 60 or one with gradeNeed 1 counts, but a plain one of level 50 doesn't. For
    // kWearGrade the grade must reach the lowest one of the target's tier.
    return row.model == kWearGrade ? item->gradeNeed >= lowestRebirthOfTier(row.taskTarget)
                                   : item->gradeNeed > 0 || item->levelNeed >= row.taskTarget;
  });
}

const Answers missions = {
    on([](Player& player, const m_mission_list_tos&) { player.send(player.kept<m_mission_list_toc>()); }),
    on(doMission, refuseMission),
    whenCreated(beginChain),
    forVeteran([](Player& player) {
      // Everything offered at creation gives way to one branch, which is accepted at once and
      // doesn't wait for the player to ask.
      missionsOf(player).clear();
      const MissionRow& row = found(gameconfig::mission[kVeteransBranch]);
      acceptMission(player, offerMission(player, row), row);
    }),
    when([](Player& player, const LevelChanged&) { openMissions(player); }),
    when([](Player& player, const Killed& kill) {
      // Turns the kill into a deed, which then reaches missions through countDeed as others do.
      if (kill.monster.row->bossType) did(player, kKilledBossOnMap, 1, kill.map.id);
    }),
    when(countDeed),
    missionsCount(kKillOneKind, Deeds::killed, OfTarget::yes),
    missionsCount(kKillOnMap, Deeds::killedOnMap, OfTarget::yes),
    missionsCount(kKillMapBoss, kKilledBossOnMap, OfTarget::yes),
    missionsReach(kReachLevel, Deeds::level),
    missionsMeasure(kWearLevel, piecesWorn),
    missionsMeasure(kWearGrade, piecesWorn),
    command("mission|t4_miss ID",
            [](Player& player, const Words& words) { startMission(player, words.number(0)); }),
    command("finish-mission ID",
            [](Player& player, const Words& words) { finishMission(player, words.number(0)); }),
};

}  // namespace

// The goal is entered when the returned answer runs, not by this call, so the arguments are
// captured by value.
Answer missionsCount(int model, Deeds::Name deed, OfTarget ofTarget) {
  return {[=] { missionGoals()[model] = {.deed = std::string(deed), .ofTarget = ofTarget}; }};
}

Answer missionsCountToday(int model, Deeds::Name deed, OfTarget ofTarget) {
  return missionsMeasure(model, [deed, ofTarget](Player& player, const MissionRow& row) {
    // Without a target of its own the total is asked for with no id, which takes in the deed
    // whatever it was done to.
    return totalToday(player, deed, ofTarget == OfTarget::yes ? std::optional(row.taskTarget) : std::nullopt);
  });
}

Answer missionsMeasure(int model, Deeds::Name deed) {
  return missionsMeasure(model, [deed](Player& player, const MissionRow&) { return total(player, deed); });
}

Answer missionsReach(int model, Deeds::Name deed) {
  return missionsMeasure(model, [deed](Player& player, const MissionRow& row) {
    // All or nothing: with target 50 and num 1, a total of 49 gives 0 and 50 gives 1. The full
    // value equals the need that acceptMission sets, so reaching the target finishes the mission.
    return total(player, deed) >= row.taskTarget ? std::max(row.num, 1) : 0;
  });
}

Answer missionsMeasure(int model, std::function<std::int64_t(Player&, const MissionRow&)> progress) {
  return {[=] { missionGoals()[model] = {.progress = progress}; }};
}

// The list lives inside the message that is kept for the character, so it can be sent to the
// client as it stands.
std::vector<p_mission_info>& missionsOf(Character& character) {
  return character.kept<m_mission_list_toc>().list;
}

bool isSentToKill(Character& character) {
  return std::ranges::any_of(missionsOf(character), [](const p_mission_info& mission) {
    // Missions to kill anything on a map don't count here; gathering relies on this when it hides
    // the veins from hunters.
    return mission.model == kKillOneKind && mission.current_status == doing;
  });
}

bool isSentTo(Character& character, int mapId) {
  return std::ranges::any_of(missionsOf(character), [mapId](const p_mission_info& mission) {
    return mission.model == kClearMap && mission.current_status == doing &&
           mission.listener_list.at(0).value == mapId;
  });
}

// Covers both models of killing, since acceptMission gives them the same counter type. The pointer
// leads into the list and is for immediate use.
const p_mission_listener* mainHunt(Character& character) {
  for (const p_mission_info& mission : missionsOf(character))
    if (mission.type == kMainMission && mission.current_status == doing &&
        mission.listener_list.at(0).type == kCountsMonsters)
      return &mission.listener_list[0];
  return nullptr;
}

void startMission(Player& player, int missionId) {
  const MissionRow& row = found(gameconfig::mission[missionId]);
  // Dropping the same id as well means that a mission can be started over without appearing twice.
  std::erase_if(missionsOf(player), [&row](const p_mission_info& one) {
    return one.id == row.id || (one.type == kMainMission && row.type == kMainMission);
  });
  offerMission(player, row);
  // The whole list is sent, as missions may have been dropped from it as well as added.
  player.send(player.kept<m_mission_list_toc>());
}

void finishMission(Player& player, int missionId) {
  p_mission_info& mission = found(findMission(player, missionId), kNoSuchMission);
  require(mission.current_status == doing, kNotDone);
  // Fills the counter, which also sets the status. The reward still waits for the player to hand
  // the mission in.
  setProgress(mission, mission.listener_list.at(0).need_num);
  tellProgress(player, mission);
}

}  // namespace practice
