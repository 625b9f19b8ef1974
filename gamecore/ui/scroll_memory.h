// Lists keep their place. A server's answer may fill a list with other rows, or make a page build its lists
// anew: as long as the player is shown the same things, they stay where they were. What shows something else,
// as behind another tab, begins at its top.
#pragma once
#include "gamecore/ui/scroll_view.h"

namespace ui {

/// What each entry that a view shows now is about.
using ShownEntries = std::vector<engine::Meaning>;
ShownEntries shownEntries(const ScrollView& view);
/// Whether a list still shows what it did, though some entries may have come, gone or changed.
bool isSameList(const ShownEntries& before, const ShownEntries& now);

/// The view goes, or loses its content.
void rememberPlace(const ScrollView& view);
/// Takes up the place of the view that stood here last, if that showed the same.
void resumePlace(ScrollView& view);

/// Does what adds lines to a log. It goes on showing the newest, unless the player reads further up.
void addToLog(ScrollView& log, const std::function<void()>& add);

}  // namespace ui
