// What the client remembers on this device from one run to the next. The logins are in login_memory.h.
#pragma once
#include <string>
#include <string_view>

namespace ui {
bool getDontShowAgain(std::string_view name);
}

namespace GameUtil {

// --- For this device ---
/// "" for what was never stored.
std::string getDeviceText(std::string_view key);
void setDeviceText(std::string_view key, std::string_view text);
/// Newer installers keep these texts in a file of their own.
bool isUserFileToolsEnable();

// --- For the role that plays; before the login nothing is stored or known ---
std::string getRoleText(std::string_view key);
void setRoleText(std::string_view key, std::string_view text);
/// A hint bubble was closed today and does not come again until tomorrow.
void setQiPaoByKeys(int key);
bool getQiPaoByKeys(int key);

/// The player silenced the dialogs of this name for today.
using ui::getDontShowAgain;

/// The main mission runs by itself.
void setAutoRunMainMission(bool on);
bool getAutoRunMainMission();

}  // namespace GameUtil
