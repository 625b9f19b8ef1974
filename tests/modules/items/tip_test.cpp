// Item tips of a player who has heroes.
#include "gamecore/common/goods_tip.h"
#include "tests/modules/items/items_test.h"

namespace {

struct VeteransTips : InWorld {
  VeteransTips() : InWorld({.veteran = true}) {}
};

// The picture alone would pass with any suit, so the names decide: a piece of the right suit must
// be listed and one that shares the prefix 主宰 but belongs elsewhere must not.
TEST_F(VeteransTips, AHerosPieceListsTheSuitOfItsOwnClass) {
  ui::showGoodsTip(ui::noWindow(), 1012018);
  EXPECT_TRUE(sees(byPicture("#common/statu_equip.png")));
  EXPECT_TRUE(sees("主宰·耳坠"));
  EXPECT_FALSE(sees("主宰·神剑"));
}

TEST_F(VeteransTips, AWarGodsPieceIsNotComparedWithTheHeirloomOfTheSameKind) {
  ui::showGoodsTip(ui::noWindow(), 11030003);
  EXPECT_TRUE(sees("法神项链"));
  EXPECT_FALSE(sees(byPicture("#common/statu_equip.png")));
}

}  // namespace
