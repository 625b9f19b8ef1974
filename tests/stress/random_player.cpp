/*
 * Plays the client by chance: taps, drags, typing, opening windows and commands to the server,
 * with every choice drawn from the session. touch() picks its targets among the nodes in sight of
 * one window. closeAll() then works back to the bare main screen, trying each window's buttons and
 * the places around it through tryToClose(), and finally probes whether touches still arrive. A
 * window that resists, or a screen that swallows touches, becomes a fault of the session.
 */
#include "tests/stress/random_player.h"

#include <SDL2/SDL_events.h>
#include <fmt/ranges.h>

#include "engine/canvas.h"
#include "engine/edit_box.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/ui/base_panel.h"
#include "practice/server.h"
#include "tests/support/player.h"

using engine::Stage;

namespace {

constexpr double kMoment = 0.07;
constexpr std::size_t kClosingAttempts = 120, kAttemptsAtPages = 6;

Vec2 middleOf(const Node& node) { return player::boundsOf(node).center(); }

template <class Kind>
std::vector<Kind*> inSight(const std::vector<player::Seen>& seen) {
  // A node counts only if its middle lies in the part of it that is open to view, because the
  // middle is where it will be tapped.
  std::vector<Kind*> found;
  for (const player::Seen& one : seen)
    if (auto* node = dynamic_cast<Kind*>(one.node); node && one.open.contains(middleOf(*node)))
      found.push_back(node);
  return found;
}

/// A close button mostly has no caption and stands in the upper right.
auto likenessToClose(ui::Button* button) {
  // Sorted in descending order, a button without caption at (1200, 680) comes before one at (1250,
  // 40), and both come before any with a caption.
  return std::pair(player::reads(*button).empty(), middleOf(*button).x + middleOf(*button).y);
}

}  // namespace

void RandomPlayer::touch() {
  const auto windows = openWindows();
  // Now and then one that lies further back, since the one in front may be a small prompt.
  Node& window = windows.empty()  ? *LayerManager::uiLayer
                 : game_.oneIn(8) ? *game_.oneOf(windows)
                                  : *windows[0];
  const auto seen = player::look(window);
  const auto buttons = inSight<ui::Button>(seen);
  const auto nodes = inSight<Node>(seen);
  // Both fall back when there is nothing to aim at: from buttons to nodes, from nodes to any point
  // of the screen.
  const auto onNode = [&] { return nodes.empty() ? anywhere() : middleOf(*game_.oneOf(nodes)); };
  const auto onButton = [&] { return buttons.empty() ? onNode() : middleOf(*game_.oneOf(buttons)); };
  touchedWindows.insert(classOf(window));
  game_.step(fmt::format("touch {}, in {}", ++touches, classOf(window)));
  // Stays null unless this touch is a plain tap on a chosen button, so a caller never blames a
  // button from an earlier touch.
  lastButton = nullptr;

  // A gesture without its target slides into a later branch: with no button in sight, 0 to 77 all
  // tap a node, and with no edit box, 92 to 95 drag.
  const std::size_t gesture = game_.below(100);
  if (gesture < 50 && !buttons.empty()) {
    lastButton = refTo(*game_.oneOf(buttons));
    player::tap(lastButton);
  } else if (gesture < 78) {
    player::tap(onNode());
  } else if (gesture < 82) {
    player::tap(anywhere());
  } else if (gesture < 86) {  // twice, before the server can answer
    const Vec2 at = onButton();
    player::tap(at), player::tapAgain(at);
  } else if (gesture < 90) {  // two fingers; the second lets go when the first has had its effect
    const Vec2 first = onButton(), second = onButton();
    Stage::touchBegan(first, 1), Stage::touchBegan(second, 2);
    Stage::touchEnded(first, 1);
    game_.play(game_.oneIn(2) ? 0 : kMoment);
    Stage::touchEnded(second, 2);
  } else if (gesture < 92) {  // held
    const Vec2 at = onNode();
    Stage::touchBegan(at);
    game_.play(0.8);
    Stage::touchEnded(at);
  } else if (const auto boxes = inSight<engine::EditBox>(seen); gesture < 96 && !boxes.empty()) {
    player::tap(middleOf(*game_.oneOf(boxes)));
    typeSomething();
  } else {
    const Vec2 from = onNode();
    player::drags(from, anywhere(), [this] { game_.play(1 / 60.0); });
  }
  game_.play(game_.oneIn(30) ? 1 : kMoment);
  if (!GameGlobal.isLogined) game_.returnToWorld();  // it was the way back to the title screen
}

void RandomPlayer::open(const ListedWindow& window) {
  WindowEvent& event = *window.event;
  game_.step(fmt::format("opening {}", event.name()));
  // During the dispatch nothing counts as a fault. The former judge is back before any frame is
  // played, so what follows the opening is judged as usual.
  const auto isFault = std::exchange(game_.isFault, [](std::string_view) { return false; });
  Log::guard("opening", [&] { Dispatcher::dispatchEvent(event); });
  game_.isFault = isFault;
  // Views that are no BasePanel are remembered, since closeAll() may remove these by force without
  // a fault. Those that have died are dropped first.
  std::erase_if(maybePages_, [](const Ref<>& page) { return !page; });
  if (const Ref<> view = window.view(); view && !dynamic_cast<ui::BasePanel*>(view.get()))
    maybePages_.push_back(view);
  game_.play(0.3);
}

void RandomPlayer::closeAll() {
  std::vector<Ref<>> tried;  // once for each attempt
  while (game_.returnToWorld() && !openWindows().empty()) {
    const Ref<> window = openWindows().front();
    game_.step(fmt::format("closing {}, after touch {}", classOf(*window), touches));
    // Counts the earlier attempts at this same window, so each window runs through the sequence of
    // tryToClose() from its own start.
    const auto attempt = static_cast<std::size_t>(std::ranges::count(tried, window));
    tried.push_back(window);
    const bool insists = classOf(*window) == "FamilyRenameView";  // on a new name, after a merge of servers
    if (attempt >= kAttemptsAtPages && (insists || std::ranges::count(maybePages_, window) > 0)) {
      window->removeFromParent();
      continue;
    }
    // Two limits end the trying: 120 attempts at one window, or 2400 in all, which also stops
    // windows that keep reopening each other.
    if (attempt < kClosingAttempts && tried.size() < 20 * kClosingAttempts) {
      // The same attempts at two windows that open each other would go round in a circle.
      tryToClose(*window, attempt + (tried.size() > 20 && attempt == 0 ? game_.below(12) : 0));
      continue;
    }
    game_.fault(fmt::format("{} cannot be closed", classOf(*window)));
    game_.save(fmt::format("build/stress/{}-{}.png", game_.number, classOf(*window)));
    window->removeFromParent();
    // Fewer attempts than the limit means that the total ran out, so closing is given up
    // altogether. Otherwise only this window was stubborn, and the rest still get their turn.
    if (attempt < kClosingAttempts) return;
  }
  game_.step(fmt::format("touching the main screen, after touch {}", touches));
  // Something may cover the screen for a while, so the probe is repeated each second and the fault
  // comes when the one after 20 seconds fails too. A window that opens meanwhile ends the wait.
  for (int second = 0; openWindows().empty() && !touchesGetThrough(); ++second) {
    if (second == 20)
      return game_.fault(fmt::format("touches are swallowed: {}", fmt::join(game_.texts(), " | ")));
    game_.play(1);
  }
}

void RandomPlayer::stirServer() {
  constexpr const char* commands[] = {
      "mail",         "trade",         "team-invite",       "team-apply",  "befriend",     "say 大家好",
      "whisper 在吗", "die",           "companion",         "packet 100",  "fill-orb",     "skip 1800",
      "skip 20000",   "recharge 3000", "gold 500000",       "gold 0",      "exp 90000000", "festival 1",
      "merged 1",     "absent 5",      "family-applicants", "bosses-back", "online 90",    "treasure-map",
      "cut",          "gold 9000",     "achievements",      "rush 1"};
  std::string command = game_.oneOf(commands);
  // One time in three the drawn command gives way to announcing or starting a random activity from
  // the config table.
  if (game_.oneIn(3))
    command = fmt::format("{} {} {}", game_.oneIn(4) ? "announce" : "start",
                          game_.oneOf(gameconfig::activity).id, 30 + game_.below(600));
  game_.step(fmt::format("the server's \"{}\", after touch {}", command, touches));
  game_.line().server().command(command);
  game_.play(0.2);
}

Vec2 RandomPlayer::anywhere() {
  const Size screen = engine::canvas::size();
  return {static_cast<float>(game_.below(static_cast<std::size_t>(screen.width))),
          static_cast<float>(game_.below(static_cast<std::size_t>(screen.height)))};
}

void RandomPlayer::typeSomething() {
  // Inputs at the edges: 2147483647 is the largest signed 32-bit number, twenty nines exceed even
  // 64 bits, and others hold format placeholders, unfinished markup or an overlong name.
  constexpr const char* texts[] = {"1",
                                   "0",
                                   "-1",
                                   "37",
                                   "99999999999999999999",
                                   "2147483647",
                                   "1e9",
                                   " ",
                                   "燕归南",
                                   "%s%d{}<font color='",
                                   "#1#99[]|",
                                   "很长很长很长很长很长很长很长很长很长"};
  const auto press = [](SDL_Keycode code, Uint16 held) {
    Stage::handle({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = code, .mod = held}}});
  };
  // Ctrl+A, the usual key for selecting all, mostly goes first, so that a text can replace the old
  // one as well as add to it.
  if (!game_.oneIn(4)) press(SDLK_a, KMOD_CTRL);
  player::types(game_.oneOf(texts));
  if (game_.oneIn(2)) press(SDLK_RETURN, KMOD_NONE);
}

/// One button after the other, and between them touches beside the window and on it. Later attempts also
/// wait, as some windows go by themselves. A question gets any answer, since it may be whether to close.
void RandomPlayer::tryToClose(Node& window, std::size_t attempt) {
  constexpr Vec2 places[] = {{1277, 3}, {640, 360}, {3, 717}};
  auto buttons = inSight<ui::Button>(player::look(window));
  std::ranges::stable_sort(buttons, std::greater(), likenessToClose);
  // Even attempts tap a place, odd ones a button: 0 the first place, 1 the likeliest button, 2 the
  // second place, 3 the next button, and 6 the first place again. The remainder wraps round when
  // buttons run out, and without buttons odd attempts tap places too.
  const std::size_t turn = dynamic_cast<ui::AlertView*>(&window) ? game_.dice() : attempt / 2;
  if (attempt % 2 == 1 && !buttons.empty())
    player::tap(middleOf(*buttons[turn % buttons.size()]));
  else
    player::tap(places[attempt / 2 % std::size(places)]);
  game_.play(attempt < 2 ? kMoment : attempt < 30 ? 0.4 : 1);
}

bool RandomPlayer::touchesGetThrough() {
  bool heard = false;
  // The probe lies above its siblings in the layer and claims what it hears, so these taps press
  // nothing beneath it. One of the three points is enough. It must be gone before the return, as
  // its handler refers to a local variable.
  const Ref<> probe = LayerManager::uiLayer->addChild(make<Node>(), 1'000'000);
  probe->onTouch({.began = [&](const Touch&) { return heard = true; }});
  for (const Vec2 at : {Vec2{640, 360}, Vec2{200, 150}, Vec2{1100, 600}}) player::tap(at);
  probe->removeFromParent();
  return heard;
}
