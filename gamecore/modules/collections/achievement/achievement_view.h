// The windows of achievements.
#pragma once
#include "gamecore/modules/collections/achievement/achievement_model.h"
#include "gamecore/ui/ui.h"

/// The medal on the left, and on the right the achievements that its next step asks for.
class AchievementView : public ui::BasePanel {
 public:
  explicit AchievementView(const OpenClose& how);

 private:
  void showMedal();
  void showProgress();
  void exchange();

  ui::Form form_{*this, "AchievementView"};
  std::vector<Achievement> entries_;
  Ref<> medal_, progress_;
  Ref<ui::Button> exchangeBtn_;
  Ref<ui::TableView> list_;
  bool exchanged_ = false;
};

/// Dormant: the achievements as cards in two columns, each with a button that claims it.
class AchievementCardsView : public ui::BasePanel {
 public:
  AchievementCardsView();

 private:
  void fillCard(Node& card, const Achievement& entry);
  void showMedalTip();

  ui::Form form_{*this, "AchievementCardsView"};
  std::vector<Achievement> entries_;
  Ref<ui::GridView> cards_;
};
