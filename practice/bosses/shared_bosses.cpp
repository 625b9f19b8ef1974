// The ladder of bosses that everybody fights together: each fights alone, and the health is shared.
#include "practice/bosses/shared_bosses.h"

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/sharesrv_boss.h"
#include "gamecore/proto/map_actor.h"
#include "gamecore/proto/sharesrv_boss.h"
#include "practice/earned.h"
#include "practice/fight.h"
#include "practice/instances/copies.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Times are in seconds, so a challenge takes 14400 of them, or four hours, to come back.
constexpr int kSharedChallenges = 3, kChallengeRecovery = 4 * 60 * kMinute;
// The values go to the client as they are, from 0 to 2.
enum SharedStatus : std::uint8_t { sharedLocked, sharedChallenged, sharedCleared };

// The health of a boss is not stored anywhere: `sharedHealth` derives it from these damages.
// Whoever changes the ranks changes the health, and clearing them heals the boss fully.
struct SharedBossDamage {
  std::map<int, std::vector<p_share_boss_rank>> ranks;  // by boss, the highest first
};
// `recoverAt` is when the next used challenge comes back. It is set when the first is used and
// goes to 0 once `used` is back at 0.
struct SharedBossPlayer {
  int used = 0, recoverAt = 0;
  bool hasGift = false;  // that of the next challenge already
  Claimed claimed;
};
// The boss stays null on maps of other kinds, which is how the handler of wounds tells them apart.
struct SharedBossFight {
  const SharesrvBossRow* boss = nullptr;
};

// Returns the kept list itself, so that callers can add to it or clear it. A boss nobody has hurt
// gets an empty one.
std::vector<p_share_boss_rank>& sharedRanks(Server& server, int fbId) {
  return server.shared().kept<SharedBossDamage>().ranks[fbId];
}

int sharedHealth(Server& server, const SharesrvBossRow& boss) {
  // Health travels as a 32-bit number, so a boss with 5,000,000,000 counts as one with
  // 2,147,483,647. The subtraction itself is done in 64 bits.
  std::int64_t health = std::min<std::int64_t>(found(gameconfig::monsterVO[boss.boss_id]).hp, INT32_MAX);
  for (const p_share_boss_rank& rank : sharedRanks(server, boss.fb_id)) health -= rank.damage;
  return static_cast<int>(health);
}

// Looks one step back only, by `fb_id`, so these ids must follow each other without gaps. If boss
// 1 is down and boss 2 has 500 left, then 1 is cleared, 2 can be challenged and 3 is locked. The
// first has no row before it and is open from the start.
SharedStatus sharedStatus(Server& server, const SharesrvBossRow& boss) {
  const SharesrvBossRow* before = gameconfig::sharesrv_boss[boss.fb_id - 1];
  if (before && sharedHealth(server, *before) > 0) return sharedLocked;
  return sharedHealth(server, boss) > 0 ? sharedChallenged : sharedCleared;
}

// The answer to a request and the unasked update have the same fields, so the message type is the
// only thing that varies.
template <class Message>
void sendSharedBosses(Player& player) {
  std::vector<p_share_boss_info> bosses;
  const SharedBossPlayer& mine = player.kept<SharedBossPlayer>();
  for (const SharesrvBossRow& boss : gameconfig::sharesrv_boss) {
    p_share_boss_info info{boss.fb_id, sharedHealth(player.server, boss), sharedStatus(player.server, boss),
                           mine.claimed.contains(boss.fb_id)};
    for (const p_share_boss_rank& rank : sharedRanks(player.server, boss.fb_id)) {
      // A player who has done no damage is not in the ranks, and `my_rank` keeps its default.
      if (rank.role_id == player.id()) info.my_rank = rank.rank_id;
      if (rank.rank_id <= 4) info.top_ranks.push_back(rank);
    }
    bosses.push_back(info);
  }
  player.send(Message{static_cast<std::int16_t>(kSharedChallenges - mine.used), kSharedChallenges,
                      mine.recoverAt, bosses});
}

void announceSharedBosses(Server& server) {
  for (Player* player : server.clients()) sendSharedBosses<m_sharesrv_boss_update_toc>(*player);
}

void hurtSharedBoss(Player& player, const SharesrvBossRow& boss, std::int64_t damage) {
  // No more is credited than the boss has left: a blow of 900 against 500 counts as 500. This
  // keeps the shared health from falling below 0, and lets callers pass a huge number to mean all
  // the rest.
  const auto dealt = static_cast<int>(std::min<std::int64_t>(damage, sharedHealth(player.server, boss)));
  addDamage(sharedRanks(player.server, boss.fb_id), player.id(), player.name(), dealt);
}

// Spends one challenge for a fight as well as for a sweep. All conditions are checked before
// anything is counted or given, so a refusal costs nothing.
const SharesrvBossRow& useSharedChallenge(Player& player, int fbId) {
  const SharesrvBossRow& boss = found(gameconfig::sharesrv_boss[fbId]);
  SharedBossPlayer& mine = player.kept<SharedBossPlayer>();
  requireLevel(player, 70);
  require(sharedStatus(player.server, boss) == sharedChallenged, "请先通关之前的BOSS");
  require(mine.used < kSharedChallenges, "挑战次数不足");
  // The clock starts with the first used challenge only. Using a second one while it runs doesn't
  // put off the first one's return.
  if (mine.used++ == 0) mine.recoverAt = player.now() + kChallengeRecovery;
  did(player, "challengedSharedBoss");
  // A returned challenge has had its entry reward already, so it is skipped once and the mark is
  // cleared in the same step.
  if (!std::exchange(mine.hasGift, false)) give(player, thingsOf(player, boss.enter_reward));
  // The companions take part whenever a player does.
  for (Player* companion : player.server.companions())
    hurtSharedBoss(*companion, boss, sharedHealth(player.server, boss) / 100 * player.server.roll(2, 8));
  return boss;
}

/// Two companions fight the same boss elsewhere. They leave the last blow to the player.
void shareTheFight(Map& map) {
  // There is no check for null, so the boss must be in the map's state before `onSecond` is set to
  // this function.
  const SharesrvBossRow& boss = *map.state<SharedBossFight>().boss;
  if (map.monstersAlive() == 0) return;
  for (const int index : {0, 1}) {
    // With a `max_hp` of 1,000,000 a blow is 2,000 to 6,000. One that would use up the shared
    // health is dropped altogether, not shortened.
    const auto damage = static_cast<std::int64_t>(map.monsters.front().info.max_hp / 1000) * map.roll(2, 6);
    if (damage < sharedHealth(map.server, boss)) hurtSharedBoss(map.server.companion(index), boss, damage);
  }
  // Brings the monster on this map in line with the shared health, which fights on other maps and
  // sweeps lower too.
  showHealthLeft(map, sharedHealth(map.server, boss));
}

void enterSharedBoss(Player& player, const m_sharesrv_boss_enter_tos& ask) {
  // The map is opened before the challenge is used, so a refusal here doesn't cost one.
  Map& map = openInstance(player, found(gameconfig::sharesrv_boss[ask.fb_id]).map_id, 2 * kMinute);
  const SharesrvBossRow& boss = useSharedChallenge(player, ask.fb_id);
  payForRun(player, map.id);
  // The row belongs to the config table and not to this function, so the state and the callbacks
  // below can hold on to it after the return.
  map.state<SharedBossFight>().boss = &boss;
  const gameconfig::Tile lair = gameconfig::tiles(boss.born_pos).at(0);
  // The monster starts with what all others have left of it, not with its full health.
  found(map.spawn(boss.boss_id, {lair.x, lair.y}, false)).info.hp = sharedHealth(player.server, boss);
  map.onEnter = [&boss](Player& entrant) {
    entrant.send(m_sharesrv_boss_enter_toc{boss.fb_id, entrant.map->endTime});
  };
  map.onSecond = shareTheFight;
  map.onCleared = [&boss](Player& killer) {
    endRun(killer, boss.map_id);
    // Credits the killer with whatever remains, so that the shared health reaches exactly 0 and
    // the next boss opens, even if the blows counted so far fall short.
    hurtSharedBoss(killer, boss, INT32_MAX);
    announceSharedBosses(killer.server);
    killer.map->endIn(8);
  };
  map.onLeave = [](Player& leaver) { announceSharedBosses(leaver.server); };
  sendTo(player, map);
}

void sweepSharedBoss(Player& player, const m_sharesrv_boss_sweep_tos& ask) {
  constexpr int blows = 60;
  require(player.role().attr.tequan_vip > 0, "开通至尊特权即可一键扫荡");
  // The challenge is used before the damage is worked out, so the companions' share comes off
  // first. A `max_attack` of 1,000 makes 60,000 damage, of which no more counts than the boss has
  // left.
  hurtSharedBoss(player, useSharedChallenge(player, ask.fb_id),
                 std::int64_t{blows} * player.role().fight.max_attack);
  player.send(m_sharesrv_boss_sweep_toc{});
  announceSharedBosses(player.server);
}

void claimSharedBoss(Player& player, const m_sharesrv_boss_reward_tos& ask) {
  const SharesrvBossRow& boss = found(gameconfig::sharesrv_boss[ask.fb_id]);
  requireLevel(player, boss.pass_reward_level, boss.pass_reward_grade);
  claim(player, player.kept<SharedBossPlayer>().claimed, boss.fb_id,
        sharedStatus(player.server, boss) == sharedCleared, thingsOf(player, boss.pass_reward));
  player.send(m_sharesrv_boss_reward_toc{boss.fb_id, 1});
}

// --- The last boss comes back each day, or nobody could fight any more once all have fallen ---

const SharesrvBossRow& lastSharedBoss() {
  // The result is dereferenced at once, so the table must have at least one row.
  return *std::ranges::max_element(gameconfig::sharesrv_boss, {}, &SharesrvBossRow::fb_id);
}

/// Its reward could only be claimed after its next fall.
void deliverLastSharedBoss(Player& player) {
  claimReached(std::array{lastSharedBoss().fb_id}, [&](int fbId) { claimSharedBoss(player, {fbId}); });
}

void reviveLastSharedBoss(Server& server, const ServerNewDay&) {
  // A last boss that still stands, or is still locked, keeps its ranks and lost health into the
  // new day.
  if (sharedStatus(server, lastSharedBoss()) != sharedCleared) return;
  sharedRanks(server, lastSharedBoss().fb_id).clear();
  announceSharedBosses(server);
}

void recoverSharedChallenge(Player& player) {
  SharedBossPlayer& mine = player.kept<SharedBossPlayer>();
  if (mine.used == 0 || mine.recoverAt > player.now()) return;
  // The next time is counted from the last one, not from now, so that time away isn't lost. With 3
  // used, a first return due at 10:00 and a login at 19:00, those of 10:00, 14:00 and 18:00 come
  // back in three calls, a second apart.
  mine.recoverAt = --mine.used > 0 ? mine.recoverAt + kChallengeRecovery : 0;
  sendSharedBosses<m_sharesrv_boss_update_toc>(player);
}

void returnSharedChallenge(Player& player, const EntryReturned& entry) {
  if (gameconfig::sharedBossesOfMap[entry.mapId].empty()) return;
  SharedBossPlayer& mine = player.kept<SharedBossPlayer>();
  // The entry reward was given when the challenge was used and is not taken back, so the next one
  // must go without it.
  mine.hasGift = true;
  if (--mine.used == 0) mine.recoverAt = 0;
}

const Answers sharedBosses = {
    on([](Player& player, const m_sharesrv_boss_list_tos&) {
      sendSharedBosses<m_sharesrv_boss_list_toc>(player);
    }),
    on(enterSharedBoss),
    on(sweepSharedBoss),
    on(claimSharedBoss),
    whenDayEnds(deliverLastSharedBoss),
    when(reviveLastSharedBoss),
    everySecond(recoverSharedChallenge),
    when(returnSharedChallenge),
    when([](Player& player, const Wounded& blow) {
      // Blows count toward the ranks as they land, so a fight that is broken off still wears the
      // boss down for everybody.
      if (const auto* boss = player.map ? player.map->state<SharedBossFight>().boss : nullptr)
        hurtSharedBoss(player, *boss, blow.damage);
    }),
};

}  // namespace

// Inserting may move the whole vector, so `own` is taken anew from `insert`. The stable sort keeps
// a fighter who draws level behind those already at that damage. Places then run from 1 without
// gaps or ties.
void addDamage(std::vector<p_share_boss_rank>& ranks, double role, const std::string& name,
               std::int32_t damage) {
  auto own = std::ranges::find(ranks, role, &p_share_boss_rank::role_id);
  if (own == ranks.end()) own = ranks.insert(own, {.role_id = role, .role_name = name});
  own->damage += damage;
  std::ranges::stable_sort(ranks, std::greater(), &p_share_boss_rank::damage);
  std::int16_t place = 0;
  for (p_share_boss_rank& rank : ranks) rank.rank_id = ++place;
}

void showHealthLeft(Map& map, std::int32_t health) {
  if (map.monstersAlive() == 0) return;
  p_map_monster& shown = map.monsters.front().info;
  // At least 1 is shown even when others have used up the shared health, since the monster here
  // must still be struck down for `onCleared` to run.
  shown.hp = std::max(health, 1);
  map.tell(m_map_actor_change_toc{.actor_type = kMonster,
                                  .actor_id = static_cast<double>(shown.monsterid),
                                  .changes = {{1, static_cast<std::int32_t>(shown.hp)}}});
}

}  // namespace practice
