/*
 * Turns tab-separated files into typed rows and keeps a list of the program's tables. A TableFile
 * only registers itself when constructed; the first use of its content runs load, which has read
 * fetch the file and readRows parse it. readRows matches the header's names to the fields of a
 * RowType, then fills rows through readCell and indexes them through enter. Cells are written by
 * byte offset, so the RowType has to describe the very struct that readers cast the rows to.
 * Mistakes in the data are collected and logged without ending the load.
 */
#include "gamecore/config/table.h"

#include <fmt/ranges.h>

#include <charconv>
#include <concepts>
#include <cstring>
#include <fstream>
#include <stdexcept>

#include "gamecore/config/row_type.h"
#include "gamecore/log/log.h"
#include "gamecore/util/fraction.h"
#include "gamecore/util/paths.h"

namespace gameconfig {
namespace {

std::vector<const TableFile*>& tables() {
  // Local to the function because tables register from constructors in several sources, whose
  // order of initialization C++ leaves open; the first call creates the list.
  static std::vector<const TableFile*> all;
  return all;
}

/// Takes what stands before the next `separator`, or the rest.
std::span<char> cut(std::span<char>& rest, char separator) {
  const auto* found = static_cast<const char*>(std::memchr(rest.data(), separator, rest.size()));
  // The separator is dropped: "a,b" cut at the comma gives "a" and leaves "b". Without one the
  // rest is used up, which ends the callers' loops.
  const std::size_t length = found ? found - rest.data() : rest.size();
  const auto piece = rest.first(length);
  rest = rest.subspan(found ? length + 1 : length);
  return piece;
}

std::string_view view(std::span<const char> cell) { return {cell.data(), cell.size()}; }

/// A cell can't hold a line break, so people write one as \n.
std::string_view withLineBreaks(std::span<char> cell) {
  if (view(cell).find("\\n") == std::string_view::npos) return view(cell);
  // Shrinks the cell in place: two characters become one, so `kept` never passes `at` and nothing
  // unread is overwritten.
  std::size_t kept = 0;
  for (std::size_t at = 0; at < cell.size(); ++at) {
    const bool breaks = cell[at] == '\\' && at + 1 < cell.size() && cell[at + 1] == 'n';
    cell[kept++] = breaks ? '\n' : cell[at];
    at += breaks;
  }
  return view(cell.first(kept));
}

std::from_chars_result read(std::string_view cell, double& number) { return readFraction(cell, number); }
std::from_chars_result read(std::string_view cell, std::integral auto& number) {
  return std::from_chars(cell.data(), cell.data() + cell.size(), number);
}

template <class Number>
const char* readNumber(std::string_view cell, std::byte* place, const char* reason) {
  Number number{};
  const auto [end, error] = read(cell, number);
  if (error == std::errc::result_out_of_range) return "is too large";
  // Reading has to end where the cell ends, so "12a" fails as an empty cell does. On failure the
  // place isn't written and keeps the field's default.
  if (error != std::errc() || end != cell.data() + cell.size()) return reason;
  std::memcpy(place, &number, sizeof number);
  return nullptr;
}

/// Puts the cell into the row; returns what is wrong with it, or null.
const char* readCell(std::span<char> cell, CellType type, std::byte* place) {
  switch (type) {
    case CellType::whole:
      return readNumber<int>(view(cell), place, "is not a whole number");
    case CellType::longWhole:
      return readNumber<std::int64_t>(view(cell), place, "is not a whole number");
    case CellType::fraction:
      return readNumber<double>(view(cell), place, "is not a number");
    case CellType::yesNo: {
      const bool yes = view(cell) == "true";
      if (!yes && view(cell) != "false") return "is neither true nor false";
      std::memcpy(place, &yes, sizeof yes);
      return nullptr;
    }
    case CellType::text: {
      const std::string_view text = withLineBreaks(cell);
      // Stores only the view; its characters stay in TableContent::text, which has to live as long
      // as the row.
      std::memcpy(place, &text, sizeof text);
      return nullptr;
    }
  }
  return "has no type";
}

/// Enters the row under its key; returns the row that holds the key already, or null.
std::byte* enter(TableContent& content, std::byte* row, std::size_t keyOffset, CellType keyType) {
  const auto into = [&](auto& index, auto key) {
    const auto [entry, added] = index.try_emplace(key, row);
    return added ? nullptr : entry->second;
  };
  const std::byte* key = row + keyOffset;
  if (keyType == CellType::text) return into(content.byText, *reinterpret_cast<const std::string_view*>(key));
  // Widened to 64 bits, so that both integer types share one index. A key column has to be text,
  // int or std::int64_t.
  if (keyType == CellType::whole) return into(content.byNumber, *reinterpret_cast<const int*>(key));
  return into(content.byNumber, *reinterpret_cast<const std::int64_t*>(key));
}

}  // namespace

void missingRow(std::string_view table, std::initializer_list<std::string> key) {
  throw std::out_of_range(key.size() == 0 ? fmt::format("{}.tsv has no rows", table)
                                          : fmt::format("{}.tsv has no row {}", table, fmt::join(key, ", ")));
}

TableContent readRows(std::vector<char> text, std::string_view file, const RowType& type,
                      std::size_t keyOffset) {
  TableContent content;
  // Moved in before anything points into it: text cells and text keys are views of this buffer,
  // and moving the content later keeps the buffer's address.
  content.text = std::move(text);
  std::span<char> rest = content.text;
  // A UTF-8 byte order mark would otherwise become part of the first column's name.
  if (view(rest).starts_with("\xEF\xBB\xBF")) rest = rest.subspan(3);
  std::size_t line = 0;
  const auto nextLine = [&] {
    ++line;
    std::span<char> cells = cut(rest, '\n');
    return cells.empty() || cells.back() != '\r' ? cells : cells.first(cells.size() - 1);
  };
  const auto report = [&](std::string_view reason) {
    content.problems.push_back(fmt::format("{}:{}: {}", file, line, reason));
  };

  std::vector<std::string_view> columns;
  for (auto header = nextLine(); !header.empty();) columns.push_back(view(cut(header, '\t')));
  std::vector<const RowField*> fields(columns.size());
  const RowField* key = nullptr;
  for (const RowField& field : type.fields) {
    const auto column = std::find(columns.begin(), columns.end(), field.name);
    if (column == columns.end()) {
      report(fmt::format("no column \"{}\"", field.name));
    } else {
      fields[column - columns.begin()] = &field;
    }
    if (field.offset == keyOffset && column != columns.end()) key = &field;
  }
  // Without the key's column no row could be indexed, so the table stays empty and the problem is
  // already noted.
  if (!key) return content;

  // An upper bound, since blank, rejected and repeated lines use up no slot: three lines with two
  // breaks between them reserve three. Allocating once keeps rows in place for the pointers in the
  // indexes.
  const std::size_t most = std::count(rest.begin(), rest.end(), '\n') + 1;
  content.rows = std::make_unique_for_overwrite<std::byte[]>(most * type.size);
  while (!rest.empty()) {
    std::span<char> cells = nextLine();
    if (cells.empty()) continue;
    const std::size_t count = std::count(cells.begin(), cells.end(), '\t') + 1;
    if (count != columns.size()) {
      report(fmt::format("{} cells where the first line names {}", count, columns.size()));
      continue;
    }
    std::byte* row = content.rows.get() + content.count * type.size;
    // The defaults remain where a column is missing or a cell can't be read, and they wipe what a
    // repeated key left in this slot.
    std::memcpy(row, type.blank, type.size);
    std::string_view keyCell;
    for (std::size_t column = 0; column < columns.size(); ++column) {
      const std::span<char> cell = cut(cells, '\t');
      if (!fields[column]) continue;
      if (fields[column] == key) keyCell = view(cell);
      if (const char* wrong = readCell(cell, fields[column]->type, row + fields[column]->offset)) {
        report(fmt::format("{}: \"{}\" {}", columns[column], view(cell), wrong));
      }
    }
    if (std::byte* earlier = enter(content, row, keyOffset, key->type)) {
      report(fmt::format("{}: \"{}\" stands in an earlier line too", key->name, keyCell));
      // The later line wins but takes the earlier one's place, so the index stays right. Keys 5,
      // 6, 5 give two rows, the first with the third line's values; the count stays, and the next
      // line reuses the slot.
      std::memcpy(earlier, row, type.size);
    } else {
      ++content.count;
    }
  }
  return content;
}

TableFile::TableFile(std::string_view name, const RowType& type, std::size_t keyOffset)
    : name_(name), type_(type), keyOffset_(keyOffset) {
  tables().push_back(this);
}

TableContent TableFile::read() const {
  const std::string file = std::string(name_) + ".tsv";
  std::ifstream stream(patched(dataFolder() / "tables" / file), std::ios::binary | std::ios::ate);
  if (!stream) {
    TableContent missing;
    missing.problems.push_back(file + " can't be read: the table is empty");
    return missing;
  }
  std::vector<char> text(stream.tellg());
  stream.seekg(0);
  stream.read(text.data(), text.size());
  return readRows(std::move(text), file, type_, keyOffset_);
}

const TableContent& TableFile::load() const {
  content_ = new TableContent(read());
  for (const std::string& problem : content_->problems) Log::error("config", "{}", problem);
  return *content_;
}

std::span<const TableFile* const> allTables() { return tables(); }

}  // namespace gameconfig
