// Small work on texts. All of them are UTF-8.
#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

/// Lets a map of strings be asked with a view.
struct TextHash : std::hash<std::string_view> {
  using is_transparent = void;
};

/// The pieces between occurrences of the separator, empty ones included; an empty text has none.
/// They are views into `text`.
std::vector<std::string_view> split(std::string_view text, std::string_view separator);

std::string_view trim(std::string_view text);

/// Characters, not bytes.
int utf8len(std::string_view text);

/// Turns &amp; &quot; &#39; &lt; and &gt; back into what they stand for.
std::string restorehtmlspecialchars(std::string_view text);

/// Replaces every \uXXXX by the character it names.
std::string unicode_to_utf8(std::string_view text);

/// Takes out what the client's fonts cannot show; `first` tells whether there was any.
std::pair<bool, std::string> filterNotShowLetter(std::string_view text);

bool isValidIpV4(std::string_view text);

/// The MD5 digest as 32 small hexadecimal digits.
std::string md5(std::string_view bytes);

/// One character read from the front of a text; `length` 0: none can be read there.
struct Utf8Character {
  char32_t code = 0;
  int length = 0;
};
Utf8Character readUtf8(std::string_view text);
void appendUtf8(std::string& to, char32_t code);

/// The number that the whole text is, or `otherwise`.
int wholeNumber(std::string_view text, int otherwise = 0);
/// 600, 0.1: without an exponent, and without the last digits that a calculation leaves behind.
std::string plainNumber(double number);

// Numbers as players read them.
std::string changeNumToFloat(std::int64_t amount);          // 99999, 12.3万, 1.25亿
std::string int2time(std::int64_t seconds);                 // 01:02:03
std::string int2minsec(std::int64_t seconds);               // 62:03
std::string bit2Kbit(std::int64_t bytes);                   // 512K, 3.4M
std::string sizeText(std::int64_t bytes, int unit = 1024);  // 512.00B, 1.50K, 3.40M

/// The helpers that cells of tables, chat and forms are read and written with.
namespace StringUtil {

/// Like split, but an empty text gives one empty piece, and "." in the separator stands for any one
/// character.
std::vector<std::string_view> splitString(std::string_view text, std::string_view separator);
inline std::string_view stringtrim(std::string_view text) { return trim(text); }

/// The lines "Name: value" of a header block. A line with more than one ":" is left out.
std::map<std::string, std::string, std::less<>> parseHttpHeads(std::string_view text);

inline int utf8Length(std::string_view text) { return utf8len(text); }
inline int len_unicode(std::string_view text) { return utf8len(text); }
/// Up to `count` characters from the character `first`, counted from 1.
std::string_view utf8Sub(std::string_view text, int first, int count);
/// Drops a character that was cut short at the end of a text of 50 bytes or more.
std::string_view removeBrokenTailChar(std::string_view text);

std::string formatNum(double number);  // 9999, 1.5 万, 234 万
std::int64_t getIntPart(double number);

}  // namespace StringUtil
