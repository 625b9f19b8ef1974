// An attribute as lists show it: "物防" and "12-30".
#pragma once
#include <fmt/format.h>

#include <string>
#include <string_view>

struct AttributeLine {
  std::string_view str;
  std::string num;

  static AttributeLine range(std::string_view name, int lowest, int highest) {
    // Some bonuses raise the lower bound alone.
    if (lowest > 0 && highest == 0) return {name, fmt::format("下限+{}", lowest)};
    return {name, fmt::format("{}-{}", lowest, highest)};
  }
};

/// A share in ten-thousandths as per cent, without trailing zeros: 1250 is "12.5%".
inline std::string shareText(int tenThousandths) { return fmt::format("{:.10g}%", tenThousandths / 100.0); }
