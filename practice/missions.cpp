// The missions of a character: one chain, each link opened by the one before it.
#include "gamecore/config/tables/birth.h"
#include "gamecore/config/tables/mission.h"
#include "gamecore/proto/mission.h"
#include "practice/answers.h"
#include "practice/deeds.h"
#include "practice/profile.h"
#include "practice/wealth.h"
#include "practice/world.h"

namespace practice {
namespace {

// As the client reads them.
enum Status { cannotAccept = 0, canAccept = 1, doing = 2, finished = 3 };
constexpr int kKillOneKind = 2, kKillAny = 6;  // kinds of missions
constexpr int kCountsMonsters = 1;             // kind of a counter

std::vector<p_mission_info>& missionsOf(Character& character) {
  return character.kept<m_mission_list_toc>().list;
}

// Null when the character doesn't have this mission. The pointer leads into the kept vector, so it
// mustn't be used after missions are added or erased.
p_mission_info* find(Character& character, int id) {
  auto& list = missionsOf(character);
  const auto found = std::find_if(list.begin(), list.end(), [&](auto& one) { return one.id == id; });
  return found == list.end() ? nullptr : &*found;
}

// Builds a mission that is offered but not accepted: its listener list stays empty until accept
// fills it. At level 10 a row of level 12 starts as cannotAccept, and openMissions lifts it once
// the level reaches accept_level.
p_mission_info waiting(Character& character, const MissionRow& row) {
  const bool open = character.role().attr.level >= row.level;
  return {.id = row.id,
          .model = row.model,
          .type = row.type,
          .current_status = open ? canAccept : cannotAccept,
          .accept_level = row.level};
}

bool countsMonsters(const MissionRow& row) { return row.model == kKillOneKind || row.model == kKillAny; }

void accept(p_mission_info& mission, const MissionRow& row) {
  // What can't be played here counts as done, so that the chain never ends.
  mission.current_status = countsMonsters(row) ? doing : finished;
  // The counter's value is what countKill compares with the kill. A row whose num is 0 still asks
  // for one.
  mission.listener_list = {{.type = countsMonsters(row) ? kCountsMonsters : row.model,
                            .value = row.taskTarget,
                            .need_num = std::max(row.num, 1)}};
}

void reward(Player& player, const MissionRow& row) {
  // Two rewards are added up: the one at the index of the player's category, and the one at index
  // 4, which doesn't depend on the category.
  give(player, thingsOf(player, row.reward[player.category()]));
  give(player, thingsOf(player, row.reward[4]));
  give(player, {boundSilver(row.moneyReward), experience(row.expReward)});
  did(player, Deeds::finishedMission, 1, row.id);
}

// The row belongs to the config table, so it outlives the erased mission. The reply comes as a
// copy, to which the id of the next link is added; at the end of the chain next_id keeps its
// default.
void handIn(Player& player, const MissionRow& row, m_mission_do_toc reply) {
  std::erase_if(missionsOf(*player.character), [&](auto& one) { return one.id == row.id; });
  m_mission_update_toc update{.del_mission_list = {row.id}};
  if (const MissionRow* next = gameconfig::missionAfter[row.id]) {
    reply.next_id = next->id;
    update.update_mission_list = {
        missionsOf(*player.character).emplace_back(waiting(*player.character, *next))};
  }
  player.send(reply);
  player.send(update);
  // Comes after the next mission has joined the list, so that a LevelChanged caused by the
  // experience would find it there and openMissions could open it.
  reward(player, row);
}

// One request serves for accepting and for handing in; the status before it decides which. In the
// other two states the reply merely repeats the status.
void go(Player& player, const m_mission_do_tos& ask) {
  p_mission_info* mission = find(*player.character, ask.id);
  const MissionRow* row = gameconfig::mission[ask.id];
  if (!mission || !row) return;
  const auto before = static_cast<std::uint8_t>(mission->current_status);
  m_mission_do_toc reply{.id = ask.id, .current_status = before, .pre_status = before, .option = ask.option};
  // Has to return at once, because handIn erases the mission that the pointer leads to.
  if (before == finished) return handIn(player, *row, reply);
  if (before == canAccept) accept(*mission, *row);
  reply.current_status = static_cast<std::uint8_t>(mission->current_status);
  player.send(reply);
  // The reply carries just the status; the fresh counter travels in this update. For a kind that
  // isn't counted, the reply goes from 1 straight to 3.
  if (before == canAccept) player.send(m_mission_update_toc{.update_mission_list = {*mission}});
}

// Gathers all missions that the new level opens into one message, and sends none when nothing
// opened.
void openMissions(Player& player) {
  m_mission_update_toc update;
  for (p_mission_info& mission : missionsOf(*player.character)) {
    if (mission.current_status != cannotAccept || player.role().attr.level < mission.accept_level) continue;
    mission.current_status = canAccept;
    update.update_mission_list.push_back(mission);
  }
  if (!update.update_mission_list.empty()) player.send(update);
}

void countKill(Player& player, int monsterType) {
  for (p_mission_info& mission : missionsOf(*player.character)) {
    if (mission.current_status != doing || mission.listener_list.empty()) continue;
    p_mission_listener& counter = mission.listener_list[0];
    // For kKillAny the target is a map id, checked against where the player stands; otherwise it
    // is a monster type.
    const bool counts =
        mission.model == kKillAny ? counter.value == player.role().pos.map_id : counter.value == monsterType;
    if (!counts) continue;
    // With need_num 3, the first two kills send the counter alone; the third finishes the mission
    // and sends it whole. Later kills skip it, as it is no longer doing.
    counter.current_num++;
    if (counter.current_num < counter.need_num) {
      player.send(m_mission_listener_toc{.mission_id = mission.id, .listener = counter});
    } else {
      mission.current_status = finished;
      player.send(m_mission_update_toc{.update_mission_list = {mission}});
    }
  }
}

const Answers missions = {
    on([](Player& player, const m_mission_list_tos&) { player.send(player.kept<m_mission_list_toc>()); }),
    on(go),
    whenCreated([](Player& player) {
      // The assignment replaces the whole list, so a new character begins with this one mission.
      // Without a row for it the list is left as it was.
      if (const MissionRow* row = gameconfig::mission[gameconfig::birth[kBirth]->mission_id])
        missionsOf(player) = {waiting(player, *row)};
    }),
    when([](Player& player, const LevelChanged&) { openMissions(player); }),
    when([](Player& player, const Killed& kill) { countKill(player, kill.monster.info.typeid_); }),
};

}  // namespace
}  // namespace practice
