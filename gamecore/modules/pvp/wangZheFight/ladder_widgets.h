// What the ladder's page and its result window share, and the popups of the page.
#pragma once
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/proto/mirror_race.h"

namespace Ladder {

inline constexpr const char* sheet = "allPlist/wangzhefight.plist";

/// "黄金二段"
std::string gradeText(int tier, int grade);
/// The tier's emblem with the grade's numeral under an arc of stars. Stands around its origin.
Own<Node> newGradeDisplay(int tier, int grade, int stars);
/// Rank, name and wins.
void fillRankRow(ui::ColumnTable::Row& row, const p_mirror_race_rank& entry);

/// Rolls through portraits until the opponent shows, then counts down to the fight.
Ref<> showMatchView(Node& page, const m_mirror_race_match_toc& opponent);
void showPastRankView(Node& page);
void showZhiZunListView(Node& page);

}  // namespace Ladder
