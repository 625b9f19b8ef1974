// The waves of the guard instance. Their number is all that the client shows.
#pragma once
#include "gamecore/config/lookup.h"

struct MonsterWaveRow {
  int serial;
  int mapid;
};

namespace gameconfig {

extern const Table<&MonsterWaveRow::serial> monsterWave;

inline const ListBy<&MonsterWaveRow::mapid> wavesOfMap{monsterWave};

}  // namespace gameconfig
