// Fills the gaps of a text from the game data: "%s", "%d", "%02d", "%.1f". "%%" is a percent sign, and so is
// a
// "%" that begins no gap.
//
//   ui::newLabel(fillText(row->desc, row->level, name));
//   ui::newHtmlLabel(fillMarkup(row->desc, HtmlUtil::font(count, ui::color::green), playerName));
//
// Any value fits any gap. A gap without a value stays empty, a value without a gap is dropped, and what a
// value holds is never taken for a gap.
#pragma once
#include <span>

#include "gamecore/ui/text.h"

/// For values whose number is known only at run time.
std::string fillGaps(std::string_view pattern, std::span<const std::string> values);

template <class... Values>
std::string fillText(std::string_view pattern, const Values&... values) {
  return fillGaps(pattern, std::array<std::string, sizeof...(Values)>{Text(values).string()...});
}

/// The pattern is markup; values that are none are escaped.
template <class... Values>
Markup fillMarkup(std::string_view pattern, const Values&... values) {
  return Markup::of(
      fillGaps(pattern, std::array<std::string, sizeof...(Values)>{Markup(values).string()...}));
}
