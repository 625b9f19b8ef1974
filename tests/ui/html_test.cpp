/*
 * Compares the exact strings that the text helpers write, and the values they read back, with what
 * is expected. A second group builds real labels and judges them by their size, by the processor
 * time they take and by the links that answer a tap. Both groups rest on the difference between
 * Markup, whose tags take effect, and ordinary strings, which are shown literally, so the type of
 * a literal here matters as much as its text.
 */
#include <ctime>

#include "engine/stage.h"
#include "gamecore/ui/html_label.h"
#include "gamecore/ui/place.h"
#include "tests/support/slowness.h"
#include "tests/ui/scene.h"

namespace {

using namespace HtmlUtil;

TEST(HtmlUtil, WritesTheMarkupThatTheClientReads) {
  // Rows are compared character by character, odd spacing and quotes included, so tidying a
  // helper's output breaks its row. In the text with both signs the & codes are turned and $07
  // stays text, while $07 without them is turned. A code takes two digits: &123 gives $12 and a
  // loose 3.
  const std::pair<Markup, const char*> cases[] = {
      {font("A"), R"(<font face="font22" color="#ffffff">A</font>)"},
      {font("A", "#ff0000", 18), R"(<font face="font18" color="#ff0000">A</font>)"},
      {font(7, Color{14, 219, 52}), R"(<font face="font22" color="#0edb34">7</font>)"},
      {font("A", "#ff0000", "#00ff00", 18),
       R"(<font color="#ff0000" start_color="#ff0000" end_color="#00ff00" face="font18" >A</font>)"},
      {font_b("A", "#ff0000", 18), R"(<b><font face="font18" color="#ff0000">A</font></b>)"},
      {HtmlUtil::link("X", "npc|1001"), "<a href='event:npc|1001'>X</a>"},
      {HtmlUtil::link("X", "somebody_x_5", {.noLine = true}),
       "<a href='event:somebody_x_5'isNotLine='1'>X</a>"},
      {HtmlUtil::link("X", "cmd", {.underline = true, .raw = true}), "<u><a href='cmd'>X</a></u>"},
      {image("#common/bgold.png", 0.6), "<img path='#common/bgold.png' scale = '0.6'></img>"},
      {fontTable({{"A", Color{255, 0, 0}}, {"B"}, {"C", Color{0, 0, 255}, "go"}}, 18),
       R"(<font face="font18" color="#ff0000">A</font>B<a href="go"> <font face="font18" color="#0000ff">C</font></a>)"},
      {createHtmlExpression("&05 $07 &123"), R"(<cs id="$05"/> $07 <cs id="$12"/>3)"},
      {createHtmlExpression("$07!"), R"(<cs id="$07"/>!)"},
      {createHtmlChatItem("<font color='#ffffff' ><a  href='event:12=3'>剑</a></font>"_markup, 88,
                          {{"#111111", "#222222"}}),
       R"(<font color="#111111" start_color="#111111" end_color="#222222" ><a href="chat_item=12=88=1" >剑</a></font>)"},
      {createHtmlChatItem("no link"_markup, 88), "no link"},
      {markup("<u>{}</u>{}", "<b>", 5), "<u>&lt;b&gt;</u>5"},
  };
  for (const auto& [made, text] : cases) EXPECT_EQ(made.string(), text);

  // Two digits are needed here too: $01 changes its sign, $1 stays as it is.
  EXPECT_EQ(replaceHtmlExpression("你好$01$1"), "你好&01$1");
  EXPECT_EQ(getLinkHref("say <a href='event:open|12|1'>go</a>"_markup), "event:open|12|1");
  EXPECT_EQ(getLinkHref("none"), "");
  // The inner markup is kept, and what follows the closing tag is left out.
  EXPECT_EQ(getLinkDesc("<a href='x'><u>go</u></a>!"_markup).string(), "<u>go</u>");
  EXPECT_EQ(convertToRgbColorCode("#f5face"), (Color{245, 250, 206}));
  EXPECT_EQ(convertToRgbColorCode("0x0edb34"), (Color{14, 219, 52}));
  // Digits are read in pairs from the left, not as the short form of CSS: ff gives 255, the single
  // f gives 15, and nothing is left for blue.
  EXPECT_EQ(convertToRgbColorCode("#fff"), (Color{255, 15, 0}));
  EXPECT_EQ(convertToRgbColorCode("#Oeff96"), (Color{14, 255, 150})) << "a letter in place of a zero";
}

class HtmlLabels : public SceneTest {
 protected:
  // Texts count as alike when their labels are equally large, so a wrong colour would not show in
  // these comparisons.
  static Size sizeOf(const Markup& text, ui::HtmlOptions options = {}) {
    return ui::newHtmlLabel(text, std::move(options))->getContentSize();
  }
};

TEST_F(HtmlLabels, UnderstandWhatIsWrittenInTheTables) {
  const std::pair<const char*, Markup> same[] = {
      {"<font color ='#ffffff' face=\"font30\">AB</font >", font("AB", "#ffffff", 30)},
      {"<font size='30'>AB", font("AB", "#ffffff", 30)},
      {"<val>a</val>b<u/>", "ab"},
      {"1 < 2 & 3 <", "1 < 2 & 3 <"},
      {"a&nbsp;b&lt;&#39;", "a b<'"},
      {"a<br/>b</br>c\nd", "a\nb\nc\nd"},
      {"<img>", image("#common/tip_icon.png")},
  };
  for (const auto& [written, meant] : same) EXPECT_EQ(sizeOf(Markup::of(written)), sizeOf(meant)) << written;
  // A known code takes up room, an unknown one none, so its tag does not appear as text either.
  EXPECT_GT(sizeOf("<cs id=\"$05\"/>"_markup).width, 10);
  EXPECT_EQ(sizeOf("<cs id=\"$99\"/>"_markup).width, 0);
}

/// The longest text that a message can hold comes from anybody who chats, and everybody in sight lays it out.
TEST_F(HtmlLabels, TheLongestTextsTakeATenthOfASecond) {
  constexpr std::size_t longest = 65535;
  // Tags left open or closed by the wrong name are here on purpose: a three-byte opening tag fits
  // 21845 times into the limit, and nesting that deep must neither exhaust the stack nor cost time
  // that grows with the square of the length.
  for (const std::string piece : {"W",
                                  "一",
                                  " ",
                                  "W ",
                                  "一。",
                                  "，",
                                  "\n",
                                  "a\n",
                                  "\t",
                                  "\xcc\x81",
                                  "&nbsp;",
                                  "&amp;",
                                  "<",
                                  "<a b=",
                                  "<a b='",
                                  "<b>",
                                  "<b></i>",
                                  "<b>x</b>",
                                  "<br/>",
                                  "<font color='#ff0000'>一",
                                  "<a href='event:x'>一</a>",
                                  "<cs id=\"$05\"/>",
                                  "<img path='#common/bgold.png'/>"}) {
    std::string text;
    while (text.size() + piece.size() <= longest) text += piece;
    for (const float width : {0.0f, 400.0f}) {
      // Processor time is measured, so waiting for other programs does not count. The draw belongs
      // to the span, which also catches work that a label puts off until it is shown.
      const std::clock_t before = std::clock();
      const auto label = ui::addChild(root, ui::newHtmlLabel(Markup::of(text), {.width = width, .size = 18}),
                                      at(0, 0).anchor(0, 0));
      engine::Stage::draw();
      const double seconds = double(std::clock() - before) / CLOCKS_PER_SEC;
      EXPECT_LT(seconds, 0.1 * kSlower) << "of \"" << piece << "\", width " << width;
      ui::removeSelf(label);
      engine::Stage::update(0);
    }
  }
}

TEST_F(HtmlLabels, OnlyMarkupBringsLinks) {
  std::vector<std::string> touched;
  const ui::HtmlOptions options{.size = 20,
                                .onLink = [&](const std::string& href) { touched.push_back(href); }};
  // An ordinary string, so its tag must be shown as text both inside the link and behind it.
  const std::string name = "<a href='event:steal'>我</a>";
  const auto chat =
      ui::addChild(root, ui::newHtmlLabel(HtmlUtil::link(name, "somebody_it's_5") + name, options),
                   at(0, 100).anchor(0, 0));
  tap(Vec2{30, 110});
  // Near the right end lies the second copy, outside the real link; a second entry in touched
  // would mean that its tag had taken effect.
  tap(Vec2{chat->getContentSize().width - 20, 110});
  EXPECT_EQ(touched, std::vector<std::string>{"event:somebody_it's_5"});
}

}  // namespace
