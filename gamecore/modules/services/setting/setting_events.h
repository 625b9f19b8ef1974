// What features ask of the settings, and what the settings tell them.
#pragma once
#include <string_view>

#include "gamecore/manager/dispatcher.h"

struct SettingChange {
  std::string_view key;
  int value = 0;
};

namespace EventType {

/// index: 1 feedback, 2 protection, 3 pickup, 4 display, 5 basic.
inline WindowEvent OPEN_CLOSE_SETTING_PANEL{"OPEN_CLOSE_SETTING_PANEL"};
inline WindowEvent OPEN_CLOSE_SETTING_UPDATE_PANEL{"OPEN_CLOSE_SETTING_UPDATE_PANEL"};  // the download reward
inline WindowEvent DOWNING_RESOURCE_AGAIN{"DOWNING_RESOURCE_AGAIN"};  // downloading packages again
inline Event<> UPDATE_PACKAGE_LOADED{"UPDATE_PACKAGE_LOADED"};        // PackageRewardModel has a new list

inline Event<const SettingChange&> REQUEST_CHANGE_SETTING{"REQUEST_CHANGE_SETTING"};
inline Event<> REQUEST_SYNC_SETTING{"REQUEST_SYNC_SETTING"};  // sends what was changed

inline Event<int> HEJI_SETTING_UPDATE{"HEJI_SETTING_UPDATE"};  // 1: the combined skill is cast automatically
inline Event<std::string_view> SYSTEM_PROT_CONFIG_CHANGE{"SYSTEM_PROT_CONFIG_CHANGE"};  // a protection key

}  // namespace EventType
