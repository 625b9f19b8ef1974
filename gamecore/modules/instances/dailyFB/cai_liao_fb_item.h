// A material instance in a list.
#pragma once
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/ui/red_point.h"
#include "gamecore/ui/ui.h"

/// Its icon, grey until it is open, with a red point while it can be entered.
inline void fillCaiLiaoFBItem(Node& cell, const EveryDayFbVoRow& row, bool selected) {
  constexpr Vec2 middle = {0.5f, 0.5f};
  ui::addChildEx(cell, ui::new9Spr("#common/goodsBj2.png", {116, 116}), middle);
  ui::addChildEx(cell, ui::newSpr(fmt::format("#activityPlay/{}.png", row.icon_id)), middle, {0, 10})
      ->setGreyed(!DungeonModel::isCaiLiaoMapOpen(row.mapId));
  const auto name =
      ui::addChildEx(cell, ui::newLabel(row.name, {.size = 17, .stroke = true}), middle, {0, -42});
  name->setScale(std::min(1.0f, 108 / name->getContentSize().width));
  if (selected) ui::addChildEx(cell, ui::new9Spr("#common/selectedBg.png", {126, 126}), middle);
  if (DungeonModel::getInstance().isCaiLiaoMapCanEnter(row.mapId))
    ui::addChildEx(cell, ui::newRedPoint(), middle, {48, 48});
}
