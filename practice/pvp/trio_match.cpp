/*
 * Runs a match of three against three in an instance of its own, filling empty places with
 * fighters made up from the rivals table. The roster in TrioMatch is the shared record: its
 * entries give each fighter's side, starting cell and first opponent. Once a client has arrived
 * and the countdown is over, playSecond moves whoever isn't played by a client, through the same
 * requests that a client would send. Deaths, departures and the end of the time lead to
 * decideMatch, which takes the callback out of the state, so that a match is decided once.
 */
#include "practice/pvp/trio_match.h"

#include <algorithm>

#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/proto/move.h"
#include "gamecore/proto/provisional/pvp.h"
#include "practice/characters/revival.h"
#include "practice/fight.h"
#include "practice/pvp/rivals.h"
#include "practice/skills/skill.h"

namespace practice {
namespace {

// Written to the roster as team_id. Neither may be 0, which sideOf returns for strangers.
constexpr std::uint8_t kHomeSide = 1, kAwaySide = 2;
constexpr int kSideSize = 3, kCellsASecond = 3;
constexpr int kCountdown = 6, kLyingDead = 2, kShowingResult = 8;  // seconds
constexpr double kShareOfAttack = 0.6;  // of the client's, so that a match lasts a while

// An empty `decided` marks a match that is over: playSecond stops and decideMatch does nothing
// more.
struct TrioMatch {
  m_cross_4v4_map_info_toc roster;
  std::vector<std::shared_ptr<Player>> madeUp;  // the map only points to its players
  double fightFrom = 0;                         // 0: no client has arrived
  std::function<void(Player&, TrioResult)> decided;
};

/// Somebody plays him, not the server.
bool isClient(Player& fighter) {
  // Compares the address and not just the id, so another Player object with the same id doesn't
  // pass for the one online.
  return !fighter.isCompanion() && fighter.server.online(fighter.id()) == &fighter;
}

/// 0 for who is not in the match.
std::uint8_t sideOf(Map& arena, double roleId) {
  const auto& roster = arena.state<TrioMatch>().roster.role_list;
  const auto entry = std::ranges::find(roster, roleId, &p_cross_4v4_map_role::role_id);
  return entry == roster.end() ? 0 : static_cast<std::uint8_t>(entry->team_id);
}

// --- Taking places ---

/// Puts the fighter on the roster and gives the cell where it starts.
MapCell enrol(Map& arena, Player& fighter, std::uint8_t side) {
  auto& roster = arena.state<TrioMatch>().roster.role_list;
  // Counted before the push, so the first of a side gets place 0. The order of enrolment also
  // decides who stands opposite whom.
  const auto place = static_cast<int>(std::ranges::count(roster, side, &p_cross_4v4_map_role::team_id));
  roster.push_back({fighter.id(), static_cast<double>(side), static_cast<std::int16_t>(fighter.level()), 0,
                    fighter.name()});
  constexpr MapCell wedge[kSideSize] = {{0, 0}, {2, -2}, {2, 3}};  // behind the first
  const auto [behind, aside] = wedge[place % kSideSize];
  const MapCell arrival = cellOf(arrivalOn(kTrioArena));
  // The sides mirror each other along tx. With the arrival at (50, 50), the second fighter at home
  // starts near (48, 48) and the second one away near (56, 48).
  return arena.near({arrival.tx + (side == kHomeSide ? -behind : 4 + behind), arrival.ty + aside}, 0);
}

// The fighter gets the client's own fight values, so it must be made after the client's attributes
// are refreshed. Only the life follows the rival's strength: of 10000, a rival of 0.9 gets 9000.
// The attack is cut to the same share for all made-up fighters.
void makeUpFighter(Map& arena, Player& client, const Rival& model, std::uint8_t side) {
  const Rival rival = rivalFor(client, model);
  const auto character = std::make_shared<Character>(arena.server.characters);
  character->turnTo(arena.server.now());
  p_role& role = character->role();
  role.base = {.role_id = rival.id, .sex = rival.sex, .role_name = rival.name};
  role.attr = {.role_id = rival.id, .level = rival.level, .category = rival.category};
  for (Player* companion : arena.server.companions())
    if (companion->category() == rival.category) role.attr.skin = companion->role().attr.skin;
  role.fight = client.role().fight;
  role.fight.buffs.clear();
  role.fight.hp = role.fight.max_hp = static_cast<int>(role.fight.max_hp * rival.strength);
  role.fight.mp = role.fight.max_mp = INT16_MAX;
  for (auto* attack : {&role.fight.min_attack, &role.fight.max_attack})
    *attack = static_cast<int>(*attack * kShareOfAttack);
  // Class 2 gets skill 201. fightOn looks up the skill by the same formula, so the two must agree.
  skillsOf(*character).skills.push_back({.skill_id = rival.category * 100 + 1, .cur_level = 1});

  // madeUp owns the fighter and has to keep it for as long as the map points to it. The base
  // record is filled in earlier because enrol reads the id, level and name.
  Player& fighter = *arena.state<TrioMatch>().madeUp.emplace_back(new Player(arena.server, character));
  role.pos = {.role_id = rival.id, .map_id = arena.id, .pos = posOf(enrol(arena, fighter, side))};
  fighter.instance = &arena;
  arena.enter(fighter);
}

// --- Fighting ---

std::vector<Player*> standingOf(Map& arena, std::uint8_t side) {
  std::vector<Player*> standing = arena.players;
  std::erase_if(standing,
                [&](Player* one) { return one->role().fight.hp <= 0 || sideOf(arena, one->id()) != side; });
  return standing;
}

/// Who is still loading the arena, or has lost his line there, fights on.
bool isBeaten(Map& arena, std::uint8_t side) {
  // Two passes: first those in arena.players, then whoever visitAll reaches besides them. One
  // living fighter of the side in either is enough.
  bool stands = !standingOf(arena, side).empty();
  arena.visitAll(
      [&](Player& one) { stands = stands || (one.role().fight.hp > 0 && sideOf(arena, one.id()) == side); });
  return !stands;
}

/// Null when that one has left.
Player* oppositeOf(Map& arena, Player& fighter) {
  const auto& roster = arena.state<TrioMatch>().roster.role_list;
  const auto place = std::ranges::find(roster, fighter.id(), &p_cross_4v4_map_role::role_id) - roster.begin();
  // Home fills entries 0 to 2 and away 3 to 5, so 1 faces 4, and 4 faces (4 + 3) % 6 = 1. This
  // needs home enrolled first and three on each side.
  return arena.find(roster[(place + kSideSize) % roster.size()].role_id);
}

void walkToward(Player& fighter, const p_pos& goal) {
  p_pos& pos = fighter.role().pos.pos;
  auto way = fighter.map->ways.findPath(pos.tx, pos.ty, goal.tx, goal.ty, false);
  // Without the goal's cell in the path, the fighter stops short of the foe instead of stepping
  // onto him.
  std::erase(way, cellOf(goal));
  m_move_walk_path_tos walk;
  // The path is taken from its back, where the next step lies. After at most three cells the
  // request holds all of them in walk_path, and the last one as tx and ty.
  for (int step = 0; step < kCellsASecond && !way.empty(); ++step, way.pop_back()) {
    pos = posOf(way.back());
    walk = {.tx = pos.tx, .ty = pos.ty, .walk_path = std::move(walk.walk_path)};
    walk.walk_path.insert(walk.walk_path.end(), {pos.tx, pos.ty});
  }
  if (!walk.walk_path.empty()) fighter.ask(walk);
}

/// Goes for whoever started opposite, and after that for the nearest, with the first skill of the class.
void fightOn(Map& arena, Player& fighter) {
  const auto foes = standingOf(arena, sideOf(arena, fighter.id()) == kHomeSide ? kAwaySide : kHomeSide);
  if (foes.empty() || fighter.role().fight.hp <= 0) return;
  const auto away = [&](Player* foe) { return distance(fighter.role().pos.pos, foe->role().pos.pos); };
  Player* foe = oppositeOf(arena, fighter);
  // The opposite one may have left, which gives null, or have fallen; neither is among the foes,
  // so the nearest takes his place.
  if (!std::ranges::count(foes, foe)) foe = std::ranges::min(foes, {}, away);
  const SkillVoRow& skill = found(gameconfig::skillVO[fighter.category() * 100 + 1]);
  const p_pos aim = foe->role().pos.pos;
  // A second goes either to walking or to striking, never both.
  if (away(foe) > skill.distance) return walkToward(fighter, aim);
  // Refilled before each attack, so a fighter led by the server doesn't run out of mana.
  fighter.role().fight.mp = fighter.role().fight.max_mp;
  fighter.ask(m_fight_attack_tos{static_cast<std::int16_t>(skill.sid), aim.tx, aim.ty, foe->id(), kPlayer});
}

void playSecond(Map& arena) {
  const TrioMatch& match = arena.state<TrioMatch>();
  if (!match.decided || match.fightFrom == 0 || arena.server.now() < match.fightFrom) return;
  // Companions who came as mates are led here too. The loop runs over a copy, as what a fighter
  // does may change arena.players.
  for (Player* fighter : std::vector(arena.players))
    if (!isClient(*fighter)) fightOn(arena, *fighter);
}

// --- The end ---

void decideMatch(Map& arena, TrioResult result) {
  // Emptied before the callbacks run, so a call from within one of them, or a later cause, finds
  // nothing left to decide.
  const auto decided = std::exchange(arena.state<TrioMatch>().decided, nullptr);
  if (!decided) return;
  arena.visitAll([&](Player& fighter) {
    if (!fighter.isCompanion()) decided(fighter, result);
  });
  arena.endIn(kShowingResult);
}

/// Clients count those who leave the map. Who is played by one stays to watch: the others no longer see him,
/// and he is counted on his own screen by a record of an opponent's kill.
void knockOut(Player& fallen) {
  Map& arena = *fallen.map;
  const TrioMatch& match = arena.state<TrioMatch>();
  if (isClient(fallen))
    fallen.send(m_cross_4v4_map_info_toc{0, match.roster.left_seconds, {match.roster.role_list.back()}});
  // Keeps the id and not the player, who may be gone two seconds later; find then gives null.
  arena.after(kLyingDead, [id = fallen.id()](Map& map) {
    Player* body = map.find(id);
    if (!body) return;
    if (isClient(*body)) return map.tell(m_map_quit_toc{.roleid = id}, body);
    body->isCompanion() ? sendBack(*body) : body->leaveMap();
  });
  // If both sides are beaten at once, this test comes first and the match counts as won.
  if (isBeaten(arena, kAwaySide)) decideMatch(arena, TrioResult::won);
  if (isBeaten(arena, kHomeSide)) decideMatch(arena, TrioResult::lost);
}

// Goes by the instance and not the map, which is why makeUpFighter sets it for its fighters as
// well.
bool isInTrioMatch(Player& player) { return player.instance && player.instance->id == kTrioArena; }

const Answers trioMatches = {
    when([](Player& player, const Looks& looks) {
      if (isInTrioMatch(player)) looks.role.battle_team = sideOf(*player.instance, player.id());
    }),
    when([](Player& player, const WinningFight&) {
      // In the arena the foes are players, whom the command's killing of monsters doesn't reach.
      if (!isInTrioMatch(player)) return;
      for (Player* foe : standingOf(*player.instance, kAwaySide))
        killPlayer(*foe, Killer::player, player.name());
    }),
};

}  // namespace

// Expects at most two mates, since a side has three places. The state is assigned before anybody
// enrols, because that replaces the roster.
void playTrioMatch(Player& client, const std::vector<Player*>& mates,
                   std::function<void(Player&, TrioResult)> decided) {
  Map& arena = openInstance(client, kTrioArena, 5 * kMinute);
  arena.state<Knockout>().on = true;
  arena.state<TrioMatch>() = {.roster = {0, arena.endTime}, .decided = std::move(decided)};

  std::vector<Player*> team = mates;
  team.insert(team.begin(), &client);
  for (Player* member : team) {
    refreshAttributes(*member, {.heal = true});
    sendTo(*member, arena, enrol(arena, *member, kHomeSide));
  }
  // A lone client gets entries 2 and 3 of the rivals, a pair only entry 3. The away side takes 4
  // to 6, so no rival appears twice and ids on the roster stay distinct.
  for (auto place = std::ssize(team); place < kSideSize; ++place)
    makeUpFighter(arena, client, rivals()[place + 1], kHomeSide);
  for (const Rival& rival : rivals().subspan(4, kSideSize)) makeUpFighter(arena, client, rival, kAwaySide);

  // Set after the made-up fighters have entered, so that they can't start the countdown.
  arena.onEnter = [](Player& fighter) {
    // Each arrival before the fight starts the six seconds anew: arrivals at 100 and 103 put the
    // start at 109, and a return at 150 leaves it there.
    TrioMatch& match = fighter.map->state<TrioMatch>();
    const double now = fighter.server.now();
    // Who comes back to a running match doesn't stop it.
    if (match.fightFrom == 0 || now < match.fightFrom)
      match.fightFrom = fighter.map->peaceUntil = now + kCountdown;
    fighter.send(match.roster);
  };
  arena.onSecond = playSecond;
  arena.onDeath = knockOut;
  arena.onTimeUp = [](Map& ended) {
    // Signed sizes, so the difference can be negative: one standing against two gives -1, a loss.
    const auto ahead = std::ssize(standingOf(ended, kHomeSide)) - std::ssize(standingOf(ended, kAwaySide));
    decideMatch(ended, ahead > 0 ? TrioResult::won : ahead < 0 ? TrioResult::lost : TrioResult::drawn);
  };
}

void leaveTrioMatch(Player& player) {
  if (!isInTrioMatch(player)) return;
  Map& arena = *player.instance;
  // The callback is copied and not taken out, so the leaver is told of his loss while the match
  // goes on for his mates. After a decision it is empty, and he isn't told twice.
  if (const auto decided = arena.state<TrioMatch>().decided) decided(player, TrioResult::lost);
  sendBack(player);
  // Tested after sendBack, when the leaver no longer counts as standing for his side.
  if (isBeaten(arena, kHomeSide)) decideMatch(arena, TrioResult::lost);
}

}  // namespace practice
