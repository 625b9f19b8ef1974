// How things of the game data are called, and in which colours and with which icons they are shown.
#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "gamecore/ui/colors.h"

namespace GameUtil {

// --- Names; "" for what the game data does not have ---
std::string_view getNpcName(int npcId);
std::string_view getMonsterName(int typeId);
std::string_view getMapName(int mapId);
std::string_view getItemName(int typeId);
/// With the grade that smelting gave the item: "卓越·倚天剑".
std::string getNameWithRonglian(std::string_view name, int ronglianId);
/// "【神】倚天剑" for a piece of a suit.
std::string getNameWithSuit(std::string_view name, bool isSuit);
/// What a class attacks with: "攻击", "魔法", "道术".
std::string_view getAttackName(int category);

// --- Colours ---
/// The grade for ui::goodsColor by the `color` of an item type; 0: the type has none.
constexpr int getIndexByItemColor(int color) { return color < 10 ? color : color > 18 ? 9 : color - 9; }
/// For a price or a cost: whether the player has enough.
constexpr Color getColorByCompValue(double needed, double owned, Color enough = ui::color::white,
                                    Color tooLittle = ui::color::red) {
  return owned < needed ? tooLittle : enough;
}

// --- Currencies as shops number them ---
std::string_view getPriceImage(int currency);
struct MoneyType {
  std::string_view name, icon;
};
std::optional<MoneyType> turnMoneyTypeToStr(int moneyType);

// --- Attributes, by their keys in the game data ---
bool isPropertyType(std::string_view key);
/// Shown as a lowest and a highest value.
bool isMinMax(std::string_view key);

}  // namespace GameUtil
