/*
 * Checks that ids and names in the item tables lead to rows that exist. Three tests pass a list of
 * references to brokenReferences, another compares the sets of ids that items play different roles
 * in, and the last two walk itemVO and gift row by row, because there the meaning of a cell hangs
 * on the row's kind or on its text. Apart from the pack test, which checks each name on the spot,
 * they gather the failures first and expect none, so one run shows them together.
 */
#include <gmock/gmock.h>

#include "gamecore/config/tables/buff_vo.h"
#include "gamecore/config/tables/cd_type.h"
#include "gamecore/config/tables/gift.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/config/tables/taozhuang.h"
#include "item_references.h"

using testing::IsEmpty;

namespace {

TEST(References, OfItemsShopsAndCharactersAreWhole) {
  EXPECT_THAT(brokenReferences(itemReferences::ofItemsShopsAndCharacters), IsEmpty());
}

TEST(References, FromTheWorldAndItsActivitiesToItemsAreWhole) {
  EXPECT_THAT(brokenReferences(itemReferences::ofTheWorldAndItsActivities), IsEmpty());
}

TEST(References, WhatIsWantedOrShownCanBeHad) {
  using itemReferences::Role, itemReferences::itemsThatAre;
  // Ids that are taken or shown are united, then each given one is struck out. What stays is asked
  // for or displayed although no reference hands it out.
  std::set<std::int64_t> missing = itemsThatAre(Role::taken);
  missing.merge(itemsThatAre(Role::shown));
  for (const std::int64_t item : itemsThatAre(Role::given)) missing.erase(item);
  // They stand for coins, ingots and experience, which every fight and many rewards bring.
  for (const int money : {21000100, 21000110, 21000200, 22800100}) missing.erase(money);
  EXPECT_THAT(missing, IsEmpty());
}

TEST(References, FromItemsToTheWorldAreWhole) {
  using enum Names;
  constexpr Reference references[] = {
      {"item_use_map_limit", "map_id", id, "mapServerVO"},
      {"zhanshen", "monster_id", id, "monsterVO"},
  };
  EXPECT_THAT(brokenReferences(references), IsEmpty());
}

TEST(References, OfItemsFollowTheirKind) {
  using namespace gameconfig;
  constexpr int buffItem = 203, book = 211, scroll = 292, firstMyth = 2101, lastMyth = 2110;
  std::vector<int> broken;
  for (const ItemVoRow& item : itemVO) {
    const int named = item.reserveField;
    // Both arguments are worked out before the call, so each lookup runs for items of other kinds
    // too. That is harmless, since an id without a row gives null and names is then false.
    const auto expect = [&](bool names, const void* row) {
      if (names && !row) broken.push_back(item.typeid_);
    };
    expect(item.kind == buffItem && item.min_attack, buffVO[item.min_attack]);
    expect(item.kind == book, skillVO[named]);
    expect(item.kind == scroll, npcBaseVo[named]);
    // A 0 in reserveField is let through for these kinds, but not for books and scrolls above,
    // which must name a row.
    expect(item.kind >= firstMyth && item.kind <= lastMyth && named, itemVO[named]);
    expect(item.useCD, cdType[item.useCD]);
    expect(item.taozhuang, taozhuang[item.taozhuang]);
  }
  EXPECT_THAT(broken, IsEmpty());
}

TEST(References, APackThatListsItsContentsNamesThemAll) {
  for (const GiftRow& pack : gameconfig::gift) {
    const ItemVoRow& item = *gameconfig::itemVO[pack.giftId];
    // Only a description that opens with this phrase promises a list; other packs are passed over.
    if (!item.desc.starts_with("打开获得：")) continue;
    constexpr int anyClass = 0;  // leaves out what only one class gets
    for (const gameconfig::Reward& content : gameconfig::giftItems(pack.giftId, anyClass))
      EXPECT_THAT(std::string(item.desc),
                  testing::HasSubstr(std::string(gameconfig::itemVO[content.item]->name)))
          << pack.giftId;
  }
}

}  // namespace
