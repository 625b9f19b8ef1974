#include "practice/server.h"

#include <chrono>
#include <cmath>

#include "gamecore/log/log.h"
#include "gamecore/proto/system.h"
#include "gamecore/util/paths.h"
#include "practice/answers.h"

namespace practice {
namespace {

constexpr double kDay = 24 * 60 * 60;
constexpr double kSaveEvery = 10;
constexpr int kKicked = 10003, kLoggedInElsewhere = 10002, kMaintenance = 10014;

double clockTime() {
  const auto time = std::chrono::system_clock::now().time_since_epoch();
  return std::floor(std::chrono::duration<double>(time).count());
}

constexpr const char* kElsewhereText = "该帐号已在其它地方登录";

void fail(Player& player, int number, const std::string& text, bool hangUp = true) {
  player.send(m_system_error_toc{.if_close_connect = hangUp, .error_no = number, .error_info = text});
  if (hangUp) player.hangUp();
}

}  // namespace

Server::Server(Options options)
    : characters(options.saveFile),
      web(options.webPort, options.webFolder),
      now_(options.now > 0 ? options.now : clockTime()),
      // Midnight before yesterday: the third day of a new server, when its events run.
      openedTime_(static_cast<std::int32_t>(std::floor(now_ / kDay) * kDay - 2 * kDay)),
      dice_(options.seed ? options.seed : std::random_device()()),
      door_(options.gamePort) {
  web.serve({.gamePort = gamePort(), .openedTime = openedTime_});
}

Server::~Server() {
  players_.clear();
  characters.save();
}

void Server::poll(double seconds) {
  now_ += seconds;
  for (const std::string& word : web.commands()) command(word);
  if (mischief.stall) return;

  while (const auto stream = door_.next()) {
    if (mischief.refuseConnections)
      stream->open = false;
    else
      players_.emplace_back(*this, stream);
  }
  for (Player& player : players_) {
    player.stream_->move();
    player.listen();
  }
  for (auto& [id, map] : maps_) {
    if (!map->players.empty()) map->move(seconds);
  }
  for (second_ += seconds; second_ >= 1; second_--) {
    for (Player& player : players_) {
      if (player.map) Answers::tell(player, Answer::Moment::everySecond);
    }
  }
  cleanUp();
  if ((unsaved_ += seconds) < kSaveEvery) return;
  unsaved_ = 0;
  characters.save();
}

void Server::cleanUp() {
  players_.remove_if([](Player& player) {
    player.stream_->move();
    if (player.leaving_ && player.stream_->toSend.empty()) player.stream_->open = false;
    return !player.connected();
  });
}

void Server::cutLines() {
  for (Player& player : players_) player.stream_->open = false;
  players_.clear();
}

void Server::stopMidMessage() {
  const std::string whole = packFrame({.module = 34, .method = 4354, .body = "never whole"});
  for (Player& player : players_) player.stream_->toSend += whole.substr(0, whole.size() / 2);
  mischief.stall = true;
  for (Player& player : players_) player.stream_->move();
}

void Server::systemError(int number, const std::string& text, bool hangUp) {
  for (Player& player : players_) fail(player, number, text, hangUp);
}

void Server::announceMaintenance(bool on) {
  Pages pages = web.pages();
  pages.serverStatus = on ? "1" : "0";
  web.serve(pages);
  if (on) systemError(kMaintenance, "服务器即将停机维护");
}

bool Server::command(const std::string& name) {
  const std::pair<std::string_view, std::function<void()>> words[] = {
      {"refuse", [&] { mischief.refuseConnections = true; }},
      {"refuse-login", [&] { mischief.refuseLogin = true; }},
      {"stall", [&] { mischief.stall = true; }},
      {"behave",
       [&] {
         mischief = {};
         announceMaintenance(false);
       }},
      {"cut", [&] { cutLines(); }},
      {"half", [&] { stopMidMessage(); }},
      {"maintenance", [&] { announceMaintenance(true); }},
      {"elsewhere", [&] { systemError(kLoggedInElsewhere, kElsewhereText); }},
      {"kick", [&] { systemError(kKicked, "你已经被踢下线"); }},
  };
  for (const auto& [word, work] : words) {
    if (word != name) continue;
    Log::info("practice", "told to {}", name);
    work();
    return true;
  }
  return false;
}

Map& Server::map(int id) {
  auto& map = maps_[id];
  if (!map) map = std::make_unique<Map>(id, (dataFolder() / "maps").string(), dice_);
  return *map;
}

void Server::takeOver(Player& player, const std::string& account) {
  for (Player& other : players_) {
    if (&other == &player || other.account != account) continue;
    other.leaveMap();
    fail(other, kLoggedInElsewhere, kElsewhereText);
    other.account.clear();
  }
  player.account = account;
}

}  // namespace practice
