// The families of equipment, by the kind of an item; the slots that it is worn in have the same numbers.
#pragma once

namespace itemKind {

constexpr bool isFuwenEquip(int kind) { return kind >= 151 && kind <= 158; }       // runes
constexpr bool isChuanshiEquip(int kind) { return kind >= 1101 && kind <= 1110; }  // heirlooms
constexpr bool isShenzhuang(int kind) { return kind >= 2101 && kind <= 2110; }     // myth
constexpr bool isThunderEquip(int kind) { return kind >= 3101 && kind <= 3110; }   // purgatory

inline constexpr int chuanshiStone = 302, specialStone = 298, gift = 205;
inline constexpr int julingzhu = 612, neigongyu = 613;  // orbs that fill up with experience, inner power

}  // namespace itemKind
