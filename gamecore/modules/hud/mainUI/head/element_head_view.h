// The head of the selected target: another player, or a boss with its drops. It is also the one place where a
// selection becomes the scene's; most monsters are selected without the head being shown.
#pragma once
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/player.h"
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/progress.h"

class MainUIElementHeadView : public ui::BaseLayer {
 public:
  MainUIElementHeadView();
  void onExit() override { reset(); }

 private:
  bool isSelected(const Element& element) const { return selected_ && selected_.get() == &element; }
  void elementSelect(Element* element);
  void clearSelectElement();
  void reset();

  void flush(const Player& player);
  void flush(const Monster& monster);
  void show(const Text& name, int level, const std::string& portrait, double hp, double maxHp);
  void updateHp(double hp, double maxHp, bool trails);
  void flushOwnerName(std::string_view owner);
  void showDrops(std::string_view dropShowId);
  void onClickHead();

  ui::Form form_{*this, "MainUIElementHeadView"};
  Ref<Element> selected_;
  std::pair<double, double> shownHp_;
  Ref<Label> name_, owner_, level_, hpText_;
  Ref<ui::ProgressBar> trail_, hp_;
  Ref<ui::Button> head_;
  Ref<Sprite> portrait_;
  Ref<> levelBadge_, drops_;
};
