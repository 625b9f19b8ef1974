// The window of a ladder: one character's step with its figure, what the next step gives and costs, and the
// buttons that try for it once or again and again.
#pragma once
#include "gamecore/common/star_row.h"
#include "gamecore/modules/growth/growth_widgets.h"
#include "gamecore/modules/growth/ladder/ladder_rules.h"
#include "gamecore/ui/value_bar.h"

class LadderView : public ui::BasePanel {
 public:
  LadderView(LadderLevelUp::Type type, const OpenClose& how);

  void reopen(const OpenClose& how) { heroes_->onTabbar(how.index); }

 protected:
  /// The step or the character has changed.
  virtual void onRefreshed() {}
  /// May show something else in answer to a press on one of the two advancing buttons.
  virtual bool interceptsAdvance() { return false; }
  virtual void openContest();

  int hero() const { return hero_; }
  bool isReadOnly() const { return other_ != nullptr; }
  bool hasContestIcon() const { return static_cast<bool>(contestIcon_); }

  ui::Form form_{*this, "GuangYiView"};

 private:
  void addAttributes();
  void addControls();
  void addContestIcon();
  void followStores();

  void changeRoleCallback(int hero);
  void refresh();
  void showFigure(LevelStar step);
  void showAttributes(LevelStar step);
  void showProgress();
  void showPrice();
  void showButtons();
  void highlightAutoBuy();

  bool isOpenDayEnough() const;
  bool mayAdvance();
  void advance() const { rules_.requestUpgrade(autoBuy_, hero_); }
  void toggleAutoUpgrade();
  void stopAutoUpgrade();
  void onAnswer(int hero, LadderResult result);

  const LadderRules& rules_;
  LadderModel& model_;
  OtherAttr other_;
  bool isGuide_;
  int hero_ = 1;
  bool autoBuy_ = false, isAutoUp_ = false, isQuick_ = false, highlighted_ = false;
  std::optional<TimerId> nextAttempt_;

  Ref<ThreeRolePanel> heroes_;
  Ref<> figure_, cover_, highlight_;
  Ref<UIStar> stars_;
  Ref<GrowthAttributeColumn> current_, next_;
  Ref<ui::ValueBar> bless_;
  Ref<ui::MultiLabel> cost_, price_;
  Ref<ui::CheckBox> autoBuyBox_;
  Ref<ui::Button> upgradeBtn_, autoBtn_, activateBtn_, contestIcon_;
};
