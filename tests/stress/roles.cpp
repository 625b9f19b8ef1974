// Nothing of one role is seen by the next. The same character logs in on a fresh server twice: in a client
// that has just started, and in one with which a veteran has played at random. Both then open every window.
// Whatever the first role has left in a store, a static, a timer, a file or on the screen shows as a
// difference in their texts, their red points, their timers or what they ask of the server.
#include <fmt/ranges.h>
#include <unistd.h>

#include <fstream>
#include <regex>

#include "engine/sprite.h"
#include "gamecore/common/window_list.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/inspection.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/start/login/login_controller.h"
#include "gamecore/proto/catalogue.h"
#include "gamecore/ui/choices.h"
#include "practice/server.h"
#include "tests/stress/random_player.h"
#include "tests/support/partner.h"
#include "tests/support/player.h"
#include "tests/support/wiretap.h"

namespace {

constexpr double kLogin = 1700013600;  // 2023-11-15 10:00 on the server

/// Lines such as "OPEN_CLOSE_BAG_VIEW: 整 理".
using Sights = std::set<std::string>;

/// A veteran can open every window, and a lesser character is sent less that would cover up what was left.
WholeClient::Start nextRole(const Session& game) {
  const int kind = game.number % 3;
  return {.veteran = kind == 1,
          .level = kind == 2 ? std::optional(80) : std::nullopt,
          .category = 1 + (game.number + 1) % 3,
          .serverDay = game.number % 2 ? 20 : 2,
          .dormant = game.someVeteran().dormant};
}

void note(Sights& sights, std::string_view where, Node& from) {
  static const std::regex clock(R"(\d+(:\d+)+|\d+(秒|分|ms))");
  // This window's countdown is three bare numbers, and the two logins may be a second apart.
  static const std::regex clockInPieces(R"(^\d\d$)");
  const std::regex& time = where == "OPEN_CLOSE_JIPINGZUOJITIPS_VIEW" ? clockInPieces : clock;
  const engine::PictureRef redPoint = engine::picture("#common/reddot.png");
  for (const std::string& text : player::reads(from)) {
    std::string line = fmt::format("{}: {}", where, std::regex_replace(text, time, "#"));
    std::ranges::replace(line, '\n', ' ');
    sights.insert(std::move(line));
  }
  const auto isRedPoint = [&](const player::Seen& seen) {
    const auto* sprite = dynamic_cast<engine::Sprite*>(seen.node);
    return sprite && sprite->getPicture() == redPoint;
  };
  sights.insert(
      fmt::format("{}: {} red points", where, std::ranges::count_if(player::look(from), isRedPoint)));
}

void noteTabs(Session& game, Sights& sights, const ListedWindow& window) {
  std::vector<Ref<ui::Button>> tabs;
  for (const player::Seen& seen : player::look(*window.view()))
    if (dynamic_cast<ui::TabBar*>(seen.node))
      for (const player::Seen& part : player::look(*seen.node))
        if (auto* tab = dynamic_cast<ui::Button*>(part.node)) tabs.push_back(refTo(*tab));
  for (std::size_t i = 0; i < tabs.size(); ++i) {
    if (tabs[i]) tabs[i]->click();
    game.play(0.1);
    if (window.view()) note(sights, fmt::format("{} tab {}", window.event->name(), i), *window.view());
  }
}

void lookAround(Session& game, Sights& sights) {
  game.step("looking around");
  game.isFault = [](std::string_view) { return false; };  // of windows that need an argument
  game.line().server().setClock(kLogin + 30);
  game.play(10);
  game.line().onRequest = nullptr;
  for (const auto& layer : {LayerManager::uiLayer, LayerManager::topLayer})
    note(sights, "the screen", *layer);
  for (const auto& window : openWindows()) sights.insert("the screen: " + classOf(*window));
  for (const std::string& timer : TimerManager::timerNames())
    if (!timer.starts_with("sUG")) sights.insert("timers: " + timer);

  for (const ListedWindow& window : allWindows) {
    game.step(fmt::format("looking at {}", window.event->name()));
    PanelManager::clearView();
    game.line().server().dice().seed(1);
    Log::guard("opening", [&] { Dispatcher::dispatchEvent(*window.event); });
    game.play(0.3);
    if (window.view()) note(sights, window.event->name(), *window.view());
    if (window.view()) noteTabs(game, sights, window);
    Dispatcher::dispatchEvent(*window.event, {.tag = OpenClose::close});
  }
}

std::string askingFor(MessageKey key) {
  return fmt::format("requests: {}", ccprotoName::sendjustForDebug(key));
}

Sights asFirstRole(Session& game) {
  game.begin(nextRole(game));
  Sights sights;
  for (const Wiretap::Request& request : Wiretap::current->requests) sights.insert(askingFor(request.key));
  game.line().onRequest = [&](const Message& request, const auto& deliver) {
    sights.insert(askingFor(request.key));
    deliver();
  };
  game.play(5);
  lookAround(game, sights);
  return sights;
}

Sights asSecondRole(Session& game) {
  game.begin(game.someVeteran());
  RandomPlayer player(game);
  std::vector<ListedWindow> windows = allWindows;
  std::ranges::shuffle(windows, game.dice);
  for (const ListedWindow& window : windows) {
    player.closeAll();
    player.open(window);
    for (int i = 0; i < 10 && !openWindows().empty(); ++i) player.touch();
    if (game.oneIn(3)) player.stirServer();
  }

  game.step("changing the role");
  const WholeClient::Start next = nextRole(game);
  practice::Server server({.now = kLogin, .seed = 1, .serverDay = *next.serverDay, .veteran = next.veteran});
  server.characters.newId();  // or it would be the first role's
  addCharacter(server, "tester", "云长风", next);
  // Either by the settings' way back, or since the role is gone when the line comes back.
  if (game.number % 2 == 0) LoginController::returnToLogin();
  game.line().leadTo(server);
  Sights sights;
  game.line().onRequest = [&](const Message& request, const auto& deliver) {
    sights.insert(askingFor(request.key));
    deliver();
  };
  game.play(0.1);
  game.returnToWorld();
  game.play(6);
  lookAround(game, sights);
  game.line().leadTo(game.server());
  return sights;
}

void changeRole(Session& game) {
  const auto file = std::filesystem::temp_directory_path() / fmt::format("first-role-{}", getpid());
  const bool looked = apart([&] {
    Session first(game.number);
    std::ofstream out(file);
    for (const std::string& sight : asFirstRole(first)) out << sight << '\n';
    return first.passed();
  });
  Sights expected;
  std::ifstream in(file);
  for (std::string sight; std::getline(in, sight);) expected.insert(sight);
  std::filesystem::remove(file);
  if (!looked) return game.fault("the character cannot play as the first role");

  const Sights seen = asSecondRole(game);
  game.step("comparing");
  for (const std::string& sight : seen)
    if (!expected.contains(sight)) game.fault("only after another role, " + sight);
  for (const std::string& sight : expected)
    if (!seen.contains(sight)) game.fault("missing after another role, " + sight);
  fmt::print("  {} texts, red points, timers and requests compared\n", expected.size());
}

}  // namespace

const Run rolesRun{"roles", 6, changeRole};
