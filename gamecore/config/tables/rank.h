// The boards of the ranking window.
#pragma once
#include "gamecore/config/lookup.h"

struct RankRow {
  int id;               // orders the boards
  int rank_key;         // the server names the board by it
  int parent_rank_key;  // rank_key of the first board of its group
  std::string_view name;
  std::string_view col2;  // headers of the columns
  std::string_view col3;
  std::string_view col4;
  std::string_view col5;
  int category_col;  // the column that holds classes
  int icon;          // the column that holds suits; 0 none
};

namespace gameconfig {

extern const Table<&RankRow::id> rank;

inline const ListBy<&RankRow::parent_rank_key> rankGroups{rank, {.order = ascending<&RankRow::rank_key>}};

}  // namespace gameconfig
