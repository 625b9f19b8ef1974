/*
 * Compares what a player owned before and after a touch, and reports each loss whose amount is not
 * to be read in the given texts. A Purse is a snapshot of numbers, so one taken earlier doesn't
 * change with the player; unshownPrices() takes two of them and lets names() look for the amount.
 */
#include "tests/support/purse.h"

#include <cctype>

#include <fmt/format.h>

#include "gamecore/common/formats.h"
#include "gamecore/config/tables/item_vo.h"
#include "practice/rules.h"

namespace {

/// The amount as a number of its own: 60 stands neither in 600 or 60万, nor in 60级 or 60:00.
bool names(std::string_view text, std::string_view amount) {
  const auto continues = [](std::string_view rest) {
    constexpr std::array others = {"万", "亿", "级", "转", "阶", "星", "天",
                                   "时", "分", "秒", "ms", "%",  ":"};
    return !rest.empty() && (std::isdigit(static_cast<unsigned char>(rest[0])) || rest[0] == '.' ||
                             std::ranges::any_of(others, [&](auto& unit) { return rest.starts_with(unit); }));
  };
  // Goes on after a failed place, as a later one may fit: in "600 60" the first is followed by a
  // digit, the second stands alone.
  for (std::size_t at = text.find(amount); at != std::string_view::npos; at = text.find(amount, at + 1))
    if ((at == 0 || !std::isdigit(static_cast<unsigned char>(text[at - 1]))) &&
        !continues(text.substr(at + amount.size())))
      return true;
  return false;
}

}  // namespace

Purse::Purse(practice::Player& player)
    : ingots(practice::owned(player, practice::anyGold(0))),
      coins(practice::owned(player, practice::anySilver(0))) {
  // A type can lie in several stacks, which are added up.
  for (const p_goods& item : practice::bagOf(player).goods)
    items[item.typeid_] += static_cast<std::int64_t>(item.num);
}

std::vector<std::string> unshownPrices(const Purse& before, const Purse& after,
                                       const std::vector<std::string>& texts) {
  std::vector<std::string> prices;
  const auto compare = [&](std::int64_t had, std::int64_t has, std::string_view what) {
    if (has >= had) return;
    // Either form on the screen will do, the exact figures or the shortened one.
    const std::string figures = std::to_string(had - has), rounded = GameUtil::expToOther(had - has);
    if (std::ranges::none_of(texts, [&](auto& text) { return names(text, figures) || names(text, rounded); }))
      prices.push_back(figures + std::string(what));
  };
  compare(before.ingots, after.ingots, "元宝");
  compare(before.coins, after.coins, "金币");
  // Goes by what was there before, so new types don't matter and a type that is gone counts as 0
  // left.
  for (const auto& [type, count] : before.items) {
    const std::int64_t left = after.items.contains(type) ? after.items.at(type) : 0;
    // Losing a single one passes: from 5 to 4 is no price, but from 5 to 3 the texts must say 2.
    if (left < count - 1) compare(count, left, gameconfig::itemVO[type]->name);
  }
  return prices;
}
