/*
 * Lists states of the map window, the buff list and the main screen as named examples. In each
 * entry, before prepares the game, show or window brings up the picture, and hide takes it away
 * again where that needs steps of its own.
 */
#include "tests/support/examples.h"

#include "gamecore/modules/hud/map/map_events.h"
#include "tests/modules/hud/full_screen.h"

namespace {

/// The map window takes a moment to leave.
Example mapWindow(std::string name, int mapId, int page = 1) {
  // The steps run after this function has returned, so they capture the map and the page by value.
  return {.name = std::move(name),
          .before =
              [mapId](WholeClient& game) {
                game.server().command(fmt::format("map {}", mapId));
                game.pass(6);
              },
          .show = [page](WholeClient& game) { game.open(EventType::OPEN_CLOSE_MAP_PANEL, {.index = page}); },
          .hide =
              [](WholeClient& game) {
                game.close(EventType::OPEN_CLOSE_MAP_PANEL);
                game.pass(0.6);
              }};
}

// worldMap uses the same map as mapOfATown and differs by its page, 2 in place of the default 1.
const Examples examples = {
    mapWindow("mapOfATown", 100003),
    mapWindow("mapOfTheCapital", 100002),
    mapWindow("mapOfTheWild", 900001),
    mapWindow("mapOfTheTemple", 780002),
    mapWindow("worldMap", 100003, 2),
    {.name = "buffs",
     .window = &EventType::OPEN_CLOSE_BUFF_LIST_VIEW,
     .before = [](WholeClient& game) { game.server().command("buff 4324 3725"), game.pass(1); }},
    {.name = "foldedIcons",
     .show = [](WholeClient& game) { fillMainScreen(game), game.press(byKey("arrowBtn")), game.pass(0.5); }},
    {.name = "fullMainScreen", .show = [](WholeClient& game) { fillMainScreen(game), selectBoss(game); }},
};

}  // namespace
