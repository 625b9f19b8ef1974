/*
 * Builds the wheel from one wedge picture turned in steps of 45 degrees.
 */
#include "gamecore/common/ba_gua_node.h"

#include <fmt/format.h>

#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

BaGuaNode::BaGuaNode() : Sprite("ui/heji/bg_2.png") {
  for (int i = 0; i < 8; ++i) {
    const auto turned = static_cast<float>(i) * 45;
    const auto wedge =
        ui::addChildEx(*this, ui::newSpr("ui/heji/triangle_1.png"), {0.5f, 0.5f}, {}, anchored(1, 0));
    wedge->setRotation(turned);
    const auto sign = ui::addChild(wedge, ui::newSpr(fmt::format("ui/heji/text_{}.png", i + 1)), at(116, 82));
    // The sign inherits the wedge's turn, so it is turned back: 90 and -90 degrees for the third.
    sign->setRotation(-turned);
    wedges_[static_cast<std::size_t>(i)] = wedge;
  }
}
