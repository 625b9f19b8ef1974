#pragma once
#include "tests/support/player.h"
#include "tests/support/whole_client.h"

/// A finger goes from the middle of one node to that of another.
inline void dragOnto(WholeClient& game, const engine::Ref<>& from, const engine::Ref<>& to) {
  const auto middle = [](const engine::Node& node) {
    const engine::Rect bounds = player::boundsOf(node);
    return engine::Vec2{bounds.x + bounds.width / 2, bounds.y + bounds.height / 2};
  };
  player::drags(middle(*from), middle(*to), [&] { game.pass(0.02); });
  game.pass(0.1);
}
