// What stands behind things: window backgrounds, title bars, panels that cover a page.
#pragma once
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/label.h"

namespace ui {

/// The background of a popup: a title bar above a body.
Own<Node> create2PanelBg(Size size);
/// A section's title bar; with a picture in place of the text when there is one.
Own<Node> newBiaoTiFrame(const Text& text, float width, std::string_view image = {});
/// A label or picture on a header's background, for titles and the heads of folding lists.
Own<Node> createBg(Own<Node> title, Size size);

/// Covers a page that can't be used yet: nothing behind reacts, and the text says what is missing.
Ref<BaseLayer> newBlockLayer(Node& page, const Markup& condition, Size size = {1120, 560},
                             Vec2 place = {20, 20});

/// An empty popup on the window stack, to be filled; a touch beside it closes it.
struct BlockViewOptions {
  std::string bgImg = "#common/bg5.png";  // empty: none
  std::function<void()> onClose = {};
  bool closesOutside = true;
};
Ref<BaseLayer> createBlockView(Node& owner, Size size, BlockViewOptions options = {});

/// Darkens the screen except for a circle around a widget, and leaves when it is touched anywhere. Only a
/// touch inside the circle reaches what lies there.
Ref<BaseLayer> createBlockLightLayer(Node& around, float radius = 65);

/// A panel that slides down from the upper edge of the screen to its place.
Ref<> newTopDownLayer(Node& parent, Vec2 place, Own<Node> panel, float seconds = 0.3f);

/// What an effect on a role does, beside its icon.
Ref<> createBuffTip(Node& parent, const Markup& text, Vec2 place, Size size = {288, 270}, int z = 10);

}  // namespace ui
