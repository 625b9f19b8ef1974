// What happens on the maps of the gold celebration, the ghoul hall and the timed world boss.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/activity_boss_inspire.h"
#include "gamecore/proto/activity_boss.h"
#include "gamecore/proto/activity_ghoul_hall.h"
#include "gamecore/proto/activity_gold_celebration.h"
#include "gamecore/proto/race.h"
#include "practice/activities/schedule.h"
#include "practice/fight.h"
#include "practice/rules.h"

namespace practice {
namespace {

MapCell entryOf(int activity) {
  const ActivityRow& row = gameconfig::activity.at(activity);
  return {row.enterX, row.enterY};
}

// --- The gold celebration ---

constexpr int kCelebrationMonster = 990001020, kCelebrationMonsters = 6;

struct Celebration {
  m_activity_gold_celebration_info_toc info{kCelebrationMonsters};
  std::map<double, m_activity_gold_celebration_reward_toc> gains;  // by role
};

void tellCelebration(Player& player) {
  Celebration& party = player.map->state<Celebration>();
  player.map->tell(party.info);
  player.send(party.gains[player.id()]);
}

void openCelebration(Map& map, int id) {
  for (int i = 0; i < kCelebrationMonsters; ++i)
    map.spawn(kCelebrationMonster, map.near(entryOf(id), 4), false);
  map.onEnter = [id](Player& player) {
    player.send(m_activity_gold_celebration_end_time_toc{activityEnd(player.server, id)});
    tellCelebration(player);
  };
  map.onKill = [](Player& fighter, Monster& monster) {
    constexpr int exp = 50000, fame = 10, ingots = 200;
    auto& gains = fighter.map->state<Celebration>().gains[fighter.id()];
    give(fighter, {experience(exp), prestige(fame)});
    gains = {gains.exp + exp, gains.prestige + fame};
    if (monster.info.typeid_ != kCelebrationMonster) give(fighter, {boundGold(ingots)});
    tellCelebration(fighter);
  };
  map.onMonsterDied = [id](Monster& monster, Player& killer) {
    auto& info = killer.map->state<Celebration>().info;
    if (monster.info.typeid_ != kCelebrationMonster) {
      info.boss_status = 2;
    } else if (--info.monster_num == 0) {
      info.boss_status = 1;
      const auto boss = gameconfig::numbers(gameconfig::activity.at(id).activity_boss).at(0);
      killer.map->spawn(static_cast<int>(boss), cellOf(monster.info.pos), false);
    }
  };
}

// --- The ghoul hall: whoever holds the ghoul's skill book when the time is over may keep it ---

struct GhoulHall {
  double holder = 0;  // 0: the ghoul
  std::string holderName;
};

int ghoulBookFor(Player& player) { return 2110007 + 100 * player.category(); }  // a strong skill of the class

void openGhoulHall(Map& map, int id) {
  constexpr int wait = 20;
  const auto refresh = static_cast<std::int32_t>(map.server.now()) + wait;
  const auto tell = [id, refresh](Player& player) {
    player.map->tell(m_activity_ghoul_hall_info_toc{refresh, activityEnd(player.server, id),
                                                    player.server.companion().name(),
                                                    player.map->state<GhoulHall>().holderName});
  };
  const auto release = [id](Map& hall) {
    constexpr int ghoul = 900005001;
    hall.state<GhoulHall>() = {};
    hall.spawn(ghoul, entryOf(id), false);
  };
  map.onEnter = tell;
  map.after(wait, release);
  map.onMonsterDied = [tell](Monster&, Player& killer) {
    killer.map->state<GhoulHall>() = {killer.id(), killer.name()};
    killer.send(m_activity_ghoul_hall_gain_toc{1, ghoulBookFor(killer)});
    tell(killer);
  };
  map.onDeath = [tell, release](Player& loser) {
    if (loser.map->state<GhoulHall>().holder != loser.id()) return;
    release(*loser.map);
    tell(loser);
  };
  map.onTimeUp = [](Map& hall) {
    const double holder = hall.state<GhoulHall>().holder;
    if (holder == 0) return;
    hall.server.visit(holder, [](Player& winner) {
      give(winner, {item(ghoulBookFor(winner))});
      winner.send(m_activity_ghoul_hall_gain_toc{2, ghoulBookFor(winner)});
    });
  };
}

// --- The world boss ---

constexpr int kTyrant = 66, kTyrantMonster = 990001400, kInspireStep = 250;

struct TyrantFight {
  std::map<double, int> scores;                       // by role
  std::map<double, std::map<int, int>> inspirations;  // by role and type
  bool dead = false;

  std::int16_t bonusOf(Player& player) {
    int bought = 0;
    for (const auto& [type, times] : inspirations[player.id()]) bought += times;
    return static_cast<std::int16_t>(bought * kInspireStep);
  }
  /// The next of that type.
  const ActivityBossInspireRow& inspirationFor(Player& player, int type) {
    const auto* next = gameconfig::activityBossInspire[type][inspirations[player.id()][type] + 1];
    require(next, "鼓舞已达上限");
    return *next;
  }
  m_activity_boss_status_toc stateFor(Player& player) { return {dead, bonusOf(player)}; }
};

TyrantFight& tyrantFight(Player& player) {
  require(activityOf(player) == kTyrant, Error::badRequest);
  return player.map->state<TyrantFight>();
}

void tellTyrantScores(Player& player) {
  TyrantFight& fight = tyrantFight(player);
  for (Player* rival : player.server.companions())
    fight.scores[rival->id()] += fight.dead ? 0 : player.server.roll(100, 900);
  m_race_rank_toc ranking{kTyrant};
  for (Player* racer : player.server.online())
    if (racer == &player || fight.scores.contains(racer->id()))
      ranking.list.push_back({racer->id(), fight.scores[racer->id()], racer->name()});
  std::ranges::stable_sort(ranking.list, std::greater(), &p_race_score::score);
  const auto mine = std::ranges::find(ranking.list, player.id(), &p_race_score::role_id);
  player.send(ranking);
  player.send(
      m_race_score_toc{kTyrant, mine->score, static_cast<std::int16_t>(mine - ranking.list.begin() + 1)});
}

/// The more damage, the more: twice for the first place, half as much again for the next two.
void rewardTyrantFighters(Map& map) {
  constexpr int share = 200, goldBar = 21000203;
  const auto& scores = map.state<TyrantFight>().scores;
  map.visitAll([&](Player& fighter) {
    const auto score = scores.find(fighter.id());
    if (score == scores.end() || score->second == 0) return;
    const auto better =
        std::ranges::count_if(scores, [&](const auto& other) { return other.second > score->second; });
    give(fighter, {boundGold(better == 0 ? 2 * share : better < 3 ? share * 3 / 2 : share), item(goldBar)});
  });
}

void openTyrant(Map& map) {
  map.spawn(kTyrantMonster, entryOf(kTyrant), false);
  map.onEnter = [](Player& player) { player.send(tyrantFight(player).stateFor(player)); };
  map.onSecond = [](Map& here) {
    std::ranges::for_each(here.players, [](Player* player) { tellTyrantScores(*player); });
  };
  map.onMonsterDied = [](Monster&, Player& killer) {
    tyrantFight(killer).dead = true;
    give(killer, {boundGold(500)});
    rewardTyrantFighters(*killer.map);
    for (Player* fighter : killer.map->players) fighter->send(tyrantFight(killer).stateFor(*fighter));
  };
}

TyrantFight& livingTyrantFight(Player& player) {
  require(!tyrantFight(player).dead, "世界BOSS已被击杀");
  return tyrantFight(player);
}

void inspire(Player& player, const m_activity_boss_inspire_tos& ask) {
  TyrantFight& fight = livingTyrantFight(player);
  const ActivityBossInspireRow& next = fight.inspirationFor(player, ask.type);
  pay(player, {next.type == 1 ? boundGold(next.money_num) : gold(next.money_num)});
  ++fight.inspirations[player.id()][next.type];
  player.send(m_activity_boss_inspire_toc{ask.type, fight.bonusOf(player)});
}

const Answers activityArenas = {
    when([](Player&, const ActivityMapOpened& opened) {
      if (opened.id == 27 || opened.id == 28) openCelebration(opened.map, opened.id);
      if (opened.id == 32) openGhoulHall(opened.map, opened.id);
      if (opened.id == kTyrant) openTyrant(opened.map);
    }),
    when([](Player& player, const Wounded& blow) {
      if (activityOf(player) != kTyrant) return;
      TyrantFight& fight = tyrantFight(player);
      fight.scores[player.id()] += static_cast<int>(blow.damage * (1 + fight.bonusOf(player) / 10000.0));
    }),
    on([](Player& player, const m_activity_boss_inspire_pre_tos& ask) {
      TyrantFight& fight = livingTyrantFight(player);
      const ActivityBossInspireRow& next = fight.inspirationFor(player, ask.type);
      player.send(m_activity_boss_inspire_pre_toc{ask.type, static_cast<std::uint8_t>(next.times - 1),
                                                  next.money_num, kInspireStep});
    }),
    on(inspire),
};

}  // namespace
}  // namespace practice
