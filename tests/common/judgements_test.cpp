#include "gamecore/common/judgements.h"

#include "gamecore/common/level_star.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/common/rewards.h"
#include "gamecore/config/tables/wing_vo.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/role_model.h"
#include "tests/common/common_scene.h"

namespace {

class Judgements : public CommonScene {
 protected:
  static int sword(int category, int level) {
    return typeWith([=](auto& row) {
      return row.kind == 101 && row.category_limit == category && row.levelNeed == level &&
             row.gradeNeed == 0;
    });
  }
  static void wear(int roleIndex, int typeId, int position) {
    RoleModel::getInstance(roleIndex).loadEquip(
        {.id = 1, .typeid_ = typeId, .loadposition = static_cast<std::int16_t>(position)});
  }
  static void addHero(int seq, int category, bool faker = false) {
    HeroList::getInstance().hero_list[seq].base = {.hero_seq = static_cast<std::uint8_t>(seq),
                                                   .category = static_cast<std::uint8_t>(category),
                                                   .sex = 1,
                                                   .is_faker = faker};
  }
  static bool better(int typeId, bool ignoreLevel = false) {
    return GameUtil::isHaveBestEquip({.typeid_ = typeId}, ignoreLevel);
  }
};

TEST_F(Judgements, WhatSomebodyWouldGainByWearing) {
  EXPECT_TRUE(better(sword(1, 40))) << "nothing is worn";
  wear(1, sword(1, 60), 101);
  EXPECT_FALSE(better(sword(1, 40)));
  EXPECT_TRUE(better(sword(1, 80)));
  mainRole.level = 79;
  EXPECT_FALSE(better(sword(1, 80)));
  EXPECT_TRUE(better(sword(1, 80), true));

  // Only a hero may wear it.
  EXPECT_FALSE(better(sword(2, 40)));
  addHero(1, 2, true);
  EXPECT_FALSE(better(sword(2, 40))) << "the hero is not there yet";
  addHero(1, 2);
  EXPECT_TRUE(better(sword(2, 40)));
  EXPECT_FALSE(better(sword(2, 80))) << "the main role's level counts";
  wear(2, sword(2, 40), 101);
  EXPECT_FALSE(better(sword(2, 40)));
}

TEST_F(Judgements, ARingMayGoToTheOtherHand) {
  const auto ring = [](int level) {
    return typeWith(
        [level](auto& row) { return row.kind == 107 && row.category_limit <= 1 && row.levelNeed == level; });
  };
  wear(1, ring(80), 107);
  wear(1, ring(40), 108);
  EXPECT_TRUE(better(ring(60)));
  wear(1, ring(80), 108);
  EXPECT_FALSE(better(ring(60)));
}

TEST_F(Judgements, WarGodsCompareTheTier) {
  p_goods worn[2] = {{.typeid_ = 11070003}, {.typeid_ = 11070001}};  // tiers 3 and 1
  itemPorts.getZhanshenEquip = [&](int position) {
    return position == 1107 ? &worn[0] : position == 1108 ? &worn[1] : nullptr;
  };
  EXPECT_TRUE(GameUtil::isHaveBestZhanshenEquip({.type = 1107, .typeid_ = 11070002}));
  worn[1] = worn[0];
  EXPECT_FALSE(GameUtil::isHaveBestZhanshenEquip({.type = 1107, .typeid_ = 11070002}));
}

TEST_F(Judgements, ColoursRepeatFromTheTenthOn) {
  for (const auto& [color, index] : {std::pair{5, 5}, {9, 9}, {10, 1}, {18, 9}, {25, 9}})
    EXPECT_EQ(GameUtil::getIndexByItemColor(color), index);
}

TEST_F(Judgements, ClothesAreChosenForWhoGetsThem) {
  addHero(2, 3);
  HeroList::getInstance().hero_list[2].base.sex = 2;
  struct Case {
    const char* cell;
    int item, category;
  };
  for (const Case& one : {Case{"{clothes,{1021101,10211012,1}}", 1021101, 1},
                          {"{clothes2,{1021101,10211012,1}}", 10211012, 3},
                          {"{clothes1,{1021101,10211012,1}}", 1021101, 1},
                          {"{2,1110020,5}", 1110020, 2}}) {
    const auto rewards = GameUtil::parseReward(one.cell);
    ASSERT_EQ(rewards.size(), 1u) << one.cell;
    EXPECT_EQ(rewards[0].item, one.item) << one.cell;
    EXPECT_EQ(rewards[0].category, one.category) << one.cell;
  }
}

TEST_F(Judgements, LaddersAreClimbedStarByStar) {
  const auto& wings = gameconfig::wingVO;
  const LevelStar top = {wings.highest(), wings[wings.highest()].highest()};
  EXPECT_EQ(nextStep(wings, {}), (LevelStar{1, 1}));
  EXPECT_EQ(nextStep(wings, {1, 9}), (LevelStar{1, 10}));
  EXPECT_EQ(nextStep(wings, {1, 10}), (LevelStar{2, 1}));
  EXPECT_EQ(nextStep(wings, top), top);
  EXPECT_TRUE(isTopStep(wings, top));
  EXPECT_FALSE(isTopStep(wings, {}));
}

TEST_F(Judgements, TheMainScreenHearsOfChangesOnly) {
  std::vector<std::string> heard;
  auto button =
      EventType::UPDATE_MAINUI_RED_POINT.listen([&](std::string_view key) { heard.emplace_back(key); });
  auto hint = EventType::ADD_REMOVE_NOTITY_DATA.listen(
      [&](GrowthHint told) { heard.push_back(fmt::format("{} {}", told.id, told.hasNotice)); });
  MainNotice notice({.button = "role", .hint = 15});
  for (const bool on : {false, true, true, false}) notice.set(on);
  EXPECT_THAT(heard, testing::ElementsAre("role", "15 true", "role", "15 false"));
}

}  // namespace
