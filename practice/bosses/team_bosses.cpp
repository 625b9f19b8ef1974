// Boss teams. Companions keep two teams of each instance open, and come when a leader seeks teammates.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/team_boss.h"
#include "gamecore/proto/team_boss.h"
#include "gamecore/util/strings.h"
#include "practice/bosses/boss_rolls.h"
#include "practice/instances/copies.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Tells the client how to read a team message: as the player's own team, as a list to choose from,
// or as news of a single member.
enum TeamNews { ownBossTeam = 1, bossTeamList, memberChanged, memberLeft, teamBossEntries, memberJoined };
// Any operation without a name here ends up in the ready branch of `operateBossTeam` and counts as
// not ready.
enum TeamOp { getReady = 1, cancelReady, leaveTeam, startFight, seekTeammates = 7 };

/// Each player meets teams of their own.
struct BossTeams {
  // The teams last offered to the player. Joining looks the team up here, so one that was never
  // listed can't be joined.
  std::vector<p_team_info> listed;
  p_team_info mine;  // without members: none
};
struct TeamBossEntries {
  std::map<int, int> used;
};

// Companions are ready from the start, while a player has to say so. The head is made of two
// digits: category 2 and sex 1 give 21.
p_team_role_info bossTeamMember(Player& player, bool leads) {
  return {.role_id = player.id(),
          .is_leader = leads,
          .ready = player.isCompanion(),
          .power = static_cast<int>(player.role().fight.combat_power),
          .head = player.category() * 10 + player.sex(),
          .level = static_cast<std::int16_t>(player.level()),
          .role_name = player.name(),
          .skin = onMap(player).skin};
}

// `roleNum` holds two numbers, the fewest members a fight needs and then the size of a full team.
// The full size goes into `need_num`.
p_team_info newBossTeam(Player& leader, const TeamBossRow& row, int id) {
  return {.team_id = static_cast<double>(id),
          .leader_id = leader.id(),
          .fb_id = row.fbID,
          .need_num = static_cast<std::uint8_t>(gameconfig::numbers(row.roleNum).at(1)),
          .curr_num = 1,
          .leader_name = leader.name(),
          .roles = {bossTeamMember(leader, true)}};
}

/// A companion's team, which lacks only the player to begin.
p_team_info listedBossTeam(Server& server, const TeamBossRow& row, int id) {
  const auto companions = server.companions();
  // Ids count from 1, so team 1 is led by the first companion and team 2 by the second. There must
  // be at least as many companions as the highest id asked for.
  const auto leader = static_cast<std::size_t>(id) - 1;
  p_team_info team = newBossTeam(*companions[leader], row, id);
  const auto least = gameconfig::numbers(row.roleNum).at(0);
  // Stops one short of the least number. If 3 are needed, the leader gets one more companion and
  // the player is the third. The search for members wraps around at the end of the companions.
  for (std::size_t next = leader + 1; std::ssize(team.roles) + 1 < least; ++next)
    team.roles.push_back(bossTeamMember(*companions[next % companions.size()], false));
  team.curr_num = static_cast<std::uint8_t>(team.roles.size());
  return team;
}

// Gives the kept team itself, so callers can change it in place, and refuses if there is none.
p_team_info& myBossTeam(Player& player) {
  p_team_info& team = player.today<BossTeams>().mine;
  require(!team.roles.empty(), "你还没有队伍");
  return team;
}

void tellOfMember(Player& player, TeamNews news, const p_team_role_info& member) {
  // Works on a copy, because the roles are replaced by the one member the news is about. The kept
  // team must not lose the others.
  p_team_info team = myBossTeam(player);
  team.roles = {member};
  player.send(m_team_boss_info_toc{team.fb_id, news, {team}});
}

void sendTeamBossInfo(Player& player, const m_team_boss_info_tos& ask) {
  // An `fb_id` of 0 asks for the used entries alone. Any other also brings the teams of that
  // instance.
  m_team_boss_info_toc reply{ask.fb_id, ask.fb_id ? bossTeamList : teamBossEntries};
  for (const auto& [fbId, used] : player.today<TeamBossEntries>().used)
    reply.fb_times.push_back({fbId, used});
  if (ask.fb_id == 0) return player.send(reply);
  const TeamBossRow& row = found(gameconfig::teamBoss[ask.fb_id]);
  reply.team_info = {listedBossTeam(player.server, row, 1), listedBossTeam(player.server, row, 2)};
  reply.team_info[1].password = std::to_string(player.server.roll(1000, 9999));
  // The second team asks for a password and for half its leader's power, so a leader with 10,000
  // lets in those with 5,000.
  reply.team_info[1].power = reply.team_info[1].roles[0].power / 2;
  // Replaces the whole record, so the player's own team is dropped as well. `leaveTeam` relies on
  // this.
  player.today<BossTeams>() = {.listed = reply.team_info};
  player.send(reply);
}

// Both creating and joining end here. The team becomes the player's own only after every check, so
// a refusal leaves a former team in place.
void takeBossTeam(Player& player, p_team_info team) {
  const TeamBossRow& row = found(gameconfig::teamBoss[team.fb_id]);
  requireLevel(player, row.level, row.grade);
  require(player.server.serverDay() >= row.openDay, Error::notOpen);
  require(player.today<TeamBossEntries>().used[row.fbID] < row.dailyTimes, "今日次数已用完");
  player.send(m_team_boss_info_toc{team.fb_id, ownBossTeam, {player.today<BossTeams>().mine = team}});
}

void createBossTeam(Player& player, const m_team_boss_create_tos& ask) {
  // Ids 1 and 2 belong to the listed teams, so the player's own gets 3.
  p_team_info team = newBossTeam(player, found(gameconfig::teamBoss[ask.fb_id]), 3);
  team.power = ask.power;
  team.auto_start = ask.auto_start;
  takeBossTeam(player, team);
}

void joinBossTeam(Player& player, const m_team_boss_join_tos& ask) {
  const auto& listed = player.today<BossTeams>().listed;
  const auto wanted = std::ranges::find(listed, ask.team_id, &p_team_info::team_id);
  require(wanted != listed.end(), "队伍不存在");
  require(wanted->password == ask.password, "队伍密码错误");
  require(player.role().fight.combat_power >= wanted->power, "战力不足");
  // A copy, so the listed team stays as it was offered if the player is turned down below.
  p_team_info team = *wanted;
  team.roles.push_back(bossTeamMember(player, false));
  takeBossTeam(player, team);
}

/// The fight takes place in the boss's own chamber.
int chamberOf(const TeamBossRow& row) {
  return wholeNumber(found(gameconfig::monsterVO[row.bossid]).findMapName);
}

void startBossTeam(Player& player) {
  // Must be a copy: the kept team is cleared further down, yet its roles are needed at the end to
  // bring the members along.
  const p_team_info team = myBossTeam(player);
  const TeamBossRow& row = found(gameconfig::teamBoss[team.fb_id]);
  require(std::ssize(team.roles) >= gameconfig::numbers(row.roleNum).at(0), "队伍人数不足");
  const MonsterVoRow& boss = found(gameconfig::monsterVO[row.bossid]);
  Map& map = openTimedInstance(player, chamberOf(row), [](Player&) {});
  // A ticket of two numbers names an item and how many of it the run costs. With any other count
  // of numbers no item is asked for.
  const auto ticket = gameconfig::numbers(row.ticket);
  payForRun(player, map.id,
            ticket.size() == 2 ? Things{item(static_cast<int>(ticket[0]), ticket[1])} : Things{});
  // Counted only once the run is paid for, so a refusal before this point uses up no entry.
  ++player.today<TeamBossEntries>().used[row.fbID];
  player.today<BossTeams>() = {};

  map.spawn(boss.typeid_, {boss.findXPos, boss.findYPos}, false);
  map.onMonsterDied = [&row, &boss](Monster&, Player& killer) {
    const Thing prize = item(static_cast<int>(gameconfig::numbers(row.item).at(0)));
    // Collects those who are on the map when the boss dies, so a member who has left doesn't roll.
    // Companions take part in the roll but get no prize.
    std::set<double> team;
    killer.map->visitAll([&](Player& member) {
      team.insert(member.id());
      endRun(member, killer.map->id);
      if (!member.isCompanion()) give(member, {prize});
    });
    startRoll(killer, boss.DropShowId, team);
  };
  sendTo(player, map);
  // Who can't come now is told why, and the others go without him.
  for (const p_team_role_info& member : team.roles)
    if (Player* mate = player.server.online(member.role_id); mate && mate != &player)
      guarded(mate, "a team's fight", [&] { sendTo(*mate, map); });
}

// Adds one companion per request, the first who is not in the team yet and has the power asked
// for. If the team is full or nobody fits, nothing happens.
void callCompanion(Player& player) {
  p_team_info& team = myBossTeam(player);
  for (Player* companion : player.server.companions()) {
    const bool inTeam = std::ranges::count(team.roles, companion->id(), &p_team_role_info::role_id) > 0;
    if (inTeam || team.roles.size() >= team.need_num || companion->role().fight.combat_power < team.power)
      continue;
    tellOfMember(player, memberJoined, team.roles.emplace_back(bossTeamMember(*companion, false)));
    // The start is delayed by three seconds and looks the team up again, so if the player has left
    // by then it is refused.
    if (team.auto_start && team.roles.size() == team.need_num) player.after(3, startBossTeam);
    return;
  }
}

void operateBossTeam(Player& player, const m_team_boss_op_tos& ask) {
  p_team_info& team = myBossTeam(player);
  if (ask.op_type == leaveTeam) return sendTeamBossInfo(player, {team.fb_id});
  if (ask.op_type == startFight || ask.op_type == seekTeammates) {
    require(team.leader_id == player.id(), "只有队长可以操作");
    return ask.op_type == startFight ? startBossTeam(player) : callCompanion(player);
  }
  // The player is sure to be found: creating and joining both add him, and kicking can't remove
  // him, as only the leader may kick and never himself.
  p_team_role_info& me = *std::ranges::find(team.roles, player.id(), &p_team_role_info::role_id);
  me.ready = ask.op_type == getReady;
  tellOfMember(player, memberChanged, me);
  // Readiness is judged anew after three seconds, so taking it back in time stops the start. The
  // check for an empty team is needed because `all_of` is true for an empty list.
  player.after(3, [](Player& member) {
    const auto& roles = member.today<BossTeams>().mine.roles;
    if (!roles.empty() && std::ranges::all_of(roles, &p_team_role_info::ready)) startBossTeam(member);
  });
}

void kickFromBossTeam(Player& player, const m_team_boss_kick_tos& ask) {
  p_team_info& team = myBossTeam(player);
  const auto member = std::ranges::find(team.roles, ask.role_id, &p_team_role_info::role_id);
  require(team.leader_id == player.id() && member != team.roles.end() && !member->is_leader,
          Error::badRequest);
  // Has to come before the erase, after which `member` no longer points to the one removed.
  tellOfMember(player, memberLeft, *member);
  team.roles.erase(member);
  player.send(m_team_boss_kick_toc{ask.role_id});
}

const Answers teamBosses = {
    on(sendTeamBossInfo),
    on(createBossTeam),
    on(joinBossTeam),
    on(operateBossTeam),
    on(kickFromBossTeam),
    when([](Player& player, const EntryReturned& entry) {
      // The entry tells only its map, so the boss is found by comparing chambers. Entries marked
      // as counted are left alone.
      for (const TeamBossRow& row : gameconfig::teamBoss)
        if (!entry.isCounted && chamberOf(row) == entry.mapId)
          --player.today<TeamBossEntries>().used[row.fbID];
    }),
    whenNewDay([](Player& player) {
      // The empty request has an `fb_id` of 0, so the counts are sent and no teams are made.
      if (player.loggedIn) sendTeamBossInfo(player, {});
    }),
};

}  // namespace
}  // namespace practice
