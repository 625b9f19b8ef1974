// Starting the client, its clock, and its server. What the player does is in whole_client_screen.cpp.
#include "tests/support/whole_client.h"

#include <unistd.h>

#include <chrono>
#include <ctime>
#include <thread>

#include "engine/background.h"
#include "engine/files.h"
#include "engine/inspection.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/modules/client.h"
#include "gamecore/modules/start/login/login_controller.h"
#include "gamecore/modules/start/login/login_events.h"
#include "gamecore/util/chance.h"
#include "gamecore/util/clock.h"
#include "native/message_dispatcher.h"
#include "practice/deeds.h"
#include "practice/items.h"
#include "practice/server.h"
#include "tests/support/partner.h"
#include "tests/support/web_settings.h"
#include "tests/support/wiretap.h"

namespace fs = std::filesystem;

namespace {

// The step in which pass() moves the server, the partners and this client.
constexpr double kFrame = 1 / 60.0;

double secondsOf(const std::string& date) {
  std::tm parts{};
  if (!strptime(date.c_str(), "%Y-%m-%d %H:%M", &parts))
    throw std::invalid_argument(fmt::format("\"{}\" is not a date like 2023-11-15 10:00", date));
  // timegm() takes the parts for UTC, so the server's offset comes off again: with an offset of
  // 28800 seconds, 10:00 on the server is 02:00 UTC.
  return static_cast<double>(timegm(&parts) - serverZone);
}

}  // namespace

double addCharacter(practice::Server& server, const std::string& account, const std::string& name,
                    const WholeClient::Start& start) {
  practice::Character& character = server.createCharacter(account, {.veteran = start.veteran,
                                                                    .name = name,
                                                                    .sex = start.sex,
                                                                    .category = start.category,
                                                                    .level = start.level,
                                                                    .vip = start.vip,
                                                                    .gold = start.gold,
                                                                    .boundGold = start.boundGold,
                                                                    .silver = start.silver,
                                                                    .boundSilver = start.boundSilver});
  // A full bag throws, so that a test doesn't begin without an item it asked for.
  for (const auto& [typeId, num] : start.items)
    if (!practice::putInBag(character, practice::newItem(character, typeId, num)))
      throw std::invalid_argument(fmt::format("the bag has no room for item {}", typeId));
  // The heroes' wings, mounts and fires open with idle stages that a veteran still has before him.
  if (start.veteran) practice::setTotal(character, practice::Deeds::idleStage, 499);
  // Comes last, so that the test's own changes meet a finished character and are not overwritten.
  if (start.prepare) start.prepare(character);
  return character.role().base.role_id;
}

// The process id in the folder's name keeps tests that run side by side apart. `server` stays
// empty in a partner's process, and `wire` is null until launch(), by which the destructor tells
// whether there is a client to stop.
struct WholeClient::Inside {
  fs::path home = fs::temp_directory_path() / fmt::format("whole-client-{}", getpid());
  std::optional<practice::Server> server;
  Wiretap* wire = nullptr;  // the client owns it

  Wiretap& tap() const { return wire ? *wire : throw std::logic_error("call enter() first"); }
};

WholeClient::WholeClient() : in_(std::make_unique<Inside>()) {}

// Background work ends before the client stops, and the folder goes only after both. An error in
// removing it is ignored, since a destructor should not throw.
WholeClient::~WholeClient() {
  if (!in_->wire) return;
  engine::background::finish();
  client::stop();
  std::error_code ignored;
  fs::remove_all(in_->home, ignored);
}

// The order counts: the server must exist before its address can go into the settings, and
// settings and link must be in place before the client starts. A partner's process makes no server
// and connects to the host's through a real socket.
void WholeClient::launch(const Start& start) {
  static bool started = false;
  // Marked at once, so even a launch that fails can't be repeated in this process.
  if (std::exchange(started, true)) throw std::logic_error("a process holds only one client");
  const partners::Elsewhere* elsewhere = partners::elsewhere();
  if (!elsewhere)
    in_->server.emplace(practice::Options{.now = secondsOf(start.date),
                                          .seed = 1,
                                          .serverDay = start.serverDay.value_or(0),
                                          .veteran = start.veteran});
  // A seed that is already set stays, such as the partner's 2.
  if (!fixedSeed) fixedSeed = 1;
  // An earlier process with the same id may have left its folder behind.
  fs::remove_all(in_->home);
  useWebAt(elsewhere ? elsewhere->webAddress : server().webAddress(), in_->home / "data");
  auto wire = std::make_unique<Wiretap>(elsewhere ? makeSocketLink() : server().link());
  // The dispatcher takes ownership in the next line, so the pointer is kept here for tap().
  in_->wire = wire.get();
  MessageDispatcher::getInstance().setLink(std::move(wire));
  Dormant::awake = start.dormant;
  if (!start.drawn) engine::deferStandIns();
  client::start({.onScreen = false, .size = start.screen, .home = in_->home, .handDriven = true});
  // A release build closes the log, but tests read it.
  Log::setLevel(Log::Level::info);
}

void WholeClient::launch() { launch({}); }

void WholeClient::enter(const Start& start) {
  const auto reach = [this](const char* what, const std::function<bool()>& reached) {
    for (int frame = 0; !reached(); ++frame) {
      // 1200 frames are 20 seconds of the game's time, after which the test fails with the name of
      // the stage it was waiting for.
      if (frame == 1200) throw std::runtime_error(fmt::format("the client did not reach {}", what));
      pass(kFrame);
    }
  };
  launch(start);
  partners::Elsewhere where;
  if (partners::elsewhere()) {
    where = *partners::elsewhere();
  } else {
    // The server exists only after launch(), and the notice is emptied before the first frame
    // passes.
    practice::Pages pages = server().web.pages();
    pages.notice.clear();
    server().web.serve(pages);
    where = {.account = "tester", .gamePort = server().gamePort()};
    where.role = addCharacter(server(), where.account, "云长风", start);
  }
  reach("the title screen", [] { return static_cast<bool>(LoginController::getLoginView()); });
  // The account and server are filled in below by hand, so the login window isn't needed.
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_VIEW, {.tag = OpenClose::close});

  // A client that already has a role asks for it again without showing the choice.
  const auto nobody = std::exchange(DataGlobal.myId, static_cast<std::int64_t>(where.role));
  commonConfig = {.ip = "127.0.0.1", .port = where.gamePort, .serverId = 1};
  GameGlobal.server_name = LoginController::currentSelectServerName = "本地1服";
  NetManager::currentAccount = where.account;
  NetManager::loginLinkServerSocket();
  reach("the account", [] { return GameGlobal.isLogined; });
  // The borrowed id is put back only once the login is through, because the login has to find it
  // there.
  DataGlobal.myId = nobody;

  reach("the world", [] { return GameGlobal.alreadyEnterGame; });
  // Not earlier, or the login itself would go unanswered.
  silence(start.silent);
  pass(1.5);
}
void WholeClient::enter() { enter({}); }

void WholeClient::pass(double seconds) {
  // Stopping at half a frame absorbs rounding: 1.5 seconds are 90 frames, whatever tiny remainder
  // the subtractions leave. 0.01 seconds still give one frame, 0 none.
  for (double left = seconds; left > kFrame / 2; left -= kFrame) {
    // The server moves first, then the partners, then this client. In a partner's process there is
    // no server here, and partners::pass() has the host poll it.
    if (in_->server) in_->server->poll(kFrame);
    partners::pass(kFrame);
    client::update(kFrame);
    engine::background::finish();
  }
}

// Checks before each frame and once more at the end, so with 0 seconds it still checks once. The
// real pause is longer before the world is entered.
bool WholeClient::until(const std::function<bool()>& holds, double seconds) {
  for (double left = seconds; left > 0; left -= kFrame) {
    if (holds()) return true;
    pass(kFrame);
    // Web pages come on a clock of their own.
    std::this_thread::sleep_for(std::chrono::microseconds(GameGlobal.alreadyEnterGame ? 100 : 1000));
  }
  return holds();
}

bool WholeClient::comesToSee(const Target& target, double seconds) {
  return until([&] { return sees(target); }, seconds);
}

// Hands the message to the client as if the server had sent it, then gives it three frames to act
// on it.
void WholeClient::sayBody(MessageKey key, std::string_view body) {
  in_->tap().say(key, body);
  pass(3 * kFrame);
}

// The views point into the recorded requests, so read them before forgetSent() clears those.
std::vector<std::string_view> WholeClient::sentBodies(MessageKey key) const {
  std::vector<std::string_view> bodies;
  for (const Wiretap::Request& request : in_->tap().requests)
    if (request.key == key) bodies.push_back(request.body);
  return bodies;
}

void WholeClient::forgetSent() { in_->tap().requests.clear(); }

void WholeClient::silence(bool on) { in_->tap().silent = on; }

// Works apart from silence(): switching that off leaves single keys silenced.
void WholeClient::silenceKey(MessageKey key, bool on) {
  if (on)
    in_->tap().silenced.insert(key.value());
  else
    in_->tap().silenced.erase(key.value());
}

practice::Server& WholeClient::server() {
  if (!in_->server) throw std::logic_error("no server yet, or it runs in another process");
  return *in_->server;
}

practice::Player& WholeClient::onServer() {
  // Players without a character are passed over. The account is the one that enter() logged in
  // with, so this finds nobody before then.
  for (practice::Player& player : server().players())
    if (player.character && player.account == NetManager::currentAccount) return player;
  throw std::runtime_error("the server has no such player");
}

void WholeClient::save(const std::string& file) {
  const fs::path folder = fs::path(file).parent_path();
  // A bare file name has no parent folder, and there is nothing to create.
  if (!folder.empty()) fs::create_directories(folder);
  // Drawing asks for pictures that are made in the background.
  client::draw();
  // Waits for the pictures that the first drawing asked for, so that the second one can show them.
  engine::background::finish();
  client::draw();
  client::save(file);
}
