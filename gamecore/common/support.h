// For players who need help, and for those who mend the client.
#pragma once
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace GameUtil {

/// Asks whether to go back to the login, for which Android starts the client anew. Does nothing on iOS.
void backtoLogin();

/// Where players reach the customer service.
struct ServiceContacts {
  std::string qq, group_qq, vip_qq;
};
/// Nothing until the server has told a contact.
std::optional<ServiceContacts> getPlatFormSdkInfo();

/// Tells the server that collects errors.
void sendDebugInfo(std::string_view query = {});
/// Writes each path into the log of a debug build, once.
void printResPath(std::string_view path, bool isEffect = false);

}  // namespace GameUtil

struct SupportPorts {
  std::function<void()> returnToLogin = [] {};
  std::function<GameUtil::ServiceContacts()> getFrechangeInfo = [] { return GameUtil::ServiceContacts(); };
};
inline SupportPorts supportPorts;
