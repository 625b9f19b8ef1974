// The rebirth window: the grade and the next one on the left, the ways to more cultivation on the right.
#pragma once
#include "gamecore/modules/growth/growth_widgets.h"
#include "gamecore/modules/growth/realm/realm_model.h"

class RealmView : public ui::BasePanel {
 public:
  RealmView();

 private:
  void addGradeSide();
  void addExchangeSide();
  void followStores();

  void showGrade();
  void showCultivation();
  void showExchange();
  void showPotions();
  void fillPotion(Node& row, RealmModel::Potion potion);
  void playRebirth();
  void exchange();

  ui::Form form_{*this, "RealmView"};
  Ref<engine::AtlasLabel> grade_;
  Ref<GrowthAttributeColumn> current_, next_;
  Ref<ui::MultiLabel> cultivation_, gain_, exchangesLeft_;
  Ref<ui::Button> rebirthBtn_, exchangeBtn_;
  Ref<> potions_, veil_;
};
