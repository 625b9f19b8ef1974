// Texts that players type, and texts that are written in another way.
#pragma once
#include <string>
#include <string_view>

namespace GameUtil {

/// The length by which input fields limit a text: its bytes. With `cjkAsOne` a Chinese character counts as
/// one.
int calStrTotalByte(std::string_view text, bool cjkAsOne = false);

/// One character a line, without blanks, and so many empty lines below.
std::string changeVertDirWord(std::string_view text, bool noBlankLine = false, int extraLines = 0);

/// Puts something in place of every Chinese character and drops blanks.
std::string chineseFilter(std::string_view text, std::string_view replacement = {});

}  // namespace GameUtil
