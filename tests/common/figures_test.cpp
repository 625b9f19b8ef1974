/*
 * Checks that figures and icons follow the rows of the game data: monsters get the sheets their
 * row names, and items get an icon with a description other than that of icon 0.
 */
#include "gamecore/common/figures.h"

#include <gtest/gtest.h>

#include "engine/art/art.h"
#include "engine/canvas.h"
#include "engine/stage.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/stores/goods_model.h"
#include "gamecore/stores/my_role.h"

namespace {

TEST(Figures, MonstersLookAsTheirRowsSay) {
  engine::canvas::open({.onScreen = false});
  Node& root = engine::Stage::root();
  const auto boss = ui::createMonsterAnimation(8800004, root, {340, 285});
  EXPECT_EQ(boss->fashionAnimate()->fileName(), "105312076");
  EXPECT_EQ(boss->getPosition(), (Vec2{340, 285}));
  // An id without a row still gives a figure, with sheet 10005.
  EXPECT_EQ(ui::createMonsterAnimation(-1, root, {})->fashionAnimate()->fileName(), "10005");
  const auto decoy = ui::createMonsterAnimation(200001020, root, {});
  EXPECT_EQ(decoy->fashionAnimate()->fileName(), "11022005") << "drawn as a player";
  EXPECT_EQ(decoy->weaponAnimate()->fileName(), "11012005");
  engine::Stage::clear();
}

TEST(Figures, EveryItemHasAnIconLineOfItsOwn) {
  const auto* ofUnknownItems = engine::art::describe("icon/goods/0.png");
  for (const ItemVoRow& item : gameconfig::itemVO)
    for (const int sex : {1, 2}) {
      mainRole.sex = sex;
      // Compares pointers, so an item fails if its path leads to the very description that 0.png
      // has. The path is asked for once per sex, because it may depend on mainRole.
      EXPECT_NE(engine::art::describe(GoodsModel::getImgPathByTypeid(item.typeid_)), ofUnknownItems)
          << item.name;
    }
}

}  // namespace
