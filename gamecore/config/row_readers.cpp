/*
 * Reads the composite cells of single tables by combining the readers of pieces, numbers and
 * tiles. Pieces that don't have the expected form are left out without a report, so a result can
 * be shorter than its cell.
 */
#include "gamecore/config/row_readers.h"

#include "gamecore/config/tables/npc_enter_map.h"

namespace gameconfig {

std::vector<TileArea> randomAreas(std::string_view cell) {
  std::vector<TileArea> areas;
  for (const std::string_view piece : pieces(cell)) {
    const auto corners = tiles(piece);
    if (corners.size() == 2) areas.push_back({corners[0], corners[1]});
  }
  return areas;
}

std::vector<MapMark> mapMarks(std::string_view cell) {
  std::vector<MapMark> marks;
  for (const std::string_view piece : pieces(cell)) {
    const auto fields = pieces(piece, ',');
    if (fields.size() < 3) continue;
    // Only the first two fields are searched for the tile, so digits in the third can't get in: of
    // "12,30,Gate 2" it sees "12,30".
    const auto tile = tiles(piece.substr(0, fields[0].size() + 1 + fields[1].size()));
    if (!tile.empty()) marks.push_back({tile[0], fields[2]});
  }
  return marks;
}

Figure figureOf(std::string_view npcPicId) {
  const auto parts = numbers(npcPicId);
  const auto part = [&](std::size_t place) {
    return place < parts.size() ? static_cast<int>(parts[place]) : 0;
  };
  return {part(0), part(1), part(2), part(3), part(5), part(8)};
}

std::vector<NpcFloor> npcFloors(const NpcEnterMapRow& row) {
  std::vector<NpcFloor> floors;
  // Both columns are indexed from 1 and belong together by number. A floor that is skipped leaves
  // no gap in the result.
  for (std::size_t number = 1; number <= row.choose_map.size(); ++number) {
    const auto place = pieces(row.choose_map[number]);
    if (place.size() != 2) continue;
    const auto id = numbers(place[1]);
    NpcFloor floor{.name = place[0], .map = id.empty() ? 0 : static_cast<int>(id[0])};
    if (const auto band = pieces(row.choose_cont[number]);
        band.size() == 2 && (band[0] == "1" || band[0] == "2")) {
      // "2|5,9" asks for grades 5 to 9, "1|5,9" for levels.
      floor.byGrade = band[0] == "2";
      floor.band = range(band[1]);
    }
    floors.push_back(floor);
  }
  return floors;
}

// The last suitable floor wins. The pointer leads into the caller's vector and is valid only as
// long as that is unchanged.
const NpcFloor* floorFor(const std::vector<NpcFloor>& floors, int level, int grade) {
  const NpcFloor* found = nullptr;
  for (const NpcFloor& floor : floors) {
    if (floor.suits(level, grade)) found = &floor;
  }
  return found;
}

std::string conditionFor(std::string_view cell, int category) {
  const auto mark = cell.find('#');
  std::string condition{cell.substr(0, mark)};
  // "a#b|c|d" gives "ac" for class 2; without bars behind the mark, every class gets the same
  // ending.
  if (mark != std::string_view::npos) condition += forClass(cell.substr(mark + 1), category);
  return condition;
}

}  // namespace gameconfig
