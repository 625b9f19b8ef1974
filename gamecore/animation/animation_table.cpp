/*
 * Reads animation tables from text files and finds the frames that an action shows in a direction.
 * readLines cuts a file into words, SharedTables gathers the tables that serve many ids, and
 * TableReader turns lines into entries with named, placed and timed frames. An id's own file goes
 * before a shared table. animationTable keeps what it has found until the process ends, while
 * readAnimationTable reads everything anew.
 */
#include "gamecore/animation/animation_table.h"

#include <cctype>
#include <fstream>
#include <map>
#include <span>
#include <sstream>

#include "gamecore/log/log.h"
#include "gamecore/util/fraction.h"
#include "gamecore/util/paths.h"

namespace {

// File and line number are carried along for the message about a line that can't be read.
struct Line {
  std::string file;
  int number;
  std::vector<std::string> words;
};
using Lines = std::vector<Line>;

// Nothing means that the file can't be opened. A file without words gives an empty list instead,
// and as an id's own file it still keeps the shared tables out.
std::optional<Lines> readLines(const std::filesystem::path& path) {
  std::ifstream stream(path);
  if (!stream) return std::nullopt;
  Lines lines;
  std::string text;
  for (int number = 1; std::getline(stream, text); ++number) {
    Line line{path.filename().string(), number, {}};
    // What follows a '#' is dropped; without one, find gives npos and substr takes the whole line.
    std::istringstream words(text.substr(0, text.find('#')));
    for (std::string word; words >> word;) line.words.push_back(word);
    if (!line.words.empty()) lines.push_back(std::move(line));
  }
  return lines;
}

/// The one or two numbers of a word such as "49x86"; nothing when it is written otherwise.
std::vector<float> numbers(std::string_view word, char between) {
  std::vector<float> all;
  // With 'x' between, "49x86" gives 49 and 86, and "49" gives 49 alone. "49x" and "1x2x3" give
  // nothing, as the word must end right behind a number.
  while (all.size() < 2) {
    const auto read = readFraction(word, all.emplace_back());
    if (read.ec != std::errc()) break;
    word.remove_prefix(static_cast<std::size_t>(read.ptr - word.data()));
    if (word.empty()) return all;
    if (word.front() != between) break;
    word.remove_prefix(1);
  }
  return {};
}

/// `range` is an id, or the first and the last of a row of ids as in "11011001-11011016".
bool holds(std::string_view range, std::string_view id) {
  const auto hyphen = range.find('-');
  if (hyphen == std::string_view::npos) return range == id;
  const auto first = range.substr(0, hyphen), last = range.substr(hyphen + 1);
  // Ids are compared as text, which orders digits like numbers only at equal length. Without the
  // test of the size, "110110091" would fall between "11011001" and "11011016".
  return id.size() == first.size() && first <= id && id <= last;
}

constexpr const char* sharedFiles[] = {"shared.txt", "effects.txt"};

/// The tables that many ids share: lines "[name] ids...", and under them the lines of the table.
class SharedTables {
 public:
  explicit SharedTables(const std::filesystem::path& folder) {
    for (const char* file : sharedFiles)
      for (Line& line : readLines(patched(folder / file)).value_or(Lines{})) add(std::move(line));
  }

  const Lines* named(std::string_view name) const {
    for (const auto& [head, lines] : tables_) {
      if (head.front() == fmt::format("[{}]", name)) return &lines;
    }
    return nullptr;
  }
  const Lines* serving(std::string_view id) const {
    // The first table that fits wins, so those of shared.txt go before those of effects.txt.
    for (const auto& [head, lines] : tables_) {
      if (std::any_of(head.begin() + 1, head.end(), [&](auto& range) { return holds(range, id); }))
        return &lines;
    }
    return nullptr;
  }

 private:
  struct Shared {
    std::vector<std::string> head;
    Lines lines;
  };
  std::vector<Shared> tables_;

  void add(Line line) {
    const std::string& first = line.words.front();
    // A line that repeats the name of the table opened last adds its ids to that table, so a long
    // list may run over several lines. Lines before the first name are dropped.
    if (!tables_.empty() && first == tables_.back().head.front()) {
      std::move(line.words.begin() + 1, line.words.end(), std::back_inserter(tables_.back().head));
    } else if (first.starts_with('[')) {
      tables_.push_back({std::move(line.words), {}});
    } else if (!tables_.empty()) {
      tables_.back().lines.push_back(std::move(line));
    }
  }
};

class TableReader {
 public:
  TableReader(std::string_view id, const SharedTables& shared) : id_(id), shared_(shared) {}

  // A wrong line is logged and the next one is read; the words in front of the mistake have
  // already taken effect. A "like" line comes back in here for the lines of the shared table.
  void read(const Lines& lines) {
    for (const Line& line : lines) {
      if (const auto wrong = readLine(line.words); !wrong.empty()) {
        Log::error("animation", "{}:{}: {}", line.file, line.number, wrong);
      }
    }
  }

  AnimationTable table;

 private:
  /// Answers with what is wrong, or nothing.
  std::string readLine(std::span<const std::string> words) {
    if (words.size() == 2 && words[0] == "like") {
      const Lines* lines = shared_.named(words[1]);
      // The depth ends tables that are like each other in a circle: six may be nested, and the
      // seventh is refused.
      if (!lines || depth_ > 5) return fmt::format("nothing shared is called \"{}\"", words[1]);
      ++depth_;
      read(*lines);
      --depth_;
      return {};
    }
    if (words.size() == 2 && words[0] == "files") {
      // Words hold no blanks, so with a blank between just a single number can be read.
      const auto pages = numbers(words[1], ' ');
      if (pages.empty() || pages[0] < 1 || pages[0] > mostPages)
        return fmt::format("\"{}\" is no number of pages", words[1]);
      table.files = static_cast<int>(pages[0]);
      return {};
    }
    // Frames belong to the action on their own line. A line that names none can still set place
    // and size for later frames, but readWord refuses frames on it.
    open_ = {};
    if (std::isalpha(static_cast<unsigned char>(words[0][0])) || words[0] == "*") {
      // "d0-4" gives five entries, "d2" gives one, and without such a word there is one entry of
      // direction -1, for an action that has no directions.
      const bool directed = words.size() > 1 && words[1].starts_with('d');
      const auto dirs =
          directed ? numbers(std::string_view(words[1]).substr(1), '-') : std::vector<float>{-1};
      const auto isNone = [](float dir) { return dir < -1 || dir > 4; };
      if (dirs.empty() || std::ranges::any_of(dirs, isNone))
        return fmt::format("\"{}\" is no direction from d0 to d4", words[1]);
      begin(words[0], static_cast<int>(dirs.front()), static_cast<int>(dirs.back()));
      words = words.subspan(directed ? 2 : 1);
    }
    for (const std::string& word : words) {
      if (!readWord(word)) return fmt::format("can't read \"{}\"", word);
    }
    return {};
  }

  /// An action that stands here already, from what the table is like, is written anew.
  void begin(const std::string& action, int first, int last) {
    // An action written as "default" is found under the id of the animation itself.
    const std::string& name = action == "default" ? id_ : action;
    std::erase_if(table.entries, [&](const AnimationEntry& entry) {
      return entry.action == name && first <= entry.dir && entry.dir <= last;
    });
    const std::size_t from = table.entries.size();
    for (int dir = first; dir <= last; ++dir) table.entries.push_back({name, dir, {}});
    // Taken after the last push_back, which may move the entries and would leave an earlier span
    // dangling.
    open_ = std::span(table.entries).subspan(from);
    stem_ = action == "default" ? "defalut" : action.substr(0, action.find('*'));  // spelt as the sheets do
    next_ = 0;
  }

  bool readWord(std::string_view word) {
    if (word.starts_with('@')) {
      const auto corner = numbers(word.substr(1), ',');
      if (corner.size() == 2) usual_ = {.x = corner[0], .y = corner[1]};
      return corner.size() == 2;
    }
    if (const auto size = numbers(word, 'x'); size.size() == 2) {
      usual_.width = size[0], usual_.height = size[1];
      return true;
    }
    if (word.starts_with('n')) {
      const auto number = numbers(word.substr(1), ' ');
      if (!number.empty()) next_ = static_cast<int>(number[0]);
      return !number.empty();
    }
    // "3*8" is three frames with an interval of 8, and "8" is one such frame.
    const auto frames = numbers(word, '*');
    if (frames.empty() || open_.empty() || frames.back() < 1 || frames.back() > longestInterval) return false;
    if (frames.front() > mostFrames) return false;
    const int count = frames.size() == 2 ? static_cast<int>(frames[0]) : 1;
    // The number runs on from word to word: "n5 2*8 10" makes frames 5 and 6 with interval 8, and
    // frame 7 with interval 10.
    for (int frame = 0; frame < count; ++frame, ++next_) addFrame(static_cast<int>(frames.back()));
    return true;
  }

  void addFrame(int interval) {
    // Entries opened together get the same frames, which differ only by the direction in the name,
    // as in "run_d0_5.png" and "run_d1_5.png" for frame 5 of "run d0-1".
    for (AnimationEntry& entry : open_) {
      AnimationFrame& frame = entry.frames.emplace_back(usual_);
      frame.interval = interval;
      frame.name = entry.dir == AnimationEntry::noDirection
                       ? fmt::format("{}/{}_{}.png", id_, stem_, next_)
                       : fmt::format("{}/{}_d{}_{}.png", id_, stem_, entry.dir, next_);
    }
  }

  static constexpr int longestInterval = 200, mostFrames = 500, mostPages = 100;

  std::string id_;
  const SharedTables& shared_;
  int depth_ = 0;
  std::span<AnimationEntry> open_;  // the entries that frames go to
  std::string stem_;                // of the names of their frames
  int next_ = 0;                    // and the number of the next
  AnimationFrame usual_;            // place and size of the frames to come
};

std::optional<AnimationTable> readTable(const std::filesystem::path& folder, const SharedTables& shared,
                                        std::string_view id) {
  // Ids also come from the server, and must not lead out of the folder.
  const auto belongs = [](unsigned char letter) { return std::isalnum(letter) || letter == '_'; };
  // The two names refused here are those of the shared files, which are no table of one id.
  if (id.empty() || id == "shared" || id == "effects" || !std::all_of(id.begin(), id.end(), belongs))
    return std::nullopt;
  const auto own = readLines(patched(folder / (std::string(id) + ".txt")));
  const Lines* lines = own ? &*own : shared.serving(id);
  if (!lines) return std::nullopt;
  TableReader reader(id, shared);
  reader.read(*lines);
  return std::move(reader.table);
}

}  // namespace

const AnimationEntry* AnimationTable::entry(std::string_view action, int dir) const {
  // The first entry with a '*' that fits is only remembered, since an exact name may still follow:
  // "attack*" serves "attack2" unless an entry of that direction is called so itself.
  const AnimationEntry* open = nullptr;
  for (const AnimationEntry& entry : entries) {
    if (entry.dir != dir) continue;
    if (entry.action == action) return &entry;
    const std::string_view plays = entry.action;
    if (!open && plays.ends_with('*') && action.starts_with(plays.substr(0, plays.size() - 1))) open = &entry;
  }
  return open;
}

FacingEntry facingEntry(const AnimationTable& table, std::string_view action, int dir) {
  const bool flipped = dir > 4;
  // Directions 5 to 7 are the mirror images of 3 to 1: 8 - 5 = 3. A direction of -1 passes
  // unchanged.
  return {table.entry(action, flipped ? 8 - dir : dir), flipped};
}

const AnimationTable* animationTable(std::string_view id) {
  static std::map<std::string, AnimationTable, std::less<>> mcconfig;
  static const auto folder = dataFolder() / "animations";
  static const SharedTables shared(folder);
  if (const auto known = mcconfig.find(id); known != mcconfig.end()) return &known->second;
  auto table = readTable(folder, shared, id);
  // The pointer stays good, as a map doesn't move its elements and nothing is erased from this
  // one; sheets rely on that with their reference to the table. An id without a table isn't
  // remembered and is looked for again at the next call.
  return table ? &mcconfig.emplace(id, std::move(*table)).first->second : nullptr;
}

std::optional<AnimationTable> readAnimationTable(const std::filesystem::path& folder, std::string_view id) {
  return readTable(folder, SharedTables(folder), id);
}
