// Builds the markup that rich-text labels, tips and dialogs show. Plain text that goes in is escaped.
//
//   HtmlUtil::font(player.name, ui::color::green, 18) + " 获得了 " + HtmlUtil::image("#common/gold.png", 0.6)
//
// Fixed pieces are written as they are: "<br/>"_markup, markup("<u>{}</u>", name).
#pragma once
#include <optional>
#include <vector>

#include "gamecore/ui/colors.h"
#include "gamecore/ui/text.h"

namespace HtmlUtil {

/// "#0edb34" or a colour of the palette.
struct ColorCode {
  ColorCode(Color color) : text(ui::hexColor(color)) {}
  ColorCode(std::string_view code) : text(code) {}
  ColorCode(const char* code) : text(code) {}
  std::string text;
};

Markup font(const Markup& text, const ColorCode& color = "#ffffff", int size = 22);
/// The colour runs from the first at the top to the second at the bottom.
Markup font(const Markup& text, const ColorCode& from, const ColorCode& to, int size = 22);
Markup font_b(const Markup& text, const ColorCode& color = "#ffffff", int size = 22);  // bold

struct Piece {
  Markup text;
  std::optional<Color> color = {};
  std::string href = {};  // needs a colour
};
Markup fontTable(const std::vector<Piece>& pieces, int size = 22);

struct LinkOptions {
  bool underline = false;
  bool raw = false;     // the href is reported without "event:" before it
  bool noLine = false;  // no line under the link, as for names in chat
};
/// A touch on the text reports the href to the label's onLink.
Markup link(const Markup& text, std::string_view href, LinkOptions options = {});

Markup image(std::string_view path, double scale = 1);

/// Turns emoticon codes into pictures: "&05", or "$05" where there is no code with "&".
Markup createHtmlExpression(const Markup& text);
/// The form that travels to the server: "$05" becomes "&05".
std::string replaceHtmlExpression(std::string_view typed);

/// Makes every link of an item in a chat message ask the item's owner for it. The two colours replace those
/// of the fonts.
Markup createHtmlChatItem(const Markup& message, std::int64_t owner,
                          const std::optional<std::pair<ColorCode, ColorCode>>& gradient = {});

/// Of the first link; "" without one.
std::string getLinkHref(const Markup& markup);
Markup getLinkDesc(const Markup& markup);

std::string convertToHexColorCode(Color color);
/// "#0edb34" or "0x0edb34"; what is missing or unreadable counts as 0.
Color convertToRgbColorCode(std::string_view code);

}  // namespace HtmlUtil
