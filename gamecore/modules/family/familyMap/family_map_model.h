// The supply transport: a member takes a cart from the family's map to the town.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/provisional/family.h"

class FamilyMapModel : public BaseModel<FamilyMapModel> {
 public:
  static constexpr int familyMap = 67001, entryNpc = 10000310, taskNpc = 10000311, deliveryNpc = 10000312;

  const m_family_yabiao_info_toc& getYunSongData() const { return yunSongData_; }
  void setYunSongData(const m_family_yabiao_info_toc& record) {
    yunSongData_ = record;
    taskChanged.emit();
  }
  bool isInFamilyYunSongTask() const { return yunSongData_.end_time > 0; }
  Signal<> taskChanged;

  /// A reward was claimed: the next record with transports left offers the way back to the entry.
  bool isSuccess = false;
  m_family_yabiao_pos_toc myCarPos;

 private:
  m_family_yabiao_info_toc yunSongData_;
};
