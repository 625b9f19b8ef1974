// The strategy articles: their list on the left; on the right the chosen one with its reward, or what it
// waits for.
#pragma once
#include "gamecore/config/tables/gonglue.h"
#include "gamecore/ui/ui.h"

class GonglueView : public ui::BasePanel {
 public:
  GonglueView();

 private:
  void fillCell(Node& cell, const GonglueRow& row);
  void showDetail();
  void showContent(const GonglueRow& row);
  void showReward(const GonglueRow& row);
  const GonglueRow& selected() const;

  ui::Form form_{*this, "GonglueView"};
  Ref<ui::TableView> list_;
  Ref<> content_, reward_;
  int shown_ = 0;  // the entry of the list whose detail stands
};
