// The tables of data/ as they stand in their files, since rows have more columns than features read.
#pragma once
#include <fstream>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "gamecore/config/cells.h"
#include "gamecore/util/paths.h"

// A cell belongs to the column with the same position. `keys` holds the first number of each row's
// first cell, where it has one.
struct TableText {
  std::vector<std::string> columns;
  std::vector<std::vector<std::string>> rows;
  std::set<std::int64_t> keys;
};

// Returns at least one cell, even for an empty line, so front() is valid on any row. Empty cells
// keep their place: "a\t\tb" gives three.
inline std::vector<std::string> cellsOf(const std::string& line) {
  std::vector<std::string> cells(1);
  for (const char letter : line) {
    if (letter == '\t') {
      cells.emplace_back();
    } else if (letter != '\r') {
      cells.back() += letter;
    }
  }
  return cells;
}

/// Read once.
inline const TableText& textOf(std::string_view table) {
  static std::map<std::string, TableText> files;
  // A map never moves its entries, so references handed out earlier stay valid as tables are
  // added.
  const auto [entry, added] = files.try_emplace(std::string(table));
  TableText& file = entry->second;
  if (!added) return file;
  std::ifstream stream(dataFolder() / "tables" / (entry->first + ".tsv"));
  std::string line;
  if (std::getline(stream, line)) file.columns = cellsOf(line);
  while (std::getline(stream, line)) {
    file.rows.push_back(cellsOf(line));
    if (const auto key = gameconfig::numbers(file.rows.back().front()); !key.empty())
      file.keys.insert(key[0]);
  }
  return file;
}
