// Maps as the player meets them: names, arrival tiles and what the screen does there. Every map that the
// server can send the player to has a row.
#pragma once
#include "gamecore/config/lookup.h"

/// The column index: what the screen does on the map. Most maps are ordinary.
namespace MapStyle {
inline constexpr int bosses = 1, bosses2 = 99;
inline constexpr int mine = 55;
inline constexpr int selfPlayed = 98;  // idle stages and mirror fights
inline constexpr int secretRealm = 101;
}  // namespace MapStyle

struct MapClientVoRow {
  int mapId;
  std::string_view mapName;
  std::string_view mapUrl;  // folder of the map's pictures
  int index;                // a MapStyle
  int turnMapAble;          // lowest character level; 0 none
  int liveMapX;             // the tile where players arrive
  int liveMapY;
  int isAutoFight;           // seconds until fighting starts by itself; 0 never
  std::string_view tipDesc;  // shown on arrival; "0" none
  bool isAnonymous;
  int relivetime;                // seconds of the revival countdown; 0 no death panel here
  int isRandEnter;               // 1 the server picks the arrival tile
  std::string_view carryRandom;  // where random monsters are sought: see randomAreas
  bool isHideActIcon;            // folds the rows of activity icons away
  bool canSearchPath;
  int fbType;                    // 1 an instance of the class that its index names
  std::string_view s5_musicSrc;  // "music/<name>.mp3"; "" or "0" silence
  bool isShowTitle;
  std::string_view varyBossMap;   // mutant bosses on the map window: see mapMarks
  int cishu;                      // 0 counts free revivals on the spot, else they cost nothing here
  std::string_view wuqi;          // weapons by class that disguise players: see forClass; "0" none
  std::string_view yifu;          // clothes, likewise
  std::string_view fashion_wing;  // "" keeps the wing, else the wing that is shown
  std::string_view role_name;     // a name that hides the player's own; "" none
  int isHideTitle;
  std::string_view role_name2;  // the same for the other set of players
  int isHideTitle2;
  int isChangeSkin;                       // 1 the disguise above applies
  std::string_view show_little_map_name;  // places on the map window: see mapMarks
  int npcID;                              // lets players in; 0 none
  int monsterDiedEff;                     // 1 a star flies to the idle panel for every kill
  int set;                                // 1 the health protection works here
  int enter_tips;                         // 1 "进入" and the name are shown on arrival
};

namespace gameconfig {

extern const Table<&MapClientVoRow::mapId> mapClientVO;

}  // namespace gameconfig
