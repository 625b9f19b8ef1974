// Describes a row struct to the loader: its fields by name, type and place. Only the sources that define
// tables include this; the headers that features read stay light.
#pragma once
#include <boost/pfr/core.hpp>
#include <cstddef>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "gamecore/config/table.h"
#include "gamecore/util/fields.h"

namespace gameconfig {

enum class CellType { whole, longWhole, fraction, yesNo, text };

struct RowField {
  std::string name;
  CellType type;
  std::size_t offset;
};

struct RowType {
  std::span<const RowField> fields;
  std::size_t size;
  const void* blank;  // a row as the struct's own defaults make it
};

/// Reads the text of a table file; `file` is its name for reports, `keyOffset` the place of the key in a row.
TableContent readRows(std::vector<char> text, std::string_view file, const RowType& type,
                      std::size_t keyOffset);

namespace detail {

template <class Cell>
constexpr CellType cellType() {
  if constexpr (std::is_same_v<Cell, int>) return CellType::whole;
  if constexpr (std::is_same_v<Cell, std::int64_t>) return CellType::longWhole;
  if constexpr (std::is_same_v<Cell, double>) return CellType::fraction;
  if constexpr (std::is_same_v<Cell, bool>) return CellType::yesNo;
  if constexpr (std::is_same_v<Cell, std::string_view>) return CellType::text;
}

template <class Row>
inline const Row blank{};

/// A column that is called like a word of C++ has an underscore behind its field's name.
template <class Cell>
void addField(std::vector<RowField>& fields, std::string_view name, std::size_t offset, const Cell*) {
  name.remove_suffix(name.ends_with('_'));
  fields.push_back({std::string(name), cellType<Cell>(), offset});
}
template <class Cell, std::size_t count>
void addField(std::vector<RowField>& fields, std::string_view name, std::size_t offset,
              const Numbered<Cell, count>*) {
  for (std::size_t number = 0; number < count; ++number) {
    fields.push_back(
        {std::string(name) + std::to_string(number + 1), cellType<Cell>(), offset + number * sizeof(Cell)});
  }
}

template <class Row, std::size_t... index>
std::vector<RowField> fieldsOf(std::index_sequence<index...>) {
  std::vector<RowField> all;
  const auto add = [&](std::string_view name, const auto& field) {
    const auto offset =
        reinterpret_cast<const std::byte*>(&field) - reinterpret_cast<const std::byte*>(&blank<Row>);
    addField(all, name, offset, &field);
  };
  (add(fields::names<Row>[1 + index], boost::pfr::get<index>(blank<Row>)), ...);
  return all;
}

}  // namespace detail

template <class Row>
const RowType& rowType() {
  static_assert(std::is_trivially_copyable_v<Row>);
  static const auto fields = detail::fieldsOf<Row>(std::make_index_sequence<boost::pfr::tuple_size_v<Row>>());
  static const RowType type{fields, sizeof(Row), &detail::blank<Row>};
  return type;
}

}  // namespace gameconfig
