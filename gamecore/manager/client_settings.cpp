#include "gamecore/manager/client_settings.h"

#include <fstream>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/store.h"
#include "gamecore/log/log.h"
#include "gamecore/util/paths.h"
#include "gamecore/util/strings.h"
#include "native/message_dispatcher.h"

namespace {

using Json = nlohmann::json;

/// What decides whether and where the client updates, and who may log in elsewhere, is the installer's word:
/// a patch that came through a stranger's network could otherwise be the last one.
ClientSettings fromJson(const Json& json, const Json& installed) {
  ClientSettings settings{
      .currentVersion = installed.at("version"),
      .builtVersion = installed.at("version"),
      .resourceVersion = json.at("resourceVersion"),
      .segPackageInfo = json.at("packages"),
      .segGooglePackageInfo = json.at("googlePackages"),
      .WindowUrl = json.at("windowUrl"),
      .SegLoadUrl = json.at("segLoadUrl"),
      .LogUrl = json.at("logUrl"),
      .errorPage = json.at("errorPage"),
      .webLoginService = installed.at("webLoginService"),
      .webLoginKey = installed.at("webLoginKey"),
      .developerDevices = installed.at("developerDevices"),
  };
  for (const Json& one : json.at("developerServers"))
    settings.developerServers.push_back(
        {one.at("name"), one.at("ip"), one.at("port"), one.at("status"), one.at("time")});
  if (json.contains("platform_name")) settings.platform_name = json.at("platform_name");
  return settings;
}

bool isPatched(const std::string& folder) {
  return !patchFolder().empty() && folder.starts_with(patchFolder().string());
}

// The first readable copy counts: a patch that brings a broken file leaves the client with the one before.
template <class Use>
bool readSettings(bool mayBePatched, Use&& use) {
  for (const std::string& folder : engine::files::searchPaths()) {
    if (!mayBePatched && isPatched(folder)) continue;
    const auto name = std::filesystem::path(folder) / "settings/client.json";
    std::ifstream file(name);
    if (file && Log::guard(name.string(), [&] { use(Json::parse(file)); })) return true;
  }
  return false;
}

// Patches carry the build number that they have reached.
void applyPatchedBuild(std::string& version) {
  const auto name = patched(dataFolder() / "settings/VersionDiff.json");
  std::ifstream file(name);
  if (!file) return;
  Log::guard(name.string(), [&] {
    const int build = Json::parse(file).at("newVersion");
    version = version.substr(0, version.rfind('.') + 1) + std::to_string(build);
  });
}

// The native layer answers for this one.
void nameUpdateServer(const Json& installed) {
  std::string& address = MessageDispatcher::getInstance().settings.updateServer;
  if (address.empty()) address = installed.at("updateServer");
}

ClientSettings& settings() {
  static ClientSettings current;
  return current;
}

}  // namespace

const ClientSettings& clientSettings() {
  if (settings().currentVersion.empty()) reloadClientSettings();
  return settings();
}

void reloadClientSettings() {
  Json installed;
  const bool read = readSettings(false, [&](const Json& json) {
    settings() = fromJson(json, json);
    nameUpdateServer(json);
    installed = json;
  });
  if (!read) return Log::error("settings", "settings/client.json is missing or unreadable");
  readSettings(true, [&](const Json& json) { settings() = fromJson(json, installed); });
  applyPatchedBuild(settings().currentVersion);
}

std::string developerServer() {
  const std::string server = engine::deviceStore().text("dxzy593mds");
  const std::string platform = engine::deviceStore().text("ccplatformname");
  return trim(platform) == "developer" ? std::string(trim(server)) : std::string();
}
