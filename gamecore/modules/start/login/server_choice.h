// Which server the title screen shows: the one that the player has picked, else the one that was used last,
// else the one that the web service chooses for newcomers.
#pragma once
#include "gamecore/modules/start/login/server_list.h"

class ServerChoice {
 public:
  /// Takes over a list that has arrived; what it says about the shown server is shown.
  void take(ServerList list);
  /// The player's own choice, which no later list changes.
  void pick(const ServerEntry& server);

  const std::optional<ServerList>& list() const { return list_; }
  const std::optional<ServerEntry>& current() const { return current_; }

 private:
  std::optional<ServerList> list_;
  std::optional<ServerEntry> current_;
  bool picked_ = false;
};
