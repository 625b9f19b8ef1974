/*
 * Checks that the hand-written expression and skill effect tables agree with themselves and with
 * the lookups built on them.
 */
#include "gamecore/config/tables/hand_written.h"

#include <gmock/gmock.h>

using namespace gameconfig;
using testing::IsEmpty;
using testing::SizeIs;

TEST(HandWrittenTables, FitTogether) {
  for (const ExpressionRow& row : expression) EXPECT_EQ(fmt::format("${:02}", row.index), row.code);
  EXPECT_EQ(expressionFrame(*expression["$05"], 1), "5/1001.png");
  EXPECT_EQ(expression["$27"]->frames, 43);

  for (const SkillEffectLayerRow& row : skilleffect) {
    // Exactly one of skill and parent is set: a layer hangs either on a skill or on another layer,
    // which must exist.
    EXPECT_NE(row.skill == 0, row.parent == 0) << row.id;
    EXPECT_TRUE(row.parent == 0 || skilleffect[row.parent]) << row.id;
    EXPECT_TRUE(row.speed == 0 || skillEffectParts[row.id].size() == 1)
        << "a bullet arrives once: " << row.id;
  }
  EXPECT_THAT(skillEffects[101], IsEmpty());
  EXPECT_THAT(skillEffects[205], SizeIs(3));
  EXPECT_THAT(skillEffectParts[skillEffects[106][0]->id], SizeIs(3));
}
