// Collection cards.
#pragma once
#include "gamecore/config/lookup.h"

struct TujianBaseRow {
  int type_id;  // the key
  int type;     // the book
  std::string_view name;
  int color;         // quality
  int cost_item_id;  // the item that activates it
  int max_level;     // highest star
};

namespace gameconfig {

extern const Table<&TujianBaseRow::type_id> tujian_base;

inline const ListBy<&TujianBaseRow::type> tujian_base2{tujian_base};
inline const RowBy<&TujianBaseRow::cost_item_id> tujian_base3{tujian_base};

}  // namespace gameconfig
