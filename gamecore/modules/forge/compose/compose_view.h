// The synthesis window: four tabs, a folding menu of titles, and the recipes of the chosen one.
#pragma once
#include "gamecore/modules/forge/compose/compose_model.h"
#include "gamecore/ui/ui.h"

class ComposeView : public ui::BasePanel {
 public:
  explicit ComposeView(const OpenClose& how);

 private:
  void showTab(int tab);
  void showMenu();
  void chooseTitle(int index);
  void showRecipes();
  void fillPage(Node& page, int index);
  /// Counts and red points anew; the player keeps his place.
  void refreshRightView();

  ui::Form form_{*this, "ComposeView"};
  int tab_ = 1;
  std::vector<ComposeModel::Title> titles_;
  int selected_ = 0;  // of the titles, from 0
  int child_ = 0;     // the entry below it, from 1; 0: all its recipes
  bool isUnfolded_ = false;
  std::vector<const ComposeRow*> recipes_;
  Ref<ui::TabBar> tabs_;
  Ref<ui::ScrollView> menu_;
  Ref<ui::PageView> pages_;
  Ref<> right_;
};
