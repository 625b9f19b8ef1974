// The portrait of another player.
#pragma once
#include <algorithm>

#include "gamecore/stores/role_model.h"
#include "gamecore/ui/sprite.h"

inline Own<Sprite> newPlayerHead(int category, int sex, float side) {
  auto head = ui::newSpr(RoleModel::getRoleImg(std::clamp(category, 1, 3), std::clamp(sex, 1, 2), 1));
  head->setScale(side / head->getContentSize().width);
  return head;
}
