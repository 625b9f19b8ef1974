// What the carnival and the returning players' window share: tabs with pictures at the left, and above the
// page a bar with the time left, the rules and today's recharge.
#pragma once
#include "gamecore/ui/ui.h"

class WelfareEventWindow : public ui::BasePanel {
 protected:
  static constexpr Size kWhole = {890, 560}, kBelowBar = {890, 420};

  struct Tab {
    std::string image;
    ui::TabPages::Page page;
  };
  /// `view` names the layout.
  WelfareEventWindow(std::string_view view, std::string title, std::string_view barImage);

  void addTabs(std::vector<Tab> tabs);
  /// Shows the tabs that are there now. If the selected one has gone, the first is selected.
  void updateTabs();
  /// 0: none.
  int selectedPage() const { return pages_->page() ? pages_->getSelectedIndex() : 0; }

  void showBar(bool on) { bar_->setVisible(on); }
  void countDownTo(std::int64_t endTime);
  void showRules(const Markup& rules) { rules_->setString(rules); }
  /// "今日已充值：" with an amount, and the way to recharge. Without a caption they are hidden.
  void showRecharge(const Text& caption, int amount = 0);

  ui::Form form_;
  Ref<> bar_;

 private:
  std::vector<Tab> tabs_;
  Ref<ui::TabPages> pages_;
  Ref<Label> time_;
  Ref<ui::HtmlLabel> rules_;
  Ref<ui::MultiLabel> amount_;
  Ref<ui::Button> recharge_;
};
