// Buffs, as their icons and tips show them. What they do is the server's affair.
#pragma once
#include "gamecore/config/lookup.h"

struct BuffVoRow {
  int buff_id;  // the key
  std::string_view buff_name;
  int buff_type;              // kinds with a meaning for the client stand with the characters on the map
  int duration;               // seconds, 0 without a fixed length
  int attack, magic, daoshu;  // the attack of classes 1, 2 and 3
  int exp_rate;               // per cent more experience of monsters
  int override;               // 4: ask before an item replaces a buff of the same type
  int combatPower;
  std::string_view desc;         // rich text; BUFF_VALUE and exp_add stand for the live value
  std::string_view icon;         // file in buffIcon/
  std::string_view heti_effect;  // animation beside the name, for type 126; "0" none
  int tc_id;                     // status shown, for type 141
  int body_skin;                 // figure that the character turns into, for type 701
};

namespace gameconfig {

extern const Table<&BuffVoRow::buff_id> buffVO;

inline const ListBy<&BuffVoRow::buff_type> buff_type{buffVO, {.order = ascending<&BuffVoRow::buff_id>}};

}  // namespace gameconfig
