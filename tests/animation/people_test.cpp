// The people of the towns, as they stand there and as they look out of a conversation.
#include <gtest/gtest.h>

#include "engine/art/art.h"
#include "gamecore/animation/animation_manager.h"
#include "gamecore/animation/figure_sheets.h"
#include "gamecore/config/tables/npc_base_vo.h"

namespace {

/// From sex= on: colour and age.
std::vector<std::string> looksOf(const engine::art::Description& person) {
  const auto first =
      std::ranges::find_if(person.words, [](const std::string& word) { return word.starts_with("sex="); });
  return {first, person.words.end()};
}

TEST(People, LookLikeTheirPortraits) {
  int compared = 0;
  for (const NpcBaseVoRow& npc : gameconfig::npcBaseVo) {
    if (!npc.skin.starts_with("7700")) continue;
    const auto* figure = engine::art::describe(fmt::format("{}/stand_d4_0.png", npc.skin));
    const auto* portrait = engine::art::describe(fmt::format("icon/head/halfhead/{}.png", npc.head));
    ASSERT_TRUE(figure && portrait) << npc.name;
    EXPECT_EQ(looksOf(*figure), looksOf(*portrait)) << npc.name << " changes to talk";
    ++compared;
  }
  EXPECT_GT(compared, 0);
}

TEST(People, LookDressedInTheirFirstClothes) {
  const auto look = [](int category, int clothes) {
    return getFashionFileName(
        {AnimationManager::TYPE_PLAYER, 1, category, {.skinid = 1, .clothes = clothes}});
  };
  for (const int category : {1, 2, 3})
    EXPECT_NE(look(category, 1020001 + category * 1000), look(category, 0)) << category;
}

}  // namespace
