// Everything that the server spawns as a monster: beasts and bosses, and also what players gather, escort or
// summon.
#pragma once
#include "gamecore/config/table.h"

struct MonsterVoRow {
  int typeid_;
  // 1 ordinary, 10 war god and 11 decoy (both look like players), 12 the family's, 14 a summoned pet
  int type;
  std::string_view displayName;
  int displayColor;           // quality colour of the name from 2 on; 6 a boss
  int bossType;               // 0 no boss
  std::string_view npcPicId;  // an animation, or for those who look like players see figureOf
  int level;
  std::int64_t hp;
  int minAttack;
  int maxAttack;
  int max_defence;
  int max_magic_def;
  std::string_view skills;       // ids joined by |; "0" none
  int rebirthTime;               // seconds
  std::string_view findMapName;  // the map where it is found
  int findXPos;
  int findYPos;
  std::int64_t exp;
  std::string_view soundbirth, soundAttack, soundBeAttack;  // "sounds/<id>.mp3"; "0" silence
  std::string_view DropShowId;                              // what it may drop: see itemsBySex
  int showoff_icon;                                         // 1 choosing it opens the target panel
  std::string_view npcheadpicId;                            // "icon/head/boss/<id>.png"; "0" none
  int hide;                                                 // 0 unseen while the player hides monsters
  std::string_view monster_title;                           // an effect above the name; "" or "0" none
};

namespace gameconfig {

extern const Table<&MonsterVoRow::typeid_> monsterVO;

}  // namespace gameconfig
