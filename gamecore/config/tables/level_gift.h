// Gifts for reaching a level. The live server gives none at present.
#pragma once
#include "gamecore/config/table.h"

struct LevelGiftRow {
  int id;                      // named in the claim
  std::string_view text_1;     // what the gift says
  int fetch_level;             // a level, or a number of days
  bool is_acc_login;           // fetch_level counts days of logging in
  std::string_view showimg_1;  // "#levelgift/<name>.png" by class
  std::string_view showimg_2;
  std::string_view showimg_3;
  int show_effect;  // where the claimed gift flies: 0 nowhere, 1 lower right, 2 lower left
  // window that the claim opens: 1 seven-day login, 2 open-server events, 3 war god, else none
  int eventType;
};

namespace gameconfig {

extern const Table<&LevelGiftRow::id> level_gift;

}  // namespace gameconfig
