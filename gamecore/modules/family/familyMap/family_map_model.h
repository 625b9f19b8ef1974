// The supply run on the family's map.
#pragma once
#include "gamecore/manager/base_model.h"

class FamilyMapModel : public BaseModel<FamilyMapModel> {
 public:
  struct SupplyRun {
    int end_time = 0;  // above 0 while a run is taken
    int remain_times = 0;
  };
  const SupplyRun& getYunSongData() const { return yunSongData_; }
  void setYunSongData(const SupplyRun& record) { yunSongData_ = record; }

 private:
  SupplyRun yunSongData_;
};
