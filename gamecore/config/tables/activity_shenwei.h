// The layers of the layered dungeon.
#pragma once
#include "gamecore/config/lookup.h"

struct ActivityShenweiRow {
  int layer;  // 1 to 11
  int mapId;
  int bossId;
  int pass_id;  // the item that opens the next layer; 0 on the last
  int need_pass_num;
  int item1;  // rewards of entering the next layer
  int num1;
  int item2;
  int num2;
  int npcId;  // leads here from the layer below; 0 on the first
};

namespace gameconfig {

extern const Table<&ActivityShenweiRow::layer> activity_shenwei;

inline const RowBy<&ActivityShenweiRow::mapId> shenweiByMap{activity_shenwei};

}  // namespace gameconfig
