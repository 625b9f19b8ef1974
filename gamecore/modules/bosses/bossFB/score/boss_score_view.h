// The page of the boss score: its levels as chains of twelve balls, what they add, and what the next costs.
#pragma once
#include "gamecore/modules/bosses/boss_widgets.h"

namespace EventType {
inline Event<> RECV_BOSS_SCORE_LEVEL_UP_TOC{"RECV_BOSS_SCORE_LEVEL_UP_TOC"};
}

class BossScoreView : public BossHallPage {
 public:
  static constexpr const char* title = "BOSS积分";
  BossScoreView();

 private:
  void showTotals();
  void showNextCost(const ui::Form& form);
  void showPages();
  void fillPage(Node& page, int number);
  void pressBall(int level, const Node& ball);
  void showLevelTip(int level, Vec2 place);
  void turnPage(int by);

  Ref<> totals_, tip_, quickBuy_;
  Ref<ui::PageView> pages_;
};

/// The ways to more score: two items, and the exchange of experience.
Ref<> showBossScoreQuickBuy(Node& owner);
