// The pages of the festival window.
#pragma once
#include "gamecore/config/lookup.h"

struct JieriClientRow {
  int numberid;
  int big_type;           // 1 celebration, 2 server merge
  int sub_type;           // kind of page
  std::string_view name;  // label of the tab
  std::string_view ad2;   // background "#jieRiAll/<ad2>.png"; "0" none
  std::string_view rule;  // "0" none; "gold" in it stands for the threshold of the wealth ranking
};

namespace gameconfig {

extern const Table<&JieriClientRow::numberid> jieri_client;

inline const RowBy<&JieriClientRow::sub_type> qing_dian{
    jieri_client, {.where = [](const JieriClientRow& row) { return row.big_type == 1; }}};
inline const RowBy<&JieriClientRow::sub_type> he_fu{
    jieri_client, {.where = [](const JieriClientRow& row) { return row.big_type == 2; }}};

}  // namespace gameconfig
