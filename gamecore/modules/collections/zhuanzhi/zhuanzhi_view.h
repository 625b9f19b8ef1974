// The two classes that the main role could take, and the time until it may.
#pragma once
#include <array>

#include "gamecore/config/first_row.h"
#include "gamecore/config/tables/zhuanzhi.h"
#include "gamecore/ui/ui.h"

class ZhuanZhiView : public ui::BasePanel {
 public:
  ZhuanZhiView();

 private:
  void addTarget(int place);
  void select(int place);
  void refreshCoolTime(int seconds);
  void askToTransfer();

  ui::Form form_{*this, "ZhuanZhiView"};
  const ZhuanzhiRow& settings_ = gameconfig::firstRow(gameconfig::zhuanzhi);
  std::array<int, 2> categoryData_;
  int selectIndex_ = 1;
  std::int64_t remainTime_ = 0;  // server time at which the cooldown ends
  Ref<Label> coolDown_;
  Ref<ui::Button> cover_, confirm_;
};
