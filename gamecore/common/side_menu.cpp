/*
 * Builds an upright tab bar with the common side tab pictures and hangs it at a window's upper
 * right corner.
 */
#include "gamecore/common/side_menu.h"

#include "gamecore/ui/place.h"

Ref<ui::TabBar> ui::addSideMenu(Node& window, std::vector<Text> labels, int selected,
                                std::function<bool(int)> redPoint) {
  auto menu = newTabBar({.labels = std::move(labels),
                         .selected = selected,
                         .dir = Dir::VER,
                         .button = {46, 66},
                         .size = 18,
                         .off = "#common/sn2.png",
                         .on = "#common/sn1.png",
                         .redPoint = std::move(redPoint)});
  // Anchor (0, 1) puts the bar's upper left corner 6 inside the right edge, so most of its width
  // of 46 stands outside.
  return addChildEx(window, std::move(menu), {1, 1}, {-6, -72}, anchored(0, 1).z(100));
}
