/*
 * Paints a square of cells around my player's last cell, asking the registry of cells and MCAstar
 * anew at each draw.
 */
#include "gamecore/scene/map/cell_overlay.h"

#include "gamecore/manager/game_global.h"
#include "gamecore/manager/grid.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/map/cells.h"

void CellOverlay::draw(engine::Painter& painter) {
  // In cells to each side, which makes 25 by 25.
  constexpr int reach = 12;
  constexpr Color free{80, 220, 120, 50}, wall{20, 20, 20, 120}, role{80, 140, 255, 130},
      monster{255, 90, 60, 130};
  const MapCell middle = ElementsManager::getMyPlayer().lastCell;
  for (int ty = middle.ty - reach; ty <= middle.ty + reach; ++ty) {
    for (int tx = middle.tx - reach; tx <= middle.tx + reach; ++tx) {
      const MapCell cell{tx, ty};
      // Whoever stands on a cell is asked for first, since a role in the way makes its cell
      // unwalkable and would show as wall.
      const Color shown = ElementsManager::getRoleByPos(cell)         ? role
                          : ElementsManager::getMonsterByPos(cell)    ? monster
                          : MCAstar::getInstance().isWalkable(tx, ty) ? free
                                                                      : wall;
      const Vec2 at = gridToPixel(cell);
      painter.fill({at.x - CurrentMap::HALF_TILE_WIDTH + 1, at.y - CurrentMap::HALF_TILE_HEIGHT + 1,
                    CurrentMap::TILE_WIDTH - 2, CurrentMap::TILE_HEIGHT - 2},
                   shown);
    }
  }
}
