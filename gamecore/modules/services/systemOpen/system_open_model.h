// Which system to announce. Every answer is worked out from the table, the role and the server's day; whether
// a system may be used is decided by GameUtil::checkSystemOpen.
#pragma once
#include <optional>
#include <span>

#include "gamecore/config/tables/level_notice3.h"
#include "gamecore/modules/services/systemOpen/system_open_events.h"

struct LockedSystem {
  enum Kind { LEVEL, DAY, GRADE };  // what it waits for

  const LevelNotice3Row* row;
  Kind kind;
  int missing;  // levels or days
};

class SystemOpenModel {
 public:
  /// Over the table levelNotice3.
  static const SystemOpenModel& getInstance();
  explicit SystemOpenModel(std::span<const LevelNotice3Row> rows);

  /// The next system that is shown at the role's level and still locked.
  std::optional<LockedSystem> getDataByAll() const;
  std::optional<LockedSystem> getDataByID(int id) const;

  // The full-screen notice that a change raises.
  std::optional<SystemOpenAlert> getAlertDataByRoleLevel(int level, int oldLevel) const;
  std::optional<SystemOpenAlert> getAlertDataBySystemDay() const;
  std::optional<SystemOpenAlert> getAlertDataByRoleGrade(int grade) const;
  /// From now on this device raises no notice up to this one for the role.
  static void setDismissed(int id);

  /// The system's picture for the role's class.
  static std::string iconOf(const LevelNotice3Row& row);

 private:
  std::vector<LevelNotice3Row> rows_;  // by id
};
