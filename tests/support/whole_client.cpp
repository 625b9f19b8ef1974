#include "tests/support/whole_client.h"

#include <unistd.h>

#include <chrono>
#include <fstream>
#include <nlohmann/json.hpp>
#include <thread>

#include "engine/files.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/modules/client.h"
#include "gamecore/util/paths.h"
#include "native/message_dispatcher.h"

namespace fs = std::filesystem;

namespace {

constexpr double frame = 1 / 60.0;

/// Settings that name this server's web end.
void writeSettings(const fs::path& folder, const std::string& web) {
  std::ifstream shipped(dataFolder() / "settings/client.json");
  auto settings = nlohmann::json::parse(shipped);
  settings["windowUrl"] = settings["logUrl"] = web;
  settings["segLoadUrl"] = web + "/segload/";
  settings["errorPage"] = web + "/error.php";
  fs::create_directories(folder / "settings");
  std::ofstream(folder / "settings/client.json") << settings;
}

}  // namespace

WholeClient::WholeClient(engine::Size screen)
    : server({.now = 1'700'000'000, .seed = 1}),
      home_(fs::temp_directory_path() / fmt::format("whole-client-{}", getpid())) {
  fs::remove_all(home_);
  writeSettings(home_ / "data", server.webAddress());
  auto paths = engine::files::searchPaths();
  paths.insert(paths.begin(), (home_ / "data").string());
  engine::files::setSearchPaths(std::move(paths));
  reloadClientSettings();
  MessageDispatcher::getInstance().setLink(server.link());
  client::start({.onScreen = false, .size = screen, .home = home_, .handDriven = true});
}

WholeClient::~WholeClient() {
  client::stop();
  std::error_code ignored;
  fs::remove_all(home_, ignored);
}

void WholeClient::pass(double seconds) {
  for (double left = seconds; left > frame / 2; left -= frame) {
    server.poll(frame);
    client::frame(frame);
  }
}

bool WholeClient::until(const std::function<bool()>& holds, double seconds) {
  for (double left = seconds; left > 0; left -= frame) {
    if (holds()) return true;
    pass(frame);
    // Web pages and pictures come on a clock of their own.
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  return holds();
}

void WholeClient::save(const fs::path& picture) { client::save(picture); }
