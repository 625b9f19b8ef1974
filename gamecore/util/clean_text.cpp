/*
 * Makes texts fit to show when they hold characters that nobody can see or that imitate others.
 * The loops take one code point at a time from the front, look it up in the range tables and cut
 * it off; where readUtf8 reports no length, they go on by a single byte.
 */
#include "gamecore/util/clean_text.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "gamecore/util/strings.h"

namespace {

struct Range {
  char32_t first, last;
};

// Fillers and the empty braille cell are letters by name, but nothing is drawn for them.
constexpr Range blanks[] = {{0x20, 0x20},     {0xa0, 0xa0},     {0x115f, 0x1160}, {0x1680, 0x1680},
                            {0x2000, 0x200a}, {0x202f, 0x202f}, {0x205f, 0x205f}, {0x2800, 0x2800},
                            {0x3000, 0x3000}, {0x3164, 0x3164}, {0xffa0, 0xffa0}};
constexpr Range invisible[] = {{0, 0x1f},         {0x7f, 0x9f},     {0xad, 0xad},     {0x34f, 0x34f},
                               {0x61c, 0x61c},    {0x180b, 0x180e}, {0x200b, 0x200f}, {0x2028, 0x202e},
                               {0x2060, 0x206f},  {0xfe00, 0xfe0f}, {0xfeff, 0xfeff}, {0xfff0, 0xfffb},
                               {0xe0000, 0xe0fff}};

// Whatever looks like the marks that a sentence puts around a name.
constexpr Range quotes[] = {{0x22, 0x22},     {0x2ba, 0x2ba},   {0x201c, 0x201f}, {0x2033, 0x2033},
                            {0x275d, 0x275e}, {0x301d, 0x301f}, {0xff02, 0xff02}};

template <std::size_t count>
bool isIn(const Range (&ranges)[count], char32_t code) {
  return std::ranges::any_of(ranges, [code](Range one) { return one.first <= code && code <= one.last; });
}

// A run of blanks becomes one blank, and invisible characters inside the run don't end it: two
// spaces with a U+200B between them still give one. Bytes that can't be read are dropped.
std::string clean(std::string_view text, std::string_view blank) {
  std::string cleaned;
  bool afterBlank = false;
  while (!text.empty()) {
    const auto [code, length] = readUtf8(text);
    if (length > 0 && isIn(blanks, code)) {
      if (!std::exchange(afterBlank, true)) cleaned += blank;
    } else if (length > 0 && !isIn(invisible, code)) {
      cleaned += text.substr(0, length);
      afterBlank = false;
    }
    // At least one byte goes each time, or an unreadable one would keep the loop here forever.
    text.remove_prefix(std::max(length, 1));
  }
  return cleaned;
}

}  // namespace

std::string cleanLine(std::string_view text) { return clean(text, " "); }
std::string withoutBlanks(std::string_view text) { return clean(text, ""); }

bool isVisibleName(std::string_view name) {
  // Most names: Latin letters, digits and Chinese characters.
  static constexpr auto plain = [] {
    std::array<bool, 256> bytes{};
    // Lead bytes e4 to e9 begin U+4000 to U+9FFF, and 80 to bf are the bytes that follow a lead.
    // Other names fail even when visible, such as one with an é, whose lead byte is c3.
    for (int byte = 0x21; byte < 0xea; ++byte) bytes[byte] = (byte < 0xc0 && byte != 0x7f) || byte >= 0xe4;
    return bytes;
  }();
  bool all = true;  // without a decision at each byte
  for (const char byte : name) all &= plain[static_cast<unsigned char>(byte)];
  return all;
}

std::string visibleName(std::string_view name) {
  std::string shown;
  int blank = 0, hidden = 0;  // in a row
  // A hidden character counts double, so the sum is 1 only for a single blank. Between two letters
  // that stays a space; longer runs, hidden characters and blanks at either end become one star,
  // so two spaces read "a*b".
  const auto showRun = [&](bool between) {
    if (const int run = std::exchange(blank, 0) + 2 * std::exchange(hidden, 0))
      shown += run == 1 && between ? ' ' : '*';
  };
  while (!name.empty()) {
    const auto [code, length] = readUtf8(name);
    if (length > 0 && isIn(blanks, code)) {
      ++blank;
    } else if (length == 0 || isIn(invisible, code)) {
      ++hidden;
    } else {
      showRun(!shown.empty());
      shown += name.substr(0, length);
    }
    name.remove_prefix(std::max(length, 1));
  }
  showRun(false);
  return shown;
}

// Marks that look like double quotes become apostrophes, so a name can't seem to end its own
// quotation. Unreadable bytes are kept.
std::string quotedName(std::string_view name) {
  std::string inside;
  while (!name.empty()) {
    const auto [code, length] = readUtf8(name);
    const std::string_view letter = name.substr(0, static_cast<std::size_t>(std::max(length, 1)));
    inside += length > 0 && isIn(quotes, code) ? "'" : letter;
    name.remove_prefix(letter.size());
  }
  return fmt::format("“{}”", inside);
}
