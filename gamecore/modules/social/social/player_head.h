// The portrait of another player.
#pragma once
#include "gamecore/common/portraits.h"

inline Own<Sprite> newPlayerHead(int category, int sex, float side) {
  auto head = ui::newPortrait(category, sex, 1);
  head->setScale(side / head->getContentSize().width);
  return head;
}
