// What the device remembers of the player's logins: the account, the servers used last, and the character on
// each server.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace GameUtil {

/// When the server let the role in, by its own clock. It tells the next login (`last_login_time`), wherever
/// that is.
inline std::int64_t loginTime = 0;

/// "" when nobody has logged in on this device.
std::string getLastLoginName();
void saveLoginName(std::string_view name);

/// At most two, the latest first.
std::vector<std::string> getLastLoginServers();
void saveCurrServerToRecentList(std::string_view serverName);
void clearLastLoginServerList();

struct ServerHero {
  std::string serverName;
  int category = 1, level = 1;
};
/// One a server, the latest last.
std::vector<ServerHero> getAllServerHeroInfo();
void saveCurrHeroInfoToRecord(std::string_view serverName, int category, int level);
void clearAllServerHeroInfo();

/// The same server, even when it was renamed: what counts are the digits of its name.
bool equalServerName(std::string_view a, std::string_view b);
std::string serverDigits(std::string_view name);

}  // namespace GameUtil
