// The divine furnace: seven slots of the main role that rise star by star, each step an item.
#pragma once
#include <map>
#include <span>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/records/role.h"

class CollegeModel : public BaseModel<CollegeModel> {
 public:
  static bool isCollegeType(int type);

  /// Slots that the list does not name stay as they are.
  void setCollegeInfoList(std::span<const p_school_info> list);
  void changeCollegeInfoListByType(const p_school_info& record);
  /// Null while the server has said nothing of the slot.
  const p_school_info* getCollegeInfoListByType(int type) const;
  Signal<> changed;

  struct Step {
    int typeId = 0;  // of its item; 0: there is no such step
    bool activated = false;
  };
  /// Where a slot of the main role stands.
  Step getCurrentData(int type) const;
  /// The same for anybody's record.
  static Step getCurrentData2(const p_school_info& record);

 private:
  std::map<int, p_school_info> slots_;  // by type
};
