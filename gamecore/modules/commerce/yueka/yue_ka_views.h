// The pages of the two month cards: what a card brings, its price, and its daily reward.
#pragma once
#include "gamecore/modules/commerce/yueka/yue_ka_model.h"
#include "gamecore/ui/ui.h"

class MonthCardPage : public ui::BaseLayer {
 protected:
  struct Texts {
    const char *layout, *note, *claim, *buy, *timeLeft;
    Color timeColor;
  };
  MonthCardPage(const MonthCard& card, int price, const Texts& texts);
  void addPrivilege(std::string_view key, const Markup& text);
  virtual void claim() = 0;
  /// The card runs longer than it did when the player last pressed the buy button.
  virtual void onBought() {}

  ui::Form form_;

 private:
  void refresh();

  const MonthCard& card_;
  const char* timeLeftText_;
  std::optional<int> endTimeAtPurchase_;
  Ref<ui::Button> claimBtn_;
  Ref<Label> timeLeft_;
};

class ZhiZunYueKaView : public MonthCardPage {
 public:
  ZhiZunYueKaView();

 private:
  void claim() override;
};

class YuanBaoYueKaView : public MonthCardPage {
 public:
  YuanBaoYueKaView();

 private:
  void claim() override;
  void onBought() override;

  std::vector<Markup> benefits_;
};
