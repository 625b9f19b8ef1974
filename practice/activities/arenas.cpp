// What happens on the maps of the gold celebration, the ghoul hall and the timed world boss.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/activity_boss_inspire.h"
#include "gamecore/proto/activity_boss.h"
#include "gamecore/proto/activity_ghoul_hall.h"
#include "gamecore/proto/activity_gold_celebration.h"
#include "gamecore/proto/map_actor.h"
#include "gamecore/proto/race.h"
#include "practice/activities/schedule.h"
#include "practice/contests.h"
#include "practice/fight.h"
#include "practice/rules.h"
#include "practice/social/mail.h"

namespace practice {
namespace {

// Prepares the maps of three activities when ActivityMapOpened is announced: an open function
// spawns monsters and installs the callbacks that drive the map from then on. The state of the
// celebration and of the ghoul hall sits in map.state. The boss's death and the bought
// inspirations are kept with the server and the player instead, stamped with the end time of the
// run, so that a new run makes them stale without a reset. Damage flows from Wounded into a
// contest, which is paid when the boss dies or the activity ends.
MapCell entryOf(int activity) {
  const ActivityRow& row = gameconfig::activity.at(activity);
  return {row.enterX, row.enterY};
}

// --- The gold celebration ---

constexpr int kCelebrationMonster = 990001020, kCelebrationMonsters = 6;

// The count in info starts at the number of monsters that openCelebration spawns. The two must
// agree, since the boss comes when the count reaches zero.
struct Celebration {
  m_activity_gold_celebration_info_toc info{kCelebrationMonsters};
  std::map<double, m_activity_gold_celebration_reward_toc> gains;  // by role
};

void tellCelebration(Map& map) {
  Celebration& party = map.state<Celebration>();
  map.tell(party.info);
  // Looking up a role without gains inserts an empty message, so a newcomer is told zeros.
  for (Player* player : map.players) player->send(party.gains[player->id()]);
}

// Every fighter that visitFighters hands over gets the full reward; it is not divided. The ingots
// are added when the dead monster is not one of the common kind, which means the boss.
void payForCelebration(Map& map, const Monster& monster) {
  constexpr int exp = 50000, fame = 10, ingots = 200;
  Things reward = {experience(exp), prestige(fame)};
  if (monster.info.typeid_ != kCelebrationMonster) reward.push_back(boundGold(ingots));
  map.visitFighters(monster, [&](Player& fighter) {
    auto& gains = map.state<Celebration>().gains[fighter.id()];
    // The message is rebuilt from its old totals: after a second kill it says 100000 experience
    // and 20 prestige.
    gains = {gains.exp + exp, gains.prestige + fame};
    give(fighter, reward);
  });
}

void openCelebration(Map& map, int id) {
  for (int i = 0; i < kCelebrationMonsters; ++i)
    map.spawn(kCelebrationMonster, map.near(entryOf(id), 4), false);
  map.onEnter = [id](Player& player) {
    player.send(m_activity_gold_celebration_end_time_toc{activityEnd(player.server, id)});
    tellCelebration(*player.map);
  };
  // Two stages share this callback. The boss is told apart first, because his death must not lower
  // the count of common monsters. When the sixth of those falls, status 1 is set and the boss
  // rises where it died; his own death sets status 2. Payment comes before tellCelebration so that
  // the totals told include this kill. The id is captured by value, as the callback outlives
  // openCelebration.
  map.onMonsterDied = [id](Monster& monster, Player& killer) {
    payForCelebration(*killer.map, monster);
    auto& info = killer.map->state<Celebration>().info;
    if (monster.info.typeid_ != kCelebrationMonster) {
      info.boss_status = 2;
    } else if (--info.monster_num == 0) {
      info.boss_status = 1;
      const auto boss = gameconfig::numbers(gameconfig::activity.at(id).activity_boss).at(0);
      killer.map->spawn(static_cast<int>(boss), cellOf(monster.info.pos), false);
    }
    tellCelebration(*killer.map);
  };
}

// --- The ghoul hall: whoever holds the ghoul's skill book when the time is over may keep it ---

struct GhoulHall {
  double holder = 0;  // 0: the ghoul
  std::string holderName;
  // Counts seconds in a row; onSecond sets it back to 0 once the holder is found in the hall
  // again.
  int secondsAway = 0;  // without a connection
};

// Category 2, for example, gives 2110207.
int ghoulBookFor(Player& player) { return 2110007 + 100 * player.category(); }  // a strong skill of the class

/// Also while his client loads the map, or may still come back.
bool staysIn(Map& hall, double role) {
  // For a role that is online the instance decides; for one that is not, whether the hall still
  // awaits him.
  const Player* player = hall.server.online(role);
  return player ? player->instance == &hall : hall.awaited.contains(role);
}

// The ghoul appears after the wait, and its killer becomes the holder. His death, his leaving or
// too long an absence brings the ghoul back, and the cycle starts again until time is up.
void openGhoulHall(Map& map, int id) {
  constexpr int wait = 20;
  const auto refresh = static_cast<std::int32_t>(map.server.now()) + wait;
  // Takes one player but tells his whole map, so an entry, too, repeats the state to everybody
  // there.
  const auto tell = [id, refresh](Player& player) {
    player.map->tell(m_activity_ghoul_hall_info_toc{refresh, activityEnd(player.server, id),
                                                    player.server.companion().name(),
                                                    player.map->state<GhoulHall>().holderName});
  };
  // The holder is cleared before the ghoul returns. Callers tell the hall afterwards, so that the
  // message carries an empty name.
  const auto release = [id](Map& hall) {
    constexpr int ghoul = 900005001;
    hall.state<GhoulHall>() = {};
    hall.spawn(ghoul, entryOf(id), false);
  };
  map.onEnter = tell;
  map.after(wait, release);
  map.onMonsterDied = [tell](Monster&, Player& killer) {
    killer.map->state<GhoulHall>() = {killer.id(), killer.name()};
    // This announces the book but hands over nothing; the item is given in onTimeUp.
    killer.send(m_activity_ghoul_hall_gain_toc{1, ghoulBookFor(killer)});
    tell(killer);
  };
  map.onDeath = [tell, release](Player& loser) {
    if (loser.map->state<GhoulHall>().holder != loser.id()) return;
    release(*loser.map);
    tell(loser);
  };
  // Who goes leaves the book behind.
  map.onSecond = [tell, release](Map& hall) {
    GhoulHall& state = hall.state<GhoulHall>();
    // Nobody holds the book, or the holder is present: either way the count of absence starts
    // afresh.
    if (state.holder == 0 || hall.find(state.holder)) return void(state.secondsAway = 0);
    // A holder who has left the hall for good fails the first test and loses the book at once. One
    // who still belongs to it keeps it until his count reaches kMinute.
    if (staysIn(hall, state.holder) && ++state.secondsAway < kMinute) return;
    release(hall);
    tell(*hall.players.front());
  };
  map.onTimeUp = [](Map& hall) {
    const double holder = hall.state<GhoulHall>().holder;
    // The holder may be without a connection at this moment, hence the check by role and the visit
    // through the server instead of a search among the players present.
    if (!staysIn(hall, holder)) return;
    hall.server.visit(holder, [](Player& winner) {
      give(winner, {item(ghoulBookFor(winner))});
      winner.send(m_activity_ghoul_hall_gain_toc{2, ghoulBookFor(winner)});
    });
  };
}

// --- The world boss ---

constexpr int kTyrant = 66, kTyrantMonster = 990001400, kInspireStep = 250;
// Scoring, ranking and payment find the same contest by this key.
constexpr const char* kTyrantContest = "tyrant";

/// Of the activity that runs.
struct TyrantsDeath {
  std::int32_t run = 0;
};
// `run` tells which activity the purchases were made in; inspirationsOf drops them when it no
// longer matches.
struct TyrantInspirations {
  std::int32_t run = 0;
  std::map<int, int> bought;  // by type
};

/// Or his time is up. All have been paid then.
bool isTyrantDead(Server& server) {
  // No activity counts as dead. Otherwise the stored end time must equal the current one, so a
  // death in an earlier run leaves the boss alive in this one.
  const std::int32_t end = activityEnd(server, kTyrant);
  return end == 0 || server.shared().kept<TyrantsDeath>().run == end;
}

std::map<int, int>& inspirationsOf(Player& player) {
  TyrantInspirations& inspirations = player.kept<TyrantInspirations>();
  const std::int32_t run = activityEnd(player.server, kTyrant);
  // Stores the current run and compares the previous one in a single step, so old purchases vanish
  // at the first look during a new run.
  if (std::exchange(inspirations.run, run) != run) inspirations.bought.clear();
  return inspirations.bought;
}

/// In ten-thousandths of a blow, on his map.
std::int16_t tyrantBonusOf(Player& player) {
  // Three purchases make 3 * 250 = 750, or 7.5 percent. Elsewhere the bonus is 0, which is why
  // entering and leaving refresh the attributes.
  if (activityOf(player) != kTyrant) return 0;
  int bought = 0;
  for (const auto& [type, times] : inspirationsOf(player)) bought += times;
  return static_cast<std::int16_t>(bought * kInspireStep);
}

/// The next of that type.
const ActivityBossInspireRow& inspirationFor(Player& player, int type) {
  require(activityOf(player) == kTyrant, Error::badRequest);
  require(!isTyrantDead(player.server), "世界BOSS已被击杀");
  // Nothing bought yet asks for step 1, two bought for step 3; a missing row means that the limit
  // is reached. The preview and the purchase both come through here, so they agree on the price.
  const auto* next = gameconfig::activityBossInspire[type][inspirationsOf(player)[type] + 1];
  require(next, "鼓舞已达上限");
  return *next;
}

void sendTyrantState(Player& player) {
  player.send(m_activity_boss_status_toc{isTyrantDead(player.server), tyrantBonusOf(player)});
}

/// The companions would need a little longer than the activity lasts, and leave the last blow to the players.
void companionsFightTyrant(Map& arena) {
  const auto boss = std::ranges::find(arena.monsters, true, &Monster::alive);
  if (boss == arena.monsters.end()) return;
  for (Player* companion : arena.server.companions()) {
    // With 80000000 max_hp a companion takes 10000 to 20000 a second. The cap of hp - 1 leaves at
    // least one point, and at one point the damage is 0.
    const int damage = std::min(static_cast<int>(boss->info.max_hp / arena.roll(4000, 8000)),
                                static_cast<int>(boss->info.hp) - 1);
    boss->info.hp -= damage;
    // The hp was lowered directly and not by a blow, so the score has to be added here.
    addScore(*companion, kTyrantContest, damage);
  }
  arena.tell(m_map_actor_change_toc{.actor_type = kMonster,
                                    .actor_id = static_cast<double>(boss->info.monsterid),
                                    .changes = {{1, static_cast<std::int32_t>(boss->info.hp)}}});
}

// Everyone gets the list, and those with a standing also their own place. Who entered after the
// boss's death may have none.
void tellTyrantRanks(Map& arena) {
  m_race_rank_toc ranking{kTyrant};
  for (const Contestant& one : rankingOf(arena.server, kTyrantContest))
    ranking.list.push_back({one.role, static_cast<std::int32_t>(one.score), one.name});
  arena.tell(ranking);
  for (Player* fighter : arena.players)
    if (const Contestant* own = standingIn(arena.server, kTyrantContest, fighter->id()))
      fighter->send(m_race_score_toc{kTyrant, static_cast<std::int32_t>(own->score),
                                     static_cast<std::int16_t>(own->rank)});
}

/// The more damage, the more: twice for the first place, half as much again for the next two.
void payTyrantFighters(Server& server) {
  endContest(server, kTyrantContest, [](Player& fighter, const Contestant& result) {
    constexpr int share = 200, goldBar = 21000203;
    if (result.score == 0) return;
    // First place gets 400, second and third 300, the rest 200. A score of 0, which merely
    // entering gives, was turned away above.
    const int ingots = result.rank == 1 ? 2 * share : result.rank < 4 ? share * 3 / 2 : share;
    sendLetter(fighter, "暴君降临奖励",
               fmt::format("你在暴君降临中伤害排名第{}，绑元奖励已直接发放。", result.rank),
               {boundGold(ingots), item(goldBar)});
  });
}

void openTyrant(Map& map) {
  if (!isTyrantDead(map.server)) map.spawn(kTyrantMonster, entryOf(kTyrant), false);
  map.onEnter = [](Player& player) {
    // A score of 0 gives him a standing before his first blow. After the death nobody is entered,
    // as the contest has been paid.
    if (!isTyrantDead(player.server)) addScore(player, kTyrantContest, 0);
    refreshAttributes(player);
    sendTyrantState(player);
  };
  map.onLeave = [](Player& player) { refreshAttributes(player); };
  map.onSecond = [](Map& arena) {
    companionsFightTyrant(arena);
    tellTyrantRanks(arena);
  };
  map.onMonsterDied = [](Monster&, Player& killer) {
    constexpr int lastBlow = 500;
    Server& server = killer.server;
    if (isTyrantDead(server)) return;
    // Recorded before anything is paid or sent: a further death in this run then returns above,
    // and sendTyrantState already reports him dead.
    server.shared().kept<TyrantsDeath>().run = activityEnd(server, kTyrant);
    give(killer, {boundGold(lastBlow)});
    payTyrantFighters(server);
    for (Player* fighter : killer.map->players) sendTyrantState(*fighter);
  };
}

// The step is counted once pay has returned, and the attributes are refreshed after that so that
// they include it.
void inspire(Player& player, const m_activity_boss_inspire_tos& ask) {
  const ActivityBossInspireRow& next = inspirationFor(player, ask.type);
  pay(player, {next.type == 1 ? boundGold(next.money_num) : gold(next.money_num)});
  ++inspirationsOf(player)[next.type];
  refreshAttributes(player);
  player.send(m_activity_boss_inspire_toc{ask.type, tyrantBonusOf(player)});
}

const Answers activityArenas = {
    when([](Player&, const ActivityMapOpened& opened) {
      if (opened.id == 27 || opened.id == 28) openCelebration(opened.map, opened.id);
      if (opened.id == 32) openGhoulHall(opened.map, opened.id);
      if (opened.id == kTyrant) openTyrant(opened.map);
    }),
    when([](Player& player, const Wounded& blow) {
      if (activityOf(player) == kTyrant && !isTyrantDead(player.server))
        addScore(player, kTyrantContest, blow.damage);
    }),
    when([](Player& player, Attributes& sum) {
      // The bonus goes into the sum with heroSeq 0 and no other.
      if (sum.heroSeq == 0) sum.fight.amplify += tyrantBonusOf(player);
    }),
    when([](Server& server, const ActivityEnded& ended) {
      if (ended.id == kTyrant) payTyrantFighters(server);
    }),
    on([](Player& player, const m_activity_boss_inspire_pre_tos& ask) {
      const ActivityBossInspireRow& next = inspirationFor(player, ask.type);
      player.send(m_activity_boss_inspire_pre_toc{ask.type, static_cast<std::uint8_t>(next.times - 1),
                                                  next.money_num, kInspireStep});
    }),
    on(inspire),
};

}  // namespace
}  // namespace practice
