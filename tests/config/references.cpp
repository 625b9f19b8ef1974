/*
 * Reads the named columns of table files as text and turns their cells into ids. Both public
 * functions share the same path: fits picks the columns, idsIn reads a cell by its form, and then
 * the ids are either looked up among the keys of the target table or gathered in a set. Inside, 0
 * marks a number that names nothing, and both functions drop it at the end.
 */
#include "references.h"

#include <charconv>

#include "tests/support/table_file.h"

namespace {

std::vector<std::int64_t> idsIn(const std::string& cell, Names form) {
  std::vector<std::int64_t> ids;
  if (form == Names::rewards) {
    for (const auto& reward : gameconfig::rewards(cell)) {
      ids.push_back(reward.item);
      ids.push_back(reward.itemOfOtherSex);
    }
    return ids;
  }
  ids = gameconfig::numbers(cell);
  if (form == Names::id && ids.size() > 1) ids.resize(1);
  if (form == Names::pairs) {
    // Counts stand at the odd places and are blanked, not removed: 5, 3, 7, 2 becomes 5, 0, 7, 0.
    for (std::size_t at = 0; at < ids.size(); ++at) {
      if (at % 2) ids[at] = 0;
    }
  }
  return ids;
}

bool fits(std::string_view column, std::string_view wanted) {
  // "goods*" fits "goods12", but neither "goods", which lacks the number, nor "goods1a".
  if (!wanted.ends_with('*')) return column == wanted;
  wanted.remove_suffix(1);
  return column.starts_with(wanted) && column.size() > wanted.size() &&
         column.find_first_not_of("0123456789", wanted.size()) == std::string_view::npos;
}

}  // namespace

std::vector<std::string> brokenReferences(std::span<const Reference> references) {
  std::vector<std::string> broken;
  std::set<std::pair<std::string_view, std::int64_t>> known;
  for (const auto& [table, wanted, form, target] : references) {
    const TableText& file = textOf(table);
    bool found = false;
    for (std::size_t column = 0; column < file.columns.size(); ++column) {
      if (!fits(file.columns[column], wanted)) continue;
      found = true;
      for (std::size_t row = 0; row < file.rows.size(); ++row) {
        for (const std::int64_t id : idsIn(file.rows[row].at(column), form)) {
          // The emplace must come last: it records only ids that are missing, and fails for one
          // that was already reported, even from another table.
          if (id == 0 || textOf(target).keys.contains(id) || !known.emplace(target, id).second) continue;
          broken.push_back(
              fmt::format("{}.tsv:{}: {}: {} has no {}", table, row + 2, file.columns[column], target, id));
        }
      }
    }
    // Without this, a misspelt column would check nothing and pass.
    if (!found) broken.push_back(fmt::format("{}.tsv has no column {}", table, wanted));
  }
  return broken;
}

std::set<std::int64_t> idsNamedBy(std::span<const Reference> references) {
  std::set<std::int64_t> named;
  for (const Reference& reference : references) {
    const TableText& file = textOf(reference.table);
    for (std::size_t column = 0; column < file.columns.size(); ++column) {
      if (!fits(file.columns[column], reference.column)) continue;
      for (const auto& row : file.rows) {
        const auto ids = idsIn(row.at(column), reference.form);
        named.insert(ids.begin(), ids.end());
      }
    }
  }
  named.erase(0);
  return named;
}
