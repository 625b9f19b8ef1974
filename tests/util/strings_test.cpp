/*
 * Fixes the results of the string helpers with literal inputs: cutting and trimming, escapes and
 * UTF-8, filtering names, and numbers written for players. Broken or odd input stands next to
 * plain input, so the expectations also record what the helpers do at their edges.
 */
#include "gamecore/util/strings.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

TEST(Strings, SplitAndTrim) {
  EXPECT_THAT(split("1.0.2.5", "."), ElementsAre("1", "0", "2", "5"));
  EXPECT_THAT(split("a%b%%c", "%%"), ElementsAre("a%b", "c"));
  EXPECT_THAT(split("|a|", "|"), ElementsAre("", "a", ""));
  EXPECT_THAT(split("", "#"), IsEmpty());
  EXPECT_EQ(trim(" \t两 个\n"), "两 个");
  EXPECT_EQ(trim(" \n"), "");
}

TEST(Strings, CharactersAndEscapes) {
  EXPECT_EQ(utf8len("a水果"), 3);
  // Entities are decoded in one pass: &amp;lt; becomes &lt; and is not decoded again.
  EXPECT_EQ(restorehtmlspecialchars("&lt;b&gt; &amp;lt; &#39;&quot; &x"), "<b> &lt; '\" &x");
  EXPECT_EQ(unicode_to_utf8("\\u4f60\\u597d, \\ud83d\\ude00 \\uZZ \\u12"), "你好, 😀 \\uZZ \\u12");
  EXPECT_EQ(unicode_to_utf8("\\ud83d!"), "\xef\xbf\xbd!") << "half of a pair";

  // These codes take one, two, three and four bytes in UTF-8; with the last byte missing, length 0
  // marks the character as incomplete.
  for (const char32_t code : {0x41, 0x3b1, 0x6c34, 0x1f600}) {
    std::string text;
    appendUtf8(text, code);
    EXPECT_EQ(readUtf8(text).code, code);
    EXPECT_EQ(readUtf8(text).length, static_cast<int>(text.size()));
    EXPECT_EQ(readUtf8(std::string_view(text).substr(0, text.size() - 1)).length, 0) << "cut short";
  }
}

TEST(Strings, NamesLoseWhatCannotBeShown) {
  EXPECT_THAT(filterNotShowLetter("侠客·Ada 7"), Pair(false, "侠客·Ada 7"));
  EXPECT_THAT(filterNotShowLetter("a😀\u200b水\n\xff"), Pair(true, "a水"));
}

TEST(Strings, Addresses) {
  for (const auto* good : {"127.0.0.1", "255.255.255.255"}) EXPECT_TRUE(isValidIpV4(good)) << good;
  for (const auto* bad : {"", "1.2.3", "1.2.3.256", "1.2.3.4.5", "1.2.3.x", "1.2.3.", "-1.2.3.4"})
    EXPECT_FALSE(isValidIpV4(bad)) << bad;
}

TEST(Strings, Md5) {
  EXPECT_EQ(md5(""), "d41d8cd98f00b204e9800998ecf8427e");
  EXPECT_EQ(md5("abc"), "900150983cd24fb0d6963f7d28e17f72");
}

TEST(Strings, NumbersAsPlayersReadThem) {
  EXPECT_EQ(changeNumToFloat(99999), "99999");
  // Digits are cut, not rounded: 12.3456 becomes 12.34.
  EXPECT_EQ(changeNumToFloat(123456), "12.34万");
  EXPECT_EQ(changeNumToFloat(200000), "20万");
  EXPECT_EQ(changeNumToFloat(1'250'000'000), "12.5亿");
  EXPECT_EQ(int2time(3723), "01:02:03");
  EXPECT_EQ(int2minsec(3723), "62:03");
  EXPECT_EQ(int2time(-5), "00:00:00");
  // Sizes go up: 1025 is just over 1024 and already reads 2K.
  EXPECT_EQ(bit2Kbit(1025), "2K");
  EXPECT_EQ(bit2Kbit(3'565'158), "3.4M");
}

TEST(Strings, CellsAreCutAtPatterns) {
  using StringUtil::splitString;
  EXPECT_THAT(splitString("a||b", "|"), ElementsAre("a", "", "b"));
  EXPECT_THAT(splitString("a|", "|"), ElementsAre("a", ""));
  EXPECT_THAT(splitString("", "|"), ElementsAre(""));
  // The dot matches any character, so the cut falls at ",[{" and the comma in "66,34" stays.
  EXPECT_THAT(splitString("{905001,[{66,34}]}", ",.{"), ElementsAre("{905001", "66,34}]}"));
  // A later head replaces an earlier one of the same name; lines without a colon, or with a second
  // one as in 12:00, are left out.
  EXPECT_THAT(StringUtil::parseHttpHeads("A: 1\r\nDate: 12:00\r\nB:2\r\nnone\r\nA: 3"),
              ElementsAre(Pair("A", "3"), Pair("B", "2")));
}

TEST(Strings, PartsOfTextsAreWholeCharacters) {
  using StringUtil::utf8Sub;
  // Positions count characters from 1, and the 0 below means the same as 1.
  EXPECT_EQ(utf8Sub("ab水cd", 3, 2), "水c");
  EXPECT_EQ(utf8Sub("ab水cd", 0, 1), "a");
  EXPECT_EQ(utf8Sub("水果", 2, 9), "果");
  EXPECT_EQ(utf8Sub("水果", 5, 1), "");
  EXPECT_EQ(utf8Sub("水果", 1, 0), "");

  std::string text;
  for (int i = 0; i < 20; ++i) text += "水";
  for (const auto& last : {"水", "😀", "é"}) {
    const std::string whole = text + last;
    EXPECT_EQ(StringUtil::removeBrokenTailChar(whole), whole);
    for (std::size_t left = whole.size() - 1; left > text.size(); --left)
      EXPECT_EQ(StringUtil::removeBrokenTailChar(whole.substr(0, left)), text) << last << left;
  }
  // 49 bytes are 16 whole characters and one stray byte, yet nothing is removed: a text this short
  // is returned as it is.
  const std::string small = text.substr(0, 49);
  EXPECT_EQ(StringUtil::removeBrokenTailChar(small), small);
}

TEST(Strings, AmountsInTenThousands) {
  const std::pair<double, const char*> cases[] = {
      {9999, "9999"},       {10000, "1 万"},     {11500, "1.15 万"},  {15000, "1.5 万"},
      {123456, "12.34 万"}, {1000000, "100 万"}, {2345678, "234 万"}, {-20000, "-20000"}};
  for (const auto& [number, text] : cases) EXPECT_EQ(StringUtil::formatNum(number), text);
  // The fraction is cut towards zero; rounding down would give -3.
  EXPECT_EQ(StringUtil::getIntPart(-2.7), -2);
}
