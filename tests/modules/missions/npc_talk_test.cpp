#include "gamecore/common/travel_events.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

using NpcTalk = GameTest;

TEST_F(NpcTalk, ReachesFromEdgeToEdgeOfASmallScreen) {
  enter({.screen = {1136, 640}});
  open(EventType::OPEN_NPC_TALK_VIEW, {.npcId = 120001001});
  const engine::Rect shown = player::boundsOf(*find(byKey("talk"))->getParent());
  EXPECT_NEAR(shown.x, 0, 0.5);
  EXPECT_NEAR(shown.y, 0, 0.5);
  EXPECT_NEAR(shown.right(), 1136, 0.5);
}

}  // namespace
