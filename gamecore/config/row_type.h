// Describes a row struct to the loader: its fields by name, type and place. Only the sources that define
// tables include this; the headers that features read stay light.
#pragma once
#include <array>
#include <boost/pfr/core.hpp>
#include <cstddef>
#include <cstdint>
#include <span>
#include <string_view>
#include <type_traits>
#include <utility>

#include "gamecore/config/table.h"

namespace gameconfig {

enum class CellType { whole, longWhole, fraction, yesNo, text };

struct RowField {
  std::string_view name;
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

template <class Row>
extern const Row sample;

template <auto field>
constexpr std::string_view spelling() {
  return __PRETTY_FUNCTION__;
}

/// The compiler spells a pointer to a field with the field's name at its end.
template <class Row, std::size_t index>
constexpr std::string_view fieldName() {
  constexpr auto text = spelling<&boost::pfr::get<index>(sample<Row>)>();
  constexpr auto pointer = text.substr(0, text.find_first_of(")]", text.find("sample<")));
  return pointer.substr(pointer.find_last_of(":.") + 1);
}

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

template <class Row, std::size_t... index>
std::array<RowField, sizeof...(index)> fieldsOf(std::index_sequence<index...>) {
  const auto place = [](const auto& field) {
    return static_cast<std::size_t>(reinterpret_cast<const std::byte*>(&field) -
                                    reinterpret_cast<const std::byte*>(&blank<Row>));
  };
  return {RowField{fieldName<Row, index>(), cellType<boost::pfr::tuple_element_t<index, Row>>(),
                   place(boost::pfr::get<index>(blank<Row>))}...};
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
