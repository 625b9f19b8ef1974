#include "practice/web.h"

#include <httplib.h>

#include <ctime>
#include <filesystem>
#include <fstream>
#include <mutex>
#include <nlohmann/json.hpp>

#include "gamecore/log/log.h"
#include "gamecore/util/clock.h"

namespace practice {
namespace {

constexpr const char* kServer = "本地1服";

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
  httplib::Server server;
  int port = 0;
  std::thread thread;
  std::mutex mutex;  // the pages and commands are touched by the threads that serve
  Pages pages;
  std::vector<std::string> commands;
  std::map<std::string, std::string> voices;  // by file id
};

Web::Web(int port, std::string folder) : inside_(std::make_unique<Inside>()) {
  Inside& in = *inside_;
  const auto text = [&in](auto page) {
    return [&in, page](const httplib::Request&, httplib::Response& reply) {
      const std::lock_guard lock(in.mutex);
      reply.set_content(page(in.pages), "text/plain; charset=utf-8");
    };
  };
  in.server.set_keep_alive_max_count(1);  // else the end waits for clients that stay
  in.server.Get(R"(/(?:.*/)?newnewserverlists\.php)", text(serverList));
  in.server.Get(R"(/+(?:.*/)?notice/[^/]+\.php)", text([](const Pages& pages) { return pages.notice; }));
  in.server.Get(R"(/(?:.*/)?upgrade\.php)", text([](const Pages&) { return std::string("false"); }));
  in.server.Get(R"(/(?:.*/)?version\.php)", [&in](const httplib::Request&, httplib::Response& reply) {
    const std::lock_guard lock(in.mutex);
    for (const auto& [name, value] : in.pages.version) reply.set_header(name, value);
  });
  in.server.Get(R"(/(?:.*/)?((?:hotupdate|segload)/.+))",
                [folder = std::filesystem::path(folder)](const auto& ask, auto& reply) {
                  const std::filesystem::path path = ask.matches[1].str();
                  const bool leaves = std::find(path.begin(), path.end(), "..") != path.end();
                  std::ifstream file(folder / path, std::ios::binary);
                  if (!leaves && !file && ask.matches[1].str().starts_with("segload/"))
                    return reply.set_content(emptyArchive(), "application/zip");
                  if (folder.empty() || leaves || !file) return void(reply.status = 404);
                  reply.set_content(std::string(std::istreambuf_iterator<char>(file), {}), "application/zip");
                });
  const auto putVoice = [&in](const httplib::Request& ask, httplib::Response& reply) {
    constexpr std::size_t mostVoices = 100;
    if (!ask.has_param("guid") || !ask.has_param("sign")) return void(reply.status = 403);
    const std::lock_guard lock(in.mutex);
    if (in.voices.size() >= mostVoices) in.voices.erase(in.voices.begin());
    in.voices[ask.get_param_value("guid")] = ask.body;
  };
  in.server.Put(R"(/(?:.*/)?put_voice\.php)", putVoice).Post(R"(/(?:.*/)?put_voice\.php)", putVoice);
  in.server.Get(R"(/(?:.*/)?get_voice\.php)", [&in](const httplib::Request& ask, httplib::Response& reply) {
    const std::lock_guard lock(in.mutex);
    const auto voice = in.voices.find(ask.get_param_value("guid"));
    if (voice == in.voices.end()) return void(reply.status = 404);
    reply.set_content(voice->second, "application/octet-stream");
  });
  in.server.Get("/practice/?", text([](const Pages& pages) { return pages.commands; }));
  in.server.Get(R"(/practice/(.+))", [&in](const httplib::Request& ask, httplib::Response&) {
    const std::lock_guard lock(in.mutex);
    in.commands.push_back(ask.matches[1]);
  });
  in.port = port;
  if (port == 0)
    in.port = in.server.bind_to_any_port("127.0.0.1");
  else if (!in.server.bind_to_port("127.0.0.1", port))
    throw std::runtime_error(fmt::format("port {} is taken", port));
  in.thread = std::thread([&in] { in.server.listen_after_bind(); });
  while (!in.server.is_running()) std::this_thread::yield();
}

Web::~Web() {
  inside_->server.stop();
  inside_->thread.join();
}

std::string Web::address() const { return fmt::format("http://127.0.0.1:{}", inside_->port); }

void Web::serve(const Pages& pages) {
  const std::lock_guard lock(inside_->mutex);
  inside_->pages = pages;
}

Pages Web::pages() const {
  const std::lock_guard lock(inside_->mutex);
  return inside_->pages;
}

std::vector<std::string> Web::commands() {
  const std::lock_guard lock(inside_->mutex);
  return std::exchange(inside_->commands, {});
}

}  // namespace practice
