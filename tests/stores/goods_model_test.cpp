/*
 * Checks what a single item derives from its table row and its own fields, without a bag around
 * it. An item is made empty, from a type id or from a server record, and its getters are then
 * read. The deified piece also needs a port, which its test fills and empties itself.
 */
#include "gamecore/stores/goods_model.h"

#include <gmock/gmock.h>

#include "gamecore/stores/store_ports.h"

TEST(Goods, KnowItsRowWhateverTheTableLacks) {
  GoodsModel goods;
  // Even an empty item has a row to read, so callers need no null check.
  EXPECT_EQ(goods.itemConfig->typeid_, 0);
  EXPECT_FALSE(goods.isEquipGoods());
  EXPECT_EQ(goods.getImgPath(), "");
  EXPECT_EQ(GoodsModel::getImgPathByTypeid(0), "#common/1.png");

  const ItemVoRow& some = *gameconfig::itemVO.begin();
  int seen = 0;
  // Reads the row inside the callback, so setModel must exchange it before telling anyone.
  auto watching = goods.changed.listen([&] { seen = goods.itemConfig->typeid_; });
  goods.setModel({.id = 4, .typeid_ = some.typeid_});
  EXPECT_EQ(seen, some.typeid_) << "whoever watches reads the new row";
  EXPECT_TRUE(goods.isRecord);
  EXPECT_FALSE(GoodsModel(some.typeid_).isRecord);
}

TEST(Goods, ForgedLevelsAndStars) {
  // Stars run from 1 to 10, not from 0 to 9: 10 is still level 0 with ten stars, and 11 is level 1
  // with one. Only 0 has no star.
  const std::pair<int, std::pair<int, int>> cases[] = {
      {0, {0, 0}}, {10, {0, 10}}, {11, {1, 1}}, {20, {1, 10}}, {99, {9, 9}}};
  for (const auto& [result, shown] : cases) {
    GoodsModel goods;
    goods.reinforce_result = static_cast<std::int16_t>(result);
    EXPECT_EQ(goods.getStrengthLevelStar(), shown) << result;
  }
}

TEST(Goods, DeifiedPiecesGiveLifeByClass) {
  // Static because the port hands out its address and a lambda without captures can still name it.
  // A category_limit of 2 picks the second hp, 20.
  static const DeifiedPiece deified{.attack = 5, .hp = {10, 20, 30}};
  storePorts.getEquipDeifyConfigById = [](int) { return &deified; };
  const auto piece = std::ranges::find_if(gameconfig::itemVO,
                                          [](auto& row) { return row.type == 1 && row.category_limit == 2; });
  ASSERT_NE(piece, gameconfig::itemVO.end());
  GoodsModel goods(piece->typeid_);
  EXPECT_TRUE(goods.getEquipDeifyAttr().empty()) << "only where the suit is asked for";
  goods.forceShowSuit = true;
  const auto shown = goods.getEquipDeifyAttr();
  const auto life = std::ranges::find(shown, "hp", &GoodsModel::Attribute::name);
  ASSERT_NE(life, shown.end());
  EXPECT_EQ(life->value, 20);
  storePorts = {};
}
