// The boss score: earned by killing bosses or with experience, and spent on its ladder.
#include "gamecore/proto/boss_score.h"

#include "gamecore/config/tables/boss_score.h"
#include "gamecore/config/tables/boss_score_exchange.h"
#include "gamecore/config/tables/level_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Keeps a ladder level for the player and a count of the day's exchanges, and moves points of one
// score type between them. Points come in from boss kills and from experience given up, and go out
// when a level is bought. A bought level changes the player through addBossScoreAttributes, which
// reads the kept level again whenever attributes are summed.
constexpr int kBossScore = 4;

struct BossScoreLevel {
  int level = 0;
};
struct BossScoreExchanges {
  int used = 0;
};

void sendBossScoreInfo(Player& player) {
  player.send(
      m_boss_score_info_toc{player.kept<BossScoreLevel>().level, player.today<BossScoreExchanges>().used});
}

// The row looked up is the one above the current level, so at level 4 row 5 sets the grade and the
// price; no such row means the ladder is finished. The level rises after the payment, so a refusal
// leaves it as it was.
void raiseBossScoreLevel(Player& player, const m_boss_score_level_up_tos&) {
  int& level = player.kept<BossScoreLevel>().level;
  const BossScoreRow& next = found(gameconfig::bossScore[level + 1], Error::highestLevel);
  requireLevel(player, 0, next.needGrade);
  pay(player, {score(kBossScore, next.needScore), anySilver(next.cost_silver)});
  player.send(m_boss_score_level_up_toc{++level});
  refreshAttributes(player);
}

void exchangeForBossScore(Player& player, const m_boss_score_exchange_tos&) {
  // Rounds the level up to a multiple of ten: 71 and 80 both use row 80.
  const BossScoreExchangeRow* row = gameconfig::bossScoreExchange[(player.level() + 9) / 10 * 10];
  int& used = player.today<BossScoreExchanges>().used;
  if (!row || used >= row->daily_num) return player.send(m_boss_score_exchange_toc{.is_succ = false});
  int level = player.level();
  // The price may exceed the experience within the current level, which leaves a negative rest.
  // The loop then goes down a level at a time and adds that level's experience: 100 less 500 at
  // level 80 is -400, and if level 79 holds 1000, the player ends at level 79 with 600.
  double left = attribute(player, Change::exp) - row->cost_exp;
  while (left < 0 && level > 1) left += static_cast<double>(found(gameconfig::levelVO[--level]).exp);
  if (level != player.level()) setLevel(player, level);
  // At level 1 the loop stops even with a debt left, so the rest is cut to 0.
  setAttribute(player, Change::exp, std::max(left, 0.0));
  ++used;
  give(player, {score(kBossScore, row->gain_score)});
  player.send(m_boss_score_exchange_toc{.is_succ = true});
  sendBossScoreInfo(player);
}

void addBossScoreAttributes(Player& player, Attributes& sum) {
  // The ladder counts for sequence 0 alone; other sums get level 0 and skip the loop. Rows add up,
  // so level 3 brings rows 1, 2 and 3.
  const int level = sum.heroSeq == 0 ? player.kept<BossScoreLevel>().level : 0;
  for (int reached = 1; reached <= level; ++reached) sum.addRow(found(gameconfig::bossScore[reached]));
}

const Answers bossScore = {
    on([](Player& player, const m_boss_score_info_tos&) { sendBossScoreInfo(player); }),
    whenNewDay([](Player& player) {
      if (player.loggedIn) sendBossScoreInfo(player);
    }),
    on(raiseBossScoreLevel),
    on(exchangeForBossScore),
    forVeteran([](Player& player) { player.kept<BossScoreLevel>().level = 5; }),
    when(addBossScoreAttributes),
    when([](Player& killer, const Killed& kill) {
      // A level 80 boss brings 400 points; monsters with bossType 0 bring none.
      if (kill.monster.row->bossType) give(killer, {score(kBossScore, kill.monster.row->level * 5)});
    }),
};

}  // namespace
}  // namespace practice
