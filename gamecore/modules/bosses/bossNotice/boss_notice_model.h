// The groups of bosses that the player can be told of, and which of them the player has switched off.
#pragma once
#include <map>
#include <optional>
#include <set>
#include <string_view>

#include "gamecore/manager/base_model.h"

struct BossNoticeEntry {
  int group_id = 0;
  std::string_view boss_name;
  int level = 0;                 // of the boss
  int f_grade = 0, f_level = 0;  // what its map asks for

  bool isInReach() const;
};

class BossNoticeModel : public BaseModel<BossNoticeModel> {
 public:
  using Group = std::pair<int, int>;  // type and id

  /// By group. An unknown type has the field bosses.
  static const std::map<int, BossNoticeEntry>& getBossListByType(int type);

  /// Every switch is on until the server says otherwise. Groups without an entry are ignored.
  void setSwitch(Group group, bool on);
  bool isOn(Group group) const { return !switchedOff_.contains(group); }

  std::optional<Group> announced;  // whose name the bubble has

 private:
  std::set<Group> switchedOff_;
};
