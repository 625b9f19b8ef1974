/*
 * Reads the text files that say how each named picture is drawn and finds the description for a
 * name. readDescriptions() builds a complete new set aside and then publishes it through one
 * atomic pointer, so that readers see either the old set or the new one. describe() tries exact
 * names first and then the patterns, which are sorted so that the first match is the longest.
 * Pointers and views handed out lead into a set and do not outlive it.
 */
#include "engine/art/descriptions.h"

#include <atomic>
#include <fstream>
#include <sstream>

#include "engine/art/drawing.h"
#include "engine/files.h"
#include "engine/image_file.h"
#include "engine/text.h"
#include "gamecore/log/log.h"
#include "gamecore/util/fraction.h"

namespace engine::art {
namespace {
namespace fs = std::filesystem;

struct Pattern {
  std::string name;
  Description description;
};

struct All {
  // The transparent comparison lets describe() search by string_view without building a string.
  std::map<std::string, Description, std::less<>> exact;
  std::vector<Pattern> patterns;  // longest first
};

/// Never changes, since pictures are drawn by it on another thread, too. A patch brings a new one.
std::atomic<const All*> current;

const All& all() {
  if (!current) readDescriptions();
  return *current;
}

// "120x44", "10,10,40,24": numbers with one character between them.
std::vector<float> numbers(std::string_view text) {
  std::vector<float> found;
  while (!text.empty()) {
    float number = 0;
    const auto [end, failed] = readFraction(text, number);
    // All or nothing: a list with one bad number comes back empty, so callers need to check only
    // the count.
    if (failed != std::errc()) return {};
    found.push_back(number);
    // Skips the separator, whatever it is. In "120x44" the first number ends at 3, so the rest
    // starts at 4; the second ends the text, and used, now 3, is past its size of 2, which ends
    // the loop. A separator at the very end is ignored.
    const std::size_t used = static_cast<std::size_t>(end - text.data()) + 1;
    text = used < text.size() ? text.substr(used) : std::string_view();
  }
  return found;
}

// Expects the name to be taken off already. Without a kind, or without exactly two sides from 1 to
// largestSide, there is no description, and the caller reports the line.
std::optional<Description> readLine(std::istringstream& rest) {
  Description line;
  std::string size, word;
  if (!(rest >> line.kind >> size)) return std::nullopt;
  const auto measures = numbers(size);
  const auto canBeDrawn = [](float side) { return side >= 1 && side <= largestSide; };
  if (measures.size() != 2 || !std::ranges::all_of(measures, canBeDrawn)) return std::nullopt;
  line.size = {measures[0], measures[1]};
  while (rest >> word) line.words.push_back(std::move(word));
  // The size was that of one character and becomes that of the whole row: 12x20 without a text
  // holds the 12 common digits and gets 144 wide. The limit on the sides was checked before this
  // and applies to the single character.
  if (line.kind == "digits") {
    const std::string_view text = line.value("text");
    line.size.width *= static_cast<float>(characterCount(text.empty() ? commonDigits : text));
  }
  // Anything but four numbers leaves the insets as they were, without a message.
  if (const auto caps = numbers(line.value("insets")); caps.size() == 4) {
    line.insets = {caps[0], caps[1], caps[2], caps[3]};
  }
  return line;
}

/// A name in the line that stands for no drawing: what wants it would stay empty.
std::string_view unknownName(const Description& line) {
  constexpr std::pair<std::string_view, std::string_view (*)(std::string_view)> finders[] = {
      {"sign", signPath}, {"of", emblemDrawing}, {"shape", anyDrawing}};
  for (const auto& [key, find] : finders) {
    const std::string_view name = line.value(key);
    // The key "sign" names a drawing in a line of any kind, but "of" and "shape" are checked only
    // in emblem lines, so other kinds may use these words without an error being logged.
    const bool isLookedUp = key == "sign" || line.kind == "emblem";
    if (isLookedUp && !name.empty() && find(name).empty()) return name;
  }
  return {};
}

// A bad line is logged and left out, while a line with an unknown drawing is logged and still
// kept. A file that cannot be opened adds nothing.
void readFile(const fs::path& file, All& read) {
  std::ifstream in(file);
  int number = 0;
  for (std::string text; std::getline(in, text);) {
    // Counted before blank lines and remarks are skipped, so that the messages give the true line
    // of the file.
    ++number;
    std::istringstream words(text);
    std::string name;
    if (!(words >> name) || name.front() == '#') continue;
    auto line = readLine(words);
    if (!line) {
      Log::error("art", "{}:{}: expected: name kind WIDTHxHEIGHT", file.string(), number);
      continue;
    }
    if (const std::string_view unknown = unknownName(*line); !unknown.empty())
      Log::error("art", "{}:{}: there is no drawing {}", file.string(), number, unknown);
    if (name.find_first_of("*?") == std::string::npos) {
      // Of two lines with the same exact name the later one counts, also across files, which are
      // read in the order of their names.
      read.exact.insert_or_assign(std::move(name), std::move(*line));
    } else {
      // Patterns are all kept, even equal ones; of those the one read first wins, contrary to
      // exact names.
      read.patterns.push_back({std::move(name), std::move(*line)});
    }
  }
}

}  // namespace

void readDescriptions() {
  auto fresh = std::make_unique<All>();
  std::map<fs::path, fs::path> texts;  // by name: of two files with one name, the first found counts
  std::error_code failed;
  for (const std::string& folder : files::searchPaths()) {
    // With the error code, a search path without a folder `art` gives an empty range instead of an
    // exception.
    for (const auto& entry : fs::directory_iterator(fs::path(folder) / "art", failed)) {
      if (entry.path().extension() == ".txt") texts.emplace(entry.path().filename(), entry.path());
    }
  }
  for (const auto& [name, file] : texts) readFile(file, *fresh);
  // Wildcards count towards the length: "icon_*" with 6 comes before "*" with 1. The sort has to
  // be stable so that patterns of equal length keep the order in which they were read.
  std::stable_sort(fresh->patterns.begin(), fresh->patterns.end(),
                   [](const Pattern& a, const Pattern& b) { return a.name.size() > b.name.size(); });
  static std::unique_ptr<const All> latest, before;  // a picture may still be drawn by the one before
  // Frees the set before the current one, never the current one itself, which readers can still
  // load until the next line. A pointer from describe() therefore survives one more reading, but
  // not two.
  before = std::exchange(latest, std::move(fresh));
  current = latest.get();
}

// Exact names come first, in alphabetical order, then the patterns from long to short.
void eachDescription(const std::function<void(std::string_view, const Description&)>& look) {
  for (const auto& [name, description] : all().exact) look(name, description);
  for (const Pattern& pattern : all().patterns) look(pattern.name, pattern.description);
}

// Lets a star take nothing at first and one character more after each failure. For "a*bc" and
// "abbc" the star first leaves "bbc", where c fails against the second b; then it takes one b, and
// "bc" fits. Going back to the last star is enough, since it can take whatever an earlier one
// could have.
bool matches(std::string_view pattern, std::string_view name) {
  std::size_t p = 0, n = 0, star = std::string_view::npos, from = 0;
  while (n < name.size()) {
    if (p < pattern.size() && pattern[p] == '*') {
      // Notes where the star stands and from which place in the name the rest of the pattern is
      // being tried.
      star = p++, from = n;
    } else if (p < pattern.size() && (pattern[p] == name[n] || pattern[p] == '?')) {
      ++p, ++n;
    } else if (star != std::string_view::npos) {
      p = star + 1, n = ++from;
    } else {
      return false;
    }
  }
  while (p < pattern.size() && pattern[p] == '*') ++p;
  // The name is used up, and stars at the end have taken nothing; whatever else is left of the
  // pattern has no counterpart.
  return p == pattern.size();
}

// Compares whole words, so "text=12" is not found by asking for "text"; value() is for those.
bool Description::has(std::string_view word) const {
  return std::find(words.begin(), words.end(), word) != words.end();
}

// The first word with this key counts: "insets=10,10,40,24" gives "10,10,40,24". A missing key and
// an empty value look the same to the caller. The view points into the words of this description.
std::string_view Description::value(std::string_view key) const {
  for (const std::string_view word : words) {
    // The length check comes first, so that the character after the key exists when it is compared
    // with '='.
    if (word.size() > key.size() && word.starts_with(key) && word[key.size()] == '=') {
      return word.substr(key.size() + 1);
    }
  }
  return {};
}

// Null if neither a name nor a pattern fits.
const Description* describe(std::string_view name) {
  const All& known = all();
  if (const auto found = known.exact.find(name); found != known.exact.end()) return &found->second;
  for (const Pattern& pattern : known.patterns) {
    if (matches(pattern.name, name)) return &pattern.description;
  }
  return nullptr;
}

}  // namespace engine::art
