/*
 * Builds frames, title bars, covers and tips from stock pictures, and places some of them. The
 * plain frames are returned for the caller to add, while the others are added at once and returned
 * as references. The block view and the lit circle go onto shared layers instead of into their
 * owner's node, so closeWith() ties each of them to the node it was opened for.
 */
#include "gamecore/ui/frames.h"

#include "engine/canvas.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/html_label.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace ui {

Own<Node> create2PanelBg(Size size) {
  auto frame = new9Spr("#common/bg5.png", size);
  addChildEx(*frame, new9Spr("#common/title_bg.png", {size.width - 20, 34}), {0.5f, 1}, {0, -26});
  return frame;
}

Own<Node> newBiaoTiFrame(const Text& text, float width, std::string_view image) {
  // An image takes the place of the text, which is then not used at all.
  return createBg(image.empty() ? Own<Node>(newLabel(text, {.size = 20, .color = color::orange4}))
                                : Own<Node>(newSpr(image)),
                  {width, 40});
}

Own<Node> createBg(Own<Node> title, Size size) {
  auto bar = new9Spr("#common/common_bg1.png", size);
  addChildEx(*bar, std::move(title), {0.5f, 0.5f}, {}, anchored(0.5f, 0.5f));
  return bar;
}

Ref<BaseLayer> newBlockLayer(Node& page, const Markup& condition, Size size, Vec2 place) {
  auto layer = make<BaseLayer>(Touches::swallowed, size);
  layer->setFill({0, 0, 0, 170});
  addChildEx(*layer, newSpr("#common/lock3.png"), {0.5f, 0.5f}, {0, 40});
  addChildEx(*layer, newHtmlLabel(condition, {.size = 24, .color = color::yellow}), {0.5f, 0.5f}, {0, -20});
  return addChild(page, std::move(layer), at(place).z(100));
}

namespace {

class BlockView : public BaseLayer {
 public:
  BlockView(Size size, std::function<void()> onClose)
      : BaseLayer(Touches::swallowed, size), onClose_(std::move(onClose)) {}
  void onCloseClickedHandler() override { PanelManager::popView(refTo<StackView>(*this)); }
  void onExit() override {
    BaseLayer::onExit();
    // The callback is taken out before it runs, so it runs once at most, even if onExit() comes
    // again. Being here, it also covers closing by other ways than the close button.
    if (const auto work = std::exchange(onClose_, nullptr)) work();
  }

 private:
  std::function<void()> onClose_;
};

}  // namespace

Ref<BaseLayer> createBlockView(Node& owner, Size size, BlockViewOptions options) {
  auto view = make<BlockView>(size, std::move(options.onClose));
  addDimming(*view);
  if (options.closesOutside) closeOnTouchOutside(*view);
  if (!options.bgImg.empty()) addBackground(*view, options.bgImg);
  LayerManager::createLayers();
  const auto popup = PanelManager::pushView(Own<BaseLayer>(std::move(view)));
  closeWith(owner, popup);
  return popup;
}

namespace {

class LitCircle : public BaseLayer {
 public:
  LitCircle(Size screen, Vec2 middle, float radius)
      : BaseLayer(Touches::swallowed, screen), middle_(middle), radius_(radius) {
    addChild(make<engine::Spotlight>(screen, middle, radius));
  }
  bool onTouchBegan(const Touch& touch) override {
    const Vec2 way = touch.location - middle_;
    // Any touch ends the light, but only one outside the circle is claimed. With a radius of 60, a
    // touch 30 across and 40 up from the middle is 50 away and returns false, so it is left for
    // what is lit.
    removeFromParent();
    return std::hypot(way.x, way.y) > radius_;
  }

 private:
  Vec2 middle_;
  float radius_;
};

}  // namespace

Ref<BaseLayer> createBlockLightLayer(Node& around, float radius) {
  // Has to come first, since alertLayer is dereferenced below.
  LayerManager::createLayers();
  const Vec2 middle = around.convertToWorldSpace(pointIn(around, {0.5f, 0.5f}));
  const Ref<BaseLayer> light =
      addChild(*LayerManager::alertLayer, make<LitCircle>(engine::canvas::size(), middle, radius));
  closeWith(around, light);
  return light;
}

Ref<> newTopDownLayer(Node& parent, Vec2 place, Own<Node> panel, float seconds) {
  const float top = parent.convertToNodeSpace({0, engine::canvas::size().height}).y;
  // The distance from the panel's lower edge to its anchor. A panel 200 high with its anchor at
  // half height starts 100 above the screen's top, just out of sight, and slides down to `place`.
  const float foot = panel->getAnchorPoint().y * panel->getContentSize().height;
  const Ref<> added = addChild(parent, std::move(panel), at(place.x, top + foot));
  added->runAction(action::easeOut(action::moveTo(seconds, place)));
  return added;
}

Ref<> createBuffTip(Node& parent, const Markup& text, Vec2 place, Size size, int z) {
  auto label = newHtmlLabel(text, {.width = size.width - 40, .size = 18, .lineGap = 6});
  // The tip fits its text up to the given height: text 60 high makes a tip of 100, or of 80 if
  // size.height is 80. The 40 is a margin of 20 above and below.
  const float height = std::min(size.height, label->getContentSize().height + 40);
  auto tip = new9Spr("#common/tipsPanel.png", {size.width, height});
  addChild(*tip, std::move(label), at(20, height - 20).anchor(0, 1));
  return addChild(parent, std::move(tip), at(place).z(z));
}

}  // namespace ui
