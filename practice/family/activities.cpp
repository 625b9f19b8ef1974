// The list of activities, the boss floors and the gathering.
#include "practice/family/activities.h"

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/family_activity.h"
#include "gamecore/config/tables/family_boss_fb.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/copy.h"
#include "gamecore/proto/family_activity_info.h"
#include "gamecore/proto/family_boss_fb.h"
#include "gamecore/proto/family_collect.h"
#include "gamecore/proto/role2.h"
#include "practice/activities/schedule.h"
#include "practice/buffs.h"
#include "practice/contests.h"
#include "practice/missions/gathering.h"

namespace practice {
namespace {

// The second at which each activity ends, by its id. A missing entry or 0 means that it isn't
// running.
struct FamilyActivityEnds {
  std::map<int, std::int32_t> ends;
};

void tellFamilyActivities(Server& server) {
  for (Family& family : allFamilies(server))
    for (Player* member : onlineMembers(server, family)) sendFamilyActivities(*member);
}

// Starting an activity that already runs replaces its end, counted from now. The escort status is
// set before the members are told, because their message carries it.
void startFamilyActivity(Server& server, int id, int seconds) {
  server.shared().kept<FamilyActivityEnds>().ends[id] = static_cast<std::int32_t>(server.now()) + seconds;
  if (id == kEscort)
    for (Family& family : allFamilies(server)) family.escortStatus = 1;
  tellFamilyActivities(server);
}

void payGatherers(Server&);

/// Every evening has one of the three, as their cards say.
void keepFamilySchedule(Server& server, const ServerSecond&) {
  constexpr FamilyActivityId ofWeekday[] = {kGathering, kEscort,     kBossFloors, kGathering,
                                            kEscort,    kBossFloors, kEscort};
  const auto now = static_cast<std::int32_t>(server.now());
  auto& ends = server.shared().kept<FamilyActivityEnds>().ends;
  // Entries of 0 are made by merely asking for an id with [], so they must not count as activities
  // that have just ended.
  const auto isOver = [now](const auto& end) { return end.second > 0 && end.second <= now; };
  // Pays even if the gathering map isn't there to do it. When its onTimeUp has paid already,
  // endContest does nothing.
  if (const auto gathering = ends.find(kGathering); gathering != ends.end() && isOver(*gathering))
    payGatherers(server);
  if (std::erase_if(ends, isOver) > 0) tellFamilyActivities(server);

  // The table starts with weekday 1, hence the - 1.
  const FamilyActivityId id = ofWeekday[weekday(now) - 1];
  const std::int32_t start = midnight(now) + 19 * kHour + 30 * kMinute;
  // The gathering runs from 19:30 to 19:45, the others to 20:00. A server that comes up at 19:40
  // on an evening of boss floors starts them with the 20 minutes that are left.
  const std::int32_t end = start + (id == kGathering ? 15 : 30) * kMinute;
  // The check for 0 keeps a running activity from being started anew each second, and leaves alone
  // one that the command started.
  if (followsSchedule(server) && start <= now && now < end && ends[id] == 0)
    startFamilyActivity(server, id, end - now);
}

/// To the forbidden land.
struct ForbiddenEntries {
  // Both only grow; what is left is default_times + regained - used.
  int used = 0, regained = 0;
  // When the next entry comes back; 0 while no wait is running.
  std::int32_t nextAt = 0;
};

// Gives back one entry per recover_time until the row's `times` are reached. The first call that
// finds one lacking only starts the wait.
void regainEntries(Player& player) {
  const FamilyActivityRow& rules = found(gameconfig::family_activity[kForbiddenLand]);
  auto& [used, regained, nextAt] = player.today<ForbiddenEntries>();
  // Reads the same record that the loop changes, so it sees each regained entry at once.
  const auto hasAll = [&] { return forbiddenLandEntries(player) >= rules.times; };
  if (hasAll() || nextAt > player.now()) return;
  if (nextAt == 0) nextAt = player.now() + rules.recover_time;
  // Catches up on several waits at once. With a recover_time of 600, nextAt 1000 and now 1700, two
  // entries come back and nextAt becomes 2200; if the first already fills them up, the loop stops
  // there.
  for (; !hasAll() && nextAt <= player.now(); nextAt += rules.recover_time) ++regained;
  if (hasAll()) nextAt = 0;
  // The message needs the player's family for the escort, so those without one are left out.
  if (player.role().base.family_id != 0) sendFamilyActivities(player);
}

// The condition for onIf: a join request names the activity by the id2 of its row, not by
// FamilyActivityId.
auto joinsFamilyActivity(FamilyActivityId id) {
  return [id](Player&, const m_activity_join_tos& ask) {
    return ask.activity_id == found(gameconfig::family_activity[id]).id2;
  };
}

// --- The boss floors ---

constexpr const char* kFloorReward = "familyFloor";

// The floors whose reward the player has earned today.
struct FamilyFloorRewards {
  Claimed floors;
};

/// For everybody who is on a cleared floor, once a day. It is his on the next floor, or when the time is
/// over.
void earnFloorReward(Player& player, const Map& floor) {
  // Each entry in braces holds an item type and then its number.
  Things reward;
  for (const gameconfig::Braces& entry : gameconfig::braces(gameconfig::family_boss_fb.at(floor.id).rewards))
    reward.push_back(item(static_cast<int>(entry.items.at(0).number), entry.items.at(1).number));
  // Comes here both when the floor is cleared and when somebody enters a cleared one; the insert
  // lets only the first time of the day through. A floor without a reward isn't noted.
  if (!reward.empty() && player.today<FamilyFloorRewards>().floors.insert(floor.id).second)
    earn(player, {kFloorReward, reward, floor.id, floor.endTime});
}

m_copy_enter_toc familyFloorState(Map& map) {
  m_copy_enter_toc floor{.map_id = map.id};
  // One entry for each monster, with the last field true for the dead, so that a latecomer sees
  // what is left.
  for (const Monster& monster : map.monsters)
    floor.monster_list.insert(floor.monster_list.end(), {monster.info.typeid_, 1, !monster.alive});
  return floor;
}

void enterFamilyFloor(Player& entrant) {
  const int mapId = entrant.map->id;
  entrant.send(familyFloorState(*entrant.map));
  entrant.send(m_map_option_toc{.countdown = entrant.map->endTime});
  // Whoever arrives after the last kill earns the floor's reward as well.
  if (entrant.map->monstersAlive() == 0) earnFloorReward(entrant, *entrant.map);
  // The reward of the floor above has that floor's id: on 890002 this looks for 890001. It may be
  // gone already, by time or an earlier visit, and collect would then refuse.
  if (!waiting(entrant, kFloorReward, mapId - 1)) return;
  collect(entrant, kFloorReward, mapId - 1);
  entrant.send(m_family_boss_fb_enter_reward_toc{.map_id = mapId});
}

Map& activityMap(Player& player, FamilyActivityId id, int mapId, const std::string& name,
                 const std::function<void(Map&)>& furnish) {
  // Family, level, time and life are checked before a map is opened.
  const int seconds = requireFamilyActivity(player, id);
  requireAlive(player);
  const auto open = [&](Map& map) {
    map.endTime = player.now() + seconds;  // no later than the activity, to the second
    furnish(map);
  };
  return openForAll(player, mapId, name, open, From::anywhere);
}

void openFamilyFloor(Player& player, int mapId) {
  // The family's id in the name gives each family floors of its own; the gathering uses one name
  // for all families.
  const std::string name = fmt::format("floors of {}", familyOf(player).info.family_id);
  Map& floor = activityMap(player, kBossFloors, mapId, name, [](Map& map) {
    for (int kind = 1; kind <= 5; ++kind)  // four guards and the boss
      map.spawn(map.id * 1000 + kind, map.near(cellOf(arrivalOn(map.id)), 6), false);
    map.onEnter = enterFamilyFloor;
    map.onMonsterDied = [](Monster& monster, Player& killer) {
      killer.map->tell(m_copy_monster_toc{monster.info.typeid_});
    };
    map.onCleared = [](Player& killer) {
      Map& floor = *killer.map;
      floor.visitAll([&floor](Player& fighter) { earnFloorReward(fighter, floor); });
    };
  });
  sendTo(player, floor);
}

// Ignores journeys to maps that aren't floors with another floor above them.
void goDownFamilyFloor(Player& player, const Travelling& travel) {
  // The first floor is entered by joining; its map also serves the advanced bosses.
  if (!gameconfig::family_boss_fb[travel.mapId] || !gameconfig::family_boss_fb[travel.mapId - 1]) return;
  // The player must stand on the floor directly above, with nothing alive on it, so no floor can
  // be skipped. Whether the activity still runs is checked in activityMap.
  require(player.map && player.map->id + 1 == travel.mapId && player.map->monstersAlive() == 0,
          "怪物没有击杀完");
  openFamilyFloor(player, travel.mapId);
}

// --- Gathering: a chest is handed in by coming near the collector ---

constexpr int kGatheringMap = 500000, kChest = 500000101, kChestBuff = 10001002;

constexpr const char* kGatheringContest = "familyGathering";
// Counted as a deed of its own, so that totalToday can supply it for the ranking.
constexpr Deeds::Name kGatheringKills = "gatheringKills";

/// The family that a player has come for. What he gathers stays with it, also when he leaves it.
struct GathersFor {
  double id = 0;
  std::string name;
  // Tells whether the record is from this gathering or an earlier one.
  std::int32_t until = 0;  // the end of the activity
};

/// Of a family that no player belongs to.
const std::vector<p_fml_collect> kStrangeGatherers = {
    {.score = 15, .total_kill_times = 1, .role_name = "铁无双"}, {.score = 5, .role_name = "韩千山"}};
constexpr const char* kStrangeFamily = "铁血盟";

std::vector<p_fml_collect> gathererRanks(Server& server) {
  // The strangers go in first and the sort is stable, so they would lead among equals. A player
  // with one chest, 10 points, comes between their 15 and 5 and is second.
  std::vector<p_fml_collect> ranks = kStrangeGatherers;
  // Contestants whose character can't be found are left out.
  for (const Contestant& one : rankingOf(server, kGatheringContest))
    if (const auto gatherer = server.characters.find(one.role))
      ranks.push_back({.role_id = one.role,
                       .score = static_cast<std::int32_t>(one.score),
                       .total_kill_times = static_cast<std::int16_t>(totalToday(*gatherer, kGatheringKills)),
                       .role_name = one.name});
  std::ranges::stable_sort(ranks, std::greater(), &p_fml_collect::score);
  for (std::int16_t rank = 0; p_fml_collect & one : ranks) one.rank = ++rank;
  return ranks;
}

// The whole ranking goes to everybody on the map, then to each gatherer there his own row.
void tellChestScores(Map& map) {
  const std::vector<p_fml_collect> ranks = gathererRanks(map.server);
  map.tell(m_family_collect_rank_toc{ranks});
  for (const p_fml_collect& one : ranks)
    if (Player* gatherer = map.find(one.role_id)) gatherer->send(m_family_collect_score_toc{one});
}

/// Each with the member who has done most.
std::vector<p_fml_collect2> gatheringFamilies(Server& server) {
  std::vector<p_fml_collect2> families;
  // The gatherers come best first, so the first one met of a family is its best and gives the new
  // row his name and score. Members with 30 and 20 points make a family of 50 with a role_score of
  // 30.
  for (const p_fml_collect& one : gathererRanks(server)) {
    const auto gatherer = server.characters.find(one.role_id);
    // Uses the family noted on entry, not the present one. Strangers, whose role_id finds no
    // character, share the family with id 0.
    const GathersFor side = gatherer ? gatherer->kept<GathersFor>() : GathersFor{0, kStrangeFamily};
    auto family = std::ranges::find(families, side.id, &p_fml_collect2::family_id);
    if (family == families.end())
      family = families.insert(family, {.family_id = side.id,
                                        .role_id = one.role_id,
                                        .role_score = static_cast<std::int16_t>(one.score),
                                        .family_name = side.name,
                                        .role_name = one.role_name});
    family->score += one.score;
  }
  std::ranges::stable_sort(families, std::greater(), &p_fml_collect2::score);
  for (std::uint8_t rank = 0; p_fml_collect2 & family : families) family.rank = ++rank;
  return families;
}

void payGatherers(Server& server) {
  // Built once, so that everybody is sent the same table.
  const m_family_collect_end_toc end{gatheringFamilies(server)};
  endContest(server, kGatheringContest, [&](Player& player, const Contestant& result) {
    constexpr int prestigeToken = 25115005;
    // A score of 30 gives 600,000 experience and 3 tokens.
    give(player, {experience(20'000 * result.score), item(prestigeToken, result.score / 10)});
    player.send(end);
  });
}

void furnishChestGathering(Map& map) {
  for (int chest = 0; chest < 8; ++chest) placeGatherable(map, kChest, map.near({50, 56}, 4));
  map.onEnter = [](Player& entrant) {
    entrant.send(m_map_option_toc{.countdown = entrant.map->endTime});
    const p_role_base& base = entrant.role().base;
    const std::int32_t end = entrant.map->endTime;
    // Only the first entry in a gathering notes the family. The map's end is that of the activity,
    // so a return before then finds the same `until` and keeps the family, even if he has changed
    // it.
    if (GathersFor& side = entrant.kept<GathersFor>(); side.until != end)
      side = {base.family_id, base.family_name, end};
    // 0 points put him on the list, so he is ranked before the scores are told.
    addScore(entrant, kGatheringContest, 0);
    tellChestScores(*entrant.map);
  };
  map.onSecond = [](Map& here) {
    for (Player* carrier : here.players) {
      if (!hasBuff(*carrier, kChestBuff) || distance(carrier->role().pos.pos, posOf({50, 46})) > 3) continue;
      // The buff is the chest he carries. Without ending it, he would score another 10 each second
      // that he stays within 3 of the collector.
      endBuff(*carrier, kChestBuff);
      addScore(*carrier, kGatheringContest, 10);
      tellChestScores(here);
    }
  };
  map.onTimeUp = [](Map& here) { payGatherers(here.server); };
}

const Answers familyActivities = {
    on([](Player& player, const m_family_activity_info_tos&) { sendFamilyActivities(player); }),
    serverCommand("family-start ACTIVITY [SECONDS]",
                  [](Server& server, const Words& words) {
                    // An unknown activity is refused by found; without a second number it runs for
                    // 30 minutes.
                    startFamilyActivity(server, found(gameconfig::family_activity[words.number(0)]).id,
                                        words.number(1, 30 * kMinute));
                  }),
    when(keepFamilySchedule),
    everySecond(regainEntries),
    whenNewDay([](Player& player) {
      if (player.role().base.family_id != 0) sendFamilyActivities(player);
    }),
    onIf(joinsFamilyActivity(kBossFloors),
         [](Player& player, const m_activity_join_tos&) {
           // On 890002 the floor above is in the table, so joining is refused. From the first
           // floor or another map it isn't.
           const bool isFartherDown = player.instance && gameconfig::family_boss_fb[player.instance->id - 1];
           require(!isFartherDown, "你已在活动地图中");
           openFamilyFloor(player, 890001);
         }),
    when(goDownFamilyFloor),
    onIf(joinsFamilyActivity(kGathering),
         [](Player& player, const m_activity_join_tos&) {
           sendTo(player, activityMap(player, kGathering, kGatheringMap, "gathering", furnishChestGathering));
         }),
    when([](Player& player, Gathered& end) {
      if (end.typeId == kChest) giveBuff(player, kChestBuff);
    }),
    whenEntered([](Player& player) {
      // A chest can't be carried off the gathering map and handed in later.
      if (player.map->id != kGatheringMap) endBuff(player, kChestBuff);
    }),
    whenDid(Deeds::killedPlayer,
            [](Player& player, const Deed&) {
              // Raises a second Deed from within a listener; its other name keeps this listener
              // from answering it again.
              if (player.map && player.map->id == kGatheringMap) did(player, kGatheringKills);
            }),
};

}  // namespace

int familyActivityLeft(Server& server, FamilyActivityId id) {
  // Asking for an id that never ran adds an entry of 0, which the schedule skips.
  const std::int32_t end = server.shared().kept<FamilyActivityEnds>().ends[id];
  return std::max(0, end - static_cast<std::int32_t>(server.now()));
}

int requireFamilyActivity(Player& player, FamilyActivityId id) {
  familyOf(player);
  requireLevel(player, found(gameconfig::family_activity[id]).open_level);
  // The forbidden land is open without a running time, so 0 can come back for it.
  require(id == kForbiddenLand || familyActivityLeft(player.server, id) > 0, "不在活动时间");
  return familyActivityLeft(player.server, id);
}

int forbiddenLandEntries(Player& player) {
  const ForbiddenEntries& today = player.today<ForbiddenEntries>();
  return found(gameconfig::family_activity[kForbiddenLand]).default_times + today.regained - today.used;
}

// Refuses nothing itself. If this brings the entries below the row's `times`, regainEntries starts
// the wait.
void useForbiddenLandEntry(Player& player) { ++player.today<ForbiddenEntries>().used; }

void sendFamilyActivities(Player& player) {
  m_family_activity_info_toc reply{{{.id = kForbiddenLand,
                                     .times = static_cast<std::int16_t>(forbiddenLandEntries(player)),
                                     .recover_time = player.today<ForbiddenEntries>().nextAt}}};
  for (const FamilyActivityId id : {kBossFloors, kGathering, kEscort}) {
    const bool runs = familyActivityLeft(player.server, id) > 0;
    // Only here is a family needed. After the activity's end, any status but kEscortRuns is sent
    // as 0.
    const int escort = id == kEscort ? familyOf(player).escortStatus : 0;
    reply.activity_list.push_back(
        {.id = static_cast<std::uint8_t>(id),
         .times = 1,
         .status = static_cast<std::uint8_t>(runs ? 1 : 2),
         // A cart that is on its way goes on to its goal.
         .status2 = static_cast<std::uint8_t>(runs || escort == kEscortRuns ? escort : 0)});
  }
  player.send(reply);
}

}  // namespace practice
