/*
 * Shows the whole current map as one sprite and converts between its cells and points of the
 * picture. The constructor settles scale_ from the current map, and both conversions depend on it
 * afterwards. The map is read only there, so a change of map calls for a new MapPicture.
 */
#include "gamecore/modules/hud/map/map_picture.h"

#include "engine/files.h"
#include "engine/tiles.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/grid.h"
#include "gamecore/scene/map/ground_tiles.h"
#include "gamecore/ui/place.h"

namespace {

engine::TileField wholeGround(float scale) {
  engine::TileField field = groundTiles(0, 0, GameGlobal.map.titleCol, GameGlobal.map.titleRow);
  field.scale = scale;
  return field;
}

}  // namespace

MapPicture::MapPicture(std::optional<Size> room) {
  const CurrentMap& map = GameGlobal.map;
  // A width or height of 0 is raised to 1, which keeps the divisions below from dividing by zero.
  const Size whole{static_cast<float>(std::max(map.width, 1)), static_cast<float>(std::max(map.height, 1))};
  // The smaller ratio makes both sides fit: a map of 4000 by 2000 in a room of 800 by 600 gets
  // min(0.2, 0.3) = 0.2 and becomes 800 by 400.
  scale_ = room ? std::min(room->width / whole.width, room->height / whole.height)
                : static_cast<float>(map.ssscale > 0 ? map.ssscale : 0.1);
  const Size size{whole.width * scale_, whole.height * scale_};
  setContentSize(size);

  const auto show =
      [size, ground = ui::addChild(*this, make<Sprite>(), anchored(0, 0).z(-1))](engine::PictureRef picture) {
        if (!ground || !picture) return;
        // The picture is stretched to the size settled above, whatever its own measures are, so
        // the points from pointOf still match it.
        ground->setScale(size.width / picture->size.width, size.height / picture->size.height);
        ground->setPicture(std::move(picture));
      };
  const MapClientVoRow* row = gameconfig::mapClientVO[map.mapId];
  const std::string painted = fmt::format("{}{}/map.jpg", resourceUrl.mapSlicePath, row ? row->mapUrl : "");
  if (row && engine::files::find(painted))
    engine::loadPicture(painted, show);
  else
    engine::layTiles(wholeGround(scale_), show);
}

Vec2 MapPicture::pointOf(MapCell cell) const { return gridToPixel(cell) * scale_; }

std::optional<MapCell> MapPicture::walkableCellAt(Vec2 location) const {
  constexpr int nearby = 5;  // cells
  // Dividing by the scale leads back to the map: at 0.1, the point (30, 20) of the picture is the
  // map's pixel (300, 200).
  const MapCell touched = pixelToGrid(convertToNodeSpace(location) * (1 / scale_));
  return MCAstar::getInstance().getValidNodeByPos(touched.tx, touched.ty, nearby);
}
