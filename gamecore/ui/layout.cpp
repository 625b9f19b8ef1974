/*
 * Keeps the points of each view in memory, read from a text file of its own. A Layout is a thin
 * handle, and handles of one view share one File, so a change through one shows in the others. The
 * File also remembers which nodes autoPos() placed, and set() and reloadChanged() move them by
 * that list.
 */
#include "gamecore/ui/layout.h"

#include <filesystem>
#include <fstream>
#include <map>

#include "engine/files.h"
#include "gamecore/log/log.h"
#include "gamecore/ui/layout_editor.h"
#include "gamecore/util/fraction.h"
#include "gamecore/util/paths.h"

namespace fs = std::filesystem;

struct Layout::File {
  // Entries are not taken out again, because handles keep bare pointers to them.
  static inline std::map<std::string, std::unique_ptr<File>, std::less<>> all;

  struct Line {
    std::string text;  // comments and blank lines, kept for saving
    // Empty for a line that holds no point; save() then writes its text as it was.
    std::string key;
    Vec2 at;
  };

  std::string view;
  fs::path path;
  fs::file_time_type read;
  std::vector<Line> lines;
  std::vector<Placed> placed;

  void load();
  // The first of several equal keys wins. The pointer is good only until lines changes.
  Line* find(std::string_view key) {
    const auto line = std::find_if(lines.begin(), lines.end(), [&](auto& line) { return line.key == key; });
    return line == lines.end() ? nullptr : &*line;
  }
};

namespace {

std::vector<std::string> missingKeys;

std::string_view trimmed(std::string_view text) {
  const auto first = text.find_first_not_of(" \t\r"), last = text.find_last_not_of(" \t\r");
  return first == text.npos ? std::string_view() : text.substr(first, last - first + 1);
}

// Cuts the number off the front, so that calls in a row read one after another: "240 330" gives
// 240 and leaves " 330" for the next.
bool takeNumber(std::string_view& text, float& into) {
  text = trimmed(text);
  const auto [end, failed] = readFraction(text, into);
  if (failed != std::errc()) return false;
  text.remove_prefix(static_cast<std::size_t>(end - text.data()));
  return true;
}

}  // namespace

void Layout::File::load() {
  std::error_code failed;
  // Taken before reading: if the file is written meanwhile, the times differ and reloadChanged()
  // reads it again.
  read = fs::last_write_time(path, failed);
  lines.clear();
  std::ifstream stream(path);
  int number = 0;
  for (std::string text; std::getline(stream, text);) {
    ++number;
    Line line{text, {}, {}};
    const std::string_view content = trimmed(text);
    if (!content.empty() && content[0] != '#') {
      const auto equals = content.find('=');
      std::string_view value = equals == content.npos ? "" : content.substr(equals + 1);
      line.key = trimmed(content.substr(0, equals));
      // Nothing may follow the second number, not even a comment.
      if (!takeNumber(value, line.at.x) || !takeNumber(value, line.at.y) || !trimmed(value).empty()) {
        Log::error("layout", "{}.txt:{}: expected: key = x y", view, number);
        // Without its key the line can't be looked up, but its text survives saving.
        line.key.clear();
      }
    }
    lines.push_back(std::move(line));
  }
}

Layout::File& Layout::file(std::string_view view) {
  auto found = File::all.find(view);
  if (found == File::all.end()) {
    auto file = std::make_unique<File>();
    file->view = view;
    file->path = patched(dataFolder() / "layout" / (file->view + ".txt"));
    file->load();
    found = File::all.emplace(view, std::move(file)).first;
  }
  return *found->second;
}

Layout::Layout(std::string_view view, Mode mode) : file_(&file(view)) {
  if (mode == edit) ui::LayoutEditor::open(*this);
}

Vec2 Layout::operator[](std::string_view key) const {
  if (const auto* line = file_->find(key)) return line->at;
  std::string name = fmt::format("{}.{}", file_->view, key);
  // The line added below answers later lookups, but a reload drops it; this list keeps the error
  // from being logged again then.
  if (std::find(missingKeys.begin(), missingKeys.end(), name) == missingKeys.end()) {
    Log::error("layout", "{} has no place", name);
    missingKeys.push_back(std::move(name));
  }
  // So that saving writes it down, to be filled in.
  file_->lines.push_back({{}, std::string(key), {}});
  return {};
}

bool Layout::has(std::string_view key) const { return file_->find(key) != nullptr; }

void Layout::autoPos(Node& node, std::string_view key) const {
  if (key.empty()) throw std::invalid_argument("autoPos name参数不为空");
  node.setPosition((*this)[key]);
  auto& placed = file_->placed;
  // Entries of removed nodes are dropped before the list would grow.
  if (placed.size() == placed.capacity()) std::erase_if(placed, [](const Placed& one) { return !one.node; });
  placed.push_back({refTo(node), std::string(key)});
}

const std::vector<Layout::Placed>& Layout::placed() const {
  std::erase_if(file_->placed, [](const Placed& one) { return !one.node; });
  return file_->placed;
}

const std::string& Layout::view() const { return file_->view; }

void Layout::set(std::string_view key, Vec2 to) const {
  if (auto* line = file_->find(key))
    line->at = to;
  else
    file_->lines.push_back({{}, std::string(key), to});
  // placed() first drops nodes that are gone, so each one left can be moved.
  for (const Placed& one : placed())
    if (one.key == key) one.node->setPosition(to);
}

bool Layout::save() const {
  std::string text;
  for (const auto& line : file_->lines)
    text +=
        line.key.empty() ? line.text + "\n" : fmt::format("{} = {:g} {:g}\n", line.key, line.at.x, line.at.y);
  if (!engine::files::writeSafely(file_->path, text)) return false;
  std::error_code failed;
  // Remembers the time of its own writing, or reloadChanged() would take it for a change from
  // outside.
  file_->read = fs::last_write_time(file_->path, failed);
  return true;
}

void Layout::reloadChanged() {
  for (auto& [view, file] : File::all) {
    std::error_code failed;
    const auto written = fs::last_write_time(file->path, failed);
    // Any other time counts, not just a later one, so an older copy put back is read as well. A
    // file whose time can't be had leaves the points as they are.
    if (failed || written == file->read) continue;
    file->load();
    // Uses find() and not operator[], which would add a missing key at (0, 0); a widget whose key
    // has left the file stays where it is.
    for (const Placed& one : file->placed)
      if (const auto* line = one.node ? file->find(one.key) : nullptr) one.node->setPosition(line->at);
  }
}

std::vector<Layout::Placed> Layout::allPlaced() {
  std::vector<Placed> all;
  for (auto& [view, file] : File::all)
    std::copy_if(file->placed.begin(), file->placed.end(), std::back_inserter(all),
                 [](const Placed& one) { return static_cast<bool>(one.node); });
  return all;
}

const std::vector<std::string>& Layout::missing() { return missingKeys; }
