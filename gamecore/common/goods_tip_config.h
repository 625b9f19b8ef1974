// The buttons of the item tip: what can be done with an item, by where it was touched and what it is.
#pragma once
#include "gamecore/common/goods_tip.h"

namespace GoodsTipConfig2 {

/// The family decides which buttons an item of the bag has.
enum Family {
  equip,  // of the ten main slots, which are filled from the role's window
  equip_special,
  shenzhuang_equip,
  zhanshen_equip,
  fuwen_equip,
  specialStone,
  stone,     // ores, which can be recycled
  medicine,  // gifts to be opened
  item
};
Family familyOf(const GoodsModel&);

std::vector<GoodsTipButton> btns(const GoodsModel&, GoodsPlace);

/// Asks first when the main role would wear too little.
void takeOff(const GoodsPtr&, int roleIndex);

}  // namespace GoodsTipConfig2
