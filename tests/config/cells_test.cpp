/*
 * Pins down how the text of a table cell is parsed into lists, nested braces, rewards, items by
 * sex, tiles, dates, clock times and ranges. The inputs cover the several spellings that the
 * parsers accept for one meaning, along with zero, overflowing and unclosed cells.
 */
#include "gamecore/config/cells.h"

#include <gmock/gmock.h>

using namespace gameconfig;
using testing::ElementsAre;
using testing::FieldsAre;
using testing::IsEmpty;

namespace {

TEST(Cells, HoldNothing) {
  // A lone 0 means nothing here, so numbers gives no element for it instead of a zero.
  for (const std::string_view cell : {"", "0"}) {
    EXPECT_THAT(pieces(cell), IsEmpty());
    EXPECT_THAT(numbers(cell), IsEmpty());
    EXPECT_THAT(rewards(cell), IsEmpty());
    EXPECT_THAT(braces(cell), IsEmpty());
    EXPECT_THAT(tiles(cell), IsEmpty());
    EXPECT_THAT(itemsBySex(cell), IsEmpty());
    EXPECT_FALSE(range(cell) || date(cell) || clock(cell));
  }
}

TEST(Cells, Lists) {
  EXPECT_THAT(pieces("link||1"), ElementsAre("link", "", "1"));
  EXPECT_THAT(numbers("a12b3"), ElementsAre(12, 3));
  EXPECT_THAT(numbers("[{22800101,20},{21000199,400000}]"), ElementsAre(22800101, 20, 21000199, 400000));
  // The first number is too large for 64 bits and is skipped, while reading goes on to the 7.
  EXPECT_THAT(numbers("99999999999999999999|7"), ElementsAre(7));
  // Classes count from 1. A single piece serves every class, but with two pieces class 3 gets
  // nothing.
  EXPECT_EQ(forClass("1011016|1012016|1013016", 2), "1012016");
  EXPECT_EQ(forClass("1011016", 3), "1011016");
  EXPECT_EQ(forClass("1011016|1012016", 3), "");
}

TEST(Cells, NestedBraces) {
  const auto flat = braces("{20000401,1}, {21000111,200}");
  ASSERT_EQ(flat.size(), 2u);
  EXPECT_EQ(flat[1].items[1].number, 200);
  const auto deep = braces("{{{8,10},{9,30}},5}");
  ASSERT_EQ(deep.size(), 1u);
  // The outer group holds a list and 5; the second element of that list is {9,30}, which begins
  // with 9.
  EXPECT_EQ(deep[0].items[0].items[1].items[0].number, 9);
  EXPECT_EQ(deep[0].items[1].number, 5);
  // Depth comes from the data, so very deep nesting must neither crash nor fail. An unclosed brace
  // still yields its group.
  EXPECT_EQ(braces(std::string(100000, '{')).size(), 1u);
  EXPECT_EQ(braces("{1,2").size(), 1u);
}

TEST(Cells, Rewards) {
  const auto reward = [](int category, int item, int num, int other = 0, int hero = 0) {
    return FieldsAre(category, item, num, other, hero);
  };
  EXPECT_THAT(rewards("{22700101,3}|{2,1012012,1}|0||{0,0,0}|{21000116,1}"),
              ElementsAre(reward(0, 22700101, 3), reward(2, 1012012, 1), reward(0, 21000116, 1)));
  EXPECT_THAT(rewards("1,1110020,5"), ElementsAre(reward(1, 1110020, 5)));
  EXPECT_THAT(rewards("4,1"), ElementsAre(reward(0, 4, 1)));
  // A first number as small as 2 above is a category, but here the large first number is the item,
  // the second its count, and the third is dropped.
  EXPECT_THAT(rewards("{22800103,2,1},{21000203,1,1}"),
              ElementsAre(reward(0, 22800103, 2), reward(0, 21000203, 1)));
  EXPECT_THAT(rewards("{clothes,{1021007,10210072,1}},{1091008,1}"),
              ElementsAre(reward(0, 1021007, 1, 10210072), reward(0, 1091008, 1)));
  // The inner order is item, other item, count; the 2 after clothes becomes the hero.
  EXPECT_THAT(rewards("{clothes2,{1021101,10211012,4}}"), ElementsAre(reward(0, 1021101, 4, 10211012, 2)));
  EXPECT_THAT(rewards("0,{1110041,50}"), ElementsAre(reward(0, 1110041, 50)));
}

TEST(Cells, ItemsBySex) {
  // An underscore parts the items of sex 1 and sex 2, and a single id serves both.
  const auto items = itemsBySex("1011010|1021010_10210102");
  ASSERT_EQ(items.size(), 2u);
  EXPECT_EQ(items[0].of(2), 1011010);
  EXPECT_EQ(items[1].of(1), 1021010);
  EXPECT_EQ(items[1].of(2), 10210102);
}

TEST(Cells, Places) {
  EXPECT_THAT(tiles("38,58"), ElementsAre(Tile{38, 58}));
  EXPECT_THAT(tiles("{79,62}|{80,63}"), ElementsAre(Tile{79, 62}, Tile{80, 63}));
}

TEST(Cells, Times) {
  EXPECT_EQ(date("{2019,2,8}"), (Date{2019, 2, 8}));
  EXPECT_EQ(date("2017/6/19"), (Date{2017, 6, 19}));
  EXPECT_EQ(clock("10:00:05"), 36005);
  EXPECT_TRUE(range("50|59")->holds(59));
  EXPECT_FALSE(range("1,49")->holds(50));

  // An end of 0 leaves the window open from day 4 on. On a merged server the bounded window is
  // closed even on day 3, and the unbounded one is open even on day 1.
  const struct {
    const char* cell;
    int day;
    bool merged, open;
  } cases[] = {
      {"0", 99, false, true},   {"1|5", 5, false, true},   {"1|5", 6, false, false}, {"1|5", 3, true, false},
      {"4|0", 3, false, false}, {"4|0", 400, false, true}, {"4|0", 1, true, true},
  };
  for (const auto& test : cases) EXPECT_EQ(openOn(test.cell, test.day, test.merged), test.open) << test.cell;
}

}  // namespace
