#include "gamecore/modules/missions/npcTalk/npc_talk_view.h"

#include <gtest/gtest.h>

#include "engine/canvas.h"
#include "engine/stage.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/panel_manager.h"

namespace {

TEST(NpcTalk, ReachesFromEdgeToEdgeOfASmallScreen) {
  engine::canvas::open({.size = {1136, 640}, .onScreen = false});
  LayerManager::createLayers();
  const auto window = PanelManager::pushView(engine::make<NpcTalkView>(OpenClose{.npcId = 120001001}));
  const engine::Size size = window->getContentSize();
  const engine::Rect shown = window->toWorld().bounds({0, 0, size.width, size.height});
  EXPECT_NEAR(shown.x, 0, 0.5);
  EXPECT_NEAR(shown.y, 0, 0.5);
  EXPECT_NEAR(shown.right(), 1136, 0.5);
  engine::Stage::clear();
}

}  // namespace
