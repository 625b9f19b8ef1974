// What the seven slots of the furnace are called.
#pragma once
#include <string_view>

/// "" for a number that is no slot.
constexpr std::string_view collegeSlotName(int type) {
  constexpr std::string_view names[] = {"血符", "护盾", "魂珠", "宝石", "", "魔盾", "吊坠", "", "", "玉佩"};
  return type >= 601 && type <= 610 ? names[type - 601] : "";
}
