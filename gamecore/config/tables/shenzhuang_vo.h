// The deify suit: what a piece of ordinary equipment gains by being deified, and what ten such pieces give.
#pragma once
#include "gamecore/config/table.h"

struct ShenzhuangVoRow {
  int name;                                  // the key: the item type of the piece
  int level;                                 // the suit level that it stands for
  int item1, num1;                           // the material, and how much of it
  int gold;                                  // ingots for each one that is missing
  int zhuangbeipower, wuqipower, yifupower;  // together the combat power that it gains
  int attack, magic, daoshu, defence, mofang;
  int zhanshiHP, fashiHP, daoshiHP;  // life of the classes 1, 2 and 3
  int mp;
};

struct ShenzhuangTaozhuangVoRow {
  int level;            // the key
  int taozhuangpower;   // combat power
  int baojizhi, baoji;  // critical damage and rate
};

namespace gameconfig {

extern const Table<&ShenzhuangVoRow::name> shenzhuangVO;
extern const Table<&ShenzhuangTaozhuangVoRow::level> shenzhuang_taozhuangVO;

}  // namespace gameconfig
