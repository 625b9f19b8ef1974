// What the tests and examples of this district do again and again.
#pragma once
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/grid.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/stores/my_role.h"
#include "practice/rules.h"
#include "tests/support/game_test.h"
#include "tests/support/steps.h"

inline int currentMap() { return GameGlobal.map.mapId; }

inline void runCommand(WholeClient& game, const std::string& line) {
  if (!game.server().command(line)) throw std::runtime_error("refused: " + line);
  game.pass(0.3);
}

/// Waits for the map, and for what features do a second after entering it.
inline void arriveOn(WholeClient& game, int map, double seconds = 15) {
  if (!game.until([map] { return currentMap() == map; }, seconds))
    throw std::runtime_error(fmt::format("on map {} instead of {}", currentMap(), map));
  game.pass(1.5);
}

inline void putOn(WholeClient& game, int map, MapCell cell = {}) {
  practice::sendTo(game.onServer(), map, cell);
  arriveOn(game, map);
}

struct PvpVeteran : InWorld {
  explicit PvpVeteran(bool dormant = false) : InWorld({.veteran = true, .dormant = dormant}) {}

  void run(const std::string& line) { runCommand(*this, line); }
  void arrive(int map, double seconds = 15) { arriveOn(*this, map, seconds); }
  void openHub(const char* tab) {
    press(byPicture("#mainui/maninui_jingji.png"));
    press(tab);
  }
  /// Touches the body of whatever stands on that cell.
  void touchFigureOn(MapCell cell) {
    touch(SceneView::getInstance().convertToWorldSpace(gridToPixel(cell.tx, cell.ty) + Vec2{0, 40}));
  }
  void touchMonster(std::string_view name) {
    for (const Monster& monster : ElementsManager::getAll<Monster>())
      if (monster.mdata.monster_name.starts_with(name)) return touchFigureOn(monster.lastCell);
    throw std::runtime_error(fmt::format("no monster {} on the map", name));
  }
  /// Touches the attack button once a second.
  bool attackUntil(const std::function<bool()>& over, int seconds = 120) {
    while (seconds-- > 0 && !until(over, 1)) press(byKey("centerBtn"));
    return over();
  }
  /// Through the activity hall to the NPC of the one activity that runs.
  void goToActivity(int id) {
    run(fmt::format("start {} 600", id));
    pass(1);
    press(byPicture(id == 29 ? "#mainui/mobaichengzhu.png" : "#mainui/huodongdating.png"));
    press("前 往");
  }
  void enterActivity(int id, int map) {
    goToActivity(id);
    ASSERT_TRUE(comesToSee("进入活动", 60));
    press("进入活动");
    arrive(map);
  }
  /// How many letters of that title the mail box lists.
  int letters(const std::string& title) {
    open(EventType::OPEN_CLOSE_MAIL_VIEW);
    const auto listed = std::ranges::count(SocialModel::getInstance().getSimpleMailList(), title,
                                           &p_letter_simple_info::title);
    close(EventType::OPEN_CLOSE_MAIL_VIEW);
    return static_cast<int>(listed);
  }

  void cutAndReconnect() {
    run("cut");
    if (comesToSee("重连", 5)) press("重连");  // unless a request has brought the connection back
    pass(5);
  }

  static std::int64_t purse() { return std::int64_t{myRole.gold} + myRole.gold_bind; }
};

struct PvpAwake : PvpVeteran {
  PvpAwake() : PvpVeteran(true) {}
};
