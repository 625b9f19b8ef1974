// The guard instance. Every wave is a few monsters that march from right to left past the guards.
#include <cmath>

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/fengmoling.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/monster_wave.h"
#include "gamecore/config/tables/td_fb.h"
#include "gamecore/proto/copy.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/monster.h"
#include "gamecore/proto/td.h"
#include "practice/fight.h"
#include "practice/instances/copies.h"
#include "practice/missions/mission.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Runs a defence in a private map: the player sets guards with tokens, may inspire them, and
// starts the waves. From then on fightWaves calls itself again every half second, letting guards
// shoot, invaders march and new waves in until the last invader is gone. Guards, waves and losses
// live in the map's m_td_info_toc, which is also what the client is sent. Experience from kills
// gathers on the player instead, outlives the map, and must be claimed before the next run.
constexpr int kGuardMap = 52102, kFirstInvader = 52102001, kInvaders = 4, kWaveSeconds = 3, kFreeTokens = 8;
// From the gate at 27 to the goal at 7 are 20 steps of half a second, so the foremost invader
// needs ten seconds.
constexpr int kInvadersGate = 27, kInvadersGoal = 7, kInvadersLane = 20, kGuardReach = 6;  // cells
constexpr int kInspirable = 1, kFullyInspired = 2;
constexpr Deeds::Name kGuardRun = "guardRun";

struct GuardExperience {
  int waiting = 0;
};
struct GuardTokens {
  // Recorded when a guard is placed, so that a returned entry can hand the same tokens back.
  Things placed;         // as guards in this run
  bool hasFree = false;  // those of the next run already
};

const TdFbRow& guardRules() { return found(gameconfig::tdFb[kGuardMap]); }
int guardWaves() { return static_cast<int>(gameconfig::wavesOfMap[kGuardMap].size()); }
bool isGuarding(Player& player) { return player.map && player.map->id == kGuardMap; }

m_td_info_toc& guardRun(Player& player) {
  // Handlers that go through here are refused outside the guard map, before they touch any state.
  require(isGuarding(player), Error::badRequest);
  return player.map->state<m_td_info_toc>();
}

bool isOver(Map& map) {
  // wave_num counts the waves already sent, so a pause with no invaders between two waves isn't
  // the end.
  return map.state<m_td_info_toc>().wave_num == guardWaves() && map.monstersAlive() == 0;
}

void sendGuardInfo(Player& player) {
  // This is a copy, so filling in the map and the experience doesn't alter the run's state.
  // Outside the map an empty run is sent with the experience still waiting.
  m_td_info_toc info = isGuarding(player) ? guardRun(player) : m_td_info_toc{};
  info.map_id = kGuardMap;
  info.got_exp = player.kept<GuardExperience>().waiting;
  player.send(info);
}

/// Guards are not among the map's monsters: they stand still, and nobody fights them.
void showGuard(Player& player, const p_plant_info& guard) {
  const MonsterVoRow& row = found(gameconfig::monsterVO[guard.monster_type]);
  p_map_monster shown{.monsterid = guard.id, .monster_type = row.type, .typeid_ = row.typeid_};
  shown.hp = shown.max_hp = static_cast<double>(row.hp);
  shown.roleid = player.id();
  shown.monster_name = row.displayName;
  shown.pos = posOf({guard.tx, guard.ty});
  player.send(m_monster_enter_toc{.monsters = {shown}});
}

void enterGuardMap(Player& player, const m_copy_enter_tos&) {
  Map& map = openInstance(player, kGuardMap, 15 * kMinute);
  // A new run would mix its experience with the old, so the old must be claimed first. This and
  // the check for room come before the entry is used up.
  require(player.kept<GuardExperience>().waiting == 0, "请先领取上次的经验");
  const Things tokens = {item(guardRules().itemid1, kFreeTokens)};
  require(hasRoom(player, tokens), Error::bagFull);
  useEntry(player, kGuardMap);
  // Has to be read before did() raises the count, or no run would be the first.
  const bool first = total(player, kGuardRun) == 0;
  did(player, kGuardRun);
  // Clears the tokens recorded for the last run and, in the same step, learns whether the free
  // ones for this run are already in the bag.
  if (!std::exchange(player.kept<GuardTokens>(), {}).hasFree) give(player, tokens);
  map.onEnter = [first](Player& entrant) {
    sendGuardInfo(entrant);
    // Since guards aren't among the map's monsters, whoever enters must be shown them from the
    // list; this matters when a player comes back to a run under way.
    for (const p_plant_info& guard : guardRun(entrant).plant_list) showGuard(entrant, guard);
    entrant.send(m_td_enter_toc{first});
    if (isOver(*entrant.map)) entrant.send(m_td_monster_over_toc{});
  };
  map.onKill = [](Player& killer, Monster&) {
    // The whole sum is split evenly over the invaders: 4000 for 10 waves of 4 is 100 a kill. The
    // division is whole, so a remainder is lost.
    killer.kept<GuardExperience>().waiting += guardRules().total_exp / (guardWaves() * kInvaders);
  };
  sendTo(player, map);
}

void placeGuard(Player& player, const m_td_plant_tos& ask) {
  const TdFbRow& rules = guardRules();
  auto& guards = guardRun(player).plant_list;
  // The guard stands where the player stands; the request names only its type.
  const p_pos at = player.role().pos.pos;
  const bool low = ask.type == rules.help_npc1;
  require(low || ask.type == rules.help_npc2, Error::badRequest);
  require(std::ssize(guards) < rules.max_num, "守卫数量已达上限");
  // One guard to a cell. This is checked before the token is paid.
  require(
      std::ranges::none_of(guards, [&](const auto& guard) { return guard.tx == at.tx && guard.ty == at.ty; }),
      "这里已经有守卫了");
  const Thing token = item(low ? rules.itemid1 : rules.itemid2);
  pay(player, {token});
  player.kept<GuardTokens>().placed.push_back(token);
  // The high guard is placed as fully inspired already, so inspireGuard refuses it.
  guards.push_back({player.map->newId(), 0, ask.type, at.tx, at.ty, low ? kInspirable : kFullyInspired});
  showGuard(player, guards.back());
  player.send(m_td_plant_toc{ask.type, guards.back().id});
  sendGuardInfo(player);
}

void inspireGuard(Player& player, const m_td_plant_upgrade_tos& ask) {
  auto& guards = guardRun(player).plant_list;
  const auto guard = std::ranges::find(guards, ask.id, &p_plant_info::id);
  require(guard != guards.end() && guard->can_upgrade == kInspirable, "所选守卫不可鼓舞");
  // Inspiring costs nothing here. With 10 a time and a limit of 100, the tenth makes the guard
  // evolve.
  guard->exp += guardRules().each_exp;
  const bool evolves = guard->exp >= guardRules().max_exp;
  if (evolves) {
    // The client is told to remove the old figure, and the guard gets a new id in the same step,
    // because it reappears as a monster of another type.
    player.send(m_map_slice_enter_toc{.del_monsters = {std::exchange(guard->id, player.map->newId())}});
    // The type rises by one or two, and with it the rank that guardShoots works out from the type:
    // a low guard of rank 1 becomes rank 2 or 3.
    guard->monster_type += player.server.roll(1, 2);
    guard->can_upgrade = kFullyInspired;
    showGuard(player, *guard);
  }
  sendGuardInfo(player);
  player.send(m_td_plant_upgrade_toc{guard->id, evolves ? 2 : 1, guard->monster_type});
}

// --- The waves ---

/// It strikes the invader in its reach that has come farthest. A low guard needs eight shots, a high one two.
void guardShoots(Player& player, const p_plant_info& guard) {
  constexpr std::uint8_t loss = 2;
  constexpr std::int16_t fireball = 406, lightning = 408;
  Map& map = *player.map;
  const p_pos from = posOf({guard.tx, guard.ty});
  // Takes the first living invader in reach. That is the one farthest along as long as
  // map.monsters keeps the order of spawning, where earlier waves and the front of a wave come
  // first.
  const auto invader = std::ranges::find_if(map.monsters, [&](const Monster& one) {
    return one.alive && distance(one.info.pos, from) <= kGuardReach;
  });
  if (invader == map.monsters.end()) return;
  p_map_monster& hit = invader->info;
  const int rank = guard.monster_type - guardRules().help_npc1 + 1;
  // Each rank is worth an eighth of the full health, rounded up so that no sliver is left: of 100,
  // rank 1 takes 13 and kills with the eighth shot, rank 2 takes 25 and kills with the fourth.
  const double damage = std::ceil(hit.max_hp * rank / 8), id = hit.monsterid;
  hit.hp = std::max(hit.hp - damage, 0.0);
  player.send(
      m_fight_attack_toc{.skillid = rank == 1 ? fireball : lightning,
                         .src_id = static_cast<double>(guard.id),
                         .src_type = kMonster,
                         .dest_id = id,
                         .dest_type = kMonster,
                         .dir = direction(from, hit.pos),
                         .result = {{id, kMonster, hit.pos.tx, hit.pos.ty, hit.hp, 0, loss, damage}}});
  // The shot is sent before the kill, so the client sees the hit first. The health was cut off at
  // 0 above, which makes this comparison exact. The kill adds to the waiting experience through
  // onKill.
  if (hit.hp == 0) map.kill(*invader, player, 0);
}

void marchInvaders(Map& map, m_td_info_toc& run) {
  for (Monster& invader : map.monsters) {
    if (!invader.alive) continue;
    // An invader that reached the goal on the last step is counted as lost on this one. The loop
    // goes on after the removal and so relies on the entry staying in map.monsters.
    if (invader.info.pos.tx <= kInvadersGoal) {
      ++run.lost_num;
      invader.wait = 0;
      map.remove(invader);
      continue;
    }
    const p_pos& pos = invader.info.pos = posOf({invader.info.pos.tx - 1, invader.info.pos.ty});
    map.tell(m_monster_walk_toc{.monsterid = invader.info.monsterid, .point = {pos.tx, pos.ty}});
  }
}

void sendWave(Map& map, m_td_info_toc& run) {
  // Types go up by two: the first wave is 52102001, the second 52102003. The increment makes
  // wave_num the number of waves sent, which isOver relies on.
  const int type = kFirstInvader + 2 * run.wave_num++;
  for (int i = 0; i < kInvaders; ++i) {
    // The four start in a zigzag at (27, 20), (28, 22), (29, 20) and (30, 22).
    const MapCell start{kInvadersGate + i, kInvadersLane + i % 2 * 2};
    // A wave whose type has no row uses the monster of the first wave.
    Monster& invader = found(map.spawn(gameconfig::monsterVO[type] ? type : kFirstInvader, start, false));
    invader.info.pos = posOf(start);
    invader.wait = kHour;  // it only marches
    map.tell(m_monster_enter_toc{{invader.info}});
  }
}

/// Every half second the invaders take a step, and half of the guards shoot.
void fightWaves(Map& map, int beat) {
  // The invaders wait for a player who has lost the connection.
  if (map.players.empty()) return map.after(1, [beat](Map& map) { fightWaves(map, beat); });
  Player& player = *map.players.front();
  m_td_info_toc& run = guardRun(player);
  const int before = player.kept<GuardExperience>().waiting;
  // Even beats take guards 0, 2, 4 and odd beats 1, 3, 5, so a guard shoots once a second.
  for (std::size_t i = beat % 2; i < run.plant_list.size(); i += 2) guardShoots(player, run.plant_list[i]);
  marchInvaders(map, run);
  // Every sixth beat, which is three seconds, starting with beat 0. The wave comes after the
  // march, so new invaders stay at the gate until the next beat.
  const bool newWave = beat % (2 * kWaveSeconds) == 0 && run.wave_num < guardWaves();
  if (newWave) sendWave(map, run);
  // Shots may have killed, which shows as a change in the waiting experience; otherwise nothing in
  // the info is worth sending.
  if (newWave || player.kept<GuardExperience>().waiting != before) sendGuardInfo(player);
  if (!isOver(map)) return map.after(0.5, [beat](Map& map) { fightWaves(map, beat + 1); });
  did(player, Deeds::clearedInstance, 1, kGuardMap);
  player.send(m_td_monster_over_toc{});
  player.send(m_td_end_toc{kGuardMap, player.kept<GuardExperience>().waiting});
}

void startWaves(Player& player, const m_td_start_tos&) {
  // A second start is ignored; it would set a second chain of beats going beside the first.
  if (std::exchange(guardRun(player).is_start, 1)) return;
  // The time is set anew from the start of the waves, and must be set before endTime is sent as
  // the countdown.
  player.map->endIn(10 * kMinute);
  player.send(m_td_start_toc{});
  player.send(m_map_option_toc{.countdown = player.map->endTime});
  fightWaves(*player.map, 0);
}

// --- The experience ---

void claimGuardExperience(Player& player, const m_td_exp_tos& ask) {
  int& waiting = player.kept<GuardExperience>().waiting;
  const int multiple = ask.mult == 2 ? 2 : 1;
  require(waiting > 0, Error::claimedOrUnearned);
  require(multiple == 1 || player.vip() > 0, "VIP等级不足");
  // Paid before the experience is taken, so a refusal leaves it waiting.
  if (multiple == 2) pay(player, {anyGold(gameconfig::numbers(guardRules().mult1).at(1))});
  // Takes the sum and leaves 0 in one step, so a second claim is refused. A waiting 300 claimed
  // twofold gives 600.
  const int gained = multiple * std::exchange(waiting, 0);
  give(player, {experience(gained)});
  player.send(m_td_exp_toc{kGuardMap, gained});
}

void sweepGuardMap(Player& player, const m_copy_sweep_tos& ask) {
  const FengmolingRow& way = found(gameconfig::fengmoling[ask.sweep_type]);
  require(player.role().attr.tequan_vip > 0, "开通至尊特权即可快速完成");
  Things cost = {anyGold(gameconfig::numbers(way.weituo_item).at(1))};
  if (way.cost2) cost.push_back(item(way.cost2, way.cost_num2));
  // The price goes along with the entry, a fixed amount of gold and, where the row names one, an
  // item as well.
  useEntry(player, kGuardMap, cost);
  give(player, {experience(2 * way.exp)});
  // Both deeds are counted as for a run that was played, so missions see no difference.
  did(player, kGuardRun);
  did(player, Deeds::clearedInstance, 1, kGuardMap);
  player.send(m_copy_sweep_toc{
      .action_type = ask.action_type, .muti_times = 2, .map_id = kGuardMap, .exp = 2 * way.exp});
}

const Answers guardInstance = {
    onIf([](Player&, const m_copy_enter_tos& ask) { return ask.map_id == kGuardMap; }, enterGuardMap),
    onIf([](Player&, const m_copy_sweep_tos& ask) { return ask.map_id == kGuardMap; }, sweepGuardMap),
    on([](Player& player, const m_td_info_tos&) { sendGuardInfo(player); }),
    on(placeGuard),
    on(inspireGuard),
    on(startWaves),
    on(claimGuardExperience),
    // What the lost run has brought so far goes with it, but for the tokens.
    when([](Player& player, const EntryReturned& entry) {
      if (entry.mapId != kGuardMap) return;
      player.kept<GuardExperience>().waiting = 0;
      // Placed tokens are given back and the others are still in the bag. Of 8 with 3 placed, 3
      // return and the player has 8 again, so hasFree keeps the next entry from giving more.
      give(player, std::exchange(player.kept<GuardTokens>(), {.hasFree = true}).placed);
    }),
    missionsCountToday(115, kGuardRun),
};

}  // namespace
}  // namespace practice
