// The divine furnace: seven slots of the main role that rise star by star, each step an item.
#pragma once
#include <array>
#include <map>
#include <span>
#include <vector>

#include "gamecore/common/attribute_line.h"
#include "gamecore/config/tables/school.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/records/role.h"

struct CollegeSlot {
  enum Type { Blood = 601, Shield, SoulBead, Gem, MagicShield = 606, Pendant, Jade = 610 };
  Type type;
  int gainType;  // the group of ways to its fragments
  int hint;      // its entry in the list of what could be improved
  int fragment;  // the item that stands for its fragments
  int help;      // row of gameDesc
};

/// In the order of the window's tabs.
inline constexpr std::array<CollegeSlot, 7> collegeSlots = {{
    {CollegeSlot::Blood, 1101, 4, 25112001, 149},
    {CollegeSlot::Gem, 1104, 7, 25110001, 152},
    {CollegeSlot::Shield, 1102, 5, 25113001, 150},
    {CollegeSlot::MagicShield, 1107, 14, 25117001, 191},
    {CollegeSlot::SoulBead, 1103, 6, 23500601, 151},
    {CollegeSlot::Jade, 1105, 8, 25111001, 153},
    {CollegeSlot::Pendant, 1106, 13, 25118001, 192},
}};

class CollegeModel : public BaseModel<CollegeModel> {
 public:
  static bool isCollegeType(int type);
  /// Counted from 1; the first for what is no slot.
  static int getOrder(int type);
  static int getCollegeGainItemType(int type) { return collegeSlots[getOrder(type) - 1].gainType; }
  /// The day of the server on which the slot opens.
  static int getOpenDay(int type);
  static bool isOpenCollege();

  /// Slots that the list does not name stay as they are. Records without a step in the table are left out.
  void setCollegeInfoList(std::span<const p_school_info> list);
  void changeCollegeInfoListByType(const p_school_info& record);
  /// Null while the server has said nothing of the slot.
  const p_school_info* getCollegeInfoListByType(int type) const;
  Signal<> changed;
  Signal<> upgraded;  // before the new record is stored

  /// The step at which a record stands, the first one before the activation. Null: there is no such step.
  static const SchoolRow* getCurrentRow(const p_school_info& record);
  /// What the next request buys: the activation or the next star. Null at the top.
  static const SchoolRow* getNextRow(const p_school_info& record);
  /// The slot holds enough fragments for it.
  static bool canPay(const p_school_info& record);

  struct Step {
    int typeId = 0;  // of its item; 0: there is no such step
    bool activated = false;
  };
  /// Where a slot of the main role stands.
  Step getCurrentData(int type) const;
  /// The same for anybody's record.
  static Step getCurrentData2(const p_school_info& record);

  /// What a step gives the player's class.
  static std::vector<AttributeLine> getAtrConfig(const SchoolRow& step);

  /// The slot is open and can be raised now.
  bool getOneRedPoint(int type) const;
  bool getRedPoint() const;

 private:
  std::map<int, p_school_info> slots_;  // by type
};
