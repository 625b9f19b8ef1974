// Texts that players type, and texts that are written in another way.
#pragma once
#include <string>
#include <string_view>

#include "gamecore/ui/text.h"
#include "gamecore/util/strings.h"

namespace GameUtil {

/// The length by which input fields limit a text: its bytes. With `cjkAsOne` a Chinese character counts as
/// one.
int calStrTotalByte(std::string_view text, bool cjkAsOne = false);

/// One character a line, without blanks, and so many empty lines below.
std::string changeVertDirWord(std::string_view text, bool noBlankLine = false, int extraLines = 0);

/// Puts something in place of every Chinese character and drops blanks.
std::string chineseFilter(std::string_view text, std::string_view replacement = {});

}  // namespace GameUtil

namespace FunctionUtil {

/// The pieces of a cell, mostly one for each class.
inline std::vector<std::string_view> stringToArray(std::string_view cell, std::string_view separator = "|") {
  return StringUtil::splitString(cell, separator);
}
/// Text of another size within a rich text.
Markup changeFontSize(const Markup& text, int size = 22);

}  // namespace FunctionUtil
