// The page on which the treasure score buys equipment and materials.
#pragma once
#include "gamecore/config/tables/npc_exchange.h"
#include "gamecore/ui/ui.h"

class ExchangeEquipView : public ui::BaseLayer {
 public:
  ExchangeEquipView();

 private:
  void addScoreAndRules();
  void addLog();
  void showCategory(int tab);
  void sortOffers();
  void fill(Node& row, const NpcExchangeRow& offer);

  ui::Form form_{*this, "ExchangeEquipView"};
  std::vector<const NpcExchangeRow*> offers_;
  Ref<ui::TableView> list_;
};
