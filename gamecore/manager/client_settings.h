// What a build of the client is told about itself and its servers. The values stand in
// data/settings/client.json; a patch may bring a newer one, which changes addresses and packages.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "gamecore/manager/data_global.h"

struct ClientSettings {
  std::string currentVersion;   // four numbers joined by "."; patches raise the last, the build
  std::string builtVersion;     // as the installer brought it
  std::string resourceVersion;  // the folder of the resource packages and the name of the login notice

  // Sizes in bytes, in the order in which the packages are downloaded.
  std::vector<std::int64_t> segPackageInfo;
  std::vector<std::int64_t> segGooglePackageInfo;

  std::string WindowUrl;   // web server of desktop builds, without a "/" at its end
  std::string SegLoadUrl;  // resource packages, with a "/" at its end
  std::string LogUrl;      // error reports, without a "/" at its end
  std::string errorPage;   // of the same server; takes an `error` in its query

  // Logs the web edition in with the code that a phone has scanned. As the installer brought it.
  std::string webLoginService, webLoginKey;

  std::vector<ServerEntry> developerServers;  // offered by debug builds while no list has been fetched
  std::vector<std::string> developerDevices;  // ids of devices that skip the update check, by the installer
  std::optional<std::string> platform_name;   // asks for the server list of another channel
};

const ClientSettings& clientSettings();

/// Reads the settings again, so that those of a patch take effect.
void reloadClientSettings();

/// The server that a developer has set on this device for updates and packages, or "".
std::string developerServer();

/// The game server that the player chose.
struct CommonConfig {
  std::string ip;
  int port = 443;
  int serverId = 0;  // 0 when the server's name yields none
};
inline CommonConfig commonConfig;
