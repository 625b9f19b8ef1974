// What the rooms below the features ask of them. The features fill these in when they start; until then the
// answers do no harm.
#pragma once
#include <functional>
#include <string>
#include <string_view>

#include "gamecore/proto/codec.h"

/// What a setting is while the server has not said what the player made of it.
int defaultSetting(std::string_view key);

struct CorePorts {
  /// The player's setting under a key of SettingConstants.
  std::function<int(std::string_view key)> getSetting = defaultSetting;
  /// Shows the player a short text.
  std::function<void(std::string_view text)> showTip = [](std::string_view) {};
  /// Whether a request may go out now. Else it follows if the player is asked and agrees.
  std::function<bool(MessageKey, const std::string& body)> mayGoOut = [](MessageKey, const std::string&) {
    return true;
  };
  /// Sends the client's log file to its makers, where the platform offers that.
  std::function<void()> uploadLogFile = [] {};
};

inline CorePorts corePorts;
