/*
 * Walks through the pattern from one percent sign to the next, copies the text between them and
 * puts the next value into each gap. Values arrive as strings and are read back as numbers only
 * where the gap asks for one. A wrong number of values is logged, and the text is still returned.
 */
#include "gamecore/ui/fill.h"

#include "gamecore/log/log.h"
#include "gamecore/util/fraction.h"

namespace {

struct Gap {
  std::size_t length = 0;  // in the pattern
  char kind = 's';
  bool zeros = false;
  int width = 0, decimals = 6;
};

/// `text` begins with "%". Widths have two digits at most.
std::optional<Gap> readGap(std::string_view text) {
  std::size_t at = 1;
  const auto skip = [&](char wanted) { return at < text.size() && text[at] == wanted && ++at; };
  const auto number = [&] {
    int value = 0;
    for (int digits = 0; digits < 2 && at < text.size() && text[at] >= '0' && text[at] <= '9'; ++digits)
      value = value * 10 + (text[at++] - '0');
    return value;
  };
  Gap gap;
  // The zero has to be read before the width: "%02d" gives zeros and width 2, "%.1f" gives width 0
  // and one decimal.
  gap.zeros = skip('0');
  gap.width = number();
  if (skip('.')) gap.decimals = number();
  for (const char kind : {'s', 'd', 'f'})
    if (skip(kind)) return gap.kind = kind, gap.length = at, gap;
  return std::nullopt;
}

std::string written(const Gap& gap, const std::string& value) {
  double number = 0;
  const char* end = value.data() + value.size();
  const auto read = readFraction(value, number);
  // A value that is not a number from end to end goes in unchanged, without padding: "12+" stays
  // "12+" even in "%05d".
  if (gap.kind == 's' || read.ec != std::errc() || read.ptr != end) return value;
  const int decimals = gap.kind == 'f' ? gap.decimals : 0, width = std::max(gap.width, 1);
  if (gap.kind == 'd') number = std::trunc(number) + 0.0;  // the sum turns -0 into 0
  return gap.zeros ? fmt::format("{:0{}.{}f}", number, width, decimals)
                   : fmt::format("{:{}.{}f}", number, width, decimals);
}

}  // namespace

std::string fillGaps(std::string_view pattern, std::span<const std::string> values) {
  const std::string_view whole = pattern;
  std::string text;
  std::size_t gaps = 0;
  for (std::size_t at; (at = pattern.find('%')) != pattern.npos;) {
    text += pattern.substr(0, at);
    pattern.remove_prefix(at);
    if (const auto gap = readGap(pattern)) {
      if (gaps < values.size()) text += written(*gap, values[gaps]);
      ++gaps;
      pattern.remove_prefix(gap->length);
    } else {
      // readGap() refuses "%%" too, so both signs are removed here and one is written.
      text += '%';
      pattern.remove_prefix(pattern.starts_with("%%") ? 2 : 1);
    }
  }
  if (gaps != values.size())
    Log::error("ui", "\"{}\" has {} gaps and gets {} values", whole, gaps, values.size());
  return text += pattern;
}
