// Teams last while their members are online. Who comes back within five minutes, or before his instance is
// over, has kept the place.
// Who has not chosen otherwise agrees to every invitation and application, as companions do.
#include "practice/social/teams.h"

#include "gamecore/proto/team.h"
#include "practice/companions.h"
#include "practice/services/settings.h"
#include "practice/social/friends.h"

namespace practice {
namespace {

// Counts those who are there; teamOf leaves out members who are away.
constexpr std::size_t kLargestTeam = 15;
constexpr std::uint8_t kApplication = 0, kInvitation = 1;
constexpr std::uint8_t kApply = 1, kAccept = 2;
constexpr std::uint8_t kNewMember = 1, kKnownMember = 3;
constexpr int kJoinsByItself = 1, kNoTeams = 2;  // of the setting AUTO_TEAM

struct TeamPlace {
  // The founder has the team's id here, later players an id drawn when they join, companions
  // INT32_MAX.
  int order = 0;                         // of those who are there, the first leads
  std::vector<p_team_request> requests;  // that wait for this player's answer
  std::vector<double> shielded;
  // While it is set, teamOf leaves him out although his role still bears the team's id.
  std::int32_t keptUntil = 0;  // after a lost connection; 0: he is there
};

TeamPlace& placeOf(Player& player) { return player.kept<TeamPlace>(); }
int teamIdOf(Player& player) { return player.role().base.team_id; }

// Team 0 is no team. Requests, shielded players and keptUntil stay as they are.
void setTeam(Player& player, int teamId, int order = 0) {
  player.role().base.team_id = teamId;
  placeOf(player).order = order;
  showLooks(player);
}

// The leader is not stored anywhere: whoever comes first in teamOf leads. A leader who loses his
// connection is followed by the next in order, and leads again if he returns in time, since his
// order is kept.
bool leadsTeam(Player& player) {
  const std::vector<Player*> team = teamOf(player);
  return !team.empty() && team.front() == &player;
}

// Refuses the asker himself, too, so callers can count on two different players.
Player& onlinePlayer(Player& asker, double roleId) {
  Player* other = asker.server.online(roleId);
  require(other && other != &asker, "对方不在线");
  return *other;
}

// Since onlinePlayer refuses the asker, a leader can neither kick himself nor pass the lead to
// himself.
Player& memberLedBy(Player& leader, double roleId) {
  require(leadsTeam(leader), "只有队长才能这样做");
  Player& member = onlinePlayer(leader, roleId);
  require(teamIdOf(member) == teamIdOf(leader), "对方不在队伍中");
  return member;
}

// Reads is_leader from the team as it is at this moment, so a change of order or place must be
// made before the member is described. Power beyond the range of the 32-bit field is capped at
// INT32_MAX.
p_team_role describeMember(Player& member) {
  const p_role& role = member.role();
  return {.role_id = member.id(),
          .family_id = role.base.family_id,
          .sex = role.base.sex,
          .map_id = role.pos.map_id,
          .level = static_cast<std::int16_t>(member.level()),
          .is_leader = leadsTeam(member),
          .category = static_cast<std::uint8_t>(member.category()),
          .combat_power = static_cast<std::int32_t>(std::min<std::int64_t>(totalPower(member), INT32_MAX)),
          .role_name = member.name()};
}

std::vector<p_team_role> describeTeam(Player& player) {
  std::vector<p_team_role> members;
  for (Player* member : teamOf(player)) members.push_back(describeMember(*member));
  return members;
}

// Reaches the player himself as well if he is there, and nobody if he has no team.
void tellTeam(Player& player, const auto& message) {
  for (Player* member : teamOf(player)) member->send(message);
}

// --- Coming together ---

bool mayAsk(Player& from, Player& to) {
  return !hasBlocked(to, from.id()) && std::ranges::count(placeOf(to).shielded, from.id()) == 0;
}

/// False when the receiver doesn't want to hear of it, or knows already.
bool fileRequest(Player& from, Player& to, std::uint8_t type, p_team_request& filed) {
  // Filled in even if the request is then turned away, because applyOrAnswer sends it back to the
  // applicant either way.
  filed = {from.id(),
           static_cast<std::int16_t>(from.level()),
           static_cast<std::uint8_t>(from.category()),
           type,
           teamIdOf(from),
           from.name()};
  std::vector<p_team_request>& requests = placeOf(to).requests;
  // One waiting request for each asker, whatever its type: while his invitation waits, his
  // application isn't filed.
  if (!mayAsk(from, to) || std::ranges::count(requests, from.id(), &p_team_request::role_id)) return false;
  requests.push_back(filed);
  return true;
}

/// With the last request goes the icon that announces them.
void dropRequests(Player& player, const std::function<bool(const p_team_request&)>& isDone) {
  auto& requests = placeOf(player).requests;
  // Silent when nothing was erased or when others still wait.
  if (std::erase_if(requests, isDone) > 0 && requests.empty()) player.send(m_team_request_list_toc{});
}

p_team_request takeRequest(Player& player, double roleId, std::uint8_t type) {
  const auto& requests = placeOf(player).requests;
  const auto waiting = std::ranges::find(requests, roleId, &p_team_request::role_id);
  // The type must match, so an application can't be taken up as an invitation.
  require(waiting != requests.end() && waiting->type == type, "请求已失效");
  // A copy, because dropRequests erases the entry that the iterator points to.
  const p_team_request request = *waiting;
  dropRequests(player, [roleId](const p_team_request& one) { return one.role_id == roleId; });
  return request;
}

/// Refuses for a player who wants no teams. True when his client need not ask him.
bool agreesByItself(Player& player, Player& asker) {
  // With kNoTeams the asker is refused outright, with kJoinsByItself he is let in unless blocked
  // or shielded, and with any other choice the request is filed for an answer.
  const int choice = settingOf(player, SettingConstants::AUTO_TEAM);
  require(choice != kNoTeams, "对方拒绝组队");
  return choice == kJoinsByItself && mayAsk(asker, player);
}

void createTeam(Player& player, const m_team_create_tos&) {
  require(teamIdOf(player) == 0, "你已经有队伍了");
  // One number serves as the team's id and as the founder's order.
  const int team = player.server.characters.newItemId();
  setTeam(player, team, team);
  player.send(m_team_create_toc{describeTeam(player)});
}

// The inviter need not lead, nor have a team yet: joinTeam takes the team of whoever it is given
// and founds one if there is none.
void inviteToTeam(Player& player, const m_team_invite_tos& ask) {
  Player& guest = onlinePlayer(player, ask.role_id);
  require(teamIdOf(guest) == 0, "对方已经有队伍了");
  m_team_invite_toc invitation;
  if (agreesByItself(guest, player))
    joinTeam(player, guest);
  else if (fileRequest(player, guest, kInvitation, invitation.team_req))
    guest.send(invitation);
  // Sent whether or not the guest has heard of it, so a blocked inviter sees no difference. The
  // flag tells this answer from an invitation.
  player.send(m_team_invite_toc{.return_self = true});
}

void acceptInvitation(Player& player, const m_team_accept_tos& ask) {
  // The request is used up first, even if one of the next steps refuses.
  takeRequest(player, ask.role_id, kInvitation);
  require(teamIdOf(player) == 0, "你已经有队伍了");
  // Joins the team that the inviter has now; the team id in the request is not looked at.
  joinTeam(onlinePlayer(player, ask.role_id), player);
}

void refuseInvitation(Player& player, const m_team_refuse_tos& ask) {
  takeRequest(player, ask.role_id, kInvitation);
  // The refusal stands without the host, who is told only if he is online.
  if (Player* host = player.server.online(ask.role_id))
    host->send(m_team_refuse_toc{player.id(), player.name()});
}

// One message serves both sides: kApply files an application, and any other type answers one that
// waits. Of the answers only kAccept lets the applicant in, but he is told of either.
void applyOrAnswer(Player& player, const m_team_apply_tos& ask) {
  m_team_apply_toc reply{.role_id = ask.role_id, .op_type = ask.op_type};
  if (ask.op_type == kApply) {
    // The applicant may name any member; the request goes to whoever leads.
    const std::vector<Player*> team = teamOf(onlinePlayer(player, ask.role_id));
    require(teamIdOf(player) == 0, "你已经有队伍了");
    require(!team.empty(), "对方没有队伍");
    Player& leader = *team.front();
    if (agreesByItself(leader, player)) {
      joinTeam(leader, player);
      // Nobody has to answer any more, so the applicant reads his own request as accepted.
      reply.op_type = kAccept;
      return player.send(reply);
    }
    if (fileRequest(player, leader, kApplication, reply.team_req)) leader.send(reply);
  } else {
    // Taken before the applicant is looked up, so the application of somebody who has gone offline
    // is cleared away, too.
    reply.team_req = takeRequest(player, ask.role_id, kApplication);
    Player& applicant = onlinePlayer(player, ask.role_id);
    // Must come before the reply is sent: if the team is full or he has joined another, joinTeam
    // refuses and he isn't told that he was accepted.
    if (ask.op_type == kAccept) joinTeam(player, applicant);
    applicant.send(reply);
  }
  reply.return_self = true;
  player.send(reply);
}

void shieldRequests(Player& player, const m_team_shield_request_tos& ask) {
  // Only somebody whose request waits can be shielded. He can't file another afterwards, so his id
  // is not added twice.
  takeRequest(player, ask.target_role_id, ask.type);
  placeOf(player).shielded.push_back(ask.target_role_id);
}

// --- Leading and parting ---

/// Not of one who is still away: the others have read that he left.
void tellOfMyself(Player& member) {
  if (placeOf(member).keptUntil == 0)
    tellTeam(member, m_team_member_update_toc{kKnownMember, describeMember(member)});
}

void passLead(Player& player, const m_team_change_leader_tos& ask) {
  Player& heir = memberLedBy(player, ask.role_id);
  // Exchanging the two numbers leaves the others where they are: with orders 10, 20 and 30,
  // passing the lead from the first to the last makes the heir 10 and the old leader 30.
  std::swap(placeOf(player).order, placeOf(heir).order);
  // Both are described after the exchange, so that each shows the right is_leader.
  tellOfMyself(player);
  tellOfMyself(heir);
}

/// Somebody else may lead now.
void tellWhoLeads(const std::vector<Player*>& team) {
  if (!team.empty()) tellOfMyself(*team.front());
}

void leaveTeam(Player& player) {
  if (teamIdOf(player) == 0) return;
  // Gathered while he still belongs to the team; once setTeam has run, teamOf gives him an empty
  // list.
  std::vector<Player*> others = teamOf(player);
  // Goes out before he is taken out, so that he reads it himself, too.
  tellTeam(player, m_team_leave_toc{.role_id = player.id(), .role_name = player.name()});
  setTeam(player, 0);
  std::erase(others, &player);
  tellWhoLeads(others);
}

// His role keeps the team's id; only keptUntil marks him as away.
void keepTeamPlace(Player& player) {
  placeOf(player).keptUntil =
      std::max(player.now() + 5 * kMinute, player.instance ? player.instance->endTime : 0);
  // He is already marked as away, so this reaches only those who remain.
  tellTeam(player, m_team_leave_toc{.role_id = player.id(), .role_name = player.name()});
  tellWhoLeads(teamOf(player));
}

// Runs at every login, also for those without a team, and clears the mark in any case.
void returnToTeam(Player& player) {
  // Must be read before the mark is cleared; until then teamOf leaves him out.
  const std::vector<Player*> others = teamOf(player);
  // A mark of 0 counts as too late, too.
  const bool inTime = player.now() < std::exchange(placeOf(player).keptUntil, 0);
  // Forgets the old requests and shielded players along with the order.
  if (!inTime) placeOf(player) = {};
  // The team may have been disbanded while he was away, which sets his team id to 0.
  if (teamIdOf(player) == 0) return;
  // Those who are away don't count as members, so others may have filled the team in the meantime.
  if (!inTime || others.size() >= kLargestTeam) return setTeam(player, 0);
  // They have read that he left.
  for (Player* other : others) other->send(m_team_member_update_toc{kNewMember, describeMember(player)});
  tellTeam(player, m_team_auto_list_toc{describeTeam(player)});
}

void kickMember(Player& player, const m_team_kick_tos& ask) {
  Player& member = memberLedBy(player, ask.role_id);
  // Sent while he is still a member, so that he reads of it, too.
  tellTeam(player, m_team_kick_toc{.role_id = member.id(), .role_name = member.name()});
  setTeam(member, 0);
}

void disbandTeam(Player& player, const m_team_disband_tos&) {
  require(leadsTeam(player), "只有队长才能这样做");
  // Kept for the last loop, because the player's own team id is gone by then.
  const int team = teamIdOf(player);
  // The list is made once, before the loop, so taking members out doesn't disturb it.
  for (Player* member : teamOf(player)) {
    member->send(m_team_disband_toc{member == &player});
    setTeam(*member, 0);
  }
  // Members who are away are not in teamOf. Without this they would log in with the id of a team
  // that has ended.
  for (const auto& absent : player.server.characters.all())
    if (absent->role().base.team_id == team) absent->role().base.team_id = 0;
}

/// Plays in the other's team, or is expected back there. Companions don't count.
bool holdsPlaceWith(Player& other, Character& character) {
  // Looks at the character and its account name, because it may have no online player behind it.
  const p_role_base& base = character.role().base;
  return teamIdOf(other) != 0 && base.team_id == teamIdOf(other) && base.account_name != kCompanionAccount &&
         (other.server.online(base.role_id) || character.kept<TeamPlace>().keptUntil > other.now());
}

/// Companions are no team by themselves.
void partWithoutPlayers(Player& companion) {
  // Goes through all characters instead of teamOf, so that companions wait for a player whose
  // place is still kept.
  const auto holdsPlace = [&](const auto& character) { return holdsPlaceWith(companion, *character); };
  if (teamIdOf(companion) != 0 && std::ranges::none_of(companion.server.characters.all(), holdsPlace))
    setTeam(companion, 0);
}

// --- Looking around ---

void listNearbyTeams(Player& player, const m_team_query_tos&) {
  m_team_query_toc reply;
  for (Player* other : player.server.online()) {
    // Only leaders pass, which gives one entry for each team. A team whose leader is on another
    // map is not listed.
    if (!leadsTeam(*other) || other->role().pos.map_id != player.role().pos.map_id) continue;
    const p_team_role leader = describeMember(*other);
    reply.nearby_list.push_back({.team_id = teamIdOf(*other),
                                 .cur_team_number = static_cast<std::int32_t>(teamOf(*other).size()),
                                 .sum_team_number = kLargestTeam,
                                 .role_id = leader.role_id,
                                 .sex = leader.sex,
                                 .level = leader.level,
                                 .category = leader.category,
                                 .combat_power = leader.combat_power,
                                 .role_name = leader.role_name});
  }
  player.send(reply);
}

// Type 1 lists friends and any other type the player's family, in both cases only those online.
// Players who have a team already are listed with its id.
void listInvitables(Player& player, const m_team_can_invite_list_tos& ask) {
  constexpr int kAmongFriends = 1;
  const double family = player.role().base.family_id;
  m_team_can_invite_list_toc reply{ask.type};
  for (Player* other : player.server.online()) {
    const p_role_base& base = other->role().base;
    const bool listed = ask.type == kAmongFriends
                            ? std::ranges::count(relationsOf(player, kFriends), base.role_id) > 0
                            : family != 0 && base.family_id == family;
    if (listed && other != &player)
      reply.on_list.push_back({base.role_id, static_cast<std::uint8_t>(other->category()),
                               static_cast<std::int16_t>(other->level()), base.team_id, base.family_id,
                               base.role_name, base.family_name});
  }
  player.send(reply);
}

const Answers teamRules = {
    on(createTeam),
    on(inviteToTeam),
    on(acceptInvitation),
    on(refuseInvitation),
    on(applyOrAnswer),
    on(shieldRequests),
    on(passLead),
    on(kickMember),
    on(disbandTeam),
    on(listNearbyTeams),
    on(listInvitables),
    on([](Player& player, const m_team_leave_tos&) { leaveTeam(player); }),
    on([](Player& player, const m_team_auto_list_tos&) {
      player.send(m_team_auto_list_toc{describeTeam(player)});
    }),
    on([](Player& player, const m_team_request_list_tos&) {
      player.send(m_team_request_list_toc{placeOf(player).requests});
    }),
    // With each level, too.
    whenDid(Deeds::power, [](Player& player, const Deed&) { tellOfMyself(player); }),
    when([](Player& player, const Renamed&) { tellOfMyself(player); }),
    whenLoggingOut(keepTeamPlace),
    whenLoggedIn(returnToTeam),
    everyCompanionSecond(partWithoutPlayers),

    command("team-invite [COMPANION]",
            [](Player& player, const Words& words) {
              player.server.companion(words.number(0, 0)).ask(m_team_invite_tos{player.id()});
            }),
    command("team-apply [COMPANION]",
            [](Player& player, const Words& words) {
              player.server.companion(words.number(0, 0)).ask(m_team_apply_tos{player.id(), kApply});
            }),
};

}  // namespace

// Built anew on each call from the players online, so callers hold a snapshot that later changes
// don't touch.
std::vector<Player*> teamOf(Player& player) {
  if (teamIdOf(player) == 0) return {};
  std::vector<Player*> team = player.server.online();
  std::erase_if(team, [&](Player* other) {
    return teamIdOf(*other) != teamIdOf(player) || placeOf(*other).keptUntil != 0;
  });
  // Companions share one order; being stable, the sort leaves them as they stand in the online
  // list.
  std::ranges::stable_sort(team, {}, [](Player* member) { return placeOf(*member).order; });
  return team;
}

// Works without a team, too, and then gives only the player. He always comes last, whatever his
// order.
std::vector<Player*> companyOf(Player& player) {
  std::vector<Player*> company = teamOf(player);
  std::erase_if(company, [&](Player* member) { return member == &player || member->map != player.map; });
  company.push_back(&player);
  return company;
}

std::vector<double> sharersWith(Player& killer, const Monster& monster) {
  std::vector<double> sharers = {killer.id()};
  for (Player* member : companyOf(killer))
    if (member != &killer && !member->isCompanion()) sharers.push_back(member->id());
  // Adds those who fought the monster but are not on a map now. Whoever is still playing was
  // either added above or is on another map.
  for (const double role : monster.fighters) {
    const auto fighter = killer.server.characters.find(role);
    const Player* player = killer.server.online(role);
    const bool isAway = !player || !player->map;  // whoever has left may be on another map of this kind
    // He must still hold a place in the killer's team, and the position kept in his role must be
    // on a map with the same number.
    if (fighter && isAway && role != killer.id() && holdsPlaceWith(killer, *fighter) &&
        fighter->role().pos.map_id == killer.role().pos.map_id)
      sharers.push_back(role);
  }
  return sharers;
}

void joinTeam(Player& leader, Player& newcomer) {
  require(teamIdOf(newcomer) == 0, "对方已经有队伍了");
  // Passes for a leader without a team, whose list is empty.
  require(teamOf(leader).size() < kLargestTeam, "队伍人数已满");
  // Comes after both checks, so a refusal leaves no newly founded team behind.
  if (teamIdOf(leader) == 0) createTeam(leader, {});
  // Sent before the newcomer is put in: the message reaches only the older members, and he gets
  // the whole list below.
  tellTeam(leader, m_team_member_update_toc{kNewMember, describeMember(newcomer)});
  // INT32_MAX keeps a companion behind the players, so it doesn't lead while one of them is there.
  setTeam(newcomer, teamIdOf(leader),
          newcomer.isCompanion() ? INT32_MAX : newcomer.server.characters.newItemId());
  newcomer.send(m_team_auto_list_toc{describeTeam(newcomer)});
  // Other invitations are void now, since acceptInvitation refuses whoever has a team.
  dropRequests(newcomer, [](const p_team_request& one) { return one.type == kInvitation; });
}

}  // namespace practice
