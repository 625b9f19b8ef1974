// What rewards hold, as cells of the game data write them.
#pragma once
#include <string_view>
#include <vector>

#include "gamecore/config/cells.h"
#include "gamecore/stores/goods_model.h"

namespace GameUtil {

/// The entries of a reward cell, with clothes chosen for the character who gets them: `category` is then that
/// character's class.
std::vector<gameconfig::Reward> parseReward(std::string_view cell);

}  // namespace GameUtil

/// Items as a window shows them before anybody owns them.
std::vector<GoodsPtr> goodsOf(const std::vector<gameconfig::Reward>& rewards);
