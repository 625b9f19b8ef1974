// The panels that stand on the maps of the family's activities, and the windows at their ends.
#pragma once
#include "gamecore/modules/family/family/family_widgets.h"
#include "gamecore/proto/family_collect.h"
#include "gamecore/proto/family_escort_prisoner.h"
#include "gamecore/ui/value_bar.h"
#include "gamecore/util/strings.h"

struct FamilyBossFbRow;
struct m_race_kill_notify_toc;

/// The forbidden land: the stage that the team has reached, and what can be done in it.
class JinDiFBInforView : public FamilyUi::MapPanel {
 public:
  JinDiFBInforView();
  void showOpenTimeEff(int seconds);
  void removeOpenTimeEff();

 private:
  void updateView();
  void showWaiting(ui::Form& form);
  void showFight(ui::Form& form);
  void start();
  void walkToBoss();

  Ref<> stage_;
};

/// A floor of the family bosses. It counts the kills, and opens the way down when all monsters are dead.
class FamilyBossFBInforView : public FamilyUi::MapPanel {
 public:
  FamilyBossFBInforView();
  void initMonsterInfor();
  void onExit() override;
  static std::vector<GoodsPtr> rewardsOf(const FamilyBossFbRow& floor);

 private:
  struct Group {
    int type, total, dead;
    bool isBoss;
  };
  void updateMonsterInfor(int type);
  void showCounts();
  void warnOfEnd();
  void goDown();
  bool isLastFloor() const;

  std::vector<Group> groups_;
  Ref<ui::HtmlLabel> bosses_;
  Ref<Label> monstersLeft_;
  Ref<> rewards_;
  Ref<ui::Button> downBtn_;
  bool warned_ = false;
};

/// Gathering chests: the own score and the best players.
class FamilyColectView : public FamilyUi::MapPanel {
 public:
  FamilyColectView();
  void updateMyInfor(const p_fml_collect& score);
  void updateRankListInfor(std::vector<p_fml_collect> ranks);

 private:
  std::vector<p_fml_collect> ranks_;
  Ref<ui::ColumnTable> table_;
  Ref<> own_;
};

/// The escort: the cart's health, and walking after it. In an instance it is hidden and rests.
class FamilyYaSongView : public FamilyUi::MapPanel {
 public:
  FamilyYaSongView();
  void updateBiaoCheHp(const m_family_escort_prisoner_info2_toc& cart);
  void onExit() override;
  static bool isNearCart();

 private:
  void tick();
  void setAuto(bool on);
  void handleAuto();
  void askForCart();
  void onGiveup();

  Ref<ui::ValueBar> health_;
  Ref<Label> time_;
  Ref<ui::Button> autoBtn_;
  bool auto_ = false;
  int pausedTicks_ = 0;  // after entering a map
};

Own<StackView> newFamilyYaBiaoRewardView(const m_family_escort_prisoner_notify_toc& end);
Own<StackView> newFamilyCollectRewardView(const m_family_collect_end_toc& end);
/// The banner of one kill; it leaves by itself.
Ref<StackView> showPkNoticePanel(const m_race_kill_notify_toc& kill);
