// Looks at the client without a screen.
//   tour DIR                     walks the main road as a newcomer would and saves a picture of each station;
//                                fails at the first that is not reached, and on errors in the log
//   tour DIR 1136x640            on a screen of another size
//   tour --open NAME FILE        opens one window over the home map and saves it
//     --tab N, --type N, --npc ID  the arguments of its event
//     --veteran                    for a character of a high level
//     --keys                       with its layout keys written over the widgets
#include <filesystem>

#include "gamecore/manager/dispatcher.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/client.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_control_view.h"
#include "gamecore/ui/ui.h"
#include "native/message_dispatcher.h"
#include "practice/server.h"
#include "tests/support/log_watch.h"
#include "tests/support/mission_follower.h"
#include "tests/support/player.h"
#include "tests/support/whole_client.h"

namespace {

namespace fs = std::filesystem;

class Tour {
 public:
  Tour(fs::path folder, Size screen) : folder_(std::move(folder)) { client.launch({.screen = screen}); }

  /// Plays on until the station is reached, and a moment longer, so that everything has settled.
  void station(const std::string& name, const std::function<bool()>& reached, double settle = 0.5) {
    const bool there = client.until(reached);
    if (there) client.pass(settle);
    client.save(folder_ / fmt::format("{:02}-{}.png", ++number_, name));
    if (there) return fmt::print("{}\n", name);
    for (const std::string& text : player::reads()) fmt::print(stderr, "  on the screen: {}\n", text);
    throw std::runtime_error(fmt::format("the tour did not reach \"{}\"", name));
  }
  void station(const std::string& name, std::string_view text, double settle = 0.5) {
    station(
        name, [text] { return static_cast<bool>(player::sees(text)); }, settle);
  }
  static void tap(std::string_view text) {
    if (!player::taps(text)) throw std::runtime_error(fmt::format("nothing says \"{}\"", text));
  }

  /// From the start to the home map.
  void enterWorld() {
    // Phones ask for updates first, while desktops enter at once; this one starts like a phone.
    MessageDispatcher::getInstance().settings.updateServer = client.server().webAddress() + "/client";
    GameGlobal.isWindows = false;
    client.pass(0.02);
    GameGlobal.isWindows = true;
    station(
        "update", [] { return true; }, 0);
    station("notice", "我知道了");
    tap("我知道了");
    station("title", "本地1服");
    tap("登陆名称");
    player::types("newcomer");
    tap("进入游戏");
    station(
        "role-creation", [] { return !player::sees("本地1服") && player::sees("进入游戏"); }, 2);
    tap("进入游戏");
    station("loading", "正在加载资源", 0.2);
    station(
        "home-map", [] { return GameGlobal.alreadyEnterGame && !player::sees("正在加载资源"); }, 3);
  }

  WholeClient client;

 private:
  fs::path folder_;
  int number_ = 0;
};

MapCell whereIStand() { return ElementsManager::getMyPlayer().gridPosition(); }

/// From the first mission to the last, by the tracker alone.
void playTheChain(Tour& tour) {
  MissionFollower newcomer(tour.client);
  const auto playTo = [&](const std::string& name, const std::function<bool()>& reached) {
    const bool there = newcomer.playUntil(reached);
    tour.station(
        name, [there] { return there; }, 0.1);
  };
  const auto sees = [](Target target) {
    return [target] { return static_cast<bool>(player::sees(target)); };
  };
  playTo("mission-kills", [] {
    const MissionPtr mission = MissionModel::getInstance().getMainMission();
    return mission && mission->counter().current_num >= 2;
  });
  playTo("mission-reward", sees("任务奖励："));
  playTo("trial-hero", sees(byPicture("#shenqi/heroDes.png")));
  playTo("chain-done", [] { return !MissionModel::getInstance().getMainMission(); });
}

void walkTheRoad(const fs::path& folder, const std::string& screen) {
  const auto by = screen.find('x');
  Tour tour(folder, {std::stof(screen), std::stof(screen.substr(by + 1))});
  tour.enterWorld();

  const MapCell start = whereIStand();
  player::tap({300, 620});
  tour.station(
      "walk-by-touch", [&] { return std::abs(whereIStand().tx - start.tx) >= 3; }, 0.2);
  tour.client.pass(4);
  const MapCell before = whereIStand();
  const Vec2 knob = SceneControlView::place;
  engine::Stage::touchBegan(knob);
  engine::Stage::touchMoved(knob + Vec2{40, -30});
  tour.station(
      "walk-by-joystick", [&] { return whereIStand().tx - before.tx >= 3; }, 0.2);
  engine::Stage::touchEnded(knob);
  tour.client.pass(1);

  // The figure stands under its name.
  const Ref<> guide = player::sees("守望者云岚");
  if (!guide) throw std::runtime_error("the guide is not in sight");
  player::tap(guide->convertToWorldSpace({40, -28}));
  tour.station("npc", "接受任务");
  player::tap(player::sees(byKey("closeBtn")));

  // Through the gate, and back through the one beside which one arrives; from there the way leads on.
  const auto walkTo = [&](const std::string& name, MapCell cell, int map) {
    ElementsManager::getMyPlayer().runToPoint(cell.tx, cell.ty);
    tour.station(
        name, [&] { return GameGlobal.map.mapId == map && !GameGlobal.isMapChanging; }, 1);
  };
  constexpr int home = 120001, field = 900001;
  walkTo("field-map", {54, 66}, field);
  walkTo("back-home", {6, 90}, home);
  ElementsManager::getMyPlayer().runToPoint(start.tx, start.ty);
  tour.client.pass(2);
  if (GameGlobal.map.mapId != home)
    throw std::runtime_error("the gate takes back whoever walks away from it");
  ElementsManager::getMyPlayer().clearRoute();
  tour.client.pass(1);

  tour.client.server().cutLines();
  tour.station("line-lost", "重连", 0.5);
  tour.tap("重连");
  tour.station(
      "line-regained", [] { return GameGlobal.alreadyEnterGame && !player::sees("重连"); }, 2);

  playTheChain(tour);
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

}  // namespace

int main(int count, char** words) {
  const std::vector<std::string> options(words + 1, words + count);
  LogWatch log;
  try {
    if (!options.empty() && options.size() <= 2 && options[0][0] != '-') {
      walkTheRoad(options[0], options.size() == 2 ? options[1] : "1280x720");
    } else if (options.size() >= 3 && options[0] == "--open") {
      openWindow(options[1], options[2], std::span(options).subspan(3));
    } else {
      fmt::print(stderr, "tour DIR [WIDTHxHEIGHT] | tour --open NAME FILE [OPTION...]\n");
      return 2;
    }
    return log.takeErrors().empty() ? 0 : 1;
  } catch (const std::exception& problem) {
    fmt::print(stderr, "{}\n", problem.what());
    return 1;
  }
}
