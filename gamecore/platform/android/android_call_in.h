// What the Android side may call by name. Besides the reports that features have added to phone_reports.h,
// nothing else of the client can be reached from there.
#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "gamecore/manager/dispatcher.h"

namespace EventType {

inline Event<> ANDROID_SDK_LOGIN_RESULT{"ANDROID_SDK_LOGIN_RESULT"};
inline Event<> INSTALLED_GAME_BOX{"INSTALLED_GAME_BOX"};

}  // namespace EventType

namespace AndroidCallIn {

/// Calls one of the functions with a text, which most ignore; some answer.
std::optional<std::string> callIn(std::string_view function, const std::string& text = {});

}  // namespace AndroidCallIn
