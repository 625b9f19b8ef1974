// The tabs at the right edge of the four windows of the skill family, which lead from one to the other.
//
//   SkillPanel::addView(*this, SkillPanel::neigong);                                        // in the window
//   hold(MainIcons::add(SkillPanel::noticeKey(SkillPanel::neigong), {.isNotice = ...}));    // its red point
#pragma once
#include <string_view>

namespace ui {
class BasePanel;
}

namespace SkillPanel {

enum Tab { skills = 1, neigong, fuwen, teji };

/// A tab whose system is not open yet says why. Red points follow UPDATE_MAINUI_RED_POINT.
void addView(ui::BasePanel& host, Tab own);
std::string_view noticeKey(Tab tab);

}  // namespace SkillPanel
