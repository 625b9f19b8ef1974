/*
 * Pins down readFraction(), which reads the number a text begins with and, like std::from_chars,
 * returns the place where it stopped and an error code.
 */
#include "gamecore/util/fraction.h"

#include <gtest/gtest.h>

TEST(Fraction, ReadsWhatANumberBeginsWithToTheLastBit) {
  const struct {
    std::string_view text;
    double value;
    std::string_view rest;
  } cases[] = {{"12", 12, ""},
               {"-0.25x", -0.25, "x"},
               {".5", 0.5, ""},
               {"3.", 3, ""},
               {"1.5e3 4", 1500, " 4"},
               {"2em", 2, "em"},
               {"2e+", 2, "e+"},
               {"0.1", 0.1, ""},
               {"0.30000000000000004", 0.30000000000000004, ""},
               {"1.7976931348623157e308", 1.7976931348623157e308, ""},
               {"4.9e-324", 4.9e-324, ""},
               {"123456789012345678901234.5", 123456789012345678901234.5, ""},
               {"0e999999999999", 0, ""}};
  for (const auto& one : cases) {
    // No case expects -1, so a value left unwritten would be noticed.
    double value = -1;
    const auto [end, error] = readFraction(one.text, value);
    EXPECT_EQ(error, std::errc()) << one.text;
    EXPECT_EQ(value, one.value) << one.text;
    // What is not part of the number stays unread: "2em" gives 2 and leaves "em", as an e without
    // digits is no exponent.
    EXPECT_EQ(std::string_view(end, one.text.data() + one.text.size()), one.rest);
  }
}

TEST(Fraction, LeavesTheValueAloneWhenThereIsNone) {
  for (const std::string_view text : {"", "-", ".", "x1", "+1", " 1", "e5", "inf", "nan", "1e309", "--1"}) {
    double value = 7;
    EXPECT_NE(readFraction(text, value).ec, std::errc()) << text;
    EXPECT_EQ(value, 7) << text;
  }
  float small = 7;
  // 1e39 fits a double but exceeds the largest float, about 3.4e38, so the range that counts is
  // that of the target type.
  EXPECT_EQ(readFraction("1e39", small).ec, std::errc::result_out_of_range);
  EXPECT_EQ(small, 7);
}
