// The exchange window: offers for coins and for gem score, and the rewards for war merit.
#pragma once
#include "gamecore/config/tables/npc_exchange.h"
#include "gamecore/manager/open_close.h"
#include "gamecore/ui/ui.h"

class ExchangeView : public ui::BasePanel {
 public:
  explicit ExchangeView(const OpenClose& how);

 private:
  enum Tab { coins = 1, gems, merit };
  using Offers = std::vector<const NpcExchangeRow*>;

  void addFooters();
  void showTab(int tab);
  void showScores();
  Offers offersOfTab() const;
  void show(Offers offers);
  void fill(Node& place, const NpcExchangeRow& offer);
  void search(const std::string& text);

  ui::Form form_{*this, "ExchangeView"};
  int tab_;
  Offers offers_;
  Ref<ui::TabBar> tabs_;
  Ref<ui::GridView> grid_;
  Ref<> silverLine_, searchLine_, meritLine_;
  Ref<ui::MultiLabel> gems_, merit_;
};
