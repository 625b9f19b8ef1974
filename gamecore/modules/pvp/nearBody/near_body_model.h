// Fights against mirrors of nearby players. Each kill raises the PK value; at its limit the fights pause.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/pk_mirror.h"

class NearBodyModel : public BaseModel<NearBodyModel> {
 public:
  static bool isInNearMap(int mapId);

  void updateNearData(const m_pk_mirror_info_toc& record);
  void updatePKValue(std::int16_t value);
  const m_pk_mirror_info_toc& getNearData() const { return nearData_; }
  Signal<> nearDataChanged, pkValueChanged;
  /// The points, and so the minutes, that must go before the next fight; 0: none.
  int pkExcess() const;
  bool isNotice() const { return pkExcess() == 0; }

  Watched<m_pk_mirror_rank_toc> rankData;  // by rank

  struct RewardBand {
    int first = 0, last = 0;  // ranks
    std::string_view rewards;
  };
  static std::vector<RewardBand> getNearDailyRewardsData();

 private:
  void updateRedPoint() const;

  m_pk_mirror_info_toc nearData_;
};
