// Articles by players for players.
#pragma once
#include "gamecore/config/table.h"

struct GonglueRow {
  int xuhao;
  int open_day;  // server day
  int grade;
  int level;
  gameconfig::Numbered<std::string_view, 5> item;  // for reading: item id and count joined by |; "0" none
  std::string_view zhiye;                          // class and sex of the author
  int sex;
  std::string_view name;
  std::string_view day;
  std::string_view title;  // rich text
  std::string_view dec;
};

namespace gameconfig {

extern const Table<&GonglueRow::xuhao> gonglue;

}  // namespace gameconfig
