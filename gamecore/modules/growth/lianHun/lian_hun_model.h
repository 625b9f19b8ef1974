// Soul refining: the main role's soul level, bought with soul power. Six layers make a soul.
#pragma once
#include "gamecore/common/attribute_line.h"
#include "gamecore/config/tables/soul_vo.h"
#include "gamecore/manager/base_model.h"

class LianHunModel : public BaseModel<LianHunModel> {
 public:
  static constexpr int layers = 6;

  int getCurrentLevel() const { return level_; }
  /// Null at the top.
  const SoulVoRow* nextRow() const { return gameconfig::soulVO[level_ + 1]; }
  /// The lowest level of a soul; -1 for an unknown one.
  static int getStartLevel(int type);
  /// For the main role's class.
  static std::vector<AttributeLine> getAtrConfig(const SoulVoRow& row);
  static int soulPower();
  /// The character levels from which the system is open, and from which one can be exchanged.
  static int getLianHunLevel();
  static int exchangeLevel();

  void setData(int level);
  void setUpData(int level);
  Signal<> lian_hun_info, lian_hun_upgrade;

  /// The soul power pays for the next level.
  bool hasNotice() const { return nextRow() && nextRow()->need_shenli <= soulPower(); }
  void updateNotice();
  Signal<> notice;

 private:
  int level_ = 0;
};
