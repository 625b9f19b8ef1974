// Settings of the chat.
#pragma once
#include "gamecore/config/table.h"

struct ChatConfigRow {
  std::string_view key;
  std::string_view value;  // a whole number
};

namespace gameconfig {

extern const Table<&ChatConfigRow::key> chat_config;

}  // namespace gameconfig
