// The forbidden land: a team is a private map, on which two bosses appear one after the other.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/family_activity.h"
#include "gamecore/config/tables/family_jindi.h"
#include "gamecore/proto/chat.h"
#include "gamecore/proto/family_forbidden.h"
#include "practice/family/activities.h"
#include "practice/instances/copies.h"

namespace practice {
namespace {

// Leads a private map for up to four members of a family through its stages: waiting, countdown,
// first boss, second boss, cleared. The state of a run lives in its map, and the list of teams is
// gathered from the maps of the online members when asked for. Requests switch between waiting and
// countdown, the map's second hook brings the first boss, and a monster's death brings the second
// or the reward. Stage changes go through tellForbiddenStage, which stores the stage before it
// tells anybody. An entry of the day is checked on the way in but used up at the victory.
constexpr int kForbiddenMap = 500100, kTeamSize = 4, kStartCountdown = 5;
constexpr const char* kForbiddenReward = "forbiddenLand";
enum ForbiddenStage : std::uint8_t { kWaiting = 1, kCountingDown, kFirstBoss, kSecondBoss, kCleared = 7 };

// The family is kept by id, so that it can be looked up when nobody is inside and may turn out to
// have ended. `startsAt` is the end of the countdown, and `winners` stays 0 until the victory.
struct ForbiddenRun {
  p_fml_forbidden team;
  double familyId = 0;
  double startsAt = 0;
  std::size_t winners = 0;
};

/// Also those on their way, and those who may come back.
std::size_t membersOf(Map& run) {
  std::size_t members = 0;
  run.visitAll([&members](Player&) { ++members; });
  return members;
}

/// Who leaves after the victory takes nothing from the others.
std::int16_t forbiddenScaling(Map& map) {
  // In percent: 100 for one player, 125 for two, 175 for four. Before the victory `winners` is 0,
  // so the number inside decides.
  return static_cast<std::int16_t>(75 + 25 * std::max(map.players.size(), map.state<ForbiddenRun>().winners));
}

/// To those inside, and to whoever looks at the list of teams.
void tellForbiddenStage(Map& map, std::uint8_t stage) {
  const ForbiddenRun& run = map.state<ForbiddenRun>();
  p_fml_forbidden& team = map.state<ForbiddenRun>().team;
  team.status = stage;
  team.role_num = static_cast<std::uint8_t>(map.players.size());
  // In an empty map the record keeps whoever was first before.
  if (!map.players.empty()) {  // the founder may have left
    Player& first = *map.players.front();
    team.role_id = first.id();
    team.level = static_cast<std::int16_t>(first.level());
    team.sex = static_cast<std::uint8_t>(first.sex());
    team.category = static_cast<std::uint8_t>(first.category());
    team.role_name = first.name();
  }
  map.tell(m_family_forbidden_fb_process_toc{stage, team.role_num, kTeamSize, forbiddenScaling(map),
                                             team.role_id, 0});
  const Family* family = findFamily(map.server, run.familyId);
  if (!family) return;
  m_family_forbidden_team_update_toc update{.changed_list = {team}};
  // Replaces the whole update, so that a team is either changed or taken off the list, not both.
  if (map.players.empty() || stage == kCleared) update = {.del_list = {team.team_id}};
  tellFamily(map.server, *family, update);
}

void rewardForbiddenTeam(Map& map) {
  ForbiddenRun& run = map.state<ForbiddenRun>();
  // Must come before the stage is told and the experience computed, as both read `winners` through
  // forbiddenScaling. Four members get 175 percent of the table's experience.
  run.winners = membersOf(map);
  tellForbiddenStage(map, kCleared);
  const std::int64_t exp =
      std::int64_t{found(gameconfig::family_activity[kForbiddenLand]).exp} * forbiddenScaling(map) / 100;
  // A run that has lasted over midnight was one of yesterday's.
  const bool ofToday = dayNumber(run.startsAt) == dayNumber(map.server.now());
  // Reaches those who are away as well. The reward is put by under its key, and the reward request
  // collects it.
  map.visitAll([exp, ofToday](Player& member) {
    did(member, "familyForbiddenLand");
    if (ofToday) useForbiddenLandEntry(member);
    earn(member, {.by = kForbiddenReward, .reward = {experience(exp)}, .mapId = kForbiddenMap});
  });
}

void spawnForbiddenBoss(Map& map, std::uint8_t stage) {
  // The table's key is the stage, and the boss stands on the first tile of its path. The monster's
  // id follows from the map: 500100001 at the first boss, 500100002 at the second.
  const gameconfig::Tile place = gameconfig::tiles(gameconfig::family_jindi.at(stage).walk_path).at(0);
  map.spawn(kForbiddenMap * 1000 + stage - kFirstBoss + 1, {place.x, place.y}, false);
  tellForbiddenStage(map, stage);
}

/// A cleared run is no team any more.
std::vector<Map*> forbiddenRuns(Player& player) {
  // Two members in the same map would yield it twice, hence the count. The map's id is tested
  // before its state is read as a ForbiddenRun.
  std::vector<Map*> runs;
  for (Player* member : onlineMembers(player.server, familyOf(player)))
    if (Map* run = member->instance; run && run->id == kForbiddenMap && !std::ranges::count(runs, run) &&
                                     run->state<ForbiddenRun>().team.status != kCleared)
      runs.push_back(run);
  return runs;
}

/// The player's map, which must be the forbidden land before the first boss.
Map& forbiddenStart(Player& player) {
  require(player.map && player.map->id == kForbiddenMap &&
              player.map->state<ForbiddenRun>().team.status <= kCountingDown,
          Error::badRequest);
  return *player.map;
}

// Only checks. The entry is spent in rewardForbiddenTeam.
void requireForbiddenEntry(Player& player) {
  requireFamilyActivity(player, kForbiddenLand);
  require(forbiddenLandEntries(player) > 0, Error::doneToday);
}

void createForbiddenTeam(Player& player, const m_family_forbidden_fb_add_team_tos&) {
  requireForbiddenEntry(player);
  Map& map = openInstance(player, kForbiddenMap, 20 * kMinute);
  // The state has to be complete before the player is sent in, because onEnter reads it.
  map.state<ForbiddenRun>() = {.team = {.team_id = player.server.characters.newItemId(),
                                        .max_num = kTeamSize,
                                        .status = kWaiting,
                                        .create_time = player.now()},
                               .familyId = player.role().base.family_id};
  map.onEnter = [](Player& entrant) {
    entrant.send(m_map_option_toc{.countdown = entrant.map->endTime});
    tellForbiddenStage(*entrant.map, entrant.map->state<ForbiddenRun>().team.status);
  };
  // Repeats the present stage to have the head count and the first player taken anew.
  map.onLeave = [&map](Player&) { tellForbiddenStage(map, map.state<ForbiddenRun>().team.status); };
  map.onSecond = [](Map& here) {
    const ForbiddenRun& run = here.state<ForbiddenRun>();
    // The spawn moves the stage on, so this holds just once in a run.
    if (run.team.status == kCountingDown && here.server.now() >= run.startsAt)
      spawnForbiddenBoss(here, kFirstBoss);
  };
  // The stage tells which boss has died. This relies on there being one monster at a time, the
  // second spawned by the death of the first.
  map.onMonsterDied = [](Monster&, Player& killer) {
    Map& here = *killer.map;
    here.state<ForbiddenRun>().team.status == kFirstBoss ? spawnForbiddenBoss(here, kSecondBoss)
                                                         : rewardForbiddenTeam(here);
  };
  sendTo(player, map);
}

/// With team 0, any that has room. False when there is none.
bool joinForbiddenTeam(Player& player, int teamId) {
  requireForbiddenEntry(player);
  for (Map* run : forbiddenRuns(player)) {
    // Counts with membersOf and not with `role_num`, which leaves out those who are still on their
    // way.
    if (membersOf(*run) >= kTeamSize || (teamId != 0 && run->state<ForbiddenRun>().team.team_id != teamId))
      continue;
    sendTo(player, *run, run->near(cellOf(arrivalOn(run->id)), 2));
    return true;
  }
  return false;
}

const Answers forbiddenLand = {
    on([](Player& player, const m_family_forbidden_fb_team_list_tos&) {
      m_family_forbidden_fb_team_list_toc reply;
      // A run that its members have left for a while can still be joined, but isn't listed.
      for (Map* run : forbiddenRuns(player))
        if (!run->players.empty()) reply.team_infos.push_back(run->state<ForbiddenRun>().team);
      player.send(reply);
    }),
    on(createForbiddenTeam),
    on([](Player& player, const m_family_forbidden_fb_join_team_tos& ask) {
      // The same refusal also answers for a team that is gone or has been cleared.
      require(joinForbiddenTeam(player, ask.team_id), "该小队已满员");
    }),
    on([](Player& player, const m_family_forbidden_fb_fast_join_tos&) {
      // Founds a team when no other has room, so this request needs no team to exist.
      if (!joinForbiddenTeam(player, 0)) createForbiddenTeam(player, {});
    }),
    on([](Player& player, const m_family_forbidden_fb_showoff_tos&) {
      Map& map = forbiddenStart(player);
      constexpr std::uint8_t familyChat = 3;
      player.ask(m_chat_channel_tos{.channel_type = familyChat, .msg = "帮会禁地召集队友，速来！"});
      const m_family_forbidden_fb_join_team_tos join{map.state<ForbiddenRun>().team.team_id};
      // The companions send the ordinary request to join, so the limit of four holds for them too.
      for (Player* member : onlineMembers(player.server, familyOf(player)))
        if (member->isCompanion()) member->ask(join);
    }),
    on([](Player& player, const m_family_forbidden_fb_start_tos&) {
      Map& map = forbiddenStart(player);
      if (map.state<ForbiddenRun>().team.status == kCountingDown) return;  // a mate was quicker
      // Set before the stage, as the second hook compares it with the clock as soon as the
      // countdown is on.
      map.state<ForbiddenRun>().startsAt = player.server.now() + kStartCountdown;
      map.tell(m_family_forbidden_fb_start_toc{player.id(), kStartCountdown, player.name()});
      tellForbiddenStage(map, kCountingDown);
    }),
    on([](Player& player, const m_family_forbidden_fb_stop_tos&) {
      Map& map = forbiddenStart(player);
      if (map.state<ForbiddenRun>().team.status == kWaiting) return;
      map.tell(m_family_forbidden_fb_stop_toc{player.id(), player.name()});
      // `startsAt` may keep its old value, since it counts only during a countdown and the next
      // start sets it again.
      tellForbiddenStage(map, kWaiting);
    }),
    on([](Player& player, const m_family_forbidden_fb_quit_tos&) { sendBack(player); }),
    on([](Player& player, const m_family_forbidden_fb_reward_tos&) {
      if (waiting(player, kForbiddenReward)) collect(player, kForbiddenReward);
      sendBack(player);  // also whoever came after the victory
    }),
    whenCollected(kForbiddenReward,
                  [](Player& player, const Collected&) {
                    // Answered here and not in the request, so that the client hears of it
                    // whenever the reward is collected.
                    player.send(m_family_forbidden_fb_reward_toc{});
                    sendFamilyActivities(player);
                  }),
};

}  // namespace
}  // namespace practice
