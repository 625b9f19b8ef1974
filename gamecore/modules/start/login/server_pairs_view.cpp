/*
 * Lays servers out as buttons, two to a line. Both views go through addServers, which builds what
 * they share (button, name, greying and the mark of a closed server) and calls `add` for what
 * differs: the player's character in one, the opening date in the other. The state of a server is
 * looked up by name in the table of known servers, first when its row is filled and again at the
 * touch, so the list handed in may be older than the table.
 */
#include "gamecore/modules/start/login/server_pairs_view.h"

#include "gamecore/common/login_memory.h"
#include "gamecore/modules/start/login/server_slot.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/label.h"
#include "gamecore/ui/notices.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/table_view.h"

namespace {

// Two items fill a line, 2 * 255 = 510, and five lines show at once, 5 * 68 = 340.
constexpr Size kView = {510, 340}, kItem = {255, 68};

/// As the table of all known servers has it.
ServerState knownState(const ServerEntry& server) {
  // A server that the table lacks is judged by its own entry.
  const auto known = DataGlobal.serverlist.find(server.name);
  return stateOf(known == DataGlobal.serverlist.end() ? server : known->second);
}

void choose(const ServerEntry& server) {
  const ServerState state = knownState(server);
  if (state == ServerState::announced) return ui::showTip("服务器尚未开启");
  if (state == ServerState::maintenance) return ui::showTip(DataGlobal.server_maintain_str);
  // The entry may carry an older status than the table; `true` keeps chooseServer from refusing it
  // for that.
  chooseServer(server, true);
}

/// `add` writes what the window knows about a server into its half of the row.
void addServers(Node& to, const ServerPairs& servers, std::function<void(Node&, const ServerEntry&)> add) {
  // The grid's callback owns copies of the list and of `add`, so rows can be filled after the
  // caller's ServerPairs is gone.
  auto grid = ui::newGridview({
      .count = static_cast<int>(servers.serversInfo.size()),
      .perLine = 2,
      .view = kView,
      .item = kItem,
      .fill =
          [servers = servers.serversInfo, add = std::move(add)](Node& place, int index) {
            // Rows count from 1: index 1 is servers[0].
            const ServerEntry& server = servers[index - 1];
            const ServerState state = knownState(server);
            auto button =
                ui::newCustomButton({"#login/3.png"}, {}, {.box = {kItem.width - 8, kItem.height - 8}});
            button->onClick([server] { choose(server); });
            ui::addChild(*button, ui::newLabel(server.name, {.size = 20, .color = ui::color::white}),
                         at(44, 30).anchor(0, 0.5f));
            add(*button, server);
            button->setGreyEffect(!isOpen(state));
            if (!isOpen(state))
              ui::addChild(
                  *button,
                  make<Sprite>(state == ServerState::announced ? "#selectServer/yellow.png" : "#login/9.png"),
                  at(24, 30));
            ui::addChildEx(place, std::move(button), {0.5f, 0.5f});
          },
  });
  ui::addChild(to, std::move(grid));
}

}  // namespace

ServerOwnerView::ServerOwnerView(const ServerPairs& servers) : BaseLayer(ui::Touches::swallowed, kView) {
  // The characters are fetched once for the view and then searched for each row.
  addServers(
      *this, servers, [heroes = GameUtil::getAllServerHeroInfo()](Node& place, const ServerEntry& server) {
        // This iterator hides the placing function of the same name, hence `::at` below.
        const auto at = std::ranges::find(heroes, server.name, &GameUtil::ServerHero::serverName);
        // A server without a character shows the values of a default ServerHero.
        const GameUtil::ServerHero hero = at == heroes.end() ? GameUtil::ServerHero() : *at;
        ui::addChild(place, make<Sprite>(fmt::format("#selectServer/category{}.png", hero.category)),
                     ::at(180, 30));
        ui::addChild(place, ui::newLabel(fmt::format("Lv.{}", hero.level), {.size = 16}), ::at(222, 30));
      });
}

ServerSearchView::ServerSearchView(const ServerPairs& servers) : BaseLayer(ui::Touches::swallowed, kView) {
  addServers(*this, servers, [newest = servers.defaultName](Node& place, const ServerEntry& server) {
    const bool isNew = server.name == newest;
    // Ten characters hold both parts: "2024-03-05" gives "03" from position 5 and "05" from 8. A
    // shorter text gets no date.
    if (server.time.size() >= 10)  // 2024-03-05
      ui::addChild(place,
                   ui::newLabel(fmt::format("{}月{}日", server.time.substr(5, 2), server.time.substr(8, 2)),
                                {.size = 16}),
                   at(168, 20));
    ui::addChild(place, make<Sprite>(isNew ? "#login/11.png" : "#selectServer/recommended.png"), at(218, 45));
    // Takes the place at (24, 30) that addServers fills for closed servers, so a row has one mark
    // there.
    if (isOpen(knownState(server)))
      ui::addChild(place, make<Sprite>(isNew ? "#selectServer/yellow.png" : "#login/8.png"), at(24, 30));
  });
}
