// The bosses of the three secret realms, each on a map of its own, and the player's entries of the day.
#pragma once
#include <array>
#include <map>
#include <vector>

#include "gamecore/config/tables/yewai_boss_vo2.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/new_boss.h"

class MiJingModel : public BaseModel<MiJingModel> {
 public:
  static constexpr std::array types = {4, 5, 6};  // the secret realm, the myths, the purgatory

  /// Every boss that is given to the store must have a row.
  void initBossList(const std::vector<p_new_boss>& realms);
  /// Bosses that the full list did not name are not added.
  void updateBossInfor(const p_new_boss& realm);
  Signal<> bossesChanged;

  static const YewaiBossVo2Row* getConfig(const p_yewai_boss2& boss);
  /// By their groups.
  const std::vector<p_yewai_boss2>& getBossListByType(int type) const { return realmOf(type).boss_list; }
  int getCanEnterTime(int type) const { return realmOf(type).can_enter; }
  int getBuyTime(int type) const { return realmOf(type).have_buy; }

  static bool isOpenDaysEnough(const YewaiBossVo2Row& boss);
  /// The realm is open to the player, who has an entry left and a boss to use it on.
  bool isNoticeByType(int type) const;

 private:
  const p_new_boss& realmOf(int type) const;

  std::map<int, p_new_boss> realms_;
};
