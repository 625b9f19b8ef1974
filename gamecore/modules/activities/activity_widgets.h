// Small things that the windows of all activities need.
#pragma once
#include <string_view>
#include <vector>

#include "gamecore/common/reward_strip.h"
#include "gamecore/common/rewards.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/dispatcher.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/ui.h"

namespace ActivityUi {

inline void closeWindow(WindowEvent& event) { Dispatcher::dispatchEvent(event, {.tag = OpenClose::close}); }

/// The title of a section.
Own<Label> newHeading(const Text& text);
/// Rewards from the left, scrolling when they need more than the width.
Own<Node> newItemRow(const std::vector<GoodsPtr>& goods, float width);
/// A strip of `showNum` cells, placed by its middle.
Own<ShowGoodsTableView> newRewardStrip(std::vector<gameconfig::Reward> rewards, int showNum);
/// What the player's class gets, and then what everybody gets.
std::vector<gameconfig::Reward> classRewards(std::string_view first, std::string_view second,
                                             std::string_view third, std::string_view common);
/// The same of one cell, whose entries name their class.
std::vector<gameconfig::Reward> classRewards(std::string_view cell);
/// "10:00 - 11:00" of "10:00:00" and "11:00:00".
std::string hoursText(std::string_view startTime, std::string_view endTime);
/// The picture, or the plain one for a name that has none; that is logged.
std::string knownPicture(std::string picture, std::string_view plain);

}  // namespace ActivityUi
