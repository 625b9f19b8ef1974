// Masks banned words in what players write. The first pass looks for the words as they are written, the
// second for their pinyin, so that other characters of the same reading or Latin letters don't help.
#pragma once
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "gamecore/util/strings.h"

/// Words of any length, found byte by byte.
class BannedWords {
 public:
  explicit BannedWords(std::span<const std::string_view> words);
  /// Replaces every byte of a found word by "*"; of two words at one place the longer one counts.
  std::string mask(std::string_view text) const;

 private:
  std::string maskLength(std::string_view text, std::size_t length) const;

  std::unordered_set<std::string, TextHash, std::equal_to<>> words_;
  std::vector<std::size_t> lengths_;  // from the longest to the shortest
};

/// Sequences of syllables, written as "#shui#guo".
class BannedPinyin {
 public:
  using Readings = std::unordered_map<char32_t, std::string_view>;

  BannedPinyin(std::span<const std::string_view> entries, const Readings& readings);
  /// Replaces each character, and each run of Latin letters, that reads like a banned syllable by one "*".
  std::string mask(std::string_view text) const;

 private:
  struct Piece {
    std::string text, sound;  // the sound in small letters
    bool masked = false;
  };
  using Entry = std::vector<std::string>;

  std::vector<Piece> translate(std::string_view text) const;
  static bool matches(const Entry& entry, std::span<const Piece> pieces);

  std::vector<Entry> entries_;  // from the longest to the shortest
  const Readings& readings_;
};
namespace WordFilterManager {

/// Reads the word lists; without it the first text waits for them.
void init();

/// Chat has a word list of its own.
std::string filter(std::string_view text, bool isChat = false);

/// Whether a name spells a banned word, also with blanks or invisible characters in between.
bool isNameBanned(std::string_view name);

}  // namespace WordFilterManager
