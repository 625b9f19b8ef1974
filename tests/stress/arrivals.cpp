// Arrivals in the world, first ones and returns, during which the server misbehaves at a moment of its
// choice: it falls silent, refuses or cuts the line, or says what no sound server would. Half a minute later
// the player is in the world or at the title screen, or reads why not in a dialog whose button leads on;
// before the first entry the client may also still be trying by itself.
#include <fmt/ranges.h>

#include <span>

#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/modules/start/login/login_controller.h"
#include "gamecore/modules/start/login/login_events.h"
#include "gamecore/modules/start/login/login_view.h"
#include "gamecore/proto/map.h"
#include "gamecore/ui/alert_view.h"
#include "practice/server.h"
#include "tests/stress/random_player.h"
#include "tests/support/checks/odd_bodies.h"
#include "tests/support/player.h"
#include "tests/support/wiretap.h"

namespace {

constexpr int kArrivals = 15, kPatience = 30;

using Deliver = std::function<void()>;

struct Trouble {
  const char* name;
  void (*strike)(Session&, const Message& request, const Deliver&);
};

template <class Reply>
void answer(const Reply& reply) {
  Wiretap::current->say(Reply::messageKey, encode(reply));
}

void refuse(Session& game, const Message& request, const Deliver& deliver) {
  if (request.key == m_role_chose_tos::messageKey) return answer(m_role_chose_toc{});
  if (request.key == m_map_enter_tos::messageKey) return answer(m_map_enter_toc{.reason = "地图已关闭"});
  game.server().command("refuse-login");
  deliver();
}

/// What the server does in place of an answer or right after it.
constexpr Trouble kTroubles[] = {
    {"silence", [](Session& game, const Message&, const Deliver&) { game.server().command("stall"); }},
    {"a refusal", refuse},
    {"a cut",
     [](Session& game, const Message&, const Deliver& deliver) {
       deliver();
       game.line().cut(static_cast<double>(game.below(100)) / 100);
     }},
    {"a cut, and nobody answers the next call",
     [](Session& game, const Message&, const Deliver&) {
       game.server().command("refuse");
       game.line().cut();
     }},
    {"half a message",
     [](Session& game, const Message&, const Deliver& deliver) {
       deliver();
       game.server().command("half");
     }},
    {"maintenance",
     [](Session& game, const Message&, const Deliver& deliver) {
       deliver();
       game.server().command("maintenance");
     }},
    {"a kick",
     [](Session& game, const Message&, const Deliver& deliver) {
       deliver();
       game.server().command("kick");
     }},
    {"a login elsewhere",
     [](Session& game, const Message&, const Deliver& deliver) {
       deliver();
       game.server().command("elsewhere");
     }},
};

/// Its next answers to a login, a role's choice or a map's entry.
void speakOddly(Session& game, const Message&, const Deliver& deliver) {
  game.line().distort = [&game, left = 1 + game.below(3)](Message& answer) mutable {
    const bool leadsOn =
        answer.key.module == m_role_chose_toc::messageKey.module || answer.key == m_map_enter_toc::messageKey;
    if (!leadsOn || left == 0) return;
    --left;
    const StructInfo& type = *findStruct(ccprotoName::justForDebug(answer.key));
    answer.body = game.oneIn(4) ? oddBody(type, game.oneOf(allOddities()), game.dice)
                                : spoiledBody(type, answer.body, game.dice);
  };
  deliver();
}
constexpr Trouble kOddAnswers[] = {{"odd answers", speakOddly}};

bool isInWorld() { return GameGlobal.alreadyEnterGame && !LoginController::getLoadingView(); }

bool isDialogInFront() {
  const auto windows = openWindows();
  return !windows.empty() && dynamic_cast<ui::AlertView*>(windows.front().get());
}

/// In the role window. When no character there can be played, the way leads back to the title screen.
void enterGame(Session& game) {
  if (player::sees("进入游戏") && player::sees(byKey("back")) && game.oneIn(4))
    player::tap(player::sees(byKey("back")));
  if (player::sees(byKey("dice"))) game.type(byKey("name"), fmt::format("客{}", game.below(10000)));
  player::taps("进入游戏");
}

bool hasEnded() { return isInWorld() || LoginController::getLoginView() || isDialogInFront(); }

/// A second of a player who wants into the world. Another account has no character yet.
void goOn(Session& game, const std::string& account) {
  if (isDialogInFront()) {
    for (const char* button : {"重连", "返回登录", "确 定"})
      if (player::taps(button)) break;
  } else {
    if (const auto title = LoginController::getLoginView()) {
      // The list of servers comes on the machine's clock.
      const ServerEntry server{"本地1服", "127.0.0.1", game.server().gamePort(), "0", ""};
      DataGlobal.serverlist[server.name] = server;
      Dispatcher::dispatchEvent(EventType::SELECT_SERVER_CHANGED, server);
      title->exeView(account);
    }
    enterGame(game);
  }
  game.play(1);
}

/// True when the server's trouble came before the player was there.
bool arrive(Session& game, const Trouble& trouble) {
  const bool first = game.oneIn(2);
  const std::string account = game.oneIn(3) ? fmt::format("newcomer{}", game.dice()) : "tester";
  // Heartbeats are requests too, so it may also come while the loading screen is up.
  auto moment = game.below(first ? 10 : 4);
  game.step(
      fmt::format("{}: {} after {} requests", first ? "arriving" : "coming back", trouble.name, moment));
  first ? LoginController::returnToLogin() : game.line().cut();
  game.play(0.1);

  bool struck = false;
  game.line().onRequest = [&](const Message& request, const Deliver& deliver) {
    if (struck || moment-- > 0) return deliver();
    struck = true;
    trouble.strike(game, request, deliver);
  };
  for (int second = 0; second < 60 && !struck && !isInWorld(); ++second) goOn(game, account);
  game.line().onRequest = nullptr;

  const auto fault = [&](const char* what) {
    game.fault(fmt::format("{}: {}", what, fmt::join(game.texts(), " | ")));
  };
  game.line().attempts = 0;
  for (int second = 0; second < kPatience; ++second) {
    if (!hasEnded()) enterGame(game);  // the role window waits for the player
    game.play(1);
  }
  const bool stillTries = !NetManager::ports.worldEntered && game.line().attempts >= kPatience / 5;
  if (!hasEnded() && !stillTries) fault("nothing happens any more");

  game.server().command("behave");
  game.line().distort = nullptr;
  for (int second = 0; second < 90 && !isInWorld(); ++second) goOn(game, account);
  if (!isInWorld()) fault("nothing on the screen leads into the world");
  return struck;
}

void arriveAgainAndAgain(Session& game, std::span<const Trouble> troubles) {
  auto start = game.someVeteran();
  start.veteran = game.oneIn(2);  // else each new account begins with the creation of a character
  game.begin(start);
  int troubled = 0;
  for (int i = 0; i < kArrivals && game.passed(); ++i) troubled += arrive(game, game.oneOf(troubles));
  fmt::print("  {} arrivals, {} of them troubled\n", kArrivals, troubled);
}

}  // namespace

const Run arrivalsRun{"arrivals", 20, [](Session& game) { arriveAgainAndAgain(game, kTroubles); }};
const Run answersRun{"answers", 50, [](Session& game) {
                       // Other errors, such as a picture that an odd role lacks, are right.
                       game.isFault = [](std::string_view topic) {
                         return topic == "game" || topic == "net";
                       };
                       arriveAgainAndAgain(game, kOddAnswers);
                     }};
