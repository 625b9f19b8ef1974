// The windows of items that fill up and are then claimed: the experience orb and the inner-power jade.
#pragma once
#include "gamecore/stores/goods_model.h"
#include "gamecore/ui/base_panel.h"
#include "gamecore/ui/choices.h"

/// The item with how full it is, above choices of which one is selected, and the button that claims.
class StoredExpView : public ui::BasePanel {
 protected:
  StoredExpView();

  void showItem(int typeId, double stored);
  void addChoices(const std::vector<Markup>& choices, int selected);
  /// `claim` gets the selected choice, counted from 1; without it the button is disabled.
  void addClaimButton(const Text& caption, std::function<void(int choice)> claim);

 private:
  void select(int choice);

  ui::Form form_{*this, "StoredExpView"};
  std::vector<Ref<ui::CheckBox>> boxes_;
  int selected_ = 1;
};

class JuLingZhuView : public StoredExpView {
 public:
  explicit JuLingZhuView(const OpenClose& how);

 private:
  void claim(const ItemVoRow& orb, int choice);
  std::optional<double> expected_;  // from the claim that was sent
};

class NeiGongYuView : public StoredExpView {
 public:
  explicit NeiGongYuView(const OpenClose& how);
};
