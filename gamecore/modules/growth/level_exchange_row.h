// The main role gives one of its levels away, for cultivation, soul power or prestige: the level before and
// after, and the question.
#pragma once
#include "gamecore/common/formats.h"
#include "gamecore/config/tables/level_vo.h"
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

/// `gain`: "4900修为".
inline void askToGiveLevelAway(Node& owner, const Text& gain, std::function<void()> yes) {
  const LevelVoRow* lower = gameconfig::levelVO[myRole.level - 1];
  const auto red = [](const Text& text) { return HtmlUtil::font(text, ui::color::red, 18); };
  ui::confirm(
      owner,
      markup("是否兑换{}？<br/>等级将从{}降为{}，<br/>失去{}经验", HtmlUtil::font(gain, ui::color::green, 18),
             red(fmt::format("{}级", myRole.level)), red(fmt::format("{}级", myRole.level - 1)),
             red(GameUtil::expToOther(lower ? lower->exp : 0))),
      std::move(yes));
}
