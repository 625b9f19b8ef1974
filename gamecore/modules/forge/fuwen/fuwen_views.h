// The windows of the runes.
#pragma once
#include <set>

#include "gamecore/common/ba_gua_node.h"
#include "gamecore/modules/forge/fuwen/fuwen_model.h"
#include "gamecore/ui/ui.h"

/// The rune page, or an introduction until the combined skill is learned.
class FuwenView0 : public ui::BasePanel {
 public:
  explicit FuwenView0(const OpenClose& how);
};
Own<Node> newFuwenIntroduction();
Own<Node> newFuwenPage();

/// Darkens the screen, and a touch beside it closes it.
class FuwenPopup : public ui::BasePanel {
 protected:
  explicit FuwenPopup(ui::PanelOptions options);
  /// As large as its content.
  explicit FuwenPopup(Own<Node> content);
};

/// What the worn runes give together.
struct FuwenAttrTip : FuwenPopup {
  FuwenAttrTip();
};
/// The combined skill with the bonuses of the sets.
struct FuwenSkillTip : FuwenPopup {
  FuwenSkillTip();
};
/// All sets, and which of their bonuses are reached.
struct FuwenMoreView : FuwenPopup {
  FuwenMoreView();
};

/// Turns spare runes into fragments, nine at a time.
class FuwenDivideView : public FuwenPopup {
 public:
  FuwenDivideView();

 private:
  struct Frame {
    Ref<ui::Button> place;
    Ref<> cell;  // of the rune; gone while the frame is empty
    int id = 0;
  };
  void fill();
  std::vector<int> selection() const;
  void divide();
  void onDivided();

  std::array<Frame, 9> frames_;
  std::set<int> keptBack_;  // what the player has taken out of the selection, until the window closes
  Ref<ui::Button> divideBtn_;
};

/// Sells runes for fragments.
class FuwenExchange : public FuwenPopup {
 public:
  FuwenExchange();

 private:
  void showTab(int tab);
  void fill(Node& cell, const NpcExchangeRow& offer);

  ui::Form form_{*this, "FuwenView"};
  int maxLevel_;  // the tab of the set that is being collected
  Ref<ui::TabBar> tabs_;
  Ref<ui::TableView> list_;
};
