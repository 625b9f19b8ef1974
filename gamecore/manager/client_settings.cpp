#include "gamecore/manager/client_settings.h"

#include <fstream>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/store.h"
#include "gamecore/log/log.h"
#include "gamecore/util/strings.h"
#include "native/message_dispatcher.h"

namespace {

using Json = nlohmann::json;

ClientSettings fromJson(const Json& json) {
  ClientSettings settings{
      .currentVersion = json.at("version"),
      .builtVersion = json.at("version"),
      .resourceVersion = json.at("resourceVersion"),
      .segPackageInfo = json.at("packages"),
      .segGooglePackageInfo = json.at("googlePackages"),
      .WindowUrl = json.at("windowUrl"),
      .SegLoadUrl = json.at("segLoadUrl"),
      .LogUrl = json.at("logUrl"),
      .errorPage = json.at("errorPage"),
      .webLoginService = json.at("webLoginService"),
      .webLoginKey = json.at("webLoginKey"),
      .developerDevices = json.at("developerDevices"),
  };
  for (const Json& one : json.at("developerServers"))
    settings.developerServers.push_back(
        {one.at("name"), one.at("ip"), one.at("port"), one.at("status"), one.at("time")});
  if (json.contains("platform_name")) settings.platform_name = json.at("platform_name");
  return settings;
}

// The first readable copy counts: a patch that brings a broken file leaves the client with the one before.
template <class Use>
bool readJson(const std::string& name, Use&& use) {
  for (const std::string& folder : engine::files::searchPaths()) {
    std::ifstream file(std::filesystem::path(folder) / name);
    if (file && Log::guard(folder + "/" + name, [&] { use(Json::parse(file)); })) return true;
  }
  return false;
}

// Patches carry the build number that they have reached.
void applyPatchedBuild(std::string& version) {
  readJson("settings/VersionDiff.json", [&](const Json& json) {
    const int build = json.at("newVersion");
    version = version.substr(0, version.rfind('.') + 1) + std::to_string(build);
  });
}

// The native layer answers for this one. What the installer said stays, whatever a patch brings.
void nameUpdateServer(const Json& json) {
  std::string& address = MessageDispatcher::getInstance().settings.updateServer;
  if (address.empty()) address = json.at("updateServer");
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
  if (!readJson("settings/client.json", [](const Json& json) {
        settings() = fromJson(json);
        nameUpdateServer(json);
      }))
    Log::error("settings", "settings/client.json is missing or unreadable");
  applyPatchedBuild(settings().currentVersion);
}

std::string developerServer() {
  const std::string server = engine::deviceStore().text("dxzy593mds");
  const std::string platform = engine::deviceStore().text("ccplatformname");
  return trim(platform) == "developer" ? std::string(trim(server)) : std::string();
}
