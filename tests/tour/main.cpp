// Looks at the client without a screen.
//   tour DIR                     plays a new character's first half hour and saves a picture of each station;
//                                fails at the first that is not reached, and on errors in the log
//   tour DIR 1136x640            on a screen of another size
//   tour --open NAME FILE        opens one window over the home map and saves it
//     --tab N, --type N, --npc ID  the arguments of its event
//     --veteran                    for a character of a high level
//     --keys                       with its layout keys written over the widgets
//   tour --play [--veteran] [--level N] [--date "2024-06-01 20:00"] [--screen 1136x640]
//        [--players N]           plays by commands from the standard input; "help" lists them. At level 1
//                                it begins in the village, like every new player
#include <iostream>

#include "gamecore/manager/dispatcher.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/client.h"
#include "gamecore/ui/ui.h"
#include "tests/support/log_watch.h"
#include "tests/support/whole_client.h"
#include "tests/tour/by_hand.h"
#include "tests/tour/newcomers_road.h"

namespace {

Size sizeOf(const std::string& screen) {
  return {std::stof(screen), std::stof(screen.substr(screen.find('x') + 1))};
}

void writeKeys() {
  for (const Layout::Placed& one : Layout::allPlaced()) {
    if (!one.node || !one.node->isShown()) continue;
    const Vec2 at = one.node->convertToWorldSpace(ui::pointIn(*one.node, one.node->getAnchorPoint()));
    auto label = ui::newLabel(one.key, {.size = 13, .color = {255, 80, 255}, .stroke = true});
    ui::addChild(LayerManager::alertLayer, std::move(label), ::at(at).z(9999));
  }
}

void openWindow(const std::string& name, const std::string& picture, std::span<const std::string> options) {
  WholeClient::Start start{.dormant = true};
  OpenClose how;
  bool keys = false;
  for (std::size_t i = 0; i < options.size(); ++i) {
    const std::string& option = options[i];
    int* number = option == "--tab"    ? &how.index
                  : option == "--type" ? &how.type
                  : option == "--npc"  ? &how.npcId
                                       : nullptr;
    if (number && i + 1 < options.size())
      *number = std::stoi(options[++i]);
    else if (option == "--veteran")
      start.veteran = true;
    else if (option == "--keys")
      keys = true;
    else if (option != "--dormant")
      throw std::invalid_argument(fmt::format("what is meant by {}?", option));
  }

  WholeClient client;
  client.enter(start);
  client::draw();  // some windows stand on a blurred copy of the screen
  if (WindowEvent* event = WindowEvent::named(name))
    client.open(*event, how);
  else
    PanelManager::showView(name);
  client.pass(1);
  if (keys) writeKeys();
  client.save(picture);
}

void play(std::span<const std::string> options) {
  WholeClient::Start start;
  int players = 1;
  for (std::size_t i = 0; i < options.size(); ++i) {
    if (options[i] == "--players" && i + 1 < options.size())
      players = std::clamp(std::stoi(options[++i]), 1, 4);
    else if (options[i] == "--veteran")
      start.veteran = true;
    else if (options[i] == "--level" && i + 1 < options.size())
      start.level = std::stoi(options[++i]);
    else if (options[i] == "--date" && i + 1 < options.size())
      start.date = options[++i];
    else if (options[i] == "--screen" && i + 1 < options.size())
      start.screen = sizeOf(options[++i]);
    else
      throw std::invalid_argument(fmt::format("what is meant by {}?", options[i]));
  }
  playByHand(start, players, std::cin);
}

}  // namespace

int main(int count, char** words) {
  const std::vector<std::string> options(words + 1, words + count);
  LogWatch log;
  try {
    if (!options.empty() && options.size() <= 2 && options[0][0] != '-') {
      walkNewcomersRoad(options[0], sizeOf(options.size() == 2 ? options[1] : "1280x720"));
    } else if (!options.empty() && options[0] == "--play") {
      play(std::span(options).subspan(1));
    } else if (options.size() >= 3 && options[0] == "--open") {
      openWindow(options[1], options[2], std::span(options).subspan(3));
    } else {
      fmt::print(stderr,
                 "tour DIR [WIDTHxHEIGHT] | tour --open NAME FILE [OPTION...] | tour --play [OPTION...]\n");
      return 2;
    }
    return log.takeErrors().empty() ? 0 : 1;
  } catch (const std::exception& problem) {
    fmt::print(stderr, "{}\n", problem.what());
    return 1;
  }
}
