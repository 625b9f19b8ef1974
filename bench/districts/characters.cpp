// Attribute changes of a crowded fight, and the role window.
#include "bench/districts/bench.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/proto/role2.h"
#include "gamecore/scene/elements/player.h"
#include "gamecore/stores/my_role.h"

namespace {

void attributeChanges(Bench& game) {
  constexpr double otherId = 77;
  constexpr int rounds = 500;
  game.enter({.veteran = true});
  game.silence();
  // Put on the player's own cell, so that it is in sight.
  Player& other = *ElementsManager::add(
      make<Player>(p_map_role{.role_id = otherId, .hp = 9000, .max_hp = 9000, .pos = myRole.pos}));

  // Health only falls, as in a fight; a healing would show its number.
  std::vector<std::string> bodies;
  // 1000 messages, from 8999 down to 8000, encoded beforehand so that only hearing them counts.
  for (int i = 0; i < 2 * rounds; ++i)
    bodies.push_back(encode(m_role2_attr_change_toc{.roleid = otherId, .changes = {{1, 8999.0 - i}}}));
  const auto hearAll = [&] {
    for (const std::string& body : bodies) Bench::hear<m_role2_attr_change_toc>(body);
  };
  // Written into the data without a message. Otherwise the second run would begin with a rise from
  // 8000 to 8999, which is a healing.
  const auto heal = [&] { other.mdata.hp = 9000; };
  game.milliseconds("1000 attribute changes of a visible player", 2, hearAll, heal);
  game.allocations("the same", 0, hearAll, heal);
}

void roleWindow(Bench& game) {
  game.enter({.veteran = true});
  game.open(EventType::OPEN_CLOSE_ROLE_VIEW);
  int roleIndex = 1;
  const auto nextCharacter = [&] {
    // Goes 2, 3, 1, 2 and so on, starting after 1, so each call asks for another character than
    // the call before.
    roleIndex = roleIndex % 3 + 1;
    Dispatcher::dispatchEvent(EventType::SWITCH_ROLE_VIEW, {.roleIndex = roleIndex});
    Bench::frame();
  };
  game.milliseconds("switching the character", 16, nextCharacter, [&] { game.pass(0.5); });
  // With the frame inside nextCharacter() that makes 15 frames, a quarter of a second of play,
  // within one goal.
  game.milliseconds("the same with the slots and figure that follow", 16, [&] {
    nextCharacter();
    for (int frame = 0; frame < 14; ++frame) Bench::frame();
  });
  // nextCharacter() already runs a frame, so the figure holds that one and the drawn one.
  game.milliseconds("switching, and drawing that frame in software", 16, [&] {
    nextCharacter();
    Bench::drawnFrame();
  });
  game.milliseconds("a drawn frame without switching", 16, Bench::drawnFrame);
}

const Benchmark attributes{"characters/attributes", attributeChanges};
const Benchmark window{"characters/window", roleWindow};

}  // namespace
