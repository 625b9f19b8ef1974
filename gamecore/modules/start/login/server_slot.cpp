/*
 * Builds the button of a server and carries out the choice of one. The button merely passes its
 * server to the callback it was given; chooseServer is where a choice is refused or announced by
 * events.
 */
#include "gamecore/modules/start/login/server_slot.h"

#include "gamecore/modules/start/login/login_controller.h"
#include "gamecore/modules/start/login/login_events.h"
#include "gamecore/modules/start/login/login_view.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/notices.h"
#include "gamecore/ui/place.h"

Own<Node> newServerSlot(const ServerEntry& server, Size size, std::function<void(const ServerEntry&)> choose,
                        std::optional<ServerState> state) {
  const ServerLook& look = lookOf(state.value_or(stateOf(server)));
  auto slot = ui::newCustomButton({"#login/3.png"}, server.name,
                                  {.size = 22, .color = ui::color::white, .box = size});
  // The button keeps its own copy of the entry, as the caller's may be gone by the touch.
  slot->onClick([server, choose = std::move(choose)] { choose(server); });
  ui::addChild(*slot, make<Sprite>(look.dot), at(24, size.height / 2));
  if (!look.badge.empty())
    ui::addChild(*slot, make<Sprite>(look.badge), at(size.width, size.height).anchor(1, 1));
  return slot;
}

void chooseServer(const ServerEntry& server, bool developers) {
  // Without a title screen no new list is asked for. The checks below still go by the entry passed
  // in.
  if (const auto title = LoginController::getLoginView(); title && !isOpen(stateOf(server)))
    title->requestServerList();  // it may have opened since
  if (server.status == "1" && !developers) return ui::showTip(DataGlobal.server_maintain_str);
  if (server.status == "2" && !developers) return ui::showTip("服务器开启时间：" + server.time);
  // The choice is announced before the list is told to close.
  Dispatcher::dispatchEvent(EventType::SELECT_SERVER_CHANGED, server);
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SELECT_SERVER_VIEW, {.tag = OpenClose::close});
}
