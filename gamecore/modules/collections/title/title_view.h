// The owned titles, what they give together, and what the chosen one gives.
#pragma once
#include "gamecore/modules/collections/title/title_model.h"
#include "gamecore/ui/ui.h"

class TitleView : public ui::BasePanel {
 public:
  TitleView();

 private:
  void showTitles();
  void showSelected();

  ui::Form form_{*this, "TitleView"};
  const TitleVoRow* selected_ = nullptr;
  Ref<ui::TableView> list_;
  Ref<> sums_, details_;
};
