#include "practice/server.h"

#include <chrono>
#include <cmath>

#include "gamecore/config/map_ids.h"
#include "gamecore/log/log.h"
#include "gamecore/proto/system.h"
#include "practice/commands.h"
#include "practice/companions.h"
#include "practice/days.h"
#include "practice/earned.h"
#include "practice/travel.h"

namespace practice {
namespace {

constexpr double kSaveEvery = 10;
constexpr int kUsualServerDay = 3;  // the events of a new server run

struct ServerHistory {
  std::int32_t openedTime = 0;
  double clockAhead = 0;  // of the machine's clock, by commands
  bool merged = false;
};

double machineTime() {
  const auto time = std::chrono::system_clock::now().time_since_epoch();
  return std::floor(std::chrono::duration<double>(time).count());
}

}  // namespace

Server::Server(Options given)
    : options(std::move(given)),
      characters(options.saveFile),
      web(options.webPort, options.webFolder),
      now_(options.now > 0 ? options.now : machineTime() + shared().kept<ServerHistory>().clockAhead),
      dice_(options.seed ? options.seed : std::random_device()()),
      door_(options.gamePort) {
  web.serve({.gamePort = gamePort(), .openedTime = openedTime(), .commands = commandList()});
  if (options.serverDay > 0)
    setServerDay(options.serverDay);
  else if (openedTime() == 0 || serverDay() < 1)
    setServerDay(options.veteran ? kVeteranServerDay : kUsualServerDay);
  if (shared().day() == 0) turnRecords();
  day_ = shared().day();
  seatCompanions();
  turnDay();
  happen(*this, ServerStarted{});
}

Server::~Server() {
  for (Player& player : players_) player.logOut();
  for (Map& map : privateMaps_) settle(map);
  save();
}

void Server::poll(double seconds) {
  now_ += seconds;
  for (const std::string& line : web.commands()) command(line);
  if (mischief.stall) return;
  turnDay();

  while (const auto stream = door_.next()) {
    if (mischief.refuseConnections)
      stream->open = false;
    else
      players_.emplace_back(*this, stream);
  }
  makeRoomAtTheDoor();
  for (Player& player : players_) {
    player.stream_->passTime(seconds);
    player.stream_->move();
    player.listen();
    // At once, or a fight that ends now would reach him neither as a player nor as one who may come back.
    if (!player.connected()) player.logOut();
  }
  passTime(seconds);
  cleanUp();
  if ((unsaved_ += seconds) >= kSaveEvery) save();
}

bool Server::command(const std::string& line) {
  const std::string problem = runCommand(*this, line);
  Log::info("practice", "{}: {}", line, problem.empty() ? "done" : problem);
  return problem.empty();
}

void Server::setClock(double time) {
  require(time > kDay && time < INT32_MAX, "messages can't carry that time");
  shared().kept<ServerHistory>().clockAhead += time - now_;
  now_ = time;
  if (serverDay() < 1) setServerDay(1);
  for (Player* player : clients())
    player->send(m_system_heartbeat_toc{.time = -1, .server_time = now_ * 1000});
  turnDay();
}

std::int32_t Server::openedTime() { return shared().kept<ServerHistory>().openedTime; }

int Server::serverDay() { return dayNumber(now_) - dayNumber(openedTime()) + 1; }

void Server::setServerDay(int day) {
  require(day >= 1 && day < dayNumber(now_), "no such server day");
  shared().kept<ServerHistory>().openedTime = midnight(now_) - (day - 1) * kDay;
  Pages pages = web.pages();
  pages.openedTime = openedTime();
  web.serve(pages);
}

bool Server::merged() { return shared().kept<ServerHistory>().merged; }

void Server::setMerged(bool merged) { shared().kept<ServerHistory>().merged = merged; }

Character& Server::createCharacter(const std::string& account, const Profile& profile) {
  const auto character = std::make_shared<Character>(characters);
  character->turnTo(now_);
  characters.of(account).push_back(character);
  Player standIn(*this, character);
  standIn.account = account;
  beginCharacter(standIn, profile, account == kCompanionAccount);
  return *character;
}

std::vector<Player*> Server::clients() {
  std::vector<Player*> playing;
  for (Player& player : players_) {
    if (player.character && player.connected()) playing.push_back(&player);
  }
  return playing;
}

std::vector<Player*> Server::companions() {
  std::vector<Player*> all;
  for (Player& companion : companions_) all.push_back(&companion);
  return all;
}

std::vector<Player*> Server::online() {
  std::vector<Player*> all = clients();
  for (Player& companion : companions_) all.push_back(&companion);
  return all;
}

Player* Server::online(double roleId) {
  for (Player* player : online()) {
    if (player->id() == roleId) return player;
  }
  return nullptr;
}

Player* Server::online(std::string_view name) {
  const auto character = characters.find(name);
  return character ? online(character->role().base.role_id) : nullptr;
}

bool Server::visit(double roleId, const std::function<void(Player&)>& work) {
  if (Player* player = online(roleId)) {
    work(*player);
    return true;
  }
  const auto character = characters.find(roleId);
  if (!character) return false;
  Player standIn(*this, character);
  work(standIn);
  return true;
}

void Server::visitAll(const std::function<void(Player&)>& work) {
  for (const auto& character : characters.all()) visit(character->role().base.role_id, work);
}

Map& Server::map(int id) {
  auto& map = maps_[id];
  if (!map) {
    map = std::make_unique<Map>(*this, id, false);
    happen(*this, MapOpened{*map});
  }
  return *map;
}

Map& Server::addPrivateMap(int id) { return privateMaps_.emplace_back(*this, id, true); }

void Server::seatCompanions() {
  const auto profiles = companionProfiles();
  auto& saved = characters.of(kCompanionAccount);
  for (std::size_t i = 0; i < profiles.size(); i++) {
    if (i == saved.size()) createCharacter(kCompanionAccount, profiles[i]);
    Player& companion = companions_.emplace_back(*this, saved[i]);
    companion.companion_ = companion.loggedIn = true;
    forgetInstance(companion);
    if (!options.companionsInTown) continue;
    // Where new characters come to; the veteran stands in the camp.
    Map& town = map(options.veteran ? companion.role().pos.back_home_map_id : MapId::tradeCity);
    sendTo(companion, town, town.near(cellOf(arrivalOn(town.id)), 6));
  }
}

void Server::turnRecords() {
  day_ = dayNumber(now_);
  shared().turnTo(now_);
  for (const auto& character : characters.all()) character->turnTo(now_);
}

/// The clock may have jumped over several, and the server may have slept.
void Server::endDays() {
  const double now = now_;
  for (const int today = dayNumber(now); day_ < today;) {
    now_ = midnight(now) - (today - day_ - 1) * double{kDay} - 1;
    turnRecords();
    visitAll([](Player& player) {
      if (!player.isCompanion()) happen(player, Moment::dayEnds);
    });
    ++day_;
  }
  now_ = now;
}

void Server::turnDay() {
  if (day_ == dayNumber(now_)) return;
  endDays();
  turnRecords();
  happen(*this, ServerNewDay{});
  for (Player* player : clients()) {
    if (player->loggedIn) beginDay(*player);
  }
}

void Server::passTime(double seconds) {
  timers_.run(now_);
  for (Player* player : online()) player->timers_.run(now_);
  for (auto& [id, map] : maps_) map->move(seconds);
  for (Map& map : privateMaps_) map.move(seconds);
  for (second_ += seconds; second_ >= 1; second_--) {
    happen(*this, ServerSecond{});
    for (Player* player : clients()) happen(*player, Moment::second);
    for (Player& companion : companions_) happen(companion, Moment::companionSecond);
  }
}

/// The machine bounds the number of connections. Of those without a character the oldest go first.
void Server::makeRoomAtTheDoor() {
  constexpr std::ptrdiff_t most = 100;
  const auto waits = [](const Player& player) { return !player.character; };
  std::ptrdiff_t tooMany = std::ranges::count_if(players_, waits) - most;
  for (auto player = players_.begin(); tooMany > 0; ++player)
    if (waits(*player)) player->stream_->open = false, --tooMany;
}

void Server::cleanUp() {
  for (Player& player : players_) {
    player.stream_->move();
    if (player.leaving_ && player.stream_->isAllSent()) player.stream_->open = false;
    if (!player.connected()) player.logOut();
  }
  players_.remove_if([](Player& player) { return !player.connected(); });

  privateMaps_.remove_if([this](Map& map) {
    const auto isThere = [&](Player& player) { return player.instance == &map; };
    if (now_ < map.keptUntil || std::ranges::any_of(players_, isThere)) return false;
    settle(map);
    sendBackAbsent(map);
    for (Player& companion : companions_) {
      if (isThere(companion)) sendBack(companion);
    }
    return true;
  });
}

void Server::save() {
  unsaved_ = 0;
  noteWhatLies(*this);
  Log::guard("saving the characters", [this] { characters.save(); });
}

}  // namespace practice
