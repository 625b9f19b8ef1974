/*
 * Copies the shipped settings with only the web addresses replaced, puts the folder at the head of
 * the search paths and reloads. The file must be written before the reload, and the folder stays
 * in the search paths afterwards.
 */
#include "tests/support/web_settings.h"

#include <fstream>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/util/paths.h"

namespace fs = std::filesystem;

void useWebAt(const std::string& address, const fs::path& folder) {
  std::ifstream shipped(dataFolder() / "settings/client.json");
  auto settings = nlohmann::json::parse(shipped);
  settings["windowUrl"] = settings["logUrl"] = address;
  settings["segLoadUrl"] = address + "/segload/";
  settings["errorPage"] = address + "/error.php";
  fs::create_directories(folder / "settings");
  std::ofstream(folder / "settings/client.json") << settings;

  auto paths = engine::files::searchPaths();
  paths.insert(paths.begin(), folder.string());
  engine::files::setSearchPaths(std::move(paths));
  reloadClientSettings();
}
