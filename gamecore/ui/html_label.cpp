/*
 * Turns markup into the styled runs that the rich-text base class lays out. `Reader` goes through
 * the text once: `takeTag` cuts off each tag, a stack holds the styles of the open ones, and the
 * text between tags becomes runs in the style on top. Pictures and emoticons become runs that
 * carry a node. A "<" that begins no readable tag stays in the text as a plain sign. Each new
 * string is read afresh with the options kept in the label.
 */
#include "gamecore/ui/html_label.h"

#include <charconv>

#include "gamecore/config/tables/hand_written.h"
#include "gamecore/ui/sprite.h"
#include "gamecore/util/fraction.h"
#include "gamecore/util/replace.h"
#include "gamecore/util/strings.h"

namespace ui {
namespace {

/// Pure red, blue and magenta, which texts of tables and of the server ask for, glare on the dark windows and
/// yet are hard to read. They get some white.
Color legible(Color c) {
  // Green has to be below 30 and red or blue above 200. Pure red (255, 0, 0) becomes (255, 76,
  // 76), since 0 + 255 * 3 / 10 = 76; pure green is left alone.
  const bool pure = c.g < 30 && std::max(c.r, c.b) > 200;
  if (!pure) return c;
  const auto lifted = [](std::uint8_t part) {
    return static_cast<std::uint8_t>(part + (255 - part) * 3 / 10);
  };
  return {lifted(c.r), lifted(c.g), lifted(c.b), c.a};
}

/// One "<...>" and what stands in it.
struct Tag {
  // The name and the attributes are views into the text being read, so a tag must not outlive it.
  std::string_view name;
  bool closing = false, single = false;
  std::vector<std::pair<std::string_view, std::string_view>> attributes;

  std::string value(std::string_view wanted) const {
    // The first attribute of that name wins. A missing one gives "", just like an empty one.
    for (const auto& [key, value] : attributes)
      if (key == wanted) return restorehtmlspecialchars(value);
    return {};
  }
};

// Setting bit 0x20 folds capitals into small letters: 'A' (0x41) becomes 'a' (0x61).
bool isLetter(char sign) { return (sign | 0x20) >= 'a' && (sign | 0x20) <= 'z'; }

std::string_view takeWhile(std::string_view& text, bool (*wanted)(char)) {
  std::size_t length = 0;
  while (length < text.size() && wanted(text[length])) ++length;
  const std::string_view taken = text.substr(0, length);
  text.remove_prefix(length);
  return taken;
}

void skipBlanks(std::string_view& text) {
  takeWhile(text, [](char sign) { return sign == ' ' || sign == '\t' || sign == '\n' || sign == '\r'; });
}

/// Takes the tag that the text begins with. Nothing is taken when "<" is just a sign.
std::optional<Tag> takeTag(std::string_view& text) {
  // The text must begin with "<". All reading is done on this copy, so a failed attempt leaves the
  // caller's view as it was.
  std::string_view rest = text.substr(1);
  Tag tag;
  if ((tag.closing = rest.starts_with('/'))) rest.remove_prefix(1);
  tag.name = takeWhile(rest, isLetter);
  // Covers a "<" used as a sign, as in "3 < 5".
  if (tag.name.empty()) return {};
  for (skipBlanks(rest); !rest.starts_with('>'); skipBlanks(rest)) {
    if (rest.empty()) return {};
    if (rest.starts_with('/')) {
      tag.single = true;
      rest.remove_prefix(1);
      continue;
    }
    const std::string_view key =
        takeWhile(rest, [](char sign) { return isLetter(sign) || sign == '_' || sign == '-'; });
    skipBlanks(rest);
    std::string_view value;
    if (rest.starts_with('=')) {
      rest.remove_prefix(1);
      skipBlanks(rest);
      if (rest.starts_with('"') || rest.starts_with('\'')) {
        // Looks for the same kind of quote, so the other kind and ">" may stand inside the value.
        const auto end = rest.find(rest.front(), 1);
        if (end == rest.npos) return {};
        value = rest.substr(1, end - 1);
        rest.remove_prefix(end + 1);
      } else {
        value = takeWhile(rest, [](char sign) { return sign != ' ' && sign != '>' && sign != '<'; });
      }
    } else if (key.empty()) {
      // Neither a key nor "=" was found. Giving up here also keeps the loop from turning on the
      // spot.
      return {};
    }
    tag.attributes.emplace_back(key, value);
  }
  text = rest.substr(1);
  return tag;
}

/// The size in "font18" or "18"; 0: none.
int sizeIn(std::string_view face) {
  if (face.starts_with("font")) face.remove_prefix(4);
  int size = 0;
  // Reading stops at the first sign that is no digit, and failure leaves 0. "font18" gives 18,
  // "font120" is cut to 96 and "bold" gives 0.
  std::from_chars(face.data(), face.data() + face.size(), size);
  return std::clamp(size, 0, 96);
}

// Meant for a single `read`, which moves the runs out. The bottom entry of `open_` is the label's
// own style and is never removed, so `back()` can be used at any time.
class Reader {
 public:
  explicit Reader(const HtmlOptions& options) {
    engine::TextRun plain;
    plain.font.size = options.size;
    plain.color = options.color;
    open_.push_back({"", std::move(plain)});
  }

  std::vector<engine::TextRun> read(std::string_view text) {
    // With "a<b>c", `plain` moves to 1, "<b>" is taken, "a" is added in the old style, and reading
    // goes on with "c" from 0.
    std::size_t plain = 0;  // in front of the next tag
    while (plain < text.size()) {
      std::string_view rest = text.substr(plain);
      if (const auto tag = rest.front() == '<' ? takeTag(rest) : std::nullopt) {
        add(text.substr(0, plain));
        apply(*tag);
        text = rest;
        plain = 0;
      } else {
        // Searching from `plain + 1` steps over a "<" that was no tag and leaves it in the plain
        // text.
        plain = std::min(text.find('<', plain + 1), text.size());
      }
    }
    add(text);
    return std::move(runs_);
  }

 private:
  struct Open {
    std::string_view name;
    engine::TextRun style;
  };

  /// TextRun may hold a node and so has no copy of its own.
  static engine::TextRun like(const engine::TextRun& style) {
    engine::TextRun run;
    // Whatever a nested tag should inherit must be copied here; `text` and `node` stay empty.
    run.font = style.font, run.color = style.color, run.colorBelow = style.colorBelow;
    run.underline = style.underline, run.link = style.link;
    return run;
  }

  void add(std::string_view text) {
    if (text.empty()) return;
    engine::TextRun run = like(open_.back().style);
    // Entities are restored only after the tags have been cut out, so an escaped "<" cannot begin
    // a tag.
    run.text = replaceAll(restorehtmlspecialchars(text), "&nbsp;", " ");
    runs_.push_back(std::move(run));
  }

  void add(Own<Node> node) {
    // An unknown emoticon code gives null and leaves no run.
    if (!node) return;
    engine::TextRun run = like(open_.back().style);
    run.node = std::move(node);
    runs_.push_back(std::move(run));
  }

  void apply(const Tag& tag) {
    // Tested before `closing`, so "<br>", "<br/>" and "</br>" all break the line.
    if (tag.name == "br") return add("\n");
    if (tag.closing) return close(tag.name);
    if (tag.name == "img") return add(picture(tag));
    if (tag.name == "cs") return faces_++ < mostFaces ? add(newExpression(tag.value("id"))) : void();
    // A single tag has no end, so its style must not go on the stack.
    if (tag.single) return;
    engine::TextRun style = like(open_.back().style);
    if (tag.name == "font") setFont(tag, style);
    if (tag.name == "b") style.font.bold = true;
    if (tag.name == "u") style.underline = true;
    if (tag.name == "a") {
      style.link = tag.value("href").substr(0, longestLink);
      // A link gets a line unless `isNotLine` is "1"; a line from a surrounding "u" stays in
      // either case.
      style.underline |= tag.value("isNotLine") != "1";
    }
    // Unknown tags are pushed too, with the style around them. Once the stack is full, a tag is
    // ignored and its text keeps the current style.
    if (open_.size() < deepest) open_.push_back({tag.name, std::move(style)});
  }

  /// Whatever was left open inside ends too; what was never opened changes nothing.
  void close(std::string_view name) {
    // Searches from the innermost tag outwards and stops above the bottom entry. With font, b and
    // u open, "</b>" drops b and u and leaves font.
    for (std::size_t at = open_.size() - 1; at > 0; --at)
      if (open_[at].name == name) return open_.resize(at);
  }

  static void setFont(const Tag& tag, engine::TextRun& style) {
    // `size` is read after `face` and wins where both give a number; 0 keeps the inherited size.
    for (const char* attribute : {"face", "size"})
      if (const int size = sizeIn(tag.value(attribute))) style.font.size = size;
    if (const std::string color = tag.value("color"); !color.empty()) {
      style.color = legible(HtmlUtil::convertToRgbColorCode(color));
      // Otherwise the lower colour of a surrounding gradient would stay under the new one.
      style.colorBelow.reset();
    }
    const std::string from = tag.value("start_color"), to = tag.value("end_color");
    // A gradient needs both ends. It then replaces `color`, and its colours are taken as written,
    // without `legible`.
    if (from.empty() || to.empty()) return;
    style.color = HtmlUtil::convertToRgbColorCode(from);
    style.colorBelow = HtmlUtil::convertToRgbColorCode(to);
  }

  /// Without a path it marks a point of a list, as in the help texts.
  static Own<Node> picture(const Tag& tag) {
    const std::string path = tag.value("path"), scale = tag.value("scale");
    auto sprite = newSpr(path.empty() ? "#common/tip_icon.png" : path);
    float factor = 1;
    readFraction(scale, factor);
    sprite->setScale(std::clamp(factor, 0.05f, 10.0f));
    return sprite;
  }

  // Every run has a copy of its link, and every "</...>" looks through the open tags. Nobody writes that
  // many.
  static constexpr std::size_t longestLink = 2000, deepest = 50;
  static constexpr int mostFaces = 200;  // each is a node that moves

  std::vector<Open> open_;
  std::vector<engine::TextRun> runs_;
  int faces_ = 0;
};

}  // namespace

HtmlLabel::HtmlLabel(const Markup& text, HtmlOptions options) : options_(std::move(options)) {
  setString(text);
  if (options_.onLink) onLink(options_.onLink);
}

void HtmlLabel::setString(const Markup& text) {
  text_ = text;
  // The options give the style of text outside all tags, which is why the label keeps them for
  // later strings.
  setRuns(Reader(options_).read(text_.string()), options_.width, options_.lineGap, options_.align);
}

Own<HtmlLabel> newHtmlLabel(const Markup& text, HtmlOptions options) {
  return make<HtmlLabel>(text, std::move(options));
}

Own<Node> newExpression(std::string_view code) {
  const ExpressionRow* row = gameconfig::expression[code];
  if (!row) return nullptr;
  std::vector<std::string> frames;
  for (int frame = 1; frame <= row->frames; ++frame) frames.push_back("#" + expressionFrame(*row, frame));
  // The duration covers the whole round and is divided among the frames; `max` avoids a division
  // by zero.
  auto face = newAnimation(frames, static_cast<float>(row->duration / std::max(row->frames, 1)));
  face->setScale(static_cast<float>(ExpressionRow::scale));
  return face;
}

}  // namespace ui
