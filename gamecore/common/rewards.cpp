/*
 * Turns reward cells and gift packs of the game data into lists of entries or goods. parseReward
 * and the gift functions fit entries to the main role or a hero, while goodsOf, createGoodsModel
 * and changeReward build the models that item cells show.
 */
#include "gamecore/common/rewards.h"

#include <algorithm>

#include "gamecore/config/tables/gift.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/my_role.h"

namespace GameUtil {

std::vector<gameconfig::Reward> parseReward(std::string_view cell) {
  std::vector<gameconfig::Reward> entries = gameconfig::rewards(cell);
  const auto& heroes = HeroList::getInstance().hero_list;
  for (gameconfig::Reward& entry : entries) {
    // Entries without an item for the other sex are the same for everybody and stay as they are.
    if (entry.itemOfOtherSex == 0) continue;
    const auto hero = heroes.find(entry.hero);
    // An entry for a hero whom the player lacks falls back to the sex and class of the main role.
    const bool known = entry.hero != 0 && hero != heroes.end();
    const int sex = known ? hero->second.base.sex : myRole.sex;
    entry.category = known ? hero->second.base.category : myRole.category;
    // The first item is for sex 1; any other sex gets the second.
    if (sex != 1) entry.item = entry.itemOfOtherSex;
  }
  return entries;
}

std::vector<gameconfig::Reward> getGiftItem(int giftId) {
  return gameconfig::giftItems(giftId, myRole.category);
}

namespace {

std::vector<gameconfig::Reward> contentsOf(std::span<const int> packs, int category) {
  std::vector<gameconfig::Reward> all;
  // Packs are joined in the order given, and an item found in two packs stays as two entries.
  for (const int pack : packs)
    std::ranges::move(gameconfig::giftItems(pack, category), std::back_inserter(all));
  return all;
}

}  // namespace

std::vector<gameconfig::Reward> getGiftGoodsIdByGiftId(std::span<const int> giftIds) {
  constexpr int everybody = 0;
  return contentsOf(giftIds, everybody);
}
std::vector<gameconfig::Reward> getGiftByCategory(std::span<const int> giftIds) {
  return contentsOf(giftIds, myRole.category);
}

std::vector<std::vector<std::int64_t>> splitConfigTable(std::string_view cell) {
  std::size_t width = 0;
  for (std::size_t at = 0; at < cell.size(); ++at)
    width += cell[at] == '}' && (at == 0 || cell[at - 1] != '}');
  std::vector<std::vector<std::int64_t>> rows;
  for (const std::int64_t number : gameconfig::numbers(cell)) {
    if (rows.empty() || rows.back().size() == width) rows.emplace_back();
    rows.back().push_back(number);
  }
  return rows;
}

// Digits only: an empty text, a sign or a decimal point gives false.
bool isStrNum(std::string_view text) {
  return !text.empty() && text.find_first_not_of("0123456789") == std::string_view::npos;
}

}  // namespace GameUtil

namespace FunctionUtil {
namespace {

GoodsPtr newGoods(std::int64_t typeId, std::int64_t num) {
  return std::make_shared<GoodsModel>(static_cast<int>(typeId), static_cast<double>(num));
}

}  // namespace

GoodsPtr createGoodsModel(const gameconfig::Braces& entry) {
  // A place beyond the end reads as 0, so a short entry still makes a model.
  const auto number = [&entry](std::size_t place) {
    return place < entry.items.size() ? entry.items[place].number : 0;
  };
  GoodsPtr goods = newGoods(number(0), number(1));
  // A third item binds the goods by being there, whatever its value.
  goods->bind = entry.items.size() > 2;
  return goods;
}

GoodsPtr changeReward(std::string_view cell) {
  std::vector<std::int64_t> numbers = gameconfig::numbers(cell);
  // Fills missing numbers with 0 and cuts off those after the second, so both reads below stay in
  // range.
  numbers.resize(2);
  return newGoods(numbers[0], numbers[1]);
}

}  // namespace FunctionUtil

// Keeps order and length, one model per entry, so a place in the result matches the same place in
// the rewards.
std::vector<GoodsPtr> goodsOf(const std::vector<gameconfig::Reward>& rewards) {
  std::vector<GoodsPtr> goods;
  for (const gameconfig::Reward& entry : rewards)
    goods.push_back(std::make_shared<GoodsModel>(entry.item, static_cast<double>(entry.num)));
  return goods;
}
