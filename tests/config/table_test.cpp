/*
 * Feeds small tables, written as text, to the reader and checks the rows and the problems that
 * come out. The row types below stand in for those of real tables: rowType describes their fields,
 * readRows fills raw memory by that description, and the tests cast the memory back to the same
 * type. The last tests turn to whole tables, one without a file and then those that ship.
 */
#include "gamecore/config/table.h"

#include <gmock/gmock.h>

#include "gamecore/config/lookup.h"
#include "gamecore/config/row_type.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The fields cover each kind of cell that the tests try: whole numbers of two widths, a fraction,
// a flag and text.
struct OfferRow {
  int id;
  std::int64_t price;
  double rate = 1.5;
  bool bound;
  std::string_view name;
};

// Its first field is text, so its rows are found through byText.
struct SettingRow {
  std::string_view key;
  std::string_view value;
};

template <class Row>
gameconfig::TableContent read(std::string_view text) {
  return gameconfig::readRows({text.begin(), text.end()}, "offers.tsv", gameconfig::rowType<Row>(), 0);
}

// The cast holds only if the content was read with OfferRow. The rows are copied, but name remains
// a view that owns no text, so keep the content alive while names are read.
std::vector<OfferRow> offers(const gameconfig::TableContent& content) {
  const auto* first = reinterpret_cast<const OfferRow*>(content.rows.get());
  return {first, first + content.count};
}

TEST(Table, FillsRowsByTheNamesOfTheFirstLine) {
  // One text tries several things at once: a byte order mark, both sorts of line end, a blank
  // line, a last line without an end, a column that no field wants, and columns in another order
  // than the fields.
  const auto content = read<OfferRow>(
      "\xEF\xBB\xBFname\tid\tunread\tbound\tprice\trate\r\n"
      "金疮药\t7\tx\ttrue\t5000000000\t0.25\r\n"
      "\n"
      "\t-8\t\tfalse\t-1\t2");
  EXPECT_THAT(content.problems, IsEmpty());
  const auto rows = offers(content);
  ASSERT_EQ(rows.size(), 2u);
  EXPECT_EQ(rows[0].id, 7);
  // This price doesn't fit into 32 bits, so it shows that the full width is kept.
  EXPECT_EQ(rows[0].price, 5000000000);
  EXPECT_EQ(rows[0].rate, 0.25);
  EXPECT_TRUE(rows[0].bound);
  EXPECT_EQ(rows[0].name, "金疮药");
  EXPECT_EQ(rows[1].id, -8);
  EXPECT_EQ(rows[1].name, "");
}

TEST(Table, WritesLineBreaksAsBackslashN) {
  const auto content = read<SettingRow>("key\tvalue\ntips\t一\\n二|\\d\\\n");
  ASSERT_EQ(content.byText.count("tips"), 1u);
  EXPECT_EQ(reinterpret_cast<const SettingRow*>(content.rows.get())->value, "一\n二|\\d\\");
}

struct PackRow {
  int id;
  gameconfig::Numbered<int, 3> hp;
  gameconfig::Numbered<std::string_view, 2> goods;
};

TEST(Table, GathersNumberedColumns) {
  const auto content = read<PackRow>("id\tgoods1\thp1\thp3\thp2\tgoods2\n7\ta\t1\t3\t2\tb\n");
  EXPECT_THAT(content.problems, IsEmpty());
  const auto& row = *reinterpret_cast<const PackRow*>(content.rows.get());
  // The file has hp3 before hp2, yet each value lands at its own number. Numbers count from 1, and
  // those outside, such as 0 and 4, read as 0.
  EXPECT_THAT(row.hp, ElementsAre(1, 2, 3));
  EXPECT_EQ(row.hp[3], 3);
  EXPECT_EQ(row.hp[0], 0);
  EXPECT_EQ(row.hp[4], 0);
  EXPECT_EQ(row.goods[2], "b");
}

TEST(Table, ReportsWhatIsWrongAndWhere) {
  const std::string header = "id\tprice\trate\tbound\tname\n";
  // A bad cell is reported but its row stays, whereas a row with too few cells is dropped, which
  // leaves one of two. An absent column costs no rows unless it is the key: without "id" none can
  // be kept.
  const struct {
    std::string text, problem;
    std::size_t rowsLeft;
  } cases[] = {
      {header + "1\tabc\t1\ttrue\ta\n", "offers.tsv:2: price: \"abc\" is not a whole number", 1},
      {header + "1\t2.5\t1\ttrue\ta\n", "offers.tsv:2: price: \"2.5\" is not a whole number", 1},
      {header + "1\t\t1\ttrue\ta\n", "offers.tsv:2: price: \"\" is not a whole number", 1},
      {header + "9999999999\t1\t1\ttrue\ta\n", "offers.tsv:2: id: \"9999999999\" is too large", 1},
      {header + "1\t1\tx\ttrue\ta\n", "offers.tsv:2: rate: \"x\" is not a number", 1},
      {header + "1\t1\t1\tyes\ta\n", "offers.tsv:2: bound: \"yes\" is neither true nor false", 1},
      {header + "1\t1\t1\ttrue\n2\t1\t1\ttrue\ta\n", "offers.tsv:2: 4 cells where the first line names 5", 1},
      {header + "1\t1\t1\ttrue\ta\n1\t2\t1\ttrue\tb\n",
       "offers.tsv:3: id: \"1\" stands in an earlier line too", 1},
      {"id\tprise\trate\tbound\tname\n1\t1\t1\ttrue\ta\n", "offers.tsv:1: no column \"price\"", 1},
      {"price\trate\tbound\tname\n1\t1\ttrue\ta\n", "offers.tsv:1: no column \"id\"", 0},
  };
  for (const auto& wrong : cases) {
    const auto content = read<OfferRow>(wrong.text);
    EXPECT_THAT(content.problems, ElementsAre(wrong.problem));
    EXPECT_EQ(content.count, wrong.rowsLeft) << wrong.problem;
  }
}

TEST(Table, ALaterRowReplacesAnEarlierOneWithItsKey) {
  const auto rows =
      offers(read<OfferRow>("id\tprice\trate\tbound\tname\n1\t1\t1\ttrue\ta\n1\t2\t1\ttrue\tb\n"));
  ASSERT_EQ(rows.size(), 1u);
  // The row is replaced, not doubled, and the price of the later line wins.
  EXPECT_EQ(rows[0].price, 2);
}

const gameconfig::Table<&OfferRow::id> missing{"no_such_table", gameconfig::rowType<OfferRow>()};

TEST(Table, IsEmptyWithoutItsFile) {
  EXPECT_EQ(missing[1], nullptr);
  EXPECT_EQ(missing.begin(), missing.end());
}

TEST(Table, EveryShippedTableReadsWithoutFault) {
  for (const auto* table : gameconfig::allTables()) {
    // This table has no file by design, so it must not count among the shipped ones.
    if (table == &missing) continue;
    EXPECT_THAT(table->content().problems, IsEmpty());
  }
}

}  // namespace
