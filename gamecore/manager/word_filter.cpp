/*
 * Runs a text through two filters in turn: written words become stars byte by byte, then the
 * result is cut into pieces with a sound each, and sequences of banned syllables become one star
 * per piece. Both compare in small letters and put the longest entries first. The word lists are
 * built once, at the first use, and shared by all calls.
 */
#include "gamecore/manager/word_filter.h"

#include <algorithm>

#include "gamecore/config/tables/chatfilter.h"
#include "gamecore/config/tables/hand_written.h"
#include "gamecore/config/tables/pinyinfilter.h"
#include "gamecore/config/tables/worldfilter.h"
#include "gamecore/util/clean_text.h"

namespace {

bool isLetter(char byte) { return (byte >= 'a' && byte <= 'z') || (byte >= 'A' && byte <= 'Z'); }

// Changes ASCII letters only and keeps the length, so an offset in the small copy is the same
// offset in the original.
std::string small(std::string_view text) {
  std::string made(text);
  for (char& byte : made)
    if (byte >= 'A' && byte <= 'Z') byte += 'a' - 'A';
  return made;
}

/// How many bytes the character that starts so announces; 0: none starts so.
std::size_t announced(unsigned char lead) {
  if (lead < 0x80) return 1;
  // Bytes 0x80 to 0xbf only continue a character, and 0xfe and 0xff never occur in one.
  if (lead < 0xc0 || lead > 0xfd) return 0;
  return lead < 0xe0 ? 2 : lead < 0xf0 ? 3 : lead < 0xf8 ? 4 : lead < 0xfc ? 5 : 6;
}

}  // namespace

BannedWords::BannedWords(std::span<const std::string_view> words) {
  for (const std::string_view word : words) {
    // Words that differ only in case count once. Lengths are in bytes, not characters.
    if (word.empty() || !words_.insert(small(word)).second) continue;
    if (std::ranges::find(lengths_, word.size()) == lengths_.end()) lengths_.push_back(word.size());
  }
  std::ranges::sort(lengths_, std::greater());
}

std::string BannedWords::mask(std::string_view text) const {
  std::string masked(text);
  // Longer words go first, and their stars hide the place from shorter ones. Masking keeps the
  // size, so the comparison holds for each pass.
  for (const std::size_t length : lengths_)
    if (length <= masked.size()) masked = maskLength(masked, length);
  return masked;
}

std::string BannedWords::maskLength(std::string_view text, std::size_t length) const {
  const std::string plain = small(text);
  std::string masked(text);
  for (std::size_t at = 0; at < plain.size();) {
    // Near the end the window is shorter than length and may match a shorter word, so the code
    // below goes by window.size().
    const std::string_view window = std::string_view(plain).substr(at, length);
    if (words_.contains(window)) {
      masked.replace(at, window.size(), window.size(), '*');
      at += window.size();
    } else {
      ++at;
    }
  }
  return masked;
}

BannedPinyin::BannedPinyin(std::span<const std::string_view> entries, const Readings& readings)
    : readings_(readings) {
  std::vector<std::string_view> sorted(entries.begin(), entries.end());
  // Sorted by the bytes of the whole entry, not by its number of syllables.
  std::ranges::stable_sort(sorted, std::greater(), &std::string_view::size);
  for (const std::string_view entry : sorted) {
    const std::string plain = small(entry);
    const auto syllables = split(std::string_view(plain).substr(plain.starts_with('#')), "#");
    // An entry with an empty syllable is left out: in last place it would match any sound, since
    // every text starts with an empty one.
    if (!syllables.empty() && std::ranges::find(syllables, "") == syllables.end())
      entries_.emplace_back(syllables.begin(), syllables.end());
  }
}

std::string BannedPinyin::mask(std::string_view text) const {
  std::vector<Piece> pieces = translate(text);
  for (const Entry& entry : entries_) {
    // Adding on the left avoids a subtraction that would wrap around when the entry is longer than
    // the text.
    for (std::size_t at = 0; at + entry.size() <= pieces.size(); ++at) {
      const auto found = std::span(pieces).subspan(at, entry.size());
      if (!matches(entry, found)) continue;
      for (Piece& piece : found) piece.masked = true;
    }
  }
  std::string masked;
  for (const Piece& piece : pieces) piece.masked ? masked += '*' : masked += piece.text;
  return masked;
}

/// The last syllable may go on: "ma" also finds a character read "mao".
bool BannedPinyin::matches(const Entry& entry, std::span<const Piece> pieces) {
  for (std::size_t i = 0; i < entry.size(); ++i) {
    const Piece& piece = pieces[i];
    const bool last = i + 1 == entry.size();
    // A piece masked by an earlier entry is used up and can't be part of another match.
    if (piece.masked || !(last ? piece.sound.starts_with(entry[i]) : piece.sound == entry[i])) return false;
  }
  return true;
}

// Cuts the text into units that sound: a run of Latin letters is one piece, any other character a
// piece of its own. "Shui8" gives "shui" and "8". A character without a reading sounds like
// itself.
std::vector<BannedPinyin::Piece> BannedPinyin::translate(std::string_view text) const {
  std::vector<Piece> pieces;
  bool inLetters = false;
  for (std::size_t at = 0; at < text.size();) {
    if (isLetter(text[at])) {
      if (!inLetters) pieces.push_back({});
      pieces.back().text += text[at];
      pieces.back().sound += small(text.substr(at++, 1));
      inLetters = true;
      continue;
    }
    const std::size_t length = announced(text[at]);
    const Utf8Character character = readUtf8(text.substr(at));
    // A broken character disappears; a byte that starts none stays as it is.
    if (length > 0 && character.length == 0) {
      // This may step past the end when the text breaks off inside a character; the loop then
      // ends. The run of letters isn't closed, so letters after the gap join the piece before it.
      at += length;
      continue;
    }
    inLetters = false;
    const std::string_view sign = text.substr(at, std::max<std::size_t>(length, 1));
    const auto reading = readings_.find(character.code);
    pieces.push_back({std::string(sign), std::string(reading == readings_.end() ? sign : reading->second)});
    at += sign.size();
  }
  return pieces;
}

namespace WordFilterManager {
namespace {

template <class Words>
std::vector<std::string_view> namesOf(const Words& table) {
  std::vector<std::string_view> names;
  for (const auto& row : table) names.push_back(row.name);
  return names;
}

BannedPinyin::Readings readPinyin() {
  BannedPinyin::Readings readings;
  for (const PinyinRow& row : gameconfig::pinyin) {
    std::string_view rest = row.characters;
    // Stops at the end of the row or at the first character that can't be read. A character listed
    // under several syllables keeps the first one.
    for (Utf8Character next; (next = readUtf8(rest)).length; rest.remove_prefix(next.length))
      readings.emplace(next.code, row.syllable);
  }
  return readings;
}

// The order of the members matters: pinyin keeps a reference to readings, which must be built
// before it and must not move afterwards.
struct Filters {
  BannedWords world{namesOf(gameconfig::worldfilter)}, chat{namesOf(gameconfig::chatfilter)};
  BannedPinyin::Readings readings = readPinyin();
  BannedPinyin pinyin{namesOf(gameconfig::pinyinfilter), readings};
};

const Filters& filters() {
  static const Filters all;
  return all;
}

}  // namespace

void init() { filters(); }

std::string filter(std::string_view text, bool isChat) {
  if (text.empty()) return {};
  const Filters& all = filters();
  return all.pinyin.mask((isChat ? all.chat : all.world).mask(text));
}

bool isNameBanned(std::string_view name) {
  const std::string spelt = withoutBlanks(name);
  // Any difference counts, so a name with a broken character, which the pinyin pass drops, is
  // banned too.
  return filter(spelt) != spelt;
}

}  // namespace WordFilterManager
