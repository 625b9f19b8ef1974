/*
 * Builds a table of names from the places that MapModel finds for the current map at the time of
 * the call. The rows are drawn from that one result, so a list that is kept over a change of map
 * still names the old one.
 */
#include "gamecore/modules/hud/map/map_element_list.h"

#include "gamecore/common/game_names.h"
#include "gamecore/config/tables/elementpos.h"
#include "gamecore/modules/hud/map/map_model.h"
#include "gamecore/ui/selection.h"
#include "gamecore/ui/ui.h"

Own<ui::TableView> newMapEleListView(MapElements kind, Size size) {
  const bool npcs = kind == MapElements::npcs;
  const auto places = npcs ? MapModel::validNpcs() : MapModel::validMonsters();
  // Runs after this function has returned, so it holds its own copy of the places. Rows count from
  // 1: row 1 shows places[0].
  const auto fill = [npcs, places](Node& cell, int index) {
    const int id = places[index - 1]->id;
    ui::addChildEx(cell,
                   ui::newLabel(npcs ? GameUtil::getNpcName(id) : GameUtil::getMonsterName(id),
                                {.color = ui::color::green}),
                   {0.5f, 0.5f});
  };
  auto list = ui::newSimpleTableview({.count = places.size(),
                                      .view = size,
                                      .cell = {size.width, 44},
                                      .fill = fill,
                                      .highlight = ui::selectionFrame()});
  list->setSelectItemHandler([](int) {});  // rows can be chosen only while somebody listens
  return list;
}
