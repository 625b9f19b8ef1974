// Small pieces that the windows of the forge share.
#pragma once
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/config/tables/game_desc.h"
#include "gamecore/config/tables/hand_written.h"
#include "gamecore/ui/ui.h"

namespace ForgeWidgets {

inline const At byLeft = anchored(0, 0.5f), byMiddle = anchored(0.5f, 0.5f), byTopLeft = anchored(0, 1);

/// "3/5", green when it is enough and else red.
inline Markup ownedOf(double owned, double needed, int size = 20) {
  return HtmlUtil::font(fmt::format("{:.0f}/{:.0f}", owned, needed), GameUtil::enoughColor(owned, needed),
                        size);
}

inline Ref<AnimationView> playOnce(std::string_view effect, Node& parent, Vec2 place, bool blend = false) {
  return AnimationManager::showEffect(effect, effect, parent, place,
                                      {.loop = false, .z = 20, .blend = blend});
}

/// One layer of a skill's effect, once, in a direction from 0 to 7.
inline Ref<AnimationView> playSkillLayer(const SkillEffectLayerRow& layer, int dir, Node& parent,
                                         Vec2 place) {
  const std::string digit = layer.directional ? std::to_string(dir) : "";
  return AnimationManager::showEffect(std::string(layer.effect) + digit, std::string(layer.action) + digit,
                                      parent, place, {.loop = false, .dir = dir, .z = 5});
}

/// A popup as large as its content, which a touch beside it closes.
inline void showFitted(Node& owner, Own<Node> content, std::string background = "#common/bg5.png") {
  const Size inner = content->getContentSize();
  const auto popup =
      ui::createBlockView(owner, {inner.width + 56, inner.height + 48}, {.bgImg = std::move(background)});
  ui::addChildEx(popup, std::move(content), {0.5f, 0.5f}, {}, byMiddle);
}

}  // namespace ForgeWidgets
