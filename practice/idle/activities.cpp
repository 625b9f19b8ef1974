// Three timed activities: the temple with its tokens, the retreat, and the cross-server tomb.
#include "gamecore/config/cells.h"
#include "gamecore/config/first_row.h"
#include "gamecore/config/tables/activity_jialan.h"
#include "gamecore/config/tables/activity_jialan_reward.h"
#include "gamecore/config/tables/activity_retreat_reward.h"
#include "gamecore/config/tables/elementpos.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/activity_jialan.h"
#include "gamecore/proto/activity_retreat.h"
#include "gamecore/proto/cross_server.h"
#include "practice/activities/schedule.h"
#include "practice/instances/copies.h"
#include "practice/rules.h"
#include "practice/social/mail.h"

namespace practice {
namespace {

// The first three are activity ids, compared with the id of an opened or ended activity; the last
// is a map id, which the cross-server requests are matched against.
constexpr int kRetreat = 34, kTomb = 35, kTemple = 39, kTombMap = 10533;
constexpr double kTempleBossReturns = 5 * kMinute;

const ActivityJialanRewardRow& tokenRules() {
  return gameconfig::firstRow(gameconfig::activity_jialan_reward);
}

// The setting holds an item type and then the number given for one token. If that number were 3, 5
// tokens would make 15.
Thing stonesFor(std::int64_t tokens) {
  const auto rate = gameconfig::numbers(tokenRules().items);
  return item(static_cast<int>(rate.at(0)), rate.at(1) * tokens);
}

void tellTempleBosses(Map& map) {
  m_activity_jialan_boss_info_toc bosses;
  double firstBack = 0;
  for (const Monster& boss : map.monsters) {
    // The list is flat: each boss adds two numbers, its type and then 1 if it is dead or 0 if it
    // lives. Two bosses make four entries.
    bosses.boss_list.insert(bosses.boss_list.end(), {boss.info.typeid_, !boss.alive});
    // Finds the shortest wait among the dead bosses; 0 means that none has been found yet.
    if (!boss.alive && (firstBack == 0 || boss.wait < firstBack)) firstBack = boss.wait;
  }
  map.tell(bosses);
  // The client gets the moment of the next return rather than the seconds left, and 0 while all of
  // them live.
  map.tell(m_activity_jialan_refresh_boss_time_toc{
      firstBack > 0 ? static_cast<int>(map.server.now() + firstBack) : 0});
}

void furnishTemple(Map& map) {
  for (const ActivityJialanRow& room : gameconfig::activity_jialan) {
    // Three numbers are read from the setting: the monster's type, then the x and y of its cell.
    const auto boss = gameconfig::numbers(room.boss_info);  // and its cell
    map.spawn(static_cast<int>(boss.at(0)), {static_cast<int>(boss.at(1)), static_cast<int>(boss.at(2))});
  }
  map.onEnter = [](Player& player) {
    player.send(m_activity_jialan_end_time_toc{activityEnd(player.server, kTemple)});
    tellTempleBosses(*player.map);
  };
  map.onKill = [](Player& fighter, Monster& boss) {
    // The wait set here is also what the countdown for the client is worked out from.
    boss.wait = kTempleBossReturns;
    // By mail they would come too late to be exchanged.
    const Thing tokens = item(tokenRules().token_id, 5);
    // The stones given in place of tokens are those of 5 tokens at the plain rate, the same as an
    // exchange with multiple 1.
    give(fighter, {hasRoom(fighter, {tokens}) ? tokens : stonesFor(tokens.num)});
  };
  map.onSecond = [](Map& map) {
    // The map's state holds the number of living bosses at the last look. The exchange stores the
    // present number and hands back the old one, so both a death and a return are announced, and
    // quiet seconds send nothing.
    if (std::exchange(map.state<int>(), map.monstersAlive()) != map.monstersAlive()) tellTempleBosses(map);
  };
}

/// Tokens are worth nothing once the temple has closed, so it takes them back for the plain price.
void redeemTokens(Server& server, const ActivityEnded& ended) {
  if (ended.id != kTemple) return;
  server.visitAll([](Player& player) {
    const int token = tokenRules().token_id;
    const std::int64_t left = countInBag(player, token);
    // Whoever has no tokens left gets no letter.
    if (left == 0) return;
    // The count is read once, before the tokens are taken, and then serves the payment, the
    // letter's text and the stones alike. Counting again after the payment would find none.
    pay(player, {item(token, left)});
    sendLetter(player, "珈蓝令牌兑换", fmt::format("珈蓝神殿已关闭，剩余的{}个令牌已自动兑换。", left),
               {stonesFor(left)});
  });
}

void exchangeTokens(Player& player, const m_activity_jialan_rewark_tos& ask) {
  const ActivityJialanRewardRow& rules = tokenRules();
  // The number comes from the client and goes into both the price and the yield, so zero and
  // negative numbers are refused before either is worked out.
  require(ask.token_num > 0, "没有珈蓝令牌");
  require(ask.multiple == 1 || ask.multiple == 2 || ask.multiple == 4, Error::badRequest);
  // The number is widened before it is multiplied: 1,000,000,000 tokens times 4 would not fit in
  // 32 bits.
  const Thing stones = stonesFor(std::int64_t{ask.token_num} * ask.multiple);
  // The gold is a fixed price for the multiple, whatever the number of tokens; multiple 1 costs
  // none.
  pay(player, {item(rules.token_id, ask.token_num), gold(ask.multiple == 4   ? rules.consume_gold4
                                                         : ask.multiple == 2 ? rules.consume_gold2
                                                                             : 0)});
  give(player, {stones});
  player.send(m_activity_jialan_rewark_toc{static_cast<std::int32_t>(stones.num)});
}

/// The first row stands for the whole map, the others for the circles that are drawn on it.
const ActivityRetreatRewardRow& retreatSpotOf(const p_pos& pos) {
  constexpr int radius = 1;
  // Row 1 is the answer for a player who stands in none of the circles.
  const ActivityRetreatRewardRow* best = gameconfig::activity_retreat_reward[1];
  for (const ActivityRetreatRewardRow& spot : gameconfig::activity_retreat_reward) {
    const auto cell = gameconfig::numbers(spot.pos);
    // A row whose position is not exactly two numbers can't match. Where circles overlap, the
    // later row wins, as the loop goes on after a match.
    if (cell.size() == 2 &&
        distance(pos, posOf({static_cast<int>(cell[0]), static_cast<int>(cell[1])})) <= radius)
      best = &spot;
  }
  return found(best);
}

/// In the best place it gives a fifth of a level in the half hour.
void furnishRetreat(Map& map) {
  // At multiple 1, half an hour gives 30 / 450, a fifteenth of a level; a fifth of a level
  // therefore takes multiple 3.
  constexpr int minutesForALevel = 450, prestigeAMinute = 5;
  map.onEnter = [](Player& player) {
    player.send(m_activity_retreat_enter_toc{activityEnd(player.server, kRetreat)});
  };
  map.onSecond = [](Map& map) {
    for (Player* player : map.players) {
      // The dead gain nothing in this second, and aren't sent their figures either.
      if (player->role().fight.hp <= 0) continue;
      const ActivityRetreatRewardRow& spot = retreatSpotOf(player->role().pos.pos);
      // The message itself is what is kept for the day, so the totals go on growing when a player
      // leaves and comes back. The handler that counts killed players adds to the same record.
      auto& figures = player->today<m_activity_retreat_info_toc>();
      figures.multiple = static_cast<std::uint8_t>(spot.multiple);
      figures.exp_rate =
          static_cast<int>(player->role().attr.next_level_exp / minutesForALevel) * figures.multiple;
      // The rate is for a minute and the gain for a second, rounded down: a rate of 6,050 gives
      // 100 a second.
      figures.total_exp += figures.exp_rate / 60;
      gainExp(*player, figures.exp_rate / 60);
      // True on the full minutes of the clock, not a minute after the player came. With multiple 3
      // it gives 15 prestige.
      if (player->now() % kMinute == 0) {
        give(*player, {prestige(prestigeAMinute * figures.multiple)});
        figures.total_prestige += prestigeAMinute * figures.multiple;
      }
      player->send(figures);
    }
  };
}

struct TombBosses {
  // A list leaves its elements where they are when it grows. In a vector, adding the next row
  // could move the earlier ones and leave the monsters with dangling pointers.
  std::list<MonsterVoRow> rows;  // monsters point into it
};

/// The bosses are made for the families of several servers. Here they are measured against the first who
/// comes, who can beat one in some two minutes.
void furnishTomb(Map& map, Player& first) {
  constexpr int blows = 100;
  const p_role_fight& fight = first.role().fight;
  for (const ElementposRow* place : gameconfig::elementmapmonster[map.id]) {
    Monster& boss = found(map.spawn(place->id, {place->tx, place->ty}, false));
    // The row is copied into the map's state before it is changed, because the original belongs to
    // the configuration that other maps read too. The copy lives as long as that state.
    MonsterVoRow& row = map.state<TombBosses>().rows.emplace_back(*boss.row);
    // The level is lowered to that of the first player and never raised.
    row.level = std::min<int>(row.level, first.level());
    boss.row = &row;
    // The cap is a hundred average blows: an attack of 200 to 300 gives 100 * 500 / 2 = 25,000. A
    // boss that has less keeps what it has.
    boss.info.hp = boss.info.max_hp =
        std::min(boss.info.hp, blows * (fight.min_attack + fight.max_attack) / 2.0);
  }
  map.onEnter = [](Player& player) {
    player.send(m_map_option_toc{.countdown = activityEnd(player.server, kTomb)});
    player.send(m_map_monster_statistic_toc{monsterStatistics(*player.map)});
  };
  map.onMonsterDied = [](Monster&, Player& killer) {
    killer.map->tell(m_map_monster_statistic_toc{monsterStatistics(*killer.map)});
  };
}

// A map is furnished when it opens, and the handlers set on it then do the rest. The player passed
// along matters for the tomb alone, whose bosses are measured by him.
const Answers idleActivities = {
    when([](Player& player, const ActivityMapOpened& opened) {
      if (opened.id == kTemple) furnishTemple(opened.map);
      if (opened.id == kRetreat) furnishRetreat(opened.map);
      if (opened.id == kTomb) furnishTomb(opened.map, player);
    }),
    on(exchangeTokens),
    when(redeemTokens),
    whenDid(Deeds::killedPlayer,
            [](Player& player, const Deed&) {
              // The kill is only counted here; the client sees it with the figures that the
              // retreat sends every second to the living.
              if (activityOf(player) == kRetreat)
                ++player.today<m_activity_retreat_info_toc>().total_kill_role;
            }),
    on([](Player& player, const m_activity_jialan_transfer_tos&) {
      if (activityOf(player) == kTemple)
        jumpTo(player, player.map->near(cellOf(arrivalOn(player.map->id)), 20));
    }),
    onIf([](Player&, const m_cross_server_enter_tos& ask) { return ask.map_id == kTombMap; },
         [](Player& player, const m_cross_server_enter_tos&) { player.ask(m_activity_join_tos{kTomb}); }),
    onIf([](Player&, const m_cross_server_quit_tos& ask) { return ask.map_id == kTombMap; },
         [](Player& player, const m_cross_server_quit_tos&) {
           player.send(m_cross_server_quit_toc{kTombMap, true});
           sendBack(player);
         }),
};

}  // namespace
}  // namespace practice
