// The people of the towns, as they stand there and as they look out of a conversation.
#include <gtest/gtest.h>

#include "engine/art/art.h"
#include "gamecore/config/tables/npc_base_vo.h"

namespace {

TEST(People, LookLikeTheirPortraits) {
  int compared = 0;
  for (const NpcBaseVoRow& npc : gameconfig::npcBaseVo) {
    if (!npc.skin.starts_with("7700")) continue;
    const auto* figure = engine::art::describe(fmt::format("{}/stand_d4_0.png", npc.skin));
    const auto* portrait = engine::art::describe(fmt::format("icon/head/halfhead/{}.png", npc.head));
    ASSERT_TRUE(figure && portrait) << npc.name;
    EXPECT_EQ(figure->value("sex"), portrait->value("sex")) << npc.name;
    EXPECT_EQ(figure->words.back(), portrait->words.back()) << npc.name << " changes clothes to talk";
    ++compared;
  }
  EXPECT_GT(compared, 0);
}

}  // namespace
