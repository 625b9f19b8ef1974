/*
 * Checks that a price can be paid from free and bound ingots, and that the question put to the
 * player names the matching kind.
 */
#include "gamecore/common/price.h"

#include "tests/common/common_scene.h"

namespace {

using Prices = CommonScene;

TEST_F(Prices, TheQuestionNamesThePurseThatPays) {
  // Purse 4 may mix both kinds: 1 free and 49 bound pay 50, but only 50 bound are called 绑定元宝.
  // Purse 2 takes free ingots alone, so 49 free fail despite 50 bound.
  const struct {
    const char* cell;
    int free, bound;
    bool isPayable;
    const char* ingots;
  } cases[] = {{"{4,50}", 0, 50, true, "绑定元宝"},
               {"3|{4,50}", 1, 49, true, "元宝"},
               {"{4,50}", 0, 49, false, "元宝"},
               {"{2,50}", 50, 0, true, "元宝"},
               {"{2,50}", 49, 50, false, "元宝"}};
  for (const auto& [cell, free, bound, isPayable, ingots] : cases) {
    mainRole.gold = free, mainRole.gold_bind = bound;
    const Price price = Price::of(cell);
    EXPECT_EQ(price.isPayable(), isPayable) << cell << " of " << free << " and " << bound;
    const auto question = ui::createPriceTip(*LayerManager::uiLayer, price, [] {});
    EXPECT_THAT(seen(*question), testing::Contains(testing::HasSubstr(fmt::format("</font> {}？", ingots))));
    ui::removeSelf(question);
  }
}

}  // namespace
