// Small things that the windows of all activities need.
#pragma once
#include <string_view>
#include <vector>

#include "gamecore/common/reward_strip.h"
#include "gamecore/common/rewards.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/dispatcher.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

namespace ActivityUi {

/// Adds widgets to a view at the points of its layout file.
class Placer {
 public:
  Placer(Node& view, std::string_view layout) : view_(view), layout_(layout) {}

  /// By its middle, unless another anchor is given.
  template <class T>
  Ref<T> operator()(Own<T> node, std::string_view key, Vec2 anchor = {0.5f, 0.5f}) const {
    node->setAnchorUsed(true);
    return ui::addChildAuto(layout_, view_, std::move(node), key, anchored(anchor.x, anchor.y));
  }
  /// By the middle of its left edge.
  template <class T>
  Ref<T> left(Own<T> node, std::string_view key) const {
    return (*this)(std::move(node), key, {0, 0.5f});
  }
  /// By its lower left corner.
  template <class T>
  Ref<T> corner(Own<T> node, std::string_view key) const {
    return (*this)(std::move(node), key, {0, 0});
  }
  Vec2 operator[](std::string_view key) const { return layout_[key]; }

 private:
  Node& view_;
  Layout layout_;
};

inline void closeWindow(WindowEvent& event) { Dispatcher::dispatchEvent(event, {.tag = OpenClose::close}); }

/// "消耗：" and a value that changes.
Own<ui::MultiLabel> newValueLine(const Text& caption, const Text& value, Color color = ui::color::green,
                                 int size = 18);
/// The title of a section.
Own<Label> newHeading(const Text& text);
/// Rewards from the left, scrolling when they need more than the width.
Own<Node> newItemRow(const std::vector<GoodsPtr>& goods, float width);
/// A strip of `showNum` cells, placed by its middle.
Own<ShowGoodsTableView> newRewardStrip(std::vector<gameconfig::Reward> rewards, int showNum);
/// What the player's class gets, and then what everybody gets.
std::vector<gameconfig::Reward> classRewards(std::string_view first, std::string_view second,
                                             std::string_view third, std::string_view common);
/// "10:00 - 11:00" of "10:00:00" and "11:00:00".
std::string hoursText(std::string_view startTime, std::string_view endTime);
/// The picture, or the plain one for a name that has none; that is logged.
std::string knownPicture(std::string picture, std::string_view plain);

}  // namespace ActivityUi
