// The usual steps of examples, and what tests of several districts need alike.
//
//   {.name = "stoneShop", .before = opening(OPEN_CLOSE_DUANZAO_VIEW), .show = pressing("快捷购买")}
#pragma once
#include "gamecore/manager/game_global.h"
#include "tests/support/examples.h"

inline Example::Step opening(WindowEvent& window, OpenClose how = {}) {
  return [&window, how](WholeClient& game) { game.open(window, how); };
}

/// One target after the other.
template <class... Targets>
Example::Step pressing(Targets... targets) {
  return [=](WholeClient& game) { (game.press(targets), ...); };
}

/// Some popups wait for a moment in which the screen is free.
template <class Reply>
Example::Step saying(Reply reply, double wait = 0) {
  return [reply, wait](WholeClient& game) { game.say(reply), game.pass(wait); };
}

/// A time of the server's clock, as messages carry it.
inline std::int32_t inSeconds(int seconds) {
  return static_cast<std::int32_t>(GameGlobal.serverTime + seconds);
}
