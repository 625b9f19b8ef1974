#include "tests/stress/random_player.h"

#include <SDL2/SDL_events.h>
#include <fmt/ranges.h>

#include "engine/canvas.h"
#include "engine/edit_box.h"
#include "gamecore/common/window_list.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/base_layer.h"
#include "practice/server.h"
#include "tests/support/player.h"

using engine::Stage;

namespace {

constexpr double kMoment = 0.07;
constexpr int kClosingAttempts = 60;

Vec2 middleOf(const Node& node) { return player::boundsOf(node).center(); }

template <class Kind>
std::vector<Kind*> inSight(const std::vector<player::Seen>& seen) {
  std::vector<Kind*> found;
  for (const player::Seen& one : seen)
    if (auto* node = dynamic_cast<Kind*>(one.node); node && one.open.contains(middleOf(*node)))
      found.push_back(node);
  return found;
}

/// A close button has no caption and stands in the upper right.
bool closesRather(const ui::Button* one, const ui::Button* other) {
  const auto rank = [](const ui::Button* button) { return middleOf(*button).x + middleOf(*button).y; };
  return rank(one) > rank(other);
}

}  // namespace

std::vector<Ref<>> openWindows() {
  using namespace LayerManager;
  std::vector<Ref<>> windows;
  for (const auto& layer : {windowLayer, topLayer, fullLayer, alertLayer}) {
    const auto first = std::ssize(windows);
    for (std::size_t i = 0; i < layer->getChildrenCount(); ++i)
      if (Node& node = layer->childAt(i); node.isVisible() && dynamic_cast<StackView*>(&node))
        windows.push_back(refTo(node));
    std::ranges::stable_sort(windows.begin() + first, windows.end(), {},
                             [](const Ref<>& node) { return node->getLocalZOrder(); });
  }
  std::ranges::reverse(windows);
  return windows;
}

void RandomPlayer::touch() {
  const auto windows = openWindows();
  // Now and then one that lies further back, since the one in front may be a small prompt.
  Node& window = windows.empty()  ? *LayerManager::uiLayer
                 : game_.oneIn(8) ? *game_.oneOf(windows)
                                  : *windows[0];
  const auto seen = player::look(window);
  const auto buttons = inSight<ui::Button>(seen);
  const auto nodes = inSight<Node>(seen);
  const auto onNode = [&] { return nodes.empty() ? anywhere() : middleOf(*game_.oneOf(nodes)); };
  const auto onButton = [&] { return buttons.empty() ? onNode() : middleOf(*game_.oneOf(buttons)); };
  touchedWindows.insert(classOf(window));
  game_.step(fmt::format("touch {}, in {}", ++touches, classOf(window)));
  lastButton = nullptr;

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
    player::tap(at), player::tap(at);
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
}

void RandomPlayer::openSomeWindow() {
  WindowEvent& event = *game_.oneOf(allWindows).event;
  game_.step(fmt::format("opening {}", event.name()));
  const auto isFault = std::exchange(game_.isFault, [](std::string_view) { return false; });
  Log::guard("opening", [&] { Dispatcher::dispatchEvent(event); });
  game_.isFault = isFault;
  game_.play(0.3);
}

void RandomPlayer::closeAll() {
  Ref<> stubborn;
  for (int attempt = 0, total = 0; !openWindows().empty() && game_.returnToWorld(); ++attempt, ++total) {
    const auto windows = openWindows();
    if (windows.empty()) break;
    if (std::exchange(stubborn, windows[0]) != windows[0]) attempt = 0;
    game_.step(fmt::format("closing {}, after touch {}", classOf(*stubborn), touches));
    if (attempt < kClosingAttempts && total < 10 * kClosingAttempts) {
      tryToClose(*stubborn, attempt + (total < kClosingAttempts ? 0 : game_.below(3)));
      continue;
    }
    game_.fault(fmt::format("{} cannot be closed: {}", classOf(*stubborn),
                            fmt::join(player::reads(*stubborn), " | ")));
    stubborn->removeFromParent();
    total = 0;
  }
  game_.step(fmt::format("touching the main screen, after touch {}", touches));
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
  if (!game_.oneIn(4)) press(SDLK_a, KMOD_CTRL);
  player::types(game_.oneOf(texts));
  if (game_.oneIn(2)) press(SDLK_RETURN, KMOD_NONE);
}

/// In turn a button, a touch beside the window and one in its middle. Later attempts also wait, as some
/// windows go by themselves.
void RandomPlayer::tryToClose(Node& window, int attempt) {
  auto buttons = inSight<ui::Button>(player::look(window));
  std::ranges::stable_sort(buttons, closesRather);
  if (attempt % 3 == 0 && !buttons.empty())
    player::tap(
        middleOf(*buttons[attempt / 3 % 2 ? game_.below(buttons.size()) : attempt / 6 % buttons.size()]));
  else
    player::tap(attempt % 3 == 1 ? Vec2{640, 3} : middleOf(window));
  game_.play(attempt < 6 ? kMoment : 1);
}

bool RandomPlayer::touchesGetThrough() {
  bool heard = false;
  const Ref<> probe = LayerManager::uiLayer->addChild(make<Node>(), 1'000'000);
  probe->onTouch({.began = [&](const Touch&) { return heard = true; }});
  for (const Vec2 at : {Vec2{640, 360}, Vec2{200, 150}, Vec2{1100, 600}}) player::tap(at);
  probe->removeFromParent();
  return heard;
}
