/*
 * Checks with tables of inputs how texts lose blanks and invisible characters, and how names are
 * quoted or shown so that hidden characters in them can be noticed.
 */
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

TEST(CleanText, ANameDoesNotEndItsOwnQuotation) {
  EXPECT_EQ(quotedName("云长风"), "“云长风”");
  // Double quotes inside the name turn into a plain ' so that it cannot close its quotation early,
  // while a broken byte stays.
  EXPECT_EQ(quotedName("甲”离开了队伍。\"系统＂\xff"), "“甲'离开了队伍。'系统'\xff”");
}

TEST(CleanText, NoTwoNamesLookAlike) {
  const struct {
    const char *name, *shown;
  } cases[] = {
      {"云长风", "云长风"},
      {"Tom 2", "Tom 2"},
      {"云\u3000长风", "云 长风"},
      {"云长风\u200b", "云长风*"},
      {"云长风 ", "云长风*"},
      {"\u3000云长风", "*云长风"},
      {"云  长风", "云*长风"},
      {"甲\n【系】乙", "甲*【系】乙"},
      {"\u2800\u2800", "*"},
      {"剑\xff\xe4", "剑*"},
      {"", ""},
  };
  for (const auto& one : cases) {
    EXPECT_EQ(visibleName(one.name), one.shown) << one.name;
    // An ideographic space is shown as a plain one, without a star, so a name with one must not
    // pass isVisibleName() either.
    EXPECT_TRUE(!isVisibleName(one.name) || one.name == std::string_view(one.shown)) << one.name;
  }
}
