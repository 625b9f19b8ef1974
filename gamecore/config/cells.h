// The small forms in which text cells of the tables hold lists, rewards, places and times, one reader each.
// "0" and an empty cell hold nothing, in every form; what a reader does not understand it leaves out.
#pragma once
#include <array>
#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

namespace gameconfig {

/// What stands between the separators: "link|11|1" is three pieces, and so is "||".
std::vector<std::string_view> pieces(std::string_view cell, char separator = '|');

/// Every run of digits, whatever stands between: "{25115005,30}", "1|2|3", "[{8,10}]".
std::vector<std::int64_t> numbers(std::string_view cell);

/// The piece of a class (1 to 3) of a cell that holds one for each; a cell without bars serves every class.
std::string_view forClass(std::string_view cell, int category);

/// An item of a nested list: a number, or what a pair of braces or brackets holds.
struct Braces {
  std::int64_t number = 0;
  std::vector<Braces> items;
};
/// "{20000401,1},{21000111,200}" is two lists of two numbers.
std::vector<Braces> braces(std::string_view cell);

/// One item of a reward, a pack's contents or a cost.
struct Reward {
  int category = 0;  // the class that gets it, 0 for everybody; in some cost cells the currency
  int item = 0;      // in such cost cells the amount
  std::int64_t num = 0;
  int itemOfOtherSex = 0;  // clothes only: `item` is for sex 1, this one for every other sex
  int hero = 0;            // clothes only: whose sex and class count, 0 the main role, else hero 1 or 2
};
/// "{22700101,3}|{2,1012012,1}|{clothes,{1021101,10211012,1}}": item and count, class, item and count, or
/// clothes. Entries may also be joined as in "{22700101,3},{2,1012012,1}".
std::vector<Reward> rewards(std::string_view cell);

/// An item that may look different for the sexes: "1021010_10210102", or one id for both.
struct ItemBySex {
  int item = 0;
  int itemOfOtherSex = 0;
  int of(int sex) const { return sex == 1 ? item : itemOfOtherSex; }
};
/// Such items, joined by "|".
std::vector<ItemBySex> itemsBySex(std::string_view cell);

struct Tile {
  int x = 0, y = 0;
  bool operator==(const Tile&) const = default;
};
/// Pairs of numbers in any dress: "38,58", "9|30", "{79,62}|{80,62}".
std::vector<Tile> tiles(std::string_view cell);

/// Lowest and highest value, both included: "1,49", "50|59".
struct Range {
  std::int64_t first = 0, last = 0;
  bool holds(std::int64_t value) const { return first <= value && value <= last; }
};
std::optional<Range> range(std::string_view cell);

/// Days counted from the server's opening, its first day being 1: "4|8", and without an end "4|0". A merged
/// server has all the open-ended offers and none of the others.
bool openOn(std::string_view cell, int day, bool merged);

/// "{2019,2,8}", "2017/6/19".
struct Date {
  int year = 0, month = 0, day = 0;
  auto operator<=>(const Date&) const = default;
};
std::optional<Date> date(std::string_view cell);

/// Seconds since midnight: "10:00:00", "9:30".
std::optional<int> clock(std::string_view cell);

}  // namespace gameconfig
