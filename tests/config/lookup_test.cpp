/*
 * Checks that the lookups share the rows of their table, and how they answer for keys that are
 * absent. Results are compared as pointers, so a lookup that copied rows would fail even with
 * equal contents.
 */
#include "gamecore/config/lookup.h"

#include <gmock/gmock.h>

#include "gamecore/config/tables/shop2.h"

using testing::ElementsAre;

namespace {

// Reads one column, given as a pointer to member, from a range of row pointers.
template <auto column>
auto cells(const auto& rows) {
  std::vector<gameconfig::ValueOf<column>> found;
  for (const auto* row : rows) found.push_back(row->*column);
  return found;
}

TEST(Lookup, GivesTheRowsOfTheTableItself) {
  const auto* offer = gameconfig::shop2[3001005];
  ASSERT_NE(offer, nullptr);
  EXPECT_EQ(gameconfig::shop4[offer->typeId], offer);
  EXPECT_EQ(gameconfig::quickbuyshop2[offer->typeId], nullptr);
  EXPECT_TRUE(std::ranges::count(gameconfig::shopIds[3001], offer));
  EXPECT_TRUE(gameconfig::shopIds[-1].empty());

  EXPECT_EQ(&gameconfig::shop2.at(3001005), offer);
  EXPECT_EQ(&gameconfig::shop4.at(offer->typeId), offer);
  // Unlike the index operator, which gives null, at throws and names the table and the key.
  EXPECT_THAT([] { gameconfig::shop2.at(-7); },
              testing::ThrowsMessage<std::out_of_range>("shop2.tsv has no row -7"));
}

TEST(Lookup, ChoosesAndOrders) {
  using Offer = Shop2Row;
  static const gameconfig::List<Offer> dear{gameconfig::shop2,
                                            {.where = [](const Offer& row) { return row.price > 5000; },
                                             .order = gameconfig::descending<&Offer::price>}};
  // With fewer than two rows the order check would pass without proving anything, and back() needs
  // at least one.
  ASSERT_GE(dear.size(), 2u);
  EXPECT_TRUE(std::ranges::is_sorted(cells<&Offer::price>(dear), std::greater{}));
  // The order is descending, so the last price is the lowest and speaks for the whole filter.
  EXPECT_GT(cells<&Offer::price>(dear).back(), 5000);
}

}  // namespace
