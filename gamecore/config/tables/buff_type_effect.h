// Words and effects at the moment a buff is gained.
#pragma once
#include "gamecore/config/lookup.h"

struct BuffTypeEffectRow {
  int id;  // the key
  int buff_id;
  int fly_name;                     // floating word: skill/<number>.png, 0 none
  std::string_view st5_effectname;  // effect on the character; "0" none
  bool needMode;                    // the effect is drawn with additive blending
};

namespace gameconfig {

extern const Table<&BuffTypeEffectRow::id> buffTypeEffect;

inline const RowBy<&BuffTypeEffectRow::buff_id> effectOfBuff{buffTypeEffect, {.firstWins = true}};

}  // namespace gameconfig
