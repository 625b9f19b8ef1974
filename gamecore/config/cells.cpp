/*
 * Turns the text of table cells into values in two ways: by splitting at a separator, and by
 * collecting runs of digits while skipping whatever stands between. The inner readers take their
 * view by reference and eat from its front, so it is the cursor that loops and recursion share.
 * Signs and points are skipped too: "-5" reads as 5. Returned views point into the caller's text,
 * which must outlive them.
 */
#include "gamecore/config/cells.h"

#include <charconv>

namespace gameconfig {
namespace {

bool isDigit(char letter) { return letter >= '0' && letter <= '9'; }

// Tests the whole cell: "0|5" still has two pieces.
bool isNothing(std::string_view cell) { return cell.empty() || cell == "0"; }

/// Takes the next run of digits off the front. A number that no column can hold counts as none.
std::optional<std::int64_t> nextNumber(std::string_view& rest) {
  while (!rest.empty()) {
    if (!isDigit(rest.front())) {
      rest.remove_prefix(1);
      continue;
    }
    std::int64_t number = 0;
    const auto [end, error] = std::from_chars(rest.data(), rest.data() + rest.size(), number);
    // On overflow from_chars still points behind the whole run, so the number is dropped and the
    // search goes on: "99999999999999999999,7" gives 7.
    rest.remove_prefix(end - rest.data());
    if (error == std::errc()) return number;
  }
  return std::nullopt;
}

// Each opening brace starts a recursive call on the same view, and the closing one returns to the
// caller, which goes on behind it. The end of the text closes whatever is still open. `depth`
// bounds the recursion.
std::vector<Braces> bracesUpTo(std::string_view& rest, int depth) {
  std::vector<Braces> items;
  while (!rest.empty()) {
    const char letter = rest.front();
    if (letter == '}' || letter == ']') {
      rest.remove_prefix(1);
      return items;
    }
    if ((letter == '{' || letter == '[') && depth > 0) {
      rest.remove_prefix(1);
      items.push_back({.items = bracesUpTo(rest, depth - 1)});
    } else if (isDigit(letter)) {
      if (const auto number = nextNumber(rest)) items.push_back({.number = *number});
    } else {
      rest.remove_prefix(1);
    }
  }
  return items;
}

/// Entries end at a bar, or between "}" and "{" where they stand in a row.
std::vector<std::string_view> rewardEntries(std::string_view cell) {
  std::vector<std::string_view> entries;
  for (const std::string_view piece : pieces(cell)) {
    std::string_view rest = piece;
    for (auto end = rest.find("},{"); end != std::string_view::npos; end = rest.find("},{")) {
      entries.push_back(rest.substr(0, end));
      // Leaves the "{" of the next entry in place. The "}" cut off before it doesn't matter, since
      // entries are read by their digits.
      rest.remove_prefix(end + 2);
    }
    entries.push_back(rest);
  }
  return entries;
}

}  // namespace

std::vector<std::string_view> pieces(std::string_view cell, char separator) {
  std::vector<std::string_view> found;
  if (isNothing(cell)) return found;
  for (;;) {
    const auto end = cell.find(separator);
    found.push_back(cell.substr(0, end));
    if (end == std::string_view::npos) return found;
    cell.remove_prefix(end + 1);
  }
}

std::vector<std::int64_t> numbers(std::string_view cell) {
  std::vector<std::int64_t> found;
  if (isNothing(cell)) return found;
  while (const auto number = nextNumber(cell)) found.push_back(*number);
  return found;
}

std::string_view forClass(std::string_view cell, int category) {
  const auto all = pieces(cell);
  if (all.size() == 1) return all.front();
  // Class 0 wraps round to a huge place, fails the test below and gets an empty view, like a class
  // beyond the last piece.
  const auto place = static_cast<std::size_t>(category - 1);
  return place < all.size() ? all[place] : std::string_view{};
}

std::vector<Braces> braces(std::string_view cell) {
  constexpr int deepest = 16;
  return isNothing(cell) ? std::vector<Braces>{} : bracesUpTo(cell, deepest);
}

std::vector<Reward> rewards(std::string_view cell) {
  std::vector<Reward> found;
  for (std::string_view entry : rewardEntries(cell)) {
    Reward reward;
    constexpr std::string_view clothes = "clothes";
    const auto word = entry.find(clothes);
    if (word != std::string_view::npos) {
      entry.remove_prefix(word + clothes.size());
      // A digit right behind the word is the hero: "{clothes2,{1021101,10211012,1}}" sets 2. It
      // must be eaten here, or it would count as the first field.
      if (!entry.empty() && isDigit(entry.front())) reward.hero = static_cast<int>(*nextNumber(entry));
    }
    const auto fields = numbers(entry);
    const auto field = [&](std::size_t place) { return place < fields.size() ? fields[place] : 0; };
    if (word != std::string_view::npos) {
      reward.item = static_cast<int>(field(0));
      reward.itemOfOtherSex = static_cast<int>(field(1));
      reward.num = field(2);
    } else {
      constexpr int highestClass = 3;
      // A first number up to 3 is a class and shifts the others by one place. "{2,1012012,1}"
      // gives class 2, item 1012012, count 1; "{22700101,3}" starts above 3, so the item is field
      // 0 and the count field 1.
      const bool hasClass = field(0) <= highestClass;
      if (hasClass) reward.category = static_cast<int>(field(0));
      reward.item = static_cast<int>(field(hasClass));
      reward.num = field(hasClass + 1);
    }
    if (reward.item != 0) found.push_back(reward);
  }
  return found;
}

std::vector<ItemBySex> itemsBySex(std::string_view cell) {
  std::vector<ItemBySex> found;
  for (const std::string_view piece : pieces(cell)) {
    const auto ids = numbers(piece);
    if (!ids.empty()) found.push_back({static_cast<int>(ids.front()), static_cast<int>(ids.back())});
  }
  return found;
}

std::vector<Tile> tiles(std::string_view cell) {
  std::vector<Tile> found;
  const auto all = numbers(cell);
  // An odd number at the end has no partner and is dropped: "38,58,9" is one tile.
  for (std::size_t at = 0; at + 1 < all.size(); at += 2) {
    found.push_back({static_cast<int>(all[at]), static_cast<int>(all[at + 1])});
  }
  return found;
}

std::optional<Range> range(std::string_view cell) {
  const auto ends = numbers(cell);
  if (ends.empty()) return std::nullopt;
  // A single number is both ends, so "50" holds 50 alone.
  return Range{ends.front(), ends.back()};
}

bool openOn(std::string_view cell, int day, bool merged) {
  const auto days = range(cell);
  if (!days) return true;
  // With "4|0" day 3 is closed and day 4 open, while a merged server has it on either day.
  if (days->last == 0) return merged || day >= days->first;
  return !merged && days->holds(day);
}

std::optional<Date> date(std::string_view cell) {
  const auto parts = numbers(cell);
  if (parts.size() < 3) return std::nullopt;
  return Date{static_cast<int>(parts[0]), static_cast<int>(parts[1]), static_cast<int>(parts[2])};
}

std::optional<int> clock(std::string_view cell) {
  const auto parts = numbers(cell);
  if (parts.size() < 2) return std::nullopt;
  // "9:30" is 9 * 3600 + 30 * 60 = 34200.
  return static_cast<int>(parts[0] * 3600 + parts[1] * 60 + (parts.size() > 2 ? parts[2] : 0));
}

}  // namespace gameconfig
