// The game-data tables as features read them: `gameconfig::shop2[goodsId]` is a row or null,
// `gameconfig::shop2.at(goodsId)` a row or an exception, and a loop over `gameconfig::shop2` meets every row
// in the order of its file. A table is read from data/tables on its first use and never changes after that,
// so rows may be kept by pointer for as long as the client runs.
#pragma once
#include <cstddef>
#include <cstdint>
#include <initializer_list>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

namespace gameconfig {

struct RowType;

/// What a table file held. Text cells of the rows point into `text`.
struct TableContent {
  std::vector<char> text;
  std::unique_ptr<std::byte[]> rows;
  std::size_t count = 0;
  std::unordered_map<std::int64_t, std::byte*> byNumber;
  std::unordered_map<std::string_view, std::byte*> byText;
  std::vector<std::string> problems;  // as "shop2.tsv:14: price: "abc" is not a whole number"
};

/// One file of data/tables, whatever its rows are.
class TableFile {
 public:
  TableFile(std::string_view name, const RowType& type, std::size_t keyOffset);
  TableFile(const TableFile&) = delete;

  std::string_view name() const { return name_; }
  std::size_t size() const { return content().count; }
  const TableContent& content() const { return content_ ? *content_ : load(); }

  /// The file as it is now, beside what features read.
  TableContent read() const;

 private:
  const TableContent& load() const;

  std::string_view name_;
  const RowType& type_;
  std::size_t keyOffset_;
  mutable const TableContent* content_ = nullptr;  // never freed: readers may outlive any order of ending
};

/// Throws std::out_of_range, as "shop2.tsv has no row 17".
[[noreturn]] void missingRow(std::string_view table, std::initializer_list<std::string> key);

inline std::string keyText(std::string_view key) { return std::string(key); }
inline std::string keyText(std::int64_t key) { return std::to_string(key); }

/// The row that a lookup in `table` gave; throws when it gave none.
template <class Row, class... Keys>
const Row& presentRow(const TableFile& table, const Row* row, const Keys&... keys) {
  if (!row) missingRow(table.name(), {keyText(keys)...});
  return *row;
}

/// Every table that the program holds.
std::span<const TableFile* const> allTables();

/// Columns that count up from 1, as one field: `Numbered<int, 3> hp` holds hp1, hp2 and hp3, and `row->hp[2]`
/// is hp2. Values by class are read with the class's number. A number without a column gives nothing.
template <class Cell, std::size_t count>
struct Numbered {
  using value_type = Cell;
  using const_iterator = const Cell*;
  Cell cells[count]{};

  Cell operator[](std::size_t number) const {
    return number >= 1 && number <= count ? cells[number - 1] : Cell{};
  }
  const Cell* begin() const { return cells; }
  const Cell* end() const { return cells + count; }
  static constexpr std::size_t size() { return count; }
};

/// The row struct and the type of a column, from a pointer to the field.
template <class Member>
struct ColumnTraits;
template <class RowStruct, class Cell>
struct ColumnTraits<Cell RowStruct::*> {
  using Row = RowStruct;
  using Value = Cell;
};
template <auto column>
using RowOf = typename ColumnTraits<decltype(column)>::Row;
template <auto column>
using ValueOf = typename ColumnTraits<decltype(column)>::Value;

/// The rows of one table in the order of its file.
template <class Row>
class Rows : public TableFile {
 public:
  using TableFile::TableFile;
  const Row* begin() const { return reinterpret_cast<const Row*>(content().rows.get()); }
  const Row* end() const { return begin() + size(); }
};

template <auto key>
class Table : public Rows<RowOf<key>> {
 public:
  using Row = RowOf<key>;
  using Key = ValueOf<key>;

  /// `type` is `rowType<Row>` of row_type.h.
  Table(std::string_view name, const RowType& type) : Rows<Row>(name, type, offsetOfKey()) {}

  const Row* operator[](Key wanted) const {
    if constexpr (std::is_same_v<Key, std::string_view>) {
      return find(this->content().byText, wanted);
    } else {
      return find(this->content().byNumber, wanted);
    }
  }
  /// The row without which the caller can't go on: throws when it's missing.
  const Row& at(Key wanted) const { return presentRow(*this, (*this)[wanted], wanted); }

 private:
  static std::size_t offsetOfKey() {
    static const Row row{};
    return reinterpret_cast<const std::byte*>(&(row.*key)) - reinterpret_cast<const std::byte*>(&row);
  }
  template <class Index>
  static const Row* find(const Index& index, Key wanted) {
    const auto found = index.find(wanted);
    return found == index.end() ? nullptr : reinterpret_cast<const Row*>(found->second);
  }
};

}  // namespace gameconfig
