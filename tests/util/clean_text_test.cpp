#include "gamecore/util/clean_text.h"

#include <gtest/gtest.h>

TEST(CleanText, BlanksShrinkAndInvisibleCharactersGo) {
  const struct {
    const char *text, *line, *spelt;
  } cases[] = {
      {"大 侠 7", "大 侠 7", "大侠7"},
      {"a\u3000\u3000 \u2800\u3164b", "a b", "ab"},
      {"客\u200b服\u202e\ufeff", "客服", "客服"},
      {"甲\n【系】\t乙", "甲【系】乙", "甲【系】乙"},
      {"a \u200b b", "a b", "ab"},
      {"剑\xff\xe4", "剑", "剑"},
  };
  for (const auto& one : cases) {
    EXPECT_EQ(cleanLine(one.text), one.line) << one.text;
    EXPECT_EQ(withoutBlanks(one.text), one.spelt) << one.text;
  }
}
