/*
 * Fills gaps with values of fitting and unfitting kinds, too few values and broken patterns, and
 * compares the results.
 */
#include "gamecore/ui/fill.h"

#include <gtest/gtest.h>

TEST(Fill, AnyValueFitsAnyGapAndNothingElseIsTouched) {
  // Numbers are cut, not rounded: 12.9 gives 12. A gap without a value becomes empty, and a
  // filled-in "%s" is not filled again.
  const std::pair<std::string, const char*> cases[] = {
      {fillText("%s级可领%d个", 60, 3), "60级可领3个"},
      {fillText("%d %d %d", 12.9, -0.5, "很多"), "12 0 很多"},
      {fillText("%02d:%.2f", 7, 1.5), "07:1.50"},
      {fillText("攻击+%d%%，暴击+5%，100%", 10), "攻击+10%，暴击+5%，100%"},
      {fillText("[%s][%s]", "%s%n"), "[%s%n][]"},
      {fillText("%n%999d", 1), "%n%999d"},
      {fillMarkup("<u>%s</u>%s", "<a>", "<br/>"_markup).string(), "<u>&lt;a&gt;</u><br/>"},
  };
  for (const auto& [filled, wanted] : cases) EXPECT_EQ(filled, wanted);
}
