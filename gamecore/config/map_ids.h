// The maps that several features know. A map that matters to one feature alone is named there.
#pragma once

namespace MapId {

inline constexpr int village = 100003;       // 红叶小镇: characters begin here
inline constexpr int tradeCity = 100001;     // 商业都市: the home of those who have left the village
inline constexpr int fortressCity = 100002;  // 城塞都市: worship and sieges; many instances end here
inline constexpr int oreCave = 900001;       // 大地裂缝: ore is dug here
inline constexpr int royalPalace = 105320;   // the royal siege is about it

// Instances
inline constexpr int guardDungeon = 52102;  // nobody casts by hand
inline constexpr int silverInstance = 530001;
inline constexpr int treasureRoom = 300003;  // under the cross-server island
inline constexpr int jialanTemple = 780002;  // its bosses give tokens

// Activities and contests
inline constexpr int royalTomb = 10533;
inline constexpr int trioArena = 11001;   // three against three
inline constexpr int chestArena = 12004;  // players of several servers open chests
inline constexpr int peakArena = 12005;   // without a shop
inline constexpr int secretTrial = 65001;
inline constexpr int survivorArena = 66001;
inline constexpr int nightBattle = 840001;
inline constexpr int gatheringValley = 500000;  // a family's chests
inline constexpr int demonHunt = 640011;        // of a family's team

}  // namespace MapId
