/*
 * Turns a touch on the current map's picture into a teleport or a walk to a walkable cell near it,
 * as chosen at construction.
 */
#include "gamecore/modules/hud/map/small_map_view.h"

#include "gamecore/manager/core_events.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/ui/place.h"

SmallMapView::SmallMapView(bool istransfer) : picture_(addChild(make<MapPicture>())) {
  // A picture keeps the scale of the map it was made for, so a new map needs a new one. The touch
  // handler reads picture_ at each touch and thus finds the replacement.
  keep(Dispatcher::addEventListener(EventType::CHANGED_MAP_A, [this] {
    ui::removeSelf(picture_);
    picture_ = addChild(make<MapPicture>());
  }));
  onTouch({.began = [this, istransfer](const Touch& touch) {
    const auto cell = picture_->containsWorldPoint(touch.location) ? picture_->walkableCellAt(touch.location)
                                                                   : std::nullopt;
    // A touch beside the picture, or with no walkable cell nearby, is declined.
    if (!cell) return false;
    if (istransfer)
      SceneModule::startTransfer(GameGlobal.map.mapId, cell->tx, cell->ty, 0);
    else
      ElementsManager::getMyPlayer().runToPoint(cell->tx, cell->ty);
    return true;
  }});
}
