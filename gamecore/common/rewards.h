// What rewards, packs and costs hold, as cells of the game data write them.
//
//   newRewardRow(goodsOf(GameUtil::parseReward(row.reward)))
//
// Cells with a form of their own are read with gamecore/config/cells.h.
#pragma once
#include <span>
#include <string_view>
#include <vector>

#include "gamecore/config/cells.h"
#include "gamecore/stores/goods_model.h"

namespace GameUtil {

/// The entries of a reward cell, with clothes chosen for the character who gets them: `category` is then that
/// character's class.
std::vector<gameconfig::Reward> parseReward(std::string_view cell);

/// What a gift pack holds for the player. Nothing: there is no such pack.
std::vector<gameconfig::Reward> getGiftItem(int giftId);
/// What several packs hold for everybody, and what they hold for the player.
std::vector<gameconfig::Reward> getGiftGoodsIdByGiftId(std::span<const int> giftIds);
std::vector<gameconfig::Reward> getGiftByCategory(std::span<const int> giftIds);

/// Every number in the cell: "{25115005,30}" holds two.
inline std::vector<std::int64_t> parseConfigStr(std::string_view cell) { return gameconfig::numbers(cell); }
inline std::vector<std::int64_t> getNumberFromStr(std::string_view cell) { return gameconfig::numbers(cell); }
/// The numbers of the cell in rows, which are as long as the cell has groups in braces.
std::vector<std::vector<std::int64_t>> splitConfigTable(std::string_view cell);
bool isStrNum(std::string_view text);

}  // namespace GameUtil

namespace FunctionUtil {

/// The items of a list of groups: "{20000401,1},{21000111,200}" holds two of two numbers.
inline std::vector<gameconfig::Braces> changeAwardConfig(std::string_view cell) {
  return gameconfig::braces(cell);
}
/// The item of such a group: its type, how many, and with a third entry bound.
GoodsPtr createGoodsModel(const gameconfig::Braces& entry);
/// "20000401|1"
GoodsPtr changeReward(std::string_view cell);

}  // namespace FunctionUtil

/// Items as a window shows them before anybody owns them.
std::vector<GoodsPtr> goodsOf(const std::vector<gameconfig::Reward>& rewards);
