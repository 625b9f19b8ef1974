/*
 * Answers HTTP requests in a single handler that picks the reply from the path: commands by its
 * start, pages by its last part, archives by a folder name anywhere in it. The server calls the
 * handler in its own thread while the rest of the program replaces the page contents and collects
 * queued commands through Web, so one mutex guards both sides. Archives are read from disk; voices
 * live in memory and go with the object.
 */
#include "practice/web.h"

#include <ctime>
#include <filesystem>
#include <fstream>
#include <mutex>
#include <nlohmann/json.hpp>

#include "gamecore/util/clock.h"
#include "practice/http/http_server.h"

namespace practice {
namespace {

constexpr const char* kServer = "本地1服";

// The zone offset is added before the UTC conversion, so the text doesn't depend on the machine's
// own time zone.
std::string wallClock(std::time_t time) {
  const std::time_t here = time + serverZone;
  std::tm parts{};
  gmtime_r(&here, &parts);
  char text[32];
  return {text, std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S", &parts)};
}

std::string serverList(const Pages& pages) {
  const nlohmann::json server = {{"ip", "127.0.0.1"},
                                 {"port", std::to_string(pages.gamePort)},
                                 {"status", pages.serverStatus},
                                 {"time", wallClock(pages.openedTime)}};
  return nlohmann::json{{"list", {{kServer, server}}}, {"default", kServer}}.dump();
}

/// Stands in for a resource package that the folder doesn't hold: a zip file of nothing but its end record.
std::string emptyArchive() { return "PK\5\6" + std::string(18, '\0'); }

}  // namespace

struct Web::Inside {
  // The handler captures this, so every member it touches must be declared, and thus built, before
  // the server.
  Inside(int port, std::string folder)
      : folder(std::move(folder)), server(port, [this](const HttpQuestion& ask) { return answer(ask); }) {}

  HttpReply answer(const HttpQuestion&);
  HttpReply archive(const std::filesystem::path&) const;

  const std::filesystem::path folder;
  std::mutex mutex;  // the server answers in its own thread
  Pages pages;
  std::vector<std::string> commands;
  std::map<std::string, std::string> voices;  // by file id
  HttpServer server;                          // ends first
};

HttpReply Web::Inside::answer(const HttpQuestion& ask) {
  const std::lock_guard lock(mutex);
  constexpr std::string_view practice = "/practice/";
  // The added slash lets "/practice" and "/practice/" both list the commands instead of queueing
  // an empty one.
  if (ask.path + "/" == practice || ask.path == practice) return {.body = pages.commands};
  if (ask.path.starts_with(practice)) {
    if (ask.isFromOtherSite) return {.status = 403};
    commands.push_back(ask.path.substr(practice.size()));
    return {};
  }

  const std::filesystem::path path = ask.path;
  const std::string name = path.filename();
  if (name == "newnewserverlists.php") return {.body = serverList(pages)};
  if (path.parent_path().filename() == "notice") return {.body = pages.notice};
  if (name == "upgrade.php") return {.body = "false"};
  if (name == "version.php") return {.headers = pages.version};
  // Cuts off the base address: "/any/base/hotupdate/a.zip" becomes "hotupdate/a.zip".
  for (const char* kind : {"/hotupdate/", "/segload/"})
    if (const auto at = ask.path.find(kind); at != ask.path.npos) return archive(ask.path.substr(at + 1));
  if (name == "put_voice.php" && ask.method != "GET") {
    constexpr std::size_t mostVoices = 100;
    if (!ask.query.contains("guid") || !ask.query.contains("sign")) return {.status = 403};
    // The map is sorted by id, so at the limit the smallest id makes room, whatever its age.
    if (voices.size() >= mostVoices) voices.erase(voices.begin());
    voices.emplace(ask.query.at("guid"), ask.body);  // nobody replaces another's
    return {};
  }
  if (name == "get_voice.php" && ask.query.contains("guid")) {
    const auto voice = voices.find(ask.query.at("guid"));
    if (voice != voices.end()) return {.body = voice->second, .type = "application/octet-stream"};
  }
  return {.status = 404};
}

HttpReply Web::Inside::archive(const std::filesystem::path& path) const {
  // Keeps the path below the folder. Whole path elements are compared, so a name like "a..b"
  // passes.
  if (std::find(path.begin(), path.end(), "..") != path.end()) return {.status = 404};
  // With no folder set, the path would be looked up in the working directory, hence the second
  // test.
  if (std::ifstream file(folder / path, std::ios::binary); file && !folder.empty())
    return {.body = {std::istreambuf_iterator<char>(file), {}}, .type = "application/zip"};
  if (*path.begin() == "segload") return {.body = emptyArchive(), .type = "application/zip"};
  return {.status = 404};
}

Web::Web(int port, std::string folder) : inside_(std::make_unique<Inside>(port, std::move(folder))) {}
Web::~Web() = default;

std::string Web::address() const { return inside_->server.url(); }

void Web::serve(const Pages& pages) {
  const std::lock_guard lock(inside_->mutex);
  inside_->pages = pages;
}

Pages Web::pages() const {
  const std::lock_guard lock(inside_->mutex);
  return inside_->pages;
}

// Taking and emptying happen under one lock, so no line is lost or returned twice.
std::vector<std::string> Web::commands() {
  const std::lock_guard lock(inside_->mutex);
  return std::exchange(inside_->commands, {});
}

}  // namespace practice
