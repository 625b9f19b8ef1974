// Fills a template of the table showOff. A template is made of pieces between bars; a piece is text, or a
// kind such as "role" or "item" that takes the next parameters of the message. Parameters hold players' names
// and are never markup.
#pragma once
#include <optional>
#include <span>

#include "gamecore/config/tables/show_off.h"
#include "gamecore/ui/text.h"

struct ShowOffText {
  Markup linked;                  // for the chat
  Markup plain;                   // for lines that can't be touched
  bool isActivityNotice = false;  // the text is that of an activity's row instead
};

/// Nothing when a parameter names what the game data lacks, or is no number where one is needed.
std::optional<ShowOffText> fillShowOff(const ShowOffRow& row, std::span<const std::string> params, int size);
