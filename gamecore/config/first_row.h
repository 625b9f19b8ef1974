// For tables that hold one row of settings.
#pragma once
#include "gamecore/config/table.h"

namespace gameconfig {

/// Throws when the table is empty.
template <class Row>
const Row& firstRow(const Rows<Row>& table) {
  return presentRow(table, table.size() > 0 ? table.begin() : nullptr);
}

}  // namespace gameconfig
