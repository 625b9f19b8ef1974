// What the server's answers mean.
#pragma once
#include "gamecore/config/table.h"

struct ErrorCodeRow {
  int codeId;
  std::string_view codeReason;  // |string| and other words between bars are filled in
};

namespace gameconfig {

extern const Table<&ErrorCodeRow::codeId> errorCode;

}  // namespace gameconfig
