// Texts that somebody else wrote. Invisible characters and wide blanks make one text look like another.
#pragma once
#include <string>
#include <string_view>

/// On one line: without invisible characters, and with one blank in place of any run of blanks.
std::string cleanLine(std::string_view text);

/// Without any blank at all, to look for words that blanks would hide.
std::string withoutBlanks(std::string_view text);

/// A name in which nothing hides, so that no two look alike: what isn't drawn shows as "*", and so does a
/// blank that is not a single one between words.
std::string visibleName(std::string_view name);
/// Quickly; a false answer may be wrong.
bool isVisibleName(std::string_view name);

/// A player's name in a sentence of the game. In quotation marks it can't be read as a part of it, and marks
/// within the name don't end it.
std::string quotedName(std::string_view name);
