// The families of items, by their kind in the item table; the slots that equipment is worn in have the same
// numbers.
#pragma once
#include <algorithm>
#include <initializer_list>

namespace itemKind {

constexpr bool isFuwenEquip(int kind) { return kind >= 151 && kind <= 158; }       // runes
constexpr bool isChuanshiEquip(int kind) { return kind >= 1101 && kind <= 1110; }  // heirlooms
constexpr bool isShenzhuang(int kind) { return kind >= 2101 && kind <= 2110; }     // myth
constexpr bool isThunderEquip(int kind) { return kind >= 3101 && kind <= 3110; }   // purgatory

inline constexpr int chuanshiStone = 302, specialStone = 298, gift = 205;
inline constexpr int julingzhu = 612, neigongyu = 613;  // orbs that fill up with experience, inner power

constexpr bool isOneOf(int number, std::initializer_list<int> numbers) {
  return std::ranges::find(numbers, number) != numbers.end();
}

}  // namespace itemKind

namespace GameUtil {

constexpr bool isGoodEquip(int kind) { return kind == 101; }                 // a weapon
constexpr bool isGoodClothes(int kind) { return kind == 102; }               // armour
constexpr bool isGoodFeats(int kind) { return kind >= 111 && kind <= 120; }  // of merit
constexpr bool isAlchemyType(int kind) { return kind >= 101 && kind <= 120; }
constexpr bool isEsotericaType(int kind) { return kind >= 7001 && kind <= 7003; }  // secret books
constexpr bool isEquipToken(int kind) { return itemKind::isOneOf(kind, {170, 801, 802}); }

/// Equipment that the forge has nothing to do with.
constexpr bool isExceptEquipInForge(int kind) {
  return itemKind::isOneOf(kind, {121, 122, 123, 124, 125, 127, 139, 140, 141, 147, 148, 149,
                                  150, 151, 152, 170, 171, 172, 173, 174, 175, 176, 177, 178});
}

// Single item types.
constexpr bool isGoodMedicine(int typeId) { return itemKind::isOneOf(typeId, {601002, 601006, 601010}); }
constexpr bool isGoodMedicineBag(int typeId) { return itemKind::isOneOf(typeId, {601003, 601007, 601011}); }
constexpr bool isGoodOneYuan(int typeId) { return typeId == 404001; }
constexpr bool isGoodSpecialYuan(int typeId) { return typeId == 404009; }

}  // namespace GameUtil
