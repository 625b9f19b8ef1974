#include "gamecore/util/fraction.h"

#include <fmt/format.h>

#include <cmath>
#include <cstdint>
#include <cstdlib>

namespace {

/// A number as digits * 10^power; `end` is the first character behind it, or null when there is no digit.
struct Decimal {
  const char* end = nullptr;
  std::uint64_t digits = 0;
  int power = 0;
};

Decimal readDecimal(const char* at, const char* end) {
  constexpr std::uint64_t full =
      1'000'000'000'000'000'000;  // no room for another digit, which a double lacks too
  Decimal read;
  const auto takeDigits = [&](bool behindPoint) {
    for (; at != end && *at >= '0' && *at <= '9'; read.end = ++at) {
      const bool kept = read.digits < full;
      if (kept) read.digits = read.digits * 10 + static_cast<std::uint64_t>(*at - '0');
      read.power += !kept - behindPoint;
    }
  };
  takeDigits(false);
  if (at != end && *at == '.') {
    ++at;
    if (read.end) read.end = at;
    takeDigits(true);
  }
  if (!read.end || at == end || (*at != 'e' && *at != 'E')) return read;
  ++at;
  const bool negative = at != end && *at == '-';
  if (negative || (at != end && *at == '+')) ++at;
  int exponent = 0;
  for (; at != end && *at >= '0' && *at <= '9'; read.end = ++at)
    exponent = std::min(exponent * 10 + (*at - '0'), 100'000);
  read.power += negative ? -exponent : exponent;
  return read;
}

double valueOf(const Decimal& read) {
  // Up to here both factors are exact, and so is the rounding of the result.
  static constexpr double tens[] = {1e0,  1e1,  1e2,  1e3,  1e4,  1e5,  1e6,  1e7,  1e8,  1e9,  1e10, 1e11,
                                    1e12, 1e13, 1e14, 1e15, 1e16, 1e17, 1e18, 1e19, 1e20, 1e21, 1e22};
  const auto digits = static_cast<double>(read.digits);
  if (read.digits <= std::uint64_t{1} << 53 && std::abs(read.power) < static_cast<int>(std::size(tens)))
    return read.power < 0 ? digits / tens[-read.power] : digits * tens[read.power];
  // Without a decimal point, which strtod expects as the device's language writes it.
  return std::strtod(fmt::format("{}e{}", read.digits, read.power).c_str(), nullptr);
}

template <class Number>
std::from_chars_result readAs(std::string_view text, Number& value) {
  const char *const first = text.data(), *const end = first + text.size();
  const bool negative = text.starts_with('-');
  const Decimal read = readDecimal(first + negative, end);
  if (!read.end) return {first, std::errc::invalid_argument};
  const auto number = static_cast<Number>(valueOf(read));
  if (std::isinf(number)) return {read.end, std::errc::result_out_of_range};
  value = negative ? -number : number;
  return {read.end, std::errc()};
}

}  // namespace

std::from_chars_result readFraction(std::string_view text, double& value) { return readAs(text, value); }
std::from_chars_result readFraction(std::string_view text, float& value) { return readAs(text, value); }
