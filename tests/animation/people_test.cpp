// The people of the towns and the beasts, as they stand on the map and as they look out of windows.
#include <gtest/gtest.h>

#include "engine/art/art.h"
#include "gamecore/animation/animation_manager.h"
#include "gamecore/animation/figure_sheets.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/config/tables/tujian_base.h"

namespace {

/// From sex= on: colour and age.
std::vector<std::string> looksOf(const engine::art::Description& person) {
  // Without a word that starts with sex= the result is empty, so two such descriptions would count
  // as alike.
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
    // This has to stop the test, since the next line dereferences both pointers.
    ASSERT_TRUE(figure && portrait) << npc.name;
    EXPECT_EQ(looksOf(*figure), looksOf(*portrait)) << npc.name << " changes to talk";
    ++compared;
  }
  // If no skin began with 7700, the loop would compare nothing and still pass.
  EXPECT_GT(compared, 0);
}

TEST(People, LookDressedInTheirFirstClothes) {
  const auto look = [](int category, int clothes) {
    return getFashionFileName(
        {AnimationManager::TYPE_PLAYER, 1, category, {.skinid = 1, .clothes = clothes}});
  };
  // The first clothes are 1021001, 1022001 and 1023001 for the categories 1 to 3. Clothes 0 stand
  // for none, and the two must not lead to the same file.
  for (const int category : {1, 2, 3})
    EXPECT_NE(look(category, 1020001 + category * 1000), look(category, 0)) << category;
}

TEST(Beasts, LookLikeTheirHeadsAndCards) {
  const auto withoutRank = [](std::string_view name) {
    constexpr std::string_view dot = "·";
    const std::size_t rank = name.rfind(dot);
    // Cuts after the last dot, so "a·b" becomes "b". The dot takes more than one byte in UTF-8,
    // hence dot.size(). The result is a view into the name passed in, which must live on.
    return rank == name.npos ? name : name.substr(rank + dot.size());
  };
  std::map<std::string_view, std::string_view> figures;  // by name
  for (const MonsterVoRow& monster : gameconfig::monsterVO) {
    // Where several rows share a name, the last one decides which figure the card is compared
    // with.
    figures[withoutRank(monster.displayName)] = monster.npcPicId;
    // A picture id with a bar in it describes a figure dressed like a player, so its head need not
    // have the same id.
    const bool looksLikePlayer = monster.npcPicId.find('|') != std::string::npos;
    EXPECT_TRUE(monster.npcheadpicId == "0" || looksLikePlayer || monster.npcheadpicId == monster.npcPicId)
        << monster.displayName;
  }
  int compared = 0;
  for (const TujianBaseRow& card : gameconfig::tujian_base) {
    const auto figure = figures.find(withoutRank(card.name));
    if (figure == figures.end()) continue;
    for (const std::string& picture :
         {fmt::format("tujian/{}.png", card.type_id), fmt::format("icon/goods/{}.png", card.cost_item_id)})
      EXPECT_EQ(engine::art::describe(picture)->value("monster"), figure->second) << card.name;
    ++compared;
  }
  EXPECT_GT(compared, 60);
}

}  // namespace
