// The main role's level before and after it gives one away, for cultivation, soul power or prestige.
#pragma once
#include "gamecore/modules/growth/growth_widgets.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"

/// Stands by its middle, and follows the level.
class LevelExchangeRow : public Node {
 public:
  LevelExchangeRow() {
    keep(EventType::ROLE_LEVEL_CHANGED.listen([this] { refresh(); }));
    refresh();
  }

 private:
  void refresh() {
    removeAllChildren();
    addLevel("当前等级:", myRole.level, -110);
    ui::addChild(*this, ui::newSpr("#realm/arrow.png"), at(0, 0));
    addLevel("兑换后等级:", std::max(myRole.level - 1, 0), 110);
  }

  void addLevel(const Text& caption, int level, float x) {
    ui::addChild(*this, ui::newLabel(caption, {.size = 18, .color = ui::color::grey}),
                 at(x, 18).anchor(0.5f, 0.5f));
    ui::addChild(*this, GrowthWidgets::newLevelDigits(level), at(x, -14));
  }
};
