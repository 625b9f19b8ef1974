// Texts that somebody else wrote. Invisible characters and wide blanks make one text look like another.
#pragma once
#include <string>
#include <string_view>

/// On one line: without invisible characters, and with one blank in place of any run of blanks.
std::string cleanLine(std::string_view text);

/// Without any blank at all, to look for words that blanks would hide.
std::string withoutBlanks(std::string_view text);
