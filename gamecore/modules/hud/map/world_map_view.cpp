/*
 * Offers the rows of worldMapTable twice: as sites on a chart and as a list beside it. A click on
 * a site or on a list row walks to the map, and the small button in a list row teleports there.
 * Both ways lead to the liveMap point in the target's client row, and both tell the player when he
 * is already on that map. Only the teleport closes the map window.
 */
#include "gamecore/modules/hud/map/world_map_view.h"

#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/world_map_list.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/hud/map/map_events.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

namespace {

constexpr const char* alreadyThere = "您已在此地图";

// `testLevel` is set by the sites of the chart and not by the rows of the list. A map without a
// server row has no level to test, and one without a client row has no point to walk to, so
// nothing happens.
void walkToMap(int mapId, bool testLevel) {
  const MapClientVoRow* map = gameconfig::mapClientVO[mapId];
  const MapServerVoRow* rules = gameconfig::mapServerVO[mapId];
  if (mapId == GameGlobal.map.mapId) return NotifyOnScreen::add(alreadyThere);
  // The limit itself is enough: with a minimum of 50, level 49 is told off and level 50 walks.
  if (testLevel && rules && myRole.level < rules->enter_min_level)
    return NotifyOnScreen::add(fmt::format("人物等级不足{}级，无法进入！", rules->enter_min_level));
  if (map) SkillModule::mapMove({.mapId = mapId, .to = {map->liveMapX, map->liveMapY}});
}

void teleportToMap(int mapId) {
  if (mapId == GameGlobal.map.mapId)
    ui::showTip(alreadyThere);
  else if (const MapClientVoRow* map = gameconfig::mapClientVO[mapId])
    SceneModule::startTransfer(mapId, map->liveMapX, map->liveMapY, 0);
  // The window is closed in each case, also when the player is already there or the map has no
  // row.
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_MAP_PANEL, {.tag = OpenClose::close});
}

// The click handlers keep a reference to `site`, so the row must outlive the cell; the caller
// passes rows of the config table, not copies.
void fillWorldMapItem(Node& cell, const WorldMapListRow& site) {
  const auto row =
      ui::addChildEx(cell, ui::newCustomButton({"#common/itemBG.png"}, {}, {.box = {216, 58}}), {0.5f, 0.5f});
  row->onClick([&site] { walkToMap(site.map_id, false); });
  ui::addChildEx(cell, ui::newLabel(site.name, {.color = ui::color::orange4}), {0, 0.5f}, {16, 0},
                 anchored(0, 0.5f));
  ui::addChildEx(cell, ui::newBlueButtonSmall("传 送"), {1, 0.5f}, {-58, 0})
      ->onClick([&site](ui::Button& button) {
        button.enable(false);  // the window takes a moment to leave
        teleportToMap(site.map_id);
      });
}

}  // namespace

WorldMapView::WorldMapView(Size size) : BaseLayer(ui::Touches::ignored, size) {
  const ui::Form form(*this, "WorldMapView");
  const auto chart = form.add("chart", ui::newSpr("#map/world.png"));
  std::vector<const WorldMapListRow*> sites;
  for (const WorldMapListRow* site : gameconfig::worldMapTable) {
    sites.push_back(site);
    // The form's key is made from the row's index, but the picture's name from its map id: index 3
    // gives "site3".
    form.in(chart)
        .add(fmt::format("site{}", site->index),
             ui::newCustomButton({fmt::format("#map/{}.png", site->map_id)}, {}, {.box = {132, 132}}))
        ->onClick([site] { walkToMap(site->map_id, true); });
  }
  // `fill` holds its own copy of the pointers, because `sites` ends with the constructor while
  // cells are still filled later.
  form.add("list", ui::newSimpleTableview({.count = sites.size(),
                                           .view = {220, size.height},
                                           .cell = {220, 62},
                                           .fill = [sites](Node& cell, int index) {
                                             // Cells are counted from 1, so cell 1 shows sites[0].
                                             fillWorldMapItem(cell, *sites[index - 1]);
                                           }}));
}
