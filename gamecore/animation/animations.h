// A figure of several layers: body, weapon, wings, mount and lights over a shadow, drawn from the skin that
// the server sends.
//
//   auto figure = ui::addChild(*this, make<Animations>(AnimationManager::TYPE_PLAYER), at(200, 80));
//   figure->setBaseInfo(role.sex, role.category);
//   figure->updateSkin(role.skin);
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "gamecore/animation/animation_names.h"
#include "gamecore/animation/animation_view.h"
#include "gamecore/proto/records/map.h"

class Animations : public engine::Node {
 public:
  /// `eleType` is one of AnimationManager's types.
  explicit Animations(std::string_view eleType);

  /// Which sheets a player is drawn from; else he is a male warrior.
  void setBaseInfo(int sex, int category);
  /// Dresses the figure. Layers that stay the same go on.
  void updateSkin(const p_skin&);
  const std::optional<p_skin>& skin() const { return skin_; }
  /// Shows sheets that have arrived on the device since in place of their substitutes.
  void forceFlush();
  /// Draws the figure as another kind, such as a player turned into a monster; updateSkin shows it.
  void changeToOtherType(std::string_view eleType);

  /// What the figure does, also before it is dressed; until then it stands and looks at the viewer. Nothing
  /// happens while it does so already.
  void startPlay(std::string_view action, int dir, const PlayOptions& = {});
  /// The same, from the start in any case.
  void forcePlay(std::string_view action, int dir, const PlayOptions& = {});
  const std::string& currentAction() const { return currentAction_; }
  int currentDir() const { return currentDir_; }

  // --- Look; what is worn later looks the same ---
  void alpha(int opacity);  // the shadow stays
  void hide(bool on);       // shadow and lights stay
  void showSwing(bool on);
  void setTint(Tint, bool on);
  void setGray(bool on) { setTint(Tint::grey, on); }
  void addColorNameToTab(Tint);  // a tint that shines
  void selectEffect() { select(true); }
  void removeSelectEffect() { select(false); }
  /// The player's own figure; see ANIMATION_PLAY_END.
  void setIsMy(bool on) { isMy_ = on; }

  /// Where the figure is touched: as wide and high as its body's frame, from the ground up.
  engine::Rect getMCContentSize() const;

  // The layers; empty for what the figure does not have.
  const engine::Ref<AnimationView>& fashionAnimate() const { return layers_[body]; }
  const engine::Ref<AnimationView>& weaponAnimate() const { return layers_[weapon]; }
  const engine::Ref<AnimationView>& swingAnimate() const { return layers_[swing]; }
  const engine::Ref<AnimationView>& horseAnimate() const { return layers_[horse]; }

 private:
  enum Layer { body, weapon, swing, horse, light };
  std::string sheetOf(Layer) const;
  bool dress();
  engine::Ref<AnimationView> create(Layer, const std::string& sheet);
  void updateFrame(int frame);
  void select(bool on);
  template <class Change>
  void each(Change change) const {
    for (const auto& layer : layers_)
      if (layer) change(*layer);
  }

  std::string_view eleType_;
  int sex_ = 1, category_ = 1;
  std::optional<p_skin> skin_;
  engine::Ref<AnimationView> layers_[5];

  std::string currentAction_{AnimationManager::ACTION_STAND};
  int currentDir_ = 4;
  bool isLoop_ = true;

  int opacity_ = 255;
  std::vector<Tint> tints_;
  bool isMy_ = false, hidden_ = false, selected_ = false, shines_ = false, showsSwing_ = true;
};
