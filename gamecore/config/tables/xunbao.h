// The pool of the treasure hunt. The server draws from it; the client shows what the server lists.
#pragma once
#include "gamecore/config/table.h"

struct XunbaoRow {
  std::string_view name;  // the key
  int typeid_;
  int weight_0;  // on ordinary days
  int num;
  int broadcast;  // above 0: a find is announced to the whole server
};

namespace gameconfig {
extern const Table<&XunbaoRow::name> xunbao;
}  // namespace gameconfig
