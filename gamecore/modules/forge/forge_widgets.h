// Small pieces that the windows of the forge share.
#pragma once
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/game_names.h"
#include "gamecore/config/tables/game_desc.h"
#include "gamecore/config/tables/hand_written.h"
#include "gamecore/ui/ui.h"

namespace ForgeWidgets {

inline const At byLeft = anchored(0, 0.5f), byMiddle = anchored(0.5f, 0.5f), byTopLeft = anchored(0, 1);

inline Color enoughColor(double owned, double needed) {
  return GameUtil::getColorByCompValue(needed, owned, ui::color::green);
}

/// "3/5", green when it is enough and else red.
inline Markup ownedOf(double owned, double needed, int size = 20) {
  return HtmlUtil::font(fmt::format("{:.0f}/{:.0f}", owned, needed), enoughColor(owned, needed), size);
}

inline void setRedGlow(Node& button, bool on) {
  on ? GameUtil::addRedEffToBtn(button) : GameUtil::removeRedEffFormBtn(button);
}

inline void setLight(Node& button, bool on) {
  on ? GameUtil::addLightEffToBtn(button) : GameUtil::removeLightEffFormBtn(button);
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

inline std::string replaced(std::string text, std::string_view what, std::string_view by) {
  for (auto found = text.find(what); found != text.npos; found = text.find(what, found + by.size()))
    text.replace(found, what.size(), by);
  return text;
}

/// A row of gameDesc as running text: without its indents, and with bullets for its empty pictures.
inline Markup helpText(int id) {
  const GameDescRow* row = gameconfig::gameDesc[id];
  return Markup::of(replaced(replaced(std::string(row ? row->desc : ""), "&nbsp;", ""), "<img>",
                             HtmlUtil::image("#common/tip_icon.png").string()));
}

/// A popup as large as its content, which a touch beside it closes.
inline void showFitted(Node& owner, Own<Node> content, std::string background = "#common/bg5.png") {
  const Size inner = content->getContentSize();
  const auto popup =
      ui::createBlockView(owner, {inner.width + 56, inner.height + 48}, {.bgImg = std::move(background)});
  ui::addChildEx(popup, std::move(content), {0.5f, 0.5f}, {}, byMiddle);
}

}  // namespace ForgeWidgets
