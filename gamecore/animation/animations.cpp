/*
 * Builds a figure from stacked AnimationViews and keeps them in step. updateSkin stores the skin,
 * and dress compares the sheet that sheetOf names for each layer with the one in use, creating,
 * switching or removing layers. When one changed, forcePlay starts the current action on them.
 * Only the body runs by the clock, and its updateCallBack passes the frame number to the rest.
 * Look settings are stored as well as applied, so that create can give them to later layers.
 */
#include "gamecore/animation/animations.h"

#include "engine/sprite.h"
#include "gamecore/animation/animation_manager.h"
#include "gamecore/animation/figure_sheets.h"

using namespace AnimationManager;
using engine::Ref;

namespace {

struct Depths {
  int body, weapon, swing, horse;
};
/// What lies behind what, seen from each side.
Depths depthsOf(int dir, bool mounted) {
  // Direction 4 looks at the viewer. On foot the wings (2) then lie behind the body (3), while on
  // a figure seen from behind they (4) lie before it (2). The shadow's 1 is below them all.
  if (mounted) {
    if (dir == 4) return {5, 3, 2, 4};
    return dir == 3 || dir == 5 ? Depths{4, 5, 3, 2} : Depths{3, 5, 4, 2};
  }
  return dir >= 3 && dir <= 5 ? Depths{3, 4, 2, 5} : Depths{2, 3, 4, 5};
}

}  // namespace

Animations::Animations(std::string_view eleType) : eleType_(eleType) {
  addChild(engine::make<engine::Sprite>("#common/shadow.png"), 1);
}

void Animations::setBaseInfo(int sex, int category) {
  sex_ = sex ? sex : 1;
  category_ = category ? category : 1;
}

// --- Layers ---

void Animations::updateSkin(const p_skin& skin) {
  skin_ = skin;
  forceFlush();
}

void Animations::forceFlush() {
  // sheetOf may name other sheets for the same skin once they have arrived, hence the new
  // comparison. An unchanged figure is not restarted.
  if (skin_ && dress()) forcePlay(currentAction_, currentDir_, {.loop = isLoop_});
}

/// Brings the layers in line with the skin. True when one changed.
bool Animations::dress() {
  bool changed = false;
  // The weapon must come before the light, because sheetOf looks at the weapon layer to decide on
  // the light.
  for (const Layer kind : {body, weapon, horse, swing, light}) {
    Ref<AnimationView>& layer = layers_[kind];
    const std::string sheet = sheetOf(kind);
    if (sheet.empty()) {
      if (!layer) continue;
      layer->removeFromParent();
      layer = nullptr;
    } else if (!layer) {
      layer = create(kind, sheet);
    } else if (!layer->resetInfo(sheet)) {
      continue;
    }
    changed = true;
  }
  return changed;
}

/// Empty: the figure goes without this layer.
std::string Animations::sheetOf(Layer kind) const {
  const FigureLook look{eleType_, sex_, category_, *skin_};
  switch (kind) {
    case body:
      return skin_->skinid || layers_[body] ? getFashionFileName(look) : "";
    case weapon:
      return skin_->weapon && !look.mounted() ? getWeaponFileName(look) : "";
    case horse:
      return look.mounted() && !look.drawnTogether() ? getHorseFileName(look) : "";
    case swing:
      return skin_->fashion_wing && !look.drawnTogether() ? getSwingFileName(look) : "";
    case light: {
      const auto& codes = skin_->light_code;
      const bool lit = layers_[weapon] && std::find(codes.begin(), codes.end(), 1) != codes.end();
      return !lit ? "" : sex_ == 1 ? "leitingnan" : "leitingnv";
    }
  }
  return "";
}

Ref<AnimationView> Animations::create(Layer kind, const std::string& sheet) {
  const auto layer = addChild(getAnimation(eleType_, sheet));
  layer->setOpacity(opacity_);
  layer->setNeedblend(shines_);
  for (const Tint tint : tints_) layer->setTint(tint, true);
  if (kind != light) layer->hide(hidden_);
  if (kind == swing) layer->setVisible(showsSwing_);
  if (kind != body) {
    // Off the clock; otherwise the layer would count its own time and could drift from the body.
    layer->setSelfUpdate(false);
    return layer;
  }
  layer->setSelected(selected_);
  layer->updateCallBack = [this](int frame) { updateFrame(frame); };
  // A finished action turns into a looping stand; the gap of 0 lets its first frame change come
  // with the next pass.
  layer->endCallBack = [this] { startPlay(ACTION_STAND, currentDir_, {.firstGap = 0}); };
  return layer;
}

void Animations::changeToOtherType(std::string_view eleType) {
  eleType_ = eleType;
  each([=](AnimationView& layer) { layer.changeToOtherType(eleType); });
}

// --- Playing ---

void Animations::startPlay(std::string_view action, int dir, const PlayOptions& options) {
  if (action != currentAction_ || dir != currentDir_) forcePlay(action, dir, options);
}

void Animations::forcePlay(std::string_view action, int dir, const PlayOptions& options) {
  currentAction_ = action;
  currentDir_ = dir;
  isLoop_ = options.loop;
  const Depths depths = depthsOf(dir, static_cast<bool>(layers_[horse]));
  // Indexed by Layer, so the order must follow that enum. The light shares the weapon's depth, and
  // a dead body's 10 puts it above the rest, whose highest is 5.
  const int z[] = {action == ACTION_DEAD ? 10 : depths.body, depths.weapon, depths.swing, depths.horse,
                   depths.weapon};
  for (const Layer kind : {body, weapon, swing, horse, light}) {
    if (!layers_[kind]) continue;
    layers_[kind]->startPlay(currentAction_, dir, options);
    layers_[kind]->setLocalZOrder(z[kind]);
  }
  if (!layers_[body]) return;
  layers_[body]->setIsMy(isMy_);
  // The view's startPlay leaves an earlier picture standing. So the frame is set at once, given
  // its full time, and then passed to the other layers.
  layers_[body]->updateNowFrame();
  layers_[body]->resetTimer();
  updateFrame(layers_[body]->currentFrame());
}

/// All layers change their frames together, at the body's pace.
void Animations::updateFrame(int frame) {
  for (const Layer kind : {weapon, swing, horse, light})
    if (layers_[kind]) layers_[kind]->updateFrame(frame);
}

// --- Look ---

void Animations::alpha(int opacity) {
  opacity_ = opacity;
  each([=](AnimationView& layer) { layer.setOpacity(opacity); });
}

void Animations::hide(bool on) {
  hidden_ = on;
  for (const Layer kind : {body, weapon, swing, horse})
    if (layers_[kind]) layers_[kind]->hide(on);
}

void Animations::showSwing(bool on) {
  showsSwing_ = on;
  if (layers_[swing]) layers_[swing]->setVisible(on);
}

void Animations::setTint(Tint tint, bool on) {
  std::erase(tints_, tint);
  // Kept in the order of switching on, since create replays it: after red and blue, a new layer
  // also ends with blue.
  if (on) tints_.push_back(tint);
  each([=](AnimationView& layer) { layer.setTint(tint, on); });
}

void Animations::addColorNameToTab(Tint tint) {
  shines_ = true;
  each([](AnimationView& layer) { layer.setNeedblend(true); });
  setTint(tint, true);
}

void Animations::select(bool on) {
  selected_ = on;
  if (layers_[body]) layers_[body]->setSelected(on);
}

engine::Rect Animations::getMCContentSize() const {
  const engine::Rect frame = layers_[body] ? layers_[body]->frameRect() : engine::Rect{};
  return {frame.x, 0, frame.width, frame.height};
}
