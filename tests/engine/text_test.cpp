#include "engine/text.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/canvas.h"

namespace engine {
namespace {

using testing::ElementsAre;
constexpr Font font{20};  // a Chinese character is as wide as the size

TEST(TextTest, LinesBreakWhereAReaderExpects) {
  const struct {
    std::string_view text;
    float width;
    std::vector<std::string_view> lines;
  } cases[] = {
      {"今天天气很好", 60, {"今天天", "气很好"}},
      {"今天天，很好", 60, {"今天", "天，很", "好"}},            // punctuation stays with its character
      {"今天（天气）", 60, {"今天", "（天", "气）"}},            // and an opening bracket with the next
      {"一二hello三", 60, {"一二", "hello", "三"}},              // words stay whole
      {"ab cd ef", textWidth("ab cd", font), {"ab cd ", "ef"}},  // the blank at the end takes no room
      {"一\n二\n", 60, {"一", "二", ""}},
      {"一二三", 0, {"一二三"}},
      {"", 60, {""}},
      {"一二三", 5, {"一", "二", "三"}},  // narrower than a character
  };
  for (const auto& [text, width, lines] : cases) EXPECT_EQ(wrapText(text, font, width), lines) << text;

  const auto cut = wrapText("WWWWWWWWWWWWWWWWWWWW", font, 100);
  ASSERT_GT(cut.size(), 2u);
  for (const std::string_view line : cut) EXPECT_LE(textWidth(line, font), 100);
}

TEST(TextTest, BrokenUtf8IsReadToItsEnd) {
  for (const std::string_view text : {"\xe4\xb8", "a\xff\xfe", "\xc3", "\xf0\x9f\x98"}) {
    std::size_t at = 0, steps = 0;
    while (at < text.size()) nextCharacter(text, at), ++steps;
    EXPECT_EQ(at, text.size());
    EXPECT_EQ(steps, text.size());
  }
  EXPECT_EQ(characterCount("a中😀"), 3u);
}

TEST(TextTest, EqualLinesShareOnePictureAsWideAsMeasured) {
  canvas::open({.size = {64, 64}, .onScreen = false});
  const PictureRef line = textPicture("战力 12,345 Aog", font);
  EXPECT_EQ(line, textPicture("战力 12,345 Aog", font));
  EXPECT_NEAR(line->size.width, textWidth("战力 12,345 Aog", font), 1);
  EXPECT_EQ(line->size.height, lineHeight(font));
  EXPECT_EQ(textPicture("战力 12,345 Aog", font, 2)->size,
            (Size{line->size.width + 4, line->size.height + 4}));
  EXPECT_EQ(textPicture("", font), nullptr);
  EXPECT_LE(textPicture(std::string(100000, 'W'), font)->size.width, 4100);

  const std::size_t before = textureMemory();
  const std::weak_ptr frequent = textPicture("经验", font);
  for (int i = 0; i < 5000; ++i) {
    textPicture(std::to_string(i), font);
    if (i % 100 == 0) textPicture("经验", font);
  }
  EXPECT_LT(textureMemory(), before + 600 * 60 * 24 * 4);
  EXPECT_FALSE(frequent.expired());  // nobody shows it, but it is asked for again and again
  EXPECT_EQ(line, textPicture("战力 12,345 Aog", font));
  canvas::close();
}

}  // namespace
}  // namespace engine
