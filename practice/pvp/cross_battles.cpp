// The teams of three against three, with companions as team mates, and the chest map.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/cross_collect.h"
#include "gamecore/proto/cross_server.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/provisional/pvp.h"
#include "gamecore/proto/records/unsent.h"
#include "practice/missions/gathering.h"
#include "practice/pvp/trio_match.h"
#include "practice/social/mail.h"

namespace practice {
namespace {

constexpr int kChestMap = 12004, kHonorScore = 6, kIronChest = 20000031, kCopperChest = 20000032;
// The type of team that outlives its matches; `startTrioMatch` clears the record of other types.
constexpr std::uint8_t kTrio = 4;

// Each member keeps a copy of the team, and `tellTrio` brings the copies in line. A `team_id` of 0
// means no team.
struct TrioState {
  p_cross_4v4_team team;
  int streak = 0;
  // Also tells one sign-up from another: a waiting timer acts only if it finds the time it was set
  // for.
  std::int32_t enterTime = 0;  // 0: not matching
};
struct TrioMatches {
  int count = 0;
};

// A snapshot taken on joining; the team's record carries these values, not a link to the player.
p_cross_4v4_member trioMember(Player& player) {
  return {.role_id = player.id(),
          .sex = static_cast<std::uint8_t>(player.sex()),
          .role_level = static_cast<std::int16_t>(player.level()),
          .category = static_cast<std::uint8_t>(player.category()),
          .role_name = player.name(),
          .skin = onMap(player).skin};
}

p_cross_4v4_team trioOf(Player& captain, std::uint8_t type) {
  // The team goes by its captain's id, which is why a join or a refusal can find the captain by
  // `team_id`.
  return {.team_id = captain.id(),
          .team_type = type,
          .owner_id = captain.id(),
          .team_name = captain.name() + "的战队",
          .member_list = {trioMember(captain)}};
}

p_cross_4v4_team& myTrio(Player& player) { return player.kept<TrioState>().team; }

// Shared by creating and joining, so that neither can overwrite a team the player already has.
void requireNoTrio(Player& player) {
  requireLevel(player, 120);
  require(myTrio(player).team_id == 0, "你已经在战队中");
}

/// Runs work for each member whom somebody plays, online or not.
void forTrio(Player& player, const std::function<void(Player&)>& work) {
  // Walks a copy of the list, because the work may change the record it comes from: `parted`
  // empties it. Companions are passed over, as they keep no team record.
  for (const p_cross_4v4_member& member : std::vector(myTrio(player).member_list))
    player.server.visit(member.role_id, [&work](Player& one) {
      if (!one.isCompanion()) work(one);
    });
}

/// Every member keeps the same record of the team.
template <class News>
void tellTrio(Player& player) {
  // Callers change the player's own record first, and this spreads it. It is copied before the
  // loop because the player's record is among those written.
  const p_cross_4v4_team team = myTrio(player);
  forTrio(player, [&team](Player& member) { member.send(News{0, myTrio(member) = team}); });
}

void stopMatching(Player& player) {
  // With the time at 0, a timer from `signUpTrio` no longer finds its own and does nothing.
  forTrio(player, [](Player& member) { member.kept<TrioState>().enterTime = 0; });
}

void parted(Player& member) {
  // Team and matching time go back to their defaults; only the streak outlives the team.
  member.kept<TrioState>() = {.streak = member.kept<TrioState>().streak};
  member.send(m_cross_4v4_team_leave_toc{});
}

void sendTrios(Player& player, const m_cross_4v4_team_info_tos&) {
  m_cross_4v4_team_info_toc info{0, player.kept<TrioState>().streak, player.today<TrioMatches>().count,
                                 myTrio(player)};
  // Each companion is offered as the captain of a team, which `joinTrio` makes up when somebody
  // joins.
  for (Player* captain : player.server.companions())
    info.team_list.push_back({captain->id(), 1, 0, trioOf(*captain, kTrio).team_name});
  player.send(info);
}

void joinTrio(Player& player, const m_cross_4v4_team_join_tos& ask) {
  requireNoTrio(player);
  Player& captain = found(player.server.online(ask.team_id));
  // A companion's team is new and needs no invitation. A player's is copied from his record.
  p_cross_4v4_team team = captain.isCompanion() ? trioOf(captain, kTrio) : myTrio(captain);
  if (!captain.isCompanion())
    require(std::erase(team.invite_list, player.id()) > 0 && team.member_list.size() < 3, "邀请已失效");
  team.member_list.push_back(trioMember(player));
  // Written before `tellTrio`, which reads the team from this player and hands it to everybody in
  // it, the captain included.
  myTrio(player) = team;
  tellTrio<m_cross_4v4_team_join_toc>(player);
}

void inviteToTrio(Player& player, const m_cross_4v4_team_invite_tos& ask) {
  require(player.server.online(ask.invit_roleid), "对方拒绝了加入你的战队");  // family members are no players
  Player& guest = *player.server.online(ask.invit_roleid);
  auto& members = myTrio(player).member_list;
  // Only the owner invites, and only while there is room: with 2 members a third may come, with 3
  // nobody.
  require(myTrio(player).owner_id == player.id() && members.size() < 3, Error::badRequest);
  const bool isMember = std::ranges::count(members, guest.id(), &p_cross_4v4_member::role_id) > 0;
  // A companion may be in several teams at once, since it keeps no record of them; a player must
  // be free.
  require(!isMember && (guest.isCompanion() || myTrio(guest).team_id == 0), "对方已在战队中");
  const m_cross_4v4_team_invite_toc invitation{0, player.id(), player.name()};
  player.send(invitation);
  // A player has to answer, so the invitation waits in the captain's record until `joinTrio` or
  // `refuseTrio` takes it out. A companion joins at once, below.
  if (!guest.isCompanion()) {
    std::vector<double>& invited = myTrio(player).invite_list;
    // Inviting again repeats the message but stores the guest once.
    if (std::ranges::count(invited, guest.id()) == 0) invited.push_back(guest.id());
    return guest.send(invitation);
  }
  members.push_back(trioMember(guest));
  tellTrio<m_cross_4v4_team_join_toc>(player);
}

void refuseTrio(Player& player, const m_cross_4v4_team_refuse_tos& ask) {
  Player* captain = player.server.online(ask.team_id);
  // Without an invitation to withdraw, the refusal is dropped silently; otherwise both sides are
  // told.
  if (!captain || std::erase(myTrio(*captain).invite_list, player.id()) == 0) return;
  for (Player* one : {captain, &player})
    one->send(m_cross_4v4_team_refuse_toc{0, player.id(), player.name()});
}

/// Without its captain a team is over.
void leaveTrio(Player& player) {
  const p_cross_4v4_team team = myTrio(player);
  // The captain is on the list himself, so this parts him along with the others.
  if (team.owner_id == player.id()) return forTrio(player, parted);
  // The steps need this order. Matching stops while the list is whole; then the shortened team
  // goes to those who remain; the player's own record, from which it is read, is emptied last.
  stopMatching(player);
  std::erase_if(myTrio(player).member_list, [&](const auto& one) { return one.role_id == player.id(); });
  tellTrio<m_cross_4v4_team_kick_toc>(player);
  parted(player);
}

void kickFromTrio(Player& player, const m_cross_4v4_team_kick_tos& ask) {
  require(myTrio(player).owner_id == player.id() && ask.kick_id != player.id(), Error::badRequest);
  // Before the removal, so that the one who is kicked stops matching too.
  stopMatching(player);
  std::erase_if(myTrio(player).member_list,
                [&](const auto& member) { return member.role_id == ask.kick_id; });
  player.server.visit(ask.kick_id, [&](Player& kicked) {
    // He is off the list by now and has to be visited by himself. Comparing the teams keeps an id
    // from outside this team from losing its own.
    if (!kicked.isCompanion() && myTrio(kicked).team_id == myTrio(player).team_id) parted(kicked);
  });
  tellTrio<m_cross_4v4_team_kick_toc>(player);
}

// The highest step reached counts: 4 wins give 10, 7 give 30, 12 give 50.
int honorOfStreak(int won) { return won >= 10 ? 50 : won >= 5 ? 30 : won >= 3 ? 10 : 0; }

void endTrioMatch(Player& player, TrioResult result) {
  int& streak = player.kept<TrioState>().streak;
  // A draw ends the streak just as a loss does. A fifth win in a row gives 100 + 30 = 130 honor
  // and 500,000 experience, a loss 30 and 150,000.
  streak = result == TrioResult::won ? streak + 1 : 0;
  const int base = result == TrioResult::won     ? 100
                   : result == TrioResult::drawn ? 60
                                                 : 30,
            exp = base * 5000, honor = base + honorOfStreak(streak);
  give(player, {score(kHonorScore, honor), experience(exp)});
  // The items travel in the letter; the message below only lists them for the result window.
  sendLetter(player, "跨服3V3奖励", "这是你在本场比赛中获得的道具。", {item(1110040, 5)});
  player.send(m_cross_4v4_game_end_toc{
      0, static_cast<std::uint8_t>(result), honor, exp, {{.prop_id = 1110040, .prop_num = 5}}});
}

// Turns the refusal into an answer, so that a mate who can't come now is left out and the match
// still starts.
bool isFreeToFight(Player& mate) {
  try {
    if (!mate.isCompanion()) requireOpenGround(mate);
    return true;
  } catch (const Refusal&) {
    return false;
  }
}

void startTrioMatch(Player& player) {
  std::vector<Player*> mates;
  // Members who are offline or busy are passed over. The player is left out too, as
  // `playTrioMatch` takes him separately.
  for (const p_cross_4v4_member& member : myTrio(player).member_list)
    if (Player* mate = player.server.online(member.role_id); mate && mate != &player && isFreeToFight(*mate))
      mates.push_back(mate);
  playTrioMatch(player, mates, endTrioMatch);
  // Only now, since the mates were read from this record.
  if (myTrio(player).team_type != kTrio) myTrio(player) = {};
  // Added after the match is set up, just so that the day's count covers him as well.
  mates.push_back(&player);
  for (Player* fighter : mates) ++fighter->today<TrioMatches>().count;
}

void signUpTrio(Player& player, const m_cross_4v4_team_ready_tos&) {
  constexpr int wait = 5;
  require(myTrio(player).team_id != 0, Error::badRequest);
  // Signing up at second 1000 sets 1005 for everybody. After a cancel and a new sign-up at 1002
  // the records say 1007, so the timer that fires at 1005 does nothing.
  const std::int32_t enterTime = player.now() + wait;
  forTrio(player, [enterTime](Player& member) {
    member.kept<TrioState>().enterTime = enterTime;
    member.send(m_cross_4v4_team_ready_toc{0, enterTime});
  });
  player.after(wait, [enterTime](Player& fighter) {
    if (fighter.kept<TrioState>().enterTime != enterTime) return;
    // Before the match starts, so that a second timer for the same second finds 0 and can't start
    // another.
    stopMatching(fighter);
    startTrioMatch(fighter);
  });
}

// --- The chest map ---

struct ChestHunt {
  m_cross_collect_num_toc counts;
  // Only iron chests are kept here; a copper one is never looked up again.
  std::map<int, MapCell> iron;   // by monster id
  std::vector<MapCell> emptied;  // where iron chests will stand again
  // Times of the next boss and the next chests; 0 until the first refresh.
  std::int32_t bossAt = 0, chestsAt = 0;
};

const CrossCollectRow& chestRules() { return found(gameconfig::crossCollect[1]); }

void placeIronChest(Map& map, MapCell cell) {
  map.state<ChestHunt>().iron[placeGatherable(map, kIronChest, cell).monsterid] = cell;
}

void sendChestTimes(Player& player) {
  const ChestHunt& hunt = found(player.map).state<ChestHunt>();
  player.send(m_cross_collect_info_toc{0, player.map->endTime, hunt.bossAt, hunt.chestsAt});
}

// Runs every second but mostly ends at the early return; players hear the times only when one has
// moved.
void refreshChestMap(Map& map) {
  constexpr int boss = 12004001, bossEvery = 5 * kMinute, chestsEvery = 2 * kMinute;
  constexpr MapCell lair{70, 89};
  ChestHunt& hunt = map.state<ChestHunt>();
  const auto now = static_cast<std::int32_t>(map.server.now());
  const bool bossDue = hunt.bossAt <= now, chestsDue = hunt.chestsAt <= now;
  if (!bossDue && !chestsDue) return;
  if (bossDue) {
    // The first refresh finds `bossAt` at 0 and merely sets the time, so the first boss comes five
    // minutes after opening. While monsters live no other is added, and the next chance is five
    // minutes later.
    if (hunt.bossAt != 0 && map.monstersAlive() == 0) map.spawn(boss, lair, false);
    hunt.bossAt = now + bossEvery;
  }
  if (chestsDue) {
    // The list is emptied as it is read, so each chest returns once. One opened just after a
    // refresh waits almost two minutes.
    for (const MapCell cell : std::exchange(hunt.emptied, {})) placeIronChest(map, cell);
    hunt.chestsAt = now + chestsEvery;
  }
  for (Player* player : map.players) sendChestTimes(*player);
}

void enterChestMap(Player& player, const m_cross_server_enter_tos&) {
  Map& map = openInstance(player, kChestMap, 30 * kMinute);
  for (const auto [x, y] : gameconfig::tiles(chestRules().collect_point1)) placeIronChest(map, {x, y});
  for (const auto [x, y] : gameconfig::tiles(chestRules().copper_collect_point1))
    placeGatherable(map, kCopperChest, {x, y});
  // Called once by hand so that both times are set before `onEnter` sends them to the player;
  // `sendTo` therefore comes last.
  refreshChestMap(map);
  map.onSecond = refreshChestMap;
  map.onEnter = [](Player& hunter) {
    hunter.send(m_cross_collect_camp_toc{.camp = 1});
    hunter.send(hunter.map->state<ChestHunt>().counts);
    sendChestTimes(hunter);
  };
  sendTo(player, map);
}

void limitChests(Player& player, const Gathering& start) {
  const m_cross_collect_num_toc& counts = player.map->state<ChestHunt>().counts;
  // Checked when gathering starts, against what was finished: with a limit of 10, the tenth chest
  // may still be begun and the eleventh not. Other things pass both checks.
  require(start.typeId != kIronChest || counts.num2 < chestRules().box_limit_num, "铁宝箱采集次数已满");
  require(start.typeId != kCopperChest || counts.num1 < chestRules().copper_box_limit_num,
          "铜宝箱采集次数已满");
}

void countChest(Player& player, Gathered& chest) {
  if (chest.typeId != kIronChest && chest.typeId != kCopperChest) return;
  // The counts live in the map's state, so a newly opened map begins at zero again.
  ChestHunt& hunt = player.map->state<ChestHunt>();
  ++(chest.typeId == kIronChest ? hunt.counts.num2 : hunt.counts.num1);
  // Written into the event itself, which is how the reward gets back to whoever raised it.
  chest.yield = {score(kHonorScore, chest.typeId == kIronChest ? 5 : 15)};
  // Takes the chest out of `iron` and remembers its cell for the next refresh. A copper chest
  // isn't found there, so it doesn't come back.
  if (const auto emptied = hunt.iron.extract(chest.monsterId)) hunt.emptied.push_back(emptied.mapped());
  removeGatherable(*player.map, chest.monsterId);
  player.send(hunt.counts);
}

// Entering and quitting are messages shared by several maps, so `onIf` picks the answer by
// `map_id`.
const Answers crossBattles = {
    on(sendTrios),
    on([](Player& player, const m_cross_4v4_team_create_tos& ask) {
      requireNoTrio(player);
      player.send(m_cross_4v4_team_create_toc{0, myTrio(player) = trioOf(player, ask.type)});
    }),
    on(joinTrio),
    on(inviteToTrio),
    on(refuseTrio),
    on(kickFromTrio),
    on([](Player& player, const m_cross_4v4_team_leave_tos&) { leaveTrio(player); }),
    on(signUpTrio, refusedIn<m_cross_4v4_team_ready_toc>),
    on([](Player& player, const m_cross_4v4_team_cancel_tos&) {
      stopMatching(player);
      forTrio(player, [](Player& member) { member.send(m_cross_4v4_team_cancel_toc{}); });
    }),
    onIf([](Player&, const m_cross_server_enter_tos& ask) { return ask.map_id == kChestMap; }, enterChestMap),
    onIf([](Player&, const m_cross_server_quit_tos& ask) { return ask.map_id == kChestMap; },
         [](Player& player, const m_cross_server_quit_tos&) { sendBack(player); }),
    onIf([](Player&, const m_cross_server_quit_tos& ask) { return ask.map_id == kTrioArena; },
         [](Player& player, const m_cross_server_quit_tos&) { leaveTrioMatch(player); }),
    on([](Player& player, const m_cross_collect_info_tos&) { sendChestTimes(player); }),
    when(limitChests),
    when(countChest),
};

}  // namespace
}  // namespace practice
