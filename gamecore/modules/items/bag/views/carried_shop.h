// The side panel of the bag window that sells potions.
#pragma once
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/form.h"

struct Shop2Row;

class CarriedShop : public ui::BaseLayer {
 public:
  CarriedShop();

  // What the player should buy here.
  static bool lacksPotions();
  static bool lacksHealthStone();

 private:
  void fill(Node& row, const Shop2Row& offer);
  void buy(const Shop2Row& offer);

  ui::Form form_{*this, "CarriedShop"};
};
