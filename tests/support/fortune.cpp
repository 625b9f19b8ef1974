/*
 * Boils a player's saved state down to named amounts, so that two moments can be subtracted from
 * each other. fortuneOf has the character write its records as JSON and gathers numbers, scores
 * and items from them; changeBetween puts the difference into words.
 */
#include "tests/support/fortune.h"

#include <fmt/ranges.h>

#include <nlohmann/json.hpp>

#include "gamecore/config/tables/level_vo.h"
#include "practice/player.h"

using nlohmann::json;

namespace {

void countGoods(const json& value, Fortune& fortune) {
  // An item is counted whole and not searched further. Stacks add up: 3 and 2 of type 1110041 give
  // "item 1110041" 5.
  if (value.is_object() && value.contains("typeid") && value.contains("bagid"))
    fortune[fmt::format("item {}", value["typeid"].get<int>())] += value["num"].get<std::int64_t>();
  else if (value.is_structured())
    for (const json& part : value) countGoods(part, fortune);
}

}  // namespace

Fortune fortuneOf(practice::Player& player) {
  json records;
  player.character->transferAll({records, practice::Archive::Mode::write, ""});
  Fortune fortune;
  for (const auto& [name, value] : records["p_role"]["attr"].items())
    if (value.is_number() && name.find("level") == name.npos) fortune[name] = value.get<std::int64_t>();
  // Adds what the lower levels cost, so that a level gained does not look like lost experience. At
  // level 3 with 50 left over, and rows of 100 and 200, the sum is 350.
  for (int level = player.level() - 1; level > 0; --level)
    if (const LevelVoRow* row = gameconfig::levelVO[level]) fortune["exp"] += row->exp;
  if (records.contains("Scores"))
    for (const auto& [type, value] : records["Scores"]["byType"].items())
      fortune["score " + type] = value.get<std::int64_t>();
  countGoods(records, fortune);
  return fortune;
}

std::string changeBetween(const Fortune& before, const Fortune& after, const std::set<std::string>& leftOut) {
  Fortune change = after;
  // Something found only in before starts from zero here, so 3 that are gone show as -3.
  for (const auto& [what, count] : before) change[what] -= count;
  std::vector<std::string> words;
  for (const auto& [what, count] : change)
    if (count != 0 && !leftOut.contains(what)) words.push_back(fmt::format("{} {:+}", what, count));
  return fmt::to_string(fmt::join(words, ", "));
}

std::string write(const Fortune& fortune) { return json(fortune).dump(); }
Fortune readFortune(std::string_view line) { return json::parse(line).get<Fortune>(); }
