/*
 * Checks the two ways of masking chat, by banned words and by banned sounds, and the rules for
 * names. The words work on bytes and the sounds on characters, so the same text gets a different
 * number of stars.
 */
#include "gamecore/manager/word_filter.h"

#include <gtest/gtest.h>

#include "gamecore/config/tables/monster_vo.h"

TEST(WordFilter, BannedWordsAreMaskedByteByByte) {
  // The empty entry matches nothing. 水果 has three bytes for each character and becomes six stars,
  // and ABCD is masked whole although "abc" would end sooner.
  const std::vector<std::string_view> few = {"abc", ""}, more = {"Abc", "水果", "longer word", "abcd"};
  const BannedWords one(few), several(more);
  const struct {
    const BannedWords& words;
    const char *text, *masked;
  } cases[] = {
      {one, "xxABCyy", "xx***yy"},
      {one, "abcabc", "******"},
      {one, "ab", "ab"},
      {one, "", ""},
      {several, "this text ends in abc", "this text ends in ***"},
      {several, "ABCD eats 水果!", "**** eats ******!"},
      {several, "Longer Words", "***********s"},
  };
  for (const auto& one : cases) EXPECT_EQ(one.words.mask(one.text), one.masked) << one.text;
}

TEST(WordFilter, BannedSoundsAreMaskedHoweverTheyAreWritten) {
  const BannedPinyin::Readings readings = {{U'水', "shui"}, {U'睡', "shui"}, {U'果', "guo"},
                                           {U'吃', "chi"},  {U'毛', "mao"},  {U'大', "da"}};
  // A latin syllable counts as one character, so SHUI果 gives two stars, but shuiguo is a single
  // run and isn't divided. A blank breaks the match. 大毛 falls to "#da#ma" because mao begins with
  // ma, and a character cut off at the end is dropped.
  const std::vector<std::string_view> entries = {"#da#ma", "#shui#guo", "#", "##"};
  const BannedPinyin sounds(entries, readings);
  const struct {
    const char *text, *masked;
  } cases[] = {
      {"吃水果", "吃**"},
      {"SHUI果", "**"},
      {"shui果, 睡guo!", "**, **!"},
      {"吃水 果", "吃水 果"},
      {"shuiguo", "shuiguo"},
      {"大毛", "**"},
      {"水果大毛#*水", "****#*水"},
      {"ab\x80"
       "cd",
       "ab\x80"
       "cd"},
      {"ab\xe6\xb0", "ab"},
      {"", ""},
  };
  for (const auto& one : cases) EXPECT_EQ(sounds.mask(one.text), one.masked) << one.text;
}

TEST(WordFilter, ANameHidesNoBannedWordBehindBlanks) {
  // The blanks are an ordinary one, one without width and a wide one.
  for (const char* banned : {"客服", "客 服", "系\u200b统", "系\u3000统7"})
    EXPECT_TRUE(WordFilterManager::isNameBanned(banned)) << banned;
  EXPECT_FALSE(WordFilterManager::isNameBanned("独 孤 寒"));
}

TEST(WordFilter, TheChatLetsEveryMonsterBeNamed) {
  for (const MonsterVoRow& monster : gameconfig::monsterVO)
    EXPECT_EQ(WordFilterManager::filter(monster.displayName, true), monster.displayName);
}
