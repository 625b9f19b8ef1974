// A game server as lists show it: its name with the marks of how it is doing.
#pragma once
#include <functional>

#include "gamecore/modules/start/login/server_list.h"

/// A touch chooses the server. It shows the marks of another state than its own when told so.
Own<Node> newServerSlot(const ServerEntry& server, Size size, std::function<void(const ServerEntry&)> choose,
                        std::optional<ServerState> state = {});

/// Tells the title screen and closes the list, unless players can't enter the server yet; then they are told.
/// `developers` may enter any.
void chooseServer(const ServerEntry& server, bool developers);
