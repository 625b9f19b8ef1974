#include "gamecore/common/formats.h"

#include <fmt/format.h>

#include <algorithm>

namespace GameUtil {
namespace {

/// Units from 1 to 9 get a zero in front, but 0 stays alone.
std::string unit(std::int64_t value, const char* name) {
  return fmt::format("{}{}{}", value > 0 && value < 10 ? "0" : "", std::max<std::int64_t>(value, 0), name);
}

}  // namespace

std::string getFormatTimes(std::int64_t seconds) {
  return fmt::format("{}天", seconds / 86400) + unit(seconds / 3600 % 24, "时") +
         unit(seconds / 60 % 60, "分") + unit(seconds % 60, "秒");
}

}  // namespace GameUtil
