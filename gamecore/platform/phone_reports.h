// Reports that the phone's side makes to a feature, by name and with one text. It can reach only what a
// feature has added here. The Android side comes through AndroidCallIn::callIn; the iOS side calls `deliver`
// with a name that it was handed.
#pragma once
#include <functional>
#include <string>

#include "gamecore/util/signal.h"

namespace PhoneReports {

Subscription add(std::string name, std::function<void(const std::string& text)> work);
/// False when nobody takes reports of this name.
bool deliver(std::string_view name, const std::string& text);

}  // namespace PhoneReports
