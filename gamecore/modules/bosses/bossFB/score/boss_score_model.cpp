/*
 * Holds the ladder's level and the day's exchanges as the server last sent them, and works out
 * costs, totals and limits from config and the player's role. Every change goes through
 * setBossScoreInfo, which raises bossScoreInfo for the listeners.
 */
#include "gamecore/modules/bosses/bossFB/score/boss_score_model.h"

#include <algorithm>

#include "gamecore/config/tables/level_vo.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/stores/my_role.h"

void BossScoreModel::setBossScoreInfo(const m_boss_score_info_toc& info) {
  info_ = info;
  bossScoreInfo.emit();
}

// Carries the exchange count over, since this message brings only a level.
void BossScoreModel::setCurrLevel(int level) {
  setBossScoreInfo({.level = level, .exchange_num = getExchangeNum()});
}

// Returns the first lack in the order score, silver, grade; an empty text means that nothing is
// missing.
std::string_view BossScoreModel::lackFor(const BossScoreRow& level) {
  if (ExchangeShopModel::getInstance().getBossScore() < level.needScore) return "boss积分不足";
  // Added as doubles, so two large amounts cannot overflow an integer.
  if (static_cast<double>(myRole.silver) + myRole.silver_bind < level.cost_silver) return "金币不足";
  if (myRole.grade < level.needGrade) return "转生等级不足";
  return {};
}

bool BossScoreModel::canLevelUp() const {
  const BossScoreRow* next = getNextLevelData();
  return isKnown() && next && ExchangeShopModel::getInstance().getBossScore() > 0 && lackFor(*next).empty();
}

// The rows add up: with attacks of 10, 20 and 30 for levels 1 to 3, level 2 gives 30.
BossScoreModel::Totals BossScoreModel::getAttrValues(int level) {
  Totals sum;
  for (const BossScoreRow& row : gameconfig::bossScore) {
    if (row.level > level) continue;
    sum.attack += row.attack;
    sum.defence += row.defence;
    sum.mofang += row.mofang;
    sum.power += row.power;
  }
  return sum;
}

// Rows stand at every tenth level, and the player's is rounded up: 81 and 90 both use the row for
// 90. Null if there is no such row.
const BossScoreExchangeRow* BossScoreModel::getExchangeConfig() {
  return gameconfig::bossScoreExchange[(myRole.level + 9) / 10 * 10];
}

int BossScoreModel::getExchangesLeft() const {
  const BossScoreExchangeRow* row = getExchangeConfig();
  return row ? std::max(0, row->daily_num - getExchangeNum()) : 0;
}

// Pays the cost from the current experience, then from the levels below. A cost of 500 with 200 in
// hand owes 300; if the next levels down hold 250 and 400, the player drops two. Level 1 is the
// floor.
int BossScoreModel::getRoleLevelAfterExchange() {
  const BossScoreExchangeRow* row = getExchangeConfig();
  int level = myRole.level;
  for (double owed = row ? row->cost_exp - myRole.exp : 0; owed > 0 && level > 1;)
    if (const auto* below = gameconfig::levelVO[--level]) owed -= static_cast<double>(below->exp);
  return level;
}
