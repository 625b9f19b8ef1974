/*
 * Turns numbers into text to show, and plain text into markup.
 */
#include "gamecore/ui/text.h"

#include "gamecore/util/strings.h"

Text::Text(double number) : text_(plainNumber(number)) {}

// Reads only the plain text, never its own output, so no entity is escaped again. UTF-8 bytes pass
// unchanged.
std::string Markup::escaped(std::string_view plain) {
  std::string markup;
  markup.reserve(plain.size());
  for (const char letter : plain) switch (letter) {
      case '<':
        markup += "&lt;";
        break;
      case '>':
        markup += "&gt;";
        break;
      case '&':
        markup += "&amp;";
        break;
      case '"':
        markup += "&quot;";
        break;
      case '\'':
        markup += "&#39;";
        break;
      default:
        markup += letter;
    }
  return markup;
}
