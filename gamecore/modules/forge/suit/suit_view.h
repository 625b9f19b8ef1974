// The deify window: the worn pieces, the deified form of the selected one with its material, and what it
// gains.
#pragma once
#include "gamecore/modules/forge/suit/suit_model.h"
#include "gamecore/ui/ui.h"

class SuitView : public ui::BasePanel {
 public:
  SuitView();

 private:
  void addColumns();
  void fill(Node& cell, const GoodsPtr& piece);
  /// Reads the pieces anew; `selected` counts from 1, and 0 is none.
  void showPieces(int selected);
  void updateContentView(int index);
  void showGains(const ShenzhuangVoRow& row);
  void deify();
  void celebrate();

  ui::Form form_{*this, "SuitView"};
  std::vector<GoodsPtr> pieces_;
  GoodsPtr selected_;
  Ref<ui::TableView> list_;
  Ref<> content_;
  Ref<Label> count_;
  Ref<ui::Button> deifyBtn_;
};

/// What the whole suit gives now and at the next level.
void showSuitDesc(Node& owner);
/// The main role in the whole suit.
void showSuitPreview(Node& owner);
