// The ladder that boss score pays for, and today's exchanges of experience for score. The score itself is in
// ExchangeShopModel.
#pragma once
#include <optional>
#include <string_view>

#include "gamecore/config/tables/boss_score.h"
#include "gamecore/config/tables/boss_score_exchange.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/boss_score.h"

class BossScoreModel : public BaseModel<BossScoreModel> {
 public:
  void setBossScoreInfo(const m_boss_score_info_toc& info);
  void setCurrLevel(int level);
  bool isKnown() const { return info_.has_value(); }
  int getCurrLevel() const { return info_ ? info_->level : 0; }
  int getExchangeNum() const { return info_ ? info_->exchange_num : 0; }
  Signal<> bossScoreInfo;

  /// Null at the highest level.
  const BossScoreRow* getNextLevelData() const { return gameconfig::bossScore[getCurrLevel() + 1]; }
  /// What the player lacks for a level, as a tip; empty: nothing.
  static std::string_view lackFor(const BossScoreRow& level);
  bool canLevelUp() const;

  struct Totals {
    int attack = 0, defence = 0, mofang = 0, power = 0;
  };
  /// Of all levels up to this one.
  static Totals getAttrValues(int level);

  /// Null: players of this level can't exchange.
  static const BossScoreExchangeRow* getExchangeConfig();
  int getExchangesLeft() const;
  static int getRoleLevelAfterExchange();

 private:
  std::optional<m_boss_score_info_toc> info_;
};
