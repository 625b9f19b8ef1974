#include "gamecore/modules/activities/activity_widgets.h"

#include "engine/picture.h"
#include "gamecore/common/by_class.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/log/log.h"

namespace ActivityUi {

Own<Label> newHeading(const Text& text) { return ui::newLabel(text, {.color = ui::color::orange4}); }

Own<Node> newItemRow(const std::vector<GoodsPtr>& goods, float width) {
  const bool scrolls = RewardRowOptions().step * static_cast<float>(goods.size()) > width;
  return newRewardRow(goods, {.width = scrolls ? width : 0});
}

Own<ShowGoodsTableView> newRewardStrip(std::vector<gameconfig::Reward> rewards, int showNum) {
  return make<ShowGoodsTableView>(
      ShowGoodsTableView::Options{.item_list = std::move(rewards), .showNum = showNum});
}

std::vector<gameconfig::Reward> classRewards(std::string_view first, std::string_view second,
                                             std::string_view third, std::string_view common) {
  auto rewards = GameUtil::parseReward(ofMyClass(first, second, third));
  std::ranges::copy(GameUtil::parseReward(common), std::back_inserter(rewards));
  return rewards;
}

std::vector<gameconfig::Reward> classRewards(std::string_view cell) {
  auto rewards = GameUtil::parseReward(cell);
  std::erase_if(rewards,
                [](const auto& entry) { return entry.category != 0 && entry.category != myRole.category; });
  return rewards;
}

std::string hoursText(std::string_view startTime, std::string_view endTime) {
  const auto cut = [](std::string_view clock) { return clock.substr(0, clock.rfind(':')); };
  return fmt::format("{} - {}", cut(startTime), cut(endTime));
}

std::string knownPicture(std::string picture, std::string_view plain) {
  if (engine::pictureExists(picture)) return picture;
  Log::warn("activity", "no picture {}", picture);
  return std::string(plain);
}

}  // namespace ActivityUi
