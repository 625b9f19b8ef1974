/*
 * Decides which NPCs and decorations of the map stand around my player and brings the scene in
 * line with that. A change of slice or a shadow map runs gather, which lists what should stand
 * there, each with a function that adds it. Nothing is added at that moment: frameupdate later
 * compares the list with what is shown, removes first and then adds. The keys tie the two lists
 * together, so one element must keep its key from one gather to the next.
 */
#include "gamecore/scene/map/static_elements.h"

#include <algorithm>
#include <cmath>

#include "gamecore/config/tables/mapdynamicelements.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/scene/elements/npc.h"
#include "gamecore/scene/elements/others_ele.h"

using namespace ElementsManager;

namespace {

constexpr int neverShown = 666666;  // an NPC that only marks a place
constexpr int tableZ = -1000, npcLookZ = -10;

/// The slices of which a player in this one may see something on a screen of this length.
struct Reach {
  int first, last;
  Reach(int slice, int count, float screen, int length) {
    constexpr float offMiddle = 60;  // the player stands a little lower, and figures are as wide
    const auto slices = [&](float part) {
      return static_cast<int>(std::ceil(part / static_cast<float>(length)));
    };
    // With a screen of 1000 and slices of 400, this is ceil(560 / 400) = 2. In a map of 10 slices,
    // a player in slice 5 reaches 3 to 7, and one in slice 9 reaches 6 to 9, because the view
    // stops at the edge.
    const int around = slices(screen / 2 + offMiddle);
    // At the far edge the view stays behind, and the last slice may be narrow.
    first = std::max(std::min(slice - around, count - slices(screen) - 1), 0);
    last = std::min(slice + around, count - 1);
  }
};

}  // namespace

void StaticElements::changeClientSlice(int column, int row) {
  const CurrentMap& map = GameGlobal.map;
  if (column == column_ && row == row_) return;
  // A slice outside the map is ignored and the last good one stays in force.
  if (column < 0 || row < 0 || column >= map.xClientSliceNum || row >= map.yClientSliceNum) return;
  column_ = column;
  row_ = row;
  gather();
}

void StaticElements::shadowMap() {
  // Removed at once instead of in frameupdate, which would keep an old figure whose key also
  // occurs among the new ones.
  for (const ElementId key : std::exchange(npcs_.shown, {})) remove<Npc>(key);
  for (const ElementId key : std::exchange(others_.shown, {})) remove<OthersEle>(key);
  if (column_ >= 0) gather();
}

void StaticElements::gather() {
  npcs_.around.clear();
  others_.around.clear();
  const auto decorate = [&](ElementId key, std::string_view sheet, MapCell cell, int z) {
    // The sheet is copied into a string, because the function runs in a later frame, when the view
    // may point to nothing.
    others_.around.push_back(
        {key, [=, sheet = std::string(sheet)] { add(make<OthersEle>(key, sheet, cell), z); }});
  };

  const CurrentMap& map = GameGlobal.map;
  const MapCellService& cells = MapCellService::getInstance();
  const Size screen = LayerManager::sceneLayer->getContentSize();
  const Reach columns(column_, map.xClientSliceNum, screen.width, CurrentMap::CLIENT_SLICE_WIDTH);
  const Reach rows(row_, map.yClientSliceNum, screen.height, CurrentMap::CLIENT_SLICE_HEIGHT);
  for (int row = rows.first; row <= rows.last; ++row) {
    for (int column = columns.first; column <= columns.last; ++column) {
      for (const MapElement& npc : cells.getElementsInfo(column, row, MapCellService::NPC_TYPE))
        if (npc.id != neverShown)
          npcs_.around.push_back({npc.realid ? npc.realid : npc.id, [npc] { add(make<Npc>(npc)); }});
      for (const MapElement& one : cells.getElementsInfo(column, row, MapCellService::OTHERS_TYPE)) {
        // With a realid the look comes from the NPC table, and without a row there nothing is
        // shown. Without a realid the element's own display counts, where "0" means none.
        const NpcBaseVoRow* look = one.realid ? gameconfig::npcBaseVo[one.id] : nullptr;
        if (look)
          decorate(one.realid, look->skin, {one.tx, one.ty}, npcLookZ);
        else if (!one.realid && one.display != "0")
          decorate(one.id, one.display, {one.tx, one.ty}, 0);
      }
    }
  }

  // Torches and the like, which a table adds to the map.
  const int mapId = map.shadow_mapid ? map.shadow_mapid : map.mapId;
  ElementId key = static_cast<ElementId>(mapId) * 1000;
  for (const MapdynamicelementsRow* one : gameconfig::mapdynamicelements[mapId]) {
    // Counts rows that are out of reach too, so that a decoration has the same key from every
    // slice: for map 12 the first is 12001, the second 12002.
    ++key;
    const int column = one->pathX * CurrentMap::TILE_WIDTH / CurrentMap::CLIENT_SLICE_WIDTH;
    const int row = one->pathY * CurrentMap::TILE_HEIGHT / CurrentMap::CLIENT_SLICE_HEIGHT;
    if (column >= columns.first && column <= columns.last && row >= rows.first && row <= rows.last)
      decorate(key, one->Name, {one->pathX, one->pathY}, tableZ);
  }
  npcs_.changed = others_.changed = true;
}

void StaticElements::frameupdate() {
  // Takes turns from call to call, beginning with the NPCs, whether or not anything has changed.
  const bool others = std::exchange(othersNext_, !othersNext_);
  Kind& kind = others ? others_ : npcs_;
  if (!std::exchange(kind.changed, false)) return;

  std::erase_if(kind.shown, [&](ElementId key) {
    const auto stays = [=](const Standing& one) { return one.key == key; };
    if (std::any_of(kind.around.begin(), kind.around.end(), stays)) return false;
    others ? remove<OthersEle>(key) : remove<Npc>(key);
    return true;
  });
  for (const Standing& one : kind.around) {
    // Also skips a second entry with the same key, since the first has just been put among the
    // shown.
    if (std::find(kind.shown.begin(), kind.shown.end(), one.key) != kind.shown.end()) continue;
    kind.shown.push_back(one.key);
    one.add();
  }
}
