// One edition of the rush purchase, with a tab for each box. It closes when the offer ends.
#pragma once
#include "gamecore/manager/open_close.h"
#include "gamecore/modules/commerce/xianshiqianggou/xianshiqianggou_model.h"
#include "gamecore/ui/ui.h"

class XianShiQiangGouView : public ui::BasePanel {
 public:
  explicit XianShiQiangGouView(const OpenClose& how);
  /// Of the first edition when the opener names none.
  static gameconfig::RowList<XianshiqianggouRow> boxesOf(const OpenClose& how);

 private:
  const XianshiqianggouRow& row() const { return *config_[index_ - 1]; }
  const XianShiQiangGouModel::Box* box() const;
  void showBox();
  void showStock();
  void refresh();
  void buy();

  ui::Form form_{*this, "XianShiQiangGouView"};
  gameconfig::RowList<XianshiqianggouRow> config_;
  int index_ = 1;
  bool answered_ = false;  // what the store held before may be out of date
  Ref<> contents_;
  Ref<Label> stock_, time_;
  Ref<ui::Button> buyBtn_;
};
