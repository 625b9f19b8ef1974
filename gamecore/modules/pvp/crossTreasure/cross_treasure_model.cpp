/*
 * Answers two questions about the treasure room from config tables: on which cell each box stands,
 * and which price row fits the number of boxes opened.
 */
#include "gamecore/modules/pvp/crossTreasure/cross_treasure_model.h"

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/cross_box_room_pos.h"

std::map<int, MapCell> CrossTreasureModel::posList() {
  std::map<int, MapCell> places;
  const auto* row = gameconfig::cross_box_room_pos[treasureMapItem];
  int id = 0;
  for (const std::string_view entry : gameconfig::pieces(row ? row->box_pos : "")) {
    // Ids are the entries' places in the text, counted from 1; an entry without a tile uses up its
    // id but gets no cell.
    ++id;
    for (const gameconfig::Tile tile : gameconfig::tiles(entry)) places[id] = {tile.x, tile.y};
  }
  return places;
}

const CrossBoxRoomRow* CrossTreasureModel::getBoxConfig() const {
  const int times = box->open_times;
  for (const CrossBoxRoomRow& row : gameconfig::cross_box_room) {
    // The upper end is exclusive, except that a row starting exactly at the count fits whatever
    // its max_times: with 3 and 3, a count of 3 still matches.
    if (row.min_times <= times && (times < row.max_times || row.min_times == times)) return &row;
  }
  return nullptr;
}
