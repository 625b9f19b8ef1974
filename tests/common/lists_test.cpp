/*
 * Puts list and display widgets on a test scene and checks what a player reads or touches: the
 * order of reward tiers, goods with count and lock, a grid behind kind tabs, and a value bar.
 * Widgets get plain data, are pressed through tap and are read back through seen. The last test
 * needs no widget: it fills the main role and the hero list, both global, and looks properties up
 * by name.
 */
#include "gamecore/common/kind_of_goods_view.h"
#include "gamecore/common/properties.h"
#include "gamecore/common/tier_list.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/proto/role2.h"
#include "gamecore/proto/treasbox.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/ui/value_bar.h"
#include "tests/common/common_scene.h"

using testing::ElementsAre;

namespace {

using SharedLists = CommonScene;

TEST_F(SharedLists, ClaimableTiersStandFirstAndClaimByTheirId) {
  using enum ui::ClaimButton::State;
  std::vector<int> claimed, order;
  const auto list =
      root.addChild(newTierList({.view = {700, 600}, .onClaim = [&](int id) { claimed.push_back(id); }}));
  // Tiers 2 and 4 keep the default state and their given order, while the ready one moves ahead of
  // them and the taken one behind, so 1, 2, 3, 4 becomes 3, 2, 4, 1.
  list->setTiers({{.id = 1, .state = taken}, {.id = 2}, {.id = 3, .state = ready}, {.id = 4}});
  for (const RewardTier& tier : list->tiers()) order.push_back(tier.id);
  EXPECT_THAT(order, ElementsAre(3, 2, 4, 1));
  for (const char* caption : {"已领取", "未达成", "领 取"}) tap(refTo(*button(*list, caption)));
  EXPECT_THAT(claimed, ElementsAre(3));
}

TEST_F(SharedLists, ARewardOfTheServerShowsItsCountAndLock) {
  const int type = typeWith([](auto& row) { return row.type == 2 && !row.bind; });
  const std::vector<p_reward_prop> props = {{.prop_id = type, .prop_num = 5, .bind = true},
                                            {.prop_id = type, .prop_num = 7}};
  EXPECT_THAT(seen(*newRewardRow(goodsOf(props)), {"#common/lock.png"}),
              ElementsAre("#common/lock.png", "5", "7"));
}

TEST_F(SharedLists, KindTabsFilterTheGrid) {
  const int sword = typeWith([](auto& row) { return row.kind == 101; });
  std::vector<int> chosen;
  const auto view = root.addChild(ui::newKindOfGoodsInOneView(
      {.models = {goodsFrom(0, 0), goodsFrom(601002, 1), goodsFrom(sword, 1)},
       .view = {440, 400},
       .onSelect = [&](const GoodsPtr& goods) { chosen.push_back(goods->typeid_); }}));
  for (const char* tab : {"全 部", "装 备", "道 具"}) {
    tap(refTo(*button(*view, tab)));
    // The same spot is touched after each tab, so a different answer can only come from the
    // filter. Three touches bring two choices.
    tap(Vec2{44, 310});
  }
  EXPECT_THAT(chosen, ElementsAre(sword, 601002));
}

TEST_F(SharedLists, ABarTakesAnyPairOfNumbers) {
  const auto bar = ui::newValueBar();
  // The percentage is held between 0 and 100 while the text keeps the raw numbers: 45 of 40 would
  // be 112.5. A maximum of 0 counts as full.
  for (const auto& [now, most, percent, text] :
       {std::tuple{12, 40, 30, "12/40"}, {45, 40, 100, "45/40"}, {0, 0, 100, "0/0"}, {-1, 5, 0, "-1/5"}}) {
    bar->setValue(now, most);
    EXPECT_FLOAT_EQ(bar->getPercentage(), percent);
    EXPECT_THAT(seen(*bar), ElementsAre(text));
  }
}

TEST_F(SharedLists, AHeroHasTheMainRolesPropertyWhereHeHasNone) {
  using GameUtil::getProperty;
  mainRole.max_hp = 900;
  // The hero stored under 1 is the one asked for as number 2 below.
  HeroList::getInstance().hero_list[1] = {.base = {.category = 3}, .fight = {.max_hp = 400}};
  const p_other_role_info other{.role_attr = {.level = 7}, .role_fight = {.max_hp = 50}};
  EXPECT_EQ(getProperty("max_hp"), 900);
  EXPECT_EQ(getProperty("max_hp", nullptr, 2), 400);
  EXPECT_EQ(getProperty("category", nullptr, 2), 3);
  // The hero has no level of his own, so the main role's 100 answers. For another role there is no
  // such fallback: gold yields nothing.
  EXPECT_EQ(getProperty("level", nullptr, 2), 100);
  EXPECT_EQ(getProperty("level", &other), 7);
  EXPECT_EQ(getProperty("max_hp", &other), 50);
  EXPECT_EQ(getProperty("gold", &other), std::nullopt);
}

}  // namespace
