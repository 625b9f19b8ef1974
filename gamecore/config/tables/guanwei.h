// Official ranks.
#pragma once
#include "gamecore/config/lookup.h"

struct GuanweiRow {
  int id;  // the key
  int level;
  int star;
  std::string_view name;
  int need_exp;                  // prestige to reach it
  int min_attack, max_attack;    // physical attack, of class 1
  int min_magic, max_magic;      // magic attack, of class 2
  int min_daoshu, max_daoshu;    // Taoist attack, of class 3
  int min_defence, max_defence;  // against physical attacks
  int min_mofang, max_mofang;    // against magic
  int pk_amplify;                // ten-thousandths
  int icon;                      // icon/goods/<number>.png
};

namespace gameconfig {

extern const Table<&GuanweiRow::id> guanweiRows;

inline const RowBy<&GuanweiRow::level, &GuanweiRow::star> guanwei{guanweiRows};

}  // namespace gameconfig
