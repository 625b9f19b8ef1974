#include "gamecore/util/strings.h"

#include <fmt/format.h>
#include <openssl/evp.h>

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <optional>

namespace {

std::optional<char32_t> readHex(std::string_view digits) {
  unsigned value = 0;
  const auto [end, problem] = std::from_chars(digits.data(), digits.data() + digits.size(), value, 16);
  // from_chars stops quietly at the first sign that is no hexadecimal digit, so "12g4" would pass
  // as 0x12 without the look at the end.
  if (problem != std::errc() || end != digits.data() + digits.size()) return {};
  return value;
}

/// The code after the \u at the start of `text`.
std::optional<char32_t> readEscape(std::string_view text) {
  if (text.size() < 6 || !text.starts_with("\\u")) return {};
  return readHex(text.substr(2, 4));
}

std::string hundredths(std::int64_t amount, std::int64_t unit, std::string_view name) {
  // The rest is divided down, not rounded: 123456 with a unit of 10000 gives 12 and 3456 / 100 =
  // 34, so "12.34".
  std::string text = fmt::format("{}.{:02}", amount / unit, amount % unit / (unit / 100));
  while (text.back() == '0') text.pop_back();
  if (text.back() == '.') text.pop_back();
  return text.append(name);
}

// Signs outside the basic plane, which phones' keyboards offer, and those that take no place.
bool canBeShown(char32_t code) {
  const bool unseen = code < 0x20 || (code >= 0x7f && code < 0xa0) || code == 0xad ||
                      (code >= 0x200b && code <= 0x200f) || (code >= 0x2028 && code <= 0x202e) ||
                      (code >= 0x2060 && code <= 0x206f) || code == 0xfeff;
  const bool drawn = (code >= 0x2600 && code <= 0x27bf) || (code >= 0xe000 && code <= 0xf8ff) ||
                     (code >= 0xfe00 && code <= 0xfe0f) || code >= 0xfff0;
  return !unseen && !drawn;
}

}  // namespace

std::vector<std::string_view> split(std::string_view text, std::string_view separator) {
  std::vector<std::string_view> pieces;
  if (text.empty()) return pieces;
  // An empty separator would be found everywhere and never shorten the text, so it leaves one
  // piece. "a,,b" cut at "," gives "a", "" and "b".
  for (std::size_t end; !separator.empty() && (end = text.find(separator)) != text.npos;) {
    pieces.push_back(text.substr(0, end));
    text.remove_prefix(end + separator.size());
  }
  pieces.push_back(text);
  return pieces;
}

std::string_view trim(std::string_view text) {
  constexpr std::string_view blanks = " \t\r\n\v\f";
  const auto first = text.find_first_not_of(blanks);
  return first == text.npos ? std::string_view()
                            : text.substr(first, text.find_last_not_of(blanks) + 1 - first);
}

int utf8len(std::string_view text) {
  int count = 0;
  for (const char byte : text) count += (byte & 0xc0) != 0x80;
  return count;
}

std::string restorehtmlspecialchars(std::string_view text) {
  static constexpr std::pair<std::string_view, char> entities[] = {
      {"&amp;", '&'}, {"&quot;", '"'}, {"&#39;", '\''}, {"&#039;", '\''}, {"&lt;", '<'}, {"&gt;", '>'}};
  std::string plain;
  while (!text.empty()) {
    std::size_t length = 1;
    char sign = text.front();
    // What was decoded isn't read again, so "&amp;lt;" becomes "&lt;" and not "<".
    for (const auto& [entity, meaning] : entities)
      if (text.starts_with(entity)) length = entity.size(), sign = meaning;
    plain += sign;
    text.remove_prefix(length);
  }
  return plain;
}

std::string unicode_to_utf8(std::string_view text) {
  std::string plain;
  while (!text.empty()) {
    auto code = readEscape(text);
    if (!code) {
      plain += text.front();
      text.remove_prefix(1);
      continue;
    }
    text.remove_prefix(6);
    // Characters beyond the basic plane come as two escapes.
    const auto second = *code >= 0xd800 && *code < 0xdc00 ? readEscape(text) : std::nullopt;
    if (second && *second >= 0xdc00 && *second < 0xe000) {
      code = 0x10000 + ((*code - 0xd800) << 10) + (*second - 0xdc00);
      text.remove_prefix(6);
    }
    appendUtf8(plain, *code);
  }
  return plain;
}

std::pair<bool, std::string> filterNotShowLetter(std::string_view text) {
  std::string shown;
  const std::size_t before = text.size();
  while (!text.empty()) {
    const auto [code, length] = readUtf8(text);
    if (length && canBeShown(code)) shown += text.substr(0, length);
    // A byte that begins no readable character is dropped alone, so that reading can go on at the
    // next good one.
    text.remove_prefix(length ? length : 1);
  }
  const bool removed = shown.size() != before;
  return {removed, std::move(shown)};
}

bool isValidIpV4(std::string_view text) {
  const auto parts = split(text, ".");
  if (parts.size() != 4) return false;
  for (const auto part : parts) {
    unsigned value = 256;
    const auto [end, problem] = std::from_chars(part.data(), part.data() + part.size(), value);
    // Digits must fill the part: an empty one, "1a" and "256" fail, and so does "0001" by its
    // length, while "01" passes.
    if (problem != std::errc() || end != part.data() + part.size() || value > 255 || part.size() > 3)
      return false;
  }
  return true;
}

std::string md5(std::string_view bytes) {
  std::array<unsigned char, EVP_MAX_MD_SIZE> digest;
  unsigned length = 0;
  EVP_Digest(bytes.data(), bytes.size(), digest.data(), &length, EVP_md5(), nullptr);
  std::string text;
  for (unsigned i = 0; i < length; ++i) text += fmt::format("{:02x}", digest[i]);
  return text;
}

Utf8Character readUtf8(std::string_view text) {
  if (text.empty()) return {};
  const auto lead = static_cast<unsigned char>(text[0]);
  // 0x80 to 0xc1 begin nothing: they are bytes from the middle of a character, or leads of
  // two-byte forms for codes that fit in one.
  const int length = lead < 0x80   ? 1
                     : lead < 0xc2 ? 0
                     : lead < 0xe0 ? 2
                     : lead < 0xf0 ? 3
                     : lead < 0xf5 ? 4
                                   : 0;
  if (length == 0 || text.size() < static_cast<std::size_t>(length)) return {};
  // Keeps the lead's own bits: for length 3 the mask is 0x7f >> 3 = 0x0f. Each further byte then
  // adds six bits.
  char32_t code = length == 1 ? lead : lead & (0x7f >> length);
  for (int i = 1; i < length; ++i) {
    if ((text[i] & 0xc0) != 0x80) return {};
    code = code << 6 | (text[i] & 0x3f);
  }
  return {code, length};
}

void appendUtf8(std::string& to, char32_t code) {
  if (code > 0x10ffff || (code >= 0xd800 && code < 0xe000)) code = 0xfffd;
  if (code < 0x80) {
    to += static_cast<char>(code);
    return;
  }
  const int more = code < 0x800 ? 1 : code < 0x10000 ? 2 : 3;
  // The shift leaves the length mark in the low byte: 0xc0, 0xe0 or 0xf0 for one, two or three
  // more bytes.
  to += static_cast<char>((0xf80 >> more & 0xff) | code >> (6 * more));
  for (int i = more - 1; i >= 0; --i) to += static_cast<char>(0x80 | (code >> (6 * i) & 0x3f));
}

int wholeNumber(std::string_view text, int otherwise) {
  int number = 0;
  const auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), number);
  // "12a", " 12", "+12" and a number too big for an int all give `otherwise`.
  return problem == std::errc() && end == text.data() + text.size() ? number : otherwise;
}

std::string plainNumber(double number) {
  // Fourteen digits hide the error of binary fractions: 0.1 + 0.2 comes out as 0.3.
  return number == std::trunc(number) ? fmt::format("{:.0f}", number) : fmt::format("{:.14g}", number);
}

std::string changeNumToFloat(std::int64_t amount) {
  if (amount >= 100'000'000) return hundredths(amount, 100'000'000, "亿");
  if (amount >= 100'000) return hundredths(amount, 10'000, "万");
  return std::to_string(amount);
}

std::string int2time(std::int64_t seconds) {
  seconds = std::max<std::int64_t>(seconds, 0);
  // Hours don't wrap into days: 90000 seconds show as 25:00:00.
  return fmt::format("{:02}:{:02}:{:02}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

std::string int2minsec(std::int64_t seconds) {
  seconds = std::max<std::int64_t>(seconds, 0);
  return fmt::format("{:02}:{:02}", seconds / 60, seconds % 60);
}

std::string bit2Kbit(std::int64_t bytes) {
  if (bytes >= 1 << 20) return fmt::format("{:.1f}M", static_cast<double>(bytes) / (1 << 20));
  // Rounds up: 1 byte gives 1K, 1025 bytes give 2K.
  return fmt::format("{}K", (bytes + 1023) / 1024);
}

std::string sizeText(std::int64_t bytes, int unit) {
  const double size = static_cast<double>(bytes), kilo = unit, mega = kilo * kilo;
  if (size > mega) return fmt::format("{:.2f}M", size / mega);
  if (size > kilo) return fmt::format("{:.2f}K", size / kilo);
  return fmt::format("{:.2f}B", size);
}

namespace StringUtil {
namespace {

/// Bytes of the character that begins with this one.
std::size_t characterLength(char first) {
  const auto byte = static_cast<unsigned char>(first);
  // A byte from the middle of a character counts as 1, so that utf8Sub moves on even in broken
  // text.
  return byte >= 240 ? 4 : byte >= 224 ? 3 : byte >= 192 ? 2 : 1;
}

std::size_t findPattern(std::string_view text, std::string_view pattern) {
  const auto same = [](char letter, char wanted) { return wanted == '.' || letter == wanted; };
  const auto at = std::search(text.begin(), text.end(), pattern.begin(), pattern.end(), same);
  return at == text.end() ? text.npos : static_cast<std::size_t>(at - text.begin());
}

}  // namespace

std::vector<std::string_view> splitString(std::string_view text, std::string_view separator) {
  std::vector<std::string_view> pieces;
  // Since "." matches any character, "1.2" cut at "." gives four empty pieces.
  for (std::size_t end; !separator.empty() && (end = findPattern(text, separator)) != text.npos;) {
    pieces.push_back(text.substr(0, end));
    text.remove_prefix(end + separator.size());
  }
  pieces.push_back(text);
  return pieces;
}

std::map<std::string, std::string, std::less<>> parseHttpHeads(std::string_view text) {
  std::map<std::string, std::string, std::less<>> heads;
  // An empty line gives no pieces and is skipped; of two lines with the same name the later one
  // wins.
  for (const auto line : split(text, "\r\n"))
    if (const auto pieces = split(trim(line), ":"); pieces.size() == 2)
      heads[std::string(trim(pieces[0]))] = trim(pieces[1]);
  return heads;
}

std::string_view utf8Sub(std::string_view text, int first, int count) {
  const auto skip = [text](std::size_t at, int characters) {
    for (; characters > 0 && at < text.size(); --characters) at += characterLength(text[at]);
    // A character cut short at the end could lead past it, and substr throws for a start beyond
    // the text.
    return std::min(at, text.size());
  };
  // A `first` below 1 counts as 1. In "a万b", 2 and 1 skip one byte, then take three, and give "万".
  const std::size_t from = skip(0, first - 1);
  return text.substr(from, skip(from, count) - from);
}

std::string_view removeBrokenTailChar(std::string_view text) {
  // The least length also keeps text.size() - 4 below from wrapping around zero.
  if (text.size() < 50) return text;
  std::size_t last = text.size() - 1;
  while (last > text.size() - 4 && (text[last] & 0xc0) == 0x80) --last;
  // With two of the three bytes of 万 left, `last` stands on the lead at size - 2; size - 2 + 3
  // lies beyond the end, so both bytes go.
  return last + characterLength(text[last]) > text.size() ? text.substr(0, last) : text;
}

std::string formatNum(double number) {
  if (number < 10000) return fmt::format("{:.14g}", number);
  // Counts in hundredths of 万: 15000 gives 150 and shows 1.5, while 2345678 gives 23456, which is
  // past 10000 and shows only the whole 234.
  const double hundredths = std::floor(number / 100);
  return fmt::format("{:.14g} 万", hundredths >= 10000 ? std::floor(hundredths / 100) : hundredths / 100);
}

std::int64_t getIntPart(double number) { return static_cast<std::int64_t>(number); }

}  // namespace StringUtil
