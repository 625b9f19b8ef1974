// What the tests of families share.
#pragma once
#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/family/family/family_model.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "practice/family/family.h"
#include "practice/fight.h"
#include "practice/skills/targets.h"
#include "tests/support/game_test.h"

namespace familyTest {

/// Joins the server's largest family with this title and 50,000 contribution.
inline void join(WholeClient& game, int title = FamilyTitle::leader) {
  game.server().command(fmt::format("family {}", title));
  game.pass(1);
}

inline void openPage(WholeClient& game, const char* entry) {
  game.open(EventType::OPEN_CLOSE_FAMILY_VIEW);
  game.press(entry);
}

/// Starts an activity and presses the button of its card.
inline void enterActivity(WholeClient& game, int id, int seconds = 1800) {
  game.server().command(fmt::format("family-start {} {}", id, seconds));
  openPage(game, "帮会活动");
  game.press(byKey("enterBtn"), beside(byPicture(fmt::format("#familyActivily/bg_{}.png", id))));
  game.pass(2);
}

/// The player kills one monster of the map.
inline void killOne(WholeClient& game) {
  practice::Player& player = game.onServer();
  practice::Monster& monster = *std::ranges::find(player.map->monsters, true, &practice::Monster::alive);
  practice::wound(monster, player, static_cast<int>(monster.info.hp), 0);
  practice::killIfSpent(*player.map, monster, player, 0);
  game.pass(0.5);
}

/// The player taps the icon of a push.
inline void tapPush(WholeClient& game, int type) {
  const auto& pushes = MainUIModel::getInstance().getPushList();
  const auto waiting = std::ranges::find(pushes, type, &PushEntry::type);
  if (waiting == pushes.end()) throw std::runtime_error(fmt::format("no push of type {}", type));
  std::function(waiting->callback)();
  game.pass(0.5);
}

inline FamilyModel& model() { return FamilyModel::getInstance(); }

}  // namespace familyTest

struct Families : GameTest {
  void enterAs(int title, bool dormant = false) {
    enter({.veteran = true, .dormant = dormant});
    familyTest::join(*this, title);
  }
  void openPage(const char* entry) { familyTest::openPage(*this, entry); }
  /// `meanwhile` happens before the player is back.
  void loseLine(const std::function<void()>& meanwhile = {}) {
    server().command("cut");
    server().poll(0);
    if (meanwhile) meanwhile();
    if (comesToSee("重连", 5)) press("重连");  // unless a request has brought the connection back
    pass(5);
  }
};
