// Times as players read them.
#pragma once
#include <cstdint>
#include <string>

namespace GameUtil {

std::string getFormatTimes(std::int64_t seconds);  // 1天01时01分01秒

}  // namespace GameUtil
