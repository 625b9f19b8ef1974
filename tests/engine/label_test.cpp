/*
 * Measures plain and rich text by the sizes they report and taps links where their letters must
 * be. The font is 20 high, so n Chinese characters take 20 * n across, and expected sizes follow
 * from counting characters and lines. Sizes are read straight after each change, with no frame in
 * between.
 */
#include <SDL2/SDL.h>
#include <gtest/gtest.h>

#include "engine/canvas.h"
#include "engine/rich_text.h"
#include "engine/stage.h"

namespace engine {
namespace {

class LabelTest : public testing::Test {
 protected:
  void SetUp() override { canvas::open({.onScreen = false}); }
  void TearDown() override {
    Stage::clear();
    canvas::close();
  }
  static constexpr Font font{20};  // a Chinese character is as wide as the size
  // Set when gtest constructs the fixture, before SetUp opens the canvas, so lineHeight has to
  // work without one.
  const float high = lineHeight(font);
};

TEST_F(LabelTest, SizeIsFinalAtOnce) {
  const auto label = make<Label>("一二三四五", font);
  EXPECT_EQ(label->getContentSize(), (Size{100, high}));
  // 60 holds three characters, so five take two lines; a height of 0 lets the text decide.
  label->setDimensions(60, 0);
  EXPECT_EQ(label->getContentSize(), (Size{60, 2 * high}));
  label->setString("一\n二\n三");
  EXPECT_EQ(label->getContentSize(), (Size{60, 3 * high}));
  label->setDimensions(200, 40);
  EXPECT_EQ(label->getContentSize(), (Size{200, 40}));
  label->setDimensions(0, 0);
  label->setString("");
  // An empty label keeps the height of one line, whereas rich text without runs, tested below,
  // shrinks to nothing.
  EXPECT_EQ(label->getContentSize(), (Size{0, high}));
}

TEST_F(LabelTest, RunsOfAllKindsBreakTogether) {
  const auto text = make<RichText>();
  const auto runs = [](auto... texts) {
    std::vector<TextRun> all;
    (all.push_back({.text = texts, .font = font}), ...);
    return all;
  };
  text->setRuns(runs("一二", "三四五"), 60);
  EXPECT_EQ(text->getContentSize(), (Size{60, 2 * high}));
  text->setRuns(runs("一二三", "，四"), 60);  // the comma hangs rather than begin a line
  // 一二三 fills the 60. The hanging comma isn't counted, or the width would be 80.
  EXPECT_EQ(text->getContentSize(), (Size{60, 2 * high}));
  // No width limit, and 5 between lines. The breaks give 一, 二, an empty line and 三: 4 lines with 3
  // gaps.
  text->setRuns(runs("一\n", "二\n\n三"), 0, 5);
  EXPECT_EQ(text->getContentSize(), (Size{20, 4 * high + 3 * 5}));
  text->setRuns(runs(std::string(3000, 'W')));  // wider than a texture may be
  EXPECT_EQ(text->getContentSize(), (Size{textWidth("W", font) * 3000, high}));
  text->setRuns({});
  EXPECT_EQ(text->getContentSize(), (Size{0, 0}));

  auto all = runs("一二", "三");
  all.push_back({.node = make<Node>(Size{30, 50})});
  text->setRuns(std::move(all), 60);
  // The three characters fill the first line, so the node moves to a second one, which grows to
  // its height of 50. Its box starts at 0,0 because y counts from the bottom.
  EXPECT_EQ(text->getContentSize(), (Size{60, high + 50}));
  EXPECT_EQ(text->childAt(0).getBoundingBox(), (Rect{0, 0, 30, 50}));
  text->setRuns(runs("一"));
  EXPECT_EQ(text->getChildrenCount(), 0u);
}

TEST_F(LabelTest, LinksAreTouchedWhereTheyStand) {
  const Ref<RichText> text = Stage::root().addChild(make<RichText>());
  text->setAnchorPoint({0, 0});
  std::vector<TextRun> runs;
  runs.push_back({.text = "一二三", .font = font});
  runs.push_back({.text = "四五", .font = font, .link = "event:npc|1"});
  // 80 holds four characters: 四 ends the upper line at x 60 to 80, and 五 stands alone on the lower
  // one at 0 to 20.
  text->setRuns(std::move(runs), 80);
  std::string touched;
  text->onLink([&](const std::string& link) {
    touched += link + ";";
    // Removes the text from within its own handler, so the last tap, where 四 stood, adds nothing.
    text->removeFromParent();
  });
  const auto tap = [](Vec2 at) { Stage::touchBegan(at), Stage::touchEnded(at); };
  tap({30, high * 1.5f});
  EXPECT_EQ(touched, "");
  tap({10, high / 2});  // the second half of the link, on the second line
  tap({70, high * 1.5f});
  EXPECT_EQ(touched, "event:npc|1;");
}

}  // namespace
}  // namespace engine
