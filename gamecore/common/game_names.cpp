/*
 * Turns ids and codes of the game data into the words and icon paths that the interface shows. The
 * name lookups share one template that reads a single column of a config table and answers with an
 * empty view when the row is missing. Icons of prices go through the same currency list that names
 * the currencies, and the attribute tests compare a key with fixed lists.
 */
#include "gamecore/common/game_names.h"

#include <fmt/format.h>

#include <algorithm>

#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/config/tables/ronglian.h"

namespace GameUtil {
namespace {

template <auto name, class Table>
std::string_view nameIn(const Table& table, int id) {
  // The column is a template argument, a pointer to a member of the row. The result is a view into
  // the row's own text, so it must not outlive the table's data.
  const auto* row = table[id];
  return row ? row->*name : std::string_view();
}

bool isOneOf(std::string_view key, std::initializer_list<std::string_view> keys) {
  return std::ranges::find(keys, key) != keys.end();
}

}  // namespace

// --- Names ---

std::string_view getNpcName(int npcId) { return nameIn<&NpcBaseVoRow::name>(gameconfig::npcBaseVo, npcId); }
std::string_view getMonsterName(int typeId) {
  return nameIn<&MonsterVoRow::displayName>(gameconfig::monsterVO, typeId);
}
std::string_view getMapName(int mapId) {
  return nameIn<&MapClientVoRow::mapName>(gameconfig::mapClientVO, mapId);
}
std::string_view getItemName(int typeId) { return nameIn<&ItemVoRow::name>(gameconfig::itemVO, typeId); }

std::string getNameWithRonglian(std::string_view name, int ronglianId) {
  // An id of 0 or less means no grade, and the table is not asked. Without a grade the name is
  // returned unchanged.
  const RonglianRow* grade = ronglianId > 0 ? gameconfig::ronglian[ronglianId] : nullptr;
  return grade ? fmt::format("{}·{}", grade->name, name) : std::string(name);
}

std::string getNameWithSuit(std::string_view name, bool isSuit) {
  return fmt::format("{}{}", isSuit ? "【神】" : "", name);
}

std::string_view getAttackName(int category) {
  constexpr std::string_view names[] = {"攻击", "魔法", "道术"};
  // Categories count from 1 and the array from 0: category 2 reads names[1], "魔法".
  return category >= 1 && category <= 3 ? names[category - 1] : "";
}

// --- Currencies ---

std::string_view getPriceImage(int currency) {
  // Currency 5 shares the icon of currency 4. A number that the list does not know, such as 0 or
  // 9, gets the silver icon.
  const auto money = turnMoneyTypeToStr(currency == 5 ? 4 : currency);
  return money ? money->icon : "#common/silver.png";
}

std::optional<MoneyType> turnMoneyTypeToStr(int moneyType) {
  static constexpr MoneyType types[] = {{"金币", "#common/silver.png"},
                                        {"元宝", "#common/gold.png"},
                                        {"绑金", "#common/bsilver.png"},
                                        {"绑元", "#common/bgold.png"}};
  // Must come before the indexing below; 4 is the last valid number and reads types[3].
  if (moneyType < 1 || moneyType > 4) return std::nullopt;
  return types[moneyType - 1];
}

// --- Attributes ---

bool isPropertyType(std::string_view key) {
  // Keys must match exactly: "max_attack" is in this list and "attack" is not, while isMinMax has
  // it the other way round.
  return isOneOf(key, {"max_attack", "max_magic", "defence", "magic_defence", "fury", "deadly", "broken",
                       "shield", "worsen", "counter"});
}

bool isMinMax(std::string_view key) {
  return isOneOf(key, {"attack", "defence", "mofang", "daoshu", "magic"});
}

}  // namespace GameUtil
