// The left half of a fashion page, the player's own or another's: the character between the four worn
// fashions, the arrows that turn it, and the button back to the equipment.
#pragma once
#include <span>

#include "gamecore/animation/animations.h"
#include "gamecore/stores/goods_model.h"
#include "gamecore/ui/form.h"

class FashionFigure : public Node {
 public:
  struct Options {
    int sex = 1, category = 1;
    p_skin skin = {};
    int direction = 4;                                    // 0 to 7
    std::function<void(const GoodsPtr&)> onTouched = {};  // a worn fashion; absent: its tip opens
    std::function<void()> onBack = {};                    // the equipment button
  };
  explicit FashionFigure(Options options);

  /// Of two fashions of one kind the later is shown.
  void showWorn(std::span<const p_goods> fashions);
  void updateSkin(const p_skin& skin) { figure_->updateSkin(skin); }

 private:
  void turn(int by);

  ui::Form form_{*this, "RoleFashionView"};
  Options options_;
  Ref<Animations> figure_;
  Ref<> slots_;
};
