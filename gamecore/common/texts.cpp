/*
 * Measures and rewrites UTF-8 text. The functions that rewrite share eachCharacter, which cuts the
 * text into whole characters and leaves out spaces, while the count looks at single bytes.
 */
#include "gamecore/common/texts.h"

#include <algorithm>

namespace GameUtil {
namespace {

constexpr int chinese = 3;  // bytes of such a character

/// Calls `use` with every character but blanks; a byte that belongs to none counts as one.
template <class Use>
void eachCharacter(std::string_view text, Use use) {
  while (!text.empty()) {
    // At least one byte is taken each time, or the loop would not end on a broken character.
    const auto length = static_cast<std::size_t>(std::max(readUtf8(text).length, 1));
    if (text.front() != ' ') use(text.substr(0, length));
    text.remove_prefix(length);
  }
}

}  // namespace

int calStrTotalByte(std::string_view text, bool cjkAsOne) {
  int total = 0;
  for (const char c : text) {
    const auto byte = static_cast<unsigned char>(c);
    // Only the first byte of a character counts; following bytes, 128 to 191, add nothing. \"a中\"
    // gives 1 + 3 = 4, or 2 with cjkAsOne.
    if (byte >= 240 && byte <= 247)
      total += 4;
    else if (byte >= 224 && byte <= 239)
      total += cjkAsOne ? 1 : chinese;
    else if (byte >= 192 && byte <= 223)
      total += 2;
    else if (byte >= 1 && byte <= 127)
      total += 1;
  }
  return total;
}

std::string changeVertDirWord(std::string_view text, bool noBlankLine, int extraLines) {
  std::string lines;
  eachCharacter(text, [&lines](std::string_view character) { (lines += character) += '\n'; });
  // \"AB\" becomes \"A\\nB\\n\", and one more line break follows unless noBlankLine is set.
  // Negative extraLines count as 0.
  return lines.append(static_cast<std::size_t>(std::max(extraLines, 0) + !noBlankLine), '\n');
}

std::string chineseFilter(std::string_view text, std::string_view replacement) {
  std::string filtered;
  eachCharacter(text, [&](std::string_view character) {
    // Goes by length alone, so other characters of three bytes, such as full-width punctuation,
    // are replaced too.
    filtered += character.size() == chinese ? replacement : character;
  });
  return filtered;
}

}  // namespace GameUtil

Markup FunctionUtil::changeFontSize(const Markup& text, int size) {
  return Markup::of(fmt::format("<font face=\"font{}\" >{}</font>", size, text.string()));
}
