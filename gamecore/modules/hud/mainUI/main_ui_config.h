// The icons of the main screen: which there are, what a tap opens, in which row and order they stand, and
// which switch of the server they follow. Their other rules are the features' own (common/main_icons.h).
#pragma once
#include <map>
#include <span>
#include <string>
#include <vector>

#include "gamecore/config/tables/activity_icons2.h"
#include "gamecore/manager/dispatcher.h"

/// A button of the function bar.
struct BottomIcon {
  std::string_view key, name, picture;
  WindowEvent* opens;
};

/// An icon of the upper rows.
struct RightTopIcon {
  enum class Shown { always, bySwitch, byFeature, toDevelopers, never };

  std::string_view key, picture;
  void (*clickEventFunc)();
  Shown shown = Shown::always;
  int switchId = 0;
  bool alwaysGlows = false;

  const ActivityIcons2Row* row = nullptr;                // level, agent, floor and weight
  std::vector<const RightTopIcon*> childrenConfig = {};  // in its floating window

  bool isNeedFloatWindow() const { return !row->down_icon.empty(); }
  bool openFuncWithLv() const;
  bool glows() const;
  std::string getIconPath() const;
};

class MainUIConfig {
 public:
  using Icons = std::vector<const RightTopIcon*>;
  static constexpr int floors = 3;

  /// Made of the table activityIcons2.
  static const MainUIConfig& getInstance();
  /// The rows must outlive it. One whose key names no icon is skipped.
  explicit MainUIConfig(const std::vector<const ActivityIcons2Row*>& rows);
  MainUIConfig(const MainUIConfig&) = delete;

  static std::span<const BottomIcon> getBottomSystemOpenConfig();

  /// The icons of a row that are to be shown now, lowest weight first.
  Icons getTopSystemOpenConfig(int floor) const;
  /// Shown or not.
  std::span<const RightTopIcon* const> getRightTopConfigByFloor(int floor) const;
  const RightTopIcon* getRightTopConfigByFloorWeight(int floor, int weight) const;
  /// Null for an icon that stands only in floating windows.
  const RightTopIcon* getSystemRightTopConfigByKey(std::string_view key) const;

 private:
  std::map<std::string_view, RightTopIcon> merged_;
  std::map<int, Icons> floors_;
};
