/*
 * Writes and rewrites markup as plain strings. The builders wrap text in the tags that the
 * rich-text label reads, escaping colours, links and paths but inserting `Markup` unchanged, since
 * it already counts as markup. The rewriting functions rest on two scanners: `replaceCodes` for
 * emoticon codes and `startTag` for tags. Nothing is shared between calls; each returns a new
 * value and leaves its input alone.
 */
#include "gamecore/ui/html_util.h"

#include "gamecore/util/strings.h"

namespace HtmlUtil {
namespace {

bool isDigit(char letter) { return letter >= '0' && letter <= '9'; }

/// Replaces every `sign` with two digits behind it by what `write` makes of the digits.
template <class Write>
std::string replaceCodes(std::string_view text, std::string_view sign, Write write) {
  std::string replaced;
  while (!text.empty()) {
    // Needs the sign and two digits; anything else is copied one sign at a time. With "$", "$051"
    // passes "05" to `write` and keeps the "1", while "$5x" stays as it is.
    const bool code = text.starts_with(sign) && text.size() >= sign.size() + 2 &&
                      isDigit(text[sign.size()]) && isDigit(text[sign.size() + 1]);
    if (code)
      replaced += write(text.substr(sign.size(), 2));
    else
      replaced += text.front();
    text.remove_prefix(code ? sign.size() + 2 : 1);
  }
  return replaced;
}

// Runs from the "<" to just behind the ">". A `from` of npos means that nothing was found.
struct Stretch {
  std::size_t from = std::string_view::npos, behind = 0;
  explicit operator bool() const { return from != std::string_view::npos; }
};

/// The next start tag "<name ...>".
Stretch startTag(std::string_view markup, std::string_view name, std::size_t from) {
  for (auto at = markup.find('<', from); at != markup.npos; at = markup.find('<', at + 1)) {
    const std::string_view rest = markup.substr(at + 1);
    // A blank or ">" must follow the name, so "a" finds neither "<align>" nor "</a>".
    if (!rest.starts_with(name) || rest.size() == name.size() ||
        (rest[name.size()] != ' ' && rest[name.size()] != '>'))
      continue;
    const auto end = markup.find('>', at);
    return end == markup.npos ? Stretch{} : Stretch{at, end + 1};
  }
  return {};
}

// Swaps whole start tags, so their old attributes are lost; closing tags and the text between
// stay.
std::string replaceTags(std::string_view markup, std::string_view name, std::string_view by) {
  std::string replaced;
  std::size_t done = 0;
  while (const Stretch tag = startTag(markup, name, done)) {
    replaced.append(markup.substr(done, tag.from - done)).append(by);
    done = tag.behind;
  }
  return replaced.append(markup.substr(done));
}

}  // namespace

Markup font(const Markup& text, const ColorCode& color, int size) {
  // The label reads the size out of the face name: 18 is written as "font18".
  return Markup::of(fmt::format(R"(<font face="font{}" color="{}">{}</font>)", size,
                                Markup::escaped(color.text), text.string()));
}

Markup font(const Markup& text, const ColorCode& from, const ColorCode& to, int size) {
  const std::string top = Markup::escaped(from.text), bottom = Markup::escaped(to.text);
  return Markup::of(
      fmt::format(R"(<font color="{}" start_color="{}" end_color="{}" face="font{}" >{}</font>)", top, top,
                  bottom, size, text.string()));
}

Markup font_b(const Markup& text, const ColorCode& color, int size) {
  return "<b>"_markup + font(text, color, size) + "</b>"_markup;
}

Markup fontTable(const std::vector<Piece>& pieces, int size) {
  Markup all;
  for (const Piece& piece : pieces) {
    // A piece without a colour goes in as it is, and neither `size` nor `href` has an effect on
    // it.
    const Markup text = piece.color ? font(piece.text, *piece.color, size) : piece.text;
    all +=
        piece.color && !piece.href.empty()
            ? Markup::of(fmt::format(R"(<a href="{}"> {}</a>)", Markup::escaped(piece.href), text.string()))
            : text;
  }
  return all;
}

Markup link(const Markup& text, std::string_view href, LinkOptions options) {
  // No blank is written before `isNotLine`; the label's reader needs none after a closing quote.
  Markup whole =
      Markup::of(fmt::format("<a href='{}{}'{}>{}</a>", options.raw ? "" : "event:", Markup::escaped(href),
                             options.noLine ? "isNotLine='1'" : "", text.string()));
  return options.underline ? "<u>"_markup + whole + "</u>"_markup : whole;
}

Markup image(std::string_view path, double scale) {
  // Fourteen digits hide the rounding noise of doubles: 0.1 + 0.2 is written as 0.3.
  return Markup::of(fmt::format("<img path='{}' scale = '{:.14g}'></img>", Markup::escaped(path), scale));
}

Markup createHtmlExpression(const Markup& text) {
  const auto picture = [](std::string_view digits) { return fmt::format("<cs id=\"${}\"/>", digits); };
  // What a player wrote has been escaped by now.
  std::string shown = replaceCodes(replaceCodes(text.string(), "&amp;", picture), "&", picture);
  // Runs only if no "&" code was found. The tags written above contain "$05" themselves and would
  // be replaced a second time. In "&05 $06" only the first code becomes a picture.
  if (shown == text.string()) shown = replaceCodes(text.string(), "$", picture);
  return Markup::of(std::move(shown));
}

std::string replaceHtmlExpression(std::string_view typed) {
  return replaceCodes(typed, "$", [](std::string_view digits) { return fmt::format("&{}", digits); });
}

Markup createHtmlChatItem(const Markup& message, std::int64_t owner,
                          const std::optional<std::pair<ColorCode, ColorCode>>& gradient) {
  const std::string_view text = message.string();
  const Stretch first = startTag(text, "a", 0);
  // A message without a link comes back unchanged, even if a gradient was asked for.
  if (!first) return message;
  // The item stands between the first ":" and the next "=" of the first link. From "<a
  // href='event:77=1'>" comes "77", which for owner 5 is written as "chat_item=77=5=1".
  const auto fields = StringUtil::splitString(text.substr(first.from, first.behind - first.from), ":");
  const std::string_view item =
      fields.size() > 1 ? StringUtil::splitString(fields[1], "=").front() : std::string_view();
  std::string linked = replaceTags(text, "a", fmt::format(R"(<a href="chat_item={}={}=1" >)", item, owner));
  if (gradient) {
    const std::string from = Markup::escaped(gradient->first.text),
                      to = Markup::escaped(gradient->second.text);
    // The fonts lose their `face` as well, so their text takes the size of what surrounds it.
    linked = replaceTags(
        linked, "font", fmt::format(R"(<font color="{}" start_color="{}" end_color="{}" >)", from, from, to));
  }
  return Markup::of(std::move(linked));
}

std::string getLinkHref(const Markup& markup) {
  constexpr std::string_view begin = "<a href='";
  const std::string_view text = markup.string();
  const auto from = text.find(begin);
  if (from == text.npos) return "";
  const auto colon = text.find(':', from);
  // Fits the single quotes and the "event:" that `link` writes: "<a href='event:12'>" gives
  // "event:12". Without a colon, or without "'>" behind it, the result is "".
  const auto end = colon == text.npos ? colon : text.find("'>", colon);
  if (end == text.npos) return "";
  return restorehtmlspecialchars(text.substr(from + begin.size(), end - from - begin.size()));
}

Markup getLinkDesc(const Markup& markup) {
  const std::string_view text = markup.string();
  const Stretch tag = startTag(text, "a", 0);
  // Takes what stands up to the next "</a>", inner tags included; a link that is never closed
  // gives empty markup.
  const auto end = tag ? text.find("</a>", tag.behind) : text.npos;
  if (end == text.npos) return {};
  return Markup::of(std::string(text.substr(tag.behind, end - tag.behind)));
}

std::string convertToHexColorCode(Color color) { return ui::hexColor(color); }

Color convertToRgbColorCode(std::string_view code) {
  // Anything without "#" is taken to have a prefix of two signs, such as "0x", and loses them
  // whatever they are.
  code.remove_prefix(std::min(code.size(), std::size_t{code.starts_with('#') ? 1u : 2u}));
  const auto digit = [&code](std::size_t at) {
    // Folding capitals with 0x20 leaves digits unchanged, as '0' to '9' already have that bit.
    const char letter = at < code.size() ? static_cast<char>(code[at] | 0x20) : '0';
    return isDigit(letter) ? letter - '0' : letter >= 'a' && letter <= 'f' ? letter - 'a' + 10 : 0;
  };
  // A single digit is the lower one of its pair.
  const auto channel = [&](std::size_t at) {
    // "#0edb34" gives 0 * 16 + 14 = 14, 13 * 16 + 11 = 219 and 3 * 16 + 4 = 52. In "#0edb3" the
    // last channel is 3, not 48.
    return static_cast<std::uint8_t>(at + 1 < code.size() ? digit(at) * 16 + digit(at + 1) : digit(at));
  };
  return {channel(0), channel(2), channel(4)};
}

}  // namespace HtmlUtil
